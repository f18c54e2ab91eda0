/*
 * Follows a buyer's request for a refund or an exchange from the form to the returned money, with
 * the pictures that go with it. The screens are driven in a browser; the seller's decisions are
 * made by calling functions on the mall's state, whose objects the tests keep and read again.
 * Between them stand direct checks of the rules for choosing files. Several tests delay or refuse
 * an answer to see what the form keeps and where it leads.
 */
import { ownCoupon } from '../demo/mall/state/coupons'
import { decideRefund, receiveReturn } from '../demo/mall/state/refunds'
import { refusalOf, sift } from '../src/shell/forms/chosenFiles'
import { ApiTable, expect, go, hold, test } from './app'

const as = 6
const { order, group } = ApiTable
const pixel = Buffer.from(
  'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==',
  'base64',
)
/**
 * Gives the form of a file that Playwright can upload from memory. The type is image/png whatever
 * the name says.
 */
const picture = (name: string, buffer = pixel) => ({ name, mimeType: 'image/png', buffer })

test('a refund from the request to the money', async ({ open, page, mall }) => {
  // Triples the time limit, as this one test walks through the whole course.
  test.slow()
  const { state } = mall
  const sold = state.orders.find(({ id }) => id === 109)!
  const coupon = ownCoupon(state.coupons[0]!, as, state.newId(), state.now())
  state.ownedCoupons.push(Object.assign(coupon, { used: true }))
  // The order gets 300 points and a coupon marked as used, so that the end of the test can see
  // both given back.
  Object.assign(sold, { payment: 3, points: 300, user_coupon_id: coupon.id })
  await open('/order/detail?id=109', { as })
  await page.getByRole('link', { name: '申请售后' }).click()
  await expect(page.getByText('可退金额')).toContainText('￥199.00')

  // Each kind of request keeps its own words.
  await page.getByLabel('退款原因').fill(' 背带有点短 ')
  await page.getByRole('tab', { name: '换货' }).click()
  // The exchange form is submitted empty: the reason typed under 退款 must not count for it.
  await page.getByRole('button', { name: '提交' }).click()
  await expect(page.getByText('请填写换货说明')).toBeVisible()
  await page.getByRole('tab', { name: '退款' }).click()
  await page
    .locator('input[type=file]')
    .first()
    .setInputFiles([picture('a.png'), picture('b.png')])
  await page.getByRole('button', { name: '提交' }).dblclick()
  await expect(page.getByText('申请已提交')).toBeVisible()
  await page.getByRole('button', { name: '我知道了' }).click()

  await expect(page.getByRole('tab', { name: '售后' })).toHaveAttribute('aria-selected', 'true')
  const request = page.getByRole('article').first()
  await expect(request).toContainText('等待卖家同意')
  // The double click may send one request, so nothing is left in `more`. The description arrives
  // without the spaces typed around it.
  const [sent, ...more] = mall.sent(order.refund)
  expect(more).toEqual([])
  expect(sent).toMatchObject({
    type: '1',
    order_detail_id: String(sold.lines[0]!.id),
    desc: '背带有点短',
    orderType: 'STORE',
  })
  expect(JSON.parse(String(sent!.pic_list))).toHaveLength(2)

  const refund = state.refunds.at(-1)!
  // Plays the seller directly on the state; the page learns of it when the request is opened.
  decideRefund(refund, true)
  await request.getByRole('link').click()
  await expect(page.getByText('商家已同意，请寄回商品')).toBeVisible()
  // Submitted without a courier first, to see that the form asks for one.
  await page.getByRole('button', { name: '确认寄回' }).click()
  await expect(page.getByText('请选择快递公司').last()).toBeVisible()
  await page.getByRole('button', { name: '快递公司：' }).click()
  await page.getByRole('button', { name: '飞云物流' }).click()
  await page.getByRole('button', { name: '确认', exact: true }).click()
  await page.getByLabel('运单号：').fill('FY20260001')
  await page.getByRole('button', { name: '确认寄回' }).click()
  await page.getByRole('button', { name: '我知道了' }).click()
  await expect(page.getByText('商品已寄回，等待商家处理')).toBeVisible()
  await expect(page.getByText('FY20260001')).toBeVisible()
  await expect(page.getByRole('button', { name: '确认寄回' })).toHaveCount(0)

  const buyer = state.members[5]!
  const before = { money: Number(buyer.money), integral: Number(buyer.integral) }
  receiveReturn(state, refund)
  // The second call is intended: a return that was received already must not pay again. Money
  // rises by 199 and points by 300, once.
  receiveReturn(state, refund)
  expect(buyer).toMatchObject({ money: before.money + 199, integral: before.integral + 300 })
  expect(coupon.used).toBe(false)
  await page.goBack()
  await expect(request).toContainText('已退款')
  await page.goBack()
  await expect(page.getByText('已申请售后')).toBeVisible()

  // Nothing is left to do with the order.
  await go(page, '/order/list?status=3')
  const ended = page.getByRole('article').filter({ hasText: sold.order_no })
  await expect(ended).toContainText('已退款')
  await expect(ended.getByRole('button')).toHaveCount(0)
  await expect(ended.getByRole('link', { name: /评价|物流/ })).toHaveCount(0)
})

