/*
 * Plays server messages into a running game and checks the clock, the count of days since the
 * opening, the heartbeats and the notices to the player. A test starts its own game with GameCtrl,
 * hands it messages through reply and moves time on with wait. The results are read from
 * Util.serverNow, from the controller's model, from the messages the game has sent, or from spies
 * on the messager and the sound. The server speaks in seconds while the client's clock counts
 * milliseconds, hence the factors of 1000.
 */
import { expect, test, vi } from 'vitest';
import { MessageConst } from '#core/const/MessageConst';
import { gameCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { Util } from '#core/utils/Util';
import { AudioConst } from '#data/const/AudioConst';
import { ServerConst } from '#data/const/ServerConst';
import { GameCtrl } from '#game/ctrl/GameCtrl';
import { type GameOptions, startGame } from '#tests/bench/game';
import { when } from '#tests/bench/when';

const { CS_HEART_BEAT, SC_SERVER_TIME, SC_SERVER_OPEN_TIME, SC_SYS_ERROR } = ServerConst.MESSAGE_ID;

/**
 * The road comes after the spread, so a caller's options cannot replace it.
 */
const start = (options: GameOptions = {}) => startGame({ ...options, road: { GameCtrl } });

const seconds = (time: string) => when(time) / 1000;

const NOON = seconds('2024-05-20T12:00:00');

test('the clock runs on between the answers of the server, and follows them', () => {
  const game = start();
  game.reply(SC_SERVER_TIME, { time: NOON });
  game.wait(2500);
  expect(Util.serverNow()).toBe(NOON * 1000 + 2500);
  // Hiding the page must not stop the clock: 2500 ms plus one hour makes 3,602,500 ms after noon.
  game.setHidden(true);
  game.wait(3_600_000);
  expect(Util.serverNow()).toBe(NOON * 1000 + 3_602_500);
  // What agrees with the clock does not set it back.
  game.reply(SC_SERVER_TIME, { time: NOON + 3602 });
  // The server names whole seconds only. Its 3602 is the second the clock is in at 3602.5, so
  // adopting it would set the clock back by 500 ms.
  expect(Util.serverNow()).toBe(NOON * 1000 + 3_602_500);
  // Any other second is adopted at once, in both directions: 3603 is half a second ahead, 60 is
  // almost an hour behind.
  for (const time of [NOON + 3603, NOON + 60]) {
    game.reply(SC_SERVER_TIME, { time });
    expect(Util.serverNow()).toBe(time * 1000);
  }
});

test.each(['Asia/Shanghai', 'UTC', 'America/New_York'])(
  'a device in %s can read the time of China',
  timeZone => {
    // At this moment it is still 19 May in UTC and in New York. The local getters of the date must
    // nevertheless give 20 May, a Monday (1), 01:30, whatever the zone of the device.
    const game = start({ timeZone });
    game.reply(SC_SERVER_TIME, { time: seconds('2024-05-20T01:30:00') });
    // biome-ignore lint/plugin: what the device makes of it
    const date = new Date(gameCtrl().serverTimeUtc8());
    expect([date.getDate(), date.getDay(), date.getHours(), date.getMinutes()]).toEqual([20, 1, 1, 30]);
  },
);

test('the days since the opening are counted by the time at which they are read', () => {
  const game = start();
  const { model } = gameCtrl();
  expect(model.daysSinceOpen).toBe(0);
  // Told before the server's first word on the time.
  game.reply(SC_SERVER_OPEN_TIME, { openTime: seconds('2024-05-18T20:00:00'), mergeTime: 0 });
  // Four hours after the opening it is still the same date, which counts as day 1. A second later
  // midnight has passed and the count is 2, without a further message: calendar days count, not
  // spans of 24 hours.
  game.reply(SC_SERVER_TIME, { time: seconds('2024-05-18T23:59:59') });
  expect(model.daysSinceOpen).toBe(1);
  game.wait(1000);
  expect(model.daysSinceOpen).toBe(2);
  // The day of the opening is kept from its midnight, not from 20:00, and in milliseconds.
  expect(model.openDayStart).toBe(seconds('2024-05-18T00:00:00') * 1000);
});

test('a heartbeat follows each answer, also on a hidden page, and silence is a lost connection', () => {
  const game = start({ silent: true });
  const lost = vi.fn();
  GameGlobal.messager.addListener(MessageConst.SOCKET_CLOSE, lost, null);
  const beats = () => game.sent(CS_HEART_BEAT).length;
  gameCtrl().sendHeartbeat();
  game.reply(SC_SERVER_TIME, { time: NOON });
  // The second answer comes 2.9 seconds after the first and puts the next beat off again. So 5.8
  // seconds after the first answer there is still one beat, and the second falls between 2.9 and
  // 3.1 seconds after the last answer.
  game.wait(2900);
  game.reply(SC_SERVER_TIME, { time: NOON });
  game.wait(2900);
  expect(beats()).toBe(1);
  game.setHidden(true);
  game.wait(200);
  expect(beats()).toBe(2);
  // Without answers the beats go on. Three of the four are now unanswered, and the connection
  // still counts as open.
  game.wait(11_000);
  expect([beats(), lost.mock.calls.length]).toEqual([4, 0]);
  // One answer is enough to begin anew.
  game.reply(SC_SERVER_TIME, { time: NOON });
  // Had the earlier silence still counted, the connection would be given up here. Instead three
  // more beats fit into the 17.9 seconds, and the loss follows later, reported once and without an
  // eighth beat.
  game.wait(17_900);
  expect([beats(), lost.mock.calls.length]).toEqual([7, 0]);
  game.wait(60_000);
  expect([beats(), lost.mock.calls.length, GameGlobal.socket.isConnected()]).toEqual([7, 1, false]);

  // Nor does the next connection inherit what the last one has missed.
  game.connect();
  // This beat begins a new count. The wait ends just before three unanswered beats would amount to
  // a loss, so the listener keeps its single call from before.
  gameCtrl().sendHeartbeat();
  game.wait(14_900);
  expect(lost).toHaveBeenCalledTimes(1);
});

test.each<[string, { missed?: number; cut?: boolean; inGame?: boolean; appMode?: boolean }, string]>([
  ['goes on', { missed: 2 }, 'beat'],
  ['finds the server silent', { missed: 3 }, 'lost'],
  ['finds the connection gone', { cut: true }, 'lost'],
  ['has not entered the game', { missed: 3, inGame: false }, ''],
  ['is a web page', { missed: 3, appMode: false }, ''],
])('an app that comes back and %s', (_, { missed = 0, cut, inGame = true, appMode = true }, expected) => {
  const game = start({ settings: { appMode }, silent: true });
  // The game is silent, so each of these beats stays unanswered. Two are forgiven on the return,
  // three are not; the last two rows also miss three, to show that being in the game and app mode
  // are both required.
  for (let i = 0; i < missed; i++) gameCtrl().sendHeartbeat();
  gameCtrl().model.inGame = inGame;
  // The socket closes before the listener is added, so the count holds just the loss reported on
  // the return.
  if (cut) GameGlobal.socket.close();
  const lost = vi.fn();
  GameGlobal.messager.addListener(MessageConst.SOCKET_CLOSE, lost, null);
  game.setHidden(false);
  // The beats sent by the loop are taken off, which leaves the one sent on the return. An expected
  // '' means neither a beat nor a loss.
  const beats = game.sent(CS_HEART_BEAT).length - missed;
  expect([beats, lost.mock.calls.length]).toEqual([Number(expected === 'beat'), Number(expected === 'lost')]);
});

// ---- what the server objects to

const { MESSAGE_ID } = ServerConst;
/**
 * Stands for an ordinary request in the rows that do not depend on which one it was.
 */
const ANY = MESSAGE_ID.CS_SHOP_BUY;

// A row holds the server's report, then the tips shown and the events dispatched. Unless a row
// says otherwise, the kind is 1, the request is ANY and there are no args. The same code can end
// differently by its request: 46 dispatches an event for ANY and nothing for SC_SYS_ERROR. An arg
// goes into the text as it is, or is turned into a name first when it is an item id, as with
// '1002'.
test.each<[string, { kind?: number; code: number; request?: number; args?: string[] }, string[], string[]]>([
  ['a refused request', { code: 28, args: ['铜贝'] }, ['铜贝不足'], []],
  ['a request that was granted', { code: 0 }, [], []],
  ['a failure that stands alone', { kind: 0, code: 4102 }, ['你已使用过这个兑换码'], []],
  ['a success that stands alone', { kind: 0, code: 0 }, [], []],
  ['an unknown code', { code: 99_999 }, [], []],
  ['an unknown failure', { kind: 0, code: 99_999 }, [], []],
  ['too little jade', { code: 46 }, [], ['NOT_ENOUGH_MOENY']],
  ['an item that the server leaves out', { code: 485 }, ['仙玉不足'], []],
  [
    'an item named by its id',
    { code: 28, request: MESSAGE_ID.CS_FORGE_ACT, args: ['1002'] },
    ['铜贝不足'],
    [],
  ],
  [
    'a new guild',
    { kind: 0, code: 160, request: MESSAGE_ID.CS_REQUEST_CREATE_UNION },
    ['仙盟创建成功'],
    ['UNION_CREATE_SUCCESS'],
  ],
  [
    'a wheel without draws',
    { code: 444, request: MESSAGE_ID.CS_WHEEL_DRAW_AWARD },
    ['抽奖次数不足'],
    ['SET_LUCK_BTN_ENABLED'],
  ],
  ['news from the devil palace', { code: 807, request: MESSAGE_ID.SC_SYS_ERROR }, ['你的宝匣被夺走了'], []],
  ['no other news of the game itself', { code: 46, request: MESSAGE_ID.SC_SYS_ERROR }, [], []],
  ['what others have done', { code: 4260, request: 0, args: ['甲赞了你'] }, ['甲赞了你'], []],
  [
    'a walk outside of the palace',
    { code: 808, request: MESSAGE_ID.CS_MAP_MOVE_REQUEST },
    [],
    ['DEVIL_PALACE_OUT'],
  ],
  [
    'help that was found',
    { code: 0, request: MESSAGE_ID.CS_UNIVERSE_SEEK_HELP },
    [],
    ['DEVIL_BEHELP_SUCCESS', 'DEVIL_BEHELP_SUCCESS_ClOSE'],
  ],
])('the player hears of %s', (_, { kind = 1, code, request = ANY, args = [] }, tips, events) => {
  const game = start();
  const { messager } = GameGlobal;
  // The spy is set after the start, so events of the start are not counted. It still passes the
  // events on, and the lists are compared whole and in order.
  const dispatch = vi.spyOn(messager, 'dispatch');
  game.reply(SC_SYS_ERROR, { kind, code, request, args });
  expect([game.tips(), dispatch.mock.calls.map(call => call[0])]).toEqual([tips, events]);
});

test('only an answer to the player sounds like a refusal', () => {
  const game = start();
  const play = vi.spyOn(GameGlobal.sound, 'playByName');
  // The kind is 1 in all three reports, so it cannot be what decides. Just the last one names a
  // request made by the player.
  for (const [request, code] of [
    [0, 4260],
    [MESSAGE_ID.SC_SYS_ERROR, 807],
    [ANY, 28],
  ] as const)
    game.reply(SC_SYS_ERROR, { kind: 1, code, request, args: ['铜贝'] });
  expect(play).toHaveBeenCalledExactlyOnceWith(AudioConst.MOMENT.REFUSED);
});
