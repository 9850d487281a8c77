/** What the windows of the activities ask the server for, where a wrong request would cost the player something. */
import { describe } from 'vitest';
import { ActivityConst } from '#data/const/ActivityConst';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import { asks } from '#tests/players/asks';
import { celebrationOf } from '#tests/records/celebrationOf';
import { prayAltarOf } from '#tests/records/prayAltarOf';
import { relicSearchRecord } from '#tests/records/relicSearchOf';
import { tables } from '../../data/tables/activity/events/celebration.ts';

/**
 * Each case hands a window the server replies that make up its state, taps a path of parts in it,
 * and names the request that should follow with its exact record. A case without a record stands
 * for the opposite: in that state the tap must not send this request. Many cases come in such
 * pairs on both sides of a limit. States that hold a time are functions, so the time is read when
 * the state is made and not when the file loads. Places in a tap path count from zero, while the
 * ids in the records mostly start at one.
 */
const ID = ServerConst.MESSAGE_ID;
/**
 * Enough jade that a price cannot be what holds a request back.
 */
const JADE_OWNED = { role: { resource1001: 90_000 } };
const DAY = 86_400;
/**
 * In seconds, like DAY and the times in these records; milliseconds would put the end of an
 * activity far into the future.
 */
const now = () => Math.floor(Date.now() / 1000);
const [MONTH_CARD, CARD_FOR_LIFE] = [3001, 3002];

describe('the first recharge', () => {
  const paid =
    (daysAgo: number, claimMarks: number[] = []) =>
    () => ({
      [ID.SC_FIRST_RECHARGE_INFO]: {
        claimMarks,
        rechargeEntries: [{ type: 1, time: now() - daysAgo * DAY }],
      },
    });
  const claim = (row: number) => `dayList.${row}.claimBtn`;
  asks('FIRST_CHARGE_WIN', { state: paid(0), tap: claim(0) }, ID.CS_FIRST_RECHARGE_AWARD, { id: 1 });
  // The first and third gifts are taken and the second was left out. It keeps its place in the
  // list and can still be claimed two days after the payment.
  asks('FIRST_CHARGE_WIN', { state: paid(2, [1, 0, 1]), tap: claim(1) }, ID.CS_FIRST_RECHARGE_AWARD, {
    id: 2,
  });
});

describe('month cards', () => {
  const owned = (id: number) => ({ [ID.SC_MONTH_CARD_UPDATE]: { cardInfo: [{ id }] } });
  // The first card of the list is the one for a month, whichever card the player owns.
  const tap = 'cardList.0.cardBtn';
  asks('MONTH_CARD_WIN', { state: owned(MONTH_CARD), tap }, ID.CS_MONTH_CARD_REWARD, { id: MONTH_CARD });
  // While the card runs, its button claims and must not start another payment.
  asks('MONTH_CARD_WIN', { state: owned(MONTH_CARD), tap }, ID.CS_RECHARGE);
  // Owning the card for life gives no claim on the month card, so the tap on that one must not ask
  // for its jade.
  asks('MONTH_CARD_WIN', { state: owned(CARD_FOR_LIFE), tap }, ID.CS_MONTH_CARD_REWARD);
});

describe('a pass', () => {
  const PASS = 22_001;
  // Marks for forty levels, none of them taken yet.
  const nothing = Array(40).fill(0);
  const state = () => ({
    [ID.SC_ZHAN_LING_INFO]: {
      ...{ actId: PASS, state: 1, endTime: now() + DAY, exp: 200, paidPass: 1 },
      ...{ boughtCounts: [0, 0, 0], freeTaken: nothing, paidTaken: nothing },
    },
  });
  // Place 1 of the list is level 2, and type tells the free reward, 1, from the paid one, 2. The
  // paid one can be asked for because paidPass is set in the state.
  const claim = (tap: string, type: number, record = { actId: PASS, lv: 2, type, oneKey: 0 }) =>
    asks('GOD_TRIAL_VIEW', { state, args: [PASS], tap }, ID.CS_ZHAN_LING_GET_REWARD, record);
  claim('levelScroller.levelList.1.freeList', 1);
  claim('levelScroller.levelList.1.paidList', 2);
});

