/**
 * What keeps the player from something right now. Whatever can be barred answers the question for it, and answers nothing when
 * the player can go ahead; buttons, sources of items, tasks, dots and the hand all ask there.
 */
import { items } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { codeText } from '#core/getText';
import { TextUtil } from '#core/utils/TextUtil';
import type { Reason } from '#rules/conditions/Reason';

export interface Barrier {
  /** What it waits for or what is lacking, as the player reads it. */
  readonly text: string;
  /** The item that is lacking, and how much of it is needed: who asks is shown where it is found. */
  readonly item?: number;
  readonly needed?: number;
  /** What who asks is offered in place of the text, such as further attempts. */
  readonly offer?: () => void;
}

/** A condition and what stands there while it isn't met. */
export const unless = (isMet: boolean, text: string): Barrier | undefined => (isMet ? undefined : { text });

/** Whoever is barred is warned. */
export const warning = (barrier: Barrier | undefined): Barrier | undefined =>
  barrier && offering(barrier, () => GameGlobal.tips.warn(barrier.text));

/** Likewise of a condition. */
export const warnUnless = (isMet: boolean, text: string): Barrier | undefined => warning(unless(isMet, text));

/** A reason for which the server would refuse it as well. */
export function barredBy(reason: Reason | undefined): Barrier | undefined {
  if (!reason) return undefined;
  const [code, ...places] = reason;
  return { text: TextUtil.format(codeText(code), ...places) };
}

/** Whoever is barred only reads so, and stays where he is. */
export const onlyTold = (barrier: Barrier | undefined): Barrier | undefined =>
  barrier && { text: barrier.text };

/** Whoever is barred is offered something in place of the text. */
export const offering = (barrier: Barrier | undefined, offer: () => void): Barrier | undefined =>
  barrier && { ...barrier, offer };

/** Whoever lacks something is warned by this text, and led to where it is found. */
export const saying = (barrier: Barrier | undefined, text: string): Barrier | undefined =>
  barrier &&
  offering(barrier, () => {
    GameGlobal.tips.warn(text);
    tellBarrier(barrier);
  });

/** Tells the player what is in the way, or leads to what is lacking. */
export function tellBarrier({ item, needed, offer, text }: Barrier): void {
  if (offer) offer();
  else if (item) items().showLack(item, needed);
  else GameGlobal.tips.refuse(text);
}

/** Tells the player on demand what is in the way. Buttons that `showBarrier` dresses need not ask: they tell it themselves. */
export function isFree(barrier: Barrier | undefined, tip = true): boolean {
  if (barrier && tip) tellBarrier(barrier);
  return barrier === undefined;
}
