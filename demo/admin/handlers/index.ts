import type { ApiTable } from '../../../src/shell/api'
import type { Handlers } from '../../answer'

export const adminHandlers: Handlers<typeof ApiTable>[] = []
