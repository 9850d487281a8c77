/** Guardian beasts: what they have, how they grow at the local server, and whom they guard. */
import { beforeEach, expect, test } from 'vitest';
import { heroes } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { HeroConst } from '#data/const/HeroConst';
import { PlayerConst } from '#data/const/PlayerConst';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import type { Requests } from '#data/messages/Messages';
import type { DisplayNode } from '#engine';
import type { GuardMonsterData } from '#game/model/hero/companions/GuardMonsterData';
import { startPlay } from '#tests/bench/play';
import { serveVeteran } from '#tests/server/serveVeteran';
import { heroSide } from '../../server/battle/BattleSides.ts';
import { newBeast } from '../../server/hero/beasts.ts';
import { lineupEntry, newHero } from '../../server/hero/HeroRoster.ts';
import { itemRecord } from '../../server/shop/BagChange.ts';
import type { Role } from '../../server/world/Role.ts';

const ID = ServerConst.MESSAGE_ID;
const { ATTR } = HeroConst;
/**
 * NOT_NOW answers two kinds of request in the table below: fields out of range, such as pos 6 or
 * formation 7, and steps that the state of a beast rules out, such as resetting a piece at level
 * 0.
 */
const [LACKING, AT_THE_END, NEEDS_MORE, NOT_NOW] = [28, 4121, 4122, 4155];
const [STONE, JADE] = [366_101, 1001];

const { server, player } = await serveVeteran();
let role: Role;

// This is the server's own object, not a copy from a message: writing bag[STONE] = 0 into it makes
// the next upgrade fail for lack of stones.
role = server.world.rolesOf('veteran')[0] as Role;

beforeEach(() => {
  // The copy has to be deep, because tests write into nested lists and the bag; a shallow one
  // would change along with them.
  const before = structuredClone(role.state);
  // The first piece of beast 1 is three levels below the last one, 50, and one of its fate stars
  // is still at 0, which holds its skill back. Beast 2 occupies place 2, and beast 3 is absent, so
  // it counts as asleep.
  role.state.companions.beasts = [
    newBeast(1, { position: 1, fateLevels: [1, 1, 1, 0], equipLevels: [47, 0, 0, 0, 0, 0] }),
    newBeast(2, { position: 2 }),
  ];
  // Vitest runs the function that beforeEach returns once the test is over. Object.assign puts the
  // old values back into the same state object, so role.state keeps its identity for whoever holds
  // it.
  return () => Object.assign(role.state, before);
});

const beast = (id: number) => role.state.companions.beasts.find(one => one.id === id);
const owned = (itemId: number) => role.state.bag[itemId] ?? 0;

// ---- at the server

test('ten steps at once end with the last level, and all of it comes back for a price', async () => {
  const [stones, jade] = [owned(STONE), owned(JADE)];
  // From 47 a count of 10 leads to 50 and not to 57: the server stops at the last level instead of
  // refusing.
  await player.send(ID.CS_PROTECTOR_BEAST_UPGRADE, { id: 1, pos: 0, count: 10 });
  await player.next(ID.SC_PROTECTOR_BEAST_INFO);
  expect(beast(1)?.equipLevels[0]).toBe(50);
  const price = stones - owned(STONE);
  expect(price).toBeGreaterThan(0);

  await player.send(ID.CS_BEAST_EQUIP_REBORN, { id: 1, pos: 0 });
  await player.next(ID.SC_PROTECTOR_BEAST_INFO);
  expect([beast(1)?.equipLevels[0], jade - owned(JADE)]).toEqual([0, 50]);
  // The first 47 levels came from the setup without payment, yet the refund covers them too, so
  // the heap ends larger than it began.
  expect(owned(STONE)).toBeGreaterThan(stones);
});

test.each<[string, keyof Requests, object, number]>([
  ['wakes no beast twice', ID.CS_PROTECTOR_BEAST_ACTIVATE, { id: 1 }, NOT_NOW],
  ['raises none that sleeps', ID.CS_PROTECTOR_BEAST_SKILL, { id: 3 }, NOT_NOW],
  ['takes no steps back', ID.CS_PROTECTOR_BEAST_UPGRADE, { id: 1, pos: 1, count: -1 }, NOT_NOW],
  ['knows six pieces', ID.CS_PROTECTOR_BEAST_UPGRADE, { id: 1, pos: 6, count: 1 }, NOT_NOW],
  ['waits for all fate stars', ID.CS_PROTECTOR_BEAST_SKILL, { id: 1 }, NEEDS_MORE],
  ['resets nothing that is new', ID.CS_BEAST_EQUIP_REBORN, { id: 1, pos: 1 }, NOT_NOW],
  ['knows six places', ID.CS_PROTECTOR_BEAST_GOINTO, { id: 1, formation: 7 }, NOT_NOW],
])('the server %s', async (_, request, fields, code) => {
  expect(await player.refusal(request, fields as never)).toBe(code);
});