test.describe('choosing pictures', () => {
  // Extensions are compared with their case: JPG is listed, PNG is not, so a.PNG is refused. The
  // size limit is inclusive, 1048576 passes and 1048577 doesn't.
  const rules = { types: ['jpg', 'png', 'JPG'], maxSize: 1048576 }
  const file = (name: string, size = 1) => new File([new Uint8Array(size)], name)

  test('extension and size decide', () => {
    for (const [name, size, refusal] of [
      ['a.b.png', 1048576, undefined],
      ['png', 1, undefined],
      ['大图.png', 1048577, '文件“大图.png”不能超过1M'],
      ['a.PNG', 1, '文件“a.PNG”类型不符合要求'],
      ['png.exe', 1, '文件“png.exe”类型不符合要求'],
    ] as const) {
      expect(refusalOf(file(name, size), rules)).toBe(refusal)
    }
  })

  test('a choice is taken up to the first refused file, and not at all when it is too large', () => {
    const [a, b, c] = [file('a.png'), file('b.gif'), file('c.png')]
    // The numbers are the pictures already there and the most allowed. 3 + 3 fits, but the second
    // file is refused, and c.png behind it is dropped although it is a good one.
    expect(sift([a, b, c], 3, 6, rules)).toEqual({ taken: [a], refusal: '文件“b.gif”类型不符合要求' })
    expect(sift([a, c], 4, 6, rules)).toEqual({ taken: [a, c] })
    // 5 + 2 is more than 6, so not even the one that would fit is taken.
    expect(sift([a, c], 5, 6, rules)).toEqual({
      taken: [],
      refusal: '上传图片数目不可以超过6张，请重新选择',
    })
  })
})

