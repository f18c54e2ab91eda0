/*
 * Bundles crowdfunding into one Subject: handlers, samples, menu entries and its colour.
 */
import type { Subject } from '../../mall/subject'
import { orders } from './handlers/orders'
import { projects } from './handlers/projects'
import { crowdfundMenu } from './menu'
import { addCrowdfundSamples } from './samples'

export const crowdfund: Subject = {
  handlers: [projects, orders],
  samples: addCrowdfundSamples,
  menu: crowdfundMenu,
  color: '2f72c9',
}
