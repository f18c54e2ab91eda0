import type { Context } from 'hono'
import { readFileSync } from 'node:fs'
import type { Mall } from '.'

/**
 * Five seconds each, in which the mall's drawings move: fragmented MP4 with H.264 as text, made once by
 * `ffmpeg -framerate 12 -i %03d.png -profile:v main -pix_fmt yuv420p -crf 34 -bf 0 -g 999
 * -movflags +frag_keyframe+empty_moov+default_base_moof+global_sidx`.
 */
const kept = JSON.parse(readFileSync(new URL('./clips.json', import.meta.url), 'utf8')) as Record<
  Clip,
  string
>
const clips = new Map(Object.entries(kept).map(([name, text]) => [name, Buffer.from(text, 'base64')]))
const seconds = 5

/** All stand upright but "travel". */
type Clip = 'tea' | 'fruit' | 'bakery' | 'coffee' | 'travel'
export const clip = (name: Clip) => `/video/${name}.mp4`
export const liveStream = '/video/live.m3u8'

/** Where a part of an MP4 file begins: its length and name stand before it. */
function beginOf(part: string, file: Buffer) {
  let at = 0
  while (file.toString('latin1', at + 4, at + 8) !== part) at += file.readUInt32BE(at)
  return at
}

/** An hour of the upright clips, one after another and again from the first. */
function playlist() {
  const upright = [...clips].filter(([name]) => name !== 'travel')
  const parts = upright.map(([name, file]) => {
    const pictures = beginOf('moof', file)
    return `#EXT-X-DISCONTINUITY
#EXT-X-MAP:URI="${name}.mp4",BYTERANGE="${beginOf('sidx', file)}@0"
#EXTINF:${seconds},
#EXT-X-BYTERANGE:${beginOf('mfra', file) - pictures}@${pictures}
${name}.mp4
`
  })
  const hour = parts.join('').repeat(3600 / (seconds * parts.length))
  return `#EXTM3U
#EXT-X-VERSION:7
#EXT-X-TARGETDURATION:${seconds}
#EXT-X-PLAYLIST-TYPE:VOD
${hour}#EXT-X-ENDLIST
`
}

/** A file, or the part of it that was asked for: iPhones play no video without. */
export function answerFile(context: Context, file: Uint8Array<ArrayBuffer>, headers: Record<string, string>) {
  const size = file.length
  const [, from = '', to = ''] = /^bytes=(\d*)-(\d*)$/.exec(context.req.header('Range') ?? '') ?? []
  if (!from && !to) return context.body(file, 200, { ...headers, 'Accept-Ranges': 'bytes' })
  // Without a beginning it is the last bytes that are wanted.
  const begin = from ? Number(from) : Math.max(0, size - Number(to))
  const end = from && to ? Math.min(Number(to), size - 1) : size - 1
  if (begin > end) return context.body(null, 416, { 'Content-Range': `bytes */${size}` })
  return context.body(file.subarray(begin, end + 1), 206, {
    ...headers,
    'Accept-Ranges': 'bytes',
    'Content-Range': `bytes ${begin}-${end}/${size}`,
  })
}

export function answerVideos({ app }: Pick<Mall, 'app'>) {
  const stream = playlist()
  app.get(liveStream, (context) =>
    context.body(stream, 200, { 'Content-Type': 'application/vnd.apple.mpegurl' }),
  )
  app.get('/video/:name', (context) => {
    const file = clips.get(context.req.param('name').replace(/\.mp4$/, ''))
    return file ? answerFile(context, file, { 'Content-Type': 'video/mp4' }) : context.notFound()
  })
}
