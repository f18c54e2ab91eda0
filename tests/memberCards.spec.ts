/*
 * Browser tests for the cards a person owns: member cards used at a shop's counter, cards that
 * come with orders, and stored-value cards that are redeemed by number and password. The owner's
 * screens and the keeper's work on the same simulated mall, so a use on one side has to show up on
 * the other. Several tests force a refusal, a lost answer or one that doesn't arrive, then try
 * again and check that the card has counted once. mall.sent proves that double clicks and
 * incomplete forms cause no extra requests.
 */
import type { Page } from '@playwright/test'
import { ApiTable, button, dialog, expect, go, hold, rewrite, row, tab, tap, test } from './app'

const { order, svcard, user, verify_card } = ApiTable
const as = 10
/** 吴掌柜, who keeps a shop. */
const keeper = 5

const ok = (page: Page) => tap(page, '我知道了')

test('a member card is used at the counter while its code is shown, and every screen knows', async ({
  open,
  page,
  mall,
  friend,
}) => {
  // Sends is_use as text. An unused card's 0 would become '0', which is truthy in JavaScript, so
  // the page can't rely on a plain truth test.
  await rewrite(page, user.card_detail, (card) => (card.is_use = String(card.is_use)))
  await open('/account/cards', { as })
  const mine = row(page, '生日蛋糕兑换卡')
  await expect(mine).toHaveCount(1)
  expect(mall.sent(user.card_list)).toEqual([{ page: '1', status: '1' }])
  await mine.getByRole('link').click()
  await expect(page.getByAltText('会员卡二维码')).toBeVisible()
  await page.goBack()
  await button(mine, '二维码').dblclick()
  await expect(page.getByRole('dialog', { name: '请向店员出示' })).toBeVisible()
  // One request comes from the card's own page and one from the dialog; the double click must not
  // add a third.
  expect(mall.sent(user.card_qrcode)).toHaveLength(2)

  // The keeper's phone opens the address in the code.
  const { user_card_id } = mall.sent(user.card_qrcode)[0] as { user_card_id: string }
  // A second person's page on the same mall, signed in as the keeper, while the owner's dialog
  // stays open.
  const counter = await friend(keeper)
  await counter.goto(`/webpage/#/account/card-confirm?user_card_id=${user_card_id}`)
  await tap(counter, '确定')
  await expect(dialog(counter)).toContainText('核销成功')
  await ok(counter)
  await expect(counter).toHaveURL(/account\/centre/)

  await page.getByRole('dialog', { name: '请向店员出示' }).click()
  // The owner hasn't reloaded anything: closing the dialog is enough for the used card to leave
  // the list.
  await expect(mine).toHaveCount(0)
  await tab(page, '已使用').click()
  await expect(mine.first()).toContainText('使用时间：')
  await expect(button(mine.first(), '二维码')).toHaveCount(0)
  await mine.first().getByRole('link').click()
  await expect(page.getByText('该卡已使用，不能再次使用')).toBeVisible()
  // Still two, so opening a used card doesn't ask for a code.
  expect(mall.sent(user.card_qrcode)).toHaveLength(2)
})

test('only a tap on 确定 uses a card; without an answer the question comes again', async ({
  open,
  page,
  mall,
}) => {
  // The object is the one in the mall's state, not a copy.
  const card = mall.state.money.memberCards.find(({ used_at }) => !used_at)!
  const confirm = `/account/card-confirm?user_card_id=${card.id}`
  await open(confirm, { as: keeper })
  await tap(page, '取消')
  await expect(page).toHaveURL(/account\/centre/)
  // Opening the address and cancelling must send nothing, as the card would otherwise be used up
  // by merely scanning the code.
  expect(mall.sent(user.card_use)).toEqual([])

  // The tap gets no answer, so the screen can't tell whether the card was used and has to offer
  // the question again.
  mall.force(user.card_use, 'unanswered')
  await go(page, confirm)
  await tap(page, '确定')
  await expect(page.getByText('核销尚未完成')).toBeVisible()
  // Whoever used it is told so, also after a reload; somebody else is too late.
  await page.reload()
  await tap(page, '确定')
  await expect(dialog(page)).toContainText('核销成功')
  await ok(page)
  await expect(page).toHaveURL(/account\/centre/)
  await expect(page.getByRole('heading', { name: '核销会员卡' })).toHaveCount(0)
  // The success has been shown and closed by now, so even the same keeper is refused on a fresh
  // visit.
  await go(page, confirm)
  await tap(page, '确定')
  await expect(dialog(page)).toContainText('该卡已使用')
})

test('who is no keeper uses no card', async ({ open, page, mall }) => {
  const card = mall.state.money.memberCards.find(({ used_at }) => !used_at)!
  await open(`/account/card-confirm?user_card_id=${card.id}`, { as })
  await tap(page, '确定')
  await expect(dialog(page)).toContainText('只有门店人员可以核销')
  // The refusal has to hold in the state as well, not just in the message.
  expect(card.used_at).toBe(0)
})

test('a refused list of cards says so', async ({ open, page, mall }) => {
  mall.force(user.card_list, { code: 1, msg: '系统繁忙' })
  await open('/account/cards', { as })
  await expect(page.getByText('系统繁忙')).toBeVisible()
  await tap(page, '轻触重试')
  await expect(row(page, '生日蛋糕兑换卡')).toBeVisible()
})

