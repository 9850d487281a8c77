/*
 * Exercises the interface helpers on a running test game: taps and their sounds, picture and
 * colour lookups, red dots, guide pointers, scrolling, slides, shakes and grey buttons. Tests call
 * startGame first, then put nodes on its stage and drive input and time through the returned game,
 * so that animations can be read at chosen moments. Helpers that load clips need game.loaded() to
 * be awaited before the clip can be examined. Several tests end with game.errors(), which also
 * shows failures that were reported instead of thrown.
 */
import { expect, test, vi } from 'vitest';
import { ViewConst } from '#core/const/ViewConst';
import { GameGlobal } from '#core/GameGlobal';
import { TextUtil } from '#core/utils/TextUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { AudioConst } from '#data/const/AudioConst';
import { ColorConst } from '#data/const/ColorConst';
import {
  Button,
  Component,
  clock,
  type DisplayNode,
  type FrameClip,
  Group,
  Image,
  List,
  Scroller,
  stopTweens,
} from '#engine';
import { startGame } from '#tests/bench/game';

/**
 * Puts a group on the stage, 100 by 100 unless place says otherwise, since place is assigned last.
 */
function box(place: Partial<Group>): Group {
  return GameGlobal.stage.addChild(Object.assign(new Group(), { width: 100, height: 100 }, place));
}

test('a tap plays its sound and reaches its receiver; a press gives way and comes back', () => {
  const game = startGame();
  const sounds = vi.spyOn(GameGlobal.sound, 'playEffect');
  const button = box({ x: 50, y: 50, scaleX: 2, scaleY: 2 });
  const receiver = { taps: 0 };
  function onTap(this: typeof receiver): void {
    this.taps++;
  }
  UIUtil.onTapScale(button, onTap, receiver, 3);
  // A second registration on the same button, without a handler: one tap then asks for two sounds,
  // 3 and the default, but runs onTap once.
  UIUtil.onTap(button);
  game.tap(button);
  expect(receiver.taps).toBe(1);
  expect(sounds.mock.calls).toEqual([[3], [undefined]]);

  // The button starts at 50 and is drawn 200 wide, so the point 100, 100 lies on it.
  const press = () => GameGlobal.stage.touches.begin(0, 100, 100);
  press();
  expect([button.scaleX, button.scaleY]).toEqual([1.9, 1.9]);
  GameGlobal.stage.touches.cancel(0);
  expect(button.scaleX).toBe(2);
  press();
  // Lets go far outside the button, which ends at 250. The scale must return to 2 there as well as
  // after a cancelled touch, or the button would stay small.
  GameGlobal.stage.touches.end(0, 700, 700);
  expect(button.scaleX).toBe(2);
});

test('a refusal sounds like one, and nothing else that a tap is answered with', () => {
  const game = startGame();
  const heard: (number | string)[] = [];
  const { CLICK_BTN } = AudioConst.EFFECT_ID;
  const { REFUSED } = AudioConst.MOMENT;
  // The default value turns a call without an id into the click sound, so that both ways of asking
  // for it look the same in the list.
  vi.spyOn(GameGlobal.sound, 'playEffect').mockImplementation((id = CLICK_BTN) => void heard.push(id));
  vi.spyOn(GameGlobal.sound, 'playByName').mockImplementation(name => void heard.push(name));
  // Uses a new button for each answer, so handlers of earlier ones cannot join in. splice(0)
  // returns what was heard and empties the list for the next call.
  const hear = (answer: () => void) => {
    const button = box({ x: 50, y: 50 });
    UIUtil.onTap(button, answer);
    game.tap(button);
    button.removeFromParent();
    return heard.splice(0);
  };
  expect(hear(() => {})).toEqual([CLICK_BTN]);
  expect(hear(() => GameGlobal.tips.refuse('今日已售罄'))).toEqual([CLICK_BTN, REFUSED]);
  expect(hear(() => GameGlobal.tips.warn('灵玉不足'))).toEqual([CLICK_BTN, REFUSED]);
  expect(hear(() => GameGlobal.tips.say('更换成功'))).toEqual([CLICK_BTN]);
});

