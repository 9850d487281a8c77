/** With any window open, news arrive: it then shows what the same window shows when it is opened anew. */
import { expect, test, vi } from 'vitest';
import { CommonConst } from '#core/const/CommonConst';
import { PackageConst } from '#core/const/PackageConst';
import type { ViewId } from '#core/const/ViewConst';
import { changed } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { type DisplayNode, Image, Label, List } from '#engine';
import { windows } from '#tests/gameWindows';
import { startInWorld } from '#tests/inWorld';
import { sampleOf } from '#tests/sampleOf';
import { BagChange, isPiece } from '../../server/shop/BagChange.ts';
import type { Role } from '../../server/world/Role.ts';
import { readRow, readTable } from '../../server/world/TableRows.ts';

const { SOURCE_GM } = CommonConst.ITEM_SOURCE;
const { TYPE_HERO } = PackageConst.ITEM_TYPE;

/** What stays while windows come and go. */
const SCREEN: readonly ViewId[] = ['BATTLE_UI', 'MAIN_UI', 'MAIN_BOTTOM_UI', 'CHAT_BUTTON_VIEW'];
/** They belong to the road into the game, or to games of their own. */
const ELSEWHERE = /CREATE_ROLE|LOGIN|LOADING|^MINI_/;
const ids = (Object.keys(windows) as ViewId[]).filter(id => !SCREEN.includes(id) && !ELSEWHERE.test(id));

/** They play something, others come, go and fight in them, or chance has a hand in rivals and in what grows in the pet's garden. */
const PLAYS: readonly ViewId[] = [
  ...(['ARENA_CROSS_WAR_MATCH', 'BATTLE_DIALOG_UI', 'BATTLE_TO_YUANZHENG_VIEW', 'BOSS_VIEW'] as const),
  'CARBON_ARENA_VIEW',
  'CREATE_DIALOG_UI',
  ...(['FUBEN_WIN', 'PET_MAIN_VIEW', 'PRAY_ALTAR_GET_VIEW', 'TEAM_FUBEN_WIN', 'UNION_NEW_VIEW'] as const),
];

/** They come and go with the player. */
const POINTERS = /^(btn_gleam|img_guide_hand)_png$/;

/** Texts and pictures, in their order. Clocks go on meanwhile. */
function seen(node: DisplayNode): string[] {
  if (!node.visible || node.alpha === 0) return [];
  const own =
    node instanceof Label
      ? node.text.replace(/\d+(:\d+)+|\d+ ?秒/g, '…')
      : node instanceof Image
        ? (node.source ?? '').replace(POINTERS, '')
        : '';
  return [...(own ? [`${node.name}: ${own}`] : []), ...node.nodes.flatMap(seen)];
}

