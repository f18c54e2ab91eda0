import type { Plugin } from 'vite'

/** What the build tool puts around each `import()`; the second is for those whose module is used at once. */
const aroundImports = `
import { withFiles } from '/src/shell/start/files.ts'
export const __vitePreload = withFiles
export const __vitePreloadThunk = (...part) => withFiles(...part).then((use) => use?.())`

const inner = '\0vite/preload-helper.js'

/** Lets the app fetch the files of an `import()` by its own rules; see there. */
export function filesFirst(): Plugin {
  let found = false
  return {
    name: 'files-first',
    apply: 'build',
    enforce: 'pre',
    load(id) {
      if (id !== inner) return
      found = true
      return aroundImports
    },
    buildEnd(error) {
      if (!error && !found)
        this.error(`The build tool has no ${inner.slice(1)} any more, which the app replaces.`)
    },
  }
}
