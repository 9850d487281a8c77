/** What items give by their levels, and what the bag can do with them. */
import { beforeEach, expect, test } from 'vitest';
import { heroes } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import type { TableName } from '#data/const/ConfigNameConst';
import { HeroConst } from '#data/const/HeroConst';
import { JOURNEY_COINS, JOURNEY_INSIGHT } from '#data/const/items';
import { type BagKind, PackageConst } from '#data/const/PackageConst';
import type { RowOf } from '#data/tables/Tables';
import { BagPropItemData } from '#game/model/package/BagPropItemData';
import { tables } from '#tests/bench/gameData';
import { startPlay } from '#tests/bench/play';
import { type Info, itemRecord } from '../../server/shop/BagChange.ts';

const { TYPE_EQUIP, TYPE_FATE_STAR, TYPE_MOUNT, TYPE_PROP, TYPE_SHENBING, TYPE_TALISMAN } =
  PackageConst.BAG_KIND;

/** A golden sword, and the best of the other kinds. */
const [SWORD, STAR, TALISMAN, MOUNT, WEAPON] = [300071, 330006, 335004, 320003, 310003];

beforeEach(() => {
  startPlay();
});

/** Changes a row, for this test only. */
function setRow<Name extends TableName>(name: Name, key: number | string, cells: Partial<RowOf<Name>>): void {
  const table = ConfigUtil.getTable(name) as Record<string, object>;
  // Puts a merged copy in place of the row: cells that aren't named keep their values, and a
  // missing row is created. The table itself is changed, so later reads through ConfigUtil see it.
  table[key] = { ...table[key], ...cells };
}

function itemOf(itemId: number, kind: BagKind, info: Partial<Info> = {}): BagPropItemData {
  // Goes through a record as the server sends it, so the tests cover the reading of records as
  // well as the sums.
  const item = new BagPropItemData();
  item.initFromServer(itemRecord(itemId, 1, info), kind);
  return item;
}

// ---- equipment

/** Attack of both kinds, as rows give it. */
const attack = (value: number) => [[1, value] as const, [2, value] as const];

/**
 * Gives each source of attack a number of its own, so a source that is left out or counted twice
 * shows in the sum. The keys end in the levels that WORK has: 4, 3 and 2, then 1 for forging and 3
 * for gold.
 */
function setSword(): void {
  setRow('ITEM', SWORD, { attrs: attack(100) });
  setRow('EQUIP_STRENGTH_FIG', '7_4', { weapon: attack(10) });
  setRow('EQUIP_REFINE_FIG', '7_3', { weapon: attack(20) });
  setRow('EQUIP_CAST_FIG', '7_2', { weapon: attack(30) });
  setRow('EQUIP_GEM_FIG', 5, { attack: attack(5), life: [[5, 200]] });
  setRow('EQUIP_CAST_ON_OUT_WEEL_FIG', `${SWORD}_1`, { attrs: attack(33) });
  setRow('EQUIP_CAST_GOLD_FIG', `${SWORD}_3`, {
    attrs: [
      [6, 5000],
      [7, 5000],
    ],
  });
}

const WORK: Partial<Info> = {
  level: 4,
  refine: 3,
  star: 2,
  gems: [
    { pos: 1, value: 5 },
    { pos: 2, value: 5 },
  ],
  extraValues: [
    { type: 1, value: 3 },
    { type: 2, value: 1 },
  ],
};

test('a piece of equipment gives what has been worked into it; gold raises it, and not its power', () => {
  setSword();
  const sword = itemOf(SWORD, TYPE_EQUIP, WORK);
  // Attack is 100 + 10 + 20 + 30 + 5 + 33 = 198, and gold adds 5000 of 10000, which is half. One
  // of the two gems gives the attack of 5, the other the 200 health.
  expect([sword.attrValues[1], sword.attrValues[5]]).toEqual([198 * 1.5, 200]);
  // Power counts both attacks at 198, before gold, and 200 health as 10.
  expect([sword.baseAttrs[1], sword.power]).toEqual([100, 198 + 198 + 10]);
  expect([sword.gemTotal(), sword.castGoldAttrsAt(3)]).toEqual([10, [[6, 5000]]]);
});

