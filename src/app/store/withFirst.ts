/** A new row at the top of a list, once: the list may have been loaded since, and hold it already. */
export const withFirst = <Row extends { id: number }>(row: Row, rows: Row[] = []): Row[] => [
  row,
  ...rows.filter(({ id }) => id !== row.id),
];
