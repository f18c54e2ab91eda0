/*
 * Offers a courier's two actions, taking the goods and having the delivery confirmed, which share
 * one `run`. Confirming goes straight to the mall or by way of a code in `qrcode`, and emptying
 * that code again announces the changes, since a scan is not reported here.
 */
import { ref, watch } from 'vue'
import { orderCode } from '@/order/orderCode'
import { useOrderAction } from '@/order/useOrderAction'
import { ApiTable } from '@/shell/api'
import type { Numeric } from '@/shell/api/entry'
import { changed } from '@/shell/asking/changes'
import { request } from '@/shell/asking/request'
import { useOnce } from '@/shell/buttons/once'
import { $alert, $choose } from '@/shell/screens/feedback'

export const GO_AHEAD = '恭喜，快去配送吧~'

/**
 * The steps of a delivery after it was grabbed. Whatever shows deliveries loads again by itself; `confirmed` follows a
 * delivery that was confirmed without the buyer's phone.
 */
export function useCourier(confirmed?: () => unknown) {
  const { run } = useOnce()
  const { act } = useOrderAction()
  const qrcode = ref('')

  const takeGoods = (oid: Numeric, delivery_type: Numeric) =>
    run(async () => {
      const refused = ({ msg }: { msg: string }) => $alert({ title: '取货失败', content: msg })
      const asked = { oid, status: 2, delivery_type } as const
      // A refusal is told by the alert above; without an answer the success message is left out.
      const answer = await request(ApiTable.user.delivery_take, asked, { refused })
      if (answer) await $alert({ title: '取货成功', content: GO_AHEAD })
    })

  async function showCode(order_id: Numeric, delivery_type: Numeric) {
    qrcode.value = await orderCode(ApiTable.user.get_delivery_qrcode, { order_id, delivery_type })
  }
  // Meanwhile the buyer may have scanned it.
  watch(qrcode, (code) => code || changed('delivery', 'order', 'money'))

  const orderQrcode = (order_id: Numeric, delivery_type: Numeric) =>
    run(async () => {
      const how = await $choose({ content: '确认收货方式?', yesText: '直接确认', noText: '二维码' })
      // Any choice but these two, such as a dismissed dialog, ends here with nothing sent.
      if (how === 'no') await showCode(order_id, delivery_type)
      if (how !== 'yes') return
      const asked = { order_id, delivery_type, type: 1 } as const
      // `confirmed` runs after a truthy result of `act`, so a failed confirmation doesn't trigger
      // the follow-up.
      if (await act(ApiTable.user.deliver_order_confirm, asked)) await confirmed?.()
    })

  return { qrcode, takeGoods, orderQrcode }
}
