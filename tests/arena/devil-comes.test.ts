/** The devils' coming: five sides against one boss after the other. */
import { describe, expect, test } from 'vitest';
import { arena } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { BattleConst } from '#data/const/BattleConst';
import { ServerConst } from '#data/const/ServerConst';
import { devilComes } from '#data/messages/arena/devilComes';
import type { Replies } from '#data/messages/Messages';
import type { DevilComesTaskRender } from '#game/view/arena/devils/DevilComesTaskRender';
import { startPlay } from '#tests/bench/play';
import { blank } from '#tests/records/blank';
import { GameClient } from '#tests/server/GameClient';
import { serveVeteran } from '#tests/server/serveVeteran';
import { veteran } from '../../server/world/people/Residents.ts';
import { lifeShare } from '../../src/game/view/arena/lifeShare.ts';

const ID = ServerConst.MESSAGE_ID;
const { DEVIL_COMES } = BattleConst.BATTLE_TYPE;
const DEVIL = 20;
const MINUTE = 60_000;

describe('on the server', async () => {
  const { server, player } = await serveVeteran();
  let friend: GameClient;

  // A second player as strong as the first, with an account of his own, to see what others are
  // told.
  server.world.createRole({ ...veteran, account: 'friend', name: '故人' });
  friend = new GameClient(server);
  await friend.enter('friend', 8);
  // One minute before the hour, so that the first test finds it closed and then lets it begin. The
  // tests of this block share the server and go on from each other.
  server.switches.clock({ weekday: 1, time: '19:59' });

  const devils = () => server.world.state.devils as NonNullable<typeof server.world.state.devils>;
  // Moving the clock alone changes nothing yet; settling the agenda is what carries out everything
  // that has come due by then.
  const pass = (time: number) => {
    server.world.state.clock.ahead += time;
    server.world.agenda.settle();
  };
  /** The latest news; all that came before is gone past. */
  const info = async (client = player) => {
    await client.send(ID.CS_DEVIL_COMES_INFO, {});
    // The request for ranks serves as a mark: once its answer is here, the news sent before it is
    // here too, and the last of that is the latest.
    await client.send(ID.CS_DEVIL_COMES_RANK, { type: 30 });
    await client.next(ID.SC_DEVIL_COMES_RANK);
    const told = client.replies.findLast(({ id }) => id === ID.SC_DEVIL_COMES_DATAS);
    return told?.record as Replies[typeof ID.SC_DEVIL_COMES_DATAS];
  };
  const mails = () => player.state.mail.all.length;

  test('outside of its hours nobody joins; in them each player joins one side, once', async () => {
    expect(await info()).toMatchObject({ state: 0, side: 0 });
    expect(await player.refusal(ID.CS_DEVIL_COMES_CHOOSETYPE, { group: 2 })).toBeGreaterThan(0);
    // From 19:59 to 20:00, which is when joining becomes possible.
    pass(MINUTE);
    // There are five sides, counted from 1, so 0 and 6 lie just outside.
    for (const request of [{ group: 6 }, { group: 0 }])
      expect(await player.refusal(ID.CS_DEVIL_COMES_CHOOSETYPE, request)).toBeGreaterThan(0);
    // The hour has come, but without a side nobody may attack.
    expect(await player.refusal(ID.CS_DEVIL_COMES_BATTLE, { bossId: DEVIL })).toBeGreaterThan(0);
    await player.send(ID.CS_DEVIL_COMES_CHOOSETYPE, { group: 2 });
    expect(await info()).toMatchObject({ state: 1, side: 2, attacksLeft: 5 });
    expect(await player.refusal(ID.CS_DEVIL_COMES_CHOOSETYPE, { group: 3 })).toBeGreaterThan(0);
    await friend.send(ID.CS_DEVIL_COMES_CHOOSETYPE, { group: 2 });
  });

  test('an attack costs the devil life that all see, and counts for the side, the tasks and the log', async () => {
    const before = devils().health;
    // Moves the friend past older news, so that what he hears next of the boss comes from the
    // attack below.
    await info(friend);
    await player.send(ID.CS_DEVIL_COMES_BATTLE, { bossId: DEVIL });
    const { logB } = await player.next(ID.SC_DEVIL_COMES_LOGS);
    const damage = logB[0]?.value ?? 0;
    expect(damage).toBeGreaterThan(0);
    // The friend has not asked for it: an attack is told to others who take part, with exactly the
    // damage taken off.
    expect((await friend.next(ID.SC_DEVIL_COMES_BOSSINFO)).hp).toBe(before - damage);
    expect(await info()).toMatchObject({ attacksLeft: 4, value: damage, taskProgress: 1 });
    await player.send(ID.CS_DEVIL_COMES_RANK, { type: 12 });
    const { ownRank, players } = await player.next(ID.SC_DEVIL_COMES_RANK);
    // Ranks count from 1 and the list from 0.
    expect(players[ownRank - 1]).toMatchObject({ value: damage, serverId: 8 });
    await player.send(ID.CS_DEVIL_COMES_RANK, { type: 22 });
    expect((await player.next(ID.SC_DEVIL_COMES_RANK)).ownValue).toBe(damage);

    const jade = player.state.bag[1001] ?? 0;
    await player.send(ID.CS_DEVIL_COMES_TASK, { type: 1, id: 101 });
    // A flag of 2 marks a reward as taken; 1 stands for one that can be claimed, and 0 for one not
    // reached.
    expect((await info()).taskFlagsA).toEqual([2, 0, 0, 0, 0]);
    expect(player.state.bag[1001]).toBe(jade + 20);
    // The first has just been claimed, and the other two are not reached yet.
    for (const task of [
      { type: 1, id: 101 },
      { type: 1, id: 102 },
      { type: 2, id: 201 },
    ])
      expect(await player.refusal(ID.CS_DEVIL_COMES_TASK, task)).toBeGreaterThan(0);
  });

  test('whoever fights the devil as it falls to somebody else keeps what the fight brings', async () => {
    // It outlives all who strike before that.
    devils().health = 1e12;
    // The friend begins his fight and never reports its end, so he is still in it when the devil
    // falls.
    await friend.send(ID.CS_DEVIL_COMES_BATTLE, { bossId: DEVIL });
    await friend.next(ID.SC_BATTLE_DATA);
    const coins = friend.state.bag[1002] ?? 0;
    await info(friend);
    // On a slow phone it takes longer than its time.
    pass(MINUTE);
    // With 1 life left, any blow of the player fells it.
    devils().health = 1;
    await player.send(ID.CS_DEVIL_COMES_BATTLE, { bossId: DEVIL });
    // The friend is given a won result although he sent none, and the coins below show that it is
    // paid.
    expect(await friend.next(ID.SC_BATTLE_RESULT)).toMatchObject({ type: DEVIL_COMES, result: 0 });
    expect((await friend.next(ID.SC_DEVIL_COMES_BOSSINFO)).hp).toBe(0);
    expect(friend.state.bag[1002]).toBeGreaterThan(coins);
    // Until it returns there is nothing to attack.
    expect(await player.refusal(ID.CS_DEVIL_COMES_BATTLE, { bossId: DEVIL })).toBeGreaterThan(0);
    // Some residents could beat it at one blow: nobody strikes before it is looked at.
    pass(devils().returnsAt - server.world.clock.now);
    expect(await info()).toMatchObject({ state: 1, level: 2, bossCount: 2 });
    // The fall has also brought the first task of the second kind within reach. It is left
    // unclaimed here, and has to come by mail in the last test.
    expect((await info()).taskFlagsB[0]).toBe(1);
  });

  test('attacks come back one after the other, or are bought up to the limit of the day', async () => {
    const { attacksLeft } = await info();
    const jade = player.state.bag[1001] ?? 0;
    await player.send(ID.CS_DEVIL_COMES_BUYCOUNT, { num: 4 });
    expect(await info()).toMatchObject({ attacksLeft: attacksLeft + 4, attacksBought: 4 });
    // Four attacks at 30 jade each.
    expect(player.state.bag[1001]).toBe(jade - 120);
    // After the four above, 7 more are too many; the others are no whole number above zero, and -1
    // must not pay anything back.
    for (const num of [7, 0, -1, 0.5])
      expect(await player.refusal(ID.CS_DEVIL_COMES_BUYCOUNT, { num })).toBeGreaterThan(0);
  });

  test('ranks are paid by mail as it ends; what was not claimed comes as it begins anew', async () => {
    const before = mails();
    // It began at 20:00 and lasts an hour at most, so 61 minutes on it is over wherever in it the
    // tests stand.
    pass(61 * MINUTE);
    expect(mails()).toBeGreaterThan(before);
    // The side is kept after the end, and is given up only when the next one begins.
    expect(await info()).toMatchObject({ state: 0, side: 2 });
    expect((await info()).sideChampions).toHaveLength(5);
    const paid = mails();
    // The next time it is open. Side, tasks, value and level begin anew, but only after what was
    // unclaimed has been sent.
    server.switches.clock({ weekday: 3, time: '20:01' });
    expect(mails()).toBeGreaterThan(paid);
    expect(await info()).toMatchObject({ side: 0, taskProgress: 0, value: 0, level: 1 });
  });
});

