/** The line-up tower: three maps of levels, each open on certain days of the week. */
import type { Descriptions, Fields } from '../Messages.ts';

/** `value` is how many levels the player has passed. */
const climber = { roleId: 'int64', name: 'string', value: 'int32' } as const satisfies Fields;

export const lineupTower = {
  CS_GET_LINEUP_TOWER_INFO: { mapType: 'int32' },
  SC_LINEUP_TOWER_INFO: {
    mapType: 'int32',
    isOpen: 'int32',
    passed: 'int32',
    sweepsLeft: 'int32',
    /** The best three. */
    top: [climber],
    /** Levels whose reward for coming so far was taken. */
    claimed: ['int32'],
  },
  CS_GET_LINEUP_TOWER_RANK: { mapType: 'int32' },
  /** The best first. */
  SC_LINEUP_TOWER_RANK_INFO: {
    list: [{ ...climber, headId: 'int32', figureKind: 'int32', figureClass: 'int32' }],
  },
  /** `opType` 1 fights for the next level, 2 sweeps the last one. */
  CS_LINEUP_TOWER_BATTLE: { opType: 'int32', mapType: 'int32' },
  /** `mapId` is the level that the reward is for. */
  CS_GET_LINEUP_TOWER_RWEARD: { mapType: 'int32', mapId: 'int32' },
} as const satisfies Descriptions;

type LineupTower = typeof lineupTower;
declare module '../Messages.ts' {
  interface Messages extends LineupTower {}
}
