/** The pet and its garden: what the server allows, what each day brings back, and what the game makes of it. */
import { beforeEach, expect, test } from 'vitest';
import { maid } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { HeroConst } from '#data/const/HeroConst';
import { PlayerConst } from '#data/const/PlayerConst';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import { pet as messages } from '#data/messages/hero/pet';
import type { Requests } from '#data/messages/Messages';
import type { DisplayNode, List } from '#engine';
import type { MaidBuyTimesView } from '#game/view/maid/MaidBuyTimesView';
import { startPlay } from '#tests/bench/play';
import { blank } from '#tests/records/blank';
import { serveVeteran } from '#tests/server/serveVeteran';
import { heroSide } from '../../server/battle/BattleSides.ts';
import { pet } from '../../server/hero/pet.ts';
import { itemRecord } from '../../server/shop/BagChange.ts';
import type { Role } from '../../server/world/Role.ts';

const ID = ServerConst.MESSAGE_ID;
const [LACKING, NONE_LEFT, CANNOT_BE_CLAIMED, AT_THE_END, MORE_POWER, IS_FULL, NOT_NOW, ALREADY_TAKEN] = [
  28, 100, 4103, 4121, 4131, 4132, 4155, 4119,
];
const [FRUIT, MOON_PEARL] = [364_001, 202_405];

const { server, player } = await serveVeteran();
let role: Role;

role = server.world.rolesOf('veteran')[0] as Role;

beforeEach(() => {
  const before = structuredClone(role.state);
  return () => Object.assign(role.state, before);
});

const owned = (item: number) => role.state.bag[item] ?? 0;
/**
 * Sets the server's clock to the start of a day, which brings the daily refill to the role and a
 * message to the player.
 */
const midnight = () => server.switches.clock({ time: '00:00' });

test('a fountain brings a reward each day, as long as it was fed and its round is claimed', async () => {
  await player.send(ID.CS_MAID_REQUESTACTIVATION, { type: 2 });
  expect(await player.next(ID.SC_MAID_REBATEINFO)).toEqual({ type: 2, days: 1, count: 4, claimed: [] });
  // Overlays the second fountain with the given fields, lets so many days begin and returns the
  // live record, so each call goes on from what the one before left.
  const after = (days: number, state: object = {}) => {
    // Types count from 1 and the list from 0, so type 2 lies at index 1.
    const sun = Object.assign(role.state.pet.fountains[1] ?? {}, state);
    for (let day = 0; day < days; day++) pet.newDay(role);
    return sun;
  };
  // Starting from one day and a count of 4, four of the six nights each turn one count into a day:
  // 5 days, 0 left. The other two nights find nothing to use.
  expect(after(6)).toMatchObject({ days: 5, count: 0 });
  expect(await player.refusal(ID.CS_MAID_REQUESTREBATE, { type: 2, day: 6 })).toBe(CANNOT_BE_CLAIMED);
  // The five days are not claimed yet, so the round stays where it is and the count of 2 is kept.
  expect(after(1, { count: 2 })).toMatchObject({ days: 5, count: 2 });
  // Once the five are claimed, the next night opens a new round and pays its first day from the
  // count: 2 becomes 1.
  expect(after(1, { claimed: [1, 2, 3, 4, 5] })).toEqual({ days: 1, count: 1, claimed: [] });
});

test('what lies in the grass is found once, and anew on the next day', async () => {
  // Five finds a day: the answers count down from 4 to 0, and the sixth request is refused.
  for (let left = 4; left >= 0; left--) {
    await player.send(ID.CS_MAID_REQUESTINTERACTION, { id: 1 });
    expect(await player.next(ID.SC_MAID_INTERACTIONINFO)).toMatchObject({ count: left });
  }
  expect(await player.refusal(ID.CS_MAID_REQUESTINTERACTION, { id: 1 })).toBe(NONE_LEFT);
  // A low value, so that the 60 below has to come from the new day.
  role.state.pet.power = 3;
  midnight();
  expect(await player.next(ID.SC_MAID_INTERACTIONCOUNT)).toMatchObject({ count: 5 });
  expect(role.state.pet.power).toBe(60);
});