test('steps have an end and a price', async () => {
  // Copies index 0 alone onto the list, so the first piece is at 50 and the other five stay at 0.
  Object.assign(beast(1)?.equipLevels ?? [], [50]);
  const step = { id: 1, pos: 0, count: 1 };
  expect(await player.refusal(ID.CS_PROTECTOR_BEAST_UPGRADE, step)).toBe(AT_THE_END);
  role.state.bag[STONE] = 0;
  expect(await player.refusal(ID.CS_PROTECTOR_BEAST_UPGRADE, { ...step, pos: 1 })).toBe(LACKING);
});

test('a beast strengthens the hero whom it guards, and who stood there steps aside', async () => {
  const attackOf = (place: number) =>
    heroSide(role).waves[0]?.heros[place - 1]?.attrs.find(({ type }) => type === ATTR.ATT_M)?.value ?? 0;
  const before = [attackOf(2), attackOf(3)];
  await player.send(ID.CS_PROTECTOR_BEAST_GOINTO, { id: 1, formation: 2 });
  await player.next(ID.SC_PROTECTOR_BEAST_INFO);
  // Beast 2 stood at place 2 and falls to 0, which means no place. Hero 3 has no beast before or
  // after and shows that the gain stays with the guarded hero.
  expect([beast(1)?.position, beast(2)?.position]).toEqual([2, 0]);
  expect(attackOf(2)).toBeGreaterThan(before[0] as number);
  expect(attackOf(3)).toBe(before[1]);
  expect(heroSide(role)).toMatchObject({ beastId: 1, beastGrade: 1 });
  // Both beasts now have a place, but a side names a single one: beast 2, with the higher level 5,
  // which is also the grade.
  Object.assign(beast(2) ?? {}, { position: 4, level: 5 });
  expect(heroSide(role)).toMatchObject({ beastId: 2, beastGrade: 5 });
});

// ---- in the client

const record = (grown: Parameters<typeof newBeast>[1]) => newBeast(1, grown);

test('six pieces count as much as the weakest of them, and fate stars raise all of it', () => {
  const game = startPlay();
  game.reply(ID.SC_PROTECTOR_BEAST_INFO, { guardMonsters: [record({})] });
  const [one] = heroes().guardMonsters as [GuardMonsterData];
  const healthAt = (equipment: number[], fate: number) => {
    one.applyServerRecord(record({ equipLevels: equipment, fateLevels: [0, 0, 0, fate] }));
    return one.totalAttrs()?.find(([attr]) => attr === ATTR.HP)?.[1] ?? 0;
  };
  const almost = healthAt([20, 20, 20, 20, 20, 19], 0);
  const suited = healthAt([20, 20, 20, 20, 20, 20], 0);
  const suit = one.suitList()[1]?.attrs.find(([attr]) => attr === ATTR.HP)?.[1] ?? 0;
  // The step from 19 to 20 completes the suit and also raises the sixth piece itself, hence more
  // than the suit's own health.
  expect(suited - almost).toBeGreaterThan(suit);
  expect(healthAt([20, 20, 20, 20, 20, 20], 5)).toBeCloseTo(suited * 1.5);
  expect(one.totalAttrs()?.some(([attr]) => attr === ATTR.ATT_M)).toBe(false);
});

