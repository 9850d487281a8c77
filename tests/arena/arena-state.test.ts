/** What the arenas and the maps of many servers tell the client, and what it makes of that. */
import { beforeEach, describe, expect, test } from 'vitest';
import { MessageConst } from '#core/const/MessageConst';
import { arena } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { session } from '#core/session';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import { crossArena } from '#data/messages/arena/crossArena';
import { devilComes } from '#data/messages/arena/devilComes';
import { devilPalace } from '#data/messages/arena/devilPalace';
import { invasion } from '#data/messages/arena/invasion';
import { universe } from '#data/messages/arena/universe';
import { OWN_ROLE, startPlay } from '#tests/bench/play';
import { blank } from '#tests/records/blank';

const ID = ServerConst.MESSAGE_ID;
const { SC_UNIVERSE_DATA, SC_UNIVERSE_PLAYER_UPDATE } = universe;

let game: ReturnType<typeof startPlay>;
/**
 * Collects the pages to which the client wants to turn, so the tests can check the way without
 * opening windows.
 */
let pages: string[];
beforeEach(() => {
  game = startPlay({ open: [SystemConst.FEATURE_ID.CROSS_ARENA] });
  pages = [];
  GameGlobal.messager.addListener(MessageConst.CHANGE_MODULE, page => pages.push(page), pages);
});

describe('a bracket', () => {
  const [contestant] = crossArena.SC_CROSS_FINALMATCHPANEL.players;
  const [entry] = crossArena.SC_CROSS_BTLRESULTMSG.entries;
  // The left one is the winner of the game. The names carry the server in front, as those of the
  // contestants do.
  const won = (gameNumber: number, leftId: number, rightId: number, round = 1) =>
    blank(entry, {
      gameNumber,
      round,
      leftId,
      leftName: `1服 ${leftId}`,
      rightId,
      rightName: `1服 ${rightId}`,
    });

  // Expected is who has beaten 7 and who has beaten 8, in this order. Two victories are needed,
  // and a game is known by its number: the same number told again adds nothing.
  test.each([
    ['two games decide it', [won(1, 7, 8), won(2, 7, 8)], [undefined, 7]],
    ['a game each does not', [won(1, 7, 8), won(2, 8, 7)], [undefined, undefined]],
    ['the third one does', [won(1, 7, 8), won(2, 8, 7), won(3, 8, 7)], [8, undefined]],
    ['a game that is told twice counts once', [won(1, 7, 8), won(1, 7, 8)], [undefined, undefined]],
  ])('%s', (_, entries, beatenBy) => {
    // The contestants come before the results, since beatenBy is noted on the players of the
    // panel.
    const players = [7, 8].map(roleId => blank(contestant, { roleId, name: `1服 ${roleId}` }));
    game.reply(ID.SC_CROSS_FINALMATCHPANEL, { players });
    game.reply(ID.SC_CROSS_BTLRESULTMSG, { kind: 2, appendFlag: 0, entries });
    expect(arena().crossMatchPlayers.map(player => player.beatenBy)).toEqual(beatenBy);
  });

  test('of the own games, the last twenty are kept in their order', () => {
    // The rounds arrive backwards, from 25 to 1, so the order cannot simply be that of arrival.
    const entries = Array.from({ length: 25 }, (_, i) => won(1, OWN_ROLE, 8, 25 - i));
    // A game in which the player has no part. It has the highest round, and would push out another
    // one if it were not left aside.
    entries.push(blank(entry, { round: 26 }));
    game.reply(ID.SC_CROSS_BTLRESULTMSG, { kind: 1, appendFlag: 0, entries });
    const rounds = arena().crossMatchLogs[1]?.entries.map(({ round }) => round);
    // Of 25 own games the five oldest are dropped, which leaves the rounds 6 to 25, the oldest
    // first.
    expect(rounds).toEqual(Array.from({ length: 20 }, (_, i) => 6 + i));
  });
});

