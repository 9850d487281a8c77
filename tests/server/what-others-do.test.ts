/**
 * Whatever somebody does to a player, the player learns who it was and what it has changed: at once, on whatever page, or
 * by a letter after coming back. A new deed needs its row here.
 */
import { expect, test } from 'vitest';
import type { ViewId } from '#core/const/ViewConst';
import { GameGlobal } from '#core/GameGlobal';
import { ArenaConst } from '#data/const/ArenaConst';
import { BattleConst } from '#data/const/BattleConst';
import { CarbonConst } from '#data/const/CarbonConst';
import { GameConst } from '#data/const/GameConst';
import { ServerConst } from '#data/const/ServerConst';
import { DAY, seconds } from '#data/const/time';
import { UnionConst } from '#data/const/UnionConst';
import type { Requests } from '#data/messages/Messages';
import type { DisplayNode } from '#engine';
import { windows } from '#tests/bench/gameWindows';
import { startInWorld } from '#tests/bench/inWorld';
import { seen, staleness, startWithThings } from '#tests/players/openWindows';
import { AnyPlayer } from '#tests/server/AnyPlayer';
import { ladder } from '../../server/arena/arena.ts';
import { Contest } from '../../server/arena/Contest.ts';
import type { Deed } from '../../server/chat/DeedsOfOthers.ts';
import { hearOf } from '../../server/chat/tidings.ts';
import { join, leave, type Room, roomOf } from '../../server/fuben/TeamRooms.ts';
import { addFighter, PLANES } from '../../server/invasion/InvasionField.ts';
import { decide } from '../../server/invasion/InvasionOutcome.ts';
import { defeat } from '../../server/palace/PalaceDeeds.ts';
import { palaceOf } from '../../server/palace/PalaceFloors.ts';
import { newGuest } from '../../server/palace/PalaceResidents.ts';
import { tellOwnGuild } from '../../server/union/Unions.ts';
import { openWar, warOn } from '../../server/union/UnionWar.ts';
import { personOf } from '../../server/world/people/People.ts';
import { Refusal } from '../../server/world/Refusal.ts';
import type { Role } from '../../server/world/Role.ts';

const ID = ServerConst.MESSAGE_ID;
const { LEGION_CAPTAIN, LEGION_CAPTAIN_ASSITANT, LEGION_ELILE, LEGION_NORMAL } = UnionConst.POSITION;
const { EXPEL, LEARN, POST, ROB, TALK } = ArenaConst.MAP_ACT;
const { MO_JIE, SHEN_JIE } = GameConst.REALM;
const HOME = 8;
const MINUTE = 60_000;

/**
 * Hands the request straight to the server's handler, without a line, so that somebody absent can
 * act as well. A refusal becomes an error with the request's id and its code, which the first test
 * puts into its list of failures.
 */
function ask<Id extends keyof Requests>(role: Role, id: Id, request: Requests[Id]): void {
  const { requests } = role.world.features;
  try {
    requests[id]?.(role, request as never);
  } catch (error) {
    if (error instanceof Refusal) throw new Error(`${id} was refused with ${error.code}`);
    throw error;
  }
}

/** What happens while somebody fights. */
let meanwhile = () => {};

/** Of the battle that has begun, whoever is stronger. */
function win(role: Role, won = true): void {
  // The battle has begun and its end is not yet reported, so whatever changes here changes under a
  // running fight. Outside the last test this does nothing.
  meanwhile();
  const { fought } = role.state.battle;
  // Without this, a deed whose attack began no battle would fail later and less clearly.
  if (!fought) throw new Error('Nobody fights');
  // He has seen the end by now.
  Object.assign(fought, { won, begun: 0 });
  ask(role, ID.CS_BATTLE_END_RESULT, { result: 0, battleKey: fought.key, round: 0, time: 0 });
}

/** Nobody absent is fought where all meet, but somebody may lose his line in the fight. */
function attackPresent(victim: Role, attack: () => void): void {
  // A victim who already has a line keeps it. One who is away gets a line for the attack and loses
  // it before the result is reported, so he is present when attacked and absent when he is beaten,
  // and has to learn of it by letter.
  const line = victim.client ? null : new AnyPlayer(victim.world, victim);
  attack();
  line?.leave();
}

