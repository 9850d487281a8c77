/** What the player owns: how it lies in the bags, what it counts for, and where more of it comes from. */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { activities, carbon, heroes, itemCtrl, items, player } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { type BagKind, PackageConst } from '#data/const/PackageConst';
import { ServerConst } from '#data/const/ServerConst';
import type { ItemRow } from '#data/tables/Tables';
import { FightHeroData } from '#game/model/hero/FightHeroData';
import { HeroData } from '#game/model/hero/HeroData';
import type { BagPropItemData } from '#game/model/package/BagPropItemData';
import { startPlay } from '#tests/bench/play';
import { celebrationOf } from '#tests/records/celebrationOf';
import { luckyStarOf } from '#tests/records/luckyStarOf';
import { relicSearchOf } from '#tests/records/relicSearchOf';
import { type Info, type ItemRecord, itemRecord } from '../../server/shop/BagChange.ts';

const ID = ServerConst.MESSAGE_ID;
const { TYPE_EQUIP, TYPE_FATE_STAR, TYPE_MOUNT, TYPE_PROP, TYPE_SHENBING, TYPE_TALISMAN, TYPE_XIANHUN } =
  PackageConst.BAG_KIND;

/** Of red quality; and of the others, one that is neither the best nor the worst. */
const [SWORD, STAR, TALISMAN, SOUL, SOUL_FOOD, WEAPON, MOUNT] = [
  300061, 330004, 335003, 345001, 390999, 310002, 320002,
];
const [GRAIN, PURSE, MIRROR_PIECE] = [200101, 200104, 210003];

/**
 * Started anew before each test with 500 of item 1001 and 5 of item 1002. Tests further down count
 * on these amounts: asking for 501 or for 6 is just one more than the player has.
 */
let game: ReturnType<typeof startPlay>;
beforeEach(() => {
  game = startPlay({ role: { resource1001: 500, resource1002: 5 } });
});

/**
 * Only the item id is needed. A missing count becomes 1 in `records`, and a missing info leaves
 * the record to what `itemRecord` makes of it.
 */
type Thing = [itemId: number, info?: Partial<Info>, count?: number];
/** Their unique ids are their places, from 1. */
const records = (things: readonly Thing[]): ItemRecord[] =>
  things.map(([id, info, count = 1], i) => itemRecord(id, count, info, i + 1));

/**
 * A single bag counts for nothing until the list of all bags has come, so an empty list goes ahead
 * of the first one. Later calls skip it, which lets a test fill several kinds in turn without
 * losing the earlier ones. Without things, the call sends the kind as an empty bag.
 */
function own(kind: BagKind, ...things: Thing[]): void {
  if (!items().bags) game.reply(ID.SC_BAG_DATA_LIST, { bags: [] });
  game.reply(ID.SC_BAG_DATA, { kind, items: records(things) });
}

const uids = (items: readonly BagPropItemData[]) => items.map(({ uid }) => uid);

/**
 * The row is replaced by a changed copy, but in the table that everybody reads. Lookups made
 * afterwards see the new cells, while a row that somebody already holds keeps its old ones.
 */
function setItem(id: number, cells: Partial<ItemRow>): void {
  const items = ConfigUtil.getTable('ITEM') as Record<number, ItemRow>;
  items[id] = { ...items[id], ...cells } as ItemRow;
}

// ---- how it lies there

test.each<[string, BagKind, Thing[], number[]]>([
  [
    'equipment by quality, power, work, item and age',
    TYPE_EQUIP,
    [[300051], [SWORD], [SWORD, { level: 9 }], [300062], [SWORD]],
    [3, 2, 5, 4, 1],
  ],
  ['what can be used before all else', TYPE_PROP, [[200103], [PURSE], [200102], [GRAIN]], [2, 1, 3, 4]],
  [
    'talismans by quality and level',
    TYPE_TALISMAN,
    [[335001], [TALISMAN, { level: 1 }], [TALISMAN, { level: 8 }]],
    [3, 2, 1],
  ],
  [
    'mounts by their training as well',
    TYPE_MOUNT,
    [
      [MOUNT, { star: 1 }],
      [MOUNT, { star: 1, train: 2 }],
    ],
    [2, 1],
  ],
  ['other things as the server gives them', PackageConst.BAG_KIND.TYPE_ADVENTURE, [[GRAIN], [PURSE]], [1, 2]],
])('bags show %s', (_, kind, things, expected) => {
  // The expected numbers are unique ids, that is, places in the list as it was sent. In the first
  // row the sword of level 9 was sent third and is shown first, so 3 leads; 300051 was sent first
  // and ends up last, so 1 closes the list.
  own(kind, ...things);
  expect(uids(items().itemsOf(kind))).toEqual(expected);
});

