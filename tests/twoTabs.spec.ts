/*
 * Checks what one tab does when the login in the shared storage is replaced from another tab. Both
 * pages belong to one browser context, so they see the same localStorage, and the second page
 * writes the login there directly instead of using the login form.
 */
import { expireLogin } from '../demo/mall/state/people'
import { ApiTable, expect, tap, test } from './app'

/** Tabs share one browser storage, and with it the login. */

test('where another member has signed in on another tab, nobody goes on as the first', async ({
  open,
  page,
  mall,
  context,
}) => {
  const login = ({ access_token, id }: { access_token: string; id: number }) =>
    JSON.stringify({ access_token, id })
  const [first, second] = [1, 2].map((wanted) => mall.state.members.find(({ id }) => id === wanted)!)
  await open('/stores/addresses', { as: 1 })
  await expect(page.getByText('林小满（公司）')).toBeVisible()

  const other = await context.newPage()
  await other.goto('/#/stores/shops')
  await expect(other.getByRole('heading', { name: '门店' })).toBeVisible()
  // Browsers send the storage event to the other documents of the origin, not to the writing one,
  // so the write has to happen in the second tab.
  await other.evaluate((kept) => localStorage.setItem('user', kept), login(second!))
  await expect(page.getByText('周以宁').first()).toBeVisible()
  await expect(page.getByText('林小满')).toHaveCount(0)

  // The same member signs in anew elsewhere: this tab's login has expired, that one hasn't.
  expireLogin(mall.state, second!)
  await other.evaluate((kept) => localStorage.setItem('user', kept), login(second!))
  await tap(page, '删除')
  await tap(page, '确定')
  await expect(page).toHaveURL(/account\/login/)
  // The tab whose login has expired must go to the login screen without wiping the newer login
  // that the other tab stored.
  expect(await page.evaluate(() => localStorage.getItem('user'))).toBe(login(second!))
  expect(
    mall.requests.filter(
      ({ entry, user_id }) => entry === ApiTable.user.address_list && user_id === first!.id,
    ),
  ).toHaveLength(1)
})
