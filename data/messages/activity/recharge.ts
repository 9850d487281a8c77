/** Payments. */
import type { Descriptions } from '../Messages.ts';

export const recharge = {
  /** `orderInfo` is JSON text of what is wanted: `itemId`, a row of `RECHARGE_FIG`, and `itemCfg`, the row. */
  CS_RECHARGE: { channelId: 'string', orderInfo: 'string' },
  /** JSON text of a `PayOrder`, which the host takes with what is added of the role. */
  SC_RECHARGE_ORDER_INFO: { order: 'string' },
  /** All products that the player has ever bought. */
  SC_RECHARGE_UPDATE: { ids: ['int32'] },
  SC_VIP_RECHARGE_FLAG: { ids: ['int32'] },
} as const satisfies Descriptions;

type Recharge = typeof recharge;
declare module '../Messages.ts' {
  interface Messages extends Recharge {}
}
