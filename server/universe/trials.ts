/** The four trials of the universe, once a day each, and the help that players give each other on their way there. */
import { ArenaConst } from '#data/const/ArenaConst';
import { BattleConst } from '#data/const/BattleConst';
import { CommonConst } from '#data/const/CommonConst';
import { PARAMETER } from '#data/const/parameters';
import { ServerConst } from '#data/const/ServerConst';
import { MINUTE, SECOND, seconds } from '#data/const/time';
import type { Replies } from '#data/messages/Messages';
import { tables } from '../../data/tables/arena/trials.ts';
import { monsterSide } from '../battle/BattleSides.ts';
import { isInBattle } from '../battle/battle.ts';
import { evenMatch } from '../battle/evenMatch.ts';
import { sendMail } from '../chat/mail.ts';
import { hearOf, tipCode } from '../chat/tidings.ts';
import { award, pay, times } from '../shop/bag.ts';
import { oneOf } from '../world/Draws.ts';
import type { Feature } from '../world/Feature.ts';
import { playing } from '../world/people/Audience.ts';
import { fullName, looksOf } from '../world/people/People.ts';
import { CANNOT_BE_FOUGHT, NOBODY, NOT_NOW, Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readParameter, readRow } from '../world/TableRows.ts';
import { DayCount } from '../world/time/DayCount.ts';
import { every } from '../world/time/Recurrence.ts';
import type { World } from '../world/World.ts';
import { hasRisen } from './MapInfo.ts';
import { risenResidents } from './MapPeople.ts';

declare module '../world/Role.ts' {
  interface RoleParts {
    trialHelp: {
      /** Somebody has helped: the levels are easier. */
      isHelped: boolean;
      /** Until then everybody may see that the role asks for help. */
      asksUntil: number;
      /** Whose offer or question waits for an answer, and until when. */
      callers: Record<number, number>;
      /** Whom the role has helped, the last ones. */
      helped: number[];
    };
  }
}

declare module '../world/time/Agenda.ts' {
  interface Dues {
    /** A resident offers help to whoever asks everybody. */
    helpIsOffered: { role: number };
    /** A resident who was asked by name answers; `gives`: it is the one who helps. */
    helpIsAnswered: { role: number; resident: number; gives: boolean };
    /** A player's offer to another one has run out, or has been answered. */
    offerEnds: { role: number; peer: number };
  }
}

const ID = ServerConst.MESSAGE_ID;
const { UNIVERSE_TRIAL } = BattleConst.BATTLE_TYPE;
const { SOURCE_TARGET } = CommonConst.ITEM_SOURCE;

const [[helpPrice], [askingPrice], [thanks]] = [
  readParameter(PARAMETER.HELP_PRICE),
  readParameter(PARAMETER.ASKING_PRICE),
  readParameter(PARAMETER.HELP_REWARD),
];

// ---- the trials

const trialIds = Object.keys(tables.UNIVERSE_TRIAL).map(Number);
const trialsOfDay: Readonly<Record<number, DayCount>> = Object.fromEntries(
  trialIds.map(id => [id, new DayCount(`trial${id}`, 1)]),
);
/** Only to know whether the role has helped somebody today. */
const helpings = new DayCount('trialHelpings', Number.POSITIVE_INFINITY);

/** Of a request for help: none, helped already, open. */
const { ASKS, HELPED, NONE } = ArenaConst.TRIAL_HELP;

function tellHelp(role: Role): void {
  const { state, world } = role;
  const { asksUntil, isHelped } = state.trialHelp;
  const asks = asksUntil > world.clock.now;
  role.send(ID.SC_UNIVERSE_HELP_INFO, {
    state: isHelped ? HELPED : asks ? ASKS : NONE,
    endTime: seconds(asksUntil),
    trials: trialIds.map(trialId => ({ trialId, state: trialsOfDay[trialId]?.used(role) ?? 0 })),
  });
}

// ---- who helps whom

const helperOf = (role: Role) => {
  const { figureClass, figureKind, head, headFrame: lookId, level } = looksOf(role);
  const { id: roleId, name, server: serverId } = role.state;
  return { roleId, serverId, name, level, faceId: head, figureKind, figureClass, lookId };
};

/** From which level on residents who have not risen are on their way. */
const FIRST_LEVEL = 35;

const isOnWay = (role: Role): boolean =>
  !hasRisen(role) && (!role.isResident || role.state.player.level >= FIRST_LEVEL);

const asksEverybody = (role: Role): boolean =>
  isOnWay(role) &&
  !role.state.trialHelp.isHelped &&
  (role.isResident ? role.state.id % 3 === 0 : role.state.trialHelp.asksUntil > role.world.clock.now);

const HELPED_KEPT = 60;

