/**
 * A line that breaks and a day that begins take nothing from whoever is playing. For every kind of battle, draw and map:
 * what was won is there, nothing comes back that is over, nothing covers what the player does, and the next tap works.
 */
import { expect, test } from 'vitest';
import { BattleConst } from '#core/const/BattleConst';
import { RecruitConst } from '#core/const/RecruitConst';
import { ServerConst } from '#core/const/ServerConst';
import type { ViewId } from '#core/const/ViewConst';
import { arena, arenaCtrl, battleCtrl, battles, carbon, carbonCtrl, recruitCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { windows } from '#tests/gameWindows';
import { startInWorld } from '#tests/inWorld';

const { Arena, CaiLiao, LINEUP_TOWER, Tower } = BattleConst.BATTLE_TYPE;
const { SC_BATTLE_RESULT } = ServerConst.MESSAGE_ID;

type Play = Awaited<ReturnType<typeof begin>>;
type Interrupt = (play: Play) => Promise<void>;

/** In the last seconds of a day, or some hours before. */
async function begin(now: string) {
  const play = await startInWorld({ windows, frameTime: 100, now });
  /** Of the game's time, while the server answers. */
  const pass = async (time: number) => {
    for (let left = time; left > 0; left -= 200) {
      await new Promise(setImmediate);
      play.game.wait(200);
    }
  };
  await pass(2000);
  closeAll();
  return { ...play, pass };
}

/** What the login has brought. */
function closeAll(): void {
  const { viewer } = GameGlobal;
  for (let top = viewer.topViewId(); top && top !== 'BATTLE_UI'; top = viewer.topViewId())
    viewer.close(top, true);
}

const DAY = '2024-05-22T15:00:00';
const interruptions: [string, string, Interrupt][] = [
  ['a line that is lost for two seconds', DAY, ({ loseLine }) => loseLine(2000)],
  ['a line that is lost for fourteen seconds', DAY, ({ loseLine }) => loseLine(14_000)],
  ['midnight', '2024-05-22T23:59:53', ({ pass }) => pass(4000)],
];

/** The windows that the player comes from, and how the battle is asked for. */
const fights: [string, number, readonly ViewId[], () => boolean | undefined][] = [
  [
    'tower',
    Tower,
    ['CARBON_WIN', 'TOWER_VIEW'],
    () =>
      battleCtrl().challenge(Tower, carbon().nextTowerFloor()?.floor ?? 0, {
        back: ['CARBON_WIN', 'TOWER_VIEW'],
      }),
  ],
  [
    'daily dungeon',
    CaiLiao,
    ['CARBON_WIN', 'CARBON_DAILY'],
    () => {
      const info = Object.values(carbon().dailyInfoA).find(one => one && one.timesLeft > 0);
      const id = info?.currentDungeonId ?? 0;
      return battleCtrl().challenge(CaiLiao, id, { back: ['CARBON_WIN', 'CARBON_DAILY'] });
    },
  ],
  [
    'line-up tower',
    LINEUP_TOWER,
    ['CARBON_WIN', 'LINEUP_TOWER_VIEW'],
    () => {
      const [map] = Object.entries(carbon().lineupTowerMaps).find(([, one]) => one?.isOpen) ?? [];
      return carbonCtrl().lineupChallenge(Number(map));
    },
  ],
  [
    'sky arena',
    Arena,
    ['CARBON_WIN', 'ARENA_MAIN_VIEW', 'ARENA_SKY_VIEW'],
    () => arenaCtrl().requestSkyArenaChallenge(arena().skyOpponents[0]?.roleId ?? 0, ''),
  ],
];

const cases = fights.flatMap(fight => interruptions.map(one => [fight[0], one[0], fight, one] as const));

test.each(cases)('%s, %s', async (_, __, [, type, back, challenge], [, now, interrupt]) => {
  const play = await begin(now);
  const { game, pass, role } = play;
  const { socket, viewer } = GameGlobal;
  const results: number[] = [];
  socket.addListener(
    SC_BATTLE_RESULT,
    ({ type: kind, bossFlag }) => results.push(bossFlag ? -kind : kind),
    results,
  );
  for (const id of back) viewer.open(id as 'TOWER_VIEW');
  await pass(1000);
  expect(challenge()).toBe(true);
  await pass(1500);
  expect(role.state.battle.fought?.type ?? type).toBe(type);

  await interrupt(play);
  const covers = new Set<string>();
  for (let i = 0; i < 60 && !(battles().isIdleBattle && results.length > 0); i++) {
    await pass(2000);
    if (!battles().isIdleBattle) covers.add(viewer.topViewId());
  }
  await pass(3000);
  expect(results.map(Math.abs)).toContain(type);
  expect(results.filter(one => Math.abs(one) === type)).toHaveLength(1);
  covers.delete('BATTLE_UI');
  covers.delete('CAMP_RESULT_UI');
  expect([...covers]).toEqual([]);
  // The player is where he was, and goes on.
  expect(battles().isIdleBattle).toBe(true);
  expect(socket.canSend()).toBe(true);
  closeAll();
  game.wait(500);
  expect(viewer.getView('BATTLE_UI')?.battleData?.isIdleFight ?? true).toBe(true);
});

const places: [string, readonly ViewId[], () => void][] = [
  ['ten draws', ['RECRUIT_VIEW'], () => recruitCtrl().draw(RecruitConst.DRAW.TEN)],
  ['the home base', ['BUILD_VIEW'], () => {}],
  ['the dungeons', ['CARBON_WIN', 'BOAT_VIEW'], () => {}],
  ['the universe', ['UNIVERSE_MAIN_WIN'], () => {}],
];

test.each(places.flatMap(place => interruptions.map(one => [place[0], one[0], place, one] as const)))(
  '%s, %s',
  async (_, __, [, open, act], [, now, interrupt]) => {
    const play = await begin(now);
    const { viewer } = GameGlobal;
    for (const id of open) viewer.open(id as 'BUILD_VIEW');
    await play.pass(1000);
    act();
    await play.pass(400);
    await interrupt(play);
    await play.pass(10_000);
    const above = viewer.listViews().flatMap(({ viewId }) => viewId ?? []);
    const known: readonly string[] = [...open, 'BATTLE_UI', 'MAIN_UI', 'MAIN_BOTTOM_UI', 'CHAT_BUTTON_VIEW'];
    // Cards and rewards lie on top, where the player reads them, and never below.
    const rest = above.filter(id => !known.includes(id));
    expect(rest.filter(id => id !== viewer.topViewId())).toEqual([]);
    expect(GameGlobal.socket.canSend()).toBe(true);
  },
);
