import { serveMall } from './server'

const { PORT } = process.env

/** Where a mall is open already, in another terminal for instance, the next free port will do, unless one was asked for. */
async function open(port: number): ReturnType<typeof serveMall> {
  try {
    return await serveMall('dist', port)
  } catch (failure) {
    const { code, message } = failure as NodeJS.ErrnoException
    if (!PORT && code === 'EADDRINUSE') return open(port + 1)
    console.error(`Port ${port} can't be used: ${message}`)
    process.exit(1)
  }
}

const { url } = await open(Number(PORT || 5180))
console.log(`\n  商城已经开门：${url}\n`)
