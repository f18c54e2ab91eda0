import type { User } from '../../src/shell/api/user'

/** A member of the mall, with what the app never sees. */
export interface Member extends User {
  id: number
  mobile: string
  password: string
}

const face = (name: string) => `/pictures/${name}.svg`

function member(id: number, nickname: string, more: Partial<Member>): Member {
  return {
    access_token: `demo-${id}`,
    id,
    nickname,
    avatar_url: face('smiling-face'),
    mobile: '',
    password: 'mall2026',
    binding: more.mobile ?? '',
    money: 0,
    integral: 0,
    level: -1,
    level_name: '',
    is_distributor: 0,
    is_admin: 0,
    is_delivery: 0,
    ...more,
  }
}

/** The accounts that README.md names. */
export const createMembers = (): Member[] => [
  member(1, '林小满', { mobile: '13800000001', avatar_url: face('cat-face'), money: 688, integral: 1200 }),
]

/** A member as the app may see them. */
export const userOf = ({ mobile, password, ...user }: Member): User => user