test('identified, a piece gives twice its own; imprinted, it gives more to heroes of that camp', () => {
  setSword();
  const sword = itemOf(SWORD, TYPE_EQUIP, { level: 4, ascended: true, boundGroup: 2 });
  // Only the piece's own 100 is doubled; the 10 from its level is added once, which makes 210.
  expect(sword.attrValues[1]).toBe(210);
  // Camp 2 is the one imprinted and gets 50 more, half of the piece's own 100. The others get the
  // plain sum.
  expect([0, 1, 2].map(camp => sword.totalAttrs(camp)[1])).toEqual([210, 210, 260]);
  // Plainer things cannot be identified, whatever the server says.
  setRow('ITEM', SWORD, { quality: 5 });
  expect(itemOf(SWORD, TYPE_EQUIP, { ascended: true }).attrValues[1]).toBe(100);
});

test.each([
  ['stays within the level', 0, 10, 50, { lv: 0, exp: 60 }],
  ['reaches a level exactly', 0, 40, 60, { lv: 1, exp: 0 }],
  ['passes several levels', 0, 0, 350, { lv: 2, exp: 50 }],
  ['ends at the highest', 2, 0, 9999, { lv: 3, exp: 9999 - 300 }],
  ['changes nothing there', 3, 7, 100, { lv: 3, exp: 7 }],
])('forging %s', (_, level, exp, added, expected) => {
  // The row of a level holds what reaching it takes: 100, 200 and 300. So 350 from the start pays
  // for two levels and leaves 50, while at the top the rest of 9999 after 300 is kept.
  for (let i = 0; i < 4; i++) setRow('EQUIP_CAST_ON_OUT_WEEL_FIG', `${SWORD}_${i}`, { exp: 100 * i });
  // The highest level is found by the rows that exist, so row 4 has to go for level 3 to be the
  // last.
  delete ConfigUtil.getTable('EQUIP_CAST_ON_OUT_WEEL_FIG')?.[`${SWORD}_4`];
  const sword = itemOf(SWORD, TYPE_EQUIP);
  expect([sword.maxAwakenLevel(), sword.addAwakenExp(level, exp, added)]).toEqual([3, expected]);
});

test('only golden equipment is forged', () => {
  expect([300061, 300071].map(id => itemOf(id, TYPE_EQUIP).maxAwakenLevel())).toEqual([0, 20]);
  delete ConfigUtil.getTable('EQUIP_CAST_ON_OUT_WEEL_FIG')?.[`${SWORD}_0`];
  // Without even a row for level 0 the answer is -1, which differs from the 0 of a piece that has
  // just that row or isn't forged.
  expect(itemOf(SWORD, TYPE_EQUIP).maxAwakenLevel()).toBe(-1);
});

// ---- fate stars and talismans

test('a fate star grows with its level, and tells what the next one takes', () => {
  setRow('LIFE_STAR_FIG', STAR, { attrs: [[5, 100]], growth: [[5, 10]], maxLevel: 9, group: 7 });
  // The key joins the group and the present level, so 7_8 holds what the step from 8 to 9 takes.
  setRow('LIFE_STAR_LVEXP_FIG', '7_8', {
    cost: [
      [201407, 12],
      [1002, 3000],
    ],
  });
  const line = { position: 1, flag: false, enchantId: 0, randomAttrId: 0 };
  // The second line is empty, with type 0, and must add nothing.
  const lines = [
    { ...line, attr: { type: 5, value: 7 } },
    { ...line, attr: { type: 0, value: 0 } },
  ];
  const star = itemOf(STAR, TYPE_FATE_STAR, { level: 8, enchantAttrs: lines });
  // Growth counts from the second level on: 100 + 7 × 10 = 170 at level 8. The random line adds
  // its 7 to the whole, but not to the base.
  expect([star.baseAttrs[5], star.attrValues[5], star.isMaxLevel]).toEqual([170, 177, false]);
  expect([star.nextCostItemId, star.nextCostCount, star.nextCostCount2]).toEqual([201407, 12, 3000]);
  // The update changes the same object, so the costs worked out for level 8 must give way: at the
  // highest level there is no next step, and all are zero.
  star.mergeUpdate(itemOf(STAR, TYPE_FATE_STAR, { level: 9 }));
  expect([star.isMaxLevel, star.nextCostItemId, star.nextCostCount2]).toEqual([true, 0, 0]);
});

