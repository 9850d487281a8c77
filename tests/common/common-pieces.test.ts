/*
 * Checks the small pieces that windows share, from heads and progress bars to the joystick, tabs,
 * rule texts, hero cards and the loading window. Each test starts its own game with the windows
 * registered, then puts on a skin, opens a window or adds a component to the stage. It drives that
 * with taps and with game time moved on by `wait` and `frames`, and reads back texts, images,
 * sizes and visibility. Where a callback is passed, the tests also pin when it runs and that it
 * runs once.
 */
import { expect, test, vi } from 'vitest';
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { ColorConst } from '#data/const/ColorConst';
import { type Component, Label, List, TabBar, type TextElement } from '#engine';
import { TabBarItemRender } from '#game/view/common/cells/TabBarItemRender';
import { TopTabBarItemRender2 } from '#game/view/common/cells/TopTabBarItemRender2';
import { TopTabBarItemRender3 } from '#game/view/common/cells/TopTabBarItemRender3';
import { checkBox } from '#game/view/common/parts/checkBox';
import { HeadCircleItem } from '#game/view/common/parts/HeadCircleItem';
import { Process } from '#game/view/common/parts/Process';
import { windows } from '#game/view/common/windows';
import { CommonTouch } from '#game/view/garden/map/CommonTouch';
import type { HeroAnim } from '#game/view/hero/HeroAnim';
import { HeroIconRenderer } from '#game/view/recruit/HeroIconRenderer';
import { startGame } from '#tests/bench/game';
import { below, seenBelow } from '#tests/players/below';

const start = () => startGame({ windows });

// ---- lists

test.each([
  ['UnionListSkin', 'unionList', '仙盟列表'],
  ['HolyLogSkin', 'logList', '禁地日志'],
] as const)(
  'a list whose rows are on their way says so, and is no bare paper meanwhile: %s',
  (skin, list, title) => {
    const game = start();
    const window = game.wear(skin);
    const part = (name: string) => below(window).find(node => node.name === name);
    // As windows do until they know.
    Object.assign(part('emptyGrp') ?? {}, { alpha: 0 });
    // Collects only the labels that can be seen, sorted, so that the order of nodes in the skin
    // does not matter.
    const said = () =>
      seenBelow(window)
        .flatMap(node => (node instanceof Label ? node.text : []))
        .sort();
    expect(said()).toEqual([title]);
    // The list does not claim to be loading from the first moment, only after a short wait. When
    // ten more seconds bring no items, that hint gives way to the one for an empty list.
    game.wait(200);
    expect(said()).toEqual([title, '仙舟正在途中…'].sort());
    game.wait(10_000);
    expect(said()).toEqual([title, '这里还空着'].sort());
    // An empty record is enough: what counts is that there is a row, and then neither hint may
    // stay.
    (part(list) as List<object>).items = [{}];
    game.frames();
    expect(said()).toEqual([title]);
  },
);

// ---- heads

test.each([
  [1002, 70_003, 'icon_1002_png', 'img_head_frame_3_png'],
  ['icon_54002_png', 0, 'icon_54002_png', 'img_head_frame_0_png'],
  ['', undefined, 'icon_head_png', 'img_head_frame_0_png'],
  [undefined, 70_012, 'icon_head_png', 'img_head_frame_12_png'],
])('head %j in frame %j', (head, frame, picture, frameImage) => {
  const part = start().wear('ShowcasePieces').head0;
  // A number becomes part of the icon's name (1002 gives `icon_1002_png`), while a text is taken
  // as the name itself. Frames count from 70000, so 70012 gives frame 12; zero or a missing frame
  // gives frame 0.
  new HeadCircleItem(part).setHead(head, frame);
  expect([part.headImg.source, part.frameImg.source]).toEqual([picture, frameImage]);
});

