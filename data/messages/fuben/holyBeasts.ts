/** The forbidden land where players tame holy beasts, and poachers come for them. */
import type { Descriptions, Fields } from '../Messages.ts';

export const holyUnit = { id: 'int32', progress: 'int32' } as const satisfies Fields;

/** Texts with markup. Kinds: 1 a beast was tamed, 2 the land has risen, 3 poachers were beaten. */
export const holyLog = { time: 'int32', kind: 'uint8', params: ['string'] } as const satisfies Fields;

/** How many beasts were tamed since the last ones came; 1 while that can be rewarded. */
const holyState = { stateProgress: 'int32', state: 'uint8' } as const satisfies Fields;

export const holyBeasts = {
  SC_CARBON_HOLY_DATA: {
    level: 'int32',
    bossClearedLevel: 'int32',
    exp: 'int32',
    /** A row of the table that says how wide the areas of the training are. */
    trainAreaId: 'int32',
    trainTimesLeft: 'int32',
    trainTimesBought: 'int32',
    ...holyState,
    /** When other beasts come, in seconds. */
    endTime: 'int32',
    bossId: 'int32',
    bossTimesLeft: 'int32',
    bossTimesBought: 'int32',
    /** Whose land on this server is the highest. */
    leaderName: 'string',
    leaderLevel: 'int32',
    units: [holyUnit],
    claimedBoxes: ['int32'],
  },
  SC_CARBON_HOLY_DATA_UPDATE: holyState,
  SC_CARBON_HOLY_TOP_UPDATE: { name: 'string', level: 'int32' },
  SC_CARBON_HOLY_LOG_UPDATE: { news: [holyLog], own: [holyLog] },

  /** 1 sells trainings, 2 fights with the poachers. */
  CS_CARBON_HOLY_BUY_TIMES: { type: 'uint8', times: 'int32' },
  /** Brings other beasts at once. */
  CS_CARBON_HOLY_REFRESH: {},
  CS_CARBON_HOLY_GET_REWARD: {},
  CS_CARBON_HOLY_BOX_REWARD: { boxId: 'int32' },

  /** Areas are counted from 1. */
  CS_CARBON_HOLY_TRAIN: { id: 'int32', area: 'uint8' },
  SC_CARBON_HOLY_INFO_UPDATE: { ...holyUnit, gain: 'int32', level: 'int32', exp: 'int32' },
  /** The player has closed the training: next time the areas are of other widths. */
  CS_CARBON_HOLY_TRAIN_EXIT: {},
  /** Other beasts have come, so nobody trains the last ones any more. */
  SC_CARBON_HOLY_TRAIN_EXIT: { units: [holyUnit] },
} as const satisfies Descriptions;

type HolyBeasts = typeof holyBeasts;
declare module '../Messages.ts' {
  interface Messages extends HolyBeasts {}
}
