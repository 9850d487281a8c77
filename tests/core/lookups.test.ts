import { beforeEach, expect, test, vi } from 'vitest';
import { BaseCtrl } from '#core/base/BaseCtrl';
import { GameGlobal, type ServiceClasses } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { ToolUtil } from '#core/utils/ToolUtil';
import { Util } from '#core/utils/Util';
import type { TableName } from '#data/const/ConfigNameConst';
import { farName } from '#data/const/farName';
import { PlayerConst } from '#data/const/PlayerConst';
import { SystemConst } from '#data/const/SystemConst';
import { texts } from '#tests/bench/gameData';
import { host, provideServices } from '#tests/bench/services';

let tables: Partial<Record<TableName, object>>;
const open = vi.fn();
const send = vi.fn();
const tip = vi.fn();
let openViews: string[];

/**
 * `provideServices` is given classes, so this wraps plain members in one. Object.assign puts the
 * very same functions on the instance, which lets a test assert on the spies it passed in.
 */
const service = (members: object) =>
  class {
    constructor() {
      Object.assign(this, members);
    }
  } as unknown as never;

/** A row for each key, which may be part of the row. */
const rows = (keys: readonly string[], row: (key: string) => object = () => ({})) =>
  Object.fromEntries(keys.map(key => [key, row(key)]));
/**
 * Rows with numbers for keys: `levels(10)` has 1 to 10, while `levels(13, 0)` has 0 to 12, so its
 * highest key is 12 and not 13.
 */
const levels = (count: number, from = 1) => rows(Array.from({ length: count }, (_, i) => String(i + from)));

/**
 * The controller below holds this object itself, so a test changes the age of the server by
 * writing to it; `beforeEach` sets it back to 100 days.
 */
const gameModel = { daysSinceOpen: 0 };

beforeEach(() => {
  tables = {};
  openViews = [];
  gameModel.daysSinceOpen = 100;
  for (const spy of [open, send, tip]) spy.mockClear();
  provideServices({
    config: service({ getTable: (name: TableName) => tables[name] }) as ServiceClasses['config'],
    viewer: service({ open, getView: (id: string) => openViews.includes(id) }) as ServiceClasses['viewer'],
    socket: service({ send }) as ServiceClasses['socket'],
    tips: service({ say: tip, warn: tip }) as ServiceClasses['tips'],
    language: service({ getText: (key: string) => texts[key] }) as ServiceClasses['language'],
  });
  class Game extends BaseCtrl {
    override init(): void {
      this.model = gameModel as never;
    }
  }
  GameGlobal.system.register(SystemConst.SYSTEM_ID.GAME, Game, true);
});

test('rows and cells that are missing read as told', () => {
  // A missing table gives an empty row, but a missing row in a table that exists gives undefined.
  // Callers have to expect both.
  expect(ConfigUtil.getRow('ITEM', 1)).toEqual({});
  expect(ConfigUtil.getField('ITEM', 1, 'name', '无')).toBe('无');
  tables.ITEM = { 1: { name: '剑', quality: 0 } };
  expect(ConfigUtil.getRow('ITEM', 2)).toBeUndefined();
  // The stored quality is 0, yet the fallback 3 comes back: a zero cell counts as missing here.
  expect(ConfigUtil.getField('ITEM', 1, 'quality', 3)).toBe(3);
  expect(ConfigUtil.getField('ITEM', '1', 'name', '无')).toBe('剑');
});

test.each([
  [300, 12, 300],
  [10, 10, 10],
  [500, 12, 400],
])('with %d hero levels heroes break %d times and equipment reaches level %d', (hero, breaks, equip) => {
  tables.LEVEL_EXP_FIG = levels(hero);
  tables.HERO_STEPUP_FIG = levels(13, 0);
  // The number after the underscore is the level, and it must be compared as a number, since as
  // text '9' would beat '400'. The hero levels cap the result: 500 of them leave equipment at 400,
  // while 300 hold it to 300. With 10, the 12 breaks are held to 10 as well.
  tables.EQUIP_STRENGTH_FIG = rows(['1_350', '2_9', '2_400']);
  expect([ConfigUtil.maxHeroBreak, ConfigUtil.maxEquipLevel]).toEqual([breaks, equip]);
});

test('what a reward gives may be changed without harm to the table', () => {
  tables.DROP_FIG = { 7: { rewards: [[1001, 50]] } };
  // The push lands on the list that was handed out. If that were the table's own array, the next
  // read would show two rewards.
  ConfigUtil.getRewardList(7).push([1, 1]);
  expect(ConfigUtil.getRewardList(7)).toEqual([[1001, 50]]);
  // With `true` the amounts are left off, and just the ids remain.
  expect(ConfigUtil.getRewardList(7, true)).toEqual([[1001]]);
  expect(ConfigUtil.getRewardList(8)).toEqual([]);
});

