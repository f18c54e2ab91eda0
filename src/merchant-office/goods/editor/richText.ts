import type Squire from 'squire-rte'

/** As in `ServerHtml`, and with the frames that hold the videos of other sites: an edit takes nothing away. */
const rules = {
  FORBID_TAGS: ['style', 'form'],
  ADD_TAGS: ['iframe'],
  ADD_ATTR: ['target', 'allowfullscreen', 'frameborder', 'scrolling'],
  RETURN_DOM_FRAGMENT: true as const,
}

/** A last line to write on, below a table or a video. It isn't part of the text. */
const lastLine = '<p><br></p>'

/** Opens an editor on `area` that leaves the given HTML as it stands. */
export async function openEditor(area: HTMLElement, html: string): Promise<Squire> {
  const [{ default: Editor }, { default: purify }] = await Promise.all([
    import('squire-rte'),
    import('dompurify'),
  ])
  const sanitizeToDOMFragment = (text: string) => purify.sanitize(text, rules) ?? new DocumentFragment()
  const editor = new Editor(area, { blockTag: 'P', sanitizeToDOMFragment })
  if (!html) return editor
  // `setHTML` would drop videos and rewrite styles.
  editor.modifyDocument(() => area.replaceChildren(sanitizeToDOMFragment(html + lastLine)))
  // The first step back leads to this text.
  editor._undoStack[0] = area.innerHTML
  return editor.moveCursorToEnd()
}

const media = 'img, video, audio, iframe, table, hr'

/** The text as it stands there; nothing for one that only has blank lines. */
export function writtenIn(editor: Squire) {
  const area = editor.getRoot()
  if (!area.textContent?.trim() && !area.querySelector(media)) return ''
  const html = editor.getHTML()
  return html.endsWith(lastLine) ? html.slice(0, -lastLine.length) : html
}
