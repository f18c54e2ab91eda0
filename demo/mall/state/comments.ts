import type { OrderAttr } from '../../../src/shell/api/records/orders'

/** What a buyer wrote. `member_id` is 0 for people who are not among the demo accounts. */
export interface Comment {
  id: number
  goods_id: number
  member_id: number
  nickname: string
  avatar_url: string
  addtime: string
  /** 3 good, 2 neutral, 1 bad. */
  score: number
  content: string
  pic_list: string[]
  reply_content: string
  /** The first chosen value of what was bought. */
  attr?: OrderAttr
  /** An administrator took it away. */
  is_hide?: number
}

/** What everybody may read of these goods. */
export const commentsOf = ({ comments }: { comments: Comment[] }, ...goods_ids: number[]) =>
  comments.filter(({ goods_id, is_hide }) => !is_hide && goods_ids.includes(goods_id))

const people = [
  ['小鹿乱撞', 'deer'],
  ['阿柚', 'tangerine'],
  ['晚风与海', 'water-wave'],
  ['一只橘猫', 'cat'],
  ['西西', 'rabbit'],
  ['老李头', 'owl'],
  ['椰子不加冰', 'coconut'],
  ['山里来信', 'love-letter'],
] as const

const words = [
  '包装很用心，收到时完好无损，家里人都说好，已经推荐给同事了。',
  '第三次回购了，品质一直稳定。',
  '',
  '物流比想象中快，周五下单周六就到了。打开就闻到香味，和图片一样，没有色差，分量也足。给长辈买的，他们很喜欢，下次活动还会再来。',
  '性价比可以，客服回复也耐心。',
  '整体不错，要是包装再小一点就更好了。',
]
const replies = ['', '谢谢您的喜欢，欢迎常来！', '', '', '感谢建议，新的小包装下个月就上架啦。']

/** Goods 1 has many comments, goods 2 none, the others a few. */
const countOf = (goods_id: number) => (goods_id === 1 ? 26 : goods_id === 2 ? 0 : goods_id % 5)

export function createComments(goods: { id: number; drawing: string }[]): Comment[] {
  let id = 0
  return goods.slice(0, 60).flatMap(({ id: goods_id, drawing }) =>
    Array.from({ length: countOf(goods_id) }, (_, index): Comment => {
      const [nickname, face] = people[(goods_id + index) % people.length]!
      const shown = index % 3 === 0 ? 1 + (index % 5) : 0
      return {
        id: ++id,
        goods_id,
        member_id: 0,
        nickname,
        avatar_url: `/pictures/${face}.svg`,
        addtime: new Date(Date.now() - (index * 4 + goods_id) * 86_400_000).toISOString().slice(0, 10),
        score: index % 9 === 5 ? 2 : 3,
        content: words[(goods_id + index) % words.length]!,
        pic_list: ['sand', 'mint', 'sky', 'rose', 'lemon']
          .slice(0, shown)
          .map((ground) => `/pictures/${drawing}.svg?ground=${ground}`),
        reply_content: replies[index % replies.length]!,
      }
    }),
  )
}
