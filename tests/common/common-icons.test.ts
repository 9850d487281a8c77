/** The cells that show items, costs and ranks in every window. */
import { expect, test, vi } from 'vitest';
import { player } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import type { TableOf } from '#core/utils/config/rows';
import type { ItemRow } from '#data/tables/Tables';
import { type CellClass, FrameClip, Group, type Label, List, RichLabel } from '#engine';
import { BagPropItemData } from '#game/model/package/BagPropItemData';
import { ItemIcon6Renderer } from '#game/view/activities/newYear/ItemIcon6Renderer';
import { CostItem5Renderer } from '#game/view/activities/relicSearch/CostItem5Renderer';
import { ItemNumRenderer2 } from '#game/view/build/ItemNumRenderer2';
import { CommonRankReward3Render } from '#game/view/common/cells/CommonRankReward3Render';
import { CommonRewardItem } from '#game/view/common/cells/CommonRewardItem';
import { CostItem2Renderer } from '#game/view/common/cells/CostItem2Renderer';
import { CostItem3Renderer } from '#game/view/common/cells/CostItem3Renderer';
import { CostItem4Renderer } from '#game/view/common/cells/CostItem4Renderer';
import { CostItem6Renderer } from '#game/view/common/cells/CostItem6Renderer';
import { CostItemRenderer } from '#game/view/common/cells/CostItemRenderer';
import { ItemIcon3Renderer, type RewardState } from '#game/view/common/cells/ItemIcon3Renderer';
import { ItemIconRenderer } from '#game/view/common/cells/ItemIconRenderer';
import { ItemIconRenderer2 } from '#game/view/common/cells/ItemIconRenderer2';
import { ItemIconRenderer3 } from '#game/view/common/cells/ItemIconRenderer3';
import { ItemIconRenderer4 } from '#game/view/common/cells/ItemIconRenderer4';
import { ItemIconRenderer5 } from '#game/view/common/cells/ItemIconRenderer5';
import { ItemNumRenderer } from '#game/view/common/cells/ItemNumRenderer';
import { ItemSelectIconRenderer, type SelectableItem } from '#game/view/common/cells/ItemSelectIconRenderer';
import { CostGroup } from '#game/view/common/parts/CostGroup';
import { ItemNameIconRenderer } from '#game/view/fuben/cloud/ItemNameIconRenderer';
import { startPlay } from '#tests/bench/play';

type Game = ReturnType<typeof startPlay>;

const UNKNOWN = 999_999;

/** A list on the stage; its first cell. */
function show<Cell extends object>(
  game: Game,
  cellClass: new () => Cell,
  ...records: unknown[]
): Cell & { list: List } {
  // The list is attached to the live cell and not to a copy, so tests can give it other items and
  // see the same cell change.
  const list = game.stage.addChild(new List());
  list.itemRenderer = cellClass as unknown as CellClass;
  list.items = records;
  game.frames();
  return Object.assign(list.cellAt(0) as unknown as Cell, { list });
}

function bagItem(itemId: number, count: number): BagPropItemData {
  return Object.assign(new BagPropItemData(), { itemId, count });
}

/** What the parts show; empty for those that are hidden. */
function read(cell: object): string[] {
  // A dash stands for a part that this kind of cell doesn't have, and an empty text for one that
  // shows nothing.
  const { iconImg, frameImg, nameLbl, countLbl } = cell as Record<string, never>;
  const pictures = [iconImg, frameImg].map((image?: { source: string }) => image?.source ?? '-');
  const texts = [nameLbl, countLbl].map((label?: Label) => (label ? (label.visible ? label.text : '') : '-'));
  return [...pictures, ...texts].map(text => text.replace(/_png$/, ''));
}

