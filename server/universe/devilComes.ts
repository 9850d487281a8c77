/** The devils' coming: all servers fight one boss after the other, on five sides, and each is stronger than the last. */

import { BattleConst } from '#core/const/BattleConst';
import { CommonConst } from '#core/const/CommonConst';
import { HeroConst } from '#core/const/HeroConst';
import { JADE } from '#core/const/items';
import { ServerConst } from '#core/const/ServerConst';
import { SystemConst } from '#core/const/SystemConst';
import { SECOND } from '#core/const/time';
import type { Replies } from '#data/messages/Messages';
import { HIGHEST_DEVIL, tables } from '../../data/tables/arena/devilComes.ts';
import type { ItemCount } from '../../data/tables/Tables.ts';
import { isOpen } from '../account/openFeatures.ts';
import type { BattleKind } from '../battle/BattleKind.ts';
import { monsterSide, withHealth } from '../battle/BattleSides.ts';
import { begin, endEarly } from '../battle/battle.ts';
import { sendMail } from '../chat/mail.ts';
import { powerOf } from '../hero/HeroRoster.ts';
import { earn, showGains } from '../shop/bag.ts';
import { type Guild, guildOf } from '../union/Unions.ts';
import { ActivityHours } from '../world/ActivityHours.ts';
import { playing } from '../world/Audience.ts';
import { Board, type Letter, rewardOfRank } from '../world/Board.ts';
import { DayCount } from '../world/DayCount.ts';
import { oneOf } from '../world/Draws.ts';
import type { Feature } from '../world/Feature.ts';
import { looksOf, seconds } from '../world/People.ts';
import { Refill } from '../world/Refill.ts';
import { CANNOT_BE_CLAIMED, CANNOT_BE_FOUGHT, NONE_LEFT, NOT_NOW, Refusal } from '../world/Refusal.ts';
import type { Role, RoleParts } from '../world/Role.ts';
import { readRow } from '../world/TableRows.ts';
import type { World } from '../world/World.ts';
import { hasRisen } from './MapInfo.ts';
import { risenResidents, unitOf } from './MapPeople.ts';

/**
 * `open` starts the event with the first devil; attacks of players and blows of residents then all
 * run through `strike`, which lowers the one shared health and fills the boards of the sides. When
 * the health is gone, `fall` puts the next arrival on the agenda, and `comeBack` raises the count
 * and sets the new health. `close` pays by rank but clears nothing, so results stay visible until
 * the next `open`. Each player's side, attacks, claimed tasks and own log lie in the role's state,
 * while the devil lies in the world's.
 */
const ID = ServerConst.MESSAGE_ID;
const { DEVIL_COMES: FIGHT } = BattleConst.BATTLE_TYPE;
const { DEVIL_COMES: FEATURE } = SystemConst.FEATURE_ID;
const { SOURCE_TARGET } = CommonConst.ITEM_SOURCE;
const MINUTE = 60 * SECOND;

type LogLine = Replies[typeof ID.SC_DEVIL_COMES_LOGS]['logA'][number];

interface Devils {
  /** How many have come this time; the last of them is there, or will come back no more. */
  count: number;
  /**
   * What the present devil has left; 0 from its fall until the next one comes.
   */
  health: number;
  /** When the next one comes; 0 while one is there. */
  returnsAt: number;
  /** Who has struck last; the latest at the end. */
  recent: number[];
  /**
   * The last blows, one line for each fallen devil, the latest at the end.
   */
  log: LogLine[];
}

declare module '../world/World.ts' {
  interface WorldState {
    devils?: Devils;
  }
}

declare module '../world/Role.ts' {
  interface RoleParts {
    /** All of this event, or of the last one. `side` is 0 until the player has chosen one, `claimed` are tasks. */
    devils: { side: number; attacks: number; claimed: number[]; log: LogLine[] };
  }
}

