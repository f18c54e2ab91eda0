import { get, type Listed, type Numeric } from '../entry'

/** A province with its cities, a city with its districts. */
export interface Region {
  id: Numeric
  name: string
  list?: Listed<Region>
}

/** Provinces, cities and districts. */
export const districts = { district: get<object, Listed<Region>>('/default/district') }
