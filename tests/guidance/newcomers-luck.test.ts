/** The main line asks for more and more heroes, and draws bring them: no luck may keep a newcomer waiting for one. */
import { expect, test } from 'vitest';
import { ActivityConst } from '#data/const/ActivityConst';
import { CommonConst } from '#data/const/CommonConst';
import { RECRUIT_TICKET } from '#data/const/items';
import { RecruitConst } from '#data/const/RecruitConst';
import { ServerConst } from '#data/const/ServerConst';
import { NEWCOMER } from '#tests/players/newcomer';
import { award } from '../../server/shop/bag.ts';
import { recruit } from '../../server/shop/recruit.ts';
import { Features } from '../../server/world/Features.ts';
import type { Role } from '../../server/world/Role.ts';
import { readRow, rowsOf } from '../../server/world/TableRows.ts';
import { World } from '../../server/world/World.ts';

const { CS_HERO_RECRUIT } = ServerConst.MESSAGE_ID;
const { SOURCE_TASK } = CommonConst.ITEM_SOURCE;
const { PLACED } = ActivityConst.TASK_COUNT;

/** So many heroes fight, and the main line asks for no more. */
const PLACES = 6;

const world = new World({ features: await Features.load(), secret: '', log: () => {} });

const tasks = rowsOf('TASK_FIG')
  .flatMap(([, { chapter = 0, counts, place = 0, rewardId, target }]) =>
    chapter ? { chapter, place, rewardId, needed: counts === PLACED ? target : 0 } : [],
  )
  .sort((a, b) => a.chapter - b.chapter || a.place - b.place);
const lastNeed = tasks.findIndex(({ needed }) => needed === PLACES);

/** One draw is free at first; all others take tickets, as jade is spent by one's own choice. */
function drawAll(role: Role): void {
  const { bag, recruit: draws } = role.state;
  while (draws.freeAt === 0 || bag[RECRUIT_TICKET])
    recruit.requests[CS_HERO_RECRUIT](role, { type: RecruitConst.DRAW.ONE });
}

/** The tasks for which there were too few heroes, though all rewards before them were taken. */
function waitsOf(role: Role): string[] {
  return tasks.slice(0, lastNeed + 1).flatMap(({ chapter, needed, place, rewardId }, i) => {
    const before = tasks[i - 1]?.chapter ?? chapter;
    if (before < chapter) {
      const { chest = [], rewards = [] } = readRow('TASK_STAGE_FIG', before) ?? {};
      award(role, [...rewards, ...chest], SOURCE_TASK);
    }
    drawAll(role);
    const heroes = new Set(role.state.heroes.all.map(({ configId }) => configId));
    award(role, readRow('DROP_FIG', rewardId)?.rewards ?? [], SOURCE_TASK);
    return heroes.size < needed ? [`${chapter}-${place + 1}: ${heroes.size} of ${needed}`] : [];
  });
}

test('of a thousand newcomers, each with his own luck, none waits for a hero', () => {
  const waits = Array.from({ length: 1000 }, (_, i) =>
    waitsOf(world.createRole({ ...NEWCOMER, account: `new${i}`, name: `新${i}` })),
  );
  expect(waits.filter(tasks => tasks.length > 0)).toEqual([]);
});
