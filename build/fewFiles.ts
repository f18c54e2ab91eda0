/** Blocks that most home pages have; the others come when a page has them. */
const usual = 'Mch|Search|Banner|Nav|Notice|Coupon|Goods|Miaosha|Rubik|Line|Link|ShopInfo'
const home = `home/(blocks/Diy(${usual})|parts/|goods/|Home|Page)`
/** What the app itself draws with, and many screens, too. */
const frame = 'shell/(imgModal|components/screen/ScreenFrame)'

/**
 * On a phone's line each file costs a wait of its own. The start needs two: the app, and all that the home page usually
 * shows. What many other screens draw with comes in a third.
 */
export const fewFiles = [
  { name: 'start', test: new RegExp(`/src/(${home}|${frame})[^/]*\\.(vue|ts)`), priority: 2 },
  { name: 'parts', test: /\/src\/shell\/|\/node_modules\//, minShareCount: 6, priority: 1 },
]