test('the client claims tasks by their numbers, and knows each line of the log once', () => {
  const game = startPlay();
  const { SC_DEVIL_COMES_DATAS, SC_DEVIL_COMES_LOGS } = devilComes;
  // The first task is taken and the second can be claimed. The list puts the claimable one on top,
  // so cell 0 has to send the number 102 and not 101.
  game.reply(ID.SC_DEVIL_COMES_DATAS, blank(SC_DEVIL_COMES_DATAS, { side: 2, taskFlagsA: [2, 1] }));
  const { rewardList } = game.open('DEVIL_COMES_TASKUI').rewardScroller;
  game.tap((rewardList.cellAt(0) as DevilComesTaskRender).claimBtn);
  expect(game.sent(ID.CS_DEVIL_COMES_TASK)).toEqual([{ type: 1, id: 102 }]);

  // The lines differ in nothing but their time, so it is by the time that a repeated one is known.
  const line = (time: number) => blank(SC_DEVIL_COMES_LOGS.logA[0], { time });
  // The last is what comes after a lost connection.
  for (const times of [[1, 2], [3], [1, 2, 3, 4]])
    game.reply(ID.SC_DEVIL_COMES_LOGS, { logA: times.map(line), logB: [] });
  expect(arena().devilComesLogA.map(({ time }) => time)).toEqual([1, 2, 3, 4]);
});

