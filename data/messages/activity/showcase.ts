/** Treasure boxes that are sold below their price. */
import type { Descriptions } from '../Messages.ts';

export const showcase = {
  /** How often each row of `FAVORABLE_GIFT_FIG` was bought. */
  SC_LURUXYGIFTBAG_INFO: { buys: [{ id: 'int32', times: 'int32' }] },
  CS_BUY_LURUXYGIFTBAG: { id: 'int32' },
} as const satisfies Descriptions;

type Showcase = typeof showcase;
declare module '../Messages.ts' {
  interface Messages extends Showcase {}
}
