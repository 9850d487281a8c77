/** The war across the servers: an opponent is found and fought once, and camps gather what their players win. */
import { describe, expect, test } from 'vitest';
import { carbon } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import { crossWar as messages } from '#data/messages/arena/crossWar';
import { OWN_ROLE, startPlay } from '#tests/bench/play';
import { blank } from '#tests/records/blank';
import { serveVeteran } from '#tests/server/serveVeteran';
import { powerOf } from '../../server/hero/HeroRoster.ts';

const ID = ServerConst.MESSAGE_ID;
const AncientBattle = 37;
/**
 * Codes with which the server turns a request down. The window is given the same 100 further
 * below, when its search is refused.
 */
const [CANNOT_BE_FOUGHT, NONE_LEFT] = [4150, 100];

// One server and one player serve this whole block, so points, matches and counts carry over from
// test to test, and their order matters.
describe('the server', async () => {
  const { server, player } = await serveVeteran();

  // This is for searches that are granted, since it waits for an opponent to be named. A search
  // that should fail goes through refusal instead.
  const match = async () => {
    await player.send(ID.CS_CARBON_ANCIENTBATTLE_MATCH, {});
    return player.next(ID.SC_CARBON_ANCIENTBATTLE_MATCHPLAYER);
  };
  const fight = (id: number) => ({ type: AncientBattle, id, bossFlag: 0, autoFlag: 0 });

  test('only the opponent that was found can be fought, and the points are those of the camp, too', async () => {
    await player.send(ID.CS_CARBON_ANCIENTBATTLE_SENDPLAYER, {});
    const before = await player.next(ID.SC_CARBON_ANCIENTBATTLE_INFO);
    // Nobody has been sought yet, so there is no opponent to whom this id could belong.
    expect(await player.refusal(ID.CS_BATTLE_CAMPAIGN, fight(0))).toBe(CANNOT_BE_FOUGHT);
    const { camp, matchId } = await match();
    // The opponent comes from another camp, and a second search names the same one again. Nobody
    // can search repeatedly until an easy opponent turns up.
    expect([camp === before.camp, (await match()).matchId]).toEqual([false, matchId]);
    await player.send(ID.CS_BATTLE_CAMPAIGN, fight(matchId));
    const { battleKey } = await player.next(ID.SC_BATTLE_DATA);
    // The match is used up when the fight begins, not when it ends: the result has not been sent
    // yet, and a second fight is already refused.
    expect(await player.refusal(ID.CS_BATTLE_CAMPAIGN, fight(matchId))).toBe(CANNOT_BE_FOUGHT);
    // The outcome is read from the server's own state. The request below reports result 0 either
    // way, while the points expected are 20 or 5 according to this value.
    const won = player.state.battle.fought?.won;
    await player.send(ID.CS_BATTLE_END_RESULT, { result: 0, battleKey, round: 0, time: 0 });
    const after = await player.next(ID.SC_CARBON_ANCIENTBATTLE_INFO);
    const points = won ? 20 : 5;
    // A camp without an entry counts as 0. The camp is compared by its gain, as it may have a
    // score already, whereas the player's points are compared outright and so must have begun at
    // 0.
    const scoreOf = ({ camps }: typeof after) => camps.find(one => one.camp === before.camp)?.score ?? 0;
    expect([after.points, scoreOf(after) - scoreOf(before)]).toEqual([points, points]);
    expect(after.timesLeft).toBe(before.timesLeft - 1);
  });

  test('the opponent is about as strong, whatever the levels are', async () => {
    const { world } = server;
    const own = powerOf(world.findRole(player.state.id));
    // The logarithm makes distance a matter of ratio: twice as strong and half as strong are both
    // about 0.69 away, whereas a plain difference would favour the weaker.
    const distanceOf = (power: number) => Math.abs(Math.log(power / own));
    const { level } = player.state.player;
    // The level is lowered just for the search and put back at once, as later tests use the same
    // player. A search that went by level would now pick somebody far from the strength reckoned
    // above.
    player.state.player.level = 20;
    const { matchId } = await match();
    player.state.player.level = level;
    const found = distanceOf(powerOf(world.findRole(matchId)));
    const people = world.roles.filter(({ isResident }) => isResident);
    const nearer = people.filter(one => distanceOf(powerOf(one)) < found);
    // The opponent need not be the nearest one. Among 1000 residents, up to 99 may be closer in
    // strength.
    expect(nearer.length / people.length).toBeLessThan(0.1);
  });

  test('without fights left nobody is sought', async () => {
    const counts = player.state.dayCounts.crossWar;
    // Five fights used leave none for the day. The counts have to exist already, since otherwise
    // the 5 goes into an object that nobody reads.
    Object.assign(counts ?? {}, { used: 5 });
    expect(await player.refusal(ID.CS_CARBON_ANCIENTBATTLE_MATCH, {})).toBe(NONE_LEFT);
  });

  test('at the end of the week players and camps are paid, and all begin anew', async () => {
    server.switches.clock({ weekday: 7, time: '21:00' });
    const titles = player.state.mail.all.map(({ title }) => title);
    // The mail is looked at right after the clock is moved, so the payment has to be complete by
    // then. Other mail may lie beside the two rewards.
    expect(titles).toEqual(expect.arrayContaining(['上古战场个人奖励', '上古战场阵营奖励']));
    await player.send(ID.CS_CARBON_ANCIENTBATTLE_SENDPLAYER, {});
    await player.next(ID.SC_CARBON_ANCIENTBATTLE_INFO);
    await player.next(ID.SC_CARBON_ANCIENTBATTLE_INFO);
    const { players } = await player.next(ID.SC_CARBON_ANCIENTBATTLE_RANKLIST);
    expect(players.some(({ roleId }) => roleId === player.state.id)).toBe(false);
    // An empty list would pass the check above as well, so this makes sure that others are ranked
    // while the player, whose points are gone, is not.
    expect(players.length).toBeGreaterThan(50);
  });
});

