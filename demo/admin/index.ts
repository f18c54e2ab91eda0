/*
 * Bundles the administration into one Subject for the mall: the handlers that answer its requests,
 * the samples that fill its lists and the icons of its pages.
 */
import type { Subject } from '../mall/subject'
import { applications } from './handlers/applications'
import { categories } from './handlers/categories'
import { comments } from './handlers/comments'
import { dashboard } from './handlers/dashboard'
import { goods } from './handlers/goods'
import { users } from './handlers/users'
import { withdrawals } from './handlers/withdrawals'
import { adminIcons } from './icons'
import { addAdminSamples } from './samples'

export const admin: Subject = {
  handlers: [dashboard, goods, categories, comments, users, applications, withdrawals],
  samples: addAdminSamples,
  icons: adminIcons,
}
