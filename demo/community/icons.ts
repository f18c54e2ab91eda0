/*
 * Gives four keys of posts their icons, each made from a drawing's name and a colour.
 */
import { icon } from '../mall/state/icons/icon'
import type { Icons } from '../mall/subject'

export const communityIcons: Icons = {
  posts: {
    sc: { url: icon('camera', '6b6f76') },
    dw: { url: icon('map-pin', '6b6f76') },
    pic: { url: icon('image', 'd42d17') },
    video: { url: icon('video', 'd42d17') },
  },
}