// Each row holds a helper, its inputs and the results expected at the same positions. Values
// outside a table fall back instead of failing: qualityFrame gives picture 7 for quality 8, but an
// empty name for 9 and 0.
test.each([
  ['qualityFrame', [undefined, 8, 9, 0], ['img_quality_1_png', 'img_quality_7_png', '', '']],
  ['qualityFrameE', [1, 2], ['', 'img_quality_2_png']],
  ['qualityColor', [undefined, 5, 9, 0], [0xffffff, 0xc35c17, 0xffffff, 0]],
  ['qualityColor4', [0, -3, 8], [0xffffff, 0xffffff, 0xf6ff00]],
  ['qualityName', [2, 3, 7], ['', '蓝色', '金色']],
  ['qualityName2', [1, 2], ['', '绿色']],
  ['currencyName', [1002, 5], ['铜贝', '']],
  [
    'itemIconPath',
    [0, '', 52011, 'coin', 'coin_png'],
    ['', '', 'icon_52011_png', 'icon_coin_png', 'icon_coin_png'],
  ],
  ['iconById', [1001, -1], ['icon_diamond_png', '']],
  [
    'headFrameImage',
    [undefined, 70000, 70003],
    ['img_head_frame_0_png', 'img_head_frame_0_png', 'img_head_frame_3_png'],
  ],
  [
    'attrIconPath',
    [2, 7, 9, 11],
    ['icon_attr_1_png', 'icon_attr_1_png', 'icon_attr_4_png', 'icon_attr_11_png'],
  ],
] as const)('%s of %j', (name, values, expected) => {
  startGame();
  // The helper is called apart from UIUtil, so none of those in the table may depend on this.
  const look = UIUtil[name] as (value: unknown) => unknown;
  expect(values.map(value => look(value))).toEqual(expected);
});

test('heads and figures without an id are those of the player', () => {
  expect(UIUtil.roleModelId(2, 3)).toBe('52131');
  expect(UIUtil.roleModelId(1, 0)).toBe('');
  // Without an id the picture is made from the other two arguments, 1 and 4 giving 52041. With
  // neither it is the general head, and an id of its own wins over both.
  expect(UIUtil.headIconPath(0, 1, 4)).toBe('icon_52041_png');
  expect(UIUtil.headIconPath(0)).toBe('icon_head_png');
  expect(UIUtil.headIconPath(55001, 1, 4)).toBe('icon_55001_png');
});

/**
 * Finds dots by their being outside the layout's flow, which sets them apart from the pictures
 * that the row arranges.
 */
const dots = (node: Group) => node.children.filter(child => child instanceof Image && !child.inFlow);

test('a holder has one red dot, which pictures share over their corners', () => {
  const game = startGame();
  const row = box({ width: 300, layout: { kind: 'row', gap: 10 } });
  const [first, second] = [0, 1].map(() =>
    row.addChild(Object.assign(new Image(), { width: 80, height: 80 })),
  );
  const cornerOf = (dot?: DisplayNode) => dot && [dot.x + dot.width, dot.y];
  UIUtil.setRedDot(first, true, 5, -5);
  // The first picture ends at 80, and the offset 5 moves the dot's right edge to 85. The vertical
  // offset of -5 puts it 5 lower, not higher.
  expect(cornerOf(dots(row)[0])).toEqual([85, 5]);
  UIUtil.showRedDot(second);
  // The same holder shows its dot at the second picture now: the one dot moves, and no other is
  // added. Its right edge is at 90 + 80 = 170.
  expect(dots(row)).toHaveLength(1);
  expect(cornerOf(dots(row)[0])).toEqual([170, 0]);
  // Still 80 plus the gap of 10, so the dot takes no place in the row.
  expect(second?.x).toBe(90);

  GameGlobal.settings.restricted = true;
  UIUtil.setRedDot(first, false);
  // In restricted mode even a direct request to show the dot has no effect.
  UIUtil.showRedDot(first);
  expect(dots(row)).toEqual([]);
  // This picture has no parent, so there is no holder for a dot. The call must pass quietly.
  UIUtil.showRedDot(new Image());
  expect(game.errors()).toEqual([]);
});

test('a guide pointer that is hidden before its clip has come stays still', async () => {
  const game = startGame();
  const target = box({});
  UIUtil.guideB(null, target, true);
  // Hidden while the clip is still loading. Its arrival must not start it, and data is checked
  // below so that a clip that never came cannot pass for a still one.
  UIUtil.guideB(null, target, false);
  await game.loaded();
  const ripples = target.childAt(0) as FrameClip;
  expect([ripples.data !== null, ripples.visible, ripples.playing]).toEqual([true, false, false]);
});

