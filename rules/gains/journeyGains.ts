/** Coins and insight that a reward counts in minutes: they are paid in what the player's stage brings in that time. */
import { COIN, HERO_EXP, JOURNEY_COINS, JOURNEY_INSIGHT } from '#data/const/items';
import type { ItemCount } from '#data/tables/Tables';
import type { ReadRow } from '../growth/heroGrowth.ts';

const EARNED: Partial<Record<number, number>> = { [JOURNEY_COINS]: COIN, [JOURNEY_INSIGHT]: HERO_EXP };

/** What the player who fights for this stage gets; all other things are what they are. */
export function asReceived(read: ReadRow, stage: number, goods: ItemCount): ItemCount {
  const money = EARNED[goods[0]];
  if (!money) return goods;
  const rate = read('CAMPAIGN_FIG', stage)?.idleItems.find(([item]) => item === money)?.[1] ?? 0;
  return [money, rate * goods[1]];
}
