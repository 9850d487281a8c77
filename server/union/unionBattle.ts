/** The guild battle: at its hours members of all guilds fight each other on six fields, for points that many rewards hang on. */

import { BattleConst } from '#data/const/BattleConst';
import { CommonConst } from '#data/const/CommonConst';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import { UnionConst } from '#data/const/UnionConst';
import { whyNotChallenge } from '#rules/conditions/guild';
import { restPrice } from '#rules/prices/restPrice';
import { isOnDay } from '#rules/serverDays';
import { tables } from '../../data/tables/union/unionBattle.ts';
import { isOpen } from '../account/openFeatures.ts';
import { openDay } from '../account/time.ts';
import { heroSide, strengthened } from '../battle/BattleSides.ts';
import { begin } from '../battle/battle.ts';
import { sendMail } from '../chat/mail.ts';
import { speakTo } from '../chat/tidings.ts';
import { award, pay } from '../shop/bag.ts';
import type { Feature } from '../world/Feature.ts';
import { playersOn, tell } from '../world/people/Audience.ts';
import { fullName, looksOf, nameFor, timeAway } from '../world/people/People.ts';
import { CANNOT_BE_CLAIMED, IS_BUSY, NOT_NOW, Refusal, refuseFor } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readRow } from '../world/TableRows.ts';
import type { World } from '../world/World.ts';
import { guildOf, guildsOn, memberRecord, membersOf, ownGuild } from './Unions.ts';
import {
  byLikeness,
  changeOf,
  closeWar,
  guildScores,
  hours,
  isFieldOpen,
  openWar,
  place,
  rankOf,
  restOf,
  roleScores,
  settle,
  spare,
  standUp,
  statusOf,
  victoriesOf,
  type War,
  warOn,
  warriorOf,
} from './UnionWar.ts';

/**
 * Runs the fights between guilds: it answers the requests of players, starts and ends the war at
 * its hours, and pays out for points. The war of a server, which warOf finds, is the shared state;
 * its warriors hold field, score, streak and claimed rows by player id, and its fights hold
 * results still to be counted. A challenge passes through fightOnScreen, which puts the fight on
 * that list, and the battle's end handler settles it. After such changes tellChanges compares
 * statuses and informs the players concerned. Unclaimed rewards must be mailed before a new war is
 * opened.
 */
const ID = ServerConst.MESSAGE_ID;
const { GUILD } = SystemConst.FEATURE_ID;
const { Union_Fight } = BattleConst.BATTLE_TYPE;
const { SOURCE_LEGION_TREASURE_REWARD: REWARD, SOURCE_SHOP_BUY } = CommonConst.ITEM_SOURCE;
const { READY } = UnionConst.BATTLE_STATUS;

const FIELD_IS_CLOSED = 231;
/** Stand for points among the gains of a battle: all of them, for the victory, for those before it. */
const POINTS = { ALL: 0, VICTORY: -2, STREAK: -1 };
const LEADERS = 3;
/**
 * Only the lists are cut here; whoever is placed lower still gets his own rank from tellOwn.
 */
const SHOWN = 50;
/** For players who take long to see the end. */
const PATIENCE = 60_000;

const warOf = ({ state, world }: Role): War => warOn(world, state.server);

// ---- what players are told

/** How the player stands. */
export function tellOwn(role: Role): void {
  // Its rank takes long to find, and most warriors are residents.
  if (!role.client) return;
  const war = warOf(role);
  const warrior = warriorOf(role);
  role.send(ID.SC_RECEIVE_BTL_INFO, {
    score: warrior.score,
    status: statusOf(role.world, war, role.state.id),
    statusFlag: 0,
    rank: rankOf(role, war),
    power: warrior.victories,
    streak: warrior.streak,
    change: changeOf(warrior),
  });
}

function tellRewards(role: Role): void {
  const { claimed, score } = warriorOf(role);
  role.send(ID.SC_UNION_SCORE_REWARD_INDEX, { claimed, score });
}

/** The client invites whoever hears of it, and brings them to the guilds. */
const tellWhetherOn = (role: Role): void =>
  role.send(ID.SC_BATTLE_ACT_INFO, { active: warOf(role).isOn && isOpen(role, GUILD) });

