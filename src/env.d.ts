declare module '@vant/touch-emulator'

declare module 'hls.js/light' {
  export { default } from 'hls.js'
}

/** Stands in index.html, which needs it where main.ts itself doesn't come. */
declare function offerReload(): void
