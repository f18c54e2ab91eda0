import { gzipSync } from 'node:zlib'
import type { Plugin } from 'vite'

const limit = 130 * 1024
const mostFiles = 12

/**
 * The start page names all scripts that the first screen waits for, so that they come side by side, and a build that lets
 * it wait too long stops. `modules` are what it is made of.
 */
export function startFiles(...modules: string[]): Plugin {
  return {
    name: 'start-files',
    apply: 'build',
    transformIndexHtml: {
      order: 'post',
      handler(page, { path, bundle = {} }) {
        if (path !== '/index.html') return
        const files = new Set<string>()
        function add(name: string) {
          const file = bundle[name]
          if (files.has(name) || file?.type !== 'chunk') return
          files.add(name)
          file.imports.forEach(add)
          file.viteMetadata?.importedCss.forEach((style) => files.add(style))
        }
        for (const module of modules) {
          const file = Object.values(bundle).find(
            (file) => file.type === 'chunk' && file.moduleIds.some((id) => id.endsWith(module)),
          )
          if (!file) throw new Error(`No file of the app has ${module}.`)
          add(file.fileName)
        }

        let size = 0
        for (const name of files) {
          const file = bundle[name]!
          size += gzipSync(file.type === 'chunk' ? file.code : file.source).length
        }
        const text = `The start screen needs ${Math.round(size / 1024)} KB of compressed script and style in ${files.size} files`
        if (size > limit || files.size > mostFiles)
          throw new Error(`${text}; ${limit / 1024} KB and ${mostFiles} files are the most.`)
        console.log(`\n${text}.`)

        // The style is small and can wait for the first look.
        return [...files]
          .filter((name) => name.endsWith('.js') && !page.includes(name))
          .map((name) => ({
            tag: 'link',
            attrs: { rel: 'modulepreload', crossorigin: true, href: `./${name}` },
          }))
      },
    },
  }
}
