/**
 * Lists what the mall has for sale as compact tuples: name, drawing, category, price and, where
 * needed, some extras. `named` is written out by hand, `pottery` is computed from two short lists,
 * and `wares` joins them in that order. `hurried` is exported on its own and is not part of
 * `wares`, so whoever needs it has to import it separately. The keys of `plus` and the parts of
 * `soldOut` repeat the texts in `specs` letter for letter, so a renamed value has to be changed in
 * all of them.
 */
interface Extras {
  /**
   * Group names with their values. The order of the groups is also the order of the values in
   * `soldOut`: "12个装/礼盒包装" follows 规格, then 送礼. For those peaches the larger pack costs 68 + 28 =
   * 96.
   */
  specs?: Record<string, string[]>
  /** What a value adds to the price, in yuan. */
  plus?: Record<string, number>
  /** Combinations that are sold out, their values joined by "/". */
  soldOut?: string[]
  /**
   * Zero is a value of its own, as with the pineapple, and differs from leaving the field out.
   * Code that reads it must not treat the two alike with a plain truth test.
   */
  stock?: number
  /**
   * A former price in yuan; in this list it is higher than the price of the ware wherever it is
   * given.
   */
  original?: number
  unit?: string
  /**
   * The number of a merchant, left out for wares that belong to none. It has to match an id among
   * the merchants.
   */
  mch?: number
  brand?: number
  /**
   * Further drawings by name, besides the one in the tuple itself, which is not repeated here.
   */
  pics?: string[]
  video?: boolean
  /**
   * For wares without a fixed price: the one that sets it has price 0 and explains in `about` how
   * a quote is made.
   */
  negotiable?: boolean
  limit?: number
  /**
   * Marks a voucher that is redeemed in the shop, such as the afternoon tea for two.
   */
  card?: boolean
  /**
   * Pairs in rising order of number, with a falling price: the apples cost 39.9, then 36.9 from 3
   * and 33.9 from 6.
   */
  tiers?: [num: number, price: number][]
  hot?: boolean
  about?: string
}
/** What the mall sells; goods.ts makes goods of it. */
export type Ware = [name: string, drawing: string, cat: string, price: number, extras?: Extras]

/**
 * Shared by the T-shirt, the dress and the jeans, so a change of the array reaches all three.
 * Where it is spread among other groups, its place counts: the dress has it between 颜色 and 裙长, and
 * its sold-out entries read "碎花/S/长款" accordingly.
 */
const sizes = { 尺码: ['S', 'M', 'L', 'XL'] }

