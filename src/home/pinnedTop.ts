import { computed } from 'vue'
import { useStore } from '@/shell/store'
import { usePageHost } from './host'

const titleBar = 46

/** How much of the window, in px, the bars at the top of a page take while it scrolls. */
export function usePinnedTop() {
  const store = useStore()
  const { kind, page } = usePageHost()
  return computed(() => {
    const blocks = page.value.template ?? []
    const ownBar = blocks[0]?.type === 'shop_info'
    // An inner page has the title bar, unless it brings one of its own, which scrolls away there.
    if (kind === 'page') return ownBar ? 0 : store.status_height + titleBar
    const bars = [ownBar, blocks.some(({ type }) => type === 'search')]
    const above = store.status_height + (kind === 'shop' ? titleBar : 0)
    return above + bars.filter(Boolean).length * 40
  })
}
