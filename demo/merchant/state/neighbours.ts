/*
 * Makes up the merchants around the shopper, and shelves for those whose goods nobody wrote by
 * hand. One shop is written out; the others come from sites, which pairs regions with trades, and
 * from looks, which gives each trade its brand, pictures and wares. Nothing is random: telephone,
 * score, hours and prices follow from the id, and the id from the position in sites. A region or
 * trade put in between therefore changes the shops after it. The list is built once on import, and
 * shelvesOf is asked later, for one merchant at a time.
 */
import { deliveryOf } from '../../mall/state/delivery'
import { here, near, trades, type Merchant } from '../../mall/state/merchants'
import { regions } from '../../mall/state/regions'
import type { Ware } from '../../mall/state/wares'
import type { Shelf } from './shelves'

interface Trade {
  brand: string
  drawing: string
  ground: string
  about: string
  /**
   * Order matters: shelvesOf gives specs to the first of these and puts the first two on the first
   * shelf, so a trade needs at least three to fill both.
   */
  wares: [name: string, drawing: string, price: number][]
}
/** What the shops of a branch are like, in the order of `trades`. */
const looks: Trade[] = [
  {
    brand: '一盏清欢',
    drawing: 'bubble-tea',
    ground: 'mint',
    about: '现萃鲜奶，不用植脂末。',
    wares: [
      ['芋泥鲜奶', 'bubble-tea', 16],
      ['西瓜椰椰', 'cup-with-straw', 15],
      ['热可可', 'hot-beverage', 18],
      ['柠檬气泡水', 'tropical-drink', 12],
    ],
  },
  {
    brand: '日日居品',
    drawing: 'couch-and-lamp',
    ground: 'sand',
    about: '把家布置成喜欢的样子。',
    wares: [
      ['陶瓷花瓶', 'amphora', 89],
      ['绿萝盆栽', 'potted-plant', 29],
      ['亚麻窗帘', 'window', 168],
      ['收纳篮', 'basket', 39],
    ],
  },
  {
    brand: '田边小铺',
    drawing: 'leafy-green',
    ground: 'mint',
    about: '清晨采摘，上午到店。',
    wares: [
      ['带泥胡萝卜', 'carrot', 6],
      ['水果玉米', 'ear-of-corn', 12],
      ['农家鸡蛋 10枚', 'egg', 16],
      ['贝贝南瓜', 'jack-o-lantern', 15],
    ],
  },
  {
    brand: '七月花房',
    drawing: 'tulip',
    ground: 'rose',
    about: '每周三、周六到新花。',
    wares: [
      ['粉雪郁金香', 'tulip', 49],
      ['向日葵 5枝', 'sunflower', 39],
      ['永生玫瑰', 'rose', 129],
    ],
  },
  {
    brand: '老街面馆',
    drawing: 'steaming-bowl',
    ground: 'lemon',
    about: '一碗热汤面，十五分钟送到。',
    wares: [
      ['牛肉汤面', 'steaming-bowl', 22],
      ['手工水饺', 'dumpling', 18],
      ['咖喱饭', 'curry-rice', 24],
      ['炸薯条', 'french-fries', 11],
      ['肉夹馍', 'stuffed-flatbread', 10],
    ],
  },
  {
    brand: '云朵烘焙',
    drawing: 'cupcake',
    ground: 'peach',
    about: '动物奶油，当天出炉。',
    wares: [
      ['海盐卷', 'croissant', 9],
      ['奶油杯子蛋糕', 'cupcake', 19],
      ['蜂蜜松饼', 'pancakes', 22],
      ['甜甜圈 2只', 'doughnut', 16],
    ],
  },
  {
    brand: '街角杂货',
    drawing: 'convenience-store',
    ground: 'sky',
    about: '缺什么，下楼就有。',
    wares: [
      ['抽纸 6包', 'roll-of-paper', 19],
      ['小熊玩偶', 'teddy-bear', 49],
      ['折叠伞', 'umbrella', 39],
    ],
  },
]

/** Shops with a courier: drinks, noodles and cakes are eaten at once. */
const takeaway = [0, 4, 5]

