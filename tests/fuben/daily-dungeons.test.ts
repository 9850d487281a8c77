/** The daily dungeons: won with the heroes, swept from then on, bought again, and full the next morning. */
import { expect, test } from 'vitest';
import { GameGlobal } from '#core/GameGlobal';
import { BattleConst } from '#data/const/BattleConst';
import { CarbonConst } from '#data/const/CarbonConst';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import { startPlay } from '#tests/bench/play';
import { coinsIn } from '#tests/records/coinsIn';
import { serveVeteran } from '#tests/server/serveVeteran';

/**
 * Checks the attempts of the daily dungeons on the server and then in the windows. The first two
 * tests share one veteran, so attempts, purchases and the moved clock carry over. The others start
 * a client of their own and set stage, progress and attempts through replies, to see which buttons
 * show and what a tap leads to.
 */
const ID = ServerConst.MESSAGE_ID;
const { Campaign, CaiLiao } = BattleConst.BATTLE_TYPE;
const { COIN, STONE } = CarbonConst.MATERIAL_KIND;
const [JADE, COINS] = [1001, 1002];
const NOT_NOW = 4155;

const { server, player } = await serveVeteran();

const ask = async (kind: number) => {
  await player.send(ID.CS_CARBON_MATERIAL, {});
  return (await player.next(ID.SC_CARBON_MATERIAL)).current.find(info => info.kind === kind);
};
/**
 * The dungeon is named by its kind here, not by the id of a difficulty, which a fight needs
 * instead.
 */
const sweep = (kind: number) => ({ dupType: CaiLiao, id: kind, time: 0, param: 0 });
const more = (times: number) => ({ dupType: CaiLiao, childType: COIN, times });

test('what was won is swept with all attempts at once, which are sold, and come back beside the bought ones', async () => {
  const { bag } = player.state;
  // Of the tenth difficulty.
  const coins = 2 * coinsIn(player, 150);
  // A single sweep uses both attempts of the day, so it pays twice the coins of one, and a second
  // sweep finds none left.
  expect(await player.gains(ID.CS_CARBON_SWEEP_DUP, sweep(COIN))).toEqual([[COINS, coins]]);
  expect(await player.refusal(ID.CS_CARBON_SWEEP_DUP, sweep(COIN))).toBe(100);

  const jade = bag[JADE] ?? 0;
  await player.send(ID.CS_CARBON_BUY_DUP_TIMES, more(3));
  expect(await ask(COIN)).toMatchObject({ timesLeft: 3, timesBought: 3 });
  expect(bag[JADE]).toBe(jade - 3 * 20);
  // With three already bought, five more go past the limit; zero and a negative number are refused
  // with the same code.
  for (const times of [5, 0, -1])
    expect(await player.refusal(ID.CS_CARBON_BUY_DUP_TIMES, more(times))).toBe(100);

  // What was paid for and not used counts on the next day, beside the two of that day.
  server.switches.clock({ time: '00:01' });
  // The daily two do not overwrite the three left over, which makes five, while the count of
  // purchases starts again from 0.
  expect(await ask(COIN)).toMatchObject({ timesLeft: 2 + 3, timesBought: 0 });
});

test('a victory costs an attempt and leads to the next difficulty', async () => {
  expect(await player.refusal(ID.CS_CARBON_SWEEP_DUP, sweep(STONE))).toBe(NOT_NOW);
  // The server says which difficulty comes next, and that one is fought below. A victory must then
  // move it on by one and leave 1 of the 2 attempts.
  const { currentDungeonId: id = 0 } = (await ask(STONE)) ?? {};
  await player.send(ID.CS_BATTLE_CAMPAIGN, { type: CaiLiao, id, bossFlag: 0, autoFlag: 0 });
  const { battleKey } = await player.next(ID.SC_BATTLE_DATA);
  await player.send(ID.CS_BATTLE_END_RESULT, { result: 0, battleKey, round: 0, time: 0 });
  expect((await player.next(ID.SC_BATTLE_RESULT)).rewards).toHaveLength(3);
  expect(await ask(STONE)).toMatchObject({ currentDungeonId: id + 1, timesLeft: 1 });
});

// Stage 25 opens the dungeon and stage 24 does not. Sweeping needs an earlier win, and in the last
// row such a win keeps the dungeon open even at stage 10.
test.each([
  // stage, what is fought for, what was won, then: challenge, sweep, lock
  [24, 201, 0, false, false, true],
  [25, 201, 0, true, false, false],
  [25, 201, 201, true, true, false],
  [10, 201, 201, true, true, false],
])('at stage %i, dungeon %i with %i won', (stage, currentDungeonId, clearedId, ...shown) => {
  const game = startPlay({ role: { vipLevel: 4 } });
  const record = { battleType: Campaign, entries: [{ entryId: stage, progress: 0 }], finished: false };
  game.reply(ID.SC_DUP_INFO_LIST, record);
  const { dungeonList } = game.open('CARBON_DAILY');
  const info = { kind: COIN, currentDungeonId, timesLeft: 0, timesBought: 2 };
  game.reply(ID.SC_CARBON_MATERIAL, { current: [info], cleared: [{ kind: COIN, clearedId }] });
  const row = dungeonList.cellAt(COIN - 1) as never as Skin<'DailyMaterialItemSkin'>;
  expect([row.challengeBtn, row.sweepBtn, row.lockGrp].map(({ visible }) => visible)).toEqual(shown);
  if (row.challengeBtn.visible) game.tap(row.challengeBtn);
  // No attempts are left, so a tap on the challenge button may give a tip but must not start a
  // fight of this type.
  expect([game.sent(ID.CS_BATTLE_CAMPAIGN).filter(({ type }) => type === CaiLiao), game.tips()]).toEqual([
    [],
    row.challengeBtn.visible ? ['挑战次数已用完'] : [],
  ]);
  // Rows without a sweep button end here. In the others a tap offers more attempts and sends no
  // sweep.
  if (!row.sweepBtn.visible) return;
  game.tap(row.sweepBtn);
  expect(GameGlobal.viewer.getView('COMMON_BUY_UI')).toBeDefined();
  expect(game.sent(ID.CS_CARBON_SWEEP_DUP)).toEqual([]);
});

test('the hub tells of attempts that wait, and privileges say how many more are sold', () => {
  const game = startPlay({ role: { vipLevel: 4 }, open: [SystemConst.FEATURE_ID.PVE_DUP] });
  const record = { battleType: Campaign, entries: [{ entryId: 30, progress: 0 }], finished: false };
  game.reply(ID.SC_DUP_INFO_LIST, record);
  const { dotGrp } = game.open('CARBON_WIN').mapScroller.entryGrp1;
  const info = { kind: COIN, currentDungeonId: 201, timesBought: 2 };
  // Sends the same record with 0 and then 1 attempt left; the dot must appear only for the second,
  // in a window that stays open.
  const waits = [0, 1].map(timesLeft => {
    game.reply(ID.SC_CARBON_MATERIAL, { current: [{ ...info, timesLeft }], cleared: [] });
    return dotGrp.children.length > 0;
  });
  expect(waits).toEqual([false, true]);
  const { dungeonList } = game.open('CARBON_DAILY');
  game.tap((dungeonList.cellAt(COIN - 1) as never as Skin<'DailyMaterialItemSkin'>).timesGrp.addBtn);
  // Two purchases are already used, so at privilege level 4 the window has to offer one more.
  expect(GameGlobal.viewer.getView('COMMON_BUY_UI')?.limitLbl.text).toContain('1');
});
