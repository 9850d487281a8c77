/** The race for ranks on a new server: boards follow each other, and pay their places when they end. */
import { expect, test } from 'vitest';
import { activities } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ActivityConst } from '#data/const/ActivityConst';
import { ServerConst } from '#data/const/ServerConst';
import { windows } from '#game/view/activities/serviceOpen/windows';
import type { PrizedRankRow } from '#game/view/common/rows/PrizedRankRow';
import { tables } from '#tests/bench/gameData';
import { startPlay } from '#tests/bench/play';
import { GameClient } from '#tests/server/GameClient';
import { serveVeteran } from '#tests/server/serveVeteran';
import { DEED } from '../../data/tables/activity/Deeds.ts';
import { RACE } from '../../data/tables/activity/newcomer/rankRace.ts';
import { gearOf } from '../../data/tables/hero/gear.ts';
import { NEWEST_SERVER } from '../../server/account/servers.ts';

/**
 * The first test runs a server: it sets the newcomer's progress straight in the state, asks for
 * boards and lets days pass with the clock. The other three run the game client on replies made by
 * hand, and look at windows, sent requests and the gifts that activities() reports. A board is
 * named by its kind, and a reply also says which kind is running, which need not be the one asked
 * for. The climbing field ties a gift to the kind that it helps on.
 */
const { CS_GET_SERVICEOPEN_INFO, SC_SERVICEOPEN_RANK, SC_SYS_ERROR } = ServerConst.MESSAGE_ID;
const { SC_MID_DIRECT_RECHARGE_DATA, SC_MID_DIRECT_RECHARGE_UPDATE } = ServerConst.MESSAGE_ID;
const { ACT_RANK_CHUANGGUAN, ACT_RANK_SHENQI, ACT_RANK_SHIPIN, ACT_RANK_ZHAOMU } = ActivityConst.ACT_RANK;

test('each board runs for two days and then pays its places by mail', async () => {
  const { server, player: veteran } = await serveVeteran();
  await veteran.send(CS_GET_SERVICEOPEN_INFO, { rank_type: ACT_RANK_ZHAOMU });
  expect((await veteran.next(SC_SYS_ERROR)).request).toBe(CS_GET_SERVICEOPEN_INFO);

  const player = new GameClient(server);
  await player.begin('newcomer', NEWEST_SERVER);
  const ask = (rank_type: number) => player.send(CS_GET_SERVICEOPEN_INFO, { rank_type });
  const prizes = () => player.state.mail.all.filter(({ title }) => title === '开服冲榜奖励');
  player.state.deeds[DEED.RECRUIT] = 500;
  player.state.campaign.stage = 400;
  await ask(ACT_RANK_CHUANGGUAN);
  const board = await player.next(SC_SERVICEOPEN_RANK);
  expect(board).toMatchObject({ running: ACT_RANK_ZHAOMU, ownRank: 1 });
  expect(board.entries[0]?.roleId).toBe(player.state.id);

  player.state.gear.artifact[1] = { uid: 1, itemId: 0, info: { level: 25 } };
  // Whoever raises things for the board alone begins anew with them afterwards.
  player.state.pieces.all.push({ uid: 2, itemId: gearOf('artifact')[0] ?? 0, info: { level: 10 } });
  await ask(ACT_RANK_SHENQI);
  // The artifact that is worn counts with its level of 25; the 10 of the loose piece are not
  // added.
  expect((await player.next(SC_SERVICEOPEN_RANK)).ownValue).toBe(25);

  // Letters are counted before the clock moves on. The first board pays at the second midnight and
  // the next one at the fourth, hence one letter on days 2 and 3 and two on day 4. The day stands
  // in the comparison so that a failure names it.
  for (const [day, count] of [0, 0, 1, 1, 2].entries()) {
    expect([day, prizes().length]).toEqual([day, count]);
    server.switches.clock({ time: '00:00' });
  }
  expect(prizes().map(({ text }) => text)).toEqual([
    expect.stringContaining('招募'),
    expect.stringContaining('闯关'),
  ]);
  // A board that has paid its places still answers.
  await ask(ACT_RANK_CHUANGGUAN);
  await player.next(SC_SERVICEOPEN_RANK);
});

