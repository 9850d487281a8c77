/** The sky arena: points and military ranks for victories, and how rises are celebrated. */
import { describe, expect, test } from 'vitest';
import { GameGlobal } from '#core/GameGlobal';
import { RankConst } from '#data/const/RankConst';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import { skyArena as messages } from '#data/messages/arena/skyArena';
import { startPlay } from '#tests/bench/play';
import { blank } from '#tests/records/blank';
import { serveVeteran } from '#tests/server/serveVeteran';
import { readRow } from '../../server/world/TableRows.ts';

const ID = ServerConst.MESSAGE_ID;
/**
 * An item, and the two codes with which the server refuses.
 */
const [JADE, NONE_LEFT, CANNOT_BE_FOUGHT] = [1001, 100, 4150];

// One server and one player serve all tests of this block, and they build on each other: rivals
// that were fought stay fought, and the last tests move the clock. Their order matters.
describe('the server', async () => {
  const { server, player } = await serveVeteran();

  test('a victory brings points and at last a rank, and each opponent is fought once', async () => {
    // This is the server's own state and no copy, so what is written to it counts for the next
    // request.
    const { skyArena } = player.state;
    const [rival] = skyArena.rivals;
    const id = rival?.role ?? 0;
    // Set so that a single victory is enough for the next rank: he reaches rank 2 and has 25
    // points left there.
    Object.assign(skyArena, { rank: 1, points: 50, streak: 1 });
    await player.send(ID.CS_ARENA_CHALLENGE, { id });
    const { battleKey } = await player.next(ID.SC_BATTLE_DATA);
    // The end of a fight has to name the battleKey that came with its data. A result of 0 reports
    // a victory.
    await player.send(ID.CS_BATTLE_END_RESULT, { result: 0, battleKey, round: 0, time: 0 });
    const told = await player.next(ID.SC_ARENA_PANELINFO);
    expect([told.rank, told.points]).toEqual([2, 25]);
    // State 2 marks an opponent who was fought; a second challenge to the same id is refused
    // below.
    expect(told.opponents.find(({ roleId }) => roleId === id)?.challengeState).toBe(2);
    const { rewards } = await player.next(ID.SC_BATTLE_RESULT);
    expect(rewards.slice(0, 3).map(({ itemId, count }) => [itemId, count])).toEqual([
      [0, 35],
      [-2, 30],
      [-1, 5],
    ]);
    expect(await player.refusal(ID.CS_ARENA_CHALLENGE, { id })).toBe(CANNOT_BE_FOUGHT);
  });

  test('a defeat ends the row of victories', async () => {
    const { skyArena } = player.state;
    skyArena.streak = 3;
    // The second rival, because the first was already fought in the test before.
    await player.send(ID.CS_ARENA_CHALLENGE, { id: skyArena.rivals[1]?.role ?? 0 });
    const { battleKey } = await player.next(ID.SC_BATTLE_DATA);
    // The server has noted an outcome of its own for the fight. It is turned into a defeat here,
    // and the report agrees with a result of 1.
    Object.assign(player.state.battle.fought ?? {}, { won: false });
    await player.send(ID.CS_BATTLE_END_RESULT, { result: 1, battleKey, round: 0, time: 0 });
    await player.next(ID.SC_BATTLE_RESULT);
    expect(player.state.skyArena.streak).toBe(0);
  });

  test('five challenges are sold a day, and other opponents whenever they are paid', async () => {
    const jade = () => player.state.bag[JADE] ?? 0;
    const before = jade();
    // All five are bought at once, so one more must be refused.
    await player.send(ID.CS_ARENA_BUYTIMES, { times: 5 });
    // Waiting for this answer makes sure that the purchase is done before the next request.
    await player.next(ID.SC_PLAYER_ATTR);
    expect(await player.refusal(ID.CS_ARENA_BUYTIMES, { times: 1 })).toBe(NONE_LEFT);
    const old = player.state.skyArena.rivals.map(({ role }) => role);
    await player.send(ID.CS_ARENA_REFRESHLIST, {});
    const { opponents } = await player.next(ID.SC_ARENA_PANELINFO);
    // None of the former rivals may come back in the new list.
    expect(opponents.filter(({ roleId }) => old.includes(roleId))).toEqual([]);
    // Five challenges at 50 and one new list at 20 make 270 jade; the refused purchase costs
    // nothing.
    expect(before - jade()).toBe(5 * 50 + 20);
  });

  test('the next day, others wait', async () => {
    const { skyArena } = player.state;
    // All are marked 0 first, so the six 1s at the end can only come from the change of day.
    for (const rival of skyArena.rivals) rival.state = 0;
    server.switches.clock({ weekday: 1, time: '00:00' });
    expect(skyArena.rivals.map(({ state }) => state)).toEqual([1, 1, 1, 1, 1, 1]);
  });

  test('a season pays for the rank that was reached, and the next one begins an order below it', async () => {
    const { mail, skyArena } = player.state;
    // Each pair is the rank at the end of a season and the one at the start of the next: 30 falls
    // to 25, and 3 falls to 1.
    for (const [reached, begins] of [
      [30, 25],
      [3, 1],
    ] as const) {
      skyArena.rank = reached;
      server.switches.clock({ weekday: 7, time: '22:00' });
      // The letter has to name the rank that was reached, not the lower one he begins with.
      expect(mail.all.some(({ text }) => text.includes(readRow('ARENA_FIG', reached)?.name ?? ''))).toBe(
        true,
      );
      expect(skyArena.rank).toBe(begins);
    }
  });
});

