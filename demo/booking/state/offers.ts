/*
 * Holds the table of bookable offers and builds goods from it that the mall can sell. For each row
 * createBookings hands the goods part to makeGoods and lays the description, form, refund rule and
 * merchant over the result. The form fields are built once and shared by reference between offers,
 * so whoever fills a form has to copy its fields first, as the checkout and the samples do.
 */
import type { BookField } from '../../../src/shell/api/book'
import type { FormField } from '../../../src/shell/api/records/checkout'
import { makeGoods, type Goods } from '../../mall/state/goods'
import type { Ware } from '../../mall/state/wares'

/** What can be booked. Each piece of stock is a place at that time. */
export interface Offer extends Goods {
  /** What its provider wants to know. */
  form: BookField[]
  /** Whoever booked it may have the money back. */
  refundable: boolean
}

/** Nothing stands in the last one yet. */
export const bookingCategories = [
  { id: 1, name: '课程体验' },
  { id: 2, name: '餐桌茶席' },
  { id: 3, name: '美发护理' },
  { id: 4, name: '亲子周末' },
  { id: 5, name: '城市漫游' },
  { id: 6, name: '即将开放' },
]

/**
 * `more` comes last so that it can replace the empty default, as the arrival time does with 18:00.
 */
const field = (type: FormField['type'], name: string, more: Partial<BookField> = {}): BookField => ({
  type,
  name,
  default: '',
  ...more,
})
/**
 * Every option starts unselected, so a required choice is refused at the checkout until the buyer
 * picks one. The checkout asks for at least one selection and doesn't limit a radio to a single
 * one.
 */
const choice = (type: 'radio' | 'checkbox', name: string, options: string[], required = 0): BookField => ({
  type,
  name,
  required,
  default: options.map((each) => ({ name: each, is_selected: false })),
})
const needed = { required: 1 }

/**
 * The order of the fields is part of the contract: the checkout and the samples match answers by
 * position. Moving a field here puts the sample answers under the wrong names.
 */
const contact = [
  field('text', '联系人', { ...needed, tip: '怎么称呼您（必填）' }),
  field('textarea', '想说的话', { tip: '过敏、行动不便等，请提前告诉我们' }),
]
/**
 * The preset time is only a suggestion to the form. The checkout stores what was sent, so a
 * submission without a time doesn't fall back on 18:00.
 */
const table = [
  field('text', '联系人', { ...needed, tip: '怎么称呼您（必填）' }),
  field('time', '到店时间', { default: '18:00' }),
  choice('radio', '用餐人数', ['1 人', '2 人', '3-4 人'], 1),
  field('textarea', '忌口', { tip: '不吃香菜、少盐……' }),
]
/** A field of every kind. */
const haircut = [
  field('text', '怎么称呼您', { ...needed, tip: '姓名（必填）' }),
  field('date', '到店日期'),
  field('time', '到店时间'),
  choice('radio', '头发长度', ['短发', '及肩', '长发'], 1),
  choice('checkbox', '顺便做', ['染发咨询', '头皮检测', '造型教学']),
  field('uploadImg', '想剪的样子', { tip: '上传一张参考图' }),
  field('textarea', '给发型师留言', { tip: '额头有旋、不想剪太短……' }),
]

/**
 * Only `about` is required. What a row leaves out gets its default in createBookings or stays as
 * makeGoods set it.
 */
type More = Partial<Pick<Offer, 'form' | 'refundable' | 'mch_id'>> & { about: string }
/**
 * Ware[4] borrows the type of the fifth element of a ware, so the extras here follow whatever
 * ordinary goods accept.
 */
type Line = [cat_id: number, name: string, drawing: string, yuan: number, extras: Ware[4], more: More]

const days = ['周五', '周六', '周日']
/**
 * The position of a row decides its id, so new rows belong at the end: one put in the middle
 * renumbers all that follow and shifts the sample comments, which depend on the index. Keys in
 * `plus` are single values of a specification, while `soldOut` joins one value of each with a
 * slash in the order of `specs`, as in 周六/14:00. The fourth element is the price in yuan, and 0
 * makes a free booking.
 */
