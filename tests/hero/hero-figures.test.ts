/** How heroes are shown: their figures, and the lines of their attributes. */
import { beforeEach, expect, test, vi } from 'vitest';
import { ResUtil } from '#core/utils/ResUtil';
import {
  type Armature,
  assets,
  type CellClass,
  type ClipData,
  type DisplayNode,
  FrameClip,
  List,
} from '#engine';
import { HeroAnim } from '#game/view/hero/HeroAnim';
import type { AttrRangeCell } from '#game/view/hero/info/AttrRangeCell';
import { HeroAttrItem3Renderer } from '#game/view/hero/info/HeroAttrItem3Renderer';
import { HeroAttrItem4Renderer } from '#game/view/hero/info/HeroAttrItem4Renderer';
import { HeroAttrItemRenderer } from '#game/view/hero/info/HeroAttrItemRenderer';
import { HeroAttrRangeItem2Renderer } from '#game/view/hero/info/HeroAttrRangeItem2Renderer';
import { HeroAttrRangeItem3Renderer } from '#game/view/hero/info/HeroAttrRangeItem3Renderer';
import { HeroAttrRangeItem4Renderer } from '#game/view/hero/info/HeroAttrRangeItem4Renderer';
import { HeroAttrRangeItemRenderer } from '#game/view/hero/info/HeroAttrRangeItemRenderer';
import { files, jsonBytes } from '#tests/bench/files';
import { startGame } from '#tests/bench/game';

/**
 * The first half puts a `HeroAnim` on the stage and follows it through loading, changing actions
 * and being released; the second half feeds single records to the cells of attribute lists and
 * reads back icon, text and width of the bar. Each test works on the `game` made just before it,
 * and both helpers, `figure` and `show`, add to that stage. Time passes only when a test lets it,
 * by `wait` or `frames`, so a state in the middle of an action can be looked at.
 */
let game: ReturnType<typeof startGame>;
beforeEach(() => {
  game = startGame();
});

/**
 * `playFigure` only asks for the figure; the children are there once loading is over, so this
 * waits before it hands the hero out.
 */
async function figure(...args: Parameters<HeroAnim['playFigure']>): Promise<HeroAnim> {
  const hero = game.stage.addChild(new HeroAnim());
  hero.playFigure(...args);
  await game.loaded();
  return hero;
}

const kinds = (hero: HeroAnim) => hero.children.map((child: DisplayNode) => child.constructor.name);

// ---- figures

test('the same figure again is there at once, another one takes its place', async () => {
  const ready = vi.fn();
  const hero = await figure(54002, ready);
  const [armature] = hero.children;
  expect([ready.mock.calls.length, hero.currentAction, hero.width]).toEqual([1, 'idle', 1]);
  // The callback must run within the call itself, as nothing is awaited before the count is read,
  // and the armature must be the same object.
  hero.playFigure(54002, ready);
  expect([ready.mock.calls.length, hero.children[0]]).toEqual([2, armature]);
  // Two requests follow each other before either has loaded. If the first one were still put up
  // when it arrives, the hero would have two armatures.
  hero.playFigure(55005);
  hero.playFigure(55006);
  await game.loaded();
  expect([kinds(hero), hero.children[0] === armature]).toEqual([['Armature'], false]);
  expect([HeroAnim.disposeOf(hero), hero.children.length]).toEqual([null, 0]);
});

test('a figure that is wanted again after a while comes, also when a window closes meanwhile', async () => {
  const hero = await figure(54002);
  hero.release();
  game.wait(25_000);
  hero.playFigure(54002);
  // The collection runs between the request and its arrival. The figure has lain unused for 25
  // seconds by then, so going by age alone would take it away from the hero that has just asked
  // for it.
  ResUtil.gc();
  await game.loaded();
  expect(kinds(hero)).toEqual(['Armature']);
});

test('windows that show a hero off put a light behind it', async () => {
  const hero = await figure(55005, null, true);
  // The second armature is the light. A hero that is shown off rests in `stand`, while the others
  // rest in `idle`.
  expect([kinds(hero), hero.currentAction]).toEqual([['Armature', 'Armature'], 'stand']);
});

test('an attack ends once, and in a rest', async () => {
  const end = vi.fn();
  // Both heroes share `end`, so the single call counted below also means that an attack asked for
  // before the figure has loaded adds no second one.
  const early = game.stage.addChild(new HeroAnim());
  early.playFigure(54002);
  early.playAttack(false, end);
  const hero = await figure(54002);
  hero.playAttack(true, end);
  const [armature] = hero.children as [Armature];
  game.wait(100);
  const { time } = armature;
  // Another action during the attack is noted in `currentAction`, but the armature keeps its time:
  // the attack plays on, and its end then leads to `idle`, not to `skill`.
  hero.playAction('skill');
  expect([hero.currentAction, armature.time, end.mock.calls.length]).toEqual(['skill', time, 0]);
  game.wait(2000);
  expect([hero.currentAction, end.mock.calls.length]).toEqual(['idle', 1]);
  hero.playHurt();
  game.wait(2000);
  expect([hero.currentAction, end.mock.calls.length]).toEqual(['idle', 1]);
});

