type Rows<Row> = readonly (readonly [id: number, row: Row])[];
type Table = Readonly<Record<string, { readonly activity?: number }>>;

/** By table and activity: tables are large, and asked all the time. */
const known = new WeakMap<Table, ReadonlyMap<number | undefined, Rows<unknown>>>();

function byActivity(table: Table): ReadonlyMap<number | undefined, Rows<unknown>> {
  const all = new Map<number | undefined, [number, unknown][]>();
  for (const [id, row] of Object.entries(table)) {
    const rows = all.get(row.activity) ?? [];
    rows.push([Number(id), row]);
    all.set(row.activity, rows);
  }
  known.set(table, all);
  return all;
}

/** What a table of client or server holds for one activity: each row with its number. */
export function rowsOfActivity<Row extends { readonly activity?: number }>(
  table: Readonly<Record<string, Row>> | undefined,
  activity: number | undefined,
): Rows<Row> {
  if (!table) return [];
  return ((known.get(table) ?? byActivity(table)).get(activity) ?? []) as Rows<Row>;
}