test('no more attacks are bought than there is room for', () => {
  // There is jade for far more than two, so it is the room for attacks that sets the limit and not
  // the purse.
  const game = startPlay({ role: { resource1001: 1000 } });
  const { SC_DEVIL_COMES_DATAS } = devilComes;
  game.reply(ID.SC_DEVIL_COMES_DATAS, blank(SC_DEVIL_COMES_DATAS, { state: 1, side: 2, attacksLeft: 3 }));
  game.tap(game.open('DEVIL_COMES_MAIN').bottomGrp.buyBtn);
  const dialog = GameGlobal.viewer.getView('COMMON_BUY_UI');
  game.tap(dialog?.buyNum.maxBtn as never);
  game.tap(dialog?.buyBtn as never);
  // With 3 left out of a full 5 there is room for 2, and the tip says why it goes no higher.
  expect([game.sent(ID.CS_DEVIL_COMES_BUYCOUNT), game.tips()]).toEqual([[{ num: 2 }], ['讨伐次数已满']]);
});

test('a life of which anything is left is never said to be gone, nor a hurt one to be whole', () => {
  // Above one percent it is cut and not rounded: 99.9 becomes 99% and 37.9 becomes 37%. Below that
  // something is always left to see: 7 of 1000 gives 1%, while 5 and 3 give 0.1%. Only 0 is shown
  // as 0%.
  const shares = [1000, 999, 379, 7, 5, 3, 0].map(left => lifeShare(left, 1000));
  expect(shares).toEqual(['100%', '99%', '37%', '1%', '0.1%', '0.1%', '0%']);
});
