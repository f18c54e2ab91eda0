import type { ApiTable } from '../../src/shell/api'
import type { Handlers } from '../answer'
import { people } from './people'
import { shop } from './shop'

export const handlers: Handlers<typeof ApiTable>[] = [shop, people]
