/** Who may ask to join a guild, and who may leave one. */
import { UnionConst } from '#data/const/UnionConst';
import type { Reason } from './Reason.ts';

const {
  LANG_LEGION_CANNOT_QUIT_DIRECTLY,
  LANG_LEGION_NOT_MATCH_LIMIT,
  LANG_LEGION_REQ_COOL,
  LANG_LEGION_REQ_LIST_FULL,
} = UnionConst.RESULT;
const { FIGHTING, READY } = UnionConst.BATTLE_STATUS;
const [IS_BUSY, IS_DOWN, IS_CHALLENGED] = [4241, 4240, 4244];
/** What must wait until the guild battle is over. */
export const NOT_IN_BATTLE = 223;

const MINUTE = 60_000;
const MOST_ASKED = 5;
/** Nobody can ask for less than the first level of the choice, so it keeps nobody out. */
export const LOWEST_JOIN_LEVEL = 10;

/** `freeIn` are the milliseconds until a guild may take whoever has just left another. */
export const whyNotYet = (freeIn: number): Reason | undefined =>
  freeIn > 0 ? [LANG_LEGION_REQ_COOL, String(minutesUntil(freeIn))] : undefined;

/** As players read them. */
export const minutesUntil = (freeIn: number): number => Math.ceil(freeIn / MINUTE);

export const isWelcome = (level: number, joinLevel: number): boolean =>
  joinLevel <= LOWEST_JOIN_LEVEL || level >= joinLevel;

/** `asked` are the guilds that have yet to answer. */
export function whyNotJoin(
  { asked, freeIn, level }: { asked: number; freeIn: number; level: number },
  joinLevel: number,
): Reason | undefined {
  if (freeIn > 0) return whyNotYet(freeIn);
  if (asked >= MOST_ASKED) return [LANG_LEGION_REQ_LIST_FULL];
  return isWelcome(level, joinLevel) ? undefined : [LANG_LEGION_NOT_MATCH_LIMIT];
}

export const whyNotLeave = (isCaptain: boolean, members: number): Reason | undefined =>
  isCaptain && members > 1 ? [LANG_LEGION_CANNOT_QUIT_DIRECTLY] : undefined;

/** By how both stand on the field of the guild battle; above 0 somebody is down. */
export function whyNotChallenge(own: number, rival: number): Reason | undefined {
  if (own === FIGHTING) return [IS_CHALLENGED];
  if (own > 0) return [IS_DOWN];
  return rival === READY ? undefined : [IS_BUSY];
}
