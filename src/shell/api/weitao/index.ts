import { articles } from './articles'
import { people } from './people'
import { profiles } from './profiles'
import { publishing } from './publishing'

/** The feed: articles, their authors, and what they write to each other. */
export const weitao = {
  ...articles,
  ...profiles,
  ...people,
  ...publishing,
}