async function startWithThings(frameTime = 250, level = 0) {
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
async function staleness(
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

/**
 * A value or a place for one that nobody has filled, and what is written otherwise: 12级, 8服 云中君, 05-01 08:00,
 * 20:00～21:00.
 */
const ODD = /undefined|NaN|\{\d+\}|\bLv\b|\[\d+\]\p{Script=Han}|月\d+日 ?…|… ?[-－—~至到] ?…|\d点[至到]/iu;

const PARTS = 4;
const parts = Array.from({ length: PARTS }, (_, part) =>
  ids.filter((id, i) => i % PARTS === part && !PLAYS.includes(id)),
);

test.each(parts.map((part, i) => [i, part] as const))(
  'money and materials come and go: windows %i',
  async (_, part) => {
    const { open, pass, role, things } = await startWithThings();
    const stale = {};
    const odd: string[] = [];
    let isRich = true;
    for (const id of part) {
      const view = await open(id);
      if (!view) continue;
      odd.push(...seen(view).flatMap(line => (ODD.test(line) ? [`${id} ${line}`] : [])));
      const change = new BagChange(role, SOURCE_GM);
      (isRich ? change.take(things) : change.add(things)).tell();
      isRich = !isRich;
      await pass();
      // Some end with what they tell of.
      if (view.stage) Object.assign(stale, await staleness(open, id, seen(view)));
    }
    expect(odd).toEqual([]);
    expect(stale).toEqual({});
  },
);

test('a level is called alike by the table and by the windows that write it themselves', () => {
  const names = Object.entries(readTable('LEVEL_EXP_FIG')).flatMap(([level, row]) =>
    [row.levelName1, row.levelName2].filter(name => name !== `${level}级`),
  );
  expect(names).toEqual([]);
});

/** Tabs and lists of which one entry is chosen. */
const choices = (node: DisplayNode): List[] =>
  node.visible
    ? [...(node instanceof List && node.selectedIndex >= 0 ? [node] : []), ...node.nodes.flatMap(choices)]
    : [];

test('what the player has chosen stays when news arrive', async () => {
  const { open, pass } = await startWithThings();
  const lost: string[] = [];
  for (const id of ids) {
    const view = await open(id);
    for (const list of view ? choices(view) : []) {
      if (!list.stage || list.items.length < 2) continue;
      list.selectedIndex = list.selectedIndex === 0 ? 1 : 0;
      list.emit('change');
      // Some can't be chosen yet.
      const chosen = list.selectedIndex;
      changed();
      await pass();
      if (list.stage && list.selectedIndex !== chosen) lost.push(`${id}.${list.name}`);
    }
  }
  expect(lost).toEqual([]);
});

/** Boards show how things stood when they were asked for; the others what their samples tell the client, and no server. */
const OF_THEIR_OWN: readonly ViewId[] = ['RANK_UI', 'SPECIAL_GIFT_VIEW', 'UNIVERSE_JOB_VIEW', 'UNIVERSE_WIN'];

test.each(parts.map((part, i) => [i, part] as const))(
  'the line is lost, and the player rises: windows %i',
  async (_, part) => {
    let level = 100;
    const { loseLine, open, pass, switches } = await startWithThings(250, level);
    const stale = {};
    for (const id of part.filter(one => !OF_THEIR_OWN.includes(one))) {
      const view = await open(id);
      if (!view) continue;
      await loseLine(100);
      await pass();
      switches.progress({ level: ++level });
      await pass();
      if (view.stage) Object.assign(stale, await staleness(open, id, seen(view)));
    }
    expect(stale).toEqual({});
  },
);

/** Chance or other people have a hand in them, or they end by themselves. */
const RESTLESS: readonly ViewId[] = [
  ...(['ALERT_UI', 'BOSS_VIEW', 'CARBON_ARENA_VIEW', 'FEATURE_UNLOCK', 'MONSTER_VIEW'] as const),
  ...(['RECRUIT_GET_HERO_CARD_UI', 'RECRUIT_GET_HERO_UI', 'UNION_BASEINFO_VIEW', 'UNIVERSE_WIN'] as const),
  ...(['GET_HERO_SHOW', 'HERO_AWARK_SUCCESS', 'HERO_GODS_STAR_SUCCESS_VIEW', 'RECRUIT_HERO_FULL'] as const),
  ...(['REDBAG_POP', 'UNION_WIN', 'UNIVERSE_JOB_VIEW'] as const),
];

test.each(parts.map((part, i) => [i, part] as const))(
  'a new week begins, and festivals end: windows %i',
  async (_, part) => {
    const { game, open, switches } = await startWithThings(16);
    const { viewer } = GameGlobal;
    // Frames with so many windows take long; to hear the server needs none.
    const hear = async () => {
      for (let i = 0; i < 300; i++) {
        await new Promise(setImmediate);
        vi.advanceTimersByTime(1);
      }
      game.frames(2);
    };
    const steady = part.filter(id => !RESTLESS.includes(id));
    for (const id of steady) viewer.open(id, ...sampleOf(id));
    await hear();
    switches.clock({ weekday: 1, time: '00:00' });
    // Clocks tick, windows ask anew, and then for whom they show.
    for (let i = 0; i < 4; i++) {
      await hear();
      vi.advanceTimersByTime(1000);
    }
    await hear();
    // What is over goes once the player has read so.
    for (let i = 0; i < 20; i++) viewer.getView('ALERT_UI')?.onConfirmTap();
    const before = steady.flatMap(id => {
      const view = viewer.getView(id);
      return view?.isShown ? [{ id, lines: seen(view) }] : [];
    });
    expect(before.length).toBeGreaterThan(steady.length / 3);
    const stale = {};
    for (const { id, lines } of before) Object.assign(stale, await staleness(open, id, lines));
    expect(stale).toEqual({});
  },
);
