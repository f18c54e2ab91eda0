/*
 * Answers the entries of a member's address book and turns coordinates into a region and street.
 * Addresses are looked up with the id of the signed-in member, and changes go straight into the
 * shared state. Deleting and saving both end with `settleDefault`, once the list has its final
 * content.
 */
import type { ApiTable } from '../../../src/shell/api'
import { Refusal, Reply, type Handlers } from '../answer'
import { addressOf, bookOf, makeDefault, settleDefault } from '../state/addresses'
import { placeAt, regionFields, regions } from '../state/regions'

const pointOf = ({ longitude, latitude }: { longitude: string; latitude: string }) => ({
  longitude: Number(longitude),
  latitude: Number(latitude),
})

export const addresses: Handlers<typeof ApiTable> = {
  user: {
    address_list: (_, { mall: { state }, member }) => ({ list: bookOf(state, member.id) }),

    address_delete({ address_id }, { mall: { state }, member }) {
      const deleted = addressOf(state, member.id, address_id)
      // Compares the records themselves, so exactly the one looked up leaves the list.
      state.addresses = state.addresses.filter((each) => each !== deleted)
      settleDefault(state, member.id)
      return null
    },
    address_set_default({ address_id }, { mall: { state }, member }) {
      makeDefault(state, addressOf(state, member.id, address_id))
      return null
    },

    address_detail({ id }, { mall: { state }, member }) {
      const { name, mobile, detail, longitude, latitude, is_default, ...found } = addressOf(
        state,
        member.id,
        id,
      )
      const district = {
        province: { id: found.province_id, name: found.province },
        city: { id: found.city_id, name: found.city },
        district: { id: found.district_id, name: found.district },
      }
      return { name, mobile, detail, district, longitude, latitude, is_default }
    },

    // Serves new and existing addresses alike. The checks come before any change, so a refused
    // form leaves the book as it was.
    address_save({ address_id, is_default, ...sent }, { mall: { state }, member }) {
      const region = regions.find(({ district }) => district.id === Number(sent.district_id))
      if (!region) throw new Refusal('请选择所在地区')
      if (!sent.name || !sent.mobile || !sent.detail) throw new Refusal('请把地址填写完整')
      // An existing record is changed in place by `Object.assign` below; only a new one takes an
      // id and has to be added to the list.
      const saved = address_id
        ? addressOf(state, member.id, address_id)
        : { id: state.newId(), member_id: member.id, is_default: 0 }
      const complete = Object.assign(saved, {
        name: sent.name,
        mobile: sent.mobile,
        ...regionFields(region),
        detail: sent.detail,
        longitude: sent.longitude ? Number(sent.longitude) : null,
        latitude: sent.latitude ? Number(sent.latitude) : null,
      })
      if (!address_id) state.addresses.push(complete)
      // The flag arrives as text, and "0" would count as true without `Number`.
      if (Number(is_default)) makeDefault(state, complete)
      else complete.is_default = 0
      settleDefault(state, member.id)
      return new Reply(null, { msg: '保存成功' })
    },

    get_area_info(sent) {
      const { region, street } = placeAt(pointOf(sent))
      return { district: region, detail: street }
    },
  },

  default: {
    get_location(sent) {
      // Without coordinates this still is an accepted answer, with a text in place of the street.
      // The test is on text, so a coordinate of "0" counts as given.
      if (!sent.longitude || !sent.latitude) return new Reply(null, { street: '未能获取当前位置' })
      const { region, street } = placeAt(pointOf(sent))
      return new Reply(null, {
        province: region.province.name,
        city: region.city.name,
        district: region.district.name,
        street,
      })
    },
  },
}
