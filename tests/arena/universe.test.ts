/** The windows of the universe: who looks how on its maps, what is refused before it is asked, and what is asked once. */
import { beforeEach, describe, expect, test } from 'vitest';
import { arena, battles, carbon, player } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ArenaConst } from '#data/const/ArenaConst';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import { universe } from '#data/messages/arena/universe';
import { dungeon } from '#data/messages/fuben/dungeon';
import { tables } from '#data/tables/arena/universe';
import { UniverseLogItem } from '#game/view/arena/universe/chores/UniverseLogItem';
import type { OperateItem } from '#game/view/arena/universe/OperateItem';
import { type MapMonster, UniverseItem } from '#game/view/arena/universe/UniverseItem';
import { OWN_ROLE, startPlay } from '#tests/bench/play';
import { blank } from '#tests/records/blank';

const ID = ServerConst.MESSAGE_ID;
/**
 * HEAVEN is where most map tests below take place. ABYSS serves for the refused entry with coins
 * to spare and for the taps on another player.
 */
const [HEAVEN, ABYSS] = [1001, 1003];
const [unit] = universe.SC_UNIVERSE_PLAYER_UPDATE.units;
/** A Saturday; the palace opens at 19:00. */
const SATURDAY = '2026-01-03 18:00';
const { FEATURE_ID } = SystemConst;

/**
 * Whole seconds, as the time fields of the messages are compared in seconds. It is read anew on
 * each call, so a time built from it belongs to the clock in force at that moment.
 */
const now = () => Math.floor(Date.now() / 1000);

let game: ReturnType<typeof startPlay>;
// A fresh game for each test keeps tips and sent requests from leaking into the next one, as the
// tests below compare complete lists of both. The coins are plentiful here, so a test about a
// price has to lower them itself.
beforeEach(() => {
  game = startPlay({
    now: SATURDAY,
    role: { level: 200, resource1002: 100_000, resource1004: 100_000 },
    open: [FEATURE_ID.UNIVERSE, FEATURE_ID.DEVILPALACE, FEATURE_ID.UNIVER_DJ],
  });
});

/**
 * Taken from the second parameter of blank, so a misspelt field of the map message fails at
 * compile time instead of being silently ignored.
 */
type MapInfo = Parameters<typeof blank<typeof universe.SC_UNIVERSE_DATA>>[1];
/**
 * A mapId of 0 says that the player is on no map, which is how the tests bring about leaving.
 */
const tellMap = (mapId: number, more: MapInfo = {}) =>
  game.reply(ID.SC_UNIVERSE_DATA, blank(universe.SC_UNIVERSE_DATA, { mapId, ...more }));
/**
 * The name is the role id as text, so a list of names shows at once who is in it. What the caller
 * passes comes last and wins over camp 1 and the five attacks left.
 */
const person = (roleId: number, more: Parameters<typeof blank<typeof unit>>[1] = {}) =>
  blank(unit, { roleId, name: `${roleId}`, camp: 1, attacksLeft: 5, ...more });

test('the log says who has done it, and then to whom', () => {
  const [TALK, LEARN, RAID, EXPEL, POST] = [3, 5, 6, 7, 8];
  const item = new UniverseLogItem();
  const names = { actorName: '云中君', targetName: '青禾' };
  for (const kind of [TALK, LEARN, RAID, EXPEL, POST]) {
    item.data = { ...names, kind, mapId: HEAVEN, postId: 1, time: 0, value: 6000 };
    // The anchor puts the actor at the very start and the target somewhere behind, so a text with
    // the two names swapped fails although it holds both.
    expect(item.textLbl.text).toMatch(/^云中君.*青禾/);
  }
});

