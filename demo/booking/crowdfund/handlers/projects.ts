/*
 * Shows crowdfunding projects as a list and in detail, and gives the price of a chosen
 * combination. The list and the detail share told, which takes the current support from figuresOf,
 * so both show the same numbers. Amounts leave here in yuan and times in seconds, while the state
 * keeps cents and milliseconds.
 */
import type { ApiTable } from '../../../../src/shell/api'
import { Refusal, type Handlers } from '../../../mall/answer'
import { groupsOf } from '../../../mall/handlers/goods'
import { idsOf } from '../../../mall/json'
import type { State } from '../../../mall/state'
import type { Project } from '../state/projects'
import { figuresOf, projectOf } from '../state/support'

const told = (state: State, project: Project) => {
  const { people, amount, percentage } = figuresOf(state, project)
  // The percentage may pass 100 when more is raised than the goal; progress is capped for the bar:
  // 118 gives a progress of 100.
  return {
    id: project.goods.id,
    name: project.goods.name,
    people_num: people,
    had_crowdfund_price: amount / 100,
    percentage,
    progress: Math.min(100, percentage),
  }
}

export const projects: Handlers<typeof ApiTable> = {
  crowdfunding: {
    list: (_, { mall: { state } }) => ({
      list: state.crowdfund.projects.map((project) => ({
        ...told(state, project),
        cover_pic: project.goods.pics[0]!,
        price: project.goods.price / 100,
      })),
    }),
    detail({ id }, { mall: { state } }) {
      const project = projectOf(state, id)
      const { goods, ends_at, mch_id, likes } = project
      // The mall's clock goes along with the end, so the time left can be counted without the
      // device's clock. mch is null if no merchant has the id, as for the mall's own projects with
      // 0.
      return {
        ...told(state, project),
        crowdfund: { now_time: Math.floor(state.now() / 1000), end_time: Math.floor(ends_at / 1000) },
        mch_id,
        mch: state.merchants.find((each) => each.id === mch_id) ?? null,
        pic_list: goods.pics.map((pic_url) => ({ pic_url })),
        detail: goods.detail,
        favorite_num: likes,
        attr_group_list: groupsOf(goods),
      }
    },
    crowdfunding_attr({ goods_id, attr_list }, { mall: { state } }) {
      const values = idsOf(attr_list)
      const { goods } = projectOf(state, goods_id)
      // A combination fits if it holds each chosen id, in whatever order they were sent. If none
      // does, the request is refused rather than answered with the base price.
      const priced = goods.combinations.find(({ attr_ids }) => values.every((id) => attr_ids.includes(id)))
      if (!priced) throw new Refusal('请选择商品规格')
      return { price: priced.price / 100 }
    },
  },
}