test('evidence is not lost: it goes out with the request, when the mall has all of it, in its order', async ({
  open,
  page,
  mall,
}) => {
  const { upload_image } = ApiTable.default
  await open('/order/refund?id=203&pageType=PINTUAN', { as })
  await page.getByRole('tab', { name: '换货' }).click()
  await page.getByLabel('换货说明').fill('有几颗压坏了')
  const files = page.locator('input[type=file]').last()
  // The first file is one byte over the limit and holds only zeros, so it is no picture that could
  // be made smaller. The good file behind it is not taken either, as the two left below show.
  await files.setInputFiles([picture('big.png', Buffer.alloc(1048577)), picture('a.png')])
  await expect(page.getByText('文件“big.png”')).toBeVisible()
  // Zeros after the picture bring the file to an exact length, by which it is recognised later.
  // The size must not be less than that of `pixel`.
  const sized = (size: number) =>
    picture(`${size}.png`, Buffer.concat([pixel, Buffer.alloc(size - pixel.length)]))
  await files.setInputFiles([sized(100), sized(200), sized(300)])
  const remove = page.getByRole('button', { name: '删除' })
  await remove.nth(1).click()
  await expect(remove).toHaveCount(2)
  // Choosing uploads nothing here; the pictures wait for the request.
  expect(mall.sent(upload_image)).toEqual([])

  // The first upload is held and the second refused, so the failure is known while another upload
  // is still under way.
  const answerFirst = hold(mall, upload_image)
  mall.force(upload_image, { code: 1, msg: '图片无法识别' })
  await page.getByRole('button', { name: '提交' }).click()
  await expect(page.getByText('图片无法识别')).toBeVisible()
  answerFirst()
  await expect(page.getByText('轻触重试')).toBeVisible()
  // With one picture missing, the request itself must not go out.
  expect(mall.sent(order.refund)).toEqual([])

  await page.getByRole('button', { name: '提交' }).click()
  await expect(page.getByText('申请已提交')).toBeVisible()
  const [sent] = mall.sent(order.refund)
  expect(mall.sent(group.order.refund_preview)).toEqual([{ order_id: '203' }])
  expect(sent).toMatchObject({ type: '2', desc: '有几颗压坏了' })
  expect(sent).not.toHaveProperty('orderType')
  // Two uploads at first and one for the retry: the picture that had arrived isn't sent again.
  expect(mall.sent(upload_image)).toHaveLength(3)
  const kept = (JSON.parse(String(sent!.pic_list)) as string[]).map((address) => page.request.get(address))
  const sizes = (await Promise.all(kept)).map(async (answer) => (await answer.body()).length)
  // The lengths tell which files were kept and in what order: 100 and 300, without the removed
  // 200.
  expect(await Promise.all(sizes)).toEqual([100, 300])
  await page.getByRole('button', { name: '我知道了' }).click()
  await expect(page).toHaveURL(/\/pt\/orders\?status=4/)
})

test('a photo of several megabytes goes out with a refund, made smaller', async ({ open, page, mall }) => {
  await open('/order/refund?id=203&pageType=PINTUAN', { as })
  await page.getByLabel('退款原因').fill('有几颗压坏了')
  const photo = await page.evaluate(() => {
    const canvas = Object.assign(document.createElement('canvas'), { width: 1200, height: 1200 })
    const context = canvas.getContext('2d')!
    const noise = context.createImageData(1200, 1200)
    // Random colours hardly compress, which makes the file large. Every fourth byte is the opacity
    // and is set to 255, so that the picture is fully visible.
    for (let at = 0; at < noise.data.length; at++) noise.data[at] = at % 4 === 3 ? 255 : Math.random() * 256
    context.putImageData(noise, 0, 0)
    return canvas.toDataURL('image/png').split(',')[1]!
  })
  const buffer = Buffer.from(photo, 'base64')
  expect(buffer.length).toBeGreaterThan(4_000_000)
  await page.locator('input[type=file]').first().setInputFiles(picture('damage.png', buffer))
  await page.getByRole('button', { name: '提交' }).click()
  await expect(page.getByText('申请已提交')).toBeVisible()
  const [address] = JSON.parse(String(mall.sent(order.refund)[0]!.pic_list)) as string[]
  const kept = await (await page.request.get(address!)).body()
  // The lower bound rules out a picture that was shrunk to almost nothing; the upper one is the
  // limit of 1 MB.
  expect(kept.length).toBeGreaterThan(100_000)
  expect(kept.length).toBeLessThanOrEqual(1_048_576)
})

test('a photo, however small, says nothing of the place where it was taken', async ({ open, page, mall }) => {
  await open('/order/refund?id=203&pageType=PINTUAN', { as })
  await page.getByLabel('退款原因').fill('有几颗压坏了')
  const photo = await page.evaluate(() => {
    const canvas = Object.assign(document.createElement('canvas'), { width: 40, height: 30 })
    return canvas.toDataURL('image/jpeg').split(',')[1]!
  })
  const drawn = Buffer.from(photo, 'base64')
  const place = Buffer.from('Exif\0\0 34.61866 N, 112.46403 E')
  const length = Buffer.alloc(2)
  // The length field of a JPEG segment counts its own two bytes: 30 bytes of text give 32.
  length.writeUInt16BE(place.length + 2)
  // The segment goes right behind the first two bytes, which mark the start of a JPEG, so the file
  // can still be read as a picture.
  const taken = Buffer.concat([
    drawn.subarray(0, 2),
    Buffer.from([0xff, 0xe1]),
    length,
    place,
    drawn.subarray(2),
  ])
  const file = { name: 'damage.jpg', mimeType: 'image/jpeg', buffer: taken }
  await page.locator('input[type=file]').first().setInputFiles(file)
  await page.getByRole('button', { name: '提交' }).click()
  await expect(page.getByText('申请已提交')).toBeVisible()
  const [address] = JSON.parse(String(mall.sent(order.refund)[0]!.pic_list)) as string[]
  const kept = await (await page.request.get(address!)).body()
  // Still a JPEG by its first two bytes, so the text is gone from a picture and not from some
  // other answer.
  expect(kept.subarray(0, 2).toString('hex')).toBe('ffd8')
  expect(kept.includes('112.46403')).toBe(false)
})