test('a head answers to its latest owner only', () => {
  const game = start();
  const part = game.wear('ShowcasePieces').head3;
  const taps: string[] = [];
  const first = new HeadCircleItem(part, () => taps.push('first'));
  game.tap(part);
  // `destroy` has to take the tap handler off the shared part, or the later taps would still log
  // 'first'.
  first.destroy();
  const second = new HeadCircleItem(part);
  // Nobody has a handler at this point, so this tap leaves no trace: three taps, two entries.
  game.tap(part);
  second.setTapHandler(() => taps.push('second'));
  game.tap(part);
  second.setIcon('icon_camp_2_png');
  expect([taps, part.iconImg.source]).toEqual([['first', 'second'], 'icon_camp_2_png']);
});

test('a greyed hero is grey until its cell shows another one', () => {
  const game = start();
  const list = game.stage.addChild(new List<number>());
  list.itemRenderer = HeroIconRenderer;
  list.items = [54002, 1];
  const [hero, nobody] = [0, 1].map(index => list.cellAt(index) as HeroIconRenderer) as [
    HeroIconRenderer,
    HeroIconRenderer,
  ];
  expect([hero.iconImg.source, nobody.iconImg.source]).toEqual(['icon_54002_png', '']);
  // Grey is only a look: the tap below still selects the cell.
  hero.setGray(true);
  game.tap(hero);
  expect([list.selectedIndex, hero.filters]).toEqual([0, [ColorConst.GRAY]]);
  // The list reuses the cell, so `hero` is now the same object showing another hero. The filter
  // must go when the data changes, or the grey would pass on to a hero it was not meant for.
  list.items = [55006];
  expect([hero.iconImg.source, hero.filters]).toEqual(['icon_55006_png', null]);
});

// ---- bars

test.each<[string, (bar: Process) => void, string, number]>([
  ['a part', bar => Object.assign(bar, { max: '10', value: '4.9' }), '4/10', 0.4],
  ['more than all', bar => Object.assign(bar, { max: 10, value: 15 }), '10/10', 1],
  ['all', bar => bar.showFull(), '已满', 1],
  ['a third in percent', bar => Object.assign(bar, { percentMode: 'true', max: 3, value: 1 }), '34%', 1 / 3],
  ['nothing of nothing in percent', bar => Object.assign(bar, { percentMode: 1, max: 0, value: 5 }), '0%', 0],
  [
    'a new maximum, before the next value',
    bar => {
      Object.assign(bar, { max: 10, value: 10 });
      // The text follows the new maximum at once, but the fill stays at its old share until a
      // value is set again: '10/40' beside a full bar.
      bar.max = 40;
    },
    '10/40',
    1,
  ],
])('a progress bar shows %s', (_, fill, text, share) => {
  const part = start().wear('ShowcasePieces').emptyBar;
  fill(new Process(part));
  // Values are cut to whole numbers for text and fill alike: '4.9' of '10' reads 4/10 and fills
  // 0.4. Percentages are rounded up in the text only, so 1 of 3 reads 34% over a fill of one
  // third. A maximum of 0 reads 0%.
  expect(part.textLbl.text).toBe(text);
  // A hidden fill counts as the 2 pixels that belong to a share of 0. A share of 0.4 gives 208 *
  // 0.4 + 2 = 85.2.
  expect(part.fillImg.visible ? part.fillImg.width : 2).toBeCloseTo(208 * share + 2);
});

test('what skins and tables write as text becomes a number', () => {
  const part = start().wear('ShowcasePieces').emptyBar;
  const bar = new Process(part);
  // The text 'false' is truthy in JavaScript, so `labelVisible` has to be parsed and not merely
  // tested. The colour arrives as hexadecimal text.
  Object.assign(bar, { textColor: '0xffcc00', textSize: '30', labelVisible: 'false', marginLeft: '10' });
  Object.assign(bar, { max: 2, value: 1 });
  const { textLbl, fillImg } = part;
  expect([textLbl.color, textLbl.size, textLbl.visible]).toEqual([0xffcc00, 30, false]);
  // With a left margin of 10 the share is taken of 200 instead of the 208 above, so half comes to
  // 106.
  expect([fillImg.left, fillImg.width]).toEqual([10, 200 / 2 + 6]);
});

// ---- the joystick

