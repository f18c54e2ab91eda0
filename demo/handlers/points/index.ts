/*
 * Supplies fixed rule texts for the lottery and the scratch card.
 */
import type { ApiTable } from '../../../src/shell/api'
import type { Handlers } from '../../answer'

/**
 * Numbers the lines from 1 in the order given, so moving an argument renumbers the rules.
 */
const rule = (...lines: string[]) => lines.map((line, at) => `<p>${at + 1}. ${line}</p>`).join('')

const rules: Handlers<typeof ApiTable> = {
  lottery: {
    setting: () => ({
      rule: rule(
        '参与抽奖即可获得一个幸运码。',
        '邀请好友参与，可以再得幸运码。',
        '开奖后请在30天内领取奖品。',
      ),
    }),
  },
  scratch: {
    setting: () => ({ setting: { rule: rule('刮开涂层即可查看奖品。', '实物奖品请填写收货地址后领取。') } }),
  },
}

export const pointsHandlers: Handlers<typeof ApiTable>[] = [rules]
