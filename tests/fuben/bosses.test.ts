/** The bosses that all players share: fought by many at a time, paid by rank, and back after a while. */
import { beforeEach, describe, expect, test } from 'vitest';
import { carbon } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { BattleConst } from '#data/const/BattleConst';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import { startPlay } from '#tests/bench/play';
import { blank } from '#tests/records/blank';
import { serveVeteran } from '#tests/server/serveVeteran';
import { bossStatus, bosses as messages } from '../../data/messages/fuben/bosses.ts';
import { bracketsOf } from '../../data/tables/fuben/bosses.ts';

/**
 * Checks the shared bosses from both ends. The server suite plays one veteran against a running
 * server, moves the clock and writes boss state by hand, then reads replies, bag and mail. Its
 * tests share that server and player, so clock, bag and boss records carry over from one test to
 * the next. The window suite needs no server: each test starts a fresh client, feeds it made-up
 * replies and looks at the windows and the messages sent.
 */
const ID = ServerConst.MESSAGE_ID;
const [WORLD, GENERAL] = [1, 9];
/**
 * The first state covers the time before a boss arrives and after its hours end, while the last
 * one follows a defeat and comes with a countdown in seconds.
 */
const [AWAY, FOUGHT, DOWN] = [0, 1, 2];
const [JADE, MERIT] = [1001, 1005];
const NONE_LEFT = 100;
/**
 * The same refusal answers an attack on a boss that has not arrived and on one that was defeated.
 */
const IS_BEATEN = 115;

