/*
 * Feeds messages to a started game and reads back what then lies on the tip layer: rising lines in
 * columns, the news bar, red packets, and the window of rewards where one opens. The tests move
 * time on with `frames` and `wait`, so the numbers passed to them are part of what is checked. A
 * gain or packet that is dispatched through the messager is heard once `tips.attach()` has run,
 * while direct calls need no such step. The last test goes a longer way and lets replies of the
 * server set off the lines.
 */
import { expect, test } from 'vitest';
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { SceneConst } from '#core/const/SceneConst';
import { ViewConst } from '#core/const/ViewConst';
import { player } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import type { OpenArguments } from '#core/GameViewer';
import { TipsItem } from '#core/tips/TipsItem';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { GREAT_STAR_STONE } from '#data/const/items';
import { PlayerConst } from '#data/const/PlayerConst';
import { ServerConst } from '#data/const/ServerConst';
import { type Component, type DisplayNode, type Group, Image, tweenTargets } from '#engine';
import { startGame } from '#tests/bench/game';
import { startPlay } from '#tests/bench/play';
import { below } from '#tests/players/below';

const { CS_RANDOM_RED_PACKET_GET } = ServerConst.MESSAGE_ID;

/**
 * Looked up anew at each call, because each test starts a game of its own.
 */
const tipLayer = () => GameGlobal.viewer.getLayer(ViewConst.ROLE.TIP) as Group;

/** The lines on the screen, column by column. */
function columns(): string[][] {
  // Lines with the same parent form one column. The Set keeps parents in the order in which they
  // are first met, and a column without lines is not seen at all.
  const items = below(tipLayer()).filter(node => node instanceof TipsItem);
  return [...new Set(items.map(item => item.parent))].map(column =>
    items.filter(item => item.parent === column).map(item => item.tipsLab.text),
  );
}

/**
 * Both ends count: `numbers(2, 7)` gives the six texts '2' to '7'.
 */
const numbers = (from: number, to: number) => Array.from({ length: to - from + 1 }, (_, i) => `${from + i}`);

test('tips come up one after another, and a full column loses its oldest', () => {
  const game = startGame();
  const { tips } = GameGlobal;
  for (const text of numbers(1, 7)) tips.tip(text);
  // A line comes up every four frames. Four frames show '1', twenty-four show six lines, and at
  // twenty-eight the seventh pushes '1' out.
  game.frames(4);
  expect(columns()).toEqual([['1']]);
  game.frames(20);
  expect(columns()).toEqual([numbers(1, 6)]);
  game.frames(4);
  expect(columns()).toEqual([numbers(2, 7)]);
});

test('of a burst of gains the newest ten show', () => {
  const game = startGame();
  // Fifteen gains lose their oldest five, so ×6 to ×15 remain. That is ten lines in one column,
  // where plain tips keep six.
  for (let count = 1; count <= 15; count++) GameGlobal.tips.tipGain(1001, count);
  game.frames(60);
  expect(columns()).toEqual([numbers(6, 15).map(count => `获得 仙玉 ×${count}`)]);
});

test.each([
  [8, [['first', 'second']]],
  [20, [['first'], ['second']]],
])('a tip %i frames after the last finds these columns', (pause, expected) => {
  const game = startGame();
  GameGlobal.tips.tip('first');
  // The first four frames bring the line up, so the pause counts from its arrival. After 8 frames
  // the column still takes another line; after 20 it has set off, and the second tip begins a new
  // one beside it.
  game.frames(4 + pause);
  GameGlobal.tips.tip('second');
  game.frames(4);
  expect(columns()).toEqual(expected);
});

test('a column sets off sixteen frames after its last line, fades and leaves nothing behind', () => {
  const game = startGame();
  GameGlobal.tips.tip('up');
  // Four frames to come up and fifteen of rest: one short of the sixteen after which the column
  // sets off, so it is still opaque and its place can serve as the start.
  game.frames(19);
  const [item] = below(tipLayer()).filter(node => node instanceof TipsItem);
  const column = item?.parent as Group;
  const start = column.toStage().y;
  expect(column.alpha).toBe(1);
  game.frames(11);
  expect(column.toStage().y).toBeLessThan(start - 30);
  expect(column.alpha).toBeCloseTo(0.82, 1);
  game.wait(500);
  expect(columns()).toEqual([]);
});

