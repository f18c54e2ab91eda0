/*
 * Follows applications for a shop, as a supplier and for a pick-up point, from the form to the
 * decision. The tests play both sides: the member fills in forms on the page, and functions such
 * as decideApplication change the mall's state as the office would. The page learns of a decision
 * when toFront brings the app back to the foreground. Answers that are lost, refused or held back
 * check that the screen neither invents nor forgets an application.
 */
import type { Page } from '@playwright/test'
import { decideApplication } from '../demo/mall/state/applications'
import { regions } from '../demo/mall/state/regions'
import { admitSupplier, openPickupPoint } from '../demo/merchant-office/state/applicants'
import { ApiTable, button, dialog, expect, go, hold, rewrite, tap, test, toFront } from './app'

const { mch, supplier, user } = ApiTable

/**
 * The picture is kept in memory, so the uploads need no file on disk.
 */
const dot = Buffer.from(
  'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==',
  'base64',
)
const picture = (name: string) => ({ name, mimeType: 'image/png', buffer: dot })

/** Somebody comes back to the app, where others may have been at work. */

async function chooseArea(page: Page) {
  // The order matters, because the cities depend on the province and the districts on the city.
  await page.getByLabel('省', { exact: true }).selectOption('河南省')
  await page.getByLabel('市', { exact: true }).selectOption('洛阳市')
  await page.getByLabel('区', { exact: true }).selectOption('西工区')
}

test('a shop is applied for, refused, applied for again and opened', async ({ open, page, mall }) => {
  await open('/account/centre', { as: 86 })
  await page.getByText('商家入驻').click()
  await page.getByLabel('联系人').fill('白小棠')
  await page.getByLabel('联系电话').fill('13800000086')
  await page.getByLabel('店铺名称').fill('棠下铺子')
  await page.getByLabel('详细地址').fill('中州中路6号')
  await page.getByLabel('客服电话').fill('13800000086')
  await chooseArea(page)
  await page.getByLabel('省', { exact: true }).selectOption('上海市')
  // Another province clears the city, whose value goes back to '0'. The area is therefore chosen
  // again in full.
  await expect(page.getByLabel('市', { exact: true })).toHaveValue('0')
  await chooseArea(page)
  // The third picture is left out on purpose, so that sending the form can be refused for it
  // further down.
  for (const label of [/营业执照/, /人像面/]) await page.getByLabel(label).setInputFiles(picture('a.png'))
  // A picture that the mall refuses leaves the old one where it is.
  const licence = page.getByRole('img', { name: '营业执照' })
  await expect(licence).toBeVisible()
  // Remembered before the next upload fails, to prove that the same picture is still there and not
  // merely some picture.
  const address = (await licence.getAttribute('src'))!
  mall.force(ApiTable.default.upload_image, { code: 1, msg: '图片无法识别' })
  await page.getByLabel(/营业执照/).setInputFiles(picture('blurred.png'))
  await expect(page.getByText('图片无法识别')).toBeVisible()
  await expect(licence).toHaveAttribute('src', address)
  await page.goBack()
  await tap(page, '继续编辑')
  await tap(page, '提交')
  // The agreement is asked for first. The missing picture is only mentioned once the box is
  // ticked.
  await expect(page.getByText('请先阅读并同意《入驻协议》')).toBeVisible()
  await tap(page, '《入驻协议》')
  await tap(dialog(page), '同意')
  await expect(page.getByRole('checkbox')).toBeChecked()
  await tap(page, '提交')
  await expect(page.getByText('请上传全部证件照片')).toBeVisible()
  await page.getByLabel(/国徽面/).setInputFiles(picture('b.png'))

  // The answer is lost, but the application is there.
  mall.force(mch.apply.submit, 'unanswered')
  await tap(page, '提交')
  await expect(page.getByText('审核中', { exact: true })).toBeVisible()
  await tap(page, '查看提交内容')
  await expect(page.getByRole('textbox', { name: '店铺名称' })).toHaveValue('棠下铺子')
  // While the application waits, its content can be looked at but not sent again.
  await expect(button(page, '提交')).toHaveCount(0)
  await tap(page, '查看审核结果')

  const application = mall.state.applications.at(-1)!
  const remark = '店铺名称过于简单'
  decideApplication(mall.state, application.id, { status: 2, remark, transfer_rate: '' })
  // The decision was made outside the page, which rereads the application on coming to the front,
  // without a reload.
  await toFront(page)
  await expect(page.getByText(remark)).toBeVisible()
  await tap(page, '重新提交')
  // The form is filled from the refused application, region included; 410303 is the district
  // chosen at the start.
  await expect(page.getByLabel('区', { exact: true })).toHaveValue('410303')
  await page.getByLabel('店铺名称').fill('白小棠的铺子')
  await button(page, '重新提交').dblclick()
  await expect(dialog(page)).toContainText('申请已提交')
  await tap(page, '我知道了')
  await expect(page.getByText('审核中', { exact: true })).toBeVisible()
  // A second request from the double click would raise this number.
  expect(mall.sent(mch.apply.submit)).toHaveLength(3)
  // Sending again changes the member's application instead of adding another.
  expect(mall.state.applications.filter(({ member_id }) => member_id === 86)).toHaveLength(1)

  const again = mall.state.applications.at(-1)!
  decideApplication(mall.state, again.id, { status: 1, remark: '欢迎', transfer_rate: '5' })
  await toFront(page)
  await expect(page.getByText('审核通过')).toBeVisible()
  await go(page, '/account/centre')
  await page.getByText('商家中心').click()
  await expect(page.getByText('商品管理')).toBeVisible()
})

