/** The kit's ticks, switches, wheels and tabs hear fingers only; for whoever has none on the screen a key is one. */
addEventListener('keydown', (event) => {
  const { target, key, repeat } = event
  if (!(target instanceof HTMLElement) || repeat || event.defaultPrevented) return
  if (!target.matches('[role][tabindex]:not(a, button, input, [role=dialog])')) return
  if (key === 'Enter' || key === ' ') {
    event.preventDefault()
    target.click()
    return
  }
  const step = { ArrowLeft: -1, ArrowRight: 1 }[key]
  if (!step || target.role !== 'tab') return
  const tabs = [...target.parentElement!.querySelectorAll<HTMLElement>('[role=tab]')]
  const next = tabs[tabs.indexOf(target) + step]
  next?.click()
  next?.focus()
})