declare module '../world/Agenda.ts' {
  interface Dues {
    devilReturns: object;
  }
}

const settings = tables.XUKONG_BOSS_FIG[1];
const { attacks: mostAttacks, bossId } = settings;
const [priceItem, price, mostBought] = settings.buy;
const hours = new ActivityHours(settings);

/** Of the event: over, a devil is there, the next one is on its way. */
const [CLOSED, OPEN, PAUSED] = [0, 1, 2];
const PAUSE = MINUTE;

const SIDES = [1, 2, 3, 4, 5];
const LONGEST_LOG = 40;
const SEEN = 10;

// ---- the devil

const levelOf = ({ count }: Devils): number => Math.min(HIGHEST_DEVIL, count);
/**
 * Rows are keyed by boss and level together. `levelOf` stops at `HIGHEST_DEVIL` while the count
 * goes on, so all later devils share the last row.
 */
const levelRow = (level: number) => readRow('BOSS_LEV_FIG', `${bossId}_${level}`);
const sideOf = (level: number) => monsterSide(levelRow(level)?.battleId ?? 0, 1);
/**
 * The event counts the health of a single monster, the first of the first wave; `attack` uses the
 * same one. A level without such a monster gives 0.
 */
const fullHealth = (level: number): number =>
  sideOf(level).waves[0]?.heros[0]?.attrs.find(({ type }) => type === HeroConst.ATTR.HP)?.value ?? 0;

/**
 * The count starts at 1 because the first devil is there as soon as the event opens. It is built
 * anew at each call, so no two events share their lists.
 */
const fresh = (): Devils => ({
  count: 1,
  health: fullHealth(1),
  returnsAt: 0,
  recent: [],
  log: [],
});

/**
 * Gives the stored object, and callers write to it directly. `open` puts another object in its
 * place, so do not hold on to one between calls.
 */
function devilsOf({ state }: World): Devils {
  state.devils ??= fresh();
  return state.devils;
}

/**
 * The hours come first: after the end the state is closed even if a return is still due.
 */
function stateOf(world: World): number {
  if (!hours.isOn(world)) return CLOSED;
  return devilsOf(world).returnsAt ? PAUSED : OPEN;
}

// ---- ranks

const boardsOf = (name: string) => SIDES.map(side => new Board(`${name}${side}`, { isShared: true }));
/** By side: all damage of a player, and the best attack. */
const totals = boardsOf('devilDamage');
const bests = boardsOf('devilAttack');
/**
 * Sides count from 1, boards from 0. The side must be 1 to 5: for 0 there is no board, and the
 * cast hides that from the type check, so callers rule it out beforehand.
 */
const boardOf = (boards: readonly Board[], side: number) => boards[side - 1] as Board;

/** Residents are divided among the sides. */
const sideOfRole = ({ isResident, state }: Role): number =>
  isResident ? (SIDES[state.id % SIDES.length] ?? 1) : state.devils.side;

const damageOf = (role: Role): number => {
  // A player who has not chosen yet has side 0 and no board to ask, hence the 0 instead of a
  // lookup.
  const side = sideOfRole(role);
  return side ? boardOf(totals, side).scoreOf(role) : 0;
};

interface GuildPlace {
  guild: Guild;
  value: number;
}

/** What their members have done on all sides together; the best first. */
function guildPlaces(world: World): GuildPlace[] {
  // Damage counts for the guild a role is in now, not the one it was in when it struck. Roles
  // without a guild are left out. Guilds are told apart as objects: two members with 300 and 200
  // on different sides end in one place with 500.
  const places = new Map<Guild, GuildPlace>();
  for (const { role, score } of totals.flatMap(board => board.entries(world, 0))) {
    const guild = guildOf(world.findRole(role));
    if (!guild) continue;
    const place = places.get(guild) ?? { guild, value: 0 };
    places.set(guild, { guild, value: place.value + score });
  }
  return [...places.values()].sort((a, b) => b.value - a.value);
}

