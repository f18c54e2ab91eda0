/*
 * Browser tests of what surrounds the screens: start, navigation and history, login, lists without
 * content, and code or answers that fail to arrive. Each test opens an address in a simulated
 * mall, usually after forcing, holding or rewriting an answer, and checks both what the user sees
 * and which requests were sent. A forced answer is used up by a set number of requests, one by
 * default, after which the normal answer returns; many tests rely on this to show a recovery.
 * Routes, clocks and storage are prepared before the page opens, since the start itself is often
 * what is tested.
 */
import type { Page, Request } from '@playwright/test'
import { listOf } from '../src/shell/utils'
import { ApiTable, button, drawn, expect, go, hold, menuEntry, rewrite, signIn, tap, test } from './app'

const row = /号/

test('the mall opens when its settings are there, and its front page needs less than 130 KB of script and style', async ({
  mall,
  open,
  page,
}) => {
  const loaded: Request[] = []
  // The listener is attached before the page opens, so the first scripts and styles are counted
  // too.
  page.on('requestfinished', (request) => loaded.push(request))
  // The start page has asked once, and the app asks again.
  mall.force(ApiTable.default.store, 'lost', 2)
  await open()
  const again = page.getByRole('alert').filter({ hasText: '轻触屏幕重试' })
  await again.waitFor()
  // What has arrived is not asked for again: on a train every other answer is lost.
  mall.force(ApiTable.default.navbar, 'lost')
  await again.click()
  await expect(page.getByRole('button', { name: '加购' }).first()).toBeVisible()
  const needed = loaded.filter((request) => /\.(js|css)$/.test(request.url()))
  const sizes = await Promise.all(needed.map((request) => request.sizes()))
  // Guards the sum below, which would be 0 and pass if the pattern matched no file.
  expect(needed.length).toBeGreaterThan(1)
  // The sizes are of the bodies as transferred, so compression counts. The limit is 130 × 1024 =
  // 133,120 bytes.
  expect(sizes.reduce((sum, { responseBodySize }) => sum + responseBodySize, 0)).toBeLessThan(130 * 1024)
})

test('Back shows a list as it was left, and a new visit begins anew', async ({ mall, open, page }) => {
  await open('/goods/list?cat_id=36')
  const asked = () => mall.sent(ApiTable.default.goods_list).length
  const rows = page.getByRole('link', { name: row })
  // Each try scrolls to the end, which makes the list load its next part, until more than 25 rows
  // are there. Row 16, used below, then has room above and below it.
  await expect
    .poll(async () => {
      await page.evaluate(() => window.scrollTo(0, document.body.scrollHeight))
      return rows.count()
    })
    .toBeGreaterThan(25)
  const seen = rows.nth(15)
  await seen.scrollIntoViewIfNeeded()
  // The box is measured from the top of the window, so the same y after Back means the same scroll
  // position.
  const place = await seen.boundingBox()
  const before = asked()

  await seen.click()
  await expect(page).toHaveURL(/goods\/detail/)
  await page.goBack()
  await expect(seen).toBeInViewport()
  // With 0 digits the two may differ by less than half a pixel, which leaves room for rounding. An
  // unchanged number of requests shows that the list was kept and not loaded again.
  expect((await seen.boundingBox())?.y).toBeCloseTo(place!.y, 0)
  expect(asked()).toBe(before)
})

for (const [screen, entry, text] of [
  ['/stores/addresses', ApiTable.user.address_list, '还没有收货地址'],
  ['/checkout/online-cart', ApiTable.cart.list, '购物车还是空的哦'],
  ['/goods/cat', ApiTable.default.cat_list, '暂无分类'],
  ['/account/verify', ApiTable.verify_card.list, '没有可用的核销卡'],
] as const)
  test(`nothing in the answer is nothing on ${screen}`, async ({ mall, open, page }) => {
    // An empty list, null and an empty text all have to be read as "nothing", without an error on
    // the screen.
    for (const data of [[], null, '']) {
      // The start asks for categories, too.
      mall.force(entry, { data }, entry === ApiTable.default.cat_list ? 2 : 1)
      await open(screen, { as: 1 })
      await expect(page.getByText(text)).toBeVisible()
      // Leaves the app between rounds. From one address of the app to the same one there would be
      // no new start, and the next forced answer would not be asked for.
      await page.goto('about:blank')
    }
  })