function onMap(mapId: number, type: number): Deal {
  return (actor, victim) => {
    attackPresent(victim, () => {
      // Both are put on the same map, and the time to wait before coming back is cleared, as an
      // earlier deed may have left one.
      for (const { state } of [actor, victim]) Object.assign(state.worldMap, { mapId, reentryAt: 0 });
      ask(actor, ID.CS_UNIVERSE_OPERATE, { type, id: victim.state.id, value: 0 });
    });
    // Talking begins no battle, so there would be nothing to win.
    if (type !== TALK) win(actor);
  };
}

/**
 * The same raid serves two deeds: `isRobbed` becomes the outcome of the battle, so false makes the
 * actor lose and the victim hear that he has beaten him off.
 */
const atSite =
  (isRobbed: boolean): Deal =>
  (actor, victim) => {
    const endsAt = actor.world.clock.now + 30 * MINUTE;
    // A fresh site for each deed, with no attacks so far and half an hour left, so that earlier
    // raids don't count against this one.
    victim.state.relicSites.site = { kind: 3, endsAt, attacks: [] };
    const type = BattleConst.BATTLE_TYPE.YuanGu_gong;
    ask(actor, ID.CS_BATTLE_CAMPAIGN, { type, id: victim.state.id, bossFlag: 0, autoFlag: 0 });
    win(actor, isRobbed);
  };

/** Until the victim is driven out, at most so many times. */
const inMine =
  (times: number): Deal =>
  (actor, victim) => {
    const { now } = actor.world.clock;
    for (const { state } of [actor, victim]) Object.assign(state.mine, { station: 5, since: now });
    // One hero is left to the victim, so that the actor wins without any outcome being set by
    // hand.
    victim.state.heroes.lineup = victim.state.heroes.lineup.slice(0, 1);
    // With 1 the victim is raided once and hears what energy he has left. With 20 the raids go on
    // until his station is cleared, and the loop ends there, as nobody is left to fight.
    for (let i = 0; i < times && victim.state.mine.station; i++) {
      // Emptied before each raid, so that what one raid has entered there doesn't weigh on the
      // next.
      actor.state.refills = {};
      ask(actor, ID.CS_CARBON_STONE_FIGHT, { stationId: victim.state.id, stationKind: 5, count: 1 });
    }
  };

/**
 * The guild has to exist on the home server already: `guildOf` looks it up by this name and throws
 * if it is missing.
 */
const GUILD = '醉梦轩';
/** Both are in one guild, and at these positions. */
const inGuild = (actor: Role, victim: Role, position: number, own: number = LEGION_CAPTAIN): void => {
  // The others are set back first, so that no captain or officer from the world or from an earlier
  // deed stands beside the two who get their positions below.
  for (const { state } of actor.world.rolesOn(HOME))
    if (state.fame.guild === GUILD) state.fame.position = LEGION_NORMAL;
  actor.state.fame = { guild: GUILD, position: own };
  victim.state.fame = { guild: GUILD, position };
};
const guildOf = ({ world }: Role) => {
  const guild = world.state.guilds?.[HOME]?.find(({ name }) => name === GUILD);
  if (!guild) throw new Error('There is no such guild');
  return guild;
};
/**
 * Gives the request as well as preparing for it. It is called among the arguments of `ask`, so
 * everything is in place before the handler runs.
 */
function applies(actor: Role, victim: Role): { playerList: number[] } {
  inGuild(actor, victim, LEGION_NORMAL);
  // `inGuild` has just made the victim a member, and an applicant must not be one, so his
  // membership is taken back here.
  victim.state.fame = { guild: '', position: 0 };
  guildOf(actor).applicants = [victim.state.id];
  return { playerList: [victim.state.id] };
}
/**
 * Who is who differs from deed to deed. For `election` the actor is the absent captain and the
 * victim takes over; for `deposition` the victim is the absent captain; for `lostElection` the
 * captain is a third one and both are candidates. `isBack` is for a captain who has returned in
 * time.
 */
type Election = { captain: Role; candidates: Role[]; isBack?: boolean };
/**
 * Turns such a choice of people into a deed: it sets up the guild and its election, makes the
 * captain look absent or returned, and ends the election by hand instead of waiting for its time.
 */