const letter = (what: string): Letter => ({
  title: '抵御天魔奖励',
  text: rank => `天魔已退，您的${what}排名第${rank}，特奉上奖励，请查收。`,
});

/**
 * Kind 1 is for all damage on a side, 2 for the best attack on a side, 3 for guilds.
 */
const rewardsOf = (kind: number) =>
  Object.entries(tables.XUKONG_RANK_REWARD_FIG)
    .map(([id, row]) => ({ ...row, id }))
    .filter(row => row.kind === kind);

function payRanks(world: World): void {
  for (const board of totals) board.reward(world, rewardsOf(1), letter('累计伤害在本方'));
  for (const board of bests) board.reward(world, rewardsOf(2), letter('单次伤害在本方'));
  const places = guildPlaces(world);
  const { text, title } = letter('仙盟');
  for (const role of world.players) {
    // `findIndex` gives -1 for those without a guild or with one that did no damage, which becomes
    // rank 0.
    const rank = places.findIndex(({ guild }) => guild === guildOf(role)) + 1;
    const row = rewardOfRank(rewardsOf(3), rank);
    // A guild's rank pays only those who attacked themselves. `attacks` is reset by `forget` at
    // the next opening, so this has to happen at the close.
    if (row && role.state.devils.attacks > 0) sendMail(role, title, text(rank), row.rewards);
  }
}

// ---- what players are told

const hearers = (world: World): Role[] => playing(world).filter(role => isOpen(role, FEATURE));

function bossInfo(world: World) {
  const devils = devilsOf(world);
  const [level, state] = [levelOf(devils), stateOf(world)];
  // What is counted down depends on the state: to the end of the event while a devil is there, to
  // its return during the pause. When closed, 0 lies in the past and `Math.max` turns the negative
  // rest into 0. Parts of a second are rounded up, so 2.1 shows as 3.
  const until = { [CLOSED]: 0, [OPEN]: hours.next(world).end, [PAUSED]: devils.returnsAt }[state] ?? 0;
  return {
    bossId,
    level,
    state,
    secondsLeft: Math.max(0, Math.ceil((until - world.clock.now) / SECOND)),
    hp: devils.health,
    maxHp: fullHealth(level),
    bossCount: devils.count,
  };
}

/** The best of each side, also after the event. */
const champions = (world: World) =>
  SIDES.flatMap(side => {
    const [best] = boardOf(totals, side).entries(world, 0);
    // A side on which nobody has scored is left out of the list, so the client must go by `side`
    // and not by position.
    if (!best) return [];
    const { id, name, server } = world.findRole(best.role).state;
    return [{ side, roleId: id, serverId: server, name, value: best.score }];
  });

function tellInfo(role: Role): void {
  const { state, world } = role;
  role.send(ID.SC_DEVIL_COMES_DATAS, {
    ...bossInfo(world),
    value: damageOf(role),
    attacksLeft: attacks.left(role),
    attacksBought: sales.bought(role),
    nextAttackTime: Math.ceil(attacks.nextAt(role) / SECOND),
    side: state.devils.side,
    taskProgress: state.devils.attacks,
    sideChampions: hours.isOn(world) ? [] : champions(world),
    taskFlagsA: flagsOf(role, 1),
    taskFlagsB: flagsOf(role, 2),
  });
}

const MAP_OF_DEVILS = 0;
const [ALL, MORE] = [4, 5];
const noPost = () => 0;

/** Those who fight it as well, and the player among them. */
function tellPeople(role: Role): void {
  const { state, world } = role;
  const others = devilsOf(world).recent.filter(id => id !== state.id);
  const units = [state.id, ...others].map(id => unitOf(world.findRole(id), MAP_OF_DEVILS, noPost));
  role.send(ID.SC_UNIVERSE_PLAYER_UPDATE, { type: ALL, units });
}

