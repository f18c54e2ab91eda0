import { fileURLToPath } from 'node:url'
import type { Rolldown } from 'vite'

/** One module of the repository, with all that it needs, as a script for a page. */
export async function bundle(module: string) {
  const { build } = await import('vite')
  const entry = fileURLToPath(new URL(`../../${module}`, import.meta.url))
  const [output] = (await build({
    configFile: false,
    logLevel: 'error',
    build: { write: false, lib: { entry, formats: ['es'], fileName: 'script' } },
  })) as Rolldown.RolldownOutput[]
  return output!.output[0].code
}

let script: Promise<string> | undefined
/** The stand-in phone, built when a page first asks for it. */
export const phoneScript = () => (script ??= bundle('demo/standIn/page/index.ts'))

/** What an address says about the phone; what it leaves open is asked with a sheet. */
export interface PhoneAddress {
  phone: 'app' | 'wechat'
  os?: 'iOS' | 'Android'
  /** "late": the phone says "paid" before the mall hears of it. "silent": it pays and says nothing. */
  pay?: 'paid' | 'late' | 'silent' | 'cancelled' | 'no-list' | 'missing'
  share?: 'sent' | 'cancelled' | 'no-list' | 'missing'
  authorize?: 'allowed' | 'refused'
  login?: 'member' | 'newcomer' | 'apple' | 'cancelled'
  position?: 'denied'
}

/** Gives a page the stand-in phone when its address asks for one: `/?phone=app`, `/?phone=wechat`. */
export const withPhone = (page: string, address = '') =>
  /[?&]phone=(app|wechat)\b/.test(address)
    ? page.replace('<head>', '<head><script type="module" src="/stand-in/phone.js"></script>')
    : page
