/** Blocks that most home pages have; the others come when a page has them. */
const usual = 'Mch|Search|Banner|Nav|Notice|Coupon|Goods|Miaosha|Rubik|Line|Link|ShopInfo'
const home = `home/(blocks/Diy(${usual})|parts/|goods/|Home|Page)`
/** What the home page and the goods screens share. */
const names = 'goods/(NameColumn|search/SearchField|tapped)'
/** What the app itself draws with, and many screens, too. */
const frame = 'shell/(pictures/imgModal|screens/ScreenFrame)'

/**
 * On a phone's line each file costs a wait of its own. The start needs one: the app with all that the home page usually
 * shows. Most other screens need two more, with what they draw with and what goods, carts and orders share.
 */
export const fewFiles = [
  {
    name: 'main',
    test: /\/src\/(main|shell\/(start\/(asked|files|firstLook)|screens\/(appPath|menuEntries)|config))\.ts|preload-helper/,
    priority: 3,
  },
  {
    name: 'start',
    test: new RegExp(`/src/(app|App|routes|(${home}|${frame}|${names})[^/]*)\\.(vue|ts)`),
    priority: 2,
  },
  { name: 'parts', test: /\/src\/shell\/|\/node_modules\//, minShareCount: 4, priority: 1 },
  {
    name: 'buying',
    test: /\/src\/(pay|order|goods|checkout)\//,
    minShareCount: 2,
    includeDependenciesRecursively: false,
  },
]
