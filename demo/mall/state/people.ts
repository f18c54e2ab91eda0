import type { State } from '.'
import type { User } from '../../../src/shell/api/user'

/** A member of the mall, with what the app never sees. */
export interface Member extends User {
  id: number
  mobile: string
  password: string
  /** Who the member is to WeChat or Apple, empty when they never signed in that way. */
  openid: string
  /** The merchant whose store this member keeps, 0 for none. */
  keeps_mch: number
}

const face = (name: string) => `/pictures/${name}.svg`

function member(id: number, nickname: string, drawing: string, more: Partial<Member>): Member {
  return {
    access_token: `demo-${id}`,
    id,
    nickname,
    avatar_url: face(drawing),
    mobile: '',
    password: 'mall2026',
    openid: '',
    binding: more.mobile ?? '',
    money: 0,
    integral: 0,
    level: -1,
    level_name: '',
    is_distributor: 0,
    is_admin: 0,
    is_delivery: 0,
    is_tuanzhang: 0,
    is_anchor: 0,
    keeps_mch: 0,
    ...more,
  }
}

/** The accounts that README.md names; all have the password "mall2026". */
export const createMembers = (): Member[] => [
  member(1, '林小满', 'cat-face', { mobile: '13800000001', money: 688, integral: 1200 }),
  member(2, '周以宁', 'rabbit-face', {
    mobile: '13800000002',
    money: 2000,
    integral: 5600,
    level: 2,
    level_name: '金卡会员',
  }),
  member(3, '陈乐分享', 'dog-face', { mobile: '13800000003', money: 120, integral: 300, is_distributor: 1 }),
  // Came through WeChat and has not bound a number yet.
  member(4, '微信用户', 'panda', { openid: 'wechat-panda', password: '' }),
  member(5, '吴掌柜', 'fox', { mobile: '13800000005', money: 50, keeps_mch: 1 }),
  // Has ordered for years; see samples/orders.ts.
  member(6, '沈知夏', 'koala', { mobile: '13800000006', money: 326.5, integral: 860 }),
]

/** A member of the samples; the number ends with the id. */
export function join(
  { members }: State,
  id: number,
  nickname: string,
  drawing: string,
  more: Partial<Member> = {},
) {
  const mobile = `138${String(id).padStart(8, '0')}`
  const joined = member(id, nickname, drawing, { mobile, ...more })
  members.push(joined)
  return joined
}

export function createMember({ members, newId }: State, more: Partial<Member>) {
  const id = newId()
  const created = member(id, '', 'hatching-chick', { password: '', ...more })
  members.push(created)
  return created
}

/** Ends a member's logins: the app's next request is answered with 401. */
export function expireLogin({ newId }: State, expired: Member) {
  expired.access_token = `demo-${expired.id}-${newId()}`
}

/** A member as the app may see them. */
export const userOf = ({ mobile, password, openid, keeps_mch, ...user }: Member): User => user
