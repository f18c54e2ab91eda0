import type { ApiTable } from '../../../src/shell/api'
import type { Handlers } from '../../mall/answer'
import { told } from '../../mall/handlers/orders'
import { drawnAddress, qrCode } from '../../mall/qrcode'
import { tradeCategories } from '../../mall/state/applications'
import { headerOf, type Merchant } from '../../mall/state/merchants'
import type { Member } from '../../mall/state/people'
import { regions } from '../../mall/state/regions'
import { needAll, shopNames } from './applying'
import { ownMerchant } from './keeper'

/** An address begins with its district. */
const regionOf = ({ address }: Merchant) => regions.find(({ district }) => address.startsWith(district.name))

const contactOf = ({ contact }: Merchant, { nickname, mobile }: Member) =>
  contact ?? { realname: nickname, tel: mobile, wechat_name: '' }

export const settings: Handlers<typeof ApiTable> = {
  mch: {
    setting: {
      info(_, call) {
        const merchant = ownMerchant(call)
        const region = regionOf(merchant)
        const { name, logo, service_tel, address, trade } = merchant
        return {
          mch: {
            ...contactOf(merchant, call.member),
            ...{ name, logo, service_tel },
            address: address.slice(region?.district.name.length ?? 0),
            mch_common_cat_id: tradeCategories[trade]!.id,
            header_bg: headerOf(merchant),
          },
          mch_common_cat_list: tradeCategories,
          district: region,
        }
      },
      save(sent, call) {
        const merchant = ownMerchant(call)
        needAll(sent, shopNames)
        const region = regions.find(({ district }) => district.id === Number(sent.district_id))!
        const { name, logo, service_tel, header_bg, realname, tel, wechat_name } = sent
        Object.assign(merchant, {
          ...{ name, logo, service_tel, header_bg },
          address: region.district.name + sent.address,
          trade: Number(sent.mch_common_cat_id) - 1,
          contact: { realname, tel, wechat_name },
        })
        return told('保存成功')
      },
      shop(_, call) {
        const merchant = ownMerchant(call)
        return {
          header_bg: headerOf(merchant),
          shop_logo: merchant.logo,
          name: merchant.name,
          qrcode: drawnAddress(qrCode(`${call.origin}/#/mch/shop/shop?mch_id=${merchant.id}`)),
        }
      },
    },
  },
}
