/** The pet, and what its garden brings: altar, fountain, guardian, tree, and what lies in the grass. */
import type { Descriptions, Fields } from '../Messages.ts';

/** `pos` counts from 1. */
const equipment = { pos: 'uint8', level: 'int32', star: 'int32' } as const satisfies Fields;
/** `id` is a row of the table of exchanges, `pos` what a request names. */
const exchange = { id: 'int32', pos: 'uint8' } as const satisfies Fields;
const found = { id: 'int32' } as const satisfies Fields;

export const pet = {
  /** At every entry into the game, and whenever it is asked for. */
  SC_MAID_INFODATA: {
    level: 'int32',
    name: 'string',
    star: 'int32',
    power: 'int32',
    powerBuysLeft: 'int32',
    treeTimes: 'int32',
    /** Of each fountain, the reached days of its round, and for how many more days it flows. */
    days1: 'uint8',
    count1: 'int32',
    days2: 'uint8',
    count2: 'int32',
    pickups: 'uint8',
    pickupsBought: 'int32',
    teaseCount: 'int32',
    exchanges: [exchange],
    claimed1: ['uint8'],
    claimed2: ['uint8'],
    found: [found],
    equipment: [equipment],
  },
  SC_MAID_LEVELCHANGE: { level: 'int32' },
  SC_MAID_STEPCHANGE: { star: 'int32' },
  SC_MAID_NAMECHANGE: { name: 'string' },
  SC_MAID_EQUIPCHANGE: { equipment: [equipment] },
  SC_MAID_TASKCHANGE: { exchanges: [exchange] },
  SC_MAID_POWERCHANGE: { power: 'int32', buysLeft: 'int32' },
  SC_MAID_GIVECHANGE: { count: 'int32' },
  SC_MAID_REBATEINFO: { type: 'uint8', days: 'uint8', count: 'int32', claimed: ['uint8'] },
  /** The last of `found` is what the request has brought. */
  SC_MAID_INTERACTIONINFO: { count: 'uint8', found: [found] },
  SC_MAID_INTERACTIONCOUNT: { count: 'uint8', bought: 'int32' },
  SC_MAID_TEASECHANGE: { value: 'int32', count: 'int32' },
  SC_MAID_TEASEINFO: { state: 'int32' },

  CS_MAID_REQUESTINFO: {},
  CS_MAID_REQUESTLEVELUP: { count: 'int32' },
  CS_MAID_REQUESTSTEPUP: {},
  CS_MAID_REQUESTRENAME: { name: 'string' },
  CS_MAID_REQUESTEQUIP_ONE: { pos: 'uint8' },
  /** They raise the level and the star of a piece. */
  CS_MAID_REQUESTEQUIP_TWO: { pos: 'uint8' },
  CS_MAID_REQUESTEQUIP_THREE: { pos: 'uint8' },
  /** `id` is a place in the list of exchanges. */
  CS_MAID_REQUESTTASK: { id: 'uint8' },
  CS_MAID_REQUESTBUYPOWER: { count: 'int32' },
  CS_MAID_REQUESTREFRESHTASK: {},
  CS_MAID_REQUESTGIVE: { id: 'int32' },
  CS_MAID_REQUESTFIRST: {},
  CS_MAID_REQUESTREBATE: { type: 'uint8', day: 'uint8' },
  CS_MAID_REQUESTINTERACTION: { id: 'int32' },
  CS_MAID_REQUESTBUYINTERACTION: { count: 'int32' },
  CS_MAID_REQUESTFRIENDMAID: { friendId: 'int64', id: 'int32', name: 'string' },
  /** Feeds a fountain. */
  CS_MAID_REQUESTACTIVATION: { type: 'uint8' },
  CS_MAID_REQUESTTEASE: {},
} as const satisfies Descriptions;

type Pet = typeof pet;
declare module '../Messages.ts' {
  interface Messages extends Pet {}
}
