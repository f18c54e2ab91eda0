/*
 * Checks how the blocks of a configurable page are drawn and how they behave. A test usually
 * forces the page's answer, through show or in full, then opens a page and compares texts, links,
 * pictures or requests. Forced answers are used up in the order they were given, so they must be
 * queued before the page or the clock triggers the request. Blocks that depend on time run on an
 * installed page clock. The last test calls the length conversion directly and needs no page.
 */
import type { Page } from '@playwright/test'
import type { Mall } from '../demo/mall'
import { templateOf } from '../demo/mall/state/coupons'
import { rpx2px } from '../src/home/rpx'
import type { Block, PageRecord } from '../src/shell/api/records/page'
import { ApiTable, expect, test } from './app'

const { receive } = ApiTable.coupon
const { current_slot } = ApiTable.miaosha
const { nearby_mch } = ApiTable.mch

/** The next page that the app asks for consists of these blocks. */
const show = (mall: Mall, ...template: Block[]) =>
  mall.force(ApiTable.default.index, { data: { status: 'diy', template } satisfies PageRecord })

test.describe('coupons', () => {
  const ticket = (page: Page, text: string) => page.getByRole('button', { name: text })

  test('a classic coupon writes whole amounts short, and changes its ticket once received', async ({
    open,
    page,
    mall,
  }) => {
    // A price of '10.00' is written as ￥10, while '10.50' below keeps its decimals.
    const coupon = { ...templateOf(mall.state.coupons[0]!, 0), sub_price: '10.00' }
    const others = [
      { ...coupon, id: 2, sub_price: '10.50', min_price: 80 },
      Object.assign({ ...coupon, id: 3, min_price: 90 }, { sub_price: null }),
    ]
    mall.force(ApiTable.default.index, {
      data: {
        module_list: [{ name: 'coupon' }],
        update_list: { coupon: { bg: '/to-be-had.svg', bg_1: '/received.svg' } },
        coupon_list: [coupon, ...others],
      } satisfies PageRecord,
    })
    await open('/home/page?page_id=9', { as: 1 })
    await expect(ticket(page, '满80可用')).toContainText('￥10.50')
    await expect(ticket(page, '满59可用')).toHaveText(/^￥10满59可用$/)
    await expect(ticket(page, '满90可用')).toHaveText(/^￥满90可用$/)
    // The ticket's background is bg before the tap and bg_1 after it, without the page being
    // loaded again.
    await expect(ticket(page, '满59可用')).toHaveCSS('background-image', /to-be-had/)
    await ticket(page, '满59可用').click()
    await expect(ticket(page, '满59可用')).toHaveCSS('background-image', /received/)
  })

  test('a refusal says why; coupons follow only a list that comes with it', async ({ open, page, mall }) => {
    await open('/home/page?page_id=4', { as: 1 })
    await expect(ticket(page, '满59可用')).toBeVisible()
    // The member gets the coupon behind the page's back, so the ticket still looks available and
    // the tap is refused. This refusal brings a list, and the ticket turns to received.
    mall.state.ownedCoupons.push({
      id: 1,
      coupon_id: 1,
      member_id: 1,
      begin_time: '',
      end_time: '',
      used: false,
    })
    await ticket(page, '满59可用').click()
    await expect(page.getByText('您已经领过这张券了')).toBeVisible()
    await expect(ticket(page, '满59可用')).toContainText('已领取')

    // This refusal comes without a list. The tickets on the page must stay, which the one for 199
    // shows.
    await ticket(page, '满100可用').click()
    await expect(page.getByText('来晚了，已经被抢光了')).toBeVisible()
    await expect(ticket(page, '满199可用')).toBeVisible()
  })

  test('a lost answer changes nothing, and without a login it can be had after signing in', async ({
    open,
    page,
    mall,
  }) => {
    await open('/home/page?page_id=3')
    // The lost attempt gives no message and leaves the ticket as it was, so the same ticket can be
    // tapped again.
    mall.force(receive, 'lost')
    await ticket(page, '满59可用').click()
    await expect(page.getByRole('status')).toBeHidden()
    await expect(ticket(page, '满59可用')).toBeVisible()

    await ticket(page, '满59可用').click()
    // The second tap reaches the mall, and the visitor is led to the login directly, without the
    // notice asking for one.
    await expect(page).toHaveURL(/account\/login/)
    await expect(page.getByText('请先登录')).toBeHidden()
  })
})

