import { get } from './entry'
import type { AttrInfo, AttrInfoQuery } from './goods'

export const book = {
  goods_attr_info: get<AttrInfoQuery, AttrInfo>('/book/goods-attr-info'),
}
