/** Rows that are claimed or bought stay where the player has found them: no other one slips under the finger, not even a payment. */
import { expect, test } from 'vitest';
import type { ViewId } from '#core/const/ViewConst';
import { GameGlobal } from '#core/GameGlobal';
import { Button, List } from '#engine';
import { windows } from '#tests/bench/gameWindows';
import { startInWorld } from '#tests/bench/inWorld';
import { below } from '#tests/players/below';
import { sampleOf } from '#tests/records/sampleOf';

/** They belong to the road into the game, or are games of their own. */
const ELSEWHERE = /^(BATTLE_UI|MAIN_|CHAT_BUTTON)|CREATE_ROLE|LOGIN|LOADING|MINI_|DIALOG/;
const TAKES = /^(buy|claim|get|take)Btn$/;

const takes = (list: List): boolean =>
  below(list.cellAt(0) ?? list).some(node => node instanceof Button && TAKES.test(node.name));

test('in every window', async () => {
  const { settle } = await startInWorld({ windows, frameTime: 250 });
  const { viewer } = GameGlobal;
  const moving = new Set<string>();
  let count = 0;
  for (const id of Object.keys(windows) as ViewId[]) {
    if (ELSEWHERE.test(id)) continue;
    viewer.closeAll();
    const view = viewer.open(id, ...sampleOf(id));
    await settle();
    if (!view?.stage) continue;
    const lists = below(view).filter(node => node instanceof List);
    for (const list of lists) {
      if (list.items.length < 2 || !takes(list)) continue;
      count++;
      const before = [...list.items];
      list.items = [...before].reverse();
      if (list.items.some((row, i) => row !== before[i]))
        moving.add(`${id} ${list.name} ${list.cellAt(0)?.constructor.name}`);
    }
  }
  expect([...moving]).toEqual([]);
  expect(count).toBeGreaterThan(20);
});
