/*
 * Plays scenes from orders, payments, login and start in which an answer or a script is late,
 * refused or missing. A typical scene holds an entry of the mall back, makes a screen ask for it,
 * waits until mall.sent has counted the request, moves on, and only then releases the answer. That
 * order is essential: leaving before the request went out would test nothing. Where nothing may
 * appear, drawn gives the app time to draw before the test looks. Results are read from the screen
 * and from the mall's own state, such as its orders and a member's money.
 */
import type { Page } from '@playwright/test'
import type { Mall } from '../demo/mall'
import { ApiTable, expect, go, tap, test } from './app'

/** Phones are used in lifts: answers come after the screen was left, or not at all. */

const { order } = ApiTable
/**
 * One piece of goods 26, whose stock and prices two tests below change. 89 less 12 makes the 77.00
 * that the checkout shows.
 */
const nuts = { goods_id: 26, num: 1, attr: [{ attr_group_id: 1, attr_id: 1 }] }
/** Nuts for 89; points take off 12. */
const checkout = `/checkout/submit?mch_list=${JSON.stringify([{ mch_id: 0, goods_list: [nuts] }])}`

/** Holds the next answer of an entry back until it is released. */
function hold(mall: Mall, entry: string, times = 1) {
  // The callback of a Promise runs at once, so the real function is in place before hold returns.
  // The arrow at the end looks the variable up when it is called.
  let release = () => {}
  // The promise carries no value: once it is released, the mall works out its usual answer from
  // the state it has then. With times above 1 the held answers share one promise and are freed
  // together.
  mall.force(entry, new Promise<void>((released) => (release = released)), times)
  return () => release()
}
const entry = (page: Page, name: string) =>
  page.getByRole('navigation', { name: '主菜单' }).getByRole('link', { name })
/**
 * Waits two frames, so that what the app changes at once has been drawn before a test states that
 * something is absent.
 */
const drawn = (page: Page) =>
  page.evaluate(() => new Promise((next) => requestAnimationFrame(() => requestAnimationFrame(next))))

async function payBy(page: Page, way: string) {
  // Matches the start of the button's name, whatever follows it. The way is then looked for inside
  // the dialog only, as the same words may stand on the checkout.
  await tap(page, /^支付方式/)
  await page.getByRole('dialog', { name: '请选择支付方式' }).getByRole('button', { name: way }).click()
}

test('a step that takes its time covers its own screen only, and is given up with it', async ({
  open,
  page,
  mall,
}) => {
  await open('/order/list?status=0', { as: 6 })
  // Puts a second list on top of the first, so that 返回 has a screen of the app to lead to.
  await go(page, '/order/list?status=1')
  const answer = hold(mall, order.revoke)
  await page.getByRole('article').filter({ hasText: '可颂' }).getByRole('button', { name: '退款' }).click()
  await tap(page, '是')
  await expect(page.getByRole('status')).toBeVisible()
  await tap(page, '返回')
  await expect(page).toHaveURL(/status=0/)
  await expect(page.getByRole('status')).toHaveCount(0)
  await page.getByRole('tab', { name: '待收货' }).click()
  await expect(page).toHaveURL(/status=2/)
  // Released only on the third list, away from the screen that asked. Status 0, 1 and 2 have been
  // opened by now, so a fourth request shows the reload.
  answer()
  // Something has changed, so the orders are asked for again. Nothing else is to be seen of it.
  await expect.poll(() => mall.sent(order.list).length).toBeGreaterThan(3)
  await drawn(page)
  await expect(page.getByRole('dialog')).toHaveCount(0)
  await expect(page).toHaveURL(/status=2/)
})

test('what a screen has asked for waits until it is back; its refusal too', async ({ open, page, mall }) => {
  await open('/stores/shops')
  const answer = hold(mall, order.detail)
  const refuse = hold(mall, ApiTable.default.goods_detail)
  await go(page, '/goods/detail?id=999')
  // The request has to be under way before the screen is left, or there would be no late answer.
  await expect.poll(() => mall.sent(ApiTable.default.goods_detail).length).toBe(1)
  await page.goBack()
  refuse()
  answer()
  await drawn(page)
  await expect(page.getByRole('heading', { name: '门店' })).toBeVisible()
  await expect(page.getByRole('dialog')).toHaveCount(0)
  // The refusal was kept for the screen that asked: the dialog comes up on return to it, and
  // confirming leads back to the shops.
  await page.goForward()
  await expect(page.getByRole('dialog')).toContainText('商品')
  await tap(page, '我知道了')
  await expect(page.getByRole('heading', { name: '门店' })).toBeVisible()
})

