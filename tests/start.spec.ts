/*
 * Checks what surrounds the app: starting the demo mall's server, the settings of its build, and
 * the tidying of a base address. The first test starts real child processes and reads the port
 * from what they print, while the others only read files or the resolved Vite config.
 */
import { expect, test } from '@playwright/test'
import { spawn, type ChildProcess } from 'node:child_process'
import { readFileSync } from 'node:fs'
import { resolveConfig } from 'vite'

test('a second mall opens beside the first; only a port that was asked for has to be free', async () => {
  const malls: ChildProcess[] = []
  /** Opens the demo mall as `npm start` does, and gives what it says first, or last. */
  function open(PORT = '') {
    const mall = spawn(process.execPath, ['--import', 'tsx', 'demo/serve.ts'], {
      env: { ...process.env, PORT },
    })
    malls.push(mall)
    // A promise settles once, so the first words on stdout win; if there are none, the collected
    // complaint counts when the process closes.
    return new Promise<string>((said) => {
      let complaint = ''
      mall.stdout.on('data', (words) => said(String(words)))
      mall.stderr.on('data', (words) => (complaint += words))
      mall.on('close', () => said(complaint))
    })
  }
  const portIn = (words: string) => Number(/http:\/\/localhost:(\d+)/.exec(words)?.[1])
  try {
    const port = portIn(await open())
    const other = portIn(await open())
    // Words without an address give NaN, which the filter drops, so a mall that failed to start
    // can't pass as a second port.
    expect(new Set([port, other].filter(Boolean)).size).toBe(2)
    expect(await open(String(port))).toMatch(new RegExp(`^Port ${port} can't be used: .*\n$`))
  } finally {
    // Runs after a failed check too; a running mall would otherwise keep its port.
    for (const mall of malls) mall.kill()
  }
})

test('no setting of a real mall server gets into the build for the demo mall', () => {
  const settingsIn = (file: string) => readFileSync(file, 'utf8').match(/VITE_\w+/g)!
  const read = [...settingsIn('src/shell/config.ts'), ...settingsIn('index.html')]
  expect(settingsIn('.env.demo')).toEqual(expect.arrayContaining(read))
})

test('a base address may end in "/"', async () => {
  process.env.VITE_API = 'https://mall.example/index.php?r=api/'
  const { define } = await resolveConfig({}, 'build')
  // Taken away again so that the address doesn't reach later tests in the same process.
  delete process.env.VITE_API
  expect(define).toMatchObject({ 'import.meta.env.VITE_API': '"https://mall.example/index.php?r=api"' })
})
