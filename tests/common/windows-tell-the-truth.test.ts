/** With any window open, news arrive: it then shows what the same window shows when it is opened anew. */
import { expect, test } from 'vitest';
import { CommonConst } from '#core/const/CommonConst';
import { PackageConst } from '#core/const/PackageConst';
import type { ViewId } from '#core/const/ViewConst';
import { GameGlobal } from '#core/GameGlobal';
import { type DisplayNode, Image, Label } from '#engine';
import { windows } from '#tests/gameWindows';
import { startInWorld } from '#tests/inWorld';
import { sampleOf } from '#tests/sampleOf';
import { BagChange, isPiece } from '../../server/shop/BagChange.ts';
import { readRow } from '../../server/world/TableRows.ts';

const { SOURCE_GM } = CommonConst.ITEM_SOURCE;
const { TYPE_HERO } = PackageConst.ITEM_TYPE;

/** What stays while windows come and go. */
const SCREEN: readonly ViewId[] = ['BATTLE_UI', 'MAIN_UI', 'MAIN_BOTTOM_UI', 'CHAT_BUTTON_VIEW'];
/** They belong to the road into the game, or to games of their own. */
const ELSEWHERE = /CREATE_ROLE|LOGIN|LOADING|^MINI_/;
const ids = (Object.keys(windows) as ViewId[]).filter(id => !SCREEN.includes(id) && !ELSEWHERE.test(id));

/** They play something, and chance has a hand in what grows in the pet's garden. */
const PLAYS: readonly ViewId[] = [
  ...(['ARENA_CROSS_WAR_MATCH', 'BATTLE_DIALOG_UI', 'BATTLE_TO_YUANZHENG_VIEW', 'CREATE_DIALOG_UI'] as const),
  ...(['FUBEN_WIN', 'PET_MAIN_VIEW', 'PRAY_ALTAR_GET_VIEW', 'UNION_NEW_VIEW'] as const),
];

/** Texts and pictures, in their order. Clocks go on meanwhile. */
function seen(node: DisplayNode): string[] {
  if (!node.visible || node.alpha === 0) return [];
  const own =
    node instanceof Label
      ? node.text.replace(/\d+(:\d+)+|\d+ ?秒/g, '…')
      : node instanceof Image
        ? node.source
        : '';
  return [...(own ? [`${node.name}: ${own}`] : []), ...node.nodes.flatMap(seen)];
}

async function startWithThings() {
  const inWorld = await startInWorld({ windows, frameTime: 250 });
  const { game, role } = inWorld;
  const { viewer } = GameGlobal;
  viewer.close('BATTLE_UI', true);
  const pass = async () => {
    for (let i = 0; i < 8; i++) {
      await new Promise(setImmediate);
      game.frames();
    }
  };
  const open = async (id: ViewId) => {
    for (let top = viewer.topViewId(); top && !SCREEN.includes(top); top = viewer.topViewId())
      viewer.close(top, true);
    const view = viewer.open(id, ...sampleOf(id));
    await pass();
    return view?.stage ? view : null;
  };
  const things = Object.entries(role.state.bag)
    .map(([id, count]) => [Number(id), Number(count)] as const)
    .filter(([id, count]) => count > 0 && !isPiece(id) && readRow('ITEM', id)?.type !== TYPE_HERO);
  return { ...inWorld, open, pass, things };
}

/** What an open window shows that it would not show if it was opened now, and the other way round. */
async function staleness(open: (id: ViewId) => Promise<DisplayNode | null>, id: ViewId, view: DisplayNode) {
  const before = seen(view);
  const again = await open(id);
  const now = again ? seen(again) : before;
  const wrong = before.filter(line => !now.includes(line));
  const missing = now.filter(line => !before.includes(line));
  return wrong.length + missing.length > 0 ? { [id]: [...wrong, '→', ...missing] } : {};
}

const PARTS = 4;
const parts = Array.from({ length: PARTS }, (_, part) =>
  ids.filter((id, i) => i % PARTS === part && !PLAYS.includes(id)),
);

test.each(parts.map((part, i) => [i, part] as const))(
  'money and materials come and go: windows %i',
  async (_, part) => {
    const { open, pass, role, things } = await startWithThings();
    const stale = {};
    let isRich = true;
    for (const id of part) {
      const view = await open(id);
      if (!view) continue;
      const change = new BagChange(role, SOURCE_GM);
      (isRich ? change.take(things) : change.add(things)).tell();
      isRich = !isRich;
      await pass();
      // Some end with what they tell of.
      if (view.stage) Object.assign(stale, await staleness(open, id, view));
    }
    expect(stale).toEqual({});
  },
);