/** The client draws the map by the last of them. */
function tellMap(role: Role): void {
  const war = warOf(role);
  const counts = new Map<number, number>();
  // Warriors on fields 0, 0, 3, 3 and 5 give 0:2, 3:2 and 5:1. Field 0 means nowhere, so its count
  // is dropped next. A field where nobody stands is missing from the list instead of being sent
  // with 0.
  for (const { field } of Object.values(war.warriors)) counts.set(field, (counts.get(field) ?? 0) + 1);
  counts.delete(0);
  role.send(ID.SC_RECEIVE_BTL_FIELD_MEMBER, {
    counts: [...counts].map(([fieldId, count]) => ({ fieldId, count })),
  });
  role.send(ID.SC_UPDATE_BATTLE_SCORE_NUM, { count: victoriesOf(war, role) });
  role.send(ID.SC_RECEIVE_THREE_BATTLE_INFO, {
    ranks: ranked(guildScores(role.world, war).slice(0, LEADERS), true),
  });
  tellWhetherOn(role);
}

/**
 * The place in the list becomes the rank, so scores must come in sorted with the best first. Equal
 * scores still get different ranks.
 */
const ranked = (scores: readonly { name: string; score: number }[], marked: boolean) =>
  scores.slice(0, SHOWN).map(({ name, score }, i) => ({ rank: i + 1, name, score, marked }));

/**
 * The war remembers the best guild by its name, so the guild is looked up anew. If no guild has
 * that name now, the first message still carries it, while the second goes out with an empty name,
 * flag 0 and no members.
 */
function tellBest(role: Role): void {
  const { state, world } = role;
  const { name, times } = warOf(role).best;
  const guild = guildsOn(world, state.server).find(one => one.name === name);
  role.send(ID.SC_LAST_UNION_BATTLE_INFO, { union: name });
  role.send(ID.SC_UNION_TOP_INFO_RECEIVE, {
    name: guild?.name ?? '',
    days: times,
    serverId: state.server,
    flagImageId: guild?.flag ?? 0,
    members: guild
      ? membersOf(world, guild)
          .map(memberRecord)
          .sort((a, b) => a.position - b.position || b.power - a.power)
      : [],
  });
}

function tellRanks(role: Role): void {
  const { state, world } = role;
  const war = warOf(role);
  const roles = roleScores(world, war);
  // Without the first test, a player who has no guild would be listed with all others who have
  // none. Filtering keeps the order by score, so ranks among mates start at 1 again.
  const mates = roles.filter(one => state.fame.guild && one.role.state.fame.guild === state.fame.guild);
  role.send(ID.SC_RECEIVE_BATTLE_RANK_INFO, {
    lists: [
      { kind: 1, entries: ranked(roles, false) },
      { kind: 2, entries: ranked(guildScores(world, war), true) },
      { kind: 3, entries: ranked(mates, false) },
    ],
  });
}

// ---- on the fields

function attackerOf(role: Role) {
  // Builds what others see of a warrior, both when he comes or goes and in the list of a field.
  // The status is computed at the time of the call, so call it after the change it should show.
  const guild = guildOf(role);
  const { figureClass: lookClass, figureKind, head: headId, headFrame: frameId } = looksOf(role);
  return {
    playerId: role.state.id,
    playerName: fullName(role),
    playerUnionId: guild?.id ?? 0,
    playerUnionName: guild?.name ?? '',
    status: statusOf(role.world, warOf(role), role.state.id),
    statusFlag: 0,
    figureKind,
    frameId,
    headId,
    lookClass,
  };
}

const playersAt = (world: World, { server, warriors }: War, field: number): Role[] =>
  playersOn(world, server).filter(({ state }) => warriors[state.id]?.field === field);

