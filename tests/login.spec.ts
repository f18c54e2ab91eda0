/*
 * Checks the ways to sign in, register and change a number or password, in a plain browser, in
 * WeChat's browser and in the app on a phone. The tests act on the screens and then compare three
 * places: what the page shows, which requests the mall received, and the login kept under 'user'
 * in localStorage. Several ask for a screen that needs a login first, since coming back to that
 * very screen, without leftover steps in the history, is part of what signing in has to do.
 * Answers are lost, held or forged to show that an uncertain outcome neither repeats a request nor
 * moves somebody who has gone elsewhere.
 */
import type { Page, Response } from '@playwright/test'
import { expireLogin } from '../demo/mall/state/people'
import { redirectTarget } from '../src/redirect/target'
import { ApiTable, button, drawn, expect, go, hold, rewrite, signIn, tap, test } from './app'

const agree = (page: Page) => page.getByRole('checkbox', { name: '我已阅读并同意' }).click()
const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true })

/**
 * Goes through the screen that proves a number by a code. It is shared by registering, resetting a
 * password and binding a number, which differ in the label of the last button.
 */
async function prove(page: Page, mobile: string, submit = '下一步') {
  // The screen before it asks for a number, too.
  await expect(button(page, submit)).toBeVisible()
  await page.getByLabel('请输入手机号').fill(mobile)
  await button(page, '获取验证码').click()
  // The countdown shows that the code has been sent. Going on before that could submit a code that
  // the mall has not given out yet.
  await expect(page.getByText(/\d+秒后重发/)).toBeVisible()
  await page.getByLabel('请输入验证码').fill('123456')
  await button(page, submit).click()
}
/**
 * Fills both fields with the same password. A test for two different ones has to fill them itself.
 */
async function choosePassword(page: Page, password: string) {
  await page.getByLabel('请输入密码').fill(password)
  await page.getByLabel('请再次输入密码').fill(password)
  await button(page, '完成').click()
}

test('a new visitor registers on the way to the address book, and sets a password', async ({
  open,
  page,
}) => {
  await open('/stores/shops')
  await expect(heading(page, '门店')).toBeVisible()
  // Changing the hash moves within the running app, so the shops stay in the history as the screen
  // before.
  await page.evaluate(() => (location.hash = '#/stores/addresses'))
  await page.getByRole('link', { name: '注册新账号' }).click()
  await prove(page, '13700001234')
  await choosePassword(page, 'apple-pie')
  await expect(page.getByText('密码设置成功')).toBeVisible()
  await expect(page.getByText('还没有收货地址')).toBeVisible()
  // A single step back must reach the shops. A login, registration or password screen left in the
  // history would show up here instead.
  await page.goBack()
  await expect(heading(page, '门店')).toBeVisible()
})

test('after the login has expired, password, code and a reset password open the same screen', async ({
  open,
  page,
  mall,
}) => {
  const mobile = '13800000001'
  const addressBook = page.getByText('林小满（公司）')
  // The mall forgets the login while the browser still keeps it. Reloading makes the screen ask
  // again and be refused, which leads to the login.
  async function expire() {
    expireLogin(mall.state, mall.state.members[0]!)
    await page.reload()
  }

  await open('/stores/addresses')
  await signIn(page, mobile, 'wrong-pie')
  await expect(page.getByRole('dialog')).toContainText('手机号或密码不正确')
  await button(page, '我知道了').click()
  // The wrong password is all that is replaced. The number is still there after the refusal.
  await page.getByLabel('请输入密码').fill('mall2026')
  await button(page, '登录').click()
  await expect(addressBook).toBeVisible()

  await expire()
  await button(page, '验证码登录').click()
  await page.getByLabel('请输入手机号').fill(mobile)
  await button(page, '获取验证码').click()
  await page.getByLabel('请输入验证码').fill('123456')
  await agree(page)
  await button(page, '登录').click()
  await expect(addressBook).toBeVisible()

  await expire()
  await page.getByRole('link', { name: '忘记密码' }).click()
  await prove(page, mobile)
  await choosePassword(page, 'cherry-pie')
  await expect(page.getByText('修改成功')).toBeVisible()
  // The reset doesn't sign in by itself. The new password has to work at the login, which still
  // knows that the address book was wanted.
  await signIn(page, mobile, 'cherry-pie')
  await expect(addressBook).toBeVisible()
})

