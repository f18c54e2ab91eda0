/*
 * Plays the camera's stream in a video inside `area` and tries picture after picture until a code
 * is found or `signal` is aborted; the stream is stopped however that ends.
 */
import { BrowserCodeReader } from '@zxing/browser'
import { BarcodeFormat, DecodeHintType, MultiFormatOneDReader, QRCodeReader } from '@zxing/library'
import { PhoneError } from './error'
import { lineCode } from './lineCode'

const { EAN_13, EAN_8, UPC_A, CODE_39, CODE_128, QR_CODE } = BarcodeFormat
const squares = new QRCodeReader()
const lines = new MultiFormatOneDReader(
  new Map([[DecodeHintType.POSSIBLE_FORMATS, [EAN_13, EAN_8, UPC_A, CODE_39, CODE_128]]]),
)
const reader = new BrowserCodeReader(
  {
    decode(picture) {
      try {
        // Throws when the picture holds no QR code, and only then are the line codes tried.
        return squares.decode(picture)
      } catch {
        return lines.decode(picture)
      }
    },
    reset() {},
  },
  undefined,
  { delayBetweenScanAttempts: 150 },
)

async function openCamera() {
  try {
    return await navigator.mediaDevices.getUserMedia({ video: { facingMode: 'environment' } })
  } catch {
    throw new PhoneError('相机打不开')
  }
}

/** Reads a code with the browser's camera, whose picture fills `area`. */
export async function scan(area: HTMLElement, signal: AbortSignal) {
  const stream = await openCamera()
  try {
    // The abort may come while the user is still being asked for the camera; `finally` stops the
    // stream even then.
    if (signal.aborted) return
    const video = document.createElement('video')
    Object.assign(video, { srcObject: stream, muted: true, playsInline: true })
    Object.assign(video.style, { width: '100%', height: '100%', objectFit: 'cover' })
    area.replaceChildren(video)
    await video.play()
    return await new Promise<string | undefined>((found) =>
      reader.scan(video, (code, _, looking) => {
        // This runs after failed attempts too, so an abort is noticed at the next one, which ends
        // the scan with undefined if it found nothing.
        if (!code && !signal.aborted) return
        looking.stop()
        const text = code?.getText()
        found(text && code?.getBarcodeFormat() !== QR_CODE ? lineCode(text) : text)
      }),
    )
  } finally {
    stream.getTracks().forEach((track) => track.stop())
  }
}
