import type { Page, WebSocketRoute } from '@playwright/test'
import { say } from '../demo/live/state/service'
import { goodsPlace, kefuAddress } from '../src/live/service/kefuAddress'
import { ApiTable, button, expect, go, signIn, tap, test, toFront } from './app'

/**
 * The member most tests sign in as. The number returns in the session storage key "chat 118 3" and
 * at the end of the phone number used to sign in again, so they have to change together.
 */
const as = 118
const field = (page: Page) => page.getByPlaceholder('请输入要咨询的内容')
/**
 * Filling replaces what the field holds, so a text that has come back into it is lost on the next
 * call. Nothing here waits for delivery; each test checks that for itself.
 */
async function ask(page: Page, text: string) {
  await field(page).fill(text)
  await tap(page, '发送')
}
/**
 * The text matches as a part of the line, so a count of 1 shows both that the message is there and
 * that no second copy is. Texts must not contain one another: "您好 1" would also find "您好 10" and
 * "您好 11".
 */
const line = (page: Page, text: string) => page.getByRole('listitem').filter({ hasText: text })

test.describe('the chat', () => {
  test('a question on a broken connection reaches the desk once, its answer comes back once, wherever the user is', async ({
    open,
    page,
    mall,
  }) => {
    mall.state.merchantAtWork = true
    // This reference is taken once and its length is polled later, which works because the mall
    // appends to the same array.
    const { said } = mall.state.live.service
    const talk = { store_id: 1, member_id: as, mch_id: 0, identity: 'service', type: 'text' } as const
    // Twelve extra lines make the conversation longer, so that the later check for the newest line
    // in view depends on where the list is scrolled.
    for (let at = 0; at < 12; at++) say(mall.state, { ...talk, content: `您好 ${at}` })
    const earlier = said.length
    await open('/live/chat', { as })
    await expect(page.getByRole('status')).toBeHidden()

    // The mall has the question, but the phone doesn't hear of it.
    const goOn = mall.chat.hold()
    await ask(page, '桃子几天能到？')
    // The mall must have recorded the question before the cut. Otherwise it would be a question
    // that never arrived, not one whose receipt is unknown.
    await expect.poll(() => said.length).toBe(earlier + 1)
    const connect = mall.chat.cut()
    // The one message counted here is the question the mall already has: without a receipt, the
    // page has to treat it as unsent.
    await expect(page.getByText('接通后会发出 1 条消息')).toBeVisible()
    await ask(page, '可以改地址吗？')
    goOn()
    // Leaving the chat before the connection returns makes the sending and the answers happen
    // while another screen is open.
    await go(page, '/account/about')
    connect()
    // Two questions and two answers make four. A second record of the first question, sent again
    // after the cut, would bring the total to five.
    await expect.poll(() => said.length).toBe(earlier + 4)

    await page.goBack()
    for (const text of ['桃子几天能到？', '可以改地址吗？', '付款后四十八小时内发货', '收到，我帮您看一下'])
      await expect(line(page, text)).toHaveCount(1)
    await expect(line(page, '收到，我帮您看一下')).toBeInViewport()
    // The reload discards what the page held in memory, so a copy kept in storage beside the one
    // from the mall would show up as a second line.
    await page.reload()
    await expect(line(page, '桃子几天能到？')).toHaveCount(1)
  })

  test('a conversation of years is there in a moment', async ({ open, page, mall }) => {
    const talk = { store_id: 1, member_id: as, mch_id: 0, identity: 'service', type: 'text' } as const
    // The messages exist before the page opens, so the whole conversation is there to load at
    // once, and its last line has to come into view within the normal waiting time.
    for (let at = 1; at <= 3000; at++) say(mall.state, { ...talk, content: `第 ${at} 次问候` })
    await open('/live/chat', { as })
    await expect(line(page, '第 3000 次问候')).toBeInViewport()
    await ask(page, '还记得我吗？')
    await expect(line(page, '还记得我吗？')).toBeInViewport()
  })

  test('pictures of the right kind go out, others are refused', async ({ open, page, mall }) => {
    await open('/live/chat', { as })
    // The second click of the double click falls on the same spot after the first has emptied the
    // field. If a button for pictures took that place, it would open a file chooser, and this flag
    // would show it.
    let choosing = false
    page.once('filechooser', () => (choosing = true))
    await field(page).fill('我拍给您看')
    await button(page, '发送').dblclick()
    await expect(line(page, '我拍给您看')).toHaveCount(1)
    expect(choosing).toBe(false)

    // Only the first bytes of a GIF, and the type is given as image/gif for each file. The refusal
    // of the PDF below therefore rests on its name alone.
    const drawing = Buffer.from('GIF89a')
    const choose = (name: string) =>
      page.getByLabel('发送图片').setInputFiles({ name, mimeType: 'image/gif', buffer: drawing })
    await choose('说明.pdf')
    await expect(page.getByText('文件类型不符合要求')).toBeVisible()
    // One forced answer is used up by a.gif, whose refusal is shown in the mall's own words. The
    // next upload gets the normal answer, and its mixed-case ending must be accepted too.
    mall.force(ApiTable.default.upload_image, { code: 1, msg: '图片无法识别' })
    await choose('a.gif')
    await expect(page.getByText('图片无法识别')).toBeVisible()
    await choose('b.Gif')
    await expect(page.getByRole('button', { name: '查看图片' })).toHaveCount(1)
    expect(mall.state.live.service.said.at(-1)).toMatchObject({ member_id: as, type: 'img' })
  })

  test('a mall store without a desk says so, and the question waits no longer', async ({
    open,
    page,
    mall,
  }) => {
    // The init script runs before the page's own scripts on each load, so the app finds store 3
    // already chosen when it starts.
    await page.addInitScript(() => localStorage.setItem('store_id', '3'))
    await open('/live/chat', { as })
    await ask(page, '有人吗')
    await expect(page.getByText('当前客服不在线，消息发送失败')).toBeVisible()
    await expect(page.getByRole('status')).toBeHidden()
    await expect(field(page)).toHaveValue('有人吗')
    expect(mall.state.live.service.said.filter(({ store_id }) => store_id === 3)).toEqual([])

    // Nor need it be typed again by whoever was elsewhere when that became known.
    const waiting = () => page.evaluate(() => sessionStorage.getItem('chat 118 3'))
    // The stored queue turning into "[]" tells that the waiting questions have been dealt with,
    // even while the chat is not on screen.
    const connect = mall.chat.cut()
    await ask(page, '现在呢')
    await ask(page, '桃子几天能到？')
    // The chat is left before the refusal can arrive, so there is no field to put the texts back
    // into. They have to be kept until the chat opens again, where both appear in order, joined by
    // a space.
    await tap(page, '返回')
    connect()
    await expect.poll(waiting).toBe('[]')
    await go(page, '/live/chat')
    await expect(field(page)).toHaveValue('现在呢 桃子几天能到？')

    // What is being typed meanwhile comes after them, a half-written word included.
    const connectAgain = mall.chat.cut()
    await ask(page, '一')
    await ask(page, '二')
    await field(page).pressSequentially('三')
    const keyboard = await page.context().newCDPSession(page)
    // This starts an input-method composition: "si" stands in the field as unfinished text.
    // Writing to the field now could break it off, so the returned questions must be added without
    // disturbing it.
    await keyboard.send('Input.imeSetComposition', { text: 'si', selectionStart: 2, selectionEnd: 2 })
    connectAgain()
    await expect.poll(waiting).toBe('[]')
    // Committing the word replaces "si" with "四". With "一" and "二" returned in front of the typed
    // "三", the field ends as "一 二 三四".
    await keyboard.send('Input.insertText', { text: '四' })
    await expect(field(page)).toHaveValue('一 二 三四')
  })

  test('a connection that died without a word holds up a question for a quarter of a minute, and an answer until the phone is taken up', async ({
    open,
    page,
    mall,
  }) => {
    let connections = 0
    let dead = 0
    // Connections are numbered from 1, and those up to the value of dead drop frames both ways
    // without closing. The comparison is made for each frame, so raising dead silences a
    // connection that is already open: with dead at 1, the first is mute and the second works.
    await page.routeWebSocket(/chat/, (socket) => {
      const number = ++connections
      const desk = socket.connectToServer()
      socket.onMessage((frame) => void (number > dead && desk.send(frame)))
      desk.onMessage((frame) => void (number > dead && socket.send(frame)))
    })
    // Installed before the page opens, so that the app's timers run on this clock and minutes pass
    // at once.
    await page.clock.install()
    await open('/live/chat', { as })
    await expect(line(page, '好的，谢谢')).toBeVisible()
    dead = 1
    // A minute of silence with nothing to send is no reason to reconnect; the count is still 1
    // after the ten further seconds below.
    await page.clock.runFor(60_000)
    await ask(page, '桃子几天能到？')
    await page.clock.runFor(10_000)
    expect(connections).toBe(1)
    // Ten and five seconds make the fifteen after which the unanswered question goes out over a
    // second connection. The following minute must not bring a third.
    await page.clock.runFor(5000)
    await expect(line(page, '桃子几天能到？')).toHaveCount(1)
    await expect(page.getByRole('status')).toBeHidden()
    await page.clock.runFor(60_000)
    expect(connections).toBe(2)
    expect(mall.state.live.service.said.filter(({ content }) => content === '桃子几天能到？')).toHaveLength(1)

    dead = 2
    const talk = { store_id: 1, member_id: as, mch_id: 0, identity: 'service', type: 'text' } as const
    // The second connection is mute by now, so the page doesn't hear of this message. It appears
    // once the page is brought to the front.
    say(mall.state, { ...talk, content: '明天就到' })
    await toFront(page)
    await expect(line(page, '明天就到')).toHaveCount(1)
  })

  test('a question that waits outlives a reload, and is asked once', async ({ open, page, mall }) => {
    await open('/live/chat', { as })
    await expect(page.getByRole('status')).toBeHidden()
    const connect = mall.chat.cut()
    await ask(page, '可以改地址吗？')
    // The cut outlasts the reload, so the new page can know of the question only from what was
    // stored before.
    await page.reload()
    await expect(page.getByText('接通后会发出 1 条消息')).toBeVisible()
    connect()
    await expect(line(page, '可以改地址吗？')).toHaveCount(1)
    await expect(page.getByRole('status')).toBeHidden()
    // A second reload after delivery shows that the stored question was removed; one left behind
    // would be sent again and counted twice.
    await page.reload()
    await expect(line(page, '可以改地址吗？')).toHaveCount(1)
    expect(mall.state.live.service.said.filter(({ content }) => content === '可以改地址吗？')).toHaveLength(1)
  })

  test('a question that is refused need not be typed again', async ({ open, page }) => {
    // No real server is connected here. Joining succeeds and each other frame is answered with an
    // error, so the refusal concerns the question and not the connection.
    await page.routeWebSocket(/chat/, (socket) =>
      socket.onMessage((frame) => {
        const joins = String(frame).includes('"join"')
        socket.send(
          JSON.stringify(joins ? { answer: { result: 'join' } } : { error: { message: '客服升级中' } }),
        )
      }),
    )
    await open('/live/chat', { as })
    await expect(page.getByRole('status')).toBeHidden()
    await ask(page, '桃子几天能到？')
    await expect(page.getByText('客服升级中')).toBeVisible()
    await expect(field(page)).toHaveValue('桃子几天能到？')
  })

  test('a server that gives back no keys is asked once, one that gives back nothing twice', async ({
    open,
    page,
  }) => {
    // Each message the server receives is listed, repeats included, so its length counts the
    // attempts at sending.
    const taken: string[] = []
    let isHeard = true
    await page.routeWebSocket(/chat/, (socket) =>
      socket.onMessage((frame) => {
        const { method, id, params } = JSON.parse(String(frame)) as {
          method: string
          id: number
          params: { message: string }
        }
        if (method === 'join') return socket.send(JSON.stringify({ answer: { result: 'join' } }))
        taken.push(params.message)
        // The echo comes back escaped: "<99 呢？" returns as "&lt;99 呢？". The page has to recognise
        // it as its own question all the same, or it would show a further line and send the
        // question again.
        const message = params.message.replaceAll('<', '&lt;')
        const back = {
          method: 'message.text',
          params: { id, message, identity: 'user', sex: 'user', time: '' },
        }
        if (isHeard) socket.send(JSON.stringify(back))
      }),
    )
    await page.clock.install()
    await open('/live/chat', { as })
    await ask(page, '满 <100 元包邮吗？')
    await ask(page, '<99 呢？')
    await expect(page.getByRole('listitem')).toHaveCount(2)
    await expect(page.getByRole('status')).toBeHidden()
    await page.clock.runFor(60_000)
    expect(taken).toEqual(['满 <100 元包邮吗？', '<99 呢？'])

    // From here the server takes messages but stays silent.
    isHeard = false
    await ask(page, '有人吗')
    await page.reload()
    // Two answered questions, the silent one, and its repeat after the reload make four.
    await expect.poll(() => taken).toHaveLength(4)
    await page.reload()
    await expect(page.getByText('正在发送')).toBeVisible()
    // After the second reload the question isn't sent a third time. Its waiting time runs out, the
    // text returns to the field and the count stays at four.
    await page.clock.runFor(20_000)
    await expect(field(page)).toHaveValue('有人吗')
    await expect(page.getByRole('status')).toBeHidden()
    expect(taken).toHaveLength(4)
  })

  test('a desk that says “joined” in another way is heard; a picture that it never confirms has to be sent again', async ({
    open,
    page,
  }) => {
    // Set by the route handler at each connection, so it holds the newest socket. The compiler
    // can't see that assignment, hence the assertion where it is closed.
    let desk: WebSocketRoute
    await page.routeWebSocket(/chat/, (socket) => {
      desk = socket
      socket.onMessage((frame) => {
        // Frames other than the join get no answer, so the picture is never confirmed.
        if (!String(frame).includes('"join"')) return
        socket.send(JSON.stringify({ answer: 1, result: { kind: 'join' } }))
      })
    })
    await page.clock.install()
    await open('/live/chat', { as })
    await expect(page.getByText('您好，有什么可以帮您？')).toBeVisible()
    await page
      .getByLabel('发送图片')
      .setInputFiles({ name: 'a.gif', mimeType: 'image/gif', buffer: Buffer.from('GIF89a') })
    // Each round is one attempt of fifteen seconds, with the sending notice visible again in
    // between. After the second the page gives up. The warning then stays for as long as the user
    // does nothing, and goes with the next question.
    for (let tries = 0; tries < 2; tries++) {
      await expect(page.getByText('正在发送')).toBeVisible()
      await page.clock.runFor(15_000)
    }
    await expect(page.getByRole('alert')).toHaveText('图片可能没有送达，请重新发送')
    await page.clock.runFor(60_000)
    await expect(page.getByRole('alert')).toBeVisible()
    await ask(page, '收到图片了吗？')
    await expect(page.getByRole('alert')).toBeHidden()
    desk!.close()
  })

  test('a server of another house is not told the login, and signs nobody out', async ({
    open,
    page,
    mall,
  }) => {
    const desk = 'ws://desk.example/chat'
    await page.route(/main-.*\.js/, async (route) => {
      const response = await route.fetch()
      // The setting is changed inside the script on its way to the page: "chatSocket:x" becomes a
      // text followed by "||x", and as that text isn't empty it wins over x.
      const script = (await response.text()).replace('chatSocket:', `chatSocket:"${desk}"||`)
      await route.fulfill({ response, body: script })
    })
    const heard: string[] = []
    await page.routeWebSocket(desk, (socket) =>
      socket.onMessage((frame) => {
        heard.push(String(frame))
        // Code 401 from the mall would mean an expired login. From a foreign server it must count
        // as an ordinary error, so the member's name is still shown in the account below.
        socket.send(JSON.stringify({ error: { code: 401, message: '客服系统升级中' } }))
      }),
    )
    await open('/live/chat', { as })
    await expect(page.getByText('客服系统升级中')).toBeVisible()
    const { access_token, nickname } = mall.state.members.find(({ id }) => id === as)!
    expect(heard.join()).toContain(nickname)
    expect(heard.join()).not.toContain(access_token)
    await go(page, '/account/centre')
    await expect(page.getByRole('heading', { name: nickname })).toBeVisible()
  })

  test('whoever has no login, or no longer has one, signs in', async ({ open, page, mall }) => {
    await open('/live/chat', { as })
    await expect(page.getByRole('status')).toBeHidden()
    mall.state.members.find(({ id }) => id === as)!.access_token = 'another'
    // Cuts the connection and restores it at once, which makes the page join again with a token
    // the mall no longer accepts.
    mall.chat.cut()()
    await expect(page.getByText('登录已过期，请重新登录')).toBeVisible()
    await expect(page).toHaveURL(/login/)
    for (const path of ['/live/chat', '/live/service']) {
      // Going to the front page first takes the login screen out of the address; otherwise the
      // check after the next step could pass on the old one.
      await go(page, '/')
      await expect(page).not.toHaveURL(/login/)
      await go(page, path)
      await expect(page).toHaveURL(/login/)
    }
  })
})