/**
 * Wraps the numbers in a list, since a row may hold several effects and each is a list itself.
 */
const effect = (...param: (number | number[])[]) => ({ param: [param] });

test.each([
  ['most tell its strength', 1, [-250]],
  ['or another number of it', 6, [40]],
  ['its value', 7, [9]],
  ['or what a further effect does', 12, [77]],
  ['or several of them', 16, [77, 78]],
])('the text of a talisman has values: %s', (_, type, values) => {
  setRow('CIMELIA_FIG', TALISMAN, { type, skillText: '{1}', skills: [[0, 5]] });
  // Each type reads this row differently. Type 1 takes the second number, 6 the third, and 7 the
  // value. Type 12 follows the third number to row 6, and 16 follows the second to row 8, which
  // names rows 6 and 7.
  setRow('BUFF_FIG', 5, { ...effect(3, type === 16 ? 8 : -250, type === 12 ? 6 : -40), value: 9 });
  setRow('BUFF_FIG', 6, effect(3, 77));
  setRow('BUFF_FIG', 7, effect(3, 78));
  setRow('BUFF_FIG', 8, effect(3, [6, 7]));
  const [skill] = itemOf(TALISMAN, TYPE_TALISMAN, { level: 1 }).talismanSkills;
  // Signs are dropped, so a weakening by 250 is told as 250.
  expect(skill).toEqual({ des: '{1}', buff: values.map(Math.abs), quality: 7 });
});

test('on the way to its next skill, a talisman keeps the one it has', () => {
  setRow('CIMELIA_FIG', TALISMAN, { skills: [[1, 33500401]] });
  const talisman = itemOf(TALISMAN, TYPE_TALISMAN, { level: 10 });
  const { talismanSkills } = talisman;
  expect(talismanSkills).toHaveLength(1);
  talisman.mergeUpdate(itemOf(TALISMAN, TYPE_TALISMAN, { level: 20 }));
  // It must be the very same list, not an equal one: at level 20 there is no row to read a skill
  // from, as the new talisman in the next line shows.
  expect(talisman.talismanSkills).toBe(talismanSkills);
  expect(itemOf(TALISMAN, TYPE_TALISMAN, { level: 20 }).talismanSkills).toEqual([]);
});

test('what fills the socket of a talisman is no gem', () => {
  const gems = [
    { pos: 2, value: 335001 },
    { pos: 1, value: 3 },
  ];
  const { equipInfo } = itemOf(TALISMAN, TYPE_TALISMAN, { gems, extraValues: [{ type: 1, value: 1 }] });
  // What sits at place 2 is read as value 4, and the list of gems stays empty. The extra value of
  // type 1 that was sent doesn't come through either.
  expect([equipInfo.gems, equipInfo.valueOfType(4), equipInfo.valueOfType(1)]).toEqual([[], 335001, 0]);
});

// ---- divine weapons and mounts

