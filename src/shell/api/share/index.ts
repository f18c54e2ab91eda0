/*
 * Merges both groups of calls into one flat object; `distribution` would win a shared name.
 */
import { apply } from './apply'
import { distribution } from './distribution'

export const share = { ...apply, ...distribution }
