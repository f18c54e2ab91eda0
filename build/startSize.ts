/*
 * Measures what one screen makes the browser load before it shows, and fails the build when that
 * grows too large. From the entry chunk named `index` and the chunk whose facade module ends with
 * `screen`, `add` follows static imports and collects script and style names in one set. The
 * gzipped sizes of that set are then summed and held against both limits.
 */
import { gzipSync } from 'node:zlib'
import type { Plugin } from 'vite'

const limit = 130 * 1024
const mostFiles = 12

/** Prints how much script and style the first screen waits for, and stops a build that lets it wait too long. */
export function startSize(screen: string): Plugin {
  return {
    name: 'start-size',
    apply: 'build',
    generateBundle: {
      order: 'post',
      handler(_, bundle) {
        const files = new Set<string>()
        function add(name: string) {
          const file = bundle[name]
          // The first test ends the recursion when chunks import each other; the second passes
          // over imports that are no chunk of this bundle.
          if (files.has(name) || file?.type !== 'chunk') return
          files.add(name)
          file.imports.forEach(add)
          file.viteMetadata?.importedCss.forEach((style) => files.add(style))
        }
        for (const file of Object.values(bundle)) {
          if (file.type !== 'chunk') continue
          if ((file.isEntry && file.name === 'index') || file.facadeModuleId?.endsWith(screen))
            add(file.fileName)
        }
        let size = 0
        for (const name of files) {
          const file = bundle[name]
          if (file) size += gzipSync(file.type === 'chunk' ? file.code : file.source).length
        }
        const text = `The start screen needs ${Math.round(size / 1024)} KB of compressed script and style`
        if (size > limit) this.error(`${text}, more than ${limit / 1024} KB.`)
        if (files.size > mostFiles)
          this.error(`The start screen needs ${files.size} files, more than ${mostFiles}.`)
        console.log(`\n${text} in ${files.size} files.`)
      },
    },
  }
}
