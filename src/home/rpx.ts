/**
 * Pages are laid out on a canvas 750 units wide. A length on it, as a number or a text, becomes a style length
 * on a page of the given width; whole pixels leave no seams between pictures.
 */
export function rpx2px(length: unknown, pageWidth: number) {
  const pixels = Math.round(((Number(length) || 0) * pageWidth) / 750)
  return pixels ? `${pixels}px` : '0'
}