test('a window that opens on the layer of the tips does not cover them', () => {
  const game = startGame();
  const { tips, viewer } = GameGlobal;
  viewer.register('BATTLE_BUFF_VIEW', BaseView);
  tips.tip('first');
  game.frames(4);
  const window = viewer.open('BATTLE_BUFF_VIEW');
  // Without this check the next one would prove little: on another layer the window could not come
  // between the tips and the top of theirs.
  expect(window?.parent).toBe(tipLayer());
  expect(below(tipLayer().children.at(-1) as DisplayNode).some(node => node instanceof TipsItem)).toBe(true);
});

test('texts choose their colours, and missing ones show nothing', () => {
  const game = startGame();
  const { tips } = GameGlobal;
  tips.tip('');
  tips.tip(null);
  tips.tipCode(999_999);
  tips.tipLang('no such key' as never);
  tips.tipFeatureLocked(-1);
  tips.tipGain(-1, 5);
  expect(game.tips()).toEqual([]);
  // From here on each call yields one line, in the order of the colours expected below; sixteen
  // frames are just enough for four of them.
  tips.tip('plain', 0);
  tips.tipAlt('');
  tips.refuse([{ text: 'own', style: { textColor: 0x123456 } }]);
  tips.warn('red');
  game.frames(16);
  const colors = below(tipLayer())
    .filter(node => node instanceof TipsItem)
    .map(({ tipsLab }) => tipsLab.elements[0]?.style?.textColor);
  expect(colors).toEqual([0xffed7a, 0xb5393f, 0x123456, 0xb5393f]);
});

test('a named gain says what it is for, and how much of what it brings', () => {
  const game = startGame();
  GameGlobal.tips.attach();
  GameGlobal.messager.dispatch(MessageConst.SHOW_PROP_GET_TIPS, '点赞奖励', 1001, 5);
  expect(game.tips()).toEqual(['点赞奖励：仙玉 ×5']);
});

test('news pass over the screen one after another, and only the newest wait', () => {
  const game = startGame();
  const { tips } = GameGlobal;
  // With this row set to [2], '一' runs at once and of the four texts behind it the last two wait;
  // '二' and '三' are dropped.
  Object.assign(ConfigUtil.getTable('SYSTEM_PARAM_FIG') ?? {}, { 149: { value: [2] } });
  for (const text of ['一', '二', '三', '四', '五']) tips.marquee(text);
  const bar = tipLayer().find('textLbl')?.parent as Component & Skin<'MarqueeSkin'>;
  const { textLbl } = bar;
  expect([textLbl.text, textLbl.x, bar.y, bar.width, bar.visible]).toEqual(['一', 750, 220, 750, true]);
  for (const next of ['四', '五']) {
    // A pass is timed by the text itself, ten ms per point of its width and 20 ms to spare: a
    // width of 50 gives 520 ms. The width is read again for each text, as it changes with it.
    game.wait(10 * textLbl.width + 20);
    expect(textLbl.text).toBe(next);
  }
  game.wait(10 * textLbl.width + 20);
  expect(bar.visible).toBe(false);
});

test('rewards that come while others are read have no window', () => {
  const opened: unknown[][] = [];
  class GetRewards extends BaseView {
    override onOpen(...args: unknown[]): void {
      opened.push(args);
    }
  }
  startGame({ windows: { GET_REWARDS: GetRewards } });
  const { messager, viewer, tips } = GameGlobal;
  tips.attach();
  const gain = (...values: OpenArguments<'GET_REWARDS'>) =>
    messager.dispatch(MessageConst.SHOW_GET_REWARDS, ...values);
  gain([]);
  gain(undefined);
  gain([[1001, 5]], 3);
  // The window of the first reward is still open, so this one adds no entry to `opened`. The same
  // call opens a window after the close below.
  gain([[GREAT_STAR_STONE, 7]]);
  expect(opened).toEqual([[[[1001, 5]], 3]]);
  viewer.close('GET_REWARDS');
  gain([[GREAT_STAR_STONE, 7]]);
  expect(opened).toHaveLength(2);
});

