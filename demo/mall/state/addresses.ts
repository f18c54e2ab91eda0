import type { State } from '.'
import type { Address, DistrictChoice } from '../../../src/shell/api/records/common'
import { Refusal } from '../answer'
import { near } from './merchants'
import { regionFields, regions } from './regions'

/** An address in a member's book. At most one of a member's is the default. */
interface OwnAddress extends Address {
  id: number
  member_id: number
}

const luolong = regions.find(({ district }) => district.name === '洛龙区')!
const xigong = regions.find(({ district }) => district.name === '西工区')!
const yanta = regions.find(({ district }) => district.name === '雁塔区')!

function address(
  id: number,
  member_id: number,
  [name, mobile]: [name: string, mobile: string],
  region: DistrictChoice,
  detail: string,
  more: Partial<OwnAddress> = {},
): OwnAddress {
  return {
    id,
    member_id,
    name,
    mobile,
    ...regionFields(region),
    detail,
    longitude: null,
    latitude: null,
    is_default: 0,
    ...more,
  }
}

export const createAddresses = (): OwnAddress[] => [
  address(1, 1, ['林小满', '13800000001'], luolong, '开元大道218号 锦绣苑3栋1202', {
    ...near(0.4, 0.3),
    is_default: 1,
  }),
  address(2, 1, ['林小满（公司）', '13800000001'], xigong, '中州中路211号 王城大厦18层', near(-3.1, 4.2)),
  // Written down before addresses had a place on the map.
  address(3, 1, ['林爸爸', '13900000009'], yanta, '小寨东路66号 明德家园7单元501'),
  address(4, 2, ['周以宁', '13800000002'], luolong, '学府街9号 香樟里2栋803', {
    ...near(1.8, -0.9),
    is_default: 1,
  }),
  address(5, 3, ['陈乐', '13800000003'], luolong, '长兴街52号 翰林华府5栋601', near(2.4, 1.1)),
]

/** A member's book, without what only the mall knows. */
export const bookOf = ({ addresses }: State, member_id: number): Address[] =>
  addresses.filter((each) => each.member_id === member_id).map(({ member_id, ...address }) => address)

/** An address that the member may use. */
export function addressOf({ addresses }: State, member_id: number, id: number | string) {
  const found = addresses.find((each) => each.member_id === member_id && each.id === Number(id))
  if (!found) throw new Refusal('地址不存在或已删除')
  return found
}

export function makeDefault({ addresses }: State, chosen: OwnAddress) {
  for (const each of addresses) if (each.member_id === chosen.member_id) each.is_default = 0
  chosen.is_default = 1
}

/** Where there is nothing to choose between, nobody has to. */
export function settleDefault({ addresses }: State, member_id: number) {
  const [only, other] = addresses.filter((each) => each.member_id === member_id)
  if (only && !other) only.is_default = 1
}