describe('the seven days', () => {
  const days = [{ tasks: [] }];
  const state = () => ({
    [ID.SC_SEVEN_TASK_INFO]: {
      days,
      currentDay: 1,
      points: 400,
      endTime: now() + DAY,
      boxes: [{ state: 3 }],
    },
  });
  const tap = 'pointGrp.boxList.0.boxGrp.boxImg';
  // The box is named by its place from zero, and taskId stays 0 because type 2 asks for a box and
  // not for a task.
  asks('SEVEN_TASK_UI', { state, tap }, ID.CS_SEVEN_REWARD_GET, { id: 0, type: 2, taskId: 0 });
});

describe('coins for exploits', () => {
  const of = (remaining: number, freeDraws = 0) => ({
    [ID.SC_EXPLOIT_INFO]: { remaining, total: 50, freeDraws },
  });
  const batch = ['batchBox', 'drawBtn'];
  // A free draw goes out as count 0 and needs no jade, which is why this player has none given.
  asks('EXPLOIT_COIN_VIEW', { state: of(50, 1), tap: 'drawBtn' }, ID.CS_EXPLOIT_COIN, { count: 0 });
  asks('EXPLOIT_COIN_VIEW', { ...JADE_OWNED, state: of(50), tap: batch }, ID.CS_EXPLOIT_COIN, { count: 10 });
  // The batch is cut to what remains: 10 with 50 left, but 4 with 4 left. Asking for ten here
  // would ask for more than there is.
  asks('EXPLOIT_COIN_VIEW', { ...JADE_OWNED, state: of(4), tap: batch }, ID.CS_EXPLOIT_COIN, { count: 4 });
  // With neither a free draw nor jade given, the tap must not ask for a draw.
  asks('EXPLOIT_COIN_VIEW', { state: of(50), tap: 'drawBtn' }, ID.CS_EXPLOIT_COIN);
});

describe('the search for treasures', () => {
  const FIND = 34_000_002;
  const state = { [ID.SC_LOOKING_INFO]: { states: [{ activityId: FIND, freeDrawTime: 0 }] } };
  const open = [SystemConst.FEATURE_ID.LOOKING_SQ];
  const draw = (part: string) => ({ ...JADE_OWNED, open, state, tap: `drawGrp.${part}.drawBtn` });
  // With freeDrawTime at 0 the single draw goes out as type 3; the draw of ten is type 2 in the
  // same state.
  asks('LOOKING_VIEW', draw('oneGrp'), ID.CS_LOOKING, { actId: FIND, type: 3 });
  asks('LOOKING_VIEW', draw('tenGrp'), ID.CS_LOOKING, { actId: FIND, type: 2 });
  const treasure = (progress: number) => ({
    state: { [ID.SC_LOOKING_INFO]: { states: [{ activityId: FIND, progress }] } },
    args: [FIND] as [number],
    tap: 'yesBtn',
  });
  // The limit is 200: at 200 the exchange is asked for, at 199 it is not.
  asks('LOOKING_ALERT_UI', treasure(200), ID.CS_LOOKING_EXCHANGE, { id: FIND });
  asks('LOOKING_ALERT_UI', treasure(199), ID.CS_LOOKING_EXCHANGE);
});

describe('the tree of prayers', () => {
  const state = () => ({ [ID.SC_PRAY_TREE_INFO]: { actId: 23_001, endTime: now() + DAY, value: 250 } });
  const box = (place: number) => ({ state, tap: `stepGrp.boxList.${place}.boxGrp.boxImg` });
  // A value of 250 reaches the second step, at place 1, but not the third.
  asks('PRAY_TREE_VIEW', box(1), ID.CS_GET_PRAY_TREE_REWARD, { stepId: 2 });
  asks('PRAY_TREE_VIEW', box(2), ID.CS_GET_PRAY_TREE_REWARD);
});

describe('draws for a hero', () => {
  const FAIR = 27_007;
  // Box ids are the activity times 100 plus the place from one: 2,700,701 and 2,700,702.
  const [first, second] = [FAIR * 100 + 1, FAIR * 100 + 2];
  const drawn = { actId: FAIR, headlineCount: 0, freeDraws: 0, drawCount: 30, upId: 0, claimedIds: [] };
  const box = (place: number) => ({
    state: { [ID.SC_ELITE_RECRUIT_DATA]: drawn },
    args: [FAIR] as [number],
    tap: `boxGrp.boxList.${place}.frameImg`,
  });
  // All that are reached are taken together.
  asks('ELITE_RECRUIT_REWARD_VIEW', box(1), ID.CS_ELITE_RECRUIT_REWARD, {
    actId: FAIR,
    ids: [first, second],
  });
  // Thirty draws reach two boxes; the third must stay silent even though the first two could be
  // claimed.
  asks('ELITE_RECRUIT_REWARD_VIEW', box(2), ID.CS_ELITE_RECRUIT_REWARD);
});

