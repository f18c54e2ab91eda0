import { ApiTable } from '@/shell/api'
import type { Answer } from '@/shell/api/entry'
import type { PickupPointApplication, PickupPointDetails } from '@/shell/api/user/pickupPoint'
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

/** The application in an answer, if there is one. Some malls name the point in it, others write the point itself. */
function applicationIn({ data }: Answer) {
  const told = data as Partial<PickupPointApplication> | null
  const shop = told?.shop || (told?.id && (told as unknown as PickupPointDetails))
  return shop ? { ...told, shop } : undefined
}

/** The mall tells the stage by its answer's code. Without an application, one other than 0 is a refusal as anywhere. */
export async function askApplication({ heard, refused, ...options }: Options) {
  let stage: Stage | undefined
  const answer = await request(
    ApiTable.user.shop_apply_info,
    {},
    {
      ...options,
      heard: (reply) => applicationIn(reply) || heard?.(reply),
      refused(reply) {
        const application = applicationIn(reply)
        if (!application) return refused(reply)
        const { code, district } = reply
        stage = { ...application, code, district: isEmpty(district) ? application.district : district }
      },
    },
  )
  if (answer) stage = { code: 0 }
  return stage && { code: 0, msg: '', data: stage, arrived: seconds() }
}
