import { phone, type WechatPayData } from '@/shell/phone'
import { $alert } from '@/shell/screens/feedback'
import { router } from '@/shell/screens/router'
import { useStore } from '@/shell/store'

const noChannel = () => $alert('获取支付通道失败')

/**
 * Pays through the phone. "missing" is a phone without a payment service, of which `tellMissing` tells; whatever else
 * comes of it, the user has been told, too.
 */
export async function payByChannel(
  channel: 'wxpay' | 'alipay',
  payData: unknown,
  tellMissing: () => unknown = noChannel,
): Promise<'paid' | 'unpaid' | 'missing'> {
  if (!phone.paymentChannels) {
    await tellMissing()
    return 'missing'
  }
  const channels = await phone.paymentChannels().catch(() => [])
  const wanted = channels.find(({ id }) => id === channel)
  if (!wanted) {
    await noChannel()
    return 'unpaid'
  }
  // Without pay data there is nothing that the phone could answer.
  const store = useStore()
  const { owner } = store
  const paid = !!payData && (await wanted.pay(payData))
  // Nobody hears of what another member paid on this phone.
  if (store.owner !== owner) return 'unpaid'
  if (!paid) await $alert('订单尚未支付')
  return paid ? 'paid' : 'unpaid'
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
