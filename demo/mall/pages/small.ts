import type { PageRecord } from '../../../src/shell/api/records/page'
import type { Call } from '../answer'
import { offeredCoupons } from '../handlers/coupons'
import { diyPage, goodsBlock, goodsRow, pic, slide } from './build'
import { tickets } from './ticket'

/** Coupons, and something to use them for. */
export const coupons = (call: Call): PageRecord =>
  diyPage('领券中心', [
    {
      type: 'banner',
      param: { height: 280, list: [slide('天天领券|先领券 再下单', 'ticket', 'rose', '')] },
    },
    {
      type: 'coupon',
      param: {
        coupon_list: offeredCoupons(call),
        ...tickets,
      },
    },
    goodsBlock('goods', {
      list: [{ name: '用券更划算', goods_list: [10, 26, 28, 38, 42, 45].map((id) => goodsRow(call, id)) }],
    }),
  ])

/** The members' day, which greets with an advertisement. */
export const membersDay = (call: Call): PageRecord =>
  diyPage('会员日', [
    {
      type: 'modal',
      param: {
        is_show: 1,
        is_repeat: '0',
        list: [
          {
            url: '/home/page?page_id=4',
            pic_url: pic('wrapped-gift', { w: 600, h: 480, ground: 'coral', text: '会员礼|点击领取' }),
          },
          {
            url: '/goods/detail?id=24',
            pic_url: pic('croissant', { w: 600, h: 480, ground: 'lemon', text: '早餐日|可颂买一送一' }),
          },
        ],
      },
    },
    {
      type: 'banner',
      param: {
        height: 300,
        list: [slide('每月十八|会员日 专享好价', 'party-popper', 'lilac', '/home/page?page_id=4')],
      },
    },
    goodsBlock('goods', {
      list_style: 1,
      old_price: 1,
      list: [{ name: '会员专享', goods_list: [24, 21, 34, 31].map((id) => goodsRow(call, id)) }],
    }),
  ])
