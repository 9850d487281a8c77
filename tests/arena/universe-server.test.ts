/** The world maps as the server keeps them: who gets in, what can be done there, and the way that leads to them. */
import { describe, expect, test } from 'vitest';
import { ArenaConst } from '#data/const/ArenaConst';
import { ServerConst } from '#data/const/ServerConst';
import { AnyPlayer, anotherVeteran } from '#tests/server/AnyPlayer';
import { serveVeteran } from '#tests/server/serveVeteran';
import { tables } from '../../data/tables/arena/universe.ts';
import { powerOf } from '../../server/hero/HeroRoster.ts';
import { peopleOn } from '../../server/universe/MapPeople.ts';
import type { Role } from '../../server/world/Role.ts';

const ID = ServerConst.MESSAGE_ID;
const [HEAVEN, WILDS, ABYSS] = [1001, 1002, 1003];
const [ENTER, LEAVE] = [1, 2];
const [TALK, LESSON, RAID, EXPULSION, POST, HUNT] = [3, 5, 6, 7, 8, 9];
const [JADE, INSIGHT, CRYSTAL, TICKET] = [1001, 1004, 210_238, 210_239];
const { ASK_ONE, REFUSE } = ArenaConst.ASK_HELP;
/**
 * Codes of refusal that several tests expect.
 */
const [NOT_NOW, IS_TOO_LATE] = [4155, 4252];

/**
 * One server and one veteran serve the whole file. His bag, his map, his posts and the clock go on
 * from test to test, so the order of the tests matters.
 */
const { server, player } = await serveVeteran();

/** All that was told before has arrived, and is gone past. */
const settle = async () => {
  // The log is asked for as a marker: once its answer is here, those to earlier requests are here
  // too. The test of the log also uses the lines it returns.
  await player.send(ID.CS_UNIVERSE_LOG, {});
  return player.next(ID.SC_UNIVERSE_LOG);
};
/**
 * Settles as well, so that whatever fell due at the new time has been told before a test goes on.
 */
const setTime = (time: string) => {
  server.switches.clock({ time });
  return settle();
};
// The day begins here; later tests move on to 10:30, 11:00, 12:00 and 16:00.
await setTime('10:00');

const role = () => server.world.findRole(player.state.id);
const bag = (item: number) => player.state.bag[item] ?? 0;
/**
 * Does not tell of a refusal. Tests that expect one ask with player.refusal, the others look at
 * mapId afterwards.
 */
const go = async (mapId: number, type = ENTER) => {
  await player.send(ID.CS_UNIVERSE_ENTER_QUIT, { mapId, type });
  await settle();
};
/** The map's answer, 0 for a battle that has begun. */
const operate = async (type: number, id: number) => {
  // Only replies from here on are searched, so a tip from an earlier request is not taken for the
  // answer. Where no tip comes, the result is 0.
  const before = player.replies.length;
  await player.send(ID.CS_UNIVERSE_OPERATE, { type, id, value: 0 });
  await settle();
  const tip = player.replies.slice(before).find(reply => reply.id === ID.SC_UNIVERSE_TIP);
  return (tip?.record as { result: number } | undefined)?.result ?? 0;
};
/**
 * Reports a victory in the latest battle and returns what the server makes of it.
 */
const finish = async () => {
  const battleKey = player.state.battle.lastKey;
  await player.send(ID.CS_BATTLE_END_RESULT, { result: 0, battleKey, round: 1, time: 1 });
  const result = await player.next(ID.SC_BATTLE_RESULT);
  await settle();
  return result;
};
/**
 * The first one on the map, or 0 when nobody is there.
 */
const somebody = (mapId: number) => peopleOn(server.world, mapId)[0]?.role ?? 0;

