/** Texts of the mall. The first two are those that its members agree to. */
interface Article {
  id: number
  title: string
  content: string
  /** Where it is listed, if anywhere. */
  cat_id?: number
}

const paragraphs = (texts: [head: string, text: string][]) =>
  texts.map(([head, text], index) => `<h3>${index + 1}. ${head}</h3><p>${text}</p>`).join('')

export const createArticles = (): Article[] => [
  {
    id: 1,
    title: '用户服务协议',
    content: paragraphs([
      ['服务内容', '商城为您提供商品浏览、下单、支付、配送和售后服务。商品信息以下单时页面所示为准。'],
      ['账号', '请妥善保管您的账号和密码。发现账号被他人使用时，请立即联系客服。'],
      ['订单与支付', '订单提交并付款成功后生效。因缺货无法发货的，款项将原路退回。'],
      ['售后', '签收后七天内，商品完好的可以无理由退换；生鲜商品请在签收后二十四小时内反馈。'],
    ]),
  },
  {
    id: 2,
    title: '隐私政策',
    content: paragraphs([
      ['我们收集什么', '为了完成订单，我们需要您的手机号、收货地址和订单信息。'],
      ['位置信息', '仅在您同意后，用于查找附近的商家和自提点，不会在后台收集。'],
      ['如何使用', '信息只用于履行订单和改进服务，不会出售给任何第三方。'],
      ['您的权利', '您可以随时查看、更正或删除自己的信息，也可以注销账号。'],
    ]),
  },
]
