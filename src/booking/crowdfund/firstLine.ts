import { listFrom } from '@/shell/texts/jsonText'

/** The goods line that an order request begins with. Whatever else it holds isn't ordered here. */
export function firstLine(mch_list?: string) {
  const [block] = (listFrom(mch_list) ?? []) as ({ goods_list?: object[] } | null)[]
  return listFrom(block?.goods_list)?.[0] ?? undefined
}
