import { admitAnchor, decideIdentity } from '../demo/live/state/anchors'
import { settleReward } from '../demo/live/state/rewards'
import { receiveOrder, sendOrder } from '../demo/mall/state/orderLife'
import { askRefund, carriers, decideRefund, receiveReturn, sendBack } from '../demo/mall/state/refunds'
import { cashProblem, exactAmount } from '../src/distribution/cash/rules'
import { anchorProblem } from '../src/live/anchor/application'
import { ApiTable, button, dialog, expect, go, hold, payBy, rewrite, row, tab, tap, test } from './app'

const { live } = ApiTable
const as = 110
const card = { name: 'card.png', mimeType: 'image/png', buffer: Buffer.from('iVBORw0KGgo=', 'base64') }

test('from the identity card to the first commission: whoever is admitted sells in a room, and all figures agree', async ({
  open,
  page,
  friend,
  mall,
}) => {
  const { state } = mall
  await open('/live/apply', { as: 113 })
  await expect(button(page, '请先完成实名认证')).toBeDisabled()
  await page.getByRole('link', { name: /实名认证/ }).click()
  await tap(page, '提交')
  await expect(page.getByText('请填写姓名和身份证号')).toBeVisible()
  await page.getByLabel('真实姓名').fill('贺小满')
  await page.getByLabel('身份证号').fill('4103')
  await page.getByLabel('拍摄人像面').setInputFiles(card)
  await page.getByLabel('拍摄国徽面').setInputFiles(card)
  await tap(page, '提交')
  await expect(dialog(page)).toContainText('身份证号不正确')
  await tap(page, '我知道了')
  await page.getByLabel('身份证号').fill('410305199503071113')
  await tap(page, '提交')
  await tap(dialog(page), '我知道了')
  await expect(page).toHaveURL(/live\/apply/)
  decideIdentity(state.live.identities.at(-1)!, true)

  await page.reload()
  await tap(page, '提交审核')
  await expect(page.getByText('请填写直播名称')).toBeVisible()
  await page.getByLabel('真实姓名').fill('贺小满')
  await page.getByLabel('联系方式').fill('13800000113')
  await page.getByLabel('主播名称').fill('小满的菜园')
  await page.getByLabel('直播简介').fill('阳台上也能种菜')
  // The mall has it, whatever the phone hears.
  mall.force(live.apply, 'unanswered')
  await tap(page, '提交审核')
  await expect(button(page, '审核中，请耐心等待')).toBeDisabled()
  const anchor = state.live.anchors.at(-1)!
  admitAnchor(state, anchor)

  await go(page, '/account/centre')
  await page.getByRole('link', { name: '主播中心' }).click()
  await page.getByRole('link', { name: '直播商品' }).click()
  await expect(page.getByText('还没有商品')).toBeVisible()
  await page.getByPlaceholder('搜索名称或关键字添加商品').fill('椰青')
  await page.getByPlaceholder('搜索名称或关键字添加商品').press('Enter')
  await tap(page, '添加')
  await tap(dialog(page), '是')
  await expect(page.getByText('添加成功')).toBeVisible()
  await expect(button(page, '移除')).toBeVisible()

  const phone = await friend(117, '/live/rooms')
  await phone.getByRole('link', { name: /阳台上也能种菜/ }).click()
  await tap(phone, '1件商品')
  await tap(phone, '去购买')
  await tap(phone, '立即购买')
  await tap(phone, '立即购买')
  await payBy(phone, '余额支付')
  await tap(phone, '提交')
  await tap(phone, '确定')
  await expect(phone).toHaveURL(/order\/list/)
  const order = state.orders.at(-1)!
  expect(order).toMatchObject({ live_room: state.live.rooms.at(-1)!.id, is_pay: 1 })

  await go(page, '/live/centre')
  await page.getByRole('link', { name: '直播订单' }).click()
  await tab(page, '待发货').click()
  await expect(row(page, '椰青')).toContainText('预计佣金：￥1.29')
  sendOrder(state, order)
  receiveOrder(state, order)
  settleReward(state, order)
  await tab(page, '已完成').click()
  await expect(row(page, '椰青')).toContainText('已结算佣金：￥1.29')
  await go(page, '/live/centre')
  await expect(page.getByText('1.29元')).toBeVisible()
  await page.getByRole('link', { name: '我的直播' }).click()
  await expect(page.getByRole('listitem')).toContainText('￥20.90订单数 1')

  const refund = askRefund(state, order, order.lines[0]!, { type: 1, desc: '', pics: [] })
  decideRefund(refund, true)
  sendBack(state, refund, { express: carriers[0]!, express_no: '1' })
  receiveReturn(state, refund)
  await go(page, '/live/centre')
  // Neither sold nor earned.
  await expect(page.getByText('0.00元')).toHaveCount(2)
})