test('goods of a shop are made ready once', () => {
  // Cells may be text, and '0' is truthy in JavaScript, so `hot` has to be turned into a number
  // before it becomes false. An empty `count` gives a batch of 1, and an empty `discount` gives 0.
  // The raw `onlyOnce` stays beside the flag derived from it.
  tables.SHOP_FIG = { 12: { count: '', onlyOnce: '1', hot: '0', discount: '' } };
  const goods = ConfigUtil.getShopGoods('12');
  expect(goods).toMatchObject({ id: 12, batch: 1, isOnlyOnce: true, hot: false, discount: 0, onlyOnce: '1' });
  // Text and number lead to the same object, so a change made to it is seen by whoever asks next.
  expect(ConfigUtil.getShopGoods(12)).toBe(goods);
});

const hero = (quality: number, camp: number, rank = 1) => ({
  quality,
  camp,
  rank,
  gallery: 1,
  portrait: 'p',
});

test('the gallery shows the best heroes first, but not while the server is new', () => {
  // Heroes 2 and 3 share quality 5, and rank 1 puts hero 3 ahead. Hero 5 has a quality but no
  // gallery data, so it is neither shown nor counted.
  tables.HERO = { 1: hero(3, 1), 2: hero(5, 1, 2), 3: hero(5, 2, 1), 4: hero(6, 2), 5: { quality: 6 } };
  const shownIds = () =>
    Object.entries(ConfigUtil.galleryHeroes()).map(([list, groups]) => [
      list,
      groups.map(group => group.map(({ id }) => id)),
    ]);
  expect(Object.fromEntries(shownIds())).toMatchObject({ all: [[4], [3, 2], [1]], tk: [[2], [1]], fz: [] });
  expect(ConfigUtil.galleryHeroTotal).toBe(4);
  // The rows are the same but the object is new, so groups that were built for the former table
  // cannot answer for this one.
  tables.HERO = { ...tables.HERO };
  gameModel.daysSinceOpen = 8;
  // On day 8 the first group of a list is held back: `all` loses [4], and `tk` loses [2] although
  // `all` still shows hero 2.
  expect(Object.fromEntries(shownIds())).toMatchObject({ all: [[3, 2], [1]], tk: [[1]], sc: [[3]] });
});

test('restricted mode counts the hidden hero but does not show it', () => {
  GameGlobal.settings.restricted = true;
  tables.HERO = { 55011: hero(6, 1) };
  expect(ConfigUtil.galleryHeroes().all).toEqual([]);
  expect(ConfigUtil.galleryHeroTotal).toBe(1);
});

test('rewards by boss rank are sorted, with those of players without a rank apart', () => {
  tables.DROP_FIG = { 1: { rewards: [[1001, 1]] }, 2: { rewards: [] } };
  // The brackets in a key hold the first and last rank. The rows stand out of order on purpose,
  // and [0,0] must end up in `zeroEntry` instead of the list.
  tables.BOSS_RANK_FIG = {
    '1_1_[2,5]': { rewardId: 2 },
    '1_1_[1,1]': { rewardId: 1 },
    '1_1_[0,0]': { rewardId: 2 },
  };
  expect(ConfigUtil.getBossRankRewards(1)).toEqual({
    list: [
      { index: 1, last: 1, text: '1', prize: [[1001, 1]] },
      { index: 2, last: 5, text: '2～5', prize: [] },
    ],
    zeroEntry: { text: '', prize: [] },
  });
  expect(ConfigUtil.getBossRankRewards(1, 2)).toBeUndefined();
});

test('the conditions of a feature are told in words', () => {
  tables.ITEM = { 5: { name: '玉符' } };
  // '&' becomes 且 and '|' becomes 或 between the conditions. The last one, [6, 5], takes its name
  // from row 5 of ITEM.
  tables.SYSTEM_OPEN_FIG = { 1: { conditions: [[1, 20], '&', [2, 3], '|', [6, 5]] }, 2: {} };
  expect(ConfigUtil.unlockText(1)).toBe('需要等级20且通关第3关或获得玉符');
  expect(ConfigUtil.unlockText(2)).toBe('');
});

test('a pair of attributes is told with its rates', () => {
  const told = (values: number[]) =>
    ConfigUtil.attrPairText(values)
      .map(({ text }) => text)
      .join('');
  expect(told([1, 100, 5, 2000])).toBe('增加100攻击,以及2000生命');
  // A pair that begins with 0 belongs to the attribute before it. Rates are in hundredths of a per
  // cent, so 250 is 2.5% and 300 is 3%. The rate is written first, whichever of the two pairs
  // holds it.
  expect(told([1, 100, 0, 250, 26, 300, 0, 40])).toBe('增加2.5%100攻击,以及3%40火系伤害');
});

