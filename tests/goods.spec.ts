/*
 * Drives the goods pages in a browser, mostly from opening a page through choosing in the picker
 * to the checkout, the cart or a way back. `mall` is the simulated server behind them: `state`
 * holds its data, `sent` lists the requests that an entry received, and `force` replaces an
 * answer. A forced answer has to be set before the step that asks for it. Results are read from
 * the page, from what the mall received or stored, and from the checkout's URL.
 */
import type { Page } from '@playwright/test'
import { ApiTable, button, expect, go, test } from './app'
import { drag } from './finger'

const { goods_attr_info, goods_detail, goods_poster } = ApiTable.default

/**
 * A locator looks the dialog up anew at each use, so it can be created before the picker is open.
 */
const picker = (page: Page) => page.getByRole('dialog', { name: '选择规格和数量' })
/**
 * Taps the buttons in the given order, so '增加' can stand among the values to raise the quantity. A
 * value that is already chosen would be taken back by another tap. The exact name keeps a value
 * from matching a longer one that contains it.
 */
async function choose(page: Page, ...values: string[]) {
  for (const value of values) await picker(page).getByRole('button', { name: value, exact: true }).click()
}
/** The order request that the checkout was opened with. */
async function bought(page: Page) {
  await page.waitForURL(/mch_list=/)
  // The route and its query stand behind the '#', where `URL.searchParams` wouldn't find them, so
  // the text after the last '?' is parsed instead.
  const query = new URLSearchParams(page.url().split('?').at(-1))
  // Only the first merchant and its first goods are read, which suits orders for a single goods.
  const [{ mch_id, goods_list }] = JSON.parse(query.get('mch_list')!)
  const [{ goods_id, num, attr }] = goods_list
  const names = attr.map((value: { attr_name: string }) => value.attr_name)
  return { mch_id, goods_id, num, names, live_room: query.get('live_room') }
}

test('a goods is bought with its own specification, also after looking at others', async ({
  open,
  page,
  mall,
}) => {
  await open('/goods/detail?id=18&live_room=12')
  // The mall hears what visitors look at, too.
  await expect.poll(() => mall.sent(ApiTable.user.browse)).toEqual([{ id: '18', type: '0' }])
  await button(page, '立即购买').click()
  await choose(page, '特级', '瓷罐')
  await picker(page).getByRole('button', { name: '增加' }).click()
  await button(page, '关闭').click()

  await page.getByRole('tab', { name: '相关推荐' }).click()
  await page.getByRole('link', { name: /洛川红富士/ }).click()
  await button(page, '加入购物车').click()
  await choose(page, '10斤礼盒')
  // The first step back only closes the picker of the second goods; the next one returns to goods
  // 18.
  await page.goBack()
  await expect(picker(page)).toBeHidden()
  await expect(page).not.toHaveURL(/id=18/)
  await page.goBack()

  await expect(page.getByText(/等级:特级\s*包装:瓷罐/)).toBeVisible()
  await button(page, '立即购买').click()
  await expect(picker(page)).toBeVisible()
  // The first tap opened the picker, this one orders. Nothing is chosen again, so the
  // specification and the quantity of 2 must have outlasted the visit to the other goods.
  await button(page, '立即购买').click()
  expect(await bought(page)).toEqual({
    mch_id: 1,
    goods_id: 18,
    num: 2,
    names: ['特级', '瓷罐'],
    live_room: '12',
  })
})

test('price, stock and picture follow the complete choice, and sold-out values can not be chosen', async ({
  open,
  page,
  mall,
}) => {
  await open('/goods/detail?id=21')
  await button(page, '加入购物车').click()
  // The second tap tries to go on from the open picker with nothing chosen, which must name what
  // is missing.
  await button(page, '加入购物车').click()
  await expect(page.getByText('请选择研磨')).toBeVisible()

  await choose(page, '454g')
  await expect(button(page, '意式粉')).toBeDisabled()
  // With only the weight chosen there is no complete specification to ask a price for. The request
  // goes out once the grind is chosen as well.
  expect(mall.sent(goods_attr_info)).toHaveLength(0)
  await choose(page, '手冲粉')
  await expect(picker(page)).toContainText('￥145.00')
  await expect(picker(page)).toContainText('库存43件')
  // Tapping a chosen value takes it back. The choice is incomplete again, so buying is refused and
  // no second price request follows.
  await choose(page, '手冲粉')
  await button(page, '立即购买').click()
  await expect(page.getByText('请选择研磨')).toBeVisible()
  expect(mall.sent(goods_attr_info)).toHaveLength(1)
})

