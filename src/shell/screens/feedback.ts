import 'vant/es/toast/style'
import { showToast } from 'vant/es/toast'
import { shallowReactive } from 'vue'
import type { Answer } from '../api/entry'
import { Declined } from '../errors'
import { shownScreen } from './screens'

/** What the root view draws, one after the other. */
export const dialogs = shallowReactive<Dialog[]>([])

interface ButtonStyle {
  color?: string
}
interface DialogText {
  title?: string
  content: string
}
export interface Dialog extends DialogText {
  yesText: string
  yesStyle?: ButtonStyle
  /** A dialog without it has one button. */
  noText?: string
  noStyle?: ButtonStyle
  /** "left" when the dialog goes without a tap on a button, as with Back. */
  close: (how: 'yes' | 'no' | 'left') => void
}

const open = (dialog: Omit<Dialog, 'close'>) =>
  new Promise<'yes' | 'no' | 'left'>((close) => dialogs.push({ ...dialog, close }))

export const $loading = {
  /**
   * Covers the shown screen and blocks input there; the ways out of it stay open. Gives what uncovers it, which is to
   * be called once.
   */
  show(text = '加载中') {
    const covers = shownScreen.value?.covers
    covers?.push(text)
    return () => void covers?.splice(covers.indexOf(text), 1)
  },
}

/** What a lost answer says, wherever somebody has waited for it. */
export const noAnswer = '网络不给力，请稍后再试'

/** What the mall said to a step that people have waited for. They read something, also where it said nothing. */
export const wordsOf = ({ code, msg }: Pick<Answer, 'code' | 'msg'>) =>
  msg || (code === 0 ? '操作成功' : '操作失败')

/** Screen readers tell what comes into an element that was there before. */
const aloud = document.createElement('div')
aloud.setAttribute('aria-live', 'polite')
document.body.append(aloud)

/** A short message that goes away by itself. A dialog that opens meanwhile lies below it. An empty one says nothing. */
export const $toast = (message: string, { duration = 2000 } = {}) =>
  void (message && showToast({ message, duration, wordBreak: 'break-word', zIndex: 5001, teleport: aloud }))

/**
 * One button; the promise is fulfilled when the dialog has closed, in whichever way. One that says nothing never opens, but
 * "抢单失败" says enough.
 */
export async function $alert(text: string | (DialogText & { yesText?: string; btnText?: string })) {
  const { title, content, yesText, btnText } = typeof text === 'string' ? { content: text } : text
  const says = content || (title && title !== '提示')
  if (says) await open({ title, content, yesText: yesText ?? btnText ?? '我知道了' })
}

/** Two buttons: fulfilled by yes, rejected by no. Where yes and no are equal ways on, `$ask` reads better. */
export async function $confirm(
  text:
    | string
    | (DialogText & { yesText?: string; noText?: string; yesStyle?: ButtonStyle; noStyle?: ButtonStyle }),
) {
  const question = typeof text === 'string' ? { content: text } : text
  const how = await open({ yesText: '确定', noText: '取消', ...question })
  if (how !== 'yes') throw new Declined()
}

const stylesOf = (yes: string) =>
  yes === '是' && { yesStyle: { color: 'rgb(60,197,31)' }, noStyle: { color: '#444444' } }

/** The question before something that can't be undone: true only for a tap on "是". */
export async function $ask(text: string | (DialogText & { yes?: string; no?: string })) {
  const { yes = '是', no = '否', ...question } = typeof text === 'string' ? { content: text } : text
  return (await open({ title: '提示', ...question, ...stylesOf(yes), yesText: yes, noText: no })) === 'yes'
}

/** Two equal ways on; neither is taken where the dialog goes without a tap on a button, as with Back. */
export async function $choose(question: DialogText & { yesText: string; noText: string }) {
  const how = await open({ title: '提示', ...stylesOf(question.yesText), ...question })
  return how === 'left' ? undefined : how
}

/** Fulfilled once the text is on the clipboard. */
export async function $copyText(text: string) {
  if (navigator.clipboard) return navigator.clipboard.writeText(text)
  // Pages that came over plain http have no clipboard service.
  const field = document.createElement('textarea')
  field.value = text
  document.body.append(field)
  field.select()
  const copied = document.execCommand('copy')
  field.remove()
  if (!copied) throw new Error('The clipboard refused')
}