// The four words are icon, frame, name and count, so ' cell_empty - ' is an empty icon, the empty
// frame, no label for a name and an empty count. Big counts are written in units of 亿, a hundred
// million, with two decimals: 123,456,789,012 becomes 1234.57亿, while 12,300 stays in full. For
// the cells of what is owned, the number comes from the player and not from the record.
test.each<[string, CellClass, unknown, string]>([
  ['an id', ItemIconRenderer, 1001, 'icon_diamond img_quality_6 - '],
  ['a pair', ItemIconRenderer, [1001, 888], 'icon_diamond img_quality_6 - 888'],
  ['twelve digits', ItemIconRenderer, [1002, 123_456_789_012], 'icon_coin img_quality_3 - 1234.57亿'],
  ['a record of the bag', ItemIconRenderer, bagItem(1001, 3), 'icon_diamond img_quality_6 - 3'],
  ['a hero', ItemIconRenderer, [54002, 1], 'icon_54002 img_quality_5 - 1'],
  ['nothing', ItemIconRenderer, null, ' cell_empty - '],
  ['an unknown item', ItemIconRenderer, [UNKNOWN, 5], ' cell_empty - '],
  ['a returned material', ItemIconRenderer2, [1001, 5], 'icon_diamond img_quality_6 - 5'],
  ['a name', ItemIconRenderer3, [340004, 12_300], 'icon_star_stone img_quality_6 神品升星石 12300'],
  ['no frame', ItemIconRenderer4, [1001, 0], 'icon_diamond - - 0'],
  ['the beginning of a name', ItemIconRenderer5, [210001, 2], 'icon_map img_quality_4 名字很长的一… 2'],
  ['a name alone', ItemNameIconRenderer, [1001, 5], 'icon_diamond img_quality_6 仙玉 '],
  ['what is owned', ItemNumRenderer, [1001, 0xff0000], 'icon_diamond - - 12.86亿'],
  ['what is owned, in a frame', ItemNumRenderer2, 1002, 'icon_coin img_quality_3 - 50'],
])('a cell shows %s', (_, cellClass, record, expected) => {
  const game = startPlay({ role: { resource1001: 1_286_400_000, resource1002: 50 } });
  const items = ConfigUtil.getTable('ITEM') as TableOf<'ITEM'>;
  // The name is replaced before the cell is made. It has nine characters, of which the short form
  // keeps six and an ellipsis.
  items[210001] = { ...(items[210001] as ItemRow), name: '名字很长的一件宝物' };
  expect(read(show(game, cellClass, record)).join(' ')).toBe(expected);
});

test('a cell that is used again keeps nothing of its last item', () => {
  const game = startPlay();
  const cell = show(game, ItemIconRenderer, [1001, 123_456_789_012]);
  // The long number is squeezed to a width of 98. The next item must bring the scale back to 1, or
  // its short count would be narrow too.
  expect(cell.countLbl.width * cell.countLbl.scaleX).toBeCloseTo(98);
  cell.list.items = [[1002, 5]];
  expect([...read(cell), cell.countLbl.scaleX]).toEqual(['icon_coin', 'img_quality_3', '-', '5', 1]);
  cell.list.items = [UNKNOWN];
  expect(read(cell)).toEqual(['', 'cell_empty', '-', '']);
});

// Each record fills the cell first, so that being empty afterwards means it was cleared.
test.each<[CellClass, unknown]>([
  [ItemIcon3Renderer, { reward: [1001, 50], lock: false, get: false, getted: true }],
  [ItemIcon6Renderer, [1001, 680]],
  [ItemNumRenderer, 1001],
  [ItemSelectIconRenderer, { id: 1001, num: 5, is_select: true, is_gray: false, callback() {} }],
])('a cell of %s without a record is empty', (cellClass, record) => {
  const game = startPlay();
  const cell = show(game, cellClass, record);
  expect(read(cell)[0]).toBe('icon_diamond');
  cell.list.items = [null];
  // Nothing but the empty frame and the dashes of absent parts may be left.
  expect(read(cell).join('')).toMatch(/^(cell_empty)?-+$/);
});

test('a tap tells about the item, also after the cell has left and come back', () => {
  const game = startPlay();
  const open = vi.spyOn(GameGlobal.viewer, 'open').mockReturnValue(null);
  const cell = show(game, ItemIconRenderer, [200229, 1]);
  const { list } = cell;
  // Leaving the stage and coming back must neither lose the listener for taps nor add a second
  // one: exactly one window is asked for.
  list.removeFromParent();
  game.stage.addChild(list);
  game.frames();
  game.tap(cell);
  list.items = [UNKNOWN];
  game.tap(cell);
  // The tap on the unknown item adds no call.
  expect(open.mock.calls.map(([id, item]) => [id, item])).toEqual([['ITEM_FROM', 200229]]);
});

