import type { Region } from '@/shell/api/default/districts'
import type { Numeric } from '@/shell/api/entry'
import type { DistrictChoice } from '@/shell/api/records/common'
import { listOf } from '@/shell/utils'

/** A level of which nothing is chosen. */
const none = { id: '' as Numeric, name: '' }
export const noDistrict: DistrictChoice = { province: none, city: none, district: none }

/** The choice as the mall tells it, perhaps with levels missing. */
export function choiceOf(told?: Partial<DistrictChoice> | null): DistrictChoice {
  const [province = none, city = none, district = none] = [told?.province, told?.city, told?.district].map(
    (level) => (level?.id ? level : none),
  )
  return { province, city, district }
}

/** Ids arrive as numbers from one entry and as texts from another, and from a select always as texts. */
const find = (list: Region[], wanted?: Numeric) => list.find(({ id }) => String(id) === String(wanted))

export const partsOf = (list: Region[], id?: Numeric) => listOf(find(list, id)?.list)

/** The choice that some ids stand for. Where a level isn't found, nothing below it is chosen either. */
export function districtsOf(provinces: Region[], ids: (Numeric | undefined)[]): DistrictChoice {
  let list = provinces
  const [province = none, city = none, district = none] = ids.map((wanted) => {
    const found = find(list, wanted)
    list = listOf(found?.list)
    return found ? { id: found.id, name: found.name } : none
  })
  return { province, city, district }
}
