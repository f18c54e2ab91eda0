import type Squire from 'squire-rte'
import { loadCode } from '@/shell/screens/code'

/** As in `ServerHtml`, and with the frames that hold the videos of other sites: an edit takes nothing away. */
const rules = {
  FORBID_TAGS: ['style', 'form'],
  ADD_TAGS: ['iframe'],
  ADD_ATTR: ['target', 'allowfullscreen', 'frameborder', 'scrolling'],
  RETURN_DOM_FRAGMENT: true as const,
}

const blocks =
  'p, div, section, article, figure, blockquote, pre, table, ul, ol, li, dl, h1, h2, h3, h4, h5, h6, hr, video, audio'
const isBlock = (node: Node | null) => node instanceof Element && node.matches(blocks)

/** Line breaks between blocks only order the source; the editor would take them for lines of their own. */
function dropBreaks(fragment: DocumentFragment) {
  const texts = document.createTreeWalker(fragment, NodeFilter.SHOW_TEXT)
  const breaks: Node[] = []
  while (texts.nextNode()) {
    const { currentNode: text } = texts
    const between = isBlock(text.previousSibling) || isBlock(text.nextSibling)
    const inTable = text.parentElement?.matches('table, thead, tbody, tfoot, tr, ul, ol')
    if (!text.nodeValue!.trim() && (between || inTable)) breaks.push(text)
  }
  for (const text of breaks) text.parentNode!.removeChild(text)
}

/** A last line to write on, below a table or a video. It isn't part of the text. */
const lastLine = '<p><br></p>'

/** Opens an editor on `area` that leaves the given HTML as it stands. */
export async function openEditor(area: HTMLElement, html: string): Promise<Squire> {
  const [{ default: Editor }, { default: purify }] = await loadCode(() =>
    Promise.all([import('squire-rte'), import('dompurify')]),
  )
  function sanitizeToDOMFragment(text: string) {
    const fragment = purify.sanitize(text, rules) ?? new DocumentFragment()
    dropBreaks(fragment)
    // Backspace below a video takes it away, and doesn't put the line into it.
    for (const player of fragment.querySelectorAll<HTMLElement>('video, audio'))
      player.contentEditable = 'false'
    return fragment
  }
  const editor = new Editor(area, { blockTag: 'P', sanitizeToDOMFragment })
  if (!html) return editor
  // `setHTML` would drop videos and rewrite styles.
  editor.modifyDocument(() => area.replaceChildren(sanitizeToDOMFragment(html + lastLine)))
  // The first step back leads to this text.
  editor._undoStack[0] = area.innerHTML
  return editor.moveCursorToEnd()
}

const media = 'img, video, audio, iframe, table, hr'

/** The text as it stands there, without what only the editor needs; nothing for one that only has blank lines. */
export function writtenIn(editor: Squire) {
  const area = editor.getRoot()
  if (!area.textContent?.trim() && !area.querySelector(media)) return ''
  const html = editor.getHTML().replace(/ contenteditable="false"|<br>(?=<\/(video|audio)>)/g, '')
  return html.endsWith(lastLine) ? html.slice(0, -lastLine.length) : html
}