test('the front page is used while it loads: the question for agreement, and the menu', async ({
  open,
  page,
  mall,
}) => {
  const answer = hold(mall, ApiTable.default.index)
  await open()
  await page.getByRole('button', { name: '同意', exact: true }).click()
  // The menu has to work although the front page still has no content.
  await entry(page, '分类').click()
  await expect(page.getByRole('tab', { name: '时令鲜果' })).toBeVisible()
  answer()
  await entry(page, '首页').click()
  await expect(page.getByText('整点秒杀')).toBeVisible()
})

test('only the screen that asked is sent to the login, and finds what was typed', async ({
  open,
  page,
  mall,
}) => {
  await open('/stores/shops', { as: 1 })
  await go(page, '/stores/address')
  await page.getByLabel('收货人').fill('林小满')
  // The mall now knows another token than the app, which is how a login expires here.
  mall.state.members[0]!.access_token = 'another'
  await go(page, '/goods/list?cat_id=3')
  const refuse = hold(mall, order.list)
  await go(page, '/order/list')
  await expect.poll(() => mall.sent(order.list).length).toBe(1)
  await page.goBack()
  refuse()
  // The late refusal drops the stored login, but the goods list, which did not ask, stays where it
  // is.
  await expect.poll(() => page.evaluate(() => localStorage.getItem('user'))).toBeNull()
  await expect(page).toHaveURL(/goods\/list/)

  await page.goBack()
  await expect(page.getByLabel('收货人')).toHaveValue('林小满')
  // The addresses need a login, so the login form comes first and the wanted screen follows it.
  await go(page, '/stores/addresses')
  await page.getByLabel('请输入手机号').fill('13800000001')
  await page.getByLabel('请输入密码').fill('mall2026')
  await page.getByRole('checkbox', { name: '我已阅读并同意' }).click()
  await page.getByRole('button', { name: '登录', exact: true }).click()
  await expect(page.getByText('林小满（公司）')).toBeVisible()
  // One step back reaches the form again: the login screen has left no entry of its own in
  // between.
  await page.goBack()
  await expect(page.getByLabel('收货人')).toHaveValue('林小满')
})

