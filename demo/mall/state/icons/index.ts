import { subjects } from '../../../subjects'
import type { Icons } from '../../subject'
import { mallIcons } from './mall'

/** The pictures that screens ask the mall for, by group and name; several subjects bring some of a group. */
export function allIcons() {
  const all: Icons = {}
  for (const icons of [mallIcons, ...subjects.map(({ icons = {} }) => icons)])
    for (const [group, pictures] of Object.entries(icons)) all[group] = { ...all[group], ...pictures }
  return all
}