test('boosts raise the stars of divine weapons, and not those of mounts', () => {
  // Training is a count: 3 times the 10 of the training item gives 30.
  const info = { level: 1, refine: 1, star: 1, train: 3 };
  for (const [id, own, level, refine, star, training] of [
    [WEAPON, 'ARTIFACT_FIG', 'ARTIFACT_STRENGTH_FIG', 'ARTIFACT_REFINE_FIG', 'ARTIFACT_STAR_FIG', 202302],
    [MOUNT, 'MOUNT_FIG', 'MOUNT_STRENGTH_FIG', 'MOUNT_REFINE_FIG', 'MOUNT_STAR_FIG', 202301],
  ] as const) {
    setRow(own, id, { attrs: [[1, 800]] });
    // By its place, it belongs to the first attribute.
    setRow(level, 1, { goldAttrs: [[3, 170]] });
    setRow(refine, 1, { goldAttrs: [[6, 500]] });
    setRow(star, 1, { goldAttrs: [[1, 100]] });
    setRow('ITEM', training, { attrs: [[1, 10]] });
  }
  // Own 800, level 170 and training 30 make 1000, raised by 500 of 10000 to 1050. The 100 of the
  // star is raised too, to 105.
  expect(itemOf(WEAPON, TYPE_SHENBING, info).divineWeaponAttrs()[1]).toBe(1050 + 105);
  // The same numbers, but the star adds its plain 100 after the raise.
  expect(itemOf(MOUNT, TYPE_MOUNT, info).mountAttrs()?.[1]).toBe(1050 + 100);
  expect(itemOf(WEAPON, TYPE_SHENBING).mountAttrs()).toBeNull();
});

// ---- records

test.each([
  ['what has a use', { usable: 1 }, true],
  ['what has none', {}, false],
  ['what another window uses', { usable: 1, useKind: 5 }, false],
  ['a costume for nobody', { usable: 1, useKind: 11 }, false],
] as const)('the bag offers to use %s: %j is %s', (_, cells, expected) => {
  setRow('ITEM', 200101, cells);
  expect(itemOf(200101, TYPE_PROP).usable).toBe(expected);
  // The window for names has a way of its own to the card.
  expect(itemOf(209901, TYPE_PROP).usable).toBe(false);
});

test('a costume can be used as soon as the player has the hero', () => {
  setRow('ITEM', 200101, { usable: 1, useKind: 11, costumes: [1] });
  // Costume 1 belongs to hero 55006, whom the player doesn't have yet.
  GameGlobal.config.merge({ HERO_FASION_FIG: { 1: { hero: 55006 } } });
  const costume = itemOf(200101, TYPE_PROP);
  expect(costume.usable).toBe(false);

  heroes().spareHeroes = [{ configId: 55006 }] as never;
  // The item is the same as before, so its use must be worked out when it is asked for, not when
  // it is made.
  expect(costume.usable).toBe(true);
});

test('previews show an item as it is found, or at its best', () => {
  const preview = (id: number, kind: BagKind) => new BagPropItemData().initPreview(id, kind);
  const best = (id: number, kind: BagKind) => new BagPropItemData().initPreviewPreset(id, kind);
  const plain = preview(SWORD, TYPE_EQUIP);
  // A plain preview is a single piece without an id or any work, so its attributes are just its
  // own.
  expect([plain.uid, plain.count, plain.equipInfo.level, plain.attrValues[1]]).toEqual([
    0,
    1,
    0,
    plain.baseAttrs[1],
  ]);
  expect([STAR, TALISMAN].map((id, i) => preview(id, i ? TYPE_TALISMAN : TYPE_FATE_STAR).isMaxLevel)).toEqual(
    [false, false],
  );
  expect([STAR, TALISMAN].map((id, i) => best(id, i ? TYPE_TALISMAN : TYPE_FATE_STAR).isMaxLevel)).toEqual([
    true,
    true,
  ]);
  const { equipInfo, power } = best(SWORD, TYPE_EQUIP);
  // All four sockets hold the highest gem there is, whatever that level is in the tables.
  expect(equipInfo.gems.map(({ pos, value }) => [pos, value])).toEqual(
    [1, 2, 3, 4].map(pos => [pos, ConfigUtil.maxGemLevel]),
  );
  expect(power).toBeGreaterThan(100 * plain.power);
});

