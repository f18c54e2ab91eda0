import type { Member } from '../../../mall/state/people'

/** Somebody as others see them. */
export interface Person {
  nickname: string
  avatar_url: string
}

export const personOf = ({ nickname, avatar_url }: Member): Person => ({ nickname, avatar_url })

const names = '晴川 阿禾 一叶舟 木棉 小满 青柠 南风 橘子汽水 云朵 山茶 半夏 鹿鸣 初七 麦芽糖 知了'.split(' ')
const ends = ['', '同学', '的猫', '不睡觉', '在路上']
const faces = [
  'cat-face',
  'bear',
  'frog',
  'tiger-face',
  'pig-face',
  'chicken',
  'unicorn',
  'wolf',
  'monkey-face',
]

/** People who take part like everybody else and have no account that one could sign in to. */
export const crowd = (count: number, from = 0): Person[] =>
  Array.from({ length: count }, (_, at) => {
    const who = at + from
    return {
      nickname: `${names[who % names.length]}${ends[Math.floor(who / names.length) % ends.length]}`,
      avatar_url: `/pictures/${faces[who % faces.length]}.svg`,
    }
  })