for (const [what, data] of Object.entries({
  nothing: null,
  'no rows': { list: null },
  'empty words': { list: '' },
}))
  test(`a list whose answer holds ${what} says that it is empty`, async ({ mall, open, page }) => {
    mall.force(ApiTable.default.shop_list, { data })
    await open('/stores/shops')
    await expect(page.getByText('没有找到门店')).toBeVisible()
  })

test('a list whose rows are no rows says so, and can be asked for again', async ({ mall, open, page }) => {
  // The list isn't empty, but its one row is null. That counts as a failed load and not as
  // "nothing here", so a retry is offered; the forced answer is used up by then and the retry gets
  // the real one.
  mall.force(ApiTable.weitao.user_center, { data: { user: {}, list: [null] } })
  await open('/weitao/my_conter/my_conter?user_id=99', { as: 95 })
  await expect(page.getByText('加载失败')).toBeVisible()
  await tap(page, '轻触重试')
  await expect(page.getByRole('article').first()).toBeVisible()
})

test('a menu with gaps, an entry without an address and a price in words leave the screens whole', async ({
  open,
  page,
}) => {
  await rewrite(page, ApiTable.default.navbar, (data) => {
    const [home, cat] = listOf(data.navs)
    // The entries arrive as an object with keys 1 and 4 instead of a list, and the second has no
    // address. Two links are expected: the gaps add none, and the entry without an address still
    // shows.
    Object.assign(data, { navs: { 1: home, 4: { ...cat, new_url: null } } })
  })
  // A price with a comma and a word can't be read as a number; the screen has to show it as
  // written. The void keeps the callback from returning the assigned text.
  await rewrite(page, ApiTable.default.goods_list, ({ list }) => void (list[0]!.price = '1,280.00起'))
  await open()
  await expect(page.getByRole('navigation', { name: '主菜单' }).getByRole('link')).toHaveCount(2)
  await go(page, '/goods/list?cat_id=36')
  await expect(page.getByText('￥1,280.00起')).toBeVisible()
})