test('one map at a time is entered for its price, and the calm ones stay closed for a while after leaving', async () => {
  const coins = bag(1002);
  await go(HEAVEN);
  // Heaven takes 10,000 coins.
  expect([player.state.worldMap.mapId, bag(1002)]).toEqual([HEAVEN, coins - 10_000]);
  // He is still in heaven, so the wilds are refused; after leaving, it is heaven itself that stays
  // closed to him.
  expect(await player.refusal(ID.CS_UNIVERSE_ENTER_QUIT, { mapId: WILDS, type: ENTER })).toBe(NOT_NOW);
  await go(HEAVEN, LEAVE);
  expect(await player.refusal(ID.CS_UNIVERSE_ENTER_QUIT, { mapId: HEAVEN, type: ENTER })).toBe(NOT_NOW);
  // Without the crystals that the abyss asks for, nobody gets in.
  player.state.bag[CRYSTAL] = 49;
  expect(await player.refusal(ID.CS_UNIVERSE_ENTER_QUIT, { mapId: ABYSS, type: ENTER })).toBeGreaterThan(0);
  // 49 crystals were one too few. With 50 the abyss lets him in at once, although heaven is still
  // closed to him.
  player.state.bag[CRYSTAL] = 50;
  await go(ABYSS);
  expect(player.state.worldMap.mapId).toBe(ABYSS);
  await go(ABYSS, LEAVE);
  await setTime('10:30');
  // Half an hour later heaven is open again. He stays there, and the next tests count on it.
  await go(HEAVEN);
  await player.send(ID.CS_UNIVERSE_PLAYER_CHANGE, { type: 1 });
  const { units } = await player.next(ID.SC_UNIVERSE_PLAYER_UPDATE);
  expect(units.length).toBeGreaterThan(10);
  expect(new Set(units.map(({ serverId }) => serverId)).size).toBeGreaterThan(3);
});

test('what is done on a map follows its rules, is counted, and stands in the log', async () => {
  const [given, crystals] = [bag(INSIGHT), bag(CRYSTAL)];
  expect(await operate(TALK, somebody(HEAVEN))).toBe(0);
  // A talk takes 6000 insight and brings 10 crystals.
  expect([bag(INSIGHT), bag(CRYSTAL)]).toEqual([given - 6000, crystals + 10]);
  // Robbing is for other maps, whoever is elsewhere cannot be reached, and nobody fights himself.
  expect(await operate(RAID, somebody(HEAVEN))).toBe(9);
  expect(await operate(LESSON, somebody(ABYSS))).toBe(2);
  expect(await operate(LESSON, player.state.id)).toBe(2);

  // A lesson begins a battle, for which no tip comes, so operate gives 0 and finish has to end it.
  expect(await operate(LESSON, somebody(HEAVEN))).toBe(0);
  const { rewards, result } = await finish();
  expect([result, rewards[0]?.itemId]).toEqual([0, INSIGHT]);
  // The limit is read from the table, so the test follows a change of it: that many hunts succeed,
  // and one more is answered with 3.
  for (let hunted = 0; hunted < tables.UNIVERSE_OPERATE_FIG[1].monsterMax; hunted++)
    expect(await operate(HUNT, 101)).toBe(0);
  expect(await operate(HUNT, 101)).toBe(3);

  const { lines } = await settle();
  const own = lines.filter(({ actorName }) => actorName === `8服 ${player.state.name}`);
  // The hunts came after the lesson and still do not stand in the log, so its last two lines of
  // his are the talk and the lesson.
  expect(own.map(({ kind }) => kind).slice(-2)).toEqual([TALK, LESSON]);
});

