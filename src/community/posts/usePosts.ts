import { shallowRef } from 'vue'
import { ApiTable } from '@/shell/api'
import type { GetEntry } from '@/shell/api/entry'
import type { BoardPost } from '@/shell/api/posts'
import { request } from '@/shell/asking/request'
import { usePagedList } from '@/shell/lists/usePagedList'
import { useLikeMemory } from '@/shell/member/useLikeMemory'
import { listOf } from '@/shell/utils'

/** A post as it is shown. */
export interface ShownPost extends BoardPost {
  images: NonNullable<BoardPost['images']>
  goods_list: NonNullable<BoardPost['goods_list']>
  /** 1: liked on this phone. */
  good: number
  /** 1: all of its goods are shown, not only the first. */
  goods_one: number
}

/** Posts of the board: a list of them, and what can be done with each. */
export function usePosts<Params extends { page: number }, Data extends { posts_list: BoardPost[] }>(
  entry: GetEntry<Params, Data>,
  filters: () => NoInfer<Omit<Params, 'page' | 'p'>>,
  /** `liking` is said over the screen while a like is on its way; `answered` sees what a page tells beside its posts. */
  { liking, answered }: { liking?: string; answered?: (data: Data) => void } = {},
) {
  const memory = useLikeMemory('good_posts', [0])

  const xuanran_good = (rows: BoardPost[]): ShownPost[] =>
    rows.map((post) => ({
      ...post,
      title: unescape(post.title ?? ''),
      content: unescape(post.content ?? ''),
      images: listOf(post.images),
      goods_list: listOf(post.goods_list),
      good: memory.isLiked(post.id) ? 1 : 0,
      goods_one: 0,
    }))

  const list = usePagedList<Params, Data, ShownPost>(entry, filters, {
    page: (page) => ({ page: page - 1 }),
    rows: ({ posts_list }) => xuanran_good(listOf(posts_list)),
    ends: () => false,
    changes: ['post'],
    answered,
  })

  /** The post whose menu is open. */
  const state = shallowRef<ShownPost>()
  const toggle = (post: ShownPost) => void (state.value = state.value === post ? undefined : post)

  const underWay = new Set<ShownPost['id']>()
  async function good_Y(post: ShownPost) {
    if (underWay.has(post.id)) return
    underWay.add(post.id)
    await request(
      ApiTable.posts.like,
      { posts_id: post.id },
      {
        loading: liking ?? false,
        lost: '请求失败',
        // The mall may refuse what was liked on another phone: it is liked all the same.
        heard({ code }) {
          // The mall counts a second tap for the same like, too.
          if (post.good) return
          memory.remember(post.id)
          post.good = 1
          if (code === 0) post.good_num = Number(post.good_num) + 1
        },
      },
    )
    underWay.delete(post.id)
  }
  const goods_show = (post: ShownPost) => void (post.goods_one = post.goods_one ? 0 : 1)

  return { list, state, toggle, good_Y, goods_show }
}
export type Posts = ReturnType<typeof usePosts>
