import { changed } from '@/shell/asking/changes'
import { updateUserInfo } from '@/shell/member/userInfo'
import { phone, type WechatPayData } from '@/shell/phone'
import { $alert } from '@/shell/screens/feedback'
import { router } from '@/shell/screens/router'
import { shownScreen } from '@/shell/screens/screens'
import { useStore } from '@/shell/store'
import { isEmpty } from '@/shell/utils'
import { beginLater, type PaidOrders } from './doubt'
import { whileHere } from './whileHere'

/** "unheard": the phone was asked for the money, and says nothing. */
export type PhoneWord = 'paid' | 'unpaid' | 'unheard'

const noChannel = () => $alert('获取支付通道失败')

/** So long, in ms, the phone may stay silent once people are back in the app. */
const PATIENCE = 10_000

/** Fulfilled some time after the app has come back to the front, or has gone on to another screen. */
function silence() {
  let timer = 0
  let end = () => {}
  const over = new Promise<void>((ended) => (end = ended))
  function wait() {
    clearTimeout(timer)
    if (!document.hidden) timer = window.setTimeout(end, PATIENCE)
  }
  document.addEventListener('visibilitychange', wait)
  const stay = router.afterEach(wait)
  function stop() {
    clearTimeout(timer)
    document.removeEventListener('visibilitychange', wait)
    stay()
  }
  return { over, stop }
}

/** What is paid. Its id may still be on its way: the doubt alone needs it. */
type Paid = PaidOrders | Promise<PaidOrders>

/** Asks the phone for the money of `orders`, or of what is no order, and waits for its word. */
async function hear(ask: () => Promise<boolean>, orders: Paid = { ids: [] }): Promise<PhoneWord> {
  const begun = beginLater(orders, 'phone')
  const word = ask().then((paid) => {
    void begun.then((doubt) => (paid ? doubt.paid() : doubt.unpaid()))
    return paid ? 'paid' : 'unpaid'
  })
  const { over, stop } = silence()
  const how = await Promise.race([word, over.then(() => 'unheard' as const)])
  stop()
  if (how !== 'unheard') return how
  void begun.then((doubt) => doubt.unheard())
  // A word that still comes counts.
  void word.then(() => {
    changed('order', 'money', 'level', 'coupon', 'points')
    void updateUserInfo()
  })
  return how
}

/**
 * Pays through the phone. "missing" is a phone without a payment service, of which `tellMissing` tells; of what is unpaid
 * the user has been told, too.
 */
export async function payByChannel(
  channel: 'wxpay' | 'alipay',
  payData: unknown,
  orders?: Paid,
  tellMissing: () => unknown = noChannel,
): Promise<PhoneWord | 'missing'> {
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
  const store = useStore()
  const { owner } = store
  // Without pay data there is nothing that the phone could answer.
  const how = isEmpty(payData) ? 'unpaid' : await hear(() => wanted.pay(payData), orders)
  // Nobody hears of what another member paid on this phone.
  if (store.owner !== owner) return 'unpaid'
  if (how === 'unpaid') await $alert('订单尚未支付')
  return how
}

/** Pays inside WeChat's browser. Whoever has left the screen by the time that WeChat is ready isn't asked any more. */
export async function callPay(payData: WechatPayData | null, orders?: Paid): Promise<PhoneWord> {
  const screen = shownScreen.value
  const left = () => screen !== shownScreen.value
  const pay = isEmpty(payData) ? undefined : await whileHere(phone.wechatPay?.())
  const how = pay && !left() ? await hear(() => pay(payData!), orders) : 'unpaid'
  const hint = phone.wechatPay ? '' : '，请在微信里打开商城后支付'
  if (how === 'unpaid' && !left()) await $alert(`订单尚未支付${hint}`)
  return how
}
