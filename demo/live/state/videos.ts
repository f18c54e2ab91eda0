/*
 * Makes a list of 52 demo videos by going round the rows of `made` until there are enough. Each
 * row names its category, and that category's number picks the clip that is played, so videos of
 * one category share a clip.
 */
import { clip } from '../../mall/video'

/** A short video that sells goods; these are named by their drawings. */
interface DemoVideo {
  id: number
  title: string
  pic_url: string
  video_url: string
  good_num: number
  cat_id: number
  about: string[]
}

export const videoCats = ['茶与器', '鲜果', '烘焙', '咖啡'].map((name, at) => ({ id: at + 1, name }))
/**
 * In the order of `videoCats`: category 2 plays `clips[1]`, so the two lists must change together.
 */
const clips = ['tea', 'fruit', 'bakery', 'coffee'] as const

/**
 * The third value is only the cover. Goods are listed after it, which is why a drawing often
 * stands twice.
 */
const made: [cat: number, title: string, drawing: string, ...about: string[]][] = [
  [1, '山里的茶，第一泡是什么颜色', 'teapot', 'teacup-without-handle', 'teapot'],
  [2, '刚摘的桃子，咬一口给你听', 'peach', 'peach', 'grapes'],
  [3, '凌晨四点，可颂出炉', 'croissant', 'croissant', 'shortcake'],
  [4, '三十秒看完一杯手冲', 'hot-beverage', 'hot-beverage'],
  [1, '一只茶杯要转多少圈', 'teacup-without-handle', 'teacup-without-handle'],
  [2, '草莓洗对了才甜', 'strawberry', 'strawberry', 'blueberries'],
  [3, '六寸蛋糕，抹面只用一刀', 'shortcake', 'shortcake', 'strawberry'],
  [4, '冷萃加橙汁，真的好喝', 'cup-with-straw', 'cup-with-straw', 'hot-beverage'],
  [1, '下雨天，泡一壶正山小种', 'leaf-fluttering-in-wind', 'teapot'],
  [2, '西瓜开了，里面是黄的', 'watermelon', 'watermelon', 'melon'],
  [3, '巧克力掰开的声音', 'chocolate-bar', 'chocolate-bar'],
  [4, '办公室里的第二杯', 'coconut', 'coconut', 'cup-with-straw'],
  [2, '芒果这样切，一点不浪费', 'mango', 'mango'],
]
/**
 * Four full rounds of the thirteen rows.
 */
const LAST = 52

/** The newest first. */
export const createVideos = (): DemoVideo[] =>
  Array.from({ length: LAST }, (_, at) => {
    // Position 13 is back at the first row, in round 1, so its title ends in （2） and its cover is
    // 640 high instead of 854.
    const [cat_id, title, drawing, ...about] = made[at % made.length]!
    const part = Math.floor(at / made.length)
    return {
      id: LAST - at,
      title: part ? `${title}（${part + 1}）` : title,
      pic_url: `/pictures/${drawing}.svg?w=480&h=${part ? 640 : 854}`,
      video_url: clip(clips[cat_id - 1]!),
      good_num: 60 + ((at * 383) % 1900),
      cat_id,
      about,
    }
  })
