/** Provinces, cities and districts. */
export const districts = {}
