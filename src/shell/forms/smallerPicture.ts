interface Fit {
  /** In bytes. */
  maxSize?: number
  width?: number
  height?: number
  /** From 0 to 1. */
  quality?: number
}

/** Phones take pictures of many more; for a look on another phone this is plenty. */
const PIXELS = 4_000_000

async function read(file: File) {
  const picture = new Image()
  picture.src = URL.createObjectURL(file)
  try {
    await picture.decode()
    return picture
  } finally {
    URL.revokeObjectURL(picture.src)
  }
}

async function drawn(picture: HTMLImageElement, scale: number, quality: number) {
  const canvas = document.createElement('canvas')
  canvas.width = Math.max(1, Math.round(picture.naturalWidth * scale))
  canvas.height = Math.max(1, Math.round(picture.naturalHeight * scale))
  const context = canvas.getContext('2d')
  // Phones short of memory give none.
  if (!context) return null
  context.fillStyle = '#fff'
  context.fillRect(0, 0, canvas.width, canvas.height)
  context.drawImage(picture, 0, 0, canvas.width, canvas.height)
  return new Promise<Blob | null>((done) => canvas.toBlob(done, 'image/jpeg', quality))
}

/**
 * Makes a picture fit. Photos are drawn anew in any case: phones write into them where they were taken. GIFs, which may
 * move, and what can't be read stay as they are.
 */
export async function smallerPicture(
  file: File,
  { maxSize = Infinity, width = Infinity, height = Infinity, quality = 0.8 }: Fit,
) {
  const isPhoto = file.type === 'image/jpeg'
  const bounded = width < Infinity || height < Infinity || isPhoto
  if (!/^image\/(?!gif)/.test(file.type) || (!bounded && file.size <= maxSize)) return file
  const picture = await read(file).catch(() => undefined)
  if (!picture) return file
  const { naturalWidth, naturalHeight } = picture
  const fitting = Math.min(1, width / naturalWidth, height / naturalHeight)
  if (fitting === 1 && file.size <= maxSize && !isPhoto) return file

  let scale = Math.min(fitting, Math.sqrt(PIXELS / (naturalWidth * naturalHeight)))
  for (let tries = 0; tries < 6; tries++) {
    const blob = await drawn(picture, scale, quality)
    if (!blob) break
    if (blob.size <= maxSize)
      return new File([blob], file.name.replace(/(\.\w+)?$/, '.jpg'), { type: blob.type })
    // The bytes grow with the area.
    scale *= Math.min(0.9, Math.sqrt(maxSize / blob.size))
  }
  return file
}
