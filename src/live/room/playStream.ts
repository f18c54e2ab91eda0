import type Hls from 'hls.js'
import { loadCode } from '@/shell/screens/code'

/** What plays in a video element. */
export interface Playing {
  stop: () => void
  /** Nothing is loaded any more until it goes on, where others are by now. */
  rest: () => void
  goOn: () => void
}

/**
 * The element reads most videos itself; streams cut into parts need help in most browsers. What broke off goes on `from`
 * there, unless it is a stream.
 */
export async function playStream(
  video: HTMLVideoElement,
  address: string,
  broken: () => void,
  from = 0,
): Promise<Playing> {
  let hls: Hls | undefined
  const isStream = /\.m3u8\b/i.test(address)
  if (isStream) {
    const { default: Player } = await loadCode(() => import('hls.js/light'))
    if (Player.isSupported()) {
      hls = new Player()
      hls.on(Player.Events.ERROR, (_event, { fatal }) => fatal && broken())
      hls.loadSource(address)
      hls.attachMedia(video)
    }
  }
  if (!hls) video.src = address
  if (!isStream) video.currentTime = from

  return {
    stop() {
      hls?.destroy()
      video.removeAttribute('src')
      video.load()
    },
    rest() {
      video.pause()
      hls?.stopLoad()
    },
    goOn() {
      hls?.startLoad()
      const { seekable, duration } = video
      const edge = hls
        ? hls.liveSyncPosition
        : duration === Infinity && seekable.length && seekable.end(seekable.length - 1)
      if (edge) video.currentTime = edge
    },
  }
}
