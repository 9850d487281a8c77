/** The player's heroes: who is there, how they grow, and what the game tells of them. */
import { beforeEach, describe, expect, test } from 'vitest';
import { type EventName, MessageConst } from '#core/const/MessageConst';
import { heroCtrl, heroes, player } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { HeroConst } from '#data/const/HeroConst';
import { PackageConst } from '#data/const/PackageConst';
import { ServerConst } from '#data/const/ServerConst';
import { type FeatureId, SystemConst } from '#data/const/SystemConst';
import type { Requests } from '#data/messages/Messages';
import type { HeroCtrl } from '#game/ctrl/HeroCtrl';
import type { FightHeroData } from '#game/model/hero/FightHeroData';
import { HeroData } from '#game/model/hero/HeroData';
import { startPlay } from '#tests/bench/play';
import { type HeroRecord, lineupEntry, newHero } from '../../server/hero/HeroRoster.ts';
import { type Info, itemRecord } from '../../server/shop/BagChange.ts';

const ID = ServerConst.MESSAGE_ID;
const M = MessageConst;
const FEATURE = SystemConst.FEATURE_ID;
const { TYPE_EQUIP, TYPE_PROP } = PackageConst.BAG_KIND;

/**
 * Config id of the player's own character, the one that stands first in nearly all line-ups here.
 * Its number is also the face shown when no look is worn.
 */
const OWN = 52011;
/** Of orange, red and gold quality; the red one becomes another hero at the end of its way. */
const [SWORDSMAN, THUNDER, SUN, TRUE_THUNDER] = [54002, 55005, 55021, 55105];
/**
 * Item ids. The first is also the player's `resource1004`, so tests of levelling set that property
 * and not just the bag.
 */
const [HERO_EXP, STAR_PILL, BREAK_PILL, STAR_STONE] = [1004, 200802, 200803, 340003];
/**
 * A piece of equipment for slot 1; the tests of worn things and of the bag's offers rely on that
 * slot.
 */
const SWORD = 300061;

/**
 * Replaced before every test. The helpers below read it when they are called, so they talk to the
 * game of the running test and cannot be used while the file is still being collected.
 */
let game: ReturnType<typeof startPlay>;
beforeEach(() => {
  // Level 30 is a limit that tests count on: a hero of level 30 may not grow further, while the
  // first hero may. All features are open, so a locked one is no reason for a missing red dot.
  game = startPlay({ role: { level: 30 }, open: Object.values(FEATURE) as FeatureId[] });
});

/**
 * Spread into `newHero` as its arguments, so the order matters: the id of this one hero, the id of
 * its row in the tables, then whatever differs from a fresh hero.
 */
type Entry = [id: number, hero: number, state?: Partial<HeroRecord>];
const records = (entries: readonly Entry[]) => entries.map(entry => newHero(...entry));

/** In the order of their places. */
function lineUp(...entries: Entry[]): FightHeroData[] {
  // Places count from 1, so the first entry stands at place 1 and the array returned below holds
  // it at index 0.
  game.reply(ID.SC_HERO_FIGHT_LIST, {
    heroes: records(entries).map((hero, i) => lineupEntry(hero, i + 1)),
  });
  return heroes().lineupHeroMap;
}

function spare(...entries: Entry[]): void {
  // Heroes outside the line-up arrive by a message of their own, so a test can fill both lists
  // independently.
  game.reply(ID.SC_HERO_DATA_LIST, { heroes: records(entries) });
}

/**
 * Sends the bag as a list of both kinds, even when one is empty. Items are given as id to count;
 * equipment is given piece by piece, because two pieces of the same id can differ in level or
 * star.
 */
function own(items: Record<number, number>, equipment: readonly [item: number, info?: Partial<Info>][] = []) {
  // Object keys are strings, hence the conversion back to a number.
  const heaps = Object.entries(items).map(([id, count]) => itemRecord(Number(id), count));
  // The last argument is the uid: the first piece gets 1, the second 2. Tests use it to tell which
  // piece was picked.
  const pieces = equipment.map(([id, info], i) => itemRecord(id, 1, info, i + 1));
  game.reply(ID.SC_BAG_DATA_LIST, {
    bags: [
      { kind: TYPE_PROP, items: heaps },
      { kind: TYPE_EQUIP, items: pieces },
    ],
  });
}

/** What the game announces while `act` runs. */
function events(act: () => void): EventName[] {
  // The event is noted before it is passed on, so an event raised by a listener comes after the
  // one that caused it. Listeners still run, and the game reacts as usual.
  const told: EventName[] = [];
  const { messager } = GameGlobal;
  const { dispatch } = messager;
  messager.dispatch = (event, ...values) => {
    told.push(event);
    // Taken off its object, the function would lose its `this`; `call` gives it back.
    dispatch.call(messager, event, ...values);
  };
  act();
  // From here on events go straight to the original again, so what a test does after `act` is not
  // recorded.
  messager.dispatch = dispatch;
  return told;
}

