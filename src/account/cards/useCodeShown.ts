import { changed } from '@/shell/changes'
import { whileShown } from '@/shell/screens'

/** For a screen with the code of a card: the shop may scan it there, and whatever shows the card then has to know. */
export const useCodeShown = () => whileShown(() => () => changed('card'))
