import type { Phone } from '.'
import type { Plus } from './plus'

/** The runtime knows the second view of the app by this name, also inside that view. */
const OVER = 'live-content'

const everywhere = { top: '0', left: '0', width: '100%', height: '100%' }

function createPlayer({ video, webview }: Plus, [first, ...replayArr]: string[], poster: string) {
  if (!first) return
  const player = video.createVideoPlayer('video-player', {
    ...everywhere,
    src: first,
    poster,
    autoplay: true,
    direction: 0,
    showProgress: false,
    showFullscreenBtn: false,
    showPlayBtn: false,
  })
  player.addEventListener('ended', () => {
    const src = replayArr.shift()
    if (src) player.setOptions({ src })
  })
  webview.currentWebview().append(player)
  return player
}

/** A player of the runtime's own, and over it a second view of the app. The two views share browser storage alone. */
export const secondView = (plus: Plus): Pick<Phone, 'leaveView' | 'playUnder'> => ({
  playUnder: ({ videos, poster, path }, signal) =>
    new Promise((left) => {
      const { webview } = plus
      const player = createPlayer(plus, videos, poster)
      const view = webview.create(`/index.html#${path}`, OVER, {
        ...everywhere,
        background: 'transparent',
        zindex: 9999,
      })
      let open = true
      const end = (how: 'closed' | 'hidden') => {
        if (open) player?.close()
        open = false
        left(how)
      }
      view.addEventListener('close', () => end('closed'))
      view.addEventListener('hide', () => {
        end('hidden')
        view.close()
      })
      signal.addEventListener('abort', () => open && view.close())
      webview.currentWebview().append(view)
    }),
  leaveView: (how) => plus.webview[how](OVER),
})
