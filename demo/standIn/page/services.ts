import { choose } from './choices'
import { ask, element, show } from './sheet'

/** What the app package and WeChat's browser have in common. */

export const here = { longitude: 112.46403, latitude: 34.61866 }

const choices = { paid: '支付', late: '支付，商城稍后才知道', silent: '支付，手机不回话', cancelled: '取消' }

/** Lets the shopper pay; the mall hears only of a payment that was made. */
export async function pay(service: string, payData: unknown) {
  const { price, package: prepared } = payData as { price?: string | number; package: string }
  const heading = { title: service, note: price === undefined ? '' : `￥${Number(price).toFixed(2)}` }
  const choice = await choose('pay', heading, choices)
  if (choice === 'cancelled') return false
  const id = prepared.replace('prepay_id=', '')
  const answer = await fetch(`/stand-in/payments/${id}?${choice}`, { method: 'POST' })
  const { paid } = (await answer.json()) as { paid: boolean }
  return choice === 'silent' ? new Promise<never>(() => {}) : paid
}

export async function showMap(name: string, note: string) {
  const pin = element('img', { src: '/pictures/icons/map-pin.svg?color=d42d17', alt: '' })
  await ask({ title: name, note }, ['完成'], element('div', { className: 'map' }, pin))
}

interface Goods {
  name: string
  no: string
}
/** Some goods whose bar codes the camera can be pointed at. */
export const goodsAtHand = async () => (await (await fetch('/stand-in/codes')).json()) as Goods[]

/** A camera's picture over a part of the page; a tap on a goods holds its code before the camera. */
export function openCamera(place: Record<string, string>, found: (goods: Goods) => void) {
  const camera = show(element('section', { className: 'view camera' }))
  Object.assign(camera.style, place)
  void goodsAtHand().then((list) =>
    camera.append(
      ...list.map((goods) =>
        element('button', {
          type: 'button',
          textContent: goods.name,
          onclick: () => found(goods),
        }),
      ),
    ),
  )
  return () => camera.remove()
}
