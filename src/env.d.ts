declare module '@vant/touch-emulator'

declare module 'hls.js/light' {
  export { default } from 'hls.js'
}
