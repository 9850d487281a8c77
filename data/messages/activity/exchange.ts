/** What is exchanged for the tokens of activities. */
import type { Descriptions } from '../Messages.ts';

export const exchange = {
  /** How often each row of `EXCHANGEACT_FIG` was exchanged. */
  SC_LIMITEXCHANGE_INFOCOM: { actId: 'int32', counts: [{ id: 'int32', count: 'int32' }] },
  CS_EXCHANGE_GOODSCOM: { id: 'int32', count: 'int32' },
} as const satisfies Descriptions;

type Exchange = typeof exchange;
declare module '../Messages.ts' {
  interface Messages extends Exchange {}
}