test('a figure that lacks an action rests instead', async () => {
  const hero = await figure(54002);
  hero.playAction('dance');
  // `currentAction` keeps the name that was asked for; only the armature falls back to `idle`.
  expect([hero.currentAction, (hero.children[0] as Armature).animation]).toEqual(['dance', 'idle']);
});

const labels = { idle: [0, 1], stand: [0, 1], attack: [1, 1] } as const;
const piece = { x: 0, y: 0, width: 4, height: 4, originX: 2, originY: 2 };

test.each([
  [false, 12],
  [true, 9],
])('without a skeleton, a figure is a row of pictures; shown off: %s', async (showcase, rate) => {
  // The names of the assets carry `_show` when the hero is shown off. The clip data asks for 30
  // frames a second, yet the clip has to run at 12, or at 9 when shown off, so the hero's own rate
  // wins.
  const name = showcase ? 'crab_show' : 'crab';
  const data: ClipData = {
    frameRate: 30,
    pieces: { a: piece },
    frames: ['a', 'a'],
    labels: { ...labels } as never,
  };
  files.set('crab.json?v=', jsonBytes(data));
  assets.add({ name: `${name}_json`, type: 'json', url: 'crab.json' });
  assets.add({ name: `${name}_png`, type: 'picture', url: 'create_52011_png.webp' });
  const hero = await figure('crab', null, showcase);
  const [clip] = hero.children as [FrameClip];
  expect([clip.constructor, clip.frameRate, clip.playing]).toEqual([FrameClip, rate, true]);
  hero.playAttack();
  game.wait(1000);
  expect(hero.currentAction).toBe(showcase ? 'stand' : 'idle');
});

// ---- lines of attributes

function show<Cell extends object>(cellClass: new () => Cell, ...records: unknown[]): Cell[] {
  const list = game.stage.addChild(new List());
  list.itemRenderer = cellClass as unknown as CellClass;
  list.items = records;
  // The list makes its cells while a frame is drawn, so they can only be fetched after this.
  game.frames();
  return records.map((_, i) => list.cellAt(i) as unknown as Cell);
}

const ready = [{ text: '暂无' }];

test.each<[string, new () => HeroAttrItemRenderer | HeroAttrItem4Renderer, unknown, string, string]>([
  ['a whole number', HeroAttrItemRenderer, [5, 1234.9], 'icon_attr_5_png', '生命　1234'],
  ['a rate', HeroAttrItemRenderer, [13, 1250, 1], 'icon_attr_13_png', '暴击　12.50%'],
  ['no name', HeroAttrItemRenderer, [5, 7, 0, 1], 'icon_attr_5_png', '7'],
  [
    'a record',
    HeroAttrItemRenderer,
    { key: 6, value: 500, ext_text: '（满）' },
    'icon_attr_1_png',
    '攻击　5%（满）',
  ],
  ['a ready line', HeroAttrItemRenderer, [ready], '', '暂无'],
  ['nothing', HeroAttrItemRenderer, null, '', ''],
  ['a line over a picture', HeroAttrItem4Renderer, [5, 7, 1], 'icon_attr_5_png', '生命　7'],
])('an attribute shows %s', (_, cellClass, record, icon, text) => {
  // Rates count in ten-thousandths: 1250 reads 12.50% and 500 reads 5%. Whole numbers lose their
  // fraction, 1234.9 becoming 1234. A fourth entry of 1 in the record drops the name, and key 6
  // borrows the icon of key 1.
  const [cell] = show(cellClass, record);
  expect([cell?.iconImg.source, cell?.attrLbl.text]).toEqual([icon, text]);
});

test('short columns show sign and value alone', () => {
  const [cell] = show(HeroAttrItem3Renderer, [3, 88.8]);
  expect([cell?.iconImg.source, cell?.valueLbl.text]).toEqual(['icon_attr_3_png', '88']);
});

type Range = AttrRangeCell<never>;

test.each<[string, new () => object, unknown, string, string, number]>([
  ['half of the most', HeroAttrRangeItemRenderer, [5, 50, 100, 212], '命　', '50/100', 100],
  ['more than the most', HeroAttrRangeItemRenderer, [5, 3, 0, 212], '命　', '3/1', 600],
  ['a random attribute', HeroAttrRangeItem2Renderer, [5, 50, 100], '生命', '50/100', 138],
  ['none yet', HeroAttrRangeItem3Renderer, [0, 5, 5], '未激活', '无', 0],
  ['a soul’s best', HeroAttrRangeItem4Renderer, { key: 5, value: 9, percent: 2 }, '生命　', '9', 304],
  ['nothing', HeroAttrRangeItem4Renderer, null, '', '', 0],
])('a bar shows %s', (_, cellClass, record, name, value, width) => {
  const [cell] = show(cellClass, record) as Range[];
  const { nameLbl, barGrp } = cell as Range;
  // A hidden bar counts as 0, whatever width it still has. The first two rows fit a full width of
  // 200: 50 of 100 gives 100, and 3 of 0, where the most is raised to 1, gives 600, so the width
  // is not cut at the full bar.
  const bar = barGrp.barImg.visible ? Math.round(barGrp.barImg.width) : 0;
  expect([nameLbl.text, barGrp.valueLbl.text, bar]).toEqual([name, value, width]);
});
