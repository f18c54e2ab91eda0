/*
 * Puts the cart through late, lost and refused answers, and through changes made on a second
 * phone. `hold` keeps an answer back and returns its release, `mall.force` makes a request fail,
 * and in between the tests move from screen to screen as a hurried shopper would. What they
 * compare in the end is the quantity on the page with the one in `mall.state`. The order of steps
 * is the point of each test: a save starts when the cart is left, so its answer has to be arranged
 * before that.
 */
import type { Page } from '@playwright/test'
import type { Mall } from '../demo/mall'
import { ApiTable, drawn, expect, go, hold, tab, tap, test } from './app'

/** What lies in the cart is also changed on other screens, on other phones, and by answers that come late. */

const { cart } = ApiTable
const home = (page: Page) => page.getByRole('link', { name: '首页' })
const line = (page: Page, name: string) => page.getByRole('listitem').filter({ hasText: name })
const amount = (page: Page, name: string) => line(page, name).getByRole('group', { name: '数量' })
const change = (page: Page, name: string, how: '增加' | '减少') =>
  line(page, name).getByRole('button', { name: how }).click()
/** Member 2 has two packets of nuts. */
const nutsOf = (mall: Mall) => mall.state.cart.find((each) => each.member_id === 2 && each.goods_id === 26)!

test('three quick taps on "+" are three pieces, however soon the cart is opened and left', async ({
  open,
  page,
  mall,
}) => {
  // The layout and the empty cart have to be set before the screen is opened, since they decide
  // what it shows: the first '增加' on it then starts from nothing.
  mall.state.stores[0]!.cat_style = 6
  mall.state.cart = []
  await open('/goods/cat', { as: 1 })
  const plus = page.getByRole('button', { name: '增加' }).first()
  const answers = [hold(mall, cart.add_cart), hold(mall, cart.add_cart)]
  const pieces = () => mall.state.cart.reduce((sum, { num }) => sum + num, 0)
  for (let taps = 0; taps < 3; taps++) await plus.click()
  answers[0]!()
  // The second request is looked for after the first has been answered; its own answer is still
  // held when the cart is opened.
  await expect.poll(() => mall.sent(cart.add_cart).length).toBe(2)

  await go(page, '/checkout/cart')
  await expect(page.getByRole('button', { name: '结算' })).toBeVisible()
  const shown = page.getByRole('group', { name: '数量' })
  await expect(shown).toHaveText('1')
  // One more is wanted here, before the other two have come.
  await page.getByRole('button', { name: '增加' }).click()
  // The mall had one piece when the cart was read and one was added there. The two late ones come
  // on top: 1 + 1 + 2 = 4.
  answers[1]!()
  await expect(shown).toHaveText('4')
  await home(page).click()
  await expect.poll(pieces).toBe(4)
})

test('two phones with one cart end with what was last wanted, and each save carries the whole cart', async ({
  open,
  friend,
  page,
  mall,
}) => {
  // One text for the whole cart, in the mall's order, so that lines lost, added or changed all
  // show in a single comparison.
  const pieces = () =>
    mall.state.cart
      .filter(({ member_id }) => member_id === 2)
      .map(({ goods_id, num }) => `${goods_id}: ${num}`)
      .join(', ')
  await open('/checkout/cart', { as: 2 })
  await expect(line(page, '每日坚果')).toBeVisible()

  // The other phone wants five packets of nuts and no croissants, and finds something new.
  const other = await friend(2, '/checkout/cart')
  // The other phone goes from 2 to 5 packets and from 5 to 4 cameras.
  for (let taps = 0; taps < 3; taps++) await change(other, '每日坚果', '增加')
  await change(other, '复古胶片相机', '减少')
  await tap(other, '编辑')
  await line(other, '手工黄油可颂').getByRole('checkbox').click()
  await tap(other, '删除')
  await tap(other, '确定')
  await expect(line(other, '手工黄油可颂')).toBeHidden()
  // Put straight into the mall's state, after both phones have read the cart, so neither screen
  // has shown this line.
  mall.state.cart.push({ id: 999, member_id: 2, goods_id: 27, attr_ids: [1], num: 1 })

  // This phone still shows 2 and makes it 3. That was wanted last and beats the 5, while the four
  // cameras, the missing croissants and the new line are left as the other phone and the mall have
  // them.
  await change(page, '每日坚果', '增加')
  await home(page).click()
  await expect.poll(pieces).toBe('26: 3, 7: 1, 36: 4, 18: 1, 19: 2, 38: 1, 27: 1')
  for (const sent of mall.sent(cart.edit)) {
    // The mall's own goods come in `list`, the merchants' in `mch_list` as groups with a `list`
    // each. Wrapping the first like a group lets both be flattened together.
    const groups = [{ list: JSON.parse(String(sent.list)) }, ...JSON.parse(String(sent.mch_list))]
    const lines = groups.flatMap((group) => group.list as object[])
    // Seven lines at the start, six without the croissants, and seven again with the new one.
    expect(lines).toHaveLength(7)
    const whole = {
      goods_name: expect.any(String),
      unitPrice: expect.any(Number),
      checked: expect.any(Boolean),
    }
    expect(lines).toEqual(lines.map(() => expect.objectContaining(whole)))
  }
})

