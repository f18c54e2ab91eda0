/*
 * Drives the address screens in a browser and compares what they show with what the mall was sent
 * and now holds. `mall.sent` gives the requests of an entry, `mall.state` the records, `rewrite`
 * alters the data of an answer, and `mall.force` sets how a request is answered. A forced answer
 * serves one request, so the next attempt meets the ordinary mall again; several tests build on
 * that order.
 */
import type { Page } from '@playwright/test'
import { ApiTable, expect, go, rewrite, tap, test } from './app'

/** Picks a place on the map service's page. */
async function pick(page: Page, place: string) {
  // The places are in the map service's iframe, which page locators don't enter, hence the frame
  // locator. `first()` is needed because a name matches as part of a longer one. Waiting for the
  // map to go makes sure that the caller's next step meets the form.
  await page.getByRole('button', { name: '定位' }).click()
  const map = page.frameLocator('iframe')
  await map.getByRole('button', { name: place }).first().click()
  await map.getByRole('button', { name: '确定' }).click()
  await expect(page.getByTitle('地图')).toBeHidden()
}

/**
 * `hasText` matches a part of the row's text, so a name must not occur in another row's text.
 */
const row = (page: Page, name: string) => page.getByRole('listitem').filter({ hasText: name })
/**
 * Counts over the whole page, which shows that a new default replaces the old one instead of
 * joining it.
 */
const defaults = (page: Page) => page.getByRole('radio', { checked: true })

test('an address is picked on the map, saved, made the default, edited and deleted', async ({
  open,
  page,
  mall,
}) => {
  await open('/stores/addresses', { as: 1 })
  await page.getByText('新增收货地址').click()
  const save = page.getByRole('button', { name: '保存' })

  // Every check in its turn; nothing is sent before all is there.
  const steps: [string, () => Promise<unknown>][] = [
    ['请填写收货人', () => page.getByLabel('收货人').fill('林妈妈')],
    ['请输入手机号', () => page.getByLabel('手机号').fill('12300000000')],
    ['手机号格式不正确', () => page.getByLabel('手机号').fill('13900000008')],
    ['请选择所在地区', () => pick(page, '新区图书馆')],
  ]
  // Saves first and fills afterwards, so each complaint is seen while its field is still wrong.
  // The number 12300000000 has eleven digits but a 2 in second place: it answers the complaint
  // about a missing number and brings up the one about its form.
  for (const [text, fill] of steps) {
    await save.click()
    await expect(page.getByText(text, { exact: true }).last()).toBeVisible()
    await fill()
  }
  await expect(page.getByLabel('详细地址')).toHaveValue('新区图书馆')
  await page.getByLabel('门牌号').fill('3号楼')
  await save.click()
  await expect(page.getByText('保存成功')).toBeVisible()
  await page.getByRole('button', { name: '我知道了' }).click()

  const added = row(page, '林妈妈')
  await expect(added).toContainText('河南省 洛阳市 洛龙区 新区图书馆3号楼')
  await added.getByText('设为默认').click()
  await expect(added).toContainText('默认地址')
  await expect(defaults(page)).toHaveCount(1)

  // The mall's detail already ends in 3号楼 when house_number brings it a second time. The form
  // hides that field for a saved address and must send 新区图书馆3号楼, not the house number twice.
  await rewrite(page, ApiTable.user.address_detail, (data) => Object.assign(data, { house_number: '3号楼' }))
  await added.getByRole('link', { name: '编辑' }).click()
  await expect(page.getByRole('switch')).toBeChecked()
  await expect(page.getByLabel('门牌号')).toBeHidden()
  await page.getByLabel('收货人').fill('林外婆')
  await save.click()
  await page.getByRole('button', { name: '我知道了' }).click()
  await expect(row(page, '林外婆')).toContainText('默认地址')
  // The first save of this test is among the requests too, so the edit is the last one.
  expect(mall.sent(ApiTable.user.address_save).at(-1)).toMatchObject({ detail: '新区图书馆3号楼' })

  await row(page, '林外婆').getByRole('button', { name: '删除' }).click()
  await page.getByRole('button', { name: '取消' }).click()
  // Cancelling the question must send nothing at all; checked before the first real deletion,
  // while the list is still empty.
  expect(mall.sent(ApiTable.user.address_delete)).toEqual([])
  // The refused deletion leaves the row in place, which the next click on its button relies on.
  mall.force(ApiTable.user.address_delete, { code: 1, msg: '有未完成的订单' })
  await row(page, '林外婆').getByRole('button', { name: '删除' }).click()
  await page.getByRole('button', { name: '确定' }).click()
  await expect(page.getByText('有未完成的订单')).toBeVisible()
  await row(page, '林外婆').getByRole('button', { name: '删除' }).click()
  await page.getByRole('button', { name: '确定' }).click()
  await expect(row(page, '林外婆')).toBeHidden()
  // Deleting the default address doesn't make another one the default.
  await expect(defaults(page)).toHaveCount(0)
})

