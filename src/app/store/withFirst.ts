/** A new row at the top of a list. The list may have been loaded since: then it stands in its place there. */
export const withFirst = <Row extends { id: number }>(row: Row, rows: Row[] = []): Row[] =>
  rows.some(({ id }) => id === row.id) ? rows.map((one) => (one.id === row.id ? row : one)) : [row, ...rows];
