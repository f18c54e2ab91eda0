import { ref } from 'vue'
import { ApiTable } from '@/shell/api'
import type { Numeric } from '@/shell/api/entry'
import type { AttrValue } from '@/shell/api/records/common'
import { request } from '@/shell/asking/request'
import { useLoader } from '@/shell/asking/useLoader'
import { idOf } from '@/shell/utils'

/** What a single value of a project costs: the one asked for last. */
export function usePrice(goods_id: Numeric) {
  /** None until the first answer. */
  const price = ref<Numeric>()
  const { load } = useLoader()

  const getAttrInfo = ({ attr_id }: Pick<AttrValue, 'attr_id'>) =>
    load(
      () =>
        request(
          ApiTable.crowdfunding.crowdfunding_attr,
          { goods_id, attr_list: [idOf(attr_id)], number: 1, type: 'cf' },
          { loading: false, refused: 'silent' },
        ),
      ({ data }) => (price.value = data.price),
      true,
    )

  return { price, getAttrInfo }
}