test('a refused application is sent anew as it stands, however often', async ({ open, page, mall }) => {
  // A function rather than a value, so that each use reads the state as it is at that moment.
  const application = () => mall.state.applications.find(({ member_id }) => member_id === 84)!
  const refuse = (remark: string) =>
    decideApplication(mall.state, application().id, { status: 2, remark, transfer_rate: '' })
  // The first tap opens the form with the old content and the second sends it unchanged. Both
  // buttons have the same name.
  async function sendAnew() {
    await tap(page, '重新提交')
    await tap(page, '重新提交')
  }
  await open('/merchant-office/apply', { as: 84 })
  for (const remark of ['请先致电招商部', '还没有接到您的电话']) {
    // The application arrives though its answer doesn't, so each round has to end in the waiting
    // state.
    mall.force(mch.apply.submit, 'unanswered')
    await sendAnew()
    await expect(page.getByText('审核中', { exact: true })).toBeVisible()
    refuse(remark)
    await toFront(page)
    await expect(page.getByText(remark)).toBeVisible()
  }

  // The office is faster than the phone, which never sees the application wait.
  const showInfo = hold(mall, mch.apply.info)
  await sendAnew()
  await expect(dialog(page)).toContainText('申请已提交')
  // Makes sure that the new application has arrived and is waiting before the office refuses it.
  // Otherwise the refusal could hit the previous one.
  expect(application().review_status).toBe(0)
  refuse('电话无人接听')
  // Only now does the phone get to read the application, and the first thing it reads is the
  // refusal. Its remark has to be shown even though the page never saw the waiting state.
  showInfo()
  await tap(page, '我知道了')
  await expect(page.getByText('电话无人接听')).toBeVisible()
})

test('an application that could not be read looks like none on no screen', async ({ open, page, mall }) => {
  const screens = [
    ['/merchant-office/apply', mch.apply.info],
    ['/merchant-office/supplier', supplier.apply_info],
    ['/merchant-office/pickup-point', user.shop_apply_info],
  ] as const
  await open('/account/centre', { as: 85 })
  for (const [path, entry] of screens) {
    // Forced answers are used in the order they are set: the refusal meets the first load, the
    // loss meets the first retry, and the second retry gets the real answer.
    mall.force(entry, { code: 1, msg: '系统维护中' })
    mall.force(entry, 'lost')
    await go(page, path)
    await expect(page.getByText('系统维护中')).toBeVisible()
    await tap(page, '重新加载')
    await expect(page.getByText('网络好像断了')).toBeVisible()
    // An empty form here would invite the member to apply although an application may exist.
    await expect(page.getByLabel('联系电话')).toHaveCount(0)
    await tap(page, '重新加载')
    await expect(page.getByLabel('联系电话')).toBeVisible()
  }
})

test('whoever has sent nothing yet can apply, however the mall writes that', async ({ open, page, mall }) => {
  // Nothing has been sent, yet the mall answers with an application whose fields are null. That
  // has to count as none, so the form must be open for input.
  await rewrite(page, supplier.apply_info, (data) =>
    Object.assign(data!, { apply: { supplier_name: null, review_status: null } }),
  )
  await open('/merchant-office/supplier', { as: 84 })
  for (const field of ['供货商名称', '联系人', '联系电话', '地址']) await page.getByLabel(field).fill('青禾')
  await tap(page, '提交申请')
  await expect(dialog(page)).toContainText('申请已提交')
  expect(mall.sent(supplier.apply_submit)[0]).toMatchObject({ supplier_name: '青禾', remarks: '' })

  await rewrite(page, mch.apply.info, (data) => Object.assign(data, { apply: { review_status: '' } }))
  await go(page, '/merchant-office/apply')
  await expect(button(page, '提交')).toBeVisible()
})

