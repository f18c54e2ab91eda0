/*
 * Lets an administrator search the waiting shop applications, open one and decide on it. Each
 * handler calls `administrator` before it touches the state. `applicationOf` turns a stored
 * application into the record that is shown, and `decideApplication` carries out the decision.
 */
import type { ApiTable } from '../../../src/shell/api'
import type { MchApplication } from '../../../src/shell/api/records/application'
import { listOf } from '../../../src/shell/utils'
import { Refusal, type Handlers } from '../../mall/answer'
import { administrator } from '../../mall/handlers/administrator'
import { told } from '../../mall/handlers/orders'
import { pageOf } from '../../mall/paged'
import type { State } from '../../mall/state'
import { applicationOf, decideApplication } from '../../mall/state/applications'

/** Who waits to be let in, the longest first. */
export const waitingApplications = ({ applications }: State) =>
  applications.filter(({ review_status }) => !review_status).sort((a, b) => a.added_at - b.added_at)

/** The documents stand with what else was asked. */
const documentsOf = ({ business, card_front, card_obverse }: MchApplication) =>
  [
    { name: '营业执照', list: [business] },
    { name: '身份证', list: [card_front, card_obverse] },
  ]
    .map(({ name, list }) => ({ key: 'img_upload', name, value: '', list: list.filter(Boolean) }))
    .filter(({ list }) => list.length)

export const applications: Handlers<typeof ApiTable> = {
  admin: {
    mch: {
      list({ keyword, page }, call) {
        administrator(call)
        const { state } = call.mall
        // The search runs on the converted records, as it needs their names and phone number. An
        // empty keyword matches everything, because every text includes the empty string.
        const found = waitingApplications(state)
          .map((application) => applicationOf(state, application))
          .filter(({ name, nickname, realname, tel }) =>
            [name, nickname, realname, tel].some((text) => text.includes(keyword.trim())),
          )
        // The records are converted already, so they pass through unchanged.
        return pageOf(found, page, (application) => application)
      },
      detail({ id }, call) {
        administrator(call)
        const { state } = call.mall
        // This looks through all applications, not just the waiting ones, so one that has been
        // decided can still be opened.
        const application = state.applications.find((each) => each.id === Number(id))
        if (!application) throw new Refusal('申请不存在')
        const detail = applicationOf(state, application)
        // Documents follow the answers of the form; one without pictures is dropped by
        // `documentsOf`.
        return { detail: { ...detail, form_data: [...listOf(detail.form_data), ...documentsOf(detail)] } }
      },
      review_switch({ mch, status, review_remark: remark, transfer_rate }, call) {
        administrator(call)
        const rate = Number(transfer_rate)
        const passes = Number(status) === 1
        // The rate matters just for an approval. Written as a negated range, the check also
        // refuses text such as "abc", whose NaN fails both comparisons.
        if (passes && !(rate >= 0 && rate <= 100)) throw new Refusal('费率应在0到100之间')
        decideApplication(call.mall.state, Number(mch), { status: Number(status), remark, transfer_rate })
        return told(passes ? '已通过申请' : '已拒绝申请')
      },
    },
  },
}
