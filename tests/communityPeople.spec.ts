/*
 * Drives the community pages in a browser against a demo mall: private chat, notices, following
 * and the profile editors. Member 95 is signed in and member 98 is the other side of the chat.
 * Several tests force one answer of the mall to fail, repeat the same step on the page, and then
 * compare what the page shows with what mall.state holds. The chat tests install the page's clock
 * before opening, because they later move its time on by hand.
 */
import { write } from '../demo/community/state/messages'
import { ApiTable, button, expect, go, pass, rewrite, tap, test } from './app'

const as = 95
const { weitao } = ApiTable
const friend = 98

test('a private message goes out once, and is answered while the chat is open', async ({
  open,
  page,
  mall,
}) => {
  // Looks into the mall's state rather than at the page, so a second copy stored by a repeated
  // send is found even if the page shows one.
  const said = (text: string) => mall.state.community.messages.filter((message) => message.text === text)
  await page.clock.install()
  await open('/community/messages', { as })
  const talk = page.getByRole('link', { name: /唐小厨/ }).last()
  await expect(talk).toContainText('2')
  await talk.click()
  await expect(page.getByText('对了，香叶别放多，两片就够')).toBeInViewport()
  const field = page.getByPlaceholder('说点什么…')

  await field.fill('我先去买锅')
  // Safari ends a word before it tells of the Enter that did it.
  await field.dispatchEvent('keydown', { key: 'Enter', keyCode: 229 })
  // A forced answer holds for one call: this refusal meets the next Enter, and the tap after it is
  // free to get another outcome.
  mall.force(weitao.send_chat, { code: 1, msg: '发送太频繁' })
  await field.press('Enter')
  await expect(page.getByText('发送太频繁')).toBeVisible()
  // One request after two Enter events: the keydown with keyCode 229 belongs to the input method.
  // Had it sent the text too, this would count 2.
  expect(mall.sent(weitao.send_chat)).toHaveLength(1)
  await expect(field).toHaveValue('我先去买锅')
  // The mall stores an 'unanswered' message though its answer never arrives, so the field has to
  // empty without one and said must find a single copy.
  mall.force(weitao.send_chat, 'unanswered')
  await tap(page, '发送')
  await expect(page.getByText('未读')).toBeVisible()
  await expect(field).toHaveValue('')
  expect(said('我先去买锅')).toHaveLength(1)
  mall.force(weitao.send_chat, 'lost')
  await field.fill('多大的合适？')
  await tap(page, '发送')
  await expect(page.getByText('网络不给力')).toBeVisible()
  // After a 'lost' send the text is still in the field. The double click tries it again, and its
  // second click must not store another copy.
  await button(page, '发送').dblclick()
  await expect(field).toHaveValue('')
  expect(said('多大的合适？')).toHaveLength(1)

  // With the merchant at work and ten seconds gone by, the other side replies: 未读 disappears and
  // the last stored message comes from 98.
  mall.state.merchantAtWork = true
  await pass(mall, page, 10_000)
  await expect(page.getByText('未读')).toHaveCount(0)
  await expect(page.getByRole('listitem').last()).toContainText(mall.state.community.messages.at(-1)!.text)
  expect(mall.state.community.messages.at(-1)!.from).toBe(friend)
  await page.goBack()
  // The 2 seen on this link at the start has to be gone, since the chat has been open in between.
  await expect(talk).not.toContainText('2')
})

test('the newest message comes into view of a talk, whoever writes it', async ({ open, page, mall }) => {
  // Twelve messages, numbered 0 to 11, are stored before the page opens, so 第 11 条 is the newest
  // one.
  for (let at = 0; at < 12; at++) write(mall.state, friend, as, `第 ${at} 条`)
  await page.clock.install()
  await open(`/community/chat?chat_user_id=${friend}`, { as })
  await expect(page.getByText('第 11 条')).toBeInViewport()
  // Written straight into the state while the chat is open; it has to turn up within the six
  // seconds that the page's clock is run next.
  write(mall.state, friend, as, '还在吗？')
  await page.clock.runFor(6000)
  await expect(page.getByText('还在吗？')).toBeInViewport()
  await page.getByPlaceholder('说点什么…').fill('在的')
  mall.force(weitao.send_chat, 'unanswered')
  await tap(page, '发送')
  await expect(page.getByPlaceholder('说点什么…')).toHaveValue('')
  await page.clock.runFor(1000)
  await expect(page.getByText('在的', { exact: true })).toBeInViewport()
})

