/** What may be wrong with a post; a report sends the reason's place, counted from 1. */
export const itemList = ['垃圾广告', '涉及欺诈造价', '色情低俗', '违法违规', '侵犯权益', '其他']

/** Why a number can't be taken, in words for the user. None is no mistake. */
export function wrongMobile(mobile: string) {
  if (!mobile) return ''
  if (mobile.length !== 11) return '手机号长度有误'
  return /^1[3578]\d{9}$/.test(mobile) ? '' : '手机号格式有误'
}