/** The helper has paid already. */
function settleHelp(helper: Role, helped: Role): void {
  if (!helped.isResident) {
    helped.state.trialHelp.isHelped = true;
    helped.state.trialHelp.asksUntil = 0;
    helped.state.trialHelp.callers = {};
    hearOf(helped, 'ascentHelp', helper, {});
    tellHelp(helped);
  }
  if (helper.isResident) return;
  const { trialHelp } = helper.state;
  trialHelp.helped = [...trialHelp.helped, helped.state.id].slice(-HELPED_KEPT);
  helpings.use(helper);
  award(helper, [thanks], SOURCE_TARGET);
  tellHelp(helper);
}

/** Until when the other one may answer. */
function noteCall(from: Role, to: Role): number {
  const { now } = to.world.clock;
  const waiting = Object.entries(to.state.trialHelp.callers).filter(([, until]) => until > now);
  to.state.trialHelp.callers = { ...Object.fromEntries(waiting), [from.state.id]: now + MINUTE };
  return now + MINUTE;
}

/** Puts a question on the other one's screen. `asks`: for help, else it offers help. */
function call(from: Role, to: Role, asks: boolean): void {
  const expiresAt = noteCall(from, to);
  const record: Replies[typeof ID.SC_UNIVERSE_ASSIGN_HELP] = {
    ...helperOf(from),
    expireTime: seconds(expiresAt),
  };
  to.send(asks ? ID.SC_UNIVERSE_ASSIGN_HELP : ID.SC_UNIVERSE_ASSIGN_BEHELP, record);
}

const waitsFor = ({ state, world }: Role, caller: number): boolean =>
  (state.trialHelp.callers[caller] ?? 0) > world.clock.now;

/** Whether the other one has called and still waits. */
function takeCall(role: Role, caller: number): boolean {
  const waits = waitsFor(role, caller);
  delete role.state.trialHelp.callers[caller];
  return waits;
}

function callLater(world: World, role: number, least: number): void {
  world.agenda.add('helpIsOffered', world.clock.now + least + 10 * SECOND * Math.random(), { role });
}

/** Windows of the client renew themselves when their request has succeeded, which they learn from a result of 0. */
const tellDone = (role: Role, request: number): void => tipCode(role, 0, request);

const { REFUSE, TO_FOUND, TO_LISTED } = ArenaConst.GIVE_HELP;

/** The helper's side. */
function giveHelp(role: Role, type: number, peer: number): void {
  const { world } = role;
  const other = world.findRole(peer);
  if (type === REFUSE) {
    if (takeCall(role, peer)) hearOf(other, 'helpRefusal', role, {});
    return;
  }
  const isOffered = waitsFor(other, role.state.id);
  const isGone = !isOnWay(other) || isOffered || role.state.trialHelp.helped.includes(peer);
  if (!hasRisen(role) || isGone || (type !== TO_FOUND && type !== TO_LISTED)) throw new Refusal(NOT_NOW);
  pay(role, [helpPrice], SOURCE_TARGET);
  const wants = takeCall(role, peer) || asksEverybody(other);
  if (wants) settleHelp(role, other);
  else if (other.isResident) {
    noteCall(role, other);
    answerLater(role, other, false);
  } else {
    call(role, other, false);
    world.agenda.add('offerEnds', world.clock.now + MINUTE, { role: role.state.id, peer });
  }
}

/** Help that nobody has taken costs nothing. */
function endOffer(role: Role, other: Role): void {
  if (role.state.trialHelp.helped.includes(other.state.id)) return;
  const text = `${fullName(other)}未接受您的相助，所付费用如数退还，请查收。`;
  sendMail(role, '飞升相助', text, [helpPrice]);
}

/** The price comes back at once: the next offer is another matter. */
function refuseOffer(helper: Role, other: Role): void {
  if (helper.isResident) return;
  const isPaid = helper.world.agenda.drop(
    'offerEnds',
    ({ role, peer }) => role === helper.state.id && peer === other.state.id,
  );
  if (isPaid) endOffer(helper, other);
}

function answerLater({ state, world }: Role, resident: Role, gives: boolean): void {
  const at = world.clock.now + (3 + 4 * Math.random()) * SECOND;
  world.agenda.add('helpIsAnswered', at, { role: state.id, resident: resident.state.id, gives });
}

const { ASK_ALL, ASK_ONE, WITHDRAW } = ArenaConst.ASK_HELP;
const ASKING_TIME = 30 * MINUTE;

