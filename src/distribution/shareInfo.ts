import { ApiTable } from '@/shell/api'
import type { Answer } from '@/shell/api/entry'
import type { User } from '@/shell/api/user'
import { request, type Arrived, type RequestOptions } from '@/shell/asking/request'
import { askingUser } from '@/shell/member/userInfo'
import { useStore } from '@/shell/store'

interface Options extends Pick<RequestOptions, 'loading'> {
  refused: (answer: { msg: string }) => unknown
}

/** Asks for a distributor's figures. The mall's wording stays in the store, and a role that has ended is no longer shown. */
export function askShareInfo({ refused, ...options }: Options) {
  const store = useStore()
  const told = askingUser()
  const { store_id } = store
  return request(
    ApiTable.share.get_info,
    {},
    {
      ...options,
      // Each mall store has words of its own.
      accepted: ({ data }) => void (store.store_id === store_id && store.setCustom(data.custom ?? {})),
      refused(answer) {
        const { is_distributor } = (answer.data ?? {}) as Partial<User>
        if (is_distributor !== undefined) told({ is_distributor })
        return refused(answer)
      },
    },
  )
}

/** Asks for something that is shown in the mall's own words, which come first where they aren't there yet. */
export async function inWords<Data>(options: Options, ask: () => Promise<Arrived<Answer<Data>> | undefined>) {
  if (useStore().custom.words || (await askShareInfo(options))) return ask()
}
