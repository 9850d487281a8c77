/** Gifts of which players choose a part themselves. `childId` is a row of `CUSTOM_GIFT_FIG`. */
import type { Descriptions } from '../Messages.ts';

const item = { itemId: 'int32', count: 'int32' } as const;

export const customGifts = {
  SC_CUSTOM_GIFT_INFO: {
    actId: 'int32',
    gifts: [
      {
        childId: 'int32',
        buyCount: 'int32',
        buyLimit: 'int32',
        /** One was bought and not taken. */
        canClaim: 'bool',
        fixedItems: [item],
        slotPools: [{ items: [item] }],
        /** One for each slot, or none. */
        chosenItems: [item],
      },
    ],
  },
  CS_CHOOSE_CUSTOM_GIFT: { actId: 'int32', childId: 'int32', chooseItem: [item] },
  SC_CHOOSE_CUSTOM_GIFT_RESPONSE: { actId: 'int32', childId: 'int32', chosenItems: [item] },
  SC_RECHARGE_CUSTOM_GIFT_RESPONSE: {
    actId: 'int32',
    childId: 'int32',
    buyCount: 'int32',
    canClaim: 'bool',
  },
  CS_CUSTOM_GIFT_GET_REWARD: { actId: 'int32', childId: 'int32' },
  /** `result` 1: it was taken. */
  SC_CUSTOM_GIFT_GET_REWARD_RESPONSE: { actId: 'int32', childId: 'int32', result: 'int32' },
} as const satisfies Descriptions;

type CustomGifts = typeof customGifts;
declare module '../Messages.ts' {
  interface Messages extends CustomGifts {}
}
