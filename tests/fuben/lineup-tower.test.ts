/** The line-up tower: maps that are open on certain days, levels that follow each other, sweeps and rewards. */
import { beforeEach, describe, expect, test } from 'vitest';
import { battles, carbon } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { BattleConst } from '#data/const/BattleConst';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import type { Group } from '#engine';
import { lineupRow } from '#game/model/fuben/LineupTowerState';
import { startPlay } from '#tests/bench/play';
import { serveVeteran } from '#tests/server/serveVeteran';
import type { Role } from '../../server/world/Role.ts';

const ID = ServerConst.MESSAGE_ID;
const { LINEUP_TOWER } = BattleConst.BATTLE_TYPE;
/**
 * Both actions travel in the same message and differ in opType alone.
 */
const [FIGHT, SWEEP] = [1, 2];

describe('the server', async () => {
  const { server, player } = await serveVeteran();
  let role: Role;

  role = server.world.rolesOf('veteran')[0] as Role;
  // The first map is open.
  server.switches.clock({ weekday: 1, time: '12:00' });

  const ask = (opType: number, mapType: number) =>
    player.send(ID.CS_LINEUP_TOWER_BATTLE, { opType, mapType });
  // This reads the next error without sending anything, so that several requests can go out before
  // one refusal is awaited.
  const refusal = async () => (await player.next(ID.SC_SYS_ERROR)).code;

  test('a won level leads to the next one, and the board tells of it', async () => {
    // The server changes this record in place, so the reference taken here shows 4 after the win.
    // It is indexed by the type of the map.
    const { passed } = role.state.lineupTower;
    passed[1] = 3;
    await ask(FIGHT, 1);
    const { battleKey, battleType } = await player.next(ID.SC_BATTLE_DATA);
    expect(battleType).toBe(LINEUP_TOWER);
    await player.send(ID.CS_BATTLE_END_RESULT, { result: 0, battleKey, round: 0, time: 0 });
    expect(await player.next(ID.SC_BATTLE_RESULT)).toMatchObject({ result: 0 });
    expect(passed[1]).toBe(4);

    await player.send(ID.CS_GET_LINEUP_TOWER_RANK, { mapType: 1 });
    const { list } = await player.next(ID.SC_LINEUP_TOWER_RANK_INFO);
    expect(list.find(({ roleId }) => roleId === role.state.id)).toMatchObject({ value: 4 });
    // The values are mapped a second time because sort rearranges the array it is called on;
    // sorting the one under test would make it agree with itself.
    expect(list.map(({ value }) => value)).toEqual(list.map(({ value }) => value).sort((a, b) => b - a));
  });

  test('sweeps are counted by the day, and only on open maps', async () => {
    // With levels passed on the second map there is something to sweep, so the refusal comes from
    // the map being closed on this day.
    role.state.lineupTower.passed[2] = 7;
    await ask(SWEEP, 2);
    expect(await refusal()).toBe(4155);
    // Three sweeps are allowed in a day. Were one of them refused for another reason, its code
    // would be read below in place of the 100 that the fourth one brings.
    for (let sweep = 0; sweep < 3; sweep++) await ask(SWEEP, 1);
    await ask(SWEEP, 1);
    expect(await refusal()).toBe(100);
  });

  test('the reward for coming to a level is given once', async () => {
    const { claimed, passed } = role.state.lineupTower;
    // With 12 levels passed and 5 claimed, level 10 is the reward that is due. Level 15 has not
    // been reached and level 7 carries no reward, and both get the same code; a second claim of 10
    // gets its own.
    passed[1] = 12;
    claimed[1] = [5];
    const claim = (mapId: number) => player.send(ID.CS_GET_LINEUP_TOWER_RWEARD, { mapType: 1, mapId });
    await claim(10);
    const gains = await player.next(ID.SC_BAG_SHOW_GETTED_ITEMS);
    expect([claimed[1], gains.groups[0]?.items.length]).toEqual([[5, 10], 3]);
    for (const [level, code] of [
      [10, 4119],
      [15, 4103],
      [7, 4103],
    ] as const) {
      await claim(level);
      expect(await refusal()).toBe(code);
    }
  });
});

