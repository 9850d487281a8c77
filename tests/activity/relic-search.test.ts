/** The search for relics: what floors bring, how the shaft moves, and what comes by mail when it is over. */
import { expect, test } from 'vitest';
import { MessageConst } from '#core/const/MessageConst';
import { activities } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ActivityConst } from '#data/const/ActivityConst';
import { ServerConst } from '#data/const/ServerConst';
import type { Replies } from '#data/messages/Messages';
import type { ChallengeRenderer } from '#game/view/activities/relicSearch/ChallengeRenderer';
import type { RelicSearchShopRender } from '#game/view/activities/relicSearch/RelicSearchShopRender';
import { windows } from '#game/view/activities/relicSearch/windows';
import { windows as details } from '#game/view/package/windows';
import { startPlay } from '#tests/bench/play';
import { tell } from '#tests/bench/tell';
import { relicSearchOf, relicSearchRecord } from '#tests/records/relicSearchOf';
import { GameClient } from '#tests/server/GameClient';
import { serveVeteran } from '#tests/server/serveVeteran';
import { COINS_OF_A_FLOOR, SEARCH, SPADES_OF_A_DAY } from '../../data/tables/activity/events/relicSearch.ts';
import { readTable } from '../../server/world/TableRows.ts';

/**
 * In the first half play moves a server to the Thursday on which a search begins; by Wednesday it
 * is over, and the next begins a day later. In the second half enter puts a known search into
 * activities(), opens the main window, and the tests answer for the server. There a dig runs from
 * the button to the request, to the reply with the new depth and to the motion of the shaft.
 * Rewards are callbacks sent with RELIC_SEARCH_ANIEXIT, which wait for that motion, and meanwhile
 * the buttons send nothing more.
 */
const ID = ServerConst.MESSAGE_ID;
const { SEARCH_COST: SPADE, SHOP_COST: COIN } = ActivityConst.SEARCH_COST_ITEM;
const { SINGLE, UNION } = ActivityConst.SIDE;
const [THURSDAY, WEDNESDAY] = [4, 3];
const TASKS = Object.entries(readTable('RELIC_SEARCH_TASK_FIG')).map(([id, row]) => ({
  ...row,
  id: Number(id),
}));
/**
 * The personal tasks of the first stage, with the lowest id apart from the rest.
 */
const [FIRST_TASK = 0, ...OTHER_TASKS] = TASKS.flatMap(({ id, kind, stage }) =>
  kind === ActivityConst.RELIC_CLAIM.TASK && stage === 1 ? [id] : [],
);

// ---- on the server

async function play() {
  const { server, player } = await serveVeteran();
  server.switches.clock({ weekday: THURSDAY, time: '00:00' });
  const { state } = player;
  // Another search may have ended on the way.
  state.mail.all = [];
  return {
    server,
    player,
    own: (item: number) => state.bag[item] ?? 0,
    dig: (recruitNum: number) => player.send(ID.CS_YJTB_RECRUIT, { recruitNum }),
    claim: (taskType: number, taskId: number) =>
      player.send(ID.CS_YJTB_GET_TASK_REWARD, { taskType, taskId }),
    refused: async (request: number) => expect((await player.next(ID.SC_SYS_ERROR)).request).toBe(request),
    // Takes the latest state that the server has sent, without waiting for one. A test must first
    // await a reply that comes after the state it wants to see.
    lastState: () => {
      const last = player.replies.findLast(({ id }) => id === ID.SC_YJTB_ROLE_INFO)?.record;
      return (last as Replies[typeof ID.SC_YJTB_ROLE_INFO]).searches[0];
    },
    letters: () => state.mail.all.flatMap(({ title }) => (title.includes('寻宝') ? [title] : [])),
  };
}

