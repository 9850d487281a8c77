/** The contest across the servers: from a seat over matches and brackets to the champion, and what it pays. */
import { afterAll, beforeAll, describe, expect, test } from 'vitest';
import { ServerConst } from '#data/const/ServerConst';
import { GameClient } from '#tests/server/GameClient';
import { crossArena } from '../../server/arena/crossArena.ts';
import { type GameServer, startServer } from '../../server/GameServer.ts';

const ID = ServerConst.MESSAGE_ID;
const [NO_BETS_NOW, NOT_NOW, CANNOT_BE_CLAIMED, ALREADY_TAKEN] = [326, 4155, 4103, 4119];
const TICKET = 200_906;

describe('in a week', () => {
  let server: GameServer;
  let player: GameClient;
  // One server and one player serve all tests of this block, which go through the week in order:
  // the tickets, the seat and the bet of one test are what later ones build on. Run alone, a later
  // test would lack them.
  beforeAll(async () => {
    server = await startServer({ root: 'tests', log: () => {} });
    player = new GameClient(server);
    server.switches.clock({ weekday: 1, time: '10:30' });
    await player.enter('veteran', 8);
  });
  afterAll(() => server.close());

  const letters = () => player.state.mail.all.map(({ title }) => title);
  const bet = (questionId: number, choice: number, stake = 1) => ({
    infos: [{ questionId, choice, stake, result: -1, rewardFetched: false }],
  });

  test('a seat is won, and homage paid once a day', async () => {
    await player.send(ID.CS_CROSS_TESTMATCHPANEL, {});
    const { players } = await player.next(ID.SC_CROSS_TESTMATCHPANEL);
    // On Monday morning six of the eight seats are taken and the last two are free, which leaves
    // the player room to win two.
    expect(players.map(({ roleId }) => roleId > 0)).toEqual([
      true,
      true,
      true,
      true,
      true,
      true,
      false,
      false,
    ]);
    for (const pos of [8, 7]) {
      await player.send(ID.CS_CROSS_TESTCHALLEN, { pos });
      const { battleKey } = await player.next(ID.SC_BATTLE_DATA);
      // A fight has to be ended with the key that came with its data before the next one is begun.
      await player.send(ID.CS_BATTLE_END_RESULT, { result: 0, battleKey, round: 0, time: 0 });
      await player.next(ID.SC_BATTLE_RESULT);
    }
    await player.send(ID.CS_CROSS_TESTMATCHPANEL, {});
    const seats = (await player.next(ID.SC_CROSS_TESTMATCHPANEL)).players;
    // He won seat 8 first and seat 7 after it, yet 8 is empty again: whoever takes another seat
    // gives up the one he had.
    expect(seats.slice(6).map(({ roleId }) => roleId)).toEqual([player.state.id, 0]);
    // His own seat and a ninth one, which does not exist, are refused with the same code.
    expect(await player.refusal(ID.CS_CROSS_TESTCHALLEN, { pos: 7 })).toBe(4150);
    expect(await player.refusal(ID.CS_CROSS_TESTCHALLEN, { pos: 9 })).toBe(4150);

    // These two tickets are what the bets further down are paid with.
    expect(await player.gains(ID.CS_CROSS_REQUESTMOBAI, { type: 101 })).toContainEqual([TICKET, 2]);
    expect(await player.refusal(ID.CS_CROSS_REQUESTMOBAI, { type: 101 })).toBe(100);
  });

  test('whoever loses a seat hears of it at once, and by letter', async () => {
    const { heroes, id } = player.state;
    const { lineup } = heroes;
    // With all of them, the veteran is stronger than anybody else there.
    heroes.lineup = lineup.slice(0, 1);
    // Seats are kept by server within a contest, so the right one is that whose seats for server 8
    // name the player.
    const contest = Object.values(server.world.state.contests ?? {}).find(({ seats }) =>
      seats[8]?.includes(id),
    );
    // A copy, since the seats themselves change while the residents fight.
    const held = [...(contest?.seats[8] ?? [])];
    const act = crossArena.habits[0]?.act;
    // Residents act on their own account, and it is not certain when one of them goes for this
    // seat. They are driven by hand until the player has lost it; the bound only keeps a failure
    // from running forever.
    for (let i = 0; i < 5000 && contest?.seats[8]?.includes(id); i++)
      for (const resident of server.world.residentsOn(8).slice(0, 12)) act?.(resident);
    expect(letters()).toContain('擂台失守');
    // Nobody asked for this panel: it reaches the player because his seat has changed hands.
    const { players } = await player.next(ID.SC_CROSS_TESTMATCHPANEL);
    expect(players.map(({ roleId }) => roleId)).not.toContain(id);
    // The seat and the full lineup are given back, so that the player goes into the matches as if
    // he had not lost.
    if (contest) contest.seats[8] = held;
    heroes.lineup = lineup;
  });

  test('a bet takes its ticket once, and only at its time', async () => {
    const before = player.state.bag[TICKET] ?? 0;
    await player.send(ID.CS_CROSS_MATCHGUESS, bet(104, 0));
    await player.next(ID.SC_CROSS_MATCHGUESSINFO);
    // A second answer to the question already bet on, a stake of 5, a choice of 2, and question
    // 204. They are refused alike, and the count below shows that none of them took a ticket.
    for (const other of [bet(104, 1), bet(101, 0, 5), bet(101, 2), bet(204, 0)])
      expect(await player.refusal(ID.CS_CROSS_MATCHGUESS, other)).toBe(NO_BETS_NOW);
    expect(player.state.bag[TICKET]).toBe(before - 1);
    // The bet is not decided before the matches are over, so there is nothing to claim yet.
    expect(await player.refusal(ID.CS_CROSS_GETGUESSAWARD, { id: 104 })).toBe(CANNOT_BE_CLAIMED);
  });

  test('after the matches the best go on, and bets are decided', async () => {
    server.switches.clock({ weekday: 4, time: '21:00' });
    expect(await player.refusal(ID.CS_CROSS_MATCHGUESS, bet(204, 0))).toBe(NO_BETS_NOW);
    // Moving the clock past the end of the matches is enough to have them played, the letters sent
    // and the bets decided.
    server.switches.clock({ weekday: 4, time: '22:30' });
    expect(letters()).toEqual(expect.arrayContaining(['争霸海选奖励', '争霸晋级赛奖励']));
    await player.send(ID.CS_CROSS_MASSELECTEPANEL, {});
    const { players } = await player.next(ID.SC_CROSS_MASSELECTEPANEL);
    // After three rounds the first three on the list have a `countA` of 3 and a `countB` of 0.
    expect(players.map(({ rank, countA, countB }) => [rank, countA, countB])).toEqual([
      [1, 3, 0],
      [2, 3, 0],
      [3, 3, 0],
    ]);
    const { entries } = await player.next(ID.SC_CROSS_BTLRESULTMSG);
    expect(entries.map(({ round }) => round)).toEqual([1, 2, 3]);
    // Nobody meets the same one twice.
    const contests = Object.values(server.world.state.contests ?? {});
    const met = contests.flatMap(({ entrants }) => entrants.map(one => one.met ?? []));
    // A set drops repeated opponents, so it is smaller than its list only if two have met twice.
    expect(met.filter(others => new Set(others).size < others.length)).toEqual([]);
    // The first place may fall to another server, as the fights are not fixed. The bet on 104 is
    // won just when the first is from server 8, which its name begins with, and the result is then
    // 1, otherwise 0.
    const isFirst = players[0]?.name.startsWith('8服 ') ?? false;
    expect(player.state.crossGuesses.guesses).toMatchObject([{ questionId: 104, result: Number(isFirst) }]);
    const prize = await player.gains(ID.CS_CROSS_GETGUESSAWARD, { id: 104 });
    // A lost bet pays as well, 18 instead of 60, and can be claimed just as often: once.
    expect(prize).toContainEqual([1037, isFirst ? 60 : 18]);
    expect(await player.refusal(ID.CS_CROSS_GETGUESSAWARD, { id: 104 })).toBe(ALREADY_TAKEN);
  });

  test('all brackets play on the first evening of the final, and an open page hears of it', async () => {
    server.switches.clock({ weekday: 5, time: '19:00' });
    await player.send(ID.CS_CROSS_FINALMATCHPANEL, {});
    const { players } = await player.next(ID.SC_CROSS_FINALMATCHPANEL);
    // At 19:00 the brackets are set but nothing has been played. Taking this empty answer out of
    // the way also makes sure that the next one is news.
    expect((await player.next(ID.SC_CROSS_BTLRESULTMSG)).entries).toEqual([]);
    server.switches.clock({ time: '20:01' });
    // No request precedes this: the page opened an hour before is told of the games by the server.
    const { entries } = await player.next(ID.SC_CROSS_BTLRESULTMSG);
    // Entries name players but no bracket, so the bracket is looked up through the player on the
    // left.
    const groupOf = (id: number) => players.find(({ roleId }) => roleId === id)?.group;
    expect(new Set(entries.map(({ leftId }) => groupOf(leftId)))).toEqual(new Set([1, 2, 3]));
    expect(new Set(entries.map(({ round }) => round))).toEqual(new Set([1]));
  });

  test('each bracket has a champion, whose games can be seen again as they were', async () => {
    const [BEST_EIGHT, CHAMPION] = [70007, 10006];
    const { looks } = player.state;
    // The two looks are taken away first, so that owning them afterwards can only come from this
    // final.
    player.state.looks = { ...looks, owned: looks.owned.filter(id => id !== BEST_EIGHT && id !== CHAMPION) };
    server.switches.clock({ weekday: 7, time: '13:30' });
    await player.send(ID.CS_CROSS_FINALMATCHPANEL, {});
    const { players } = await player.next(ID.SC_CROSS_FINALMATCHPANEL);
    for (const group of [1, 2, 3]) {
      const ranks = players.filter(one => one.group === group).map(({ rank }) => rank);
      // Sorted, the ranks must be exactly 1 to 16: no gap, and no place given twice.
      expect(ranks.sort((a, b) => a - b)).toEqual(Array.from({ length: 16 }, (_, i) => i + 1));
    }
    // The player may have missed the brackets. Group and rank are then 0, and `isAmongBest` is
    // false because it asks for group 1.
    const { group = 0, rank = 0 } = players.find(({ roleId }) => roleId === player.state.id) ?? {};
    const isAmongBest = (places: number) => group === 1 && rank <= places;
    const { owned } = player.state.looks;
    expect([owned.includes(BEST_EIGHT), owned.includes(CHAMPION)]).toEqual([isAmongBest(8), isAmongBest(1)]);
    const { entries } = await player.next(ID.SC_CROSS_BTLRESULTMSG);
    // Sixteen players need four rounds, 16 to 8 to 4 to 2 to 1, so the last entry of round 4 ends
    // the contest of its bracket. Its left side must be the one ranked first.
    const final = entries.filter(({ round }) => round === 4).at(-1);
    const champion = players.find(({ roleId }) => roleId === final?.leftId);
    expect(champion?.rank).toBe(1);
    const letter = player.state.mail.all.find(({ title }) => title === '争霸总决赛奖励');
    // Groups count from 1 and the names from 0, so group 1 is 天榜. Without a place in the final
    // there is no letter to look at.
    if (letter)
      expect(letter.text).toContain(`总决赛${['天榜', '地榜', '人榜'][group - 1]}中位列第${rank}名`);
    await player.send(ID.CS_CROSS_LOOKBACKVIDEO, { id: final?.replayId ?? '' });
    const once = await player.next(ID.SC_BATTLE_DATA);
    await player.send(ID.CS_CROSS_LOOKBACKVIDEO, { id: final?.replayId ?? '' });
    // The key belongs to the single showing and differs; all else must be equal, or the fight
    // would have been fought anew instead of shown again.
    expect({ ...(await player.next(ID.SC_BATTLE_DATA)), battleKey: 0 }).toEqual({ ...once, battleKey: 0 });
    expect([once.attacker.roleId, player.state.battle.fought?.won]).toEqual([final?.leftId, true]);
    // No id, a negative one and one beyond all games are refused, and start no fight.
    for (const id of ['', '-1', '99999'])
      expect(await player.refusal(ID.CS_CROSS_LOOKBACKVIDEO, { id })).toBe(NOT_NOW);
  });
});