test('a board shows fifty places, asks for what it does not know, and offers nothing once it is over', () => {
  const game = startPlay({ windows });
  const entries = [3, 2].map((value, i) => ({
    ...{ roleId: 70 + i, name: `云游四海的剑客${i}`, value },
    ...{ figureKind: 0, figureClass: 1, headId: 0, headPart: 0 },
  }));
  const reply = { actId: 41_001, kinds: [ACT_RANK_SHIPIN, ACT_RANK_ZHAOMU], running: ACT_RANK_ZHAOMU };
  const place = { ownValue: 0, ownRank: 0, entries };
  const endTime = Math.floor(Date.now() / 1000) + 500;
  const running = { ...reply, ...place, kind: ACT_RANK_ZHAOMU, endTime };
  // The window asks for the running kind as it opens, and knows it from this earlier reply.
  game.reply(SC_SERVICEOPEN_RANK, running);
  const view = game.open('SERVICE_OPEN_VIEW');
  expect(game.sent(CS_GET_SERVICEOPEN_INFO)).toEqual([{ rank_type: ACT_RANK_ZHAOMU }]);
  game.reply(SC_SERVICEOPEN_RANK, running);
  const { podiumGrp, rankList } = view.boardGrp;
  // The podium cuts a name of eight characters to six and an ellipsis, while the row shows it
  // whole. Two entries still make a list of fifty rows.
  expect(podiumGrp.firstGrp.nameLbl.text).toBe('云游四海的剑…');
  expect((rankList.cellAt(0) as PrizedRankRow).nameLbl.text).toBe('云游四海的剑客0');
  expect(rankList.items).toHaveLength(50);
  expect(view.goBtn.enabled).toBe(true);

  // The first board began before the second one.
  view.tabBar.selectedIndex = 1;
  view.tabBar.emit('change');
  // kinds names ACT_RANK_SHIPIN first, yet it is found on the second tab: the tabs do not follow
  // the order of kinds.
  expect(game.sent(CS_GET_SERVICEOPEN_INFO).at(-1)).toEqual({ rank_type: ACT_RANK_SHIPIN });
  // An endTime of 0 marks a board as over.
  game.reply(SC_SERVICEOPEN_RANK, { ...reply, ...place, kind: ACT_RANK_SHIPIN, endTime: 0 });
  expect([view.goBtn.enabled, view.endedGrp.visible, view.giftBtn.visible]).toEqual([false, true, false]);
});

test('each board sells its own gifts, and calls for one that was paid for', () => {
  const game = startPlay();
  const offers = Object.entries(tables.DIRECT_BIG_RECHARGE_FIG as Record<number, { climbing?: number }>);
  const gifts = offers.filter(([, { climbing }]) => climbing).map(([id]) => Number(id));
  // Object.entries gives numeric keys in ascending order, so own is the lowest id that belongs to
  // this board, and the first of its two rows.
  const [own = 0] = offers.flatMap(([id, { climbing }]) => (climbing === ACT_RANK_SHIPIN ? Number(id) : []));
  const state = { actId: RACE, rewardIds: gifts, reached: [], claimed: [], buys: [] };
  game.reply(SC_MID_DIRECT_RECHARGE_DATA, { states: [state] });
  const rows = () => activities().getServiceOpenRankGifts(RACE, ACT_RANK_SHIPIN);
  expect(rows().map(({ canGet, climbing }) => [climbing, canGet])).toEqual([
    [ACT_RANK_SHIPIN, false],
    [ACT_RANK_SHIPIN, false],
  ]);
  game.reply(SC_MID_DIRECT_RECHARGE_UPDATE, { state: { ...state, reached: [own] } });
  expect(rows().map(({ canGet }) => canGet)).toEqual([true, false]);
});

test('gifts are there for as long as the board that they help on, whichever is looked at', () => {
  const game = startPlay({ windows });
  const gifts = Object.entries(tables.DIRECT_BIG_RECHARGE_FIG as Record<number, { climbing?: number }>);
  const rewardIds = gifts.flatMap(([id, { climbing }]) => (climbing === ACT_RANK_ZHAOMU ? Number(id) : []));
  const state = { actId: RACE, rewardIds, reached: [], claimed: [], buys: [] };
  game.reply(SC_MID_DIRECT_RECHARGE_DATA, { states: [state] });
  const board = (kind: number, seconds: number) => ({
    ...{ actId: RACE, kinds: [ACT_RANK_ZHAOMU, ACT_RANK_SHIPIN], running: ACT_RANK_ZHAOMU, kind },
    ...{ endTime: Math.floor(Date.now() / 1000) + seconds, ownValue: 0, ownRank: 0, entries: [] },
  });
  game.reply(SC_SERVICEOPEN_RANK, board(ACT_RANK_ZHAOMU, 70));
  const race = game.open('SERVICE_OPEN_VIEW');
  game.reply(SC_SERVICEOPEN_RANK, board(ACT_RANK_ZHAOMU, 70));
  race.tabBar.selectedIndex = 1;
  race.tabBar.emit('change');
  game.reply(SC_SERVICEOPEN_RANK, board(ACT_RANK_SHIPIN, 5000));
  game.tap(race.giftBtn);
  game.wait(1100);
  // The running board has 70 seconds left, the one that is looked at 5000, which would read
  // 01:23:20. About 00:01:08 shows that the gifts go by the running board; the match leaves the
  // last seconds open.
  expect(GameGlobal.viewer.getView('SERVICE_OPEN_RECHARGE')?.timeLbl.text).toContain('00:01:');
});
