import { loadEnv, type Plugin } from 'vite'

const settings = ['VITE_API', 'VITE_HOST', 'VITE_KEFU_HOST']

/** What follows a base address begins with "/"; one at its end does no harm. */
export function baseAddresses(): Plugin {
  return {
    name: 'base-addresses',
    config({ root = process.cwd() }, { mode }) {
      const env = loadEnv(mode, root)
      const withoutEnd = (name: string) => JSON.stringify((env[name] ?? '').replace(/\/+$/, ''))
      return {
        define: Object.fromEntries(settings.map((name) => [`import.meta.env.${name}`, withoutEnd(name)])),
      }
    },
  }
}
