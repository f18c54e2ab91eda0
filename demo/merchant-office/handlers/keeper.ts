import { Refusal, type Call } from '../../mall/answer'

/** The merchant whose shop the member keeps; nobody sees the office of another. */
export function ownMerchant({ mall, member }: Call) {
  const merchant = mall.state.merchants.find(({ id }) => id === member.keeps_mch)
  if (!merchant) throw new Refusal('您还没有店铺，请先申请入驻')
  return merchant
}