// Merchants: 1 山野茶舍, 2 木作日常, 3 蓝湾水产 (see merchants.ts). Brands: 1 拾光优选, 2 青禾, 3 云上, 4 慢物.
const named: Ware[] = [
  [
    '洛川红富士苹果 脆甜多汁',
    'red-apple',
    '苹果',
    39.9,
    {
      specs: { 规格: ['5斤装', '10斤礼盒'] },
      plus: { '10斤礼盒': 36 },
      original: 59,
      hot: true,
      brand: 2,
      tiers: [
        [3, 36.9],
        [6, 33.9],
      ],
      pics: ['green-apple', 'basket'],
      video: true,
    },
  ],
  ['青苹果 孕妇可食 酸甜爽口', 'green-apple', '苹果', 29.9, { unit: '箱', brand: 2 }],
  [
    '无锡阳山水蜜桃 现摘现发',
    'peach',
    '桃李杏梅',
    68,
    {
      specs: { 规格: ['8个装', '12个装'], 送礼: ['不需要', '礼盒包装'] },
      plus: { '12个装': 28, 礼盒包装: 12 },
      soldOut: ['12个装/礼盒包装'],
      original: 88,
      hot: true,
      brand: 2,
    },
  ],
  ['麒麟西瓜 一颗约8斤', 'watermelon', '瓜类', 25.8, { stock: 6, original: 35, hot: true }],
  ['网纹蜜瓜 清甜如蜜', 'melon', '瓜类', 32.5, {}],
  ['攀枝花大芒果 果肉厚实', 'mango', '芒果菠萝', 45.9, { original: 69.9, hot: true, brand: 2 }],
  ['徐闻菠萝 免泡盐水', 'pineapple', '芒果菠萝', 19.9, { stock: 0 }],
  [
    '海南椰青 赠开椰器',
    'coconut',
    '椰子香蕉',
    12.9,
    {
      unit: '个',
      tiers: [
        [3, 11.5],
        [6, 9.9],
      ],
      hot: true,
    },
  ],
  ['高山香蕉 自然熟', 'banana', '椰子香蕉', 15.9, {}],
  ['阳光玫瑰葡萄 2斤装', 'grapes', '浆果葡萄', 49.9, { original: 79, limit: 3, hot: true }],
  [
    '丹东99草莓 奶香浓郁',
    'strawberry',
    '浆果葡萄',
    59.9,
    { specs: { 大小: ['中果', '大果'] }, plus: { 大果: 20 }, soldOut: ['大果'] },
  ],
  ['云南蓝莓 4盒', 'blueberries', '浆果葡萄', 42, {}],
  ['有机上海青 500g', 'leafy-green', '叶菜', 6.8, { brand: 2, hot: true }],
  ['高山娃娃菜 3颗', 'broccoli', '叶菜', 9.9, { brand: 2 }],
  ['沙地胡萝卜 5斤', 'carrot', '根茎', 12.8, { unit: '袋' }],
  ['恩施小土豆 软糯香甜', 'potato', '根茎', 15.5, {}],
  ['鲜香菇 肉厚菇香', 'brown-mushroom', '菌菇', 18.8, {}],
  [
    '明前龙井 西湖产区 50g',
    'teacup-without-handle',
    '绿茶',
    168,
    {
      specs: { 等级: ['一级', '特级'], 包装: ['纸罐', '瓷罐'] },
      plus: { 特级: 120, 瓷罐: 30 },
      mch: 1,
      original: 228,
      pics: ['leaf-fluttering-in-wind', 'teapot'],
      about: '清明前采摘的头春嫩芽，手工炒制，汤色嫩绿明亮，入口鲜爽回甘。',
    },
  ],
  [
    '武夷正山小种 花果香',
    'teapot',
    '红茶',
    128,
    { mch: 1, specs: { 净含量: ['100g', '250g'] }, plus: { '250g': 150 } },
  ],
  [
    '茶室雅座 双人下午茶券',
    'teacup-without-handle',
    '绿茶',
    98,
    { mch: 1, card: true, about: '到店出示核销码即可使用，购买后三十天内有效。' },
  ],
  [
    '耶加雪菲 手冲咖啡豆',
    'hot-beverage',
    '咖啡',
    79,
    {
      specs: { 研磨: ['不磨', '手冲粉', '意式粉'], 净含量: ['227g', '454g'] },
      plus: { '454g': 66 },
      soldOut: ['意式粉/454g'],
      brand: 3,
      hot: true,
    },
  ],
  ['冷萃咖啡液 0糖 10杯', 'cup-with-straw', '咖啡', 59.9, { original: 89, brand: 3 }],
  ['桂花米酿 微醺低度', 'sake', '酒水饮料', 36, { unit: '瓶' }],
  ['手工黄油可颂 6只', 'croissant', '面包蛋糕', 42, { hot: true, brand: 1 }],
  [
    '草莓奶油蛋糕 6寸',
    'shortcake',
    '面包蛋糕',
    128,
    { specs: { 尺寸: ['6寸', '8寸'], 甜度: ['标准', '少糖'] }, plus: { '8寸': 60 } },
  ],
  [
    '每日坚果 30包',
    'peanuts',
    '坚果蜜饯',
    89,
    {
      original: 139,
      brand: 1,
      hot: true,
      tiers: [
        [2, 84],
        [5, 79],
      ],
    },
  ],
  ['70%黑巧克力 小方块', 'chocolate-bar', '糖果巧克力', 35.9, { brand: 1 }],
  [
    '重磅纯棉T恤 不透不变形',
    't-shirt',
    '上衣',
    79,
    {
      specs: { 颜色: ['云白', '雾蓝', '墨黑'], ...sizes },
      plus: { XL: 5 },
      soldOut: ['雾蓝/S', '雾蓝/M', '墨黑/XL'],
      original: 129,
      brand: 4,
      hot: true,
    },
  ],
  [
    '法式茶歇连衣裙',
    'dress',
    '裤装裙装',
    239,
    {
      specs: { 颜色: ['碎花', '纯黑'], ...sizes, 裙长: ['中长', '长款'] },
      plus: { 长款: 20 },
      soldOut: ['碎花/S/长款', '碎花/M/长款', '碎花/L/长款', '碎花/XL/长款'],
      brand: 4,
    },
  ],
  ['直筒牛仔裤 四季百搭', 'jeans', '裤装裙装', 169, { specs: sizes, soldOut: ['S'], brand: 4 }],
  [
    '轻量缓震跑鞋',
    'running-shoe',
    '鞋靴',
    329,
    { specs: { 鞋码: ['38', '39', '40', '41', '42', '43'] }, soldOut: ['43'], original: 459 },
  ],
  ['头层牛皮通勤托特包', 'handbag', '箱包', 499, { mch: 2, original: 699 }],
  ['城市双肩包 防泼水', 'backpack', '箱包', 199, { specs: { 颜色: ['石墨灰', '橄榄绿'] } }],
  [
    '主动降噪头戴耳机',
    'headphone',
    '耳机音响',
    899,
    { specs: { 颜色: ['曜石黑', '珍珠白'] }, original: 1299, brand: 3, video: true, hot: true },
  ],
  [
    '轻薄笔记本 14英寸',
    'laptop',
    '手机电脑',
    4999,
    {
      specs: { 内存: ['16G', '32G'], 硬盘: ['512G', '1T'] },
      plus: { '32G': 800, '1T': 500 },
      limit: 1,
      brand: 3,
    },
  ],
  ['复古胶片相机', 'camera', '相机摄影', 1280, { stock: 3 }],
  [
    '企业定制拍摄设备',
    'movie-camera',
    '相机摄影',
    0,
    { negotiable: true, about: '按场地和机位报价，请联系客服获取方案。' },
  ],
  [
    '雪松香薰蜡烛',
    'candle',
    '香氛绿植',
    68,
    { mch: 2, hot: true, specs: { 香型: ['雪松', '白茶', '无花果'] } },
  ],
  ['仙人掌盆栽 附陶盆', 'cactus', '香氛绿植', 29.9, {}],
  ['铸铁平底锅 26cm', 'shallow-pan-of-food', '厨房餐具', 189, { mch: 2, original: 269 }],
  ['手工胡桃木勺', 'spoon', '厨房餐具', 25, { mch: 2 }],
  ['藤编收纳篮', 'basket', '收纳清洁', 49, { specs: { 大小: ['小', '中', '大'] }, plus: { 中: 15, 大: 30 } }],
  [
    '丝绒哑光口红',
    'lipstick',
    '彩妆',
    118,
    { specs: { 色号: ['枫叶红', '豆沙', '蜜桃'] }, soldOut: ['豆沙'], original: 158 },
  ],
  ['氨基酸沐浴露 500ml', 'lotion-bottle', '洗护', 59, { tiers: [[2, 55]] }],
  ['三季帐篷 2-3人', 'tent', '露营', 459, { original: 699, pics: ['camping'] }],
  ['7号实战篮球', 'basketball', '球类', 129, {}],
  ['城市通勤自行车 7速', 'bicycle', '骑行', 1299, { specs: { 颜色: ['奶油白', '薄荷绿'] } }],
  ['慢生活杂志 年度合集', 'books', '图书文具', 98, { brand: 4, stock: 30 }],
  ['A5方格笔记本 三本装', 'notebook', '图书文具', 32, { brand: 4 }],
  ['活冻波士顿龙虾 约500g', 'lobster', '海鲜', 139, { mch: 3, hot: true }],
]