/**
 * Builds a hero straight from a record, outside the line-up and the spare list, for tests that
 * need nothing but the hero itself.
 */
const heroOf = (...[id, configId, state]: Entry): HeroData => {
  const hero = new HeroData();
  hero.parseRecord(newHero(id, configId, state));
  return hero;
};

// ---- who is there

test('a hero that changes stays the same one, and who comes and goes at once is not there', () => {
  // Hero 7 changes, 8 leaves, 9 is both added and removed in one message, and 404 was never there.
  // Just 7 may remain.
  spare([7, SWORDSMAN], [8, THUNDER]);
  // Fetched before the news arrives: its level turning to 5 afterwards proves that the object was
  // updated in place, so whoever holds it sees the change.
  const [known] = heroes().spareHeroes;
  const news = {
    heroes: records([
      [7, SWORDSMAN, { level: 5 }],
      [9, SUN],
    ]),
    removed: [9, 8, 404],
    reason: 0,
  };
  // The first two events and their order are fixed; later ones may follow freely.
  expect(events(() => game.reply(ID.SC_HERO_DATA_UPDATE, news)).slice(0, 2)).toEqual([
    M.HERO_LIST_CHANGE,
    M.PACKAGE_DATA_CHANGE,
  ]);
  expect(heroes().spareHeroes).toEqual([known]);
  expect(known?.level).toBe(5);
});

test('each line-up asks once which shapes its heroes can take', () => {
  lineUp([1, OWN], [2, SUN]);
  expect(game.sent(ID.CS_GET_HUASHEN_INFO)).toEqual([{}]);
  // An update names just the places that change. Hero 5 takes place 2 from hero 2, and hero 1
  // stays at place 1 although the message does not mention it.
  game.reply(ID.SC_HERO_FIGHT_UPDATE, { heroes: [lineupEntry(newHero(5, THUNDER), 2)] });
  expect(game.sent(ID.CS_GET_HUASHEN_INFO)).toHaveLength(1);
  expect(heroes().lineupHeroMap.map(({ id }) => id)).toEqual([1, 5]);
  // Looking up by id and by place must lead to the same object, not to two equal ones.
  expect(heroes().getLineupHeroById(5)).toBe(heroes().getLineupHeroAt(2));
});

test('nobody stands in the line-up twice, unless to take the other one’s place', () => {
  lineUp([1, OWN], [2, SUN]);
  spare([7, SUN, { level: 9 }], [8, SWORDSMAN], [9, THUNDER]);
  // `replaced` is the table id of the hero that would leave, not its instance id. With it, spare
  // copies of that hero become candidates again.
  const ids = (replaced?: number) =>
    heroes()
      .getLineupCandidates(replaced)
      .map(({ data }) => data.instanceId);
  // Hero 7 is a second SUN and is left out until SUN itself is to be replaced. The order goes by
  // quality: gold 7, red 9, orange 8, not by the order of the list.
  expect([ids(), ids(SUN)]).toEqual([
    [9, 8],
    [7, 9, 8],
  ]);
  expect(heroes().nextFreeLineupPosition()).toBe(3);
});

test('only plain copies can be used up', () => {
  // Hero 8 has a star and therefore counts nowhere. That leaves one plain SWORDSMAN, two of
  // quality 5 (7 and 9), and one THUNDER to pay the exchange.
  spare([7, SWORDSMAN], [8, SWORDSMAN, { star: 1 }], [9, 54007], [10, THUNDER]);
  expect([
    heroes().getSpareHeroesById(SWORDSMAN).length,
    heroes().getSpareHeroesByQuality(5).length,
    heroes().getExchangeCandidates([{ type: 1, cost: [[THUNDER, 1]], gain: [] }]).length,
  ]).toEqual([1, 2, 1]);
});

// ---- what the tables make of a hero

test('a hero of the first level has what its row gives; boosts end in what they raise', () => {
  const base = ConfigUtil.getHero(SWORDSMAN)?.baseAttrs ?? [];
  // Computes anew at every call, so the changed table row below shows up in the next result.
  const attrs = (state?: Partial<HeroRecord>) => heroes().computeHeroAttrs(heroOf(7, SWORDSMAN, state));
  expect(base.map(([attr]) => [attr, attrs()[attr]])).toEqual(base);
  // Swaps the row for one with round-number traps: an odd base value and a boost of 5000 for it.
  // The other columns are kept, because the computation still needs them.
  Object.assign(ConfigUtil.getTable('HERO') ?? {}, {
    [SWORDSMAN]: {
      ...ConfigUtil.getHero(SWORDSMAN),
      baseAttrs: [
        [1, 1001],
        [6, 5000],
      ],
    },
  });
  // 5000 adds half: 1001 × 1.5 = 1501.5, rounded down to 1501. The boost itself then reads 0, so
  // it cannot be applied a second time.
  expect([attrs()[1], attrs()[6]]).toEqual([1501, 0]);
  // Breaks raise what levels give.
  const broken = attrs({ level: 40, breakLevel: 4 })[1] ?? 0;
  // Both heroes have level 40, so the difference comes from the breaks alone.
  expect(broken).toBeGreaterThan(attrs({ level: 40 })[1] ?? 0);
});

