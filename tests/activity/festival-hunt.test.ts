/** The beast of the fair is driven off together, and gifts hold what players have chosen. */
import { expect, test } from 'vitest';
import { GameGlobal } from '#core/GameGlobal';
import { BattleConst } from '#data/const/BattleConst';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import type { HolidayBoss } from '#game/view/activities/holiday/boss/HolidayBoss';
import type { HolidayCustomGift } from '#game/view/activities/holiday/gifts/HolidayCustomGift';
import type { HolidayCustomGiftItem } from '#game/view/activities/holiday/gifts/HolidayCustomGiftItem';
import { windows } from '#game/view/activities/holiday/windows';
import { startPlay } from '#tests/bench/play';
import { payFor } from '#tests/server/payFor';
import { serveVeteran } from '#tests/server/serveVeteran';
import type { RoleState } from '../../server/world/Role.ts';
import { readRow } from '../../server/world/TableRows.ts';

const ID = ServerConst.MESSAGE_ID;
const JADE = 1001;
const [GIFTS, HUNT] = [27_005, 27_006];
/**
 * The number 2700501 serves as the row of the gift, as the childId of its requests and as the
 * itemId of the order that pays for it.
 */
const GIFT = GIFTS * 100 + 1;
const SATURDAY = 6;
const NOON = '12:00';

/**
 * One served player is shared by the first two tests, so what a test leaves in his state and on
 * the clock is there for the next. The other tests run on a play bench of their own.
 */
const { server, player } = await serveVeteran();
// Saturday is the second day of the hunt. The row ending in 2 and the day 2 in the second test
// rest on that.
server.switches.clock({ weekday: SATURDAY, time: NOON });
/**
 * An error names the request it answers. Comparing the two keeps a refusal of some other request
 * from passing as the expected one.
 */
const refused = async (request: number) => expect((await player.next(ID.SC_SYS_ERROR)).request).toBe(request);

test('a gift is sold with what was chosen for it, and chosen anew after it was taken', async () => {
  const pools = readRow('CUSTOM_GIFT_FIG', GIFT)?.slotPools ?? [];
  // An undefined choice is sent as item 0 with count 0, because the default of the destructured
  // pair steps in. A missing row thus shows up as a refused choice and not as a type error.
  const choose = (...chosen: (readonly [item: number, count: number] | undefined)[]) =>
    player.send(ID.CS_CHOOSE_CUSTOM_GIFT, {
      actId: GIFTS,
      childId: GIFT,
      chooseItem: chosen.map(([itemId, count] = [0, 0]) => ({ itemId, count })),
    });
  const claim = () => player.send(ID.CS_CUSTOM_GIFT_GET_REWARD, { actId: GIFTS, childId: GIFT });
  const order = () => player.send(ID.CS_RECHARGE, { channelId: '', orderInfo: `{"itemId":${GIFT}}` });
  // The third entry of each of the two pools is taken, already in the form of an item and its
  // count, so it can be sent and later compared as it is.
  const [first, second] = [pools[0]?.[2], pools[1]?.[2]];
  // In turn: a slot left empty, the two slots swapped, a count that was never offered, and one
  // choice more than there are slots. None may stick, or the order that follows would go through.
  for (const wrong of [[first], [second, first], [first, [JADE, 9999] as const], [first, second, second]]) {
    await choose(...wrong);
    await refused(ID.CS_CHOOSE_CUSTOM_GIFT);
  }
  await order();
  await refused(ID.CS_RECHARGE);
  await choose(first, second);
  await payFor(server, player, GIFT);
  // Between paying and taking, the choice is fixed: neither a second order nor another choice is
  // accepted. If the second choice got through, the list of goods below would come out in another
  // order.
  for (const later of [order, () => choose(second, first)]) {
    await later();
    await player.next(ID.SC_SYS_ERROR);
  }
  await claim();
  const { groups } = await player.next(ID.SC_BAG_SHOW_GETTED_ITEMS);
  expect(groups[0]?.items.map(({ count, itemId }) => [itemId, count])).toEqual([[JADE, 90], first, second]);
  for (const again of [claim, order]) {
    await again();
    await player.next(ID.SC_SYS_ERROR);
  }
});

