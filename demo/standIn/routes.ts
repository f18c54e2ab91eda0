import type { Mall } from '../mall'
import { later } from '../mall/state/later'
import { settlePayment } from '../mall/state/payments'
import { expireLogin } from '../mall/state/people'
import { phoneScript } from './script'

/** When the mall hears of a payment that is late, in seconds. */
const HEARS_AFTER = 12

/** What the stand-in phone tells the mall, and asks of it. */
export function answerStandIn({ app, state }: Pick<Mall, 'app' | 'state'>) {
  app.get('/stand-in/phone.js', async (context) =>
    context.body(await phoneScript(), 200, { 'Content-Type': 'text/javascript' }),
  )

  app.post('/stand-in/payments/:id', (context) => {
    const id = context.req.param('id')
    if (context.req.query('late') === undefined) return context.json({ paid: settlePayment(state, id) })
    later(state, HEARS_AFTER, () => settlePayment(state, id))
    return context.json({ paid: state.payments.has(id) })
  })

  app.post('/stand-in/expire', async (context) => {
    const { access_token } = await context.req.json<{ access_token?: string }>()
    const member = state.members.find((each) => each.access_token === access_token)
    if (member) expireLogin(state, member)
    return context.json({ expired: !!member })
  })

  /** Goods that one could hold before the camera. */
  app.get('/stand-in/codes', (context) =>
    context.json(
      state.goods.slice(0, 4).map(({ name, combinations }) => ({ name, no: combinations[0]!.no })),
    ),
  )
}