describe('on a map', () => {
  // The map is first told as 0 and then as HEAVEN, so that entering is a change from no map to
  // one. The player's own unit heads the list and has camp 1, which is what makes camp 2 a foreign
  // one in the table below.
  const enter = (...others: ReturnType<typeof person>[]) => {
    tellMap(0);
    tellMap(HEAVEN, { monsterChallengesLeft: 3 });
    game.reply(ID.SC_UNIVERSE_PLAYER_UPDATE, { type: 1, units: [person(OWN_ROLE), ...others] });
    return GameGlobal.viewer.getView('UNIVERSE_WIN');
  };

  // The rows also fix which sign wins: an office beats the foreign camp, and having no attacks
  // left beats belonging to the own camp. The red times are offsets in seconds, because the table
  // is built while tests are collected, before the clock of the game is set.
  test.each([
    ['of the own camp', {}, 'OTHER'],
    ['of another camp', { camp: 2 }, 'RED'],
    ['in office in another camp', { camp: 2, post: 3 }, 'OFFICIAL'],
    ['who was attacked too often', { attacksLeft: 0 }, 'SAFE'],
    ['who has robbed somebody lately', { redUntil: 60 }, 'RED'],
    ['whose time as a robber is over', { redUntil: -60 }, 'OTHER'],
  ] as const)('somebody %s', (_, more, colour) => {
    enter();
    const item = new UniverseItem();
    const { redUntil = 0 } = more as { redUntil?: number };
    // A red time of 0 stays 0 instead of turning into the present moment. Otherwise 60 becomes a
    // minute ahead, which still counts, and -60 a minute ago, which no longer does.
    item.setUnit(person(8, { ...more, redUntil: redUntil && now() + redUntil }));
    expect(item.colourKind).toBe(UniverseItem.COLOUR[colour]);
  });

  test('who has left is not seen, who comes is, and another monster stands in for a beaten one', () => {
    const map = enter(person(8), person(9));
    const pools = map as unknown as Record<'others' | 'monsters', { all: readonly UniverseItem[] }>;
    const names = () => pools.others.all.map(item => item.getUnit()?.name);
    expect(names()).toEqual(['8', '9']);
    // This list replaces the former one: 8 is missing from it and goes, 9 stays, 10 is new. The
    // player's own unit is sent along, too, but is not expected among the others.
    game.reply(ID.SC_UNIVERSE_PLAYER_UPDATE, { type: 2, units: [person(OWN_ROLE), person(9), person(10)] });
    expect(names()).toEqual(['9', '10']);

    const beaten = pools.monsters.all[0]?.getUnit() as MapMonster;
    // The battle result names no monster, so the target has to be noted before the reply comes in.
    arena().pendingMapTarget = beaten;
    const result = { result: 0, type: 67, bossFlag: 0, extraValues: [], rewards: [], extraRewards: [] };
    game.reply(ID.SC_BATTLE_RESULT, result);
    const successor = pools.monsters.all[0]?.getUnit() as MapMonster;
    // The object must be another one while the index stays the same, so the successor takes the
    // very place of the beaten monster.
    expect([successor === beaten, successor.index]).toEqual([false, beaten.index]);
  });

  test('whoever is driven away hears so and is back in the hub', () => {
    enter();
    tellMap(0);
    // Exactly one tip is expected although enter() has already told of map 0 once. Hearing 0 while
    // on no map must therefore stay silent.
    expect(game.tips()).toEqual(['你已离开此界']);
    game.frames(2);
    expect(GameGlobal.viewer.getView('UNIVERSE_MAIN_WIN')).toBeDefined();
  });
});

// The numbers are the seconds until the player may return, the coins, the map and how many
// requests go out. A price of 10,000 is met exactly in the last row and missed by one coin in the
// third. The second row has ten times that sum and is refused all the same.
test.each([
  ['too soon', 60, 10_000, HEAVEN, 0],
  ['too soon where nobody waits, but without what it takes', 60, 100_000, ABYSS, 0],
  ['without the price', -60, 9999, HEAVEN, 0],
  ['with all it takes', -60, 10_000, HEAVEN, 1],
])('going to a map %s', (_, reentry, coins, mapId, sent) => {
  tellMap(0, { reentryUntil: now() + reentry });
  player().resource1002 = coins;
  const gate = game.open('UNIVERSE_ENTER_VIEW', mapId);
  game.tap(gate.enterBtn);
  // Either one tip or one request, never both: with sent at 0 this expects [1, 0], and with sent
  // at 1 it expects [0, 1].
  expect([game.tips().length, game.sent(ID.CS_UNIVERSE_ENTER_QUIT).length]).toEqual([1 - sent, sent]);
});