test('where the mall has nothing to say of a goods, nothing is forbidden', async ({ open, page, mall }) => {
  // A regular answer serves as the base, so the page sees unusual values only in the fields
  // replaced below.
  const { data } = await (await page.request.get(`/api${goods_detail}?id=1`)).json()
  const none = { use_attr: null, num: null, attr: '', service_list: null, mch: [], miaosha: [] }
  // `Object.entries` of an array yields its indices as keys, so a list of groups becomes an object
  // with the keys '0', '1' and so on. The page has to read the groups in that form too.
  const groups = { attr_group_list: Object.fromEntries(Object.entries(data.attr_group_list)) }
  mall.force(goods_detail, { data: { ...data, ...none, ...groups } })
  await open('/goods/detail?id=1')
  await expect(page.getByRole('link', { name: '客服' })).toHaveAttribute('href', /to_user_id=mch_1_0/)
  await button(page, '立即购买').click()
  // Both sizes belong to one group, so the second replaces the first and the order names '10斤礼盒'
  // alone.
  await choose(page, '5斤装', '10斤礼盒')
  await expect(picker(page)).toContainText('￥75.90')
  await button(page, '立即购买').click()
  expect(await bought(page)).toMatchObject({ mch_id: 0, num: 1, names: ['10斤礼盒'] })
})

test('a question to customer service costs nothing that was chosen of a campaign’s goods', async ({
  open,
  page,
}) => {
  await open('/pt/goods?gid=1', { as: 1 })
  await button(page, /发起拼团/).click()
  await choose(page, '10斤礼盒')
  // The picker is closed before leaving, so the choice has to outlast both its closing and the
  // visit to another page.
  await button(page, '关闭').click()
  await page.getByRole('link', { name: '客服' }).click()
  await page.waitForURL(/service/)
  await page.goBack()
  await expect(page.getByText(/:10斤礼盒/)).toBeVisible()
})

test('a price that is told on request shows nowhere', async ({ open, page, mall }) => {
  const goods = mall.state.goods.find(({ is_negotiable }) => is_negotiable)!
  // An amount that appears nowhere by chance: the pattern below finds 1280 in it even if it is
  // printed without a currency sign.
  goods.price = 128000
  // This promise never settles, so the checks after the tap see the page while it still waits for
  // the details.
  mall.force(goods_detail, new Promise(() => {}))
  await open(`/goods/list?goods_id=${goods.id}`)
  const link = page.getByRole('link', { name: goods.name })
  await link.click()
  // The goods' name also stands in the list. Waiting for the link to go ensures that the next
  // check finds the name on the goods page.
  await expect(link).toBeHidden()
  await expect(page.getByText(goods.name)).toBeVisible()
  await expect(page.getByText(/1280|￥/)).toHaveCount(0)
})

test('a late answer to an earlier choice changes nothing', async ({ open, page, mall }) => {
  await open('/goods/detail?id=1')
  await button(page, '立即购买').click()
  let answer = () => {}
  // The promise runs its callback at once, so `answer` is set before the first choice is made.
  // Only that choice's answer is held back; the second one gets its price meanwhile.
  mall.force(goods_attr_info, new Promise<void>((resolve) => (answer = resolve)))
  await choose(page, '5斤装')
  // The overlay keeps fingers away; a screen reader's click still arrives.
  await picker(page).getByRole('button', { name: '10斤礼盒' }).dispatchEvent('click')
  await expect(picker(page)).toContainText('￥75.90')
  answer()
  // Resource entries are recorded when a request has finished, so two of them mean that the late
  // answer has arrived. One more frame gives the page time to draw it. Without both waits the last
  // check could pass before the late answer had any chance to do harm.
  await page.waitForFunction(
    (entry) =>
      performance.getEntriesByType('resource').filter(({ name }) => name.includes(entry)).length === 2,
    goods_attr_info,
  )
  await page.evaluate(() => new Promise(requestAnimationFrame))
  await expect(picker(page)).toContainText('￥75.90')
})

