/** On a slow line the hand shows nothing that the player has just done: it waits until the server has answered. */
import { expect, test } from 'vitest';
import { heroes } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { windows } from '#tests/bench/gameWindows';
import { startInWorld } from '#tests/bench/inWorld';
import { goOn, handOf } from '#tests/players/followHand';
import { tables } from '../../data/tables/shop/tasks.ts';

test('a place for which somebody has been chosen', async () => {
  // The delay holds back the server's answers, which opens the gap between choosing a hero and
  // seeing the lineup change.
  const play = await startInWorld({
    windows,
    delay: 1500,
    settings: { isQuiet: true },
    // The lineup is cut to two before the client starts, so there is a free place for the task to
    // lead to.
    role: world => {
      const role = world.rolesOf('veteran')[0];
      if (!role) throw new Error('no veteran');
      role.state.heroes.lineup.length = 2;
      return role;
    },
  });
  const { game, settle } = play;
  const { viewer } = GameGlobal;
  // The task is found by what it leads to, not by its id, so the table can be renumbered.
  const [task = ''] = Object.entries(tables.TASK_FIG).find(([, row]) => row.parts?.[0] === 'freePlace') ?? [];
  viewer.getView('BATTLE_UI')?.leadToTask(Number(task));
  // Follows the hand one step per round until the choice of heroes is on top. After 20 rounds it
  // gives up, and the check below reports where it got stuck.
  for (let i = 0; i < 20 && viewer.topViewId() !== 'HERO_SELECT_SCROLLER'; i++) {
    await settle();
    game.wait(1000);
    goOn(play);
  }
  game.wait(1000);
  expect(viewer.topViewId()).toBe('HERO_SELECT_SCROLLER');
  const before = heroes().lineupHeroMap.length;
  goOn(play);
  const shown: boolean[] = [];
  // Runs until the answer has changed the lineup. The pause after each frame lets pending messages
  // through; without it the loop would never end.
  while (heroes().lineupHeroMap.length === before) {
    game.frames();
    await new Promise(setImmediate);
    const place = viewer.getView('HREO_WIN')?.freePlace;
    if (viewer.topViewId() === 'HREO_WIN')
      shown.push(
        handOf(play)
          ?.lineage()
          .includes(place as never) ?? false,
      );
  }
  // More than 50 looks are required, because an empty list would also contain no true.
  expect([shown.length > 50, shown.includes(true)]).toEqual([true, false]);
});
