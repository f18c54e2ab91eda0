/*
 * Composes the start page of the merchant's office out of the same blocks as the mall's other
 * built pages. A banner with the shop's name is followed by three sections, each a heading and a
 * row of links into the office. The merchant is looked up first, so a member without a shop gets a
 * refusal and no page.
 */
import type { Block, PageRecord } from '../../src/shell/api/records/page'
import type { Call } from '../mall/answer'
import { diyPage, navItems, slide } from '../mall/pages/build'
import { ownMerchant } from './handlers/keeper'

/**
 * Taken from `navItems` itself, so the entries here follow its signature.
 */
type Entries = Parameters<typeof navItems>[0]
/**
 * The heading is a link block with an empty address. Four icons fill a row, and each section below
 * has exactly four.
 */
const section = (title: string, entries: Entries): Block[] => [
  { type: 'link', param: { url: '', title, color: '#222426', backgroundColor: '#f5f5f6', left: 28 } },
  { type: 'nav', param: { row_num: 4, nav_list: [navItems(entries)] } },
]
const office = (path: string) => `/merchant-office/${path}`

/** Where a merchant finds all of the office. */
export function merchantCentre(call: Call): PageRecord {
  // The id is needed for the link to the goods editor, which would take a missing `mch_id` for
  // goods of the mall itself.
  const { id, name } = ownMerchant(call)
  return diyPage('商家中心', [
    {
      type: 'banner',
      param: {
        height: 240,
        list: [slide(`${name}|生意兴隆`, 'department-store', 'peach', office('shop'), 240)],
      },
    },
    ...section('订单', [
      ['订单管理', 'package', office('orders?status=2'), 'peach'],
      ['拼团订单', 'handshake', office('pt-orders?status=2'), 'sand'],
      ['秒杀订单', 'alarm-clock', office('ms-orders?status=2'), 'rose'],
      ['预约订单', 'tear-off-calendar', office('yy-orders?status=2'), 'mint'],
    ]),
    ...section('商品和店铺', [
      ['商品管理', 'card-file-box', office('goods?status=1'), 'lemon'],
      ['添加商品', 'sparkles', office(`goods-editor?mch_id=${id}`), 'lilac'],
      ['店铺设置', 'gear', office('settings'), 'sky'],
      ['我的店铺', 'convenience-store', office('shop'), 'mint'],
    ]),
    ...section('资金', [
      ['资产', 'money-bag', office('assets'), 'lemon'],
      ['收款码', 'mobile-phone', office('pay-code'), 'sky'],
      ['结算明细', 'receipt', office('settlements?settle_type=1'), 'sand'],
      ['提现记录', 'bank', office('cash-log'), 'rose'],
    ]),
  ])
}
