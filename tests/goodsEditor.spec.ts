/*
 * Drives the merchant's goods editor and goods list in a browser, against a mall whose state the
 * tests hold in their hands. A test prepares or changes `mall.state`, opens a route as a member,
 * acts through visible labels, then checks both the screen and the same state objects. Requests
 * are read back with `mall.sent`, while `mall.force` and `hold` decide how and when an answer
 * arrives. Because the state is live, a saved goods shows up in the object a test already holds,
 * so earlier values have to be copied first. The order of steps matters wherever an answer is
 * held: its release must come after the step it is meant to overtake.
 */
import type { Locator } from '@playwright/test'
import { ApiTable, button, dialog, expect, go, hold, row, tab, tap, test, toFront } from './app'

/**
 * Member id of the merchant in these tests; the shop is looked up through this member's
 * `keeps_mch`.
 */
const as = 80
const { goods } = ApiTable.mch
const { edit } = ApiTable.admin.goods
const pixel = Buffer.from(
  'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==',
  'base64',
)
/** A white line, so wide. */
function bitmap(width: number) {
  // File header and picture header together take 54 bytes, and the pixels follow at once. BMP pads
  // each row to a multiple of four bytes and nothing is padded here, so the width should stay a
  // multiple of four: 2400 gives 7200 bytes.
  const header = Buffer.alloc(54)
  header.write('BM')
  // Keys are byte offsets, values are 32-bit little-endian numbers. Object keys come back as
  // strings, hence `Number(at)` below. For a width of 2400 the file size at offset 2 is 54 + 7200
  // = 7254.
  for (const [at, value] of Object.entries({ 2: 54 + width * 3, 10: 54, 14: 40, 18: width, 22: 1 }))
    header.writeUInt32LE(value, Number(at))
  header.writeUInt16LE(1, 26)
  header.writeUInt16LE(24, 28)
  return Buffer.concat([header, Buffer.alloc(width * 3, 255)])
}
const picture = (name: string) => ({ name, mimeType: 'image/png', buffer: pixel })

