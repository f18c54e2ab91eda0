/** What a screen takes of the files that people choose. */
export interface FileRules {
  /** The extensions it takes, letter by letter; any without them. */
  types?: readonly string[]
  /** Capitals count as small letters. */
  anyCase?: boolean
  /** In bytes. */
  maxSize?: number
  /** Wider pictures are made smaller, in px. */
  width?: number
  /** What is said of a file of another type, where the screen has words of its own. */
  wrongType?: string
}

export const pictureTypes = ['jpg', 'jpeg', 'png', 'webp', 'JPG', 'PNG'] as const

/** What a file field asks for: phones turn their own kinds of pictures into one of these. */
export const pictureAccept = 'image/jpeg,image/png,image/webp,image/gif,image/bmp'
/** All that it offers then, for screens that take `anyCase`. */
export const acceptedTypes = ['jpg', 'jpeg', 'jfif', 'png', 'webp', 'gif', 'bmp'] as const

/** A name without a dot is an extension as a whole. */
const extension = (name: string) => name.slice(name.lastIndexOf('.') + 1)
const fits = (type: string, { types, anyCase }: FileRules) =>
  !types || types.includes(anyCase ? type.toLowerCase() : type)

/** Why a file can't be taken, in words for the user. */
export function refusalOf({ name, size }: File, { maxSize = Infinity, wrongType, ...rules }: FileRules) {
  if (!fits(extension(name), rules)) return wrongType ?? `文件“${name}”类型不符合要求`
  if (size > maxSize) return `文件“${name}”不能超过${+(maxSize / 1048576).toFixed(1)}M`
}

/** The files of one choice that can be taken: those before the first refused one, and none when they are too many. */
export function sift(files: File[], held: number, max: number, rules: FileRules) {
  if (held + files.length > max) {
    return { taken: [], refusal: `上传图片数目不可以超过${max}张，请重新选择` }
  }
  const refused = files.findIndex((file) => refusalOf(file, rules))
  if (refused < 0) return { taken: files }
  return { taken: files.slice(0, refused), refusal: refusalOf(files[refused]!, rules) }
}
