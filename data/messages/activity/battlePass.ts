/** Battle passes, and the tasks that bring them on. */
import type { Descriptions } from '../Messages.ts';
import { task } from './activity.ts';

export const battlePass = {
  /** `state` 0: it is over. Of each level, 1 stands for a reward that was taken. */
  SC_ZHAN_LING_INFO: {
    actId: 'int32',
    state: 'int32',
    endTime: 'int32',
    exp: 'int32',
    paidPass: 'int32',
    boughtCounts: ['int32'],
    freeTaken: ['int32'],
    paidTaken: ['int32'],
  },
  /** `type` 1 takes the free reward of a level, 2 the paid one; `oneKey` 1 takes all that there is. */
  CS_ZHAN_LING_GET_REWARD: { actId: 'int32', lv: 'int32', type: 'int32', oneKey: 'int32' },
  /** Passes are paid for like all products, so nobody sends it. */
  CS_ZHI_CHONG_GET_REWARD: { actId: 'int32', rechargeId: 'int32' },
  SC_ACT_TASK_DATA: { actId: 'int32', tasks: [{ ...task, startTime: 'int32' }] },
  CS_GET_ACT_TASK_REWARD: { act_id: 'int32', task_ids: ['int32'] },
} as const satisfies Descriptions;

type BattlePass = typeof battlePass;
declare module '../Messages.ts' {
  interface Messages extends BattlePass {}
}