test('a price whose answer was lost is there when the picker opens again', async ({ open, page, mall }) => {
  await open('/goods/detail?id=1')
  await button(page, '立即购买').click()
  mall.force(goods_attr_info, 'lost')
  await choose(page, '10斤礼盒')
  await expect(page.getByText('网络不给力')).toBeVisible()
  // Closing keeps the chosen size, so opening the picker again has to ask for the price without
  // another tap on a value.
  await page.keyboard.press('Escape')
  await button(page, '立即购买').click()
  await expect(picker(page)).toContainText('￥75.90')
})

test('the quantity stays within stock and purchase limit', async ({ open, page, mall }) => {
  const field = picker(page).getByLabel('购买数量')
  // Goods 10 may be bought three at a time; of goods 4 there are six.
  await open('/goods/detail?id=10')
  await button(page, '立即购买').click()
  // The quantity starts at 1, so three taps on '增加' ask for 4 and have to stop at 3.
  await choose(page, '默认', '增加', '增加', '增加')
  await expect(page.getByText('数量超过最大限购数')).toBeVisible()
  await expect(field).toHaveValue('3')

  // The rows run in order on the same field, so each starts from the value that the row before
  // left. Too much becomes the limit of 3; nothing or zero becomes 1.
  const typed: [text: string, becomes: string][] = [
    ['2', '2'],
    ['99', '3'],
    ['-1.5', '3'],
    ['', '1'],
    ['0', '1'],
  ]
  for (const [text, becomes] of typed) {
    await field.fill(text)
    await field.blur()
    await expect(field, text).toHaveValue(becomes)
  }

  await open('/goods/detail?id=4')
  await button(page, '立即购买').click()
  await choose(page, '默认')
  // There is no explicit blur here: the tap on the button leaves the field. The 80 must be cut to
  // the stock of 6 before the order is built.
  await field.fill('80')
  await button(page, '立即购买').click()
  expect(await bought(page)).toMatchObject({ goods_id: 4, num: 6 })
  expect(mall.sent(goods_attr_info).at(-1)).toMatchObject({ goods_id: '4', attr_list: '[1]', number: '6' })
})

test('goods go into the cart; a refusal says why, and a lost answer leaves the choice open', async ({
  open,
  page,
  mall,
}) => {
  await open('/goods/detail?id=18', { as: 1 })
  await button(page, '加入购物车').click()
  await choose(page, '特级', '纸罐', '增加')

  // A lost answer leaves open whether the goods arrived, so the picker stays for another try. A
  // refusal by the mall, further down, shows its message and closes the picker.
  mall.force(ApiTable.cart.add_cart, 'lost')
  await button(page, '加入购物车').click()
  // Waits for the request to end; while it is pending, an open picker would prove nothing.
  await expect(page.getByText('正在提交')).toBeHidden()
  await expect(picker(page)).toBeVisible()

  await button(page, '加入购物车').click()
  await expect(page.getByText('已加入购物车')).toBeVisible()
  await expect(picker(page)).toBeHidden()
  expect(mall.state.cart.at(-1)).toMatchObject({ member_id: 1, goods_id: 18, attr_ids: [1802, 1821], num: 2 })

  await button(page, '加入购物车').click()
  mall.force(ApiTable.cart.add_cart, { code: 1, msg: '活动太火爆了' })
  await button(page, '加入购物车').click()
  await expect(page.getByText('活动太火爆了')).toBeVisible()
  await expect(picker(page)).toBeHidden()
})

test('goods for direct purchase go to the checkout, whichever button was tapped', async ({
  open,
  page,
  mall,
}) => {
  await open('/goods/detail?id=20', { as: 1 })
  await button(page, '加入购物车').click()
  await choose(page, '默认')
  await button(page, '加入购物车').click()
  // A page that was opened without a live room hands '0' to the checkout.
  expect(await bought(page)).toMatchObject({ goods_id: 20, live_room: '0' })
  expect(mall.sent(ApiTable.cart.add_cart)).toHaveLength(0)
})

const badge = /返￥/
const memberPrice = /会员价￥/
/**
 * The patterns are looked for in the page's main part. A visitor sees the member price as an
 * offer, while a member with a level sees the price without that label.
 */