test('a login that was left for another one changes nothing any more', async ({ open, page, mall }) => {
  const answer = hold(mall, ApiTable.default.oauth_login)
  await open('/account/login', { on: { phone: 'app', login: 'member' } })
  await page.getByRole('checkbox', { name: '我已阅读并同意' }).click()
  await tap(page, '微信登录')
  // The first login is now waiting for its answer; the password login below overtakes it.
  await expect.poll(() => mall.sent(ApiTable.default.oauth_login).length).toBe(1)
  await page.getByLabel('请输入手机号').fill('13800000001')
  await page.getByLabel('请输入密码').fill('mall2026')
  await page.getByRole('button', { name: '登录', exact: true }).click()
  await expect(page).toHaveURL(/#\/$/)
  answer()
  await drawn(page)
  // The stored user has to be the one from the password login. The older answer came last and
  // would replace it if it were still listened to.
  expect(await page.evaluate(() => localStorage.getItem('user'))).toContain('demo-1')
})

test('a mall store that was left again stays away', async ({ open, page, mall }) => {
  await open('/stores/shops')
  await go(page, '/stores/switch')
  await expect(page.getByRole('list').getByRole('button').first()).toBeVisible()
  const answer = hold(mall, ApiTable.default.store)
  await page.getByRole('list').getByRole('button').first().click()
  // The switch is under way but not answered when the screen is left.
  await expect(page.getByText('切换中')).toBeVisible()
  await page.goBack()
  answer()
  await drawn(page)
  await expect(page.getByRole('heading', { name: '门店' })).toBeVisible()
  // Nothing was stored either, so a later start does not open the abandoned mall store.
  expect(await page.evaluate(() => localStorage.getItem('store_id'))).toBeNull()
})

test.describe('an order under way', () => {
  // Starts without orders, so that counting them tells how many the test itself has made. void
  // keeps the hook from returning the array.
  test.beforeEach(({ mall }) => void (mall.state.orders = []))
  const money = (mall: Mall) => mall.state.members[0]!.money

  test('whoever leaves during a payment hears how it ended, and can not pay twice', async ({
    open,
    page,
    mall,
  }) => {
    await open('/stores/shops', { as: 1 })
    await go(page, checkout)
    await payBy(page, '余额支付')
    // Holds the payment and not the submission: the order already exists while its payment is
    // open.
    const answer = hold(mall, order.pay_data)
    await tap(page, '提交')
    await tap(page, '确定')
    await expect.poll(() => mall.sent(order.pay_data).length).toBe(1)
    await page.goBack()
    await expect(page.getByRole('heading', { name: '门店' })).toBeVisible()

    // The same again finds the payment that is under way.
    await go(page, checkout)
    await expect(page.getByText('订单已提交，还没有付款')).toBeVisible()
    await expect(page.getByRole('button', { name: '提交中' })).toBeVisible()
    // Leaves the checkout a second time, so the result has to find the customer on another screen.
    await page.goBack()
    answer()
    await expect(page.getByRole('dialog')).toContainText('刚才的订单已经支付成功')
    await tap(page, '我知道了')
    expect(mall.state.orders).toHaveLength(1)
    // The price of 77 was taken once. A second payment would leave 534.
    expect(money(mall)).toBe(611)
    // Bought again, it is another order.
    await go(page, checkout)
    // The finished payment no longer blocks the checkout, although the address is the same.
    await expect(page.getByRole('button', { name: '提交', exact: true })).toBeVisible()
  })

  test('a refusal that comes late says what it is about', async ({ open, page, mall }) => {
    await open('/stores/shops', { as: 1 })
    await go(page, checkout)
    await payBy(page, '货到付款')
    const answer = hold(mall, order.new_submit)
    await tap(page, '提交')
    await expect.poll(() => mall.sent(order.new_submit).length).toBe(1)
    await page.goBack()
    await expect(page.getByRole('heading', { name: '门店' })).toBeVisible()
    // The stock runs out while the submission is held. The mall looks at it only after the
    // release, so the refusal is its own and not a forced one.
    mall.state.goods.find(({ id }) => id === 26)!.combinations[0]!.num = 0
    answer()
    await expect(page.getByText('刚才的订单没有提交成功：')).toBeVisible()
    expect(mall.state.orders).toHaveLength(0)
  })

  test('without pay data nothing is paid, and the order list offers it again', async ({
    open,
    page,
    mall,
  }) => {
    await open(checkout, { as: 1, on: { phone: 'app' } })
    await payBy(page, '微信支付')
    // The order is made, but there is nothing to hand to the phone for paying it.
    mall.force(order.app_pay_data, { data: null })
    await tap(page, '提交')
    await expect(page.getByRole('dialog')).toContainText('订单尚未支付')
    await tap(page, '我知道了')
    await expect(page.getByRole('button', { name: '付款' })).toBeVisible()
  })

  test('another member hears nothing of it, and pays for nobody else', async ({ open, page, mall }) => {
    // The password and name come from the mall's state, so the login below fits whatever is
    // recorded there.
    const friend = mall.state.members.find(({ id }) => id === 6)!
    await open('/account/centre', { as: 1 })
    await expect(page.getByRole('heading', { name: '林小满' })).toBeVisible()
    await go(page, checkout)
    await payBy(page, '余额支付')
    const answer = hold(mall, order.new_submit)
    await tap(page, '提交')
    await tap(page, '确定')
    await expect.poll(() => mall.sent(order.new_submit).length).toBe(1)
    // The submission is still open when the first member signs out, so its answer will meet
    // another login.
    await page.goBack()
    await tap(page, '切换用户')
    await tap(page, '退出')
    await tap(page, '重新登录')
    await page.getByLabel('请输入手机号').fill(friend.mobile)
    await page.getByLabel('请输入密码').fill(friend.password)
    await page.getByRole('checkbox', { name: '我已阅读并同意' }).click()
    await tap(page, '登录')
    await expect(page.getByRole('heading', { name: friend.nickname })).toBeVisible()
    // Set up before the release, as the response may follow at once. The screen gives no sign to
    // wait for, because nothing is supposed to happen.
    const answered = page.waitForResponse(/new-submit/)
    answer()
    await answered
    // The first member's order waits for them.
    await go(page, '/order/list?status=0')
    await expect(page.getByRole('tab', { name: '待付款' })).toBeVisible()
    await expect(page.getByRole('dialog')).toHaveCount(0)
    // Submission is followed by payment for the member who stays. Here that step must not run with
    // the friend's login.
    expect(mall.sent(order.pay_data)).toHaveLength(0)
    expect(mall.state.orders).toMatchObject([{ member_id: 1, is_pay: 0 }])
  })

  // Each row gives a starting address, the entry whose answer would lead to paying, and the taps
  // up to that request. The three kinds of order share one expectation.
  const asked: [
    what: string,
    where: { path: string; as: number; on: 'app' | 'wechat' },
    entry: string,
    pay: (page: Page) => Promise<unknown>,
  ][] = [
    [
      'a checkout',
      { path: checkout, as: 1, on: 'app' },
      order.app_pay_data,
      async (page) => {
        await payBy(page, '微信支付')
        await tap(page, '提交')
      },
    ],
    [
      'a booking',
      { path: '/book/submit?goods_info=[{"id":1008,"attr":[]}]', as: 60, on: 'app' },
      ApiTable.book.submit,
      async (page) => {
        await page.getByLabel('联系人').fill('可可')
        await tap(page, '提交')
        await tap(page, '微信支付')
      },
    ],
    [
      'a points order',
      { path: '/points/submit?goods_info={"goods_id":41,"attr":[{"attr_id":1}]}', as: 1, on: 'wechat' },
      ApiTable.integral.submit,
      (page) => tap(page, '提交'),
    ],
  ]
  // Within the loop entry is the mall's entry and hides the helper for the menu.
  for (const [what, { path, as, on }, entry, pay] of asked)
    test(`whoever has left ${what} is told of the open order, and not asked for money elsewhere`, async ({
      open,
      page,
      mall,
    }) => {
      await open('/stores/shops', { as, on: { phone: on } })
      await go(page, path)
      // Held after the screen has opened and before pay sends the request that it is meant for.
      const answer = hold(mall, entry)
      await pay(page)
      await expect.poll(() => mall.sent(entry).length).toBe(1)
      await page.goBack()
      await expect(page.getByRole('heading', { name: '门店' })).toBeVisible()
      answer()
      await expect(page.getByText('刚才的订单还没有')).toBeVisible()
      // The late answer may bring a message, but must not open the payment over a screen that has
      // nothing to do with it.
      await expect(page.getByRole('dialog', { name: '微信支付' })).toHaveCount(0)
    })

  test('a reload finds the order that was made, and pays what was shown for it', async ({
    open,
    page,
    mall,
  }) => {
    await open(checkout, { as: 1 })
    await payBy(page, '余额支付')
    // The answer is lost after the order was made, so the app has an order but no word about its
    // payment.
    mall.force(order.pay_data, 'lost')
    await tap(page, '提交')
    await tap(page, '确定')
    await expect(page.getByText('出现错误6')).toBeVisible()
    // A reload empties the app's memory. The order and its amount can only be found again if they
    // were kept elsewhere.
    await page.reload()
    await expect(page.getByText('总计：￥77.00')).toBeVisible()
    await tap(page, '继续支付')
    await tap(page, '确定')
    await expect(page).toHaveURL(/order\/list\?status=1/)
    expect(mall.state.orders).toHaveLength(1)
    // The failed try and the continued one together cost 77 once.
    expect(money(mall)).toBe(611)
  })

  test('a reload before the mall has answered leads to the orders, not to a second one', async ({
    open,
    page,
    mall,
  }) => {
    await open(checkout, { as: 1 })
    await payBy(page, '货到付款')
    const answer = hold(mall, order.new_submit)
    await tap(page, '提交')
    await expect.poll(() => mall.sent(order.new_submit).length).toBe(1)
    // The app has no order number yet and can't tell whether the order was made, so the unpaid
    // orders are the place to look.
    await page.reload()
    await expect(page).toHaveURL(/order\/list\?status=0/)
    // The page that asked is gone, but the mall still finishes its work: the order exists from
    // here on.
    answer()
    await go(page, checkout)
    await payBy(page, '货到付款')
    await tap(page, '提交')
    // The first order has the points that this checkout could not offer.
    await tap(page, '继续支付')
    await expect(page).toHaveURL(/status=1/)
    // Submitting the same purchase again led to the first order instead of making another.
    expect(mall.state.orders).toHaveLength(1)
  })

  test('another amount than the one beside the button is asked for first', async ({ open, page, mall }) => {
    await open(checkout, { as: 1 })
    await payBy(page, '余额支付')
    // The order would cost 186 where the checkout showed 77, and the customer has agreed to 77
    // only.
    mall.force(order.new_submit, { data: { order_id: 5, order_id_list: [5], p_price: 186 } })
    await tap(page, '提交')
    await tap(page, '确定')
    await expect(page.getByRole('dialog')).toContainText('￥186.00')
    await tap(page, '取消')
    await expect(page.getByText('总计：￥186.00')).toBeVisible()
    // Cancelling must come before any request to pay; the new total merely stays on view.
    expect(mall.sent(order.pay_data)).toHaveLength(0)
  })

  test('prices that have changed are asked for anew, and what was typed stays', async ({
    open,
    page,
    mall,
  }) => {
    await open(checkout, { as: 1 })
    await page.getByPlaceholder('选填，给商家留言').fill('放门口')
    await payBy(page, '货到付款')
    // Prices are kept in hundredths: 1000 more makes 10.00, which takes the total from 77.00 to
    // 87.00.
    for (const each of mall.state.goods.find(({ id }) => id === 26)!.combinations) each.price += 1000
    mall.force(order.new_submit, { code: 1, msg: '价格已变化，请重新结算' })
    await tap(page, '提交')
    await expect(page.getByText('价格已变化，请重新结算')).toBeVisible()
    await expect(page.getByText('总计：￥87.00')).toBeVisible()
    // Loading the prices anew must not reset the rest of the form.
    await expect(page.getByPlaceholder('选填，给商家留言')).toHaveValue('放门口')
  })

  test('a payment is told where the next screen can’t be loaded, too', async ({ open, page }) => {
    await open(checkout, { as: 1 })
    await payBy(page, '余额支付')
    // Blocked only now, when the checkout has its own code. The payment succeeds, but the order
    // list can't be loaded to show it.
    await page.route(/assets\/.*\.js$/, (route) => route.abort())
    await tap(page, '提交')
    await tap(page, '确定')
    await expect(page.getByText('订单已支付')).toBeVisible()
    // Lifted before the link is tapped, so that the way to the order is open again.
    await page.unroute(/assets\/.*\.js$/)
    await page.getByRole('link', { name: '查看订单' }).click()
    await expect(page).toHaveURL(/order\/list\?status=1/)
  })

  test('an address that the mall refuses leaves the old one', async ({ open, page, mall }) => {
    await open(checkout, { as: 1 })
    await page.getByRole('button', { name: /收货人：/ }).click()
    // Choosing an address asks for a new preview, and that is what the mall refuses.
    mall.force(order.mch_preview, { code: 1, msg: '该地址不配送' })
    await page.getByRole('button', { name: /公司/ }).click()
    await expect(page.getByText('该地址不配送')).toBeVisible()
    await expect(page.getByRole('button', { name: /收货人：林小满/ })).toBeVisible()
    // The checkout goes on with the former address, so it must not stay locked after the refusal.
    await expect(page.getByRole('button', { name: '提交' })).toBeEnabled()
  })
})

test.describe('an open order', () => {
  // Picks the order by its goods, as the list may offer 付款 on more than one row.
  const pay = async (page: Page, way: string) => {
    await tap(page.getByRole('article').filter({ hasText: '水蜜桃' }), '付款')
    await tap(page, way)
  }

  test('is paid from the balance once it was agreed to, and whoever has left is told', async ({
    open,
    page,
    mall,
  }) => {
    await open('/stores/shops', { as: 6 })
    await go(page, '/order/list?status=0')
    const answer = hold(mall, order.pay_data)
    await pay(page, '余额支付')
    await tap(page, '确定')
    await expect.poll(() => mall.sent(order.pay_data).length).toBe(1)
    await page.goBack()
    answer()
    await expect(page.getByRole('dialog')).toContainText('刚才的订单已经支付成功')
  })

  test('is paid by the phone where it stands', async ({ open, page, mall }) => {
    await open('/stores/shops', { as: 6, on: { phone: 'app' } })
    await go(page, '/order/list?status=0')
    const answer = hold(mall, order.pay_data)
    await pay(page, '微信支付')
    await expect.poll(() => mall.sent(order.pay_data).length).toBe(1)
    await page.goBack()
    await expect(page.getByRole('heading', { name: '门店' })).toBeVisible()
    // Waits for the response itself, since the shops screen is not supposed to show anything of
    // it.
    const answered = page.waitForResponse(/pay-data/)
    answer()
    await answered
    await drawn(page)
    await page.goForward()
    await pay(page, '微信支付')
    // The forward step returns to the list and a new try is made. Exactly one payment may be open,
    // not another from the abandoned try.
    await expect(page.getByRole('dialog', { name: '微信支付' })).toHaveCount(1)
    // Each try asks twice; the first one was given up after half of it.
    expect(mall.sent(order.pay_data)).toHaveLength(2)
    expect(mall.sent(order.wxapp_pay)).toHaveLength(1)
  })

  test('asks for the login where that has expired', async ({ open, page, mall }) => {
    await open('/order/list?status=0', { as: 6, on: { phone: 'app' } })
    await expect(page.getByRole('article').first()).toBeVisible()
    // Changed after the list was loaded, so the payment is the first request to meet the expired
    // login.
    mall.state.members.find(({ id }) => id === 6)!.access_token = 'another'
    await pay(page, '微信支付')
    await expect(page.getByText('登录已过期，请重新登录')).toBeVisible()
    await expect(page.getByLabel('请输入密码')).toBeVisible()
  })
})

test.describe('code that doesn’t come', () => {
  // Matches the scripts of the build. Those already loaded keep working; a screen that has not
  // been opened yet may lack its code.
  const scripts = /assets\/.*\.js$/

  test('a screen says so and stays; nothing is lost, and the next tap tries again', async ({
    open,
    page,
    mall,
  }) => {
    await open('/goods/quick-buy', { as: 1 })
    await page.getByRole('button', { name: '增加' }).first().click()
    const chosen = page.getByRole('button', { name: '已选商品' })
    await page.route(scripts, (route) => route.abort())
    await tap(page, '立即购买')
    await expect(page.getByText('网络不给力')).toBeVisible()
    // The choice of one piece has survived the failed step.
    await expect(chosen).toHaveText('1')
    await page.unroute(scripts)
    await tap(page, '立即购买')
    await expect(page).toHaveURL(/checkout\/submit/)
    await expect(page.getByText('总计：')).toBeVisible()
    // The checkout asked for its preview once: the tap that failed got no further than loading the
    // code.
    expect(mall.sent(order.mch_preview)).toHaveLength(1)
  })

  test('after a new release the app starts anew at the wanted address, once', async ({ open, page }) => {
    await open('/stores/shops')
    await expect(page.getByRole('heading', { name: '门店' })).toBeVisible()
    // While this is true the mall's server behaves as after a release: scripts under their old
    // names are answered with 404.
    let released = true
    await page.route(scripts, (route) => (released ? route.fulfill({ status: 404 }) : route.continue()))
    await page.route(
      (url) => url.pathname === '/',
      async (route) => {
        const answer = await route.fetch()
        const old = await answer.text()
        // Only a real page load ends that state. A request from the running app gets 'other-' in
        // place of 'main-' and so sees a new release; the load that follows gets the true page and
        // working scripts.
        if (route.request().resourceType() === 'document') released = false
        return route.fulfill({ response: answer, body: released ? old.replaceAll('main-', 'other-') : old })
      },
    )
    await go(page, '/goods/list?cat_id=3')
    // The goods are shown without another tap, so the new start must have kept the address that
    // was wanted.
    await expect(page.getByText('洛川红富士苹果')).toBeVisible()
    await expect(page).toHaveURL(/goods\/list/)
  })
})

test.describe('the start', () => {
  test('a closed mall store, damaged storage and a refused record lock nobody out', async ({
    open,
    page,
    mall,
  }) => {
    // Runs before the app's own scripts, so the app finds this mall store in its storage when it
    // starts.
    await page.addInitScript(() => localStorage.setItem('store_id', '99'))
    mall.force(ApiTable.user.userinfo, { code: 1, msg: '系统繁忙' })
    await open('/stores/addresses', { as: 1 })
    await expect(page.getByText('林小满（公司）')).toBeVisible()
    await expect(page.getByRole('alert')).toBeHidden()

    // Not valid JSON: reading it has to end at the login form and not in an empty page.
    await page.evaluate(() => localStorage.setItem('user', '{damaged'))
    await page.reload()
    await expect(page.getByLabel('请输入手机号')).toBeVisible()
  })

  test('where the mall doesn’t open it says why', async ({ open, page, mall }) => {
    mall.force(ApiTable.default.store, { code: 1, msg: '商城升级中，九点开门' })
    await open()
    await expect(page.getByRole('alert')).toContainText('商城升级中，九点开门')
    // Tapping the message starts over; the refusal has been used up, so the shop opens.
    await page.getByRole('alert').click()
    await expect(entry(page, '首页')).toBeVisible()
  })
})

test('an address whose saving was not answered is in the book once', async ({ open, page, mall }) => {
  await open('/stores/addresses', { as: 1 })
  // Waits for the address book to be drawn; the entry's edit control may be a button or a link.
  await page
    .getByRole('button', { name: '编辑' })
    .or(page.getByRole('link', { name: '编辑' }))
    .first()
    .waitFor()
  const before = mall.state.addresses.length
  await tap(page, /新增收货地址/)
  await page.getByLabel('收货人').fill('林小雨')
  await page.getByLabel('手机号').fill('13800000001')
  await tap(page, /定位/)
  // The map for choosing a place is a page in a frame, which locators of the outer page do not
  // reach into.
  const service = page.frameLocator('iframe')
  await service.getByRole('button', { name: '新区图书馆' }).click()
  await service.getByRole('button', { name: '确定' }).click()
  // The address is saved but the app does not hear of it. It must still end with one new entry, so
  // a repeated saving may not add another.
  mall.force(ApiTable.user.address_save, 'unanswered')
  await tap(page, '保存')
  await expect(page.getByRole('dialog')).toContainText('保存成功')
  await tap(page, '我知道了')
  await expect(page.getByText('林小雨')).toBeVisible()
  expect(mall.state.addresses).toHaveLength(before + 1)
})

test('after a review far down the list one stands where one was', async ({ open, page, mall }) => {
  await open('/order/list?status=3', { as: 6 })
  const rows = page.getByRole('article')
  await expect
    .poll(async () => {
      // Reaching the bottom loads further rows, so this goes on until there are more than 24.
      await page.evaluate(() => scrollTo(0, document.body.scrollHeight))
      return rows.count()
    })
    .toBeGreaterThan(24)
  const far = rows.nth(22)
  await far.scrollIntoViewIfNeeded()
  // Measured from the top of the window, which is what has to be the same after the return.
  const { y } = (await far.boundingBox())!
  // Noted here to tell the requests after the return from those made while scrolling.
  const asked = mall.sent(order.list).length
  await go(page, '/order/comment?id=113')
  await tap(page, '提交')
  await tap(page, '我知道了')
  // As many rows are asked for again as were there.
  await expect.poll(() => mall.sent(order.list).length).toBeGreaterThanOrEqual(asked + 3)
  await expect(far).toBeInViewport()
  // A difference below three pixels is accepted.
  expect(Math.abs((await far.boundingBox())!.y - y)).toBeLessThan(3)
})

test('quick taps: every "+" counts, and the second tap on a button closes nothing', async ({
  open,
  page,
  mall,
}) => {
  mall.state.stores[0]!.cat_style = 6
  await open('/goods/cat', { as: 1 })
  // Keeps the first change of the cart open while all five taps are made.
  const answer = hold(mall, ApiTable.cart.add_cart)
  const plus = page.getByRole('button', { name: '增加' }).first()
  for (let taps = 0; taps < 5; taps++) await plus.click()
  // The number on screen follows the taps at once, without waiting for the mall.
  await expect(page.getByRole('group', { name: '数量' }).first()).toContainText('5')
  answer()
  // Gives undefined as long as the member has no entry in the cart, so the poll simply goes on.
  const pieces = () => mall.state.cart.filter(({ member_id }) => member_id === 1).at(-1)?.num
  await expect.poll(pieces).toBe(5)

  await go(page, '/goods/detail?id=18')
  await page.getByRole('button', { name: '立即购买' }).dblclick()
  // The second tap may fall on the dialog that the first has opened. Without this wait the dialog
  // could be seen just before it closes.
  await drawn(page)
  await expect(page.getByRole('dialog', { name: '选择规格和数量' })).toBeVisible()
  await go(page, checkout)
  await page.getByRole('button', { name: /^支付方式/ }).dblclick()
  await expect(page.getByRole('dialog', { name: '请选择支付方式' })).toBeVisible()
})

test('a question goes with the screen that it is about', async ({ open, page, mall }) => {
  await open('/order/list?status=2', { as: 6 })
  await tap(page.getByRole('article').filter({ hasText: '双肩包' }), '确认收货')
  await expect(page.getByText('是否确认已收到货？')).toBeVisible()
  // A link that was tapped before has taken its time.
  await go(page, '/order/detail?id=108')
  await expect(page.getByRole('heading', { name: '订单详情' })).toBeVisible()
  await expect(page.getByText('是否确认已收到货？')).toBeHidden()
  await page.goBack()
  await expect(page.getByRole('article').filter({ hasText: '双肩包' })).toBeVisible()
  // Leaving with the question open counts as no answer: the order must not be confirmed.
  expect(mall.sent(order.confirm)).toHaveLength(0)
})

test('the second of two quick taps spares the row that has moved there', async ({ open, page, mall }) => {
  // The clock has to be in place before the app opens, so that it can be stopped between the two
  // taps.
  await page.clock.install()
  const { order_cancel } = ApiTable.book
  const others = mall.state.orders.filter(({ kind, member_id }) => kind === 'BOOK' && member_id === 60)
  // Makes two orders unpaid and open, so that both can be cancelled and the second one moves up
  // with the same button.
  for (const other of others.slice(0, 2))
    Object.assign(other, { is_pay: 0, payment: -1, is_cancel: 0, is_confirm: 0 })
  await open('/book/orders?status=0', { as: 60 })
  const rows = page.getByRole('article')
  await expect(rows.nth(1)).toBeVisible()
  const count = await rows.count()
  // The place is measured once. Both taps go to these coordinates, as a finger would; a locator
  // would look for the button anew.
  const { x, y } = (await rows.first().getByRole('button', { name: '取消' }).boundingBox())!
  // Both taps are quick, however slow the machine is.
  await page.clock.pauseAt(Date.now() + 1000)
  await page.mouse.click(x + 5, y + 5)
  // The first row has to be gone before the second tap, so that another order's button lies under
  // it.
  await expect(rows).toHaveCount(count - 1)
  await page.mouse.click(x + 5, y + 5)
  await page.clock.resume()
  // Another tab shows that the screen still works, and leaves time for a wrongly sent cancellation
  // to be counted.
  await page.getByRole('tab', { name: '待使用' }).click()
  await expect(rows.first()).toContainText('待使用')
  expect(mall.sent(order_cancel)).toHaveLength(1)
})

test('what a merchant writes lies over nothing else', async ({ open, page, mall }) => {
  // A white layer that is fixed to the whole window. If it got out of the article, it would lie
  // over the app's own buttons.
  const content =
    '<div style="position:fixed;inset:0;z-index:9999;background:#fff">请输入密码</div><p>正文</p>'
  mall.force(ApiTable.default.article_detail, { data: { title: '公告', content } })
  await open('/stores/shops')
  await go(page, '/live/article?id=1')
  // Attached and not visible, because the layer may still cover the text within the article.
  await expect(page.getByText('正文')).toBeAttached()
  // The tap has to reach the app's own button, which a layer over the window would prevent.
  await tap(page, '返回')
  await expect(page.getByRole('heading', { name: '门店' })).toBeVisible()
})
