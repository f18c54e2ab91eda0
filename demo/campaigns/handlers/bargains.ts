/*
 * Answers requests about bargains: which goods can be cut, one goods with the visitor's own
 * bargain, beginning one, helping with a cut, and the member's list. A bargain in
 * state.campaigns.bargains keeps its owner, goods, end and cuts; price, time left and status are
 * worked out anew by standOf from those cuts, the clock and the orders. Here start appends a
 * bargain and help adds a cut to it, while the other handlers read. Amounts stay in cents until
 * yuan writes them into an answer.
 */
import type { ApiTable } from '../../../src/shell/api'
import type { BargainCut, BargainGoods, BargainOrder, OwnBargain } from '../../../src/shell/api/bargain'
import { yuan } from '../../../src/shell/texts/money'
import { Refusal, type Call, type Handlers } from '../../mall/answer'
import { pageOf } from '../../mall/paged'
import { campaign } from '../../mall/pages/build'
import type { State } from '../../mall/state'
import { isOnSale } from '../../mall/state/goods'
import { stockOf } from '../../mall/state/goods'
import {
  boundsOf,
  cut,
  goodsOf,
  runningOf,
  standOf,
  type Bargain,
  type BargainOffer,
} from '../state/bargains'

/**
 * In ms, like state.now(), to which it is added. The texts in goodsInfo and rules promise 24
 * hours, so they have to change with it.
 */
const BARGAIN_LASTS = 86_400_000

const cutOf = ({ nickname, avatar_url, amount }: Bargain['cuts'][number]): BargainCut => ({
  nickname,
  avatar: avatar_url,
  price: yuan(amount),
  content: `帮忙砍掉了${yuan(amount)}元`,
})
const cutsOf = ({ cuts }: Bargain, page: unknown) => pageOf(cuts, page, cutOf).list

/** Until when anybody can begin, and from when on, in seconds. */
function timesOf(call: Call, { waits, runs }: BargainOffer) {
  // Once the offer has begun, time becomes reset_time and foreshow_time is 0. Before that, time
  // goes to foreshow_time and reset_time holds time_end, so a foreshow_time other than 0 means
  // that nobody can begin yet.
  const { time, time_end, is_start } = campaign(call, waits, runs)
  return is_start ? { reset_time: time, foreshow_time: 0 } : { reset_time: time_end, foreshow_time: time }
}
const isOpen = (call: Call, offer: BargainOffer) => {
  const { reset_time, foreshow_time } = timesOf(call, offer)
  // Both parts count: reset_time can be above 0 while the offer still waits, and only
  // foreshow_time tells the two cases apart.
  return reset_time > 0 && !foreshow_time
}

/**
 * Takes in the bargains of all members, whether running, bought or lapsed; callers narrow it down
 * themselves.
 */
const bargainsOf = ({ campaigns }: State, goods_id: number) =>
  campaigns.bargains.filter((bargain) => bargain.goods_id === goods_id)

function offerOf({ mall: { state } }: Call, wanted: string) {
  // Ids arrive as text. Anything that is no number becomes NaN, which equals no id, and so ends in
  // the refusal.
  const offer = state.campaigns.offers.find(({ goods_id }) => goods_id === Number(wanted))
  if (!offer) throw new Refusal('该商品没有参加砍价')
  return offer
}
function bargainOf({ mall: { state } }: Call, wanted: string) {
  // Finds finished bargains too, so that their page can still be opened; cut itself turns down a
  // cut on them.
  const bargain = state.campaigns.bargains.find(({ id }) => id === Number(wanted))
  if (!bargain) throw new Refusal('砍价不存在或已失效')
  return bargain
}

/**
 * money_per is the share of what can be cut, not of the price. With a price of 10000 cents and a
 * floor of 3000, a cut of 2800 is 2800 of 7000, which gives 40.
 */
function ownOf(state: State, bargain: Bargain, page: unknown): OwnBargain {
  const { price, share } = standOf(state, bargain)
  return {
    order_id: bargain.id,
    price: yuan(price),
    money_per: Math.round(share * 100),
    bargain_info: cutsOf(bargain, page),
  }
}

