/*
 * Makes one test of each row in a table: it opens the form as a fitting member, empties one field,
 * presses Enter in it and looks for the row's message.
 */
import { expect, test } from './app'

/** Enter, "完成" on a phone's keyboard, sends a form: it says what is still missing. */
const forms: [path: string, as: number, label: string, missing: string][] = [
  ['/account/sv-card', 10, '卡号', '请输入卡号和密码'],
  ['/account/phone', 10, '手机号', '请输入手机号'],
  ['/stores/address', 1, '收货人', '请填写收货人'],
  ['/distribution/apply', 27, '姓名', '请填写姓名'],
  ['/distribution/cash', 25, '提现金额', '请输入提现金额'],
  ['/live/apply', 112, '主播名称', '请填写直播名称'],
  ['/live/real-name', 113, '真实姓名', '请填写姓名和身份证号'],
  ['/merchant-office/apply', 86, '店铺名称', '请先阅读并同意《入驻协议》'],
  ['/merchant-office/supplier', 84, '供货商名称', '供货商名称不能为空'],
  ['/merchant-office/pickup-point', 84, '名称', '联系电话格式不正确'],
  ['/merchant-office/settings', 5, '店铺名称', '请填写店铺名称'],
  ['/community/nickname', 95, '昵称', '保存成功'],
  ['/community/signature', 95, '个性签名', '保存成功'],
  ['/admin/category', 11, '分类名称', '请填写分类名称'],
]
for (const [path, as, label, missing] of forms)
  test(`Enter sends the form of ${path}`, async ({ open, page, mall }) => {
    // Cleared before the page opens, so that the rows start alike whatever the member had.
    mall.state.members.find(({ id }) => id === as)!.binding = ''
    await open(path, { as })
    const field = page.getByLabel(label, { exact: true })
    await field.fill('')
    await field.press('Enter')
    // The message may stand on the page more than once, and a check of several matches would fail,
    // hence the last. Nickname and signature may be empty, so theirs tells of success.
    await expect(page.getByText(missing, { exact: true }).last()).toBeVisible()
  })
