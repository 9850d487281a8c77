/** Tasks and activities. */
import type { Descriptions } from './Messages.ts';

export const activity = {
  CS_GET_TASK_REWARD: { taskType: 'int32', taskIds: ['int32'] },
  CS_YJTB_SHOP_BUY: { buyId: 'int32', buyNum: 'int32' },
} as const satisfies Descriptions;

type Activity = typeof activity;
/**
 * Merging these descriptions into `Messages` lets `Requests` find both records by message id;
 * `taskIds: ['int32']` becomes `number[]` there.
 */
declare module './Messages.ts' {
  interface Messages extends Activity {}
}