const lines: Line[] = [
  [
    1,
    '手冲咖啡入门课 从磨豆到拉花',
    'hot-beverage',
    128,
    {
      specs: { 日期: days, 时段: ['10:00', '14:00', '19:00'] },
      plus: { '19:00': 20 },
      soldOut: ['周六/14:00', '周日/10:00'],
      stock: 8,
      original: 198,
      pics: ['teacup-without-handle', 'cookie'],
    },
    { about: '两个小时，认识三种产区的豆子，亲手冲出一杯喜欢的咖啡。', form: contact },
  ],
  [
    3,
    '资深发型师剪发 含洗护造型',
    'barber-pole',
    168,
    { specs: { 发型师: ['阿 Ken', '小鹿', '林总监'] }, plus: { 林总监: 120 }, stock: 5, original: 238 },
    { about: '剪发前先聊十分钟，弄清楚你每天愿意花多少时间打理。', form: haircut },
  ],
  [
    4,
    '亲子陶艺日 捏一只自己的碗',
    'amphora',
    0,
    { stock: 30, original: 88 },
    { about: '每周六下午，一家人一张工作台。作品烧好后寄到家里。' },
  ],
  [
    2,
    '山野茶舍 茶艺体验课',
    'teapot',
    68,
    { specs: { 时段: ['上午场', '下午场'] }, stock: 6, original: 98 },
    { about: '从温杯到分茶，学会泡好一杯明前龙井。', form: contact, mch_id: 1 },
  ],
  [
    2,
    '临窗双人餐桌 主厨四道菜',
    'fork-and-knife-with-plate',
    298,
    {
      specs: { 日期: days, 餐段: ['午餐', '晚餐'] },
      plus: { 晚餐: 100 },
      soldOut: ['周六/晚餐'],
      stock: 3,
    },
    { about: '一天只留六张靠窗的桌子。菜单跟着当天的市集走。', form: table },
  ],
  [
    2,
    '山野茶舍 独立茶席包间',
    'pine-decoration',
    188,
    { specs: { 时长: ['两小时', '半天'] }, plus: { 半天: 120 }, stock: 2 },
    {
      about: '竹帘后面的一间小屋，带一壶当季的茶。为您留出后不再接待别人，订后不退。',
      form: contact,
      mch_id: 1,
      refundable: false,
    },
  ],
  [
    1,
    '庭院瑜伽晨练',
    'person-in-lotus-position',
    39,
    {
      specs: { 日期: ['周六', '周日'], 时段: ['06:30', '07:30', '08:30'] },
      soldOut: ['周六/07:30', '周日/07:30', '周日/08:30'],
      stock: 12,
    },
    { about: '带一条毛巾就好，瑜伽垫和姜茶我们准备。' },
  ],
  [
    3,
    '头皮舒缓护理 60 分钟',
    'lotion-bottle',
    98,
    { stock: 4, original: 158 },
    { about: '精油按摩、深层清洁和十五分钟的安静。', form: contact },
  ],
  [
    5,
    '夜空观星会',
    'milky-way',
    45,
    { stock: 1 },
    { about: '跟着天文老师去城外的山坡，看土星环和银河。只剩最后一个名额。', form: contact },
  ],
  [
    4,
    '周末小小烘焙师',
    'cupcake',
    79,
    { specs: { 场次: ['周六上午', '周日上午'] }, stock: 10 },
    { about: '五岁以上的孩子可以自己完成，家长在旁边喝咖啡。', form: contact },
  ],
  [
    5,
    '老城摄影散步',
    'camera-with-flash',
    0,
    { specs: { 路线: ['南门里', '丽景门', '洛河边'] }, stock: 15 },
    { about: '跟着本地摄影师走三公里，手机也能拍。' },
  ],
  [
    1,
    '吉他第一课',
    'guitar',
    59,
    { specs: { 时段: ['周三晚', '周四晚'] }, stock: 6, original: 120 },
    { about: '四十五分钟学会三个和弦，弹唱一首完整的歌。' },
  ],
]

/**
 * Builds the description as HTML: the text of the offer, its drawing at a fixed size, then the
 * same advice on use and refunds for each offer.
 */
const story = (drawing: string, about: string) =>
  `<p>${about}</p><p><img src="/pictures/${drawing}.svg?w=750&h=460&ground=mint" alt=""></p><h3>怎么使用</h3><p>付款后在“预约订单”里打开核销码，到店出示即可。</p><h3>改变主意</h3><p>使用之前可以申请退款，商家同意后原路退回。</p>`

/** What they are numbered from: nothing else that is sold has such an id. */
const FIRST = 1001

/**
 * Each call builds a new list, so places taken in one state don't have to be undone for the next.
 */
export const createBookings = () =>
  lines.map(([cat_id, name, drawing, yuan, extras, { about, ...more }], at): Offer => {
    // The unit comes before the extras, so a row could name its own. The first row gets id 1001,
    // the sixth 1006.
    const goods = makeGoods([name, drawing, '预约', yuan, { unit: '次', ...extras }], FIRST + at, cat_id)
    // The defaults stand before `more`, so that a row can override them: 1006 sets refundable to
    // false and mch_id to 1, while 1003 gives neither and stays refundable with an empty form.
    return { ...goods, detail: story(drawing, about), form: [], refundable: true, ...more }
  })
