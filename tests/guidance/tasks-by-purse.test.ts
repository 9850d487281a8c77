/**
 * Players who have just come to a task of the main line, with a full purse or an empty one, go where the hand points. It stays
 * until the task has moved, or until a word has said what it waits for.
 */
import { expect, test } from 'vitest';
import { GameGlobal } from '#core/GameGlobal';
import { ActivityConst } from '#data/const/ActivityConst';
import { COIN, HERO_EXP, JADE, SPIRIT_WATER } from '#data/const/items';
import { barrierToTask } from '#game/ctrl/jump/barrierToTask';
import { windows } from '#tests/bench/gameWindows';
import { startInWorld } from '#tests/bench/inWorld';
import { COMPANIONS, dressed, followHand } from '#tests/players/followHand';
import { NEWCOMER } from '#tests/players/newcomer';
import { DEED } from '../../data/tables/activity/Deeds.ts';
import { tables } from '../../data/tables/shop/tasks.ts';
import { openMore } from '../../server/account/openFeatures.ts';
import { grownRoster } from '../../server/hero/heroes.ts';
import { taskRecord } from '../../server/shop/TaskProgress.ts';

const { TASK_COUNT } = ActivityConst;
/** Where the game has opened, and the first stages are long won. */
const FIRST_CHAPTER = 5;
/** Who lacks something may climb a whole tower for it. */
const MOST_STEPS = 90;
/** Looks without a hand until the player is at a loss. */
const PATIENCE = 8;

const PURSES = {
  full: { [COIN]: 5_000_000, [HERO_EXP]: 5_000_000, [JADE]: 20_000, [SPIRIT_WATER]: 2_000_000 },
  empty: { [COIN]: 0, [HERO_EXP]: 0, [JADE]: 0, [SPIRIT_WATER]: 0 },
};

/** What comes by itself with time. */
const PATIENT = /游历满一分钟/;

interface Case {
  readonly name: string;
  readonly id: number;
  readonly chapter: number;
  readonly stage: number;
}

/** One of each kind, at the stage at which it comes. */
function eachKind(): Case[] {
  const kinds = new Map<string, Case>();
  let stage = 1;
  const inOrder = Object.entries(tables.TASK_FIG).sort(
    ([, a], [, b]) => (a.chapter ?? 0) - (b.chapter ?? 0) || (a.place ?? 0) - (b.place ?? 0),
  );
  for (const [id, { chapter = 0, counts, deed, target }] of inOrder) {
    const [names, value] = counts ? [TASK_COUNT, counts] : [DEED, deed];
    const name = Object.entries(names).find(([, one]) => one === value)?.[0] ?? '';
    const known = kinds.get(name);
    if (!known || known.chapter < FIRST_CHAPTER) kinds.set(name, { name, id: Number(id), chapter, stage });
    if (counts === TASK_COUNT.STAGE) stage = target;
  }
  return [...kinds.values()];
}

test.each(eachKind().flatMap(one => (['full', 'empty'] as const).map(purse => ({ ...one, purse }))))(
  '$name with a purse that is $purse',
  async ({ chapter, id, purse, stage }) => {
    const level = Math.ceil(stage / 3);
    const play = await startInWorld({
      windows,
      frameTime: 250,
      role: world => {
        world.clock.set({ day: 8 });
        const others = Object.entries(tables.TASK_FIG).filter(([, one]) => one.chapter === chapter);
        const role = world.createRole({
          ...NEWCOMER,
          equipment: dressed(Math.max(1, level - 3)),
          heroes: grownRoster(Math.max(1, level - 3), COMPANIONS),
          player: { level },
          campaign: { stage, progress: 0 },
        });
        role.state.tasks.chapter = chapter;
        role.state.tasks.claimed = others.map(([other]) => Number(other)).filter(other => other !== id);
        Object.assign(role.state.bag, PURSES[purse]);
        openMore(role);
        role.state.features.news = [];
        return role;
      },
    });
    const { game, role, settle, switches } = play;
    switches.progress({ stage });
    await settle();
    const { viewer } = GameGlobal;
    for (let top = viewer.topViewId(); top && top !== 'BATTLE_UI'; top = viewer.topViewId())
      viewer.close(top, true);
    game.wait(1000);

    const before = taskRecord(role, id, false);
    const hasMoved = () => {
      const { taskProgress, taskState } = taskRecord(role, id, false);
      return taskProgress > before.taskProgress || taskState !== before.taskState;
    };
    const word = barrierToTask(id)?.text;
    viewer.getView('BATTLE_UI')?.leadToTask(id);
    if (word) {
      expect(game.tips()).toContain(word);
      return;
    }
    const way: string[] = [];
    const isThere = () => hasMoved() || barrierToTask(id) !== undefined;
    await followHand(play, { steps: MOST_STEPS, patience: PATIENCE, way, isThere });
    expect(isThere(), way.join(' > ')).toBe(true);
    // Nothing is refused again and again on the way.
    const tips = game.tips().filter(tip => !PATIENT.test(tip));
    expect(tips.filter((tip, i) => tips.indexOf(tip) < i)).toEqual([]);
  },
);
