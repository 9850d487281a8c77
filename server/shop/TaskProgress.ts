/** How far a role is with what the row of a task asks for. */
import { ActivityConst } from '#data/const/ActivityConst';
import { BuildConst } from '#data/const/BuildConst';
import { DEED } from '../../data/tables/activity/Deeds.ts';
import type { TaskCount } from '../../data/tables/shop/Aims.ts';
import type { RowOf } from '../../data/tables/Tables.ts';
import { deedsSoFar } from '../activity/deeds.ts';
import { ladder } from '../arena/arena.ts';
import { lineupOf } from '../hero/HeroRoster.ts';
import type { Role } from '../world/Role.ts';
import { readRow } from '../world/TableRows.ts';
import type { Piece } from './BagChange.ts';

const { TASK_COUNT, TASK_STATE } = ActivityConst;
/** Of those who have no place yet. */
const LAST = 9999;

/**
 * The greatest value among the worn pieces. The leading 0 answers for a role that wears nothing,
 * and a field missing from the partial `info` counts as 0 too: levels 3, none and 7 give 7.
 */
const furthest = (worn: Readonly<Record<number, Piece>>, reached: (piece: Piece) => number | undefined) =>
  Math.max(0, ...Object.values(worn).map(piece => reached(piece) ?? 0));

/**
 * The `Record` type demands an entry for each `TaskCount`, so a new kind of count won't compile
 * without one. Entries read the role as it is now, so some can fall again, such as `PLACED` when
 * the line-up shrinks.
 */
const COUNTS: Record<TaskCount, (role: Role) => number> = {
  [TASK_COUNT.LEVEL]: ({ state }) => state.player.level,
  [TASK_COUNT.HERO_LEVEL]: ({ state }) => Math.max(...state.heroes.all.map(({ level }) => level)),
  [TASK_COUNT.STAGE]: ({ state }) => state.campaign.stage,
  [TASK_COUNT.EARNINGS]: role => deedsSoFar(role)[DEED.EARNINGS] ?? 0,
  [TASK_COUNT.JOURNEYS]: role => deedsSoFar(role)[DEED.JOURNEY] ?? 0,
  [TASK_COUNT.PREVIEWS]: ({ state }) => state.features.claimed.length,
  [TASK_COUNT.TOWER]: ({ state }) => state.tower.floor,
  [TASK_COUNT.HALL]: ({ state }) => state.buildings[BuildConst.BUILD_KIND.MAIN]?.level ?? 0,
  [TASK_COUNT.EQUIPMENT]: ({ state }) => furthest(state.equipment.worn, ({ info }) => info.level),
  [TASK_COUNT.REFINED]: ({ state }) => furthest(state.equipment.worn, ({ info }) => info.refine),
  [TASK_COUNT.CAST]: ({ state }) => furthest(state.equipment.worn, ({ info }) => info.star),
  // Two maxima, one inside the other: the best gem of each piece, then the best piece. Gems of 2
  // and 5 in one piece and 4 in another give 5, not a sum.
  [TASK_COUNT.GEMS]: ({ state }) =>
    furthest(state.equipment.worn, ({ info }) => Math.max(0, ...(info.gems ?? []).map(({ value }) => value))),
  // An entry at level 0 is not counted.
  [TASK_COUNT.TECHNIQUES]: ({ state }) =>
    Object.values(state.techniques).filter(({ level }) => level > 0).length,
  [TASK_COUNT.FORMATIONS]: ({ state }) => Math.max(0, ...state.formations.all.map(({ level }) => level)),
  [TASK_COUNT.FATE_STARS]: ({ state }) => Object.keys(state.gear.fateStar).length,
  [TASK_COUNT.TALISMANS]: ({ state }) => Object.keys(state.gear.talisman).length,
  [TASK_COUNT.SOULS]: ({ state }) => Object.keys(state.gear.soul).length,
  [TASK_COUNT.WEAPONS]: ({ state }) => furthest(state.gear.artifact, ({ info }) => info.level),
  [TASK_COUNT.MOUNTS]: ({ state }) => furthest(state.gear.mount, ({ info }) => info.level),
  [TASK_COUNT.POSTED]: ({ state }) => Object.keys(state.garrison).length,
  [TASK_COUNT.GARRISON]: ({ state }) => state.buildings[BuildConst.BUILD_KIND.HIRE]?.level ?? 0,
  // A yes or no as a number: 0 stays 0 and any positive `current` becomes 1, so a target of 1 fits
  // whichever formation it is.
  [TASK_COUNT.ARRAYED]: ({ state }) => Math.sign(state.formations.current),
  // `||` and not `??`, since a 0 here means no place and must fall through. Smaller is better for
  // this count alone, and `isReached` compares with `<`: a target of 101 is met at place 100 but
  // not at 101, and `LAST` fails any target up to 9999.
  [TASK_COUNT.ARENA]: role => role.state.arena.best || ladder.rankOf(role) || LAST,
  [TASK_COUNT.PLACED]: ({ state }) => state.heroes.lineup.length,
  [TASK_COUNT.PLACED_LEVELS]: role => lineupOf(role).reduce((sum, { level }) => sum + level, 0),
  [TASK_COUNT.STARS]: role => Math.max(...lineupOf(role).map(({ star }) => star)),
  [TASK_COUNT.BREAKS]: role => Math.max(...lineupOf(role).map(({ breakLevel }) => breakLevel)),
};

type TaskRow = RowOf<'TASK_FIG'>;

/**
 * `counts` goes before `deed`: a row with both is measured by `counts` alone, and one with neither
 * stays at 0.
 */
export function progressOf(role: Role, { counts, deed }: TaskRow): number {
  if (counts) return COUNTS[counts](role);
  return deed ? (deedsSoFar(role)[deed] ?? 0) : 0;
}

/** Places are the better the smaller they are. */
export const isReached = ({ counts, target }: TaskRow, progress: number): boolean =>
  counts === TASK_COUNT.ARENA ? progress < target : progress >= target;

/** As clients are told. `open` is the state of a task that is neither done nor paid. */
export function taskRecord(
  role: Role,
  taskId: number,
  isClaimed: boolean,
  open: number = TASK_STATE.TASK_NEXT,
) {
  // An unknown task gets progress 0 and is never done, so it is told as claimed or `open`.
  const row = readRow('TASK_FIG', taskId);
  const taskProgress = row ? progressOf(role, row) : 0;
  const isDone = row !== undefined && isReached(row, taskProgress);
  // Claimed is asked first: progress is counted anew each time, and a paid task must not open
  // again when it falls.
  const taskState = isClaimed ? TASK_STATE.TASK_REWARD_GETTED : isDone ? TASK_STATE.TASK_COMPLETE : open;
  return { taskId, taskState, taskProgress };
}

/**
 * Rewards are strung together in the order of the tasks. An item that two tasks give is listed
 * twice, not summed.
 */
export const taskRewards = (tasks: readonly number[]) =>
  tasks.flatMap(id => readRow('DROP_FIG', readRow('TASK_FIG', id)?.rewardId ?? 0)?.rewards ?? []);
