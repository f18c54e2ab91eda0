import { near } from './merchants'

/** A pick-up point of a mall store. */
export interface PickupShop {
  id: number
  name: string
  mobile: string
  address: string
  longitude: number | ''
  latitude: number | ''
  score: number
  pics: string[]
  business_hours: string
  self_delivery: number
  waimai_delivery: number
  about: string
  /** The member who runs it, where one has asked to. */
  member_id?: number
}

const named = [
  '开元湖店',
  '龙门大道店',
  '王城公园店',
  '老城十字街店',
  '牡丹广场店',
  '高铁站店',
  '大学城店',
  '九都路店',
]
const streets = ['开元大道', '龙门大道', '中州中路', '西大街', '南昌路', '通衢路', '学子街', '九都西路']

const looks = [
  ['convenience-store', 'peach'],
  ['house-with-garden', 'mint'],
  ['department-store', 'sky'],
  ['post-office', 'lemon'],
]

/** More than two pages of them, the nearest a few hundred metres from where a shopper starts. */
export const createShops = (): PickupShop[] =>
  Array.from({ length: 26 }, (_, index) => {
    const id = index + 1
    const place = near(((index * 37) % 19) / 4 - 2.1, ((index * 53) % 23) / 4 - 2.6)
    const round = Math.floor(index / named.length)
    return {
      id,
      name: `邻里自提点·${named[index % named.length]}${round ? `${round + 1}号` : ''}`,
      mobile: id === 5 ? '' : `0379-65${String(1000 + id * 37)}`,
      address: `洛阳市${streets[index % streets.length]}${18 + index * 7}号`,
      // One point that nobody has put on the map yet.
      ...(id === 9 ? { longitude: '' as const, latitude: '' as const } : place),
      score: 5 - (index % 3),
      pics: [0, 1, 2].map((picture) => {
        const [drawing, ground] = looks[(index + picture) % looks.length]!
        return `/pictures/${drawing}.svg?w=750&h=420&ground=${ground}`
      }),
      business_hours: index % 4 === 3 ? '' : '08:30-21:30',
      self_delivery: 1,
      waimai_delivery: index % 2,
      about: `<p>${'冷链直达，下单后两小时可取。店内设有休息区与试吃台，欢迎常来坐坐。'.repeat(1 + (index % 3) * 3)}</p>`,
    }
  })
