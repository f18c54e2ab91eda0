/*
 * Answers the pages of the points mall: the front page, the list and details of goods, the points
 * log and the explanations. An offer holds the cost in points and money and names a goods by id,
 * so the goods pages join the two before they answer. Money is kept in cents and divided by 100 on
 * the way out. None of these handlers changes the state.
 */
import type { ApiTable } from '../../../src/shell/api'
import type { PointsCombination, PointsGoods } from '../../../src/shell/api/records/points'
import { yuan } from '../../../src/shell/texts/money'
import { Refusal, type Call, type Handlers } from '../../mall/answer'
import { detailOf, groupsOf, tableOf } from '../../mall/handlers/goods'
import { pageOf } from '../../mall/paged'
import { timeText } from '../../mall/state/chinaTime'
import { templateOf } from '../../mall/state/coupons'
import { stockOf, type Goods } from '../../mall/state/goods'
import { logOf } from '../../mall/state/ledger'
import { pointsCategories, priceOf, type Offer } from '../state/offers'
import { dayOf, daysOf } from '../state/signIn'
import { exchangedBy } from './coupons'

/**
 * Each offer must name a goods that exists; otherwise the callers fail when they read its fields.
 */
const goodsOf = ({ goods }: Call['mall']['state'], { goods_id }: Offer) =>
  goods.find(({ id }) => id === goods_id)!

/** The combination table, with 0 where a row costs what the goods does. */
const pointsTable = (offer: Offer, goods: Goods): PointsCombination[] =>
  tableOf(goods, () => 0).map((row, at) => {
    // Rows and combinations are matched by position, so tableOf must keep the order of
    // goods.combinations. With an offer at 1000 cents, a row at 1200 shows 12 and a row at 1000
    // shows 0.
    const { integral, price } = priceOf(offer, goods, goods.combinations[at]!)
    return {
      ...row,
      integral: integral === offer.integral ? 0 : integral,
      price: price === offer.price ? 0 : price / 100,
    }
  })

/**
 * URLSearchParams escapes the Chinese text and the bar within it, so both can stand in the address
 * of the picture.
 */
const banners = [
  ['coin', '积分当钱花|签到、下单都能攒积分', 'night', '/points/explain'],
  ['tear-off-calendar', '每天签到领积分|连签七天另有奖励', 'lemon', '/points/sign-in'],
].map(([drawing, text, ground, page_url]) => ({
  pic_url: `/pictures/${drawing}.svg?${new URLSearchParams({ w: '702', h: '240', ground: ground!, text: text! })}`,
  page_url: page_url!,
  open_type: 'navigate',
}))

const explained = [
  ['积分怎么来', '每天签到、确认收货和参加活动都能得到积分，数量以页面提示为准。'],
  ['积分能做什么', '在积分商城兑换商品和优惠券，参加抽奖，或者在下单时抵扣现金。'],
  ['积分会退回吗', '取消积分订单后，积分原路退回；优惠券一经兑换，积分不再退还。'],
  ['积分会过期吗', '积分长期有效，注销账号后清零。'],
]

export const pointsMall: Handlers<typeof ApiTable> = {
  integral: {
    // Works without a visitor too: today is then 0 and user is null.
    index(_, call) {
      const { state } = call.mall
      const { visitor } = call
      return {
        today: Number(!!visitor && daysOf(state, visitor.id).has(dayOf(state.now()))),
        user: visitor ? { integral: visitor.integral } : null,
        banner_list: banners,
        coupon_list: state.coupons
          .filter(({ cost }) => cost)
          .map((coupon) => {
            // With a limit of 2, is_receive turns 1 at the second exchange. It is also 1 for
            // everybody once nothing is left.
            const { length } = exchangedBy(call, coupon.id)
            return {
              ...templateOf(coupon, length),
              is_receive: Number(!coupon.left || length >= coupon.limit),
            }
          }),
        cat_list: pointsCategories,
      }
    },
    goods_list({ cat_id, page }, { mall: { state } }) {
      // A cat_id that is absent, 0 or not a number shows all offers.
      const shown = state.points.offers.filter((offer) => !Number(cat_id) || offer.cat_id === Number(cat_id))
      return pageOf(shown, page, (offer) => {
        const goods = goodsOf(state, offer)
        return {
          id: goods.id,
          name: goods.name,
          pic_url: goods.pics[0]!,
          integral: offer.integral,
          price: offer.price / 100,
          original_price: yuan(goods.original_price),
          num: stockOf(goods),
          unit: goods.unit,
        }
      })
    },
    goods_detail({ id }, call) {
      const { state } = call.mall
      // The id sent is that of the goods, not of an offer.
      const offer = state.points.offers.find(({ goods_id }) => goods_id === Number(id))
      if (!offer) throw new Refusal('商品已下架')
      const found = goodsOf(state, offer)
      const { pic_list, attr_group_list, ...detail } = detailOf(found, call)
      // The detail is spread first, so that the offer's own cost replaces any field of the same
      // name.
      const goods: PointsGoods = {
        ...detail,
        integral: offer.integral,
        price: offer.price / 100,
        cover_pic: found.pics[0]!,
        goods_pic_list: pic_list.map(({ pic_url }) => pic_url),
        attr: JSON.stringify(pointsTable(offer, found)),
      }
      return { goods, attr_group_list: groupsOf(found) }
    },

    // Status 2 lists what was spent, any other status what was gained. The sign is dropped, so a
    // move of -50 appears as 50 under status 2.
    records({ status, page }, { mall: { state }, member }) {
      const moved = logOf(state, 'integral', member.id).filter(
        ({ amount }) => amount > 0 === (status !== '2'),
      )
      return pageOf(moved, page, ({ text, amount, time }) => {
        const [date, clock] = timeText(time).split(' ')
        return { content: text, integral: Math.abs(amount), date: date!, time: clock!.slice(0, 5) }
      })
    },
    explain: () => ({
      setting: {
        integral_shuoming: explained.map(([title, content]) => ({ title: title!, content: content! })),
      },
    }),
  },
}