describe('the window', () => {
  // The information arrives before the window opens, with one fight left, so that the start button
  // has something to offer.
  const open = () => {
    const game = startPlay({ open: [SystemConst.FEATURE_ID.SGZC] });
    const { SC_CARBON_ANCIENTBATTLE_INFO, SC_CARBON_ANCIENTBATTLE_MATCHPLAYER } = messages;
    game.reply(
      ID.SC_CARBON_ANCIENTBATTLE_INFO,
      blank(SC_CARBON_ANCIENTBATTLE_INFO, { camp: 2, timesLeft: 1 }),
    );
    const found = (matchId: number) =>
      game.reply(
        ID.SC_CARBON_ANCIENTBATTLE_MATCHPLAYER,
        blank(SC_CARBON_ANCIENTBATTLE_MATCHPLAYER, { matchId, opponentId: matchId, name: '3服 云中君' }),
      );
    return { game, found, win: game.open('ARENA_CROSS_WAR_VIEW') };
  };

  test('one search runs at a time, and a refusal lets the next one begin', () => {
    const { game, win } = open();
    const sought = () => game.sent(ID.CS_CARBON_ANCIENTBATTLE_MATCH).length;
    game.tap(win.startBtn);
    game.tap(win.startBtn);
    expect(sought()).toBe(1);
    // The refusal names the request it answers, which tells the window that its search is over.
    // The second tap came before that and sent nothing, while the next one sends again.
    game.reply(ID.SC_SYS_ERROR, {
      kind: 0,
      code: 100,
      args: [],
      request: ID.CS_CARBON_ANCIENTBATTLE_MATCH,
    });
    game.tap(win.startBtn);
    expect(sought()).toBe(2);
  });

  test('the fight begins by itself, once', () => {
    const { found, game, win } = open();
    game.tap(win.startBtn);
    found(200_003);
    expect(GameGlobal.viewer.getView('ARENA_CROSS_WAR_MATCH')).toBeDefined();
    // Counted from the moment the opponent is found, nothing may be sent after 7 seconds, and
    // after 9 the fight must have begun and its window closed.
    game.wait(7000);
    expect(game.sent(ID.CS_BATTLE_CAMPAIGN).filter(({ type }) => type === AncientBattle)).toEqual([]);
    game.wait(2000);
    expect(GameGlobal.viewer.getView('ARENA_CROSS_WAR_MATCH')).toBeUndefined();
    const fights = game.sent(ID.CS_BATTLE_CAMPAIGN).filter(({ type }) => type === AncientBattle);
    // The id of the match goes back to 0 along with the request, so that the same match does not
    // start a second fight.
    expect([fights.length, fights[0]?.id, carbon().crossWarMatchId]).toEqual([1, 200_003, 0]);
  });

  test('who has no points leaves a gap, and a range without an end holds all that follow', () => {
    const { game } = open();
    const entry = messages.SC_CARBON_ANCIENTBATTLE_RANKLIST.players[0];
    const players = [500, 0, 300].map((score, i) =>
      blank(entry, { score, roleId: i === 2 ? OWN_ROLE : 200_001 + i }),
    );
    game.reply(ID.SC_CARBON_ANCIENTBATTLE_RANKLIST, { players });
    const { listScroller } = game.open('ANCIENTBATTLE_RANKLIST_VIEW');
    // The player in the middle has a score of 0 and is left out, but the last keeps rank 3 instead
    // of moving up to 2.
    expect(listScroller.rankList.items).toMatchObject([{ rank: 1 }, { rank: 3 }]);
    const others = Array.from({ length: 300 }, (_, i) => blank(entry, { score: 9, roleId: 300_001 + i }));
    // Ranks follow the order of the message, not the scores: behind 300 others the player is third
    // of the remaining three, hence 303. That lies in the last range, which has no upper end.
    game.reply(ID.SC_CARBON_ANCIENTBATTLE_RANKLIST, { players: [...others, ...players] });
    const { ownGrp } = game.open('ANCIENTBATTLE_REWARD_VIEW');
    expect([ownGrp.rankLbl.text, ownGrp.rewardList.items[0]]).toEqual(['303', [1007, 200]]);
  });
});
