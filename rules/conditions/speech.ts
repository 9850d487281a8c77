/** Whoever has just begun says nothing yet to the whole server. */
import type { Reason } from './Reason.ts';

/** The parameter with the level that it takes. */
export const SPEAKING_LEVEL = 146;
const LEVEL_IS_LOW = 290;

export const whyNotSpeak = (level: number, needed: number): Reason | undefined =>
  level >= needed ? undefined : [LEVEL_IS_LOW, String(needed)];
