/** What players can reach while the devils come. */
import { CommonConst } from '#data/const/CommonConst';
import { tables } from '../../data/tables/arena/devilComes.ts';
import { CANNOT_BE_CLAIMED, Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readRow } from '../world/TableRows.ts';
import { devilsOf } from './TheDevil.ts';

/**
 * Works out how far each task is from the role's counters and the world's devil whenever asked, so
 * only the claimed ids need to be stored. flagsOf puts the states of one kind in the order of the
 * rows' places.
 */
const { OPEN, READY, TAKEN } = CommonConst.REWARD_STATE;
export const taskIds = Object.keys(tables.XUKONG_TASK_FIG).map(Number);

export function taskRow(id: number) {
  const row = readRow('XUKONG_TASK_FIG', id);
  if (!row) throw new Refusal(CANNOT_BE_CLAIMED);
  return row;
}

export function stateOfTask({ state, world }: Role, id: number): number {
  const { kind, target } = taskRow(id);
  const { attacks: own, claimed, side } = state.devils;
  if (claimed.includes(id)) return TAKEN;
  const { count, health } = devilsOf(world);
  // The devil that still has health is counted but not beaten: a count of 3 means 2 beaten, or 3
  // once health is 0. Without a side nothing counts.
  const beaten = side ? count - Number(health > 0) : 0;
  return (kind === 1 ? own : beaten) >= target ? READY : OPEN;
}

/**
 * filter makes a new array, so sorting leaves the shared taskIds as they are.
 */
export const flagsOf = (role: Role, kind: number): number[] =>
  taskIds
    .filter(id => taskRow(id).kind === kind)
    .sort((a, b) => taskRow(a).place - taskRow(b).place)
    .map(id => stateOfTask(role, id));
