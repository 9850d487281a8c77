/** Rewards for the stages of the campaign that players reach; ids are rows of `SHOW_TARGET_FIG`. */
import type { Descriptions } from '../Messages.ts';

export const stageTasks = {
  SC_TASK_INFO: { claimable: ['int32'], claimed: ['int32'] },
  SC_TASK_CAN_GET_LIST_UPDATE: { ids: ['int32'] },
  CS_REQUEST_TASK_AWARD: { id: 'int32' },
  SC_TASK_GETTED_LIST_UPDATE: { id: 'int32' },
} as const satisfies Descriptions;

type StageTasks = typeof stageTasks;
declare module '../Messages.ts' {
  interface Messages extends StageTasks {}
}
