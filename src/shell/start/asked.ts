import type { Navbar } from '../api/default'
import type { PageRecord } from '../api/records/page'

export interface Arrived<Response = unknown> {
  status: number
  response: Response
}
/**
 * What the start page has asked for by itself, by address, body, mall store and login; see index.html. Where the home page
 * is the first screen, `firstLook` are the answers that it and the menu are drawn from.
 */
const { asked = {}, firstLook } = window as {
  asked?: Record<string, Promise<Arrived | undefined>>
  firstLook?: Promise<[Arrived<{ data: PageRecord }>?, Arrived<{ data: Navbar }>?]>
}
export { firstLook }

/** The answer that is on its way already, for the first request that would have asked the very same. */
export function takeAsked(...request: [address: string, body: string, store: string, login: string]) {
  const key = String(request)
  const answer = asked[key]
  delete asked[key]
  return answer
}
