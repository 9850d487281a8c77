/** How golden equipment grows beyond others: forged with the experience of melted pieces. */
import type { ReadRow } from './heroGrowth.ts';

/** The tables may hold so many levels of one piece. */
const MOST_LEVELS = 1000;
/** -1 for a piece that cannot be forged at all. */
export function maxForgeLevel(read: ReadRow, itemId: number): number {
  for (let level = 0; level < MOST_LEVELS; level++) {
    if (!read('EQUIP_CAST_ON_OUT_WEEL_FIG', `${itemId}_${level}`)) return level - 1;
  }
  return MOST_LEVELS - 1;
}

export interface ForgeState {
  lv: number;
  exp: number;
}

/** At the highest level, more experience changes nothing. */
export function forge(read: ReadRow, itemId: number, { lv, exp }: ForgeState, added: number): ForgeState {
  const highest = maxForgeLevel(read, itemId);
  if (lv >= highest) return { lv, exp };
  let [level, pool] = [lv, exp + added];
  while (level < highest) {
    const need = read('EQUIP_CAST_ON_OUT_WEEL_FIG', `${itemId}_${level + 1}`)?.exp ?? 0;
    if (need > pool) break;
    pool -= need;
    level++;
  }
  return { lv: level, exp: pool };
}
