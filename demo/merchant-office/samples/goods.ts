import type { State } from '../../mall/state'
import type { Merchant } from '../../mall/state/merchants'
import { clip } from '../../mall/video'
import { fillShop } from '../../merchant/samples'
import type { Shelf } from '../../merchant/state/shelves'

/** What the shop has besides: enough for a second page, some of it sold out or not on sale yet. */
const shelves: Shelf[] = [
  {
    name: '杂粮干货',
    wares: [
      ['高山红薯 5斤', 'roasted-sweet-potato', '', 26],
      ['老品种玉米糁 1kg', 'ear-of-corn', '', 18],
      ['沙地花生 1kg', 'peanuts', '', 22],
      ['紫皮独头蒜 500g', 'garlic', '', 15, { stock: 0 }],
      ['农家土鸡蛋 30枚', 'egg', '', 49],
      ['晒干小辣椒 250g', 'hot-pepper', '', 19],
      ['贝贝南瓜 3个', 'jack-o-lantern', '', 29, { stock: 0 }],
      ['山葡萄干 500g', 'grapes', '', 35],
    ],
  },
  {
    name: '礼盒',
    wares: [
      [
        '伏牛山年货礼盒',
        'wrapped-gift',
        '',
        168,
        {
          specs: { 份量: ['标准装', '家庭装'], 包装: ['纸盒', '竹篮'] },
          plus: { 家庭装: 80, 竹篮: 30 },
          video: true,
        },
      ],
      ['手工蜂蜡皂 3块', 'soap', '', 39],
      ['山茶润手霜', 'lotion-bottle', '', 32],
    ],
  },
]

/** A text that has been written at a desk: with a table and a video. */
const giftDetail = `<p><span style="color: rgb(152, 90, 0); font-size: 18px;"><strong>一盒装下整座山</strong></span></p>
<table border="1" style="width: 100%;"><tbody><tr><th>品名</th><th>规格</th></tr><tr><td>野生香菇</td><td>250g</td></tr><tr><td>土蜂蜜</td><td>500g</td></tr></tbody></table>
<video src="${clip('travel')}" controls="" style="width: 100%;"></video>
<p>下单后四十八小时内发货。</p>`

export function addOfficeGoods(state: State, merchant: Merchant) {
  fillShop(state, merchant, shelves, { goods: 920, cat: 920 })
  const named = (part: string) =>
    state.goods.find(({ name, mch_id }) => mch_id === merchant.id && name.includes(part))!
  for (const part of ['蜂蜡皂', '润手霜']) named(part).status = 0

  const gift = named('礼盒')
  Object.assign(gift, { detail: giftDetail, services: ['产地直发', '坏单包赔'], points: 20 })
  state.merchantOffice.editedGoods.set(gift.id, {
    cost_price: '96.00',
    weight: 3200,
    sort: 12,
    virtual_sales: 260,
    cards: [{ card_id: 3, num: 1 }],
    individual_share: 1,
    freight_id: 2,
    pieces: 3,
    checked_attr_list: gift.combinations.map(({ price }) => ({
      attr_list: [],
      num: 0,
      price: 0,
      share_commission_first: '5',
      member_price_2: (price * 0.9) / 100,
    })),
  })
}
