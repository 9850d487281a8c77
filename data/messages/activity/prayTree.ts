/** The tree of prayers. */
import type { Descriptions } from '../Messages.ts';

export const prayTree = {
  CS_PRAY_TREE_INFO: {},
  /** `value` has grown by prayers; `claimed` are rows of the tree's rewards, `marked` places of its prizes. */
  SC_PRAY_TREE_INFO: {
    actId: 'int32',
    endTime: 'int32',
    value: 'int32',
    claimedSteps: ['int32'],
    markedPrizes: ['int32'],
    actionsLeft: 'int32',
  },
  CS_PRAY_TREE_SEND: {},
  CS_GET_PRAY_TREE_REWARD: { stepId: 'int32' },
} as const satisfies Descriptions;

type PrayTree = typeof prayTree;
declare module '../Messages.ts' {
  interface Messages extends PrayTree {}
}
