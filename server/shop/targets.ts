/** Long-running aims: of each row of them a role works on one, until it has taken its reward. */
import { ActivityConst } from '#data/const/ActivityConst';
import { ServerConst } from '#data/const/ServerConst';
import type { ItemCount } from '../../data/tables/Tables.ts';
import type { Feature } from '../world/Feature.ts';
import { Memory } from '../world/Memory.ts';
import { CANNOT_BE_CLAIMED, Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readTable } from '../world/TableRows.ts';
import { taskRecord, taskRewards } from './TaskProgress.ts';

declare module '../world/Role.ts' {
  interface RoleParts {
    /** Tasks whose reward was taken. */
    targets: { claimed: number[] };
  }
}

const { GOAL_KIND, TASK_KIND, TASK_STATE } = ActivityConst;
const TARGET = 2;

/**
 * Built once, when the module loads. Within a group the tasks stand in ascending order of id, and
 * that is the order in which a role works through them.
 */
const series = Object.values(GOAL_KIND).map(group =>
  Object.entries(readTable('TASK_FIG'))
    .filter(([, row]) => row.taskType === TASK_KIND.ACHIEVE_TASK && row.group === group)
    .map(([id]) => Number(id)),
);

/** One of each row; the last one when all are done. */
export function currentTargets(role: Role) {
  const { claimed } = role.state.targets;
  return series.flatMap(ids => {
    // With tasks 11, 12 and 13 and only 11 claimed, this gives 12; with all three claimed it stays
    // at 13, which is then passed on as taken. A group without tasks adds nothing.
    const id = ids.find(task => !claimed.includes(task)) ?? ids.at(-1);
    return id === undefined ? [] : taskRecord(role, id, claimed.includes(id), TASK_STATE.TASK_GETTED);
  });
}

export function claimTargets(role: Role, ids: readonly number[]): readonly ItemCount[] {
  const ready = currentTargets(role).filter(({ taskState }) => taskState === TASK_STATE.TASK_COMPLETE);
  const isReady = (id: number) => ready.some(({ taskId }) => taskId === id);
  // One bad id refuses the whole request before anything has changed. A repeated id would
  // otherwise be ready twice and be paid twice.
  if (ids.length === 0 || new Set(ids).size < ids.length || !ids.every(isReady))
    throw new Refusal(CANNOT_BE_CLAIMED);
  // The claim is noted here, but the items are only returned; the request handler for task rewards
  // hands them out.
  role.state.targets.claimed.push(...ids);
  return taskRewards(ids);
}

/** As the role's client knows them. */
const told = new Memory<Role, readonly string[]>();

/**
 * Records are kept as JSON, so that they can be compared by content and not by object identity.
 */
const remember = (role: Role, records: ReturnType<typeof currentTargets>): void =>
  told.set(
    role,
    records.map(record => JSON.stringify(record)),
  );

export const targets = {
  beginner: { targets: { claimed: [] } },

  /** The main line tells them with its own tasks. */
  enter: role => remember(role, currentTargets(role)),

  answered(role) {
    // Claiming a target moves its group to the next one, whose record the client has not seen, so
    // the successor is sent without any call from claimTargets.
    const records = currentTargets(role);
    const known = told.get(role) ?? [];
    const news = records.filter(record => !known.includes(JSON.stringify(record)));
    if (news.length === 0) return;
    // The full set is remembered, not just the news; otherwise the unchanged records would look
    // new after the next request.
    remember(role, records);
    for (const record of news)
      role.send(ServerConst.MESSAGE_ID.SC_TASK_DATA_UPDATE, {
        kind: TARGET,
        tasks: [{ ...record, startTime: 0 }],
      });
  },
} satisfies Feature;
