import type { ApiTable } from '../../../src/shell/api'
import type { Handlers } from '../../answer'

export const liveHandlers: Handlers<typeof ApiTable>[] = []
