/*
 * An empty set of icons, handed on by the merchant subject.
 */
import type { Icons } from '../mall/subject'

export const merchantIcons: Icons = {}
