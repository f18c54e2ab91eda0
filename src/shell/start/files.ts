/** Files that are here or on their way, by address; the scripts that the start page names from the beginning. */
const files = new Map<string, Promise<unknown>>()
for (const part of document.querySelectorAll<HTMLLinkElement & HTMLScriptElement>(
  'link[rel=modulepreload], script[src]',
))
  files.set(part.href || part.src, Promise.resolve())

async function fetchScript(address: string) {
  // An app package has its files, and can't fetch them.
  if (location.protocol !== 'file:' && !(await fetch(address)).ok) throw new Error(`${address} is missing`)
}

const addStyle = (href: string) =>
  new Promise((done, lost) => {
    const link = Object.assign(document.createElement('link'), { rel: 'stylesheet', href, onload: done })
    link.onerror = () => {
      link.remove()
      lost(new Error(`${href} is missing`))
    }
    document.head.append(link)
  })

function file(address: string) {
  const known = files.get(address)
  if (known) return known
  const coming = address.endsWith('.css') ? addStyle(address) : fetchScript(address)
  files.set(address, coming)
  coming.catch(() => files.delete(address))
  return coming
}

/**
 * What the build puts around each `import()`. A browser remembers a module that didn't come and never asks for it again;
 * what is merely fetched it does ask for. So a module is imported once all its files are here.
 */
export async function withFiles<Module>(load: () => Promise<Module>, names: string[] = [], importer = '') {
  await Promise.all(names.map((name) => file(new URL(name, importer).href)))
  return load()
}