test('a reward tells whether it is locked, waits or was taken', async () => {
  const game = startPlay();
  const open = vi.spyOn(GameGlobal.viewer, 'open').mockReturnValue(null);
  const state = (lock: boolean, get: boolean, getted: boolean): RewardState => ({
    reward: [1001, 50],
    lock,
    get,
    getted,
  });
  const cell = show(game, ItemIcon3Renderer, state(false, false, false));
  // Four digits for lock, dimming, taken and glow, then how many windows the tap asked for. splice
  // empties the record of calls, so each state counts its own tap.
  const marks = () => {
    game.tap(cell);
    const { lockImg, dimRect, gettedGrp, effectGrp } = cell;
    const taps = open.mock.calls.splice(0).length;
    return [lockImg, dimRect, gettedGrp, effectGrp].map(part => Number(part.visible)).join('') + taps;
  };
  // The flag works the other way round from its name: with lock false the lock and the dimming are
  // shown, and with lock true they are gone.
  expect(marks()).toBe('11001');
  cell.list.items = [state(true, false, false)];
  expect(marks()).toBe('00001');
  cell.list.items = [state(true, true, false)];
  // A reward that waits glows, and a tap on it does not open the description.
  expect(marks()).toBe('00010');
  // The clip of the glow is there only after loading.
  await game.loaded();
  expect((cell.effectGrp.childAt(0) as FrameClip).playing).toBe(true);
  cell.list.items = [state(true, false, true)];
  expect(marks()).toBe('01100');
  cell.list.removeFromParent();
  // The clip is taken out with the cell, so it does not play on unseen.
  expect(cell.effectGrp.children.some(child => child instanceof FrameClip)).toBe(false);
});

test('a price in money does without an icon', () => {
  const game = startPlay();
  // With 0 in place of an item there is no icon, and the label for money is shown. An item brings
  // the icon back and changes the colour.
  const cell = show(game, ItemIcon6Renderer, [0, 68, 1]);
  const look = () => [cell.iconImg.visible, cell.moneyLbl.visible, cell.priceLbl.text, cell.priceLbl.color];
  expect(look()).toEqual([false, true, '68', 0xfbecca]);
  cell.list.items = [[1001, 680]];
  expect(look()).toEqual([true, false, '680', 0xb6f48e]);
});

test('a reward is chosen by a tap and read about by holding it', () => {
  const game = startPlay();
  const open = vi.spyOn(GameGlobal.viewer, 'open').mockReturnValue(null);
  const callback = vi.fn();
  const item: SelectableItem = { id: 200229, num: 3, is_select: false, is_gray: true, callback };
  const cell = show(game, ItemSelectIconRenderer, item);
  // The one filter comes from is_gray; the cell can be chosen nevertheless.
  expect([cell.selectImg.visible, cell.filters?.length]).toEqual([false, 1]);

  game.hold(cell, 300);
  // A press of 300 still counts as a tap and hands over the state to come, true, as the item was
  // not selected. At 1100 it opens the description instead, and letting go then must not choose as
  // well.
  expect([callback.mock.calls, open.mock.calls.length]).toEqual([[[true, item]], 0]);
  game.hold(cell, 1100);
  expect([callback.mock.calls.length, open.mock.calls.length]).toEqual([1, 1]);

  const { touches } = game.stage;
  touches.begin(0, 20, 20);
  // Let go far away from the cell, this press does neither.
  touches.end(0, 700, 1000);
  touches.begin(0, 20, 20);
  cell.list.removeFromParent();
  // The second finger is still down when the list leaves. The wait exceeds the 1100 that open the
  // description, so a timer left behind would be noticed.
  game.wait(1500);
  expect([callback.mock.calls.length, open.mock.calls.length]).toEqual([1, 1]);
});

// ---- costs

const [LIGHT_GREEN, LIGHT_RED] = [0xb5f38d, 0xf48e8e];
const [GREEN, RED] = [0x148c4c, 0xd41501];