function elected(by: (actor: Role, victim: Role) => Election): Deal {
  return (actor, victim) => {
    // Asked before the positions are reset, so a captain from elsewhere can be brought into the
    // guild by `by` and is raised to captain afterwards.
    const { captain, candidates, isBack } = by(actor, victim);
    inGuild(actor, victim, LEGION_NORMAL, LEGION_NORMAL);
    // After `inGuild`, which makes both of them ordinary members; the other way round the captain
    // would lose his position again.
    captain.state.fame.position = LEGION_CAPTAIN;
    const guild = guildOf(actor);
    guild.election = { candidates: candidates.map(({ state }) => state.id) };
    const { client, state } = captain;
    // The captain may be the player at the screen, whose line would count as being there. It is
    // taken away while the election ends, and given back below.
    if (!isBack) captain.client = null;
    // For a captain who is back, both times are now. Otherwise they are 0, the longest absence
    // there can be.
    state.enteredAt = state.presence.leftAt = isBack ? actor.world.clock.now : 0;
    actor.world.features.due.electionEnds?.(actor.world, { server: HOME, guild: guild.id });
    captain.client = client;
  };
}

/** They meet in a match, which the one with more heroes wins. */
const inContest =
  (wins: boolean): Deal =>
  (actor, victim) => {
    const { heroes } = (wins ? actor : victim).state;
    const { lineup } = heroes;
    heroes.lineup = lineup.slice(0, 1);
    const contest = Contest.of(actor.world, HOME);
    const entrants = [actor, victim].map(({ state }) => ({ role: state.id, wins: 0, losses: 0 }));
    // The two are left as the only entrants of a contest without matches so far, so the round that
    // follows has to bring them together.
    Object.assign(contest.state, { brackets: [], entrants, matchesPlayed: 0, matchPlaces: 0, sides: {} });
    contest.play();
    // The same people serve the deeds that follow, so the full lineup comes back.
    heroes.lineup = lineup;
  };

const inPalace =
  (boxes: number): Deal =>
  (actor, victim) => {
    const { guests } = palaceOf(actor.world);
    // Guests are made anew for both on one floor, so nothing of an earlier fall or robbery is
    // left.
    for (const { state } of [actor, victim]) guests[state.id] = { ...newGuest(state.id), floor: 2 };
    const guest = guests[victim.state.id];
    // The number decides just whether there is a box: 0 gives a plain defeat, 1 a robbery. The box
    // never expires, so no clock can take it away before the robber does.
    if (boxes) guest?.boxes.push({ itemId: 1, expiresAt: Number.POSITIVE_INFINITY });
    defeat(actor, victim);
  };

/**
 * A deed prepares all it needs and carries it out before it returns. It runs once for each victim,
 * with the same actor and in the same world, so it can't count on a fresh state.
 */
type Deal = (actor: Role, victim: Role) => void;

/**
 * The type asks for a row for each `Deed`. `changed` is a piece of the text which the victim has
 * to read besides the actor's name, and `at` is for deeds that are possible at certain times only.
 */
