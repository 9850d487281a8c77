/** Windows that are open while something happens: they then show what the same windows show when they are opened anew. */

import type { ViewId } from '#core/const/ViewConst';
import { GameGlobal } from '#core/GameGlobal';
import { Awaited } from '#core/viewer/Awaited';
import { PackageConst } from '#data/const/PackageConst';
import { type DisplayNode, Image, Label } from '#engine';
import { isPiece } from '../../../server/shop/BagChange.ts';
import type { Role } from '../../../server/world/Role.ts';
import { readRow } from '../../../server/world/TableRows.ts';
import { windows } from '../bench/gameWindows.ts';
import { startInWorld } from '../bench/inWorld.ts';
import { sampleOf } from '../records/sampleOf.ts';

const { TYPE_HERO } = PackageConst.ITEM_TYPE;

/** What stays while windows come and go. */
export const SCREEN: readonly ViewId[] = ['BATTLE_UI', 'MAIN_UI', 'MAIN_BOTTOM_UI', 'CHAT_BUTTON_VIEW'];
/** They belong to the road into the game, or to games of their own. */
const ELSEWHERE = /CREATE_ROLE|LOGIN|LOADING|^MINI_/;
export const ids = (Object.keys(windows) as ViewId[]).filter(
  id => !SCREEN.includes(id) && !ELSEWHERE.test(id),
);

/** All but the main screen's own. */
export function closeWindows(): void {
  const { viewer } = GameGlobal;
  for (let top = viewer.topViewId(); top && !SCREEN.includes(top); top = viewer.topViewId())
    viewer.close(top, true);
}

/**
 * They play something, are complete a moment later or show what their opener has asked for, others come, go and fight in them, or
 * chance has a hand in rivals and in what grows in the pet's garden.
 */
const PLAYS: readonly ViewId[] = [
  ...(['ARENA_CROSS_WAR_MATCH', 'BATTLE_DIALOG_UI', 'BATTLE_TO_YUANZHENG_VIEW', 'BOSS_VIEW'] as const),
  'CARBON_ARENA_VIEW',
  'CREATE_DIALOG_UI',
  ...(['LUCKY_RESULT_SINGLE_VIEW', 'LUCKY_RESULT_VIEW', 'SERVICE_OPEN_RECHARGE'] as const),
  ...(['FUBEN_WIN', 'PET_MAIN_VIEW', 'PRAY_ALTAR_GET_VIEW', 'TEAM_FUBEN_WIN', 'UNION_NEW_VIEW'] as const),
  'UNION_BATTLE_LIST_WIN',
];

/** They come and go with the player. */
const POINTERS = /^(btn_gleam|img_guide_hand)_png$/;
/** Lightning strikes by chance. */
const LIGHTNING = 'flashImg';

/** Texts and pictures, in their order. Clocks go on meanwhile. */
export function seen(node: DisplayNode): string[] {
  // What is on its way comes, or it doesn't: both may look so for a while.
  if (!node.visible || node.alpha === 0 || node instanceof Awaited || node.name === LIGHTNING) return [];
  const own =
    node instanceof Label
      ? node.text.replace(/\d+(:\d+)+|\d+ ?秒/g, '…')
      : node instanceof Image
        ? (node.source ?? '').replace(POINTERS, '')
        : '';
  return [...(own ? [`${node.name}: ${own}`] : []), ...node.nodes.flatMap(seen)];
}

export async function startWithThings(frameTime = 250, level = 0) {
  const inWorld = await startInWorld({
    windows,
    frameTime,
    ...(level && {
      role: world => {
        const role = world.rolesOf('veteran')[0] as Role;
        role.state.player.level = level;
        return role;
      },
    }),
  });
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
    closeWindows();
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
export async function staleness(
  open: (id: ViewId) => Promise<DisplayNode | null>,
  id: ViewId,
  before: readonly string[],
) {
  const again = await open(id);
  const now = again ? seen(again) : before;
  const wrong = before.filter(line => !now.includes(line));
  const missing = now.filter(line => !before.includes(line));
  return wrong.length + missing.length > 0 ? { [id]: [...wrong, '→', ...missing] } : {};
}

const PARTS = 4;
/** Each is a game of its own. */
export const parts = Array.from({ length: PARTS }, (_, part) =>
  ids.filter((id, i) => i % PARTS === part && !PLAYS.includes(id)),
);
