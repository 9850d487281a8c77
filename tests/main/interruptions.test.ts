/**
 * A line that breaks and a day that begins take nothing from whoever is playing. For every kind of battle, draw and map:
 * what was won is there, nothing comes back that is over, nothing covers what the player does, and the next tap works.
 */
import { expect, test, vi } from 'vitest';
import { ViewConst, type ViewId } from '#core/const/ViewConst';
import { activityCtrl, battles, carbon, carbonCtrl, miniGameCtrl, recruitCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import type { PageScreen } from '#core/HostPage';
import { ActivityConst } from '#data/const/ActivityConst';
import { CarbonConst } from '#data/const/CarbonConst';
import { JADE, LUCKY_TICKET } from '#data/const/items';
import { MiniGameConst } from '#data/const/MiniGameConst';
import { RecruitConst } from '#data/const/RecruitConst';
import { ServerConst } from '#data/const/ServerConst';
import { type Button, FrameClip } from '#engine';
import { MainBottomUI } from '#game/view/main/MainBottomUI';
import { begin, closeAll, type Fight, fights, type Play } from '#tests/battles/fights';

const { SC_BATTLE_RESULT } = ServerConst.MESSAGE_ID;

type Interrupt = (play: Play) => Promise<void>;

const DAY = '2024-05-22T15:00:00';
const interruptions: [string, string, Interrupt][] = [
  ['a line that is lost for two seconds', DAY, ({ loseLine }) => loseLine(2000)],
  ['a line that is lost for fourteen seconds', DAY, ({ loseLine }) => loseLine(14_000)],
  ['midnight', '2024-05-22T23:59:53', ({ pass }) => pass(4000)],
];

const cases = Object.entries(fights).flatMap(([name, fight]) =>
  interruptions
    .filter(([, now]) => !fight.at || now === DAY)
    .map(([how, now, interrupt]) => [name, how, fight, fight.at ?? now, interrupt] as const),
);

/** Opens the windows that the player comes from, and begins the fight. */
async function fight(play: Play, { type, back, challenge }: Fight): Promise<void> {
  for (const id of back) GameGlobal.viewer.open(id as 'TOWER_VIEW');
  await play.pass(1000);
  expect(await challenge(play)).toBe(true);
  await play.pass(1500);
  expect(play.role.state.battle.fought?.type ?? type).toBe(type);
}

test.each(cases)('%s, %s', async (_, __, kind, now, interrupt) => {
  const play = await begin(now);
  const { type } = kind;
  const { game, pass } = play;
  const { socket, viewer } = GameGlobal;
  const results: number[] = [];
  socket.addListener(
    SC_BATTLE_RESULT,
    ({ type: kind, bossFlag }) => results.push(bossFlag ? -kind : kind),
    results,
  );
  const open = vi.spyOn(viewer, 'open');
  await fight(play, kind);
  await interrupt(play);
  const covers = new Set<string>();
  for (let i = 0; i < 60 && !(battles().isIdleBattle && results.length > 0); i++) {
    await pass(2000);
    if (battles().isIdleBattle) continue;
    covers.add(viewer.topViewId());
    viewer.getView('BATTLE_UI')?.onSkipTap();
  }
  await pass(3000);
  expect(results.map(Math.abs)).toContain(type);
  expect(results.filter(one => Math.abs(one) === type)).toHaveLength(1);
  // Whoever has not seen the end is told of it, once: the result says as well that the line was lost.
  expect(open.mock.calls.filter(([id]) => id === 'CAMP_RESULT_UI')).toHaveLength(1);
  expect(game.tips().filter(text => text.includes('中断'))).toEqual([]);
  covers.delete('BATTLE_UI');
  covers.delete('CAMP_RESULT_UI');
  expect([...covers]).toEqual([]);
  // The player is where he was, and goes on.
  expect(battles().isIdleBattle).toBe(true);
  expect(socket.canSend()).toBe(true);
  // A team calls whoever is still in it back to its room.
  const { room } = carbon().teamState ?? {};
  if (room) {
    carbonCtrl().sendRoomOperation(room, CarbonConst.ROOM_ACT.LEAVE);
    await pass(1000);
  }
  closeAll();
  game.wait(500);
  // A new day's gift has waited until nothing covers the screen.
  viewer.close('SIGN_VIEW', true);
  expect(viewer.getView('BATTLE_UI')?.battleData?.isIdleFight ?? true).toBe(true);
  game.tap(viewer.getView('MAIN_BOTTOM_UI')?.[`tabBtn${MainBottomUI.Tab.BAG}`] as Button);
  expect(viewer.topViewId()).toBe('PACKAGE_WIEW');
});

test.each(Object.entries(fights))(
  '%s, and the game is closed: its end is told when it opens again',
  async (_, kind) => {
    const play = await begin(kind.at ?? DAY);
    await fight(play, kind);
    await play.reload();
    const { viewer } = GameGlobal;
    for (let i = 0; i < 20 && !viewer.getView('CAMP_RESULT_UI'); i++) await play.pass(2000);
    expect(viewer.getView('CAMP_RESULT_UI')?.isShown).toBe(true);
    await play.pass(15_000);
    expect([viewer.getView('CAMP_RESULT_UI'), battles().isIdleBattle]).toEqual([undefined, true]);
  },
);

interface Place {
  windows: readonly ViewId[];
  act?: (play: Play) => void;
  /** What tells of it, whenever the player can read it. */
  shown?: ViewId;
}

const places: Record<string, Place> = {
  'ten draws': {
    windows: ['RECRUIT_VIEW'],
    act: () => recruitCtrl().draw(RecruitConst.DRAW.TEN),
    shown: 'RECRUIT_GET_HERO_CARD_UI',
  },
  'a lucky star': {
    windows: ['LUCKY_STAR'],
    act: ({ role }) => {
      role.state.bag[LUCKY_TICKET] = 1;
      activityCtrl().luckyStarDraw(1);
    },
    shown: 'LUCKY_RESULT_SINGLE_VIEW',
  },
  'a prayer': {
    windows: [],
    act() {
      const draw = {
        rewards: [{ itemId: JADE, count: 15 }],
        prayItems: 0,
        score: 10,
        points: 2,
        currency: 5,
      };
      GameGlobal.viewer.open('PRAY_ALTAR_GET_VIEW', 1, draw);
    },
    shown: 'PRAY_ALTAR_GET_VIEW',
  },
  'the home base': { windows: ['BUILD_VIEW'] },
  'the dungeons': { windows: ['CARBON_WIN', 'BOAT_VIEW'] },
  'the universe': { windows: ['UNIVERSE_MAIN_WIN'] },
};

/** What may lie above: the entrance of a great hero among the cards, and somebody who waits for an answer by the second. */
const ABOVE: readonly string[] = ['RECRUIT_HERO_FULL', 'TRIAL_HELPSURE_ALERT'];

test.each(
  Object.entries(places).flatMap(([name, place]) =>
    interruptions.map(([how, now, interrupt]) => [name, how, place, now, interrupt] as const),
  ),
)('%s, %s', async (_, __, { act, shown, windows: open }, now, interrupt) => {
  const play = await begin(now);
  const { viewer } = GameGlobal;
  for (const id of open) viewer.open(id as 'BUILD_VIEW');
  await play.pass(1000);
  act?.(play);
  await play.pass(400);
  await interrupt(play);
  await play.pass(10_000);
  const above = viewer.listViews().flatMap(({ viewId }) => viewId ?? []);
  const top = above.findLast(id => !ABOVE.includes(id));
  const known: readonly string[] = [...open, 'BATTLE_UI', 'MAIN_UI', 'MAIN_BOTTOM_UI', 'CHAT_BUTTON_VIEW'];
  // Cards and rewards lie on top, where the player reads them, and never below.
  const rest = above.filter(id => ![...known, ...ABOVE].includes(id));
  expect(rest.filter(id => id !== top)).toEqual([]);
  if (shown) expect(rest).toEqual([shown]);
  expect(GameGlobal.socket.canSend()).toBe(true);
});

test('of two windows, a lost line brings back the one that shows nothing that has passed', async () => {
  const { loseLine, pass } = await begin(DAY);
  const { viewer } = GameGlobal;
  const windows = ['CARBON_WIN', 'CARBON_RELIC_REWARD'] as const;
  for (const id of windows) viewer.open(id);
  await loseLine(2000);
  await pass(1000);
  expect(windows.map(id => viewer.getView(id) !== undefined)).toEqual([true, false]);
});

test('after a lost line nobody goes on in a build that is outdated', async () => {
  const { loseLine, pass, role } = await begin(DAY);
  const renew = vi.fn<PageScreen['renew']>();
  vi.stubGlobal('_page_', { renew });
  const showsSign = () => GameGlobal.stage.children.some(node => node instanceof FrameClip);
  await loseLine(2000);
  const [server, goOn] = renew.mock.calls[0] ?? [];
  expect([server, role.client]).toEqual([role.state.server, null]);
  await pass(500);
  expect(showsSign()).toBe(true);
  // There is no newer one.
  goOn?.();
  await pass(1000);
  expect([role.client === null, showsSign()]).toEqual([false, false]);
  // Or the page can't find out.
  await loseLine(2000);
  await pass(5000);
  expect(role.client).not.toBeNull();
});

test('a lost line brings a window back with what it was about', async () => {
  const { loseLine, pass } = await begin(DAY);
  const title = () => GameGlobal.viewer.getView('HOLIDAY_MAIN_VIEW')?.titleLbl.text;
  GameGlobal.viewer.open('HOLIDAY_MAIN_VIEW', ActivityConst.GROUP.COMBINED_ACTIVITY);
  const feast = title();
  await loseLine(2000);
  await pass(1000);
  expect(title()).toBe(feast);
});

test.each(interruptions)('a small game that a link has led to, %s', async (_, now, interrupt) => {
  const play = await begin(now, { launchGameId: MiniGameConst.GAME.GUAJI, launchGameForce: 1 });
  const { viewer } = GameGlobal;
  const games = () => viewer.listViews(ViewConst.ROLE.MINIGAME);
  const played = games();
  expect(played.map(({ viewId }) => viewId)).toEqual(['MINI_GAME_GUAJI_MAIN']);
  await interrupt(play);
  await play.pass(2000);
  expect(games()).toEqual(played);
  // Whoever has left it is not led there again.
  miniGameCtrl().closeMiniGameLayer();
  await interrupt(play);
  await play.pass(2000);
  expect(games()).toEqual([]);
});
