/*
 * Builds the icon addresses for the games, from plain drawings and from wide banners with text.
 */
import { icon } from '../../mall/state/icons/icon'
import type { Icons } from '../../mall/subject'

const drawn = (name: string) => ({ url: `/pictures/${name}.svg?ground=none&w=240` })
/**
 * URLSearchParams encodes the text, which holds Chinese characters and a bar that can't stand raw
 * in an address.
 */
const banner = (drawing: string, text: string, ground: string) => ({
  url: `/pictures/${drawing}.svg?${new URLSearchParams({ w: '750', h: '300', ground, text })}`,
})

/** They stand a level deeper than all other icons. */
const pond = {
  pond_head: banner('slot-machine', '幸运奖池|转出今天的好运气', 'coral'),
  pond_success: drawn('wrapped-gift'),
  pond_empty: drawn('smiling-face-with-tear'),
}

export const gamesIcons: Icons = {
  store: { share: { url: icon('share-2', '55585e') } },
  pond: { pond: pond as never },
  scratch: { scratch_head: banner('admission-tickets', '刮刮乐|刮开就有惊喜', 'coral') },
}
