import type { Numeric } from '@/shell/api/entry'

const AT_THE_COUNTER = 6

/** An amount paid at a shop's counter: there is nothing to send, to review or to give back. */
export const isAtCounter = ({ type }: { type?: Numeric }) => Number(type) === AT_THE_COUNTER
