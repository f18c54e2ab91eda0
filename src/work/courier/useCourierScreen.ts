import './grows.css'
import { useScreen } from '@/shell/screens/screens'
import { useRootFontSize } from '@/shell/screens/useRootFontSize'

/** Couriers read their screens on the road: what has the class `grows` does so with the page. */
export function useCourierScreen(title: string) {
  useRootFontSize(750, 750, 320)
  useScreen().setPageTitle(title)
}