function goodsInfo(call: Call, offer: BargainOffer, own?: Bargain): BargainGoods {
  const { state } = call.mall
  const goods = goodsOf(state, offer)
  const { price, floor } = boundsOf(goods)
  const times = timesOf(call, offer)
  // The order of the last two spreads matters: with a bargain of one's own, its seconds left
  // replace the reset_time of the offer. Without one, spreading undefined adds nothing. user_num
  // starts from a number derived from the id, 51 for goods 3, and grows by one with each bargain
  // on the goods.
  return {
    id: goods.id,
    name: goods.name,
    pic_list: goods.pics.map((pic_url) => ({ pic_url })),
    num: stockOf(goods),
    original_price: yuan(price),
    min_price: yuan(floor),
    user_num: ((goods.id * 17) % 90) + bargainsOf(state, goods.id).length,
    time_text: '每次砍价持续24小时，到时未购买即结束。',
    rule_text: '每位好友可以帮忙砍一次，随时可以按当前价格购买。',
    detail: goods.detail,
    ...times,
    ...(own && { reset_time: standOf(state, own).left }),
  }
}

const flow = [
  ['选择商品', 'shopping-bags', 'rose'],
  ['邀请好友', 'love-letter', 'sky'],
  ['一起砍价', 'kitchen-knife', 'mint'],
  ['低价到手', 'wrapped-gift', 'lemon'],
].map(([name, drawing, ground]) => ({ name, pic_url: `/pictures/${drawing}.svg?ground=${ground}&w=160` }))

/**
 * The owner must be among state.members, as the lookup has no fallback. Without a visitor,
 * is_owner compares a number with undefined and is false. Both percentages come from the same
 * share: at 0.4, money_per is 240 and money_per_t is 40.
 */
function activityOf({ mall: { state }, visitor }: Call, bargain: Bargain, page: unknown): BargainOrder {
  const goods = goodsOf(state, bargain)
  const owner = state.members.find(({ id }) => id === bargain.member_id)!
  const stand = standOf(state, bargain)
  return {
    bargain_info: cutsOf(bargain, page),
    order_user_avatar: owner.avatar_url,
    order_user_name: owner.nickname,
    content: '“我看上了这件好物，快来帮我砍一刀吧”',
    is_owner: owner.id === visitor?.id,
    mch_id: goods.mch_id,
    goods_id: goods.id,
    goods_name: goods.name,
    cover_pic: goods.pics[0]!,
    share_title: `只差你一刀，${goods.name}低至${yuan(stand.floor)}元`,
    original_price: yuan(stand.before),
    min_price: yuan(stand.floor),
    price: yuan(stand.price),
    money: yuan(stand.cut),
    money_per: Math.round(stand.share * 600),
    money_per_t: Math.round(stand.share * 100),
    reset_time: stand.left,
    status: stand.status,
  }
}