test('a question that waited goes out with the new login, which stays', async ({ open, page, mall }) => {
  await open('/live/chat', { as })
  await expect(page.getByRole('status')).toBeHidden()
  const connect = mall.chat.cut()
  await ask(page, '桃子几天能到？')
  // The login under which the question was asked becomes invalid while it waits, so it can only go
  // out with the one from signing in again.
  mall.state.members.find(({ id }) => id === as)!.access_token = 'another'
  await go(page, '/account/centre')
  await signIn(page, '13800000118')
  await expect(page.getByRole('heading', { name: '陶小溪' })).toBeVisible()
  connect()
  await expect.poll(() => mall.state.live.service.said.at(-1)!.content).toBe('桃子几天能到？')
  await go(page, '/live/chat')
  await expect(line(page, '桃子几天能到？')).toHaveCount(1)
})

test('whoever signs in next has a conversation of their own', async ({ open, page, mall }) => {
  await open('/live/chat', { as })
  await expect(line(page, '好的，谢谢')).toBeVisible()
  await go(page, '/account/centre')
  await tap(page, '切换用户')
  await tap(page, '退出')
  await tap(page, '重新登录')
  // The first member's connection has to be gone before the next one signs in, or messages for the
  // former could still arrive.
  await expect.poll(() => mall.state.live.service.listeners.size).toBe(0)
  await signIn(page, '13800000119')
  await expect(page.getByRole('heading', { name: '岳小川' })).toBeVisible()
  await go(page, '/live/chat')
  await expect(line(page, '请问可以开发票吗？')).toBeVisible()
  // One line in total: nothing of the previous member's conversation is left in the list.
  await expect(page.getByRole('listitem')).toHaveCount(1)
})

