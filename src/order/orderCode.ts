import type { Entry } from '@/shell/api/entry'
import { changed } from '@/shell/changes'
import { $alert } from '@/shell/feedback'
import { request } from '@/shell/http'

/** The code that an order is used or collected with. Where the mall refuses it, what is shown of the order is old. */
export async function orderCode<Params>(entry: Entry<Params, { url: string }>, params: NoInfer<Params>) {
  const refused = ({ msg }: { msg: string }) =>
    $alert({ title: '提示', content: msg }).then(() => changed('order'))
  const answer = await request(entry, ...([params, { refused }] as never))
  return answer?.data.url ?? ''
}