test('a quantity whose saving was lost is wanted as it was typed, whether or not it had arrived', async ({
  open,
  page,
  mall,
}) => {
  const nuts = nutsOf(mall)
  await open('/checkout/cart', { as: 2 })
  // The quantity climbs from 2 to 3 and on to 4 although neither save is confirmed; on return the
  // page has to show what was typed, not fall back.
  for (const [how, wanted] of [
    ['unanswered', 3],
    ['lost', 4],
  ] as const) {
    await change(page, '每日坚果', '增加')
    // Set after the tap and before leaving, because leaving is what sends the save.
    mall.force(cart.edit, how)
    await home(page).click()
    await expect(page).toHaveURL(/#\/$/)
    await page.goBack()
    await expect(amount(page, '每日坚果')).toHaveText(String(wanted))
  }
  // This departure meets no forced failure, so the quantity finally arrives.
  await home(page).click()
  await expect.poll(() => nuts.num).toBe(4)
})

test('what is wanted while a slow save is on its way is wanted last', async ({ open, page, mall }) => {
  const nuts = nutsOf(mall)
  await open('/checkout/cart', { as: 2 })
  // Both rounds save a 3 slowly and change their mind meanwhile: 2 + 1 - 1 = 2 in the first, 2 + 1
  // + 1 = 4 in the second.
  for (const [how, wanted] of [
    ['减少', 2],
    ['增加', 4],
  ] as const) {
    await change(page, '每日坚果', '增加')
    const saved = hold(mall, cart.edit)
    const saves = mall.sent(cart.edit).length
    await home(page).click()
    // The slow save has to be under way before the cart is opened again, otherwise both changes
    // could go out as one.
    await expect.poll(() => mall.sent(cart.edit).length).toBe(saves + 1)
    await page.goBack()
    await expect(amount(page, '每日坚果')).toHaveText('3')
    await change(page, '每日坚果', how)
    await home(page).click()
    await expect(page).toHaveURL(/#\/$/)
    // The first save is let through after the second departure. If its 3 were taken for the last
    // word, the later wish would be lost.
    saved()
    await expect.poll(() => mall.sent(cart.edit).length).toBe(saves + 2)
    await expect.poll(() => nuts.num).toBe(wanted)
    await page.goBack()
    await expect(amount(page, '每日坚果')).toHaveText(String(wanted))
  }
})

test('a slow save takes nothing out of the cart that is put into it meanwhile', async ({
  open,
  page,
  mall,
}) => {
  const nuts = nutsOf(mall)
  await open('/checkout/cart', { as: 2 })
  await change(page, '每日坚果', '增加')
  const saved = hold(mall, cart.edit)
  // Leaving the cart sends the held save. A save carries the whole cart, so one that landed after
  // the apples were added could leave them out; the adding therefore shows that it is waiting
  // until the save is through.
  await go(page, '/goods/detail?id=1')
  await tap(page, '加入购物车')
  await tap(page, '5斤装')
  await expect.poll(() => mall.sent(cart.edit).length).toBe(1)
  await tap(page, '加入购物车')
  await expect(page.getByText('正在提交')).toBeVisible()
  saved()
  await expect(page.getByText('已加入购物车')).toBeVisible()
  expect(nuts.num).toBe(3)
  await go(page, '/checkout/cart')
  await expect(line(page, '洛川红富士苹果')).toBeVisible()
})

test('a save that fails keeps nobody from settling, deleting or scanning', async ({ open, page, mall }) => {
  // The order inside is fixed: change a quantity so that there is something to save, arrange the
  // failure, then take the step that triggers the save.
  const failing = async (how: 'lost' | { code: number; msg: string }, step: string) => {
    await change(page, '每日坚果', '增加')
    mall.force(cart.edit, how)
    await tap(page, step)
  }
  await open('/checkout/cart', { as: 2 })
  await line(page, '每日坚果').getByRole('checkbox').click()
  await failing({ code: 1, msg: '每日坚果只剩2件了' }, '结算')
  await expect(page).toHaveURL(/checkout\/submit/)
  await page.goBack()
  // The cart shows what the mall has.
  await expect(amount(page, '每日坚果')).toHaveText('2')

  await tap(page, '编辑')
  await line(page, '手工黄油可颂').getByRole('checkbox').click()
  await failing('lost', '删除')
  await tap(page, '确定')
  await expect(line(page, '手工黄油可颂')).toBeHidden()

  // The offline cart has its own state and its own entry for saving, so `failing` does not fit and
  // the same steps are written out.
  mall.state.offlineCart.push({ id: 998, member_id: 2, goods_id: 26, attr_ids: [1], num: 1 })
  await go(page, '/checkout/offline-cart')
  await change(page, '每日坚果', '增加')
  mall.force(cart.cart_offline_edit, 'lost')
  await tap(page, /扫一扫/)
  await expect(page.getByRole('dialog', { name: '扫一扫' })).toBeVisible()
})

test('a login that expires while quantities are saved is asked for', async ({ open, page, mall }) => {
  await open('/checkout/cart', { as: 2 })
  // Something has to be chosen, or settling would stop at the request to choose first.
  await line(page, '每日坚果').getByRole('checkbox').click()
  await change(page, '每日坚果', '增加')
  // Unlike the other failures, a 401 does hold up the settling: the login comes first.
  mall.force(cart.edit, { code: 401, msg: '请先登录' })
  await tap(page, '结算')
  await expect(page.getByLabel('请输入手机号')).toBeVisible()
})

test('a "−" whose answer was lost takes one piece, also when it is tapped again', async ({
  open,
  page,
  mall,
}) => {
  mall.state.stores[0]!.cat_style = 6
  mall.state.cart = []
  await open('/goods/cat', { as: 1 })
  const pieces = () => mall.state.cart.reduce((sum, { num }) => sum + num, 0)
  const shown = page.getByRole('group', { name: '数量' }).first()
  for (let taps = 0; taps < 4; taps++) await page.getByRole('button', { name: '增加' }).first().click()
  // All four pieces have to be in the mall before the '−' is tried, so that the numbers below
  // start from 4.
  await expect.poll(pieces).toBe(4)
  const minus = page.getByRole('button', { name: '减少' }).first()
  mall.force(cart.sub_cart, 'unanswered')
  await minus.click()
  await expect(page.getByText(/网络不给力/)).toBeVisible()
  await expect(shown).toHaveText('4')
  await minus.click()
  await expect(shown).toHaveText('3')
  await expect.poll(() => mall.sent(cart.sub_cart).length).toBe(2)
  // Two requests went out but one piece is gone, 4 - 1 = 3. Counting both would leave 2.
  expect(pieces()).toBe(3)
})

test.describe('pieces of which the mall has not heard yet', () => {
  const tapThreeTimes = async (page: Page) => {
    for (let taps = 0; taps < 3; taps++) await page.getByRole('button', { name: '增加' }).first().click()
  }
  test.beforeEach(async ({ open, mall }) => {
    mall.state.stores[0]!.cat_style = 6
    mall.state.cart = []
    await open('/goods/cat', { as: 1 })
  })

  test('are bought, too, with what was changed in the cart meanwhile', async ({ page, mall }) => {
    // The first hold covers one tap and the second the other two, so the pieces can be released in
    // two parts.
    const answers = [hold(mall, cart.add_cart), hold(mall, cart.add_cart, 2)]
    await tapThreeTimes(page)
    await go(page, '/checkout/cart')
    answers[0]!()
    await page.getByRole('checkbox').first().click()
    await page.getByRole('button', { name: '增加' }).click()
    await tap(page, '结算')
    // Settling has to wait for the two pieces still held; going on without them would buy too few.
    // With the one added in the cart it makes 3 + 1 = 4.
    await expect(page.getByText('正在结算')).toBeVisible()
    answers[1]!()
    await expect(page.getByText('×4', { exact: true })).toBeVisible()
  })

  test('count in every list', async ({ page, mall }) => {
    const plus = page.getByRole('button', { name: '增加' })
    const goods = page.getByRole('article').filter({ has: plus }).first()
    const shown = goods.getByRole('group', { name: '数量' })
    // Has to be called before the step that causes the answer, since it sees just the responses
    // that come after it.
    const heard = (entry: string) => page.waitForResponse((response) => response.url().includes(entry))

    const answers = [hold(mall, cart.add_cart), hold(mall, cart.add_cart, 2)]
    await tapThreeTimes(page)
    await goods.getByRole('link').first().click()
    await expect(page.getByRole('button', { name: '加入购物车' })).toBeVisible()
    const first = heard(cart.add_cart)
    answers[0]!()
    // Waits for the whole body and then for the page to draw, so the first piece is settled before
    // the list is opened again.
    await (await first).finished()
    await drawn(page)
    const read = heard(ApiTable.default.goods_list)
    await page.goBack()
    await expect(shown).toHaveText('3')
    // Released while the list may still be loading. Whether its numbers include the last two
    // pieces or not, the row must neither drop them nor count them twice.
    answers[1]!()
    await read
    await drawn(page)
    await expect(shown).toHaveText('3')

    // Choosing the category again loads it again.
    const answer = hold(mall, cart.add_cart, 3)
    await tapThreeTimes(page)
    await tab(page, '时令鲜果').click()
    // Three pieces are known and three more are held; after the release the row reads 3 + 3 = 6.
    await expect(shown).toHaveText('3')
    answer()
    await expect(shown).toHaveText('6')
  })
})