const cases: Record<Deed, readonly [does: Deal, changed: string, at?: { weekday: number; time: string }]> = {
  arenaPlace: [
    (actor, victim) => {
      for (const role of [actor, victim]) ladder.set(role, 0);
      const at = (rank: number) =>
        actor.world.findRole(ladder.entries(actor.world, HOME)[rank - 1]?.role ?? 0);
      // The victim goes to 20 before the actor goes to 30. The victory swaps them, and the numbers
      // of the expected text come from there: from 20 down to 30.
      ladder.overtake(victim, at(20));
      ladder.overtake(actor, at(30));
      const { id } = victim.state;
      actor.state.arena.rivals = [id];
      ask(actor, ID.CS_CARBON_ARENA_FIGHT, { id, rank: 20, kind: 0 });
      win(actor);
    },
    '第20名降至第30名',
  ],
  seat: [
    (actor, victim) => {
      Contest.of(actor.world, HOME).take(victim, 7);
      ask(actor, ID.CS_CROSS_TESTCHALLEN, { pos: 7 });
      win(actor);
    },
    '7号擂台',
    { weekday: 1, time: '10:30' },
  ],
  matchWon: [inContest(true), '胜过了', { weekday: 3, time: '23:59' }],
  matchLost: [inContest(false), '胜过了', { weekday: 3, time: '23:59' }],
  towerFloor: [
    (actor, victim) => {
      ask(actor, ID.CS_CARBON_TOWER_RANK, { rankType: 0 } as never);
      // This has to be the world's own record. Were there none yet, the victim would be entered in
      // a loose object and hold nothing.
      const holders = actor.world.state.towerHolders?.[HOME] ?? {};
      // The victim is to hold the tenth floor and no other, so whatever the earlier holders had is
      // deleted.
      for (const floor of Object.keys(holders)) delete holders[Number(floor)];
      holders[10] = victim.state.id;
      ask(actor, ID.CS_CARBON_TOWER_CHALLENGE, { challengePos: 10 });
      win(actor);
    },
    '第10层',
  ],
  post: [
    (actor, victim) => {
      // The posts are replaced as a whole, so that the actor has none himself when he fights for
      // this one.
      actor.world.state.mapPosts = { [SHEN_JIE]: { 1: victim.state.id } };
      onMap(SHEN_JIE, POST)(actor, victim);
    },
    '一职',
  ],
  expulsion: [onMap(MO_JIE, EXPEL), '魔界'],
  mapRobbery: [onMap(MO_JIE, ROB), '魔界'],
  lesson: [onMap(SHEN_JIE, LEARN), '神界'],
  talk: [onMap(SHEN_JIE, TALK), '获得'],
  ascentHelp: [
    (actor, victim) => {
      // Help to ascend is for somebody who hasn't ascended yet. The state goes back to 1
      // afterwards, as later deeds use the same victim.
      victim.state.universe.state = 0;
      victim.state.trialHelp.asksUntil = Number.POSITIVE_INFINITY;
      const peerRid = victim.state.id;
      ask(actor, ID.CS_UNIVERSE_HELP, { type: ArenaConst.GIVE_HELP.TO_LISTED, peerRid });
      victim.state.universe.state = 1;
    },
    '助你飞升',
  ],
  helpRefusal: [
    (actor, victim) => {
      // There has to be a call by the victim, or there would be nothing to refuse; it never runs
      // out.
      actor.state.trialHelp.callers = { [victim.state.id]: Number.POSITIVE_INFINITY };
      ask(actor, ID.CS_UNIVERSE_HELP, { type: ArenaConst.GIVE_HELP.REFUSE, peerRid: victim.state.id });
    },
    '无法助你飞升',
  ],
  helpTaken: [
    (actor, victim) => {
      // Here it is the actor who is helped, so his state is set to 0 for the request and back to 1
      // after it.
      actor.state.universe.state = 0;
      const callers = { [victim.state.id]: Number.POSITIVE_INFINITY };
      Object.assign(actor.state.trialHelp, { callers, isHelped: false });
      ask(actor, ID.CS_UNIVERSE_SEEK_HELP, {
        type: ArenaConst.ASK_HELP.ASK_ONE,
        peerRid: victim.state.id,
      });
      actor.state.universe.state = 1;
    },
    '谢礼',
  ],
  wound: [
    (actor, victim) => {
      addFighter(victim, 1, PLANES);
      // The outcome is given directly, so no battle is begun and `win` isn't needed.
      decide(actor, victim, true);
    },
    '击伤',
    { weekday: 2, time: '20:10' },
  ],
  palaceFall: [inPalace(0), '击败', { weekday: 6, time: '20:10' }],
  boxRobbery: [inPalace(1), '宝匣', { weekday: 6, time: '20:10' }],
  boatFire: [
    (actor, victim) => {
      // A boat that is still under way and hasn't been set on fire by anybody.
      victim.state.boats.boat = {
        kind: 3,
        startedAt: actor.world.clock.now - 2 * MINUTE,
        isFast: false,
        fires: [],
      };
      ask(actor, ID.CS_REQUEST_FIRE_BOAT, { playerId: victim.state.id, boatId: 3 });
    },
    '损失',
  ],
  siteRobbery: [atSite(true), '损失'],
  repulse: [atSite(false), '被你击退'],
  stationRaid: [inMine(1), '精力剩余'],
  station: [inMine(20), '撤离'],
  teamRemoval: [
    (actor, victim) => {
      const { ROOM_ACT, TEAM_JOIN } = CarbonConst;
      const level = { chapter: 1, chapterLevel: 1 };
      ask(actor, ID.CS_ASK_TEAM_FUBEN_INFO, { ...level, kind: TEAM_JOIN.OPEN, room: 0 });
      const room = roomOf(actor) as Room;
      // The victim joins without a request of his own, so this works for one who is away too.
      join(victim, room);
      const request = { room: room.id, kind: ROOM_ACT.REMOVE, arg1: 0, arg2: 0, arg3: 2 };
      ask(actor, ID.CS_TEAM_FUBEN_OPERATION, request);
      // The actor leaves as well, so that he can open a new room for the next victim.
      leave(actor, room);
    },
    '队伍',
  ],
  friendship: [
    (actor, victim) => {
      // An answer needs an application, so the victim has applied beforehand. The refusal below
      // differs from this by `agree` alone.
      actor.state.friends.applications = [victim.state.id];
      ask(actor, ID.CS_ADD_FRIEND_REPLY, { ids: [victim.state.id], agree: 1 });
    },
    '通过了你的好友申请',
  ],
  friendRefusal: [
    (actor, victim) => {
      actor.state.friends.applications = [victim.state.id];
      ask(actor, ID.CS_ADD_FRIEND_REPLY, { ids: [victim.state.id], agree: 0 });
    },
    '婉拒了你的好友申请',
  ],
  like: [(actor, victim) => ask(actor, ID.CS_SEND_UPVOTE, { rid: victim.state.id, sid: 0 }), '赞'],

  admission: [
    (actor, victim) => ask(actor, ID.CS_ALLOW_JOIN_UNION, applies(actor, victim)),
    `已加入仙盟「${GUILD}」`,
  ],
  rejection: [(actor, victim) => ask(actor, ID.CS_REJECT_JOIN_UNION, applies(actor, victim)), GUILD],
  removal: [
    (actor, victim) => {
      inGuild(actor, victim, LEGION_NORMAL);
      ask(actor, ID.CS_KICK_UNION_MEMBER, { id: victim.state.id });
    },
    `请离了仙盟「${GUILD}」`,
  ],
  appointment: [
    (actor, victim) => {
      inGuild(actor, victim, LEGION_NORMAL);
      ask(actor, ID.CS_APPOINT_SOMEONE, { type: 1, id: victim.state.id, official: LEGION_ELILE });
    },
    '精英',
  ],
  dismissal: [
    (actor, victim) => {
      // The victim starts with the position which he is to lose, and which the text has to name.
      inGuild(actor, victim, LEGION_CAPTAIN_ASSITANT);
      ask(actor, ID.CS_APPOINT_SOMEONE, { type: 2, id: victim.state.id, official: 0 });
    },
    '副盟主一职',
  ],
  succession: [
    (actor, victim) => {
      // The actor is captain by the default of `inGuild`, so he has the position which he hands
      // on.
      inGuild(actor, victim, LEGION_NORMAL);
      ask(actor, ID.CS_EXCHANGE_OFFICIAL, { id: victim.state.id });
    },
    '盟主之位',
  ],
  election: [elected((captain, victim) => ({ captain, candidates: [victim] })), '接任盟主'],
  deposition: [elected((actor, captain) => ({ captain, candidates: [actor] })), '你多日未归'],
  lostElection: [
    elected((actor, victim) => {
      // In seconds, as `lastOnlineTime` is; the clock counts in milliseconds.
      const longAgo = seconds(victim.world.clock.now - 4 * DAY);
      const residents = victim.world.residentsOn(HOME);
      // Both others are candidates, so a third one has to be captain, and one who has been away
      // for more than four days.
      const captain = residents.find(one => personOf(one).lastOnlineTime < longAgo) as Role;
      captain.state.fame = { guild: GUILD, position: LEGION_CAPTAIN };
      // The actor has to come out ahead of the victim, as the text must name him as the new
      // captain.
      actor.state.player.level++;
      return { captain, candidates: [actor, victim] };
    }),
    '接任盟主',
  ],
  captainReturn: [
    elected((captain, victim) => ({ captain, candidates: [victim], isBack: true })),
    '不再改选',
  ],
  guildDefeat: [
    (actor, victim) => {
      // They need different guilds here, so their membership is set directly and not by `inGuild`,
      // which puts both into one.
      victim.state.fame = { guild: '凌霄阁', position: LEGION_NORMAL };
      actor.state.fame = { guild: GUILD, position: LEGION_NORMAL };
      openWar(actor.world, HOME);
      attackPresent(victim, () => {
        // Both have to be on the same field before one can challenge the other.
        for (const role of [actor, victim]) ask(role, ID.CS_JOIN_BTL, { id: 1 });
        ask(actor, ID.CS_CHALLENGE_PLAYER, { id: victim.state.id });
      });
      const [fight] = warOn(actor.world, HOME).fights;
      // The war keeps its own record of the fight beside the battle in the role's state. Both have
      // to say that the actor has won; `win` sees to the other one.
      if (fight) fight.won = true;
      win(actor);
    },
    '争霸',
  ],
};

