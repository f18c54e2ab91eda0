/*
 * Serves the category administration of one mall store: listing, showing or hiding, deleting and
 * editing. Most handlers reach categories through `treeOf`, which calls `administrator` and keeps
 * to the store of the call. `categoryOf` searches that same tree, so an id from another store's
 * tree is refused like a deleted one.
 */
import type { ApiTable } from '../../../src/shell/api'
import type { CategoryRecord, CategoryRow } from '../../../src/shell/api/admin/cat'
import { Refusal, type Call, type Handlers } from '../../mall/answer'
import { administrator } from '../../mall/handlers/administrator'
import { told } from '../../mall/handlers/orders'
import type { DemoCategory } from '../../mall/state/categories'
import { fieldsOf, parentOf, place, remove } from '../state/categories'

/** The tree of the mall store that the app serves, in its order. */
function treeOf(call: Call) {
  administrator(call)
  // Siblings are sorted and each is followed by its own descendants: A with child a, then B, gives
  // A, a, B. `toSorted` leaves the stored lists in their order.
  const walk = (list: DemoCategory[]): DemoCategory[] =>
    list.toSorted((a, b) => a.sort - b.sort).flatMap((each) => [each, ...walk(each.list)])
  // Stores are checked at the top level alone; descendants come along with their root.
  return walk(call.mall.state.categories.filter(({ stores }) => stores.includes(call.store_id)))
}
function categoryOf(call: Call, wanted: unknown) {
  const category = treeOf(call).find(({ id }) => id === Number(wanted))
  if (!category) throw new Refusal('分类不存在或已删除')
  return category
}

/**
 * `links` sends this list as JSON text, not as an array.
 */
const links = [
  { name: '首页', url: '/' },
  { name: '鲜果专场', url: '/home/page?page_id=2' },
  { name: '茶叶', url: '/goods/list?cat_id=12' },
  { name: '限时秒杀', url: '/miaosha/slots' },
  { name: '拼团', url: '/pt/home' },
  { name: '领券中心', url: '/points/coupons' },
  { name: '积分商城', url: '/points/mall' },
]

export const categories: Handlers<typeof ApiTable> = {
  admin: {
    cat: {
      cat: (_, call) => ({
        list: treeOf(call).map((each): CategoryRow => ({
          id: each.id,
          parent_id: parentOf(call.mall.state, each)?.id ?? 0,
          name: each.name,
          pic_url: each.pic_url,
          sort: each.sort,
          is_show: each.is_show,
          is_parent: Number(each.list.length > 0),
        })),
      }),
      set_status({ id, status }, call) {
        categoryOf(call, id).is_show = Number(status) === 1 ? 1 : 2
        return told('已保存')
      },
      delete({ id }, call) {
        const { state } = call.mall
        const category = categoryOf(call, id)
        if (category.list.length) throw new Refusal('请先删除下级分类')
        // Goods that are marked as deleted do not keep a category alive.
        if (state.goods.some(({ cat_id, is_delete }) => cat_id === category.id && !is_delete))
          throw new Refusal('该分类下还有商品，不能删除')
        remove(state, category)
        return told('已删除')
      },

      detail({ id }, call) {
        const category = categoryOf(call, id)
        // The nested list and the stores stay out of the answer; the parent's id stands for the
        // position in the tree.
        const { list, stores, ...record } = category
        return { ...record, parent_id: parentOf(call.mall.state, category)?.id ?? 0 }
      },
      parents(_, call) {
        const { state } = call.mall
        const names = treeOf(call).flatMap((each) => {
          const above = parentOf(state, each)
          // A category that has a grandparent cannot be chosen as a parent, which keeps the choice
          // to the upper two levels. The empty array makes `flatMap` drop it.
          if (above && parentOf(state, above)) return []
          return { id: each.id, name: above ? `--${each.name}` : each.name }
        })
        // Id 0 means no parent, and `edit` reads it that way.
        return { list: [{ id: 0, name: '无' }, ...names] }
      },
      links(_, call) {
        administrator(call)
        return { list: JSON.stringify(links) }
      },
      edit({ form, id }, call) {
        administrator(call)
        const { state } = call.mall
        const record = JSON.parse(form) as CategoryRecord
        const fields = fieldsOf(record)
        // The name, the parent and an existing id are all checked before anything is changed, so a
        // refusal leaves the tree as it was.
        if (!fields.name) throw new Refusal('请填写分类名称')
        const parent = Number(record.parent_id) ? categoryOf(call, record.parent_id) : undefined
        // An id of 0 or an empty one creates a category. Below a parent it shares that parent's
        // `stores` array, not a copy; at the top it belongs to the store of the call.
        const category: DemoCategory = Number(id)
          ? categoryOf(call, id)
          : { ...fields, id: state.newId(), stores: parent?.stores ?? [call.store_id], list: [] }
        place(state, category, parent)
        Object.assign(category, fields)
        // Goods carry a copy of their category's name, which would go stale after a rename.
        for (const goods of state.goods) if (goods.cat_id === category.id) goods.cat = category.name
        return told('保存成功')
      },
    },
  },
}
