// `npm start`: installs what is missing, builds the app and serves it with the demo mall.
import { buildForDemo, install, run } from './prepare.mjs'

install()
buildForDemo()
run('npx', 'tsx', 'demo/serve.ts')