/**
 * Adds up one cost column over the given levels. The row of a level holds the price of leaving it:
 * going from 1 to 3 costs rows 1 and 2.
 */
const levelCosts = (column: 'orangeCost' | 'redCost', ...levels: number[]) =>
  levels.reduce((sum, level) => sum + ConfigUtil.getField('LEVEL_EXP_FIG', level, column, 0), 0);

// Columns: title, hero, whether the nodes are kept, and the expected pairs of item and count.
// `NaN` marks a count to be looked up inside the test, since this table is built before
// `beforeEach` has started a game. The star pills grow by three per star: 3 × 15 = 45 for five
// stars.
test.each<[string, Entry, boolean, number[][]]>([
  ['a plain hero', [7, SWORDSMAN], false, [[SWORDSMAN, 1]]],
  ['a plain hero that keeps its nodes', [7, SWORDSMAN], true, []],
  ['two levels', [7, SWORDSMAN, { level: 3 }], true, [[HERO_EXP, Number.NaN]]],
  [
    'stars with one milestone, and a break',
    [7, SWORDSMAN, { star: 5, breakLevel: 1 }],
    true,
    [
      [STAR_PILL, 3 * (1 + 2 + 3 + 4 + 5)],
      [BREAK_PILL, 15],
      [STAR_STONE, 1],
    ],
  ],
  [
    'an awakening with its last step, and two nodes',
    [7, THUNDER, { awakeningStage: 5, nodes: [1, 2, 0, 0, 0, 0] }],
    false,
    [
      [THUNDER, 2],
      [200804, 40],
      [200805, 20],
      [355005, 1],
    ],
  ],
])('a hero gives back %s', (_, entry, keepsNodes, expected) => {
  const costs = levelCosts('orangeCost', 1, 2);
  // `NaN` equals nothing, not even itself, so `Number.isNaN` has to find the marker. The order of
  // the returned pairs is compared too.
  expect(heroOf(...entry).investedMaterials(keepsNodes)).toEqual(
    expected.map(([item, count]) => [item, Number.isNaN(count) ? costs : count]),
  );
});

test('names, skills and talents of a hero', () => {
  const leader = heroOf(1, OWN);
  expect([leader.name, leader.isDeveloped, leader.hasTalent, leader.talentSkillInfo]).toEqual([
    '叶凡',
    false,
    false,
    {},
  ]);
  // Shape 2 lends this hero the skill of SUN, 55021 × 10 + 1 = 550211. The unknown shape 404 falls
  // back to the hero's own skill, 550051.
  const thunder = heroOf(7, THUNDER, { transformId: 2, transformStar: 1 });
  const plain = heroOf(7, THUNDER, { transformId: 404 });
  expect([thunder.skillId, plain.skillId]).toEqual([SUN * 10 + 1, THUNDER * 10 + 1]);
  const { skill_name, skill_des } = thunder.talentSkillInfo;
  // Name and text are cut out of the talent's description; put together with the brackets again,
  // they must give the whole of it.
  expect([skill_name, `【${skill_name}】${skill_des}`]).toEqual(['连刃', thunder.talentRow?.description]);
  expect(thunder.nextTalentCost).toEqual(thunder.talentRow?.cost);
  expect(UIUtil.itemIconPath(thunder.iconPath)).toBe('icon_55005_png');
  // A stage without a row in the table yields a row of layer 0 instead of nothing, so callers can
  // read its fields.
  expect(heroOf(7, THUNDER, { awakeningStage: 999 }).awakeningRow.layer).toBe(0);
  // Who becomes another hero takes that one's name.
  leader.name = '旧名';
  // The record comes for the same table id, so a name that was set before survives the new level.
  leader.parseRecord(newHero(1, OWN, { level: 2 }));
  expect(leader.name).toBe('旧名');
  plain.parseRecord(newHero(7, TRUE_THUNDER));
  expect([plain.name, plain.quality]).toEqual(['凌霄子真身', 7]);
});

// ---- the line-up