test('a merchant adds a goods with two groups of specifications, and a shopper finds it', async ({
  open,
  page,
  mall,
}) => {
  // Triples the timeout, since this one test walks through the editor, the list and the shopper's
  // screen.
  test.slow()
  await open('/merchant-office/goods', { as })
  await tap(page, '添加')
  await page.getByLabel('添加图片').setInputFiles([picture('a.png'), picture('b.png')])
  await page.getByLabel('商品名称').fill('山棉围巾')

  await tap(page, /^商品分类/)
  await tap(page, '服饰鞋包')
  await tap(page, '箱包')
  await tap(page, '确认')
  await expect(button(page, /^商品分类/)).toContainText('箱包')
  await page.getByLabel('成本价').fill('30')
  await page.getByLabel('原价').fill('99')
  // Turns specifications on. From here the stock belongs to the combinations, so the field for the
  // goods itself is locked.
  await page.getByRole('switch').first().click()
  await expect(page.getByLabel('库存')).toBeDisabled()

  for (const [name, values] of [
    ['颜色', ['雾蓝', '米白']],
    ['长度', ['短款', '长款']],
  ] as const) {
    // Enter in the name field makes the group, and only then is there a value field labelled with
    // that name for the inner loop.
    await page.getByLabel('规格名').fill(name)
    await page.getByLabel('规格名').press('Enter')
    for (const value of values) {
      await page.getByLabel(`${name}的规格值`).fill(value)
      await page.getByLabel(`${name}的规格值`).press('Enter')
    }
  }
  // In the order of the rows, the last group changing fastest: 雾蓝 短款 59, 雾蓝 长款 69, 米白 短款 59, 米白 长款
  // 75.5.
  const prices = ['59', '69', '59', '75.5']
  for (const [at, price] of prices.entries()) {
    const combination = page.getByRole('group').nth(at)
    await combination.getByLabel('售价').fill(price)
    // Stocks run 3, 4, 5, 6, so the two rows at 59 can still be told apart when the saved
    // combinations are checked.
    await combination.getByLabel('库存').fill(String(at + 3))
  }

  // Without a detail text nothing is sent.
  await tap(page, '添加')
  await tap(dialog(page), '确认')
  await expect(page.getByText('请添加商品详情图')).toBeVisible()
  await tap(page, /^商品详情图/)
  await page.getByRole('textbox', { name: '商品详情' }).click()
  await page.keyboard.type('山里的棉花')
  await page.getByLabel('图片', { exact: true }).setInputFiles(picture('c.png'))
  // Waits until the picture stands in the text before going back to the form.
  await expect(page.getByRole('textbox', { name: '商品详情' }).locator('img')).toBeVisible()
  await tap(page, '返回')

  // The first answer is lost on its way: the second try is the same goods.
  mall.force(edit, 'unanswered')
  await tap(page, '添加')
  await tap(dialog(page), '确认')
  await expect(page.getByText('可能已经成功')).toBeVisible()
  await tap(page, '添加')
  await tap(dialog(page), '确认')
  await expect(page.getByText('保存成功')).toBeVisible()

  // The list takes the editor's place.
  await expect(tab(page, '仓库中')).toHaveAttribute('aria-selected', 'true')
  // Exactly one row, although the goods was confirmed twice: the try without an answer had reached
  // the mall and must not leave a twin.
  await expect(row(page, '山棉围巾')).toHaveCount(1)
  await row(page, '山棉围巾').getByRole('button', { name: '更多' }).click()
  await tap(page, '上架')
  await expect(page.getByText('上架成功')).toBeVisible()

  const made = mall.state.goods.filter(({ name }) => name === '山棉围巾')
  expect(made).toHaveLength(1)
  // The state counts money in hundredths. The goods itself carries the lowest price of its
  // combinations, 59, which is 5900.
  expect(made[0]).toMatchObject({
    status: 1,
    cat: '箱包',
    price: 5900,
    mch_id: mall.state.members.find(({ id }) => id === as)!.keeps_mch,
  })
  // Dividing by 100 turns 7550 back into the 75.5 that was typed. Order counts here, so a mix-up
  // between rows with equal prices would show in the stock.
  expect(made[0]!.combinations.map(({ price, num }) => [price / 100, num])).toEqual([
    ...[
      [59, 3],
      [69, 4],
    ],
    ...[
      [59, 5],
      [75.5, 6],
    ],
  ])

  // The same goods from the shopper's side: choosing 米白 and 长款 has to lead to the fourth row's
  // price.
  await go(page, `/goods/detail?id=${made[0]!.id}`)
  await tap(page, '立即购买')
  await tap(page, '米白')
  await tap(page, '长款')
  await expect(page.getByText('75.5').first()).toBeVisible()
})

