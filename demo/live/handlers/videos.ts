/*
 * Serves short videos as a paged list and as a feed, and films as a list of their own. The videos
 * and their likes live in the shared state, whereas the films are fixed data dated from the clock.
 * Goods beside a video are not stored with it but found by drawing among the goods on sale at that
 * moment.
 */
import type { ApiTable } from '../../../src/shell/api'
import { yuan } from '../../../src/shell/texts/money'
import { Refusal, type Handlers } from '../../mall/answer'
import { pageOf } from '../../mall/paged'
import { timeText } from '../../mall/state/chinaTime'
import { goodsOnSale } from '../../mall/state/goods'
import { clip } from '../../mall/video'
import { films } from '../state/films'
import { videoCats } from '../state/videos'

const DAY = 86_400_000
/** So many videos come at a time. */
const PAGE = 5
/**
 * The added entry has id 0 because `isOf` reads 0 as no filter, so choosing it shows every
 * category.
 */
const cats = [{ id: 0, name: '推荐' }, ...videoCats]
const isOf = (wanted: string) => (video: { cat_id: number }) =>
  !Number(wanted) || video.cat_id === Number(wanted)

export const videos: Handlers<typeof ApiTable> = {
  vgoods: {
    list({ cart_id, page }, { mall: { state } }) {
      const found = state.live.videos.filter(isOf(cart_id))
      const { list } = pageOf(found, Number(page) + 1, ({ id, title, pic_url, good_num }) => ({
        id,
        title,
        pic_url,
        good_num,
      }))
      // Categories and banners go out only with page 0; later pages bring just more videos.
      if (Number(page)) return { list }
      const banner = (drawing: string, text: string, ground: string) => ({
        pic_url: `/pictures/${drawing}.svg?${new URLSearchParams({ w: '720', h: '300', text, ground })}`,
      })
      return {
        list,
        cart_list: cats,
        banner_list: [
          banner('clapper-board', '看着买|好物自己会说话', 'peach'),
          banner('teapot', '春茶上新|从茶园拍到茶杯', 'mint'),
          banner('croissant', '凌晨四点|面包师的一天', 'lemon'),
        ],
      }
    },
    feed({ cat_id, id }, { mall: { state } }) {
      // The feed opens with the video asked for, as `<=` keeps it in, and goes on with lower ids.
      // Without an id, Infinity shuts nothing out.
      const from = Number(id) || Infinity
      const goods = goodsOnSale(state)
      const list = state.live.videos.filter((video) => video.id <= from && isOf(cat_id)(video)).slice(0, PAGE)
      // `about` and `cat_id` are taken out of the answer. A drawing without goods on sale becomes
      // an empty array, which `flatMap` drops, so `goods_list` can be shorter than `about`.
      return {
        list: list.map(({ about, cat_id: _cat, ...video }) => ({
          ...video,
          goods_list: about
            .flatMap((drawing) => goods.find((each) => each.drawing === drawing) ?? [])
            .map((each) => ({
              id: each.id,
              name: each.name,
              pic_url: each.pics[0]!,
              price: yuan(each.price),
            })),
        })),
      }
    },
    good({ id }, { mall: { state } }) {
      const video = state.live.videos.find((each) => each.id === Number(id))
      if (!video) throw new Refusal('视频已下架')
      // Each request adds one like to the shared video, so the next list or feed shows the new
      // number.
      video.good_num++
      return null
    },
    cat_list: () => ({ list: cats }),
  },
  default: {
    // The position in `films` sets the date, three days back for each place: the third film, at 2,
    // is dated six days before now.
    video_list: ({ page }, { mall: { state } }) =>
      pageOf([...films.entries()], page, ([at, [title, drawing, content]]) => ({
        title,
        content,
        pic_url: `/pictures/${drawing}.svg?w=720&h=405`,
        video_url: clip('travel'),
        time: timeText(state.now() - at * 3 * DAY).slice(0, 10),
        show: -1,
      })),
  },
}
