import type { PlusPlayer, PlusView } from '../../../src/shell/phone/plus'
import { element, show } from './sheet'

/** What the phone lays over the page: its own player, and a second view of the app, each an element on the glass. */
const views = new Map<object, HTMLElement>()

function shownBy<View extends object>(view: View, drawn: HTMLElement) {
  drawn.className = 'view whole'
  drawn.addEventListener('close', () => drawn.remove())
  drawn.addEventListener('hide', () => (drawn.hidden = true))
  views.set(view, drawn)
  return view
}

export const currentView: PlusView = {
  append: (view) => void (views.has(view) && show(views.get(view)!)),
  addEventListener() {},
  close() {},
}

/** It plays clips; in place of a stream it shows the first of them. */
export function createPlayer(options: { src?: string; poster?: string }): PlusPlayer {
  const clip = (src = '') => (src.includes('.m3u8') ? '/video/tea.mp4' : src)
  const video = element('video', {
    src: clip(options.src),
    poster: options.poster,
    autoplay: true,
    muted: true,
    playsInline: true,
  })
  return shownBy<PlusPlayer>(
    {
      addEventListener: (name, heard) => video.addEventListener(name, heard),
      setOptions: ({ src }) => void (video.src = clip(src)),
      close() {
        video.pause()
        video.remove()
      },
    },
    video,
  )
}

/** A frame with a phone of its own, on which all is as it is on this one. */
export function createView(address: string): PlusView {
  const frame = element('iframe', { src: address.replace('#', `${location.search}#`), title: '第二个页面' })
  return shownBy<PlusView>(
    {
      append() {},
      addEventListener: (name, heard) => frame.addEventListener(name, heard),
      close: () => void frame.dispatchEvent(new Event('close')),
    },
    frame,
  )
}

/** The second view has one name, and knows itself by it. */
const tellFrame = (what: 'close' | 'hide') => () => void window.frameElement?.dispatchEvent(new Event(what))
export const closeView = tellFrame('close')
export const hideView = tellFrame('hide')

// A view of a phone has a history of its own; a frame would write into that of the page around it.
if (window.frameElement) history.pushState = history.replaceState.bind(history)