export const bargains: Handlers<typeof ApiTable> = {
  bargain: {
    index({ mch_id, page }, call) {
      // filter makes a new array, so sort leaves the order of state.campaigns.offers alone.
      // Sorting has to come before paging, or open offers could end up on a later page. A missing
      // mch_id or 0 lets the goods of every merchant through.
      const { state } = call.mall
      // What can be begun now stands first.
      const offers = state.campaigns.offers
        .filter((offer) => isOnSale(goodsOf(state, offer)))
        .filter((offer) => !Number(mch_id) || goodsOf(state, offer).mch_id === Number(mch_id))
        .sort((a, b) => Number(isOpen(call, b)) - Number(isOpen(call, a)))
      const { list } = pageOf(offers, page, (offer) => {
        const { id, name, original_price, min_price, user_num, pic_list } = goodsInfo(call, offer)
        // Cuts of finished bargains count as well, and somebody who helped in two bargains can
        // appear twice among the four faces.
        const people = bargainsOf(state, offer.goods_id).flatMap(({ cuts }) => cuts)
        return {
          goods_id: id,
          name,
          pic_url: pic_list![0]!.pic_url,
          user_list: people.slice(0, 4).map(({ avatar_url }) => ({ avatar: avatar_url })),
          user_num,
          is_open: Number(isOpen(call, offer)),
          original_price,
          min_price,
        }
      })
      // banners is declared further down, which works because this body runs on a request, after
      // the module has loaded.
      return { banner_list: banners, goods_list: list }
    },
    goods({ goods_id, page }, call) {
      const { state } = call.mall
      const offer = offerOf(call, goods_id)
      // A visitor who is not signed in has no id, which matches no bargain; own and bargain_info
      // are then undefined.
      const own = runningOf(state, call.visitor?.id, offer.goods_id)
      return { goods: goodsInfo(call, offer, own), flow, bargain_info: own && ownOf(state, own, page) }
    },
    goods_user({ goods_id, page }, { mall: { state }, member }) {
      const own = runningOf(state, member.id, Number(goods_id))
      if (!own) throw new Refusal('砍价已结束')
      return { bargain_info: ownOf(state, own, page) }
    },
    /** One for each member and goods: whoever begins again goes on with it. */
    start({ goods_id }, call) {
      const { state } = call.mall
      const offer = offerOf(call, goods_id)
      const begun = runningOf(state, call.member.id, offer.goods_id)
      // This comes before the check of isOpen, so a member can go on with a running bargain after
      // the offer has closed to new ones.
      if (begun) return { order_id: begun.id }
      if (!isOpen(call, offer)) throw new Refusal('现在不能发起砍价，下次再来吧')
      const own = bargainsOf(state, offer.goods_id).filter(({ member_id }) => member_id === call.member.id)
      // Running bargains have returned above, so those left here are bought or lapsed. Only a
      // bought one stands in the way; after a lapsed one, or one whose order was cancelled, the
      // member may begin again.
      if (own.some((bargain) => standOf(state, bargain).bought)) throw new Refusal('您已经砍到过这件商品了')
      // It begins without cuts, at the full price. The owner's own cut goes through help like
      // anybody else's.
      const bargain: Bargain = {
        id: state.newId(),
        member_id: call.member.id,
        goods_id: offer.goods_id,
        ends_at: state.now() + BARGAIN_LASTS,
        cuts: [],
      }
      state.campaigns.bargains.push(bargain)
      return { order_id: bargain.id }
    },

    help({ order_id }, call) {
      // cut returns 0 when the bargain is over, the price is at its floor or this member has cut
      // before, and that becomes bargain_status false instead of a refusal. Of 7000 cents that can
      // be cut, the owner takes 2800 and a friend 2100.
      const amount = cut(call.mall.state, bargainOf(call, order_id), call.member)
      return amount ? { bargain_status: true, bargain_price: yuan(amount) } : { bargain_status: false }
    },
    activity: ({ order_id, page }, call) => activityOf(call, bargainOf(call, order_id), page),
    order_list({ status, page }, { mall: { state }, member }) {
      // Status -1 stands for all, other values are compared with the status from standOf. Bargains
      // are appended as they begin, so reversing puts the latest first; the stable sort then lifts
      // the running ones to the top and keeps that order within both groups.
      const own = state.campaigns.bargains
        .filter(({ member_id }) => member_id === member.id)
        .filter((bargain) => Number(status) === -1 || standOf(state, bargain).status === Number(status))
        .toReversed()
        .sort((a, b) => Number(standOf(state, b).left > 0) - Number(standOf(state, a).left > 0))
      return pageOf(own, page, (bargain) => {
        const { left, floor, price, status } = standOf(state, bargain)
        const goods = goodsOf(state, bargain)
        return {
          order_id: bargain.id,
          goods_pic: goods.pics[0]!,
          goods_name: goods.name,
          reset_time: left,
          min_price: yuan(floor),
          left_price: yuan(price - floor),
          status,
          content: status === 1 ? `已按￥${yuan(price)}购买` : '到时没有购买，砍价失败',
        }
      })
    },
    setting: () => ({ content: rules }),
  },
}

/**
 * The 30 percent promised in the first text is the 0.3 in boundsOf, and the second banner needs
 * goods 3 to stay among the offers, since offerOf refuses others.
 */
const banners = [
  {
    pic_url: `/pictures/scissors.svg?${new URLSearchParams({ w: '750', h: '300', ground: 'rose', text: '好友一起砍|最低三折带回家' })}`,
    type: 0,
  },
  {
    pic_url: `/pictures/peach.svg?${new URLSearchParams({ w: '750', h: '300', ground: 'peach', text: '水蜜桃上新|现在就去砍一刀' })}`,
    type: 1,
    page_url: '/bargain/goods?goods_id=3',
  },
]

/**
 * Says in words what standOf, cut and start enforce: one cut for each friend, a fixed floor, one
 * running bargain for each goods, an end after 24 hours.
 */
const rules = `怎么砍价
选一件商品发起砍价，您自己先砍第一刀，再把它分享给好友。每位好友可以帮您砍一次。

什么时候购买
砍价持续24小时。在此期间，您随时可以按当时的价格购买；砍到底价后，价格不会再变。

还要注意
每件商品同时只能有一个砍价，购买后砍价即告成功。到时没有购买，砍价自动结束。`