test('others tell the attributes of what they wear themselves', () => {
  const item = new BagPropItemData();
  // The last argument says that the item isn't the player's own. Then neither attributes nor power
  // are worked out, though WORK would give plenty, while the name is still found.
  item.initFromServer(itemRecord(SWORD, 1, WORK), TYPE_EQUIP, false);
  expect([item.attrValues, item.power, item.name]).toEqual([[], 0, '混沌剑']);
});

// ---- where they come from

/** Names of cells that tell what something takes. */
const PRICE = /cost|price|consume|material|^need$/i;
type Rows = Record<
  string,
  { name?: string; quality?: number; sources?: number[]; shop?: number; item?: number[] }
>;
/** Comes of melted equipment, by the pieces that are melted. */
const IRON = 1010;

test('whatever something takes can be found somewhere', () => {
  const qualities = new Set(Object.values(tables.HERO as Rows).map(({ quality }) => quality));
  // The lists are indexed by quality, so stones are asked for only where some hero has that
  // quality.
  const stones = [HeroConst.QUALITY_ITEMS, HeroConst.QUALITY_ITEMS_2].flatMap((list: readonly number[]) =>
    list.filter((_, quality) => qualities.has(quality)),
  );
  const taken = new Set<number>(stones);
  const found = new Set<number>([IRON]);
  // Walks through all cells of a table. Once a name tells of a price, everything below it counts
  // as taken, since the numbers inside lists have only their index for a name.
  const look = (value: unknown, isPrice: boolean): void => {
    if (typeof value === 'number') (isPrice ? taken : found).add(value);
    else if (value && typeof value === 'object')
      for (const [name, cell] of Object.entries(value)) look(cell, isPrice || PRICE.test(name));
  };
  // The rows of ITEM describe the things themselves, so a number there is no proof that something
  // can be found.
  for (const [name, table] of Object.entries(tables)) if (name !== 'ITEM') look(table, false);
  // Counts and levels are collected along with ids. Small numbers are dropped here, and those that
  // name no item vanish in the lookup, so only real things remain.
  const lost = [...taken]
    .filter(id => id > 1000 && !found.has(id))
    .flatMap(id => ConfigUtil.getItem(id)?.name ?? []);
  expect(lost).toEqual([]);
});

test('shops sell what is said to come from them', () => {
  const { ITEM = {}, JUMP = {}, SHOP_FIG = {}, SHOP_WIN_FIG = {} } = tables as Record<string, Rows>;
  // Sources point to places to jump to, and a place is known as a shop only by sharing its name
  // with a shop window.
  const shopOf = new Map(Object.entries(SHOP_WIN_FIG).map(([id, { name }]) => [name, Number(id)]));
  const goods = Object.values(SHOP_FIG).map(({ item, shop }) => `${shop} ${item?.[0]}`);
  const missing = Object.entries(ITEM).flatMap(([id, { name, sources = [] }]) =>
    sources.flatMap(source => {
      const shop = shopOf.get(JUMP[source]?.name ?? '');
      // Sources that lead elsewhere have no shop and are passed over.
      return shop && !goods.includes(`${shop} ${id}`) ? `${name}: ${JUMP[source]?.name}` : [];
    }),
  );
  expect(missing).toEqual([]);
});

test('every item has a name of its own', () => {
  // Coins and insight that are counted in minutes are called what they become.
  const counted: readonly number[] = [JOURNEY_COINS, JOURNEY_INSIGHT];
  const names = Object.entries(tables.ITEM as Rows).flatMap(([id, { name }]) =>
    counted.includes(Number(id)) ? [] : name,
  );
  // Keeps a name only where it isn't the first of its kind, so each repetition is reported and the
  // first bearer is not.
  expect(names.filter((name, i) => names.indexOf(name) !== i)).toEqual([]);
});
