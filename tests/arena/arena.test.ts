/** The hub of the arenas, and the ladder of the player's own server. */
import { describe, expect, test } from 'vitest';
import { arena } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { PlayerConst } from '#data/const/PlayerConst';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import { arena as messages } from '#data/messages/arena/arena';
import type { DisplayNode } from '#engine';
import type { LadderEntry } from '#game/model/arena/ClassicArenaState';
import { ladderRows } from '#game/view/fuben/arena/ladderRows';
import { startPlay } from '#tests/bench/play';
import { blank } from '#tests/records/blank';
import { serveVeteran } from '#tests/server/serveVeteran';
import { ladder } from '../../server/arena/arena.ts';
import type { Role } from '../../server/world/Role.ts';

const ID = ServerConst.MESSAGE_ID;
const { PRO_ARENA_CHALLENGE_TIMES } = PlayerConst.PROPERTY;
const { ARENA, ARENA_TIANTI, SHOP } = SystemConst.FEATURE_ID;
const [entry] = messages.SC_CARBON_ARENA_DATA.ladder;
/**
 * The id follows from the rank, so a request can be traced back to its place: 102 belongs to
 * 200,102.
 */
const ranked = (...ranks: number[]): LadderEntry[] =>
  ranks.map(rank => blank(entry, { rank, roleId: 200_000 + rank, name: `第${rank}` }));

// The server is started while the tests are being collected, and is shared by those in this block.
// Places and challenges used up in one test are still so in the next.
describe('the server', async () => {
  const { server, player } = await serveVeteran();
  let role: Role;

  // The role within the server itself, so the tests can read its state and change it without a
  // request.
  role = server.world.rolesOf('veteran')[0] as Role;

  // Brings new rivals together with the present place. A fight must name somebody from this offer,
  // with the rank told in it.
  async function rivals() {
    await player.send(ID.CS_CARBON_ARENA_REFRESH, {});
    return player.next(ID.SC_CARBON_ARENA_DATA);
  }
  const fight = (id: number, rank: number) => player.send(ID.CS_CARBON_ARENA_FIGHT, { id, rank, kind: 0 });
  const refusal = async () => (await player.next(ID.SC_SYS_ERROR)).code;

  test('who beats somebody above takes the place, and is paid for a new height once', async () => {
    const before = await rivals();
    // The first three are left out, and the rival has to stand above the player; otherwise a
    // victory would change no place.
    const rival = before.ladder.filter(({ rank }) => rank > 3 && rank < before.rank).at(0) as LadderEntry;
    await fight(rival.roleId, rival.rank);
    const { battleKey } = await player.next(ID.SC_BATTLE_DATA);
    await player.send(ID.CS_BATTLE_END_RESULT, { result: 0, battleKey, round: 0, time: 0 });
    expect((await player.next(ID.SC_BATTLE_RESULT)).rewards[0]).toEqual({ itemId: -1, count: rival.rank });
    const other = server.world.findRole(rival.roleId);
    // The two have exchanged their places: the loser stands where the winner was, and nobody
    // between them has moved.
    expect([ladder.rankOf(role), ladder.rankOf(other)]).toEqual([rival.rank, before.rank]);
    expect(role.state.arena.best).toBe(rival.rank);
    expect((await rivals()).challengesLeft).toBe(before.challengesLeft - 1);
  });

  test('the first three are offered to those who stand near them', async () => {
    // Looks up who holds a place at the moment of the call. Places begin at 1, the entries at 0.
    const at = (place: number) =>
      server.world.findRole(ladder.entries(server.world, role.state.server)[place - 1]?.role ?? 0);
    const offered = async () => (await rivals()).ladder.map(({ rank }) => rank).sort((a, b) => a - b);
    // Places are changed directly, without fights: the one on place 30 passes the player, who is
    // then too far down for the first three. Later he passes the one on place 10.
    ladder.overtake(at(30), role);
    expect((await offered())[0]).toBeGreaterThan(10);
    ladder.overtake(role, at(10));
    expect((await offered()).slice(0, 3)).toEqual([1, 2, 3]);
  });

  test('nobody is fought who was not offered, has moved, or after the last challenge', async () => {
    const { challengesLeft, ladder: offered } = await rivals();
    const [first] = offered as [LadderEntry];
    // The rival was offered, but not with this rank, as if he had moved since. The next attempt
    // has the right rank but names the player himself.
    await fight(first.roleId, first.rank + 1);
    expect(await refusal()).toBe(4152);
    await fight(role.state.id, ladder.rankOf(role));
    expect(await refusal()).toBe(4150);
    // Uses up what is left of the day. The battle has to be turned into a defeat before it is
    // quit: after a victory the rival would have another rank, and the next round would be
    // refused.
    for (let i = 0; i < challengesLeft; i++) {
      await fight(first.roleId, first.rank);
      await player.next(ID.SC_BATTLE_DATA);
      // Whoever loses keeps his place.
      Object.assign(role.state.battle.fought ?? {}, { won: false });
      await player.send(ID.CS_BATTLE_QUIT, { id: first.roleId });
    }
    await fight(first.roleId, first.rank);
    expect(await refusal()).toBe(100);
    // Neither none nor a negative number can be bought. The count is at 0, so buying one
    // afterwards gives exactly 1.
    for (const times of [0, -1]) {
      await player.send(ID.CS_CARBON_ARENA_BUY_TIMES, { times });
      expect(await refusal()).toBe(100);
    }
    await player.send(ID.CS_CARBON_ARENA_BUY_TIMES, { times: 1 });
    expect((await player.next(ID.SC_CARBON_ARENA_DATA)).challengesLeft).toBe(1);
  });
});