test('a hero knows what its next steps take', () => {
  const [leader, thunder, sun] = lineUp(
    [1, OWN, { star: 4 }],
    [2, THUNDER, { star: 4 }],
    [3, SUN, { star: 4 }],
  );
  // The own character needs nobody else; the best need things that stand in for others.
  expect([leader?.starNeedsMaterial, thunder?.starNeedsMaterial, sun?.starNeedsMaterial]).toEqual([
    false,
    true,
    false,
  ]);
  expect([leader?.starCost2, thunder?.starCost2, sun?.starCost2]).toEqual([
    undefined,
    undefined,
    [340004, 1],
  ]);
  // Kept from star 4 for comparison. At the highest star the cost still reads the same, so it must
  // not be taken as a sign that another star is possible; `canStarUp` decides that.
  const cost = thunder?.starCost;
  thunder?.updateField('star', ConfigUtil.maxHeroStar);
  expect([thunder?.isMaxStar, thunder?.starCost, thunder?.canStarUp()]).toEqual([true, cost, false]);
  expect(thunder?.awakeningLayers).toEqual([
    [0, 0],
    [0, 1],
  ]);
  // The bonus skill follows the same numbering as the others: 55005 × 10 + 2 = 550052.
  expect(thunder?.awakeningBonus).toEqual([THUNDER * 10 + 2, 500]);
});

test('news of one value change that value, and the strength of the hero', () => {
  const [, thunder] = lineUp([1, OWN], [2, THUNDER, { nodes: [0, 0, 0, 0] }]);
  // The mask 5 is 4 + 1, so the first and third nodes are set, and each keeps the value of its
  // bit: [1, 0, 4, 0]. `toString` is no field of a hero but exists on every object; such a name
  // must pass without harm.
  const changes = [
    { field: 'level', value: 7 },
    { field: 'nodeMask', value: 5 },
    { field: 'toString', value: 1 },
  ];
  const attributes = [{ attrId: 1, value: 99 }];
  const told = events(() => game.reply(ID.SC_HERO_UPDATE_ATTR, { id: 2, changes, power: 5, attributes }));
  expect([thunder?.heroData.level, thunder?.heroData.nodeFlags, thunder?.power]).toEqual([
    7,
    [1, 0, 4, 0],
    5,
  ]);
  expect(thunder?.serverAttributes[1]).toBe(99);
  // `HERO_CHECK_SHINE` is filtered out, so the test does not depend on when or how often it is
  // told.
  expect(told.filter(event => event !== M.HERO_CHECK_SHINE)).toEqual([
    M.OUT_FIGHT_HERO_ATTR_CHANGE,
    M.HERO_JIEXIAN_UPDATE,
  ]);
});

test('a worn thing belongs to one slot of one hero', () => {
  const [leader, thunder] = lineUp([1, OWN], [2, THUNDER]);
  // The hundreds of a position are the place in the line-up, the rest is the slot: 203 is slot 3
  // of the second hero, 101 slot 1 of the first.
  const piece = (lineupPosition: number) => ({ lineupPosition, propInfo: itemRecord(SWORD) });
  game.reply(ID.SC_HERO_EQUIPLIST, { equipment: [piece(203), piece(101)] });
  expect([Object.keys(leader?.equipSlots ?? []), Object.keys(thunder?.equipSlots ?? [])]).toEqual([
    ['1'],
    ['3'],
  ]);
  // One message both fills and empties: the second hero gains slot 1 and loses slot 3, while the
  // first hero, not mentioned, keeps what it wears.
  game.reply(ID.SC_HERO_EQUIP_UPDATE, { equipment: [piece(201)], emptied: [203] });
  expect([Object.keys(leader?.equipSlots ?? []), Object.keys(thunder?.equipSlots ?? [])]).toEqual([
    ['1'],
    ['1'],
  ]);
});

test('the bag offers what is better than what a hero wears', () => {
  const [leader] = lineUp([1, OWN]);
  // Uid 50 keeps the worn sword apart from the pieces in the bag, which count from 1.
  const worn = itemRecord(SWORD, 1, { level: 5 }, 50);
  game.reply(ID.SC_HERO_EQUIPLIST, { equipment: [{ lineupPosition: 101, propInfo: worn }] });
  // Gives pairs of slot and uid of the offered piece. The bag is filled anew for each call, while
  // the worn sword stays.
  const best = (...swords: [number, Partial<Info>?][]) => {
    own({}, swords);
    return Object.entries(leader?.bestEquipment() ?? []).map(([slot, { uid }]) => [Number(slot), uid]);
  };
  // Against the worn sword of level 5, neither a fresh copy nor a lesser piece of level 90 is an
  // offer, and an equal one is none either. One star more is enough. Slot 2 is empty, so there
  // anything fitting is offered.
  expect([
    best([SWORD], [300051, { level: 90 }]),
    best([SWORD, { level: 5 }]),
    best([SWORD, { level: 5, star: 1 }], [300032]),
    // In an empty slot, what was taken off counts for more than a better thing without any work.
    best([300032, { level: 60 }], [300042]),
  ]).toEqual([
    [],
    [],
    [
      [1, 1],
      [2, 2],
    ],
    [[2, 1]],
  ]);
});

