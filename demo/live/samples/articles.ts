/*
 * Holds the mall's sample news and turns it into articles, with one HTML paragraph for each string
 * after the title.
 */
import type { State } from '../../mall/state'

const written: [title: string, ...text: string[]][] = [
  [
    '商城开业三周年，谢谢每一位老朋友',
    '三年前我们从一间二十平米的仓库开始，现在每天有上千个包裹从这里出发。',
    '整个月，老朋友的订单里都会多一份小礼物。',
  ],
  [
    '生鲜是怎样在路上保持新鲜的',
    '采摘后两小时内预冷，泡沫箱里放冰袋，夏天加一层铝膜。收到时如果已经不凉，请拍照告诉我们。',
  ],
  ['怎样挑选适合自己的会员等级', '每月买两三次的话，银卡就够了。金卡的折扣更低，还能享受会员价。'],
  [
    '包装箱回收：攒五个换一张券',
    '把干净的纸箱压平，交给送货的师傅，或者带到任意自提点。每五个换一张五元优惠券。',
  ],
  ['节假日发货安排', '节日前两天中午十二点前付款的订单当天发出，之后的订单节后第一天依次发出。'],
]

/** News of the mall, as its first category of articles. */
export function addArticles({ articles }: State) {
  // Ids follow the position in written, from 201 to 205, so inserting a row anywhere but at the
  // end renumbers those after it.
  written.forEach(([title, ...text], at) =>
    articles.push({
      id: 201 + at,
      cat_id: 1,
      title,
      content: text.map((words) => `<p>${words}</p>`).join(''),
    }),
  )
}