describe('time online', () => {
  const state = { [ID.SC_ACTIVITY_DATA]: { onlineTime: 900, onlineIds: [1] } };
  // Gift 1 is already taken, and 900 seconds are enough for the second, at place 1.
  asks('ONLINE_VIEW', { state, tap: 'rewardList.1.claimBtn' }, ID.CS_GET_ONLINE_REWARD, { id: 2 });
});

describe('wheels that the player fills', () => {
  const { COMBINED_ACTIVITY, HOLIDAY_ACTIVITY } = ActivityConst.GROUP;
  const [WISHES, FORTUNE] = [27_008, 27_108];
  const open = [SystemConst.FEATURE_ID.ACTIVITY];
  // Marks the activity as running until tomorrow. It is the only one running here, which is why
  // the tap paths start at panelGrp.0.
  const running = (actId: number) => ({
    [ID.SC_ALL_ACT_STATUS]: { activities: [{ actId, state: 1, endTime: now() + DAY }] },
  });

  const wishes = (freeSpins: number, part: string) => ({
    ...JADE_OWNED,
    open,
    args: [HOLIDAY_ACTIVITY] as [number],
    state: () => ({ ...running(WISHES), [ID.SC_SELF_CHOOSE_TURN_INFO]: { activityId: WISHES, freeSpins } }),
    tap: `panelGrp.0.drawGrp.${part}.drawBtn`,
  });
  const turn = (type: number) => ({ act_id: WISHES, type });
  // A single turn is type 1 while a free spin is left and type 2 when it has to be paid. Ten turns
  // are type 3 even if a free spin is left.
  asks('HOLIDAY_MAIN_VIEW', wishes(1, 'oneGrp'), ID.CS_SELF_CHOOSE_TURN_DRAW, turn(1));
  asks('HOLIDAY_MAIN_VIEW', wishes(0, 'oneGrp'), ID.CS_SELF_CHOOSE_TURN_DRAW, turn(2));
  asks('HOLIDAY_MAIN_VIEW', wishes(1, 'tenGrp'), ID.CS_SELF_CHOOSE_TURN_DRAW, turn(3));

  const fortune = (spinsLeft: number) => ({
    open,
    args: [COMBINED_ACTIVITY] as [number],
    state: () => ({
      ...running(FORTUNE),
      [ID.SC_SELF_CHOOSE_TURN_INFO2]: { id: FORTUNE, state: 2, spinsLeft },
    }),
    tap: 'panelGrp.0.wheelGrp.spinBtn',
  });
  asks('HOLIDAY_MAIN_VIEW', fortune(1), ID.CS_SELF_CHOOSE_TURN_DRAW2, { id: FORTUNE, type: 1 });
  // With no spins left this wheel asks for nothing; it has no paid turn to fall back on, unlike
  // the wheel of wishes.
  asks('HOLIDAY_MAIN_VIEW', fortune(0), ID.CS_SELF_CHOOSE_TURN_DRAW2);
});

describe('tasks of the pass', () => {
  const PASS = 22_001;
  const [BEGUN, DONE, TAKEN] = [2, 3, 4];
  // The ids follow the order of the states, so 720,001 and 720,004 are done, 720,002 is only begun
  // and 720,003 is already taken.
  const tasks = [DONE, BEGUN, TAKEN, DONE].map((taskState, i) => ({ taskId: 720_001 + i, taskState }));
  const state = () => ({
    [ID.SC_ZHAN_LING_INFO]: { actId: PASS, state: 1, endTime: now() + DAY },
    [ID.SC_ACT_TASK_DATA]: { actId: PASS, tasks },
  });
  // Claiming all names just the done tasks; a begun or taken one in the list would be a wrong
  // request.
  const claimed = { act_id: PASS, task_ids: [720_001, 720_004] };
  asks('DAILY_TASK_UI', { state, tap: 'claimAllBtn' }, ID.CS_GET_ACT_TASK_REWARD, claimed);
});

