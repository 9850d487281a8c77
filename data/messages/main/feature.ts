/** The rewards for features that have opened, and the tutorial. */
import type { Descriptions } from '../Messages.ts';

export const feature = {
  /** `sysId` is the id of the feature's preview. */
  CS_FEATURE_GET_REWARD: { sysId: 'int32' },
  /** All previews whose reward was taken, at the entry into the game and after each claim. */
  SC_FEATURE_GET_STATUS: { ids: ['int32'] },

  /** The player has come to this step. */
  CS_UPDATE_GUIDE: { id: 'int32', cid: 'int32' },
} as const satisfies Descriptions;

type Feature = typeof feature;
declare module '../Messages.ts' {
  interface Messages extends Feature {}
}
