import { useScreen } from '@/shell/screens/screens'
import { useRootFontSize } from '@/shell/screens/useRootFontSize'

/** Couriers read their screens on the road: these grow with the page. */
export function useCourierScreen(title: string) {
  useRootFontSize(750, 750, 320)
  useScreen().setPageTitle(title)
}