test.describe('hourly sale', () => {
  const start = new Date('2026-05-01T10:59:50+08:00')
  // Seconds, not milliseconds: ten seconds after 10:59:50 is 11:00:00, when the next slot begins.
  // The fixed +08:00 offset makes the moment independent of the machine's time zone.
  const next = start.getTime() / 1000 + 10
  const goods = (id: number, price: number) => ({
    id,
    cover_pic: '/pictures/peach.svg',
    price,
    original_price: 99,
  })

  test('the next slot is loaded when it begins; a failure is repeated every half minute', async ({
    open,
    page,
    mall,
  }) => {
    await page.clock.install({ time: start })
    show(mall, { type: 'miaosha_slot', param: { show_num: 4 } })
    mall.force(current_slot, { data: { goods_list: [goods(1, 10)], next } })
    await open('/home/page?page_id=9')
    await expect(page.getByText('10 点场')).toBeVisible()
    await expect(page.getByText(/距离下场 00:00:\d\d/)).toBeVisible()
    await expect(page.getByText('￥10.00')).toBeVisible()
    // The block's number 4 travels as the text '4', since it is a request parameter.
    expect(mall.sent(current_slot)).toEqual([{ num: '4' }])

    /** Lets time pass in which the mall is asked once more. */
    async function passAndAsk(seconds: number) {
      // The wait has to begin before the clock moves, or the response could pass unnoticed.
      // Waiting for finished() lets the body arrive before the clock is moved again.
      const answer = page.waitForResponse(`**${current_slot}*`)
      await page.clock.fastForward(seconds * 1000)
      await (await answer).finished()
    }
    // Two refusals are queued before the good answer, so the slot is asked for four times
    // altogether, the first load included.
    mall.force(current_slot, { code: 1, msg: '稍后再来' }, 2)
    mall.force(current_slot, { data: { goods_list: [goods(2, 20)], next: next + 3600 * 30 } })
    // 12 seconds pass the start of the slot and cause the second request, which is refused. 15
    // more are less than half a minute, so the count stays at 2; another 20 cross it and bring the
    // second refusal, and 32 more bring the new goods.
    await passAndAsk(12)
    await page.clock.fastForward(15_000)
    expect(mall.sent(current_slot)).toHaveLength(2)
    // While requests fail, the old goods stay and the mall's message is kept from the visitor.
    await expect(page.getByText('￥10.00')).toBeVisible()
    await expect(page.getByText('稍后再来')).toBeHidden()
    await passAndAsk(20)
    await passAndAsk(32)
    await expect(page.getByText('￥20.00')).toBeVisible()
    await expect(page.getByText('11 点场')).toBeVisible()
    // The following slot is 30 hours after 11:00:00. The clock has moved 79 seconds from 10:59:50,
    // to about 11:01:09, which leaves roughly 29:58:51. Hours are not folded into days.
    await expect(page.getByText(/距离下场 29:5\d:\d\d/)).toBeVisible()
  })

  test('a slot without goods says so and keeps its time', async ({ open, page, mall }) => {
    show(mall, { type: 'miaosha_slot', param: {} })
    // There is no next in this answer, so there is nothing to count down to, and the countdown
    // must be absent, not zero.
    mall.force(current_slot, { data: { goods_list: [] } })
    await open('/home/page?page_id=9')
    await expect(page.getByText('本场暂无商品')).toBeVisible()
    await expect(page.getByText('距离下场')).toBeHidden()
  })
})

