import { fileURLToPath } from 'node:url'
import type { Rolldown } from 'vite'

const entry = fileURLToPath(new URL('page/index.ts', import.meta.url))

let script: Promise<string> | undefined
/** The stand-in phone as one script, built when a page first asks for it. */
export const phoneScript = () =>
  (script ??= import('vite').then(async ({ build }) => {
    const [bundle] = (await build({
      configFile: false,
      logLevel: 'error',
      build: { write: false, lib: { entry, formats: ['es'], fileName: 'phone' } },
    })) as Rolldown.RolldownOutput[]
    return bundle!.output[0].code
  }))

/** Gives a page the stand-in phone when its address asks for one: `/?phone=app`, `/?phone=wechat`. */
export const withPhone = (page: string, address = '') =>
  /[?&]phone=(app|wechat)\b/.test(address)
    ? page.replace('<head>', '<head><script type="module" src="/stand-in/phone.js"></script>')
    : page