test('a place that cannot be read changes nothing of the address', async ({ open, page, mall }) => {
  await open('/stores/address?address_id=2', { as: 1 })
  await expect(page.getByLabel('收货人')).toHaveValue('林小满（公司）')

  // Nobody but the map service's page names a place.
  await page.getByRole('button', { name: '定位' }).click()
  await expect(page.frameLocator('iframe').getByRole('button', { name: '确定' })).toBeVisible()
  // Three messages with a well-formed place but the wrong sender: the page itself, the frame's
  // window under another origin, and the frame's origin with the page as source. The form must
  // match origin and source together. The last two are built by hand because a real postMessage
  // doesn't let its sender choose these fields.
  await page.evaluate(() => {
    const latlng = { lat: 1, lng: 1 }
    const data = { module: 'locationPicker', latlng, poiaddress: '别处', poiname: '别处' }
    postMessage(data, '*')
    const frame = document.querySelector('iframe')!
    const elsewhere = { origin: 'https://elsewhere.example', source: frame.contentWindow }
    for (const from of [elsewhere, { origin: new URL(frame.src).origin, source: window }])
      dispatchEvent(new MessageEvent('message', { data, ...from }))
  })
  // The open map is a step of its own in the history: going back closes it and leaves the form as
  // it was.
  await page.goBack()
  await expect(page.getByRole('dialog', { name: '选择位置' })).toBeHidden()
  await expect(page.getByLabel('收货人')).toHaveValue('林小满（公司）')

  // A lost answer and a refusal must end in the same message, and neither may touch the address.
  for (const how of ['lost', { code: 1, msg: '没有结果' }] as const) {
    mall.force(ApiTable.user.get_area_info, how)
    await pick(page, '牡丹花园小区')
    await expect(page.getByText('没能识别这个位置，请重新选择').last()).toBeVisible()
  }
  // One request for each of the two picks: a failure isn't retried unasked.
  expect(mall.sent(ApiTable.user.get_area_info)).toHaveLength(2)
  // The second record is the one opened by address_id=2. Saving after both failures must send its
  // old place, with the numbers as texts, hence String().
  const { longitude, latitude, detail, district_id } = mall.state.addresses[1]!
  await page.getByRole('button', { name: '保存' }).click()
  await expect(page.getByText('保存成功')).toBeVisible()
  expect(mall.sent(ApiTable.user.address_save)).toMatchObject([
    { longitude: String(longitude), latitude: String(latitude), detail, district_id: String(district_id) },
  ])
})

test('an address in a town without districts is saved and opens again', async ({ open, page, mall }) => {
  const { address_detail, address_save, get_area_info } = ApiTable.user
  // The outer `district` is the answer's record of the whole region, the inner one its third
  // level. Only the latter becomes null; province and city stay.
  const inTown = ({ district }: { district: object }) => Object.assign(district, { district: null })
  await rewrite(page, address_detail, inTown)
  await rewrite(page, get_area_info, inTown)
  await open('/stores/address?address_id=2', { as: 1 })
  await expect(page.getByRole('button', { name: '河南省 洛阳市' })).toBeVisible()
  await pick(page, '新区图书馆')
  // With the answer forced, the test judges what the form sends, whatever the mall would make of a
  // save without a district.
  mall.force(address_save, { code: 0, msg: '保存成功' })
  await page.getByRole('button', { name: '保存' }).click()
  await expect(page.getByText('保存成功')).toBeVisible()
  // The missing district goes out as an empty text, not as null or the district of the former
  // place.
  expect(mall.sent(address_save)).toMatchObject([
    { city_id: '410300', district_id: '', detail: '新区图书馆' },
  ])
})

