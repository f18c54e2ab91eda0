import type { GetEntry } from '@/shell/api/entry'
import { useReturns } from '@/shell/asking/changes'
import { endsByRows } from '@/shell/lists/endsByRows'
import { usePagedList } from '@/shell/lists/usePagedList'
import { useScreen } from '@/shell/screens/screens'

/** What others did, page by page. It is asked for again on each return: others don't wait. */
export function useNotices<Params extends { page: number }, Row>(
  title: string,
  entry: GetEntry<Params, { list: Row[] }>,
  params: NoInfer<Omit<Params, 'page' | 'p'>>,
) {
  useScreen().setPageTitle(title)
  const list = usePagedList<Params, { list: Row[] }, Row>(entry, () => params, {
    ends: endsByRows,
  })
  useReturns(list.renew)
  return list
}
