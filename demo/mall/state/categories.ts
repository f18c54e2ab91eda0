/*
 * Builds the mall's category tree from nested literals. Each top-level tree runs through `branch`,
 * which hands out ids from one shared counter; two trees then get an advert, and `numbered`
 * finally fixes the display order. Ids follow the order in which trees are built, while `sort`
 * follows their place in the returned list. Other state refers to these ids by number, so the
 * order of the `branch` calls matters as much as their content.
 */
import type { CategoryRecord } from '../../../src/shell/api/admin/cat'

/** A category as those who manage the mall keep it; its parent is where it stands. */
export interface DemoCategory extends Omit<CategoryRecord, 'parent_id'> {
  id: number
  sort: number
  /**
   * Anything but 1 hides the category from shoppers together with all below it, because
   * `shownCategories` filters before it goes down a level.
   */
  is_show: number
  /** Where it is sold: the ids of the mall stores. */
  stores: number[]
  /**
   * Empty on the lowest level but never missing, so the recursive functions need no check.
   */
  list: DemoCategory[]
}

/**
 * Shared by all calls of `branch`, and set back by `createCategories`.
 */
let id = 0
type Tree = [name: string, drawing: string, list?: Tree[]]

/**
 * An empty drawing gives an empty address instead of a link to a picture without a name.
 */
const drawn = (drawing: string, text: string, w: number, h: number) =>
  drawing && `/pictures/${drawing}.svg?${new URLSearchParams({ text, w: String(w), h: String(h) })}`

/**
 * The parent takes its id before its children do: 时令鲜果 is 1, 当季水果 2, 苹果 3. The whole tree holds
 * the same `stores` array, so replace it rather than change it in place.
 */
const branch = ([name, drawing, list = []]: Tree, stores: number[], top = true): DemoCategory => ({
  id: ++id,
  name,
  sort: 0,
  is_show: 1,
  pic_url: drawing && `/pictures/${drawing}.svg`,
  big_pic_url: top ? drawn(drawing, name, 702, 260) : drawn(drawing, name, 400, 200),
  advert_pic: '',
  advert_url: '',
  stores,
  list: list.map((each) => branch(each, stores, false)),
})

/** A picture above the category's goods or sub-categories, and where it leads. */
const advert = (drawing: string, text: string, advert_url: string) => ({
  advert_pic: drawn(drawing, text, 700, 220),
  advert_url,
})

/**
 * Numbers start from 1 again in each list of siblings. It returns copies, so whatever is assigned
 * to a tree must be there before this runs.
 */
const numbered = (list: DemoCategory[]): DemoCategory[] =>
  list.map((category, at) => ({ ...category, sort: at + 1, list: numbered(category.list) }))

/** Three levels; the last has goods. Goods name the category they stand in by its name. */
export function createCategories(): DemoCategory[] {
  // Without this a second call would go on counting, and the ids written down elsewhere would no
  // longer fit.
  id = 0
  const fruit = branch(
    [
      '时令鲜果',
      'red-apple',
      [
        [
          '当季水果',
          'peach',
          [
            ['苹果', 'red-apple'],
            ['桃李杏梅', 'peach'],
            ['瓜类', 'watermelon'],
          ],
        ],
        [
          '热带水果',
          'pineapple',
          [
            ['芒果菠萝', 'mango'],
            ['椰子香蕉', 'coconut'],
          ],
        ],
        ['浆果葡萄', 'grapes'],
      ],
    ],
    [1, 2],
  )
  Object.assign(fruit, advert('red-apple', '清晨采摘 次日到家', '/home/page?page_id=2'))
  // Built second though shown third, so it takes ids 10 to 15 and the vegetables start at 16.
  // Building it later would shift both.
  const tea = branch(
    [
      '茶饮咖啡',
      'teapot',
      [
        [
          '茶叶',
          'teacup-without-handle',
          [
            ['绿茶', 'teacup-without-handle'],
            ['红茶', 'teapot'],
          ],
        ],
        ['咖啡', 'hot-beverage'],
        ['酒水饮料', 'bubble-tea'],
      ],
    ],
    [1, 2, 3],
  )
  // 12 is 绿茶: the tree starts at 10, 茶叶 is 11 and its first child follows.
  Object.assign(tea, advert('teapot', '春茶上市 龙井开售', '/goods/list?cat_id=12'))
  return numbered([
    fruit,
    branch(
      [
        '生鲜时蔬',
        'leafy-green',
        [
          ['叶菜', 'leafy-green'],
          ['根茎', 'carrot'],
          ['菌菇', 'mushroom'],
          ['海鲜', 'lobster'],
        ],
      ],
      [1, 2],
    ),
    tea,
    branch(
      [
        '烘焙零食',
        'croissant',
        [
          ['面包蛋糕', 'shortcake'],
          ['坚果蜜饯', 'peanuts'],
          ['糖果巧克力', 'chocolate-bar'],
        ],
      ],
      [1, 2, 3],
    ),
    branch(
      [
        '服饰鞋包',
        't-shirt',
        [
          ['上衣', 't-shirt'],
          ['裤装裙装', 'jeans'],
          ['鞋靴', 'running-shoe'],
          ['箱包', 'handbag'],
        ],
      ],
      [1, 3],
    ),
    branch(
      [
        '数码家电',
        'headphone',
        [
          ['耳机音响', 'headphone'],
          ['手机电脑', 'laptop'],
          ['相机摄影', 'camera'],
        ],
      ],
      [1],
    ),
    branch(
      [
        '家居生活',
        'potted-plant',
        [
          ['香氛绿植', 'candle'],
          ['厨房餐具', 'shallow-pan-of-food'],
          ['收纳清洁', 'basket'],
        ],
      ],
      [1, 3],
    ),
    branch(
      [
        '美妆个护',
        'lipstick',
        [
          ['彩妆', 'lipstick'],
          ['洗护', 'lotion-bottle'],
        ],
      ],
      [1],
    ),
    branch(
      [
        '运动户外',
        'tent',
        [
          ['露营', 'tent'],
          ['球类', 'basketball'],
          ['骑行', 'bicycle'],
        ],
      ],
      [1, 3],
    ),
    branch(['图书文具', 'books'], [1, 3]),
    // Nothing to sell yet, and no pictures.
    branch(
      [
        '节日礼盒与企业团购定制',
        '',
        [
          ['端午安康礼盒预订', ''],
          ['中秋团圆礼盒预订', ''],
          ['员工福利', ''],
        ],
      ],
      [1, 2],
    ),
  ])
}

/** Categories and all that is below them. */
export const everyCategory = <Category extends { list: Category[] }>(list: Category[]): Category[] =>
  list.flatMap((category) => [category, ...everyCategory(category.list)])

/** What shoppers see of the categories, in the order of their numbers. */
export const shownCategories = (list: DemoCategory[]): DemoCategory[] =>
  list
    .filter(({ is_show }) => is_show === 1)
    .sort((a, b) => a.sort - b.sort)
    .map((category) => ({ ...category, list: shownCategories(category.list) }))
