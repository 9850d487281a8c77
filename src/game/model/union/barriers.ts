/** What keeps the player from joining a guild, and from leaving the own one. */

import { player, union } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';
import { PARAMETER } from '#data/const/parameters';
import { UnionConst } from '#data/const/UnionConst';
import { minutesUntil, NOT_IN_BATTLE, whyNotJoin, whyNotLeave, whyNotYet } from '#rules/conditions/guild';
import { type Barrier, barredBy, warning } from '../common/Barrier.ts';
import type { UnionBaseData } from './UnionBaseData.ts';

/** Milliseconds until whoever has just left a guild may look for another. */
function freeIn(): number {
  const { lastQuitTime } = union();
  return lastQuitTime ? Util.remainingMs(lastQuitTime + ConfigUtil.getParam(PARAMETER.GUILD_PAUSE, 0)) : 0;
}

/** What a button says in the meantime; otherwise its own word. */
export const whenFree = (label: string): string => (freeIn() > 0 ? `${minutesUntil(freeIn())}分钟后` : label);

export const barrierToFound = (): Barrier | undefined => barredBy(whyNotYet(freeIn()));

export function barrierToJoin({ joinLevel }: UnionBaseData): Barrier | undefined {
  const asking = { asked: union().appliedUnionIds.length, freeIn: freeIn(), level: player().level };
  return warning(barredBy(whyNotJoin(asking, joinLevel)));
}

export function barrierToLeave(): Barrier | undefined {
  const { ownPosition, ownUnion } = union();
  const isCaptain = ownPosition === UnionConst.POSITION.LEGION_CAPTAIN;
  return barredBy(whyNotLeave(isCaptain, ownUnion.memberCount));
}

/** While its battle runs, a guild sends nobody away. */
export const barrierByBattle = (): Barrier | undefined =>
  barredBy(union().battleData.battleActive ? [NOT_IN_BATTLE] : undefined);

/** Of the battle only the player's own row knows. */
export const barrierToLeaveByRow = (): Barrier | undefined => barrierToLeave() ?? barrierByBattle();
