/** What is told once can't be lost: taps beside a window lead from step to step, and close it after the last one. */
import { expect, test } from 'vitest';
import type { ViewId } from '#core/const/ViewConst';
import { carbon } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { windows } from '#tests/bench/gameWindows';
import { startPlay } from '#tests/bench/play';

const PRIZES = Array.from({ length: 3 }, () => ({ itemId: 1001, count: 888 }));

test.each<[ViewId, taps: number, args: readonly unknown[]]>([
  ['BATTLE_TO_YUANZHENG_VIEW', 4, []],
  ['FEATURE_UNLOCK', 2, [[{ name: '护宠' }, { name: '坐骑' }]]],
  ['GET_HERO_SHOW', 2, [[101, 102]]],
  ['PRAY_ALTAR_GET_VIEW', 2, [3, { rewards: PRIZES }]],
])('%s takes %i taps', (id, taps, args) => {
  const game = startPlay({ windows: windows });
  carbon().gotItemsNotice = [[1001, 500]] as never;
  GameGlobal.viewer.open(id, ...(args as never));
  for (let tap = 0; tap < taps; tap++) {
    game.wait(1000);
    expect(GameGlobal.viewer.getView(id), `after ${tap} taps`).toBeDefined();
    game.tapAt(4, 4);
  }
  game.wait(1000);
  expect(GameGlobal.viewer.getView(id)).toBeUndefined();
});
