import type { PhoneAddress } from '../script'
import { ask, element, show, type Heading } from './sheet'

/**
 * What happens in the phone is chosen in the address, as in `/?phone=app&pay=cancelled`, or else asked with a
 * sheet. What the phone itself lacks stands in the address alone, where the phone's own button puts it.
 */
const chosen = new URLSearchParams(location.search)
export const condition = (service: keyof PhoneAddress) => chosen.get(service)

export async function choose<Choice extends string>(
  service: keyof PhoneAddress,
  heading: Heading,
  choices: Record<Choice, string>,
): Promise<Choice> {
  const keys = Object.keys(choices) as Choice[]
  const inAdvance = keys.find((key) => key === chosen.get(service))
  return inAdvance ?? keys[await ask(heading, Object.values(choices))]!
}

const conditions = {
  pay: { label: '支付', choices: { '': '正常', 'no-list': '取不到支付通道', missing: '没有支付服务' } },
  share: { label: '分享', choices: { '': '正常', 'no-list': '取不到分享服务', missing: '没有安装微信' } },
  position: { label: '定位', choices: { '': '允许', denied: '不允许' } },
} satisfies Partial<Record<keyof PhoneAddress, object>>

function chooser(service: keyof typeof conditions) {
  const { label, choices } = conditions[service]
  const select = element('select', {
    onchange() {
      const address = new URL(location.href)
      address.searchParams.set(service, select.value)
      location.href = address.href
    },
  })
  for (const [value, text] of Object.entries(choices)) select.append(new Option(text, value))
  select.value = chosen.get(service) ?? ''
  return element('label', {}, label, select)
}

async function expireLogin() {
  const body = localStorage.getItem('user')
  if (body) await fetch('/stand-in/expire', { method: 'POST', body })
}

/** The stand-in's own button, at the edge of the glass: what the phone can do by itself, and what it lacks. */
export function addButton(services: (keyof typeof conditions)[], keys: Record<string, () => void> = {}) {
  const actions = { 让登录过期: expireLogin, ...keys }
  const button = show(
    element('button', { type: 'button', className: 'view edge', ariaLabel: '模拟手机', textContent: '⋮' }),
  )
  button.onclick = async () => {
    const place = await ask(
      { title: '模拟手机' },
      [...Object.keys(actions), '关闭'],
      ...services.map(chooser),
    )
    Object.values(actions)[place]?.()
  }
}
