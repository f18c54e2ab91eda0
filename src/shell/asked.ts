interface Arrived {
  status: number
  response: unknown
}
/** What the start page has asked for by itself, by address, body, mall store and login; see index.html. */
const { asked = {} } = window as { asked?: Record<string, Promise<Arrived | undefined>> }

/** The answer that is on its way already, for the first request that would have asked the very same. */
export function takeAsked(...request: [address: string, body: string, store: string, login: string]) {
  const key = String(request)
  const answer = asked[key]
  delete asked[key]
  return answer
}
