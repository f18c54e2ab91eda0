/*
 * Bundles the handlers, samples, menu, colour and icons of distribution into the one Subject
 * object that the mall takes.
 */
import type { Subject } from '../mall/subject'
import { sharing } from './handlers/sharing'
import { withdrawing } from './handlers/withdrawing'
import { distributionIcons } from './icons'
import { distributionMenu } from './menu'
import { addDistributionSamples } from './samples'

export const distribution: Subject = {
  handlers: [sharing, withdrawing],
  samples: addDistributionSamples,
  menu: distributionMenu,
  color: '1b8a5a',
  always: true,
  icons: distributionIcons,
}