describe('on the server', async () => {
  const { server, player } = await serveVeteran();

  server.switches.clock({ time: '10:00' });

  // Asks for the ranking of all bosses and picks one out. A boss absent from the reply becomes a
  // blank record, so callers can read its fields without a check. The second test also relies on
  // this request to bring out what happened while the clock was pushed ahead.
  const ask = async (id: number) => {
    await player.send(ID.CS_BOSS_DAMAGE_RANK, {});
    const { bosses } = await player.next(ID.SC_BOSS_DAMAGE_RANK);
    return bosses.find(({ bossId }) => bossId === id) ?? blank(bossStatus);
  };
  // Reads the mailbox anew on each call, so counts taken before and after an event can be
  // compared. The title keeps other mail out of the count.
  const lettersOf = () => player.state.mail.all.filter(({ title }) => title === '讨伐首领奖励');

  test('it comes at its hours; residents and the player take its life, and places are paid when it goes', async () => {
    expect((await ask(WORLD)).state).toBe(AWAY);
    expect(await player.refusal(ID.CS_BATTLE_BOSS, { bossId: WORLD })).toBe(IS_BEATEN);

    server.switches.clock({ time: '12:01' });
    const before = await ask(WORLD);
    expect(before.state).toBe(FOUGHT);
    // The player has not struck yet, so damage at the top of the list must come from others. Rank
    // 0 with damage 0 is how a player without a place is shown.
    expect(before.rankList[0]?.damage).toBeGreaterThan(0);
    expect(before.ownEntry).toEqual({ rank: 0, damage: 0 });

    const jade = player.state.bag[JADE] ?? 0;
    await player.send(ID.CS_BOSS_GUWU, { bossId: WORLD, playerId: 0 });
    await player.next(ID.SC_BOSS_GUWU_RESULT);
    expect(player.state.bag[JADE]).toBe(jade - 20);

    const merits = player.state.bag[MERIT] ?? 0;
    await player.send(ID.CS_BATTLE_BOSS, { bossId: WORLD });
    const { extraValues, rewards } = await player.next(ID.SC_BATTLE_RESULT);
    // The bag is held against the rewards that the battle result announces, not against a fixed
    // number. A result without merit counts as 0, and the bag must then stay as it was.
    expect(player.state.bag[MERIT]).toBe(
      merits + (rewards.find(({ itemId }) => itemId === MERIT)?.count ?? 0),
    );
    await player.send(ID.CS_BATTLE_BOSS_END, { battleType: BattleConst.BATTLE_TYPE.Boss });
    const after = await ask(WORLD);
    expect(after.ownEntry).toEqual({ rank: expect.any(Number), damage: extraValues[0] });
    // Others may strike between the two requests, so the life can fall by more than the player's
    // own damage: from 1000, a hit of 100 must leave 900 or less.
    expect(after.currentHp).toBeLessThanOrEqual(before.currentHp - (extraValues[0] ?? 0));

    const letters = lettersOf().length;
    const boss = server.world.state.bosses?.[8]?.[WORLD];
    // Fixes the level before the boss leaves at 12:31, because the letter is compared below with
    // the places of level 5.
    if (boss) boss.level = 5;
    server.switches.clock({ time: '12:31' });
    expect((await ask(WORLD)).state).toBe(AWAY);
    expect(lettersOf()).toHaveLength(letters + 1);
    // The player's final place depends on what the others did, so the merit in the letter only has
    // to match that of one of the places. It is the second reward of each.
    const meritsByPlace = bracketsOf(WORLD, 5).map(bracket => bracket.rewards[1]);
    const merit = lettersOf()
      .at(-1)
      ?.goods.find(([item]) => item === MERIT);
    expect(meritsByPlace).toContainEqual(merit);
  });

  test('whoever fights it sees others strike, and stops when it has fallen to them', async () => {
    server.switches.clock({ time: '12:01' });
    await player.send(ID.CS_BATTLE_BOSS, { bossId: WORLD });
    await player.next(ID.SC_BATTLE_RESULT);
    const boss = server.world.state.bosses?.[8]?.[WORLD];
    // Remembers how many replies had come, so that messages from earlier fights cannot satisfy the
    // searches below.
    const before = player.replies.length;
    server.world.state.clock.ahead += 15_000;
    await ask(WORLD);
    const told = () => player.replies.slice(before);
    expect(told().find(({ id }) => id === ID.SC_BOSS_SYNC_HP)?.record).toMatchObject({ battleId: WORLD });
    // With a single point of life left, the next strike by anyone else fells the boss while the
    // player is still in the fight.
    if (boss) boss.health = 1;
    server.world.state.clock.ahead += 15_000;
    await ask(WORLD);
    const end = { bossId: WORLD, result: 0 };
    expect(told().find(({ id }) => id === ID.SC_BOSS_RESULT)?.record).toMatchObject(end);
  });

  test('a general falls, stays away for an hour, and costs a fight that comes back', async () => {
    const general = server.world.state.bosses?.[8]?.[GENERAL];
    if (!general) throw new Error('There is no such general');
    // Clears every return already on the agenda, so that the hour measured below starts with this
    // defeat and no older entry brings the general back.
    server.world.agenda.drop('bossReturns', () => true);
    // Writes into the live record, so one hit is enough. The same object is read again at the end,
    // when the level has risen to 2.
    Object.assign(general, { state: FOUGHT, health: 1 });
    await player.send(ID.CS_BATTLE_BOSS, { bossId: GENERAL });
    expect((await player.next(ID.SC_BATTLE_RESULT)).extraRewards).not.toEqual([]);
    expect((await player.next(ID.SC_BOSS_TIMES_RESET)).timesLeft).toBe(4);
    expect(await ask(GENERAL)).toMatchObject({ state: DOWN, remainSeconds: 3600 });
    expect(await player.refusal(ID.CS_BATTLE_BOSS, { bossId: GENERAL })).toBe(IS_BEATEN);
    // The clock stood shortly after 12:01, so the 3600 seconds are well over by now.
    server.switches.clock({ time: '14:00' });
    expect((await ask(GENERAL)).state).not.toBe(DOWN);
    expect(general.level).toBe(2);
    // Nothing, a negative number and far too many are all turned down with the same code.
    for (const times of [0, -1, 99])
      expect(await player.refusal(ID.CS_BOSS_BUY_TIMES, { times })).toBe(NONE_LEFT);
  });
});

