/*
 * Describes the crowdfunding projects and builds them for a given moment. The ideas are written in
 * yuan and in minutes from now, which projectOf turns into cents and points in time, adding goods
 * made by makeGoods. Only projects whose end has already passed get an outcome here; the others
 * start without one.
 */
import { makeGoods, type Goods } from '../../../mall/state/goods'

const MINUTE = 60_000
const DAY = 86_400_000

/** An idea that is made if enough people order it in time. Amounts are in cents, times in ms. */
export interface Project {
  /** What its supporters get. */
  goods: Goods
  /**
   * In cents: a goal written as 8000 yuan becomes 800,000.
   */
  goal: number
  /** Those who supported it elsewhere. */
  others: { people: number; amount: number }
  /**
   * A point in time, not a duration.
   */
  ends_at: number
  /** None while it runs. */
  outcome?: 'succeeded' | 'failed'
  likes: number
  /** Who runs it, 0 for the mall itself. */
  mch_id: number
  /** Its supporters collect it. */
  collected: boolean
}

/**
 * A project as it is written down, before projectOf converts its units and fills in what is left
 * out.
 */
interface Idea {
  name: string
  drawing: string
  price: number
  /**
   * Each group of choices with its options.
   */
  specs: Record<string, string[]>
  /**
   * Keyed by an option named in specs, so the two must be spelt alike.
   */
  plus?: Record<string, number>
  about: string
  /** In yuan, like all of these. */
  goal: number
  /**
   * Together with raised this becomes the project's others, the support from elsewhere.
   */
  people: number
  raised: number
  /**
   * From the creation of the state to the end; negative for a project that is over.
   */
  minutes: number
  /**
   * Replaces the defaults: run by the mall, and not collected.
   */
  more?: Partial<Pick<Project, 'mch_id' | 'collected'>>
  /**
   * 200 if left out.
   */
  stock?: number
}

/**
 * Days as minutes, to fit the minutes field: 3.2 days are 4608, and -9 days are -12,960.
 */
const inDays = (days: number) => (days * DAY) / MINUTE

/** The second succeeds soon after the mall has opened, and the third fails; the last two are over. */
const ideas: Idea[] = [
  {
    name: '会讲故事的木头收音机',
    drawing: 'radio',
    price: 299,
    specs: { 回报档位: ['早鸟一台', '标准一台', '两台装'] },
    plus: { 标准一台: 60, 两台装: 269 },
    about: '拧一下旋钮，就有人给你讲睡前故事。机身用回收的老榆木，每一台的木纹都不一样。',
    goal: 100_000,
    people: 268,
    raised: 86_420,
    minutes: inDays(12.4),
  },
  {
    name: '古茶树认养计划 认一棵树喝一年春茶',
    drawing: 'teacup-without-handle',
    price: 198,
    specs: { 认养方式: ['认养一季', '认养一年'] },
    plus: { 认养一年: 200 },
    about: '山上有三百棵没人照看的老茶树。你认养一棵，茶农替你修枝采摘，春茶做好就寄给你。',
    goal: 60_000,
    people: 341,
    raised: 71_280,
    minutes: 4,
    more: { mch_id: 1 },
  },
  {
    name: '阳台观星望远镜 城市里也能看见土星环',
    drawing: 'telescope',
    price: 459,
    specs: { 颜色: ['夜空蓝', '月光白'] },
    about: '三分钟装好，放在阳台就能看见土星环。为城市灯光专门做了滤镜。',
    goal: 200_000,
    people: 97,
    raised: 44_523,
    minutes: 6,
  },
  {
    name: '风铃手作套装',
    drawing: 'wind-chime',
    price: 69,
    specs: { 音色: ['清亮', '低沉'], 配色: ['海雾', '晚霞', '青苔'] },
    about: '一个下午，自己做一只风铃。材料包里有六根调好音的铜管，和一张看得懂的说明书。',
    goal: 30_000,
    people: 512,
    raised: 35_328,
    minutes: inDays(3.2),
  },
  {
    name: '巷口面包房 替你留一个月早餐',
    drawing: 'bread',
    price: 158,
    specs: { 口味: ['每日现烤', '低糖全麦'] },
    about: '老面包房要换新烤炉。预订一个月的早餐，每天早上到店取走刚出炉的面包。',
    goal: 50_000,
    people: 203,
    raised: 32_074,
    minutes: inDays(6.1),
    more: { collected: true },
  },
  {
    name: '后山养蜂人的第一罐蜜',
    drawing: 'honey-pot',
    price: 88,
    specs: { 规格: ['一罐', '三罐礼盒'] },
    plus: { 三罐礼盒: 150 },
    about: '养蜂人老周今年第一次自己卖蜜。蜂箱放在后山，花开到哪里，蜜就是哪里的味道。',
    goal: 20_000,
    people: 0,
    raised: 0,
    minutes: inDays(29.9),
    stock: 60,
  },
  {
    name: '小镇女孩的手绘明信片',
    drawing: 'artist-palette',
    price: 39,
    specs: { 套系: ['四季', '老街', '山野'] },
    about: '她用一年时间画完了镇上的每一条街。二十四张明信片，每一张背面都有一个小故事。',
    goal: 8000,
    people: 166,
    raised: 6474,
    minutes: inDays(1.6),
  },
  {
    name: '可以修一辈子的雨伞',
    drawing: 'umbrella',
    price: 139,
    specs: { 颜色: ['墨绿', '驼色'] },
    about: '每一根伞骨都能单独更换。坏了不用扔，寄回来，我们一直修。',
    goal: 80_000,
    people: 731,
    raised: 101_609,
    minutes: inDays(-9),
  },
  {
    name: '会发光的夜跑风筝',
    drawing: 'kite',
    price: 99,
    specs: { 尺寸: ['小号', '大号'] },
    about: '跑起来就会亮，停下来就落进手里。想让晚上的河堤热闹一点。',
    goal: 60_000,
    people: 84,
    raised: 8316,
    minutes: inDays(-20),
  },
]