test('only one classic video plays, and none that has left the window', async ({ open, page }) => {
  await open('/home/page?page_id=3')
  const posters = page.getByRole('button', { name: '播放视频' })
  await expect(posters).toHaveCount(2)
  await posters.first().click()
  await expect(posters).toHaveCount(1)
  await expect(page.locator('video')).toHaveCount(1)
  // The playing video has lost its poster, so first() now means the other video. Starting that one
  // gives the former its poster back, and both counts stay at 1.
  await posters.first().click()
  await expect(posters).toHaveCount(1)
  await expect(page.locator('video')).toHaveCount(1)
  // Scrolling to the top takes the playing video out of the window, which stops it and brings back
  // the second poster.
  await page.evaluate(() => scrollTo(0, 0))
  await expect(posters).toHaveCount(2)
})

test('links lead on only with the open type "navigate"', async ({ open, page, mall }) => {
  const picture = '/pictures/peach.svg'
  // The part after from= names the case, so the links found later can be told apart by their
  // addresses.
  const entries = ['navigate', 'wxapp', 'tel'].map((open_type) => ({
    open_type,
    name: `入口 ${open_type}`,
    url: `/goods/cat?from=${open_type}`,
    page_url: `/goods/cat?from=${open_type}`,
    pic_url: picture,
  }))
  show(
    mall,
    { type: 'nav', param: { nav_list: [entries] } },
    { type: 'banner', param: { list: [...entries, { pic_url: picture, page_url: '/goods/cat?from=bare' }] } },
    { type: 'fast_nav', param: { list: entries } },
    {
      type: 'shop_info',
      param: {
        btn_1_open_type: 'tel',
        btn_1_name: '电话',
        btn_2_open_type: 'navigate',
        btn_2_name: '逛逛',
        btn_2_url: '/goods/cat?from=bar',
      },
    },
    {
      type: 'index_recommend',
      param: {
        left_1_img_1: picture,
        left_1_img_1_url: '/goods/cat?from=silent',
        left_2_img_2_open_type: 'navigate',
        left_2_img_2_url: 'javascript:alert(1)',
        right_3_img_1_open_type: 'navigate',
        right_3_img_1_url: '/goods/cat?from=cell',
      },
    },
  )
  await open('/home/page?page_id=9')
  await expect(page.getByRole('link', { name: '逛逛' })).toBeVisible()
  // Links with a script address are collected too. They have no from=, so one that got through
  // would appear as undefined and break the comparison.
  const targets = await page
    .locator('a[href*="from="], a[href*="javascript"]')
    .evaluateAll((links) => links.map((link) => link.getAttribute('href')!.split('from=')[1]))
  // Three times navigate stands for the icon grid, the banner and the quick entries. The banner
  // without an open type, the picture marked silent, and the tel and wxapp entries must give no
  // link.
  expect(targets).toEqual(['navigate', 'navigate', 'navigate', 'bar', 'cell'])
  // An icon grid keeps the place of an entry that leads elsewhere, but not of one for a mini program.
  await expect(page.locator('section').first().locator('a, span:empty')).toHaveCount(2)
})

test.describe('advertisement', () => {
  const modal = (is_repeat: number | string): Block => ({
    type: 'modal',
    param: {
      is_show: '1',
      is_repeat,
      list: [{ url: '/home/page?page_id=3', pic_url: '/pictures/crown.svg' }],
    },
  })
  const close = (page: Page) => page.getByRole('button', { name: '关闭' })

  test('on the home screen it waits for the agreement', async ({ open, page, mall }) => {
    // The notice shows that the page has been drawn, so a hidden advertisement means it is waiting
    // and not just late.
    show(mall, modal('0'), { type: 'notice', param: { content: '这一页' } })
    await open('/?page_id=8')
    await expect(page.getByText('这一页')).toBeVisible()
    await expect(close(page)).toBeHidden()
    await page.getByRole('button', { name: '同意', exact: true }).click()
    await close(page).click()
    await expect(close(page)).toBeHidden()
  })

  // The type of is_repeat decides: the text '1' lets an advertisement return with the next page,
  // the number 1 keeps it away.
  for (const [is_repeat, returns] of [
    ['1', true],
    [1, false],
  ] as const) {
    test(`closed once, it ${returns ? 'returns with the next page' : 'stays away'}`, async ({
      open,
      page,
      mall,
    }) => {
      show(mall, modal(is_repeat), { type: 'notice', param: { content: '这一页' } })
      // Page 9 carries the same advertisement with '0' in both cases, so the difference comes from
      // the one closed on page 8.
      show(mall, modal('0'), { type: 'notice', param: { content: '下一页' } })
      await open('/home/page?page_id=8')
      await close(page).click()
      await expect(close(page)).toBeHidden()
      // Another screen is no other page.
      await page.getByRole('link', { name: '分类' }).click()
      // Waiting for the text to go makes sure the other screen is really shown before Back is
      // tried.
      await expect(page.getByText('这一页')).toBeHidden()
      await page.goBack()
      await expect(page.getByText('这一页')).toBeVisible()
      await expect(close(page)).toBeHidden()

      await page.goto('/#/home/page?page_id=9')
      await expect(page.getByText('下一页')).toBeVisible()
      await expect(close(page)).toBeVisible({ visible: returns })
    })
  }
})

