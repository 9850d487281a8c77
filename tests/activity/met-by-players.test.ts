/** What activities show by themselves on the way of a player, in a world with its own rows. */
import { expect, test } from 'vitest';
import { activities, activityCtrl, items } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ActivityConst } from '#data/const/ActivityConst';
import { CommonConst } from '#data/const/CommonConst';
import { JADE, WHEEL_TICKET } from '#data/const/items';
import { festivalBonus } from '#game/model/fuben/idleEarnings';
import { windows } from '#tests/bench/gameWindows';
import { startInWorld } from '#tests/bench/inWorld';
import { NEWCOMER } from '#tests/players/newcomer';
import { LAST_DAY_GIFTS } from '../../data/tables/activity/newcomer/sevenDays.ts';
import { pay } from '../../server/shop/bag.ts';

/** On one of the first seven days. */
const startNew = (firstDay: number) =>
  startInWorld({
    windows,
    // The role is made inside the world before play begins, so the game already starts on the
    // wanted day: 1 is the first of the seven and 7 the last.
    role: world => {
      const role = world.createRole(NEWCOMER);
      role.state.sevenDays.firstDay = firstDay;
      return role;
    },
  });

/** Whatever else opens by itself is closed. */
async function meet(settle: () => Promise<void>) {
  const { viewer } = GameGlobal;
  // Every look checks for the tips first, then closes what lies on top and lets the game settle,
  // since closing one window may bring up the next. The battle screen stays open. Twenty looks are
  // the limit, so tips that do not come end in a clear error and not in an endless loop.
  for (let looks = 0; looks < 20; looks++) {
    const tips = viewer.getView('HOLIDAY_TIPS_VIEW');
    if (tips) return tips;
    const top = viewer.topViewId();
    if (top && top !== 'BATTLE_UI') viewer.close(top, true);
    await settle();
  }
  throw new Error('Nothing makes itself known');
}

test('whoever reaches level 25 hears of the free gifts, and is led there', async () => {
  const { game, settle, switches } = await startNew(1);
  // Level 24 is settled first, so that level 25 is reached while the game is running and not found
  // at the start.
  switches.progress({ stage: 80, level: 24 });
  await settle();
  switches.progress({ level: 25 });
  await settle();
  const tips = await meet(settle);
  expect(tips.bannerImg.source).toContain('daily_offers');
  game.tap(tips.goBtn);
  await settle();
  expect(GameGlobal.viewer.getView('LIMIT_GIFT')).toBeDefined();
});

test.each([20, 80])('on stage %i the screen says how much more heroes earn during the feast', async stage => {
  const { reload, role, settle, switches, world } = await startNew(1);
  switches.progress({ stage });
  switches.clock({ weekday: 3, time: '12:00' });
  switches.clock({ weekday: 3, time: '11:00' });
  await reload();
  await settle();
  // The bonus on the client's screen must equal the one the server reckons with for the same role
  // and moment. As two zeros would agree as well, the next line asks for more than nothing.
  expect(festivalBonus()).toBe(world.features.earnings(role, world.clock.now));
  expect(festivalBonus()).toBeGreaterThan(0);
});

test('on the last of the seven days every shop has the gifts of all days, and two more', async () => {
  const { game, role, settle } = await startNew(7);
  const { viewer } = GameGlobal;
  viewer.open('SEVEN_TASK_UI');
  await settle();
  const window = viewer.getView('SEVEN_TASK_UI');
  if (!window) throw new Error('No seven days');
  // Two different days are looked at, by their tab index, and both must list the same: the two
  // gifts of the last day in front, then 21 others, 23 in all.
  for (const day of [0, 4]) {
    game.tap(window.dayBar.cellAt(day) as never);
    game.tap(window.kindBar.cellAt(2) as never);
    const gifts = window.giftScroller.giftList.items as { id: number }[];
    expect(gifts.slice(0, 2).map(({ id }) => id)).toEqual(LAST_DAY_GIFTS);
    expect(gifts).toHaveLength(LAST_DAY_GIFTS.length + 21);
  }
  const [first = 0] = LAST_DAY_GIFTS;
  // The jade is put straight into the server's bag, the order goes out through the client, and the
  // count is read from the server's state again. The purchase is thereby followed all the way.
  role.state.bag[JADE] = 5000;
  activityCtrl().buySevenDayGift(first);
  await settle();
  expect(role.state.sevenDays.gifts[first]).toBe(1);
});

test('in four weeks, four guests come to the limited offers, each with a panel of its own', async () => {
  const { TAB } = ActivityConst;
  const guests: number[] = [TAB.DAY_RECHARGE, TAB.ZHAOMU, TAB.CONSUMPTION_TYPE, TAB.SEVEN_HAPPY];
  // Weeks count from 0, so the four worlds begin on days 1, 8, 15 and 22. Each week gets a new
  // world and a new role, and nothing is carried over.
  for (const [week, guest] of guests.entries()) {
    const { game, settle, switches } = await startInWorld({
      windows,
      role: world => {
        world.clock.set({ day: 1 + 7 * week });
        return world.createRole(NEWCOMER);
      },
    });
    switches.progress({ stage: 80 });
    await settle();
    const tabs = activities().getLimitGiftTabs();
    // Tabs that are not among the four guests are left out of the comparison. Exactly one must
    // remain, so a guest that comes in a wrong week fails here too.
    expect(tabs.map(({ type }) => type).filter(type => guests.includes(type))).toEqual([guest]);
    GameGlobal.viewer.open('LIMIT_GIFT', guest);
    await settle();
    game.frames();
    expect(GameGlobal.viewer.getView('LIMIT_GIFT')?.getCurrentPanel()?.stage).toBeTruthy();
  }
});

test('a ticket for the wheel lights its tab, whenever it comes', async () => {
  const { game, role, settle } = await startInWorld({ windows });
  const WITH_TICKETS = 21_022;
  const isLit = () => activities().hasActivityRedDot(WITH_TICKETS);
  expect([items().getItemCount(WHEEL_TICKET) > 0, isLit()]).toEqual([true, true]);
  // All tickets are paid away on the server's side. The client learns of it while things settle,
  // and the red dot is looked at after the frames that follow.
  pay(
    role,
    [[WHEEL_TICKET, items().getItemCount(WHEEL_TICKET)]],
    CommonConst.ITEM_SOURCE.SOURCE_ALL_ACTIVITY,
  );
  await settle();
  game.frames();
  expect(isLit()).toBe(false);
});