/** Whoever is away can't be met for it. */
const FACE_TO_FACE: readonly string[] = ['talk'] satisfies Deed[];

/**
 * Newcomers get a role and no line, so the actor and the one who is away are both absent until
 * something gives them one.
 */
const newcomer = (account: string, name: string) => ({
  account,
  name,
  server: HOME,
  sex: 1,
  camp: 1,
  faction: 1,
  veteran: true,
});

test('each deed is told with the name and what it has changed, at once or by letter', async () => {
  const { game, role: there, settle, world } = await startInWorld({ windows });
  const [actor, away] = [
    world.createRole(newcomer('a', '不速之客')),
    world.createRole(newcomer('b', '远行客')),
  ];
  // A page that has nothing to do with any of the deeds, so what the player learns can't come from
  // the page itself.
  GameGlobal.viewer.open('SETTING_WIN');
  // Failures are collected, so that one broken deed doesn't hide the ones after it.
  const failures: string[] = [];
  const check = (deed: string, text: string, changed: string) => {
    // Letters say 您 where tips say 你; the text is brought to one form, so a row needs its words
    // just once.
    const isTold = text.includes('不速之客') && text.replaceAll('您', '你').includes(changed);
    if (!isTold) failures.push(`${deed}: ${text || 'nothing'}`);
  };
  for (const [deed, [does, changed, at = { time: '10:07' }]] of Object.entries(cases)) {
    world.clock.set(at);
    // The clock has jumped, and the world is told that it is settled up to now, so it doesn't work
    // through the time between.
    world.state.settledAt = world.clock.now;
    for (const victim of FACE_TO_FACE.includes(deed) ? [there] : [there, away]) {
      // The actor does dozens of deeds in a row, and would otherwise run into the limits of a day.
      actor.state.dayCounts = {};
      // Tips and letters pile up over the whole test, so what is new begins at these lengths.
      const known = [game.tips().length, victim.state.mail.all.length];
      try {
        does(actor, victim);
      } catch (error) {
        failures.push(`${deed}: ${error}`);
        continue;
      }
      await settle();
      const tips = game.tips().slice(known[0]).join();
      const letters = victim.state.mail.all.slice(known[1]).map(({ text }) => text);
      // The player at the screen may learn it by a tip or by letter; for the one who is away
      // nothing but a letter counts.
      check(deed, (victim === there ? [tips, ...letters] : letters).join(), changed);
      // Otherwise the next deed could be added to the letter that is already there, and no new one
      // would be found.
      away.state.tidings.letters = {};
    }
  }
  expect(failures).toEqual([]);
});