test('ten floors complete the first stage, task by task, and their coins open more of the shop', async () => {
  const { claim, dig, lastState, own, player, refused } = await play();
  const spades = own(SPADE);
  expect(spades).toBeGreaterThanOrEqual(SPADES_OF_A_DAY);
  await dig(101);
  await refused(ID.CS_YJTB_RECRUIT);
  // The next test digs as many with 100 spades in the bag, so here it fails for want of spades.
  await dig(100);
  await refused(ID.CS_YJTB_RECRUIT);
  await claim(ActivityConst.RELIC_CLAIM.TASK, FIRST_TASK);
  await refused(ID.CS_YJTB_GET_TASK_REWARD);

  await dig(10);
  const found = await player.next(ID.SC_YJTB_RECRUIT_INFO);
  expect(found).toMatchObject({ tickets: spades - 10, depth: 10, prizeCounter: 10 });
  expect(own(COIN)).toBe(10 * COINS_OF_A_FLOOR);
  // Reaching the floors is not enough for the stage: its tasks have to be claimed first.
  await claim(ActivityConst.RELIC_CLAIM.STAGE, 1);
  await refused(ID.CS_YJTB_GET_TASK_REWARD);
  for (const id of [FIRST_TASK, ...OTHER_TASKS]) await claim(ActivityConst.RELIC_CLAIM.TASK, id);
  await claim(ActivityConst.RELIC_CLAIM.TASK, FIRST_TASK);
  await refused(ID.CS_YJTB_GET_TASK_REWARD);
  await claim(ActivityConst.RELIC_CLAIM.STAGE, 1);
  await player.send(ID.CS_YJTB_GET_SHOP, {});
  // Once this reply is here, the state that followed the claim of the stage has come too, and
  // lastState can be read.
  expect(await player.next(ID.SC_YJTB_SHOP)).toEqual({ shopLevel: 1, bought: [] });
  expect(lastState()).toMatchObject({ challengeStage: 2, coins: own(COIN) });

  // Offer 4 belongs to a tier that is closed at shop level 1. Offer 1 is open, but neither 0 nor
  // 99 of it can be bought.
  const [cheap, locked] = [1, 4];
  for (const [buyId, buyNum] of [
    [locked, 1],
    [cheap, 0],
    [cheap, 99],
  ] as const) {
    await player.send(ID.CS_YJTB_SHOP_BUY, { buyId, buyNum });
    await refused(ID.CS_YJTB_SHOP_BUY);
  }
  // Buying ten of the cheap offer lifts the shop level from 1 to 2.
  await player.send(ID.CS_YJTB_SHOP_BUY, { buyId: cheap, buyNum: 10 });
  expect(await player.next(ID.SC_YJTB_SHOP_BUY_INFO)).toEqual({
    shopLevel: 2,
    coins: own(COIN),
    id: cheap,
    count: 10,
  });
});

test('at its end the places are paid, and what was reached and not claimed comes by mail', async () => {
  const { dig, lastState, letters, player, refused, server } = await play();
  player.state.bag[SPADE] = 100;
  await dig(100);
  await player.next(ID.SC_YJTB_RECRUIT_INFO);
  await player.send(ID.CS_YJTB_RANK, {});
  const { guildValue, myRank, players } = await player.next(ID.SC_YJTB_RANK);
  expect([myRank, players[0]?.value]).toEqual([1, 100]);
  // The sum of the guild holds the player's 100 and may hold more from other members.
  expect(guildValue).toBeGreaterThanOrEqual(100);

  // From Thursday this goes forward to the next Wednesday. The search is over then, but its state
  // is still sent, with an endTime of 0.
  server.switches.clock({ weekday: WEDNESDAY, time: '00:00' });
  const paid = ['寻宝个人榜奖励', '寻宝仙盟榜奖励', '遗迹寻宝奖励'];
  expect(letters().sort()).toEqual(paid.sort());
  await dig(1);
  await refused(ID.CS_YJTB_RECRUIT);
  expect(lastState()).toMatchObject({ endTime: 0, depth: 100 });
  server.switches.clock({ weekday: THURSDAY, time: '00:00' });
  // The start of the next search brings no second set of letters.
  expect(letters()).toHaveLength(paid.length);
  await player.send(ID.CS_YJTB_GET_SHOP, {});
  await player.next(ID.SC_YJTB_SHOP);
  expect(lastState()).toMatchObject({ depth: 0, challengeStage: 1 });
  expect(lastState()?.guildTasks.every(({ state }) => state === 0)).toBe(true);
});

