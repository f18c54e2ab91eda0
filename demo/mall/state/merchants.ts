/** Merchants that sell inside the mall, and the mall's own pick-up points. */
export interface Merchant {
  id: number
  name: string
  logo: string
  service_tel: string
  address: string
  longitude: number
  latitude: number
  is_kefu: number
  score: number
  about: string
  /** The branch of trade, by its place in `trades`. */
  trade: number
  business_hours: string
  /** 1: sells takeaway, from an amount in yuan on. */
  is_waimai: number
  initial_delivery_amount: number
  /** So much off for every so much, in yuan; 0 for no particular amount. */
  offers: [min_price: number, sub_price: number][]
  /** The picture behind the shop's name, where the merchant has chosen one. */
  header_bg?: string
  /** Whom the mall calls. */
  contact?: { realname: string; tel: string; wechat_name: string }
  /** Somebody sends the orders and decides on requests in the merchant's office; nothing of that happens by itself. */
  by_hand?: boolean
}

/** What stands behind a shop's name. */
export const headerOf = ({ header_bg, logo }: Merchant) =>
  header_bg ?? logo.replace(/\?.*/, '?w=750&h=260&ground=night&text=+')

/** What merchants live by; people look for them by it. */
export const trades = ['茶饮', '家居', '生鲜', '鲜花', '快餐', '甜品', '杂货']

/** Where the app takes a shopper to be; the demo mall lies around it. */
export const here = { longitude: 112.46403, latitude: 34.61866 }
export const near = (east: number, north: number) => ({
  longitude: Number((here.longitude + east / 91).toFixed(6)),
  latitude: Number((here.latitude + north / 111).toFixed(6)),
})

export const createMerchants = (): Merchant[] => [
  {
    id: 1,
    name: '山野茶舍',
    logo: '/pictures/teapot.svg?ground=mint',
    service_tel: '0379-6000001',
    address: '洛龙区开元大道88号',
    ...near(1.2, 0.8),
    is_kefu: 1,
    score: 5,
    about: '三代制茶人，只做当季好茶。',
    trade: 0,
    business_hours: '09:00-21:00',
    is_waimai: 1,
    initial_delivery_amount: 30,
    offers: [
      [100, 10],
      [300, 40],
    ],
  },
  {
    id: 2,
    name: '木作日常',
    logo: '/pictures/wood.svg?ground=sand',
    service_tel: '0379-6000002',
    address: '西工区中州中路211号',
    ...near(-2.6, 1.9),
    is_kefu: 0,
    score: 4,
    about: '手作木器与家居小物。',
    trade: 1,
    business_hours: '',
    is_waimai: 0,
    initial_delivery_amount: 0,
    offers: [[0, 5]],
  },
  {
    id: 3,
    name: '蓝湾水产',
    logo: '/pictures/lobster.svg?ground=sky',
    service_tel: '0379-6000003',
    address: '瀍河回族区海鲜批发市场A12',
    ...near(5.1, -3.4),
    is_kefu: 1,
    score: 5,
    about: '凌晨到港，当日送达。',
    trade: 2,
    business_hours: '05:00-18:00',
    is_waimai: 1,
    initial_delivery_amount: 88,
    offers: [],
  },
  // Has opened and has nothing on its shelves yet.
  {
    id: 4,
    name: '花间小集',
    logo: '/pictures/bouquet.svg?ground=rose',
    service_tel: '0379-6000004',
    address: '涧西区牡丹广场南侧6号',
    ...near(-3.8, -1.1),
    is_kefu: 0,
    score: 4,
    about: '一周一束当季鲜花。',
    trade: 3,
    business_hours: '10:00-20:00',
    is_waimai: 0,
    initial_delivery_amount: 0,
    offers: [],
  },
]

export const createBrands = () => [
  { id: 1, name: '拾光优选' },
  { id: 2, name: '青禾' },
  { id: 3, name: '云上' },
  { id: 4, name: '慢物' },
]

/** Who sells the goods of a merchant; 0 is the mall itself. */
export const sellerOf = ({ merchants }: { merchants: Merchant[] }, mch_id: number) =>
  merchants.find(({ id }) => id === mch_id)?.name ?? '平台自营'

/** How far apart two places are, in km. */
export function distance(
  a: { longitude: number; latitude: number },
  b: { longitude: number; latitude: number },
) {
  const rad = Math.PI / 180
  const east = (a.longitude - b.longitude) * rad * Math.cos(((a.latitude + b.latitude) / 2) * rad)
  return Math.hypot(east, (a.latitude - b.latitude) * rad) * 6371
}