test('what cannot be asked for is told before the screen is left', async ({ open, page, mall }) => {
  await open('/order/detail?id=109', { as })
  const cases = [
    ['/order/refund', '数据不存在'],
    ['/order/refund?id=5&pageType=IN', '数据不存在'],
    ['/order/refund-detail?id=0', '数据不存在'],
    ['/order/refund?id=302&pageType=STORE&again=1', '该商品不支持售后'],
  ]
  // The refusal is for the last case. It would be used up earlier if one of the first three asked
  // for a preview.
  mall.force(order.refund_preview, { code: 1, msg: '该商品不支持售后' })
  for (const [path, text] of cases) {
    // Each round starts from the order and must end there, as the next one waits for this text
    // again.
    await expect(page.getByText('城市双肩包')).toBeVisible()
    // Changing the hash moves within the running app, so the order stays in the history to go back
    // to.
    await page.evaluate((to) => void (location.hash = `#${to}`), path)
    await expect(page.getByText(text!)).toBeVisible()
    await page.getByRole('button', { name: '我知道了' }).click()
  }
  await expect(page.getByText('城市双肩包')).toBeVisible()
})

test('a refused request leads back to where the order was chosen', async ({ open, page, mall }) => {
  await open('/order/list?status=2', { as })
  await page.getByRole('link', { name: '城市双肩包' }).click()
  await page.getByRole('link', { name: '申请售后' }).click()
  await page.getByLabel('退款原因').fill('不想要了')
  mall.force(order.refund, { code: 1, msg: '超过售后期限' })
  await page.getByRole('button', { name: '提交' }).click()
  await expect(page.getByText('超过售后期限')).toBeVisible()
  await page.getByRole('button', { name: '我知道了' }).click()
  // The way here was list, order, form. After the refusal the list is shown again, not the order
  // in between.
  await expect(page.getByRole('tab', { name: '待收货' })).toBeVisible()
})

test('whoever goes back before the answer stays where they went', async ({ open, page, mall }) => {
  let answer = () => {}
  // Keeps the request under way until `answer` is called, so that the buyer can leave the form
  // first.
  mall.force(order.refund, new Promise<void>((released) => (answer = released)))
  await open('/order/list?status=2', { as })
  await page.getByRole('link', { name: '城市双肩包' }).click()
  await page.getByRole('link', { name: '申请售后' }).click()
  await page.getByLabel('退款原因').fill('不想要了')
  await page.getByRole('button', { name: '提交' }).click()
  await expect(page.getByText('正在提交')).toBeVisible()
  await page.goBack()
  await expect(page).toHaveURL(/order\/detail/)
  answer()
  // The order has changed, and that is all one sees of it here.
  await expect.poll(() => mall.sent(order.detail).length).toBe(2)
  await expect(page.getByRole('dialog')).toHaveCount(0)
  await expect(page).toHaveURL(/order\/detail/)
})

test("a request shows the buyer's pictures at full size", async ({ open, page }) => {
  await open('/order/refund-detail?id=161', { as })
  await page.getByRole('button', { name: '放大第 2 张图片' }).click()
  const large = page.getByRole('dialog', { name: '大图' })
  await expect(large).toBeVisible()
  // Back closes the large picture only; the request below it stays open.
  await page.goBack()
  await expect(large).toHaveCount(0)
  await expect(page.getByText('收件人信息')).toBeVisible()
})
