import { $alert } from '@/shell/feedback'
import { phone, type WechatPayData } from '@/shell/phone'
import { router } from '@/shell/router'
import { useStore } from '@/shell/store'

/**
 * Pays through the phone: true when paid. Otherwise the user has been told.
 * Throws where the phone has no payment service.
 */
export async function payByChannel(channel: 'wxpay' | 'alipay', payData: unknown) {
  if (!phone.paymentChannels) throw new Error('No payment service')
  const channels = await phone.paymentChannels().catch(() => [])
  const wanted = channels.find(({ id }) => id === channel)
  if (!wanted) {
    await $alert('获取支付通道失败')
    return false
  }
  // Without pay data there is nothing that the phone could answer.
  const store = useStore()
  const { owner } = store
  const paid = !!payData && (await wanted.pay(payData))
  // Nobody hears of what another member paid on this phone.
  if (store.owner !== owner) return false
  if (!paid) await $alert('订单尚未支付')
  return paid
}

/** Pays inside WeChat's browser: true when paid. Nothing is paid any more once the screen has been left. */
export async function callPay(payData: WechatPayData | null) {
  const left = new AbortController()
  const stay = router.afterEach(() => left.abort())
  const gone = new Promise<false>((settled) => left.signal.addEventListener('abort', () => settled(false)))
  const paid = await Promise.race([(payData && phone.wechatPay?.(payData, left.signal)) ?? false, gone])
  stay()
  const hint = phone.wechatPay ? '' : '，请在微信里打开商城后支付'
  if (!paid && !left.signal.aborted) await $alert(`订单尚未支付${hint}`)
  return paid
}