test('what is new takes its place in the order of its bag', () => {
  own(TYPE_EQUIP, [300051], [300062]);
  // Unique id 9 is free, since `own` gave out 1 and 2. The sword must come out ahead of both older
  // pieces; if news were merely added at the end, the order would be 2, 1, 9.
  game.reply(ID.SC_BAG_DATA_UPDATE, {
    kind: TYPE_EQUIP,
    reason: 0,
    removed: [],
    changed: [itemRecord(SWORD, 1, {}, 9)],
  });
  expect(uids(items().itemsOf(TYPE_EQUIP))).toEqual([9, 2, 1]);
});

// The mirror piece lies in the general bag, yet it is missing from that bag's own tab and stands
// behind the real talismans in theirs.
test('tabs show the things of the general bag that belong there', () => {
  own(TYPE_PROP, [GRAIN], [MIRROR_PIECE]);
  own(TYPE_TALISMAN, [TALISMAN], [335001]);
  const shown = (tab: BagKind) =>
    items()
      .listTabRecords(tab)
      .map(({ itemId }) => itemId);
  expect([shown(TYPE_PROP), shown(TYPE_TALISMAN)]).toEqual([[GRAIN], [TALISMAN, 335001, MIRROR_PIECE]]);
  // Unique ids are counted for each bag, so 1 exists twice here: without a kind it finds the
  // grain, with the kind of talismans the talisman. No bag holds a 3, which gives null.
  expect([
    items().findByUid(1)?.itemId,
    items().findByUid(1, TYPE_TALISMAN)?.itemId,
    items().findByUid(3),
  ]).toEqual([GRAIN, TALISMAN, null]);
});

test('news of a bag wait until the server has told all bags', () => {
  const bag = { kind: TYPE_PROP, items: records([[GRAIN]]) };
  game.reply(ID.SC_BAG_DATA, bag);
  game.reply(ID.SC_BAG_DATA_UPDATE, { kind: TYPE_PROP, reason: 1, changed: bag.items, removed: [] });
  // Both messages about the grain leave no trace, neither a bag nor a count. Item 1001 is counted
  // all the same, because its amount comes with the role and not from a bag.
  expect([items().bags, items().getItemCount(GRAIN), items().getItemCount(1001)]).toEqual([null, 0, 500]);
  // The list names the same kind twice, and the later entry wins: the purse counts 1, and the
  // grain of the earlier entry is gone instead of being added.
  game.reply(ID.SC_BAG_DATA_LIST, { bags: [bag, { kind: TYPE_PROP, items: records([[PURSE]]) }] });
  expect([GRAIN, PURSE].map(id => items().getItemCount(id))).toEqual([0, 1]);
});

// ---- what it counts for

/** As prices count it, all of it, what exchanges take, what stars of mounts and weapons take. */
const counts = (id: number) => [
  items().getItemCount(id),
  items().countInBag(id),
  items().countPlainInBag(id),
  items().countWithKindRules(id),
];

/**
 * One gem is enough to make a piece count as worked on: of the three swords below, prices count
 * only the one without level or gem.
 */
const gem = { pos: 1, value: 1 };

