import type { State } from '..'
import type { Application } from '../applications'

/** A member's wish to open a shop, so many days old; nobody has decided on it unless `more` says so. */
export function sampleApplication(state: State, member_id: number, days: number, more: Partial<Application>) {
  const { nickname: realname, mobile: tel } = state.members.find(({ id }) => id === member_id)!
  const application: Application = {
    id: state.newId(),
    member_id,
    realname,
    tel,
    wechat_name: '',
    name: '',
    province_id: 410000,
    city_id: 410300,
    district_id: 410311,
    address: '',
    mch_common_cat_id: 1,
    service_tel: tel,
    business: '/pictures/scroll.svg?w=600&h=420&ground=sand&text=营业执照',
    card_front: '/pictures/identification-card.svg?w=600&h=380&ground=sky',
    card_obverse: '/pictures/identification-card.svg?w=600&h=380&ground=mint',
    review_status: 0,
    review_result: '',
    transfer_rate: '',
    added_at: state.now() - days * 86_400_000,
    ...more,
  }
  state.applications.push(application)
  return application
}
