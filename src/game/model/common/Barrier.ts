/**
 * What keeps the player from something right now. Whatever can be barred answers the question for it, and answers nothing when
 * the player can go ahead; buttons, sources of items, tasks, dots and the hand all ask there.
 */
import { GameGlobal } from '#core/GameGlobal';

export interface Barrier {
  /** What it waits for or what is lacking, as the player reads it. */
  readonly text: string;
  /** The item that is lacking: its window tells where it is found. */
  readonly item?: number;
}

/** A condition and what stands there while it isn't met. */
export const unless = (isMet: boolean, text: string): Barrier | undefined => (isMet ? undefined : { text });

/** Tells the player on demand what is in the way. */
export function isFree(barrier: Barrier | undefined, tip = true): boolean {
  if (barrier && tip) GameGlobal.tips.tip(barrier.text);
  return barrier === undefined;
}