test.each<[Deed, ViewId]>([
  ['like', 'PERSONAL_NEW_VIEW'],
  ['succession', 'UNION_NOTICE_WIN'],
  ['appointment', 'UNION_BASEINFO_VIEW'],
  ['friendship', 'CHAT_WIN'],
  ['boatFire', 'BOAT_VIEW'],
  ['siteRobbery', 'RELIC_VIEW'],
])('%s shows in %s while it is open', async (deed, id) => {
  const { open, pass, role, settle, world } = await startWithThings();
  const actor = world.createRole(newcomer('a', '不速之客'));
  // The windows of the guild need one, with the actor as its captain. It is set up before
  // `tellOwnGuild`, so that the player's screen knows of it before the window opens.
  if (id.startsWith('UNION')) inGuild(actor, role, LEGION_NORMAL);
  tellOwnGuild(role);
  await settle();
  const view = await open(id);
  await settle();
  // The same deeds as above, done here while the window is open.
  cases[deed][0](actor, role);
  await settle();
  await pass();
  expect(view?.stage).toBeTruthy();
  // What the open window shows is read before `staleness` runs, as arguments are worked out first.
  // An empty result means that nothing in it was out of date.
  expect(await staleness(open, id, seen(view as DisplayNode))).toEqual({});
});