describe('gifts that come back', () => {
  const [GIFTS, DAILY] = [7, 21_011];
  const [TAKE, BUY] = [1, 2];
  // The gifts are 2,101,101, which is free, and 2,101,102, which has a price.
  const gifts = [1, 2].map(place => ({ id: DAILY * 100 + place, free: place === 1 ? 1 : 0 }));
  const state = () => ({
    [ID.SC_ALL_ACT_STATUS]: { activities: [{ actId: DAILY, state: 1, endTime: now() + DAY }] },
    [ID.SC_LOOP_DIRECT_ACT_INFO]: { groups: [{ actId: DAILY, endTime: now() + DAY, gifts }] },
  });
  // Further taps follow the one on the button, for a window that opens on top.
  const row = (place: number, ...more: string[]) => ({
    ...JADE_OWNED,
    state,
    args: [GIFTS] as [number],
    tap: [`panelGrp.0.rowScroller.rowList.${place}.buyBtn`, ...more],
  });
  const order = (place: number, op_type: number) => ({
    act_id: DAILY,
    child_id: DAILY * 100 + place,
    op_type,
  });
  // The free gift is taken at the first tap. The one for jade is asked for only after ALERT_UI is
  // confirmed, and with another op_type.
  asks('LIMIT_GIFT', row(0), ID.CS_LOOP_DIRECT_OP, order(1, TAKE));
  asks('LIMIT_GIFT', row(1, 'ALERT_UI.confirmBtn'), ID.CS_LOOP_DIRECT_OP, order(2, BUY));
});

describe('the shop of the pray altar', () => {
  const BUY = 2;
  const state = { [ID.SC_PRAY_ALTAR_GET_INFO]: { altars: [prayAltarOf({ currency: 500 })] } };
  // The first tap opens ITEM_FROM, the second confirms there; the number to buy is left untouched
  // and goes out as 1.
  const tap = ['goodsList.1.buyBtn', 'ITEM_FROM.buyGrp.confirmBtn'];
  const order = { opType: BUY, buyId: 2, buyNum: 1 };
  asks('PRAY_ALTAR_SHOP_VIEW', { state, tap }, ID.CS_PRAY_ALTAR_SHOP_OP, order);
});

describe('the shop of the celebration', () => {
  // The best offer is taken to be the highest id in the table, so a new row changes the expected
  // order by itself. The tap path below is fixed and has to keep leading to that row.
  const [BUY, HIGHEST, BEST] = [2, 99, Math.max(...Object.keys(tables.ELF_STORE_FIG).map(Number))];
  const state = {
    [ID.SC_ELF_STORE_INFO]: { celebrations: [celebrationOf({ coins: 9000, level: HIGHEST })] },
  };
  const tap = ['panelGrp.0.levelScroller.levelList.0.goodsList.2', 'ITEM_FROM.buyGrp.confirmBtn'];
  const order = { opType: BUY, buyId: BEST, buyNum: 1 };
  asks('CELEBRATION_MAIN_VIEW', { state, tap }, ID.CS_ELF_STORE_SHOP, order);
});

describe('the beast of the fair', () => {
  const HUNT = 27_006;
  const state = () => ({
    [ID.SC_ALL_ACT_STATUS]: { activities: [{ actId: HUNT, state: 1, endTime: now() + DAY }] },
    [ID.SC_COMBINED_BOSS_INFO]: { actId: HUNT, day: 2, health: 100 },
  });
  const scene = {
    ...JADE_OWNED,
    open: [SystemConst.FEATURE_ID.ACTIVITY],
    args: [ActivityConst.GROUP.HOLIDAY_ACTIVITY] as [number],
    state,
    tap: ['panelGrp.0.sceneGrp.timesGrp.addBtn', 'COMMON_BUY_UI.buyBtn'],
  };
  // The day repeats the one the server told in SC_COMBINED_BOSS_INFO.
  const order = { actId: HUNT, day: 2, count: 1 };
  asks('HOLIDAY_MAIN_VIEW', scene, ID.CS_GET_COMBINED_BOSS_COUNT_INFO, order);
});

describe('the shop of the search for relics', () => {
  const state = {
    [ID.SC_YJTB_ROLE_INFO]: { searches: [relicSearchRecord({ coins: 500 })] },
    [ID.SC_YJTB_SHOP]: { shopLevel: 1, bought: [] },
  };
  const tap = ['tierScroller.tierList.0.goodsList.1', 'ITEM_FROM.buyGrp.confirmBtn'];
  // The window needs both replies of the state: the search holds the coins, the other one the
  // shop's level and what was bought. Place 1 is offer 2.
  asks('RELIC_SEARCH_SHOP_VIEW', { state, tap }, ID.CS_YJTB_SHOP_BUY, { buyId: 2, buyNum: 1 });
});
