/*
 * Fills the state with one member, her bookings and the comments on the offers. She joins before
 * any order names her as buyer, and the offers have to be in the state already, because bookings
 * find theirs by part of its name. Comment dates and the day of the haircut are counted from
 * state.now(), so they move along with the mall's clock.
 */
import type { BookField } from '../../src/shell/api/book'
import type { State } from '../mall/state'
import { timeParts } from '../mall/state/chinaTime'
import type { Comment } from '../mall/state/comments'
import type { Order } from '../mall/state/orders'
import { join } from '../mall/state/people'
import { open, sampleOrder } from '../mall/state/samples/orders'

/** 方可可, who books and backs projects. */
const BUYER = 60
const DAY = 86_400_000

type More = Partial<Order> & { days?: number; answers?: string[] }

/**
 * Copies the field before answering it, since the form belongs to the offer and is shared. For
 * options the answer has to equal a name exactly; otherwise none is selected.
 */
const filled = (field: BookField, answer?: string): BookField => {
  const options = field.default
  if (!answer) return field
  return {
    ...field,
    default: Array.isArray(options)
      ? options.map(({ name }) => ({ name, is_selected: name === answer }))
      : answer,
  }
}

/** Her booking of some days ago. `answers` fill the fields of its form. */
function book(state: State, id: number, name: string, { answers = [], ...more }: More = {}) {
  const from = state.booking.offers
  // The first offer whose name contains the fragment is taken. Renaming an offer so that no name
  // matches makes this line throw.
  const { form } = from.find((offer) => offer.name.includes(name))!
  // Answers go by position; fields beyond the end of the list keep the default from the offer.
  const booked = form.map((field, at) => filled(field, answers[at]))
  const atCounter = { delivery: 'shop', address: '' } as const
  // `more` is spread last, so a sample can override anything set before it, such as the payment or
  // the flags.
  sampleOrder(state, { id, buyer: BUYER, goods: [name], from, kind: 'BOOK', ...atCounter, booked, ...more })
}

const used = { is_send: 1, is_confirm: 1 }

/** Bookings in every tab; 6002 has a code that is ready, 6003 one that has to be asked for. */
function bookings(state: State) {
  const answers = ['方可可', '有一位朋友对坚果过敏']
  book(state, 6001, '双人餐桌', { ...open, days: 0.02, answers: ['方可可', '19:30', '2 人'] })
  book(state, 6002, '手冲咖啡', { days: 0.3, answers, code_ready: true })
  // The date two days ahead, written with dashes for the date field of the haircut form.
  const day = timeParts(state.now() + 2 * DAY)
    .slice(0, 3)
    .join('-')
  book(state, 6003, '剪发', {
    days: 0.5,
    answers: ['可可', day, '15:30', '及肩', '造型教学', '/pictures/person-getting-haircut.svg'],
  })
  // The next samples cover the refund states: 6005 is waiting, 6006 has both flags and reads as
  // refunded, 6007 was refused.
  book(state, 6004, '茶艺体验课', { days: 1, answers, payment: 3 })
  book(state, 6005, '观星会', { days: 2, answers, apply_delete: 1 })
  book(state, 6006, '头皮舒缓', { days: 3, answers, apply_delete: 1, is_cancel: 1 })
  book(state, 6007, '茶席包间', { days: 4, answers })
  // A refusal isn't a flag on the order but its id in this set, so it has to be added apart from
  // the booking.
  state.booking.refused.add(6007)
  book(state, 6008, '吉他第一课', { ...used, days: 6 })
  book(state, 6009, '烘焙师', { ...used, days: 12, answers, is_comment: 1 })
  book(state, 6010, '陶艺日', { days: 0.8 })
  // So many that they fill more than a page.
  for (let at = 0; at < 9; at++)
    book(state, 6011 + at, '瑜伽晨练', { ...used, days: 20 + at * 7, is_comment: 1 })
}

const guests = [
  ['阿柚', 'tangerine'],
  ['晚风与海', 'water-wave'],
  ['西西', 'rabbit'],
  ['老李头', 'owl'],
  ['小鹿乱撞', 'deer'],
] as const
const words = [
  '老师很耐心，第一次自己冲出了拉花，虽然歪歪扭扭，开心了一整天。',
  '环境安静，位置也好找。',
  '',
  '带妈妈一起来的，她比我学得还快。下个月想再约一次，顺便带上同事。',
  '时间稍微有点赶，其他都很满意。',
]

/** The first offer has many comments, the third none. */
function comments(state: State) {
  // The offers in between get their index modulo 4: index 1 has one comment, index 3 has three and
  // index 4 none again. Dates go back five days per comment, so the third on the first offer is 2
  // * 5 + 0 + 1 = 11 days old.
  const said = state.booking.offers.flatMap(({ id: goods_id, drawing }, offer) =>
    Array.from({ length: offer === 0 ? 23 : offer === 2 ? 0 : offer % 4 }, (_, at): Comment => {
      // Shifting by the offer's index keeps neighbouring offers from starting with the same guest:
      // index 0 starts with 阿柚, index 1 with 晚风与海.
      const [nickname, face] = guests[(offer + at) % guests.length]!
      return {
        id: state.newId(),
        goods_id,
        member_id: 0,
        nickname,
        avatar_url: `/pictures/${face}.svg`,
        addtime: new Date(state.now() - (at * 5 + offer + 1) * DAY).toISOString().slice(0, 10),
        score: at % 7 === 4 ? 2 : 3,
        content: words[at % words.length]!,
        pic_list:
          at % 3 === 0 ? ['sand', 'mint'].map((ground) => `/pictures/${drawing}.svg?ground=${ground}`) : [],
        reply_content: at % 4 === 1 ? '谢谢您来，欢迎常来坐坐。' : '',
      }
    }),
  )
  state.comments.push(...said)
}

/** Who and what there is to see of bookings and crowdfunding. */
export function addBookingSamples(state: State) {
  join(state, BUYER, '方可可', 'bear', { money: 900, integral: 700 })
  bookings(state)
  comments(state)
}
