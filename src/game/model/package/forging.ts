/** How golden equipment grows beyond others: cast in gold, and forged with the experience of melted pieces. */
import { rowAt } from './rowAt.ts';

/** The tables may hold so many levels of one piece. */
const MOST_LEVELS = 1000;
/** -1 for a piece that cannot be forged at all. */
export function maxForgeLevel(itemId: number): number {
  for (let level = 0; level < MOST_LEVELS; level++) {
    if (!rowAt('EQUIP_CAST_ON_OUT_WEEL_FIG', itemId, level)) return level - 1;
  }
  return MOST_LEVELS - 1;
}

export interface ForgeState {
  lv: number;
  exp: number;
}

/** At the highest level, more experience changes nothing. */
export function forge(itemId: number, highest: number, { lv, exp }: ForgeState, added: number): ForgeState {
  if (lv >= highest) return { lv, exp };
  let [level, pool] = [lv, exp + added];
  while (level < highest) {
    const need = rowAt('EQUIP_CAST_ON_OUT_WEEL_FIG', itemId, level + 1)?.exp ?? 0;
    if (need > pool) break;
    pool -= need;
    level++;
  }
  return { lv: level, exp: pool };
}
