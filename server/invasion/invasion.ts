/** The invasion from other worlds: for an hour, players of four centres carry off each other's cores. */
import { ArenaConst } from '#data/const/ArenaConst';
import { CommonConst } from '#data/const/CommonConst';
import { ServerConst } from '#data/const/ServerConst';
import { MINUTE, SECOND, seconds } from '#data/const/time';
import { sendMail } from '../chat/mail.ts';
import { speakTo } from '../chat/tidings.ts';
import { award } from '../shop/bag.ts';
import { hasRisen, postsOfCentre } from '../universe/MapInfo.ts';
import { tellUnits } from '../universe/MapVisits.ts';
import type { Feature } from '../world/Feature.ts';
import { looksOf, nameFor } from '../world/people/People.ts';
import { NOT_NOW, Refusal } from '../world/Refusal.ts';
import type { Role, RoleParts } from '../world/Role.ts';
import type { World } from '../world/World.ts';
import {
  fieldOf,
  fighterOf,
  fightersAt,
  hearers,
  homeCores,
  hours,
  isInvader,
  knowsInvasion,
  OTHERS,
  ownCentre,
  PLANES,
  planesOf,
  roleOf,
  tellAround,
} from './InvasionField.ts';
import { battles, endDuel } from './InvasionFights.ts';
import { heal, logsFor, recover, tellPosition, tellWound } from './InvasionOutcome.ts';
import { setOut, stirInvasion } from './InvasionPeople.ts';
import { boards, centreRanks, clearRanks, holdCore, makeUpRanks, merits, payRanks } from './InvasionRanks.ts';
import { endStay, enterAbroad, goHome, joinCentre, leadOut, leaveAbroad, noStay } from './InvasionStay.ts';
import { claimTask, tellTasks, unclaimed } from './InvasionTasks.ts';

const ID = ServerConst.MESSAGE_ID;
const { SOURCE_TARGET } = CommonConst.ITEM_SOURCE;
const { PLANES: BY_CENTRE } = ArenaConst.INVASION_RANK;

/**
 * A function rather than a constant: claimTask pushes into `claimed` and credit writes into
 * `deeds`, so each player whom forget resets needs arrays and objects of his own.
 */
const nothingDone = (): RoleParts['invasion'] => ({
  stayEnd: 0,
  isFresh: false,
  coreAt: 0,
  calmUntil: 0,
  cameFrom: 0,
  wounds: 0,
  woundedBy: '',
  merit: 0,
  deeds: {},
  claimed: [],
  log: [],
  struck: 0,
  duel: null,
  stay: noStay(),
});

// ---- what players are told

const bestOf = (reader: Role) =>
  Object.entries(boards).flatMap(([kind, board]) => {
    const { world } = reader;
    const [best] = board.entries(world, 0);
    // A board without entries is left out, so the list can be shorter than the number of boards.
    if (!best) return [];
    const other = roleOf(world, best.role);
    const { state } = other;
    return [
      {
        roleId: state.id,
        serverId: state.server,
        name: nameFor(reader, other),
        value: best.score,
        rankKind: Number(kind),
        haloId: 0,
        appearanceId: looksOf(other).lookId,
      },
    ];
  });

function tellInfo(role: Role): void {
  const { world } = role;
  const { end, start } = hours.next(world);
  // Sorted by merit, highest first, which is why the first entry is the leading centre. The
  // message lists the centres by id instead; that second sort works on the new array made by map
  // and leaves this order alone.
  const ranks = centreRanks(world);
  const [best] = ranks;
  role.send(ID.SC_ALIEN_CROSS_INFO, {
    startTime: seconds(start),
    endTime: seconds(end),
    ownCentreId: ownCentre(role),
    centres: ranks
      .map(({ centreId, value: score }) => ({ centreId, score }))
      .sort((a, b) => a.centreId - b.centreId),
    planes: planesOf(fieldOf(world).cores),
    summaryNumber1: merits.scoreOf(role),
    summaryNumber2: merits.rankOf(role),
    bestPlayers: hours.isOn(world) ? [] : bestOf(role),
    bestCentreId: best?.centreId ?? 0,
    bestCentreScore: best?.value ?? 0,
  });
}

