import { Refusal } from '../../mall/answer'
import type { State } from '../../mall/state'
import { timeText } from '../../mall/state/chinaTime'

export interface BoardCategory {
  id: number
  name: string
  drawing: string
  /** 1: its posts show an order. */
  type: number
  /** Only these members may write there. */
  writers?: number[]
}
export interface Remark {
  id: number
  member_id: number
  /** The member whom it answers, 0 for nobody. */
  answered: number
  text: string
  at: number
}
/** A post as the board keeps it. */
export interface Post {
  id: number
  member_id: number
  cart_id: number
  title: string
  content: string
  images: { type: 1 | 2; feil_url: string }[]
  goods: number[]
  address: string
  at: number
  /** Who likes it, and how many visitors do. */
  likers: number[]
  visitors: number
  /** Newest first. */
  remarks: Remark[]
  hidden: boolean
}
interface Report {
  member_id: number
  posts_id: number
  type: number
  decs: string
  mobile: string
  pictures: string[]
}

/** The first one shows posts of all the others. */
export const everything = 1

export const createBoard = () => ({
  categories: [
    { id: everything, name: '推荐', drawing: 'sparkles', type: 0 },
    { id: 2, name: '晒单', drawing: 'shopping-bags', type: 1 },
    { id: 3, name: '今天吃什么', drawing: 'pot-of-food', type: 0 },
    { id: 4, name: '阳台菜园', drawing: 'potted-plant', type: 0 },
    { id: 5, name: '邻里互助', drawing: 'handshake', type: 0 },
    { id: 6, name: '店长说', drawing: 'megaphone', type: 0, writers: [109] },
    { id: 7, name: '闲置交换', drawing: 'package', type: 0 },
  ] as BoardCategory[],
  /** Newest first. */
  posts: [] as Post[],
  reports: [] as Report[],
})

/** A post that this visitor may read. */
export function readablePost({ community }: State, wanted: unknown, visitor?: { id: number }) {
  const post = community.board.posts.find(({ id }) => id === Number(wanted))
  if (!post || (post.hidden && post.member_id !== visitor?.id)) throw new Refusal('帖子不存在或已隐藏')
  return post
}

/** "刚刚", "8分钟前", "3小时前", "昨天 18:20", "12-03 09:05" */
export function ago(at: number, now: number) {
  const minutes = Math.floor((now - at) / 60_000)
  if (minutes < 1) return '刚刚'
  if (minutes < 60) return `${minutes}分钟前`
  if (minutes < 12 * 60) return `${Math.floor(minutes / 60)}小时前`
  const day = (time: number) => timeText(time).slice(0, 10)
  if (day(at) === day(now)) return `今天 ${timeText(at).slice(11, 16)}`
  return day(at) === day(now - 86_400_000) ? `昨天 ${timeText(at).slice(11, 16)}` : timeText(at).slice(5, 16)
}
