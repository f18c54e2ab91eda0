import { createRequire } from 'node:module'

const { BarcodeFormat, QRCodeWriter } = createRequire(import.meta.url)(
  '@zxing/library',
) as typeof import('@zxing/library')

/** A code that phones can scan, as an SVG drawing with its white margin. */
export function qrCode(text: string) {
  const code = new QRCodeWriter().encode(text, BarcodeFormat.QR_CODE, 0, 0, new Map())
  const size = code.getWidth()
  let path = ''
  for (let y = 0; y < size; y++)
    for (let x = 0; x < size; x++) if (code.get(x, y)) path += `M${x} ${y}h1v1h-1z`
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${size} ${size}" shape-rendering="crispEdges"><rect width="100%" height="100%" fill="#fff"/><path d="${path}"/></svg>`
}

/** A drawing as an address that needs no request. */
export const drawnAddress = (drawing: string) => `data:image/svg+xml,${encodeURIComponent(drawing)}`
