/*
 * Puts the handlers, samples, menu and colour of crowdfunding together as one Subject.
 */
import type { Subject } from '../subject'
import { crowdfundingHandlers } from './handlers'
import { crowdfundingMenu } from './menu'
import { addCrowdfundingSamples } from './samples'

export const crowdfunding: Subject = {
  handlers: crowdfundingHandlers,
  samples: addCrowdfundingSamples,
  menu: crowdfundingMenu,
  color: '2f72c9',
}
