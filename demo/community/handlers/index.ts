import type { ApiTable } from '../../../src/shell/api'
import type { Handlers } from '../../answer'

export const communityHandlers: Handlers<typeof ApiTable>[] = []
