/*
 * Takes in the applications of members who want to keep a shop, become a supplier or run a pickup
 * point, and tells them how theirs stands. The three follow one pattern: find what the member sent
 * before, refuse if it is still waiting or already granted, check the fields, then store. Shop
 * applications are stored here, the other two by the functions in `state/applicants`. A refusal is
 * thrown before anything is stored, so a failed attempt leaves the earlier application as it was.
 */
import type { ApiTable } from '../../../src/shell/api'
import type { Region } from '../../../src/shell/api/default/districts'
import { listOf } from '../../../src/shell/utils'
import { Refusal, Reply, type Call, type Handlers } from '../../mall/answer'
import { told } from '../../mall/handlers/orders'
import { applicationOf, tradeCategories, type Application } from '../../mall/state/applications'
import { regions } from '../../mall/state/regions'
import { applyAsPickupPoint, applyAsSupplier } from '../state/applicants'

/** The regions as a tree, each part in the one that holds it. */
function districtTree() {
  const tree: Region[] = []
  // Each row holds a full path of province, city and district. Walking down it adds just the parts
  // not yet known, so two districts of one city end up under a single city.
  for (const { province, city, district } of regions) {
    let list = tree
    for (const { id, name } of [province, city, district]) {
      const known = list.find((each) => each.id === id)
      // A new part gets its own empty list, which the next step of the path fills. Sharing one
      // list would mix the children of different parts.
      const part = known ?? { id, name, list: [] }
      if (!known) list.push(part)
      list = listOf(part.list)
    }
  }
  return tree
}

/** The first field that was left empty is named. */
export function needAll<Sent extends object>(sent: Sent, names: Partial<Record<keyof Sent, string>>) {
  // The fields are tried in the order in which `names` lists them, so that order decides which one
  // the applicant reads about first. Zero counts as empty, too, which suits an unchosen id.
  for (const [field, name] of Object.entries(names) as [keyof Sent, string][])
    if (!sent[field]) throw new Refusal(`请填写${name}`)
}
export const shopNames = {
  realname: '联系人',
  tel: '联系电话',
  name: '店铺名称',
  district_id: '所在地区',
  address: '详细地址',
  mch_common_cat_id: '所售类目',
  service_tel: '客服电话',
}

const entry_rules = `1. 商家应具有合法的经营资质，所填资料真实有效。
2. 商品须与描述一致，付款后48小时内发货。
3. 买家收货后，货款扣除手续费结算到商家账户。
4. 出售假冒商品的，平台有权关闭店铺。`

const applicationBy = ({ mall, member }: Call) =>
  mall.state.applications.find(({ member_id }) => member_id === member.id)
const pickupPointOf = ({ mall, member }: Call) =>
  mall.state.merchantOffice.pickupPoints.find(({ member_id }) => member_id === member.id)

export const applying: Handlers<typeof ApiTable> = {
  default: { district: districtTree },

  mch: {
    apply: {
      info(_, call) {
        const saved = applicationBy(call)
        // Somebody who has applied here still gets to see the application after the shop exists;
        // the refusal is for those who keep a shop without one.
        if (!saved && call.member.keeps_mch) throw new Refusal('您已经有店铺了')
        return {
          apply: saved && applicationOf(call.mall.state, saved),
          mch_common_cat_list: tradeCategories,
          entry_rules,
        }
      },
      /** Whoever was refused sends the same application anew. */
      submit({ form_id, ...sent }, call) {
        // `form_id` was taken out of `sent` above, so it does not get into the stored application.
        const { state } = call.mall
        const saved = applicationBy(call)
        if (call.member.keeps_mch) throw new Refusal('您已经有店铺了')
        // Status 0 is the one that a new application starts with and means that it waits for an
        // answer.
        if (saved?.review_status === 0) throw new Refusal('您的申请正在审核中')
        needAll(sent, shopNames)
        // The pictures are checked apart from the texts because they share one message.
        if (!sent.business || !sent.card_front || !sent.card_obverse) throw new Refusal('请上传全部证件照片')
        // The id of an earlier application is kept, while its answer and its time are set anew.
        const application: Application = {
          ...sent,
          id: saved?.id ?? state.newId(),
          member_id: call.member.id,
          review_status: 0,
          review_result: '',
          transfer_rate: '',
          added_at: state.now(),
        }
        // The earlier application is replaced and the new one goes to the end. For a first
        // application `saved` is undefined and the filter drops nothing.
        state.applications = [...state.applications.filter((each) => each !== saved), application]
        return told('申请已提交，请等待审核')
      },
    },
  },

  supplier: {
    apply_info: (_, { mall, member }) => ({
      apply: mall.state.merchantOffice.suppliers.find(({ member_id }) => member_id === member.id),
    }),
    apply_submit(sent, { mall: { state }, member }) {
      const saved = state.merchantOffice.suppliers.find(({ member_id }) => member_id === member.id)
      // Only status 2 lets a supplier send again; any other status of a saved application ends
      // here.
      if (saved && saved.review_status !== 2) throw new Refusal('您已经提交过申请了')
      needAll(sent, { supplier_name: '供货商名称', name: '联系人', mobile: '联系电话', address: '地址' })
      applyAsSupplier(state, member.id, sent)
      return told('申请已提交，请等待审核')
    },
  },

  user: {
    shop_apply_info(_, call) {
      const saved = pickupPointOf(call)
      // `Number` makes a "0" sent as text count as no, which would be true as a plain string.
      if (!saved && Number(call.member.is_tuanzhang)) throw new Refusal('您已经在运营自提点了')
      // Null tells the page that there is no application yet, so it can start with an empty form.
      if (!saved) return null
      const { id, shop, waits } = saved
      const region = regions.find(({ district }) => district.id === Number(shop.district))!
      const { province, city, district } = region
      // Code 1 stands for an application that still waits, 2 for one that was answered. The stored
      // district is an id; the names of all three levels are looked up for it.
      return new Reply({ id, shop }, { code: waits ? 1 : 2, district: { province, city, district } })
    },
    shop_apply({ shop_id, ...shop }, call) {
      const saved = pickupPointOf(call)
      if (saved?.waits) throw new Refusal('您的申请正在审核中')
      // A member with an answered application may pass and send it again; the refusal is for those
      // who run a point without one.
      if (!saved && Number(call.member.is_tuanzhang)) throw new Refusal('您已经在运营自提点了')
      needAll(shop, { name: '名称', mobile: '联系电话', district: '所在地区', address: '详细地址' })
      applyAsPickupPoint(call.mall.state, call.member.id, shop)
      return told('申请已提交，请等待审核')
    },
  },
}
