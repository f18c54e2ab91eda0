import type { ApiTable } from '../../src/shell/api'
import type { Handlers } from '../answer'
import { cart } from './cart'
import { goods } from './goods'
import { people } from './people'
import { shop } from './shop'

export const handlers: Handlers<typeof ApiTable>[] = [shop, goods, people, cart]