test('a pick-up point that is sent anew keeps its region, in whatever form the mall tells of it', async ({
  open,
  page,
  mall,
}) => {
  // The district is looked up together with the region it belongs to, in the form that the mall
  // uses.
  const region = regions.find(({ district }) => district.id === 410303)!
  const shop = {
    name: '青禾花坊',
    mobile: '13800000084',
    address: '中州中路18号',
    pic_url: '',
    cover_url: '',
  }
  const ids = { province: '410000', city: '410300', district: '410303' }
  // The region comes as an object within data, then beside data with the ids among the other
  // fields, and last as ids inside shop alone. The form has to find district 410303 in all three.
  const answers = [
    { data: { id: 9, shop, district: region }, district: null },
    { data: { id: 9, ...shop, ...ids }, district: region },
    { data: { id: 9, shop: { ...shop, ...ids } }, district: null },
  ]
  await open('/account/centre', { as: 84 })
  for (const answer of answers) {
    // Emptied in each round, so that the point sent in the round before doesn't stand in the way
    // of the next.
    mall.state.merchantOffice.pickupPoints = []
    mall.force(user.shop_apply_info, { code: 2, ...answer })
    await go(page, '/merchant-office/pickup-point')
    await expect(page.getByLabel('区', { exact: true })).toHaveValue('410303')
    await expect(page.getByLabel('名称')).toHaveValue('青禾花坊')
    await tap(page, '重新提交')
    await expect(dialog(page)).toContainText('申请已提交')
    // The forced answer has the id 9 as a number, and the form sends it back as text, along with
    // all three region ids.
    expect(mall.sent(user.shop_apply).at(-1)).toMatchObject({ shop_id: '9', ...ids })
    await tap(page, '我知道了')
    await expect(page).toHaveURL(/centre$/)
  }
})

test('Back asks before a half-filled form is lost', async ({ open, page }) => {
  await open('/account/centre', { as: 80 })
  for (const [path, field] of [
    ['supplier', '供货商名称'],
    ['pickup-point', '名称'],
    ['settings', '店铺名称'],
  ] as const) {
    // Exact, because '名称' is also a part of '店铺名称' and '供货商名称'.
    const typed = page.getByLabel(field, { exact: true })
    await go(page, `/merchant-office/${path}`)
    await expect(typed).toBeVisible()
    // An untouched form is left without a question, even after its content has been loaded.
    await page.goBack()
    await expect(page).toHaveURL(/centre$/)

    await go(page, `/merchant-office/${path}`)
    await typed.fill('青禾')
    await page.goBack()
    // Staying must close the question, keep the text and leave the page able to ask again at the
    // next step back.
    await tap(page, '继续编辑')
    await expect(page.getByText('还没有保存')).toBeHidden()
    await expect(typed).toHaveValue('青禾')
    await page.goBack()
    await tap(page, '离开')
    await expect(page).toHaveURL(/centre$/)
  }
})

test('a supplier is told what is missing, waits, and copies an address', async ({ open, page, mall }) => {
  await open('/merchant-office/supplier', { as: 84 })
  await tap(page, '提交申请')
  await expect(page.getByText('供货商名称不能为空')).toBeVisible()
  await page.getByLabel('供货商名称').fill('青禾苗圃')
  // A single space and a phone number of three digits are accepted by this form and sent as typed,
  // as the request below shows. Only the address is still missing.
  await page.getByLabel('联系人').fill(' ')
  await page.getByLabel('联系电话').fill('138')
  await tap(page, '提交申请')
  await expect(page.getByText('地址不能为空', { exact: true })).toBeVisible()
  await page.getByLabel('地址').fill('伊滨区')
  await button(page, '提交申请').dblclick()
  await tap(dialog(page), '我知道了')
  // The whole list is compared, so the double click may not have sent a second request, nor may
  // the refused tries have sent one.
  expect(mall.sent(supplier.apply_submit)).toEqual([
    { supplier_name: '青禾苗圃', name: ' ', mobile: '138', address: '伊滨区', remarks: '' },
  ])
  await expect(button(page, '提交申请')).toHaveCount(0)
  await tap(page, '查看审核结果')
  await expect(page.getByText('申请已提交，正在审核')).toBeVisible()

  admitSupplier(mall.state, mall.state.merchantOffice.suppliers.at(-1)!)
  await toFront(page)
  await tap(page, '复制')
  await expect(page.getByText('复制成功')).toBeVisible()
  // Back closes the result and leaves the form.
  await page.goBack()
  await expect(page.getByText('审核已通过')).toHaveCount(0)
  await expect(page.getByLabel('供货商名称')).toHaveValue('青禾苗圃')
})

