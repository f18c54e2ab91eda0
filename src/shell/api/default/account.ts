import { get, getDone, postDone, type Numeric } from '../entry'

/** What members do with their account. */
export const account = {
  logout: postDone('/default/logout'),
  /** Forgets that a goods was looked at, by the `log_id` of the visit. */
  del_browse: getDone<{ id: Numeric }>('/default/del-browse'),
  /** The mall about itself, as plain text. */
  about: get<object, { content: string }>('/default/about'),
}
