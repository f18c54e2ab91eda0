import { spawnSync } from 'node:child_process'
import { existsSync, readFileSync } from 'node:fs'
import { delimiter, join } from 'node:path'

const attempt = (command, ...args) =>
  spawnSync(command, args, { stdio: 'inherit', shell: process.platform === 'win32' }).status

/** Runs a command; where it fails, what it printed says why. */
export function run(command, ...args) {
  const status = attempt(command, ...args)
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

/**
 * Builds the app for the demo mall, whatever is set for a real one: `.env.demo` holds against the other files, and the
 * settings of the shell, which would hold against both, are taken out.
 */
export function buildForDemo() {
  for (const name in process.env) if (name.startsWith('VITE_')) delete process.env[name]
  run('npx', 'vite', 'build', '--mode', 'demo', '--logLevel', 'warn')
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

/** The test runner finds a browser of its own without a path. */
const ownStarts = () =>
  spawnSync(process.execPath, [
    '--input-type=module',
    '--eval',
    "import { chromium } from '@playwright/test'; await (await chromium.launch()).close()",
  ]).status === 0

/** Where there is no browser, installs Debian's, or the test runner's own where that can't be. */
export function installChromium() {
  const isThere = () => chromium() || ownStarts()
  if (isThere()) return
  const mayInstall = onPath('apt-get') && process.getuid?.() === 0
  if (mayInstall) {
    attempt('apt-get', 'update', '-qq')
    attempt('apt-get', 'install', '-y', '-qq', 'chromium-headless-shell', 'fonts-noto-cjk')
  }
  const withLibraries = mayInstall ? ['--with-deps'] : []
  if (!chromium()) attempt('npx', 'playwright', 'install', '--only-shell', ...withLibraries, 'chromium')
  if (isThere()) return
  console.error('This needs Chromium: install it, or set CHROMIUM to its path.')
  process.exit(1)
}
