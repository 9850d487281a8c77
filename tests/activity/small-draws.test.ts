/** Smaller draws: treasures, the tree of prayers, coins for exploits. What they take and give, and when they end. */
import { expect, test, vi } from 'vitest';
import { jumpCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { JumpConst } from '#data/const/JumpConst';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import { windows } from '#game/view/activities/exploit/windows';
import { startPlay } from '#tests/bench/play';
import { serveVeteran } from '#tests/server/serveVeteran';
import { TREE } from '../../data/tables/activity/events/prayTree.ts';
import { horcruxIds } from '../../data/tables/hero/horcrux.ts';
import { readRow } from '../../server/world/TableRows.ts';

const ID = ServerConst.MESSAGE_ID;
const { TYPE } = JumpConst;
const [JADE, COIN] = [1001, 1002];
const WEAPONS = 34_000_002;

test('a treasure of choice comes after 200 draws, and one draw a day is free', async () => {
  const { player } = await serveVeteran();
  const jade = () => player.state.bag[JADE] ?? 0;
  // The answer isn't awaited here. Each step waits for it with next, before it looks at the bag or
  // sends something else.
  const draw = (type: number) => player.send(ID.CS_LOOKING, { actId: WEAPONS, type });
  const tickets = player.state.bag[40_253] ?? 0;
  // Without tickets the second draw has to be paid in jade. The check below makes sure that there
  // were some to take away, and so that this is an item the veteran really holds.
  player.state.bag[40_253] = 0;
  expect(tickets).toBeGreaterThan(0);
  const before = jade();
  await draw(1);
  await player.next(ID.SC_LOOKING_INFO);
  // The free draw of the day: neither tickets nor jade were needed.
  expect(jade()).toBe(before);
  await draw(1);
  await player.next(ID.SC_LOOKING_INFO);
  expect(jade()).toBe(before - 100);
  const find = player.state.looking[WEAPONS];
  if (!find) throw new Error('Nothing was looked for');
  // Set by hand to spare the test 190 draws. It is ten short of the 200, so the exchange is
  // refused first.
  find.progress = 190;
  await player.send(ID.CS_LOOKING_EXCHANGE, { id: WEAPONS });
  expect((await player.next(ID.SC_SYS_ERROR)).request).toBe(ID.CS_LOOKING_EXCHANGE);
  // The larger draw closes the gap, 190 + 10 = 200, and the same request is then granted.
  await draw(2);
  await player.next(ID.SC_LOOKING_INFO);
  await player.send(ID.CS_LOOKING_EXCHANGE, { id: WEAPONS });
  const { states } = await player.next(ID.SC_LOOKING_INFO);
  // The exchange uses up the progress, so the next treasure of choice has to be earned from 0
  // again.
  expect(states.find(({ activityId }) => activityId === WEAPONS)?.progress).toBe(0);
});

test('coins for exploits cost more each time, and there are only so many a day', async () => {
  const { player } = await serveVeteran();
  const owned = () => [player.state.bag[JADE] ?? 0, player.state.bag[COIN] ?? 0] as const;
  const draw = (count: number) => player.send(ID.CS_EXPLOIT_COIN, { count });
  const [jade, coins] = owned();
  await draw(1);
  // The free draw counts towards the 50 of the day as well, though it costs no jade.
  expect((await player.next(ID.SC_EXPLOIT_INFO)).remaining).toBe(49);
  expect(owned()[0]).toBe(jade);
  const { stage } = player.state.campaign;
  // What idling on the player's stage brings in coins each minute; 0 if the stage lists none.
  const aMinute = readRow('CAMPAIGN_FIG', stage)?.idleItems.find(([item]) => item === COIN)?.[1] ?? 0;
  // A draw brings at least an hour of idle coins, 60 times the minute's amount. It is a lower
  // bound, so a larger yield passes too.
  expect(owned()[1]).toBeGreaterThanOrEqual(coins + 60 * aMinute);
  // Ten at once are priced one by one, across a step in price: 4 * 20 + 6 * 40 = 320 jade. With
  // the free one, the first five draws of a day belong to the lower step.
  await draw(10);
  await player.next(ID.SC_EXPLOIT_INFO);
  // Four more of the first price, six of the second.
  expect(owned()[0]).toBe(jade - 4 * 20 - 6 * 40);
  // Now 1 + 10 + 30 = 41 draws are used and 9 are left.
  for (let i = 0; i < 3; i++) await draw(10);
  // Ten and eleven are more than the 9 that are left, and none at all is no valid count. A request
  // that is too large is refused as a whole, not cut down to the rest.
  for (const count of [10, 0, 11]) {
    await draw(count);
    expect((await player.next(ID.SC_SYS_ERROR)).request).toBe(ID.CS_EXPLOIT_COIN);
  }
});

// Chance is fixed at 0.5, so the growth is the same in each run: five prayers make 150, which is
// 30 for each. The clock is put on day 1 + 126 - 112 = 15, which is day 127 for a server sixteen
// weeks older.
test('the tree grows with some prayers a day, and what it has brought is not lost when it goes', async () => {
  vi.spyOn(Math, 'random').mockReturnValue(0.5);
  const { server, player } = await serveVeteran();
  // The eighth server is sixteen weeks older than the newest one.
  server.switches.clock({ day: 1 + 21 * 6 - 16 * 7, time: '12:00' });
  const pray = () => player.send(ID.CS_PRAY_TREE_SEND, {});
  for (let i = 0; i < 5; i++) await pray();
  // The sixth prayer of the same day is one too many.
  await pray();
  expect((await player.next(ID.SC_SYS_ERROR)).request).toBe(ID.CS_PRAY_TREE_SEND);
  // The second step is still out of reach with 150, and the refusal must leave the list of claimed
  // steps empty.
  await player.send(ID.CS_GET_PRAY_TREE_REWARD, { stepId: 2 });
  expect((await player.next(ID.SC_SYS_ERROR)).request).toBe(ID.CS_GET_PRAY_TREE_REWARD);
  expect(player.state.activityNotes[TREE]?.notes).toMatchObject({ value: 150, claimed: [] });
  // Eight days pass, noon by noon, which takes the player beyond the end of the tree. What was
  // earned and not claimed then has to be in the mail.
  for (let day = 0; day < 8; day++) server.switches.clock({ time: '12:00' });
  expect(player.state.mail.all.some(({ title }) => title === '许愿灵树奖励')).toBe(true);
});

/** Its first horcrux is there for 198 yuan. */
const WELFARE = 24_001;

// One sum below the price of the horcrux and one that just meets it; the last checks on the tap
// differ between them.
test.each([8, 198])(
  'who has no draw for coins left and has recharged %i is led to the next horcrux',
  recharge => {
    const game = startPlay({ windows, open: [SystemConst.FEATURE_ID.HORCRUX] });
    // No draws are left and nothing is known of the recharges yet, so the window keeps its usual
    // button, and a tap on it gives just a tip.
    game.reply(ID.SC_EXPLOIT_INFO, { remaining: 0, total: 50, freeDraws: 0 });
    const window = game.open('EXPLOIT_COIN_VIEW');
    expect([window.drawBtn.visible, window.horcruxBtn.visible]).toEqual([true, false]);
    game.tap(window.drawBtn);
    expect(game.tips()).toHaveLength(1);

    const state = { actId: WELFARE, recharge, days: 1, isToday: true, claimed: [], reached: [] };
    game.reply(ID.SC_RECHARGE_ACTIVITY_PANEL_DATA, { states: [state] });
    // The state of the draws is told once more after each change elsewhere, so the window is
    // checked after an answer of its own.
    game.reply(ID.SC_EXPLOIT_INFO, { remaining: 0, total: 50, freeDraws: 0 });
    expect([window.drawBtn.visible, window.horcruxBtn.visible]).toEqual([false, true]);
    game.tap(window.horcruxBtn);
    const isAsked = GameGlobal.viewer.getView('ALERT_UI') !== undefined;
    // With 8 yuan the player is asked by an alert, and the one tip from before remains the only
    // one. With 198 there is no alert, but a second tip.
    expect([isAsked, game.tips().length]).toEqual(recharge < 198 ? [true, 1] : [false, 2]);
    // Who owns all horcruxes has no next one to be led to, so the button goes.
    game.reply(ID.SC_GET_HORCRUX_INFO, { ids: [...horcruxIds] });
    game.reply(ID.SC_EXPLOIT_INFO, { remaining: 0, total: 50, freeDraws: 0 });
    expect(window.horcruxBtn.visible).toBe(false);
  },
);

test('ways to a find lead to that find', () => {
  const { FEATURE_ID } = SystemConst;
  const { LOOKING, LOOKING_MD, LOOKING_SP, LOOKING_SQ, LOOKING_ZQ } = FEATURE_ID;
  const game = startPlay({ open: [LOOKING, LOOKING_MD, LOOKING_SP, LOOKING_SQ, LOOKING_ZQ] });
  const shown = [TYPE.MOUNT_FIND, TYPE.ORNAMENT_FIND, TYPE.SECRET_FIND, TYPE.ARTIFACT_FIND].map(way => {
    jumpCtrl().jumpToSystem(way);
    // Lets the game run on, so that the window is there before its tabs are read.
    game.frames();
    const tabs = GameGlobal.viewer.getView('LOOKING_VIEW')?.tabBar.selectedItem as
      | { name: string }
      | undefined;
    // Closed after each way, so that the next one has to open the window and choose the tab
    // itself, and can't pass on what was left from before.
    GameGlobal.viewer.close('LOOKING_VIEW');
    return tabs?.name;
  });
  // In the order of the ways above.
  expect(shown).toEqual(['坐骑', '法宝', '命星', '神兵']);
});