// The four numbers follow the order in `counts`. Two heaps of 3 and 4 grains make 7 wherever heaps
// are added up, but 0 as plain pieces. For mounts the two middle ways of counting give 0 even
// though three of them lie in the bag.
test.each<[string, BagKind, Thing[], number[]]>([
  [
    'all heaps',
    TYPE_PROP,
    [
      [GRAIN, {}, 3],
      [GRAIN, {}, 4],
    ],
    [7, 7, 0, 7],
  ],
  [
    'equipment that nobody has worked on',
    TYPE_EQUIP,
    [[SWORD], [SWORD, { level: 1 }], [SWORD, { gems: [gem] }]],
    [1, 3, 1, 3],
  ],
  [
    'fate stars of the first level',
    TYPE_FATE_STAR,
    [
      [STAR, { level: 1 }],
      [STAR, { level: 2 }],
    ],
    [1, 2, 0, 2],
  ],
  [
    'talismans of the first level',
    TYPE_TALISMAN,
    [
      [TALISMAN, { level: 1 }],
      [TALISMAN, { level: 11 }],
    ],
    [1, 2, 1, 2],
  ],
  [
    'plain mounts, and not those that somebody has trained',
    TYPE_MOUNT,
    [[MOUNT], [MOUNT, { train: 1 }], [MOUNT, { refine: 1 }]],
    [1, 0, 0, 1],
  ],
  ['food for souls, which lies among them', TYPE_XIANHUN, [[SOUL_FOOD, {}, 6]], [6, 0, 0, 0]],
])('prices count %s', (_, kind, things, expected) => {
  // Counts are asked for the id of the first thing, so all things in a row must share one id to be
  // counted together.
  own(kind, ...things);
  expect(counts(things[0]?.[0] ?? 0)).toEqual(expected);
});

// The empty bag is sent so that the bags are known; whatever is counted then comes from the spare
// heroes alone. Of the three, prices take only the one with neither growth nor a higher level.
test('heroes count as long as nobody has trained them', () => {
  own(TYPE_PROP);
  heroes().spareHeroes = [{}, { growthList: [1] }, { level: 2 }].map(grown =>
    Object.assign(new HeroData(), { configId: 55006, level: 1, ...grown }),
  );
  expect(counts(55006)).toEqual([1, 3, 1, 2]);
});

// No bag is ever sent here, so none of these amounts can come from one. The values set below all
// differ, which means that two ids reading each other's place would show. The last id stays at 0
// because nothing here gives it an amount.
test('money and whatever counts like an item have a place of their own', () => {
  const special = () =>
    [1001, 3001001, 40234, 40235, 40317, 40318, 40336, 40362].map(id => items().getItemCount(id));
  expect(special()).toEqual([500, 0, 0, 0, 0, 0, 0, 0]);
  activities().luckyStar = luckyStarOf({ tickets: 3 });
  activities().relicSearch = relicSearchOf({ tickets: 7, coins: 30 });
  activities().celebration = celebrationOf({ coins: 4, hammers: 2 });
  carbon().dungeonCurrencyB = 9;
  expect(special()).toEqual([500, 3, 7, 30, 4, 2, 9, 0]);
});

// ---- where more of it comes from

describe('whoever lacks something', () => {
  // With the second argument true, a shortage also opens a view or shows a tip. `hasEnough`,
  // called without it below, only answers: it adds no call to the list of opened views.
  const enough = (...costs: [number, number][]) => items().hasAllCosts(costs, true);
  let open: ReturnType<typeof vi.spyOn>;
  beforeEach(() => {
    // The spy stands in for the real call, so no view is opened and the tests read which one was
    // asked for, and with what.
    open = vi.spyOn(GameGlobal.viewer, 'open').mockReturnValue(null);
  });

  test('is led to the first of the missing things', () => {
    // No costs at all, exactly the amount owned, and zero of a thing that the player lacks: all
    // three are enough.
    expect([enough(), enough([1002, 5]), enough([GRAIN, 0])]).toEqual([true, true, true]);
    // Both things are missing in the next call, but only 1002, the first, gets its view. Once its
    // list of sources is empty there is nothing to lead to, and a tip takes the place of the view.
    setItem(1002, { sources: [22] });
    expect([enough([1002, 6], [GRAIN, 1]), items().hasEnough(GRAIN, 1)]).toEqual([false, false]);
    expect(open.mock.calls).toEqual([['ITEM_FROM', 1002, undefined, true]]);
    setItem(1002, { sources: [] });
    expect([enough([1002, 6]), game.tips()]).toEqual([false, ['铜贝不足']]);
    items().showItemSource(1002);
    expect(game.tips()).toHaveLength(1);
  });

  test('may buy jade, unless nothing may be sold', () => {
    enough([1001, 501]);
    expect(open.mock.lastCall?.slice(0, 2)).toEqual(['ALERT_UI', '仙玉不足，是否前往充值？']);
    GameGlobal.settings.hideActivities = true;
    // The count of opened views stays at 1, from the question before, so this second shortage has
    // led to the tip alone.
    enough([1001, 501]);
    expect([open.mock.calls.length, game.tips()]).toEqual([1, ['仙玉不足']]);
  });

  test('may buy what the garden needs for its wine', () => {
    items().showItemSource(40364);
    // The third argument of the question is what happens on consent. It is called by hand, and the
    // last call read after that is therefore the purchase view and no longer the question.
    const [, question, buy] = open.mock.lastCall as [string, string, () => void];
    buy();
    expect([question, open.mock.lastCall]).toEqual(['晨露不足，是否前往购买？', ['GARDEN_BUY_VIEW', 2]]);
    GameGlobal.settings.restricted = true;
    items().showItemSource(40364);
    expect([open.mock.calls.length, game.tips()]).toEqual([2, ['百花酿不足']]);
  });
});