describe('the window', () => {
  let game: ReturnType<typeof startPlay>;
  beforeEach(() => {
    game = startPlay({ open: [SystemConst.FEATURE_ID.LINEUP_TOWER] });
  });
  const tell = (more: { mapType?: number; isOpen?: number; passed?: number; sweepsLeft?: number }) =>
    game.reply(ID.SC_LINEUP_TOWER_INFO, {
      mapType: 1,
      isOpen: 1,
      passed: 4,
      sweepsLeft: 1,
      top: [],
      claimed: [],
      ...more,
    });
  // Sweeps are left out, as they use the same message.
  const fights = () => game.sent(ID.CS_LINEUP_TOWER_BATTLE).filter(({ opType }) => opType === FIGHT);

  test('it shows a map that is open, and what can be done there', () => {
    // The first map is closed and the second open, so the window has to skip the first tab. Tabs
    // count from 0 and maps from 1, which makes map 2 index 1.
    tell({ isOpen: 0 });
    tell({ mapType: 2 });
    const view = game.open('LINEUP_TOWER_VIEW');
    expect([view.tabBar.selectedIndex, view.sweepBtn.visible]).toEqual([1, true]);
    const { clearRewards, sweepRewards } = lineupRow(2, 1) ?? {};
    // Kind 1 stands for the rewards of a first win and kind 2 for those of a sweep, in the order
    // of the pair they are compared with.
    const brings = ([1, 2] as const).map(kind => carbon().getLineupPassRewards(2, kind)[0]?.rewards);
    expect(brings).toEqual([clearRewards, sweepRewards]);
    // At 40 the map has no level left, so both ways to fight go and the notice takes their place.
    tell({ mapType: 2, passed: 40 });
    expect([view.allPassedGrp.visible, view.challengeBtn.visible, view.autoGrp.visible]).toEqual([
      true,
      false,
      false,
    ]);
    tell({ mapType: 2, isOpen: 0 });
    // The tap on a closed map is answered with a tip in the window, and no request leaves it.
    game.tap(view.challengeBtn);
    expect([view.sweepBtn.visible, fights()]).toEqual([false, []]);
    expect(game.tips()).toEqual(['这处阵列今日未开放']);
  });

  test('after a fight it comes back to the same map, as long as that is open', () => {
    for (const mapType of [1, 2]) tell({ mapType });
    const view = game.open('LINEUP_TOWER_VIEW');
    game.tap(view.tabBar.cellAt(1) as Group);
    game.tap(view.challengeBtn);
    // Closing first makes the window choose its tab afresh. It takes the map last fought on while
    // that is open, and otherwise falls back to the first open one.
    const shownAnew = () => {
      GameGlobal.viewer.close('LINEUP_TOWER_VIEW');
      return game.open('LINEUP_TOWER_VIEW').tabBar.selectedIndex;
    };
    expect([fights(), shownAnew()]).toEqual([[{ opType: FIGHT, mapType: 2 }], 1]);
    tell({ mapType: 2, isOpen: 0 });
    expect(shownAnew()).toBe(0);
  });

  test('levels follow by themselves, also after a sweep in between', () => {
    tell({});
    const { autoGrp, sweepBtn } = game.open('LINEUP_TOWER_VIEW');
    // The two towers cannot run a series at the same time. While the other one does, the box is
    // refused with a tip and the series stays off.
    battles().towerAutoContinue = true;
    game.tap(autoGrp.autoBox);
    expect([carbon().lineupAutoChallenge, game.tips()]).toEqual([false, ['镇妖塔自动挑战中，请先停止']]);
    battles().towerAutoContinue = false;
    // A count left over from an earlier series must not carry over, so starting a new one sets it
    // to 0.
    battles().autoContinueCount = 2;
    game.tap(autoGrp.autoBox);
    expect(battles().autoContinueCount).toBe(0);
    // Nothing has been sent 2.1 seconds after the start, when the sweep is made. The sweep must
    // not end the series: within the next 2 seconds the fight goes out, and just one.
    game.wait(2100);
    game.tap(sweepBtn);
    expect(fights()).toEqual([]);
    game.wait(2000);
    expect(fights()).toEqual([{ opType: FIGHT, mapType: 1 }]);
  });

  test('the series ends when its map closes', () => {
    tell({});
    const { autoGrp } = game.open('LINEUP_TOWER_VIEW');
    game.tap(autoGrp.autoBox);
    tell({ isOpen: 0 });
    // This is longer than the 4.1 seconds within which a running series sends its first fight, so
    // silence here means that it has stopped.
    game.wait(5000);
    expect([autoGrp.autoBox.selected, fights()]).toEqual([false, []]);
  });
});
