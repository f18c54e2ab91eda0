import { serveMall } from './server'

const { url } = await serveMall('dist', Number(process.env.PORT ?? 5180))
console.log(`\n  商城已经开门：${url}\n`)
