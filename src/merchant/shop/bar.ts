import type { Numeric } from '@/shell/api/entry'
import { sameId } from '@/shell/utils'

/** The path and the query of an address, as they are written. */
function partsOf(url: string) {
  const [path = '', rest = ''] = url.split(/\?(.*)/s)
  const pairs = rest.split('&').map((pair) => pair.split('='))
  return { path, query: Object.fromEntries(pairs) as Record<string, string | undefined> }
}

/** Whether an entry of a merchant's own bar leads to the very tab that a shop shows, under the path that it has. */
export function leadsTo(
  { url }: { url?: string | null },
  shown: { path: string; mch_id: Numeric; tab: number },
) {
  const { path, query } = partsOf(url ?? '')
  return path === shown.path && sameId(query.mch_id, shown.mch_id) && sameId(query.tab, shown.tab)
}
