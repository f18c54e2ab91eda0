/** A page of rows, counted from 1, and how many there are in all. Each row is made only when it is shown. */
export function pageOf<Source, Row>(all: Source[], page: unknown, row: (source: Source) => Row, limit = 10) {
  const start = (Math.max(1, Number(page) || 1) - 1) * limit
  return {
    list: all.slice(start, start + limit).map(row),
    row_count: all.length,
    page_count: Math.ceil(all.length / limit),
  }
}