test('an edit changes nothing but what was changed, in the text and beside it', async ({
  open,
  page,
  mall,
}) => {
  // This is the mall's own object, not a copy; saving changes it in place, and the checks at the
  // end rely on that.
  const gift = mall.state.goods.find(({ name }) => name.includes('年货礼盒'))!
  // One size is sold out.
  gift.combinations[1]!.num = 0
  // Copied after the stock was set to 0, so that the sold-out size belongs to what must survive
  // the edit.
  const before = structuredClone(gift)
  await open(`/merchant-office/goods-editor?mch_id=${gift.mch_id}&id=${gift.id}`, { as })
  await page.getByLabel('商品名称').fill('伏牛山中秋礼盒')
  await expect(page.getByLabel('积分赠送')).toHaveValue('20')
  await tap(page, /^商品详情图/)
  const text = page.getByRole('textbox', { name: '商品详情' })
  async function add(words: string) {
    // Clicking the words puts the cursor into that line and End moves it behind the last
    // character, so the typed words follow 发货。 there.
    await text.getByText('四十八小时').click()
    await page.keyboard.press('End')
    await page.keyboard.type(words)
  }
  await add('不包邮')
  // Undo has to take back the typed words without harming the text, because the comparison below
  // covers the whole detail.
  await page.keyboard.press('Control+z')
  await expect(text).not.toContainText('不包邮')
  await add('包邮')
  // Back closes only the text; the form with the new name must still be there to be saved.
  await page.goBack()
  await expect(text).toBeHidden()

  await tap(page, '保存')
  await tap(dialog(page), '取消')
  // Cancelling the question sends no request at all.
  expect(mall.sent(edit)).toEqual([])
  await tap(page, '保存')
  await tap(dialog(page), '确认')
  await expect(page.getByText('保存成功')).toBeVisible()

  // Compares the whole goods, so a field that changed by accident fails the test. Three
  // differences are expected besides the new name: the added words, line breaks between tags that
  // the editor drops, and status 0, which takes an edited goods off sale.
  expect(gift).toEqual({
    ...before,
    name: '伏牛山中秋礼盒',
    detail: before.detail.replace('发货。', '发货。包邮').replaceAll('>\n<', '><'),
    status: 0,
  })
  const [sent] = mall.sent(edit)
  expect(sent!.mch_id).toBe(String(gift.mch_id))
  // The form travels as a JSON string. `toMatchObject` compares array lengths, so the empty
  // objects still demand four rows while saying nothing about their content.
  expect(JSON.parse(String(sent!.form))).toMatchObject({
    ...{ sort: 12, virtual_sales: 260, individual_share: 1, pieces: 3, give_integral: 20, freight_id: 2 },
    checked_attr_list: [{ share_commission_first: '5', member_price_2: 151.2 }, {}, {}, {}],
  })

  // Saving took the goods off sale; it is put back directly in the state so that a shopper can
  // open it.
  gift.status = 1
  // The list replaces the editor after a save. Waiting for it keeps that move from crossing the
  // `go` below.
  await expect(tab(page, '仓库中')).toBeVisible()
  await go(page, `/goods/detail?id=${gift.id}`)
  await expect(page.getByText('坏单包赔')).toBeVisible()
})

test('a value is taken away: the others keep their prices, and carts that held it still open', async ({
  open,
  page,
  mall,
}) => {
  const { state } = mall
  const gift = state.goods.find(({ name }) => name.includes('年货礼盒'))!
  // One cart entry for each combination, so that some entries hold the value about to be removed
  // and others do not.
  for (const { attr_ids } of gift.combinations)
    state.cart.push({ id: state.newId(), member_id: as, goods_id: gift.id, attr_ids, num: 1 })
  await open(`/merchant-office/goods-editor?mch_id=${gift.mch_id}&id=${gift.id}`, { as })
  // Typed before the value is deleted: the price must stay with its combination although the row
  // moves up from fourth to second place.
  await page.getByRole('group', { name: '家庭装 竹篮' }).getByLabel('售价').fill('266')
  await tap(page, '删除纸盒')
  // Both sizes contain 装 in their names, so this counts the remaining rows: one for each size with
  // 竹篮.
  await expect(page.getByRole('group', { name: '装' })).toHaveCount(2)
  await tap(page, '保存')
  await tap(dialog(page), '确认')
  await expect(page.getByText('保存成功')).toBeVisible()
  // 标准装 竹篮 keeps its 19800 and 家庭装 竹篮 has the typed 266, stored as 26600. Rows matched by position
  // would have taken the prices of others.
  expect(gift.combinations.map(({ price }) => price)).toEqual([19800, 26600])

  gift.status = 1
  await expect(tab(page, '仓库中')).toBeVisible()
  // The cart has to open although two entries point to combinations that are gone; those are not
  // shown, the others are.
  await go(page, '/checkout/online-cart')
  await expect(page.getByText('家庭装')).toBeVisible()
  await expect(page.getByText('纸盒')).toHaveCount(0)
})