/** Brings somebody to a field, or away from all with 0; the players there see it. */
export function move(role: Role, field: number): void {
  const { world } = role;
  const war = warOf(role);
  const warrior = warriorOf(role);
  // Kept before place changes it, for the players on the old field must hear of the departure too.
  const before = warrior.field;
  if (before === field) return;
  // This comes before the messages because playersAt reads the fields as they are now: the mover
  // is no longer among those on the old field, but is among those on the new one.
  place(world, warrior, field);
  const member = attackerOf(role);
  // A move from 2 to 5 tells field 2 with joined false and field 5 with joined true. From 0 to 5
  // only field 5 hears of it, and from 5 to 0 only field 5 as well.
  for (const fieldId of [before, field]) {
    const record = { fieldId, joined: fieldId === field, member };
    if (fieldId > 0) tell(playersAt(world, war, fieldId), ID.SC_JOIN_BTL_RESPONSE, record);
  }
}

/** Where the player stands, and who else is there; field 0 for nowhere. */
function tellField(role: Role): void {
  const { state, world } = role;
  const war = warOf(role);
  const { field } = warriorOf(role);
  // Field 0 gives an empty list at once; comparing it would gather everybody who stands nowhere.
  const there = byLikeness(
    role,
    field ? world.rolesOn(state.server).filter(other => war.warriors[other.state.id]?.field === field) : [],
  );
  // Whoever can be challenged now is on top, and the guild's own members stand last.
  const delay = (other: Role) => {
    if (other.state.fame.guild === state.fame.guild) return 2;
    return statusOf(world, war, other.state.id) === READY ? 0 : 1;
  };
  // Sorting is stable, so within each of the three groups the order from byLikeness remains.
  there.sort((a, b) => delay(a) - delay(b));
  role.send(ID.SC_RECEIVE_BTL_FIELD_INFO, { field: { fieldId: field, infos: there.map(attackerOf) } });
}

/** Those on the fields hear who is down, who fights, and who is ready again. */
export function tellChanges(world: World, war: War): void {
  // Changes are gathered by field first, so that each player gets one message with all that
  // concern his field.
  const changes = new Map<number, { playerId: number; newStatus: number; statusFlag: number }[]>();
  for (const [id, warrior] of Object.entries(war.warriors)) {
    const status = statusOf(world, war, Number(id));
    if (status === warrior.status) continue;
    // The record keeps the status that was last told. Without this, the same change would be sent
    // again at each call.
    warrior.status = status;
    const change = { playerId: Number(id), newStatus: status, statusFlag: 0 };
    changes.set(warrior.field, [...(changes.get(warrior.field) ?? []), change]);
  }
  for (const player of playersOn(world, war.server)) {
    const changed = changes.get(war.warriors[player.state.id]?.field ?? 0) ?? [];
    if (changed.length > 0) player.send(ID.SC_UPDATE_UNION_BATTLE_STATUS, { changes: changed });
    // Whoever finds himself among the changed also gets his own figures, as his status is part of
    // them.
    if (changed.some(({ playerId }) => playerId === player.state.id)) tellOwn(player);
  }
}

/**
 * The change counts in ten-thousandths: 500 makes a side 1.05 times as strong, and -500 makes it
 * 0.95 times.
 */
const sideOf = (role: Role) => strengthened(heroSide(role), 1 + changeOf(warriorOf(role)) / 10_000);

/** The player sees the fight, whoever has begun it. */
export function fightOnScreen(role: Role, rival: Role): void {
  // The first role must be the player who watches, even if a resident began the fight, because the
  // end handler looks for the fight by its attacker.
  const { world } = role;
  const war = warOf(role);
  const [attacker, defender] = [role.state.id, rival.state.id];
  const { time, won } = begin(role, {
    type: Union_Fight,
    id: defender,
    attacker: sideOf(role),
    defender: sideOf(rival),
  });
  // The result is known from the start but counts only when the fight is settled. That happens
  // when the player's battle ends, or once endsAt has passed, when the residents' regular round
  // settles it. With a time of 20,000 the deadline lies 80,000 ahead.
  war.fights.push({ attacker, defender, won, endsAt: world.clock.now + time + PATIENCE });
  tellChanges(world, war);
}