test('a beast is raised by its window, up to the end of the way, and its stars in turn', () => {
  const game = startPlay({ open: Object.values(SystemConst.FEATURE_ID) });
  const materials = [STONE, 366_103].map(id => itemRecord(id, 999));
  game.reply(ID.SC_BAG_DATA_LIST, { bags: [{ kind: 1, items: materials }] });
  // The lowest fate stars are at index 1 and 2, both at 2. The first of them goes first, so the
  // taps ask for pos 1 and, once the reply has raised it to 3, for pos 2.
  const grown = { equipLevels: [0, 47, 0, 0, 0, 0], fateLevels: [3, 2, 2, 5] };
  game.reply(ID.SC_PROTECTOR_BEAST_INFO, { guardMonsters: [record(grown)] });
  const win = game.open('HERO_BEAST_VIEW', 1);
  const turnTo = (page: number) => game.tap(win.pageBar.cellAt(page) as DisplayNode);
  turnTo(1);
  game.tap(win.equip2);
  game.tap(win.pagesGrp.equipGrp.buttonsGrp.manyBtn);
  // The window asks for ten steps although three are left from 47 to 50; cutting them short is the
  // server's part.
  expect(game.sent(ID.CS_PROTECTOR_BEAST_UPGRADE)).toEqual([{ id: 1, pos: 1, count: 10 }]);
  turnTo(3);
  game.tap(win.pagesGrp.fateGrp.buttonsGrp.goBtn);
  game.reply(ID.SC_PROTECTOR_BEAST_INFO, { guardMonsters: [record({ ...grown, fateLevels: [3, 3, 2, 5] })] });
  game.tap(win.pagesGrp.fateGrp.buttonsGrp.goBtn);
  expect(game.sent(ID.CS_PROTECTOR_BEAST_STAR)).toEqual([
    { id: 1, pos: 1 },
    { id: 1, pos: 2 },
  ]);
});

test('the suit that is reached stands before the next one', () => {
  const game = startPlay();
  // The weakest piece is at 20, so the suit of 20 is reached; the single 35 doesn't bring the suit
  // of 30.
  game.reply(ID.SC_PROTECTOR_BEAST_INFO, {
    guardMonsters: [record({ equipLevels: [20, 20, 20, 20, 20, 35] })],
  });
  const { nextGrp, nowGrp } = game.open('BEAST_EQUIP_SUIT_VIEW', heroes().guardMonsters[0]);
  expect([nowGrp.levelLbl.text, nextGrp.levelLbl.text]).toEqual(['当前套装 20级', '下一套装 30级']);
});

type Game = ReturnType<typeof startPlay>;

test.each<[string, keyof Requests, object, (game: Game, beast: GuardMonsterData) => void]>([
  [
    'leaves its hero',
    ID.CS_PROTECTOR_BEAST_GOINTO,
    { id: 1, formation: 0 },
    (game, beast) => game.tap(game.open('HERO_BEAST_INFO_VIEW', beast, true).actionsGrp.takeOffBtn),
  ],
  [
    'goes to another hero when the player means it',
    ID.CS_PROTECTOR_BEAST_GOINTO,
    { id: 1, formation: 2 },
    game => {
      const { pickList } = game.open('HERO_BEAST_GOINT_VIEW', 2);
      game.tap((pickList.cellAt(0) as unknown as Skin<'BeastPlaceItemSkin'>).placeBtn);
      // Beast 1 already guards place 1, so the first tap opens a question and sends nothing; the
      // request waits for the yes button.
      expect(game.sent(ID.CS_PROTECTOR_BEAST_GOINTO)).toEqual([]);
      game.tap(GameGlobal.viewer.getView('REPLACE_BEAST_INFO_VIEW')?.yesBtn as DisplayNode);
    },
  ],
  [
    'begins anew with a piece',
    ID.CS_BEAST_EQUIP_REBORN,
    { id: 1, pos: 2 },
    game => {
      const win = game.open('HERO_BEAST_VIEW', 1);
      game.tap(win.pageBar.cellAt(1) as DisplayNode);
      game.tap(win.equip3);
      game.tap(win.resetBtn);
      game.tap(GameGlobal.viewer.getView('RETURN_DETAIL')?.yesBtn as DisplayNode);
    },
  ],
])('a beast %s', (_, request, asked, act) => {
  const game = startPlay({ open: Object.values(SystemConst.FEATURE_ID) });
  const lineup = [newHero(1, 52_011), newHero(2, 55_006)].map((hero, i) => lineupEntry(hero, i + 1));
  game.reply(ID.SC_HERO_FIGHT_LIST, { heroes: lineup });
  game.reply(ID.SC_PLAYER_ATTR, {
    reason: 0,
    changes: [{ id: PlayerConst.PROPERTY.PRO_PLAYER_GOLD, value: 999 }],
  });
  // Place 1 is taken and the third piece is at 9, so there is a place to leave and a piece to
  // reset.
  game.reply(ID.SC_PROTECTOR_BEAST_INFO, {
    guardMonsters: [record({ position: 1, equipLevels: [0, 0, 9, 0, 0, 0] })],
  });
  act(game, heroes().guardMonsters[0] as GuardMonsterData);
  game.frames();
  expect(game.sent(request)).toEqual([asked]);
});
