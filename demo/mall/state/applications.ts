import type { State } from '.'
import type { MchApplication } from '../../../src/shell/api/records/application'
import { Refusal } from '../answer'
import { trades, type Merchant } from './merchants'
import { regions } from './regions'

type Computed = 'status_text' | 'logo' | 'nickname' | 'city' | 'cat_name'

/** Somebody's wish to open a shop, and what became of it. */
export interface Application extends Omit<MchApplication, Computed> {
  id: number
  member_id: number
  review_status: number
  /** In percent, as the reviewer typed it. */
  transfer_rate: string
  added_at: number
}

/** What shops may sell, as applications and lists of merchants name it. */
export const tradeCategories = trades.map((name, at) => ({ id: at + 1, name }))

const statusTexts = ['审核中', '审核通过', '审核未通过']

/** An application as its member and the administrators read it. */
export function applicationOf({ members }: State, application: Application): MchApplication {
  const { nickname, avatar_url } = members.find(({ id }) => id === application.member_id)!
  const region = regions.find(({ district }) => district.id === Number(application.district_id))
  const category = tradeCategories.find(({ id }) => id === Number(application.mch_common_cat_id))
  return {
    ...application,
    status_text: statusTexts[application.review_status]!,
    logo: avatar_url,
    nickname,
    city: region?.city.name ?? '',
    cat_name: category?.name ?? '',
  }
}

/** A shop with nothing on its shelves, which nobody has put on the map yet. */
function openShop(state: State, application: Application): Merchant {
  const { members, merchants, newId } = state
  const { name, service_tel, address, district_id, mch_common_cat_id, member_id } = application
  const { realname, tel, wechat_name } = application
  const owner = members.find(({ id }) => id === member_id)!
  const region = regions.find(({ district }) => district.id === Number(district_id))
  const merchant: Merchant = {
    id: newId(),
    name,
    logo: owner.avatar_url,
    service_tel,
    address: `${region?.district.name ?? ''}${address}`,
    longitude: 0,
    latitude: 0,
    is_kefu: 0,
    score: 5,
    about: '',
    trade: Number(mch_common_cat_id) - 1,
    business_hours: '',
    is_waimai: 0,
    initial_delivery_amount: 0,
    offers: [],
    contact: { realname, tel, wechat_name },
  }
  merchants.push(merchant)
  owner.keeps_mch = merchant.id
  return merchant
}

/** 1 lets the member in, who has a shop from then on; 2 refuses with a reason. */
export function decideApplication(
  state: State,
  wanted: number,
  { status, remark, transfer_rate }: { status: number; remark: string; transfer_rate: string },
) {
  const application = state.applications.find(({ id }) => id === wanted)
  if (!application) throw new Refusal('申请不存在')
  if (application.review_status) throw new Refusal('该申请已审核')
  if (status !== 1 && status !== 2) throw new Refusal('请选择审核结果')
  if (status === 1) openShop(state, application)
  Object.assign(application, { review_status: status, review_result: remark, transfer_rate })
}