test('a chat with nobody is left', async ({ open, page }) => {
  await open('/community/messages', { as })
  // The messages page was opened first so that there is somewhere to return to once the dialog is
  // closed.
  await go(page, '/community/chat?chat_user_id=-1')
  await expect(page.getByText('用户不能为空')).toBeVisible()
  await tap(page, '我知道了')
  await expect(page.getByRole('heading', { name: '消息' })).toBeVisible()
})

test('notices tell who did what, and are new only once', async ({ open, page }) => {
  await open('/community/messages', { as })
  const kinds = [
    ['点赞', '收到的赞', '赞了您'],
    ['回复', '收到的评论', '回复了您：'],
    ['关注', '新的粉丝', '对方关注了你'],
  ] as const
  for (const [name, title, text] of kinds) {
    const summary = page.getByRole('link', { name: new RegExp(`^${name}`) })
    // Before the visit the name ends in an age and a count, as in "3小时前 2". Afterwards it must end
    // in 前, which means that the count is gone.
    await expect(summary).toHaveAccessibleName(/\d+(天|小时|分钟|秒)前 ?\d+$/)
    await summary.click()
    await expect(page.getByRole('heading', { name: title })).toBeVisible()
    await expect(page.getByText(text).first()).toBeVisible()
    await page.goBack()
    await expect(summary).toHaveAccessibleName(/前$/)
  }
})

test('who is followed from the fans stands among the followed, until unfollowed', async ({
  open,
  page,
  mall,
}) => {
  // A locator is looked up anew at every use, so the same helper serves on the fans page and on
  // the followed page.
  const rowOf = (name: string) => page.getByRole('listitem').filter({ hasText: name })
  await open('/weitao/fans/fans', { as })
  mall.force(weitao.focus_user, { code: 1, msg: '关注太频繁' })
  await tap(rowOf('老周爱钓鱼'), '关注')
  await expect(page.getByText('关注太频繁')).toBeVisible()
  await tap(rowOf('老周爱钓鱼'), '关注')
  await expect(button(rowOf('老周爱钓鱼'), '取关')).toBeVisible()
  await go(page, '/weitao/fans/fans?is_focus=1')
  await expect(page.getByRole('heading', { name: '关注' })).toBeVisible()
  await tap(rowOf('老周爱钓鱼'), '取关')
  await expect(rowOf('老周爱钓鱼')).toHaveCount(0)
  await expect(rowOf('阮青青')).toBeVisible()
  // The fans list was left with 取关 on this row; on return it has to know of the unfollowing done
  // on the other page.
  await page.goBack()
  await expect(button(rowOf('老周爱钓鱼'), '关注')).toBeVisible()
})

test('each editor of the profile leaves what the others have changed', async ({ open, page, mall }) => {
  // The mall may answer null for the province. The editor has to send that back as an empty
  // string, which the last request is checked for below.
  await rewrite(page, weitao.user_center, ({ user }) => user && Object.assign(user, { province_name: null }))
  await open('/community/profile', { as })
  await page.getByRole('link', { name: /昵称/ }).click()
  await page.getByLabel('昵称').fill('小渔同学')
  mall.force(weitao.edit_user_center, { code: 1, msg: '昵称已被使用' })
  await tap(page, '保存')
  await expect(page.getByText('昵称已被使用')).toBeVisible()
  await tap(page, '保存')
  await tap(page, '我知道了')
  await expect(page.getByRole('link', { name: /昵称/ })).toContainText('小渔同学')
  expect(mall.sent(weitao.edit_user_center).at(-1)).toMatchObject({ province_name: '' })
  // Without the profile an editor has nothing to start from, so it must offer no 保存 until loading
  // again has worked.
  mall.force(weitao.user_center, 'lost')
  await page.getByRole('link', { name: /个性签名/ }).click()
  await expect(button(page, '保存')).toHaveCount(0)
  await tap(page, '重新加载')
  await page.getByLabel('个性签名').fill('慢慢来')
  await tap(page, '保存')
  await tap(page, '我知道了')
  // The wheels stand where the member lives.
  await tap(page, /地区/)
  await tap(page, '确认')
  await expect(page.getByText('保存成功')).toBeVisible()
  expect(mall.state.members.find(({ id }) => id === as)!.nickname).toBe('小渔同学')
  // Nickname, signature and region were saved by three editors in turn; a later one that sent old
  // values would have undone an earlier one here.
  expect(mall.state.community.profiles.get(as)).toMatchObject({ desc: '慢慢来', city_name: '洛阳市' })
})
