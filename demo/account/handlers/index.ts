/*
 * Puts the handlers for the member centre, favourites, history and account pages in one list.
 */
import type { ApiTable } from '../../../src/shell/api'
import type { Handlers } from '../../answer'
import { centre } from './centre'
import { favorites } from './favorites'
import { history } from './history'
import { pages } from './pages'

export const accountHandlers: Handlers<typeof ApiTable>[] = [centre, favorites, history, pages]