test('while the login screen is on its way nobody reads of a lost connection', async ({ open, page }) => {
  // Takes the promise's resolve function out, so that the test decides when the login screen's
  // code may arrive. The empty function merely gives the variable a value until then.
  let arrive = () => {}
  const arrived = new Promise<void>((done) => (arrive = done))
  // Waiting starts before the page opens, as the request could otherwise be over before anybody
  // listens.
  const wanted = page.waitForRequest(/AuthLogin/)
  await page.route(/AuthLogin/, (route) => arrived.then(() => route.continue()))
  await open('/order/detail?id=101')
  await wanted
  // The code is still held back here, so the screen that was asked for stays in place, and the
  // delay must not be told as a broken connection.
  await expect(heading(page, '订单详情')).toBeVisible()
  await expect(page.getByText('网络好像断了')).toHaveCount(0)
  arrive()
  await expect(heading(page, '密码登录')).toBeVisible()
})

test('a login that expires under the finger leads back to the screen, once', async ({ open, page, mall }) => {
  await open('/stores/addresses', { as: 1 })
  const offer = page.getByText('设为默认').first()
  await expect(offer).toBeVisible()
  // The login ends after the list has been drawn, so it is the tap and not the loading that gets
  // refused.
  expireLogin(mall.state, mall.state.members[0]!)
  await offer.click()
  await signIn(page, '13800000001')
  await expect(page.getByText('林小满（公司）')).toBeVisible()
  // One step back leads to the start page. Had the login been opened twice, or stayed in the
  // history, it would appear here.
  await button(page, '返回').click()
  await expect(page).toHaveURL(/#\/$/)
})

test('what is missing or wrong is said, and nothing is sent', async ({ open, page, mall }) => {
  await open('/account/login')
  const login = button(page, '登录')
  // The number has the right length but no valid beginning, and the password is one character
  // short of the six that follow below.
  await page.getByLabel('请输入手机号').fill('12012345678')
  await page.getByLabel('请输入密码').fill('12345')
  await login.click()
  await page.getByLabel('请输入密码').fill('123456')
  await login.click()
  // The number is wrong all along, yet the missing tick is what gets told. The format is
  // complained about once the tick is there.
  await expect(page.getByText('请先阅读并同意协议')).toBeVisible()
  await agree(page)
  await login.click()
  await expect(page.getByText('手机号格式不正确')).toBeVisible()
  // Three taps on the button have been made by now, and none of them may have reached the mall.
  expect(mall.sent(ApiTable.auth.login)).toEqual([])

  // A lost answer leaves everything as it was typed.
  mall.force(ApiTable.auth.login, 'lost')
  // The country code and the spaces are accepted here, so a number pasted from an address book
  // works.
  await page.getByLabel('请输入手机号').fill('+86 138 0000 0001')
  await page.getByLabel('请输入密码').fill('mall2026')
  await login.click()
  await expect.poll(() => mall.sent(ApiTable.auth.login).length).toBe(1)
  // The second tap has to wait until the first attempt is finished. It then succeeds without
  // anything being typed again.
  await expect(page.getByRole('status')).toBeHidden()
  await login.click()
  await expect(page).toHaveURL(/#\/$/)
})

const wrong = { code: 401, msg: '密码错误', data: null }
/**
 * The same refusal in three shapes: a numeric code in a successful answer, a code as text together
 * with the status, and a bare status without JSON. The last one carries no reason, so a general
 * message takes its place.
 */
const refusals: [how: string, answer: object, told: string][] = [
  ['by the code', { json: wrong }, wrong.msg],
  ['by the status, too', { status: 401, json: { ...wrong, code: '401' } }, wrong.msg],
  ['by the status alone', { status: 401, body: 'Unauthorized' }, '操作失败'],
]
// Makes one test for each row, told apart by the words in how, so a failure names the shape that
// broke.
for (const [how, answer, told] of refusals)
  test(`a wrong password is said where the mall tells it like an expired login, ${how}`, async ({
    open,
    page,
  }) => {
    await open('/account/login')
    await page.route(`**/api${ApiTable.auth.login}`, (route) => route.fulfill(answer))
    await signIn(page, '13800000001')
    // Elsewhere a 401 means that the login has expired and leads to the login screen. Here the
    // visitor is on it already and needs to read the reason.
    await expect(page.getByRole('dialog')).toContainText(told)
  })

test('whoever leaves while the login is under way stays where they went', async ({ open, page, mall }) => {
  await open('/stores/addresses')
  // Going to the registration and back puts a screen ahead in the history, which goForward can
  // reach later without any link.
  await page.getByRole('link', { name: '注册新账号' }).click()
  await expect(heading(page, '注册账号')).toBeVisible()
  await page.goBack()
  let answer = () => {}
  // The forced answer may be a promise. The login stays under way until the test resolves it.
  mall.force(ApiTable.auth.login, new Promise<void>((resolve) => (answer = resolve)))
  await signIn(page, '13800000001')
  await page.goForward()
  await expect(heading(page, '注册账号')).toBeVisible()
  answer()
  // The login itself still counts and is stored. Waiting for that first makes sure that the
  // heading is checked after the answer was dealt with.
  await expect.poll(() => page.evaluate(() => localStorage.getItem('user'))).toContain('demo-1')
  await expect(heading(page, '注册账号')).toBeVisible()
})

test('who is told to wait for a code waits a minute, wherever they are', async ({ open, page, mall }) => {
  await page.clock.install({ time: '2026-03-01T08:00:00' })
  await open('/account/login')
  await button(page, '验证码登录').click()
  // The clock runs on by itself after being installed, so it is stopped at a time well ahead of
  // the present one. From here the seconds are exact.
  await page.clock.pauseAt('2026-03-01T08:10:00')
  await page.getByLabel('请输入手机号').fill('13800000001')
  await button(page, '获取验证码').click()
  await expect(page.getByText('60重新发送')).toBeVisible()
  await page.clock.runFor(20_000)
  await expect(page.getByText('40重新发送')).toBeVisible()

  await page.getByRole('link', { name: '《隐私协议》' }).click()
  await expect(heading(page, '隐私政策')).toBeVisible()
  // Thirty seconds pass on another screen, and 40 - 30 = 10 are left on return. The countdown must
  // not stop or begin anew when its screen is gone.
  await page.clock.runFor(30_000)
  await page.goBack()
  await expect(page.getByText('10重新发送')).toBeVisible()
  await page.clock.runFor(10_000)
  // Exact is needed because "10重新发送" contains the same words. At 0 the text still stands, and the
  // button returns one second later.
  await expect(page.getByText('0重新发送', { exact: true })).toBeVisible()
  await page.clock.runFor(1_000)
  await expect(button(page, '获取验证码')).toBeVisible()
  expect(mall.sent(ApiTable.auth.login_code)).toEqual([{ mobile: '13800000001' }])
})

test('the bound number is shown masked and changed with a code', async ({ open, page, mall }) => {
  await page.clock.install({ time: '2026-03-01T08:00:00' })
  // The number is told as a number instead of text, and it must be masked all the same.
  await rewrite(page, ApiTable.user.userinfo, (user) => (user.binding = Number(user.binding)))
  await open('/account/phone', { as: 1 })
  await expect(page.getByLabel('手机号')).toHaveValue('138****0001')
  await button(page, '修改').click()
  await page.clock.pauseAt('2026-03-01T08:10:00')

  await page.getByLabel('手机号').fill('13800000002')
  await button(page, '发送验证码').click()
  // A number that belongs to another account is refused, and the mistake can be corrected at once,
  // without sitting through a countdown.
  await expect(page.getByRole('dialog')).toContainText('该手机号已绑定其他账号')
  await button(page, '我知道了').click()
  await page.clock.runFor(1_000)

  await page.getByLabel('手机号').fill('137 0000 5678')
  await button(page, '发送验证码').click()
  // The button is locked from the tap on, before the first second shows. It reads 59 after one
  // second, 1 after 58 more, and is free after 60 in all.
  await expect(button(page, '发送验证码')).toBeDisabled()
  await page.clock.runFor(1_000)
  await expect(button(page, '59 s')).toBeDisabled()
  await page.clock.runFor(58_000)
  await expect(button(page, '1 s')).toBeDisabled()
  await page.clock.runFor(1_000)
  await expect(button(page, '发送验证码')).toBeEnabled()

  await page.getByLabel('验证码').fill('123456')
  await button(page, '确定').click()
  // The field shows the new number masked again, while the mall stores it without the spaces that
  // were typed.
  await expect(page.getByLabel('手机号')).toHaveValue('137****5678')
  expect(mall.state.members[0]!.mobile).toBe('13700005678')
})

test('a password is chosen only for a number that has just been proved', async ({ open, page, mall }) => {
  await page.clock.install()
  await open('/account/password')
  await expect(heading(page, '找回密码')).toBeVisible()
  await prove(page, '13800000001')
  await page.getByLabel('请输入密码').fill('one-two-3')
  await page.getByLabel('请再次输入密码').fill('one-two-4')
  await button(page, '完成').click()
  await expect(page.getByText('两次输入的密码不一致')).toBeVisible()
  // Two different passwords are caught on the screen. As nothing was sent, the proof of the number
  // still holds for the next attempt.
  expect(mall.sent(ApiTable.auth.set_password)).toEqual([])
  await choosePassword(page, 'one-two-3')
  await expect(page.getByText('修改成功')).toBeVisible()

  // Who goes elsewhere before the app does stays there, and the number has been used up.
  await page.evaluate(() => (location.hash = '#/account/password'))
  await expect(heading(page, '找回密码')).toBeVisible()
  // The success message is followed by a move of the app's own. Three seconds are let pass so that
  // a late one would show.
  await page.clock.runFor(3_000)
  await expect(heading(page, '找回密码')).toBeVisible()
})

test('a registration without an answer may have worked: who was registered signs in by code', async ({
  open,
  page,
  mall,
}) => {
  const { register, set_password } = ApiTable.auth
  const addressBook = page.getByText('还没有收货地址')
  await page.clock.install()
  await open('/stores/addresses')
  await page.getByRole('link', { name: '注册新账号' }).click()
  // The mall registers the number but its answer never comes. The app can't know, so it says that
  // it may have worked and offers the login instead of registering again.
  mall.force(register, 'unanswered')
  await prove(page, '13700001234')
  await expect(page.getByRole('dialog')).toContainText('可能已经注册成功')
  await button(page, '我知道了').click()
  await expect(page.getByLabel('请输入手机号')).toHaveValue('13700001234')
  // The countdown of the code sent for the registration still runs. A minute has to pass before
  // another one can be asked for.
  await page.clock.runFor(62_000)
  await button(page, '获取验证码').click()
  await page.getByLabel('请输入验证码').fill('123456')
  await agree(page)
  await button(page, '登录').click()
  // The code login succeeds, and the screen wanted at the beginning opens, although the
  // registration was never confirmed.
  await expect(addressBook).toBeVisible()

  // The same for a new password, which can't be chosen twice for one code.
  await page.evaluate(() => localStorage.clear())
  await page.reload()
  await page.getByRole('link', { name: '忘记密码' }).click()
  await page.clock.runFor(62_000)
  await prove(page, '13700001234')
  mall.force(set_password, 'unanswered')
  await choosePassword(page, 'one-two-3')
  await expect(page.getByRole('dialog')).toContainText('新密码可能已经生效')
  await button(page, '我知道了').click()
  // That the new password opens the address book proves that the mall had taken it in spite of the
  // lost answer.
  await signIn(page, '13700001234', 'one-two-3')
  await expect(addressBook).toBeVisible()
  // Neither request may be repeated by the app itself. The first one could already have done its
  // work.
  expect(mall.sent(register)).toHaveLength(1)
  expect(mall.sent(set_password)).toHaveLength(1)
})

test.describe('through the phone', () => {
  test('WeChat signs in, and a mall that wants a number gets one', async ({ open, page, mall }) => {
    // Stored before the app's own scripts run, so it is there from the first screen on.
    await page.addInitScript(() => localStorage.setItem('store_id', '2'))
    await open('/stores/addresses', { on: { phone: 'app', login: 'member' } })
    await button(page, '微信登录').click()
    await expect(page.getByText('请先阅读并同意协议')).toBeVisible()
    await agree(page)
    await button(page, '微信登录').click()
    await expect(heading(page, '绑定手机号')).toBeVisible()
    // The mall insists on a number here, so there is no way around this screen.
    await expect(button(page, '返回')).toBeHidden()
    // This answer is lost as well, yet the visitor gets on to the address book, and the mall has
    // the number.
    mall.force(ApiTable.auth.bind_mobile, 'unanswered')
    await prove(page, '13700004444', '提交')
    await expect(page.getByText('还没有收货地址')).toBeVisible()
    // A list has to match in length, too, so this also says that WeChat's login was sent exactly
    // once, not for the tap without the tick.
    expect(mall.sent(ApiTable.default.oauth_login)).toMatchObject([
      { openid: 'wechat-panda', appcid: 'demo-phone' },
    ])
    expect(mall.state.members.find(({ openid }) => openid === 'wechat-panda')!.binding).toBe('13700004444')
  })

  test('who comes back from WeChat without an answer may ask again', async ({ open, page }) => {
    await page.clock.install()
    await open('/account/login', { on: { phone: 'app' } })
    await agree(page)
    await button(page, '微信登录').click()
    const sheet = page.getByRole('dialog', { name: '微信登录' })
    // Taking the sheet out of the page leaves the question without any answer, neither yes nor
    // cancel.
    await sheet.evaluate((element) => element.remove())
    // After this time the button must react again. Without that, the login would wait for ever for
    // an answer that can't come.
    await page.clock.runFor(2_000)
    await button(page, '微信登录').click()
    // The locator is looked up anew at every use, so this is the second sheet and not the one
    // removed.
    await sheet.getByRole('button', { name: '已经来过的微信号' }).click()
    await expect(page).toHaveURL(/#\/$/)
  })

  test('Apple signs in without a name; who cancels stays', async ({ open, page, mall }) => {
    await open('/account/login', { on: { phone: 'app' } })
    await agree(page)
    await button(page, '通过 Apple 登录').click()
    await button(page, '取消').click()
    await expect(page.getByText(/授权失败! /)).toBeVisible()
    await button(page, '通过 Apple 登录').click()
    await button(page, '继续').click()
    await expect(page).toHaveURL(/#\/$/)
    // No name was given, so a default name and sex go out with the mark for Apple. The cancelled
    // attempt has sent nothing, or there would be two entries.
    expect(mall.sent(ApiTable.default.oauth_login)).toMatchObject([
      { nickname: '默认', sex: '0', is_apple: '1' },
    ])
  })

  test('the welcome screen waits for the tick without a word, and WeChat can be refused', async ({
    open,
    page,
    mall,
  }) => {
    await open('/account/wechat', { on: { phone: 'app' } })
    await button(page, '微信一键登录').click()
    await agree(page)
    await button(page, '微信一键登录').click()
    await button(page, '取消').click()
    await expect(page.getByText(/授权失败：/)).toBeVisible()
    // The refusal comes with 401, the code of an expired login. It must be shown with its reason
    // and not start another login.
    mall.force(ApiTable.default.oauth_login, { code: 401, msg: '账号已停用' })
    await button(page, '微信一键登录').click()
    await button(page, '第一次来的微信号').click()
    await expect(page.getByText('登录失败! 账号已停用')).toBeVisible()
    // Three taps on the button came before this one, if the tap without the tick is left out two,
    // and none sent a login: the single request is the refused one.
    expect(mall.sent(ApiTable.default.oauth_login)).toHaveLength(1)
    await page.getByRole('link', { name: '跳过' }).click()
    await expect(page).toHaveURL(/#\/$/)
  })

  test('number and password, or number and code, as the mall has it', async ({ open, page, mall }) => {
    await open('/account/phone-login', { on: { phone: 'app' } })
    await page.getByLabel('请输入手机号').fill('+86 138-0000-0001')
    await button(page, '登录').click()
    // The text can be on the screen more than once, so the last match is taken.
    await expect(page.getByText('请输入密码', { exact: true }).last()).toBeVisible()
    await expect(button(page, '通过 Apple 登录')).toBeVisible()
    await page.getByLabel('请输入密码').fill('mall2026')
    await button(page, '登录').click()
    await expect(page).toHaveURL(/#\/$/)

    // The same screen now works with codes instead of passwords. The mall's setting decides, and
    // the change takes effect without a reload.
    mall.state.password_login = 0
    await page.evaluate(() => (location.hash = '#/account/phone-login'))
    // The number that was fine with a password is refused for a code: here it has to be the bare
    // eleven digits.
    await page.getByLabel('请输入手机号').fill('+86 138-0000-0001')
    await button(page, '获取验证码').click()
    await expect(page.getByText('手机号格式不正确')).toBeVisible()
    await expect(button(page, '通过 Apple 登录')).toBeHidden()
    await page.getByLabel('请输入手机号').fill('13800000001')
    await button(page, '获取验证码').click()
    await expect(page.getByText(/\d+ S/)).toBeVisible()
    await page.getByLabel('请输入验证码').fill('123456')
    await button(page, '登录').click()
    await expect(page).toHaveURL(/#\/$/)
    // Both ways use one request, with the password or the code in phone_code. The number goes out
    // as it was typed, country code and hyphens included.
    expect(mall.sent(ApiTable.default.phone_login)).toEqual([
      { phone: '+86 138-0000-0001', phone_code: 'mall2026', os: 'iOS', appcid: 'demo-phone' },
      { phone: '13800000001', phone_code: '123456', os: 'iOS', appcid: 'demo-phone' },
    ])
  })
})

test("WeChat's browser goes to the server's login page and comes back signed in, or not", async ({
  open,
  page,
}) => {
  await open('/stores/addresses', { on: { phone: 'wechat' } })
  await agree(page)
  await button(page, '微信登录').click()
  await page.getByRole('link', { name: '拒绝' }).click()
  await expect(page.getByText('微信登录失败，请重试')).toBeVisible()
  // A refusal ends on the start page, not on the landing page, which would send the visitor
  // straight back to the server.
  await expect(page).toHaveURL(/#\/$/)

  await page.evaluate(() => (location.hash = '#/account/wechat-landing'))
  await page.getByRole('link', { name: '允许' }).click()
  // The address book was wanted before the refusal, and that is still remembered when the second
  // attempt succeeds.
  await expect(page.getByText('还没有收货地址')).toBeVisible()

  // Opened without a login under way, the landing page has nothing to finish and leads to the
  // start page.
  await page.goto('/#/account/wechat-landing')
  await expect(page).toHaveURL(/#\/$/)
})

test("in WeChat's browser a link signs nobody into another account without a question", async ({
  open,
  page,
  mall,
}) => {
  // Read afresh at each call, so it can be polled as well as compared once.
  const login = () => page.evaluate(() => localStorage.getItem('user'))
  const link = `/account/wechat-landing?access_token=${mall.state.members[1]!.access_token}`
  const asked = page.getByRole('dialog').filter({ hasText: `“${mall.state.members[1]!.nickname}”` })
  await open(link, { on: { phone: 'wechat' } })
  await expect(asked).toContainText('138****0002')
  // Leaving without an answer counts as no: nothing is stored, and the question is not in the way
  // any more.
  await page.goBack()
  await expect(page).toHaveURL(/#\/$/)
  expect(await login()).toBeNull()

  // Whoever has left the login page without an answer has begun nothing that a link could end.
  await go(page, '/account/wechat-landing')
  await expect(page.getByRole('link', { name: '允许' })).toBeVisible()
  // A whole new page load instead of a step within the app, so whatever was begun has to be judged
  // by what outlasts it.
  await page.goto('/?phone=wechat#/stores/shops')
  await go(page, link)
  await tap(asked, '否')
  await page.getByRole('link', { name: '允许' }).click()
  // After the no, the login goes through WeChat itself, and the token kept is that of the WeChat
  // member, not the one from the link.
  await expect.poll(login).toContain(mall.state.members.find(({ openid }) => openid)!.access_token)

  await page.evaluate(() => localStorage.clear())
  await page.reload()
  await go(page, link)
  // The same link after a yes stores exactly the token it carries.
  await tap(asked, '是')
  await expect.poll(login).toContain(mall.state.members[1]!.access_token)
})

test('the redirect page forwards to addresses of the mall alone, and is tiny', async ({ page, baseURL }) => {
  const host = 'https://mall.example'
  // An unencoded ? or = ends the value, so "/x?y" and "/x=y" both become "/x". An address encoded
  // as a whole keeps its own. A host that merely begins like the mall's, or has it in front of an
  // @, is a different site and gives undefined, as do a script and an empty value.
  const forwards: [string, string | undefined][] = [
    [encodeURIComponent(`${host}/webpage/#/order?status=1`), `${host}/webpage/#/order?status=1`],
    [host, host],
    [`${host}?a=b`, host],
    [`${host}/x?y`, `${host}/x`],
    [`${host}/x=y`, `${host}/x`],
    [`${host}.evil.example/`, undefined],
    [`${host}@evil.example/`, undefined],
    ['javascript:alert(1)', undefined],
    ['', undefined],
  ]
  for (const [value, target] of forwards)
    expect(redirectTarget(`https://any/redirect.html?a=1&app3Redirect=${value}`, host), value).toBe(target)
  expect(redirectTarget('https://any/redirect.html', host)).toBeUndefined()

  const answers: Response[] = []
  // Listening starts before the page is opened, so that its very first answer is counted, too.
  page.on('response', (answer) => answers.push(answer))
  await page.goto('/redirect.html?app3Redirect=https%3A%2F%2Fevil.example')
  await page.waitForLoadState('networkidle')
  const loaded = await Promise.all(answers.map((answer) => answer.body()))
  // The bodies of everything loaded are added up, so a script or style in a file of its own would
  // count towards the 2048 bytes.
  expect(Buffer.concat(loaded).length).toBeLessThanOrEqual(2048)
  expect(page.url()).toContain('/redirect.html')
  await page.goto(`/redirect.html?app3Redirect=${encodeURIComponent(`${baseURL}/#/stores/shops`)}`)
  await expect(heading(page, '门店')).toBeVisible()
})

test('only the screen that asked is sent to the login, and finds what was typed', async ({
  open,
  page,
  mall,
}) => {
  await open('/stores/shops', { as: 1 })
  await go(page, '/stores/address')
  await page.getByLabel('收货人').fill('林小满')
  // The browser now holds a token that the mall no longer knows, so the next request that needs a
  // login will be refused.
  mall.state.members[0]!.access_token = 'another'
  await go(page, '/goods/list?cat_id=3')
  const refuse = hold(mall, ApiTable.order.list)
  await go(page, '/order/list')
  await expect.poll(() => mall.sent(ApiTable.order.list).length).toBe(1)
  // The order list is left before its refusal arrives. That the login is gone must be noticed, but
  // the goods list asked for nothing and stays.
  await page.goBack()
  refuse()
  await expect.poll(() => page.evaluate(() => localStorage.getItem('user'))).toBeNull()
  await expect(page).toHaveURL(/goods\/list/)

  await page.goBack()
  // The address form lies two screens back and was never asked to sign in again, so its text is
  // untouched.
  await expect(page.getByLabel('收货人')).toHaveValue('林小满')
  await go(page, '/stores/addresses')
  await signIn(page, '13800000001')
  await expect(page.getByText('林小满（公司）')).toBeVisible()
  // The login has replaced itself by the address book, so one step back is the form again, still
  // filled.
  await page.goBack()
  await expect(page.getByLabel('收货人')).toHaveValue('林小满')
})

test('a login that was left for another one changes nothing any more', async ({ open, page, mall }) => {
  // Keeps WeChat's login open while the visitor signs in with a password. Whichever login was
  // begun last has to win, not the one answered last.
  const answer = hold(mall, ApiTable.default.oauth_login)
  await open('/account/login', { on: { phone: 'app', login: 'member' } })
  await page.getByRole('checkbox', { name: '我已阅读并同意' }).click()
  await tap(page, '微信登录')
  await expect.poll(() => mall.sent(ApiTable.default.oauth_login).length).toBe(1)
  await page.getByLabel('请输入手机号').fill('13800000001')
  await page.getByLabel('请输入密码').fill('mall2026')
  // Exact, because the button for WeChat ends in the same word.
  await page.getByRole('button', { name: '登录', exact: true }).click()
  await expect(page).toHaveURL(/#\/$/)
  answer()
  // The late answer gets time to be dealt with before the stored login is read. Otherwise the
  // check could pass too early.
  await drawn(page)
  expect(await page.evaluate(() => localStorage.getItem('user'))).toContain('demo-1')
})
