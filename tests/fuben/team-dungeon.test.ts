/** The dungeon for teams: rooms that residents join, battles of all members' heroes, and the way from level to level. */
import { beforeEach, describe, expect, test } from 'vitest';
import { battles, carbon, carbonCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { CarbonConst } from '#data/const/CarbonConst';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import type { TeamLeaderItemRender } from '#game/view/fuben/team/TeamLeaderItemRender';
import { linksIn, readLink } from '#rules/chat/links';
import { windows } from '#tests/bench/gameWindows';
import { startInWorld } from '#tests/bench/inWorld';
import { OWN_ROLE, startPlay } from '#tests/bench/play';
import { clockTime } from '#tests/bench/when';
import { coinsIn } from '#tests/records/coinsIn';
import { AnyPlayer, anotherVeteran } from '#tests/server/AnyPlayer';
import { GameClient } from '#tests/server/GameClient';
import { serveVeteran } from '#tests/server/serveVeteran';
import { playTogether } from '#tests/server/together';
import type { Replies } from '../../data/messages/Messages.ts';
import { roomOf } from '../../server/fuben/TeamRooms.ts';
import type { Role } from '../../server/world/Role.ts';

const ID = ServerConst.MESSAGE_ID;
/**
 * Kinds of CS_ASK_TEAM_FUBEN_INFO. They overlap with the kinds of the other request below: 4 is
 * LIST here and START there, so a constant has its meaning only in its own message.
 */
const [OPEN, JOIN, ANY, LIST] = [1, 2, 3, 4];
const [HERO, REMOVE, START, LEAVE] = [1, 3, 4, 5];

// These tests share one server and one veteran and run in the order they stand in. The friend
// created in one is sought by name in the next, and the sweep counts on the victories fought for
// before it, so a test moved or run alone finds another state.
describe('the server', async () => {
  const { server, player } = await serveVeteran();
  let role: Role;

  role = server.world.rolesOf('veteran')[0] as Role;

  // With its defaults it names level 3 of chapter 4, the level whose victory the first test
  // expects to see recorded. Room 0 goes with the kinds that name no room; JOIN has to give a
  // number.
  const ask = (kind: number, chapter = 4, chapterLevel = 3, room = 0) =>
    player.send(ID.CS_ASK_TEAM_FUBEN_INFO, { chapter, chapterLevel, kind, room });
  // What the three arguments mean depends on the kind: HERO takes a hero and a slot in the first
  // two, REMOVE takes a place in the third, START and LEAVE leave all at 0.
  const act = (room: number, kind: number, arg1 = 0, arg2 = 0, arg3 = 0) =>
    player.send(ID.CS_TEAM_FUBEN_OPERATION, { room, kind, arg1, arg2, arg3 });
  // Sends the same request as ask, but gives back the code with which the server turns it down.
  const refused = (kind: number, chapter: number, chapterLevel: number, room = 0) =>
    player.refusal(ID.CS_ASK_TEAM_FUBEN_INFO, { chapter, chapterLevel, kind, room });
  const actRefused = (room: number, kind: number, arg1 = 0, arg2 = 0, arg3 = 0) =>
    player.refusal(ID.CS_TEAM_FUBEN_OPERATION, { room, kind, arg1, arg2, arg3 });
  const state = () => player.next(ID.SC_TEAM_FUBEN_STATE_INFO);
  /** Time passes, and with it residents come and go. */
  const pass = async () => {
    // The clock goes on by three seconds, and settling the agenda then does what has fallen due.
    // The list is asked for merely to have an answer to wait for: once it is there, callers look
    // through the replies for what the step has brought.
    server.world.clock.set({ time: clockTime(server.world.clock.now + 3000) });
    server.world.agenda.settle();
    await ask(LIST);
    await player.next(ID.SC_TEAM_FUBEN_LIST_INFO);
  };
  const untilFull = async () => {
    // Forty steps of three seconds are two minutes on the server's clock. If the room is not full
    // by then, the error below ends the test instead of an endless wait.
    for (let step = 0; step < 40; step++) {
      await pass();
      // Looks back through all replies for the latest state, since one step may bring several
      // states or none.
      const last = player.replies.findLast(({ id }) => id === ID.SC_TEAM_FUBEN_STATE_INFO);
      const room = last?.record as Replies[typeof ID.SC_TEAM_FUBEN_STATE_INFO] | undefined;
      if (room?.members.length === 3) return room.members;
    }
    throw new Error('Nobody has come');
  };

  test('a room fills with residents, all fight, and the next level opens', async () => {
    await ask(OPEN);
    const { room } = await state();
    const members = await untilFull();
    // The leader stands first among the members; the resident who leads a team is found at the
    // same place further down.
    expect(members[0]?.roleId).toBe(role.state.id);

    await act(room, START);
    const { attacker, battleKey } = await player.next(ID.SC_BATTLE_DATA);
    // Three members with two heroes each fill the positions 1 to 6. Sorting as text, as sort does
    // by default, is enough for single digits.
    expect(attacker.waves[0]?.heros.map(({ pos }) => pos).sort()).toEqual([1, 2, 3, 4, 5, 6]);
    // The result 0 reports a victory. The key has to be the one that came with the battle data, as
    // it ties the report to this battle.
    await player.send(ID.CS_BATTLE_END_RESULT, { result: 0, battleKey, round: 0, time: 0 });
    // The counter goes down with a victory: of three for the day, two are left. Progress names
    // level 3, which has just been won, while the room already stands at level 4.
    expect(await player.next(ID.SC_TEAM_FUBEN_BASE_INFO)).toMatchObject({ chapter: 4, level: 3, counter: 2 });
    expect(await state()).toMatchObject({ state: 1, chapter: 4, chapterLevel: 4 });
    expect((await player.next(ID.SC_BATTLE_RESULT)).rewards.length).toBeGreaterThan(3);

    // The places of REMOVE are told by its third argument: 1 is refused and 2 takes a member out,
    // which leaves two of three.
    expect(await actRefused(room, REMOVE, 0, 0, 1)).toBe(4155);
    await act(room, REMOVE, 0, 0, 2);
    expect((await state()).members).toHaveLength(2);
    await act(room, LEAVE);
    expect(await state()).toMatchObject({ state: 0 });
  });

  test('players change their own heroes only, each of whom stands once', async () => {
    await ask(OPEN);
    const { room } = await state();
    const { heroes } = await player.next(ID.SC_TEAM_FUBEN_ROOM_INFO);
    const [front = 0, behind = 0] = heroes.map(({ heroId }) => heroId);
    // Asking for a hero who already stands in the other slot swaps the two: [front, behind]
    // becomes [behind, front], and neither is there twice.
    await act(room, HERO, behind, 1);
    const changed = await player.next(ID.SC_TEAM_FUBEN_ROOM_INFO);
    expect(changed.heroes.map(({ heroId }) => heroId)).toEqual([behind, front]);
    // After the swap front is already in slot 2, so putting him there again is refused. Hero 1 is
    // the case of a hero who is not the player's own.
    for (const [hero, slot] of [
      [front, 2],
      [1, 1],
    ] as const) {
      expect(await actRefused(room, HERO, hero, slot)).toBe(4112);
    }
    await act(room, LEAVE);
    // Waits for the news of having left, so that the next test begins outside the room.
    await state();
  });

  test('teams of a level are there to be joined; levels further on are not', async () => {
    await ask(LIST, 2, 5);
    const { teams } = await player.next(ID.SC_TEAM_FUBEN_LIST_INFO);
    expect(teams.length).toBeGreaterThan(0);
    await ask(JOIN, 2, 5, teams[0]?.room);
    const { members, room } = await state();
    // Whoever joins is put at the end of the members. He does not lead, which is why START is
    // refused right after.
    expect(members.at(-1)?.roleId).toBe(role.state.id);
    expect(await actRefused(room, START)).toBe(4155);
    await act(room, LEAVE);
    await state();
    // Two refusals with codes of their own: 4155 for a level that the player has not come to, 4156
    // for a room that does not exist.
    expect(await refused(ANY, 9, 9)).toBe(4155);
    expect(await refused(JOIN, 2, 5, 9_999)).toBe(4156);
  });

  test('the eleventh chapter follows the tenth', async () => {
    // A copy is needed here, because the next line changes the very object that the server works
    // with. It is put back at the end, for the tests that follow count on the veteran's real
    // progress.
    const before = { ...role.state.team };
    Object.assign(role.state.team, { chapter: 10, level: 10 });
    await ask(OPEN, 11, 1);
    // Renamed while unpacking, since state is already the helper that waits for the message.
    const { room, state: isIn } = await state();
    expect(isIn).toBe(1);
    await act(room, LEAVE);
    await state();
    Object.assign(role.state.team, before);
  });

  test('players fight the same battle, and the next one leads when the leader leaves', async () => {
    const friend = new GameClient(server);
    // The steps have to come in this order: login, then a role, then entering the world with it.
    // The feature is put on the role's list by hand, so that he need not earn it first.
    await friend.login('friend', 8);
    await friend.send(ID.CS_CREATE_ROLE, { name: '萧炎', sex: 1, camp: 1, zhenying: 1 });
    await friend.next(ID.SC_CREATE_ROLE);
    await friend.enter('friend', 8);
    friend.state.features.open.push(SystemConst.FEATURE_ID.TEAM_FUBEN);
    // The first level of all, because the friend is new and has no progress that would let him
    // join further on.
    await ask(OPEN, 1, 1);
    const { room } = await state();
    const request = { chapter: 1, chapterLevel: 1, kind: JOIN, room };
    await friend.send(ID.CS_ASK_TEAM_FUBEN_INFO, request);
    expect((await state()).members).toHaveLength(2);

    await act(room, START);
    // Within this test the name hides the imported battles(). The same seed and the same attackers
    // for both clients mean that both see the same course of the battle.
    const battles = [await player.next(ID.SC_BATTLE_DATA), await friend.next(ID.SC_BATTLE_DATA)];
    expect(battles[0]?.seed).toBe(battles[1]?.seed);
    expect(battles[0]?.attacker).toEqual(battles[1]?.attacker);
    for (const [i, client] of [player, friend].entries()) {
      // Each client reports with the key from its own battle data and is rewarded for itself.
      const end = { result: 0, battleKey: battles[i]?.battleKey ?? 0, round: 0, time: 0 };
      await client.send(ID.CS_BATTLE_END_RESULT, end);
      expect((await client.next(ID.SC_BATTLE_RESULT)).rewards.length).toBeGreaterThan(0);
    }
    // The friend has now come as far, and so the team goes on.
    expect(friend.state.team).toMatchObject({ chapter: 1, level: 1 });
    await act(room, LEAVE);
    // A member who does not lead is refused START, so a battle that begins shows that the friend
    // has taken over the lead.
    await friend.send(ID.CS_TEAM_FUBEN_OPERATION, { room, kind: START, arg1: 0, arg2: 0, arg3: 0 });
    expect((await friend.next(ID.SC_BATTLE_DATA)).attacker.roleId).toBe(friend.state.id);
    // He closes his line without leaving the team. The next test finds him still in this room.
    friend.close();
  });

  test('whose line is lost has his place in the team for a minute', async () => {
    // Reads the newest state from the log of replies, as pass may have brought several that nobody
    // waited for.
    const latest = () =>
      player.replies.findLast(({ id }) => id === ID.SC_TEAM_FUBEN_STATE_INFO)
        ?.record as Replies[typeof ID.SC_TEAM_FUBEN_STATE_INFO];
    await ask(OPEN, 1, 1);
    await pass();
    const { room } = latest();
    const friend = server.world.rolesOf('friend')[0] as Role;
    // Acts for the friend's role directly in the world, without a client of his own.
    const line = new AnyPlayer(server.world, friend);
    // He is still in the last one.
    const { room: last = 0 } = line.told(ID.SC_TEAM_FUBEN_STATE_INFO).at(-1) ?? {};
    // He has to leave the old room before he asks to join the new one. Only then is the line cut,
    // so that he is a member without a line.
    line.ask(ID.CS_TEAM_FUBEN_OPERATION, { room: last, kind: LEAVE, arg1: 0, arg2: 0, arg3: 0 });
    line.ask(ID.CS_ASK_TEAM_FUBEN_INFO, { chapter: 1, chapterLevel: 1, kind: JOIN, room });
    line.leave();
    const isThere = async () => {
      await pass();
      return latest().members.some(({ roleId }) => roleId === friend.state.id);
    };
    // Each look costs three seconds. Five of them make 15 seconds, in which his place is kept;
    // with the 25 steps after them and the last look it is 93 seconds, which is past the minute.
    for (let i = 0; i < 5; i++) expect(await isThere()).toBe(true);
    for (let i = 0; i < 25; i++) await pass();
    expect(await isThere()).toBe(false);
    await act(room, LEAVE);
    // Other states of the room may come before the one that tells of leaving, so the wait goes on
    // until state 0 is there.
    while ((await state()).state !== 0);
  });

  test('players go on together after their first victory, and whoever was away as it began has won as well', () => {
    const { world } = server;
    const leader = anotherVeteran(world, '甲一');
    const slow = anotherVeteran(world, '乙二');
    const absent = anotherVeteran(world, '丙三');
    const level = { chapter: 4, chapterLevel: 3 };
    leader.ask(ID.CS_ASK_TEAM_FUBEN_INFO, { ...level, kind: OPEN, room: 0 });
    const { room = 0 } = leader.told(ID.SC_TEAM_FUBEN_STATE_INFO)[0] ?? {};
    for (const one of [slow, absent]) one.ask(ID.CS_ASK_TEAM_FUBEN_INFO, { ...level, kind: JOIN, room });
    // Gives undefined when the battle begins and the code when it is refused; the expectations
    // below rely on both.
    const begin = () =>
      leader.ask(ID.CS_TEAM_FUBEN_OPERATION, { room, kind: START, arg1: 0, arg2: 0, arg3: 0 });
    // Reports a victory for one member and gives the number of his rewards, or 0 if no result
    // came. Setting the beginning to 0 makes the battle old enough to be ended, and is skipped for
    // a role with no battle at hand.
    const finish = (one: AnyPlayer) => {
      const { fought, lastKey: battleKey } = one.role.state.battle;
      // Long enough for all to have seen it.
      if (fought) fought.begun = 0;
      one.ask(ID.CS_BATTLE_END_RESULT, { result: 0, battleKey, round: 0, time: 0 });
      return one.told(ID.SC_BATTLE_RESULT)[0]?.rewards.length ?? 0;
    };
    // His line goes before the battle begins, but he stays a member. That is why he shares in the
    // victory once he is back.
    absent.leave();
    expect(begin()).toBeUndefined();
    const rewards = finish(leader);
    expect(rewards).toBeGreaterThan(3);
    // An array has to match in length too, so exactly one state has come: the room moves on as
    // soon as the leader is done, without waiting for the others.
    expect(leader.told(ID.SC_TEAM_FUBEN_STATE_INFO)).toMatchObject([{ ...level, chapterLevel: 4 }]);
    // Nobody is torn out of the battle that he watches.
    expect(begin()).toBe(4158);
    expect(finish(slow)).toBe(rewards);
    absent.enter();
    finish(absent);
    // All three have level 3 recorded, the absent one included, and none of them is held back at
    // the level before.
    for (const { role: one } of [leader, slow, absent])
      expect(one.state.team).toMatchObject({ chapter: 4, level: 3 });
    // Now that nobody is in the battle any more, the request refused above with 4158 is accepted.
    expect(begin()).toBeUndefined();
    for (const one of [leader, slow, absent]) {
      finish(one);
      one.ask(ID.CS_TEAM_FUBEN_OPERATION, { room, kind: LEAVE, arg1: 0, arg2: 0, arg3: 0 });
    }
  });

  test('a sweep takes all victories that are left of the day', async () => {
    // The two victories are those of the first test and of the one with the friend, so the sweep
    // has one left to pay for.
    const [[, coins] = []] = await player.gains(ID.CS_ONE_KEY_PASS_TEAM_INFO, {});
    // Two of the three have been fought for above.
    expect(coins).toBe(coinsIn(player, 20 + 16));
    // The sweep has used up the day, and a second one is refused.
    expect(await player.refusal(ID.CS_ONE_KEY_PASS_TEAM_INFO, {})).toBe(100);
  });

  test('residents lead on only while a player gains by it', async () => {
    // Remembers where the log stands, so that the states and battles of earlier tests do not
    // count. The test needs the sweep before it, after which a victory brings the player nothing
    // more.
    const since = player.replies.length;
    await ask(ANY, 1, 1);
    const toldOf = (what: number) => player.replies.slice(since).filter(({ id }) => id === what);
    const leader = () => {
      const room = toldOf(ID.SC_TEAM_FUBEN_STATE_INFO).at(-1)?.record;
      return (room as Replies[typeof ID.SC_TEAM_FUBEN_STATE_INFO] | undefined)?.members[0]?.roleId;
    };
    // Up to 60 steps, which are three minutes of the clock, until the lead has come to the player.
    // No battle may have begun on the way there.
    for (let i = 0; i < 60 && leader() !== role.state.id; i++) await pass();
    expect(leader()).toBe(role.state.id);
    expect(toldOf(ID.SC_BATTLE_DATA)).toEqual([]);
  });
});

describe('the windows', () => {
  let game: ReturnType<typeof startPlay>;
  beforeEach(() => {
    game = startPlay({ open: [SystemConst.FEATURE_ID.TEAM_FUBEN] });
    // Level 2 of chapter 4 is the last one passed, so the windows offer level 3 as the next one.
    game.reply(ID.SC_TEAM_FUBEN_BASE_INFO, { chapter: 4, level: 2, action: 0, counter: 3 });
  });
  // Tells the client of a team of two. The room follows from the state: 7 while the team exists
  // and 0 when it has ended. The tier given is that of the second member; the leader has 2
  // throughout.
  const tellTeam = (state: number, leader = OWN_ROLE, tier = 2, chapter = 4, name = '叶凡') =>
    game.reply(ID.SC_TEAM_FUBEN_STATE_INFO, {
      state,
      chapter,
      chapterLevel: 3,
      room: state * 7,
      members: [
        { roleId: leader, name, tier: 2 },
        { roleId: 9, name: '云游', tier },
      ],
    });

  test('a team brings its windows, and takes the room away when it ends', () => {
    tellTeam(1);
    const { viewer } = GameGlobal;
    expect(viewer.history().slice(-3)).toEqual([
      'TEAM_FUBEN_MAIN_WIN',
      'TEAM_FUBEN_WIN',
      'TEAM_FUBEN_ROOM_UI',
    ]);
    game.frames(2);
    // The same news comes twice before the end, as any change in a team may bring it. The room
    // still has to close, and the wait gives it time to.
    tellTeam(1);
    tellTeam(0);
    game.wait(1100);
    expect(viewer.getView('TEAM_FUBEN_ROOM_UI')).toBeUndefined();
    expect(carbon().teamChapter).toBe(0);
  });

  // Each row gives the leader, the second member's tier, the chapter, whether no battle is
  // running, and the tip expected. With null the request has to go out and no tip may show; with a
  // tip no request may go out.
  test.each([
    ['the leader begins', OWN_ROLE, 2, 4, true, null],
    ['others wait for the leader', 9, 2, 4, true, '请等待队长开始挑战'],
    ['not during another battle', OWN_ROLE, 2, 4, false, '战斗进行中，请稍后再试'],
    ['high chapters need all members', OWN_ROLE, 1, 12, true, '云游尚未开启高阶章节，无法出战'],
  ] as const)('%s', (_, leader, tier, chapter, isIdle, tip) => {
    tellTeam(1, leader, tier, chapter);
    battles().isIdleBattle = isIdle;
    const room = GameGlobal.viewer.getView('TEAM_FUBEN_ROOM_UI');
    game.frames(2);
    if (room) game.tap(room.startBtn);
    const starts = game.sent(ID.CS_TEAM_FUBEN_OPERATION).filter(({ kind }) => kind === START);
    expect([starts.length, game.tips()]).toEqual(tip ? [0, [tip]] : [1, []]);
  });

  test('an invitation in the chat leads into the room, whatever the leader is called', () => {
    tellTeam(1, 9, 2, 4, '云 游');
    game.frames(2);
    const room = GameGlobal.viewer.getView('TEAM_FUBEN_ROOM_UI');
    // The second tap has to do nothing: one line goes to the chat and the rest is empty.
    for (let taps = 0; taps < 2; taps++) if (room) game.tap(room.recruitBtn);
    const [line, ...more] = game.sent(ID.CS_CHAT);
    const [link] = linksIn(line?.content ?? '');
    // The link carries chapter 4, level 3, room 7 and leader 9. The space in the leader's name
    // appears as a dot in the text, and the link can still be read.
    expect([readLink(link?.href ?? '')?.params, more]).toEqual([[4, 3, 7, 9], []]);
    expect(link?.text).toContain('云·游的队伍');
  });

  test('a cleared tenth chapter leads to the next one as soon as that is open', () => {
    const record = { chapter: 10, level: 10, action: 0, counter: 3 };
    game.reply(ID.SC_TEAM_FUBEN_BASE_INFO, record);
    const view = game.open('TEAM_FUBEN_MAIN_WIN');
    // Without the second feature the record stays at chapter 10. Once both are open it turns to
    // chapter 11 with level 0, which means that nothing of it has been passed.
    expect(carbon().progressRecord).toEqual(record);
    const { TEAM_FUBEN, TEAM_FUBEN_UP } = SystemConst.FEATURE_ID;
    game.reply(ID.SC_SYSTEM_OPEN_LIST, { ids: [TEAM_FUBEN, TEAM_FUBEN_UP] });
    game.frames(2);
    expect(carbon().progressRecord).toMatchObject({ chapter: 11, level: 0 });
    view.close();
  });

  test('the next level is chosen, and locked ones can not be', () => {
    const view = game.open('TEAM_FUBEN_WIN', 4);
    game.frames(2);
    const { levelList } = view.levelScroller;
    // The index counts from 0, so 2 is level 3, the one after the level passed. Index 5 would be
    // level 6, which is locked, and the list goes back to where it was.
    expect(levelList.selectedIndex).toBe(2);
    levelList.selectedIndex = 5;
    // The change is told by hand, as a tap on the list would do it.
    levelList.emit('change');
    expect(levelList.selectedIndex).toBe(2);
    game.tap(view.createBtn);
    expect(game.sent(ID.CS_ASK_TEAM_FUBEN_INFO).at(-1)).toEqual({
      chapter: 4,
      chapterLevel: 3,
      kind: OPEN,
      room: 0,
    });
  });
});

test('residents of a room get no hastier by those who come and go', () => {
  const { players, world } = playTogether(2, { weekday: 3, time: '10:00' });
  const [leader, guest] = players as [AnyPlayer, AnyPlayer];
  const level = { chapter: 1, chapterLevel: 1 };
  leader.ask(ID.CS_ASK_TEAM_FUBEN_INFO, { ...level, kind: OPEN, room: 0 });
  const room = roomOf(leader.role)?.id ?? 0;
  // Nine guests in a row must leave a single entry in the agenda. If every arrival added one,
  // residents would stir more often the more people came and went.
  for (let times = 0; times < 9; times++) {
    guest.ask(ID.CS_ASK_TEAM_FUBEN_INFO, { ...level, kind: JOIN, room });
    guest.ask(ID.CS_TEAM_FUBEN_OPERATION, { room, kind: LEAVE, arg1: 0, arg2: 0, arg3: 0 });
  }
  expect(world.state.dues.filter(({ kind }) => kind === 'teamStirs')).toHaveLength(1);
});

test('the leader sends away whom he taps, but on a slow line nobody for another who has just left', async () => {
  // News take 700 ms on the line, so a tap is answered for a room that may have changed in the
  // meantime.
  const { game, role, settle, world } = await startInWorld({ windows, delay: 700, frameTime: 100 });
  /** News are on their way for a while. */
  const pass = async () => {
    // One second is longer than the delay of 700 ms, so what was sent before the wait arrives
    // within it.
    game.wait(1000);
    await settle();
  };
  carbonCtrl().joinTeam(1, 1, CarbonConst.TEAM_JOIN.OPEN);
  await pass();
  const room = carbon().teamState?.room ?? 0;
  const [second, third] = ['乙二', '丙三'].map(name => anotherVeteran(world, name)) as [AnyPlayer, AnyPlayer];
  for (const one of [second, third])
    one.ask(ID.CS_ASK_TEAM_FUBEN_INFO, { chapter: 1, chapterLevel: 1, kind: JOIN, room });
  await pass();
  const sendAwaySecond = () => {
    // Cell 0 is the leader, so cell 1 is whoever stands second as the player sees it at that
    // moment.
    const cell = GameGlobal.viewer.getView('TEAM_FUBEN_ROOM_UI')?.memberList.cellAt(1);
    game.tap((cell as TeamLeaderItemRender).removeBtn);
  };
  sendAwaySecond();
  // This reaches the world at once, while the tap is still on its way. When it arrives, the third
  // player has moved up to the second place, and he must not be sent away in the other's stead.
  second.ask(ID.CS_TEAM_FUBEN_OPERATION, { room, kind: LEAVE, arg1: 0, arg2: 0, arg3: 0 });
  await pass();
  expect(roomOf(third.role)).toBe(roomOf(role));
  expect(game.tips()).toContain('晚了一步，换一个目标吧');
  // The window has caught up by now, and the same cell shows the third player. This time he is the
  // one who was meant.
  sendAwaySecond();
  await pass();
  expect(roomOf(third.role)).toBeUndefined();
});

test('whoever looks at a profile as the leader begins is back in the room after the battle, and at no other profile', async () => {
  const { game, role, settle, world } = await startInWorld({ windows, frameTime: 100 });
  const { viewer } = GameGlobal;
  const leader = anotherVeteran(world, '甲一');
  leader.ask(ID.CS_ASK_TEAM_FUBEN_INFO, { chapter: 4, chapterLevel: 3, kind: OPEN, room: 0 });
  const room = roomOf(leader.role)?.id ?? 0;
  carbonCtrl().joinTeam(4, 3, CarbonConst.TEAM_JOIN.ROOM, room);
  await settle();
  // The profile lies over the room when the battle begins, so there are two windows that could
  // come back afterwards.
  viewer.open('PERSONAL_NEW_VIEW', leader.role.state.id, false, 8);
  await settle();
  leader.ask(ID.CS_TEAM_FUBEN_OPERATION, { room, kind: START, arg1: 0, arg2: 0, arg3: 0 });
  await settle();
  expect(role.state.battle.fought).not.toBeNull();
  // Skips the battle as soon as its window allows it, and gives up after 60 rounds. The
  // expectation below then fails rather than the test hanging.
  for (let i = 0; i < 60 && !battles().isIdleBattle; i++) {
    game.wait(2000);
    await settle();
    viewer.getView('BATTLE_UI')?.onSkipTap();
  }
  const isOpen = (id: 'PERSONAL_NEW_VIEW' | 'TEAM_FUBEN_ROOM_UI') => viewer.getView(id) !== undefined;
  expect([isOpen('TEAM_FUBEN_ROOM_UI'), isOpen('PERSONAL_NEW_VIEW')]).toEqual([true, false]);
});