/**
 * Ten entries, which the `index % 10` below relies on: a shorter list would put "undefined" into
 * names, and the tail of a longer one would never be used.
 */
const shades = ['月白', '竹青', '黛蓝', '藕粉', '姜黄', '石绿', '绛红', '茶褐', '霜灰', '墨黑']
const vessels: [string, string][] = [
  ['手拉坯茶杯', 'teacup-without-handle'],
  ['釉下彩餐盘', 'fork-and-knife-with-plate'],
  ['粗陶汤碗', 'bowl-with-spoon'],
  ['磨砂玻璃杯', 'glass-of-milk'],
]
/** One category that is long enough to scroll for a while. */
const pottery: Ware[] = Array.from({ length: 360 }, (_, index) => {
  // Vessels repeat after 4 and shades after 10, so the same pair comes back after 20 pieces. The
  // number at the end of the name keeps the 360 names distinct.
  const [vessel, drawing] = vessels[index % vessels.length]!
  // Prices run from 19 to 78 yuan, since the remainder stays below 60. Index 0 gives "月白手拉坯茶杯 1号"
  // at 19; index 359 gives "墨黑磨砂玻璃杯 360号" at 19 + 2513 % 60 = 72.
  return [`${shades[index % 10]}${vessel} ${index + 1}号`, drawing, '厨房餐具', 19 + ((index * 7) % 60), {}]
})

/**
 * The handwritten wares come first, so adding pottery does not shift their places in the array.
 */
export const wares = [...named, ...pottery]

/** Put in by somebody in a hurry: every word in the name, and no picture. */
export const hurried: Ware[] = [
  [
    '【产地直发】新疆阿克苏冰糖心苹果当季新鲜水果脆甜多汁整箱装顺丰包邮坏果包赔 10斤家庭分享装',
    'red-apple',
    '苹果',
    79.9,
  ],
  [
    '手工石磨冷榨初榨核桃油婴幼儿辅食可用无添加小瓶装送滴管与收纳礼袋',
    'peanuts',
    '坚果蜜饯',
    12888,
    { specs: { 净含量: ['100ml', '250ml×2瓶 超值家庭组合装（含礼袋）'] } },
  ],
]