test.each([
  [[1, 2, 3, 40, 50, 52], 51, ['2,3,1', '40,50', 'own,52']],
  [[1, 2, 3, 40, 50], 0, ['2,3,1', '40,50', 'own']],
  [[2, 3], 1, ['2,3,own']],
  [[1], 2, ['1,own']],
  [[], 0, ['own']],
])('a ladder of %j with the player on place %i has these rows', (ranks, own, rows) => {
  // The first row holds three, with the best at its end, the others hold two. The player is put in
  // by his place, 51 between 50 and 52, or last when he has none, told as 0. His own cell has no
  // entry.
  expect(ladderRows(ranked(...ranks), own).map(row => row.map(one => one?.rank ?? 'own').join())).toEqual(
    rows,
  );
});

test('the window challenges by the rank that it shows, and sells more once the day is used up', () => {
  const game = startPlay({ open: [ARENA, SHOP] });
  const told = (challengesLeft: number) =>
    game.reply(ID.SC_CARBON_ARENA_DATA, {
      rank: 101,
      boughtTimes: 0,
      paidRank: 0,
      challengesLeft,
      ladder: ranked(1, 2, 3, 90, 102),
    });
  told(2);
  const { ladderList } = game.open('CARBON_ARENA_VIEW');
  const row = (index: number) => ladderList.cellAt(index) as never as Skin<'CarbonArenaPlayerSkin'>;
  // With the player on 101 the rows are 2, 3, 1, then 90 and himself, then 102. The first of the
  // ladder is out of reach for him, rank 90 is not.
  expect([row(0).slotGrp2.fightBtn.visible, row(1).slotGrp0.fightBtn.visible]).toEqual([false, true]);
  row(2).slotGrp0.fightBtn.emit('tap');
  expect(game.sent(ID.CS_CARBON_ARENA_FIGHT)).toEqual([{ id: 200_102, rank: 102, kind: 4 }]);
  told(0);
  // No challenge is left, so the tap sends nothing and offers more for sale instead.
  row(1).slotGrp0.fightBtn.emit('tap');
  expect(game.sent(ID.CS_CARBON_ARENA_FIGHT)).toHaveLength(1);
  expect(GameGlobal.viewer.getView('COMMON_BUY_UI')).toBeDefined();
});

test('the hub shows what waits behind its open doors only', () => {
  const game = startPlay({ open: [ARENA] });
  // Both have a challenge waiting before the hub opens. That the second tab does not show it is
  // therefore due to its lock.
  arena().arenaChallengesLeft = 1;
  arena().skyChallengesLeft = 1;
  const hub = game.open('ARENA_MAIN_VIEW');
  const { tabGrp1, tabGrp2 } = hub;
  expect([tabGrp1, tabGrp2].map(({ lockGrp, statusLbl }) => [lockGrp.visible, statusLbl.visible])).toEqual([
    [false, true],
    [true, false],
  ]);
  expect(tabGrp2.lockGrp.lockLbl.text).toBe('角色达到32级开启');
  game.tap(tabGrp2.tabBtn);
  expect(game.tips()).toEqual(['角色达到32级开启']);
  // What is written on a banner leaves taps to it.
  const tapOn = (text: DisplayNode) => {
    // The tap is given to the stage at the middle of the text, not to the button. It thus reaches
    // the banner only if the text on top lets it through.
    const { x, y } = text.toStage(text.width / 2, text.height / 2);
    game.tapAt(x, y);
  };
  tapOn(tabGrp2.lockGrp.lockLbl);
  expect(game.tips()).toHaveLength(2);
  game.reply(ID.SC_SYSTEM_OPEN_LIST_UPDATE, { ids: [ARENA_TIANTI] });
  // Looked up among the children at each call, because the dot comes and goes with the number of
  // challenges.
  const hasDot = () => tabGrp2.children.some(({ name }) => name === 'redDot');
  for (const value of [1, 0]) {
    game.reply(ID.SC_PLAYER_ATTR, { reason: 0, changes: [{ id: PRO_ARENA_CHALLENGE_TIMES, value }] });
    expect(hasDot()).toBe(value > 0);
  }
  tapOn(tabGrp1.statusLbl);
  expect(game.sent(ID.CS_CARBON_ARENA_DATA)).toHaveLength(1);
});
