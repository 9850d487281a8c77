/** Offers further attempts at something, or says that no more can be bought. */
import { GameGlobal } from '#core/GameGlobal';
import { codeText, getText } from '#core/getText';
import { isFree } from '#game/model/common/Barrier';
import { barrierToSpend } from '#game/model/common/barrierToSpend';
import { type AttemptPrice, attemptsPrice } from '#rules/prices/prices';

interface Attempts extends AttemptPrice {
  readonly bought: number;
  /** As many as can be bought altogether. */
  readonly limit: number;
  /** What the player is told when there are no more: a text, or the code of one. */
  readonly soldOut?: string | number;
  /** Who can't pay for one more is led to the item at once. */
  readonly leads?: boolean;
  /** In the colour of warnings: so are texts without a code, unless it says otherwise. */
  readonly isAlt?: boolean;
}

/** `buy` sends the purchase of so many. */
export function buyAttempts(attempts: Attempts, buy: (count: number) => void): void {
  const {
    bought,
    item,
    leads,
    limit,
    soldOut = getText('NO_PURCHASES_TODAY'),
    isAlt = typeof soldOut !== 'number',
    step = 0,
  } = attempts;
  const { tips, viewer } = GameGlobal;
  if (bought < limit) {
    const [, nextPrice] = attemptsPrice(attempts, bought, 1);
    if (leads && !isFree(barrierToSpend([item, nextPrice]))) return;
    viewer.open('COMMON_BUY_UI', nextPrice, step, limit - bought, buy, item);
    return;
  }
  const text = typeof soldOut === 'number' ? codeText(soldOut) : soldOut;
  if (isAlt) tips.tipAlt(text);
  else tips.tip(text);
}