test('a rise after a fight is celebrated once', () => {
  const game = startPlay({ open: [SystemConst.FEATURE_ID.ARENA_TIANTI] });
  // Plays the server's news of the arena; from call to call only the rank differs.
  const told = (rank: number) =>
    game.reply(
      ID.SC_ARENA_PANELINFO,
      blank(messages.SC_ARENA_PANELINFO, {
        rank,
        subLevel: 1,
        challengesLeft: 2,
        opponents: [blank(messages.SC_ARENA_PANELINFO.opponents[0], { roleId: 200_001, challengeState: 1 })],
      }),
    );
  // Gives the name that is shown, or undefined without a window. It closes the window as well, so
  // the next call can only find a new celebration.
  const celebrated = () => {
    const win = GameGlobal.viewer.getView('ARENA_RANKUP_VIEW');
    const name = win?.nameLbl.text;
    win?.close();
    return name;
  };
  told(5);
  const { opponentList } = game.open('ARENA_SKY_VIEW');
  // A rise without a fight before it is not celebrated.
  told(6);
  expect(celebrated()).toBeUndefined();
  (opponentList.cellAt(0) as never as Skin<'ArenaSkyItemSkin'>).fightBtn.emit('tap');
  expect(game.sent(ID.CS_ARENA_CHALLENGE)).toEqual([{ id: 200_001 }]);
  told(7);
  expect(celebrated()).toBe('剑客·二阶');
  // The fight is used up by the first celebration. Neither the same rank told again nor a fall to
  // 6 opens the window.
  told(7);
  told(6);
  expect(celebrated()).toBeUndefined();
});

test('only high ranks hold places among the best', () => {
  const game = startPlay();
  const entry = (rank: number, value: number) => ({
    rank,
    roleId: 200_000 + rank,
    name: `8服 剑客${rank}`,
    value,
    figureKind: 1,
    figureClass: 1,
    headId: 0,
    headPart: 0,
    guildName: '',
  });
  // The value is the rank in the arena. 19 is too low for a place and 21 is enough, so the third
  // moves up to the second place and the next one stays empty.
  const entries = [entry(1, 25), entry(2, 19), entry(3, 21)];
  game.reply(ID.SC_RANK_DATA, { value: 0, lists: [{ kind: RankConst.RANK_KIND.AREAN, entries }] });
  const { rewardScroller, tabBar } = game.open('ARENA_REWARD');
  game.tap(tabBar.cellAt(1) as never);
  const holders = (rewardScroller.rewardList.items as { holder?: { displayName: string } }[]).map(
    ({ holder }) => holder?.displayName,
  );
  // The names are shown without the server in front of them.
  expect(holders.slice(0, 3)).toEqual(['剑客1', '剑客3', undefined]);
});
