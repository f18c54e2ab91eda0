import { NoCode } from '../errors'
import { $toast, noAnswer } from './feedback'
import { router } from './router'

/** Code that comes when it is needed, and may not come. */

/** The start page's own script. Each release has another one. */
const release = document.querySelector<HTMLScriptElement>('script[type=module][src]')?.src.split('/').at(-1)

/** After a new release the files that this page still asks for may be gone. */
async function isOutdated() {
  if (!release) return false
  const page = await fetch(location.pathname, { cache: 'no-store' })
    .then((answer) => (answer.ok ? answer.text() : ''))
    .catch(() => '')
  return !!page && !page.includes(release)
}

/** Starts the new release at the wanted address, once: a page that stays outdated would do so for ever. */
async function codeLost(wanted: string) {
  if ((await isOutdated()) && sessionStorage.getItem('outdated') !== release) {
    sessionStorage.setItem('outdated', release!)
    history.replaceState(history.state, '', `#${wanted}`)
    location.reload()
  } else $toast(noAnswer)
}

/** Gives what a part of a screen needs to run. Where that doesn't come, the next call asks for it again. */
export async function loadCode<Module>(load: () => Promise<Module>) {
  try {
    return await load()
  } catch {
    await codeLost(router.currentRoute.value.fullPath)
    throw new NoCode()
  }
}

/** The same for a whole screen. The shown one stays until the next is there. */
export function screenCode<Module>(load: () => Promise<Module>) {
  return () =>
    load().catch(() => {
      throw new NoCode()
    })
}
router.onError((error, to) => error instanceof NoCode && void codeLost(to.fullPath))
