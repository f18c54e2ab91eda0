import type { ApiTable } from '../../src/shell/api'
import type { ShopSettings } from '../../src/shell/api/default'
import type { MenuEntry } from '../../src/shell/api/user/centre'
import type { Handlers } from './answer'
import type { State } from './state'

export type Icons = ShopSettings['wxapp_img']

/** A subject of the mall, which brings all that is its own. What it remembers is entered in `ownStates.ts`. */
export interface Subject {
  handlers: Handlers<typeof ApiTable>[]
  /** Who and what of it is there when the mall opens. */
  samples?: (state: State) => void
  /** Its lines in the member centre, and their colour: in a long menu people find their way by it. */
  menu?: MenuEntry[]
  color?: string
  /** The short menu of some mall stores has them, too. */
  always?: boolean
  /** The pictures that its screens ask the mall for, by group and name. */
  icons?: Icons
}
