/** What the contest across the servers shows, and when players may bet on it. */
import { beforeEach, describe, expect, test } from 'vitest';
import { arena, battles, items } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import { crossArena } from '#data/messages/arena/crossArena';
import { jointsOf } from '#game/view/arena/cross/bracketLines';
import { startPlay } from '#tests/bench/play';
import { blank } from '#tests/records/blank';

const ID = ServerConst.MESSAGE_ID;
const { SC_CROSS_BTLRESULTMSG, SC_CROSS_FINALMATCHPANEL, SC_CROSS_TESTMATCHPANEL } = crossArena;

let game: ReturnType<typeof startPlay>;
// A new game for each test, so that what `sent()` and `tips()` give back stems from that test
// alone.
beforeEach(() => {
  game = startPlay({ open: [SystemConst.FEATURE_ID.CROSS_ARENA] });
});
/**
 * The contest is told to the client as a pair, the stage and whether it is open. A closed stage is
 * not the same as the next one open: 1012 with 0 already shows the page of the final, before 1013
 * begins.
 */
const stage = (stageId: number, open: number) =>
  game.reply(ID.SC_CROSS_ACTSTATUS, { stageId, open, time: 0 });

/**
 * Ids count from 1 but names from 0, so 200_002 is 选手1. The marker test below relies on this
 * pairing.
 */
const players = Array.from({ length: 16 }, (_, i) =>
  blank(SC_CROSS_FINALMATCHPANEL.players[0], { roleId: 200_001 + i, name: `1服 选手${i}`, group: 1 }),
);

test('after the final, the best three wait for a quiet screen', () => {
  const { viewer } = GameGlobal;
  const isShown = () => viewer.getView('ARENA_CROSS_TOP_THREE_VIEW') !== undefined;
  stage(1013, 0);
  game.reply(ID.SC_UPVOTE_SELF, { likeCount: 0, likeTimes: 1 });
  game.open('MILITARY_RANK_VIEW');
  arena().checkCrossTopThreeShow();
  game.wait(3000);
  // The wait is as long as the one after closing, so it is the other window that holds the view
  // back, and not the time.
  expect(isShown()).toBe(false);
  viewer.close('MILITARY_RANK_VIEW');
  game.wait(3000);
  expect(isShown()).toBe(true);
});

test('the page is that of the stage in which it opens', () => {
  stage(1011, 1);
  const { dailyBtn, finalGrp, matchesGrp, seatsGrp } = game.open('ARENA_CROSS_VIEW');
  for (const flag of [101, 0]) {
    game.reply(ID.SC_CROSS_WORSHIPSTATUS, { flags: [flag] });
    expect(dailyBtn.enabled).toBe(flag === 0);
  }
  const shown = () => [seatsGrp, matchesGrp, finalGrp].map(({ visible }) => visible);
  expect(shown()).toEqual([true, false, false]);
  // Stage, open flag, and the index of the page expected once the view is opened again, in the
  // order of `shown`: seats, matches, final.
  for (const [id, open, page] of [
    [1011, 0, 0],
    [1012, 1, 1],
    [1012, 0, 2],
    [1013, 1, 2],
  ] as const) {
    const before = shown();
    stage(id, open);
    // News of a stage leaves an open page as it is. Only opening the view again, just below,
    // chooses the page anew.
    expect(shown()).toEqual(before);
    game.open('ARENA_CROSS_VIEW');
    expect(shown().indexOf(true)).toBe(page);
  }
});