// Each row names the rule, the request with its fields, the code of the refusal and, if the role
// must be brought into a certain state first, a function that does so.
test.each<[string, keyof Requests, object, number, ((role: Role) => void)?]>([
  [
    'sells no exchange without points',
    ID.CS_MAID_REQUESTTASK,
    { id: 1 },
    MORE_POWER,
    ({ state }) => Object.assign(state.pet, { power: 0 }),
  ],
  ['knows four exchanges', ID.CS_MAID_REQUESTTASK, { id: 5 }, NOT_NOW],
  ['sells ten times a day', ID.CS_MAID_REQUESTBUYPOWER, { count: 11 }, NONE_LEFT],
  ['buys nothing back', ID.CS_MAID_REQUESTBUYPOWER, { count: -1 }, NOT_NOW],
  ['takes no levels back', ID.CS_MAID_REQUESTLEVELUP, { count: -1 }, AT_THE_END],
  [
    'ends at the last level',
    ID.CS_MAID_REQUESTLEVELUP,
    { count: 1 },
    AT_THE_END,
    ({ state }) => Object.assign(state.pet, { level: 100 }),
  ],
  [
    'wants the price of a level',
    ID.CS_MAID_REQUESTLEVELUP,
    { count: 1 },
    LACKING,
    ({ state }) => Object.assign(state.bag, { [FRUIT]: 0 }),
  ],
  ['knows four pieces', ID.CS_MAID_REQUESTEQUIP_TWO, { pos: 5 }, NOT_NOW],
  ['gives a day once', ID.CS_MAID_REQUESTREBATE, { type: 1, day: 1 }, ALREADY_TAKEN],
  [
    'lets no fountain overflow',
    ID.CS_MAID_REQUESTACTIVATION,
    { type: 1 },
    IS_FULL,
    ({ state }) => Object.assign(state.pet.fountains[0] ?? {}, { count: 123 }),
  ],
])('the server %s', async (_, request, fields, code, prepare) => {
  // Runs after the snapshot of beforeEach, so its changes are gone again with the end of the test.
  prepare?.(role);
  // A refusal has to come before any payment, so the pearls must be as many as before.
  const pearls = owned(MOON_PEARL);
  expect(await player.refusal(request, fields as never)).toBe(code);
  expect(owned(MOON_PEARL)).toBe(pearls);
});

test('a pet with a star comes along, and all heroes are stronger by what it wears', async () => {
  // Takes the ATT_P value of each hero in the first wave, worked out anew at each call, with 0 for
  // a hero without it.
  const attacks = () =>
    heroSide(role).waves[0]?.heros.map(
      ({ attrs }) => attrs.find(({ type }) => type === HeroConst.ATTR.ATT_P)?.value ?? 0,
    ) ?? [];
  expect(heroSide(role).pets).toEqual([{ pos: 1, id: 56_101, buffIds: [3003] }]);
  const before = attacks();
  await player.send(ID.CS_MAID_REQUESTEQUIP_THREE, { pos: 2 });
  await player.next(ID.SC_MAID_EQUIPCHANGE);
  expect(attacks().every((value, i) => value > (before[i] ?? 0))).toBe(true);
});

// ---- in the client

const info = (fields: Parameters<typeof blank<typeof messages.SC_MAID_INFODATA>>[1]) =>
  blank(messages.SC_MAID_INFODATA, fields);

test('the piece with the lowest star is next, the first of several', () => {
  const game = startPlay();
  const tell = (...stars: [pos: number, star: number][]) =>
    game.reply(ID.SC_MAID_EQUIPCHANGE, { equipment: stars.map(([pos, star]) => ({ pos, star, level: 0 })) });
  // Pieces 4 and 3 share the lowest star, 1. The lower pos wins, although 4 is told first.
  tell([2, 3], [4, 1], [3, 1]);
  expect(maid().lowestStarSlot).toBe(3);
  // An empty list clears the equipment, but the slot stays 3.
  tell();
  expect([maid().lowestStarSlot, maid().equipment]).toEqual([3, []]);
});