test('a campaign changes its phase while one watches', async ({ open, page, mall }) => {
  await page.clock.install({ time: new Date('2026-05-01T10:00:00+08:00') })
  // Both times are seconds from the moment the page is loaded: the campaign starts after 60 and
  // ends after 120.
  const campaign: Block<'time'> = { type: 'time', param: { start_time: 60, end_time: 120 } }
  // Written out instead of using show, because the campaign must also stand in time_all beside the
  // template.
  mall.force(ApiTable.default.index, {
    data: { status: 'diy', template: [campaign], time_all: { time_0: campaign } } satisfies PageRecord,
  })
  await open('/home/page?page_id=9')
  await expect(page.getByText(/距开始00小时00分5\d秒/)).toBeVisible()
  // The first minute crosses the start, so the countdown switches to the 60 seconds left until the
  // end; the second minute crosses that too. The patterns allow for a few seconds of loading.
  await page.clock.fastForward(60_000)
  await expect(page.getByText(/距结束00小时00分5\d秒/)).toBeVisible()
  await page.clock.fastForward(60_000)
  await expect(page.getByText('已结束')).toBeVisible()
})

test('blocks show what their goods and shops have', async ({ open, page, mall }) => {
  const pic_url = '/pictures/peach.svg'
  const goods = { id: 1, pic_url, cover_pic: pic_url, name: '蜜桃', price: 10 }
  const merchant = { id: 1, pic_url, goods_list: [goods] }
  const coupon = { ...templateOf(mall.state.coupons[0]!, 0), receive_content: '' }
  // The items differ in one or two fields that decide what is shown. A goods_num of '0' hides the
  // goods although the list has one, and a goods_num of 8 cannot make up for an empty list.
  show(
    mall,
    {
      type: 'mch',
      param: {
        is_goods: 1,
        list: [
          { ...merchant, name: '有货', goods_type: 1, goods_num: 1 },
          { ...merchant, name: '点不出货', goods_type: 1, goods_num: '0' },
          { ...merchant, name: '没选货', goods_style: 2, goods_list: [], goods_num: 8 },
        ],
      },
    },
    {
      type: 'recommend_goods',
      param: {
        list: [
          {
            name: '推荐',
            title: '会员价',
            goods_list: [
              { ...goods, name: '定价', is_negotiable: 0, goods_member_price: 8 },
              { ...goods, name: '询价', is_negotiable: 1, goods_member_price: 8 },
              { ...goods, name: '未说明', goods_member_price: 8 },
            ],
          },
        ],
      },
    },
    {
      type: 'pintuan_row',
      param: {
        list: [
          {
            goods_list: [
              { ...goods, name: '三件', residue: 3 },
              { ...goods, name: '没有了', residue: 0 },
            ],
          },
        ],
      },
    },
    {
      type: 'coupon',
      param: {
        coupon_list: [
          { ...coupon, id: 1, discount_type: 1, discount: 8.8, min_price: 50 },
          { ...coupon, id: 2, discount_type: 2, sub_price: '10.00', min_price: 60 },
          { ...coupon, id: 3, discount_type: 3, sub_price: '10.00', min_price: 70 },
        ],
      },
    },
    ...[undefined, 1, 2].map((count) => ({
      type: 'topic' as const,
      param: {
        style: 0,
        count,
        logo_1: '/one.svg',
        logo_2: '/two.svg',
        topic_list: [[{ id: 1, title: '头条' }]],
      },
    })),
  )
  await open('/home/page?page_id=9')
  // Pairs a place with its whole text, so that extra text fails as well. The member price needs
  // is_negotiable to be 0; without the field it is left out, and with 1 the price becomes
  // negotiable. Nothing is said about stock when residue is 0, and discount type 3 shows neither
  // an amount nor a rate.
  const texts: [place: string, text: RegExp][] = [
    ['section:has(h2:text("有货"))', /^有货商品数量：1进店逛逛￥10\.00$/],
    ['section:has(h2:text("点不出货"))', /暂无商品$/],
    ['section:has(h2:text("没选货"))', /暂无商品$/],
    ['a:has-text("定价")', /^定价￥10\.00￥8$/],
    ['a:has-text("询价")', /^询价面议$/],
    ['a:has-text("未说明")', /^未说明￥10\.00$/],
    ['a:has-text("三件")', /^剩余3件三件￥10\.00$/],
    ['a:has-text("没有了")', /^没有了￥10\.00$/],
    ['button:has-text("满50可用")', /^8\.8折满50可用$/],
    ['button:has-text("满60可用")', /^￥10\.00满60可用$/],
    ['button:has-text("满70可用")', /^满70可用$/],
  ]
  // textContent reads once and doesn't retry an expectation, so the page has to be drawn before
  // the loop starts.
  await expect(page.locator(texts[0]![0])).toBeVisible()
  for (const [place, text] of texts) {
    // White space is removed since it depends on the markup. The place is passed along so that a
    // failure names its row.
    expect((await page.locator(place).textContent())!.replace(/\s/g, ''), place).toMatch(text)
  }
  // A ticker has the logo for its number of headlines, and without one none.
  const tickers = page.getByRole('link').filter({ hasText: '头条' })
  await expect(tickers).toHaveCount(3)
  // src is an absolute address; its last 8 characters are exactly '/one.svg' or '/two.svg'. A
  // ticker without a picture gives undefined.
  const logos = await tickers.evaluateAll((all) =>
    all.map((each) => each.querySelector('img')?.src.slice(-8)),
  )
  expect(logos).toEqual([undefined, '/one.svg', '/two.svg'])
})

