import type { ApiTable } from '../../../src/shell/api'
import type { Handlers } from '../../answer'

export const merchantOfficeHandlers: Handlers<typeof ApiTable>[] = []
