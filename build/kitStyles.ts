import { mkdirSync, writeFileSync } from 'node:fs'
import { fileURLToPath } from 'node:url'
import type { Plugin } from 'vite'

const folder = fileURLToPath(new URL('../node_modules/.cache/', import.meta.url))

const ownFontAlone = (style: string) =>
  style.replace(/,\s*url\((?:https?:)?\/\/[^)]+\)( format\([^)]+\))?/g, '')

function withFontAsFile(style: string) {
  return style.replace(/url\(data:font\/woff2;[^,]*base64,([^)]+)\)/, (_, font: string) => {
    mkdirSync(folder, { recursive: true })
    writeFileSync(`${folder}vant-icon.woff2`, Buffer.from(font, 'base64'))
    return 'url(../../../.cache/vant-icon.woff2)'
  })
}

/**
 * Changes to the kit's styles: its resets stand below our own classes, and its icons, a font inside a style, become a
 * file that delays no first screen. Where that doesn't come, the kit would ask a foreign host.
 */
export function kitStyles(): Plugin {
  return {
    name: 'kit-styles',
    enforce: 'pre',
    transform(code, id) {
      if (id.includes('vant/es/style/base.css')) return `@layer base {${code}}`
      if (id.includes('vant/es/icon/index.css')) return withFontAsFile(ownFontAlone(code))
    },
  }
}
