// `npm test`: types, lint, format, and every test on the built app. Arguments go to the test runner.
import { buildForDemo, install, installChromium, run } from './prepare.mjs'

install()
installChromium()
run('npm', 'run', 'types')
run('npx', 'eslint', '--max-warnings', '0', '.')
run('npx', 'prettier', '--check', '--log-level', 'warn', '.')
buildForDemo()
run('npx', 'playwright', 'test', ...process.argv.slice(2))
