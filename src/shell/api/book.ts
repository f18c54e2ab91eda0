import { get } from './entry'
import type { AttrInfo, AttrInfoQuery } from './records/goods'

export const book = {
  goods_attr_info: get<AttrInfoQuery, AttrInfo>('/book/goods-attr-info'),
}
