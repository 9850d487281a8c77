/** The cloud dungeon: layers of 25 cells, across which the player walks to the one who guards them. */
import type { Descriptions, Fields } from '../Messages.ts';

const cell = {
  /** 1 to 5. */
  x: 'uint8',
  y: 'uint8',
  /** Rows of the tables of events and of monsters; 0 for none. */
  eventId: 'int32',
  monsterId: 'int32',
  /** Health left, in ten-thousandths. */
  hp: 'int32',
  /** The monster is beaten, the event over. */
  finished: 'uint8',
  /** It can be seen and entered. */
  opened: 'uint8',
  extraFlag: 'uint8',
} as const satisfies Fields;

export const cloud = {
  CS_CARBON_CLOUD_BUY_TIMES: { times: 'int32' },
  /** Today. */
  SC_CARBON_CLOUD_BUY_TIMES: { bought: 'int32' },
  /** The highest layer that is open. */
  SC_CARBON_CLOUD_DATA: { topLayer: 'int32' },
  /** The layer on which the player is; 0 for none. */
  SC_CARBON_CLOUD_LEVEL: { layer: 'int32' },
  /** `type` is the layer. */
  CS_CARBON_CLOUD_ENTER: { type: 'int32' },
  /** As often as there is stamina when `times` is 0. */
  CS_CARBON_CLOUD_SWEEP: { level: 'int32' },
  SC_CARBON_CLOUD_GRID: { cells: [cell] },
  /** Those that have changed. */
  SC_CARBON_CLOUD_GRID_UPDATE: { cells: [cell] },
  CS_CARBON_CLOUD_MOVE: { fromX: 'uint8', fromY: 'uint8', toX: 'uint8', toY: 'uint8' },
  /** `fightState` is 2 when another fight on this cell takes stamina. */
  SC_CARBON_CLOUD_GRID_POS: { x: 'uint8', y: 'uint8', fightState: 'uint8' },
  CS_CARBON_CLOUD_CHALLENGE: { x: 'uint8', y: 'uint8' },
  /** Takes what the guard of the layer has left, and the layer is done. */
  CS_CARBON_CLOUD_BOSS_AWARD: {},
} as const satisfies Descriptions;

type Cloud = typeof cloud;
declare module '../Messages.ts' {
  interface Messages extends Cloud {}
}
