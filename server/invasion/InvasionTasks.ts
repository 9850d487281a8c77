/** What a player can reach in one invasion, and whether he has it already. */
import { CommonConst } from '#data/const/CommonConst';
import { ServerConst } from '#data/const/ServerConst';
import { tables } from '../../data/tables/arena/invasion.ts';
import type { ItemCount } from '../../data/tables/Tables.ts';
import { checkClaim } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';

const { SC_ALIEN_TASK_INFO } = ServerConst.MESSAGE_ID;
const { OPEN, READY, TAKEN } = CommonConst.REWARD_STATE;

/**
 * Table keys are strings. They become numbers here because claimTask and taskState compare ids
 * strictly with the numeric ones in requests and in `claimed`.
 */
const tasks = Object.entries(tables.CROSS_INVADE_TASK_FIG).map(([id, row]) => ({ ...row, id: Number(id) }));

/**
 * A merit task measures the merit gathered in this invasion, any other the count of its deed,
 * where a deed never done counts as 0. TAKEN is tested first, since a fetched task still meets its
 * target.
 */
function taskState({ state: { invasion } }: Role, { deed, id, target }: (typeof tasks)[number]): number {
  const done = deed === 'merit' ? invasion.merit : (invasion.deeds[deed] ?? 0);
  if (invasion.claimed.includes(id)) return TAKEN;
  return done >= target ? READY : OPEN;
}

/**
 * The flags carry no ids: their order is that of the task table.
 */
export const tellTasks = (role: Role): void =>
  role.send(SC_ALIEN_TASK_INFO, { flags: tasks.map(task => taskState(role, task)) });

/** What was reached and not fetched. */
export const unclaimed = (role: Role): ItemCount[] =>
  tasks.filter(task => taskState(role, task) === READY).flatMap(({ rewards }) => rewards);

/** Gives what it brings, or refuses. */
export function claimTask(role: Role, id: number): readonly ItemCount[] {
  const { claimed } = role.state.invasion;
  const task = tasks.find(one => one.id === id);
  checkClaim(task && taskState(role, task) === READY, claimed.includes(id));
  // Noted before the rewards are handed out, so a second request finds the task TAKEN.
  claimed.push(id);
  return task.rewards;
}