test('what is sold while a goods is edited stays sold', async ({ open, page, mall }) => {
  const named = (part: string) => mall.state.goods.find(({ name }) => name.includes(part))!
  // Looks the goods up anew at each call, so the numbers are those at the moment of the check.
  const stocks = (part: string) => named(part).combinations.map(({ num }) => num)
  const { mch_id, id } = named('年货礼盒')
  async function save() {
    await tap(page, '保存')
    await tap(dialog(page), '确认')
    await expect(page.getByText('保存成功')).toBeVisible()
  }
  await open(`/merchant-office/goods-editor?mch_id=${mch_id}&id=${id}`, { as })
  await page.getByRole('group', { name: '标准装 竹篮' }).getByLabel('库存').fill('7')
  // Three pieces of each combination are sold while the editor still shows the old stocks.
  for (const each of named('年货礼盒').combinations) each.num -= 3
  await save()
  // Only the second stock was typed, so it becomes 7 as it stands, not 7 − 3. The others keep the
  // sale: the first was 40 when the editor opened, is 37 now, and must not return to 40.
  expect(stocks('年货礼盒')).toEqual([37, 7, 39, 40])

  // A goods without a choice of combinations, where only the price is touched. Its stock falls to
  // 0 meanwhile and must stay there.
  await go(page, `/merchant-office/goods-editor?mch_id=${mch_id}&id=${named('沙地花生').id}`)
  await page.getByLabel('售价').fill('23')
  // The last piece, too.
  named('沙地花生').combinations[0]!.num = 0
  await save()
  expect(stocks('沙地花生')).toEqual([0])
})

test('what is missing comes into view, while every kind of picture is on its way', async ({
  open,
  page,
  mall,
}) => {
  // Holds the answers to three uploads until `answer()` is called, so that the checks in between
  // run while pictures are still under way.
  const answer = hold(mall, ApiTable.default.upload_image, 3)
  await open(
    `/merchant-office/goods-editor?mch_id=${mall.state.members.find(({ id }) => id === as)!.keeps_mch}`,
    { as },
  )
  const gif = Buffer.from('R0lGODlhAQABAIAAAAAAAP///yH5BAEAAAAALAAAAAABAAEAAAIBRAA7', 'base64')
  await page.getByLabel('添加图片').setInputFiles([
    { name: 'IMG_1.JPEG', mimeType: 'image/jpeg', buffer: pixel },
    { name: 'b.gif', mimeType: 'image/gif', buffer: gif },
    { name: 'wide.bmp', mimeType: 'image/bmp', buffer: bitmap(2400) },
  ])
  // The picture 2400 wide is scaled down to 1600. The upload is still unanswered here, so what is
  // shown doesn't depend on the mall.
  await expect(page.getByAltText('商品图片3')).toHaveJSProperty('naturalWidth', 1600)

  // Tries to save and expects one message, together with the field it speaks of: focused and
  // scrolled into view.
  async function expectAsked(words: string, field: Locator) {
    await tap(page, '添加')
    await tap(dialog(page), '确认')
    await expect(page.getByText(words)).toBeVisible()
    await expect(field).toBeFocused()
    await expect(field).toBeInViewport()
  }
  const name = page.getByLabel('商品名称')
  // The name is the first thing asked for, so pictures still on their way already count as chosen.
  await expectAsked('请输入商品名称', name)
  await name.fill('山棉围巾')
  for (const label of ['成本价', '原价', '售价']) await page.getByLabel(label).fill('30')
  await page.getByRole('switch').first().click()
  // Moves the page away first; otherwise the field might be in view without the editor having
  // brought it there.
  await page.getByLabel('商品服务').scrollIntoViewIfNeeded()
  // The stock is locked: it is that of the specifications.
  await expectAsked('商品库存不得为空', page.getByLabel('规格名'))
  // Now the uploads may finish: the percentages disappear, and each of the three files was sent
  // once, in spite of the tries to save.
  answer()
  await expect(page.getByText(/^\d+%$/)).toHaveCount(0)
  expect(mall.sent(ApiTable.default.upload_image)).toHaveLength(3)
})

