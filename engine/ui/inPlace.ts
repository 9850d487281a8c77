/**
 * Records in the order in which the player has found them: what he has just bought or taken doesn't sink away, and nothing else
 * slips under his finger. New ones take the places of those that are gone.
 */
export function inPlace<Record>(
  records: readonly Record[],
  found: readonly unknown[],
  keyOf: (record: Record) => unknown,
): readonly Record[] {
  const byKey = new Map(records.map(record => [keyOf(record), record]));
  // Without names of their own they can't be told apart.
  if (byKey.size < records.length || byKey.has(undefined)) return records;
  const known = new Set(found);
  const others = records.filter(record => !known.has(keyOf(record)));
  return [...found.flatMap(key => byKey.get(key) ?? others.shift() ?? []), ...others];
}
