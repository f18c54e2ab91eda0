import { mkdirSync, writeFileSync } from 'node:fs'
import { fileURLToPath } from 'node:url'
import type { Plugin } from 'vite'

const folder = fileURLToPath(new URL('../node_modules/.cache/', import.meta.url))

/** The kit's icons come as a font inside its style; as a file of its own it delays no first screen. */
export function iconFont(): Plugin {
  return {
    name: 'icon-font',
    enforce: 'pre',
    transform(code, id) {
      if (!/vant\/es\/icon\/index\.css/.test(id)) return
      return code.replace(/url\(data:font\/woff2;[^,]*base64,([^)]+)\)/, (_, font: string) => {
        mkdirSync(folder, { recursive: true })
        writeFileSync(`${folder}vant-icon.woff2`, Buffer.from(font, 'base64'))
        return 'url(../../../.cache/vant-icon.woff2)'
      })
    },
  }
}