test('the days of a fountain that wait come first, and call as long as the pet is there', () => {
  const game = startPlay({ open: [SystemConst.FEATURE_ID.PET] });
  // Three days have come and the first is claimed: 2 and 3 can be claimed, 4 and 5 are still to
  // come, and the claimed day 1 goes to the end.
  game.reply(ID.SC_MAID_INFODATA, info({ days1: 3, claimed1: [1] }));
  expect(
    maid()
      .getDayRewards(1)
      .map(({ day }) => day),
  ).toEqual([2, 3, 4, 5, 1]);
  expect([maid().hasDayRewardToClaim(), maid().hasRedDot()]).toEqual([true, true]);
  // With both replies every day that has come is claimed in both fountains, so nothing is left to
  // call for.
  game.reply(ID.SC_MAID_REBATEINFO, { type: 2, days: 5, count: 0, claimed: [1, 2, 3, 4, 5] });
  game.reply(ID.SC_MAID_REBATEINFO, { type: 1, days: 3, count: 0, claimed: [1, 2, 3] });
  expect(maid().hasRedDot()).toBe(false);
});

const tapCell = (game: ReturnType<typeof startPlay>, list: List<unknown>, index: number) =>
  game.tap(list.cellAt(index) as DisplayNode);
const cellOf = <Id extends keyof Skins>(list: List<unknown>, index = 0) =>
  list.cellAt(index) as unknown as Skin<Id>;

const petGame = (fields: Parameters<typeof info>[0] = {}) => {
  const game = startPlay({ open: [SystemConst.FEATURE_ID.PET] });
  const pieces = [1, 2, 3, 4].map(pos => ({ pos, level: 0, star: 2 }));
  game.reply(ID.SC_MAID_INFODATA, info({ equipment: pieces, pickups: 2, power: 30, ...fields }));
  return game;
};

test('as many spots hold something as there are things left, whatever becomes of a tap', () => {
  const game = petGame();
  const { placesGrp } = game.open('PET_MAIN_VIEW');
  const { spot1, spot2, spot3, spot4, spot5 } = placesGrp;
  const full = () => [spot1, spot2, spot3, spot4, spot5].filter(({ thingImg }) => thingImg.visible);
  expect(full()).toHaveLength(2);
  // Kept from the first look, as full() no longer lists the spot after the tap. The second tap
  // thus hits an empty spot and sends nothing.
  const [first] = full() as [typeof spot1];
  game.tap(first);
  game.tap(first);
  expect([full().length, game.sent(ID.CS_MAID_REQUESTINTERACTION).length]).toEqual([1, 1]);
  // The refusal names the request that failed, so the thing taken away at the tap comes back.
  game.reply(ID.SC_SYS_ERROR, { kind: 1, code: 100, request: ID.CS_MAID_REQUESTINTERACTION, args: [] });
  expect(full()).toHaveLength(2);
  game.reply(ID.SC_MAID_INTERACTIONCOUNT, { count: 5, bought: 0 });
  expect(full()).toHaveLength(5);
});

test('stars of the pieces rise in turn, levels as the player likes', () => {
  const game = petGame();
  const altar = game.open('PET_ALTAR_VIEW');
  game.reply(ID.SC_BAG_DATA_LIST, {
    bags: [{ kind: 1, items: [itemRecord(364_003, 99), itemRecord(364_004, 99)] }],
  });
  game.tap(altar.sceneGrp.piece3);
  game.tap(altar.pagesGrp.levelGrp.buttonsGrp.goBtn);
  expect(game.sent(ID.CS_MAID_REQUESTEQUIP_TWO)).toEqual([{ pos: 3 }]);
  tapCell(game, altar.tabBar, 1);
  game.tap(altar.sceneGrp.piece3);
  game.tap(altar.pagesGrp.starGrp.buttonsGrp.goBtn);
  // The star goes to piece 1 though piece 3 was tapped: all four have 2 stars, so the first of
  // them is next. The selection is not moved by that.
  expect(game.sent(ID.CS_MAID_REQUESTEQUIP_THREE)).toEqual([{ pos: 1 }]);
  expect(maid().selectedSlot).toBe(3);
});