test('every fight takes something of the beast, whose boxes open to all', async () => {
  // The state is read anew at each call, since the fight and the change of day both alter it.
  const beast = () => server.world.state.festivalBeasts?.[player.state.server];
  const row = readRow('COMBIEND_BOSS_CFG', HUNT * 100 + 2);
  // These are plain numbers copied before the fight, so they stay as the measure when the beast
  // has lost health.
  const { most = 0, health = 0 } = beast() ?? {};
  const fight = (id: number) =>
    player.send(ID.CS_BATTLE_CAMPAIGN, {
      type: BattleConst.BATTLE_TYPE.COMBINED_BOSS,
      id,
      bossFlag: 0,
      autoFlag: 0,
    });
  // A boss other than that of the day is refused, before the right one is fought.
  await fight((row?.boss ?? 0) + 1);
  await refused(ID.CS_BATTLE_CAMPAIGN);
  await fight(row?.boss ?? 0);
  const { battleKey } = await player.next(ID.SC_BATTLE_DATA);
  await player.send(ID.CS_BATTLE_END_RESULT, { battleKey, result: 0, round: 0, time: 0 });
  const { extraValues, result, rewards } = await player.next(ID.SC_BATTLE_RESULT);
  expect(rewards).not.toEqual([]);
  const [damage = 0] = extraValues;
  // A fight takes at least something and at most a tenth of full health, rounded up: of 1005 that
  // would be 101. The bound holds even though the client reports no rounds and no time.
  expect([result, damage > 0, damage <= Math.ceil(most / 10)]).toEqual([0, true, true]);
  expect(health - (beast()?.health ?? 0)).toBe(damage);

  const open = (id: number) => player.send(ID.CS_GET_COMBINED_BOSS_REWARD_INFO, { actId: HUNT, day: 2, id });
  // Box 4 is the one at 100 %, so a single fight is enough for it.
  await open(4);
  await player.next(ID.SC_BAG_SHOW_GETTED_ITEMS);
  // Box 4 is already taken, box 1 waits for 25 % while the beast has lost a tenth at most, and 0
  // and 5 lie outside the boxes from 1 to 4.
  for (const box of [4, 1, 0, 5]) {
    await open(box);
    await refused(ID.CS_GET_COMBINED_BOSS_REWARD_INFO);
  }
  // The new day closes the hunt of Saturday: its ranking is paid by one letter, and the beast of
  // the row ending in 3 takes the place of the old one.
  server.switches.clock({ weekday: SATURDAY + 1, time: NOON });
  // Title and text are both compared, so that a letter of the hunt that does not speak of the
  // ranking is not counted.
  const letters = ({ state }: { state: RoleState }) =>
    state.mail.all.filter(({ title, text }) => title === '年兽来袭奖励' && text.includes('排名')).length;
  expect(letters(player)).toBe(1);
  expect(beast()?.row).toBe(HUNT * 100 + 3);
});

/**
 * Opens the festival window with a single running activity. The caller names the type of the
 * panel, which is cast and not checked, so it must fit the activity. What the server tells is
 * replied before the window opens, and the panel is therefore built with its data in place.
 */
const openTab = <Panel>(
  activity: number,
  tell: (game: ReturnType<typeof startPlay>) => void,
): [ReturnType<typeof startPlay>, Panel] => {
  const game = startPlay({ windows, open: [SystemConst.FEATURE_ID.ACTIVITY] });
  const now = Math.floor(Date.now() / 1000);
  game.reply(ID.SC_ALL_ACT_STATUS, {
    activities: [{ actId: activity, state: 1, startTime: now - 10, endTime: now + 86_400 }],
  });
  tell(game);
  return [game, game.open('HOLIDAY_MAIN_VIEW').getCurrentPanel() as Panel];
};

