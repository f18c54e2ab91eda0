import type { GetEntry } from '@/shell/api/entry'
import { useReturns } from '@/shell/changes'
import { endsByRows } from '@/shell/endsByRows'
import { usePagedList } from '@/shell/pagedList'
import { useScreen } from '@/shell/screens'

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
