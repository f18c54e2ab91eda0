/** What names a points order in an address. */
interface Query {
  /** From a scanned code. */
  scene?: string
  id?: string
  order_no?: string
  type?: string
}

/** The order to ask for, if any. Only a scanned one can be handed out; the others are there to be read. */
export function askedOrder({ scene, id, order_no, type = '' }: Query) {
  const named = order_no || id
  const wanted = named || scene
  return wanted ? { id: wanted, type: named ? '' : type, scanned: !named && !type } : undefined
}
