import { ApiTable } from '@/shell/api'
import { request, type RequestOptions } from '@/shell/asking/request'
import { useStore } from '@/shell/store'
import { listOf } from '@/shell/utils'

type Options = Pick<RequestOptions, 'loading' | 'heard'> & { refused: (answer: { msg: string }) => unknown }

/** Makes sure of the provinces with all that is in them, which stay in the store: true once they are there. */
async function getDistrictInfo(options: Options) {
  const store = useStore()
  if (store.districts) return true
  const answer = await request(ApiTable.default.district, {}, options)
  if (answer) store.setDistricts(listOf(answer.data))
  return !!answer
}

/** Asks for a record that names a district, once its name can be shown. */
export const withDistricts = async <Result>(options: Options, ask: () => Promise<Result>) =>
  (await getDistrictInfo(options)) ? ask() : undefined