describe('in the windows', () => {
  let game: ReturnType<typeof startPlay>;
  const STAGE = 580;

  // The callback may use comeTo although it is declared further down, since it runs only after the
  // whole suite body has been read.
  beforeEach(() => {
    game = startPlay({ role: { vipLevel: 4 }, open: [SystemConst.FEATURE_ID.KILL_HERO] });
    comeTo(STAGE);
  });
  const comeTo = (entryId: number) =>
    game.reply(ID.SC_DUP_INFO_LIST, { battleType: 1, entries: [{ entryId, progress: 0 }], finished: false });
  // The extra fields land beside the boss list, not inside the boss. That is how the world boss
  // gets timesLeft at the top, while the generals get theirs within field.
  const tell = (id: number, state: number, more: object = {}) => {
    const record = { id, level: 1, state, remainSeconds: 30 };
    game.reply(ID.SC_BOSS_INFO, blank(messages.SC_BOSS_INFO, { bosses: [record], ...more }));
  };

  // The columns are state, fights left, expected tips and number of attack requests. With the boss
  // present but no fights left, neither a tip nor a request may follow.
  test.each([
    [AWAY, 3, ['首领尚未现身，到时再来'], 0],
    [DOWN, 3, ['首领已经落败，下次再来'], 0],
    [FOUGHT, 0, [], 0],
    [FOUGHT, 3, [], 1],
  ])('the world boss in state %i, with %i fights left', (state, timesLeft, tips, sent) => {
    tell(WORLD, state, { timesLeft });
    const panel = game.open('BOSS_VIEW');
    expect([panel.inspireGrp.visible, panel.hoursLbl.visible]).toEqual([state === FOUGHT, state !== FOUGHT]);
    game.tap(panel.challengeBtn);
    expect(game.tips()).toEqual(tips);
    expect(game.sent(ID.CS_BATTLE_BOSS)).toHaveLength(sent);
  });

  test('a general waits for the player once he can be fought', () => {
    // The number comes from the first unlock rule. At that stage itself the general is already
    // listed but shows no red dot; the dot appears one stage later.
    const stage = ConfigUtil.getField('BOSS_FIG', GENERAL, 'unlockRule', [])[0]?.[1] ?? 0;
    tell(GENERAL, AWAY, { field: { timesLeft: 5, refreshTime: 0 } });
    const seen = [stage, stage + 1].map(current => {
      comeTo(current);
      return [carbon().fieldBossList.length, carbon().hasMonsterRedDot()];
    });
    expect(seen).toEqual([
      [1, false],
      [1, true],
    ]);
  });

  test('whoever stands at the beginning or the end of some places reads what they bring, and nothing beyond the last', () => {
    const rewardsOf = (rank: number) => {
      const status = blank(bossStatus, { bossId: WORLD, level: 1, ownEntry: { rank, damage: 1 } });
      game.reply(ID.SC_BOSS_DAMAGE_RANK, { bosses: [status] });
      return game.open('BOSS_REWARD_UI', WORLD, 1).ownList.items;
    };
    // Tries both edges of each range, where an error by one would show: for places 4 to 10, ranks
    // 4 and 10 must read the same rewards. One rank past the last range must read none.
    for (const { from, rewards, to } of bracketsOf(WORLD, 1))
      for (const rank of [from, to]) expect(rewardsOf(rank)).toEqual(rewards);
    expect(rewardsOf(1 + (bracketsOf(WORLD, 1).at(-1)?.to ?? 0))).toEqual([]);
  });

  test('a general has one per cent of its life at least, and a dead one is asked for when its time is up', () => {
    tell(GENERAL, FOUGHT, { field: { timesLeft: 5, refreshTime: 0 } });
    const { bossList } = game.open('MONSTER_VIEW');
    const card = () => bossList.cellAt(0) as never as Skin<'CarbonMonsterItemSkin'>;
    const status = { bossId: GENERAL, level: 1, remainSeconds: 30 };
    const answer = (more: object) =>
      game.reply(ID.SC_BOSS_DAMAGE_RANK, { bosses: [blank(bossStatus, { ...status, ...more })] });
    // The smallest possible life still reads as 1%, which keeps 0% for a general that is dead and
    // cannot be challenged.
    answer({ state: FOUGHT, currentHp: 1 });
    expect([card().hpLbl.text, card().challengeBtn.visible]).toEqual(['血量：1%', true]);
    answer({ state: DOWN, currentHp: 0 });
    expect([card().hpLbl.text, card().challengeBtn.visible]).toEqual(['血量：0%', false]);
    const asked = game.sent(ID.CS_BOSS_DAMAGE_RANK).length;
    // One second more than the 30 that were told, so the countdown has run out and exactly one new
    // request must have gone out.
    game.wait(31_000);
    expect(game.sent(ID.CS_BOSS_DAMAGE_RANK)).toHaveLength(asked + 1);
  });
});
