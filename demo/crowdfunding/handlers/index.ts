/*
 * Gathers the handlers for projects and orders into one list for the crowdfunding subject.
 */
import type { ApiTable } from '../../../src/shell/api'
import type { Handlers } from '../../answer'
import { orders } from './orders'
import { projects } from './projects'

export const crowdfundingHandlers: Handlers<typeof ApiTable>[] = [projects, orders]
