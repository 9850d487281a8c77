/** The main line of tasks: what a role has reached of its chapter, and what it has taken. */
import { ActivityConst } from '#data/const/ActivityConst';
import { CommonConst } from '#data/const/CommonConst';
import { ServerConst } from '#data/const/ServerConst';
import type { Replies } from '#data/messages/Messages';
import { tables as chapters } from '../../data/tables/fuben/chapters.ts';
import { tables } from '../../data/tables/shop/tasks.ts';
import type { ItemCount } from '../../data/tables/Tables.ts';
import type { Feature } from '../world/Feature.ts';
import { LastTold } from '../world/LastTold.ts';
import { CANNOT_BE_CLAIMED, checkClaim, Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readRow } from '../world/TableRows.ts';
import { award } from './bag.ts';
import { taskRecord, taskRewards } from './TaskProgress.ts';
import { claimTargets, currentTargets } from './targets.ts';

declare module '../world/Role.ts' {
  interface RoleParts {
    /**
     * `claimed` belongs to the current chapter alone and is emptied when the next one begins,
     * while `chest` runs on across chapters.
     */
    tasks: {
      chapter: number;
      /** Tasks of the chapter whose reward was taken; the chapter itself after the last one. */
      claimed: number[];
      isFinished: boolean;
      /** The last chapter whose chest was taken. */
      chest: number;
    };
  }
}

const { SC_TASK_DATA, SC_TASK_DATA_UPDATE } = ServerConst.MESSAGE_ID;
const { CS_GET_TASK_REWARD } = ServerConst.MESSAGE_ID;
const { TASK_COMPLETE, TASK_NEXT, TASK_REWARD_GETTED } = ActivityConst.TASK_STATE;
const { BOX_TASK, TASK_KIND } = ActivityConst;
const { SOURCE_TASK } = CommonConst.ITEM_SOURCE;
const MAIN_LINE = 1;

/**
 * Taken from the message's own type, so that entries built here keep the shape the client is sent.
 */
type Entry = Replies[typeof SC_TASK_DATA]['mainTasks'][number];

/**
 * This is a count of rows, so it names the last chapter only while chapters are numbered from 1
 * without gaps. claimChapter, which steps by one, needs the same.
 */
const LAST_CHAPTER = Object.keys(chapters.TASK_STAGE_FIG).length;

/** In the order of the chapter. */
const tasksOf = (chapter: number): number[] =>
  Object.entries(tables.TASK_FIG)
    .filter(([, row]) => row.chapter === chapter)
    .sort(([, a], [, b]) => a.place - b.place)
    .map(([id]) => Number(id));

function taskEntry(role: Role, taskId: number): Entry {
  return taskRecord(role, taskId, role.state.tasks.claimed.includes(taskId));
}

/** The chapter stands first. */
function mainLine(role: Role): Entry[] {
  const { chapter, chest, isFinished } = role.state.tasks;
  // The chapter is complete once the reward of each of its tasks has been taken; merely finishing
  // them is not enough. A chapter without tasks counts as complete at once.
  const entries = tasksOf(chapter).map(id => taskEntry(role, id));
  const isComplete = entries.every(({ taskState }) => taskState === TASK_REWARD_GETTED);
  const taskState = isFinished ? TASK_REWARD_GETTED : isComplete ? TASK_COMPLETE : TASK_NEXT;
  // In this first entry taskId holds the chapter's number and taskProgress the last chest taken,
  // not a progress count. Code that looks for tasks must skip it.
  return [{ taskId: chapter, taskState, taskProgress: chest }, ...entries];
}

/** As the role's client knows it. */
const told = new LastTold();

function claimTasks(role: Role, ids: readonly number[]): ItemCount[] {
  const { claimed } = role.state.tasks;
  // Without the header, whose taskId is a chapter number and could be mistaken for a task with the
  // same id.
  const ready = mainLine(role).slice(1);
  const isReady = (id: number) =>
    ready.some(({ taskId, taskState }) => taskId === id && taskState === TASK_COMPLETE);
  // A request stands or falls as a whole: it must name at least one task, none of them twice, and
  // only completed ones. The second argument lets checkClaim tell rewards already taken from those
  // not yet earned.
  checkClaim(
    ids.length > 0 && new Set(ids).size === ids.length && ids.every(isReady),
    ids.some(id => claimed.includes(id)),
  );
  claimed.push(...ids);
  return taskRewards(ids);
}

