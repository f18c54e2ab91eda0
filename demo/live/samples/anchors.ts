/*
 * Fills the state with anchors, their rooms, the orders those rooms brought and the withdrawals of
 * one anchor. Member ids tie people to purses, while anchor ids tie them to rooms and follows. The
 * steps build on each other: rooms look up anchors, orders name rooms, and withdrawals come out of
 * the purse that settled orders pay into.
 */
import type { State } from '../../mall/state'
import { move } from '../../mall/state/ledger'
import type { Order } from '../../mall/state/orders'
import { join } from '../../mall/state/people'
import { open, received, sampleOrder, sent } from '../../mall/state/samples/orders'
import type { Anchor } from '../state/anchors'
import { settleReward } from '../state/rewards'
import { addRoomSamples } from './rooms'

const DAY = 86_400_000

/** The ids of anchors; their member ids are another matter. */
const STARRY = 5110
/**
 * Member 110 becomes anchor 5110, the value of STARRY.
 */
const anchorsId = (member_id: number) => member_id + 5000

/**
 * Takes the first goods whose name contains the piece, and throws if there are none. A from of 0
 * puts them on sale before any sample order, so earnsReward counts orders dated in the past.
 */
const onShelf = (state: State, goods: string[]) =>
  goods.map((piece) => ({ goods_id: state.goods.find(({ name }) => name.includes(piece))!.id, from: 0 }))

/** Anchors, and people who want to be: everybody's name, face, and what they sell. */
function people(state: State) {
  // The member must have joined already, because nickname and mobile are read from there. Fields
  // in more come last and replace the defaults, which describe an admitted anchor with nothing on
  // the shelf.
  const add = (member_id: number, more: Pick<Anchor, 'cat_id' | 'desc' | 'name'> & Partial<Anchor>) => {
    const { nickname, mobile } = state.members.find(({ id }) => id === member_id)!
    const id = anchorsId(member_id)
    state.live.anchors.push({
      id,
      member_id,
      nickname,
      mobile,
      status: 1,
      status_desc: '',
      shelf: [],
      ...more,
    })
  }
  // Adding 1000 keeps the tail of real_code at four digits and different for each member: 110 ends
  // in 1110. An is_real of 1 is what decideIdentity sets when it agrees.
  const prove = (member_id: number, is_real = 1) =>
    state.live.identities.push({
      member_id,
      real_name: state.members.find(({ id }) => id === member_id)!.nickname,
      real_code: `41030519900307${1000 + member_id}`,
      real_just_pic: '/pictures/identification-card.svg?w=640&h=400&ground=sky',
      real_back_pic: '/pictures/identification-card.svg?w=640&h=400&ground=sand',
      is_real,
    })

  join(state, 110, '陆星野', 'star', { is_anchor: 1 })
  join(state, 111, '温如初', 'tulip')
  join(state, 112, '高听雨', 'droplet')
  join(state, 113, '贺小满', 'sunflower')
  join(state, 114, '秦一朵', 'cherry-blossom', { is_anchor: 1 })
  join(state, 115, '顾南风', 'wind-face', { is_anchor: 1 })
  join(state, 116, '宋知秋', 'maple-leaf', { is_anchor: 1 })
  const { mobile } = join(state, 117, '叶知微', 'four-leaf-clover', { money: 800 })
  const detail = '中州中路188号 栖云里6栋902'
  // The fields not named here come from the first address, so one has to exist by now.
  state.addresses.push({ ...state.addresses[0]!, id: 1170, member_id: 117, name: '叶知微', mobile, detail })
  for (const id of [110, 111, 112, 114, 115, 116]) prove(id)

  // Categories are taken by position, so changing their order in createRooms would move these
  // anchors to others.
  const [food, tea, home, outdoors] = state.live.cats.map(({ id }) => id) as [number, number, number, number]
  add(110, {
    name: '星野厨房',
    desc: '十分钟做一顿好吃的，跟着做就会',
    cat_id: food,
    shelf: onShelf(state, ['红富士', '可颂', '99草莓', '奶油蛋糕']),
  })
  // Status 0 waits for the office. Pushed directly instead of through askToGoLive, this request
  // has no timer here that would admit it.
  add(111, { name: '如初花房', desc: '每周一束花，教你醒花和搭配', cat_id: home, status: 0 })
  add(112, {
    name: '听雨',
    desc: '聊天',
    cat_id: home,
    status: 2,
    status_desc: '直播简介太短，请写明直播的内容和时间后重新提交。',
  })
  add(114, {
    name: '一朵茶事',
    desc: '喝明白一杯茶，从闻香开始',
    cat_id: tea,
    shelf: onShelf(state, ['龙井', '正山小种', '桂花米酿']),
  })
  add(115, {
    name: '南风走四方',
    desc: '带着镜头去海边和山里',
    cat_id: outdoors,
    shelf: onShelf(state, ['双肩包']),
  })
  add(116, {
    name: '知秋的家',
    desc: '小家的收纳和布置',
    cat_id: home,
    shelf: onShelf(state, ['香薰蜡烛', '平底锅']),
  })
  state.live.follows.push(
    ...[114, 115, 116].map((id) => ({ member_id: 117, anchor_id: anchorsId(id) })),
    ...[111, 112, 113, 117].map((member_id) => ({ member_id, anchor_id: STARRY })),
  )
}

