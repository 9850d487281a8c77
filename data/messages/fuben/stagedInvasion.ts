/** The coming of the devils: stages of several waves, and who has withstood them best. */
import type { Descriptions, Fields } from '../Messages.ts';

/** `round` counts the waves that were beaten; `time` is in seconds. */
export const invasionRun = {
  rank: 'int32',
  roleId: 'int64',
  name: 'string',
  round: 'int32',
  time: 'int32',
} as const satisfies Fields;

/** Of one stage, the best first. */
const runs = { id: 'int32', runs: [invasionRun] } as const satisfies Fields;

export const stagedInvasion = {
  SC_CARBON_INVASION_DATA: {
    timesLeft: 'int32',
    timesBought: 'int32',
    /** `firstRewardState`: 1 once the first victory was rewarded, 2 while that waits. */
    levels: [{ id: 'int32', isClose: 'bool', isQuick: 'bool', firstRewardState: 'uint8' }],
  },
  /** Stages that are not among them are as before. */
  SC_CARBON_INVASION_RANK_DATA: { records: [runs] },
  SC_CARBON_INVASION_RANK_MY: { records: [runs] },

  CS_CARBON_INVASION_QUICK: { id: 'int32' },
  CS_CARBON_INVASION_FIRST: { dupId: 'int32' },
  CS_BUY_MYZZ_TIME: { buyNum: 'int32' },
} as const satisfies Descriptions;

type StagedInvasion = typeof stagedInvasion;
declare module '../Messages.ts' {
  interface Messages extends StagedInvasion {}
}
