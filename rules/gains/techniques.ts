/** What techniques give, as client and server count it. */
import type { AttrPair } from '#data/tables/Tables';
import type { ReadRow } from '../growth/heroGrowth.ts';

/** The item's subtype names the levels that it follows. */
export const techniqueRow = (read: ReadRow, item: number, level: number) =>
  read('DONGFU_FONGFA_FIG', `${read('ITEM', item)?.subType}_${level}`);

/** By its level, and by the copies that were studied. */
export const techniqueGains = (
  read: ReadRow,
  { itemId, level, count }: { itemId: number; level: number; count: number },
): AttrPair[] => [
  ...(techniqueRow(read, itemId, level)?.attrs ?? []),
  ...(read('ITEM', itemId)?.attrs ?? []).map(([attr, value]): AttrPair => [attr, value * count]),
];