/** The side of whoever is on the way. */
function askForHelp(role: Role, type: number, peer: number): void {
  const { state, world } = role;
  const { trialHelp } = state;
  if (type === REFUSE) {
    if (takeCall(role, peer)) refuseOffer(world.findRole(peer), role);
    if (asksEverybody(role)) callLater(world, state.id, 30 * SECOND);
    return;
  }
  if (hasRisen(role) || trialHelp.isHelped) throw new Refusal(NOT_NOW);
  if (type === WITHDRAW) trialHelp.asksUntil = 0;
  else if (type === ASK_ALL) {
    if (asksEverybody(role)) throw new Refusal(NOT_NOW);
    pay(role, [askingPrice], SOURCE_TARGET);
    trialHelp.asksUntil = world.clock.now + ASKING_TIME;
    callLater(world, state.id, 8 * SECOND);
  } else if (type === ASK_ONE) {
    const other = world.findRole(peer);
    if (!hasRisen(other)) throw new Refusal(NOBODY);
    if (takeCall(role, peer)) {
      settleHelp(other, role);
      hearOf(other, 'helpTaken', role, { goods: [thanks] });
    } else if (other.isResident) answerLater(role, other, true);
    else if (waitsFor(other, state.id)) throw new Refusal(NOT_NOW);
    else call(role, other, true);
  } else throw new Refusal(NOT_NOW);
  tellHelp(role);
}

// ---- lists

const PAGE = 5;
const MOST_FOUND = 10;

function tellSeekers(role: Role, index: number): void {
  const { state, world } = role;
  const all = world.roles.filter(
    other => asksEverybody(other) && !state.trialHelp.helped.includes(other.state.id),
  );
  const pageCount = Math.max(1, Math.ceil(all.length / PAGE));
  const page = Math.min(pageCount, Math.max(1, index));
  const players = all.slice(PAGE * (page - 1), PAGE * page).map(helperOf);
  role.send(ID.SC_UNIVERSE_SEEKER, { players, pageCount, page });
}

/** A name, or a part of it. */
function find(role: Role, type: number, typed: string): void {
  const name = typed.trim();
  const fits = type === ArenaConst.FIND_HELP.HELPER ? hasRisen : isOnWay;
  const found = role.world.roles.filter(
    other => other !== role && name && other.state.name.includes(name) && fits(other),
  );
  role.send(ID.SC_UNIVERSE_FINDINFO, { type, players: found.slice(0, MOST_FOUND).map(helperOf) });
}

/** Now and then one of those on their way asks a player by name. */
function askPlayers(world: World): void {
  for (const role of playing(world)) {
    if (!hasRisen(role) || isInBattle(role) || Math.random() > 0.3) continue;
    const seeker = oneOf(
      world.roles.filter(
        other => other.isResident && isOnWay(other) && !role.state.trialHelp.helped.includes(other.state.id),
      ),
    );
    if (seeker) call(seeker, role, true);
  }
}

export const trials = {
  beginner: { trialHelp: { isHelped: false, asksUntil: 0, callers: {}, helped: [] } },

  enter: tellHelp,
  newDay: tellHelp,
  regularly: [{ when: every(20 * MINUTE), happens: askPlayers }],
  due: {
    helpIsOffered(world, { role: id }) {
      const role = world.findRole(id);
      const helper = oneOf(risenResidents(world));
      if (!helper || !asksEverybody(role)) return;
      // Nobody answers for a player who is away.
      if (role.client) call(helper, role, false);
      else callLater(world, id, 5 * MINUTE);
    },
    offerEnds: (world, { role, peer }) => endOffer(world.findRole(role), world.findRole(peer)),
    helpIsAnswered(world, { gives, resident, role: id }) {
      const [role, other] = [world.findRole(id), world.findRole(resident)];
      if (!gives) settleHelp(role, other);
      else if (!hasRisen(role) && !role.state.trialHelp.isHelped) settleHelp(other, role);
    },
  },

  requests: {
    [ID.CS_UNIVERSE_HELP_INFO]: tellHelp,
    [ID.CS_UNIVERSE_GET_SEEKER]: (role, { index }) => tellSeekers(role, index),
    [ID.CS_UNIVERSE_FIND]: (role, { type, name }) => find(role, type, name),
    [ID.CS_UNIVERSE_HELP](role, { type, peerRid }) {
      giveHelp(role, type, peerRid);
      tellDone(role, ID.CS_UNIVERSE_HELP);
    },
    [ID.CS_UNIVERSE_SEEK_HELP](role, { type, peerRid }) {
      askForHelp(role, type, peerRid);
      tellDone(role, ID.CS_UNIVERSE_SEEK_HELP);
    },
  },

  battles: {
    [UNIVERSE_TRIAL]: {
      challenge(role, { id }) {
        const row = readRow('UNIVERSE_TRIAL', id);
        if (!row || !hasRisen(role) || !trialsOfDay[id]?.left(role)) throw new Refusal(CANNOT_BE_FOUGHT);
        const strength = evenMatch(role, row.battleId) * row.strength;
        return { defender: monsterSide(row.battleId, strength) };
      },
      end(role, { id, won }) {
        const row = readRow('UNIVERSE_TRIAL', id);
        if (!won || !row || !trialsOfDay[id]?.left(role)) return undefined;
        trialsOfDay[id]?.use(role);
        tellHelp(role);
        return { gains: times(row.rewards, helpings.used(role) > 0 ? row.helpMultiplier : 1) };
      },
    },
  },
} satisfies Feature;
