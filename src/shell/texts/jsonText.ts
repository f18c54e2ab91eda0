import { listOf } from '../utils'

/** What a JSON text holds; nothing for any other text. */
export function parsed(text?: string): unknown {
  try {
    return JSON.parse(text ?? '')
  } catch {
    return undefined
  }
}

/** A list that came as JSON text, in an address for instance, or as it is. Anything else counts as absent. */
export function listFrom(text?: string | object[]): object[] | undefined {
  const list = typeof text === 'string' ? parsed(text) : text
  return list && typeof list === 'object' ? listOf(list as object[]) : undefined
}
/** The same for a record. */
export function recordFrom(text?: string): Record<string, unknown> | undefined {
  const record = parsed(text)
  return record && typeof record === 'object' && !Array.isArray(record)
    ? (record as Record<string, unknown>)
    : undefined
}