test('the contest waits for a player without a seat, and asks for the seats when they open', () => {
  // In this stage there is nothing to do for somebody without a seat.
  game.reply(ID.SC_CROSS_ACTSTATUS, { stageId: 1014, open: 1, time: 0 });
  expect([arena().crossState(), arena().hasCrossTodo()]).toEqual([0, false]);
  game.reply(ID.SC_CROSS_ACTSTATUS, { stageId: 1011, open: 1, time: 0 });
  // The news of the stage is enough to ask for the seats; no window has to be open.
  expect(game.sent(ID.CS_CROSS_TESTMATCHPANEL)).toEqual([{}]);
  // There is something to do as long as the player is not among the seats. The list that contains
  // him ends it.
  expect(arena().hasCrossTodo()).toBe(true);
  const [seat] = crossArena.SC_CROSS_TESTMATCHPANEL.players;
  game.reply(ID.SC_CROSS_TESTMATCHPANEL, { players: [blank(seat, { roleId: OWN_ROLE })] });
  expect(arena().hasCrossTodo()).toBe(false);
});

describe('on the maps', () => {
  const go = (mapId: number) => game.reply(ID.SC_UNIVERSE_DATA, blank(SC_UNIVERSE_DATA, { mapId }));
  // The server is 5 for all of them, which is the value that mapUnitValue returns for a known
  // unit.
  const units = (type: number, ...ids: number[]) =>
    game.reply(ID.SC_UNIVERSE_PLAYER_UPDATE, {
      type,
      units: ids.map(roleId => blank(SC_UNIVERSE_PLAYER_UPDATE.units[0], { roleId, serverId: 5 })),
    });

  test('the first news opens only an invasion, later ones every other map', () => {
    // The first 1001 is not followed, 1002 opens its window once although it is told twice, 0
    // opens none, and 1004 opens the cores.
    for (const map of [1001, 1002, 1002, 0, 1004]) go(map);
    expect(pages).toEqual(['UNIVERSE_WIN', 'PLANES_INVASION_MAP_VIEW']);
    // With the flag down, leaving the map may be told. The second 0 is no departure any more and
    // adds no tip.
    arena().mapLeftToastShown = false;
    go(0);
    go(0);
    expect(game.tips().filter(tip => tip === '你已离开此界')).toHaveLength(1);
  });

  test('players are told apart from the own figure, and forgotten on another map', () => {
    go(1001);
    // Type 1 replaces those who were known, while type 6 adds to them. So 32 joins 31, but the
    // later list with 33 leaves nobody else.
    units(1, 31, OWN_ROLE);
    units(6, 32);
    expect([arena().ownMapUnit?.roleId, Object.keys(arena().mapOthers)]).toEqual([OWN_ROLE, ['31', '32']]);
    // An unknown unit has the value 0 instead of an error.
    expect([arena().mapUnitValue(32), arena().mapUnitValue(33)]).toEqual([5, 0]);
    units(1, 33);
    expect(Object.keys(arena().mapOthers)).toEqual(['33']);
    // Moving to another map clears the own figure as well, until the new map tells it again.
    go(1002);
    expect([arena().ownMapUnit, arena().mapOthers]).toEqual([null, {}]);
  });

  test('around the devil the last ten players stand', () => {
    // The own figure is kept apart and takes none of the ten places. The others, 10 to 19, are
    // joined by 20 and 21, so the two oldest make room.
    units(4, 0, 10, 11, 12, 13, 14, 15, 16, 17, 18, 19, OWN_ROLE);
    units(5, 20, 21);
    expect(arena().devilComesPlayers.map(({ roleId }) => roleId)).toEqual([
      12, 13, 14, 15, 16, 17, 18, 19, 20, 21,
    ]);
    expect(arena().devilComesSelf?.roleId).toBe(OWN_ROLE);
  });

  test('an operation is answered by a tip, those with a pause only while it lasts', () => {
    go(1001);
    const answer = (type: number, result: number, seconds = 0) =>
      game.reply(ID.SC_UNIVERSE_TIP, { type, result, seconds });
    answer(3, 0);
    answer(5, 3);
    // The same refusal without any seconds left gives no tip: four answers, three tips. With 90
    // seconds the rest is written out as 00:01:30.
    answer(5, 8);
    answer(5, 8, 90);
    expect(game.tips()).toEqual([
      '论道付出6000修为，对方悟得3000修为',
      '今日次数已用完',
      '00:01:30后才能再次掠夺',
    ]);
  });

  test('an invader is led from the hub to the maps', () => {
    const { SC_ALIEN_INVASION_INFO } = invasion;
    // Without a map the news of the stay leads to the hub of the invasion; the news of a map then
    // chooses the window that belongs to it.
    game.reply(ID.SC_ALIEN_INVASION_INFO, blank(SC_ALIEN_INVASION_INFO, { centreId: 2 }));
    for (const mapId of [1004, 1001])
      game.reply(ID.SC_ALIEN_INVASION_MAP, { centreId: 2, mapId, stayEnd: 0 });
    expect(pages).toEqual(['ALIEN_INVASION_MAIN_VIEW', 'PLANES_INVASION_MAP_VIEW', 'UNIVERSE_WIN']);
  });
});

