/*
 * Answers the store's "about" text and the member's invitation poster. Both take the store's name
 * from the settings found by `store_id`, so an id without a store throws.
 */
import type { ApiTable } from '../../../src/shell/api'
import type { Handlers } from '../../mall/answer'
import { invitation } from '../state/invitation'

export const pages: Handlers<typeof ApiTable> = {
  default: {
    about: (_, { mall, store_id }) => {
      const { store } = mall.state.stores.find(({ id }) => id === store_id)!.settings
      return {
        content: `${store.name}从一间街角小店开始，如今和两百多位农人、匠人一起，把当季的好东西送到家门口。我们自己先吃、先用，再放上货架；到手不满意，七天内都可以退。有任何想法，欢迎致电 ${store.contact_tel}。`,
      }
    },
  },
  share: {
    poster: (_, { mall, store_id, member, origin }) =>
      invitation(mall.state.stores.find(({ id }) => id === store_id)!.settings.store.name, member, origin),
  },
}
