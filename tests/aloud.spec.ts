/*
 * Checks the app by what a screen reader or a keyboard would meet. The first tests scan each
 * listed screen with axe inside the page and expect an empty list of faults. The others move the
 * focus themselves, press keys, and then ask where the focus has landed, since that is what gets
 * read out. The order of steps matters there: each key goes to whatever the step before left
 * focused. The last test turns this round and checks that moving the focus disturbs nobody who
 * taps.
 */
import axe from 'axe-core'
import { ApiTable, button, drawn, expect, go, hold, menuEntry, row, tap, test } from './app'

/** For who can't see the screen, or has no finger on it. */

/** Screens that differ most, with somebody who may see them. */
const screens: [path: string, as?: number][] = [
  ['/'],
  ['/goods/cat'],
  ['/goods/search'],
  ['/goods/detail?id=1', 1],
  ['/checkout/cart', 1],
  ['/account/login'],
  ['/account/centre', 6],
  ['/order/list', 6],
  ['/stores/address', 1],
  ['/weitao/index/index', 95],
  ['/community/board', 103],
  ['/mch/shop/shop?mch_id=2', 1],
  ['/live/apply', 113],
  ['/merchant-office/goods-editor?mch_id=1', 5],
  ['/admin/category', 11],
]
interface Fault {
  id: string
  nodes: { html: string }[]
}

// One test for each screen, so a failure names its path and the other screens are still scanned.
for (const [path, as] of screens)
  test(`nothing on ${path} is mute or too pale`, async ({ open, page }) => {
    await open(path, { as })
    await page.waitForLoadState('networkidle')
    // The import lives in the test's process, out of the page's reach, so axe goes in as source
    // text and is then found on the page's window.
    await page.addScriptTag({ content: axe.source })
    const faults = await page.evaluate(async () => {
      const { axe } = window as unknown as { axe: { run: (how: object) => Promise<{ violations: Fault[] }> } }
      // The app can't be zoomed, on purpose; the kit's tabs name a panel also where they have none.
      const rules = { 'meta-viewport': { enabled: false } }
      const found = await axe.run({ rules })
      // Gives one line for each element, not for each rule: a rule broken by two elements yields
      // two strings, which a failed comparison with the empty list prints.
      return found.violations.flatMap(({ id, nodes }) =>
        nodes
          .filter(({ html }) => id !== 'aria-valid-attr-value' || !html.includes('van-tab'))
          .map(({ html }) => `${id}: ${html.slice(0, 200)}`),
      )
    })
    expect(faults).toEqual([])
  })

test('from a goods to its payment by keyboard alone, told at each step where one is', async ({
  open,
  page,
  mall,
}) => {
  // A locator is looked up anew at each use, so this one constant follows the focus from screen to
  // screen.
  const focused = page.locator(':focus')
  // Takes the last button of that name: with the sheet open, 立即购买 is on the page and in the sheet,
  // and the later one is meant.
  const press = async (name: string | RegExp) => {
    await button(page, name).last().focus()
    await page.keyboard.press('Enter')
  }
  await open('/', { as: 1 })
  await expect(focused).toHaveAccessibleName('服务协议和隐私政策')
  await press('同意')
  await go(page, '/live/feed')
  await expect(focused).toHaveText('视频好物')
  await go(page, '/goods/list')
  await expect(focused).toHaveText('列表')
  // What is recommended beside a goods may be there before it.
  const answer = hold(mall, ApiTable.default.goods_detail)
  // Listening has to begin before Enter is pressed, or a quick response would be missed and the
  // wait would never end.
  const recommended = page.waitForResponse(`**${ApiTable.default.goods_recommend}*`)
  await page.getByRole('link', { name: /水蜜桃/ }).press('Enter')
  await (await recommended).finished()
  await drawn(page)
  // Released after the recommendations have been drawn, so the focus has to reach the heading of
  // the goods although other content came first.
  answer()
  await expect(focused).toHaveRole('heading')
  await expect(focused).toContainText('水蜜桃')

  await press('立即购买')
  await expect(focused).toHaveRole('dialog')
  await expect(focused).toHaveAccessibleName('选择规格和数量')
  await page.keyboard.press('Escape')
  await expect(focused).toHaveText('立即购买')
  await press('立即购买')
  await expect(focused).toHaveRole('dialog')
  await page.keyboard.press('Tab')
  // Tab must not lead out of the open sheet to the page behind it.
  await expect(page.getByRole('dialog').locator(':focus')).toHaveCount(1)
  await press('8个装')
  await press('不需要')
  await press('立即购买')
  await expect(focused).toHaveRole('heading')
  await press(/^支付方式/)
  await expect(focused).toHaveAccessibleName('请选择支付方式')
  await press('余额支付')
  await press(/提交/)
  await expect(focused).toHaveAccessibleName(/^当前账户余额/)
  await press('确定')
  // Polled, because the order reaches the mall's state some time after the key press.
  await expect.poll(() => mall.state.orders.at(-1)).toMatchObject({ member_id: 1, is_pay: 1 })
})