test('a fight belongs to the map where it began, wherever the two have gone by its end', () => {
  const { world } = server;
  // These two are asked directly, without waiting for replies, so the steps between the beginning
  // and the end of a fight can be set exactly.
  const come = (name: string, mapId: number) => {
    const one = anotherVeteran(world, name);
    one.ask(ID.CS_UNIVERSE_ENTER_QUIT, { mapId, type: ENTER });
    return one;
  };
  const [robber, victim] = [come('甲一', WILDS), come('乙二', WILDS)];
  const { id } = victim.role.state;
  // Begins a fight, has it won, lets both do something else, and then ends it. What comes back are
  // the arguments of the messages that the victim got at the end.
  const fight = (type: number, meanwhile: () => void) => {
    robber.ask(ID.CS_UNIVERSE_OPERATE, { type, id, value: 0 });
    const { fought } = robber.role.state.battle;
    // The noted fight is made a victory that began long ago, so its end can be reported at once.
    Object.assign(fought ?? {}, { won: true, begun: 0 });
    meanwhile();
    // Forgets what the victim heard before, so that only news of the end is counted.
    victim.heard = [];
    robber.ask(ID.CS_BATTLE_END_RESULT, { result: 0, battleKey: fought?.key ?? 0, round: 0, time: 0 });
    return victim.told(ID.SC_SYS_ERROR).flatMap(({ args }) => args);
  };
  const leave = (one: AnyPlayer) => one.ask(ID.CS_UNIVERSE_ENTER_QUIT, { mapId: WILDS, type: LEAVE });
  // The robber is gone from the wilds by the end, and the victim is still told that he was robbed
  // there.
  expect(fight(RAID, () => leave(robber))).toEqual([expect.stringContaining('在妖界劫掠了你')]);

  // Lifts the wait after leaving, so that he can come back for the second fight.
  robber.role.state.worldMap.reentryAt = 0;
  robber.ask(ID.CS_UNIVERSE_ENTER_QUIT, { mapId: WILDS, type: ENTER });
  // The victim counts as a robber for another minute, and the 50 crystals are his price for the
  // abyss.
  victim.role.state.worldMap.redUntil = world.clock.now + 60_000;
  victim.role.state.bag[CRYSTAL] = 50;
  const goElsewhere = () => {
    for (const one of [robber, victim]) leave(one);
    victim.ask(ID.CS_UNIVERSE_ENTER_QUIT, { mapId: ABYSS, type: ENTER });
  };
  // The victim has gone to the abyss by the end. An expulsion from the wilds must neither move him
  // from there nor be told to him.
  expect(fight(EXPULSION, goElsewhere)).toEqual([]);
  expect(victim.role.state.worldMap.mapId).toBe(ABYSS);
  // Both go, so that they are not around for the tests that follow.
  for (const one of [robber, victim]) one.leave();
});

test('whoever was led out of a map while he was away comes back for nothing, once', () => {
  const { world } = server;
  const one = anotherVeteran(world, '丙三');
  const { state } = one.role;
  // Returns the coins that the entrance took; undefined from ask means that it was not refused.
  const enter = () => {
    const coins = state.bag[1002] ?? 0;
    expect(one.ask(ID.CS_UNIVERSE_ENTER_QUIT, { mapId: WILDS, type: ENTER })).toBeUndefined();
    return coins - (state.bag[1002] ?? 0);
  };
  expect(enter()).toBe(20_000);
  one.leave();
  // Two minutes away are enough to be led out of the map. On his return mapId is 0, while
  // paidMapId still names the wilds he has paid for.
  world.state.clock.ahead += 120_000;
  one.enter();
  expect(one.told(ID.SC_UNIVERSE_DATA).at(-1)).toMatchObject({ mapId: 0, paidMapId: WILDS });
  expect(enter()).toBe(0);
  // Now he leaves by himself. The free return is used up, so once the wait is lifted the full
  // 20,000 are due again.
  one.ask(ID.CS_UNIVERSE_ENTER_QUIT, { mapId: WILDS, type: LEAVE });
  state.worldMap.reentryAt = 0;
  expect(enter()).toBe(20_000);
  one.leave();
});

test('a post strengthens whoever holds it; it is taken from its holder by a fight, and nobody has two', async () => {
  const power = powerOf(role());
  // Clears post 9, so that it can be taken without a fight.
  delete server.world.state.mapPosts?.[HEAVEN]?.[9];
  await player.send(ID.CS_UNIVERSE_JOB, { type: 1, id: 9 });
  const { officialNumber, posts } = await player.next(ID.SC_UNIVERSE_JOB_INFO);
  expect([officialNumber, posts.at(-1)?.holderId]).toEqual([10, player.state.id]);
  expect(powerOf(role())).toBeGreaterThan(power);
  // Post 1 has a holder, so asking for it is refused, and it has to be won by a fight below.
  expect(await player.refusal(ID.CS_UNIVERSE_JOB, { type: 1, id: 1 })).toBe(IS_TOO_LATE);

  const highest = posts[0]?.holderId ?? 0;
  expect(await operate(POST, highest)).toBe(0);
  expect((await finish()).result).toBe(0);
  const held = Object.entries(server.world.state.mapPosts?.[HEAVEN] ?? {});
  // By winning post 1 he has lost post 9. The key is a string because Object.entries gives keys as
  // strings.
  expect(held.filter(([, holder]) => holder === player.state.id)).toEqual([['1', player.state.id]]);
  // Type 2 gives the post up, and his power must be exactly what it was before the first one.
  await player.send(ID.CS_UNIVERSE_JOB, { type: 2, id: 1 });
  await settle();
  expect(powerOf(role())).toBe(power);
});

