/*
 * Drives the member centre through a real page against a simulated mall. A test signs in as a
 * member id, reads what the screen shows, and changes mall.state behind the app's back. mall.force
 * decides how the mall answers a request, and mall.sent tells how often and with what an entry was
 * asked. Most checks pair the two sides: what the member sees, and how many requests that took. A
 * forced answer or an init script has to be in place before the step that triggers the request, or
 * the page gets the ordinary answer.
 */
import type { Page } from '@playwright/test'
import { cancelOrder } from '../demo/mall/state/orders'
import { ApiTable, button, dialog, expect, go, rewrite, signIn, tab, tap, test } from './app'

/** Has something everywhere. */
const as = 10
const { user, share } = ApiTable

const part = (page: Page, name: string) => page.getByRole('region', { name })
const menu = (page: Page) => part(page, '我的服务')
const orders = (page: Page) => part(page, '我的订单')

test('a member finds all that is theirs, and what changed elsewhere when they return', async ({
  open,
  page,
  mall,
}) => {
  await open('/account/centre', { as })
  await expect(page.getByRole('heading', { name: '何晚晴' })).toBeVisible()
  await expect(page.getByRole('link', { name: '银卡会员' })).toHaveAttribute('href', /member/i)
  const wallet = part(page, '我的资产')
  // The text of the region is compared without the gaps between its elements, so this reads as 2
  // coupons, 12 favourites, 1600 points and a balance of 520.
  await expect(wallet).toContainText('2优惠券12收藏1600积分520余额')
  await expect(orders(page)).toContainText('1 待付款2 待发货1 待收货 已完成 售后')

  // A name given as a string matches part of the accessible name, so the link is found although it
  // also carries its count, "1 待付款".
  await orders(page).getByRole('link', { name: '待付款' }).click()
  await tap(page, '取消')
  await tap(page, '是')
  await tap(page, '确认')
  await page.goBack()
  // toHaveText with a string compares the whole text. The one unpaid order is cancelled, so "1
  // 待付款" has to become "待付款", with no 0 in front.
  await expect(orders(page).getByRole('link', { name: /待付款/ })).toHaveText('待付款')
  // One request came from opening the centre and one from returning to it after the order was
  // cancelled.
  expect(mall.sent(user.index)).toHaveLength(2)

  // Something that only the mall knows of is fetched by pulling down, or by nothing.
  cancelOrder(
    mall.state,
    mall.state.orders.find(({ id }) => id === 1002)!,
  )
  await wallet.getByRole('link', { name: '收藏' }).click()
  await expect(page.getByRole('heading', { name: '我的收藏' })).toBeVisible()
  await page.goBack()
  // The old count is expected here although the state has changed, because coming back from the
  // favourites asks for nothing. The next line proves it: there are still two requests.
  await expect(orders(page)).toContainText('2 待发货')
  expect(mall.sent(user.index)).toHaveLength(2)
})

test('the three mall stores arrange it in their own ways', async ({ open, page, mall }) => {
  // An init script runs before the page's own code on each load, so the store is already chosen
  // when the app first reads localStorage.
  await page.addInitScript(() => localStorage.setItem('store_id', '2'))
  await open('/account/centre', { as })
  await expect(part(page, '我的资产')).toContainText('520菜金')
  await expect(page.getByRole('link', { name: /青禾生鲜客服/ })).toHaveAttribute('href', 'tel:400-800-0202')

  const { settings } = mall.state.stores[2]!
  // One of the two document ids is set and the other is 0. The last check expects even the service
  // agreement to be without a link then. The settings are changed before the reload so that the
  // page reads them.
  settings.store.option = { client_service_id: 1, client_privacy_id: 0 }
  await page.addInitScript(() => localStorage.setItem('store_id', '3'))
  await page.reload()
  await expect(page.getByRole('link', { name: '山野集 · 从山里来' })).toHaveAttribute('href', /about/)
  // toBeHidden also passes for something that is not there yet, so the visible link above has to
  // come first as the sign that the centre has been drawn.
  await expect(part(page, '我的资产')).toBeHidden()
  await expect(page.getByRole('link', { name: '《用户服务协议》' })).toBeHidden()
})

test('parts whose switches the mall calls otherwise are there', async ({ open, page }) => {
  // Object.assign replaces the whole wallet object, so no other switch that it held is left, and
  // the part must still be shown.
  await rewrite(page, user.index, (centre) => Object.assign(centre, { wallet: { show_wallet: 1 } }))
  await open('/account/centre', { as })
  await expect(part(page, '我的资产')).toBeVisible()
  await expect(menu(page)).toBeVisible()
})

