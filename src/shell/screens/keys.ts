/** What can be tapped. What else has the focus, such as a text to be scrolled, leaves all keys to the browser. */
const controls = ['button', 'checkbox', 'radio', 'switch', 'tab']

/** The kit's ticks, switches, wheels and tabs hear fingers only; for whoever has none on the screen a key is one. */
addEventListener('keydown', (event) => {
  const { target, key, repeat } = event
  if (!(target instanceof HTMLElement) || repeat || event.defaultPrevented) return
  // With these a key means something else: Alt and the left arrow are a step back.
  if (event.altKey || event.ctrlKey || event.metaKey) return
  const role = target.getAttribute('role') ?? ''
  if (!controls.includes(role) || !target.matches('[tabindex]:not(a, button, input)')) return
  if (key === 'Enter' || key === ' ') {
    event.preventDefault()
    target.click()
    return
  }
  const step = { ArrowLeft: -1, ArrowRight: 1 }[key]
  if (!step || role !== 'tab') return
  const tabs = [...target.parentElement!.querySelectorAll<HTMLElement>('[role=tab]')]
  const next = tabs[tabs.indexOf(target) + step]
  next?.click()
  next?.focus()
})