const SHOWN = 50;

function tellRank(role: Role, type: number): void {
  const { world } = role;
  // Centres are ranked by the sum of their people's merit and their core merit, not by a Board, so
  // this kind has no entry in `boards` and must be answered before the lookup. Any other kind
  // without a board is refused.
  if (type === BY_CENTRE) {
    role.send(ID.SC_ALIEN_CROSS_RANK, { type, centres: centreRanks(world), players: [] });
    return;
  }
  const board = boards[type];
  if (!board) throw new Refusal(NOT_NOW);
  const players = board
    .entries(world, 0)
    .slice(0, SHOWN)
    .map(({ role: id, score: value }) => {
      // Board entries hold only a role id and a score. The looks, the centre and the name are
      // looked up for each reader, as nameFor depends on who reads.
      const other = roleOf(world, id);
      const { figureClass, figureKind, head: headId, headFrame } = looksOf(other);
      const { server: serverId } = other.state;
      const name = nameFor(role, other);
      const centreId = ownCentre(other);
      return { roleId: id, serverId, name, centreId, value, figureKind, figureClass, headId, headFrame };
    });
  role.send(ID.SC_ALIEN_CROSS_RANK, { type, centres: [], players });
}

const BEST = 3;

/** Its officials, those who defend it, and the most experienced who live there. */
function tellCentre(role: Role, centre: number): void {
  const { world } = role;
  // The filter makes a new array, so sorting it by level does not reorder the world's own list of
  // roles.
  const best = world.roles
    .filter(other => hasRisen(other) && ownCentre(other) === centre)
    .sort((a, b) => b.state.player.level - a.state.player.level);
  // Invaders stand on the same map of this centre, so those whose own centre is another are taken
  // out before counting.
  const defenders = fightersAt(world, centre, PLANES).filter(
    fighter => !isInvader(roleOf(world, fighter.role), fighter),
  );
  role.send(ID.SC_YJRQ_OFFICIAL_POWER, {
    number1: postsOfCentre(world, centre),
    number2: defenders.length,
    players: best
      .slice(0, BEST)
      .map(other => ({ roleId: other.state.id, serverId: other.state.server, name: nameFor(role, other) })),
  });
}

// ---- the event

/** What was reached last time and not fetched comes by mail. */
function forget(role: Role): void {
  // Must be read before the reset below: whether a task is READY follows from the merit, deeds and
  // claimed ids that nothingDone wipes.
  const left = unclaimed(role);
  if (left.length > 0) sendMail(role, '异界入侵奖励', '上次异界入侵时您还有任务奖励未领取，请查收。', left);
  role.state.invasion = nothingDone();
}

/**
 * The order matters. Each player's last invasion is settled first, then the ranks are emptied,
 * then the field is replaced, and only then does setOut put residents on it; placed earlier, they
 * would be lost with the old field. Players are told last, so that they see the new state.
 */
function open(world: World): void {
  for (const role of world.players) forget(role);
  clearRanks(world);
  world.state.invasion = { cores: homeCores(), fighters: [], log: [] };
  setOut(world);
  world.agenda.inTurn(hearers(world), role => {
    tellInfo(role);
    tellTasks(role);
    if (!hasRisen(role)) speakTo(role, '异界入侵已经开始，飞升天界后方可迎战');
  });
}