test('a window leaves the steps of growth the room to be read', () => {
  const game = petGame();
  const { levelGrp } = game.open('PET_INFO_VIEW').pagesGrp;
  game.frames(2);
  expect(levelGrp.stepsGrp.scaleY).toBe(1);
});

const { PRO_PLAYER_GOLD } = PlayerConst.PROPERTY;
type Game = ReturnType<typeof startPlay>;

test.each<[string, keyof Requests, object, (game: Game) => void]>([
  [
    'a level',
    ID.CS_MAID_REQUESTLEVELUP,
    { count: 1 },
    game => game.tap(game.open('PET_INFO_VIEW').pagesGrp.levelGrp.buttonsGrp.goBtn),
  ],
  [
    'a star',
    ID.CS_MAID_REQUESTSTEPUP,
    {},
    game => {
      const { pagesGrp, tabBar } = game.open('PET_INFO_VIEW');
      // The star button lies on the second tab, which has to be opened first.
      tapCell(game, tabBar, 1);
      game.tap(pagesGrp.starGrp.buttonsGrp.goBtn);
    },
  ],
  [
    'water of the second fountain',
    ID.CS_MAID_REQUESTACTIVATION,
    { type: 2 },
    game => {
      const { tabBar, useBtn } = game.open('PET_FOUNTAIN_VIEW');
      tapCell(game, tabBar, 1);
      game.tap(useBtn);
    },
  ],
  [
    'what a day has brought',
    ID.CS_MAID_REQUESTREBATE,
    { type: 1, day: 2 },
    game => game.tap(cellOf<'RewardRowSkin'>(game.open('PET_FOUNTAIN_VIEW').dayList).claimBtn),
  ],
  [
    'an errand by its place',
    ID.CS_MAID_REQUESTTASK,
    { id: 4 },
    game => game.tap(cellOf<'PetErrandSkin'>(game.open('PET_GUARDIAN_VIEW').exchangeList).goBtn),
  ],
  [
    'further points',
    ID.CS_MAID_REQUESTBUYPOWER,
    { count: 3 },
    game => {
      game.tap(game.open('PET_GUARDIAN_VIEW').sceneGrp.buyBtn);
      const { buyBtn, buyNum } = GameGlobal.viewer.getView('MAID_BUYTIMES_VIEW') as MaidBuyTimesView;
      // The largest number is what powerBuysLeft allows, 3 in this game, and that becomes the
      // count.
      game.tap(buyNum.maxBtn);
      game.tap(buyBtn);
    },
  ],
  [
    'fruit of the tree',
    ID.CS_MAID_REQUESTGIVE,
    { id: 4 },
    game => game.tap(cellOf<'PetErrandSkin'>(game.open('PET_TREE_VIEW').careList, 3).goBtn),
  ],
])('the pet is asked for %s', (_, request, record, ask) => {
  // The exchange with id 1 lies at pos 4, and the request has to carry the 4.
  const exchanges = [{ id: 1, pos: 4 }];
  // With two days come and the first claimed, day 2 leads the day list, so its first cell asks for
  // that day.
  const game = petGame({ days1: 2, claimed1: [1], exchanges, powerBuysLeft: 3, treeTimes: 1 });
  const things = [FRUIT, 364_002, 202_406].map(id => itemRecord(id, 999));
  game.reply(ID.SC_BAG_DATA_LIST, { bags: [{ kind: 1, items: things }] });
  game.reply(ID.SC_PLAYER_ATTR, { reason: 0, changes: [{ id: PRO_PLAYER_GOLD, value: 999 }] });
  // Bag and gold are told before, so that the windows open with enough of everything to pay.
  ask(game);
  expect(game.sent(request)).toEqual([record]);
});