// There is one colour for each piece of the text, and undefined where a piece has none of its own.
// With 99 owned, a cost of 99 is still met and 100 is not. A record without a count, a bare id,
// null or an unknown item leaves the label empty.
test.each<[CellClass, unknown, string, (number | undefined)[]]>([
  [CostItem3Renderer, [1001, 100], '99 / 100', [LIGHT_RED, undefined]],
  [CostItem3Renderer, [1001, 99], '99 / 99', [LIGHT_GREEN, undefined]],
  [CostItem3Renderer, [1001, 0], '99 / 0', [LIGHT_GREEN, undefined]],
  [CostItem2Renderer, [1001, 100], '100', [LIGHT_RED]],
  [CostItem2Renderer, [1001, 5], '5', [0xb6f48e]],
  [CostItemRenderer, [1001, 100], '99 / 100', [RED, undefined]],
  [CostItem6Renderer, [1001, 5], '99 / 5', [GREEN, undefined]],
  [CostItem4Renderer, [1001, 5, 1], '99 / 5', [GREEN, 0xe2cfba]],
  [CostItem4Renderer, [1001, 5], '99 / 5', [GREEN, undefined]],
  [CostItem5Renderer, [1001, 100], '×100', [undefined]],
  [CostItem5Renderer, [1001, 100, 0xffffff], '×100', [0xffffff]],
  [CostItem3Renderer, [1001], '', []],
  [CostItem3Renderer, 1001, '', []],
  [CostItemRenderer, null, '', []],
  [CostItem2Renderer, [UNKNOWN, 5], '', []],
])('%o writes %o as "%s"', (cellClass, record, text, colors) => {
  const game = startPlay({ role: { resource1001: 99 } });
  const { countLbl } = show(game, cellClass as new () => CostItemRenderer, record);
  expect(countLbl.text).toBe(text);
  expect(countLbl.elements.map(({ style }) => style?.textColor)).toEqual(colors);
});

test('an open window follows every gain, and a closed one hears of none', () => {
  const game = startPlay({ role: { resource1001: 50 } });
  const cell = show(game, CostItem3Renderer, [1001, 100]);

  // Changing the number alone is not news to the cell; the event is what it listens for.
  const gain = (amount: number) => {
    player().resource1001 = amount;
    GameGlobal.messager.dispatch('PLAYER_DATA_CHANGE', 1);
    game.frames();
  };
  gain(120);
  expect(cell.countLbl.text).toBe('120 / 100');
  cell.list.removeFromParent();
  gain(130);
  // Off the stage the cell keeps its old text, as it no longer listens.
  expect(cell.countLbl.text).toBe('120 / 100');
  game.stage.addChild(cell.list);
  // Coming back brings the text up to date at once, before any event or frame. The next gain shows
  // that it listens again.
  expect(cell.countLbl.text).toBe('130 / 100');
  gain(140);
  expect(cell.countLbl.text).toBe('140 / 100');
});

test('links in a cost lead to the item', () => {
  const game = startPlay();
  const open = vi.spyOn(GameGlobal.viewer, 'open').mockReturnValue(null);
  const [linkLbl, valueLbl] = [new RichLabel(), new RichLabel()];
  const part = Object.assign(game.stage.addChild(new Group()), { linkLbl, valueLbl });
  // Only the label with the link is put on the stage, as that is the one to be tapped.
  part.addChild(linkLbl);
  const cost = new CostGroup(part);
  // The item is the part of the href before the underscore.
  cost.linkFlow = [{ text: '招贤令', style: { href: '200229_1' } }];
  cost.text = 12;
  game.frames();
  game.tap(linkLbl);
  expect(valueLbl.text).toBe('12');
  expect(open.mock.calls[0]?.slice(0, 2)).toEqual(['ITEM_FROM', 200229]);
});

// ---- ranks

test.each<[CellClass, object, medal: string, text: string]>([
  [CommonRankReward3Render, { rank: [3, 3] }, 'img_medal_3_png', ''],
  [CommonRankReward3Render, { rank: [4, 4] }, '', '4'],
  [CommonRankReward3Render, { rank: [2, 10] }, '', '2～10'],
  [CommonRewardItem, { rank: [4, -1] }, '', '4名以后'],
  [CommonRewardItem, { rank: [2, 2], group: 1 }, 'img_medal_2_png', ''],
  [CommonRewardItem, { rank: [1, 1], group: 3 }, '', '三组 1'],
  [CommonRewardItem, { rank: [5, 8], group: 1, reward_house: 3 }, '', '一组八强'],
  [CommonRewardItem, { rank: [3, 4], group: 2, reward_house: 3 }, '', '二组四强'],
])('%o shows the rank of %o', (cellClass, record, medal, text) => {
  const game = startPlay();
  // Cases without a group show a medal for the third place, while 4 and beyond are written as
  // numbers. An end of -1 leaves the range open. Group 1 may have medals, but the first of group 3
  // is written out as 三组 1. With a reward_house of 3, the places 5 to 8 are called 八强 and 3 to 4
  // 四强.
  const cell = show(game, cellClass as new () => CommonRewardItem, { rewards: [[1001, 5]], ...record });
  expect([cell.medalImg.source, cell.rankLbl.text]).toEqual([medal, text]);
  expect(cell.rewardList.items).toHaveLength(1);
});