/** Everybody is led home. */
function close(world: World): void {
  // Fills the boards only if nobody has any merit, and has to come before payRanks, which would
  // otherwise pay by empty ranks.
  makeUpRanks(world);
  payRanks(world);
  for (const role of world.players) {
    // Invaders read the report of their stay.
    const fighter = fighterOf(role);
    // Asked before goHome, which removes the fighter from the field. Defenders get their merit in
    // this line of speech, because goHome sends its report to invaders only.
    if (fighter && !isInvader(role, fighter))
      speakTo(role, `异界入侵已经结束，您此次战功为${role.state.invasion.merit}`);
    goHome(role);
  }
  // goHome has removed the players one by one; this clears the residents who are still on the
  // field.
  fieldOf(world).fighters = [];
  world.agenda.inTurn(hearers(world), tellInfo);
}

/**
 * Merit for each core and minute, credited to the centre where the core is now, not to any player.
 * A centre that holds 3 cores gains 30 a minute, so 300 in ten minutes.
 */
const FOR_HOLDING = 10;

function passMinute(world: World): void {
  recover(world);
  for (const { at } of fieldOf(world).cores) holdCore(world, at, FOR_HOLDING);
  // Merits grow by what all do, so nothing else tells of them.
  world.agenda.inTurn(hearers(world), tellInfo);
}

export const invasion = {
  beginner: { invasion: nothingDone() },

  enter(role) {
    // Whoever does not know the invasion yet is told nothing on entering.
    if (!knowsInvasion(role)) return;
    tellInfo(role);
    tellTasks(role);
  },
  place: {
    // The hub is map 0, so an invader waiting there counts as being nowhere, just like someone who
    // is no fighter at all.
    has: role => (fighterOf(role)?.mapId ?? 0) > 0,
    tell(role) {
      const fighter = fighterOf(role);
      if (!fighter) return;
      // A defender needs only word of his wound here. An invader gets his position as well, and
      // the units around him unless he is in the hub, where there are none to show.
      if (!isInvader(role, fighter)) tellWound(role, fighter);
      else {
        tellPosition(role);
        if (fighter.mapId) tellUnits(role, OTHERS);
      }
    },
    leave: leadOut,
    show(role) {
      const fighter = fighterOf(role);
      if (fighter) tellAround(role.world, fighter);
    },
  },

  regularly: [
    ...hours.inWorld(open, close),
    { when: hours.every(3 * SECOND), happens: stirInvasion },
    { when: hours.every(MINUTE), happens: passMinute },
  ],
  due: {
    woundHeals: heal,
    duelEnds: endDuel,
    // An entry can outlive the stay it was made for, when a player went home early or changed
    // centre. endStay therefore compares the current stayEnd with the clock: an entry from a first
    // stay does nothing while a second one still runs.
    stayEnds: (world, { role }) => endStay(world.findRole(role)),
  },

  battles,

  requests: {
    [ID.CS_ALIEN_CROSS_INFO]: tellInfo,
    [ID.CS_OFFICIAL_INFO]: (role, { center_id }) => tellCentre(role, center_id),
    [ID.CS_ALIEN_CROSS_RANK]: (role, { type }) => tellRank(role, type),
    [ID.CS_GETAILEN_LOGS]: role => role.send(ID.SC_ALIEN_LOGS, logsFor(role)),

    [ID.CS_ALIEN_CROSS_PLENAS](role, { center_id }) {
      joinCentre(role, center_id);
      // Joining counts as a deed, so a task may have become ready.
      tellTasks(role);
    },
    [ID.CS_ALIEN_CROSS_MAP](role, { mapId, type }) {
      // Everything but ENTER leads outwards: one step from a map to the hub, or all the way home,
      // as leaveAbroad decides by the map.
      if (type === ArenaConst.MAP_SWITCH.ENTER) enterAbroad(role, mapId);
      else leaveAbroad(role, mapId);
      tellInfo(role);
    },

    [ID.CS_ALIEN_GETREWARD_TASK](role, { id }) {
      // claimTask runs first and throws if the task is not ready or already fetched, so nothing is
      // awarded then.
      award(role, claimTask(role, id), SOURCE_TARGET);
      tellTasks(role);
    },
  },
} satisfies Feature;