test('an anchor reads and changes only what is theirs', async ({ open, page, mall }) => {
  for (const [member, path] of [
    [114, '/live/anchor-rooms?anchor_id=5110'],
    [114, '/live/anchor-orders?anchor_id=5110'],
    [117, '/lives/admin/goods-list/goods-list?anchor_id=5110'],
  ] as const) {
    await open(path, { as: member })
    await expect(page.getByText(/只能查看自己的数据|您还不是主播/)).toBeVisible()
    await page.evaluate(() => sessionStorage.clear())
  }
  const { access_token } = mall.state.members.find(({ id }) => id === 114)!
  const headers = { Authorization: `Bearer ${access_token}` }
  const { shelf } = mall.state.live.anchors.find(({ id }) => id === 5110)!
  const params = { anchor_id: 5110, goods_id: shelf[0]!.goods_id }
  const answer = await page.request.get(`/api${live.del_goods}`, { headers, params })
  expect(await answer.json()).toMatchObject({ code: 1, msg: '只能查看自己的数据' })
  expect(shelf.filter(({ until }) => !until)).toHaveLength(4)
})

test('goods leave the rooms after a question; what was refused stays', async ({ open, page, mall }) => {
  await open('/lives/admin/goods-list/goods-list?anchor_id=5110', { as })
  const apple = page.getByRole('listitem').filter({ hasText: '红富士' })
  mall.force(live.del_goods, { code: 1, msg: '直播中不能移除' })
  await tap(apple, '移除')
  await tap(dialog(page), '是')
  await expect(page.getByText('直播中不能移除')).toBeVisible()
  await tap(apple, '移除')
  await tap(dialog(page), '否')
  await expect(button(page, '否')).toHaveCount(0)
  await tap(apple, '移除')
  await tap(dialog(page), '是')
  await expect(page.getByText('移除成功')).toBeVisible()
  await expect(apple).toBeHidden()
  expect(mall.sent(live.del_goods)).toHaveLength(2)
  await go(page, '/live/room?room_id=5201')
  await expect(button(page, '3件商品')).toBeVisible()
})

test('commission is paid out once, by the way’s own number, and followed to the account', async ({
  open,
  page,
  mall,
}) => {
  await open('/live/centre', { as })
  await page.getByRole('link', { name: '提现申请' }).click()
  await tap(page, '提交申请')
  await expect(page.getByText('提现金额不能低于10.00元')).toBeVisible()
  await page.getByLabel('提现金额').fill('12.5')
  await page.getByRole('radio', { name: '银行卡' }).click()
  await page.getByLabel('开户人').fill('陆星野')
  await page.getByLabel('账号').fill('6222')
  await tap(page, '提交申请')
  await expect(page.getByText('开户银行不能为空')).toBeVisible()
  await page.getByRole('radio', { name: '账户余额' }).click()
  mall.force(live.cash, 'unanswered')
  await tap(page, '提交申请')
  await expect(dialog(page)).toContainText('申请可能已经提交')
  await tap(page, '我知道了')
  await expect(page.getByText('72.58')).toBeVisible()
  await tap(page, '提交申请')
  await expect(dialog(page)).toContainText('提交成功')
  await tap(page, '我知道了')
  await expect(page).not.toHaveURL(/live\/cash/)
  expect(mall.sent(live.cash).at(-1)).toEqual({
    cash: '12.5',
    name: '',
    mobile: '',
    bank_name: '',
    pay_type: '14',
  })

  await go(page, '/lives/admin/cash-detail/cash-detail')
  await expect(page.getByText('提现 12.50')).toHaveCount(1)
  await tab(page, '无效').click()
  await expect(page.getByText('提现 20.00')).toBeVisible()
  await expect(page.getByText('提现 12.50')).toBeHidden()
})

test('what a way has to know goes by its key; money that is taken leaves a form that was opened meanwhile', async ({
  open,
  page,
  mall,
}) => {
  const types = { wechat: 11, balance: 14, bank: 13, alipay: 12, points: 15 }
  const ways = Object.entries(types).map(([key, pay_type]) => ({ key, name: key, icon: '', pay_type }))
  const settings = { live_price: '85.08', cash_max_day: -1, min_cash_price: 10, cash_service_charge: 0 }
  mall.force(live.get_cash_info, { data: { ...settings, cash_method: ways } }, 2)
  await open('/live/centre', { as })
  await page.getByRole('link', { name: '提现申请' }).click()
  await page.getByLabel('提现金额').fill('10')
  await page.getByRole('radio', { name: 'wechat' }).click()
  await tap(page, '提交申请')
  await expect(page.getByText('姓名不能为空')).toBeVisible()
  // Whether it is paid in this way is for the mall to say.
  await page.getByRole('radio', { name: 'points' }).click()
  await tap(page, '提交申请')
  await expect(dialog(page)).toContainText('暂不支持该提现方式')
  await tap(page, '我知道了')
  expect(mall.sent(live.cash)).toMatchObject([{ pay_type: '15' }])

  const answer = hold(mall, live.cash)
  await page.getByRole('radio', { name: 'balance' }).click()
  await tap(page, '提交申请')
  await expect.poll(() => mall.sent(live.cash)).toHaveLength(2)

  await go(page, '/live/centre')
  await page.getByRole('link', { name: '提现申请' }).click()
  await expect(page.getByText('85.08')).toBeVisible()
  answer()
  await expect(dialog(page)).toContainText('提交成功')
  await expect(page.getByText('75.08')).toBeVisible()
})

