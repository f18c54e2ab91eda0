/*
 * Drives the community board's writing forms in a browser and checks that a member's words survive
 * refusals, missing answers, an expired login and the Back button. Most tests open a page as a
 * member, set how the simulated mall treats a coming request, and then compare the screen with
 * `mall.sent` and `mall.state`. A forced answer must be set before the tap that sends the request,
 * and one request uses it up. The check of mobile numbers needs no page.
 */
import type { Page } from '@playwright/test'
import { expireLogin } from '../demo/mall/state/people'
import { wrongMobile } from '../src/community/posts/report'
import { ApiTable, button, dialog, expect, go, hold, row, signIn, tap, test } from './app'

const as = 103
const { posts } = ApiTable

/**
 * The type is image/png whatever the name and the bytes are just the name, so the refusal of
 * notes.txt below can't come from the declared type.
 */
const picture = (name: string) => ({ name, mimeType: 'image/png', buffer: Buffer.from(name) })
async function choose(page: Page, kind: string, files: ReturnType<typeof picture>[]) {
  await tap(page, '上传文件')
  // Listening has to start before the click; a chooser that opened first would be missed and the
  // wait would time out.
  const [chooser] = await Promise.all([
    page.waitForEvent('filechooser'),
    page.getByRole('dialog', { name: '上传文件' }).getByRole('button', { name: kind }).click(),
  ])
  await chooser.setFiles(files)
}

test('a buyer shows an order; the post outlives all that goes wrong, and stands there once', async ({
  open,
  page,
  mall,
}) => {
  await open('/community/board', { as })
  await tap(page, '发帖')
  await page.getByRole('link', { name: '晒单' }).click()
  // The emoji and the percent sign are the kind of characters the failure message below asks
  // about, yet this text must reach the board unchanged.
  await page.getByLabel('内容').fill('又大又甜😋 100%')
  await tap(page, '发布')
  await expect(page.getByText('请选择订单')).toBeVisible()
  await page.getByText('选择所晒订单').click()
  await page.getByText('￥105.70').click()

  const sheet = page.getByRole('dialog', { name: '上传文件' })
  await choose(page, '图片', [picture('notes.txt')])
  await expect(page.getByText('文件“notes.txt”类型不符合要求')).toBeVisible()
  await expect(sheet).toBeVisible()
  await tap(sheet, '关闭')
  await choose(page, '图片', [picture('1.png'), picture('2.PNG'), picture('3.png')])
  await expect(sheet).toBeHidden()
  // Three files went in, one with an upper-case ending; dropping the middle one leaves the two
  // pictures counted at the end.
  await tap(page, '删除图片2')

  // A refused upload must stop the whole submission, so no publish request may have gone out yet.
  mall.force(ApiTable.default.upload_image, { code: 1, msg: '图片太大' })
  await tap(page, '发布')
  await expect(page.getByText('图片太大')).toBeVisible()
  expect(mall.sent(posts.posts_publish)).toEqual([])
  mall.force(posts.posts_publish, { code: 1, msg: '内容需要修改' })
  await tap(page, '发布')
  await expect(page.getByText('内容需要修改')).toBeVisible()
  // The mall handles this request but the page gets no answer, so the page can't know whether the
  // post exists. It keeps the form and links to a notice about the open submission.
  mall.force(posts.posts_publish, 'unanswered')
  await tap(page, '发布')
  await expect(page.getByText('请求失败,检查是否包含特殊字符和表情包')).toBeVisible()
  await expect(page.getByRole('link', { name: /刚才的提交没有收到回复/ })).toBeVisible()
  // With the unanswered attempt before it, this double click gives several chances for a second
  // post; the board must still end up with one.
  await button(page, '发布').dblclick()
  await expect(page.getByText('发布成功')).toBeVisible()

  const post = row(page, '又大又甜😋 100%')
  await expect(post).toHaveCount(1)
  await expect(post).toContainText('99草莓')
  await expect(post.getByRole('button', { name: /放大第/ })).toHaveCount(2)
  const written = mall.state.community.board.posts.filter(({ content }) => content.includes('又大又甜'))
  expect(written).toHaveLength(1)
  // Two pictures, one of them twice: the one that was refused first.
  expect(mall.sent(ApiTable.default.upload_image)).toHaveLength(3)
  // This is the request refused with 内容需要修改. It already carries the picture address that the
  // stored post ends up with, so later attempts reuse finished uploads.
  const [first] = mall.sent(posts.posts_publish)
  expect(first).toMatchObject({
    order_id: '10301',
    type_id: '1',
    'pic_list_url[1]': written[0]!.images[1]!.feil_url,
  })
})

test('text, pictures and place are there after the map, and after a login that expired', async ({
  open,
  page,
  mall,
}) => {
  const member = mall.state.members.find(({ id }) => id === as)!
  await open('/community/write?cart_id=5', { as })
  await page.getByLabel('内容').fill('团购还差一户')
  await choose(page, '图片', [picture('1.png')])
  await tap(page, '添加位置')
  const map = page.frameLocator('iframe[title=地图]')
  await map.getByText('河畔公园').last().click()
  await map.getByRole('button', { name: '确定' }).click()
  await expect(button(page, '河畔公园')).toBeVisible()
  // The login ends in the mall's state while the page still shows the form, so the page finds out
  // when it publishes. Signing in restores the form but doesn't send it, hence the second tap.
  expireLogin(mall.state, member)
  await tap(page, '发布')
  await signIn(page, member.mobile)
  await expect(page.getByLabel('内容')).toHaveValue('团购还差一户')
  await tap(page, '发布')
  await expect(page.getByText('发布成功')).toBeVisible()
  // The new post stands first in the list. `toMatchObject` compares array lengths too, so exactly
  // one picture must have been kept.
  expect(mall.state.community.board.posts[0]).toMatchObject({
    content: '团购还差一户',
    address: '河畔公园',
    images: [{ type: 1 }],
  })
})