test('tasks and the pill take their time and come once', async () => {
  const claim = { taskId: 2, type: 2 };
  // This one can be claimed right away, but a second claim is refused.
  expect(await player.gains(ID.CS_UNIVERSE_TASK_OPERATE, claim)).toEqual([[CRYSTAL, 20]]);
  expect(await player.refusal(ID.CS_UNIVERSE_TASK_OPERATE, claim)).toBe(4103);
  // Type 1 begins a task and type 2 claims it. The claim fails until the clock has moved on to
  // 11:00.
  await player.send(ID.CS_UNIVERSE_TASK_OPERATE, { taskId: 1, type: 1 });
  await settle();
  expect(await player.refusal(ID.CS_UNIVERSE_TASK_OPERATE, { taskId: 1, type: 2 })).toBe(4103);
  await setTime('11:00');
  expect(await player.gains(ID.CS_UNIVERSE_TASK_OPERATE, { taskId: 1, type: 2 })).toEqual([[CRYSTAL, 10]]);

  // Type 1 is refused until type 2 has been taken, which works once; after that, type 1 costs 50
  // jade.
  expect(await player.refusal(ID.CS_UNIVERSE_JIE_DAN, { type: 1 })).toBe(NOT_NOW);
  expect(await player.gains(ID.CS_UNIVERSE_JIE_DAN, { type: 2 })).toHaveLength(1);
  expect(await player.refusal(ID.CS_UNIVERSE_JIE_DAN, { type: 2 })).toBe(4119);
  const jade = bag(JADE);
  // The prize may be jade itself. Its count is then added to the balance after the price: a prize
  // of 30 would leave jade - 50 + 30.
  const [[item, count = 0] = []] = await player.gains(ID.CS_UNIVERSE_JIE_DAN, { type: 1 });
  expect(bag(JADE)).toBe(jade - 50 + (item === JADE ? count : 0));
});

test('ten draws take ten tickets, and the rarest prize comes after fifty at the latest', async () => {
  const tickets = bag(TICKET);
  // With 49 draws behind him, the next is the fiftieth, so the first of the ten prizes must be one
  // of the two rarest.
  player.state.worldMap.draws = 49;
  const prizes = await player.gains(ID.CS_UNIVERSE_TURN_REWARD, { id: 1, type: 2 });
  expect([prizes.length, bag(TICKET)]).toEqual([10, tickets - 10]);
  expect([340_004, 350_004]).toContain(prizes[0]?.[0]);
});