test('what is done with somebody, and with posts, asks for just that', () => {
  // One try is left for each of these actions, so that none of the taps is turned down for want of
  // tries.
  tellMap(ABYSS, { timesType3: 1, timesType5: 1, timesType6: 1, postChallengesLeft: 1 });
  for (const [row, place] of [
    ['upperList', 0],
    ['upperList', 2],
    ['lowerList', 0],
    ['lowerList', 1],
  ] as const)
    game.tap((game.open('UNIVERSE_OPERATE_VIEW', person(8))[row].cellAt(place) as OperateItem).actionBtn);
  const [post] = Object.values(tables.UNIVERSE_JOB_FIG);
  // The three cases are a post held by nobody, by the player and by somebody else. Together they
  // yield two job requests and one operate request, the 8 that ends the list below.
  for (const holderId of [0, OWN_ROLE, 9]) {
    const holder = { postId: 1, holderId, holderName: '', holderServerId: 8 };
    game.tap(game.open('UNIVERSE_JOB_OPERATE_VIEW', holder, post as never).actionBtn);
  }
  // The order is that of the taps, so a button that sends the type of its neighbour shows up here.
  expect(game.sent(ID.CS_UNIVERSE_OPERATE).map(({ type }) => type)).toEqual([3, 5, 6, 7, 8]);
  expect(game.sent(ID.CS_UNIVERSE_JOB).map(({ type }) => type)).toEqual([1, 2]);
});

test('only the map on which the player is can be left from the hub', () => {
  tellMap(HEAVEN);
  const { pieceGrp2, pieceGrp3, pieceGrp10 } = game.open('UNIVERSE_MAIN_WIN');
  expect([pieceGrp3, pieceGrp2, pieceGrp10].map(({ leaveBtn }) => leaveBtn.visible)).toEqual([
    true,
    false,
    false,
  ]);
});

test('the hub tells of the palace when it comes, counts down to it, and forgets it afterwards', () => {
  // This replaces the game made before the test, since the palace alone is to be open and hours
  // have to pass in long frames.
  game = startPlay({ now: SATURDAY, frameTime: 1000, open: [FEATURE_ID.DEVILPALACE] });
  const hub = game.open('UNIVERSE_MAIN_WIN');
  const told = () => hub.pieceGrp9.statusLbl.text;
  const texts = [told()];
  // The waits add up from 18:00: 18:55 falls into the countdown, 19:05 into the opening and 20:05
  // after its end. The pattern allows minute 04 or 05, as 18:55 lies right on the border between
  // them.
  for (const minutes of [55, 10, 60]) {
    game.wait(minutes * 60_000);
    texts.push(told());
  }
  expect(texts).toEqual(['19:00 开启', expect.stringMatching(/^00:0[45]:\d\d 后开启$/), '进行中', '']);
  // The name on the rock leads there as well.
  const { x, y } = hub.pieceGrp9.toStage(100, 150);
  // The tap goes to a point of the stage, so the point inside the group is converted first.
  game.tapAt(x, y);
  game.wait(1000);
  expect(GameGlobal.viewer.getView('DEVIL_PALACE_ENTER_UI')).toBeDefined();
});

test('an answer at the gate counts once, however often it is tapped, and a paid choice is sent as a whole', () => {
  const step = (number: number) => game.reply(ID.SC_CARBON_FEISHENGATTRSRESULT, { step: number });
  step(1);
  const gate = game.open('UNIVERSE_SELECT_ATTR_VIEW');
  game.tap(gate.panelGrp.confirmBtn);
  game.frames(2);
  const { answerBtn } = gate.panelGrp.answerGrp1;
  game.tap(answerBtn);
  game.tap(answerBtn);
  // Two taps without a frame between them make one request. The first answer has id 2, and step 3
  // is shown below as one of five answered, so the step number is not itself the count of answers.
  expect(game.sent(ID.CS_CARBON_FEISHENGATTRS)).toEqual([{ id: 2, attr: 1 }]);
  step(3);
  game.frames();
  expect(gate.panelGrp.progressLbl.elements.map(({ text }) => text).join('')).toBe('已作答 1/5');
  gate.close();

  // Both halves share one game, so the progress of the first is cleared before the window opens
  // for the paid choice.
  carbon().resetUniverse();
  const again = game.open('UNIVERSE_SELECT_ATTR_VIEW', 3);
  game.tap(again.panelGrp.confirmBtn);
  for (const answer of [1, 2, 3, 4, 1] as const) {
    game.frames(2);
    game.tap(again.panelGrp[`answerGrp${answer}`].answerBtn);
  }
  game.frames(2);
  // Nothing may go out while answers are still being picked. Only the confirmation sends all five,
  // in the order in which they were given.
  expect(game.sent(ID.CS_UNIVERSE_ATTR_RESET)).toEqual([]);
  game.tap(again.panelGrp.confirmBtn);
  expect(game.sent(ID.CS_UNIVERSE_ATTR_RESET)).toEqual([{ vType: [1, 2, 3, 4, 1] }]);
});

