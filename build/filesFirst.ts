import type { Plugin } from 'vite'

/** What the build tool puts around each `import()`; the second is for those whose module is used at once. */
const aroundImports = `
import { withFiles } from '/src/shell/start/files.ts'
export const __vitePreload = withFiles
export const __vitePreloadThunk = (...part) => withFiles(...part).then((use) => use?.())`

/** Lets the app fetch the files of an `import()` by its own rules; see there. */
export function filesFirst(): Plugin {
  return {
    name: 'files-first',
    apply: 'build',
    enforce: 'pre',
    load: (id) => (id === '\0vite/preload-helper.js' ? aroundImports : undefined),
  }
}
