/*
 * One green tick, in the group `miaosha`.
 */
import type { Icons } from '.'
import { icon } from './icon'

export const flashSalesIcons: Icons = {
  miaosha: { tick: { url: icon('circle-check', '127a48') } },
}
