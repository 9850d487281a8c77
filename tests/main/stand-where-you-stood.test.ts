/** After a lost line the player stands where he stood: in the same windows, with what he had chosen, typed and scrolled to. */
import { describe, expect, test, vi } from 'vitest';
import { MessageConst } from '#core/const/MessageConst';
import type { ViewId } from '#core/const/ViewConst';
import { arenaCtrl, carbon, carbonCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import type { ViewOf } from '#core/GameViewer';
import { ifNew, tell } from '#core/news';
import { ArenaConst } from '#data/const/ArenaConst';
import { CarbonConst } from '#data/const/CarbonConst';
import { ChatConst } from '#data/const/ChatConst';
import { GameConst } from '#data/const/GameConst';
import { ServerConst } from '#data/const/ServerConst';
import { type Button, type DisplayNode, Group, type ItemRenderer, List, Scroller, TextInput } from '#engine';
import type { FightHeroData } from '#game/model/hero/FightHeroData';
import { windows } from '#tests/bench/gameWindows';
import { startInWorld } from '#tests/bench/inWorld';
import { FakeWebSocket } from '#tests/bench/sockets';
import { sampleOf } from '#tests/records/sampleOf';
import { findHero } from '../../server/hero/HeroRoster.ts';
import { type Guest, goOut, guestOf } from '../../server/palace/PalaceFloors.ts';

type Play = Awaited<ReturnType<typeof startInWorld>>;

const { CS_CHAT } = ServerConst.MESSAGE_ID;

/** What stays while windows come and go, and what belongs to the road into the game or to games of their own. */
const ELSEWHERE = /^BATTLE_UI$|^MAIN_|^CHAT_BUTTON|CREATE_|LOGIN|LOADING|^MINI_/;
/** They close by themselves, or show what a sample tells the client and no server knows of: it is over when the game comes back. */
const ENDS: readonly ViewId[] = [
  ...(['ALIEN_INVASION_MAIN_VIEW', 'PLANES_INVASION_MAP_VIEW'] as const),
  ...(['ARENA_CROSS_WAR_MATCH', 'BUILD_UP_SPEED_UI', 'CAMP_RESULT_UI', 'CARBON_RELIC_REWARD'] as const),
  'DEVIL_PALACE_UI',
  ...(['FUBEN_WIN', 'GARDEN_FISH_GET_VIEW', 'REDBAG_RECIEVE_ALERT', 'SPECIAL_GIFT_VIEW'] as const),
  'TEAM_FUBEN_ROOM_UI',
  ...(['UNION_BATTLE_CHALLENGE_WIN', 'UNIVERSE_JOB_VIEW', 'UNIVERSE_OPEN_VIEW', 'UNIVERSE_WIN'] as const),
];
/**
 * Taken from the table of windows, so a window added there is tested here as well unless one of
 * the two exceptions above names it.
 */
const ids = (Object.keys(windows) as ViewId[]).filter(id => !ELSEWHERE.test(id) && !ENDS.includes(id));
const NOT_SENT = '正在重新连接，请稍后再试';
/** So many lie above each other at a time. */
const PILE = 10;
/**
 * Cuts the ids into runs of PILE in their order; 25 ids would give piles of 10, 10 and 5.
 */
const piles = Array.from({ length: Math.ceil(ids.length / PILE) }, (_, i) =>
  ids.slice(i * PILE, (i + 1) * PILE),
);

/**
 * Parents come before their children, and a hidden node takes its whole subtree out, even children
 * that are themselves marked visible.
 */
const shown = (node: DisplayNode): DisplayNode[] =>
  node.visible ? [node, ...node.nodes.flatMap(shown)] : [];

/** As a player would: another tab, another hero, some words, a way down the list. */
function useAll(view: DisplayNode): void {
  for (const node of shown(view)) {
    // The nodes were gathered before anything was touched. Choosing another tab may take some of
    // them off the stage, and those are passed over.
    if (!node.stage) continue;
    if (node instanceof List && node.selectedIndex >= 0 && node.items.length > 1) {
      // Moves to the other of the first two places: 0 becomes 1, anything else becomes 0. Lists
      // without a choice, or with a single item, have nothing to change to.
      node.selectedIndex = node.selectedIndex === 0 ? 1 : 0;
      node.emit('change');
      // Sent besides the change, so that windows listening for taps on the list react as well.
      node.emit('itemTap', { index: node.selectedIndex, item: node.selectedItem });
    }
    if (node instanceof TextInput) {
      node.emit('focus');
      node.type('3');
    }
    // At most 10, and no further than the content reaches: content of 105 in a height of 100
    // scrolls by 5, content that fits stays at 0.
    if (node instanceof Scroller && node.viewport)
      node.viewport.scrollY = Math.min(10, Math.max(0, node.viewport.contentHeight - node.height));
  }
}

/** What is chosen, typed and scrolled. */
const usage = (view: DisplayNode): string[] =>
  shown(view).flatMap(node => {
    // The first match wins, so a list with a choice reports that choice and not how far it is
    // scrolled. Nodes without anything to tell return an empty array, which flatMap drops.
    if (node instanceof List && node.selectedIndex >= 0) return `${node.name} chosen ${node.selectedIndex}`;
    if (node instanceof TextInput) return `${node.name} typed ${node.text}`;
    return node instanceof Group && node.scrollY > 0 ? `${node.name} scrolled ${node.scrollY}` : [];
  });

test('every window stands as it stood', async () => {
  const { game, loseLine, settle } = await startInWorld({ windows, frameTime: 250 });
  const { viewer } = GameGlobal;
  // Four turns in which waiting callbacks run first and frames follow, so that windows can take in
  // answers and lay themselves out.
  const pass = async () => {
    for (let i = 0; i < 4; i++) {
      await new Promise(setImmediate);
      game.frames();
    }
  };
  const lost: unknown[] = [];
  // Counts what stands on the screen before any pile is opened; it is subtracted below so that
  // stood counts opened windows alone.
  const screen = viewer.listViews().length;
  let stood = 0;
  let isShort = false;
  for (const pile of piles) {
    // Clears the previous pile but keeps the battle, on which the other windows lie.
    viewer.closeAll(null, ['BATTLE_UI']);
    for (const id of pile) {
      const view = viewer.open(id, ...sampleOf(id));
      await pass();
      // Some windows decline to open or are gone after the pass; there is nothing to use in them.
      if (view?.stage) useAll(view);
    }
    await pass();
    // Taken after the last window of the pile has settled, because a window opened later may still
    // change or close one below it.
    const before = viewer.listViews().map(view => ({ view, used: usage(view) }));
    stood += before.length - screen;
    // Short and long losses take turns: 100 ms for the first pile, 3000 ms for the second, and so
    // on.
    isShort = !isShort;
    // Remembers how many tips there were, so that just those that appear during the loss are
    // searched.
    const told = game.tips().length;
    await loseLine(isShort ? 100 : 3000);
    await pass();
    // Nobody has tapped anything.
    if (game.tips().slice(told).includes(NOT_SENT)) lost.push([NOT_SENT, pile]);
    // Others may ask for something meanwhile.
    const after = viewer.listViews().filter(one => before.some(({ view }) => view === one));
    // Windows are compared by place as well as by identity. If B vanishes from A, B, C, then C
    // moves up to its place, and both B and C are reported although C is still open.
    for (const [i, { view, used }] of before.entries())
      if (after[i] !== view || usage(view).join() !== used.join())
        lost.push([view.viewId, used, after[i]?.viewId, usage(view)]);
  }
  // Whatever is still being asked would be answered in a world that is years older.
  viewer.closeAll(null, ['BATTLE_UI']);
  await settle();
  // Faults are collected over the piles and compared once, so a single run names all the windows
  // that differ.
  expect(lost).toEqual([]);
  // Some find nothing to show in this world.
  expect(stood).toBeGreaterThan(ids.length / 2);
});

test.each(['a lost line', 'a restart after it'])('behind %s, news are news again', async how => {
  const { loseLine, reload } = await startInWorld({ windows });
  const lead = vi.fn<() => void>();
  // The same wrapped callback is kept through the loss: it must hold back while the line is down
  // and let lead through once the client is back.
  const onNews = ifNew(lead);
  if (how === 'a lost line') await loseLine(100);
  else {
    // Ends the line without bringing it back, so that the silence can be checked before the
    // restart.
    FakeWebSocket.last.end();
    onNews();
    expect(lead).not.toHaveBeenCalled();
    await reload();
  }
  onNews();
  expect(lead).toHaveBeenCalledOnce();
});

describe('the next tap does what it would have done', () => {
  // Starts a world, at a given time if there is one, and closes what lies on top until the battle
  // is uncovered or no window is left. The tests below therefore start from the same bare screen.
  const begin = async (now?: string) => {
    const play = await startInWorld({ windows, frameTime: 100, ...(now && { now }) });
    const { viewer } = GameGlobal;
    for (let top = viewer.topViewId(); top && top !== 'BATTLE_UI'; top = viewer.topViewId())
      viewer.close(top, true);
    return play;
  };

  test.each([100, 8000])('the chosen hero grows, after %i ms without a line', async duration => {
    const { game, loseLine, role, settle } = await begin();
    game.tap(GameGlobal.viewer.getView('MAIN_BOTTOM_UI')?.tabBtn1 as Button);
    const page = GameGlobal.viewer.getView('HREO_WIN') as ViewOf<'HREO_WIN'>;
    await settle();
    game.tap(page.heroList.cellAt(2) as ItemRenderer);
    game.tap(page.pageBar.cellAt(1) as ItemRenderer);
    // Kept to compare with after the loss. toEqual looks at content, so an equal hero built anew
    // would pass as well.
    const hero = page.selectedHero as FightHeroData;
    await loseLine(duration);
    expect([page.stage !== null, page.selectedHero, page.pageBar.selectedIndex]).toEqual([true, hero, 1]);
    // The window still sees what becomes of the hero.
    const { star } = hero.heroData;
    // Written straight into the server's record, so the new star has to reach the open page
    // through the return that follows.
    findHero(role, hero.id).star = star + 1;
    await loseLine(duration);
    expect(page.selectedHero?.heroData.star).toBe(star + 1);
  });

  test.each([100, 8000])(
    'what was written for the guild goes there, after %i ms without a line',
    async duration => {
      const { game, loseLine, settle } = await begin();
      const chat = GameGlobal.viewer.open('CHAT_WIN') as ViewOf<'CHAT_WIN'>;
      await settle();
      // The tab decides the channel. If the loss reset it, the text would go out on another
      // channel or not at all.
      game.tap(chat.tabBar.cellAt(ChatConst.TAB.FAIRY_AU) as ItemRenderer);
      chat.speechGrp.textInput.type('今晚一起打');
      await loseLine(duration);
      // Tapped directly after the return, with no settling in between, since this is the moment at
      // which a player would try to send.
      game.tap(chat.speechGrp.sendBtn);
      expect(game.sent(CS_CHAT)).toMatchObject([
        { channel: ChatConst.CHANNEL.CHANNEL_UNION, content: '今晚一起打' },
      ]);
      await settle();
    },
  );

  test.each(['a lost line', 'opening the game anew'])('the team waits, after %s', async how => {
    const { loseLine, reload, settle } = await begin();
    const { viewer } = GameGlobal;
    carbonCtrl().joinTeam(4, 3, CarbonConst.TEAM_JOIN.OPEN);
    await settle();
    // Without a team this becomes 0, while the check below would find undefined. A team that was
    // never formed thus fails instead of passing as unchanged.
    const room = carbon().teamState?.room ?? 0;
    await (how === 'a lost line' ? loseLine(8000) : reload());
    // Nothing here opens the room again: after the loss or the reload the client has to show it by
    // itself, with the same room number.
    expect([viewer.getView('TEAM_FUBEN_ROOM_UI')?.isShown, carbon().teamState?.room]).toEqual([true, room]);
  });

  test.each(['a lost line', 'opening the game anew'])(
    'in a battle for two teams the second one follows, after %s',
    async how => {
      const { game, loseLine, reload, role, settle, world } = await begin();
      const { viewer } = GameGlobal;
      const view = viewer.open('CHAOTIC_TEAM_CHOOSE_VIEW', {
        chapter: 1,
      }) as ViewOf<'CHAOTIC_TEAM_CHOOSE_VIEW'>;
      await settle();
      // The teams are filled before the fight is asked for, and the line goes once that request
      // has settled.
      game.tap(view.fillBtn);
      game.tap(view.fightBtn);
      await settle();
      await (how === 'a lost line' ? loseLine(3000) : reload());
      // Ten turns at most, fewer if the server closes the run earlier. Each turn lets the client's
      // time pass, then lets the server do what is due, then delivers the answers.
      for (let i = 0; i < 10 && role.state.chaotic.run; i++) {
        game.wait(3000);
        world.agenda.settle();
        await settle();
      }
      // One entry for each battle that was finished, true if it fulfilled at least one task. A
      // second battle that did not follow leaves the list short, and the comparison fails.
      const won = role.state.chaotic.chapters[1]?.done.map(tasks => tasks.length > 0);
      expect(won).toEqual([true, true]);
    },
  );

  test('whoever invades another centre and looks into his bag goes on with it', async () => {
    const { loseLine, settle } = await begin('2026-03-10T20:01:00');
    const { viewer } = GameGlobal;
    const steps = [
      () => arenaCtrl().requestJoinCentre(2),
      () => arenaCtrl().requestInvasionMapSwitch(GameConst.REALM.PLANES, ArenaConst.MAP_SWITCH.ENTER),
    ];
    // Both steps run in the same world, so the second begins from where the first left the player,
    // with the bag already opened once.
    for (const goOn of steps) {
      goOn();
      await settle();
      // Opens the bag as the game itself does, through the message for changing modules, so that
      // it is the window to be found after the loss.
      tell(MessageConst.CHANGE_MODULE, 'PACKAGE_WIEW');
      await loseLine(3000);
      await settle();
      expect(viewer.getView('PACKAGE_WIEW')?.isShown).toBe(true);
    }
  });

  /** Where others walk as well: how the player comes there, and how he is led out while he is away. */
  const maps = {
    DEVIL_PALACE_UI: {
      now: '2024-05-25T19:05:00',
      enter: () => arenaCtrl().requestPalaceEnter(),
      // The cast holds because the test enters the palace before it leads the player out; guestOf
      // has someone to find by then.
      leadOut: ({ role, world }: Play) => goOut(world, guestOf(role) as Guest),
    },
    UNIVERSE_WIN: {
      now: '2024-05-22T15:00:00',
      enter: () => arenaCtrl().requestMapSwitch(GameConst.REALM.SHEN_JIE, ArenaConst.MAP_SWITCH.ENTER),
      // Map 0 in the server's record puts the player on no map, without a word to the client.
      leadOut: ({ role }: Play) => void Object.assign(role.state.worldMap, { mapId: 0 }),
    },
  } as const;

  test.each(['DEVIL_PALACE_UI', 'UNIVERSE_WIN'] as const)('on the map of %s', async id => {
    const { enter, leadOut, now } = maps[id];
    const play = await begin(now);
    const { viewer } = GameGlobal;
    // Opened first, so that there is a window to fall back to when the map closes at the end.
    tell(MessageConst.CHANGE_MODULE, 'UNIVERSE_MAIN_WIN');
    enter();
    await play.settle();
    tell(MessageConst.CHANGE_MODULE, id);
    const map = viewer.getView(id);
    await play.loseLine(2000);
    await play.settle();
    // The identity check rules out a map that was closed and opened anew: the very same window has
    // to survive while the player is still on the map.
    expect([map?.isShown, viewer.getView(id) === map]).toEqual([true, true]);

    // Done before the second loss, so the client comes back to a server for which the player has
    // left. The map window must then be gone, and the window from which he came must be shown.
    leadOut(play);
    await play.loseLine(2000);
    await play.settle();
    expect([viewer.getView(id), viewer.getView('UNIVERSE_MAIN_WIN')?.isShown]).toEqual([undefined, true]);
  });
});
