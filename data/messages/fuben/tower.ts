/** The tower of trials and the records of its floors. */
import type { Descriptions, Fields } from '../Messages.ts';

/** Role 0 for a floor that nobody holds. The name has its server before it. */
export const towerRecord = {
  floor: 'int32',
  roleId: 'int64',
  name: 'string',
  faceModelId: 'int32',
  figureKind: 'uint8',
  figureClass: 'uint8',
  lookPartId: 'int32',
} as const satisfies Fields;

export const tower = {
  CS_CARBON_TOWER_RANK: { rankType: 'int32' },
  /** The highest floor first. */
  SC_CARBON_TOWER_DATA: { records: [towerRecord] },
  /** The floor whose record the player holds; 0 for none. */
  SC_CARBON_TOWER_DATA_UPDATE: { floor: 'int32' },
  /** A record has changed hands; `lost` is the floor that somebody has taken from the player, or 0. */
  SC_CARBON_TOWER_GET_BOSS_REWARD: { lost: 'int32' },
  /** The floor whose record the player wants. */
  CS_CARBON_TOWER_CHALLENGE: { challengePos: 'int32' },
} as const satisfies Descriptions;

type Tower = typeof tower;
declare module '../Messages.ts' {
  interface Messages extends Tower {}
}
