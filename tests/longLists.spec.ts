import type { Page } from '@playwright/test'
import { ApiTable, button, expect, row, tap, test } from './app'

const { user } = ApiTable.admin.user

/** Scrolls down until a row has come. */
async function scrollDownTo(page: Page, text: string) {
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
  const [first] = mall.state.members
  const many = Array.from({ length: 120 }, (_, at) => ({
    ...structuredClone(first!),
    ...{ id: 9000 - at, nickname: `会员${at + 1}号`, integral: 10, access_token: `many${at}` },
  }))
  mall.state.members.push(...many)
  await open('/admin/users', { as: 11 })
  await scrollDownTo(page, '会员95号')
  const before = mall.sent(user).length
  // Somebody else has taken points from a member far above, and one has gone.
  many[39]!.integral = 3
  mall.state.members = mall.state.members.filter(({ nickname }) => nickname !== '会员60号')

  await tap(row(page, '会员95号'), '充值')
  await page.getByPlaceholder('请填写充值积分').fill('5')
  await tap(page, '确认')
  await expect(row(page, '会员95号')).toContainText('15')
  await tap(row(page, '会员95号'), '扣除')
  await tap(page, '取消')
  await expect(row(page, '会员95号')).toBeInViewport()
  const asked = mall.sent(user).slice(before)
  expect(['9', '10']).toContain(asked[0]!.page)
  expect(asked.length).toBeLessThan(7)

  await row(page, '会员40号').scrollIntoViewIfNeeded()
  await expect(row(page, '会员40号')).toContainText('3')
  const names = async () => (await page.getByRole('heading', { name: /^会员/ }).allTextContents()).join()
  // Wherever somebody looks, each is there once.
  for (let at = 41; at < 110; at += 5) await row(page, `会员${at}号`).first().scrollIntoViewIfNeeded()
  const all = many.filter(({ nickname }) => nickname !== '会员60号').map(({ nickname }) => nickname)
  await expect.poll(names).toContain(all.slice(40, 110).join())
  await expect(button(page, /刷新失败/)).toHaveCount(0)
})
