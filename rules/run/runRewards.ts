/** What passing a chapter of the rogue-like run brings: all of it once, and talents each time. */
import { CarbonConst } from '#data/const/CarbonConst';
import type { ItemCount } from '#data/tables/Tables';

export const runRewards = (rewards: readonly ItemCount[], hasPassed: boolean): readonly ItemCount[] =>
  hasPassed ? rewards.filter(([item]) => item === CarbonConst.CURRENCY_3) : rewards;
