/** Blocks that most home pages have; the others come when a page has them. */
const usual = 'Search|Banner|Nav|Notice|Coupon|Goods|Miaosha|Rubik|Line|Link|ShopInfo'
const home = new RegExp(`/src/home/(blocks/Diy(${usual})|parts/|goods/|[A-Z]\\w+)[^/]*\\.(vue|ts)`)

/**
 * On a phone's line each file costs a wait of its own. The start needs two beside the app's: one for the home page, one
 * for what many screens draw with.
 */
export const fewFiles = [
  { name: 'home', test: home, priority: 2 },
  { name: 'parts', test: /\/src\/shell\/|\/node_modules\//, minShareCount: 6, priority: 1 },
]