test.each([
  ['to the edge', [150, 0], [110, 0]],
  ['towards a corner', [80, -80], [80, -80]],
  ['far beyond a corner', [-300, 400], [-66, 88]],
])('the joystick points %s', (_, [dx = 0, dy = 0], vector) => {
  const game = start();
  const joystick = new CommonTouch();
  joystick.init(game.stage, 375, 900);
  joystick.moveTo(200, 700);
  // Positions are stage coordinates, and the vector is measured from the point given to `moveTo`.
  // A push of (-300, 400) is 500 long and shrinks by 110 / 500 to (-66, 88), keeping its
  // direction, while (80, -80) passes unchanged.
  joystick.onMove(200 + dx, 700 + dy);
  const pointed = joystick.getVector();
  expect([pointed.x, pointed.y]).toEqual(vector.map(way => expect.closeTo(way)));
  expect(joystick.thumbImg.toStage(50, 50)).toEqual({
    x: expect.closeTo(200 + pointed.x),
    y: expect.closeTo(700 + pointed.y),
  });
  // The joystick must not be hit by touches itself, even right where it stands, so that they reach
  // what lies below.
  expect(game.stage.nodeAt(200, 700)).not.toBe(joystick);
  joystick.reset();
  // `pointed` was fetched before the reset and still reads zero now: `getVector` hands out one
  // live object, so a caller that needs an earlier value must copy it.
  expect([joystick.x, joystick.y, pointed]).toEqual([375, 900, { x: 0, y: 0 }]);
});

// ---- tabs and choices

test.each([
  ['name', TabBarItemRender],
  ['text', TopTabBarItemRender2],
  ['text', TopTabBarItemRender3],
  ['text', checkBox],
])('the %s of a record stands on its %o', (field, cell) => {
  const game = start();
  const tabs = game.stage.addChild(Object.assign(new TabBar<object>(), { width: 600, itemRenderer: cell }));
  // The computed key puts the text under the very field that this kind of cell reads.
  tabs.items = ['积分奖励', '排名奖励'].map(text => ({ [field]: text }));
  tabs.selectedIndex = 0;
  const cells = [0, 1].map(index => tabs.cellAt(index) as unknown as Component & { textLbl: Label });
  game.tap(cells[1] as Component);
  expect(cells.map(({ state, textLbl }) => [state, textLbl.text])).toEqual([
    ['up', '积分奖励'],
    ['selected', '排名奖励'],
  ]);
});

// ---- texts to read

type Line = { elements: TextElement[] };

test('rules stand line by line, under a title of their own or the usual one', () => {
  const game = start();
  // Both the bar and the line break split the text into lines, and the bold tag does not show up
  // in the text of its line.
  const rules = game.open('RULE_UI', '一|<b>二</b>\n三', '秘境规则', '每日', 400);
  const lines = () => rules.contentGrp.lineList.items.map(line => (line as Line).elements[0]?.text);
  expect([rules.titleLbl.text, rules.subtitleLbl.text, lines()]).toEqual([
    '秘境规则',
    '每日',
    ['一', '二', '三'],
  ]);
  expect(rules.contentGrp.height).toBe(400);
  game.frames(3);
  expect(rules.contentGrp.lineList.visible).toBe(true);
  // Opening the rules again refills the same window, so title, subtitle and height must all fall
  // back to their defaults instead of keeping the earlier ones. A plain number is accepted as
  // text.
  game.open('RULE_UI', 42);
  expect([rules.titleLbl.text, rules.subtitleLbl.text, lines()]).toEqual(['规则说明', '', ['42']]);
  expect(rules.contentGrp.height).toBe(180);
});

test('long texts scroll, and their window stays on the screen', () => {
  const game = start();
  const tips = game.open('TIPS_UI', '说明', [{ text: '很长的一行\n'.repeat(80) }]);
  expect(tips.closeBtn.toStage().y).toBeGreaterThan(0);
  expect(tips.contentGrp.viewport?.contentHeight).toBeGreaterThan(tips.contentGrp.height);
  game.tap(tips.closeBtn);
  expect(tips.stage).toBeNull();
});

// ---- new heroes

