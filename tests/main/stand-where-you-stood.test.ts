/** After a lost line the player stands where he stood: in the same windows, with what he had chosen, typed and scrolled to. */
import { expect, test } from 'vitest';
import type { ViewId } from '#core/const/ViewConst';
import { GameGlobal } from '#core/GameGlobal';
import { type DisplayNode, Group, List, Scroller, TextInput } from '#engine';
import { windows } from '#tests/gameWindows';
import { startInWorld } from '#tests/inWorld';
import { sampleOf } from '#tests/sampleOf';

/** What stays while windows come and go, and what belongs to the road into the game or to games of their own. */
const ELSEWHERE = /^BATTLE_UI$|^MAIN_|^CHAT_BUTTON|CREATE_ROLE|LOGIN|LOADING|^MINI_/;
const ids = (Object.keys(windows) as ViewId[]).filter(id => !ELSEWHERE.test(id));
const PARTS = 4;
const parts = Array.from({ length: PARTS }, (_, part) => ids.filter((_, i) => i % PARTS === part));

const shown = (node: DisplayNode): DisplayNode[] =>
  node.visible ? [node, ...node.nodes.flatMap(shown)] : [];

/** As a player would: another tab, another hero, some words, a way down the list. */
function useAll(view: DisplayNode): void {
  for (const node of shown(view)) {
    if (!node.stage) continue;
    if (node instanceof List && node.selectedIndex >= 0 && node.items.length > 1) {
      node.selectedIndex = node.selectedIndex === 0 ? 1 : 0;
      node.emit('change');
    }
    if (node instanceof TextInput) {
      node.emit('focus');
      node.text = '3';
    }
    if (node instanceof Scroller && node.viewport)
      node.viewport.scrollY = Math.min(10, Math.max(0, node.viewport.contentHeight - node.height));
  }
}

/** What is chosen, typed and scrolled. */
const usage = (view: DisplayNode): string[] =>
  shown(view).flatMap(node => {
    if (node instanceof List && node.selectedIndex >= 0) return `${node.name} chosen ${node.selectedIndex}`;
    if (node instanceof TextInput) return `${node.name} typed ${node.text}`;
    return node instanceof Group && node.scrollY > 0 ? `${node.name} scrolled ${node.scrollY}` : [];
  });

test.each(parts.map((part, i) => [i, part] as const))('windows %i', async (_, part) => {
  const { game, loseLine } = await startInWorld({ windows, frameTime: 250 });
  const { viewer } = GameGlobal;
  const pass = async () => {
    for (let i = 0; i < 8; i++) {
      await new Promise(setImmediate);
      game.frames();
    }
  };
  const open = () => viewer.listViews().flatMap(({ viewId }) => viewId ?? []);
  const lost: Record<string, unknown> = {};
  let isShort = false;
  for (const id of part) {
    viewer.closeAll(null, ['BATTLE_UI']);
    const view = viewer.open(id, ...sampleOf(id));
    await pass();
    if (!view?.stage) continue;
    useAll(view);
    await pass();
    if (!view.stage) continue;
    const before = [open(), usage(view)];
    isShort = !isShort;
    await loseLine(isShort ? 100 : 8000);
    await pass();
    const after = [open(), view.stage ? usage(view) : 'gone'];
    if (JSON.stringify(after) !== JSON.stringify(before)) lost[id] = { before, after };
  }
  expect(lost).toEqual({});
});