test('the chosen address follows the book', async ({ open, page }) => {
  const chosen = page.getByRole('button', { name: /已选择/ })
  // Changing the hash moves within the running app. A full load would drop what is held in memory,
  // such as the address chosen before.
  const select = () => page.evaluate(() => (location.hash = '#/stores/select-address'))
  // A heading of the screen underneath: seeing it again shows that choosing an address has led
  // back there.
  const before = page.getByRole('heading', { name: '门店', exact: true })
  await open('/stores/shops', { as: 1 })
  await expect(before).toBeVisible()
  await select()
  await page.getByRole('button', { name: /林爸爸/ }).click()
  await expect(before).toBeVisible()

  await select()
  await expect(chosen).toContainText('林爸爸')
  await page.getByRole('link', { name: '管理' }).click()
  await row(page, '林爸爸').getByRole('link', { name: '编辑' }).click()
  await page.getByLabel('详细地址').fill('小寨西路1号')
  await page.getByRole('button', { name: '保存' }).click()
  await expect(page.getByText('保存成功')).toBeVisible()
  // Back from the dialog is one step, not a second one on top of the form's own.
  await page.goBack()
  await expect(page.getByText('保存成功')).toBeHidden()
  await expect(row(page, '林爸爸')).toContainText('小寨西路1号')
  await page.goBack()
  // The book was loaded again with the edited row, and `showAddresses` swaps the chosen address
  // for the row with the same id, so the new street appears without choosing again.
  await expect(chosen).toContainText('陕西省 西安市 雁塔区 小寨西路1号')

  await page.getByRole('link', { name: '管理' }).click()
  await row(page, '林爸爸').getByRole('button', { name: '删除' }).click()
  await page.getByRole('button', { name: '确定' }).click()
  await expect(row(page, '林爸爸')).toBeHidden()
  await page.goBack()
  // Without a chosen one a checkout takes the default.
  await expect(chosen).toContainText('开元大道218号')
  // The mark has moved to the default and stands on one row.
  await expect(chosen).toHaveCount(1)
})

test('the only address is the default, and what it costs to send there is counted from then on', async ({
  open,
  page,
}) => {
  const coconut = { goods_id: 8, num: 1, attr: [{ attr_group_id: 1, attr_id: 1 }] }
  // The goods travel as JSON inside the query, so they are encoded lest their quotes and brackets
  // break the address.
  const mch_list = JSON.stringify([{ mch_id: 0, goods_list: [coconut] }])
  const checkout = `/checkout/submit?mch_list=${encodeURIComponent(mch_list)}`
  await open(checkout, { as: 6 })
  await tap(page, '我知道了')
  await expect(page.getByText('请先选择收货地址')).toBeVisible()
  // The total without an address. It is 18.90 at the end, so sending to the new address adds 8.00.
  await expect(page.getByText('总计：')).toHaveText('总计：￥10.90')

  await go(page, '/stores/addresses')
  await tap(page, /新增收货地址/)
  await page.getByLabel('收货人').fill('沈知夏')
  await page.getByLabel('手机号').fill('13800000006')
  await pick(page, '新区图书馆')
  await tap(page, '保存')
  await tap(page, '我知道了')
  // Nobody clicked to make it the default; being the only one is enough.
  await expect(row(page, '沈知夏')).toContainText('默认地址')
  await go(page, checkout)
  await expect(page.getByText('新区图书馆')).toBeVisible()
  await expect(page.getByText('总计：')).toHaveText('总计：￥18.90')
})

test('an empty book is one, whether the mall sends a list or none', async ({ open, page }) => {
  // `listOf` turns null into an empty array, so the screen shows its text for an empty book
  // instead of failing.
  await rewrite(page, ApiTable.user.address_list, (data) => Object.assign(data, { list: null }))
  await open('/stores/addresses', { as: 2 })
  await expect(page.getByText('还没有收货地址')).toBeVisible()
})

test('a book that does not load says so and is asked for again on request', async ({ open, page, mall }) => {
  mall.force(ApiTable.user.address_list, 'lost')
  await open('/stores/addresses', { as: 2 })
  await page.getByRole('button', { name: '重新加载' }).click()
  await expect(row(page, '周以宁')).toBeVisible()
  // One request from opening and one from the button; nothing asks again by itself in between.
  expect(mall.sent(ApiTable.user.address_list)).toHaveLength(2)
})