test('a pick-up point is applied for, and buyers can choose it', async ({ open, page, mall }) => {
  await open('/account/centre', { as: 84 })
  await page.getByText('申请自提点').click()
  await page.getByLabel('名称').fill('青禾花坊自提点')
  // Too short to pass, unlike in the supplier's form. The landline number with its area code is
  // accepted later.
  await page.getByLabel('联系电话').fill('12345')
  await chooseArea(page)
  await page.getByLabel('详细地址').fill('中州中路18号')
  await tap(page, '保存')
  await expect(dialog(page)).toContainText('联系电话格式不正确')
  await tap(page, '我知道了')
  await page.getByLabel('联系电话').fill('0379-65001234')

  const logo = page.getByLabel(/社区logo/)
  // The ending in capitals is refused although the type says image/png. The count of 1 after the
  // next picture shows that this one was never uploaded.
  await logo.setInputFiles(picture('a.PNG'))
  await expect(page.getByText('文件“a.PNG”类型不符合要求')).toBeVisible()
  await logo.setInputFiles(picture('a.png'))
  await expect.poll(() => mall.sent(ApiTable.default.upload_image)).toHaveLength(1)
  const first = page.getByRole('img', { name: '社区logo' })
  // The form shows the picture from a blob address on the phone, so that address says nothing
  // about what the mall has stored.
  await expect(first).toHaveAttribute('src', /blob/)
  const before = await first.getAttribute('src')
  // A picture that doesn't arrive takes no other one's place.
  mall.force(ApiTable.default.upload_image, 'lost')
  await logo.setInputFiles(picture('b.png'))
  await expect(page.getByText('图片上传出错')).toBeVisible()
  await expect(first).toHaveAttribute('src', before!)

  // The form waits for one that is on its way.
  let arrive = () => {}
  // The upload stays open until arrive is called, which leaves time to press save while it is
  // under way.
  mall.force(ApiTable.default.upload_image, new Promise<void>((arrived) => (arrive = arrived)))
  await logo.setInputFiles(picture('c.png'))
  await tap(page, '保存')
  await expect(page.getByText('正在上传图片')).toBeVisible()
  expect(mall.sent(user.shop_apply)).toEqual([])
  // Saving isn't pressed again: the form goes on by itself as soon as the picture has arrived.
  arrive()
  await expect(dialog(page)).toContainText('申请已提交')
  await tap(page, '我知道了')
  const [sent] = mall.sent(user.shop_apply)
  expect(sent).toMatchObject({ shop_id: '', province: '410000', city: '410300', district: '410303' })
  // No field of the form was filled with coordinates. They have to be sent along all the same, as
  // texts.
  expect(sent).toMatchObject({ latitude: '34.61866', longitude: '112.46403' })
  // What is sent is the path under which the mall keeps the picture, not the blob address of the
  // preview. No cover was chosen, so the logo stands in for it.
  expect(sent!.pic_url).toMatch(/^\/uploads/)
  expect(sent!.cover_url).toBe(sent!.pic_url)

  await expect(dialog(page)).toHaveCount(0)
  await page.getByText('申请自提点').click()
  await expect(button(page, '审核中，去逛逛...')).toBeVisible()
  openPickupPoint(mall.state, mall.state.merchantOffice.pickupPoints.at(-1)!)
  await toFront(page)
  // Once the point is open the waiting button gives way to one for sending it again, with the
  // region still filled in.
  await expect(button(page, '重新提交')).toBeVisible()
  await expect(page.getByLabel('区', { exact: true })).toHaveValue('410303')
  // The other side of the same state: buyers find the point by its name only after it has been
  // opened.
  await go(page, '/stores/pickup')
  const search = page.getByPlaceholder('搜索自提点')
  await search.fill('青禾')
  await search.press('Enter')
  await expect(page.getByText('青禾花坊自提点')).toBeVisible()
})