test('the button of a gift leads from choosing over buying to taking', () => {
  const items = [1002, 1004].map(itemId => ({ itemId, count: 5 }));
  // Both slots offer the same two items, so a choice can only be told apart by its slot.
  const gift = {
    childId: GIFT,
    buyCount: 0,
    buyLimit: 1,
    canClaim: false,
    fixedItems: items,
    slotPools: [{ items }, { items }],
    chosenItems: [],
  };
  const [game, panel] = openTab<HolidayCustomGift>(GIFTS, bench =>
    bench.reply(ID.SC_CUSTOM_GIFT_INFO, { actId: GIFTS, gifts: [gift] }),
  );
  // The cell is looked up at each call, so labels and taps concern what the first row shows at
  // that moment.
  const button = () => (panel.rowScroller.rowList.cellAt(0) as HolidayCustomGiftItem).actionBtn;
  const labels = [button().label];
  game.tap(button());
  const pick = GameGlobal.viewer.getView('CUSTOM_SELECT_GIFT_WIN');
  if (!pick) throw new Error('Nothing to choose from');
  game.frames();
  // Confirming with empty slots gives a tip and sends nothing. The check of the sent choices
  // further down would find a second message otherwise.
  game.tap(pick.confirmBtn);
  expect(game.tips()).toHaveLength(1);
  for (const pool of [0, 1]) {
    const cell = pick.poolScroller.poolList.cellAt(pool) as unknown as Skin<'GiftPoolSkin'>;
    // Slot 0 takes the entry at index 1, item 1004, and slot 1 the entry at index 0, item 1002.
    // The choice sent is therefore the list of items reversed.
    const item = cell.itemList.cellAt(1 - pool);
    if (item) game.tap(item);
    expect(cell.itemList.items).toMatchObject([{ is_select: pool === 1 }, { is_select: pool === 0 }]);
  }
  game.tap(pick.confirmBtn);
  const chosenItems = [...items].reverse();
  const where = { actId: GIFTS, childId: GIFT };
  expect(game.sent(ID.CS_CHOOSE_CUSTOM_GIFT)).toEqual([{ ...where, chooseItem: chosenItems }]);
  game.reply(ID.SC_CHOOSE_CUSTOM_GIFT_RESPONSE, { ...where, chosenItems });
  labels.push(button().label);
  game.tap(button());
  expect(game.sent(ID.CS_RECHARGE)).toHaveLength(1);
  // The purchase reaches the limit of 1 and can be claimed, which turns the button from the price
  // to taking.
  game.reply(ID.SC_RECHARGE_CUSTOM_GIFT_RESPONSE, { ...where, buyCount: 1, canClaim: true });
  labels.push(button().label);
  game.tap(button());
  expect(game.sent(ID.CS_CUSTOM_GIFT_GET_REWARD)).toEqual([where]);
  game.reply(ID.SC_CUSTOM_GIFT_GET_REWARD_RESPONSE, { ...where, result: 1 });
  expect(labels).toEqual(['选择', '￥6', '领取']);
  // With the gift taken, a tap earns a second tip, after the one for the empty choice.
  game.tap(button());
  expect(game.tips()).toHaveLength(2);
});

test('boxes stand at the share of health at which they open', () => {
  const state = { actId: HUNT, day: 2, challenges: 1, bought: 0 };
  // The bench speaks of health in percent. At 50 the box of 50 % is just open and that of 25 %
  // still shut; the claimed id 4 is the last box, that of 100 %.
  const [game, panel] = openTab<HolidayBoss>(HUNT, bench =>
    bench.reply(ID.SC_COMBINED_BOSS_INFO, { ...state, health: 50, claimed: [4] }),
  );
  expect(panel.boxList.items).toMatchObject([
    { name: '25%', canget: false },
    { name: '50%', canget: true, hadget: false },
    { name: '75%', canget: true, hadget: false },
    { name: '100%', canget: true, hadget: true },
  ]);
  // The beast is dead, though one challenge is left: the button must not start a fight.
  game.reply(ID.SC_COMBINED_BOSS_INFO, { ...state, health: 0, claimed: [] });
  game.tap(panel.sceneGrp.challengeBtn);
  expect(game.sent(ID.CS_BATTLE_CAMPAIGN)).toEqual([]);
  // Nor are attempts sold that nobody could use.
  game.tap(panel.sceneGrp.timesGrp.addBtn);
  expect(GameGlobal.viewer.getView('COMMON_BUY_UI')).toBeUndefined();
});
