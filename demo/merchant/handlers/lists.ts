/*
 * Answers the lists in which shoppers look for merchants. mch_list finds those near a point or in
 * a chosen region, with filters, an order and banners; location names the city of a point and the
 * districts to choose from; list is the plain directory without distances. Both lists narrow the
 * merchants with the same small filters and take goods from goodsByMerchant, which goes through
 * the goods on sale once per request. Only after that is a page cut and turned into rows.
 */
import type { ApiTable } from '../../../src/shell/api'
import type { MchListRow, RegionMch } from '../../../src/shell/api/mch/shop'
import { yuan } from '../../../src/shell/texts/money'
import { isOn } from '../../../src/shell/utils'
import type { Handlers } from '../../mall/answer'
import { deliveryTime } from '../../mall/handlers/merchants'
import { pageOf } from '../../mall/paged'
import { slide } from '../../mall/pages/build'
import type { State } from '../../mall/state'
import { tradeCategories } from '../../mall/state/applications'
import { deliveryOf } from '../../mall/state/delivery'
import { goodsOnSale, type Goods } from '../../mall/state/goods'
import { distance, trades, type Merchant } from '../../mall/state/merchants'
import { placeAt, regions } from '../../mall/state/regions'

/** Nobody goes further than this for a shop, in km. */
const around = 60
/**
 * A coordinate of 0 counts as not on the map, which is how a shop without a place is stored.
 */
const isPlaced = ({ longitude, latitude }: Merchant) => !!(longitude && latitude)

/** The region of a merchant's address, which begins with the district. */
const regionOf = ({ address }: Merchant) =>
  regions.find(({ district }) => address.startsWith(district.name.slice(0, 2)))

/**
 * The word may stand in the name or in the trade. An empty word keeps every merchant, since each
 * text includes ''.
 */
const named = (word: string) => (merchant: Merchant) =>
  `${merchant.name} ${trades[merchant.trade]}`.includes(word.trim())
/**
 * Category ids are one more than the index in trades: id 3 asks for trade 2. Nothing, 0 or text
 * that is no number lets all through.
 */
const ofCategory = (id: unknown) => (merchant: Merchant) => !Number(id) || merchant.trade === Number(id) - 1

/** Whether a merchant has one of the wanted ways of delivery; without any wish every merchant does. */
function delivers(sent: string) {
  const wanted = JSON.parse(sent || '{}') as Record<string, unknown>
  // Pairs the name of each wish with the way that deliveryOf lists. With several wishes, one that
  // fits is enough.
  const ways = (
    [
      ['express_delivery', 'express'],
      ['self_delivery', 'shop'],
      ['waimai_delivery', 'waimai'],
    ] as const
  ).filter(([kind]) => isOn(wanted[kind]))
  return ({ id }: Merchant) => !ways.length || ways.some(([, way]) => deliveryOf(id).ways.includes(way))
}

/** What each merchant sells, found once for a whole list. */
function goodsByMerchant(state: State) {
  // Grouping beforehand spares a search through all goods for each merchant. The function returned
  // gives an empty list for a merchant that sells nothing, so callers need no check.
  const found = new Map<number, Goods[]>()
  for (const each of goodsOnSale(state)) {
    const own = found.get(each.mch_id)
    if (own) own.push(each)
    else found.set(each.mch_id, [each])
  }
  return (id: number) => found.get(id) ?? []
}
const pictured = ({ id, name, pics, price }: Goods) => ({ id, name, pic_url: pics[0]!, price: yuan(price) })
const sold = (goods: Goods[]) => goods.reduce((sum, { sales }) => sum + sales, 0)

