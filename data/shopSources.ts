/** Things are found in every shop that sells them: the shops' tables know it, so no item has to name them. */
interface Tables {
  ITEM?: Record<string, { sources?: readonly number[] }>;
  JUMP?: Record<string, { name: string }>;
  SHOP_FIG?: Record<string, { item: readonly number[]; shop: number }>;
  SHOP_WIN_FIG?: Record<string, { name: string }>;
}

/** Behind the places that the items name themselves. A shop and the way there have the same name. */
export function addShopSources<All extends object>(all: All): All {
  const { ITEM = {}, JUMP = {}, SHOP_FIG = {}, SHOP_WIN_FIG = {} } = all as Tables;
  const ways = new Map(Object.entries(JUMP).map(([id, { name }]) => [name, Number(id)]));
  for (const { item, shop } of Object.values(SHOP_FIG)) {
    const row = ITEM[item[0] ?? 0];
    const way = ways.get(SHOP_WIN_FIG[shop]?.name ?? '');
    if (!row || !way || row.sources?.includes(way)) continue;
    ITEM[item[0] ?? 0] = { ...row, sources: [...(row.sources ?? []), way] };
  }
  return all;
}
