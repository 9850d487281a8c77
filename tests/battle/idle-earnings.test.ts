/** What heroes earn on their way: how the windows reckon it, and how the server gives it out. */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { MessageConst } from '#core/const/MessageConst';
import { activities, carbon, horcrux, house } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { dotsIn } from '#core/utils/ui/redDot';
import { BattleConst } from '#data/const/BattleConst';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import { dayStart } from '#data/const/time';
import { battle as messages } from '#data/messages/main/battle';
import type { List } from '#engine';
import { startPlay } from '#tests/bench/play';
import { blank } from '#tests/records/blank';
import { GameClient } from '#tests/server/GameClient';
import { tables } from '../../data/tables/fuben/campaign.ts';
import { type GameServer, startServer } from '../../server/GameServer.ts';

const ID = ServerConst.MESSAGE_ID;
const [JADE, COIN, UNIVERSE_COIN, HERO_EXP, DEW] = [1001, 1002, 1003, 1004, 40_366];
/**
 * The stage the heroes are on throughout: the client tests report it as their campaign entry, the
 * server tests set it in the player's state, and both blocks read its row of CAMPAIGN_FIG.
 */
const STAGE = 200;
const MINUTE = 60_000;
const HOUR = 60 * MINUTE;

describe('the client', () => {
  afterEach(() => {
    // The tests below put spies on shared features and on ConfigUtil. Left in place, a mocked row
    // or rate would reach the next test.
    vi.restoreAllMocks();
  });

  // Set by begin, so a test must call that before it touches the game. A second call within a test
  // starts another play and puts it in place of the first.
  let game: ReturnType<typeof startPlay>;

  /** The heroes have been on their way for so long. */
  function begin(minutes = 90, more = {}, open: Parameters<typeof startPlay>[0] = {}): void {
    game = startPlay(open);
    const entries = [{ entryId: STAGE, progress: 0 }];
    game.reply(ID.SC_DUP_INFO_LIST, {
      battleType: BattleConst.BATTLE_TYPE.Campaign,
      entries,
      finished: false,
    });
    // The start is told in whole seconds while the clock counts milliseconds. Minutes may be
    // fractional: 717.5 puts the start 43,050 seconds back.
    const info = {
      rate1002: 25,
      rate1004: 10,
      idleStart: Math.floor(Date.now() / 1000) - 60 * minutes,
      rewards: [
        { itemId: COIN, count: 1000 },
        { itemId: HERO_EXP, count: 400 },
      ],
    };
    // What a test passes as more is spread last, so it replaces a default rate or adds fields such
    // as quickIdleUsed.
    game.reply(ID.SC_GET_GUAJI_INFO, blank(messages.SC_GET_GUAJI_INFO, { ...info, ...more }));
  }
  const box = () => {
    const screen = GameGlobal.viewer.getView('BATTLE_UI');
    if (!screen) throw new Error('The battle screen is not open');
    return screen.idleBox;
  };
  // The flags go by position in getCards. own(true, true) owns the first two cards, while
  // own(true) leaves the second undefined and therefore not owned.
  const own = (...cards: boolean[]) => {
    const known = activities().monthCard.getCards();
    const cardInfo = known.filter((_, i) => cards[i]).map(({ id }) => ({ id, state: 0, endTime: 0 }));
    activities().monthCard.setCardInfo({ cardInfo });
  };

  test.each([
    [0, '00:00', false, false, 0, false],
    [4, '00:04', false, false, 4, false],
    [5, '00:05', true, false, 5, false],
    [10, '00:10', true, true, 10, false],
    [360, '06:00', true, true, 360, false],
    [1000, '12:00', true, true, 720, true],
  ])('after %i minutes the box shows %s', (minutes, time, few, more, filled, isMarked) => {
    // Both free quick journeys are used up, so that the mark checked below belongs to the full box
    // and not to a free journey still waiting.
    begin(minutes, { quickIdleUsed: 2 });
    const { barGrp, fewImg, moreImg, sparkleGrp, timeLbl } = box();
    expect([timeLbl.text, fewImg.visible, sparkleGrp.visible, moreImg.visible]).toEqual([
      time,
      few,
      few,
      more,
    ]);
    expect(dotsIn(box()).length > 0).toBe(isMarked);
    // The bar is full at 720 minutes, so 360 fill half of it, and 1000 are held at 720 and fill it
    // to the end.
    expect(barGrp.fillImg.width).toBeCloseTo((barGrp.width * filled) / 720);
  });

  test('what a monster drops flies into the box and is gone', () => {
    begin();
    // With the box off the stage there is no usable screen here, and the next comparison fails on
    // undefined instead of passing by accident.
    const screen = box().stage && GameGlobal.viewer.getView('BATTLE_UI');
    const before = screen?.children.length ?? 0;
    GameGlobal.messager.dispatch(MessageConst.GUAJI_MON_DEAD, 100, 50);
    // What flies is added to the screen itself, at least two nodes for one drop. After a second
    // the count must be exactly what it was, so nothing may stay behind.
    expect(screen?.children.length).toBeGreaterThanOrEqual(before + 2);
    game.wait(1000);
    expect(screen?.children.length).toBe(before);
  });

  test('whoever has seen a festival double it hears once that this is over', () => {
    begin();
    const running = vi.spyOn(activities(), 'isKindRunning');
    // The five openings run in order and share one play, since what the player has seen must carry
    // over. The tip comes at the fourth, the first single rate after a double one; the fifth
    // opening finds nothing new to tell.
    const told = [false, true, true, false, false].map(isDouble => {
      running.mockReturnValue(isDouble);
      const before = game.tips().length;
      game.open('GUAJI_INFO_VIEW').close();
      // Tips pile up over the whole play, so only those added by this opening are kept.
      return game.tips().slice(before);
    });
    expect(told).toEqual([[], [], [], ['盛会已结束，游历收益不再翻倍'], []]);
  });

  test('the window adds what every whole minute has brought since the server told it', () => {
    begin();
    // Both cards together give 40%, which turns the rates of 25 and 10 into 35 and 14.
    own(true, true);
    game.tap(box());
    const window = game.open('GUAJI_INFO_VIEW');
    expect(window.rateList.items).toEqual([
      { icon: COIN, des: '35/分（月卡+40%）' },
      { icon: HERO_EXP, des: '14/分（月卡+40%）' },
    ]);
    const earnings = () => window.rewardList.items;
    // One second short of a minute, so the amounts are still those that the server told.
    game.wait(59_000);
    expect(earnings()).toEqual([
      [COIN, 1000],
      [HERO_EXP, 400],
    ]);
    // Now 179 seconds have passed, which holds two whole minutes: 1000 + 2 × 35 = 1070 coins and
    // 400 + 2 × 14 = 428 experience.
    game.wait(2 * MINUTE);
    expect(earnings()).toEqual([
      [COIN, 1070],
      [HERO_EXP, 428],
    ]);
  });

  test('a full chest is not reckoned any further', () => {
    // Only 2.5 minutes are left until the limit of 720. Two whole ones count, 2 × 25 and 2 × 10,
    // although ten minutes go by.
    begin(717.5);
    const window = game.open('GUAJI_INFO_VIEW');
    game.wait(10 * MINUTE);
    expect(window.rewardList.items).toEqual([
      [COIN, 1050],
      [HERO_EXP, 420],
    ]);
  });

  test('the formation building teaches heroes on their way, and a horcrux makes it teach more', () => {
    begin();
    const list = GameGlobal.viewer.getView('BATTLE_UI')?.idleRateList as List<[item: number, rate: string]>;
    // The rate is shown as text, of which parseInt takes the leading number. A missing row gives
    // NaN, and the comparison below then fails.
    const rate = () => Number.parseInt(list.items[1]?.[1] ?? '', 10);
    const before = rate();
    vi.spyOn(house(), 'isBuildingUnlocked').mockReturnValue(true);
    vi.spyOn(house(), 'findBuildingByType').mockReturnValue({ level: 5 } as never);
    vi.spyOn(horcrux(), 'getPercentBonus').mockReturnValue(10);
    // Mocked answers change nothing on the screen by themselves. This message makes it reckon its
    // rates again, so it has to come after the spies.
    GameGlobal.messager.dispatch(MessageConst.DUP_INFO_CHANGED, BattleConst.BATTLE_TYPE.Campaign);
    // At the fifth level.
    expect(rate() - before).toBe(50);
    // The server told 10 a minute, so the building and the horcrux together add 5. No card is
    // owned here, and the text names none.
    expect(game.open('GUAJI_INFO_VIEW').rateList.items[1]).toEqual({ icon: HERO_EXP, des: '15/分' });
  });

  test('the garden brings its own, which no card raises', () => {
    // The garden has to be open for its row to appear. The card owned next would raise the other
    // rates, but this one stays at 1 a minute, and as the server told no such reward, three
    // minutes make exactly 3.
    begin(90, {}, { open: [SystemConst.FEATURE_ID.GARDEN] });
    own(true);
    const window = game.open('GUAJI_INFO_VIEW');
    game.wait(3 * MINUTE);
    expect(window.rateList.items.at(-1)).toEqual({ icon: DEW, des: '1/分' });
    expect(window.rewardList.items.at(-1)).toEqual([DEW, 3]);
  });

  test.each([
    ['not before the cap of the stages is lifted', false, [COIN]],
    ['beyond the cap of the stages', true, [COIN, UNIVERSE_COIN]],
  ])('coins of the universe are earned %s', (_, isLifted, items) => {
    // A rate is told in both cases, so that a missing row comes from the cap and not from a rate
    // of nothing.
    begin(90, { rate1003: 5 });
    // The real row must be read before the spy is set, because from then on getRow answers every
    // call with the changed one, whatever table is asked for.
    const row = ConfigUtil.getRow('CAMPAIGN_FIG', STAGE);
    vi.spyOn(ConfigUtil, 'getRow').mockReturnValue({
      ...row,
      idleItems: [
        [COIN, 1],
        [UNIVERSE_COIN, 1],
      ],
    } as never);
    vi.spyOn(carbon(), 'isStageCapLifted').mockReturnValue(isLifted);
    // Only the icons are compared, but toMatchObject also wants arrays of equal length, so a row
    // too many fails as well.
    expect(game.open('GUAJI_INFO_VIEW').rateList.items).toMatchObject(items.map(icon => ({ icon })));
  });

  test.each([
    ['within the first minute nothing can be taken', 0.9, [], ['游历满一分钟后才能领取']],
    ['later all is taken at once', 1.1, [{}], []],
  ])('%s', (_, minutes, sent, tips) => {
    // 0.9 minutes are 54 seconds, short of the first whole minute, and 1.1 are 66 seconds, just
    // past it.
    begin(minutes);
    game.tap(game.open('GUAJI_INFO_VIEW').claimBtn);
    expect([game.sent(ID.CS_GET_GUAJI_REWARD), game.tips()]).toEqual([sent, tips]);
    // The window closes only if the request went out. Refused with a tip, it stays open.
    expect(GameGlobal.viewer.getView('GUAJI_INFO_VIEW') === undefined).toBe(sent.length > 0);
  });

  test.each([
    [0, '今日免费次数 2/2', []],
    [1, '今日免费次数 1/2', []],
    [2, '今日购买次数 2/2', [[JADE, 50]]],
    [3, '今日购买次数 1/2', [[JADE, 80]]],
  ])('after %i quick journeys: %s', (quickIdleUsed, count, cost) => {
    // Used journeys count against the two free ones first. From the third on, the label counts
    // purchases instead: two used leave 2/2 to buy at 50, three leave 1/2 at 80.
    begin(90, { quickIdleUsed });
    game.tap(game.open('GUAJI_INFO_VIEW').quickBtn);
    const window = GameGlobal.viewer.getView('GUAJI_QUICK_VIEW');
    expect([window?.countLbl.text, window?.costList.items]).toEqual([count, cost]);
    // A quick journey is worth 120 minutes at the told rates: 120 × 25 = 3000 and 120 × 10 = 1200.
    expect(window?.rewardList.items).toEqual([
      [COIN, 3000],
      [HERO_EXP, 1200],
    ]);
  });

  test('quick journeys end for the day, and must be paid for', () => {
    // Four used means that both free and both bought journeys are gone.
    begin(90, { quickIdleUsed: 4 });
    game.tap(game.open('GUAJI_INFO_VIEW').quickBtn);
    game.tap(game.open('GUAJI_QUICK_VIEW').buyBtn);
    // No free journey is left here, so the tap on the button must not send the request by itself.
    begin(90, { quickIdleUsed: 2 });
    game.tap(game.open('GUAJI_QUICK_VIEW').buyBtn);
    expect(game.sent(ID.CS_GET_QUICK_GUAJI_REWARD)).toEqual([]);
    // One free journey is left, and the same button now sends the request at once.
    begin(90, { quickIdleUsed: 1 });
    game.tap(game.open('GUAJI_QUICK_VIEW').buyBtn);
    expect(game.sent(ID.CS_GET_QUICK_GUAJI_REWARD)).toEqual([{}]);
  });
});

