import { spawnSync } from 'node:child_process'
import { existsSync, readFileSync } from 'node:fs'
import { delimiter, join } from 'node:path'

/** Runs a command; where it fails, what it printed says why. */
export function run(command, ...args) {
  const { status } = spawnSync(command, args, { stdio: 'inherit', shell: process.platform === 'win32' })
  if (status !== 0) process.exit(status ?? 1)
}

const read = (file) => (existsSync(file) ? readFileSync(file, 'utf8') : '')

/** Installs the packages that the lock file names, unless they are there. */
export function install() {
  const wanted = JSON.parse(read('package-lock.json')).packages
  const present = JSON.parse(read('node_modules/.package-lock.json') || '{"packages":{}}').packages
  const missing = Object.entries(wanted).some(
    ([path, { version, optional }]) => path && !optional && present[path]?.version !== version,
  )
  if (missing) run('npm', 'ci', '--no-audit', '--no-fund')
}

const onPath = (name) =>
  (process.env.PATH ?? '')
    .split(delimiter)
    .map((folder) => join(folder, name))
    .find(existsSync)

// The shell without a window needs half the time.
const names = [
  'chromium-headless-shell',
  'chromium',
  'chromium-browser',
  'google-chrome',
  'google-chrome-stable',
]

/** The browser that the tests use: a setting, or one on the PATH. */
export const chromium = () => process.env.CHROMIUM || names.map(onPath).find(Boolean)

/** Installs Debian's, where there is none and it may be installed. */
export function installChromium() {
  if (!chromium() && onPath('apt-get') && process.getuid?.() === 0) {
    run('apt-get', 'update', '-qq')
    run('apt-get', 'install', '-y', '-qq', 'chromium-headless-shell', 'fonts-noto-cjk')
  }
  if (chromium()) return
  console.error(
    'The tests need Chromium: install it (Debian: apt-get install chromium), or set CHROMIUM to its path.',
  )
  process.exit(1)
}
