import { config } from '@/shell/config'

const folder = `${config.baseURL.split('/api')[0]}/statics/images/fxhb/`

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
