/*
 * Holds the wording of the distribution pages, the terms for distributors and the number of
 * earning levels for each store. The least withdrawal comes from the rule that withdraw enforces,
 * so the figure shown and the one checked can't drift apart.
 */
import type { ShareSetting, ShareWording } from '../../../src/shell/api/share/distribution'
import { icon } from '../../mall/state/icons/icon'
import { leastOf } from './withdrawals'

/**
 * Wraps each text in an object, so { cash: '提现' } becomes { cash: { name: '提现' } }.
 * Object.fromEntries forgets which keys there were, and the cast brings them back for the type
 * check.
 */
const named = <Key extends string>(names: Record<Key, string>) =>
  Object.fromEntries(Object.entries(names).map(([key, name]) => [key, { name }])) as Record<
    Key,
    { name: string }
  >

/**
 * The icon shares one colour across all entries, so only its drawing is passed.
 */
const entry = (name: string, drawing: string) => ({ name, icon: icon(drawing, 'd42d17') })

/** What the mall calls everything about distribution. */
export const wording: ShareWording = {
  words: named({
    share_name: '分享家',
    parent_name: '推荐人',
    can_be_presented: '可提现佣金',
    already_presented: '已提现佣金',
    un_pay: '待打款佣金',
    order_money_un: '未结算佣金',
    cash: '提现',
    cash_type: '提现方式',
    cash_money: '提现金额',
    user_instructions: '用户须知',
  }),
  menus: {
    money: entry('分销佣金', 'coins'),
    order: entry('分销订单', 'clipboard-list'),
    cash: entry('提现明细', 'receipt-text'),
    team: entry('我的团队', 'users'),
    poster: entry('推广二维码', 'qr-code'),
  },
}

/** What distributors read and agree to. */
export const shareTexts: Partial<ShareSetting> = {
  agree:
    '一、分享家是自愿把商城的商品推荐给朋友的会员。\n二、请如实介绍商品，不夸大、不诱导。\n三、朋友下单并确认收货后，佣金计入您的账户，可随时申请提现。\n四、订单取消或退款时，相应的佣金一并取消。',
  content:
    '朋友付款后佣金显示为“预计”，确认收货后变为“已得”。\n提现申请由商城审核，通过后打款到您填写的账户。',
  first_name: '直推好友',
  second_name: '二级好友',
  third_name: '',
  min_money: leastOf('commission'),
}

/** How many levels earn, by mall store; at 4 only a distributor's own orders do. */
export const shareLevels: Record<number, number> = { 1: 3, 2: 4, 3: 1 }