const lookers: [who: string, as: number | undefined, id: number, shown: RegExp[], hidden: RegExp[]][] = [
  ['a visitor', undefined, 1, [/￥39.90/, memberPrice, /客服/], [badge]],
  ['a member with a level', 2, 1, [/￥39.90/], [memberPrice, badge]],
  ['a distributor', 3, 1, [badge, memberPrice], []],
  ['goods of a merchant without customer service', 3, 32, [memberPrice, /木作日常/], [badge, /客服/]],
  ['a price on request', 3, 37, [/价格面议/, /联系卖家/], [badge, memberPrice, /立即购买/]],
]
for (const [who, as, id, shown, hidden] of lookers) {
  test(`prices and ways of buying: ${who}`, async ({ open, page, mall }) => {
    await open(`/goods/detail?id=${id}`, { as })
    // Goods are found by position, so the goods with id n must stand at index n − 1. Waiting for
    // the heading matters as well: texts that must be absent are also absent from a page that
    // hasn't loaded.
    await expect(page.getByRole('heading', { name: mall.state.goods[id - 1]!.name })).toBeVisible()
    for (const text of shown) await expect(page.locator('main')).toContainText(text)
    for (const text of hidden) await expect(page.locator('main')).not.toContainText(text)
  })
}

for (const path of ['/goods/detail?id=1', '/pt/goods?gid=1']) {
  test(`${path}: a member whose level the mall hasn’t told yet isn’t taken for somebody without one`, async ({
    open,
    page,
    mall,
  }) => {
    // Member 2 has a level and normally sees no member price label, but a visitor does. While the
    // mall refuses to tell the level, the page must not fall back to the visitor's view.
    mall.force(ApiTable.user.userinfo, { code: 1, msg: '系统繁忙' }, 9)
    await open(path, { as: 2 })
    await expect(page.getByRole('heading', { name: mall.state.goods[0]!.name })).toBeVisible()
    await expect(page.getByText(memberPrice)).toBeHidden()
  })
}

/** Goods with a size that costs what they are offered for, a dearer one, and what is said of the first alone. */
const sizes = [
  ['/goods/detail?id=1', '立即购买', ['5斤装'], ['10斤礼盒'], '会员价￥37.91'],
  ['/pt/goods?gid=1', /发起拼团/, ['5斤装'], ['10斤礼盒'], '会员价￥'],
  ['/book/goods?id=1001', '立即预约', ['周五', '14:00'], ['19:00'], '会员价￥'],
] as const
for (const [path, buy, own, dearer, price] of sizes) {
  test(`${path}: a dearer size isn’t shown beside the member price of another`, async ({ open, page }) => {
    await open(path)
    await expect(page.getByText(price)).toBeVisible()
    await button(page, buy).click()
    await choose(page, ...own)
    await expect(page.getByText(price)).toBeVisible()
    await choose(page, ...dearer)
    await expect(page.getByText(price)).toBeHidden()
    // Only the last of the own values is tapped, because it alone was replaced. In the booking
    // row, 14:00 takes the place of 19:00 while 周五 stays chosen.
    await choose(page, ...own.slice(-1))
    await expect(page.getByText(price)).toBeVisible()
  })
}

test('favourites, visits and coupons are kept for the member', async ({ open, page, mall }) => {
  await open('/goods/detail?id=1', { as: 1 })
  // A function, so that the favourites are read from the mall's state anew at each check.
  const mine = () => mall.state.favorites.filter(({ member_id }) => member_id === 1)
  await button(page, /收藏/).click()
  await button(page, /已收藏/).waitFor()
  expect(mine()).toEqual([{ member_id: 1, goods_id: 1 }])
  await button(page, /已收藏/).click()
  await expect(button(page, /已收藏/)).toBeHidden()
  expect(mine()).toEqual([])
  expect(mall.state.visits[0]).toMatchObject({ member_id: 1, type: 0, id: 1 })

  await page.getByRole('button', { name: /^优惠/ }).click()
  const coupon = (name: string) =>
    page.getByRole('dialog', { name: '优惠券' }).getByRole('listitem').filter({ hasText: name })
  await coupon('新人见面礼').getByRole('button', { name: '立即领取' }).click()
  await expect(coupon('新人见面礼')).toContainText('已领取')
  expect(mall.state.ownedCoupons.at(-1)).toMatchObject({ coupon_id: 1, member_id: 1 })
  // The button can still be tapped although it says that nothing is left. The mall is asked, which
  // makes two requests with the coupon above, and the button keeps its text.
  await coupon('限量秒抢券').getByRole('button', { name: '已抢光' }).click()
  await expect.poll(() => mall.sent(ApiTable.coupon.receive)).toHaveLength(2)
  await expect(coupon('限量秒抢券').getByRole('button', { name: '已抢光' })).toBeVisible()

  await coupon('鲜果专享券').getByRole('link', { name: '查看适用商品' }).click()
  await expect(page.getByRole('listitem').filter({ hasText: '已售' })).toHaveCount(4)
  expect(mall.sent(ApiTable.default.goods_list).at(-1)).toMatchObject({ goods_id: '1,3,6,11', page: '1' })
})