/** The next chapter begins with it. */
function claimChapter(role: Role, ids: readonly number[]): readonly ItemCount[] {
  const { tasks } = role.state;
  const [header] = mainLine(role);
  if (ids.length !== 1 || ids[0] !== tasks.chapter || header?.taskState !== TASK_COMPLETE)
    throw new Refusal(CANNOT_BE_CLAIMED);
  // Read before the chapter moves on, or the rewards of the following chapter would be paid.
  const rewards = readRow('TASK_STAGE_FIG', tasks.chapter)?.rewards ?? [];
  // The last chapter has no successor, so its number and claimed tasks stay. isFinished then turns
  // the header to TASK_REWARD_GETTED, which blocks a second claim.
  if (tasks.chapter === LAST_CHAPTER) tasks.isFinished = true;
  else {
    tasks.chapter++;
    tasks.claimed = [];
  }
  return rewards;
}

/** Chests are taken in order, by whoever has gone beyond their chapter. */
function claimChest(role: Role, ids: readonly number[]): readonly ItemCount[] {
  const { tasks } = role.state;
  // The first chapter with a chest beyond the last one taken. If chapters 3 and 6 had chests and
  // `chest` were 3, this would give 6; after the last chest it is undefined and the claim is
  // refused.
  const [next] = Object.entries(chapters.TASK_STAGE_FIG).flatMap(([id, { chest }]) =>
    chest && Number(id) > tasks.chest ? Number(id) : [],
  );
  // A chest in chapter 6 can be taken from chapter 7 on. isFinished covers a chest in the last
  // chapter, which nobody's chapter number can pass.
  const isBehind = next !== undefined && (tasks.isFinished || tasks.chapter > next);
  if (ids.length !== 1 || ids[0] !== next || !isBehind) throw new Refusal(CANNOT_BE_CLAIMED);
  tasks.chest = next;
  return readRow('TASK_STAGE_FIG', next)?.chest ?? [];
}

/**
 * Each of these checks the request, changes the role's state and returns what is owed, so none may
 * be called just to see whether a claim is possible.
 */
const CLAIMS: Partial<Record<number, (role: Role, ids: readonly number[]) => readonly ItemCount[]>> = {
  [TASK_KIND.MAIN_TASK]: claimTasks,
  [TASK_KIND.ACHIEVE_TASK]: claimTargets,
  [BOX_TASK.TOP_BOX_TASK]: claimChapter,
  [BOX_TASK.BOTTOM_BOX_TASK]: claimChest,
};

const beginning = { chapter: 1, claimed: [], isFinished: false, chest: 0 };

export const tasks = {
  beginner: { tasks: beginning },
  /** The last rewards still wait. */
  veteran: {
    tasks: { ...beginning, chapter: LAST_CHAPTER, claimed: tasksOf(LAST_CHAPTER).slice(0, 2), chest: 3 },
  },

  // The step into a newly added chapter comes before the main line is built, so that the client is
  // shown the new chapter and not the finished one.
  enter(role) {
    const { tasks } = role.state;
    // Whoever had done them all goes on with chapters that have come since.
    if (tasks.isFinished && tasks.chapter < LAST_CHAPTER)
      Object.assign(tasks, { chapter: tasks.chapter + 1, claimed: [], isFinished: false });
    const mainTasks = mainLine(role);
    // Called for its memory, not its answer: what is sent here becomes the state that `answered`
    // compares with.
    told.isNews(role, mainTasks);
    role.send(SC_TASK_DATA, { tasks: currentTargets(role), mainTasks });
  },

  /** Whatever the request was, it may have brought a task further. */
  answered(role) {
    const entries = mainLine(role);
    if (!told.isNews(role, entries)) return;
    // Unlike the targets, the main line is sent whole even if a single entry has changed.
    const mainTasks = entries.map(entry => ({ ...entry, startTime: 0 }));
    role.send(SC_TASK_DATA_UPDATE, { kind: MAIN_LINE, tasks: mainTasks });
  },

  requests: {
    [CS_GET_TASK_REWARD](role, { taskIds, taskType }) {
      // A taskType without a handler yields undefined and is refused below. An empty list of
      // rewards is no refusal, as an empty array is truthy.
      const rewards = CLAIMS[taskType]?.(role, taskIds);
      if (!rewards) throw new Refusal(CANNOT_BE_CLAIMED);
      award(role, rewards, SOURCE_TASK);
    },
  },
} satisfies Feature;
