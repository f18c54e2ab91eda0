import { get, type Numeric } from '../entry'

/** A province with its cities, a city with its districts. */
export interface Region {
  id: Numeric
  name: string
  list?: Region[] | null
}

/** Provinces, cities and districts. */
export const districts = { district: get<object, Region[]>('/default/district') }