test('comments can be read to the end, and again from the beginning', async ({ open, page }) => {
  await open('/goods/detail?id=1')
  await expect(page.getByRole('article')).toHaveCount(2)
  const panel = page.getByRole('dialog', { name: '全部评价' })
  // The second round shows that reopening starts over: there must again be 26 comments, neither
  // doubled nor cut short.
  for (const time of ['first', 'second']) {
    await test.step(time, () =>
      button(page, /查看全部/)
        .first()
        .click(),
    )
    await expect(panel.getByRole('heading', { name: '宝贝评价(26)' })).toBeVisible()
    // Scrolling to the last comment brings the next ones, which move the end further down. The
    // block is repeated until the closing line shows, and the short timeout keeps each attempt
    // brief.
    await expect(async () => {
      await panel.getByRole('article').last().scrollIntoViewIfNeeded()
      await expect(panel.getByText('- 没有更多了 -')).toBeVisible({ timeout: 200 })
    }).toPass()
    await expect(panel.getByRole('article')).toHaveCount(26)
    await expect(panel.getByRole('article').nth(1)).toContainText(/该用户没有填写评价.*商家回复/)
    await panel.getByRole('button', { name: '关闭' }).click()
  }
  await expect(page.getByRole('article')).toHaveCount(2)
})

test('a goods that is gone leads back; a lost connection can be tried again', async ({
  open,
  page,
  mall,
}) => {
  await open('/goods/list')
  await page.getByRole('link', { name: /水蜜桃/ }).waitFor()
  // The message can be left by its button or by going back. Either way one step must close it and
  // end in the list, not on an empty goods page.
  for (const leave of [() => button(page, '我知道了').click(), () => page.goBack()]) {
    mall.force(goods_detail, { code: 1, msg: '商品已下架' })
    await page.getByRole('link', { name: /水蜜桃/ }).click()
    await page.getByText('商品已下架').waitFor()
    await leave()
    await expect(page.getByRole('dialog')).toBeHidden()
    await expect(page).toHaveURL(/goods\/list/)
  }

  mall.force(goods_detail, 'lost')
  await page.getByRole('link', { name: /水蜜桃/ }).click()
  await button(page, '重新加载').click()
  await expect(page.getByRole('heading', { name: /水蜜桃/, level: 1 })).toBeVisible()
})

test('a link that replaces the goods shows the new one from the start', async ({ open, page }) => {
  await open('/goods/detail?id=18')
  await button(page, '立即购买').click()
  await choose(page, '特级', '瓷罐', '增加')
  // Only the part behind the '#' changes, so the browser doesn't reload the document and state in
  // memory could survive. The new goods must still start with a closed picker and a quantity of 1,
  // not the 2 chosen before.
  await page.evaluate(() => location.replace('#/goods/detail?id=1'))
  await expect(page.getByRole('heading', { name: /洛川红富士/ })).toBeVisible()
  await expect(picker(page)).toBeHidden()
  await button(page, '立即购买').click()
  await expect(picker(page).getByLabel('购买数量')).toHaveValue('1')
})

