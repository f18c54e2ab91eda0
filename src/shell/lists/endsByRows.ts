/** For lists that the mall doesn't count: a page that isn't full is the last one. */
export const endsByRows = ({ list }: { list: unknown[] }) => list.length < 10
