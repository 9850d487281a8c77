/** On a slow line, windows and their pages say nothing that the server hasn't told: what they say at first still holds behind the answer. */
import { expect, test } from 'vitest';
import type { BaseView } from '#core/base/BaseView';
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { type DisplayNode, TabBar } from '#engine';
import { windows } from '#tests/bench/gameWindows';
import { startInWorld } from '#tests/bench/inWorld';
import { seenBelow } from '#tests/players/below';
import { closeWindows, ids, seen } from '#tests/players/openWindows';
import { sampleOf } from '#tests/records/sampleOf';

/**
 * Signs of waiting. They are meant to vanish with the answer, so their going makes nothing untrue.
 */
const SIGN = /读取中|tips_1_png/;

test('what a window says before the answer is true', async () => {
  const { game, settle } = await startInWorld({ windows, delay: 700, frameTime: 50 });
  const { socket, viewer } = GameGlobal;
  viewer.close('BATTLE_UI', true);
  const untrue: Record<string, readonly string[]> = {};
  /** `act` leads to what is looked at. */
  const watch = async (name: string, act: () => BaseView | null | undefined) => {
    const asked = socket.requestCount;
    const view = act();
    // Where nothing was asked, no answer can prove the window wrong.
    if (socket.requestCount === asked || !view?.stage) return;
    // Eight frames of 50 ms make 400 ms: time to draw, yet well before the answer, which takes
    // 700. `setImmediate` lets pending promises run on between the frames.
    for (let i = 0; i < 8; i++) {
      await new Promise(setImmediate);
      game.frames();
    }
    const before = seen(view);
    await settle();
    await settle();
    // A window that has closed meanwhile is compared with itself, and so counts as true.
    const after = view.stage ? seen(view) : before;
    // Lines may be added, but none may go: '0' that turns into '3' is reported as '0'.
    const gone = before.filter(line => !SIGN.test(line) && !after.includes(line));
    if (gone.length > 0) untrue[name] = gone;
  };
  const tap = (node: DisplayNode) => {
    UIUtil.bringIntoSight(node);
    game.frames(2);
    const { x, y } = node.toStage(node.width / 2, node.height / 2);
    game.tapAt(x, y);
  };
  for (const id of ids) {
    closeWindows();
    await settle();
    await watch(id, () => viewer.open(id, ...sampleOf(id)));
    const view = viewer.getView(id);
    if (!view?.stage) continue;
    for (const bar of seenBelow(view).filter(node => node instanceof TabBar)) {
      for (const page of bar.items.keys()) {
        // The selected page was already watched when the window opened. An earlier tap may have
        // taken the bar off the stage, and then its other tabs are passed over.
        const tab = page !== bar.selectedIndex && bar.stage && bar.cellAt(page);
        if (!tab) continue;
        await watch(`${id} ${bar.name} ${page}`, () => {
          tap(tab);
          return viewer.getView(id);
        });
      }
    }
  }
  expect(untrue).toEqual({});
});