/**
 * `tellInfo` reads this constant and `sales` although it stands above them. That works because it
 * is called only after the module has loaded.
 */
const attacks = new Refill('devilAttacks', { most: mostAttacks, interval: 10 * MINUTE, tell: tellInfo });
const sales = new DayCount('devilAttacks', 0, mostBought);

// ---- blows

const NOTHING: LogLine = {
  time: 0,
  level: 0,
  bossCount: 0,
  name: '',
  itemId: 0,
  itemCount: 0,
  count: 0,
  value: 0,
};

function note(role: Role, about: Partial<LogLine>): LogLine {
  const { world } = role;
  // Builds a line but stores it nowhere; the caller decides on the log. Level and count are those
  // of this moment, so it must be called before the next devil comes.
  const devils = devilsOf(world);
  const time = seconds(world.clock.now);
  return {
    ...NOTHING,
    time,
    level: levelOf(devils),
    bossCount: devils.count,
    name: role.state.name,
    ...about,
  };
}

/**
 * Returns a new list and leaves the old one as it is, so the result has to be assigned. With 41
 * lines the first drops out.
 */
const keepLine = (log: LogLine[], line: LogLine): LogLine[] => [...log, line].slice(-LONGEST_LOG);

/** For the last blow; a whole minute of rest comes after it. */
const lastBlow = (level: number): ItemCount => [JADE, 30 + 10 * level];

function strike(role: Role, dealt: number): number {
  const { state, world } = role;
  const devils = devilsOf(world);
  // No more than is left counts: a blow of 800 against 500 health scores 500. So the damage on all
  // boards together never exceeds the health of the devils.
  const damage = Math.min(devils.health, Math.round(dealt));
  // Must not be 0 here. `attack` refuses players without a side, and residents have one by their
  // id.
  const side = sideOfRole(role);
  boardOf(totals, side).add(role, damage);
  const best = boardOf(bests, side);
  // Totals grow with each blow, while here only a better one replaces the old score.
  if (damage > best.scoreOf(role)) best.set(role, damage);
  devils.health -= damage;
  // Whoever strikes again moves to the end instead of standing there twice, and only the last ten
  // stay.
  devils.recent = [...devils.recent.filter(id => id !== state.id), state.id].slice(-SEEN);
  // After the last blow `fall` tells everybody, so the usual messages are sent only while the
  // devil stands.
  if (devils.health <= 0) fall(role);
  else
    for (const one of hearers(world)) {
      one.send(ID.SC_DEVIL_COMES_BOSSINFO, bossInfo(world));
      if (one.state.devils.side && one !== role)
        one.send(ID.SC_UNIVERSE_PLAYER_UPDATE, { type: MORE, units: [unitOf(role, MAP_OF_DEVILS, noPost)] });
    }
  return damage;
}

/** Others who fight it see it fall at once, whoever has struck the last blow at the end of the fight. */
function fall(killer: Role): void {
  const { world } = killer;
  const devils = devilsOf(world);
  // The level is read while the fallen devil is still the current one; the count rises only in
  // `comeBack`.
  const [itemId, itemCount] = lastBlow(levelOf(devils));
  const line = note(killer, { itemId, itemCount });
  devils.log = keepLine(devils.log, line);
  // Set before anything is sent: `bossInfo` reads the pause from it, and would otherwise report a
  // devil that is still there with no health. The same time goes to the agenda, which brings
  // `comeBack` after a minute.
  devils.returnsAt = world.clock.now + PAUSE;
  world.agenda.add('devilReturns', devils.returnsAt, {});
  for (const role of hearers(world)) {
    role.send(ID.SC_DEVIL_COMES_LOGS, { logA: [line], logB: [] });
    // The killer's fight is left to come to its own end, where the reward for the last blow is
    // given. For the others, a fight against this devil has lost its object.
    if (role !== killer) {
      // The screen of a slow phone may still show a fight that is long over.
      endEarly(role, FIGHT);
      role.send(ID.SC_DEVIL_COMES_BOSSINFO, bossInfo(world));
    }
    tellInfo(role);
  }
}

