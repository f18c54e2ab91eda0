import { config } from '@/shell/config'

/** The mall's web root: its address without the path of the interface, which may be that of a script. */
const { origin, pathname } = new URL(config.baseURL, location.href)
const folder = `${origin}${pathname.replace(/\/(api\b.*|[^/]*\.\w+)?$/, '')}/statics/images/fxhb/`

const names = [
  'bg',
  'hongbao_bg',
  'open_hongbao_btn',
  'close',
  'coupon',
  'more_l',
  'more_r',
  'pointer_r',
  'share_modal_bg',
  'wechat',
  'best_icon',
  'cry',
] as const

/** The envelope's pictures, which the mall serves beside its interface. */
export const pictures = Object.fromEntries(names.map((name) => [name, `${folder}${name}.png`])) as Record<
  (typeof names)[number],
  string
>
