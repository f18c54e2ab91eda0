import type { ApiTable } from '../../src/shell/api'
import { Refusal, type Call, type Handlers } from '../answer'

function storeOf({ mall, store_id }: Call) {
  const store = mall.state.stores.find(({ id }) => id === store_id)
  if (!store) throw new Refusal('没有这家商城')
  return store
}

export const shop: Handlers<typeof ApiTable> = {
  default: {
    store: (_, call) => storeOf(call).settings,
    navbar: (_, call) => storeOf(call).navbar,
    index: () => ({ template: [] }),
    cat_list: () => ({ list: [] }),
    upload_image: ({ image }, { mall }) => ({ url: mall.keep(image) }),
    video_upload: ({ image }, { mall }) => ({ url: mall.keep(image) }),
  },
}