// ---- what there is to choose from

const chosen = (choices: readonly { data: BagPropItemData }[]) => choices.map(({ data }) => data.uid);

// The first question leaves out type 1 and with it both pieces of 335001. Naming the hero's own
// piece, unique id 2, lets its type in again: 1 is offered, but not the piece itself. Talisman 4
// is worn at position 203 and comes first; one that nobody wears has position -1.
test('a hero can wear talismans of types that it lacks, and another one in place of its own', () => {
  own(
    TYPE_TALISMAN,
    [335001, { level: 1 }],
    [335001, { level: 4 }],
    [TALISMAN, { level: 1 }],
    [335004, { level: 1 }],
  );
  const [own335001] = items()
    .itemsOf(TYPE_TALISMAN)
    .filter(({ uid }) => uid === 2);
  heroes().wornTalismans = [{ lineupPosition: 203, item: { uid: 4 } }] as never;
  const list = (...asked: Parameters<ReturnType<typeof items>['listTalismanCandidates']>) =>
    chosen(items().listTalismanCandidates(...asked));
  expect([list([1]), list([1], own335001), list([], null, undefined, true, false, true, true)]).toEqual([
    [4, 3],
    [4, 3, 1],
    [3, 1],
  ]);
  expect(
    items()
      .listTalismanCandidates([1])
      .map(({ position }) => position),
  ).toEqual([203, -1]);
});

// The sword of level 2 leads the offer for the slot but is missing as material. 300062 is the
// other way round: not offered for slot 1, yet good as material of quality 6.
test('equipment is offered by its worth, and as material only while nobody has worked on it', () => {
  own(TYPE_EQUIP, [300051, { level: 30 }], [SWORD], [SWORD, { level: 2 }], [300062]);
  expect(chosen(items().listEquipsForSlot(1))).toEqual([3, 2, 1]);
  expect(chosen(items().listPlainEquipsOfQuality(6))).toEqual([2, 4]);
});

// Food is listed by the piece and not by the heap: from a heap of 8, asking for 5 gives five equal
// entries with the same unique id. Souls follow from the least experience up, 900 before 2100.
test('souls devour their food piece by piece, and each other from the plainest on', () => {
  own(TYPE_XIANHUN, [SOUL, { level: 3, star: 2 }], [SOUL_FOOD, {}, 8], [SOUL, { level: 2, star: 1 }]);
  const food = items().listFeedMaterials(1, 5);
  expect(food.map(({ id, exp, subtype }) => [id, exp, subtype])).toEqual(Array(5).fill([2, 200, 3]));
  expect(
    items()
      .listFeedMaterials(2)
      .map(({ id, exp }) => [id, exp]),
  ).toEqual([
    [3, 900],
    [1, 2100],
  ]);
  expect(chosen(items().listXianhunByRefine([2]))).toEqual([3]);
});

// The sword is of quality 6, and only an empty slot or a lower quality gives way to it. With 6
// worn by the first hero, the second gets it, at 201, if he wears nothing or a 5; against 6 and 7
// it helps nobody, hence -1.
test('a new piece goes to the first hero whom it makes stronger', () => {
  own(TYPE_EQUIP, [SWORD]);
  const [sword] = items().itemsOf(TYPE_EQUIP) as [BagPropItemData];
  heroes().lineupHeroMap = [1, 2].map(place => Object.assign(new FightHeroData(), { lineupPosition: place }));
  const wear = (...qualities: number[]) => {
    heroes().wornEquipment = qualities.map((quality, i) => ({
      lineupPosition: 100 * (i + 1) + 1,
      propInfo: { quality },
    })) as never;
    return items().bestSlotForEquip(sword);
  };
  expect([wear(), wear(6), wear(6, 5), wear(6, 7)]).toEqual([101, 201, 201, -1]);
  own(TYPE_EQUIP);
  expect([items().bestSlotForEquip(sword), items().bestSlotForEquip(sword, false)]).toEqual([-1, -1]);
});

