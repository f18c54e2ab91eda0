/*
 * Serves a small page with eight category layouts and stores the one that is picked. The form
 * posts back to its own address, the choice is written to the state, and the browser is sent on to
 * the app's category page.
 */
import type { Mall } from '.'

/**
 * The position plus one is the `cat_style` that is stored, so new layouts belong at the end.
 */
const layouts = [
  ['图片墙', '大类和小类都是一张图'],
  ['名称栏 + 图片', '左边选大类，右边看图'],
  ['图文列表', '每个大类一张卡片'],
  ['名称栏 + 图文', '左边选大类，右边九宫格'],
  ['名称条 + 商品', '上面选分类，下面看商品'],
  ['名称栏 + 商品', '左边选大类，右边直接加购'],
  ['名称栏 + 三级分类', '小类之下还有一级'],
  ['图片条 + 商品', '上面选大类，左边选小类'],
]

const page = (chosen: number) => `<!doctype html>
<html lang="zh-CN">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<title>分类样式</title>
<style>
  body { margin: 0; padding: 12px; background: #f5f5f6; color: #222426; font: 14px/1.5 system-ui, 'PingFang SC', 'Noto Sans CJK SC', sans-serif }
  form { display: grid; gap: 10px }
  button { padding: 12px 16px; border: 1px solid #fff; border-radius: 12px; background: #fff; color: inherit; font: inherit; text-align: left; cursor: pointer }
  button[aria-current] { border-color: #d42d17; color: #d42d17 }
  small { display: block; color: #6b6f76; font-size: 12px }
</style>
<form method="post" target="_top">
${layouts
  .map(
    ([name, about], index) =>
      `<button name="cat_style" value="${index + 1}"${index + 1 === chosen ? ' aria-current="true"' : ''}>${index + 1}. ${name}<small>${about}</small></button>`,
  )
  .join('\n')}
</form>
</html>`

/** A page on which people choose how the mall shows its categories. The app opens anew on them. */
export function answerCatLayouts({ app, state }: Pick<Mall, 'app' | 'state'>) {
  // The first store can speak for all, because a choice is written to each of them.
  app.get('/tools/cat-layouts', (context) => context.html(page(state.stores[0]!.cat_style)))
  app.post('/tools/cat-layouts', async (context) => {
    const { cat_style } = await context.req.parseBody()
    // A missing value becomes NaN and "9" reads past the end; both find no layout and leave the
    // stores as they are.
    if (layouts[Number(cat_style) - 1]) {
      for (const store of state.stores) store.cat_style = Number(cat_style)
    }
    // Status 303 makes the browser fetch the target with GET after the post.
    return context.redirect('/#/goods/cat', 303)
  })
}