test('spades are given on days on which the player comes', async () => {
  const { own, player, server } = await play();
  const before = own(SPADE);
  player.close();
  await player.closed();
  // Three days go by without the player. On the return the spades of one day are added, not those
  // of three.
  for (const weekday of [5, 6, 7]) server.switches.clock({ weekday, time: '12:00' });
  const later = new GameClient(server);
  await later.enter('veteran', player.state.server);
  expect(later.state.bag[SPADE]).toBe(before + SPADES_OF_A_DAY);
});

// ---- in the window

const enter = (known: Parameters<typeof relicSearchOf>[0]) => {
  const game = startPlay({ windows });
  activities().relicSearch = relicSearchOf(known);
  const view = game.open('RELIC_SEARCH_MAIN_VIEW');
  const { floorGrp0, floorGrp1, floorGrp2, floorGrp3 } = view.shaftGrp;
  // Sorted by y, the four groups read from top to bottom, whatever their numbers. A floor that is
  // still covered reads as an empty text.
  const floors = () =>
    [floorGrp0, floorGrp1, floorGrp2, floorGrp3]
      .sort((a, b) => a.y - b.y)
      .map(({ coverImg, nameGrp }) => (coverImg.visible ? '' : nameGrp.floorLbl.text));
  const found = (depth: number, more = {}) =>
    game.reply(ID.SC_YJTB_RECRUIT_INFO, { depth, guildTotal: 0, prizeCounter: depth, tickets: 5, ...more });
  const sent = () => game.sent(ID.CS_YJTB_RECRUIT).map(({ recruitNum }) => recruitNum);
  return { game, view, foot: view.contentGrp.footGrp, floors, found, sent };
};

test.each([
  ['one floor', 5, 1],
  ['ten floors', 5, 10],
  ['the first floor, below the gate', 0, 1],
])('%s: the shaft moves, the player digs, and then the find is shown', (_, depth, count) => {
  const { floors, foot, found, game, sent, view } = enter({ depth, tickets: 20 });
  const button = count === 1 ? foot.oneBtn : foot.manyBtn;
  const rewards: string[] = [];
  game.tap(button);
  found(depth + count);
  // Rewards that are handed in while the shaft moves are kept back until the player has dug.
  tell(MessageConst.RELIC_SEARCH_ANIEXIT, () => rewards.push('shown'));
  // The whole state follows.
  game.reply(ID.SC_YJTB_ROLE_INFO, { searches: [relicSearchRecord({ depth: depth + count, tickets: 5 })] });
  // This tap falls into the motion and is ignored, so sent() still holds one request below.
  game.tap(button);
  // The wait grows with the floors: after 2100 ms for one and 3000 ms for ten nothing is shown
  // yet, and 1200 ms later it is.
  game.wait(count * 100 + 2000);
  expect([sent(), rewards]).toEqual([[count], []]);
  game.wait(1200);
  expect(rewards).toEqual(['shown']);
  // Ten floors from 5 end with 第14层 above 第15层 and two covered floors below. One floor from 0
  // would give 第0层 for the upper one, which bears the name of the entrance instead.
  expect(floors()).toEqual([
    `第${depth + count - 1}层`.replace('第0层', '遗迹入口'),
    `第${depth + count}层`,
    '',
    '',
  ]);
  expect(view.shaftGrp.gateGrp.visible).toBe(false);
  game.tap(foot.oneBtn);
  expect(sent()).toEqual([count, 1]);
});

