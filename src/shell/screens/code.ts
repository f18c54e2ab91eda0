import { defineComponent, type Component } from 'vue'
import { NoCode } from '../errors'
import { $ask, $toast, noAnswer } from './feedback'
import { router } from './router'
import { screensBehind, shownScreen, type Screen } from './screens'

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

/** The new release is started once: a page that stays outdated would do so for ever. */
const isNewer = async () => (await isOutdated()) && sessionStorage.getItem('outdated') !== release
function startAnew() {
  sessionStorage.setItem('outdated', release!)
  location.reload()
}

type Field = HTMLInputElement | HTMLTextAreaElement

/** What fields held before people wrote in them. */
const atFirst = new WeakMap<EventTarget, string>()
addEventListener(
  'beforeinput',
  ({ target }) => target && !atFirst.has(target) && atFirst.set(target, (target as Field).value),
  { capture: true },
)
const isWritten = (field: Field) => atFirst.has(field) && field.value !== atFirst.get(field)

/** Something that the mall has not got yet stands in the page: words, or pictures in the kit's own rows. */
const holdsWork = () =>
  [...document.querySelectorAll<Field>('input:not([enterkeyhint=search]), textarea')].some(isWritten) ||
  !!document.querySelector('.van-uploader__preview')

/** Back finds a screen with all that was written there. */
const leftWithWork = new WeakMap<Screen, boolean>()
router.beforeResolve(() => {
  if (shownScreen.value) leftWithWork.set(shownScreen.value, holdsWork())
})

const question = { content: '商城已更新，刷新后才能继续。还没有提交的内容会丢失。', yes: '刷新', no: '取消' }

/** Whoever has left the screen that wanted the code is neither told nor asked, and keeps the one where they are. */
async function settle(screen?: Screen) {
  const newer = await isNewer()
  if (screen !== shownScreen.value) return
  if (!newer) return $toast(noAnswer)
  const losesWork = holdsWork() || screensBehind().some((screen) => leftWithWork.get(screen))
  if (!losesWork || (await $ask(question))) startAnew()
}
/** Several parts of a screen may miss their code at once, and nobody is asked twice. */
const settling = new Map<Screen | undefined, Promise<void>>()

/** Gives what a part of a screen needs to run. Where that doesn't come, the next call asks for it again. */
export async function loadCode<Module>(load: () => Promise<Module>) {
  const screen = shownScreen.value
  try {
    return await load()
  } catch {
    if (!settling.has(screen))
      settling.set(
        screen,
        settle(screen).finally(() => settling.delete(screen)),
      )
    await settling.get(screen)
    throw new NoCode()
  }
}

/** In the place of a screen that has gone with its release: links, Back and all else lead to its address as ever. */
const NextRelease = defineComponent(() => {
  startAnew()
  return () => null
})

/** The same for a whole screen. The shown one stays until the next is there. */
export function screenCode(load: () => Promise<Component>) {
  return () =>
    load().catch(async () => {
      if (await isNewer()) return NextRelease
      throw new NoCode()
    })
}
router.onError((error) => error instanceof NoCode && $toast(noAnswer))
