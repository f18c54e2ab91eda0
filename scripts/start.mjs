// `npm start`: installs what is missing, builds the app and serves it with the demo mall.
import { install, run } from './prepare.mjs'

install()
run('npx', 'vite', 'build', '--logLevel', 'warn')
run('npx', 'tsx', 'demo/serve.ts')
