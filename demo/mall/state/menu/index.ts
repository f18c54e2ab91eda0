import type { MenuEntry } from '../../../../src/shell/api/user/centre'
import { subjects } from '../../../subjects'
import type { Subject } from '../../subject'
import { mallMenu } from './mall'

const inColour = ({ menu = [], color }: Pick<Subject, 'menu' | 'color'>) =>
  menu.map((entry) => (color ? { ...entry, icon: entry.icon.replace(/color=\w+/, `color=${color}`) } : entry))

const help = { menu: mallMenu, color: '6b6f76' }

/** The member centre's menu, as every member would see it without rules. */
export const memberMenu = (): MenuEntry[] => [...subjects, help].flatMap(inColour)

/** Where each entry has a row of its own, campaigns and games would bury the rest. */
export const shortMenu = (): MenuEntry[] =>
  [...subjects.filter(({ always }) => always), help].flatMap(inColour)
