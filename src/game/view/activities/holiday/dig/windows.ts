/** What opens beside a place of treasures. */
import type { ViewsOf, WindowClasses } from '#core/GameViewer';
import { ExchangeView } from './ExchangeView.ts';
import { MJRechargeView } from './MJRechargeView.ts';
import { TreasureMJRewardView } from './TreasureMJRewardView.ts';

/**
 * Ties window names to their classes; `satisfies` checks the table but keeps the exact class
 * types.
 */
export const windows = {
  EXCHANGE_VIEW: ExchangeView,
  MJ_RECHARGE_VIEW: MJRechargeView,
  TREASURE_MJ_REWARD_VIEW: TreasureMJRewardView,
} satisfies WindowClasses;

/**
 * Adds these names to `Views`, with types taken from the table.
 */
declare module '#core/GameViewer' {
  interface Views extends ViewsOf<typeof windows> {}
}