test('in the palace only units of the own map count', () => {
  const [unit] = devilPalace.SC_MAP_OTHERS_INFO.units;
  const here = (roleId: number) => blank(unit, { roleId, serverId: 3 });
  const heard: number[] = [];
  GameGlobal.messager.addListener(
    MessageConst.DEVIL_PALACE_OTHERS_ENTER_DATA,
    ({ roleId }) => heard.push(roleId),
    heard,
  );
  // The list is no arrival: 7 becomes known by it, but is not announced.
  game.reply(ID.SC_MAP_OTHERS_INFO, { mapId: 2, self: here(OWN_ROLE), units: [here(7)] });
  // The first is here already and stays silent, the second is new and is announced, the third
  // belongs to map 3 and is ignored. Its value therefore remains 0.
  for (const [mapId, role] of [
    [2, 7],
    [2, 8],
    [3, 9],
  ] as const)
    game.reply(ID.SC_MAP_OTHER_ENTER, { mapId, unit: here(role) });
  expect([heard, [7, 8, 9].map(role => arena().palaceUnitValue(role))]).toEqual([[8], [3, 3, 0]]);
});

test('a devil that has fallen is told once its state is known', () => {
  const fallen: number[] = [];
  GameGlobal.messager.addListener(MessageConst.DEVIL_COMES_BATTLE_END, boss => fallen.push(boss), fallen);
  const { SC_DEVIL_COMES_BOSSINFO, SC_DEVIL_COMES_DATAS } = devilComes;
  // Nothing is known of this devil yet, so its end is not told. Once its 9 points of life have
  // arrived, the same news tells it and sets them to 0.
  game.reply(ID.SC_DEVIL_COMES_BOSSINFO, blank(SC_DEVIL_COMES_BOSSINFO, { bossId: 4 }));
  game.reply(ID.SC_DEVIL_COMES_DATAS, blank(SC_DEVIL_COMES_DATAS, { bossId: 4, hp: 9 }));
  game.reply(ID.SC_DEVIL_COMES_BOSSINFO, blank(SC_DEVIL_COMES_BOSSINFO, { bossId: 4 }));
  expect([fallen, arena().devilComesInfo?.hp]).toEqual([[4], 0]);
});

test('questions for help come a moment later, and end with the game that has asked them', () => {
  const asked: unknown[][] = [];
  const { viewer } = GameGlobal;
  // Records the questions instead of showing them, which gives the test their arguments and with
  // them the function for refusing.
  viewer.show = ((...question: unknown[]) => void asked.push(question)) as typeof viewer.show;
  const peer = blank(universe.SC_UNIVERSE_ASSIGN_HELP, { roleId: 7, serverId: 8, name: '素衣问剑' });
  game.reply(ID.SC_UNIVERSE_ASSIGN_HELP, peer);
  game.wait(2000);
  // The sixth argument is what happens on refusal. The empty default lets the comparison below
  // fail plainly when nothing has been asked, instead of an error while unpacking.
  const [[window, text, , , , refuse] = []] = asked;
  expect([window, text]).toEqual(['TRIAL_HELPSURE_ALERT', '8服的素衣问剑向你求助，是否助其渡过飞升试炼？']);
  (refuse as () => void)();
  expect(game.sent(ID.CS_UNIVERSE_HELP)).toEqual([{ type: 3, peerRid: 7 }]);
  game.reply(ID.SC_UNIVERSE_ASSIGN_BEHELP, peer);
  // The second question is still waiting for its moment when the session ends. The wait is longer
  // than the one that was enough before, so a question that had survived would show up.
  session.end();
  game.wait(3000);
  expect(asked).toHaveLength(1);
});
