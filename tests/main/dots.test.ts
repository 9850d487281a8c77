/** A red dot on the main screen says: there is something to do here, and it can be done. */
import { expect, test } from 'vitest';
import { ArtConst } from '#core/const/ArtConst';
import type { ViewId } from '#core/const/ViewConst';
import { GameGlobal } from '#core/GameGlobal';
import { type DisplayNode, Image } from '#engine';
import { windows } from '#tests/gameWindows';
import { startInWorld } from '#tests/inWorld';

/** What stays while windows come and go. */
const SCREEN: readonly (ViewId | undefined)[] = [
  'BATTLE_UI',
  'MAIN_UI',
  'MAIN_BOTTOM_UI',
  'CHAT_BUTTON_VIEW',
];
/** Whose things glow when they can be taken. */
const GLOWS: readonly (ViewId | undefined)[] = ['LEVEL_FUNDS_VIEW'];
const NEWEST_SERVER = 24;
const NEWCOMER = { account: 'new', server: NEWEST_SERVER, name: '初来乍到', sex: 1, camp: 1, faction: 1 };

const below = (node: DisplayNode): DisplayNode[] =>
  node.visible && node.alpha > 0 ? [node, ...node.nodes.flatMap(below)] : [];

/** What wears a dot. */
const dotted = (node: DisplayNode): DisplayNode[] =>
  below(node).flatMap(one =>
    one instanceof Image && one.source === ArtConst.RED_DOT ? (one.parent ?? []) : [],
  );

const placeOf = (node: DisplayNode): string =>
  node
    .lineage()
    .flatMap(({ name }) => name || [])
    .slice(0, 2)
    .join(' of ');

test.each([
  ['a newcomer on the first day of a server', 1, 5],
  ['a newcomer on the second day', 2, 40],
  ['a newcomer on the third day', 3, 80],
  ['a newcomer on the seventh day', 7, 140],
  ['the veteran', 0, 0],
])('each dot that %s sees leads to something to do, or goes once it was looked at', async (_, day, stage) => {
  const { game, settle, switches } = await startInWorld({
    windows,
    frameTime: 250,
    ...(day && {
      role: world => {
        world.clock.set({ day });
        return world.createRole(NEWCOMER);
      },
    }),
  });
  if (stage) switches.progress({ stage, level: Math.ceil(stage / 3) });
  const { viewer } = GameGlobal;
  const clear = async () => {
    await settle();
    for (let top = viewer.topViewId(); top && !SCREEN.includes(top); top = viewer.topViewId())
      viewer.close(top, true);
    game.frames();
  };
  await clear();
  const deadEnds: string[] = [];
  for (const place of new Set(dotted(game.stage).map(placeOf))) {
    await clear();
    const node = dotted(game.stage).find(one => placeOf(one) === place);
    if (!node) continue;
    const tips = game.tips().length;
    game.tap(node);
    await settle();
    const top = viewer.topViewId();
    const view = top && viewer.getView(top);
    if (view && (dotted(view).length > 0 || GLOWS.includes(top))) continue;
    // What only wants to be seen has been seen now.
    await clear();
    if (dotted(game.stage).some(one => placeOf(one) === place))
      deadEnds.push(`${place}: ${top} ${game.tips().slice(tips)}`);
  }
  expect(deadEnds).toEqual([]);
});