test.each([
  ['attrValue', 6, 1250, '12%'],
  ['attrValue2', 6, 1250, '12.50%'],
  ['attrValue2', 6, 1200, '12%'],
  ['attrValueText', 6, 1200, '12.00%'],
  ['attrValueText', 5, 12_345, '1万'],
  ['attrValueText2', 5, 123_456, '12.35万'],
] as const)('%s of attribute %d writes %d as %s', (write, id, value, text) => {
  expect(Util[write](id, value)).toBe(text);
});

test('attributes fill two columns in turn; magical attack and energy recovery are not told', () => {
  const list: number[] = [];
  // The index is the attribute, and the list has holes. Attributes 2, 7 and 18 are passed over
  // without using up a turn, so 1 goes left, 3 right, 5 left again and 13 right.
  Object.assign(list, { 1: 12_345, 2: 9, 3: 7, 5: 8, 7: 9, 13: 500, 18: 9 });
  const { f, s } = Util.attrColumnsB(list, 1, 2, true);
  expect(f).toEqual([
    { text: '攻击+1万', style: { textColor: 1 } },
    { text: '\n生命+8', style: { textColor: 1 } },
  ]);
  expect(s).toEqual([
    { text: '物防+7', style: { textColor: 1 } },
    { text: '\n暴击+5%', style: { textColor: 2 } },
  ]);
});

test('lists of attributes are added up', () => {
  expect(
    Util.pairsToMap([
      [1, 5],
      [1, 7],
      [2, 9],
    ]),
  ).toEqual({ 1: 12 });
  expect(
    Util.mergePairs(
      [
        [3, 1],
        [1, 2],
      ],
      [[1, 5]],
    ),
  ).toEqual([
    [1, 7],
    [3, 1],
  ]);
  const list = [0, 100, 0, 0, 0, 1000];
  // 100 * 2 + 1000 * 0.05 = 250. The call also writes to the list it is given: afterwards slot 2
  // holds the 100 of slot 1.
  expect([Util.powerOf(list), list[2]]).toEqual([250, 100]);
  // 100 points of one attribute after the other.
  const worths = Array.from({ length: 23 }, (_, attr) => {
    const points: number[] = [];
    points[attr] = 100;
    return Util.powerOf(points);
  });
  expect(worths.map(worth => worth / 100)).toEqual([
    0, 2, 0, 1, 1, 0.05, 0, 0, 0, 0, 0, 15, 15, 15, 15, 30, 30, 30, 0, 0, 0, 200, 30,
  ]);
});

test('ranges of both kinds of attack are one line, and rates are told in per cent', () => {
  // Attributes 1 and 2 share the line 攻击, and the first of them supplies the numbers, so the 20
  // never appears.
  const ranges = Util.attrRangeList([
    [2, 10],
    [1, 20],
    [7, 500, 1000],
    [22, 500],
  ]);
  expect(ranges).toEqual([
    ['攻击', '10', undefined],
    ['攻击', '5%', '10%'],
    ['技能抗性', '500', undefined],
  ]);
});

test('thirty-one properties stand in the player model, two of them in one field', () => {
  // Ids without a field give undefined, which `?? []` turns into nothing, so they do not count
  // among the 31.
  const fields = Object.values(PlayerConst.PROPERTY).flatMap(id => Util.propertyField(id) ?? []);
  expect([fields.length, new Set(fields).size]).toEqual([31, 30]);
});

test('a skill is described with what awakening adds, and a preview with all that it can add', () => {
  // Params are in hundredths of a per cent, so 15000 reads 150%. Skill 2 has 0 of its own and
  // takes 120% from buff 9, whose pair begins with 5; the pair of buff 8 begins with 1 and is
  // passed over.
  tables.SKILL_FIG = {
    1: { type: 2, energy: 100, param: [15_000], description: '造成{1}伤害' },
    2: { type: 2, param: [0], buffId: [[8, 9]], description: '恢复{0}生命' },
  };
  tables.BUFF_FIG = { 8: { param: [[1, 10]] }, 9: { param: [[5, 12_000]] } };
  tables.HERO = { 7: { quality: 6 } };
  tables.HERO_WAKE_FIG = { '6_1': { layer: 1, stage: 1 }, '6_2': { layer: 2, stage: 1 } };
  tables.HERO_WAKE_TWO_FIG = { 7: { layerBonus1: [2, 1000], layerBonus2: [2, 500] } };
  const describe = (skill: number, stage: number) => Util.skillDescText(skill, 7, 6, stage)[0]?.text;
  expect(describe(1, 0)).toBe('造成150%伤害');
  expect(describe(1, 1)).toBe('造成150%（+10%）伤害');
  expect(describe(2, 1)).toBe('恢复120%生命');
  openViews = ['PREVIEW_HERO_UI'];
  // The preview adds up both layers, 1000 + 500 = 15%, even at stage 0. Outside it, stage 1 adds
  // the 10% of the first layer.
  expect(describe(1, 0)).toBe('造成150%（+15% 满阶）伤害');
  expect(Util.skillDescText(3, 7, 6, 1)).toEqual([]);
});