function comeBack(world: World): void {
  const devils = devilsOf(world);
  // 0 means that nobody is awaited. That is so when `open` has put a fresh devil in place since
  // this return was planned; going on would raise the count although that devil still stands.
  if (!devils.returnsAt) return;
  devils.returnsAt = 0;
  // After the hours the pause is cleared but no devil follows. Its health stays 0, so
  // `stateOfTask` goes on counting the last one as beaten.
  if (!hours.isOn(world)) return;
  // The count goes up first, as the level and with it the new health are derived from it.
  devils.count++;
  devils.health = fullHealth(levelOf(devils));
  for (const role of hearers(world)) tellInfo(role);
}

// ---- the event

const nothingDone = (): RoleParts['devils'] => ({ side: 0, attacks: 0, claimed: [], log: [] });

function open(world: World): void {
  // Has to come before `fresh()`: `forget` finds out which tasks were reached, and for that needs
  // the count and health of the last event.
  for (const role of world.players) forget(role);
  for (const board of [...totals, ...bests]) board.clear(world);
  world.state.devils = fresh();
  for (const role of hearers(world)) tellInfo(role);
}

function close(world: World): void {
  // Pays from the boards as they stand. Neither they nor the devil are cleared here, so ranks and
  // champions can still be looked up afterwards.
  payRanks(world);
  for (const role of hearers(world)) tellInfo(role);
}

/** What was reached last time and not fetched comes by mail. */
function forget(role: Role): void {
  // Only tasks that are reached and not claimed; the state must be reset after this, not before,
  // as it holds both attacks and claims.
  const left = taskIds.filter(id => stateOfTask(role, id) === READY).flatMap(id => taskRow(id).rewards);
  if (left.length > 0) sendMail(role, '抵御天魔奖励', '上次抵御天魔时您还有任务奖励未领取，请查收。', left);
  role.state.devils = nothingDone();
}

// ---- tasks

const [RUNNING, READY, CLAIMED] = [0, 1, 2];
const taskIds = Object.keys(tables.XUKONG_TASK_FIG).map(Number);

function taskRow(id: number) {
  const row = readRow('XUKONG_TASK_FIG', id);
  // Ids may come from a client, so an unknown one ends in a refusal rather than in a missing row.
  if (!row) throw new Refusal(CANNOT_BE_CLAIMED);
  return row;
}

function stateOfTask({ state, world }: Role, id: number): number {
  const { kind, target } = taskRow(id);
  const { attacks: own, claimed, side } = state.devils;
  // Asked first, because a claimed task still meets its target and would otherwise be ready again
  // and again.
  if (claimed.includes(id)) return CLAIMED;
  const { count, health } = devilsOf(world);
  // The devil that still stands does not count: with a count of 5 and health left, 4 are beaten;
  // once it has fallen, 5. They count for every player who has chosen a side, whoever struck them
  // down. Without a side it is 0.
  const beaten = side ? count - Number(health > 0) : 0;
  // Kind 1 compares the player's own attacks, any other kind the devils beaten by all.
  return (kind === 1 ? own : beaten) >= target ? READY : RUNNING;
}

/**
 * The client gets bare states, so their order by `place` is what tells the tasks apart. Sorting
 * works on the filtered copy and leaves `taskIds` alone.
 */
const flagsOf = (role: Role, kind: number): number[] =>
  taskIds
    .filter(id => taskRow(id).kind === kind)
    .sort((a, b) => taskRow(a).place - taskRow(b).place)
    .map(id => stateOfTask(role, id));

// ---- residents

/** Of all servers together. */
const STRIKES = 3 * SECOND;
/** Nobody watches them, so their fights need no battle: about what players of their power do. */
const DAMAGE_OF_POWER = 1;

