import { get, getDone, postDone, type Numeric } from '../entry'

/** How members bring each other, and become distributors. */
export const apply = {
  /** Asks to become a distributor, without a form. */
  apply: postDone('/share/apply'),
  /** Who brought the signed-in member; `condition` 2 says that they have paid something. */
  bind_parent: getDone<{ parent_id: Numeric; condition: Numeric }>('/share/bind-parent'),
  /** The address of a picture with a code that brings friends to the mall. */
  poster: get<{ is_app: 1 }, string>('/share/poster'),
}
