/*
 * Answers the requests of a message board: reading, liking, commenting, publishing, hiding and
 * reporting. Handlers that touch one post fetch it through readablePost and change that object in
 * place, while postOf and commentOf turn stored rows into what is sent out. Posts and remarks are
 * put in at the front, so lists come out newest first without sorting. Publishing checks with the
 * same writableCategory and shownOrders that answer the questions asked before it, so an order
 * that was offered is also accepted.
 */
import type { ApiTable } from '../../../src/shell/api'
import type { Numeric } from '../../../src/shell/api/entry'
import type { BoardPost, PostComment, Weather } from '../../../src/shell/api/posts'
import { yuan } from '../../../src/shell/texts/money'
import { Refusal, Reply, type Call, type Handlers } from '../../mall/answer'
import { drawnAddress } from '../../mall/qrcode'
import type { State } from '../../mall/state'
import { timeText } from '../../mall/state/chinaTime'
import { goodsOnSale } from '../../mall/state/goods'
import { ago, everything, readablePost, type Post, type Remark } from '../state/board'

const personOf = ({ members }: State, wanted: number) => {
  // The empty object takes over when nobody has this id, so both defaults apply and a post
  // outlives its author.
  const { nickname = '已注销', avatar_url = '' } = members.find(({ id }) => id === wanted) ?? {}
  return { nickname, avatar_url }
}

/**
 * Curried, so that postOf(state) can go straight to map. Title and content pass through the global
 * escape, which sends 草 as %u8349, so whoever shows them has to unescape. Goods no longer on sale
 * drop out, because flatMap flattens the empty array to nothing. good_num adds the likes of
 * visitors without an account to those of members.
 */
const postOf =
  (state: State) =>
  (post: Post): BoardPost => ({
    id: post.id,
    user_info: personOf(state, post.member_id),
    time: ago(post.at, state.now()),
    title: escape(post.title),
    content: escape(post.content),
    images: post.images,
    goods_list: post.goods
      .flatMap((wanted) => goodsOnSale(state).find(({ id }) => id === wanted) ?? [])
      .map(({ id, name, price, pics }) => ({ id, name, price: yuan(price), pic_url: pics[0]! })),
    address: post.address,
    good_num: post.likers.length + post.visitors,
    comment_num: post.remarks.length,
  })

/**
 * answered holds the id of a member, not of a remark, and 0 when nobody is answered. A remark
 * younger than 60,000 milliseconds gets an empty time instead of an age.
 */
const commentOf =
  (state: State) =>
  ({ id, member_id, answered, text, at }: Remark): PostComment => ({
    id,
    ...personOf(state, member_id),
    user_reply_id: member_id,
    reply_name: answered ? personOf(state, answered).nickname : '',
    answered_reply_id: answered,
    comment: escape(text),
    time: state.now() - at < 60_000 ? '' : ago(at, state.now()),
  })

const hills = drawnAddress(
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 390 132" preserveAspectRatio="none"><defs><linearGradient id="g" x2="0" y2="1"><stop stop-color="#cfe8fb"/><stop offset="1" stop-color="#eef8f1"/></linearGradient></defs><path fill="url(#g)" d="M0 0h390v132H0z"/><path fill="#c9ebd6" d="M0 78c60-34 120-30 190-6s140 14 200-16v76H0z"/><path fill="#aeddc1" d="M0 104c90-32 170-18 240-6s110 0 150-14v48H0z"/></svg>',
)

/** Pages count from 0. */
const partOf = <Row>(rows: Row[], page: unknown) => rows.slice(Number(page) * 10, Number(page) * 10 + 10)

/** What was uploaded here, out of "name[0]", "name[1]" and so on. */
const uploadsIn = (sent: Partial<Record<string, string>>, name: string, max: number) =>
  Array.from({ length: max }, (_, at) => sent[`${name}[${at}]`] ?? '').filter((address) =>
    address.startsWith('/uploads/'),
  )

function writableCategory({ mall: { state }, member }: Call, wanted: unknown) {
  const category = state.community.board.categories.find(({ id }) => id === Number(wanted))
  // The category that stands for all posts can be read but not written to, so it is refused like
  // an unknown one.
  if (!category || category.id === everything) throw new Refusal('该分类不存在')
  // A category without a list of writers is open to everybody: the default list holds just the
  // member who asks.
  const { writers = [member.id] } = category
  if (!writers.includes(member.id)) throw new Refusal('该分类只有店长可以发帖')
  return category
}

/**
 * Both the choice of orders and the check in posts_publish use this, so an unpaid or cancelled
 * order can't be attached by sending its id.
 */
const shownOrders = ({ orders }: State, member_id: number) =>
  orders.filter((order) => order.member_id === member_id && order.is_pay && !order.is_cancel)

