import { useStore } from '../store'

export const getStatusHeight = () => useStore().status_height

/** Inline style that keeps an element below the phone's status bar, plus some pixels. */
export const setStyle = (property = 'padding-top', extra = 0) => `${property}:${getStatusHeight() + extra}px`
