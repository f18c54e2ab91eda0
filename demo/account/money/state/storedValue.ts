/** A printed card whose value goes to whoever scratches it first: money, in cents, or points. */
interface StoredValue {
  code: string
  pwd: string
  purse: 'money' | 'integral'
  amount: number
  used?: boolean
}

const card = (code: string, purse: StoredValue['purse'], amount: number): StoredValue => ({
  code,
  pwd: '2026',
  purse,
  amount,
})

export const createStoredValue = () => [
  card('60010001', 'money', 5000),
  card('60010002', 'money', 10_000),
  card('60010003', 'money', 20_000),
  card('60020001', 'integral', 300),
  card('60020002', 'integral', 800),
]
