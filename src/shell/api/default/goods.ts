import { get, getLists, type Listed, type Numeric, type PageParams, type Rows } from '../entry'
import type { NearbyMch } from '../mch'
import type { GoodsComment } from '../records/common'
import type {
  AttrInfo,
  AttrInfoQuery,
  Brand,
  FoundGoods,
  GoodsDetail,
  GoodsFilters,
  GoodsSummary,
  SearchCats,
  SearchChannel,
} from '../records/goods'

/** The mall's ordinary goods, and its search. */
export const goods = {
  goods_detail: get<{ id: Numeric }, GoodsDetail>('/default/goods-detail'),
  /** Price, stock and picture of a goods' chosen combination. */
  goods_attr_info: get<AttrInfoQuery, AttrInfo>('/default/goods-attr-info'),
  goods_recommend: getLists<{ goods_id: Numeric }, { list: Listed<GoodsSummary> }>(
    '/default/goods-recommend',
  ),
  /** A picture with the goods and a code that leads to it. */
  goods_poster: get<{ goods_id: Numeric }, { qrcode_pic: string }>('/default/goods-poster'),
  /** Without a page: the newest few. */
  comment_list: get<{ goods_id: Numeric; page?: number }, Rows<GoodsComment>>('/default/comment-list'),

  goods_list: get<GoodsFilters & PageParams, Rows<GoodsSummary>>('/default/goods-list'),
  brand_list: getLists<object, { list: Listed<Brand> }>('/default/brand-list'),
  search_cats: get<object, SearchCats>('/default/search-cats'),
  search: get<
    PageParams & { defaultCat: Partial<SearchChannel>; keyword: string; latitude: number; longitude: number },
    Rows<FoundGoods | NearbyMch>
  >('/default/search'),
}