/**
 * The text goes into the HTML as it stands, so an about may not contain characters that HTML reads
 * as markup.
 */
const story = (drawing: string, about: string) => {
  const picture = (ground: string) =>
    `<p><img src="/pictures/${drawing}.svg?w=750&h=460&ground=${ground}" alt=""></p>`
  return `<p>${about}</p>${picture('peach')}<h3>为什么要众筹</h3><p>小批量制作很难开工。大家先下单，我们才能一次备齐材料，把价格降下来。</p>${picture('sky')}<h3>什么时候能收到</h3><p>众筹成功后开始制作并按支持顺序发出；没有成功，支付的金额会原路退回。</p>`
}

function projectOf(idea: Idea, id: number, now: number): Project {
  const { name, drawing, price, specs, plus, stock = 200, goal, people, raised, minutes, more } = idea
  const goods = makeGoods([name, drawing, '众筹', price, { specs, plus, stock }], id, 0)
  // Minutes become milliseconds: 4 minutes add 240,000 to now.
  const ends_at = now + minutes * MINUTE
  // Worked out for every idea but used only if the end has passed. Reaching the goal exactly is a
  // success. The umbrella, with 101,609 of 80,000, succeeded; the kite, with 8316 of 60,000,
  // failed.
  const outcome = raised >= goal ? 'succeeded' : 'failed'
  // The spread of more has to stay last, or mch_id and collected would always be the defaults;
  // likewise detail follows goods to replace its text. Likes lie between 20 and 419: 268 people
  // give 1876 % 400 = 276, so 296.
  return {
    goods: { ...goods, detail: story(drawing, idea.about) },
    goal: goal * 100,
    others: { people, amount: raised * 100 },
    ends_at,
    outcome: ends_at < now ? outcome : undefined,
    likes: 20 + ((people * 7) % 400),
    mch_id: 0,
    collected: false,
    ...more,
  }
}

/** What their goods are numbered from: no goods on the shelves has such an id. */
const FIRST = 901

/**
 * Ids follow the position: the radio is 901 and the kite 909. An idea put in the middle would
 * renumber those after it. All projects share one now, so their ends are measured from the same
 * moment.
 */
export const createProjects = (now: number) => ideas.map((idea, at) => projectOf(idea, FIRST + at, now))
