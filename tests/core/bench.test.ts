/*
 * Tests the test bench itself, so that other tests can rely on it. It starts games with chosen
 * options and checks that the fake device, clock, server, finger and files behave as a real phone
 * would where it matters. Errors are part of that: a tap on something covered and an error nobody
 * caught must both fail loudly.
 */
import { expect, test } from 'vitest';
import { GameGlobal } from '#core/GameGlobal';
import { LocalDataUtil } from '#core/utils/LocalDataUtil';
import { ServerConst } from '#data/const/ServerConst';
import { dateOf } from '#data/const/time';
import { assets, clock, device, Image, Rect } from '#engine';
import { type GameOptions, startGame } from '#tests/bench/game';

const { CS_HEART_BEAT, SC_SERVER_TIME } = ServerConst.MESSAGE_ID;

// Each row sets an option and reads it back through what the game itself uses. A screen of 360 ×
// 800 gives a stage 750 wide and 750 / 360 × 800 = 1666 high, rounded down. One second after the
// last of 28 February 2025 it is 1 March, as that is no leap year.
test.each<[string, GameOptions, () => unknown, unknown]>([
  ['the time', { now: '2025-02-28T23:59:59' }, () => dateOf(Date.now() + 1000), [2025, 3, 1]],
  // biome-ignore lint/plugin: what the device makes of it
  ['the time zone', { timeZone: 'America/New_York' }, () => new Date(0).getHours(), 19],
  ['the phone', { userAgent: 'iPhone' }, () => device.system, 'iOS'],
  ['the screen', { screen: { width: 360, height: 800 } }, () => GameGlobal.stage.height, 1666],
  ['the query', { query: '?debug=1' }, () => location.search, '?debug=1'],
  ['the first draws', { random: [0.25, 0.75] }, () => [Math.random(), Math.random()], [0.25, 0.75]],
  ['what is stored', { storage: { volume: '3' } }, () => localStorage.getItem('volume'), '3'],
])('a test chooses %s', (_, options, read, expected) => {
  startGame(options);
  expect(read()).toEqual(expected);
});

test.each(['blocked', 'full'] as const)('with %s storage the game goes on', storage => {
  const game = startGame({ storage });
  LocalDataUtil.setGlobalValue('lastUser', 'anna');
  // The value can still be read although nothing was stored, so it is kept outside the storage as
  // well.
  expect([LocalDataUtil.getGlobalValue('lastUser'), game.storage.size]).toEqual(['anna', 0]);
});

test('the test plays the server, over a connection that cuts everything to pieces', () => {
  // Silence leaves all answers to the test, so the time it sends is the one record the listener
  // hears.
  const game = startGame({ pieces: 3, silent: true });
  const times: unknown[] = [];
  GameGlobal.socket.addListener(SC_SERVER_TIME, record => times.push(record), null);
  GameGlobal.socket.send(CS_HEART_BEAT, {});
  expect([game.sent(CS_HEART_BEAT), game.sent(ServerConst.MESSAGE_ID.CS_LOGIN)]).toEqual([[{}], []]);
  game.reply(SC_SERVER_TIME, { time: 77 });
  expect(times).toEqual([{ time: 77 }]);
});

test.each([
  ['usual', undefined, 60],
  ['fast', 1000 / 120, 120],
  ['slow', 100, 10],
])('timers keep their time on a %s phone, and on a hidden page', (_, frameTime, count) => {
  const game = startGame({ frameTime });
  let frames = 0;
  let beats = 0;
  game.stage.on('frame', () => frames++);
  clock.every(100, () => beats++);
  game.wait(1000);
  // Timers don't depend on the frame rate: ten beats fit into the second whether it has 10 frames
  // or 120. On the hidden page frames stop and beats go on.
  expect([frames, beats]).toEqual([count, 10]);
  game.setHidden(true);
  game.wait(1000);
  expect([frames, beats]).toEqual([count, 20]);
});

test('a finger reaches only what lies on top', () => {
  const game = startGame();
  const button = game.wear('GoldButton');
  const seen: string[] = [];
  for (const type of ['touchBegin', 'touchEnd', 'tap'] as const) button.on(type, () => seen.push(type));
  const began = clock.now;
  game.hold(button, 400);
  expect([seen, clock.now - began]).toEqual([['touchBegin', 'touchEnd', 'tap'], 400]);
  // Covers a stage of 750 × 1334 completely; the tap is refused and the error names what is in the
  // way.
  game.stage.addChild(Object.assign(new Rect(), { width: 750, height: 1334, name: 'cover' }));
  expect(() => game.tap(button)).toThrow('Rect "cover" lies above it');
  // Lies below the lower edge at 1334.
  button.y = 1400;
  expect(() => game.tap(button)).toThrow('it is not on the screen');
});

test('pictures have their size at once and come when the test lets them, unless they are lost', async () => {
  const game = startGame({ lostFiles: ['logo_png'] });
  const pictures = ['bg_home_png', 'logo_png'].map(name => game.stage.addChild(new Image(name)));
  // Sizes are known before any file has arrived, even for the one that will be lost, so layouts
  // don't jump.
  expect(pictures.map(({ width }) => width > 0)).toEqual([true, true]);
  await game.loaded();
  expect(['bg_home_png', 'logo_png'].map(name => assets.get(name) !== undefined)).toEqual([true, false]);
});

test('tips are heard, and an error that nobody asks for fails the test', () => {
  const game = startGame();
  GameGlobal.tips.tip('灵石不足');
  expect(game.tips()).toEqual(['灵石不足']);
  clock.after(1, () => {
    throw new Error('forgotten');
  });
  // The error doesn't come out here. It is kept until the game ends, so a test can't miss it by
  // looking elsewhere.
  game.frames();
  expect(() => game.end()).toThrow('forgotten');
});
