/** What the stand-in phone draws, apart from the page and above it. */
const host = document.createElement('stand-in-phone')
/**
 * The shadow root keeps the page's style rules away from the sheets, and the rules below away from
 * the page.
 */
const root = host.attachShadow({ mode: 'open' })
// Setting innerHTML replaces whatever the root holds, so this has to run before show appends
// anything. The view class lifts an element above the page; the other classes are picked by the
// callers through className.
root.innerHTML = `<style>
  :host { font: 16px/1.5 system-ui, 'PingFang SC', 'Noto Sans CJK SC', sans-serif; color: #1c1c1e }
  * { box-sizing: border-box }
  dialog { width: calc(100% - 16px); max-width: 420px; margin: auto auto 8px; padding: 0; border: 0; background: none; color: inherit; outline: 0; animation: rise .2s ease-out }
  dialog::backdrop { background: rgb(0 0 0 / 40%) }
  @keyframes rise { from { transform: translateY(40px); opacity: 0 } }
  section { overflow: hidden; border-radius: 14px; background: #fff }
  section + section { margin-top: 8px }
  header { padding: 14px 20px; text-align: center; color: #6b6b70; font-size: 13px }
  header b { display: block; color: #1c1c1e; font-size: 17px; font-weight: 600 }
  header img { display: block; width: 72px; height: 72px; margin: 8px auto; border-radius: 8px; object-fit: cover }
  button, label { display: flex; width: 100%; min-height: 54px; align-items: center; justify-content: center; border: 0; background: none; color: #0a6cff; font: inherit; font-size: 18px; cursor: pointer }
  section > * + button, label { border-top: 1px solid #ececee }
  button:active { background: #f2f2f4 }
  .cancel { font-weight: 600 }
  label { justify-content: space-between; padding: 0 20px; color: inherit; font-size: 16px }
  select { border: 0; background: none; color: #6b6b70; font: inherit; text-align: right }
  .view { position: fixed; z-index: 2147483000 }
  .whole { inset: 0; width: 100%; max-width: 768px; height: 100%; margin: auto; border: 0; object-fit: cover }
  .edge { right: 0; top: 42%; width: 22px; min-height: 44px; border-radius: 12px 0 0 12px; background: rgb(60 60 67 / 45%); color: #fff }
  .menu { right: 72px; top: 7px; width: 52px; min-height: 32px; border: 1px solid #d8d8dc; border-radius: 16px; background: rgb(255 255 255 / 90%); color: #1c1c1e; font-size: 12px }
  .bar { inset: 0 0 auto; display: flex; align-items: center; justify-content: space-between; max-width: 768px; margin: auto; padding: 0 24px; font-size: 13px; pointer-events: none }
  .map { display: grid; height: 220px; place-items: center; font-size: 40px; background: repeating-linear-gradient(28deg, #fff 0 10px, transparent 10px 90px), repeating-linear-gradient(112deg, #fff 0 7px, transparent 7px 70px), linear-gradient(#e4efe0, #dfe8ee) }
  .camera { display: grid; gap: 12px; place-content: center; border-radius: 0; background: radial-gradient(#4a4f57, #17191c) }
  .camera button { display: block; width: 230px; min-height: 76px; padding: 44px 8px 4px; border: 0; border-radius: 4px; font-size: 12px; color: #1c1c1e; background: repeating-linear-gradient(90deg, #1c1c1e 0 2px, #fff 2px 5px, #1c1c1e 5px 9px, #fff 9px 11px) 12px 10px / calc(100% - 24px) 32px no-repeat #fff }
</style>`
document.documentElement.append(host)

/** Puts something on the phone's glass, above the page. */
export function show<Shown extends HTMLElement>(element: Shown) {
  // Returns the element it was given, so a caller can create, show and keep it in one expression.
  root.append(element)
  return element
}

/** Text that came from the app or the mall is never read as HTML. */
export function element<Name extends keyof HTMLElementTagNameMap>(
  name: Name,
  values: object = {},
  ...inside: (Node | string)[]
) {
  // The values are set as properties, not attributes, hence className and onclick. They come
  // before the children because setting textContent afterwards would remove those; append turns
  // strings into text nodes.
  const made = Object.assign(document.createElement(name), values)
  made.append(...inside)
  return made
}

/**
 * An empty title drops the whole heading from a sheet, its note and picture included.
 */
export interface Heading {
  title: string
  note?: string
  picture?: string
}

/** Opens a sheet and gives the place of the tapped button; the last one stands apart, and Escape means it too. */
export function ask({ title, note = '', picture }: Heading, buttons: string[], ...more: HTMLElement[]) {
  return new Promise<number>((answered) => {
    // Shown while still empty, since showModal below throws on a dialog that isn't in the
    // document.
    const dialog = show(element('dialog', { ariaLabel: title, autofocus: true }))
    // The dialog is removed before the promise resolves, so a caller that opens another sheet
    // doesn't stack it on this one. Each call of ask builds a new dialog.
    const close = (place: number) => {
      dialog.remove()
      answered(place)
    }
    // Each button keeps its index in buttons, so taking the last one out below doesn't change what
    // it answers.
    const drawn = buttons.map((text, place) =>
      element('button', { type: 'button', textContent: text, onclick: () => close(place) }),
    )
    // At least one button is needed: with an empty list there is nothing to pop, and the next line
    // throws.
    const last = drawn.pop()!
    last.className = 'cancel'
    const heading = element('header', {}, element('b', { textContent: title }), note)
    if (picture) heading.append(element('img', { src: picture, alt: '' }))
    // Extra elements, such as a map or the phone's selects, stand between the heading and the
    // buttons. The last button gets a section of its own, which the styles set 8px apart.
    dialog.append(element('section', {}, heading, ...more, ...drawn), element('section', {}, last))
    // Without a title, as for the app's action sheet, the buttons start at the top.
    if (!title) heading.remove()
    // Escape raises cancel on a modal dialog. With three buttons it answers 2, the same as a tap
    // on the last, so the promise is settled this way too.
    dialog.oncancel = () => close(buttons.length - 1)
    // As a modal, the dialog makes the page behind it unresponsive until close removes it.
    dialog.showModal()
  })
}