/**
 * Looks at direct children alone, so pictures deeper inside other nodes of the layer are not taken
 * for packets.
 */
const packets = () => tipLayer().children.filter(child => child instanceof Image);
const drop = () => GameGlobal.messager.dispatch(MessageConst.MC_RECIEVE_HONGBAO_SHOW);
const answer = (amount: number) => GameGlobal.messager.dispatch(MessageConst.GET_PACKET_GOLD, 1001, amount);

test('a red packet is claimed once, shakes when it holds something, and goes', () => {
  const game = startGame();
  GameGlobal.tips.attach();
  drop();
  drop();
  game.wait(2000);
  const [full, empty] = packets() as [Image, Image];
  game.tap(full);
  const caughtAt = full.y;
  // The second tap on the same packet must send nothing: three taps on two packets make two
  // requests.
  game.tap(full);
  game.tap(empty);
  expect(game.sent(CS_RANDOM_RED_PACKET_GET)).toHaveLength(2);
  game.wait(200);
  expect(full.y).toBe(caughtAt);
  // Answers go to the packets in the order of the taps. The 88 belongs to `full`, which stays to
  // shake, and the 0 to `empty`, which goes at once.
  answer(88);
  answer(0);
  expect(packets()).toEqual([full]);
  game.wait(50);
  expect(full.rotation).toBeLessThan(0);
  game.wait(900);
  expect(packets()).toEqual([]);
  // No packet waits for this answer any more; it must pass without an error.
  answer(88);
});

test('red packets that nobody catches fall out of sight, and restricted mode has none', () => {
  const game = startGame();
  GameGlobal.tips.attach();
  drop();
  game.wait(8100);
  expect(packets()).toEqual([]);
  GameGlobal.settings.restricted = true;
  drop();
  expect(packets()).toEqual([]);
});

test('a new scene begins without messages, and hears of gains once it is ready', () => {
  const game = startGame();
  const { tips, messager, director } = GameGlobal;
  const gain = () => messager.dispatch(MessageConst.SHOW_GET_TIPS, 1001, 1);
  tips.tip('old');
  tips.marquee('old');
  game.frames(8);
  director.run(SceneConst.SCENE_ID.LOADING);
  // Nobody listens yet, and this gain isn't kept for later either: the eight frames after
  // `attach()` would have room for two lines, but one shows.
  gain();
  game.frames(8);
  expect(tipLayer().children).toEqual([]);
  expect(tweenTargets()).toEqual([]);
  tips.attach();
  gain();
  game.frames(8);
  expect(columns()).toEqual([['获得 仙玉 ×1']]);
});

test('gains that a window shows rise as no line, others do', () => {
  const game = startPlay();
  const gain = (id: number, value: number) =>
    game.reply(ServerConst.MESSAGE_ID.SC_PLAYER_ATTR, { reason: 0, changes: [{ id, value }] });
  // The reply carries the new total, not the gain: with 200 in hand the value is 1000, and the
  // gain 800.
  gain(PlayerConst.PROPERTY.PRO_PLAYER_COIN, player().resource1002 + 800);
  gain(PlayerConst.PROPERTY.PRO_HERO_EXP, player().resource1004 + 30);
  const items = [{ itemId: 1002, count: 800, isExtra: false }];
  // Names the same 800 of 1002 as the change above, so the window tells of them and their line
  // stays away. The 30 are in no window and rise as usual.
  game.reply(ServerConst.MESSAGE_ID.SC_BAG_SHOW_GETTED_ITEMS, { reason: 0, groups: [{ order: 0, items }] });
  game.frames(20);
  expect(GameGlobal.viewer.getView('GET_REWARDS')).toBeDefined();
  expect(columns()).toEqual([['获得 修为 ×30']]);
});
