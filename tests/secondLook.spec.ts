/*
 * Puts screens through a request that is refused, lost or met by an expired login, and checks what
 * stays and what is asked again. Several tests leave a screen and return to it, by history or by
 * bringing the page to the front, because coming back is what triggers the second request. Where
 * requests are counted, the number from `mall.sent` is compared with one taken beforehand, so that
 * both a missing and a surplus request show.
 */
import { expireLogin } from '../demo/mall/state/people'
import { ApiTable, button, dialog, expect, go, row, signIn, tab, test, toFront } from './app'

/** One failed look takes nothing away, and isn't the last. */

const { default: mallEntries, live, order, share, user } = ApiTable
const refusal = { code: 1, msg: '系统繁忙' }

/**
 * `entry` is the request that the screen repeats when it comes to the front, and `typed` is the
 * input that this repeat must not overwrite.
 */
const forms = [
  { path: '/distribution/cash', as: 25, entry: share.get_cash_info, field: '提现金额', typed: '20' },
  {
    path: '/live/real-name',
    as: 113,
    entry: live.get_config,
    field: '身份证号',
    typed: '410305199503071113',
  },
]
for (const { path, as, entry, field, typed } of forms)
  test(`what was typed on ${path} outlives a refused look from the bank's app or the camera`, async ({
    open,
    page,
    mall,
  }) => {
    await open('/stores/shops', { as })
    await go(page, path)
    await page.getByLabel(field).fill(typed)
    mall.force(entry, refusal)
    await toFront(page)
    await expect(page.getByText('系统繁忙')).toBeVisible()
    await expect(dialog(page)).toHaveCount(0)
    await expect(page.getByLabel(field)).toHaveValue(typed)
    // The screen says that it may be old, until the mall has answered.
    await expect(button(page, /刷新失败/)).toBeVisible()
    // The refusal is used up by now, so this look succeeds: the notice goes, and the input must
    // survive a good answer as well.
    await toFront(page)
    await expect(button(page, /刷新失败/)).toHaveCount(0)
    await expect(page.getByLabel(field)).toHaveValue(typed)
  })

test('what didn’t come is asked for on return, once each time', async ({ open, page, mall }) => {
  await open('/stores/shops', { as: 1 })
  await expect(page.getByRole('heading', { name: '门店' })).toBeVisible()
  const cases = [
    { path: '/goods/cat', entry: mallEntries.cat_list, shown: page.getByRole('link', { name: /苹果/ }) },
    { path: '/goods/detail?id=26', entry: mallEntries.goods_detail, shown: button(page, '立即购买') },
    { path: '/order/evaluate', entry: order.evaluate_list, shown: page.getByText('没有等待评价的商品') },
  ]
  for (const { path, entry, shown } of cases) {
    const before = mall.sent(entry).length
    // Two losses, three looks: the visit fails (before + 1), the first return fails (before + 2),
    // the second return is answered (before + 3). More requests than that would mean a return asks
    // twice.
    mall.force(entry, 'lost', 2)
    await go(page, path)
    const again = button(page, /重新加载|轻触重试/)
    await expect(again).toBeVisible()
    await go(page, '/stores/addresses')
    await expect(again).toHaveCount(0)
    await page.goBack()
    await expect.poll(() => mall.sent(entry).length).toBe(before + 2)
    await expect(again).toBeVisible()
    await page.goForward()
    await expect(again).toHaveCount(0)
    await page.goBack()
    await expect(shown.first()).toBeVisible()
    expect(mall.sent(entry)).toHaveLength(before + 3)
  }
})

test('a list whose login expired at a tap on a tab is there after the next one; without one nobody is sent there again', async ({
  open,
  page,
  mall,
}) => {
  const member = mall.state.members.find(({ id }) => id === 6)!
  await open('/order/list?status=3', { as: 6 })
  await expect(page.getByRole('article').first()).toBeVisible()
  // Expired while the list is on screen, so the tap on the tab is the first request to meet it.
  expireLogin(mall.state, member)
  await tab(page, '待发货').click()
  await expect(page).toHaveURL(/account\/login/)
  await page.goBack()
  await expect(button(page, '轻触重试')).toBeVisible()
  await expect(page).toHaveURL(/order\/list/)

  await button(page, '轻触重试').click()
  await signIn(page, member.mobile, member.password)
  await expect(row(page, '可颂')).toBeVisible()
  // The list was opened with 3; the tab tapped before the login, 1, is the one to be restored.
  await expect(page).toHaveURL(/status=1/)
})

test('a distributor’s centre is as it was after a login that expired elsewhere', async ({
  open,
  page,
  mall,
}) => {
  const member = mall.state.members.find(({ id }) => id === 25)!
  await open('/distribution/center', { as: 25 })
  const toOrders = page.getByRole('link', { name: /分销订单/ })
  await expect(toOrders).toBeVisible()
  expireLogin(mall.state, member)
  await toOrders.click()
  await signIn(page, member.mobile, member.password)
  await expect(page).toHaveURL(/distribution\/order/)
  await page.goBack()
  await expect(toOrders).toBeVisible()
})

test('an address book and a menu that may be old say so', async ({ open, page, mall }) => {
  await open('/stores/addresses', { as: 1 })
  const again = button(page, /刷新失败/)
  for (const [path, entry, shown] of [
    ['/stores/addresses', user.address_list, '林小满（公司）'],
    ['/goods/quick-buy', ApiTable.quick.list, '销量'],
  ] as const) {
    await go(page, path)
    await expect(page.getByText(shown).first()).toBeVisible()
    await go(page, '/stores/shops')
    await expect(page.getByRole('heading', { name: '门店' })).toBeVisible()
    // Lost on the way back: the click on the retry button proves that it appeared, and the forced
    // loss covers one request.
    mall.force(entry, 'lost')
    await page.goBack()
    await again.click()
    await expect(again).toHaveCount(0)
    await expect(page.getByText(shown).first()).toBeVisible()
  }
})
