import type { GeoPoint } from '../../../src/shell/api/records/common'

export const createWork = () => ({
  /** Who takes orders now, and where couriers were last, by their ids. */
  onDuty: new Set<number>(),
  places: new Map<number, GeoPoint>(),
})