test('a hundred floors are passed at once, without a show', () => {
  const { floors, foot, found, game, sent } = enter({ depth: 5, tickets: 100 });
  // Ticking the box turns the button for ten floors into one for a hundred.
  foot.batchBox.selected = true;
  foot.batchBox.emit('change');
  game.tap(foot.manyBtn);
  found(105);
  game.wait(400);
  expect([sent(), floors()]).toEqual([[100], ['第104层', '第105层', '', '']]);
});

test('ten floors take ten spades', () => {
  const { foot, game, sent } = enter({ depth: 5, tickets: 9 });
  game.tap(foot.manyBtn);
  // Nine spades are one too few, and no smaller dig is sent in place of the ten.
  expect([sent(), foot.manyBtn.label]).toEqual([[], '探寻十层']);
});

test('without spades nothing is dug', () => {
  const { foot, game, sent } = enter({ depth: 5, tickets: 0 });
  game.tap(foot.manyBtn);
  expect([sent(), game.tips()]).toEqual([[], ['寻宝铲不足，每日登录、挑战与寻宝礼可得']]);
});

test('a refusal frees the buttons, and rewards that come late are shown at once', () => {
  const { foot, game, sent, view } = enter({ depth: 5, tickets: 9 });
  game.tap(foot.oneBtn);
  // An error for this request ends the wait for a find, so the next tap sends a request again.
  game.reply(ID.SC_SYS_ERROR, { kind: 0, code: 28, request: ID.CS_YJTB_RECRUIT, args: [] });
  game.tap(foot.oneBtn);
  expect(sent()).toEqual([1, 1]);
  let shown = 0;
  const show = () => shown++;
  tell(MessageConst.RELIC_SEARCH_ANIEXIT, show);
  // The second dig has no answer yet, so the rewards wait. Closing the window hands them out, and
  // after it is opened again no dig is under way, so the next ones are shown at once.
  expect(shown).toBe(0);
  view.close();
  expect(shown).toBe(1);
  game.open('RELIC_SEARCH_MAIN_VIEW');
  tell(MessageConst.RELIC_SEARCH_ANIEXIT, show);
  expect(shown).toBe(2);
});

test('once it is over only the boards can be looked at, and nothing waits', () => {
  const reached = { taskId: FIRST_TASK, state: 3, progress: 3 };
  const { foot, game, sent } = enter({ endTime: 0, tickets: 5, personalTasks: [reached] });
  expect(foot.buttonGrp.children.filter(({ visible }) => visible)).toEqual([foot.buttonGrp.rankBtn]);
  // By its state the task could be claimed, yet after the end it raises no red dot.
  expect(activities().hasRelicSearchRedDot()).toBe(false);
  game.tap(foot.oneBtn);
  expect([sent(), game.tips()]).toEqual([[], ['活动已结束']]);
});