describe('a red dot shows that', () => {
  // `ALL` is enough for any step tested with it, `NOTHING` is an empty bag; rows that test a
  // single condition list their own items.
  const [ALL, NOTHING] = [{ 1004: 1_000_000, 1002: 1_000_000 }, {}];

  // Columns: title, the method asked, the hero at place 2, the bag, the spare heroes, the answer.
  // Rows come in groups that differ in one condition. For the fifth star, for instance, either
  // another red hero or item 340004 will do, but an orange hero will not.
  test.each<[string, keyof FightHeroData, Entry, object, Entry[], boolean]>([
    ['a hero can gain a level', 'canLevelUp', [2, THUNDER], ALL, [], true],
    [
      'nothing, when the hero has caught up with the player',
      'canLevelUp',
      [2, THUNDER, { level: 30 }],
      ALL,
      [],
      false,
    ],
    ['nothing, when the level is too dear', 'canLevelUp', [2, THUNDER], NOTHING, [], false],
    ['a hero can break through', 'canBreak', [2, THUNDER], { [BREAK_PILL]: 999 }, [], true],
    [
      'nothing, when a copy is missing',
      'canBreak',
      [2, THUNDER, { breakLevel: 1 }],
      { [BREAK_PILL]: 999 },
      [],
      false,
    ],
    [
      'a copy is there',
      'canBreak',
      [2, THUNDER, { breakLevel: 1 }],
      { [BREAK_PILL]: 999 },
      [[9, THUNDER]],
      true,
    ],
    [
      'another hero is there for a star',
      'canStarUp',
      [2, THUNDER, { star: 4 }],
      { [STAR_PILL]: 999 },
      [[9, 55006]],
      true,
    ],
    [
      'an item is there for a star',
      'canStarUp',
      [2, THUNDER, { star: 4 }],
      { [STAR_PILL]: 999, 340004: 1 },
      [],
      true,
    ],
    [
      'nothing, without either',
      'canStarUp',
      [2, THUNDER, { star: 4 }],
      { [STAR_PILL]: 999 },
      [[9, SWORDSMAN]],
      false,
    ],
    ['a hero can awaken', 'canAwaken', [2, THUNDER, { star: 5 }], { 200804: 999 }, [], true],
    ['nothing, before the star for it', 'canAwaken', [2, THUNDER, { star: 4 }], { 200804: 999 }, [], false],
    ['nothing, for lesser heroes', 'canAwaken', [2, SWORDSMAN, { star: 9 }], { 200804: 999 }, [], false],
    ['a talent can grow', 'canTalentUp', [2, THUNDER], { 200806: 10 }, [], true],
    ['a better hero waits', 'hasBetterHero', [2, THUNDER], NOTHING, [[9, SUN]], true],
  ])('%s', (_, dot, entry, items, others, expected) => {
    // The own character takes place 1, because the first hero follows easier rules; the tested one
    // stands behind it.
    const [, hero] = lineUp([1, OWN], entry);
    own(items as Record<number, number>);
    // Levels are paid from this property, so it has to match the bag, and is 0 where a row gives
    // no 1004.
    Object.assign(player(), {
      resource1004: (items as Record<number, number>)[1004] ?? 0,
    });
    spare(...others);
    // The method is picked by name and so loses its hero; `call` hands it back. If the hero were
    // missing, the result would be `undefined`, which is neither of the expected answers, and the
    // row would fail.
    const isShown = hero?.[dot] as (() => boolean) | undefined;
    expect(isShown?.call(hero)).toBe(expected);
  });

  test('copies of those who fight already are no better heroes for the others', () => {
    const [, thunder] = lineUp([1, OWN], [2, THUNDER], [3, SUN]);
    // The same spare SUN is a better hero in the table above. Here it is not, since SUN already
    // stands at place 3 and nobody may stand there twice.
    spare([9, SUN]);
    expect(thunder?.hasBetterHero()).toBe(false);
  });

  test('a few coins call nobody to the heroes, though each of them can grow', () => {
    const [leader] = lineUp([1, OWN]);
    const cost = leader?.levelUpCost ?? 0;
    // Sets the money to the price of so many first levels. One level's worth already allows growth
    // but leaves the tab without a dot; twenty times that lights it.
    const callsWith = (steps: number) => {
      player().resource1004 = steps * cost;
      return [heroes().canGrow(), heroes().hasHeroTabRedDot()];
    };
    expect([callsWith(0), callsWith(1), callsWith(20)]).toEqual([
      [false, false],
      [true, false],
      [true, true],
    ]);
  });

  test('the first hero breaks through without anybody else, and may outgrow the player', () => {
    // Others fail on both counts: a second break needs a copy of the hero, and level 30, the
    // player's own, is their limit. This one is at level 40 and has no copy at hand.
    const [leader] = lineUp([1, OWN, { breakLevel: 1, level: 40 }]);
    own({ [BREAK_PILL]: 999 });
    player().resource1004 = 1_000_000;
    expect([leader?.canBreak(), leader?.canLevelUp()]).toEqual([true, true]);
  });
});