test('a quick second tap makes no second specification, and takes no second one away', async ({
  open,
  page,
  mall,
}) => {
  const { mch_id, id } = mall.state.goods.find(({ name }) => name.includes('年货礼盒'))!
  await open(`/merchant-office/goods-editor?mch_id=${mch_id}&id=${id}`, { as })
  const groups = page.getByRole('button', { name: /^删除规格/ })
  await expect(groups).toHaveCount(2)
  await page.getByLabel('规格名').fill('颜色')
  // Takes the form around the name field and double-clicks its button. Both clicks carry the same
  // name, yet the groups may only grow from two to three.
  await page
    .locator('form', { has: page.getByLabel('规格名') })
    .last()
    .getByRole('button')
    .dblclick()
  await expect(groups).toHaveCount(3)
  // After the first click the next group moves up under the pointer, where the second click would
  // remove it. Three groups must become two, not one.
  await groups.first().dblclick()
  await expect(groups).toHaveCount(2)
})

test('a picture that fails on its way into the text keeps the goods from being saved without it', async ({
  open,
  page,
  mall,
}) => {
  const { mch_id, id } = mall.state.goods.find(({ name }) => name.includes('年货礼盒'))!
  await open(`/merchant-office/goods-editor?mch_id=${mch_id}&id=${id}`, { as })
  // The promise's function runs at once, so `breakOff` is already the real one when it is called;
  // the empty function only satisfies the type checker until then.
  let breakOff = () => {}
  const broken = new Promise<void>((broke) => (breakOff = broke))
  // The first upload waits for `breakOff` and is then aborted like a lost connection. `times: 1`
  // leaves later uploads alone.
  await page.route(`**${ApiTable.default.upload_image}`, (route) => broken.then(() => route.abort()), {
    times: 1,
  })
  await tap(page, /^商品详情图/)
  await page.getByLabel('图片', { exact: true }).setInputFiles(picture('c.png'))
  await tap(page, '返回')
  await tap(page, '保存')
  await tap(dialog(page), '确认')
  // The question has closed, so saving was confirmed while the picture was still on its way. Only
  // after this may the upload break, or the test would miss the case.
  await expect(page.getByText('确认要保存吗')).toBeHidden()
  breakOff()
  await expect(page.getByText('图片上传出错')).toBeVisible()
  // The button works again, so the merchant can go on, and no edit was sent without the picture.
  await expect(button(page, '保存')).toBeEnabled()
  expect(mall.sent(edit)).toEqual([])
})

test('nobody loses a half-filled goods by a step back', async ({ open, page }) => {
  // Starts on another screen so that there is history behind the goods list.
  await open('/account/centre', { as })
  await go(page, '/merchant-office/goods')
  const name = page.getByLabel('商品名称')
  await tap(page, '添加')
  await expect(name).toBeVisible()
  // Nothing was filled in yet, so Back leads straight to the list without a question.
  await page.goBack()
  await expect(row(page, '年货礼盒')).toBeVisible()

  await tap(page, '添加')
  await name.fill('山棉围巾')
  await tap(page, /^商品详情图/)
  const text = page.getByRole('textbox', { name: '商品详情' })
  await text.fill('山里的棉花')
  // The first Back belongs to the open text and leaves the editor's address as it is.
  await page.goBack()
  await expect(text).toBeHidden()
  await expect(page).toHaveURL(/goods-editor/)
  // Two ways to stay: the button, and another Back while the question is open. After either the
  // question must be able to come again, with the name still filled in.
  for (const stay of [() => tap(page, '继续编辑'), () => page.goBack()]) {
    await page.goBack()
    await expect(page.getByText('还没有保存')).toBeVisible()
    await stay()
    await expect(page.getByText('还没有保存')).toBeHidden()
    await expect(page).toHaveURL(/goods-editor/)
    await expect(name).toHaveValue('山棉围巾')
  }
  // A phone that was busy takes two steps at once.
  await page.evaluate(() => {
    history.back()
    history.back()
  })
  // Even two steps at once must end at the question and not run past it; leaving then leads to the
  // list.
  await tap(page, '离开')
  await expect(row(page, '年货礼盒')).toBeVisible()
})

