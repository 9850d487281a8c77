/** What keeps the player from joining a guild, and from leaving the own one. */
import { UnionConst } from '#core/const/UnionConst';
import { player, union } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';
import { type Barrier, barredBy } from '../common/Barrier.ts';
import { whyNotJoin, whyNotLeave } from '../rules/conditions/guild.ts';
import type { UnionBaseData } from './UnionBaseData.ts';

/** The parameter with the seconds after leaving a guild. */
const PAUSE = 87;
/** Of `joinMode`: nobody decides who may join. */
const TAKES_ALL = 0;

export function barrierToJoin({ joinLevel, joinMode }: UnionBaseData): Barrier | undefined {
  const { appliedUnionIds, lastQuitTime } = union();
  const freeIn = lastQuitTime ? Util.remainingMs(lastQuitTime + ConfigUtil.getParam(PAUSE, 0)) : 0;
  const asking = { asked: appliedUnionIds.length, freeIn, level: player().level };
  return barredBy(whyNotJoin(asking, { joinLevel, takesAll: joinMode === TAKES_ALL }));
}

export function barrierToLeave(): Barrier | undefined {
  const { battleData, ownPosition, ownUnion } = union();
  const isCaptain = ownPosition === UnionConst.POSITION.LEGION_CAPTAIN;
  return barredBy(whyNotLeave(isCaptain, ownUnion.memberCount, battleData.battleActive));
}
