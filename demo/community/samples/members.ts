/*
 * Adds members 95 to 102, most with a profile, and then who follows whom among them. Each add call
 * joins the member and stores a profile only when one is given, so member 96 has none and
 * profileOf falls back to empty texts. The follows are pushed onto the list that state.community
 * already holds.
 */
import type { State } from '../../mall/state'
import { join } from '../../mall/state/people'
import type { Profile } from '../state/profiles'

const HOUR = 3_600_000

const profile = (desc: string, province_name = '河南省', city_name = '洛阳市'): Profile => ({
  desc,
  province_name,
  city_name,
})

/** Who follows whom; those followed last stand last. */
const follows: Record<number, number[]> = {
  95: [97, 98, 99, 101],
  97: [95, 98, 102],
  98: [95, 99],
  99: [95, 97, 98, 100],
  100: [98, 95],
  101: [95, 99, 102],
  102: [97, 95],
}

/** The people who write for the feed. 简小渔 knows them all; 温初见 has just come. */
export function addFeedMembers(state: State) {
  const { profiles, follows: followed } = state.community
  const add = (id: number, name: string, drawing: string, about?: Profile, keeps_mch = 0) => {
    join(state, id, name, drawing, { keeps_mch })
    if (about) profiles.set(id, about)
  }
  add(95, '简小渔', 'fish', profile('把普通的日子过成喜欢的样子'))
  add(96, '温初见', 'hatching-chick')
  add(97, '木作阿禾', 'beaver', profile('手作木器第九年，一天只做一件'), 2)
  add(98, '唐小厨', 'cook', profile('下班后的四十分钟，都给晚饭'))
  add(99, '乔一一', 'artist', profile('画画，养花，收集好看的杯子', '浙江省', '杭州市'))
  add(100, '老周爱钓鱼', 'older-person', profile('钓得到是运气，钓不到是修行'))
  add(101, '阮青青', 'woman-in-lotus-position', profile('慢一点，也没关系', '四川省', '成都市'))
  add(102, '顾晚舟', 'cityscape-at-dusk', profile('走路看城市，偶尔拍照', '陕西省', '西安市'))

  // Each follow is two hours newer than the last, from 58 hours ago down to 20, so pushing keeps
  // the list newest last. Number keys are walked in ascending order, and only the final one, 102
  // following 95, is unseen.
  let age = 60
  for (const [member_id, ids] of Object.entries(follows))
    for (const followed_id of ids) {
      const time = state.now() - (age -= 2) * HOUR
      followed.push({ member_id: Number(member_id), followed_id, time, seen: age > 20 })
    }
}
