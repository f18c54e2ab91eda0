import type { ApiTable } from '../../../src/shell/api'
import type { Handlers } from '../../answer'
import { applying } from './applying'
import { money } from './money'
import { settings } from './settings'

export const merchantOfficeHandlers: Handlers<typeof ApiTable>[] = [applying, settings, money]
