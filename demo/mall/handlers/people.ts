/*
 * Finds the member by the `access_token` among the request's own parameters, not by the login
 * header, and refuses with 401 if nobody has it.
 */
import type { ApiTable } from '../../../src/shell/api'
import { Refusal, type Handlers } from '../answer'
import { userOf } from '../state/people'

export const people: Handlers<typeof ApiTable> = {
  user: {
    userinfo({ access_token }, { mall }) {
      const member = mall.state.members.find((each) => each.access_token === access_token)
      if (!member) throw new Refusal('请先登录', null, 401)
      return userOf(member)
    },
  },
}
