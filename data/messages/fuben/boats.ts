/** The cloud boats of all players of a server, and those who rob them. */
import type { Descriptions, Fields } from '../Messages.ts';

/** Seconds of the server's time. */
const fire = { name: 'string', startTime: 'int32', endTime: 'int32' } as const satisfies Fields;

export const boat = {
  playerId: 'int64',
  playerName: 'string',
  unionName: 'string',
  level: 'int32',
  /** 0 for none. */
  boatId: 'int32',
  /** How often it can still be robbed. */
  remainTimes: 'int32',
  /** Seconds; 0 when it has arrived and waits for its owner. */
  startTime: 'int32',
  /** 1 when it travels twice as fast. */
  speedTime: 'uint8',
  /** The last one, and on the player's own boat all of them. */
  fireInfo: fire,
  fireList: [fire],
} as const satisfies Fields;

const gain = { itemId: 'int32', count: 'int64' } as const satisfies Fields;

/** `type`: 1 has arrived, 2 was robbed by somebody; 3 of others, who are on their way, without the flag. */
const logLine = {
  boatId: 'int32',
  type: 'uint8',
  resultFlag: 'bool',
  time: 'int32',
  playerName: 'string',
  items: [gain],
} as const satisfies Fields;

export const boats = {
  /** From then on the player is told when one of the boats in sight changes, until the window closes. */
  CS_REQUEST_BOAT_INFO: {},
  CS_EXIT_BOAT_VIEW: {},
  SC_BOAT_DATA: {
    ownBoat: boat,
    otherBoats: [boat],
    escortsLeft: 'int32',
    robsLeft: 'int32',
    /** Milliseconds. */
    robRecoverTime: 'double',
    timesBought: 'int32',
    /** Of the boat that has arrived. */
    rewards: [gain],
    extraRewards: [gain],
  },

  CS_REQUEST_CHARTING: { boatId: 'int32' },
  CS_BOAT_SPEED_UP: {},
  CS_REQUEST_BOAT_REWARD: {},
  CS_REQUEST_BUY_BOAT_TIMES: { times: 'int32' },
  /** Puts out the fire on the player's own boat. */
  CS_REQUEST_FIRE: {},
  /** Other boats than those in sight. */
  CS_CHANGE_OTHER_BOAT: {},
  CS_REQUEST_FIRE_BOAT: { playerId: 'int64', boatId: 'int32' },

  CS_REQUEST_BOAT_LOG: {},
  SC_BOAT_LOG: {
    news: [logLine],
    own: [logLine],
  },
} as const satisfies Descriptions;

type Boats = typeof boats;
declare module '../Messages.ts' {
  interface Messages extends Boats {}
}
