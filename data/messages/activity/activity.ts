/** Tasks and activities. */
import type { Descriptions } from '../Messages.ts';

/** `taskState` is one of `ActivityConst.TASK_STATE`. */
export const task = { taskId: 'int32', taskState: 'int32', taskProgress: 'int32' } as const;

export const activity = {
  /** All activities of the player's server; `state` 1 runs. Times are seconds. */
  SC_ALL_ACT_STATUS: {
    activities: [{ actId: 'int32', state: 'int32', startTime: 'int32', endTime: 'int32' }],
  },
  /** The current task of each group with targets; the main line begins with its chapter. */
  SC_TASK_DATA: { tasks: [task], mainTasks: [task] },
  /** `kind` 1: the whole main line; else one task with a target. Times are seconds. */
  SC_TASK_DATA_UPDATE: { kind: 'int32', tasks: [{ ...task, startTime: 'int32' }] },
  CS_GET_TASK_REWARD: { taskType: 'int32', taskIds: ['int32'] },
} as const satisfies Descriptions;

type Activity = typeof activity;
declare module '../Messages.ts' {
  interface Messages extends Activity {}
}