test('cards that come with orders: bought, shown and used', async ({ open, page, mall }) => {
  const { state } = mall
  const buy = async (goods_id: number) => {
    const line = { goods_id, num: 1, attr: [{ attr_group_id: 1, attr_id: 1 }] }
    await go(page, `/checkout/new-submit?goods_info=${encodeURIComponent(JSON.stringify(line))}`)
    // This goods' checkout asks for a contact, which has to be filled in before the order can be
    // submitted.
    if (goods_id === 20) {
      await page.getByPlaceholder('请输入联系人').fill('林小满')
      await page.getByPlaceholder('请输入联系电话').fill('13800000001')
    }
    await tap(page, /^支付方式/)
    await page
      .getByRole('dialog', { name: '请选择支付方式' })
      .getByRole('button', { name: '余额支付' })
      .click()
    await tap(page, '提交')
    await tap(page, '确定')
  }
  await open('/account/cards', { as: 1 })
  await expect(page.getByText('这里还没有会员卡')).toBeVisible()
  await buy(48)
  await expect(page.getByText('随订单获得1张卡券')).toBeVisible()
  // One step back from the result reaches the list of cards, so the checkout must not remain in
  // the history. The list has to show the new card, though it was empty when last seen.
  await page.goBack()
  await expect(row(page, '线下读书会入场卡')).toBeVisible()

  await go(page, '/account/verify')
  await expect(page.getByText('共0张')).toBeVisible()
  await buy(20)
  await expect(page).toHaveURL(/order\/list/)
  await go(page, '/account/verify')
  await expect(page.getByText('共1张')).toBeVisible()

  await page.getByRole('link', { name: /下午茶/ }).click()
  await expect(page.getByAltText('核销二维码')).toBeVisible()
  // The shop starts working and the mall's clock moves on by 20 seconds, then stands still. Both
  // are set before the records are opened, so that the use is there to be listed.
  state.merchantAtWork = true
  const later = Date.now() + 20_000
  state.now = () => later
  await page.getByRole('link', { name: '核销记录' }).click()
  await expect(page.getByText('核销门店:山野茶舍')).toBeVisible()
  // Two steps back, from the records to the code and on to the list, which must count 0 instead of
  // the 1 it showed before.
  await page.goBack()
  await page.goBack()
  await expect(page.getByText('共0张')).toBeVisible()
  await page.getByRole('link', { name: '已失效' }).click()
  await expect(page.getByText('已用完')).toBeVisible()
})

test('the code and the card come apart: one of them lost, the other is there', async ({
  open,
  page,
  mall,
}) => {
  const { id } = mall.state.money.saleCards.find(({ name }) => name.includes('手冲咖啡'))!
  // The card's details are refused while the code comes through. After the reload below it is the
  // other way round, so neither request may take the other's part of the screen with it.
  mall.force(verify_card.card, { code: 1, msg: '核销卡不存在' })
  await open(`/account/verify-code?sale_id=${id}`, { as })
  await expect(page.getByAltText('核销二维码')).toBeVisible()
  await expect(page.getByText('核销卡不存在')).toBeVisible()
  expect(mall.sent(order.get_qrcode)).toEqual([{ order_type: 'verify_card', order_no: String(id) }])

  mall.force(order.get_qrcode, 'lost')
  await page.reload()
  await expect(page.getByRole('link', { name: '核销记录' })).toBeVisible()
  await tap(page, '重新加载')
  await expect(page.getByAltText('核销二维码')).toBeVisible()
})

test('a stored-value card counts once, also when its answer is lost', async ({ open, page, mall }) => {
  // Finds a figure by the label in its paragraph, so the checks don't depend on its place on the
  // screen.
  const figure = (label: string) => page.locator('p').filter({ hasText: label })
  await open('/account/sv-card', { as })
  await page.getByLabel('卡号').fill('60010001')
  await tap(page, '立即兑换')
  await expect(page.getByText('请输入卡号和密码')).toBeVisible()
  await page.getByLabel('密码').fill('1')
  await tap(page, '立即兑换')
  await expect(page.getByText('卡号或密码不正确')).toBeVisible()
  await expect(page.getByLabel('密码')).toHaveValue('1')
  await expect(page.getByLabel('密码')).toHaveAttribute('type', 'password')
  // The try without a password was stopped on the screen; the one with the wrong password is the
  // one request counted here.
  expect(mall.sent(svcard.redeem)).toHaveLength(1)

  await page.getByLabel('密码').fill('2026')
  await button(page, '立即兑换').dblclick()
  await expect(figure('账户余额(元)')).toContainText('570')
  await expect(figure('积分')).toContainText('1600')
  // The double click added one request to the earlier one, so the card's value was credited once.
  expect(mall.sent(svcard.redeem)).toHaveLength(2)

  // Just the number is filled in anew, as the password 2026 from the card before still stands in
  // its field.
  await page.getByLabel('卡号').fill('60020001')
  mall.force(svcard.redeem, 'unanswered')
  mall.force(user.userinfo, 'lost')
  await tap(page, '立即兑换')
  await expect(page.getByText('网络不给力，请稍后再试')).toBeVisible()
  await expect(figure('积分')).toContainText('1600')
  // The figures come from the mall: what the second try tells of may stand in them already.
  await page.reload()
  // The mall did count the card although its answer was lost: 1600 points have become 1900. The
  // screen couldn't know that before, because the request for the figures was lost too.
  await expect(figure('积分')).toContainText('1900')
  await page.getByLabel('卡号').fill('60020001')
  await page.getByLabel('密码').fill('2026')
  // With the new figures held back, the screen can show just what it has. Adding the card's 300
  // points again on success would give 2200 instead of 1900.
  const figures = hold(mall, user.userinfo)
  await tap(page, '立即兑换')
  await expect(page.getByText('兑换成功').last()).toBeVisible()
  await expect(figure('积分')).toContainText('1900')
  figures()
  // The retry after the lost answer was told of success, but now that this has arrived the same
  // card is refused, and the points stay at 1900.
  await tap(page, '立即兑换')
  await expect(page.getByText('该卡已被使用')).toBeVisible()
  await expect(figure('积分')).toContainText('1900')
})
