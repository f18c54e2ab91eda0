/*
 * Serves what frames a store: settings, navigation bar, category tree and uploads. Store data is
 * found through the `store_id` of the call, and an unknown store is refused; uploads are handed to
 * `mall.keep`, whose result becomes the `url`.
 */
import type { ApiTable } from '../../src/shell/api'
import type { Category } from '../../src/shell/api/default'
import { Refusal, type Call, type Handlers } from '../answer'
import type { DemoCategory } from '../state/categories'

function storeOf({ mall, store_id }: Call) {
  const store = mall.state.stores.find(({ id }) => id === store_id)
  if (!store) throw new Refusal('没有这家商城')
  return store
}

/**
 * An empty drawing name is returned as it is, so no picture address is made up for it.
 */
const drawn = (drawing: string, text: string, w: number, h: number) =>
  drawing && `/pictures/${drawing}.svg?${new URLSearchParams({ text, w: String(w), h: String(h) })}`

/**
 * Calls itself with `top` false for the children, which gives them the smaller picture.
 */
const categoryOf = ({ id, name, drawing, advert, list }: DemoCategory, top = true): Category => ({
  id,
  name,
  pic_url: drawing && `/pictures/${drawing}.svg`,
  big_pic_url: top ? drawn(drawing, name, 702, 260) : drawn(drawing, name, 400, 200),
  advert_pic: advert && drawn(drawing, advert.text, 700, 220),
  advert_url: advert?.url,
  list: list.map((each) => categoryOf(each, false)),
})

export const shop: Handlers<typeof ApiTable> = {
  default: {
    store: (_, call) => storeOf(call).settings,
    navbar: (_, call) => storeOf(call).navbar,
    // `categoryOf` must stay wrapped in an arrow: passed directly to `map` it would receive the
    // index as `top`, and index 0 would turn the first category into a child.
    cat_list: (_, call) => ({
      list: call.mall.state.categories
        .filter(({ stores }) => stores.includes(call.store_id))
        .map((each) => categoryOf(each)),
      cat_style: storeOf(call).cat_style,
    }),
    upload_image: ({ image }, { mall }) => ({ url: mall.keep(image) }),
    video_upload: ({ video }, { mall }) => ({ url: mall.keep(video) }),
  },
}
