/** The mine whose stations the players of a server hold, and fight for. */
import type { Descriptions, Fields } from '../Messages.ts';

export const mineStation = {
  id: 'int32',
  /** Of the guild most of whose members hold it; 0 and empty for none. */
  guildId: 'int32',
  guildName: 'string',
  occupantCount: 'int32',
  /** Percent that its holders get more, or less. */
  outputNote: 'int32',
} as const satisfies Fields;

/** Of somebody who holds a station, or has fought for one. */
const person = {
  roleId: 'int64',
  /** With the server, as in [8]name. */
  name: 'string',
  /** 0 for the face of the player's figure. */
  head: 'int32',
  frame: 'int32',
  figureKind: 'uint8',
  figureClass: 'uint8',
  stoneA: 'int32',
} as const satisfies Fields;

export const mineHolder = { ...person, guildId: 'int32', guildName: 'string' } as const satisfies Fields;

const gain = { itemId: 'int32', count: 'int64' } as const satisfies Fields;

export const mine = {
  CS_CARBON_STONE_INFO: {},
  SC_CARBON_STONE_INFO: {
    stations: [mineStation],
    /** Seconds: when the stations give something again. */
    endTime: 'int32',
    /** The station that the player holds; 0 for none. */
    stationKind: 'int32',
    stoneA: 'int32',
    stoneB: 'int32',
    stoneC: 'int32',
    income: [gain],
  },
  /** Those that have changed. */
  SC_CARBON_STONE_INFO_UPDATE: { stations: [mineStation], endTime: 'int32' },

  CS_CARBON_STONE_STATION_INFO: { cityId: 'int32' },
  SC_CARBON_STONE_STATION_INFO: { station: mineStation, holders: [mineHolder] },
  CS_CARBON_STONE_STATION_ENTER: { cityId: 'int32' },
  SC_CARBON_STONE_OWNER_CHANGE: { stationKind: 'int32' },

  SC_CARBON_STONE_SOLDIER_UPDATE: { stoneA: 'int32' },
  SC_CARBON_STONE_ATTACK_UPDATE: { stoneB: 'int32' },
  SC_CARBON_STONE_FORAGE_UPDATE: { stoneC: 'int32' },
  /** `type`: 1 buys item 1023, 2 item 1025, 3 item 1024. */
  CS_CARBON_STONE_BUY_SOLDIER: { type: 'uint8', number: 'int32' },

  SC_CARBON_STONE_REWARD: { income: [gain] },
  CS_CARBON_STONE_GET: {},

  /** `stationId` is the role of the other holder, `stationKind` the station. */
  CS_CARBON_STONE_FIGHT: { stationId: 'int64', stationKind: 'int32', count: 'uint8' },
  CS_CARBON_STONE_LOG: {},
  /** `result`: 1 when the left side has won, 2 when the right one has. */
  SC_CARBON_STONE_LOG: { log: [{ left: person, right: person, result: 'uint8', time: 'int32' }] },
} as const satisfies Descriptions;

type Mine = typeof mine;
declare module '../Messages.ts' {
  interface Messages extends Mine {}
}
