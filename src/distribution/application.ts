import { isMobile } from '@/shell/utils'

interface Application {
  name: string
  mobile: string
  agree: boolean
}

/** What is still missing; names and numbers count as they were typed. */
export function applicationProblem({ name, mobile, agree }: Application) {
  if (!name) return '请填写姓名'
  if (!mobile) return '请填写手机号码'
  if (!isMobile(mobile)) return '手机号格式不正确!'
  if (!agree) return '请先阅读并同意协议'
}