// ---- looks

test('another class has another face', () => {
  // With no figure worn, the face depends on the player's class alone, which is what this test
  // changes.
  const none = { figures: [], frames: [], titles: [], backdrops: [] };
  game.reply(ID.SC_HERO_DECORATE_UPDATE, none);
  const before = heroes().faceModelId;
  const { roleInfo } = player();
  // The message carries the whole role, so the known values are sent again with one of them
  // changed.
  if (roleInfo) game.reply(ID.SC_PLAYER_BASE_DATA, { ...roleInfo, figureClass: 2 });
  expect([before, heroes().faceModelId]).toEqual([52011, 52021]);
  expect(player().roleCards[player().roleId]).toMatchObject({ face_model_id: 52021 });
});

/**
 * `isuse` 1 marks the look that is worn; by default it is merely owned.
 */
const look = (id: number, isuse = 0) => ({ id, isuse, ts: 0 });

test('a new look is news once the player knows the others', () => {
  const wear = (figures: ReturnType<typeof look>[], frames: ReturnType<typeof look>[] = []) =>
    events(() =>
      game.reply(ID.SC_HERO_DECORATE_UPDATE, { figures, frames, titles: [], backdrops: [] }),
    ).filter(event => event !== M.HERO_CHECK_SHINE);
  const usual = [M.DECORATE_INFO, M.HEAD_CHANGE, M.HERO_GH_UPDATE];
  expect(wear([look(SUN, 1), look(THUNDER)])).toEqual(usual);
  expect([heroes().faceModelId, heroes().lookRedDot]).toEqual([SUN, false]);
  // The frame 70001 was not in the first message, so `HEAD_RED` joins the usual events, right
  // after the first. The first message brought new looks too, but there was nothing to compare
  // them with.
  expect(wear([look(SUN), look(THUNDER)], [look(70001)])).toEqual([
    M.DECORATE_INFO,
    M.HEAD_RED,
    ...usual.slice(1),
  ]);
  // Nothing worn is the player's own figure.
  expect([heroes().faceModelId, heroes().lookRedDot]).toEqual([52011, true]);
});

// ---- who stands by them

test('gods who begin anew make room for fewer others, the weakest go first', () => {
  const god = (id: number, level: number, templeSlot: number) => ({ id, level, star: 1, templeSlot });
  const told = events(() =>
    game.reply(ID.SC_GODS_INFO, { gods: [god(1, 30, 1), god(2, 30, 2), god(3, 30, 3)] }),
  );
  expect(told).toContain(M.HERO_GODS_UPDATE);
  // An empty request gives `undefined`, not an empty list, so callers have to check for it.
  expect(heroes().getGodsByIds([])).toBeUndefined();
  expect(
    heroes()
      .getGodsByIds([3])
      ?.map(({ id }) => id),
  ).toEqual([2]);
  // Held across the next message to show that a god already known is updated in place.
  const [first] = heroes().gods;
  game.reply(ID.SC_GODS_INFO, { gods: [god(1, 31, 0)] });
  expect([heroes().gods[0], first?.level]).toEqual([first, 31]);
  // Gods 2 and 3 still hold their temple slots, as the second message named god 1 alone. They come
  // before god 1, whose higher level does not make up for its lost slot. Gods 4 to 6 were never
  // sent, yet they are listed, at the end. Within a group the higher id leads here.
  expect(
    heroes()
      .sortGodEntries(heroes().gods.filter(({ id }) => id <= 6))
      .map(({ id }) => id),
  ).toEqual([3, 2, 1, 6, 5, 4]);
});

test('forging takes the item for it before any equipment', () => {
  const feed = (count: number) => {
    own({ [HeroConst.HERO_ITEM]: count }, [[SWORD], [300031], [300071], [300032, { level: 1 }]]);
    return heroes().getAwakenFeedEquipment();
  };
  // A heap of two counts as two entries. Equipment follows in an order of its own, not that of the
  // bag, without 300071 and without the 300032 that has a level.
  expect(feed(2).map(({ sysId }) => sysId)).toEqual([32000, 32000, 300031, SWORD]);
  expect(new Set(feed(150).map(({ sysId }) => sysId))).toEqual(new Set([32000]));
  // The list ends at 101 entries, even though the bag holds 150 of the item; no equipment gets in
  // then.
  expect(feed(150)).toHaveLength(101);
});

