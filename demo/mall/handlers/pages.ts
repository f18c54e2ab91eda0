/*
 * Makes the page that a request names by `page_id` and takes out goods that are no longer on sale.
 * An unknown id is refused.
 */
import type { ApiTable } from '../../../src/shell/api'
import type { PageRecord } from '../../../src/shell/api/records/page'
import { Refusal, type Call, type Handlers } from '../answer'
import { makers } from '../pages'
import { isOnSale } from '../state/goods'

/** Pages name goods that may have gone off sale since. */
function onSale({ mall: { state } }: Call, page: PageRecord): PageRecord {
  const gone = state.goods.filter((goods) => !isOnSale(goods)).map(({ id }) => id)
  // `JSON.stringify` calls this for each value, so arrays at any depth are filtered. An entry
  // counts as goods if it has both `id` and `attr_group_list`. The result is a copy, and the page
  // that was made stays unchanged.
  const without = (_: string, value: unknown): unknown =>
    Array.isArray(value) ? value.filter((each) => !(isGoods(each) && gone.includes(Number(each.id)))) : value
  return gone.length ? (JSON.parse(JSON.stringify(page, without)) as PageRecord) : page
}
const isGoods = (value: unknown): value is { id: unknown } =>
  typeof value === 'object' && !!value && 'id' in value && 'attr_group_list' in value

export const pages: Handlers<typeof ApiTable> = {
  default: {
    index(sent, call) {
      const make = makers[sent.page_id]
      if (!make) throw new Refusal('页面不存在')
      return onSale(call, make(call))
    },
  },
}
