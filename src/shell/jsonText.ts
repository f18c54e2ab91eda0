/** A list that came as JSON text, in an address for instance. Anything else counts as absent. */
export function listFrom(text?: string): object[] | undefined {
  try {
    const list: unknown = JSON.parse(text ?? '')
    return Array.isArray(list) ? list : undefined
  } catch {
    return undefined
  }
}