// The flag speaks of the player and the type of the person sought, so a player who helps looks for
// somebody to be HELPED.
test.each([
  ['helped', true, ArenaConst.FIND_HELP.HELPED],
  ['asked for help', false, ArenaConst.FIND_HELP.HELPER],
])('somebody who is to be %s is sought by name', (_, isHelper, type) => {
  const window = game.open('FIND_HELP_VIEW', isHelper);
  window.nameInput.text = '云九';
  game.tap(window.yesBtn);
  expect(game.sent(ID.CS_UNIVERSE_FIND)).toEqual([{ type, name: '云九' }]);
});

test('whoever has won all levels and left is led to the questions, not to a level that does not exist', () => {
  // Level 10 is the last one, so going on by simply adding one would ask for a battle at level 11.
  game.reply(ID.SC_CARBON_FEISHENGRESULT, blank(dungeon.SC_CARBON_FEISHENGRESULT, { level: 10 }));
  game.tap(game.open('UNIVERSE_OPEN_VIEW').challengeBtn);
  expect(GameGlobal.viewer.getView('UNIVERSE_SELECT_ATTR_VIEW')).toBeDefined();
  expect(game.sent(ID.CS_CARBON_FEISHENGBATTLE)).toEqual([]);
});

test('nobody climbs while the heroes fight for one stage after the other', () => {
  battles().autoChallenge = true;
  game.tap(game.open('UNIVERSE_OPEN_VIEW').challengeBtn);
  // One tip and no dialog: the refusal has to come before the question whether to climb is even
  // put.
  expect([game.tips().length, GameGlobal.viewer.getView('DIALOG')]).toEqual([1, undefined]);
});

test('a request for help that waits stays in sight, and its window goes once somebody helps', () => {
  const window = game.open('TRIAL_BEHELP_VIEW');
  const answer = (state: number) => {
    const info = { state, endTime: now() + 60 };
    game.reply(ID.SC_UNIVERSE_HELP_INFO, blank(universe.SC_UNIVERSE_HELP_INFO, info));
    game.reply(ID.SC_SYS_ERROR, { kind: 1, code: 0, request: ID.CS_UNIVERSE_SEEK_HELP, args: [] });
    return window.stage !== null;
  };
  // Both states go to the same window, so the order matters: once it has left the stage, it could
  // no longer show that a waiting request keeps it open.
  expect([ArenaConst.TRIAL_HELP.ASKS, ArenaConst.TRIAL_HELP.HELPED].map(answer)).toEqual([true, false]);
});

test('a draw is asked for after its show, and not by a window that was closed', () => {
  game.reply(ID.SC_UNIVERSE_TURN, { drawId: 1, count: 50 });
  arena().turnInfo = { drawId: 1, count: 50 };
  const poor = game.open('UNIVERSE_TURN_VIEW');
  game.tap(poor.oneBtn);
  expect(game.tips()).toEqual(['天机签不足']);
  // The wait gives a delayed request time to show itself. Without it, the empty list below would
  // prove little.
  game.wait(3000);
  expect(game.sent(ID.CS_UNIVERSE_TURN_REWARD)).toEqual([]);
});

test('pages of those who ask for help come in turn, one at a time', () => {
  const asked = () => game.sent(ID.CS_UNIVERSE_GET_SEEKER).map(({ index }) => index);
  const window = game.open('TRIAL_HELP_VIEW');
  const players = [blank(universe.SC_UNIVERSE_SEEKER.players[0], { roleId: 8 })];
  game.reply(ID.SC_UNIVERSE_SEEKER, { players, pageCount: 3, page: 1 });
  for (let page = 0; page < 5; page++) {
    game.tap(window.changeBtn);
    game.tap(window.changeBtn);
    game.wait(4100);
  }
  // The first 1 is asked for by opening the window. The ten taps then add only five requests, as
  // the second tap of a round comes before the wait is over, and page 1 follows page 3.
  expect(asked()).toEqual([1, 3, 1, 2, 3, 1]);
});
