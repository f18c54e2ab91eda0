import { BarcodeFormat, BrowserMultiFormatReader } from '@zxing/browser'
import { PhoneError } from './error'
import { lineCode } from './lineCode'

/** Reads a code with the browser's camera, whose picture fills `area`. */
export function scan(area: HTMLElement, signal: AbortSignal) {
  const video = document.createElement('video')
  video.muted = true
  video.playsInline = true
  Object.assign(video.style, { width: '100%', height: '100%', objectFit: 'cover' })
  area.replaceChildren(video)

  return new Promise<string | undefined>((found, failed) => {
    new BrowserMultiFormatReader(undefined, { delayBetweenScanAttempts: 150 })
      .decodeFromConstraints({ video: { facingMode: 'environment' } }, video, (code, _, camera) => {
        // Called after every look at the picture, so this also lets go of a camera that came too late.
        if (!code && !signal.aborted) return
        camera.stop()
        const text = code?.getText()
        found(text && code?.getBarcodeFormat() !== BarcodeFormat.QR_CODE ? lineCode(text) : text)
      })
      .catch(() => failed(new PhoneError('相机打不开')))
  })
}
