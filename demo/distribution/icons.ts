/*
 * Holds the pictures of the distribution pages. Two are paths whose queries carry settings such as
 * the ground; the arrow and the waiting ground are SVG texts that drawnAddress turns into
 * addresses.
 */
import { drawnAddress } from '../mall/qrcode'
import type { Icons } from '../mall/subject'

/**
 * The arrow has its grey stroke written into the drawing, so a new colour means editing the SVG.
 */
export const distributionIcons: Icons = {
  share: {
    invite: { url: '/pictures/handshake.svg?w=640&h=400&ground=peach&text=+' },
    info: { url: '/pictures/hourglass-not-done.svg?ground=none' },
    down: {
      url: drawnAddress(
        '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 11 6"><path d="m.7.7 4.8 4.6L10.3.7" fill="none" stroke="#6b6f76" stroke-width="1.2"/></svg>',
      ),
    },
  },
}

/** Behind the words for somebody who waits to become a distributor. */
export const waitingGround = drawnAddress(
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 39 60" preserveAspectRatio="none"><linearGradient id="a" x2="0" y2="1"><stop stop-color="#ffdccb"/><stop offset="1" stop-color="#f5f5f6"/></linearGradient><path fill="url(#a)" d="M0 0h39v60H0z"/></svg>',
)
