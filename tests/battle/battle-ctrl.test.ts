/** How the game asks for battles, and what it makes of the answers. */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { BaseView } from '#core/base/BaseView';
import { type EventName, MessageConst } from '#core/const/MessageConst';
import { battleCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { BattleConst } from '#data/const/BattleConst';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import { battle as messages } from '#data/messages/main/battle';
import { login } from '#data/messages/main/login';
import type { BattleCtrl } from '#game/ctrl/BattleCtrl';
import { MainEntry } from '#game/MainEntry';
import { Battle } from '#rules/battle/Battle';
import type { BattleRecord } from '#rules/battle/BattleRecord';
import type { BattleReply } from '#rules/battle/buildBattleRecord';
import { startPlay } from '#tests/bench/play';
import { FakeWebSocket } from '#tests/bench/sockets';
import { blank } from '#tests/records/blank';

const ID = ServerConst.MESSAGE_ID;
const { Arena, Campaign, Tower } = BattleConst.BATTLE_TYPE;
const { BATTLE_SPEED_2 } = SystemConst.FEATURE_ID;
const HOUR = 3_600_000;

/**
 * Shared by the helpers below and replaced by each call of `play`, so a test that needs other
 * options calls it again and must do so before it listens or opens windows.
 */
let game: ReturnType<typeof startPlay>;
const play = (options: Parameters<typeof startPlay>[0] = {}) => {
  game = startPlay(options);
};
beforeEach(() => play());

/**
 * Records calls only from now on, so it has to be set up before the reply or command that causes
 * the event.
 */
const hear = (event: EventName) => {
  const heard = vi.fn();
  GameGlobal.messager.addListener(event, heard, {});
  return heard;
};

/**
 * Builds the reply of the server that begins a battle. The same side serves as attacker and
 * defender, so both have one equal fighter, and `more` is spread last so that a test can replace
 * either of them.
 */
const started = (battleType: number, more: Partial<BattleReply> = {}): BattleReply => {
  const layout = messages.SC_BATTLE_DATA.attacker;
  const hero = blank(layout.waves[0].heros[0], {
    pos: 1,
    id: 52011,
    normalSkillId: 520111,
    energySkillId: 520112,
    attrs: [
      { type: 1, value: 500 },
      { type: 5, value: 2000 },
    ],
  });
  const side = blank(layout, { type: 1, waves: [{ heros: [hero], standbys: [] }] });
  return blank(messages.SC_BATTLE_DATA, { battleType, attacker: side, defender: side, ...more });
};

/**
 * Arena, tower and campaign battles are asked for with this one message, and only its `type` tells
 * them apart.
 */
const requests = () => game.sent(ID.CS_BATTLE_CAMPAIGN);

// ---- from request to battle

class Place extends BaseView {}

test('windows go away when their battle begins, closed ones stay closed, and all come back', () => {
  play({ windows: { CARBON_WIN: Place, TOWER_VIEW: Place } });
  GameGlobal.viewer.open('CARBON_WIN');
  const [begun, returned] = [hear(MessageConst.SHOW_BATTLE_UI), hear(MessageConst.RETURN_MODULE)];
  // Only one of the two windows named here is open; the other stands for a window the player has
  // already closed.
  battleCtrl().startBattle(Arena, 9, 0, 0, '云中君', ['CARBON_WIN', 'TOWER_VIEW']);
  expect(requests()).toEqual([{ type: Arena, id: 9, bossFlag: 0, autoFlag: 0 }]);
  expect(battleCtrl().model.lastBattleExtra).toBe('云中君');

  game.reply(ID.SC_BATTLE_DATA, started(Arena));
  // Asking alone closes nothing as far as the test goes; it is after the reply that both are gone,
  // and the window that was never open has not been opened by the way.
  expect([GameGlobal.viewer.getView('CARBON_WIN'), GameGlobal.viewer.getView('TOWER_VIEW')]).toEqual([
    undefined,
    undefined,
  ]);
  expect(begun).toHaveBeenCalledWith({ type: Arena });
  battleCtrl().flushReopenWindows();
  // The list is emptied after use, so a second call has no windows left to bring back.
  expect([returned.mock.calls.length, battleCtrl().reopenWindows]).toEqual([1, null]);
});

test('a battle that has begun can be fought as it is', () => {
  const begun = hear(MessageConst.BATTLE_GET_DATA);
  game.reply(ID.SC_BATTLE_DATA, started(Arena, { seed: 5, battleKey: 3 }));
  const [record] = begun.mock.calls[0] as [BattleRecord];
  // The model goes in as the third argument. It carries `paused` and `debugSpeed`, the switches
  // that hold up or slow a battle, so a paused model would keep the loop below from ending.
  const battle = new Battle(record, 0, battleCtrl().model);
  while (!battle.isFinished) battle.step();
  battleCtrl().reportBattleResult(battle.resultCode(), battle.battleKey);
  // The key comes from the reply and is sent back unchanged, so that the result belongs to the
  // battle that was begun.
  expect(game.sent(ID.CS_BATTLE_END_RESULT)).toEqual([
    { result: battle.resultCode(), battleKey: 3, round: 0, time: 0 },
  ]);
});

test('a battle without attackers does not begin', () => {
  const begun = hear(MessageConst.BATTLE_GET_DATA);
  // The defender keeps its fighter, so it is the empty attacker alone that prevents the battle.
  game.reply(ID.SC_BATTLE_DATA, started(Arena, { attacker: blank(messages.SC_BATTLE_DATA.attacker) }));
  expect(begun).not.toHaveBeenCalled();
});

// A campaign fight counts as the campaign only with the boss flag; without it the type passed on
// is 0. The arena keeps its type without any flag.
test.each([
  [Campaign, 0, 0],
  [Campaign, 1, Campaign],
  [Arena, 0, Arena],
])('the result of type %s with the boss flag %s counts as type %s', (type, bossFlag, counts) => {
  const ended = hear(MessageConst.BATTLE_CHECK_SUCCESS);
  const rewards = [{ itemId: 1002, count: 5 }];
  game.reply(ID.SC_BATTLE_RESULT, blank(messages.SC_BATTLE_RESULT, { type, bossFlag, rewards }));
  expect(ended).toHaveBeenCalledWith(0, rewards, counts, [], []);
});

// ---- battles that follow by themselves

describe('the next fight on the way', () => {
  const reach = (progress: number, finished = false) => {
    game.reply(ID.SC_DUP_INFO_LIST, { battleType: Campaign, entries: [{ entryId: 40, progress }], finished });
  };

  // The boss is asked for only when three things meet: the counter is at 3, the progress has
  // reached 3 and the campaign is not finished. Each of the next three rows changes one of them
  // and gets an ordinary fight with flag 0, and the last row sends no request at all.
  test.each([
    ['the boss, once all is ready', { autoChallengeCounter: 3 }, 3, false, [1]],
    ['others while the player can still stop it', { autoChallengeCounter: 2 }, 3, false, [0]],
    ['others until enough have been fought', { autoChallengeCounter: 3 }, 0, false, [0]],
    ['others once the campaign is won', { autoChallengeCounter: 3 }, 3, true, [0]],
    ['nobody when a developer says so', { idleHalted: true }, 3, false, []],
  ])('is against %s', (_, flags, progress, finished, bossFlags) => {
    reach(progress, finished);
    Object.assign(battleCtrl().model, { autoChallenge: true }, flags);
    battleCtrl().requestNextIdleBattle();
    expect(requests().map(({ id, bossFlag }) => [id, bossFlag])).toEqual(bossFlags.map(flag => [40, flag]));
  });
});

describe('the climb of the tower', () => {
  beforeEach(() => {
    game.reply(ID.SC_DUP_INFO_LIST, {
      battleType: Tower,
      entries: [{ entryId: 9, progress: 0 }],
      finished: false,
    });
    // The flag is set before the pause is scheduled, and the interruptions below are expected to
    // clear it.
    battleCtrl().model.towerAutoContinue = true;
    battleCtrl().model.scheduleTowerContinue();
  });

  // Nothing is sent after 3.9 seconds, and one request after 4.1, so the pause ends in between.
  // The last floor reached is 9, so the next is 10, a multiple of five, and the boss flag is 1.
  test('goes on after a pause, with a boss on every fifth floor', () => {
    game.wait(3900);
    expect(requests()).toEqual([]);
    game.wait(200);
    expect(requests()).toEqual([{ type: Tower, id: 10, bossFlag: 1, autoFlag: 0 }]);
  });

  test.each([
    ['another battle is on the screen', () => Object.assign(battleCtrl().model, { isIdleBattle: false })],
    ['a battle of another kind begins', () => game.reply(ID.SC_BATTLE_DATA, started(Arena))],
    ['the player is led elsewhere', () => battleCtrl().model.stopAutoBattles()],
    ['the line is lost', () => FakeWebSocket.last.end()],
  ])('ends when %s', (_, interrupt) => {
    interrupt();
    // 5 seconds are well past the pause, so a request that was merely late would show up too.
    game.wait(5000);
    expect([requests(), battleCtrl().model.towerAutoContinue]).toEqual([[], false]);
  });
});

test.each([
  [
    'the climb of the tower',
    'startBattle',
    (ctrl: BattleCtrl) => {
      ctrl.model.towerAutoContinue = true;
      ctrl.model.scheduleTowerContinue();
    },
  ],
  [
    'the road',
    'requestNextIdleBattle',
    (ctrl: BattleCtrl) => {
      // Makes the controller believe that a battle is awaited, without one having been asked for.
      vi.spyOn(ctrl, 'awaitsBattle', 'get').mockReturnValue(true);
      ctrl.requestNextIdleBattle();
    },
  ],
] as const)('whoever logs out leaves %s', (_, step, begin) => {
  // Kept from before the restart, so that the spy watches the controller the player has left, not
  // one made afterwards.
  const ctrl = battleCtrl();
  game.reply(ID.SC_DUP_INFO_LIST, {
    battleType: Tower,
    entries: [{ entryId: 9, progress: 0 }],
    finished: false,
  });
  begin(ctrl);
  // The spy comes after `begin`, because the row for the road calls the watched method itself and
  // would otherwise be counted.
  const goesOn = vi.spyOn(ctrl, step);
  GameGlobal.platform.restart();
  new MainEntry();
  game.wait(20_000);
  expect(goesOn).not.toHaveBeenCalled();
});

// ---- around battles

test('the speed is kept on the device, and counts where it is open and allowed', () => {
  play({ open: [BATTLE_SPEED_2] });
  const { model } = battleCtrl();
  model.battleType = Arena;
  model.togglePlayerSpeed();
  expect([model.playerSpeed, game.storage.get('battleSpeed')]).toEqual([2, '2']);
  // The speed is worked out from the type of battle: this type runs at 1 although 2 has been
  // chosen.
  model.battleType = BattleConst.BATTLE_TYPE.TEAM_FUBEN;
  expect(model.playerSpeed).toBe(1);
  // A new game in which the feature is not open, so the speed is 1 even in the arena.
  play();
  battleCtrl().model.battleType = Arena;
  expect(battleCtrl().model.playerSpeed).toBe(1);
});

test('each question for an opponent takes one server of the queue', () => {
  for (const server of [5, 8]) battleCtrl().model.rememberOpponentServer(77, server);
  for (let i = 0; i < 3; i++) battleCtrl().requestLineup(77, Arena);
  // The servers are used up in the order they were remembered, 5 before 8; the third question
  // finds the queue empty and sends 0.
  expect(game.sent(ID.CS_BATTLE_GET_DEF_HERO).map(({ serverId }) => serverId)).toEqual([5, 8, 0]);
});

// 13 hours are enough for full earnings and 11 are not, so the limit lies between them.
test.each([
  ['once, when nothing more fits', 13 * HOUR, 1],
  ['not before that', 11 * HOUR, 0],
])('the player is told of full earnings %s', (_, age, times) => {
  const queued = hear(MessageConst.AUTO_POPUP_FUNC);
  // The message holds seconds while the model keeps milliseconds, hence the factor of 1000 at the
  // end of the test.
  const idleStart = Math.floor((Date.now() - age) / 1000);
  // The same news arrives twice, yet the player is told once.
  for (let i = 0; i < 2; i++)
    game.reply(ID.SC_GET_GUAJI_INFO, blank(messages.SC_GET_GUAJI_INFO, { idleStart }));
  expect(queued).toHaveBeenCalledTimes(times);
  expect(battleCtrl().model.idleInfo?.idleStart).toBe(idleStart * 1000);
});

test('developers steer battles from the console', () => {
  const command = (name: string, value = '') =>
    GameGlobal.messager.dispatch(MessageConst.TEST_BATTLE, name, value);
  command('speed', '4');
  // A speed below zero is ignored, so the 4 from before remains.
  command('speed', '-1');
  expect(battleCtrl().model.debugSpeed).toBe(4);
  // Slowing by 4 means a speed of 1 / 4 = 0.25.
  command('slow', '4');
  expect(battleCtrl().model.debugSpeed).toBe(0.25);
  command('pause');
  // Plain objects inherit a member of this name, so a careless lookup of commands would find one.
  // The last tip is still that of the pause.
  command('constructor');
  expect([battleCtrl().model.paused, game.tips().at(-1)]).toEqual([true, '已开启暂停']);
  command('test', '12');
  expect(requests()).toEqual([{ type: Campaign, id: 12, bossFlag: 1, autoFlag: 1 }]);
});

// ---- a window begins a battle

describe('a challenge from a window', () => {
  // An error names the request it answers, and code 0 does not count as a refusal.
  const refuse = (request: number, code = 5) =>
    game.reply(ID.SC_SYS_ERROR, blank(login.SC_SYS_ERROR, { kind: 1, code, request }));

  test('is refused: the windows and the opponent of the last battle count again', () => {
    battleCtrl().reopenWindows = ['SHOP_WIN'];
    battleCtrl().model.lastBattleExtra = '云中君';
    // Two challenges follow each other without an answer. Their ids, 9 and 10, differ, so the
    // second is not taken for a repeated tap.
    for (const [i, opponent] of ['孤鸿', '踏雪'].entries())
      expect(battleCtrl().challenge(Arena, 9 + i, { back: 'CARBON_WIN', opponent })).toBe(true);
    expect([battleCtrl().reopenWindows, battleCtrl().model.lastBattleExtra]).toEqual([
      ['CARBON_WIN'],
      '踏雪',
    ]);
    // Neither the refusal of some other request nor an error with code 0 may undo the challenge.
    refuse(ID.CS_SHOP_BUY);
    refuse(ID.CS_BATTLE_CAMPAIGN, 0);
    expect(battleCtrl().reopenWindows).toEqual(['CARBON_WIN']);
    // What returns is the state before both challenges, not that of the first one, which never
    // became a battle.
    refuse(ID.CS_BATTLE_CAMPAIGN);
    expect([battleCtrl().reopenWindows, battleCtrl().model.lastBattleExtra]).toEqual([
      ['SHOP_WIN'],
      '云中君',
    ]);
  });

  test('is answered by a battle: a later refusal changes nothing', () => {
    battleCtrl().challengeBy(ID.CS_BATTLE_BOSS, { bossId: 3 }, { back: ['CARBON_WIN'] });
    expect(game.sent(ID.CS_BATTLE_BOSS)).toEqual([{ bossId: 3 }]);
    game.reply(ID.SC_BATTLE_DATA, started(Arena));
    // The battle has begun, so its windows must stay noted for the return; a late refusal may not
    // bring back older ones.
    refuse(ID.CS_BATTLE_BOSS);
    expect(battleCtrl().reopenWindows).toEqual(['CARBON_WIN']);
  });

  // The second tap is turned down while the first is unanswered. A refusal lifts this at once, and
  // without any answer it has lapsed after 2.1 seconds.
  test('is asked for once by two quick taps, and anew after a refusal', () => {
    const ask = () => battleCtrl().challenge(Arena, 9, { back: [] });
    expect([ask(), ask()]).toEqual([true, false]);
    refuse(ID.CS_BATTLE_CAMPAIGN);
    expect(ask()).toBe(true);
    game.wait(2100);
    expect(ask()).toBe(true);
  });

  test('waits for the end of another battle', () => {
    game.reply(ID.SC_BATTLE_DATA, started(Arena));
    const before = requests().length;
    // The count is compared with the one before, so the test shows that the refused challenge
    // sends nothing.
    expect([battleCtrl().challenge(Tower, 3, { back: [] }), requests().length - before]).toEqual([false, 0]);
    expect(game.tips().at(-1)).toBe('战斗进行中，请稍后再试');
  });

  test('hides a map, so that it comes back as it was', () => {
    class Site extends Place {
      override outlastsBattles = true;
    }
    play({ windows: { CARBON_WIN: Place, UNIVERSE_WIN: Site } });
    const map = GameGlobal.viewer.open('UNIVERSE_WIN');
    game.reply(ID.SC_BATTLE_DATA, started(BattleConst.BATTLE_TYPE.Universe));
    game.wait(50);
    // Still on the stage but invisible: the view has been hidden, not closed.
    expect([map?.stage !== null, map?.visible]).toEqual([true, false]);
    battleCtrl().flushReopenWindows();
    game.wait(50);
    // The comparison is with the very same object, so whatever state the map held has survived the
    // battle.
    expect([GameGlobal.viewer.getView('UNIVERSE_WIN'), map?.visible]).toEqual([map, true]);
  });
});
