/** Lists as they arrive in a request: as JSON text, or inside one. Whatever else came counts as empty. */

function parsed(json: unknown): unknown[] {
  try {
    const list: unknown = typeof json === 'string' ? JSON.parse(json) : json
    return Array.isArray(list) ? list : []
  } catch {
    return []
  }
}
export const listOf = (json: unknown) =>
  parsed(json).filter((each): each is Record<string, unknown> => !!each && typeof each === 'object')
export const idsOf = (json: unknown) => parsed(json).map(Number)
export const textsOf = (json: unknown) => parsed(json).filter((each) => typeof each === 'string')
