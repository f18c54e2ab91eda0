/*
 * Holds the categories and goods of the demo's shops as plain data, built once when the module
 * loads. A Ware is written as a tuple of name, drawing, an empty string, price and optional
 * extras, and small helpers fill in the parts that repeat. Shelves refer to goods in two ways:
 * `wares` spells them out in place, while `has` points to them by pieces of their names. The
 * exported record has keys 1, 2, 3 and 5, so a lookup with another number gives undefined although
 * its type says an array.
 */
import type { Ware } from '../../mall/state/wares'

/** A category of a shop: goods made for it, parts of the names of goods that the mall has, and what is below it. */
export interface Shelf {
  name: string
  wares?: Ware[]
  has?: string[]
  by_hand?: boolean
  list?: Shelf[]
}

/**
 * One object shared by the drinks. The order of its keys counts for the text of sold-out
 * combinations: '大杯/热饮' below gives a cup size first and a temperature second.
 */
const cup = { 杯型: ['中杯', '大杯'], 温度: ['少冰', '热饮'] }
/**
 * `more` is spread last, so a drink that passes its own `specs` or `plus` replaces the common ones
 * whole instead of merging with them.
 */
const drink = (name: string, price: number, more: Ware[4] = {}): Ware => [
  name,
  'bubble-tea',
  '',
  price,
  { specs: cup, plus: { 大杯: 4 }, ...more },
]

const fillings = ['龙井', '桂花', '抹茶', '玫瑰', '普洱', '茉莉', '红茶', '焙茶', '薄荷']
const pastries: [string, string][] = [
  ['酥饼', 'cookie'],
  ['麻薯', 'dango'],
  ['蛋糕卷', 'shortcake'],
]
/**
 * Pairs the nine fillings with the three pastries, 27 goods, with the pastries of one filling next
 * to each other. The remainder keeps prices between 12 and 25: 桂花麻薯 has at 1 and place 1, so 12 +
 * 8 = 20, while 玫瑰麻薯 has 9 + 5 = 14, which wraps to 0 and gives 12.
 */
const snacks = fillings.flatMap((filling, at) =>
  pastries.map(([pastry, drawing], place): Ware => [
    `${filling}${pastry}`,
    drawing,
    '',
    12 + ((at * 3 + place * 5) % 14),
    { specs: { 份量: ['单人份', '分享装'] }, plus: { 分享装: 15 } },
  ]),
)

/**
 * The first shelf repeats goods made further down, among them 抹茶麻薯 and 玫瑰酥饼, whose names are put
 * together in `snacks`. Renaming a filling, a pastry or a drink means changing these strings too.
 */
const teahouse: Shelf[] = [
  { name: '店长推荐', by_hand: true, has: ['龙井鲜奶茶', '桂花冷泡乌龙', '抹茶麻薯', '玫瑰酥饼'] },
  {
    name: '鲜奶茶',
    wares: [
      drink('龙井鲜奶茶', 18, {
        soldOut: ['大杯/热饮'],
        tiers: [
          [2, 16],
          [4, 15],
        ],
        about: '当天现萃的明前龙井，配牧场鲜奶。',
      }),
      drink('红茶厚乳', 19),
      drink('炭焙乌龙奶', 17),
      drink('抹茶燕麦奶', 21, { stock: 2 }),
    ],
  },
  {
    name: '冷泡茶',
    wares: [
      ['桂花冷泡乌龙', 'teacup-without-handle', '', 15, { specs: { 甜度: ['无糖', '三分糖'] } }],
      [
        '青柑冷泡白茶',
        'cup-with-straw',
        '',
        16,
        { specs: { 甜度: ['无糖', '三分糖'] }, soldOut: ['三分糖'] },
      ],
      ['山泉冷泡绿茶', 'glass-of-milk', '', 12],
    ],
  },
  { name: '手作茶点', wares: snacks },
  { name: '好茶带回家', has: ['明前龙井', '正山小种'] },
  { name: '春季限定' },
]

/**
 * The crab and the shrimps hold this same object, so changing it through one of them would change
 * the other.
 */
const pound = { specs: { 份量: ['1斤', '2斤'] }, plus: { '2斤': 45 } }
const harbour: Shelf[] = [
  {
    name: '今日到港',
    has: ['波士顿龙虾'],
    wares: [
      ['鲜活梭子蟹', 'crab', '', 68, pound],
      ['基围虾', 'shrimp', '', 49, pound],
      ['乳山生蚝 6只', 'oyster', '', 39],
      ['小管鱿鱼', 'squid', '', 35],
    ],
  },
  {
    name: '拿回家就能吃',
    wares: [
      ['葱油海鲈鱼', 'fish', '', 58],
      ['炸虾 8只', 'fried-shrimp', '', 36],
      ['海鲜粥', 'pot-of-food', '', 22, { specs: { 配料: ['虾仁', '蟹肉'] } }],
    ],
  },
]

