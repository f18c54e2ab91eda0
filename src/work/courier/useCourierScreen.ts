import './grows.css'
import { useRootFontSize } from '@/shell/rootFontSize'
import { useScreen } from '@/shell/screens'

/** Couriers read their screens on the road: what has the class `grows` does so with the page. */
export function useCourierScreen(title: string) {
  useRootFontSize(750, 750, 320)
  useScreen().setPageTitle(title)
}