test('a lost first answer can be asked for again, a refused one says nothing', async ({
  open,
  page,
  mall,
}) => {
  // Forced before the page opens, so that it hits the very first request and there is no earlier
  // answer to fall back on.
  mall.force(user.index, 'lost')
  await open('/account/centre', { as })
  await tap(page, '重新加载')
  await expect(menu(page)).toBeVisible()

  mall.force(user.index, { code: 1, msg: '系统繁忙' })
  await page.reload()
  const entries = page.getByRole('navigation', { name: '主菜单' })
  await expect(entries).toBeVisible()
  // Three requests: the lost one, the one asked for again by the button, and the refused one after
  // the reload. Polling is needed because the main menu can be visible before the request has gone
  // out.
  await expect.poll(() => mall.sent(user.index).length).toBe(3)
  // Without this check the placeholders could go on pulsing for ever after a refusal, as no
  // message tells the member that anything ended.
  await expect(page.locator('[aria-hidden=true].animate-pulse')).toHaveCount(0)
  await expect(page.getByText('系统繁忙')).toBeHidden()
  // The refusal was forced for one request only, so leaving the centre and returning to it brings
  // the menu without a reload.
  await entries.getByRole('link', { name: '购物车' }).click()
  await expect(page).toHaveURL(/cart/)
  await entries.getByRole('link', { name: '我的' }).click()
  await expect(menu(page)).toBeVisible()
})

test('who has no name finds all that is theirs, too', async ({ open, page, mall }) => {
  mall.state.members.find(({ id }) => id === as)!.nickname = ''
  await open('/account/centre', { as })
  await expect(menu(page)).toBeVisible()
  await expect(button(page, '切换用户')).toBeVisible()
})

test('long names stay within the screen', async ({ open, page, mall }) => {
  // Seven characters repeated six times give a name of 42 characters without a space to break at.
  const name = '很长很长的名字'.repeat(6)
  const { members, merchants, money } = mall.state
  members.find(({ id }) => id === as)!.nickname = name
  // The screens visited below show names of different kinds, so merchants and both sorts of cards
  // get the long name as well as the member.
  for (const named of [...merchants, ...money.memberCards, ...money.saleCards]) named.name = name
  await open('/account/centre', { as })
  for (const path of ['centre', 'verify', 'verify-used', 'cards', 'history']) {
    await go(page, `/account/${path}`)
    if (path === 'history') await tab(page, '店铺').click()
    await expect(page.getByText(name).first()).toBeVisible()
    // The difference is 0 when nothing sticks out sideways; one element that is 20 pixels too wide
    // would make it 20. The path is passed as the message, so a failure names its screen.
    expect(await page.evaluate(() => document.documentElement.scrollWidth - innerWidth), path).toBe(0)
  }
})

// Opened without a member id. The sign-in stands between the tap on the menu and the centre, and
// must end at the centre rather than at the page the visitor came from.
test('a visitor signs in first, and comes back', async ({ open, page }) => {
  await open('/goods/cat')
  await page.getByRole('navigation', { name: '主菜单' }).getByRole('link', { name: '我的' }).click()
  await signIn(page, '13800000001')
  await expect(page.getByRole('heading', { name: '林小满' })).toBeVisible()
})