test('who may not write there is told, and is back; a lost answer shows no form', async ({
  open,
  page,
  mall,
}) => {
  await open('/community/board', { as })
  await tap(page, '发帖')
  await page.getByRole('link', { name: '店长说' }).click()
  await expect(page.getByText('该分类只有店长可以发帖')).toBeVisible()
  await expect(page.getByRole('heading', { name: '社群' })).toBeVisible()
  mall.force(posts.posts_category_power, 'lost')
  await tap(page, '发帖')
  await page.getByRole('link', { name: '邻里互助' }).click()
  await expect(button(page, '重新加载')).toBeVisible()
  // An absence check passes at once on an empty page, so it has meaning because the reload button
  // was awaited first.
  await expect(button(page, '发布')).toHaveCount(0)
  await tap(page, '重新加载')
  await expect(button(page, '发布')).toBeVisible()
  await expect(page.getByText('选择所晒订单')).toHaveCount(0)
})

test('a mobile number of a report begins with 13, 15, 17 or 18', () => {
  // Each number maps to its expected message, '' meaning accepted. An empty number passes, and
  // length counts before the prefix: 1380000 begins well but has 7 digits, while 12800000103 has
  // 11 and fails on 12.
  const cases = {
    '': '',
    '1380000': '手机号长度有误',
    '13800000103': '',
    '17000000103': '',
    '12800000103': '手机号格式有误',
    '19800000103': '手机号格式有误',
  }
  for (const [mobile, wrong] of Object.entries(cases)) expect(wrongMobile(mobile), mobile).toBe(wrong)
})

test('a post is reported with its reason and pictures, once', async ({ open, page, mall }) => {
  await open('/community/board', { as })
  const post = row(page, '十五分钟的早餐')
  await expect(post).toBeVisible()
  // A report without a real post leads back to the board, where the row found earlier can still be
  // used.
  await go(page, '/community/report?posts_id=0')
  await expect(page).toHaveURL(/board$/)
  await tap(post, '更多')
  await post.getByRole('link', { name: '投诉' }).click()
  await tap(page, /投诉原因/)
  await tap(page, '涉及欺诈造价')
  await tap(page, '提交')
  await expect(page.getByText('请填写问题描述')).toBeVisible()
  await page.getByLabel(/问题描述/).fill('图片和内容不符')
  await page.locator('input[type=file]').setInputFiles([picture('a.png'), picture('b.png')])
  await expect(page.getByText('2/6')).toBeVisible()
  mall.force(posts.posts_report, 'unanswered')
  await tap(page, '提交')
  await expect(page.getByText('网络不给力')).toBeVisible()
  await tap(page, '提交')
  await expect(page.getByText('投诉已提交，我们会尽快处理')).toBeVisible()
  await expect(post).toBeVisible()
  const { reports } = mall.state.community.board
  expect(reports).toHaveLength(1)
  expect(reports[0]).toMatchObject({ posts_id: 10501, type: 2, decs: '图片和内容不符' })
  expect(reports[0]!.pictures).toHaveLength(2)
})

test('Back asks before written words are lost, and a late refusal is told elsewhere', async ({
  open,
  page,
}) => {
  await open('/community/board', { as })
  for (const [path, field, send, entry] of [
    ['/community/publish', '内容', '发布', ApiTable.weitao.post_publish],
    ['/community/write?cart_id=5', '内容', '发布', posts.posts_publish],
    ['/community/report?posts_id=10501', /问题描述/, '提交', posts.posts_report],
  ] as const) {
    await go(page, path)
    await page.getByLabel(field).fill('写了很久')
    await page.goBack()
    await tap(dialog(page), '继续编辑')
    await expect(page.getByLabel(field)).toHaveValue('写了很久')

    // The promise's executor runs at once, so `refuse` is the real resolver before the route can
    // need it. The answer waits until the form has been left.
    let refuse = () => {}
    const refused = new Promise<void>((now) => (refuse = now))
    await page.route(`**${entry}*`, async (route) => {
      await refused
      // The message contains the endpoint, so a notice still showing from the previous round can't
      // satisfy this one.
      await route.fulfill({ json: { code: 1, msg: `${entry}不能发布` } })
    })
    await tap(page, send)
    await page.goBack()
    await tap(dialog(page), '离开')
    await expect(row(page, '十五分钟的早餐')).toBeVisible()
    refuse()
    await expect(page.getByText(`${entry}不能发布`)).toBeVisible()
  }
})

test('what the mall takes while Back asks is sent, and the form is left', async ({ open, page, mall }) => {
  await open('/community/board', { as })
  await go(page, '/community/write?cart_id=5')
  await page.getByLabel('内容').fill('还差一户')
  const answer = hold(mall, posts.posts_publish)
  await tap(page, '发布')
  await page.goBack()
  await expect(dialog(page)).toBeVisible()
  // The answer arrives while the question is still open. The form must then close by itself,
  // without a choice in the dialog.
  answer()
  await expect(row(page, '还差一户')).toHaveCount(1)
})