test('merchants nearby are those of the position, and none without one', async ({
  open,
  page,
  mall,
  context,
}) => {
  const block: Block = { type: 'nearby_mch', param: { show_num: '2', goods_num: 1 } }
  show(mall, block)
  await open('/?page_id=9')
  await page.getByRole('button', { name: '同意', exact: true }).click()
  await expect(page.getByRole('heading', { name: '山野茶舍' })).toBeVisible()
  await expect(page.getByText('起送￥30')).toBeVisible()
  await expect(page.getByText('每100优惠10元')).toBeVisible()
  // show_num and goods_num become limit and goods_limit, and the position goes with them, as text.
  expect(mall.sent(nearby_mch)).toEqual([
    { longitude: '112.46403', latitude: '34.61866', limit: '2', goods_limit: '1' },
  ])

  await context.clearPermissions()
  // The first load used up the forced page, so it is queued again for the reload.
  show(mall, block)
  await page.reload()
  await expect(page.getByText('定位失败')).toBeVisible()
  await expect(page.getByText('附近商家')).toBeVisible()
  // Still the one request from before: without a position the mall isn't asked, though the block
  // keeps its heading.
  expect(mall.sent(nearby_mch)).toHaveLength(1)
})

test('lengths of the 750 wide canvas become whole pixels', () => {
  // The width is divided by 750: 300 on a 375 wide window gives 150px, and 375 on 390 gives 195px.
  // Half a unit comes to 0.25 and is rounded to 0, which has no unit, just like a missing length.
  const cases: [unknown, number, string][] = [
    [300, 375, '150px'],
    ['375', 390, '195px'],
    [0, 375, '0'],
    [0.5, 375, '0'],
    [undefined, 375, '0'],
  ]
  for (const [length, width, expected] of cases) expect(rpx2px(length, width), String(length)).toBe(expected)
})