// As binary fractions, 100 * 0.29 and 100 * 1.15 are a little less than they should be.
test('a skill loses no per cent on the way into its description', () => {
  tables.SKILL_FIG = {
    1: { type: 1, param: [15_000], description: '造成{1}伤害' },
    2: { type: 2, param: [0], buffId: [[8]], description: '恢复{0}生命' },
  };
  // Cutting the fraction off would show 114% here, and 28% for the bonus below.
  tables.BUFF_FIG = { 8: { param: [[5, 11_500]] } };
  tables.HERO = { 7: {} };
  tables.HERO_WAKE_FIG = { '6_1': { layer: 1, stage: 1 } };
  tables.HERO_WAKE_TWO_FIG = { 7: { layerBonus1: [1, 2900] } };
  expect(Util.skillDescText(1, 7, 6, 1)[0]?.text).toBe('造成150%（+29%）伤害');
  expect(Util.skillDescText(2, 7, 6, 0)[0]?.text).toBe('恢复115%生命');
});

test.each([
  [{ type: 5 }, 'HERO_INFO_VIEW'],
  [{ type: 6 }, 'EQUIPEX_INFO'],
  [{ type: 101, subType: 2 }, 'WEN_INFO'],
  [{ type: 101, subType: 1 }, 'ITEM_FROM'],
  [{ type: 2, useKind: 13 }, 'PROP_SELECT_POP'],
  [{ type: 2 }, 'ITEM_FROM'],
])('the details of %j open in %s', (item, view) => {
  tables.ITEM = { 9: item };
  Util.showItemInfo('9');
  // No row exists for item 10, so this call must open nothing; a second view would show up in the
  // list below.
  Util.showItemInfo(10);
  expect(open.mock.calls.map(([id]) => id)).toEqual([view]);
});

test('names from other servers are parted', () => {
  const names = [farName({ name: '云中君', serverId: 12 }), '云中君', undefined];
  // `map` calls these without an object and with the index as a second argument, so they may use
  // neither `this` nor another parameter.
  expect(names.map(ToolUtil.namePart)).toEqual(['云中君', '云中君', '']);
  expect(names.map(ToolUtil.serverPart)).toEqual(['12', '', '']);
});

test('a copy shares nothing with its source', () => {
  // `typeof null` is 'object', so a copier that walks into objects has to stop at null first.
  const source = { list: [{ a: 1 }], none: null };
  const copy = ToolUtil.deepCopy(source);
  expect(copy).toEqual(source);
  expect(copy.list[0]).not.toBe(source.list[0]);
});

test('the developer console exists on the debug platform only', () => {
  expect(ToolUtil.debugCommand('#debug|set|restricted|1')).toBe(false);
  host.debug = true;
  expect(ToolUtil.debugCommand('GIFT123')).toBe(false);
  expect(ToolUtil.debugCommand('#debug|set|restricted|1')).toBe(true);
  // `toString` is a name that plain objects inherit. The text still counts as a debug command and
  // must not throw.
  expect(ToolUtil.debugCommand('#debug|toString')).toBe(true);
  // The value stays the text it was typed as and is not turned into a number.
  expect(GameGlobal.settings.restricted).toBe('1');
});

test('every pair of ids fights once, one battle after another', () => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  // Three ids make 3 * 2 / 2 = 3 pairs, and the run has switched itself off by the end of the
  // loop.
  vi.stubGlobal('pairTestIds', [1, 2, 3]);
  ToolUtil.togglePairTest();
  for (let battle = 0; battle < 3; battle++) ToolUtil.nextPairTest();
  expect(send.mock.calls.map(([, record]) => record.code)).toEqual(['pair|1|2', 'pair|1|3', 'pair|2|3']);
  expect(ToolUtil.pairTestRunning).toBe(false);
});

test.each([
  ['', ''],
  ['ab', '\u0610\u6200'],
  ['aaaa', '\u0610\u8006\u1000'],
])('the log "%s" is packed', (text, packed) => {
  // Node has no `alert`, so an empty one is set up for the call.
  vi.stubGlobal('alert', () => {});
  expect(ToolUtil.lzwPack(text)).toBe(packed);
  vi.unstubAllGlobals();
});