test('what the pages of customer service are told', () => {
  const me = { id: 7, avatar_url: '/me.svg', nickname: '小满 & 阿柚' }
  const read = (query: Record<string, string>) => {
    // The host only completes the address for parsing. Reading the query back decodes it, so a
    // nickname with "&" returns whole only if it was escaped.
    const { pathname, searchParams } = new URL(`http://kefu${kefuAddress(query, me, 2)}`)
    return [pathname, Object.fromEntries(searchParams)]
  }
  const mine = { user_id: 'user_2_7', user_img: '/me.svg', nickname: '小满 & 阿柚' }
  const nothing = { goods_id: '0', goods_name: '', goods_img: '', goods_price: '', goods_type: 'STORE' }
  const desk = { to_user_id: 'mch_2_1', to_user_nickname: '茶舍', to_user_img: '/tea.svg' }
  const card = { goods_id: '3', goods_name: '桃', goods_img: '/p.svg', goods_price: '9', goods_type: 'BOOK' }
  // "back" is missing from the result: it concerns the mall and isn't passed on. Without a goods,
  // its fields are still sent, with the values above.
  expect(read({ ...desk, back: '/order' })).toEqual(['/chat', { ...mine, ...desk, ...nothing }])
  expect(read({ ...desk, ...card })).toEqual(['/chat', { ...mine, ...desk, ...card }])
  expect(read({ is_user_list: '1' })).toEqual(['/list', mine])
  // With a shop's id the list belongs to the shop: the id is built from store 2 and shop 0, and
  // the user's name and picture are left out.
  expect(read({ ...desk, is_user_list: '1', mch_id: '0' })).toEqual(['/list', { user_id: 'mch_2_0' }])

  // A goods without a type is treated like "STORE". The last two kinds also replace the current
  // step in the history instead of adding one.
  const places = ['STORE', undefined, 'BOOK', 'PINTUAN', 'MIAOSHA', 'BARGAIN'].map((type) =>
    goodsPlace(type, 5),
  )
  expect(places).toEqual([
    { to: { name: 'GoodsDetail', query: { id: 5 } } },
    { to: { name: 'GoodsDetail', query: { id: 5 } } },
    { to: { name: 'BookDetails', query: { id: 5 } } },
    { to: { name: 'PtDetail', query: { gid: 5 } } },
    { to: { name: 'MiaoShaDetails', query: { id: 5 } }, how: 'replace' },
    { to: { name: 'BargainGoods', query: { goods_id: 5 } }, how: 'replace' },
  ])
})

