import type { ApiTable } from '../../src/shell/api'
import type { Handlers } from '../answer'
import { cart } from './cart'
import { goods } from './goods'
import { people } from './people'
import { shop } from './shop'
import { wechat } from './wechat'

export const handlers: Handlers<typeof ApiTable>[] = [shop, goods, people, cart, wechat]
