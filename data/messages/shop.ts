/** Buying in the shops. What was bought comes as changes of the bag and as gained items. */
import type { Descriptions } from './Messages.ts';

export const shop = {
  /** `id` is a row of the goods table. `extra` is 1 for material that a level-up lacks. */
  CS_SHOP_BUY: { id: 'int32', num: 'int32', extra: 'int32' },
} as const satisfies Descriptions;

type Shop = typeof shop;
declare module './Messages.ts' {
  interface Messages extends Shop {}
}