export const merchantLists: Handlers<typeof ApiTable> = {
  mch: {
    mch_list(sent, { mall: { state } }) {
      const here = { longitude: Number(sent.longitude), latitude: Number(sent.latitude) }
      const goodsOf = goodsByMerchant(state)
      // What is missing becomes NaN, which fails each test below just as 0 does.
      const [metres, city_id, district_id] = [sent.distance, sent.city_id, sent.district_id].map(Number)
      const isThere = (merchant: Merchant, km: number) => {
        // Without a region the distance decides. It is sent in metres while km is in kilometres:
        // 3000 lets 2.5 km pass, as 2500 <= 3000. Without a distance the wide limit applies, and
        // merchants that are not on the map stay in.
        if (!city_id && !district_id)
          return metres! > 0 ? km * 1000 <= metres! : !isPlaced(merchant) || km < around
        if (!isPlaced(merchant)) return false
        // Found by the first two characters of the district: 洛龙区学府街37号 begins with 洛龙. An address
        // that fits no district gives undefined, which equals no id.
        const region = regionOf(merchant)
        // A city, if sent, wins over a district.
        return city_id ? region?.city.id === city_id : region?.district.id === district_id
      }
      const orders = {
        0: (a: Row, b: Row) => a.km - b.km,
        1: (a: Row, b: Row) => b.merchant.score - a.merchant.score || a.km - b.km,
        2: (a: Row, b: Row) => b.sales - a.sales,
      }
      interface Row {
        merchant: Merchant
        km: number
        sales: number
      }
      // Distance and sales are worked out once per merchant, before the sort compares them again
      // and again. Sales are a tenth of the total, rounded: 1234 become 123. An unknown sort_type
      // falls back on the nearest first.
      const found = state.merchants
        .filter(named(sent.keyword))
        .filter(ofCategory(sent.mch_common_cat_id))
        .filter(delivers(sent.peisong_type))
        .map((merchant): Row => ({
          merchant,
          km: distance(here, merchant),
          sales: Math.round(sold(goodsOf(merchant.id)) / 10),
        }))
        .filter(({ merchant, km }) => isThere(merchant, km))
        .sort(orders[Number(sent.sort_type) as 0 | 1 | 2] ?? orders[0])
      // The distance is -1 for a merchant that is not on the map; otherwise 0.35 gives "350m" and
      // 12.34 gives "12.3km".
      const rowOf = ({ merchant, km, sales }: Row): RegionMch => ({
        id: merchant.id,
        name: merchant.name,
        logo: merchant.logo,
        label: trades[merchant.trade],
        is_waimai: merchant.is_waimai,
        delivery_time: deliveryTime(km),
        distance: !isPlaced(merchant) ? -1 : km < 1 ? `${Math.round(km * 1000)}m` : `${km.toFixed(1)}km`,
        business_hours: merchant.business_hours,
        monthly_sales: sales,
        goods_list: goodsOf(merchant.id).slice(0, 6).map(pictured),
      })
      // This list is asked for from page 0, while pageOf gets 1 for the first page.
      return {
        list: pageOf(found, Number(sent.page) + 1, rowOf).list,
        banner: [
          slide('山野茶舍|第二杯起更便宜', 'bubble-tea', 'mint', '/mch/shop/shop?mch_id=1', 240),
          { ...slide('逛逛家门口|附近好店 一小时到家', 'convenience-store', 'sky', '', 240), open_type: '' },
        ],
        store_cat: tradeCategories.map(({ id, name }) => ({ mch_common_cat_id: id, name })),
      }
    },
    location({ longitude, latitude }) {
      const { city } = placeAt({ longitude: Number(longitude), latitude: Number(latitude) }).region
      return {
        city,
        district_list: regions.filter((each) => each.city.id === city.id).map(({ district }) => district),
      }
    },
    // Keeps the order of state.merchants and, unlike mch_list, passes the page on as sent and
    // gives sales in full.
    list({ keyword, cat_id, page }, { mall: { state } }) {
      const goodsOf = goodsByMerchant(state)
      const found = state.merchants.filter(named(keyword)).filter(ofCategory(cat_id))
      const rowOf = ({ id, name, logo }: Merchant): MchListRow => {
        const own = goodsOf(id)
        return {
          ...{ id, name, logo },
          goods_num: own.length,
          sell_goods_count: sold(own),
          goods_list: own.slice(0, 3).map(pictured),
        }
      }
      return { list: pageOf(found, page, rowOf).list, cat_list: tradeCategories }
    },
  },
}
