/*
 * Assigns a picture to each icon name of the administration's pages; drawn turns the name of a
 * drawing into its address, asking for no background.
 */
import type { Icons } from '../mall/subject'

const drawn = (drawing: string) => ({ url: `/pictures/${drawing}.svg?ground=none` })

export const adminIcons: Icons = {
  app_admin: {
    review: drawn('convenience-store'),
    no_review: drawn('convenience-store'),
    no_comment: drawn('speech-balloon'),
    no_goods: drawn('package'),
    no_user: drawn('busts-in-silhouette'),
    no_cash: drawn('money-bag'),
  },
  admin: {
    cash: drawn('money-bag'),
    comment: drawn('speech-balloon'),
    user: drawn('busts-in-silhouette'),
    cat: drawn('card-index-dividers'),
  },
}