export const board: Handlers<typeof ApiTable> = {
  posts: {
    list({ cart_id, page }, { mall: { state } }) {
      const { categories, posts } = state.community.board
      // A missing, zero or unreadable cart_id falls back to the category of all posts.
      const wanted = Number(cart_id) || everything
      if (!categories.some(({ id }) => id === wanted)) throw new Refusal('', { msg: '该分类已关闭' })
      // Hidden posts are left out even for their author, who finds them through my_list.
      const rows = posts.filter((post) => !post.hidden && (wanted === everything || post.cart_id === wanted))
      const cart_list = categories.map(({ id, name, drawing }) => ({
        id,
        name,
        pic_url: `/pictures/${drawing}.svg?ground=none`,
      }))
      // The page is cut before postOf runs, so at most ten posts are built. Page 2 takes the rows
      // 20 to 29. cart_add_list leaves out the category that writableCategory would refuse.
      return {
        posts_list: partOf(rows, page).map(postOf(state)),
        cart_list,
        cart_add_list: cart_list.filter(({ id }) => id !== everything),
        banner_list: [
          {
            pic_url:
              '/pictures/strawberry.svg?w=720&h=240&ground=rose&text=春天的第一颗草莓|晒单选三位送一盒',
            url: '/goods/cat',
            type: 1,
          },
          {
            pic_url:
              '/pictures/seedling.svg?w=720&h=240&ground=mint&text=阳台也能种菜|把你的小菜园拍给大家看',
            url: '',
            type: 0,
          },
        ],
        bg_image: hills,
      }
    },

    like({ posts_id }, { mall: { state }, visitor }) {
      const post = readablePost(state, posts_id, visitor)
      // Without an account there is nothing to tell two likes apart, so each one counts. A
      // member's id is kept, and a second like is refused.
      if (!visitor) post.visitors++
      else if (post.likers.includes(visitor.id)) throw new Refusal('您已经赞过了')
      else post.likers.push(visitor.id)
      return null
    },

    get_comment({ id, page }, { mall: { state }, visitor }) {
      const { remarks } = readablePost(state, id, visitor)
      return { comment_list: partOf(remarks, page).map(commentOf(state)) }
    },
    add_comment({ comment, posts_id, reply_id }, { mall: { state }, member }) {
      const post = readablePost(state, posts_id, member)
      if (!comment) throw new Refusal('请输入评论内容')
      // reply_id names a member. An unknown one becomes 0, so the remark is kept as one that
      // answers nobody.
      const answered = state.members.some(({ id }) => id === Number(reply_id)) ? Number(reply_id) : 0
      const remark = { id: state.newId(), member_id: member.id, answered, text: comment, at: state.now() }
      // In front, because get_comment cuts its pages from the start and shows the newest first.
      post.remarks.unshift(remark)
      return commentOf(state)(remark)
    },

    weather: () =>
      new Reply<Weather, { status: Numeric }>(
        {
          today: {
            low: '低温 9℃',
            high: '高温 18℃',
            pic_url: '/pictures/sun-behind-small-cloud.svg?ground=none',
          },
          yesterday: { type: '多云' },
        },
        { status: 1000, code: undefined },
      ),

    // Here status 2 asks for the hidden posts and any other value for the visible ones; set_status
    // counts differently and hides with 1.
    my_list({ page, status }, { mall: { state }, member }) {
      const rows = state.community.board.posts.filter(
        ({ member_id, hidden }) => member_id === member.id && hidden === (Number(status) === 2),
      )
      return { posts_list: partOf(rows, page).map(postOf(state)) }
    },
    set_status({ id, status }, { mall: { state }, member }) {
      const post = readablePost(state, id, member)
      // Being able to read a post is not enough to hide it or show it again.
      if (post.member_id !== member.id) throw new Refusal('只能操作自己的帖子')
      post.hidden = Number(status) === 1
      return null
    },

    // Answers with the type of the category, or with the refusal that posts_publish would give for
    // it.
    posts_category_power: ({ cart_id }, call) =>
      new Reply(null, { type: writableCategory(call, cart_id).type }),
    posts_my_orders: (_, { mall: { state }, member }) =>
      shownOrders(state, member.id).map(({ id, order_no, added_at, pay_price }) => ({
        id,
        order_no,
        addtime: timeText(added_at),
        pay_price: yuan(pay_price),
      })),
    posts_publish(sent, call) {
      const { mall, member } = call
      const { state } = mall
      const category = writableCategory(call, sent.cart_id)
      // Up to nine pictures are read from the keys pic_list_url[0] to pic_list_url[8]. Gaps and
      // addresses outside /uploads/ are dropped, so they don't count as content below.
      const pictures = uploadsIn(sent, 'pic_list_url', 9)
      const videos = uploadsIn(sent, 'video_list_url', 1)
      if (!sent.content && !pictures.length && !videos.length) throw new Refusal('请填写内容')
      const order = shownOrders(state, member.id).find(({ id }) => id === Number(sent.order_id))
      // A category of type 1 demands an order. Elsewhere it is optional, and an id that isn't
      // among the member's shown orders is ignored.
      if (category.type === 1 && !order) throw new Refusal('请选择订单')
      // The video comes before the pictures, and the goods are taken from the lines of the order,
      // not from the request. The new post goes in front to keep the order that list and my_list
      // rely on.
      state.community.board.posts.unshift({
        id: state.newId(),
        member_id: member.id,
        cart_id: category.id,
        title: sent.title,
        content: sent.content,
        images: [
          ...videos.map((feil_url) => ({ type: 2 as const, feil_url })),
          ...pictures.map((feil_url) => ({ type: 1 as const, feil_url })),
        ],
        goods: order?.lines.map(({ goods_id }) => goods_id) ?? [],
        address: sent.address,
        at: state.now(),
        likers: [],
        visitors: 0,
        remarks: [],
        hidden: false,
      })
      return new Reply(null, { msg: '发布成功' })
    },
    posts_report({ posts_id, type, decs, mobile, pic_url }, { mall: { state }, member }) {
      const post = readablePost(state, posts_id, member)
      if (!decs) throw new Refusal('请填写问题描述')
      state.community.board.reports.push({
        member_id: member.id,
        posts_id: post.id,
        type: Number(type),
        decs,
        mobile,
        pictures: pic_url === '[]' ? [] : pic_url.split(','),
      })
      return new Reply(null, { info: '投诉已提交，我们会尽快处理' })
    },
  },
}
