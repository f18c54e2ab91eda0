import { computed, type Ref } from 'vue'
import { agreesToPay, askedAt, beginDoubt, doubtsOf, endDoubt, isFresh, isStillFree } from '@/pay/doubt'
import { agreesToAmount } from '@/pay/pay'
import { payByWechat } from '@/pay/payByWechat'
import { usePaySheet } from '@/pay/paySheet'
import { BALANCE, payTypesOf, payWords, WECHAT } from '@/pay/payTypes'
import { useAskedAgain } from '@/pay/useAskedAgain'
import { loadAgain, type Load } from '@/pay/whileHere'
import { ApiTable } from '@/shell/api'
import type { Numeric } from '@/shell/api/entry'
import type { MemberPage, MemberPayType } from '@/shell/api/user/wallet'
import { request } from '@/shell/asking/request'
import { useOnce } from '@/shell/buttons/once'
import { updateUserInfo } from '@/shell/member/userInfo'
import { $alert, $toast, noAnswer, wordsOf } from '@/shell/screens/feedback'
import { goBack, useScreen } from '@/shell/screens/screens'
import { useStore } from '@/shell/store'
import { useNow } from '@/shell/texts/ticker'
import { listOf, sameId } from '@/shell/utils'

/** What was paid for is for sale until the mall hears of its money, and isn't sold twice meanwhile. */
const levels = { list: 'level' } as const
const inDoubt = () => doubtsOf(levels).map(({ id }) => id)

interface Level {
  id: Numeric
  name: string
}
/** What the member centre shows of the levels for sale. */
interface ShownLevels {
  page: Ref<MemberPage | undefined>
  list: Ref<Level[]>
  /** The chosen one, and what it costs. */
  level: Ref<Level | undefined>
  buy_price: Ref<number>
  init: Load
}

/** Buys a level of membership. */
export function useLevelPurchase({ page, list, level, buy_price, init }: ShownLevels) {
  const { shown } = useScreen()

  const now = useNow()
  /** Paid for, and the mall may hear of it at any moment. */
  const awaited = computed(() => doubtsOf(levels).filter((doubt) => isFresh(doubt, now.value)))
  useAskedAgain(
    computed(() => awaited.value.map(({ id, at }) => `${id} ${at}`).join()),
    init,
  )

  const { sheet, ask } = usePaySheet()
  const { busy, run } = useOnce()
  const told = (content: string) => $alert({ title: '提示', content })
  async function leaveWith(text: string) {
    await told(text)
    if (shown.value) goBack()
  }

  /** A level of which nobody has heard whether it was bought. */
  let unheard: Numeric | undefined
  /** It was, once it is no longer for sale; in its place stands the next one, which costs more. */
  async function tellLate({ list, user_info }: MemberPage) {
    if (unheard === undefined || listOf(list).some(({ id }) => sameId(id, unheard))) return
    unheard = undefined
    await leaveWith(`购买成功，您现在是${user_info?.level_name ?? ''}`)
  }

  /** What is said of a purchase by each way of paying; nothing follows where the mall offers another one. */
  const bought: Record<string, string> = { [payWords[WECHAT]]: '购买成功', [payWords[BALANCE]]: '充值成功' }
  const wordOf = ({ pay_type, payment = '' }: MemberPayType) =>
    pay_type || (payWords as Record<string, string>)[payment] || ''
  async function pay(level_id: Numeric, pay_type: string) {
    const fromBalance = pay_type === payWords[BALANCE]
    const doubt = fromBalance ? beginDoubt({ ...levels, ids: [level_id] }, 'balance') : undefined
    const store = useStore()
    const { owner } = store
    let isLost = false
    const answer = await request(
      ApiTable.user.wx_submit_member,
      { level_id, pay_type },
      {
        loading: '购买中',
        // The balance has been charged by then, wherever the member has gone.
        anywhere: fromBalance,
        accepted: () => void (fromBalance && updateUserInfo()),
        refused: (answer) => told(wordsOf(answer)),
        async lost() {
          // Nobody is invited to a second purchase before the mall has said what became of this one.
          unheard = level_id
          isLost = true
          page.value = undefined
          await Promise.all([init(), updateUserInfo()])
          if (unheard === undefined) return true
          $toast(noAnswer)
        },
      },
    )
    if (answer) doubt?.settled()
    else if (!isLost && store.owner === owner) doubt?.unpaid()
    if (!answer || !bought[pay_type]) return
    if (!fromBalance && !(await payByWechat(answer.data, { ...levels, ids: [level_id] }))) {
      unheard = level_id
      return init()
    }
    unheard = undefined
    await leaveWith(bought[pay_type])
  }

  /** Loads the levels again: the chosen one may cost something else than the member has seen, or be theirs by now. */
  async function isAsShown(id: Numeric, price: number) {
    await loadAgain(init)
    if (sameId(level.value?.id, id))
      return buy_price.value === price || agreesToAmount(String(buy_price.value))
    $toast('会员等级已经变化')
    return false
  }

  const buy = () =>
    run(async () => {
      if (awaited.value.length) {
        $toast('刚才的付款还在确认，请稍后再看')
        return init()
      }
      const all = { ...levels, ids: list.value.map(({ id }) => id) }
      const before = askedAt(all)
      if (!(await agreesToPay(all))) return
      const { id, name } = level.value!
      const price = buy_price.value
      const ways = listOf<MemberPayType>(page.value!.pay_type_list || payTypesOf({}))
      const type = await ask(ways, `开通${name} ￥${price}`)
      if (type && (await isAsShown(id, price)) && shown.value && isStillFree(all, before))
        await pay(id, wordOf(type))
    })

  /** To be called with all that the mall says of levels: what it sells no longer was bought. */
  function settle(data: MemberPage) {
    const isForSale = (id: Numeric) => listOf(data.list).some((level) => sameId(level.id, id))
    endDoubt({ ...levels, ids: inDoubt().filter((id) => !isForSale(id)) })
    void tellLate(data)
  }

  return { sheet, busy, buy, settle }
}