test.describe('at the top of a goods', () => {
  const modal = (page: Page) => page.getByRole('dialog', { name: '大图' })
  // Drags 240 pixels to the left at the given height: 200 meets the pictures on the page, 400
  // those at full size.
  const swipeLeft = (page: Page, y: number) => drag(page, [300, y], [60, y])
  test.beforeEach(async ({ open, page }) => {
    await open('/goods/list')
    await page.getByRole('link', { name: /洛川红富士/ }).click()
    await expect(page.getByText('1 / 4')).toBeVisible()
  })

  test('its pictures are shown at full size, from the one that was tapped', async ({ page }) => {
    await swipeLeft(page, 200)
    await expect(page.getByText('2 / 4')).toBeVisible()
    await page.getByLabel('放大第 2 张图片').tap()
    await expect(modal(page).locator('img[src*=green-apple]')).toBeInViewport()
    // The swipe is repeated together with its check, in case one doesn't turn the picture.
    await expect(async () => {
      await swipeLeft(page, 400)
      await expect(modal(page).locator('img[src*=basket]')).toBeInViewport({ timeout: 1000 })
    }).toPass()
    await modal(page).locator('img[src*=basket]').tap()
    await expect(modal(page)).toBeHidden()

    await page.getByLabel('放大第 2 张图片').tap()
    await expect(modal(page)).toBeVisible()
    // Going back closes the full-size view first and stays on the goods; only the next step
    // returns to the list.
    await page.goBack()
    await expect(modal(page)).toBeHidden()
    await expect(page).toHaveURL(/goods\/detail/)
    await page.goBack()
    await expect(page).toHaveURL(/goods\/list/)
  })

  test('its video plays over the screen, and stops when the screen is left', async ({ page }) => {
    // Gives the body a style of its own, so the end of the test can tell whether the player
    // removed exactly what it had added.
    await page.evaluate(() => (document.body.style.color = 'teal'))
    const video = page.locator('video')
    const paused = () => video.evaluate((player: HTMLVideoElement) => player.paused)

    await page.getByLabel('播放视频').tap()
    await expect(video).toBeInViewport()
    await expect(modal(page)).toBeHidden()
    // Playback starts asynchronously after the tap, so its state is polled rather than read once.
    await expect.poll(paused).toBe(false)
    await page.getByLabel('关闭视频').tap()
    await expect(video).toBeHidden()
    expect(await paused()).toBe(true)

    await page.getByLabel('播放视频').tap()
    await expect.poll(paused).toBe(false)
    await page.goBack()
    await expect(video).toBeHidden()
    expect(await paused()).toBe(true)

    await page.getByLabel('播放视频').tap()
    await expect.poll(paused).toBe(false)
    // The handle keeps hold of this very element. After the screen changes, the locator may find
    // no video, but the handle can still tell whether the player was stopped.
    const player = await video.elementHandle()
    await go(page, '/stores/shops')
    await expect(page.getByRole('heading', { name: '门店', exact: true })).toBeVisible()
    expect(await player!.evaluate((element) => (element as HTMLVideoElement).paused)).toBe(true)
    await expect(page.locator('body')).toHaveCSS('overflow', 'visible')
    await expect(page.locator('body')).toHaveAttribute('style', 'color: teal;')
  })
})

test('a poster is made again after a lost answer; a browser says how it is saved by hand', async ({
  open,
  page,
  mall,
}) => {
  await open('/goods/detail?id=1')
  const share = async () => {
    await button(page, /分享/).first().click()
    await page.getByText('生成海报').click()
  }
  mall.force(goods_poster, 'lost')
  await share()
  await expect(page.getByText('生成失败')).toBeVisible()

  // The failed attempt must not be kept: sharing again asks the mall anew and gets the poster.
  await share()
  await button(page, '分享海报').click()
  await expect(page.getByText('长按图片保存')).toBeVisible()
})

test('comments whose first answer was lost are not counted as none', async ({ open, page, mall }) => {
  mall.force(ApiTable.default.comment_list, 'lost')
  await open('/goods/detail?id=1')
  // The exact name matters, since a loose one would also match a heading with a number behind it.
  // The number is unknown until an answer arrives, so none may be shown.
  await expect(page.getByRole('heading', { name: '宝贝评价', exact: true })).toBeVisible()
  await expect(page.getByText('暂无评价')).toHaveCount(0)
  await button(page, /查看全部/)
    .first()
    .click()
  await expect(page.getByRole('heading', { name: '宝贝评价(26)' }).first()).toBeVisible()
  // Going back closes the panel. The page now shows its two comments although its own first
  // request was lost, so what the panel loaded serves the page too.
  await page.goBack()
  await expect(page.getByRole('article')).toHaveCount(2)
})