test('stages are looked through, and claims name what they are for', () => {
  const game = startPlay({ windows });
  const guildTask = TASKS.find(({ kind }) => kind === 2)?.id ?? 0;
  const taken = { taskId: FIRST_TASK, state: 4, progress: 12 };
  const reached = (taskId: number) => ({ taskId, state: 3, progress: 0 });
  const search = relicSearchOf({ depth: 12, personalTasks: [taken], guildTasks: [reached(guildTask)] });
  activities().relicSearch = search;
  const view = game.open('SINGLE_CHALLENGE_VIEW', SINGLE);
  const { nextBtn, previousBtn, progressLbl, stageBtn } = view.stageGrp;
  const claimFirst = () => game.tap((view.taskScroller.taskList.cellAt(0) as ChallengeRenderer).claimBtn);
  // The window begins with stage 1, and this tap claims it. The next button then leads on to a
  // stage that is not finished.
  game.tap(stageBtn);
  game.tap(nextBtn);
  game.frames(2);
  expect([stageBtn.label, view.taskScroller.taskList.items.length, previousBtn.visible]).toEqual([
    '未完成',
    3,
    true,
  ]);
  // A challengeStage one past the last means that the stages are all claimed: with five stages it
  // is 6.
  game.reply(ID.SC_YJTB_ROLE_INFO, {
    searches: [relicSearchRecord({ challengeStage: search.stageCount + 1 })],
  });
  expect([stageBtn.label, progressLbl.text]).toEqual(['已领取', '已完成阶段 5/5']);
  game.reply(ID.SC_YJTB_ROLE_INFO, {
    searches: [relicSearchRecord({ personalTasks: [reached(FIRST_TASK)] })],
  });
  claimFirst();
  game.reply(ID.SC_YJTB_ROLE_INFO, { searches: [relicSearchRecord({ guildTasks: [reached(guildTask)] })] });
  // Opened with UNION, the same window lists the tasks of the guild, and its claims go out with a
  // type of their own.
  game.open('SINGLE_CHALLENGE_VIEW', UNION);
  claimFirst();
  expect(game.sent(ID.CS_YJTB_GET_TASK_REWARD)).toEqual([
    { taskType: ActivityConst.RELIC_CLAIM.STAGE, taskId: 1 },
    { taskType: ActivityConst.RELIC_CLAIM.TASK, taskId: FIRST_TASK },
    { taskType: ActivityConst.RELIC_CLAIM.GUILD_TASK, taskId: guildTask },
  ]);
});

test('goods of a closed tier can only be looked at, and the next purchase may open it', () => {
  const game = startPlay({ windows: { ...windows, ...details } });
  activities().relicSearch = relicSearchOf({ coins: 500 });
  const { tierList } = game.open('RELIC_SEARCH_SHOP_VIEW').tierScroller;
  expect(game.sent(ID.CS_YJTB_GET_SHOP)).toHaveLength(1);
  game.reply(ID.SC_YJTB_SHOP, { shopLevel: 1, bought: [] });
  const isForSale = (tier: number) => {
    game.frames();
    const goods = (tierList.cellAt(tier) as RelicSearchShopRender).goodsList.cellAt(0);
    if (goods) game.tap(goods);
    const view = GameGlobal.viewer.getView('ITEM_FROM');
    // This stays undefined when no window has opened, which matches neither true nor false below.
    // The window is closed again so that the next call does not find the old one.
    const isSold = view?.buyGrp.visible;
    view?.close();
    return isSold;
  };
  // Shop level 1 opens the tier at index 0, and level 2 also the one at index 1.
  expect([isForSale(0), isForSale(1)]).toEqual([true, false]);
  game.reply(ID.SC_YJTB_SHOP_BUY_INFO, { shopLevel: 2, coins: 440, id: 1, count: 6 });
  expect([isForSale(1), activities().relicSearch?.coins]).toEqual([true, 440]);
});

test('guilds stand on the podium with their flags, and only players have a profile', () => {
  const game = startPlay({ windows });
  activities().relicSearch = relicSearchOf();
  const { podiumGrp, tabBar } = game.open('RELIC_SEARCH_RANK_VIEW');
  const leader = { roleId: 9, serverId: 8, name: '凌霄阁', value: 300, look: 0, figureClass: 0 };
  game.reply(ID.SC_YJTB_RANK, {
    actId: SEARCH,
    myRank: 0,
    guildRank: 1,
    guildValue: 300,
    players: [],
    guilds: [leader],
  });
  const { emptyLbl, flagImg } = podiumGrp.firstGrp;
  // The window opens on the players, and the reply has none, so the podium stays empty although a
  // guild is known.
  expect([emptyLbl.visible, flagImg.source]).toEqual([true, '']);
  const guilds = tabBar.cellAt(1);
  if (guilds) game.tap(guilds);
  expect([emptyLbl.visible, flagImg.source]).toEqual([false, 'guild_flag_1_png']);
  game.tap(podiumGrp.firstGrp);
  expect(GameGlobal.viewer.getView('PERSONAL_NEW_VIEW')).toBeUndefined();
});