describe('the way up', () => {
  test('the levels are won in order, each question takes one answer, and the answers strengthen the heroes', async () => {
    // A reference to the server's own state, so the choices read below are those of that moment.
    const { ascent } = player.state;
    const power = powerOf(role());
    // Neither the second level nor a question is open before the first level is won.
    expect(await player.refusal(ID.CS_CARBON_FEISHENGBATTLE, { id: 2 })).toBe(4150);
    expect(await player.refusal(ID.CS_CARBON_FEISHENGATTRS, { id: 2, attr: 1 })).toBe(NOT_NOW);
    for (let id = 1; id <= 10; id++) {
      await player.send(ID.CS_CARBON_FEISHENGBATTLE, { id });
      // The last level has no next one, so autoNext is true for 1 to 9 and false for 10.
      expect(await player.next(ID.SC_CARBON_FEISHENGRESULT)).toEqual({ level: id, autoNext: id < 10 });
    }
    // Winning the levels is not enough: the last step is refused until the five questions are
    // answered.
    expect(await player.refusal(ID.CS_CARBON_FEISHENGIMMORTAL, {})).toBe(NOT_NOW);
    // The questions have the ids 2 to 6, and each answer leads to the step after it. A second
    // answer to the same question is refused.
    for (let id = 2; id <= 6; id++) {
      await player.send(ID.CS_CARBON_FEISHENGATTRS, { id, attr: 1 });
      expect(await player.next(ID.SC_CARBON_FEISHENGATTRSRESULT)).toEqual({ step: id + 1 });
      expect(await player.refusal(ID.CS_CARBON_FEISHENGATTRS, { id, attr: 1 })).toBe(NOT_NOW);
    }
    await player.send(ID.CS_CARBON_FEISHENGIMMORTAL, {});
    await player.next(ID.SC_CARBON_FEISHENGINFO);
    expect(ascent.choices).toEqual([1, 1, 1, 1, 1]);
    expect(powerOf(role())).toBeGreaterThan(power);

    const jade = bag(JADE);
    // Refused are a list that is too short, one of five entries that runs up to 5, and an empty
    // one.
    for (const vType of [[1, 2, 3], [1, 2, 3, 4, 5], []])
      expect(await player.refusal(ID.CS_UNIVERSE_ATTR_RESET, { vType })).toBe(NOT_NOW);
    await player.send(ID.CS_UNIVERSE_ATTR_RESET, { vType: [2, 2, 2, 2, 2] });
    await player.next(ID.SC_UNIVERSE_DATA);
    // The new choices cost 300 jade, and the three refused attempts nothing.
    expect([ascent.choices, bag(JADE)]).toEqual([[2, 2, 2, 2, 2], jade - 300]);
  });

  test('whoever helps somebody on his way gets more for the trials of that day', async () => {
    await player.send(ID.CS_UNIVERSE_GET_SEEKER, { index: 1 });
    const { pageCount, players } = await player.next(ID.SC_UNIVERSE_SEEKER);
    expect([pageCount > 1, players.length]).toEqual([true, 5]);
    const peerRid = players[0]?.roleId ?? 0;
    const help = { type: 2, peerRid };
    // Help of type 2 brings 30 crystals, once for the same player.
    expect(await player.gains(ID.CS_UNIVERSE_HELP, help)).toEqual([[CRYSTAL, 30]]);
    await settle();
    expect(await player.refusal(ID.CS_UNIVERSE_HELP, help)).toBe(NOT_NOW);

    // Trials measure up to the heroes, not to the way behind them.
    player.state.campaign.stage = 2000;
    const trial = { type: 122, id: 1, bossFlag: 1, autoFlag: 0 };
    await player.send(ID.CS_BATTLE_CAMPAIGN, trial);
    await player.next(ID.SC_BATTLE_DATA);
    // The 40 crystals include what he gets for having helped; the same trial is refused
    // afterwards.
    expect((await finish()).rewards[0]).toEqual({ itemId: CRYSTAL, count: 40 });
    expect(await player.refusal(ID.CS_BATTLE_CAMPAIGN, trial)).toBe(4150);
  });
});

test('help that another player does not take costs nothing', async () => {
  const climber = { account: 'climber', server: 8, name: '登天客', sex: 1, camp: 1, faction: 1 };
  // He exists in the world, but nobody plays him, so the offer stays without an answer.
  const { state } = server.world.createRole(climber);
  const coins = bag(1002);
  const help = { type: 1, peerRid: state.id };
  await player.send(ID.CS_UNIVERSE_HELP, help);
  await settle();
  // The price is taken with the offer, and a second offer is refused while the first is open.
  expect(bag(1002)).toBe(coins - 20_000);
  expect(await player.refusal(ID.CS_UNIVERSE_HELP, help)).toBe(NOT_NOW);
  // After a minute the offer has run out, and the coins come back in a letter that names the
  // climber.
  server.world.state.clock.ahead += 60_000;
  await settle();
  const returned = player.state.mail.all.filter(({ text }) => text.includes(climber.name));
  expect(returned.map(({ goods }) => goods)).toEqual([[[1002, 20_000]]]);
});

