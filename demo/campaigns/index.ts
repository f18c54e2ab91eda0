/*
 * Bundles flash sales and bargains into one Subject, so that the mall gets their handlers,
 * samples, menu entries, color and icons together.
 */
import type { Subject } from '../mall/subject'
import { bargains } from './handlers/bargains'
import { saleOrders } from './handlers/saleOrders'
import { sales } from './handlers/sales'
import { campaignsIcons } from './icons'
import { campaignsMenu } from './menu'
import { addCampaignsSamples } from './samples'

export const campaigns: Subject = {
  handlers: [sales, saleOrders, bargains],
  samples: addCampaignsSamples,
  menu: campaignsMenu,
  color: '7a55cf',
  icons: campaignsIcons,
}
