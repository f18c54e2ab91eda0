/*
 * Maps icon keys, grouped by area of the mall, to picture addresses. Most come from `icon` with a
 * drawing name and a colour in hex digits without "#"; banners are `/pictures` paths sized by
 * their query, and one arrow is inline SVG passed through `drawnAddress`.
 */
import { drawnAddress } from '../../qrcode'
import type { Icons } from '../../subject'
import { icon } from './icon'

/**
 * Built once on import, so every importer shares these objects. `close2` and `close4` hold
 * separate entries for the same drawing: changing one leaves the other.
 */
export const mallIcons: Icons = {
  store: {
    video_play: { url: icon('circle-play', 'ffffff') },
    close2: { url: icon('circle-x', 'ffffff') },
    close4: { url: icon('circle-x', 'ffffff') },
    jiantou_r: { url: icon('chevron-right', '6b6f76') },
    ntegration: { url: icon('info', '6b6f76') },
    notice_head: { url: '/pictures/megaphone.svg?w=600&h=220&ground=peach' },
  },
  order: {
    order_status_bar: { url: '/pictures/package.svg?w=780&h=200&ground=coral&text=+' },
    clerk: { url: icon('qr-code', '63666b') },
  },
  share: {
    right: {
      url: drawnAddress(
        '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 6 11"><path d="m.7.7 4.6 4.8L.7 10.3" fill="none" stroke="#6b6f76" stroke-width="1.2"/></svg>',
      ),
    },
  },
  search: { search: { url: icon('search', '6b6f76') } },
  sort: {
    up: { url: icon('chevron-up', '6b6f76') },
    down: { url: icon('chevron-down', '6b6f76') },
    down_active: { url: icon('chevron-down', 'd42d17') },
  },
  login: { apple: { url: icon('apple', '222426') } },
  shop: { nav: { url: icon('navigation', 'd42d17') } },
  system: { booking: { url: icon('calendar-check', 'd42d17') } },
}
