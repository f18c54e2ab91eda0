import type { ApiTable } from '../../src/shell/api'
import type { Category } from '../../src/shell/api/default'
import { Refusal, type Call, type Handlers } from '../answer'
import type { DemoCategory } from '../state/categories'

export function storeOf({ mall, store_id }: Call) {
  const store = mall.state.stores.find(({ id }) => id === store_id)
  if (!store) throw new Refusal('没有这家商城')
  return store
}

const categoryOf = ({ id, name, drawing, advert, list }: DemoCategory): Category => ({
  id,
  name,
  pic_url: `/pictures/${drawing}.svg`,
  big_pic_url: `/pictures/${drawing}.svg?w=700&h=260&text=${encodeURIComponent(name)}`,
  advert_pic: advert && `/pictures/${drawing}.svg?w=700&h=220&text=${encodeURIComponent(advert.text)}`,
  advert_url: advert?.url,
  list: list.map(categoryOf),
})

export const shop: Handlers<typeof ApiTable> = {
  default: {
    store: (_, call) => storeOf(call).settings,
    navbar: (_, call) => storeOf(call).navbar,
    cat_list: (_, call) => ({
      list: call.mall.state.categories.filter(({ stores }) => stores.includes(call.store_id)).map(categoryOf),
      cat_style: storeOf(call).cat_style,
    }),
    upload_image: ({ image }, { mall }) => ({ url: mall.keep(image) }),
    video_upload: ({ image }, { mall }) => ({ url: mall.keep(image) }),
  },
}