test('money goes nowhere without an account, also by a way that the mall calls otherwise, and by none without its number', async ({
  open,
  page,
  mall,
}) => {
  const cash_method = [
    { key: 'bank', name: '银行卡', icon: '', pay_type: 13 },
    { key: 'zfb', name: '支付宝', icon: '', pay_type: 0 },
    { key: 'wechat', name: '微信', icon: '', type: 11 },
    { key: 'balance', name: '账户余额', icon: '', pay_type: false },
  ]
  mall.force(live.get_cash_info, { data: { live_price: '80.00', cash_max_day: -1, cash_method } })
  await open('/live/cash', { as })
  await page.getByLabel('提现金额').fill('10')
  for (const [way, problem] of [
    ['银行卡', '开户人不能为空'],
    ['支付宝', '姓名不能为空'],
    ['微信', '请选择提现方式'],
    ['账户余额', '请选择提现方式'],
  ] as const) {
    await page.getByRole('radio', { name: way }).click()
    await tap(page, '提交申请')
    await expect(page.getByText(problem)).toBeVisible()
    await expect(page.getByText(problem)).toBeHidden()
  }
  expect(mall.sent(live.cash)).toEqual([])
})

test('who never applied can, in whatever way the mall writes that', async ({ open, page, mall }) => {
  const unknown = [[], { name: '', nickname: '', mobile: '', desc: '', status: null }, { status: '' }]
  let told = 0
  const proved = { user: { is_real: '1' }, setting: { is_real: '1' } }
  await rewrite(page, live.get_config, (data) => Object.assign(data, proved))
  await rewrite(page, live.apply_info, (data) =>
    Object.assign(data, { live_info: unknown[told], user: { id: '113' } }),
  )
  await open('/live/apply', { as: 113 })
  for (; told < unknown.length; told++) {
    await page.reload()
    await expect(button(page, '提交审核')).toBeEnabled()
  }
  told = 0
  await page.reload()
  await expect(button(page, mall.state.live.cats[0]!.name)).toBeVisible()
})

test('who was refused reads why and sends the application anew; another refusal leads home', async ({
  open,
  page,
  mall,
}) => {
  await open('/live/apply', { as: 112 })
  await expect(page.getByText('直播简介太短')).toBeVisible()
  const categories = page.getByRole('dialog', { name: '直播分类' })
  await page.getByText('直播分类', { exact: true }).click()
  await tap(categories, '取消')
  await expect(categories).toBeHidden()
  await page.getByLabel('直播简介').fill('每晚八点聊书')
  mall.force(live.apply, { code: 1, msg: '暂停申请' })
  await tap(page, '审核不通过，重新提交')
  await expect(dialog(page)).toContainText('暂停申请')
  await tap(page, '我知道了')
  await expect(page).toHaveURL(/#\/$/)
  await page.goBack()
  await tap(page, '审核不通过，重新提交')
  await tap(dialog(page), '我知道了')
  await expect(page).toHaveURL(/account\/centre/)
  expect(mall.state.live.anchors.find(({ member_id }) => member_id === 112)).toMatchObject({
    status: 0,
    desc: '每晚八点聊书',
  })
  for (const setting of [null, []]) {
    mall.force(live.get_config, { data: { user: {}, setting } })
    await go(page, '/live/apply')
    await expect(dialog(page)).toContainText('还没有开通直播')
    await tap(page, '我知道了')
    await expect(page).toHaveURL(/account\/centre/)
  }
})

test.describe('rules', () => {
  test('what is missing of an application', () => {
    const whole = { name: 'a', nickname: ' ', mobile: '1', desc: 'b', cat_id: 3 }
    for (const [gone, problem] of [
      [{}, undefined],
      [{ name: '', nickname: '' }, '请填写直播名称'],
      [{ nickname: '', mobile: '' }, '请填写真实姓名'],
      [{ mobile: '' }, '请填写联系方式'],
      [{ desc: '' }, '请填写直播简介'],
      [{ cat_id: 0 }, '请选择直播分类'],
    ] as const)
      expect(anchorProblem({ ...whole, ...gone })).toBe(problem)
  })

  test('an anchor’s amount counts as it was typed, and nothing as 0', () => {
    const entered = { kind: 'alipay', name: '陆', mobile: '138', bank_name: '' } as const
    const words = { account: '账号', holder: '姓名' }
    for (const [cash, most, problem] of [
      ['', Infinity, '提现金额不能低于10元'],
      ['十元', Infinity, '请输入提现金额'],
      ['12,5', Infinity, '请输入提现金额'],
      ['10', 10, undefined],
      ['10.001', 10, '提现金额不能超过10元'],
      ['9.999', 500, '提现金额不能低于10元'],
      ['99999', Infinity, undefined],
    ] as const)
      expect(cashProblem({ ...entered, cash }, { most, least: 10 }, words, exactAmount)).toBe(problem)
  })
})
