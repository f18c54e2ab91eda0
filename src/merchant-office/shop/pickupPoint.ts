import { ApiTable } from '@/shell/api'
import type { Answer } from '@/shell/api/entry'
import type { PickupPointApplication } from '@/shell/api/user/pickupPoint'
import { request, type RequestOptions } from '@/shell/asking/request'
import { seconds } from '@/shell/texts/countdown'
import { isEmpty } from '@/shell/utils'

interface Options extends Pick<RequestOptions, 'loading' | 'heard'> {
  refused: (answer: { msg: string }) => unknown
}
/** How an application stands: 0 there is none, 1 it waits, 2 it can be sent anew. */
interface Stage extends Partial<PickupPointApplication> {
  code: number
}

/** The mall tells the stage by its answer's code. Without an application, one other than 0 is a refusal as anywhere. */
export async function askApplication({ heard, refused, ...options }: Options) {
  const isStage = ({ data }: Answer) => !!(data as Partial<PickupPointApplication> | null)?.shop
  let stage: Stage | undefined
  const answer = await request(
    ApiTable.user.shop_apply_info,
    {},
    {
      ...options,
      heard: (reply) => isStage(reply) || heard?.(reply),
      refused(reply) {
        if (!isStage(reply)) return refused(reply)
        const { code, data, district } = reply
        stage = { ...data, code, district: isEmpty(district) ? data!.district : district }
      },
    },
  )
  if (answer) stage = { code: 0 }
  return stage && { code: 0, msg: '', data: stage, arrived: seconds() }
}
