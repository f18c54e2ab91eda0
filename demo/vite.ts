import { getRequestListener } from '@hono/node-server'
import type { Plugin } from 'vite'
import { withPhone } from './standIn/script.ts'

/** `npm run dev`: the demo mall answers from the same address as the app. */
export function demoMall(): Plugin {
  return {
    name: 'demo-mall',
    apply: 'serve',
    // Its map page is asked for by this number, which "localhost" need not mean.
    config: () => ({ server: { host: '127.0.0.1' } }),
    transformIndexHtml: (page, { originalUrl }) => withPhone(page, originalUrl),
    async configureServer(server) {
      const { createMall } = (await server.ssrLoadModule('/demo/mall/index.ts')) as typeof import('./mall')
      const mall = createMall()
      const answer = getRequestListener(mall.app.fetch, { overrideGlobalObjects: false })
      // Vite has a socket of its own there.
      server.httpServer?.on('upgrade', (request, socket, head) => {
        if (request.url === '/chat') mall.chat.upgrade(request, socket, head)
      })
      server.middlewares.use((request, response, next) => {
        // Share links lead to the app under "/webpage".
        request.url = request.url?.replace(/^\/webpage\//, '/')
        if (/^\/(api|pictures|statics|uploads|video|stand-in|tools|kefu)\b/.test(request.url ?? ''))
          void answer(request, response)
        else next()
      })
    },
  }
}