function strikeAsResident(world: World): void {
  const resident = oneOf(risenResidents(world));
  // During the pause and outside the hours there is nothing to strike, and the turn passes without
  // effect.
  if (!resident || stateOf(world) !== OPEN) return;
  // Between 0.7 and 1.3 times the power: a power of 10,000 deals from 7,000 to just under 13,000.
  strike(resident, powerOf(resident) * DAMAGE_OF_POWER * (0.7 + 0.6 * Math.random()));
}

// ---- what players do

const LONGEST_FIGHT = 40;

function attack(role: Role, id: number): void {
  const { state, world } = role;
  // Everything is checked before `attacks.use`, so a refused request costs no attack.
  if (id !== bossId || stateOf(world) !== OPEN || !state.devils.side) throw new Refusal(CANNOT_BE_FOUGHT);
  attacks.use(role);
  const devils = devilsOf(world);
  const level = levelOf(devils);
  const side = sideOf(level);
  const monster = side.waves[0]?.heros[0]?.id ?? 0;
  // The fight starts with what the shared devil has left now, not with full health, so each player
  // goes on where the others stopped.
  const defender = withHealth(side, { [monster]: devils.health });
  const { defender: rest } = begin(role, { type: FIGHT, id, defender, timeLimit: LONGEST_FIGHT });
  // What was there before less what the survivor has. No survivor means all of it was taken: 900
  // with 250 left makes 650, with none left 900.
  const dealt = devils.health - (rest.survivors[0]?.health ?? 0);
  // Written before `strike`, so that level and count belong to the devil that was fought.
  const line = note(role, { count: devils.count, value: dealt });
  state.devils.attacks++;
  // Must be stored before the fight ends, because `end` takes level and damage from the last line
  // of this log.
  state.devils.log = keepLine(state.devils.log, line);
  role.send(ID.SC_DEVIL_COMES_LOGS, { logA: [], logB: [line] });
  // Comes after the counters and the log: if the devil falls, `fall` already sends this player the
  // new state.
  strike(role, dealt);
  tellInfo(role);
}

const battles: BattleKind = {
  end({ state }, { defender: { survivors } }) {
    // The devil in the world may have changed by the time the fight ends, so the player's own last
    // line says which level was fought.
    const last = state.devils.log.at(-1);
    const level = last?.level ?? 1;
    const gains = readRow('DROP_FIG', levelRow(level)?.rewardId ?? 0)?.rewards ?? [];
    // Nobody left standing means that this player struck the last blow. The extra is 30 jade plus
    // 10 for each level, so 60 at level 3.
    const extraRewards = survivors.length === 0 ? [lastBlow(level)] : [];
    // Counts as won even when the devil survives: wearing it down is the aim, and the gains depend
    // on its level, not on its fall.
    return { won: true, gains, extraRewards, extraValues: [last?.value ?? 0] };
  },
};

const GUILDS = 30;
const SHOWN = 50;

