import { defaults } from './default'
import { user } from './user'

/** Every entry of the mall server, by group and action. */
export const ApiTable = {
  default: defaults,
  user,
}
