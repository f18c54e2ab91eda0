import type { DeliveryKind, District, RegionCategory, RegionFilters } from '@/shell/api/mch/shop'

/**
 * What people choose in the menu over the merchants nearby. Each choice also sets what its button says; what is chosen
 * counts from the next new list on.
 */
export interface RegionChoice extends Omit<RegionFilters, 'keyword'> {
  storecats: string
  intellectsort: string
  nearbys: string
  /** The distances are offered. */
  nearby: boolean
}

export const firstChoice = (): RegionChoice => ({
  mch_common_cat_id: 0,
  storecats: '分类',
  sort_type: 0,
  intellectsort: '智能排序',
  city_id: 0,
  district_id: 0,
  distance: -1,
  nearby: true,
  nearbys: '附近',
  peisong_type: { express_delivery: 0, self_delivery: 0, waimai_delivery: 0 },
})

export const sorts = ['智能排序', '好评优先', '销量最高']
/** In metres. */
export const distances = [
  { value: 0, label: '附近' },
  { value: 500, label: '500m' },
  { value: 1000, label: '1km' },
  { value: 3000, label: '3km' },
  { value: 5000, label: '5km' },
  { value: 10000, label: '10km' },
]
export const deliveryKinds: { kind: DeliveryKind; label: string }[] = [
  { kind: 'express_delivery', label: '快递配送' },
  { kind: 'self_delivery', label: '门店自提' },
  { kind: 'waimai_delivery', label: '同城配送' },
]

type Change = Partial<RegionChoice>

export const byCat = (cat?: RegionCategory): Change => ({
  mch_common_cat_id: cat?.mch_common_cat_id ?? 0,
  storecats: cat?.name ?? '全部',
})
export const bySort = (sort_type: number): Change => ({ sort_type, intellectsort: sorts[sort_type] })

/** Only one of city, district and distance counts. */
const anywhere = { city_id: 0, district_id: 0, distance: -1 }
/** A distance chosen before still counts. */
export const nearMe = ({ distance }: RegionChoice): Change => ({
  city_id: 0,
  district_id: 0,
  nearby: true,
  nearbys: distances.find(({ value }) => value === distance)?.label ?? '附近',
})
export const inCity = ({ id }: Partial<District>): Change => ({
  ...anywhere,
  city_id: id,
  nearby: false,
  nearbys: '全城',
})
export const inDistrict = ({ id, name }: District): Change => ({
  ...anywhere,
  district_id: id,
  nearby: false,
  nearbys: name,
})
export const within = ({ value, label }: (typeof distances)[number]): Change => ({
  ...anywhere,
  distance: value,
  nearbys: label,
})

type Kinds = RegionChoice['peisong_type']
export const toggleKind = (kinds: Kinds, kind: DeliveryKind): Change => ({
  peisong_type: { ...kinds, [kind]: !kinds[kind] },
})
export const noKind = (): Change => ({ peisong_type: firstChoice().peisong_type })
export const kindCount = (kinds: Kinds) => Object.values(kinds).filter((kind) => Number(kind) === 1).length

/** What the mall is asked for. */
export const filtersOf = (
  { storecats, intellectsort, nearbys, nearby, ...filters }: RegionChoice,
  keyword: string,
): RegionFilters => ({ ...filters, keyword: keyword.trim() })
