/** What a table of client or server holds for one activity: each row with its number. */
export const rowsOfActivity = <Row extends { readonly activity?: number }>(
  table: Readonly<Record<string, Row>> | undefined,
  activity: number | undefined,
): [id: number, row: Row][] =>
  Object.entries(table ?? {})
    .filter(([, row]) => row.activity === activity)
    .map(([id, row]) => [Number(id), row]);
