/*
 * Browser tests for long paged lists that change while somebody is far down in them. A test first
 * fills the simulated mall's state, then opens the screen, scrolls until late pages have loaded,
 * and changes something by a tap or straight in the state. What the screen shows is compared with
 * that state, and mall.sent tells which requests it took. Answers are held back at chosen points,
 * so the order of holding, acting and releasing matters.
 */
import type { Locator, Page } from '@playwright/test'
import type { Mall } from '../demo/mall'
import { ApiTable, button, dialog, expect, hold, row, tap, test, toFront } from './app'

const { user } = ApiTable.admin.user

/**
 * Appends copies of the first member with ids falling from 9000, so 120 of them end at 8881. The
 * returned objects are the very ones in the mall's state: setting integral on one later changes
 * the state too.
 */
function addMembers({ state }: Mall, count: number) {
  const added = Array.from({ length: count }, (_, at) => ({
    ...structuredClone(state.members[0]!),
    ...{ id: 9000 - at, nickname: `会员${at + 1}号`, integral: 10, access_token: `many${at}` },
  }))
  state.members.push(...added)
  return added
}

/** Scrolls down until a row has come. */
async function scrollDownTo(page: Page, text: string) {
  // The bottom moves down as rows load, so an attempt scrolls to it anew. After 200 ms without the
  // row the attempt fails and toPass starts another.
  await expect(async () => {
    await page.evaluate(() => scrollTo(0, document.body.scrollHeight))
    await expect(row(page, text)).toBeAttached({ timeout: 200 })
  }).toPass()
  await row(page, text).scrollIntoViewIfNeeded()
}

test('after a step far down a list its page comes first, the others when they are seen', async ({
  open,
  page,
  mall,
}) => {
  const many = addMembers(mall, 120)
  await open('/admin/users', { as: 11 })
  await scrollDownTo(page, '会员95号')
  const before = mall.sent(user).length
  // Somebody else has taken points from a member far above, and one has gone.
  many[39]!.integral = 3
  // filter makes a new array but keeps the member objects, so many still refers to those in the
  // state. many[39] above is 会员40号.
  mall.state.members = mall.state.members.filter(({ nickname }) => nickname !== '会员60号')

  await tap(row(page, '会员95号'), '充值')
  await page.getByPlaceholder('请填写充值积分').fill('5')
  await tap(page, '确认')
  await expect(row(page, '会员95号')).toContainText('15')
  await tap(row(page, '会员95号'), '扣除')
  await tap(page, '取消')
  await expect(row(page, '会员95号')).toBeInViewport()
  const asked = mall.sent(user).slice(before)
  // The first request after the step has to be for the page around 会员95号, not for page 1. Fewer
  // than seven in all shows that the pages above weren't all fetched again.
  expect(['9', '10']).toContain(asked[0]!.page)
  expect(asked.length).toBeLessThan(7)

  await row(page, '会员40号').scrollIntoViewIfNeeded()
  await expect(row(page, '会员40号')).toContainText('3')
  // Wherever somebody looks, each is there once. Who is faster than the mall looks again.
  async function names() {
    await row(page, '会员40号').scrollIntoViewIfNeeded()
    // Steps of five from 41 go from 56 to 61 and so miss 会员60号, whose row is gone and would be
    // waited for in vain. first() keeps Playwright's strict mode from failing if a row stands
    // twice for a moment.
    for (let at = 41; at < 110; at += 5) await row(page, `会员${at}号`).first().scrollIntoViewIfNeeded()
    return (await page.getByRole('heading', { name: /^会员/ }).allTextContents()).join()
  }
  const all = many.filter(({ nickname }) => nickname !== '会员60号').map(({ nickname }) => nickname)
  // With 会员60号 left out, all[40] is 会员41号 and all[109] is 会员111号. These 70 names must follow one
  // another without a gap or a double.
  await expect.poll(names).toContain(all.slice(40, 110).join())
  await expect(button(page, /刷新失败/)).toHaveCount(0)
})

test('old pages that are seen while the next one is late come after it', async ({ open, page, mall }) => {
  addMembers(mall, 120)
  await open('/admin/users', { as: 11 })
  await scrollDownTo(page, '会员75号')
  await tap(row(page, '会员75号'), '充值')
  await page.getByPlaceholder('请填写充值积分').fill('5')
  await tap(page, '确认')
  await expect(row(page, '会员75号')).toContainText('15')

  const next = String(Math.max(...mall.sent(user).map((sent) => Number(sent.page))) + 1)
  let arrive = () => {}
  const arrived = new Promise<void>((come) => (arrive = come))
  // Holds the request for the next page until arrive() is called. The Promise executor has already
  // run, so arrive is the real resolver by now, not the empty function.
  await page.route(`**${user}?*page=${next}*`, async (route) => {
    await arrived
    await route.continue()
  })
  // Listening starts before the scrolling, or the request could slip by. In the loop it races
  // against 200 ms, and the rejection makes toPass scroll again.
  const asked = page.waitForRequest(`**${user}?*page=${next}*`)
  await expect(async () => {
    await page.evaluate(() => scrollTo(0, document.body.scrollHeight))
    await Promise.race([asked, page.waitForTimeout(200).then(() => Promise.reject(new Error('not yet')))])
  }).toPass()
  await row(page, '会员30号').scrollIntoViewIfNeeded()
  await expect(page.getByText('正在刷新')).toBeVisible()
  arrive()
  await expect(page.getByText('正在刷新')).toHaveCount(0)
  await tap(row(page, '会员30号'), '充值')
  await expect(dialog(page)).toContainText('会员30号')
})