test.each([
  [1011, 1, [0, 0, 0]],
  [1012, 1, [16, 0, 0]],
  [1012, 0, [16, 16, 0]],
  [1013, 1, [16, 16, 16]],
])('in stage %i, %i so many are on the lists of ranks', (id, open, counts) => {
  stage(id, open);
  const ranked = players.map((player, i) => ({ ...player, rank: i + 1 }));
  game.reply(ID.SC_CROSS_LOCALSERVERPLAYERSINFO, { group: 1, players: ranked });
  // The lists are sent in full whatever the stage, so a count of 0 above comes from the stage and
  // not from a lack of data.
  for (const type of [1, 2]) game.reply(ID.SC_CROSS_BTLPLAYERLIST, { type, players: [...ranked] });
  const { listScroller, tabBar } = game.open('CROSS_ALERT');
  // The three tabs share one list, so the count has to be read right after the tap that fills it.
  const countOn = (tab: number) => {
    game.tap(tabBar.cellAt(tab) as never);
    return listScroller.itemList.items.length;
  };
  expect([0, 1, 2].map(countOn)).toEqual(counts);
});

test('a seat is fought for while the first stage runs', () => {
  stage(1011, 1);
  const { seatsGrp } = game.open('ARENA_CROSS_VIEW');
  // Seat 1 is held by 200_009, and seat 2 is empty, which a `roleId` of 0 stands for.
  const seats = [200_009, 0].map((roleId, i) =>
    blank(SC_CROSS_TESTMATCHPANEL.players[0], { position: i + 1, roleId }),
  );
  game.reply(ID.SC_CROSS_TESTMATCHPANEL, { players: seats });
  game.tap(seatsGrp.seatGrp1);
  // Tapping the seat sends nothing by itself; the challenge goes out only with the fight button on
  // it.
  expect(game.sent(ID.CS_CROSS_TESTCHALLEN)).toEqual([]);
  game.wait(500);
  game.tap(seatsGrp.seatGrp1.fightBtn);
  expect(game.sent(ID.CS_CROSS_TESTCHALLEN)).toEqual([{ pos: 1 }]);
  // Once the stage is closed, neither the empty seat nor the held one offers a fight. The one
  // request still counted is that from before.
  stage(1011, 0);
  game.tap(seatsGrp.seatGrp2);
  game.tap(seatsGrp.seatGrp1);
  expect(seatsGrp.seatGrp1.fightBtn.visible).toBe(false);
  expect(game.sent(ID.CS_CROSS_TESTCHALLEN)).toHaveLength(1);
});

test('a pair that has played leaves a marker, which leads to its games', () => {
  stage(1013, 1);
  const { finalGrp } = game.open('ARENA_CROSS_VIEW');
  game.reply(ID.SC_CROSS_FINALMATCHPANEL, { players });
  const won = (gameNumber: number) =>
    blank(SC_CROSS_BTLRESULTMSG.entries[0], {
      gameNumber,
      round: 1,
      replayId: String(gameNumber),
      leftId: 200_002,
      leftName: '1服 选手1',
      rightId: 200_001,
      rightName: '1服 选手0',
    });
  // Two games of the same pair in the same round: they must share one marker and not get one each.
  game.reply(ID.SC_CROSS_BTLRESULTMSG, { kind: 2, appendFlag: 0, entries: [won(1), won(2)] });
  const { markerGrp } = finalGrp.bracketGrp;
  expect(markerGrp.children).toHaveLength(1);
  markerGrp.children[0]?.emit('tap');
  const { gameList } = GameGlobal.viewer.getView('CROSS_BATTLE_RESHOW') ?? {};
  // Index 1 is the second game, so the request must carry the id '2'. The names of the two sides
  // are taken from the entry, the left one as attacker.
  gameList?.cellAt(1)?.emit('tap');
  expect(game.sent(ID.CS_CROSS_LOOKBACKVIDEO)).toEqual([{ id: '2' }]);
  expect([battles().attackerName, battles().defenderName]).toEqual(['1服 选手1', '1服 选手0']);
});