// ---- requests

test('requests without anything in them are not sent', () => {
  heroCtrl().sendOneKeyWear([]);
  heroCtrl().sendOneKeyTakeOff();
  // Unlike the two calls above, these do go out: what is left off is sent as 0.
  heroCtrl().sendBondExchange(4, 7);
  heroCtrl().sendEquipEnchant(HeroConst.EQUIP_EX_OP.IDENTIFY, 5);
  expect([
    game.sent(ID.CS_AUTO_DRESS_BEST_EQUIP),
    game.sent(ID.CS_TAKEOFF_ALL_EQUIP),
    game.sent(ID.CS_HERO_BOUND_OPERATE),
    game.sent(ID.CS_EQUIP_IDENTIFY),
  ]).toEqual([[], [], [{ type: 4, id: 7, count: 0 }], [{ equipId: 5, opType: 1, itemId: 0, lockId: 0 }]]);
});

/** Every number is another one, so that none can stand in the place of its neighbour. */
test.each<[call: (ctrl: HeroCtrl) => void, id: keyof Requests, request: object]>([
  // relics, gods and beasts
  [ctrl => ctrl.sendRelicAction(7, 2), ID.CS_DEMON_WEAPON_LEVEL_UP, { id: 7, type: 2 }],
  [ctrl => ctrl.sendRelicEnchant(7, 31), ID.CS_DEMON_WEAPON_ENCHANT, { id: 7, Enchant: 31 }],
  [ctrl => ctrl.sendRelicFormation(7, 3), ID.CS_DEMON_WEAPON_JOIN_OUT_TEAM, { id: 7, Formation: 3 }],
  [ctrl => ctrl.sendGodTempleSet(7, 3), ID.CS_GODS_WARE, { id: 7, pos: 3 }],
  [ctrl => ctrl.sendBeastUpgrade(7, 3, 10), ID.CS_PROTECTOR_BEAST_UPGRADE, { id: 7, pos: 3, count: 10 }],
  [ctrl => ctrl.sendBeastTabAction(7, 3), ID.CS_PROTECTOR_BEAST_STAR, { id: 7, pos: 3 }],
  [ctrl => ctrl.sendBeastConfirmAction(7, 3), ID.CS_BEAST_EQUIP_REBORN, { id: 7, pos: 3 }],
  [ctrl => ctrl.sendBeastDeploy(7, 3), ID.CS_PROTECTOR_BEAST_GOINTO, { id: 7, formation: 3 }],
  [ctrl => ctrl.sendTotemUpgrade(7, 2), ID.CS_HERO_STAGE_UPLEVEL, { jtId: 7, uptype: 2 }],
  [ctrl => ctrl.sendTotemTrain(7, 3), ID.CS_HERO_STAGE_USE_PROP, { itemId: 7, itemCount: 3 }],
  [ctrl => ctrl.sendTransformAction(7, 1), ID.CS_HUASHEN_OP, { id: 7, opType: 1 }],
  // what heroes wear
  [ctrl => ctrl.sendEquipPlace(88, 203), ID.CS_HERO_EQUIP_MOUNT, { id: 88, position: 203 }],
  [ctrl => ctrl.sendEquipWear(88, 203), ID.CS_HERO_EQUIP_DEMOUNT, { id: 88, position: 203 }],
  [ctrl => ctrl.sendEquipSwap(103, 203), ID.CS_HERO_EQUIP_SWAP, { srcPosition: 103, dstPosition: 203 }],
  [ctrl => ctrl.sendEquipStrengthen([88], 3), ID.CS_HERO_EQUIP_STRENGTH, { ids: [88], type: 3 }],
  [ctrl => ctrl.sendEquipRefine([88], 2), ID.CS_HERO_EQUIP_REFINE, { ids: [88], type: 2 }],
  [ctrl => ctrl.sendEquipSlotAction(2, 3, [88]), ID.CS_HERO_EQUIP_GEM, { type: 2, position: 3, ids: [88] }],
  [ctrl => ctrl.sendEquipOperate(2, 88, [9]), ID.CS_HERO_EQUIP_CAST, { type: 2, useEquip: 88, equip: [9] }],
  [
    ctrl => ctrl.sendEquipEnchant(HeroConst.EQUIP_EX_OP.IDENTIFY, 88, 9, 4),
    ID.CS_EQUIP_IDENTIFY,
    { equipId: 88, opType: 1, itemId: 9, lockId: 4 },
  ],
  [ctrl => ctrl.sendArtifactTrain(88, 201, 6), ID.CS_ARTIFACT_SENT, { id: 88, pos: 201, type: 6 }],
  [ctrl => ctrl.sendMountTrain(88, 202, 6), ID.CS_MOUNT_SEND, { id: 88, pos: 202, type: 6 }],
  [ctrl => ctrl.sendFateStarWear(88, 203), ID.CS_HERO_FATE_STAR_MOUNT, { id: 88, position: 203 }],
  [
    ctrl => ctrl.sendFateStarMove(103, 203),
    ID.CS_HERO_FATE_STAR_SWAP,
    { srcPosition: 103, dstPosition: 203 },
  ],
  [ctrl => ctrl.sendFateStarTakeOff(88, 203), ID.CS_HERO_FATE_STAR_DEMOUNT, { id: 88, position: 203 }],
  [
    ctrl => ctrl.sendFateWindowItemAction([88], 2, 5),
    ID.CS_HERO_FATE_STAR_STRENGTH,
    { ids: [88], type: 2, count: 5 },
  ],
  [ctrl => ctrl.sendTalismanWear(88, 203), ID.CS_HERO_TALISMAN_MOUNT, { id: 88, pos: 203 }],
  [ctrl => ctrl.sendTalismanMove(103, 203), ID.CS_HERO_TALISMAN_SWAP, { src: 103, dst: 203 }],
  [ctrl => ctrl.sendTalismanTakeOff(88, 203), ID.CS_HERO_TALISMAN_DEMOUNT, { id: 88, pos: 203 }],
  [
    ctrl => ctrl.sendFateWindowItemAction2([88], 2, 5),
    ID.CS_HERO_TALISMAN_STRENGTH,
    { ids: [88], type: 2, count: 5 },
  ],
  [ctrl => ctrl.sendFateSwapWithHero(88, 9), ID.CS_TALISMAN_INLAY, { id: 88, peer_id: 9 }],
  [ctrl => ctrl.sendSoulWear(88, 203), ID.CS_HERO_XIAN_HUN_EQUIP_MOUNT, { id: 88, position: 203 }],
  [ctrl => ctrl.sendSoulTakeOff(88, 203), ID.CS_HERO_XIAN_HUN_EQUIP_DEMOUNT, { id: 88, position: 203 }],
  [ctrl => ctrl.sendSoulRefine(88, [3]), ID.CS_HERO_XIAN_HUN_REFINE, { id: 88, lockAttrs: [3] }],
  // the heroes themselves
  [ctrl => ctrl.sendLineupPlace(104, 3), ID.CS_HERO_OUTFIGHT, { id: 104, position: 3 }],
  [ctrl => ctrl.sendFormationMove(104, 3), ID.CS_HERO_SET_FORMATION, { id: 104, fmPosition: 3 }],
  [ctrl => ctrl.sendHeroLevelUpTimes(104, 3), ID.CS_HERO_USE_DUJIEDAN, { id: 104, number: 3 }],
  [ctrl => ctrl.sendHeroAdvance(104, 1), ID.CS_HERO_STEPUP, { id: 104, type: 1 }],
  [ctrl => ctrl.sendHeroStarUp(104, 109), ID.CS_HERO_STARUP, { id: 104, destroyId: 109 }],
  [ctrl => ctrl.sendAwakeningNode(104, 3), ID.CS_HERO_AWARK_FINISH, { id: 104, index: 3 }],
  [ctrl => ctrl.sendHeroSetting(2, 80), ID.CS_SET_HERO_UPGRADE_RATE, { type: 2, value: 80 }],
  [ctrl => ctrl.sendBondExchange(6, 7, 3), ID.CS_HERO_BOUND_OPERATE, { type: 6, id: 7, count: 3 }],
])('%s', (call, id, request) => {
  // The controller is fetched here and not in the table, which is built before a game exists; that
  // is why the rows hold functions.
  call(heroCtrl());
  // Expects exactly one request under this id, with these field names and no others filled in.
  expect(game.sent(id)).toEqual([request]);
});

test('client and server agree on how strong a hero is', () => {
  // Serves both sides: as the finished record for the server, and as the state from which the
  // client builds its hero. Level, stars, breaks and awakening are all raised, so a difference in
  // any of them can show.
  const record = newHero(7, THUNDER, { level: 90, star: 12, breakLevel: 5, awakeningStage: 3 });
  const attrs = heroes().computeHeroAttrs(heroOf(7, THUNDER, record));
  // The left side is reckoned by the server's roster, the right by the client's tables and
  // formula. They must match exactly, with no allowance for rounding.
  expect(lineupEntry(record, 1).power).toBe(Util.powerOf(attrs));
});
