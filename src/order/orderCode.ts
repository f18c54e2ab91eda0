import type { Entry } from '@/shell/api/entry'
import { changed } from '@/shell/asking/changes'
import { request } from '@/shell/asking/request'
import { $alert } from '@/shell/screens/feedback'

/** The code that an order is used or collected with. Where the mall refuses it, what is shown of the order is old. */
export async function orderCode<Params>(entry: Entry<Params, { url: string }>, params: NoInfer<Params>) {
  const refused = ({ msg }: { msg: string }) =>
    $alert({ title: '提示', content: msg }).then(() => changed('order'))
  const answer = await request(entry, ...([params, { refused }] as never))
  return answer?.data.url ?? ''
}
