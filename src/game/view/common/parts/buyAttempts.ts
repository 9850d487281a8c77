/** Offers further attempts at something, or says that no more can be bought. */
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { isFree } from '#game/model/common/Barrier';
import { barrierToSpend } from '#game/model/common/barrierToSpend';
import { type AttemptPrice, attemptsPrice } from '#rules/prices/prices';

interface Attempts extends AttemptPrice {
  readonly bought: number;
  /** As many as can be bought altogether. */
  readonly limit: number;
  /** What the player reads when there are no more, in place of the usual warning. */
  readonly soldOut?: string;
  /** Who can't pay for one more is led to the item at once. */
  readonly leads?: boolean;
}

/** `buy` sends the purchase of so many. */
export function buyAttempts(attempts: Attempts, buy: (count: number) => void): void {
  const { bought, item, leads, limit, soldOut, step = 0 } = attempts;
  const { tips, viewer } = GameGlobal;
  if (bought < limit) {
    const [, nextPrice] = attemptsPrice(attempts, bought, 1);
    if (leads && !isFree(barrierToSpend([item, nextPrice]))) return;
    viewer.open('COMMON_BUY_UI', nextPrice, step, limit - bought, buy, item);
  } else if (soldOut) tips.refuse(soldOut);
  else tips.warn(getText('NO_PURCHASES_TODAY'));
}