/**
 * Shelves with a `list` carry no goods of their own here; the goods sit on the shelves below. A
 * shelf without a `list`, such as 随身, can stand beside them at the top.
 */
const workshop: Shelf[] = [
  {
    name: '餐厨',
    list: [
      {
        name: '木勺筷',
        has: ['胡桃木勺'],
        wares: [
          ['樱桃木筷 两双', 'chopsticks', '', 39],
          ['橄榄木沙拉叉勺', 'fork-and-knife', '', 56],
        ],
      },
      {
        name: '碗盘锅具',
        has: ['铸铁平底锅'],
        wares: [
          [
            '相思木餐盘',
            'fork-and-knife-with-plate',
            '',
            88,
            { specs: { 尺寸: ['20cm', '26cm'] }, plus: { '26cm': 30 } },
          ],
          ['榉木汤碗', 'bowl-with-spoon', '', 69],
        ],
      },
    ],
  },
  {
    name: '居家',
    list: [
      { name: '香氛', has: ['雪松香薰'], wares: [['原木扩香石', 'potted-plant', '', 45]] },
      {
        name: '小家具',
        wares: [
          ['白蜡木矮凳', 'chair', '', 239],
          ['胡桃木相框', 'framed-picture', '', 79, { specs: { 尺寸: ['6寸', '8寸'] }, plus: { '8寸': 20 } }],
          ['榫卯床头灯', 'light-bulb', '', 199],
        ],
      },
    ],
  },
  { name: '随身', has: ['托特包'] },
]

/**
 * For goods without specs or other extras: puts the empty third field in, so that the price lands
 * in fourth place as a Ware needs it.
 */
const plain = (goods: [name: string, drawing: string, price: number][]) =>
  goods.map(([name, drawing, price]): Ware => [name, drawing, '', price])
const corner: Shelf[] = [
  {
    name: '文具',
    list: [
      {
        name: '本子',
        wares: plain([
          ['一日一页手账本', 'notebook', 38],
          ['硬壳方格本', 'notebook-with-decorative-cover', 24],
          ['随手便签', 'memo', 9],
          ['线圈速写本', 'spiral-notepad', 16],
          ['家庭记账本', 'ledger', 18],
          ['桌面台历', 'spiral-calendar', 22],
          ['分类索引贴', 'bookmark-tabs', 10],
          ['布面读书笔记', 'green-book', 28],
          ['信封信纸 一套', 'envelope', 15],
        ]),
      },
      {
        name: '笔',
        wares: plain([
          ['学生钢笔 细尖', 'fountain-pen', 49],
          ['按动圆珠笔 三支', 'pen', 12],
          ['木杆铅笔 一打', 'pencil', 14],
          ['二十四色蜡笔', 'crayon', 26],
          ['水彩画笔', 'paintbrush', 19],
          ['固体水彩 十二色', 'artist-palette', 58],
        ]),
      },
      {
        name: '小工具',
        wares: plain([
          ['不锈钢直尺', 'straight-ruler', 11],
          ['手工剪刀', 'scissors', 17],
          ['写字板夹', 'clipboard', 13],
        ]),
      },
    ],
  },
  {
    name: '布艺',
    wares: plain([
      ['水洗棉床品 四件套', 'bed', 72],
      ['毛线袜 两双', 'socks', 19],
      ['格纹围巾', 'scarf', 45],
      ['羊毛手套', 'gloves', 32],
      ['棉布小熊', 'teddy-bear', 56],
      ['帆布双肩包', 'backpack', 69],
      ['零钱手包', 'clutch-bag', 29],
      ['彩棉毛线球', 'yarn', 16],
      ['缝纫线 十色', 'thread', 12],
      ['缎面丝带', 'ribbon', 10],
      ['棉麻居家袍', 'kimono', 68],
      ['纯棉短袖', 't-shirt', 39],
    ]),
  },
  {
    name: '雨具',
    wares: plain([
      ['十骨晴雨伞', 'umbrella', 74],
      ['长柄直杆伞', 'closed-umbrella', 52],
      ['遮阳沙滩伞', 'umbrella-on-ground', 66],
      ['防水登山鞋', 'hiking-boot', 73],
      ['高筒雨靴', 'womans-boot', 64],
      ['连帽风衣', 'coat', 71],
    ]),
  },
]

/** By merchant; see merchants.ts and neighbours.ts. 花间小集 has opened and has nothing to sell yet. */
export const shelves: Record<number, Shelf[]> = { 1: teahouse, 2: workshop, 3: harbour, 5: corner }
