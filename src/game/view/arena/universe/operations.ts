/** What a player can do with another one whom he meets on a map: where it is offered, and what keeps it from happening. */

import { arena, arenaCtrl, battles, player } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';
import { ArenaConst } from '#data/const/ArenaConst';
import { GameConst } from '#data/const/GameConst';
import type { ValueOf } from '#data/const/ValueOf';
import type { MapUnit } from '#game/model/arena/WorldMapState';
import { type Barrier, unless } from '#game/model/common/Barrier';

/**
 * MO_JIE stands in all three map tests below, so fights of every kind are offered there; SHEN_JIE
 * adds LEARN and YAO_JIE adds ROB.
 */
const { MO_JIE, SHEN_JIE, YAO_JIE } = GameConst.REALM;
const { EXPEL, LEARN, ROB, TALK } = ArenaConst.MAP_ACT;

export const Operation = { TALK: 1, VIEW: 2, LEARN: 3, ROB: 4, EXPEL: 5 } as const;
export type OperationId = ValueOf<typeof Operation>;

interface Row {
  readonly label: string;
  readonly isOffered: (unit: MapUnit, mapId: number) => boolean;
  readonly barrier: () => Barrier | undefined;
  /** Tells whether the panel closes. */
  readonly run: (unit: MapUnit, isStranger: boolean) => boolean;
}

/**
 * Reads how many tries are left from the map info. While that info is absent the count is taken as
 * 0, so the operation is barred rather than let through.
 */
const unlessSpent = (
  left: 'timesType3' | 'timesType5' | 'timesType6',
  key: 'ARENA_UNIVERSE_ERROR3' | 'ARENA_UNIVERSE_NO_LEARN' | 'ARENA_UNIVERSE_NO_PLUNDER',
) => unless((arena().mapInfo?.[left] ?? 0) > 0, getText(key));

/**
 * Sends the request for any of the three fights. The way back is the invasion map if that is open,
 * otherwise the universe window. The result of the request is handed on as the answer whether the
 * panel closes.
 */
function fight(type: typeof LEARN | typeof ROB | typeof EXPEL, { name, roleId, serverId }: MapUnit): boolean {
  const { viewer } = GameGlobal;
  const back = viewer.getView('PLANES_INVASION_MAP_VIEW') ? 'PLANES_INVASION_MAP_VIEW' : 'UNIVERSE_WIN';
  return arenaCtrl().requestMapFight(type, roleId, serverId, { back, opponent: name });
}

/**
 * A unit stays red until the moment in redUntil has passed, which is what opens EXPEL to it
 * outside MO_JIE.
 */
const isRed = ({ redUntil }: MapUnit) => !Util.isPast(redUntil);

/** What one gives away in a talk. */
function barrierToPrice(): Barrier | undefined {
  // The price is a pair of item and count. Without a table value it becomes [0, 0], and a count of
  // 0 is met by any amount that is not negative.
  const [item, count] = ConfigUtil.getField('UNIVERSE_OPERATE_FIG', 1, 'type3Cost', [0, 0]);
  const name = ConfigUtil.getItem(item)?.name ?? '';
  return unless(player().getResourceAmount(item) >= count, `论道需要${name}×${Util.formatUnitsB(count)}`);
}

export const operations: Readonly<Record<OperationId, Row>> = {
  [Operation.TALK]: {
    label: '论道',
    isOffered: () => true,
    // The tries are looked at first; the price is worked out only when some are left, so a player
    // short of both is told of the tries.
    barrier: () => unlessSpent('timesType3', 'ARENA_UNIVERSE_ERROR3') ?? barrierToPrice(),
    run({ roleId, serverId }) {
      arenaCtrl().requestMapOperation(TALK, roleId, serverId);
      return false;
    },
  },
  [Operation.VIEW]: {
    label: '查看',
    isOffered: () => true,
    barrier: () => undefined,
    run({ roleId, serverId }, isStranger) {
      GameGlobal.viewer.open('PERSONAL_NEW_VIEW', roleId, false, serverId, 0.8, 0, isStranger);
      return false;
    },
  },
  [Operation.LEARN]: {
    label: '请教',
    isOffered: (_, mapId) => mapId === SHEN_JIE || mapId === MO_JIE,
    barrier: () => unlessSpent('timesType5', 'ARENA_UNIVERSE_NO_LEARN') ?? battles().barrierToBegin(),
    run: unit => fight(LEARN, unit),
  },
  [Operation.ROB]: {
    label: '掠夺',
    isOffered: (_, mapId) => mapId === YAO_JIE || mapId === MO_JIE,
    barrier: () => unlessSpent('timesType6', 'ARENA_UNIVERSE_NO_PLUNDER') ?? battles().barrierToBegin(),
    run: unit => fight(ROB, unit),
  },
  [Operation.EXPEL]: {
    label: '驱逐',
    // Depends on the unit as well as on the map: in MO_JIE anyone may be expelled, elsewhere only
    // one who is still red.
    isOffered: (unit, mapId) => isRed(unit) || mapId === MO_JIE,
    barrier: () => battles().barrierToBegin(),
    run: unit => fight(EXPEL, unit),
  },
};