test('the guide pointer moves to its newest target and leaves with its hand', async () => {
  const game = startGame();
  const [first, second] = [box({ x: 100, y: 200 }), box({ x: 400, y: 600 })];
  // Shows or hides the hand and its ripples together; the further arguments are two offsets and
  // whether the pointer goes to the tip layer.
  const point = (target: Group, show: boolean, ...more: [number?, number?, boolean?]) => {
    UIUtil.guideA(null, target, show, ...more);
    UIUtil.guideB(null, target, show, ...more);
  };
  point(first, true);
  expect(first.children.map(({ x, y }) => [x, y])).toEqual([
    [50, 50],
    [50, 50],
  ]);
  point(second, true, 10, 0, true);
  await game.loaded();
  expect(first.children).toEqual([]);
  const tipLayer = GameGlobal.viewer.getLayer(ViewConst.ROLE.TIP) as Group;
  const [hand, ripples] = tipLayer.children as [Group, FrameClip];
  // A horizontal offset of 10 counts from the target's left edge, 400 + 10 = 410. An offset of 0
  // stands for the middle, 600 + 50 = 650.
  expect([hand.x, hand.y, ripples.playing]).toEqual([410, 650, true]);
  game.wait(400);
  expect(hand.childAt(0)?.scaleX).toBeCloseTo(0.8, 1);
  // Without a target the hand is hidden, although show is true.
  UIUtil.guideA(null, null, true);
  expect(hand.visible).toBe(false);
  // Hiding the hand also hides and stops the ripples, without a call to guideB.
  UIUtil.guideA(null, second, false);
  expect([hand.visible, ripples.visible, ripples.playing]).toEqual([false, false, false]);
});

/**
 * Makes a list of ten cells, 100 by 50 with gaps of 10, inside a scroller. As a column it is 10 *
 * 50 + 9 * 10 = 590 long, as a row 1090.
 */
function longList(options: Partial<Scroller>): List<number> {
  const scroller = Object.assign(new Scroller(), options) as Scroller;
  GameGlobal.stage.addChild(scroller);
  const list = new List<number>();
  list.itemSkin = { props: { width: 100, height: 50 } };
  list.layout = { kind: scroller.direction === 'horizontal' ? 'row' : 'column', gap: 10 };
  scroller.addChild(list);
  list.items = [0, 1, 2, 3, 4, 5, 6, 7, 8, 9];
  return list;
}

test('a list scrolls to an entry, but not beyond its end', () => {
  startGame();
  const down = longList({ width: 100, height: 200 });
  const places = [0, 3, 9].map(index => {
    UIUtil.scrollToIndex(down, index, 1, 10, 15);
    return down.scrollY;
  });
  // Entry 3 begins at 3 * 60 = 180, less the margin of 15 gives 165. Entry 0 would come to -15 and
  // stays at 0, and entry 9 stops at the end, 590 - 200 = 390.
  expect(places).toEqual([0, 165, 390]);
  const across = longList({ width: 300, height: 50, direction: 'horizontal' });
  UIUtil.scrollToIndex(across, 2, 0, 10);
  expect(across.scrollX).toBe(220);
  UIUtil.scrollToIndex(across, 9, 0, 10);
  // The row's end: 1090 - 300 = 790, though entry 9 begins at 990.
  expect(across.scrollX).toBe(790);
});

test('entries slide in one after another', () => {
  const game = startGame();
  const list = longList({ width: 100, height: 600 });
  // Asked for before the entries are there; the list then stays invisible until its new cells can
  // start from the side.
  UIUtil.listSlideIn(list);
  list.items = [0, 1, 2];
  expect(list.visible).toBe(false);
  game.frames(2);
  // The slide is read from the scrollX of the cells, because their x belongs to the list's layout.
  const places = () => list.children.map(cell => Math.round((cell as Group).scrollX));
  expect(places()).toEqual([-720, -720, -720]);
  game.wait(100);
  expect(places()[0]).toBe(0);
  expect(places()[2]).toBeLessThan(0);
  game.wait(160);
  expect([list.visible, ...places()]).toEqual([true, 0, 0, 0]);

  UIUtil.slideIn(list, { step: 100, time: 50 });
  game.frames(2);
  game.wait(60);
  // With a step of 100 and a time of 50, the first cell has arrived after about 60, while the
  // second has not yet set out.
  expect(places()).toEqual([0, -720, -720]);
});

