/** The shops. What was bought comes as changes of the bag and as gained items. */
import type { Descriptions } from '../Messages.ts';

/** A row of the goods table, and how many of it the player has bought since its limit began anew. */
const goods = { id: 'int32', num: 'int32' } as const;

export const shop = {
  /** `extra` is 1 for material that a level-up lacks. */
  CS_SHOP_BUY: { id: 'int32', num: 'int32', extra: 'int32' },
  SC_SHOP_DATA: {
    bought: [goods],
    /** What the shop with changing goods has now, and the second at which it changes. */
    changing: [goods],
    refreshTime: 'int32',
  },
  SC_SHOP_BUYDATAUPDATE: goods,
  SC_SHOP_MYSTERYDATAUPDATE: { changing: [goods], refreshTime: 'int32' },

  /** How a payment has ended, for the publisher's page. */
  SC_PAY_RESULT: { result: 'int32', money: 'int32' },
} as const satisfies Descriptions;

type Shop = typeof shop;
declare module '../Messages.ts' {
  interface Messages extends Shop {}
}