test('without a login a screen gives its place to the login screen, and Back does not ask again', async ({
  mall,
  open,
  page,
}) => {
  await open()
  await expect(page.getByRole('navigation', { name: '主菜单' })).toBeVisible()
  // Only the part after "#" changes, so the running app moves to the screen without a new start.
  await page.goto('/#/stores/addresses')
  await expect(page).toHaveURL(/account\/login/)
  await page.goBack()
  await expect(page).toHaveURL(/#\/$/)
  // A single request shows that Back skipped the address screen: the login had taken its place in
  // the history. Were it still there, it would have asked again and led back to the login.
  expect(mall.sent(ApiTable.user.address_list)).toHaveLength(1)
  // A visitor had nothing to lose: the front page is there as before.
  await expect(page.getByRole('button', { name: '加购' }).first()).toBeVisible()
  expect(mall.sent(ApiTable.default.index)).toHaveLength(1)
})

test('a login and a mall store survive a reload; an expired login makes a visitor', async ({
  mall,
  open,
  page,
}) => {
  await page.addInitScript(() => localStorage.setItem('store_id', '2'))
  await open('/stores/addresses', { as: 1 })
  await expect(page.getByText('林小满').first()).toBeVisible()
  await page.reload()
  await expect(page.getByText('林小满').first()).toBeVisible()
  // The last request after the reload carries both member and store, so both were read back from
  // storage.
  expect(mall.requests.at(-1)).toMatchObject({ user_id: 1, store_id: 2 })

  // The mall now expects another token, which makes the stored login an expired one.
  mall.state.members[0]!.access_token = 'another'
  await page.goto('/#/goods/list?cat_id=3')
  // The line before changes only the part after "#", so it takes the reload to start the app with
  // the expired login. The stored login must be gone afterwards and the list open to a visitor.
  await page.reload()
  await expect(page.getByText('洛川红富士苹果')).toBeVisible()
  expect(await page.evaluate(() => localStorage.getItem('user'))).toBeNull()
})

test('a question acts on a tap on its yes and on nothing else', async ({ mall, open, page }) => {
  await open('/stores/shops', { as: 1 })
  await expect(page.getByRole('heading', { name: '门店' })).toBeVisible()
  await page.goto('/#/stores/addresses')
  const remove = page.getByRole('button', { name: '删除' }).first()
  // Both ways of leaving must close the question and keep the screen. Starting from another screen
  // gives Back somewhere to go, so a wrong step would show in the address.
  for (const leave of [() => page.goBack(), () => page.keyboard.press('Escape')]) {
    await remove.click()
    // Focus lies on the dialog itself and not on its yes, so the Enter that follows confirms
    // nothing. The absence of delete requests is checked at the end.
    await expect(page.getByRole('dialog')).toBeFocused()
    await page.keyboard.press('Enter')
    await leave()
    await expect(page.getByRole('dialog')).toBeHidden()
    await expect(page).toHaveURL(/addresses/)
  }
  expect(mall.sent(ApiTable.user.address_delete)).toHaveLength(0)
})

test('a screen of the menu stands where it was left, not where it stood at that step', async ({
  open,
  page,
}) => {
  await open('/goods/cat?cat_id=1')
  const scrolled = () => page.evaluate(() => Math.round(scrollY))
  await menuEntry(page, '首页').click()
  await page.getByRole('button', { name: '同意', exact: true }).click()
  await page.getByText('整点秒杀').waitFor()
  await page.evaluate(() => scrollTo(0, 900))
  await menuEntry(page, '分类').click()
  await menuEntry(page, '首页').click()
  // Returning through the menu adds a new step to the history, yet the screen stands at 900, where
  // it was left.
  await expect.poll(scrolled).toBe(900)
  await page.evaluate(() => scrollTo(0, 100))
  // The history now reads categories, home, categories, home. Two steps back lead to the first
  // visit of home, which was left at 900; the position must still be 100, the last one on that
  // screen.
  await page.goBack()
  await expect(menuEntry(page, '分类')).toHaveAttribute('aria-current')
  await page.goBack()
  await expect(menuEntry(page, '首页')).toHaveAttribute('aria-current')
  // The position is read once and not polled, so the screen has to be drawn first.
  await drawn(page)
  expect(await scrolled()).toBe(100)
})

test('Back closes what lies over the first screen, and then leaves the app', async ({ open, page }) => {
  await open('/goods/detail?id=6')
  const picker = page.getByRole('button', { name: '默认' })
  const choose = page.getByRole('button', { name: /^选择/ })
  await choose.click()
  await picker.waitFor()
  // The picker lies over the very first screen, so Back must close it without leaving the address.
  await page.goBack()
  await expect(picker).toBeHidden()
  await expect(page).toHaveURL(/goods\/detail/)

  await choose.click()
  await picker.waitFor()
  await page.keyboard.press('Escape')
  await expect(picker).toBeHidden()
  // Closing with Escape has to remove the step the picker added to the history. If it stayed, this
  // step back would end on the goods again instead of leaving the app.
  await page.evaluate(() => history.back())
  await expect(page).toHaveURL(/^about:blank/)
})

test('Back takes back a question on the first screen, which stays', async ({ open, page, mall }) => {
  await open('/stores/points-order?scene=2152', { as: 21 })
  await page.getByRole('button', { name: '确认核销' }).click()
  const question = page.getByText('是否确认核销？')
  await expect(question).toBeVisible()
  await page.goBack()
  await expect(question).toBeHidden()
  await expect(page.getByRole('button', { name: '确认核销' })).toBeVisible()
  expect(mall.sent(ApiTable.integral.order.clerk)).toEqual([])
})

test('an address that changes while the app starts is the one that opens', async ({ mall, open, page }) => {
  // The empty function is a placeholder. A promise runs its callback at once, so by the time the
  // page opens this variable holds the function that lets the answer go.
  let answer = () => {}
  mall.force(ApiTable.default.navbar, new Promise<void>((resolve) => (answer = resolve)))
  await open('/stores/shops')
  // The start is still waiting for the menu, so the address changes before a screen is shown. The
  // app has to read it when it is ready and not keep the one it began with.
  await page.goto('/#/goods/search')
  answer()
  await expect(page.getByPlaceholder('搜索商品或店铺')).toBeVisible()
  await expect(page).toHaveURL(/goods\/search/)
})

test('an address that leads nowhere says so and leads back', async ({ open, page }) => {
  await open('/no/such/screen')
  await expect(page.getByText('这个页面还没有开放')).toBeVisible()
  await page.getByRole('button', { name: '返回' }).last().click()
  await expect(page).toHaveURL(/#\/$/)
})

test('what a screen has asked for waits until it is back; its refusal too', async ({ open, page, mall }) => {
  await open('/stores/shops')
  const answer = hold(mall, ApiTable.order.detail)
  const refuse = hold(mall, ApiTable.default.goods_detail)
  await go(page, '/goods/detail?id=999')
  // Leaving before the request is out would test nothing: there has to be a refusal on its way.
  await expect.poll(() => mall.sent(ApiTable.default.goods_detail).length).toBe(1)
  await page.goBack()
  refuse()
  answer()
  // Gives the refusal time to show up in the wrong place. Without it the check for no dialog could
  // pass simply because it came too early.
  await drawn(page)
  await expect(page.getByRole('heading', { name: '门店' })).toBeVisible()
  await expect(page.getByRole('dialog')).toHaveCount(0)
  // Going forward brings the screen back, and only now is its refusal shown. Confirming it leads
  // back to the shops, as there is nothing to show for this goods.
  await page.goForward()
  await expect(page.getByRole('dialog')).toContainText('商品')
  await tap(page, '我知道了')
  await expect(page.getByRole('heading', { name: '门店' })).toBeVisible()
})

test.describe('code that doesn’t come', () => {
  const scripts = /assets\/.*\.js$/

  test('a screen says so and stays; nothing is lost, and the next tap tries again', async ({
    open,
    page,
    mall,
  }) => {
    await open('/goods/quick-buy', { as: 1 })
    await page.getByRole('button', { name: '增加' }).first().click()
    const chosen = page.getByRole('button', { name: '已选商品' })
    // The open screen has its code already, so from here only scripts of screens not yet visited
    // fail.
    await page.route(scripts, (route) => route.abort())
    await tap(page, '立即购买')
    await expect(page.getByText('网络不给力')).toBeVisible()
    // The chosen number is still 1: the failed step neither reloaded the page nor emptied the
    // selection.
    await expect(chosen).toHaveText('1')
    await page.unroute(scripts)
    await tap(page, '立即购买')
    await expect(page).toHaveURL(/checkout\/submit/)
    await expect(page.getByText('总计：')).toBeVisible()
    // One preview in total, so the first tap, which found no code, sent nothing to the mall.
    expect(mall.sent(ApiTable.order.mch_preview)).toHaveLength(1)
  })

  /** Another release has taken the place of the open one, whose files are gone. The next page is of the new one. */
  async function publish(page: Page, gone = scripts) {
    // True while the open page is the outdated one. The files count as gone until a document is
    // loaded, after which they are served again, as those of the new release would be.
    let released = true
    await page.route(gone, (route) => (released ? route.fulfill({ status: 404 }) : route.continue()))
    await page.route(
      (url) => url.pathname === '/',
      async (route) => {
        const answer = await route.fetch()
        const old = await answer.text()
        // Tells a real page load from a request by the running app. The load ends the outdated
        // state and gets the page unchanged; the app's own request gets one naming another main
        // script, from which it can tell that a new release is out.
        if (route.request().resourceType() === 'document') released = false
        return route.fulfill({ response: answer, body: released ? old.replaceAll('main-', 'other-') : old })
      },
    )
  }

  test('after a new release the app starts anew at the wanted address, once', async ({ open, page }) => {
    await open('/goods/list?cat_id=3')
    const apple = page.getByRole('link', { name: /洛川红富士苹果/ }).first()
    await expect(apple).toBeVisible()
    await publish(page)
    // What is fetched beforehand doesn't come either, and nobody notices.
    await page.waitForResponse(/assets\/Cat-/)
    // The code for the goods is gone, so the app reloads itself at the address that was tapped.
    // Back then still leads to the list, so the restart has kept the history in order.
    await apple.click()
    await expect(button(page, '加入购物车')).toBeVisible()
    await expect(page).toHaveURL(/goods\/detail/)
    await page.goBack()
    await expect(apple).toBeVisible()
  })

  test('after a new release nothing that was written goes without a question', async ({ open, page }) => {
    await open('/order/evaluate', { as: 6 })
    await page.getByRole('link', { name: '评价' }).first().click()
    const words = page.getByLabel('评价内容').first()
    await page
      .getByLabel('添加图片')
      .first()
      .setInputFiles({ name: 'nuts.png', mimeType: 'image/png', buffer: Buffer.from('picture') })
    await words.fill('每天一包，刚刚好')
    // Only these files are gone, so the form goes on working until something needs one of them.
    await publish(page, /assets\/(SwiperModal|purify)/)
    const picture = page.locator('.van-uploader__preview-image').first()
    await picture.click()
    const question = page.getByText('商城已更新，刷新后才能继续。还没有提交的内容会丢失。')
    await expect(question).toBeVisible()
    // Refusing the reload keeps the page alive and the review with it; a reload would drop both
    // text and picture.
    await tap(page, '取消')
    await expect(question).toBeHidden()
    await expect(words).toHaveValue('每天一包，刚刚好')

    // Back would lead to it.
    await go(page, '/goods/detail?id=1')
    await tap(page, '取消')
    await expect(page.getByText('内容没有加载出来')).toBeVisible()
    // The goods screen was opened without its missing part. Since the page wasn't reloaded, the
    // form behind it still has its text.
    await page.goBack()
    await expect(words).toHaveValue('每天一包，刚刚好')

    // Pictures are work, too.
    await words.fill('')
    // The text is empty now, so the picture alone has to bring up the question. Agreeing reloads
    // the page, and the picture is gone.
    await picture.click()
    await tap(page, '刷新')
    await expect(picture).toBeHidden()
  })

  test('who opens the mall without its first script is told, and a tap tries again', async ({
    open,
    page,
  }) => {
    // Without the main script nothing of the app runs, so the message and the retry have to come
    // from the start page itself.
    await page.route(/assets\/main-/, (route) => route.fulfill({ status: 404 }))
    await open('/goods/list?cat_id=3')
    const told = page.getByText('网络好像断开了')
    await expect(told).toBeVisible()
    await page.unroute(/assets\/main-/)
    await told.click()
    await expect(page.getByText('洛川红富士苹果')).toBeVisible()
  })
})

for (const [entry, path, told] of [
  [ApiTable.integral.exchange, '/points/exchanges', '还没有兑换过'],
  [ApiTable.default.comment_list, '/goods/detail?id=1', '暂无评价'],
  [ApiTable.miaosha.slot_list, '/miaosha/slots', '暂时没有秒杀活动，去看看别的好物吧'],
] as const)
  test(`an empty list that ${entry} answers means that there is nothing`, async ({ open, page, mall }) => {
    // The data is a bare empty list. The screens have to show their empty text and not fail over
    // fields it doesn't have.
    mall.force(entry, { data: [] })
    await open(path, { as: 1 })
    await expect(page.getByText(told)).toBeVisible()
  })

test.describe('the start', () => {
  test('a closed mall store, damaged storage and a refused record lock nobody out', async ({
    open,
    page,
    mall,
  }) => {
    // Three troubles at once: an unusable store, a refused user record and, after the reload,
    // stored login data that can't be parsed. The first two leave the member signed in; the third
    // makes a visitor who can sign in again.
    await page.addInitScript(() => localStorage.setItem('store_id', '99'))
    mall.force(ApiTable.user.userinfo, { code: 1, msg: '系统繁忙' })
    await open('/stores/addresses', { as: 1 })
    await expect(page.getByText('林小满（公司）')).toBeVisible()
    await expect(page.getByRole('alert')).toBeHidden()

    await page.evaluate(() => localStorage.setItem('user', '{damaged'))
    await page.reload()
    await expect(page.getByLabel('请输入手机号')).toBeVisible()
  })

  test('broken entries cost the menu and the name, until they answer', async ({ open, page }) => {
    const broken = /\/api\/(default\/(navbar|cat-list)|user\/userinfo)$/
    // The body claims success with code 0 while the status is 500, so the status has to decide.
    await page.route(broken, (route) => route.fulfill({ status: 500, json: { code: 0 } }))
    await open('/stores/addresses', { as: 1 })
    await expect(page.getByText('林小满（公司）')).toBeVisible()
    await page.unroute(broken)
    // Moving to another screen is enough to have the missing menu asked for again; no reload is
    // needed.
    await go(page, '/')
    await expect(menuEntry(page, '首页')).toBeVisible()
    await go(page, '/account/centre')
    await expect(page.getByText('林小满').first()).toBeVisible()
  })

  test('settings and a home page that never answer are asked for again', async ({ open, page, mall }) => {
    const { store, index } = ApiTable.default
    const answer = [hold(mall, store), hold(mall, index)]
    // The clock must be in place before the page opens, so that the timers limiting the first
    // requests run on it.
    await page.clock.install()
    await open('/')
    await expect.poll(() => [mall.sent(store).length, mall.sent(index).length]).toEqual([1, 1])
    // Fifteen seconds end the wait for the held answers. The repeated requests are not held, so
    // the page appears although the first ones are still open.
    await page.clock.fastForward(15_000)
    await button(page, '同意').click()
    await expect(page.getByText('整点秒杀')).toBeVisible()
    // Lets the held answers go at the end, so that no request stays open.
    for (const release of answer) release()
  })

  test('what never answers keeps nobody outside, and comes when it does', async ({ open, page, mall }) => {
    const { navbar, cat_list } = ApiTable.default
    // Two requests are held for each entry, so a second try gets no answer either and the start
    // has to go on without them.
    const answer = [navbar, cat_list, ApiTable.user.userinfo].map((entry) => hold(mall, entry, 2))
    await open('/', { as: 1 })
    // Long before these requests are given up.
    await button(page, '同意').click({ timeout: 9000 })
    await expect(menuEntry(page, '首页')).toBeHidden()
    for (const release of answer) release()
    // The late answers are still used: the menu appears by itself on the page that is already
    // open.
    await expect(menuEntry(page, '首页')).toBeVisible()
    await go(page, '/account/centre')
    await expect(page.getByText('林小满').first()).toBeVisible()
  })

  // One answer is plain text and can't be read as JSON, the other repeats the code in its body.
  // Both must lead to the login.
  for (const [how, answer] of Object.entries({
    'by its status alone': { status: 401, body: 'Unauthorized' },
    'by its status, too': { status: 401, json: { code: 401, msg: '', data: null } },
  }))
    test(`an expired login that is told ${how} asks to sign in, also after a reload`, async ({
      open,
      page,
    }) => {
      // Requests that carry a login are refused, and so is the user record; those of a visitor go
      // through. This lets the app start but not use the old login.
      await page.route('**/api/**', (route) =>
        route.request().headers().authorization || route.request().url().includes('userinfo')
          ? route.fulfill(answer)
          : route.continue(),
      )
      await open('/stores/addresses', { as: 1 })
      await expect(page.getByLabel('请输入手机号')).toBeVisible()
      await page.reload()
      await expect(page.getByLabel('请输入手机号')).toBeVisible()
    })

  test('a user record that comes late counts', async ({ open, page, mall }) => {
    const answer = hold(mall, ApiTable.user.userinfo)
    mall.force(ApiTable.user.userinfo, 'lost')
    await open('/account/recharge', { as: 1 })
    await expect(button(page, '立即充值')).toBeVisible()
    // One request for the record is held and one is lost. Both must be out before the held answer
    // is released, or it wouldn't be late.
    await expect.poll(() => mall.sent(ApiTable.user.userinfo).length).toBe(2)
    answer()
    // The balance comes from the late answer and appears on the screen that was already open and
    // usable without it.
    await expect(page.getByText('688')).toBeVisible()
  })

  test('a mall that writes its code as a text opens', async ({ open, page }) => {
    await page.route('**/api/**', async (route) => {
      const response = await route.fetch()
      const answer = (await response.json()) as { code: number }
      // Code 0 arrives as "0". A strict comparison with the number would take each successful
      // answer for a failure.
      await route.fulfill({ response, json: { ...answer, code: String(answer.code) } })
    })
    await open('/stores/addresses', { as: 1 })
    await expect(page.getByText('林小满（公司）')).toBeVisible()
  })

  test('where the mall doesn’t open it says why', async ({ open, page, mall }) => {
    // The refusal holds for one request, so the tap on the message asks again and the mall opens.
    mall.force(ApiTable.default.store, { code: 1, msg: '商城升级中，九点开门' })
    await open()
    await expect(page.getByRole('alert')).toContainText('商城升级中，九点开门')
    await page.getByRole('alert').click()
    await expect(menuEntry(page, '首页')).toBeVisible()
  })
})

test('what a merchant writes lies over nothing else', async ({ open, page, mall }) => {
  // The merchant's block is fixed, fills the window and has a very high z-index. Unless it is kept
  // within the article it covers the back button, and the tap below can't reach it.
  const content =
    '<div style="position:fixed;inset:0;z-index:9999;background:#fff">请输入密码</div><p>正文</p>'
  mall.force(ApiTable.default.article_detail, { data: { title: '公告', content } })
  await open('/stores/shops')
  await go(page, '/live/article?id=1')
  await expect(page.getByText('正文')).toBeAttached()
  await tap(page, '返回')
  await expect(page.getByRole('heading', { name: '门店' })).toBeVisible()
})

test('where cookies are blocked the mall opens, and a login lasts until it is closed', async ({
  open,
  page,
}) => {
  await page.addInitScript(() => {
    // Reading the property itself throws, as in browsers that block storage, so a guard around
    // getItem alone comes too late.
    const get = () => {
      throw new DOMException('Access is denied', 'SecurityError')
    }
    for (const name of ['localStorage', 'sessionStorage'])
      Object.defineProperty(window, name, { get, configurable: true })
  })
  await open('/stores/addresses')
  // Nothing can be stored, so the login has to be held in memory, and it is enough to show the
  // addresses.
  await signIn(page, '13800000001')
  await expect(page.getByText('林小满（公司）')).toBeVisible()
})