describe('the server', () => {
  const ROW = tables.CAMPAIGN_FIG[STAGE];
  // The expected amounts come from the row itself, so other numbers in the table need no change
  // here. Its first two entries must stay coins and then experience, as they are read by position.
  const [[, coins], [, exp]] = ROW?.idleItems ?? [
    [0, 0],
    [0, 0],
  ];
  let server: GameServer;
  let client: GameClient;

  beforeEach(async () => {
    // Each test gets a server of its own, because the tests move its clock and change the player's
    // state.
    server = await startServer({ root: 'dist', log: () => {} });
    // On other days a festival doubles what heroes earn.
    server.switches.clock({ weekday: 6, time: '12:00' });
    client = new GameClient(server);
    await client.enter('veteran', 8);
    client.state.campaign.stage = STAGE;
    // Those who know formations earn more.
    client.state.buildings = {};
  });
  afterEach(async () => {
    await server.close();
  });

  // Puts the last taking back by that many milliseconds, measured on the server's clock, which the
  // tests set and which need not agree with the real one.
  const absent = (time: number) => {
    client.state.idle.takenAt = server.world.clock.now - time;
  };

  test.each([
    ['by the minute', 90 * MINUTE + 30_000, 90, 30_000],
    ['for half a day at most', 20 * HOUR, 720, 0],
  ])('earnings pile up %s', async (_, time, minutes, left) => {
    absent(time);
    const before = client.state.bag[COIN] ?? 0;
    const gains = await client.gains(ID.CS_GET_GUAJI_REWARD, {});
    // Only whole minutes are paid: 90 minutes and 30 seconds bring 90 minutes' worth. Twenty hours
    // are 1200 minutes, of which 720 count.
    expect(gains).toEqual([
      [COIN, coins * minutes],
      [HERO_EXP, exp * minutes],
      [DEW, minutes],
    ]);
    expect((client.state.bag[COIN] ?? 0) - before).toBe(coins * minutes);
    const { idleStart, rewards } = await client.next(ID.SC_GET_GUAJI_INFO);
    expect(rewards.map(({ count }) => count)).toEqual([0, 0, 0]);
    // The unpaid rest stays to the player's credit: with 30 seconds left over, the new start lies
    // 30 seconds back, and beyond the limit it is now. The start comes in seconds, hence the
    // factor of 1000, and the 3 seconds allow for rounding and for time that passes meanwhile.
    expect(Math.abs(server.world.clock.now - left - 1000 * idleStart)).toBeLessThan(3000);
    // Less than a minute has piled up since, so asking again straight away is refused.
    await client.refusal(ID.CS_GET_GUAJI_REWARD, {});
  });

  test('a day that doubles them does so for its own hours, whenever they are taken', async () => {
    // At one o'clock an absence of two hours reaches back to 23:00, with one hour on each side of
    // midnight.
    server.switches.clock({ time: '01:00' });
    const midnight = dayStart(server.world.clock.now);
    // The mock answers with percent on top, for the moment it is asked about: 100 before midnight
    // and nothing after. A server that asked only for the moment of taking would pay single for
    // both hours.
    vi.spyOn(server.world.features, 'earnings').mockImplementation((_, moment) =>
      moment < midnight ? 100 : 0,
    );
    absent(2 * HOUR);
    const [[, gained = 0] = []] = await client.gains(ID.CS_GET_GUAJI_REWARD, {});
    // All 120 minutes are paid once and the 60 before midnight once more, which makes 180.
    expect(Math.round(gained / coins)).toBe(2 * 60 + 60);
  });

  test('whatever raises earnings by some percent is paid, but not for the garden', async () => {
    // With 40% more, ten minutes bring as much as 14, while the garden still gives its plain 10.
    vi.spyOn(server.world.features, 'earnings').mockReturnValue(40);
    absent(10 * MINUTE);
    expect(await client.gains(ID.CS_GET_GUAJI_REWARD, {})).toEqual([
      [COIN, coins * 14],
      [HERO_EXP, exp * 14],
      [DEW, 10],
    ]);
  });

  test('quick journeys: two are free, two cost more and more, then none is left until tomorrow', async () => {
    const purse = () => [JADE, COIN, HERO_EXP].map(item => client.state.bag[item] ?? 0);
    /** What a journey changes. */
    const travel = async () => {
      const before = purse();
      await client.send(ID.CS_GET_QUICK_GUAJI_REWARD, {});
      // Waiting for the answer makes sure that the journey is booked before the purse is read
      // again, and takes this message from the queue so that the next wait meets its own.
      await client.next(ID.SC_GET_GUAJI_INFO);
      return purse().map((count, i) => count - (before[i] ?? 0));
    };
    // 0 - price is written out because toEqual tells -0 from 0: a plain -price would be -0 for the
    // free journeys and not match the difference of 0.
    for (const price of [0, 0, 50, 80]) expect(await travel()).toEqual([0 - price, coins * 120, exp * 120]);
    await client.refusal(ID.CS_GET_QUICK_GUAJI_REWARD, {});
    server.switches.clock({ time: '00:00' });
    // Nobody asks here. When the day turns, the server sends the reset count by itself.
    expect(await client.next(ID.SC_GET_GUAJI_INFO)).toMatchObject({ quickIdleUsed: 0 });
    // The 0 is the jade that was not spent, so the first journey of the new day is free again.
    expect(await travel()).toContain(0);
  });

  test('who cannot pay for a quick journey keeps it', async () => {
    // Two used are the free ones, so the next costs 50, and the purse is one jade short.
    client.state.dayCounts.quickJourneys = { used: 2, bought: 0, at: server.world.clock.now };
    client.state.bag[JADE] = 49;
    await client.refusal(ID.CS_GET_QUICK_GUAJI_REWARD, {});
  });
});