test('joints lie between the two that they join, and the last one in the middle', () => {
  // Eight slots on each side, at x 100 and 600, with y from 0 to 700 in steps of 100.
  const slots = Array.from({ length: 16 }, (_, i) => ({ x: i < 8 ? 100 : 600, y: 100 * (i % 8) }));
  // The distances are counted from the slots inwards, so the right side mirrors the left: 100 + 80
  // = 180 and 600 - 80 = 520. The y is halfway between the two joined: 0 and 100 give 50, 600 and
  // 700 give 650.
  const [, second, third, fourth, middle] = jointsOf(slots, [80, 120, 160]);
  expect([second?.[0], second?.[7]]).toEqual([
    { x: 180, y: 50 },
    { x: 520, y: 650 },
  ]);
  // Each further column halves the one before it: 450 and 650 meet at 550, then 150 and 550 at
  // 350. The last joint lies between 260 and 440, at 350.
  expect([third?.[1], fourth, middle]).toEqual([
    { x: 220, y: 550 },
    [
      { x: 260, y: 350 },
      { x: 440, y: 350 },
    ],
    [{ x: 350, y: 350 }],
  ]);
});

test('only the final is paid by brackets, which have a first and a last one', () => {
  const { listScroller, pagerGrp, tabBar } = game.open('CROSS_REWARD');
  // The amount in the first reward of the first row; it tells the brackets apart.
  const best = () => (listScroller.rewardList.items[0] as { rewards: number[][] }).rewards[0]?.[1];
  expect([pagerGrp.visible, best()]).toEqual([false, 200]);
  game.tap(tabBar.cellAt(2) as never);
  // What is seen is noted before the step to the next bracket, so the three entries are brackets
  // one to three. The tap after the third changes nothing that is still read.
  const seen = [1, 2, 3].map(() => {
    const now = [pagerGrp.prevGrp.visible, pagerGrp.nextGrp.visible, best()];
    pagerGrp.nextGrp.emit('tap');
    return now;
  });
  expect(seen).toEqual([
    [false, true, 1200],
    [true, true, 1100],
    [true, false, 1000],
  ]);
});

describe('bets', () => {
  function openQuestions() {
    const { listScroller, tabBar } = game.open('CROSS_ALERT_GUESS');
    const cell = (index: number) =>
      listScroller.itemList.cellAt(index) as never as Skin<'CrossGuessItemSkin'>;
    return { tabBar, cell };
  }

  test.each([
    [0, 0, '竞猜已经结束'],
    [1012, 1, '现在不是竞猜时间'],
    [1013, 0, '竞猜已经结束'],
  ])('in stage %i, %i they are refused', (id, open, tip) => {
    // With 0 no status is sent at all: a client that has heard nothing of the contest refuses bets
    // as if they were over.
    if (id) stage(id, open);
    openQuestions().cell(0).actionBtn.emit('tap');
    expect(game.tips()).toEqual([tip]);
  });

  test('one needs a ticket, an answer and a confirmation', () => {
    stage(1011, 1);
    const { cell, tabBar } = openQuestions();
    // The second tab is refused with a tip while the final is not open, and the selection stays at
    // 0.
    game.tap(tabBar.cellAt(1) as never);
    cell(0).actionBtn.emit('tap');
    // From here on any item counts as owned once, so the second try gets past the ticket and fails
    // for want of an answer.
    items().getItemCount = () => 1;
    cell(0).actionBtn.emit('tap');
    expect([game.tips(), tabBar.selectedIndex]).toEqual([
      ['决赛竞猜尚未开启', '竞猜券不足，膜拜冠军可得', '请先选择答案'],
      0,
    ]);
    game.wait(100);
    game.tap(cell(0).optionList.cellAt(1) as never);
    cell(0).actionBtn.emit('tap');
    // Choosing an answer and tapping the button only opens the question whether one is sure; the
    // bet leaves the client with the yes.
    expect(game.sent(ID.CS_CROSS_MATCHGUESS)).toEqual([]);
    GameGlobal.viewer.getView('GUESS_ALERT_VIEW')?.yesBtn.emit('tap');
    // `choice` is the index of the tapped option, counted from 0, and a `result` of -1 means that
    // the bet is not decided yet.
    const guess = { questionId: 101, choice: 1, result: -1, stake: 1, rewardFetched: false };
    expect(game.sent(ID.CS_CROSS_MATCHGUESS)).toEqual([{ infos: [guess] }]);
  });
});