function challenge(role: Role, id: number): void {
  const { world } = role;
  const war = warOf(role);
  const { field } = warriorOf(role);
  // The id comes from the client, so the rival is looked up only if the war is on and both stand
  // on the same field. Field 0 must be excluded, or two who stand nowhere would count as being
  // together.
  const isThere = war.isOn && field > 0 && war.warriors[id]?.field === field;
  const rival = isThere ? world.findRole(id) : undefined;
  if (!rival || rival.state.fame.guild === role.state.fame.guild) throw new Refusal(IS_BUSY);
  refuseFor(whyNotChallenge(statusOf(world, war, role.state.id), statusOf(world, war, id)));
  fightOnScreen(role, rival);
  // He can do nothing else there until it is over.
  speakTo(rival, `${nameFor(rival, role)}正在挑战您，胜负片刻便知`);
}

// ---- its hours

function letBegin(world: World, server: number): void {
  // Has to happen before openWar, while the scores and claims of the last war can still be read.
  for (const role of playersOf(world, server)) sendUnclaimed(role);
  openWar(world, server);
  world.agenda.inTurn(playersOn(world, server), player => {
    tellOwn(player);
    tellRewards(player);
    tellWhetherOn(player);
  });
}

function letEnd(world: World, server: number): void {
  // Without a running war there is nothing to close, and nobody may get the results a second time.
  if (!warOn(world, server).isOn) return;
  const war = closeWar(world, server);
  const guilds = guildScores(world, war).map(({ name }) => name);
  // Residents count in the ranking though they get no mail: a player behind two of them has index
  // 2 and reads that he is third.
  for (const [place, { role }] of roleScores(world, war).entries())
    if (!role.isResident) endFor(role, place + 1, guilds);
  world.agenda.inTurn(playersOn(world, server), player => {
    tellOwn(player);
    tellRewards(player);
    tellBest(player);
    tellWhetherOn(player);
  });
}

const playersOf = (world: World, server: number) =>
  world.rolesOn(server).filter(({ isResident }) => !isResident);

/** Whoever has taken part reads how it ended, for him and for his guild. */
function endFor(role: Role, rank: number, guilds: readonly string[]): void {
  const { guild } = role.state.fame;
  // A guild that is not in the list gives -1 + 1 = 0, and the sentence about its place is left
  // out.
  const place = guilds.indexOf(guild) + 1;
  const ofGuild = place > 0 ? `仙盟「${guild}」位列第${place}，` : '';
  const text = `您在本场仙盟争霸中积分排名第${rank}，${ofGuild}天下第一盟为「${guilds[0] ?? ''}」`;
  speakTo(role, text);
  // Both ends of the range belong to it: a row from 4 to 10 fits ranks 4 and 10, but not 11. The
  // row must also be meant for the current open day.
  const row = Object.values(tables.CORPS_WAR_REWARD_FIG).find(
    ({ days, rank: [from, to] }) => isOnDay(days, openDay(role)) && from <= rank && rank <= to,
  );
  if (row) sendMail(role, '仙盟争霸排名奖励', `${text}。特奉上奖励，请查收。`, row.rewards);
  else sendMail(role, '仙盟争霸结果', `${text}。`);
}

/** Rows that the player has reached and not yet claimed. */
function openRewards(role: Role): number[] {
  // With a score of 500, rows 1, 2 and 3 at 200, 400 and 800 points, and row 1 claimed, only 2 is
  // returned. Keys of the table are strings and become numbers, or they would never match those in
  // claimed.
  const { claimed, score } = warriorOf(role);
  return Object.entries(tables.CORPS_WAR_SCORE_REWARD_FIG)
    .filter(([, row]) => isOnDay(row.days, openDay(role)) && row.score <= score)
    .map(([id]) => Number(id))
    .filter(id => !claimed.includes(id));
}

const rewardsOf = (id: number) => readRow('CORPS_WAR_SCORE_REWARD_FIG', id)?.rewards ?? [];

/** The points are gone with the next battle; what they have brought is not. */
function sendUnclaimed(role: Role): void {
  const text = '上一场仙盟争霸中，您有已达成而未领取的积分奖励，特此补发。';
  // The rows are not marked as claimed here, so this may run only once for a war, right before the
  // next one opens.
  const rows = openRewards(role);
  if (rows.length > 0) sendMail(role, '仙盟争霸积分奖励', text, rows.flatMap(rewardsOf));
}

