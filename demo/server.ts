/*
 * Runs an HTTP server that answers with a file of the built app where the path names one, and with
 * the demo mall otherwise. pathOf turns a request's address into a path, squeeze keeps compressed
 * assets in memory, and serveMall ties them together, resolving once the port is open.
 */
import { getRequestListener } from '@hono/node-server'
import { existsSync, readFileSync, statSync } from 'node:fs'
import { createServer } from 'node:http'
import { extname, join, normalize } from 'node:path'
import { brotliCompressSync, constants, gzipSync } from 'node:zlib'
import { createMall } from './mall'
import { withPhone } from './standIn/script'

const types: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript',
  '.css': 'text/css',
  '.woff2': 'font/woff2',
  '.svg': 'image/svg+xml',
}

/** The files of the app in their smallest form, by path; they never change. */
const squeezed = new Map<string, Buffer>()
/**
 * Compressing blocks the process, so it is done once for each file; later requests get the stored
 * buffer.
 */
function squeeze(file: string) {
  const known = squeezed.get(file)
  if (known) return known
  const small = brotliCompressSync(readFileSync(file), { params: { [constants.BROTLI_PARAM_QUALITY]: 9 } })
  squeezed.set(file, small)
  return small
}

/** What an address names, unless nobody can read it. Share links lead to the app under "/webpage". */
function pathOf(address = '/') {
  try {
    const { pathname } = new URL(address, 'http://mall')
    // The query is dropped here. Decoding comes before normalize so that encoded slashes count:
    // /a%2F..%2Fb becomes /b.
    return normalize(decodeURIComponent(pathname).replace(/^\/webpage\//, '/'))
  } catch {
    // A malformed escape such as %zz throws, and the caller then answers 400.
    return undefined
  }
}

/** Serves the built app together with a demo mall of its own. Port 0 takes any free one. */
export async function serveMall(folder: string, port = 0) {
  const mall = createMall()
  const answer = getRequestListener(mall.app.fetch, { overrideGlobalObjects: false })
  const server = createServer((request, response) => {
    const path = pathOf(request.url)
    if (path === undefined) return void response.writeHead(400).end()
    const isApp = path === '/' || path === '/index.html'
    const file = join(folder, isApp ? 'index.html' : path)
    // statSync throws on a missing path, so existsSync goes first. A folder is left to the mall,
    // too.
    if (!existsSync(file) || !statSync(file).isFile()) return void answer(request, response)
    const lasting = path.startsWith('/assets/')
    const small = lasting && /\bbr\b/.test(String(request.headers['accept-encoding']))
    response.writeHead(200, {
      'Content-Type': types[extname(file)] ?? 'application/octet-stream',
      'Content-Encoding': small ? 'br' : 'gzip',
      'Cache-Control': lasting ? 'max-age=31536000, immutable' : 'no-cache',
    })
    if (small) response.end(squeeze(file))
    else if (isApp) response.end(gzipSync(withPhone(readFileSync(file, 'utf8'), request.url)))
    else response.end(gzipSync(readFileSync(file)))
  })
  // With an upgrade listener in place, Node leaves the socket to it, so other addresses have to be
  // closed here.
  server.on('upgrade', (request, socket, head) => {
    if (request.url === '/chat') mall.chat.upgrade(request, socket, head)
    else socket.destroy()
  })
  // A port in use raises error, which rejects this promise and lets open in demo/serve.ts try the
  // next one.
  await new Promise<void>((listening, failed) => server.once('error', failed).listen(port, listening))
  const address = server.address() as { port: number }
  return {
    mall,
    url: `http://localhost:${address.port}`,
    close: () => {
      // closeAllConnections doesn't reach upgraded sockets, so the chat has a call of its own.
      mall.chat.cut()
      server.closeAllConnections()
      server.close()
    },
  }
}