test('help that is refused comes back at once, and the next offer has its own price', () => {
  const { world } = server;
  const newcomer = { account: '登天二', server: 8, name: '登天二', sex: 1, camp: 1, faction: 1 };
  const climber = new AnyPlayer(world, world.createRole(newcomer));
  const helper = anotherVeteran(world, '助人者');
  const offer = () => helper.ask(ID.CS_UNIVERSE_HELP, { type: 1, peerRid: climber.role.state.id });
  const answer = (type: number) =>
    climber.ask(ID.CS_UNIVERSE_SEEK_HELP, { type, peerRid: helper.role.state.id });
  // The goods of all letters in one list; those that came before are cut off at the end.
  const returned = () => helper.role.state.mail.all.flatMap(({ goods }) => goods);
  const before = returned();
  offer();
  // The refusal sends the first price back and makes room for a second offer, which is accepted.
  answer(REFUSE);
  offer();
  answer(ASK_ONE);
  expect(climber.role.state.trialHelp.isHelped).toBe(true);
  // Passes the time after which an open offer would be paid back. A single return of 20,000 shows
  // that neither the refused nor the accepted offer is paid back again.
  world.state.clock.ahead += 60_000;
  world.agenda.settle();
  expect(returned().slice(before.length)).toEqual([[1002, 20_000]]);
});

test('whoever is still thinking about help is not offered it again', async () => {
  // Chooses a resident on the way with universe.state 0, of level 35 or more, whose id three does
  // not divide: 7 leaves 1 and fits, 9 leaves 0 and does not.
  const isAsked = ({ state: { id, player: own, universe } }: Role) =>
    id % 3 > 0 && own.level >= 35 && universe.state === 0;
  const peerRid = server.world.residentsOn(8).find(isAsked)?.state.id ?? 0;
  await player.send(ID.CS_UNIVERSE_HELP, { type: 1, peerRid });
  await settle();
  expect(await player.refusal(ID.CS_UNIVERSE_HELP, { type: 1, peerRid })).toBe(NOT_NOW);
});

test('whoever asks somebody by name is helped a little later', async () => {
  // Puts him back on his way, so that he can ask for help; the end of the test sets the state to 1
  // again.
  player.state.universe.state = 0;
  await player.send(ID.CS_UNIVERSE_SEEK_HELP, { type: 1, peerRid: somebody(WILDS) });
  await settle();
  // Asking alone does not help him yet. The help comes with the time that passes until 12:00.
  expect(player.state.trialHelp.isHelped).toBe(false);
  await setTime('12:00');
  expect(player.state.trialHelp.isHelped).toBe(true);
  player.state.universe.state = 1;
});

test('robbers are driven away sooner or later, others are left in peace', async () => {
  // Set directly, so neither a price nor a wait comes into it.
  player.state.worldMap.mapId = WILDS;
  // Four hours without being a robber must not cost him his place.
  await setTime('16:00');
  expect(player.state.worldMap.mapId).toBe(WILDS);
  // Six hours reach to 22:00 and so cover the whole loop, whose last step is 20:50.
  player.state.worldMap.redUntil = server.world.clock.now + 6 * 3_600_000;
  // Goes on in steps of ten minutes until he is gone: 130 minutes, for example, give 18:10. The
  // limit of 300 ends the loop even if nobody drives him away, and then the check of mapId fails.
  for (let minutes = 10; player.state.worldMap.mapId && minutes < 300; minutes += 10)
    await setTime(`${16 + Math.floor(minutes / 60)}:${minutes % 60}`);
  expect(player.state.worldMap.mapId).toBe(0);
  // They stay away for longer than those who leave.
  expect(player.state.worldMap.reentryAt - server.world.clock.now).toBeGreaterThan(15 * 60_000);
});

test('the power of an official is worth jade after each invasion', async () => {
  // Replaces all posts, so that post 9 of heaven is the one he holds. He was driven from his map
  // in the test before, and the reward comes all the same.
  server.world.state.mapPosts = { [HEAVEN]: { 9: player.state.id } };
  server.switches.clock({ weekday: 2, time: '21:01' });
  await settle();
  const [letter] = player.state.mail.all.filter(({ title }) => title === '官威赏赐');
  expect(letter?.goods).toEqual([[JADE, 20]]);
});
