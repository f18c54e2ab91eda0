/**
 * The key goes to an input method: its Enter ends a word, and neither the message nor the line. Safari has ended the
 * word by then, and tells it only by the key's old number.
 */
export const isTyping = ({ isComposing, keyCode }: KeyboardEvent) => isComposing || keyCode === 229
