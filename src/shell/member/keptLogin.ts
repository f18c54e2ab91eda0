import type { Numeric } from '../api/entry'
import type { User } from '../api/user'
import { recordFrom } from '../texts/jsonText'

/** The login that browser storage holds, one for all tabs. Damaged storage counts as none. */
export function keptLogin() {
  try {
    const kept = JSON.parse(localStorage.getItem('user') ?? 'null') as Partial<User> | null
    const clerk = recordFrom(localStorage.getItem('clerk') ?? '') as { shop_id?: Numeric } | undefined
    return typeof kept?.access_token === 'string'
      ? { access_token: kept.access_token, id: kept.id, clerk_shop_id: clerk?.shop_id }
      : undefined
  } catch {
    return undefined
  }
}

export function forgetLogin() {
  localStorage.removeItem('user')
  localStorage.removeItem('clerk')
}
