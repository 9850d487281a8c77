/** The garden: the player on its maps, fishing, and what is sold there. The server tells each whenever it changes. */
import type { Descriptions, Fields } from '../Messages.ts';

const task = { id: 'int32', progress: 'int32', state: 'uint8' } as const satisfies Fields;
const event = { id: 'int32', count: 'int32' } as const satisfies Fields;
/** `weight` is counted in hundredths; `uid` names the fish, `id` its kind. */
const fish = { uid: 'int32', id: 'int32', weight: 'int32' } as const satisfies Fields;
/** The heaviest of a kind; `claimed` tells of the reward for the first one. */
const record = { id: 'int32', weight: 'int32', claimed: 'uint8' } as const satisfies Fields;
/** `claimable` ones have been paid for and wait to be taken. */
const purchase = { id: 'int32', bought: 'int32', claimable: 'int32' } as const satisfies Fields;

export const garden = {
  SC_GARDEN_MAP_INFO: {
    level: 'int32',
    /** Above 0 the garden is one level further. */
    advanced: 'uint8',
    /** 1 when all maps are done. */
    finished: 'uint8',
    mapId: 'int32',
    power: 'int32',
    /** The highest map with an open fishing place. */
    fishingMap: 'int32',
    tasks: [task],
    events: [event],
    /** Parts of the level's map that are free of mist. */
    areas: ['int32'],
  },
  SC_GARDEN_FISH_INFO: {
    /** On the hook; 0 for none. */
    fishId: 'int32',
    weight: 'int32',
    bowlLevel: 'int32',
    rod: 'int32',
    rods: ['int32'],
    bowlFish: [fish],
    records: [record],
  },
  /** Nothing was caught: 1 for no bite, 2 for a fish that was too heavy. */
  SC_GARDEN_FISH_FAIL: { code: 'int32' },
  SC_GARDEN_DIRECT_RECHARGE: { purchases: [purchase] },

  CS_GARDEN_SWITCH_MAP: { mapId: 'int32' },
  CS_GARDEN_SWITCH_AREA: { fogId: 'int32' },
  /** `eventParam` is the way in which a chest is opened. */
  CS_GARDEN_EVENT: { eventId: 'int32', eventParam: 'int32' },
  /** 1 claims a task, 2 the reward of the level. */
  CS_GARDEN_TASK: { opType: 'uint8', taskId: 'int32' },
  CS_GARDEN_MAKE: { itemNum: 'int32' },
  /** `opType` is one of `GardenConst.FISHING_ACT`. */
  CS_GARDEN_FISH_OP: { opType: 'uint8', opParam: 'int32' },
  CS_GARDEN_DIRECT_RECHARGE_REWARD: { directId: 'int32' },
  CS_GARDEN_DIRECT_REWARD_BY_GEM: { directId: 'int32' },
} as const satisfies Descriptions;

type Garden = typeof garden;
declare module '../Messages.ts' {
  interface Messages extends Garden {}
}