test('asking about a goods: the desk sees it and answers, in the page and in the chat', async ({
  open,
  page,
  friend,
}) => {
  await open('/', { as })
  await go(page, '/pages/goods/goods?id=1')
  await page.getByRole('link', { name: '客服' }).click()
  // A frame locator is looked up anew at each use, so this one still works after the goods screen
  // has been visited.
  const service = page.frameLocator('iframe')
  await service.getByRole('button', { name: '发送商品' }).click()
  await service.getByPlaceholder('请输入消息').fill('这个甜吗？')
  // The exact name is needed because "发送商品" contains "发送" as well.
  await service.getByRole('button', { name: '发送', exact: true }).click()
  await expect(service.getByRole('listitem').filter({ hasText: '这个甜吗？' })).toHaveCount(1)

  const desk = await friend(11, '/live/service?mch_id=0')
  const office = desk.frameLocator('iframe')
  await office.getByRole('button', { name: /这个甜吗？.*待回复/ }).click()
  await office.getByPlaceholder('请输入消息').fill('很甜，放心买')
  await office.getByRole('button', { name: '发送', exact: true }).click()
  await expect(service.getByText('很甜，放心买')).toBeVisible()

  // Half a message is still there after a look at the goods.
  await service.getByPlaceholder('请输入消息').fill('那我买两')
  await service.getByRole('listitem').getByRole('button', { name: '洛川红富士苹果' }).click()
  await expect(page).toHaveURL(/goods\/detail\?id=1/)
  // Hidden but not removed: a frame taken out of the document would load again and lose the
  // half-written message checked below.
  await expect(page.locator('iframe')).toBeHidden()
  await page.goBack()
  await expect(service.getByPlaceholder('请输入消息')).toHaveValue('那我买两')
  await service.getByRole('button', { name: '结束咨询' }).click()
  // The conversation took the place of the goods.
  await expect(page).toHaveURL(/#\/$/)
  await go(page, '/live/chat')
  await expect(line(page, '很甜，放心买')).toHaveCount(1)
})