/** Far enough from where a shopper starts that the merchants everybody knows stay the nearest. */
function placeIn({ longitude, latitude }: (typeof regions)[number], at: number) {
  // Turns degrees into kilometres from the start. A degree of longitude is shorter than one of
  // latitude here, since meridians draw together away from the equator.
  const east = (longitude - here.longitude) * 91
  const north = (latitude - here.latitude) * 111
  const far = Math.hypot(east, north)
  // So close to the start the direction means little and the division below could be by 0, so the
  // shop gets a fixed spot: (-3, -8) for the first, (3, -11) for the seventh.
  if (far < 1) return near(at - 3, -8 - at * 0.5)
  // Moves a shop outward along its own line by 1 km and another 0.2 for each place in the
  // district. With far 10 and at 5 the factor is 1 + 2 / 10 = 1.2, so it stands 12 km away, and
  // shops of one district do not coincide.
  const further = 1 + (1 + at * 0.2) / far
  return near(east * further, north * further)
}

/** Where a shopper starts every branch has a shop in each district, elsewhere two have one. */
const sites = regions.flatMap((region, index) =>
  looks
    .map((_, at) => ({ region, trade: (at + index) % looks.length, at }))
    .slice(0, region.city.name === '洛阳市' ? undefined : 2),
)

/**
 * Follows the id 5 below. The samples take ids up to 5 for merchants with shelves of their own and
 * ask shelvesOf for higher ones, so the two limits belong together.
 */
const FIRST = 6

export const neighbours: Merchant[] = [
  {
    id: 5,
    name: '小满杂货铺',
    logo: '/pictures/umbrella.svg?ground=lemon',
    service_tel: '0379-6000005',
    address: '洛龙区学府街37号',
    ...near(-4.2, -5.6),
    is_kefu: 1,
    score: 4.5,
    about: '文具、布艺和下雨天要用的东西。',
    trade: trades.indexOf('杂货'),
    business_hours: '10:00-22:00',
    is_waimai: 0,
    initial_delivery_amount: 0,
    offers: [],
  },
  ...sites.map(({ region, trade, at }, index): Merchant => {
    const id = FIRST + index
    const { brand, drawing, ground, about } = looks[trade]!
    // Shortens the district for the name of the shop: 洛龙区 becomes 洛龙, and an ending 回族区 or 新区 goes
    // as a whole.
    const area = region.district.name.replace(/(回族|新)?区$/, '')
    // Needs both a trade that is eaten at once and a courier among the ways of delivery; Number
    // makes 1 or 0 of it.
    const is_waimai = Number(takeaway.includes(trade) && deliveryOf(id).ways.includes('waimai'))
    // Remainders of the id vary the shops, gaps included. Id 10 gets 人民路22号, a score of 3.5 + 2 *
    // 0.5 = 4.5 and opening hours; id 12 has neither hours nor a telephone.
    return {
      id,
      name: `${brand}·${area}店`,
      logo: `/pictures/${drawing}.svg?ground=${ground}`,
      service_tel: id % 4 ? `400-820-${1000 + id}` : '',
      address: `${region.district.name}${['解放路', '人民路', '建设路'][id % 3]}${12 + id}号`,
      // One that nobody has put on the map yet.
      ...(index === 17 ? { longitude: 0, latitude: 0 } : placeIn(region, at)),
      is_kefu: id % 2,
      score: 3.5 + (id % 4) * 0.5,
      about,
      trade,
      business_hours: id % 3 ? '09:00-21:30' : '',
      is_waimai,
      initial_delivery_amount: is_waimai ? 20 : 0,
      offers: [],
    }
  }),
]

export const shelvesOf = ({ id, trade }: Merchant): Shelf[] => {
  const wares = looks[trade]!.wares.map(([name, drawing, price], at): Ware => {
    // Only the first ware comes in two portions. Prices rise by the remainder of the id, so shops
    // of one brand differ a little: for id 8 a ware of 22 costs 24.
    const specs = at === 0 ? { specs: { 份量: ['标准', '加量'] }, plus: { 加量: 5 } } : {}
    return [name, drawing, '', price + (id % 3), specs]
  })
  return [
    { name: '招牌', wares: wares.slice(0, 2) },
    { name: '大家也买', wares: wares.slice(2) },
  ]
}
