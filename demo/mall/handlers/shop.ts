/*
 * Gives the app its store's settings, navigation bar and categories, and takes uploads. The store
 * is the one named in the call, and an unknown one is refused by `storeOf`.
 */
import type { ApiTable } from '../../../src/shell/api'
import type { Category } from '../../../src/shell/api/default'
import { Refusal, type Call, type Handlers } from '../answer'
import { shownCategories, type DemoCategory } from '../state/categories'

function storeOf({ mall, store_id }: Call) {
  const store = mall.state.stores.find(({ id }) => id === store_id)
  if (!store) throw new Refusal('没有这家商城')
  return store
}

/**
 * Copies only the named fields, so `stores` and other inner fields stay out of the answer.
 * Subcategories in `list` go through the same function, to any depth.
 */
const categoryOf = ({ id, name, list, ...pictures }: DemoCategory): Category => {
  const { pic_url, big_pic_url, advert_pic, advert_url } = pictures
  return { id, name, pic_url, big_pic_url, advert_pic, advert_url, list: list.map(categoryOf) }
}

export const shop: Handlers<typeof ApiTable> = {
  default: {
    store: (_, call) => storeOf(call).settings,
    navbar: (_, call) => storeOf(call).navbar,
    cat_list: (_, call) => ({
      list: shownCategories(call.mall.state.categories)
        .filter(({ stores }) => stores.includes(call.store_id))
        .map(categoryOf),
      cat_style: storeOf(call).cat_style,
    }),
    upload_image: ({ image }, { mall }) => ({ url: mall.keep(image) }),
    video_upload: ({ video }, { mall }) => ({ url: mall.keep(video) }),
  },
}
