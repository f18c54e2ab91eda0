import type { Answer } from '@/shell/api/entry'
import { changed } from '@/shell/asking/changes'
import type { Arrived, RequestOptions } from '@/shell/asking/request'
import { useRecordFrom } from '@/shell/asking/useRecord'
import { whileShown } from '@/shell/screens/screens'

/**
 * The code of a card, for `CardCode`. The shop may scan it while its screen is shown: whatever else shows the card has to
 * know.
 */
export function useCardCode(
  ask: (
    options: Pick<RequestOptions, 'loading' | 'refused'>,
  ) => Promise<Arrived<Answer<{ url: string }>> | undefined>,
) {
  whileShown(() => () => changed('card'))
  return useRecordFrom(ask, 'tell')
}
