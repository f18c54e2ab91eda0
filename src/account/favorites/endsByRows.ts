/** The mall doesn't count favourites: a page that isn't full is the last one. */
export const endsByRows = ({ list }: { list: unknown[] }) => list.length < 10
