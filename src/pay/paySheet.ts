import { reactive, watch } from 'vue'
import type { Numeric } from '@/shell/api/entry'
import { useLayer } from '@/shell/screens/layers'
import { payTypeText } from './payTypes'

/** Asks in a sheet how to pay; `PaySheet` draws it. */
export function usePaySheet() {
  let answer: (index: number) => void = () => {}
  const sheet = reactive({
    shown: false,
    /** What is about to be paid. */
    title: '',
    names: [] as string[],
    /** Takes the entry at `index`; -1 closes the sheet without a choice. */
    pick(index: number) {
      answer(index)
      sheet.shown = false
    },
  })
  useLayer(
    () => sheet.shown,
    () => sheet.pick(-1),
  )
  watch(
    () => sheet.shown,
    (shown) => shown || answer(-1),
  )

  /** The chosen one of `types`; none when the sheet was closed. */
  async function ask<Type extends { name: string; payment?: Numeric }>(types: Type[], title = '') {
    sheet.title = title
    sheet.names = types.map(({ name, payment = '' }) => name || payTypeText(payment))
    sheet.shown = true
    return types[await new Promise<number>((settled) => (answer = settled))]
  }
  return { sheet, ask }
}

export type PaySheetState = ReturnType<typeof usePaySheet>['sheet']