test.each([
  { x: 100, y: 100 },
  { centerX: 20, top: 30 },
  { centerX: 20, centerY: 0 },
])('a shaken node at %j comes to rest where it was', place => {
  const game = startGame();
  const node = box(place);
  const { x, y } = node;
  const done = vi.fn();
  // The callback gets the time since this moment, so the shake's length can be checked, not just
  // its end.
  const began = clock.now;
  UIUtil.shake(node, 0, 0, 0, () => done(clock.now - began));
  game.wait(50);
  expect(node.x).not.toBe(x);
  game.wait(500);
  expect([node.x, node.y]).toEqual([x, y]);
  // A precision of -2 allows a difference of up to 50, which leaves room for the length of a
  // frame.
  expect(done.mock.calls[0]?.[0]).toBeCloseTo(440, -2);

  // Shaken twice at a time, and stopped on the way.
  UIUtil.shake(node);
  game.wait(50);
  // Begins while the node is off its place. The helper must not take this passing position for the
  // one to return to.
  UIUtil.shake(node);
  game.wait(50);
  // Stopping the tweens leaves the node displaced; the next shake still has to bring it back to
  // its first position.
  stopTweens(node);
  expect(node.x).not.toBe(x);
  UIUtil.shake(node);
  game.wait(1000);
  expect([node.x, node.y]).toEqual([x, y]);
});

test('a button wears its new picture in every state', () => {
  const game = startGame();
  const button = game.stage.addChild(new Button());
  button.skinName = 'CloseButton';
  UIUtil.setButtonImage(button, 'btn_back_png');
  const face = button.childAt(0) as Image;
  for (const state of ['up', 'down', 'disabled', null]) {
    // Each state would put the skin's own picture back if setButtonImage had changed only the
    // current one.
    button.state = state;
    expect(face.source).toBe('btn_back_png');
  }
});

test('what players typed stays text inside coloured markup', () => {
  const markup = UIUtil.colorMarkup('<a href="x">&', false, '#123456') + UIUtil.colorMarkup('好', true);
  // The brackets, quotes and ampersand come back as plain characters, so the typed text cannot
  // open a tag of its own.
  expect(TextUtil.parseRichText(markup)).toMatchObject([
    { text: '<a href="x">&', style: { textColor: 0x123456 } },
    { text: '好' },
  ]);
});

test('grey things may refuse touches, and nothing is asked of missing ones', () => {
  const game = startGame();
  const node = box({});
  UIUtil.setGray(node, true, false);
  expect([node.filters?.length, node.touchable]).toEqual([1, false]);
  UIUtil.setGray(node, false);
  // Taking the grey away leaves touches as they are. A caller that refused them has to allow them
  // again itself.
  expect([node.filters, node.touchable]).toEqual([null, false]);
  for (const helper of [
    'onTap',
    'setGray',
    'shake',
    'removeDisplay',
    'hideRedDot',
    'setButtonImage',
  ] as const) {
    (UIUtil[helper] as (target: null) => void)(null);
  }
  expect(game.errors()).toEqual([]);
});

test('a greyed button looks as a disabled one does, also to eyes that see no colours; a glowing one does not', () => {
  const { stage } = startGame();
  const button = stage.addChild(new Button());
  button.skinName = 'GoldButton';
  const face = button.childAt(0) as Image;
  // Notes the skin's two pictures before any filter is set, for comparison with what setGray
  // shows.
  const [bright, disabled] = [null, 'disabled'].map(state => {
    button.state = state;
    return face.source;
  });
  button.state = null;
  const looks = [true, false].map(gray => {
    UIUtil.setGray(button, gray);
    return face.source;
  });
  // This filter is not a grey one, so the button has to keep its bright picture: having filters
  // must not by itself count as disabled.
  button.filters = [ColorConst.LIGHTEN];
  expect([...looks, face.source]).toEqual([disabled, bright, bright]);
  // The comparison above would prove nothing if the skin used one picture for both states.
  expect(disabled).not.toBe(bright);
});

test('the burst of an improvement plays once and goes', async () => {
  const game = startGame();
  const window = game.stage.addChild(new Component());
  const done = vi.fn();
  UIUtil.playEffectClip(null, window, 1.5, true, 10, 20, done);
  await game.loaded();
  const clip = window.childAt(0) as FrameClip;
  expect([clip.playing, clip.scaleX, clip.x, clip.y]).toEqual([true, 1.5, 10, 20]);
  game.wait(3000);
  expect(done).toHaveBeenCalledOnce();
  // The clip removes itself from the window once it has played, so repeated bursts do not pile up.
  expect(window.children).toEqual([]);
});
