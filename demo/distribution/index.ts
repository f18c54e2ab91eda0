import type { Subject } from '../subject'
import { distributionHandlers } from './handlers'
import { distributionIcons } from './icons'
import { distributionMenu } from './menu'
import { addDistributionSamples } from './samples'

export const distribution: Subject = {
  handlers: distributionHandlers,
  samples: addDistributionSamples,
  menu: distributionMenu,
  color: '1b8a5a',
  always: true,
  icons: distributionIcons,
}