test('Back closes the wheels before it asks about the goods, also on the first screen of the app', async ({
  open,
  page,
  mall,
}) => {
  const answer = hold(mall, ApiTable.default.upload_image)
  await open(
    `/merchant-office/goods-editor?mch_id=${mall.state.members.find(({ id }) => id === as)!.keeps_mch}`,
    { as },
  )
  // Opens the category wheels while the form is still untouched, so at this moment a step back
  // would lose nothing.
  await tap(page, /^商品分类/)
  const wheels = page.getByRole('dialog')
  await expect(wheels).toBeVisible()
  // Only now something would be lost.
  await page.getByLabel('添加图片').setInputFiles(picture('a.png'))
  const share = page.getByText(/^\d+%$/)
  await expect(share).toHaveCount(1)
  answer()
  await expect(share).toHaveCount(0)
  // A picture was added under the open wheels, so there is something to lose, yet this Back may
  // close only the wheels.
  await page.goBack()
  await expect(wheels).toBeHidden()
  // Asks twice in a row, because staying once must not use up the protection.
  for (let step = 0; step < 2; step++) {
    await page.goBack()
    await tap(page, '继续编辑')
    await expect(page.getByText('还没有保存')).toBeHidden()
  }
  await page.goBack()
  await tap(page, '离开')
  // The editor was the first screen opened, so there is no list to return to and leaving ends on
  // the home screen.
  await expect(page).toHaveURL(/#\/$/)
})

test('whoever leaves before a goods is saved finds it in the list as it is then', async ({
  open,
  page,
  mall,
}) => {
  await open('/merchant-office/goods', { as })
  await row(page, '年货礼盒').getByRole('button', { name: '更多' }).click()
  await page.getByRole('link', { name: '编辑' }).click()
  await page.getByLabel('商品名称').fill('中秋礼盒')
  // Holds the answer to the save, so the merchant leaves while it is still under way.
  const answer = hold(mall, edit)
  await tap(page, '保存')
  await tap(dialog(page), '确认')
  await expect(page.getByText('正在保存')).toBeVisible()
  await page.goBack()
  await tap(page, '离开')
  // The list was loaded before the save was answered and still shows the old name.
  await expect(row(page, '年货礼盒')).toBeVisible()
  // The name 礼盒 fits both the old and the new title, so the count of zero below means the goods
  // has left this tab, not merely changed its name.
  answer()
  // An edited goods waits in the warehouse.
  await expect(row(page, '礼盒')).toHaveCount(0)
})

test('whoever wants to leave while a goods is saved is not kept once it is', async ({ open, page, mall }) => {
  await open('/merchant-office/goods?status=3', { as })
  await tap(row(page, '润手霜'), '更多')
  await page.getByRole('link', { name: '编辑' }).click()
  await page.getByLabel('商品名称').fill('山茶护手霜')
  const answer = hold(mall, edit)
  await tap(page, '保存')
  await tap(dialog(page), '确认')
  await expect(page.getByText('正在保存')).toBeVisible()
  await page.goBack()
  // The question is open when the answer arrives. Nobody taps it: the finished save has to close
  // it and lead to the list by itself.
  await expect(page.getByText('还没有保存')).toBeVisible()
  answer()
  await expect(row(page, '山茶护手霜')).toBeVisible()
})

test('the shelf: words, tabs, and what is tapped there', async ({ open, page, mall }) => {
  await open('/merchant-office/goods', { as })
  await expect(row(page, '年货礼盒')).toBeVisible()
  const field = page.getByLabel('搜索')

  // A word filters from a search or another tab on, and until the field is cleared.
  await field.fill('蒜')
  // No Enter was pressed: changing the tab is enough to apply the word in the field.
  await tab(page, '售罄').click()
  await expect(page.getByRole('article')).toHaveCount(1)
  await expect(row(page, '紫皮独头蒜')).toContainText('库存：0')
  await tap(page, '清空')
  await expect(page.getByRole('article')).toHaveCount(2)
  // Searching with an empty field asks for a word and leaves the list alone.
  await field.press('Enter')
  await expect(page.getByText('请输入关键词')).toBeVisible()

  await tab(page, '出售中').click()
  const honey = row(page, '土蜂蜜')
  await field.fill('蜂蜜')
  await field.press('Enter')
  await expect(page.getByRole('article')).toHaveCount(1)
  await honey.getByRole('button', { name: '更多' }).click()
  await tap(honey, '删除')
  // Answering no keeps the row, which the next step uses. The single delete request counted at the
  // end shows that nothing was sent here.
  await tap(dialog(page), '否')
  mall.force(goods.set_status, 'unanswered')
  await tap(honey, '下架')
  // The answer is lost, but the list is right anyway: the goods is gone from this tab, no network
  // error is shown, and it turns up in the warehouse.
  await expect(page.getByText('没有任何商品哦~')).toBeVisible()
  await expect(page.getByText('网络不给力')).toBeHidden()

  await tab(page, '仓库中').click()
  await honey.getByRole('button', { name: '更多' }).click()
  await tap(honey, '删除')
  await tap(dialog(page), '是')
  await expect(honey).toHaveCount(0)
  expect(mall.sent(goods.delete)).toHaveLength(1)
})

test('a row says what has become of its goods, though it came anew meanwhile', async ({
  open,
  page,
  mall,
}) => {
  const mine = mall.state.goods.find(({ name }) => name.includes('年货礼盒'))!
  await open('/merchant-office/goods?status=4', { as })
  const off = row(page, '年货礼盒').getByText('未上架')
  const more = row(page, '年货礼盒').getByRole('button', { name: '更多' })
  // Takes the goods off sale behind the page's back, brings the page to the front so that the list
  // is renewed, and opens the row's menu for the next step.
  async function takeOff() {
    mine.status = 0
    await toFront(page)
    await expect(off).toBeVisible()
    await more.click()
  }
  await takeOff()
  const answer = hold(mall, goods.set_status)
  await tap(page, '上架')
  // Listening starts before the page comes to the front, otherwise a quick response could be
  // missed.
  const renewed = page.waitForResponse(`**${goods.list}?*`)
  await toFront(page)
  await renewed
  // The list was renewed while the step was unanswered, so the row that was tapped may have been
  // replaced. The answer must still reach the row shown now.
  answer()
  await expect(page.getByText('上架成功')).toBeVisible()
  await expect(off).toHaveCount(0)

  // The list's answer is older than the step, and comes after it.
  await expect(page.getByText('上架成功')).toBeHidden()
  await takeOff()
  let arrive = () => {}
  const arrived = new Promise<void>((come) => (arrive = come))
  const asked = page.waitForRequest(`**${goods.list}?*`)
  await page.route(
    `**${goods.list}?*`,
    async (route) => {
      // Fetches the list at once, while the goods is still off sale, but hands it over only after
      // `arrive()`. The page thus gets an outdated answer after the step has succeeded.
      const response = await route.fetch()
      await arrived
      await route.fulfill({ response })
    },
    { times: 1 },
  )
  await toFront(page)
  // The list request must be out before the tap, or it would not be older than the step.
  await asked
  await tap(page, '上架')
  await expect(page.getByText('上架成功')).toBeVisible()
  arrive()
  await expect(off).toHaveCount(0)

  // A colleague has deleted it.
  await more.click()
  // Deleted in the state while the row is still on the screen; the next tap learns of it, says so,
  // and the row goes.
  mine.is_delete = 1
  await tap(page, '下架')
  await expect(page.getByText('商品不存在')).toBeVisible()
  await expect(row(page, '年货礼盒')).toHaveCount(0)
})

test('who puts goods on sale one by one finds all the others, too', async ({ open, page, mall }) => {
  const { keeps_mch } = mall.state.members.find(({ id }) => id === as)!
  const own = mall.state.goods.filter(({ mch_id }) => mch_id === keeps_mch)
  // Puts all of the shop's goods into the warehouse, so that the list is longer than its first ten
  // rows.
  for (const each of own) each.status = 0
  await open('/merchant-office/goods?status=3', { as })
  const first = page.getByRole('article').first()
  await first.getByRole('button', { name: '更多' }).click()
  await tap(first, '上架')
  await expect(first.getByText('未上架')).toBeHidden()
  await expect(page.getByRole('article')).toHaveCount(10)

  // One goods has left the tab, so the former eleventh is now tenth. Loading on by plain position
  // would skip it, which is why the rows are checked by name and not only counted.
  await page.getByRole('article').last().scrollIntoViewIfNeeded()
  await expect(page.getByRole('article')).toHaveCount(own.length - 1)
  for (const { name } of own.filter(({ status }) => !status)) await expect(row(page, name)).toHaveCount(1)
})

test('an administrator edits a goods of the mall, at the second try too', async ({ open, page, mall }) => {
  const nuts = mall.state.goods.find(({ id }) => id === 26)!
  // Copied because the save rewrites the goods' own list; with two pictures, one drag amounts to
  // reversing them.
  const pics = [...nuts.pics]
  await open('/', { as: 11 })
  await go(page, '/merchant-office/goods-editor?id=26')
  await page.getByAltText('商品图片1').dragTo(page.getByAltText('商品图片2'))
  await page.getByLabel('售价').fill('79.9')
  // The mall refuses the first try. The form has to stay as it was, so that the second needs no
  // new input.
  mall.force(edit, { code: 1, msg: '商品正在参加活动' })
  await tap(page, '保存')
  await tap(dialog(page), '确认')
  await expect(page.getByText('商品正在参加活动')).toBeVisible()
  await tap(page, '保存')
  await tap(dialog(page), '确认')
  await expect(page).toHaveURL(/#\/$/)
  // Without a `mch_id` the goods belongs to the mall itself and stays on sale after the edit,
  // unlike a merchant's, which goes to status 0.
  expect(nuts).toMatchObject({ price: 7990, status: 1, cat: '坚果蜜饯', pics: pics.reverse() })
  // Both tries send the same single category; the refused one must not leave a second entry
  // behind.
  expect(mall.sent(edit).map(({ form }) => JSON.parse(String(form)).cats)).toEqual([
    [nuts.cat_id],
    [nuts.cat_id],
  ])

  // A new goods of the mall is put on sale directly, hence the other button, and has no shop
  // categories to choose from.
  await go(page, '/merchant-office/goods-editor')
  await expect(button(page, '上架')).toBeVisible()
  await expect(button(page, /^店铺分类/)).toHaveCount(0)
})

test('goods are edited by those whose they are', async ({ open, page }) => {
  // The member keeps another shop, so the editor refuses and leads home once the message is read.
  await open('/merchant-office/goods-editor?mch_id=1&id=2001', { as })
  await expect(page.getByText('您没有管理该店铺的权限')).toBeVisible()
  await tap(page, '我知道了')
  await expect(page).toHaveURL(/#\/$/)
})

test('a merchant whose mall has no categories reads so', async ({ open, page, mall }) => {
  // An empty list is a valid answer, and the wheels must explain it instead of opening with
  // nothing in them.
  mall.force(goods.cat, { data: [] })
  await open('/merchant-office/goods', { as })
  await tap(page, '添加')
  await tap(page, /^商品分类/)
  await expect(dialog(page)).toContainText('您暂未设置分类')
})