// ---- what comes back

test('whoever begins anew with a piece gets back what is in it', () => {
  const work = { level: 2, refine: 1, star: 1, gems: [{ pos: 2, value: 2 }] };
  own(
    TYPE_EQUIP,
    [300061, work],
    [
      300071,
      {
        extraValues: [
          { type: 1, value: 1 },
          { type: 3, value: 250 },
        ],
      },
    ],
  );
  // The names follow the order of the bag, not that in which the pieces were sent: 300071 was sent
  // second but is sorted to the front.
  const [golden, red] = items().itemsOf(TYPE_EQUIP) as [BagPropItemData, BagPropItemData];
  expect(items().computeDecomposeReturn(red)).toEqual([
    [1002, 160 + 320 + 500],
    [200301, 1],
    [200302, 2],
    [200312, 1 + 2],
  ]);
  // Half an item is none.
  expect(items().computeDecomposeReturn(golden)).toEqual([
    [32000, 2],
    [200303, 5],
  ]);
});

// What was put in comes back as itself: the talisman set into the other returns as one 335001, two
// stars of the weapon as two weapons. Four steps of training give four of 202301, and a mount
// without levels adds nothing more.
test('charms, weapons and mounts give back their levels, and what was put into them', () => {
  own(TYPE_TALISMAN, [TALISMAN, { level: 3, gems: [{ pos: 1, value: 335001 }] }]);
  own(TYPE_SHENBING, [WEAPON, { level: 1, star: 2 }]);
  own(TYPE_MOUNT, [MOUNT, { train: 4 }]);
  const first = (kind: BagKind) => items().itemsOf(kind)[0] as BagPropItemData;
  expect([
    items().computeLevelRefund(first(TYPE_TALISMAN)),
    items().computeEquipRefund(first(TYPE_SHENBING)),
    items().computeEquipRefund(first(TYPE_MOUNT)),
  ]).toEqual([
    [
      [1002, 3600],
      [201406, 18],
      [335001, 1],
    ],
    [
      [1002, 2500],
      [202311, 1],
      [WEAPON, 2],
    ],
    [[202301, 4]],
  ]);
});

// ---- red dots

test('a new look and a new totem are worth a red dot', () => {
  own(TYPE_PROP, [203001, {}, 1], [2000001, {}, 1]);
  expect([items().hasSubtype112RedDot(), items().hasType201RedDot()]).toEqual([true, true]);
  vi.spyOn(heroes(), 'hasLook').mockReturnValue(true);
  vi.spyOn(heroes(), 'getTotemState').mockReturnValue(1);
  expect([items().hasSubtype112RedDot(), items().hasType201RedDot()]).toEqual([false, false]);
  // The real `hasLook` has to be back before the last check. Were it still answering true, the dot
  // would be off for that reason, and the level of 29 would prove nothing.
  vi.restoreAllMocks();
  player().level = 29;
  expect(items().hasSubtype112RedDot()).toBe(false);
});

// ---- what the player does

test('requests tell the server what to do with which things', () => {
  // Without a third argument the position sent is 0. Of the three sales only the one with count 1
  // reaches the server, as 0 and -1 send nothing, and the two pieces to resolve travel in a single
  // request.
  itemCtrl().useItem(GRAIN, 3);
  itemCtrl().useItem(PURSE, 3, 2);
  for (const count of [0, -1, 1]) itemCtrl().sellItem(TYPE_EQUIP, 7, count);
  itemCtrl().batchOperate(PackageConst.RESOLVE_KIND.EQUIP_RESOLVE, [7, 8]);
  expect(game.sent(ID.CS_BAG_USE_BY_SYSID).map(({ pos }) => pos)).toEqual([0, 2]);
  expect(game.sent(ID.CS_BAG_PROP_SELL_BY_ID)).toEqual([{ type: 3, id: 7, count: 1 }]);
  expect(game.sent(ID.CS_FORGE_ACT)).toEqual([{ type: 1, ids: [7, 8] }]);
});