/** What was bought in the rooms of 陆星野, in every state. */
function orders(state: State) {
  // The remainder of id picks the buyer: 11001 % 4 is 1, member 117, and 11004 % 4 is 0, member
  // 113. Because more is spread last, a call can replace room 5201.
  const add = (id: number, goods: string[], more: Partial<Order> & { days?: number }) =>
    sampleOrder(state, { id, buyer: [113, 117, 111, 112][id % 4]!, goods, live_room: 5201, ...more })
  add(11001, ['红富士'], { ...open, days: 0.1 })
  add(11002, ['99草莓×2', '可颂'], { days: 0.4 })
  add(11003, ['奶油蛋糕'], sent(state, 0.5))
  add(11004, ['可颂×2'], received(state, 0.01))
  // Gives orders 11010 to 11023, received 1, 3, 5 and so on up to 27 days ago, with the four goods
  // taking turns.
  for (let at = 0; at < 14; at++) {
    const piece = ['红富士×2', '99草莓', '可颂×3', '奶油蛋糕'][at % 4]!
    const order = add(11010 + at, [piece], { ...received(state, 1 + at * 2), live_room: 5204 })
    // Passing confirmed_at dates the commission in the purse to that day; without it settleReward
    // would use the present time.
    settleReward(state, order, order.confirmed_at)
  }
}

/** Requests in every state. The money has left the purse, but for the one that was refused. */
function withdrawals(state: State) {
  const payee = { name: '陆星野', mobile: '13800000110', bank_name: '' }
  const requests: [cash: number, status: number, daysAgo: number][] = [
    [2000, 3, 12],
    [3000, 2, 8],
    [1500, 1, 2],
    [1000, 0, 1],
  ]
  for (const [cash, status, daysAgo] of requests) {
    const added_at = state.now() - daysAgo * DAY
    const purse = { purse: 'anchor', owner: 110 } as const
    // The refused 2000 makes no entry, so 3000 + 1500 + 1000 = 5500 leaves the purse, each sum
    // dated to its request.
    if (status !== 3) move(state, { ...purse, amount: -cash, kind: 'cash', text: '提现', time: added_at })
    state.distribution.withdrawals.push({
      ...purse,
      ...payee,
      id: state.newId(),
      member_id: 110,
      cash,
      pay_type: 1,
      status,
      added_at,
    })
  }
}

export function addAnchorSamples(state: State) {
  people(state)
  addRoomSamples(state)
  orders(state)
  withdrawals(state)
}