test('new heroes come one after another, once the first could be seen', () => {
  const game = start();
  const end = vi.fn();
  // A hero comes as a pair or as a bare id. The last argument, 1000, is how long the first one is
  // protected from being tapped away.
  const { cardGrp } = game.open('GET_HERO_SHOW', [[55021, 1], 54002, 404], 0, end, 1000);
  const look = () => [cardGrp.nameGrp.nameLbl.text, cardGrp.cardImg.source, cardGrp.figureGrp.visible];
  const goOn = () => {
    game.tapAt(375, 667);
    game.wait(400);
  };
  // This tap comes too early and changes nothing. Its 400 ms and the 600 below add up to the 1000
  // after which a tap counts.
  goOn();
  expect(look()).toEqual(['金乌', 'card_hero_rare_png', true]);
  game.wait(600);
  goOn();
  expect(look()).toEqual(['燕赤霞', 'card_hero_png', true]);
  goOn();
  // 404 has no figure to show, yet it takes its turn: the card stays on the stage and `end` is not
  // called before the next tap.
  expect([cardGrp.figureGrp.visible, cardGrp.stage, end.mock.calls]).toEqual([false, game.stage, []]);
  goOn();
  expect([cardGrp.stage, end.mock.calls]).toEqual([null, [[]]]);
});

test('a new hero attacks now and then, and rests between', async () => {
  const game = start();
  // A fixed random value makes the pauses between attacks the same in each run.
  vi.spyOn(Math, 'random').mockReturnValue(0.5);
  const { cardGrp } = game.open('GET_HERO_SHOW', [54002]);
  await game.loaded();
  const [hero] = cardGrp.figureGrp.children as [HeroAnim];
  const actions: string[] = [];
  for (let time = 0; time < 12_000; time += 100) {
    // Only changes are noted, sampled every 100 ms, so a long action counts once.
    if (hero.currentAction !== actions.at(-1)) actions.push(hero.currentAction);
    game.wait(100);
  }
  expect(actions).toEqual(['stand', 'attack', 'stand', 'attack', 'stand']);
});

test('without heroes there is nothing to see', () => {
  start();
  const end = vi.fn();
  // With an empty list `open` returns null, but `end` must still run, or whoever waits for it
  // would never go on.
  expect(GameGlobal.viewer.open('GET_HERO_SHOW', [], 0, end)).toBeNull();
  expect(end).toHaveBeenCalledOnce();
});

// ---- loading

test('a feature that loads tells how far it is, and goes on when all is there', () => {
  const game = start();
  const done = vi.fn();
  const { percentLbl, barGrp, stage } = game.open('CUSTOM_LOADING_VIEW', 200, done);
  game.frames(30);
  expect(percentLbl.text).toBe('10%');
  // 100 of the 200 announced is half. The frames that follow give the display time to catch up
  // from 10%.
  UIUtil.setLoadingProgress(100);
  game.frames(60);
  expect([percentLbl.text, barGrp.width, stage]).toEqual(['50%', 551 / 2, game.stage]);
  // Even with everything there, `done` does not run at once: four frames are too few, seven are
  // enough. By then the window has gone as well.
  UIUtil.setLoadingProgress(200);
  game.frames(4);
  expect(done).not.toHaveBeenCalled();
  game.frames(3);
  expect([GameGlobal.viewer.getView('CUSTOM_LOADING_VIEW'), done.mock.calls]).toEqual([undefined, [[]]]);
});

test('loading ends after its time, whatever is missing', () => {
  const game = start();
  const done = vi.fn();
  // The fourth argument limits the wait to 2000 ms. No progress is ever reported here, so only
  // that limit can call `done`.
  game.open('CUSTOM_LOADING_VIEW', 100, done, 2000);
  game.wait(1900);
  expect(done).not.toHaveBeenCalled();
  game.wait(400);
  expect(done).toHaveBeenCalledOnce();
});

test('what has nothing to load goes on at once', () => {
  start();
  const done = vi.fn();
  expect(GameGlobal.viewer.open('CUSTOM_LOADING_VIEW', 0, done)).toBeNull();
  expect(done).toHaveBeenCalledOnce();
});
