/*
 * Puts goods 26 and the goods of order 101 in member 6's cart, then takes the latter off sale in
 * the mall's state while the browser stays open. After that the list, the cart and the goods page
 * must no longer offer it, while order 101 still names it. On goods 1 a hidden review is told
 * apart from a shown one.
 */
import { button, expect, go, tap, test } from './app'

test('what is off sale, or hidden, is gone for shoppers and stays with what they bought', async ({
  open,
  page,
  mall,
}) => {
  const { goods, comments, orders } = mall.state
  const line = orders.find(({ id }) => id === 101)!.lines[0]!
  const sold = goods.find(({ id }) => id === line.goods_id)!
  mall.state.cart = [26, sold.id].map((goods_id, at) => ({
    id: 900 + at,
    member_id: 6,
    goods_id,
    attr_ids: goods.find(({ id }) => id === goods_id)!.combinations[0]!.attr_ids,
    num: 1,
  }))
  const search = `/goods/list?goods_id=${sold.id},26`
  await open(search, { as: 6 })
  await expect(page.getByText(sold.name).first()).toBeVisible()

  sold.status = 0
  const [hidden, shown] = comments.filter(({ goods_id, content }) => goods_id === 1 && content)
  hidden!.content = '这条评价不该看见'
  hidden!.is_hide = 1
  shown!.content = '这条评价看得见'
  await page.reload()
  // Goods 26 is awaited first, because a count of zero would also hold on a page that has not
  // loaded yet.
  await expect(page.getByText('每日坚果').first()).toBeVisible()
  await expect(page.getByText(sold.name)).toHaveCount(0)
  await go(page, '/checkout/cart')
  await expect(page.getByText('每日坚果').first()).toBeVisible()
  await expect(page.getByText(sold.name)).toHaveCount(0)
  await go(page, `/goods/detail?id=${sold.id}`)
  await expect(page.getByText('商品已下架')).toBeVisible()
  await tap(page, '我知道了')
  await expect(page).toHaveURL(/cart/)
  await go(page, '/order/detail?id=101')
  await expect(page.getByText(sold.name).first()).toBeVisible()
  await go(page, '/goods/detail?id=1')
  await button(page, /查看全部/)
    .first()
    .click()
  await expect(page.getByText('这条评价看得见').first()).toBeVisible()
  await expect(page.getByText('这条评价不该看见')).toHaveCount(0)
})