test.describe('signing out', () => {
  const logout = ApiTable.default.logout

  test('asks first, and leaves nothing for the next member', async ({ open, page, mall }) => {
    // A page that belongs to the member is put into the history first, so that going back after
    // signing out has something it must not show.
    await open('/order/detail?id=1002', { as })
    await go(page, '/account/centre')
    await tap(page, '切换用户')
    await tap(page, '取消')
    expect(mall.sent(logout)).toHaveLength(0)
    await tap(page, '切换用户')
    // The second click of the double click must not send a second logout; the count of 1 further
    // down checks that.
    await button(dialog(page), '退出').dblclick()
    await expect(dialog(page)).toContainText('您已退出登录')
    // Nothing is asked for on behalf of nobody, which would open the login by itself.
    await expect(page).toHaveURL(/centre/)
    expect(mall.sent(user.index)).toHaveLength(1)
    // Back is no answer, but there is nothing to go back to.
    await page.goBack()
    // Going back while the result is still open leads to the login, not to the order of the member
    // who has left.
    await expect(page).toHaveURL(/login/)
    expect(mall.sent(logout)).toHaveLength(1)
    await signIn(page, '13800000001')
    await expect(page.getByRole('heading', { name: '林小满' })).toBeVisible()
    // What the app holds in memory survives a sign-in without a reload, so the former name has to
    // be looked for explicitly, and the balance must be the new member's 688.
    await expect(page.getByText('何晚晴')).toHaveCount(0)
    await expect(part(page, '我的资产')).toContainText('688余额')
  })

  test('what the last member looked for, picked and ordered is not the next one’s', async ({
    open,
    page,
    mall,
  }) => {
    const line = { goods_id: 26, num: 1, attr: [{ attr_group_id: 1, attr_id: 1 }] }
    // The checkout takes its goods from the address as JSON. The same address is opened again by
    // the next member, so anything remembered under it alone would show up there.
    const nuts = `/checkout/submit?mch_list=${JSON.stringify([{ mch_id: 0, goods_list: [line] }])}`
    // A locator is looked up anew at each use, so this one serves both for the member who ordered
    // and for the one who must not see it.
    const ordered = page.getByText('订单已提交，还没有付款')
    await open(nuts, { as: 1 })
    await tap(page, /^支付方式/)
    await button(dialog(page), /支付宝支付/).click()
    await tap(page, '提交')
    await expect(ordered).toBeVisible()
    await go(page, '/goods/search')
    await page.getByLabel('关键词').fill('茶杯')
    await page.getByLabel('关键词').press('Enter')
    await expect(page.getByRole('article').first()).toBeVisible()
    await go(page, '/goods/quick-buy')
    await button(page, '增加').first().click()
    // Waits until at least one quantity holds a 1, which means that the piece has reached the cart
    // before the member leaves.
    await expect(page.getByRole('group', { name: '数量' }).filter({ hasText: '1' })).not.toHaveCount(0)

    await go(page, '/account/centre')
    await tap(page, '切换用户')
    await tap(page, '退出')
    await tap(page, '重新登录')
    await signIn(page, '13800000003')
    await expect(page.getByRole('heading', { name: '陈乐分享' })).toBeVisible()
    await go(page, '/goods/quick-buy')
    // The list has to be drawn before the quantities are counted, otherwise the count of 0 would
    // pass on an empty screen.
    await expect(button(page, '增加').first()).toBeVisible()
    await expect(page.getByRole('group', { name: '数量' }).filter({ hasText: '1' })).toHaveCount(0)
    await go(page, '/goods/search')
    await expect(page.getByLabel('关键词')).toBeVisible()
    await expect(page.getByText('茶杯')).toHaveCount(0)
    await go(page, nuts)
    await expect(page.getByText(/每日坚果/)).toBeVisible()
    await expect(ordered).toHaveCount(0)
    // The screen alone could hide an order that was made by opening the page, so the mall's own
    // list is checked for member 3 too.
    expect(mall.state.orders.filter(({ member_id }) => member_id === 3)).toHaveLength(0)
  })

  test('refused or lost, the member stays', async ({ open, page, mall }) => {
    // The clock has to be installed before the page opens, so that the timers of the app are the
    // ones that runFor moves.
    await page.clock.install()
    await open('/account/centre', { as })
    for (const how of [{ code: 1, msg: '不行' }, 'lost'] as const) {
      mall.force(logout, how)
      await tap(page, '切换用户')
      await tap(page, '退出')
      await expect(page.getByText('退出登录失败')).toBeVisible()
      // Two seconds are skipped to let the message go. It must be gone before the next round,
      // which expects the same text and would otherwise find the old one.
      await page.clock.runFor(2000)
      await expect(page.getByText('退出登录失败')).toBeHidden()
    }
    // A page that needs the login still loads, so neither failure has thrown the login away on the
    // phone's side.
    await go(page, '/account/favorites')
    await expect(page.getByText('红富士苹果')).toBeVisible()
  })

  test('goes on where the phone cannot end its own login', async ({ open, page }) => {
    await open('/account/centre', { as, on: { phone: 'app' } })
    await expect(menu(page)).toBeVisible()
    // The patch belongs to the loaded document, so it is made after the centre is shown and would
    // be lost by a reload.
    await page.evaluate(() => {
      const { oauth } = window.plus!
      // Bound and kept before it is replaced, because the replacement calls it to get the real
      // list and then changes the first service in it.
      const services = oauth.getServices.bind(oauth)
      oauth.getServices = (done, failed) =>
        services((list) => {
          const [weixin] = list
          weixin!.authResult = {}
          // Calls the failure callback only. The app has to carry on from there, as the success
          // callback never comes.
          weixin!.logout = (_done, refused) => refused({ code: -7, message: '没有响应' })
          done(list)
        }, failed)
    })
    await tap(page, '切换用户')
    await tap(page, '退出')
    // The text joins the message and the code with " - ", so the second minus is the sign of -7.
    await expect(page.getByText('退出微信失败：没有响应 - -7')).toBeVisible()
    await tap(page, '去首页')
    await expect(page).toHaveURL(/#\/$/)
  })

  test('heard late, it signs nobody else out', async ({ open, page, mall }) => {
    await open('/account/centre', { as })
    let answer = () => {}
    // A promise runs its function at once, so answer is already the real resolver when force
    // returns. The logout stays open until answer is called.
    mall.force(logout, new Promise<void>((settled) => (answer = settled)))
    await tap(page, '切换用户')
    await tap(page, '退出')
    // The request must be on its way before the member moves to another screen; only then is its
    // answer a late one.
    await expect.poll(() => mall.sent(logout).length).toBe(1)
    await page.getByRole('navigation', { name: '主菜单' }).getByRole('link', { name: '分类' }).click()
    // A screen that opens closes what lies over the one before.
    await expect(page).toHaveURL(/goods\/cat/)
    answer()
    // It ended the login all the same, and that is told wherever the member is.
    await tap(page, '重新登录')
    await signIn(page, '13800000001')
    await expect(page.getByRole('heading', { name: '林小满' })).toBeVisible()
  })
})

test.describe('becoming a distributor', () => {
  // Picks the store whose rule the test needs: condition 0 is store 2, condition 1 is store 1 and
  // condition 2 is store 3. The id is passed as an argument because the function runs in the
  // browser and can't see variables of the test.
  const storeWith = (page: Page, share_condition: 0 | 1 | 2) =>
    page.addInitScript(
      (id) => localStorage.setItem('store_id', id),
      { 0: '2', 1: '1', 2: '3' }[share_condition],
    )
  const entry = (page: Page) => button(menu(page), '成为分销商')

  test('by a form', async ({ open, page, mall }) => {
    await storeWith(page, 1)
    await open('/account/centre', { as })
    await entry(page).click()
    await expect(menu(page)).toBeHidden()
    // The tap only opens the form. Nothing may be applied for before it is filled in.
    expect(mall.sent(share.apply)).toHaveLength(0)
  })

  test('by one tap, which the mall decides on', async ({ open, page, mall }) => {
    await storeWith(page, 0)
    await open('/account/centre', { as })
    mall.force(share.apply, { code: 1, msg: '暂不开放' })
    await entry(page).click()
    await tap(page, '否')
    // Waits for the question to close, so that the next click reaches the entry and not what lies
    // over it.
    await expect(button(page, '否')).toHaveCount(0)
    await entry(page).click()
    await tap(page, '是')
    // Exactly one request, although the question was asked twice: answering 否 sends nothing.
    await expect.poll(() => mall.sent(share.apply).length).toBe(1)
    await expect(page.getByRole('status')).toHaveCount(0)
    await expect(page.getByText('暂不开放')).toBeHidden()

    mall.force(share.apply, 'unanswered')
    await entry(page).click()
    await tap(page, '是')
    // Waits for the second request for the member's data. The next click depends on what the app
    // has learned about the application from it.
    await expect.poll(() => mall.sent(user.userinfo).length).toBe(2)
    // The application was heard, and is not sent again.
    await entry(page).click()
    await expect(menu(page)).toBeHidden()
    // One was refused and one went unanswered. The third click opened another screen instead of
    // applying again.
    expect(mall.sent(share.apply)).toHaveLength(2)
  })

  test('by one tap, at once', async ({ open, page }) => {
    await storeWith(page, 2)
    await open('/account/centre', { as })
    await entry(page).click()
    await tap(page, '是')
    await expect(menu(page)).toBeHidden()
    // Back at the centre the entry has changed its name and become a link, without a reload.
    await page.goBack()
    await expect(menu(page).getByRole('link', { name: '分销中心' })).toBeVisible()
  })
})

test('the menu scans goods into the offline cart, and clears what the app has kept', async ({
  open,
  page,
  mall,
}) => {
  await open('/', { as })
  await tap(page, '同意')
  await expect(page.getByText('整点秒杀')).toBeVisible()
  const entries = page.getByRole('navigation', { name: '主菜单' })
  await entries.getByRole('link', { name: '我的' }).click()

  const { index, store, navbar, cat_list } = ApiTable.default
  // The start page may have been asked for before, so the number is taken now and only the growth
  // is checked.
  const asked = mall.sent(index).length
  // Clearing has to succeed even when one of the things fetched anew is lost; the main menu is
  // used again right afterwards.
  mall.force(navbar, 'lost')
  await button(menu(page), '清除缓存').dblclick()
  await expect(page.getByText('缓存已清除')).toBeVisible()
  expect(mall.sent(index)).toHaveLength(asked + 1)
  // Once when the app started and once after clearing. The lost request counts too, and the double
  // click adds none.
  for (const each of [store, navbar, cat_list]) expect(mall.sent(each)).toHaveLength(2)
  await entries.getByRole('link', { name: '首页' }).click()
  await expect(page.getByText('整点秒杀')).toBeVisible()
  await entries.getByRole('link', { name: '我的' }).click()

  const goods = mall.state.goods[0]!
  await button(menu(page), '扫码购').click()
  // The number is typed in place of a scan. It belongs to the first combination of the goods, not
  // to the goods as a whole.
  await page.getByRole('textbox').fill(goods.combinations[0]!.no)
  await page.getByRole('textbox').press('Enter')
  await expect(page).toHaveURL(/offline/)
  await expect(page.getByText(goods.name)).toBeVisible()
})

test('the pages that the menu leads to', async ({ open, page, mall }) => {
  await open('/account/about', { as })
  // Forced after the first load, hence the reload. The tags have to appear as written, which they
  // wouldn't if the content were put in as markup.
  mall.force(ApiTable.default.about, { data: { content: '写成 <b>这样</b> 的字' } })
  await page.reload()
  await expect(page.getByText('写成 <b>这样</b> 的字')).toBeVisible()

  await go(page, '/account/poster')
  await expect(page.getByRole('img', { name: '邀请海报' })).toBeVisible()
  await page.goBack()
  mall.force(share.poster, { code: 1, msg: '海报正在更新' })
  await go(page, '/account/poster')
  await expect(dialog(page)).toContainText('海报正在更新')
  await tap(page, '我知道了')
  // Closing the message also leaves the poster page, back to the one it was opened from.
  await expect(page).toHaveURL(/about/)

  const { store } = mall.state.stores[0]!.settings
  // If this address were followed, the title would turn into "run". The check after the tap
  // therefore looks at the title and not only at the address.
  store.android_url = 'javascript:document.title="run"'
  await go(page, '/account/download')
  await tap(page, '立即下载')
  await expect(page).toHaveTitle('下载App')
  await page.goBack()
  // An ordinary web address of the same host shows that the button does work, so the check before
  // it doesn't pass merely because nothing ever happens.
  store.android_url = new URL('/pictures/red-apple.svg', page.url()).href
  await go(page, '/account/download')
  await tap(page, '立即下载')
  await expect(page).toHaveURL(store.android_url)
})

test('web pages open inside the app, and nothing else does', async ({ open, page }) => {
  await open('/account/about', { as })
  // Encoded, so that a question mark or an ampersand in the address stays part of the url
  // parameter.
  const frame = (address: string) => go(page, `/account/web?url=${encodeURIComponent(address)}`)
  for (const address of ['javascript:alert(1)', '/account/centre', '']) {
    // The wait starts before the navigation, because the page leaves this address at once and a
    // wait started later could miss it.
    const opened = page.waitForURL(/account\/web/)
    await frame(address)
    await opened
    await expect(page, address).toHaveURL(/#\/account\/about$/)
    await expect(page).toHaveTitle('关于我们')
  }
  // The page comes from the app's own host. A browser lets the app read the title of a framed
  // document only under the same origin.
  const address = new URL('/news.html', page.url()).href
  // The star lets the route catch "?more" as well, and the end of the address decides which of the
  // two bodies is sent.
  await page.route(`${address}*`, (route) =>
    route.fulfill({
      contentType: 'text/html; charset=utf-8',
      body: route.request().url().endsWith('more')
        ? '草莓来自丹东'
        : '<title>春日上新</title><a href="?more">今天有草莓</a>',
    }),
  )
  await frame(address)
  const inside = page.locator('iframe#web').contentFrame()
  await expect(inside.getByText('今天有草莓')).toBeVisible()
  await expect(page).toHaveTitle('春日上新')

  // The first step back is the framed page's own, the next one the app's.
  await inside.getByText('今天有草莓').click()
  await expect(inside.getByText('草莓来自丹东')).toBeVisible()
  const back = page.getByRole('button', { name: '返回' })
  await back.click()
  await expect(inside.getByText('今天有草莓')).toBeVisible()
  // The click and the check are repeated together until the app has gone back. The short timeouts
  // keep a single failed try from using up the time of the test.
  await expect(async () => {
    await back.click({ timeout: 1000 })
    await expect(page).toHaveURL(/#\/account\/about$/, { timeout: 500 })
  }).toPass()
})