test('a refused book says why; one that was there stays', async ({ open, page, mall }) => {
  const refused = { code: 1, msg: '账号已冻结' }
  // No rows are there yet, so `refused` keeps the reason for the screen to show in place of the
  // list.
  mall.force(ApiTable.user.address_list, refused)
  await open('/stores/addresses', { as: 2 })
  await expect(page.getByText('账号已冻结')).toBeVisible()
  await tap(page, '重新加载')
  await expect(row(page, '周以宁')).toBeVisible()
  await page.getByRole('link', { name: '编辑' }).first().click()
  await expect(page.getByLabel('收货人')).toBeVisible()
  // Going back activates the book's screen, which loads again. This time rows are there, so the
  // same refusal passes as a toast and the rows stay.
  mall.force(ApiTable.user.address_list, refused)
  await page.goBack()
  await expect(page.getByText('账号已冻结')).toBeVisible()
  await expect(row(page, '周以宁')).toBeVisible()
})

test('an address whose saving was not answered is in the book once', async ({ open, page, mall }) => {
  await open('/stores/addresses', { as: 1 })
  // Waits for the book's rows, whether their edit control is a button or a link, before the new
  // address is begun.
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
  const service = page.frameLocator('iframe')
  await service.getByRole('button', { name: '新区图书馆' }).click()
  await service.getByRole('button', { name: '确定' }).click()
  // Here the mall carries out the request and its answer fails to arrive, unlike 'lost' in the
  // next test, after which the change is not there.
  mall.force(ApiTable.user.address_save, 'unanswered')
  await tap(page, '保存')
  await expect(page.getByRole('dialog')).toContainText('保存成功')
  await tap(page, '我知道了')
  await expect(page.getByText('林小雨')).toBeVisible()
  // Exactly one more: the form found the address in the book instead of sending it again.
  expect(mall.state.addresses).toHaveLength(before + 1)
})

test('an edit whose answer was lost is called saved only if the book has it', async ({
  open,
  page,
  mall,
}) => {
  // This is the mall's own record, not a copy, so the last check reads its value after saving. For
  // the same reason `wanted` has to be worked out before.
  const address = mall.state.addresses.find(({ id }) => id === 2)!
  const save = page.getByRole('button', { name: '保存' })
  await open('/stores/addresses', { as: 1 })
  await row(page, '林小满（公司）').getByRole('link', { name: '编辑' }).click()
  // Neither words nor number tell what was changed.
  await page.getByRole('switch').click()
  const wanted = address.is_default ? 0 : 1
  mall.force(ApiTable.user.address_save, 'lost')
  await save.click()
  await expect(page.getByText('网络不给力')).toBeVisible()
  // The change never arrived, so looking in the book must not pass the unchanged address off as
  // saved.
  await expect(page.getByRole('dialog').filter({ hasText: '保存成功' })).toHaveCount(0)
  mall.force(ApiTable.user.address_save, 'unanswered')
  await save.click()
  await expect(page.getByRole('dialog').filter({ hasText: '保存成功' })).toBeVisible()
  expect(address.is_default).toBe(wanted)
})

test('a new address is in the book once, also when nobody could look whether it had arrived', async ({
  open,
  page,
  mall,
}) => {
  const before = mall.state.addresses.length
  await open('/stores/addresses', { as: 1 })
  await page.getByText('新增收货地址').click()
  await page.getByLabel('收货人').fill('林小雨')
  await page.getByLabel('手机号').fill('13800000001')
  await pick(page, '新区图书馆')
  mall.force(ApiTable.user.address_save, 'unanswered')
  // Looking into the book fails as well, so the form can't know that the address has arrived and
  // reports a failure.
  mall.force(ApiTable.user.address_list, 'lost')
  await tap(page, '保存')
  await expect(page.getByText('网络不给力')).toBeVisible()
  await tap(page, '保存')
  await expect(page.getByRole('dialog').filter({ hasText: '保存成功' })).toBeVisible()
  // The second save must recognise the address that the first one had already stored; adding it
  // again would make this before + 2.
  expect(mall.state.addresses).toHaveLength(before + 1)
})