function tellRank(role: Role, type: number): void {
  const { world } = role;
  // Handled first, since 30 does not follow the scheme below and would find no board there.
  if (type === GUILDS) {
    const places = guildPlaces(world);
    // The own place is sought in the whole list, so a guild behind the fifty shown still learns
    // its rank. Without a place, -1 becomes rank 0 with value 0.
    const own = places.findIndex(({ guild }) => guild === guildOf(role));
    const guilds = places
      .slice(0, SHOWN)
      .map(({ guild: { flag: flagId, name, server: serverId }, value }) => ({
        flagId,
        name,
        serverId,
        value,
      }));
    const place = { ownRank: own + 1, ownValue: places[own]?.value ?? 0 };
    role.send(ID.SC_DEVIL_COMES_RANK, { type, players: [], guilds, ...place });
    return;
  }
  // The tens choose the kind of board and the ones the side: 13 is all damage on side 3, 25 the
  // best attack on side 5.
  const boards = [totals, bests][Math.floor(type / 10) - 1];
  const board = boards?.[(type % 10) - 1];
  // The player's own side, whichever side is being looked at. Before a choice the index is -1,
  // nothing is found, and rank and value are sent as 0.
  const own = boards?.[sideOfRole(role) - 1];
  if (!board) throw new Refusal(NOT_NOW);
  const players = board
    .entries(world, 0)
    .slice(0, SHOWN)
    .map(({ role: id, score: value }) => {
      const other = world.findRole(id);
      const { figureClass, figureKind, head: headId, headFrame } = looksOf(other);
      const { name, server: serverId } = other.state;
      return { roleId: id, serverId, name, value, headId, headFrame, figureKind, figureClass };
    });
  const place = { ownRank: own?.rankOf(role) ?? 0, ownValue: own?.scoreOf(role) ?? 0 };
  role.send(ID.SC_DEVIL_COMES_RANK, { type, players, guilds: [], ...place });
}

function tellAll(role: Role): void {
  role.send(ID.SC_DEVIL_COMES_LOGS, { logA: devilsOf(role.world).log, logB: role.state.devils.log });
  tellInfo(role);
}

export const devilComes = {
  beginner: { devils: nothingDone() },

  /** The client adds to the log what comes later, line by line. */
  enter(role) {
    if (isOpen(role, FEATURE)) tellAll(role);
  },
  opened: { [FEATURE]: tellAll },

  regularly: [...hours.inWorld(open, close), { when: hours.every(STRIKES), happens: strikeAsResident }],
  due: { devilReturns: comeBack },

  battles: { [FIGHT]: battles },

  requests: {
    [ID.CS_DEVIL_COMES_INFO](role) {
      tellInfo(role);
      if (role.state.devils.side) tellPeople(role);
    },

    [ID.CS_DEVIL_COMES_CHOOSETYPE](role, { group }) {
      const { state, world } = role;
      // A side is chosen once in an event; only `forget` at the next opening sets it back to 0.
      // The pause between two devils is no obstacle, since just the closed state is refused.
      const canChoose = isOpen(role, FEATURE) && hasRisen(role) && state.devils.side === 0;
      if (!canChoose || stateOf(world) === CLOSED || !SIDES.includes(group)) throw new Refusal(NOT_NOW);
      state.devils.side = group;
      tellInfo(role);
      tellPeople(role);
    },

    [ID.CS_DEVIL_COMES_BATTLE]: (role, request) => attack(role, request.bossId),

    [ID.CS_DEVIL_COMES_BUYCOUNT](role, { num }) {
      // Keeps out fractions, zero and negative numbers, with which the price below would be none
      // at all or less than nothing.
      if (!Number.isSafeInteger(num) || num < 1) throw new Refusal(NONE_LEFT);
      if (!role.state.devils.side) throw new Refusal(NOT_NOW);
      // Paid for before the attacks are added, so a refusal of the purchase gives none away.
      sales.buy(role, [[priceItem, price * num]], SOURCE_TARGET, num);
      attacks.add(role, num);
      tellInfo(role);
    },

    [ID.CS_DEVIL_COMES_TASK](role, { type, id }) {
      const { kind, rewards } = taskRow(id);
      // The type sent along must be the kind of the task, and the task must be ready; one claimed
      // before is refused by the same comparison.
      if (kind !== type || stateOfTask(role, id) !== READY) throw new Refusal(CANNOT_BE_CLAIMED);
      // Marked before the rewards are handed out, so whatever reads the task from here on finds it
      // claimed.
      role.state.devils.claimed.push(id);
      earn(role, rewards, SOURCE_TARGET);
      showGains(role, rewards, SOURCE_TARGET);
      tellInfo(role);
    },

    [ID.CS_DEVIL_COMES_RANK]: (role, { type }) => tellRank(role, type),
  },
} satisfies Feature;