test('goods that were put on sale keep no other one out of the old pages below', async ({
  open,
  page,
  mall,
}) => {
  const { keeps_mch } = mall.state.members.find(({ id }) => id === 80)!
  const own = mall.state.goods.filter(({ mch_id }) => mch_id === keeps_mch)
  // This comes before the cloning, so the copies take over status 0 as well.
  for (const each of own) each.status = 0
  const many = Array.from({ length: 80 }, (_, at) => ({
    ...structuredClone(own[0]!),
    ...{ id: 7000 + at, name: `第${at + 1}件货` },
  }))
  mall.state.goods.push(...many)
  await open('/merchant-office/goods?status=3', { as: 80 })
  async function choose(name: string, step: string) {
    await row(page, name).getByRole('button', { name: '更多' }).click()
    await tap(row(page, name), step)
  }
  await scrollDownTo(page, '第80件货')
  await choose('第80件货', '删除')
  await tap(page, '是')
  await expect(row(page, '第80件货')).toHaveCount(0)

  // The end of the pattern keeps page=10 from passing for page=1.
  const renewed = page.waitForResponse(/goods\/list\?.*page=1(&|$)/)
  await page.evaluate(() => scrollTo(0, 0))
  await renewed
  const { name } = own[0]!
  await choose(name, '上架')
  await expect(page.getByText('上架成功')).toBeVisible()
  async function names() {
    await page.evaluate(() => scrollTo(0, 0))
    for (let at = 5; at < 80; at += 5) await row(page, `第${at}件货`).first().scrollIntoViewIfNeeded()
    return (await page.getByRole('heading', { name: /^第/ }).allTextContents()).join()
  }
  // 第80件货 was deleted, which leaves 79 names. toBe allows no gap, double or other order among
  // them.
  await expect.poll(names).toBe(
    many
      .slice(0, 79)
      .map((goods) => goods.name)
      .join(),
  )
})

/** Taps where a button stands, from the moment on in which another row has come there. */
async function tapLate(page: Page, wanted: Locator, name: string) {
  await wanted.scrollIntoViewIfNeeded()
  const { x, y, width, height } = (await wanted.boundingBox())!
  await page.evaluate(
    ({ left, top, name }) => {
      let taps = 0
      // Waits frame by frame while the named row is under the point. Once something else is there
      // it clicks, about every 20 ms: taps runs from 0 to 10, so eleven clicks are made before the
      // title changes.
      function look() {
        const there = document.elementFromPoint(left, top) as HTMLElement
        if (there.closest('article')?.textContent.includes(name)) return void requestAnimationFrame(look)
        there.click()
        if (taps++ < 10) setTimeout(look, 20)
        else document.title = 'tapped'
      }
      look()
    },
    { left: x + width / 2, top: y + height / 2, name },
  )
  // evaluate returns after the first look, while the watching goes on in the page. Handing back a
  // function lets the caller release the new list first and wait for the taps afterwards.
  return () => expect(page).toHaveTitle('tapped')
}

for (const how of ['after a step', 'when a colleague has taken one'])
  test(`whose row has moved under the finger gets no money back: ${how}`, async ({ open, page, mall }) => {
    const { order } = ApiTable.mch
    const { orders } = mall.state
    const asked = orders.find(({ id }) => id === 8003)!
    for (let id = 8801; id <= 8804; id++)
      orders.push({ ...structuredClone(asked), id, order_no: `No${id}`, apply_delete: 1 })
    await open('/merchant-office/orders?status=2', { as: 80 })
    await expect(row(page, 'No8801')).toBeVisible()
    // Set after the first list has come, so it is the renewed one that is held and the old rows
    // stay until arrive().
    const arrive = hold(mall, order.list)
    if (how === 'after a step') {
      await tap(row(page, 'No8801'), '同意')
      await tap(dialog(page), /./)
      await expect(dialog(page)).toHaveCount(0)
    } else {
      mall.state.orders = orders.filter(({ id }) => id !== 8801)
      await toFront(page)
    }
    // This is one where 8801 was agreed to and none where a colleague took it. The late taps must
    // not add to it.
    const before = mall.sent(order.agree).length
    const tapped = await tapLate(page, button(row(page, 'No8802'), '同意'), 'No8802')
    arrive()
    await tapped()
    expect(mall.sent(order.agree)).toHaveLength(before)
    await tap(row(page, 'No8802'), '同意')
    await expect(dialog(page)).toContainText('操作成功')
    expect(mall.sent(order.agree).at(-1)).toMatchObject({ id: '8802' })
  })
