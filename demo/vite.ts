import { getRequestListener } from '@hono/node-server'
import type { Plugin } from 'vite'

/** `npm run dev`: the demo mall answers from the same address as the app. */
export function demoMall(): Plugin {
  return {
    name: 'demo-mall',
    apply: 'serve',
    async configureServer(server) {
      const { createMall } = (await server.ssrLoadModule('/demo/mall.ts')) as typeof import('./mall')
      const answer = getRequestListener(createMall().app.fetch, { overrideGlobalObjects: false })
      server.middlewares.use((request, response, next) => {
        if (/^\/(api|pictures|uploads|video|stand-in|map-picker)\b/.test(request.url ?? ''))
          void answer(request, response)
        else next()
      })
    },
  }
}