test('many deeds of one night make one letter', async () => {
  const { role, world } = await startInWorld();
  const away = world.createRole(newcomer('b', '远行客'));
  const before = away.state.mail.all.length;
  // Forty people do two deeds each. The ranks run from 10 to 11 for the first and from 49 to 50
  // for the last, so the letter has to join them to one fall from 10 to 50. One piece of loot each
  // makes 40.
  for (const [i, resident] of world.residentsOn(HOME).slice(0, 40).entries()) {
    hearOf(away, 'arenaPlace', resident, { from: 10 + i, to: 11 + i });
    hearOf(away, 'boatFire', resident, { goods: [[1001, 1]] });
  }
  hearOf(away, 'like', role, {});
  // Three kinds of deeds by 41 people: one letter with one line for each kind.
  const letters = away.state.mail.all.slice(before);
  expect(letters).toHaveLength(1);
  expect(letters[0]?.text.split('\n')).toEqual([
    expect.stringMatching(/等40人在竞技场胜过您，您的名次由第10名降至第50名。$/),
    expect.stringMatching(/等40人劫了您的云舟，损失仙玉×40。$/),
    `${role.state.name}为您点了赞。`,
  ]);
});

test('a victory counts against the one who was fought, whoever holds the place by then', async () => {
  const { world } = await startInWorld();
  const [actor, victim] = [
    world.createRole(newcomer('a', '不速之客')),
    world.createRole(newcomer('b', '远行客')),
  ];
  // Somebody who is neither the actor nor the victim, to take the place during the fight.
  const third = world.residentsOn(HOME)[30] as Role;
  const { id } = third.state;
  // The time of the contest's seats, which suits the other deeds here as well.
  world.clock.set({ weekday: 1, time: '10:30' });
  const at = (rank: number) => world.findRole(ladder.entries(world, HOME)[rank - 1]?.role ?? 0);
  const seats = () => Contest.of(world, HOME).seatsOf(HOME);
  // `takes` runs in the middle of the fight, and `holder` tells afterwards who has the place.
  // Where no third one can hold it, `holder` gives his id if all is as it should be and 0 if not,
  // so that one comparison serves for all.
  const changes: Partial<Record<Deed, readonly [takes: () => void, holder: () => number | undefined]>> = {
    // The beaten one has risen, and keeps what nobody has fought him for.
    arenaPlace: [() => ladder.overtake(victim, at(5)), () => (at(5) === victim ? id : 0)],
    seat: [() => Contest.of(world, HOME).take(third, 7), () => seats()[6]],
    towerFloor: [
      () => Object.assign(world.state.towerHolders?.[HOME] ?? {}, { 10: id }),
      () => world.state.towerHolders?.[HOME]?.[10],
    ],
    post: [
      () => Object.assign(world.state.mapPosts?.[SHEN_JIE] ?? {}, { 1: id, 2: victim.state.id }),
      () => world.state.mapPosts?.[SHEN_JIE]?.[1],
    ],
    siteRobbery: [
      () => {
        // The site that was attacked has given way to a new one. The victory must not be entered
        // there, so its list of attacks has to stay empty.
        victim.state.relicSites.site = { kind: 1, endsAt: world.clock.now + 60 * MINUTE, attacks: [] };
      },
      () => (victim.state.relicSites.site?.attacks.length === 0 ? id : 0),
    ],
  };
  for (const [deed, [takes, holder]] of Object.entries(changes)) {
    meanwhile = takes;
    cases[deed as Deed][0](actor, victim);
    // Set back at once, or the change would run again in the next fight.
    meanwhile = () => {};
    expect([deed, holder()]).toEqual([deed, id]);
  }
  // The victim got a second post during the fight for the first, and a defeat in the old fight
  // must not cost him the new one.
  expect(world.state.mapPosts?.[SHEN_JIE]?.[2]).toBe(victim.state.id);
});
