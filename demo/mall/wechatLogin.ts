import type { Mall } from '.'

const page = (choices: Record<string, string>) => `<!doctype html>
<html lang="zh-CN">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width,initial-scale=1">
<title>微信登录</title>
<style>
  body { max-width: 320px; margin: 18vh auto; padding: 0 24px; font: 16px/1.6 system-ui, sans-serif; text-align: center }
  a { display: block; margin-top: 16px; padding: 12px; border-radius: 24px; color: #222426; background: #f2f3f5; text-decoration: none }
  a:first-of-type { color: #fff; background: #07c160 }
</style>
<h1>微信登录</h1>
<p>商城申请使用你的头像和昵称</p>
${Object.entries(choices)
  .map(([text, address]) => `<a href="${address}">${text}</a>`)
  .join('')}`

/** The login page for WeChat's browser: it sends the visitor back with a token, or with an error. */
export function answerWechatLogin({ app, state }: Pick<Mall, 'app' | 'state'>) {
  app.get('/api/wechat-login', (context) => {
    const from = context.req.header('Referer')
    // The stand-in phone is chosen in the address of the page; the way back keeps it.
    const { search } = new URL(from ?? context.req.url)
    const landing = `/${from ? search.replaceAll('&', '&amp;') : ''}#/account/wechat-landing`
    const member = state.members.find(({ openid }) => openid === 'wechat-panda')!
    return context.html(
      page({ 允许: `${landing}?access_token=${member.access_token}`, 拒绝: `${landing}?error=denied` }),
    )
  })
}
