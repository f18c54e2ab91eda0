import { Refusal, type Call } from '../answer'

/** Who manages the mall; everybody else is refused. */
export function administrator({ member }: Call) {
  if (!Number(member.is_admin)) throw new Refusal('您没有管理权限')
  return member
}
