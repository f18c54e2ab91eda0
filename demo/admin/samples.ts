/*
 * Fills a fresh state with people, applications, withdrawals and reviews, so that the
 * administration has something to show. addAdminSamples runs the steps one after the other, and
 * each changes the state it is given. Member ids 90 to 94 are fixed here and must stay free
 * elsewhere. Times count back from the state's own clock, so the samples keep their age whenever
 * the mall is opened.
 */
import type { State } from '../mall/state'
import { timeText } from '../mall/state/chinaTime'
import type { Comment } from '../mall/state/comments'
import { record } from '../mall/state/ledger'
import { join } from '../mall/state/people'
import { sampleApplication } from '../mall/state/samples/applications'

const DAY = 86_400_000

/** One who told the mall more than it asks everybody, and one who didn't. */
function applicants(state: State) {
  join(state, 90, '韩小麦', 'sheaf-of-rice')
  join(state, 91, '白云深', 'cloud')
  sampleApplication(state, 90, 2, {
    wechat_name: 'xiaomai-bread',
    name: '小麦烘焙坊',
    address: '学府街66号',
    mch_common_cat_id: 6,
    service_tel: '0379-6000090',
    form_data: [
      { key: 'text', name: '主营商品', value: '欧包、吐司与节日蛋糕，每天清晨现烤' },
      { key: 'text', name: '每日可供数量', value: '约200份' },
      {
        key: 'img_upload',
        name: '店面照片',
        value: '',
        list: ['croissant', 'bread', 'shortcake'].map((drawing) => `/pictures/${drawing}.svg?w=600&h=600`),
      },
      { key: 'img_upload', name: '食品经营许可证', value: '/pictures/scroll.svg?w=600&h=420&ground=lemon' },
    ],
  })
  // The shorter application leaves these pictures blank.
  const none = { business: '', card_front: '', card_obverse: '' }
  sampleApplication(state, 91, 1, { name: '云深茶铺', address: '龙门大道18号', ...none })
}

/** A merchant whose withdrawals fill more than a page, and who was paid some before. */
function withdrawals(state: State) {
  const member_id = 92
  // Owner 3 is the merchant that the member joined below keeps. "as const" keeps 'mch' a literal
  // type when the object is spread into records.
  const purse = { purse: 'mch', owner: 3 } as const
  join(state, member_id, '蓝大海', 'fishing-pole', { keeps_mch: 3 })
  const payee = { name: '蓝大海', mobile: '13800000092', bank_name: '' }
  // Eighteen withdrawals from the oldest to the newest: at 17 lies seventeen and a half days back,
  // at 0 twelve hours.
  for (let at = 17; at >= 0; at--) {
    const time = state.now() - (at + 0.5) * DAY
    // Spreads the amounts without chance, in cents: for at 1, 37 % 23 is 14, so 16,800 + 14 * 1900
    // gives 43,400, or 434 yuan.
    const cash = 16_800 + ((at * 37) % 23) * 1900
    // A day before each withdrawal comes an income that is 50 yuan higher, so the ledger covers
    // what is taken out.
    record(state, { ...purse, amount: cash + 5000, kind: 'order', text: '订单收入', time: time - DAY })
    record(state, { ...purse, amount: -cash, kind: 'cash', text: '提现', time })
    // The fourteen newest still wait (0) and the four oldest are paid (2). Payment types alternate
    // between 0 and 1.
    state.distribution.withdrawals.push({
      ...purse,
      ...payee,
      id: state.newId(),
      member_id,
      cash,
      pay_type: at % 2,
      status: at < 14 ? 0 : 2,
      added_at: time,
    })
  }
}

/**
 * Each entry goes to other goods, by its position. They cover all three scores, with and without a
 * reply, and one is hidden.
 */
const said: Pick<Comment, 'score' | 'content' | 'is_hide' | 'reply_content'>[] = [
  { score: 1, content: '等了五天才发货，打开一看盒子都压扁了，客服也没人理。', reply_content: '' },
  { score: 1, content: '和图片差别太大，不会再买了。', reply_content: '' },
  { score: 1, content: '加我微信领红包，全网最低价！', reply_content: '', is_hide: 1 },
  {
    score: 1,
    content: '少发了一件，联系后第二天补发了。',
    reply_content: '非常抱歉，已随补发附上一份小礼物。',
  },
  { score: 2, content: '东西还可以，就是包装简单了点。', reply_content: '' },
  { score: 2, content: '中规中矩，活动价买还算值。', reply_content: '感谢您的建议，我们会继续改进。' },
  { score: 3, content: '质量很好，细节也用心，已经推荐给朋友了。', reply_content: '' },
  { score: 3, content: '送人很体面，收到的人很喜欢。', reply_content: '谢谢您的喜欢，欢迎常来！' },
]
/** What one member says of goods that nobody has reviewed so far. */
function reviews(state: State) {
  const member = join(state, 93, '纪晓禾', 'parrot', { money: 256, integral: 1800 })
  const { id: member_id, nickname, avatar_url } = member
  // Depends on the comments present when this runs. There must be at least as many such goods as
  // entries in said, or the lookup below fails.
  const unheard = state.goods.filter(
    ({ id, mch_id }) => id > 60 && !mch_id && !state.comments.some(({ goods_id }) => goods_id === id),
  )
  said.forEach((review, at) => {
    const { id: goods_id, drawing } = unheard[at]!
    // The first review is a day old, the eighth eight days. Positions 0, 3 and 6 get two pictures,
    // the others none.
    state.comments.push({
      ...review,
      ...{ id: state.newId(), goods_id, member_id, nickname, avatar_url },
      addtime: timeText(state.now() - (at + 1) * DAY).slice(0, 10),
      pic_list: at % 3 ? [] : ['sand', 'sky'].map((ground) => `/pictures/${drawing}.svg?ground=${ground}`),
    })
  })
}

/** Who and what there is to see of the administration; 许知远 is among the accounts. */
export function addAdminSamples(state: State) {
  applicants(state)
  withdrawals(state)
  reviews(state)
  // Nobody has given her a shop yet.
  join(state, 94, '乔安然', 'hatching-chick', { clerk_shop_id: 0 })
}