export const unionBattle = {
  enter(role) {
    tellOwn(role);
    tellRewards(role);
    tellWhetherOn(role);
  },
  opened: { [GUILD]: tellWhetherOn },
  /** Nobody stands on the fields for a guild that he has left. */
  guildChanges(role) {
    // A player without a record in this war counts as standing nowhere, and nothing is sent for
    // him.
    if (warOf(role).warriors[role.state.id]?.field) move(role, 0);
  },
  place: {
    has: role => (warOf(role).warriors[role.state.id]?.field ?? 0) > 0,
    tell(role) {
      const warrior = warriorOf(role);
      if (warrior.field) spare(role.world, warrior, timeAway(role));
      tellField(role);
    },
    leave: role => move(role, 0),
  },
  regularly: hours.regularly(letBegin, letEnd),

  requests: {
    [ID.CS_UNION_TOP_INFO_REQUEST](role) {
      tellBest(role);
      tellMap(role);
    },
    [ID.CS_REQUEST_BTL_FIELD_MEMBER]: tellMap,
    [ID.CS_IN_BATTLE_MAIN_UI]: tellMap,
    /** Whoever does not see the map does not ask for it. */
    [ID.CS_OUT_BATTLE_MAIN_UI]() {},
    [ID.CS_REQUEST_BTL_INFO]: tellOwn,

    [ID.CS_JOIN_BTL](role, { id: field }) {
      // Called only for its refusal: without a guild nobody may join.
      ownGuild(role);
      const war = warOf(role);
      if (!isFieldOpen(war, role, field)) throw new Refusal(FIELD_IS_CLOSED);
      move(role, field);
      tellField(role);
      role.send(ID.SC_UNION_BATTLE_JION_SUCCED, {});
    },
    /** The window also closes for a fight on the player's screen; whoever is only attacked may go. */
    [ID.CS_EXIT_BATTLE](role) {
      if (role.state.battle.fought?.type !== Union_Fight) move(role, 0);
    },
    [ID.CS_CHALLENGE_PLAYER]: (role, { id }) => challenge(role, id),

    [ID.CS_REQUEST_FAST_ALIVE](role) {
      const { world } = role;
      const warrior = warriorOf(role);
      const rest = restOf(world, warrior);
      if (rest === 0 || !warOf(role).isOn) throw new Refusal(NOT_NOW);
      // Payment comes before standing up, so a payment that throws leaves the warrior down. The
      // price follows from the rest that remains.
      pay(role, [restPrice(readRow, rest)], SOURCE_SHOP_BUY);
      standUp(world, warrior);
      tellChanges(world, warOf(role));
    },

    [ID.CS_REQUEST_BATTLE_RANK]: tellRanks,
    [ID.CS_UNION_SCORE_REWARD_CHECK]: tellRewards,
    [ID.CS_UNION_SCORE_REWARD_GAIN](role, { index }) {
      // The client names the row, so it must be among those reached and still open. Whether the
      // war is on does not matter: rewards can be claimed after its end too.
      if (!openRewards(role).includes(index)) throw new Refusal(CANNOT_BE_CLAIMED);
      // Noted before the award, so that a repeated request for the same row is refused.
      warriorOf(role).claimed.push(index);
      award(role, rewardsOf(index), REWARD);
      tellRewards(role);
    },
  },

  battles: {
    [Union_Fight]: {
      end(role, { won }) {
        const { world } = role;
        const war = warOf(role);
        // The player is the attacker in the record even when he was challenged by a resident. If
        // no such fight is on the list, nothing is counted and no gains are shown.
        const fight = war.fights.find(({ attacker }) => attacker === role.state.id);
        if (!fight) return;
        const { victory, streak } = settle(world, war, fight);
        tellChanges(world, war);
        tellOwn(role);
        if (!won) return { gains: [[POINTS.ALL, 0]] };
        // A victory worth 10 with 5 for the streak shows 15 in all, then 10 and 5 as its parts.
        return {
          gains: [
            [POINTS.ALL, victory + streak],
            [POINTS.VICTORY, victory],
            [POINTS.STREAK, streak],
          ],
        };
      },
    },
  },
} satisfies Feature;
