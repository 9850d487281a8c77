import type { Reason } from '#rules/conditions/Reason';

/** Ends a request that cannot be granted; the player is told why. Whatever it has done so far is undone. */
export class Refusal extends Error {
  /** Key of a row of the error-code table. */
  readonly code: number;
  /** Fill the placeholders of the code's text. */
  readonly args: readonly string[];
  /** Tells the player what he needs to know for his next request. */
  news: (() => void) | undefined;

  constructor(code: number, ...args: string[]) {
    super(`Refused with code ${code}`);
    this.code = code;
    this.args = args;
  }

  /** `news` comes before the refusal. */
  with(news: () => void): this {
    this.news = news;
    return this;
  }
}

/** For conditions that the client asks for, too (`rules/conditions/`). */
export function refuseFor(reason: Reason | undefined): void {
  if (reason) throw new Refusal(...reason);
}

/** Codes that several features refuse with. */
/** There is no role of that id. */
export const NOBODY = 4104;
/** The name of what there is too little of fills its text. */
export const LACKING = 28;
/** Of the attempts of a day, which can't be bought either. */
export const NONE_LEFT = 100;
/** Somebody wanted the free draw, which is gone or not there yet. */
export const NOT_FREE = 4135;
/** Nobody may buy more of it. */
export const SOLD_OUT = 4133;
/** Of what an activity gives for tasks and recharges. */
export const NO_TURNS = 4134;
/** It cannot grow any more. */
export const AT_THE_END = 4121;
/** What its next step needs isn't there yet. */
export const NOT_YET = 4122;
/** It isn't there yet. */
export const CANNOT_BE_CLAIMED = 4103;
export const ALREADY_TAKEN = 4119;
/** Nothing on the screen asks for it; where a player can come to it, a code of its own says what is the matter. */
export const NOT_POSSIBLE = 4112;
export const CANNOT_BE_USED = 4115;
/** The activity has ended while its window was open. */
export const IS_OVER = 4116;
export const NOT_OPEN = 4117;
export const VIP_IS_LOW = 4118;
export const HAS_BEEN_WORKED_ON = 4114;
export const CANNOT_BE_FOUGHT = 4150;
/** Others have killed it meanwhile. */
export const IS_BEATEN = 115;
/** Of a player who fights somebody else, or has gone. */
export const IS_BUSY = 4241;
/** Somebody else was faster, or time has run out, while the player was still deciding. */
export const IS_TOO_LATE = 4252;
/** Where no button offers it. */
export const NOT_NOW = 4155;

/** Refuses a claim that comes too early or a second time, and says which. */
export function checkClaim(isReached: unknown, isTaken: unknown): asserts isReached {
  if (isTaken) throw new Refusal(ALREADY_TAKEN);
  if (!isReached) throw new Refusal(CANNOT_BE_CLAIMED);
}