test('on return the link has the focus that led away', async ({ open, page }) => {
  await open('/order/list', { as: 6 })
  const link = row(page, '订单').getByRole('link').first()
  await link.focus()
  await page.keyboard.press('Enter')
  await expect(page.locator('h1')).toHaveText('订单详情')
  await page.goBack()
  await expect(link).toBeFocused()

  // The menu's screens may be there already, and come as new ones all the same.
  await go(page, '/')
  await tap(page, '同意')
  for (const [name, title] of [
    ['分类', '分类'],
    ['首页', '拾光生活'],
  ] as const) {
    await menuEntry(page, name).focus()
    await page.keyboard.press('Enter')
    // Asks for heading and focus in one selector, so a heading that is there without the focus
    // doesn't count.
    await expect(page.locator('h1:focus')).toHaveText(title)
  }
})

test('ticks, switches and tabs hear keys; short messages are read out', async ({ open, page }) => {
  await open('/account/login')
  const tick = page.getByRole('checkbox')
  await tick.focus()
  await page.keyboard.press(' ')
  await expect(tick).toBeChecked()
  await page.keyboard.press('Enter')
  await expect(tick).not.toBeChecked()
  await page.getByLabel('请输入手机号').fill('13800000001')
  await page.getByLabel('请输入密码').fill('mall2026')
  // Space ticked the box and Enter cleared it again, so sending the form brings the message about
  // the agreement instead of a login.
  await page.keyboard.press('Enter')
  await expect(page.locator('[aria-live=polite]').getByText('请先阅读并同意协议')).toBeVisible()

  await go(page, '/goods/detail?id=1')
  const tabs = page.getByRole('tab')
  await tabs.first().focus()
  await page.keyboard.press('ArrowRight')
  await expect(tabs.nth(1)).toHaveAttribute('aria-selected', 'true')
  // Two frames later the focus must still be on the tab, which catches a redraw that would drop
  // it.
  await drawn(page)
  await expect(tabs.nth(1)).toBeFocused()

  // A text that was clicked scrolls by a key, as everywhere.
  await page.getByRole('tabpanel').first().focus()
  const scrolled = () => page.evaluate(() => scrollY)
  const before = await scrolled()
  await page.keyboard.press(' ')
  await expect.poll(scrolled).toBeGreaterThan(before)
})

test('who sees the screen notices none of that: no frame around the page on an iPhone, no letter lost', async ({
  open,
  page,
}) => {
  // Runs before the app's own scripts. Going to another screen changes just the hash, so these
  // replacements last for both halves of the test.
  await page.addInitScript(() => {
    // There no tap on a button moves the focus.
    const tapped = (event: Event) => {
      if (!(event.target as Element).matches('button, button *')) return
      // Cancelling mousedown keeps the browser from focusing the button. Fields are let through
      // above, so the click on 名称 further down still focuses it.
      event.preventDefault()
      ;(document.activeElement as HTMLElement).blur()
    }
    addEventListener('mousedown', tapped, { capture: true })
    // The phone doesn't find out where it is, and says so late.
    navigator.geolocation.getCurrentPosition = (_found, failed) =>
      addEventListener('too late', () => failed!({ message: 'timeout' } as GeolocationPositionError))
  })
  await open('/goods/detail?id=1', { as: 1 })
  await button(page, '立即购买').tap()
  const sheet = page.getByRole('dialog', { name: '选择规格和数量' })
  await expect(sheet).toBeFocused()
  await button(sheet, '关闭').tap()
  await expect(sheet).toBeHidden()
  await expect(page.locator('body')).toHaveCSS('outline-style', 'none')

  await go(page, '/merchant-office/pickup-point')
  const name = page.getByLabel('名称')
  await name.click()
  await page.keyboard.type('开元')
  // Makes the position fail between two halves of a word. Nothing is clicked afterwards: had the
  // message taken the focus, the field would still say 开元.
  await page.evaluate(() => dispatchEvent(new Event('too late')))
  await expect(page.getByText('没有获取到您的位置')).toBeVisible()
  await drawn(page)
  await page.keyboard.type('小区')
  await expect(name).toHaveValue('开元小区')
})
