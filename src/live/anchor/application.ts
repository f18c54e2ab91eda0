import type { LiveApplication } from '@/shell/api/live/anchor'

/** What is still missing of an application; blanks count as filled in. */
export function anchorProblem({ name, nickname, mobile, desc, cat_id }: LiveApplication) {
  if (!name) return '请填写直播名称'
  if (!nickname) return '请填写真实姓名'
  if (!mobile) return '请填写联系方式'
  if (!desc) return '请填写直播简介'
  if (!Number(cat_id)) return '请选择直播分类'
}
