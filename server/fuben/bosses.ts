/** The bosses that all players of a server fight together, and the residents with them. */

import { BattleConst } from '#data/const/BattleConst';
import { CarbonConst } from '#data/const/CarbonConst';
import { CommonConst } from '#data/const/CommonConst';
import { JADE } from '#data/const/items';
import { PlayerConst } from '#data/const/PlayerConst';
import { PARAMETER } from '#data/const/parameters';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import { HOUR, MINUTE, SECOND } from '#data/const/time';
import { tables as activities } from '../../data/tables/activity/activities.ts';
import { DEED } from '../../data/tables/activity/Deeds.ts';
import { bracketsOf, HIGHEST_LEVEL, tables, WORLD_BOSS_ID } from '../../data/tables/fuben/bosses.ts';
import { isOpen } from '../account/openFeatures.ts';
import { countDeed } from '../activity/deeds.ts';
import type { BattleKind } from '../battle/BattleKind.ts';
import { monsterSide, withHealth } from '../battle/BattleSides.ts';
import { begin } from '../battle/battle.ts';
import { sendMail } from '../chat/mail.ts';
import { powerOf } from '../hero/HeroRoster.ts';
import { pay } from '../shop/bag.ts';
import { Board } from '../world/Board.ts';
import { oneOf } from '../world/Draws.ts';
import type { Feature } from '../world/Feature.ts';
import { isCount } from '../world/isCount.ts';
import { playersOn } from '../world/people/Audience.ts';
import { effortFor } from '../world/people/Pace.ts';
import { luck } from '../world/people/UnseenFights.ts';
import { CANNOT_BE_FOUGHT, IS_BEATEN, NONE_LEFT, NOT_NOW, Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readParameter, readRow } from '../world/TableRows.ts';
import { ActivityHours } from '../world/time/ActivityHours.ts';
import { DayCount } from '../world/time/DayCount.ts';
import { Refill } from '../world/time/Refill.ts';
import type { World } from '../world/World.ts';

const ID = ServerConst.MESSAGE_ID;
const { Boss: BOSS } = BattleConst.BATTLE_TYPE;
const { SERVER_BOSS } = CarbonConst.BOSS_TYPE;
const { KILL_HERO, WORLD_BOSS } = SystemConst.FEATURE_ID;
const { SOURCE_WORLD_BOSS_PRIZE } = CommonConst.ITEM_SOURCE;
const { PRO_BOSS_BATTLE_NUM, PRO_BOSS_BUY_NUM, PRO_BOSS_INSPIRE_NUM } = PlayerConst.PROPERTY;

const { DOWN, FOUGHT, QUIET } = CarbonConst.BOSS_STATE;
const IS_AWAY = 118;

/**
 * A role has at most one entry per boss. It outlasts the battle's `time`, because the player may
 * still be watching.
 */
interface Fight {
  role: number;
  at: number;
  /** Milliseconds of the battle. Its pauses come on top of them on the screen. */
  time: number;
  damage: number;
  /** Of the boss as it would be without this fight: what it had when that began, less what others have taken since. */
  health: number;
}

interface Boss {
  level: number;
  state: number;
  /**
   * Shared by all who fight: each new battle starts from what is left here.
   */
  health: number;
  /** Since it came last. */
  wasBeaten: boolean;
  /** When a dead one comes back. */
  returnsAt: number;
  /** The last, and those before it that are still on the screen. */
  fights: Fight[];
  /** How often each role was heartened. */
  heartened: Record<number, number>;
}

declare module '../world/World.ts' {
  interface WorldState {
    /** By server and boss. */
    bosses?: Record<number, Record<number, Boss>>;
  }
}

declare module '../world/time/Agenda.ts' {
  interface Dues {
    bossReturns: { server: number; boss: number };
  }
}

const bossIds = Object.keys(tables.BOSS_FIG).map(Number);
/**
 * Splits the bosses in two. Those in the field use `fieldFights` and return an hour after their
 * fall; the world boss uses `fights` and keeps its hours.
 */
const isInField = (id: number) => readRow('BOSS_FIG', id)?.kind === SERVER_BOSS;
const levelRow = (id: number, { level }: Boss) => readRow('BOSS_LEV_FIG', `${id}_${level}`);
const sideOf = (id: number, boss: Boss) => monsterSide(levelRow(id, boss)?.battleId ?? 0, 1);
const HP = 5;
/**
 * Read from the first monster of the first wave at the boss's present level, so `level` has to be
 * set before this is asked. Without a row or such an attribute it is 0.
 */
const fullHealth = (id: number, boss: Boss): number =>
  sideOf(id, boss).waves[0]?.heros[0]?.attrs.find(({ type }) => type === HP)?.value ?? 0;

const [mostFieldFights = 0] = readParameter(PARAMETER.FIELD_FIGHTS);
const [mostHeartened = 0] = readParameter(PARAMETER.BOSS_INSPIRES);
const [priceItem = 0, price = 0] = readParameter(PARAMETER.BOSS_FIGHT_PRICE);

const ofPrivilege = (column: 'bossTimes' | 'bossBuyTimes') => (role: Role) =>
  readRow('PRIVILEGE_FIG', role.state.player.vipLevel)?.[column] ?? 0;
const fights = new DayCount('worldBoss', ofPrivilege('bossTimes'), ofPrivilege('bossBuyTimes'));
const fieldFights = new Refill('fieldBosses', {
  most: mostFieldFights,
  interval: 30 * MINUTE,
  tell: role => role.send(ID.SC_BOSS_TIMES_RESET, fieldTimes(role)),
});

/** Who has done how much damage to each of them, on each server. */
const boards: Readonly<Record<number, Board>> = Object.fromEntries(
  bossIds.map(id => [id, new Board(`boss${id}`)]),
);
const boardOf = (id: number) => boards[id] as Board;

// ---- their hours

const hours = new ActivityHours(activities.ACTIVITY_TIME_FIG[1]);

function bossesOn(world: World, server: number): Record<number, Boss> {
  world.state.bosses ??= {};
  const all = world.state.bosses;
  // Noted before the entry is filled in. `appear` comes back here through `renew` and `bossOn`; by
  // then the server has its bosses and this is false, which ends the circle.
  const isNew = !all[server];
  all[server] ??= Object.fromEntries(
    bossIds.map(id => {
      // `fights` and `heartened` are made anew for each boss. In `NEW` they would be the same two
      // objects for all of them.
      const boss: Boss = { ...NEW, fights: [], heartened: {} };
      return [id, { ...boss, health: fullHealth(id, boss) }];
    }),
  );
  // A server that is first asked about during the hours gets its world boss at once. `renew` would
  // lower its level from 1 to 0, but the lower limit there keeps it at 1.
  if (isNew && hours.isOn(world)) appear(world, server);
  return all[server];
}
const NEW = { level: 1, state: QUIET, health: 0, wasBeaten: false, returnsAt: 0 };

/**
 * Ids from clients pass through here, and one without a boss is refused.
 */
function bossOn(world: World, server: number, id: number): Boss {
  const boss = bossesOn(world, server)[id];
  if (!boss) throw new Refusal(CANNOT_BE_FOUGHT);
  return boss;
}

/** It comes at its hours, and to the field after its time: stronger after it was beaten, weaker otherwise. */
function renew(world: World, server: number, id: number, state: number): void {
  const boss = bossOn(world, server, id);
  // Reads `wasBeaten` before it is reset below. Level 7 becomes 8 after a defeat and 6 without
  // one. Field bosses come back only after a fall, so their level never sinks.
  const level = boss.wasBeaten ? boss.level + 1 : boss.level - 1;
  boss.state = state;
  boss.wasBeaten = false;
  boss.fights = [];
  boss.heartened = {};
  boss.returnsAt = 0;
  // Has to come before the health, which is looked up by level.
  boss.level = Math.min(HIGHEST_LEVEL, Math.max(1, level));
  boss.health = fullHealth(id, boss);
  // `fall` and `depart` pay by this board, so it is emptied only when the boss comes back, not
  // when it goes.
  boardOf(id).clear(world, server);
  for (const role of playersOn(world, server)) tellBosses(role);
}

function appear(world: World, server: number): void {
  renew(world, server, WORLD_BOSS_ID, FOUGHT);
}

function depart(world: World, server: number): void {
  const boss = bossOn(world, server, WORLD_BOSS_ID);
  // Still being fought means that it has survived its hours. One that has fallen was settled in
  // `fall`, and would be paid twice without this check.
  if (boss.state === FOUGHT) {
    endFights(world, server, WORLD_BOSS_ID, { result: 1 });
    payRanks(world, server, WORLD_BOSS_ID);
  }
  // `wasBeaten` stays as it is: it sets the level at the next `renew`, and until then it picks the
  // reason for refusing a fight.
  boss.state = QUIET;
  for (const role of playersOn(world, server)) tellBosses(role);
}

// ---- blows

const isRunning = ({ clock: { now } }: World, { at, time }: Fight) => now < at + time;

/**
 * Fights are decided as they begin, and only the screen knows how much of one has been seen. It gets all news of the boss for so
 * long, and takes what it has a use for.
 */
const LONGEST_LOOK = 3 * MINUTE;
const isWatched = ({ clock: { now } }: World, { at }: Fight) => now < at + LONGEST_LOOK;

/** Whoever fights the boss as well sees its life fall. Frame 0: what the own fight takes from it comes on top of that. */
function showBlow(world: World, server: number, id: number, damage: number): void {
  const players = playersOn(world, server);
  for (const fight of bossOn(world, server, id).fights) {
    // Residents' entries are kept up to date too, though they get no message. `strike` calls this
    // before it adds the new fight, so the striker's own damage is not taken off his entry.
    fight.health -= damage;
    const player = players.find(({ state }) => state.id === fight.role);
    player?.send(ID.SC_BOSS_SYNC_HP, { battleId: id, frame: 0, bossHp: fight.health });
  }
}

function strike(role: Role, id: number, dealt: number, time: number): void {
  const { state, world } = role;
  const { server } = state;
  const boss = bossOn(world, server, id);
  // Capped at what is left, so that the health stops at 0 and the board counts no surplus: 730.4
  // dealt to a boss with 500 left counts as 500.
  const damage = Math.min(boss.health, Math.round(dealt));
  // Drops the role's former fight and those older than `LONGEST_LOOK`. It has to happen before
  // `showBlow`, which goes through whatever is still in the list.
  boss.fights = boss.fights.filter(fight => fight.role !== state.id && isWatched(world, fight));
  showBlow(world, server, id, damage);
  // Notes the health from before the blow, so it must come before the subtraction below.
  boss.fights.push({ role: state.id, at: world.clock.now, time, damage, health: boss.health });
  if (damage > 0) boardOf(id).add(role, damage);
  boss.health -= damage;
  // The first strike turns a quiet boss in the field into a fought one.
  if (boss.health > 0) boss.state = FOUGHT;
  else fall(role, id);
}

function fall({ state: { id: killer, server }, world }: Role, id: number): void {
  const boss = bossOn(world, server, id);
  boss.state = DOWN;
  boss.wasBeaten = true;
  endFights(world, server, id, { result: 0, killer });
  // Paid while level and board are still those of this fight; `renew` changes both.
  payRanks(world, server, id);
  if (isInField(id)) {
    // The world boss gets no such entry in the agenda, and waits for `appear`.
    boss.returnsAt = world.clock.now + HOUR;
    world.agenda.add('bossReturns', boss.returnsAt, { server, boss: id });
  }
  for (const role of playersOn(world, server)) tellBosses(role);
}

/** Whoever has struck the last blow sees it to the end. */
function endFights(
  world: World,
  server: number,
  id: number,
  { killer, result }: { result: number; killer?: number },
): void {
  // Goes by `isWatched` and not by `isRunning`, since pauses on the screen can stretch a battle
  // beyond its `time`.
  const running = bossOn(world, server, id).fights.filter(fight => isWatched(world, fight));
  for (const role of playersOn(world, server)) {
    const isFighting = running.some(fight => fight.role === role.state.id);
    if (isFighting && role.state.id !== killer) role.send(ID.SC_BOSS_RESULT, { bossId: id, result });
  }
}

function payRanks(world: World, server: number, id: number): void {
  const boss = bossOn(world, server, id);
  const name = readRow('MONSTER_FIG', readRow('BOSS_FIG', id)?.monster ?? 0)?.name ?? '';
  // The list in the field shows the rewards of the first level.
  const brackets = bracketsOf(id, isInField(id) ? 1 : boss.level);
  // Residents stand on the board and take up ranks, but the mail goes to `world.players`. Those of
  // other servers get rank 0 here, because each board is kept by server.
  for (const role of world.players) {
    const rank = role.state.server === server ? boardOf(id).rankOf(role) : 0;
    const bracket = brackets.find(({ from, to }) => from <= rank && rank <= to);
    if (bracket)
      sendMail(
        role,
        '讨伐首领奖励',
        `您在讨伐${name}时伤害排名第${rank}，特奉上奖励，请查收。`,
        bracket.rewards,
      );
  }
}

// ---- residents

const FIGHT_TIME = 40 * SECOND;
/** Nobody watches them, so their fights need no battle: about what players of their power do. */
const DAMAGE_OF_POWER = 1;
/**
 * Takes the place of a battle's result; `strike` rounds and caps it. A power of 2000 with a luck
 * of 1.1 deals 2200.
 */
const dealtBy = (resident: Role) => powerOf(resident) * DAMAGE_OF_POWER * luck();

function strikeWorldBoss(resident: Role): void {
  const { state, world } = resident;
  const boss = bossOn(world, state.server, WORLD_BOSS_ID);
  // A share of the full health: 250 of 1000 gives 0.25. `effortFor` makes a factor for the damage
  // from it and the time.
  const left = boss.health / fullHealth(WORLD_BOSS_ID, boss);
  if (boss.state !== FOUGHT) return;
  const effort = effortFor(left, hours.next(world), world.clock.now);
  strike(resident, WORLD_BOSS_ID, effort * dealtBy(resident), FIGHT_TIME);
}

/** Far enough for it, and not too far. */
function isMatch({ state: { campaign } }: Role, id: number): boolean {
  // The lower bound is exclusive and the upper one inclusive: with 20 and 60, stages 21 to 60
  // match. A missing row leaves both at 0, and then no stage does.
  const { listRule = [0, 0], unlockRule = [] } = readRow('BOSS_FIG', id) ?? {};
  const [, from = 0] = unlockRule[0] ?? [];
  const [, , to = 0] = listRule;
  return from < campaign.stage && campaign.stage <= to;
}

function roamField(resident: Role): void {
  const { state, world } = resident;
  const bosses = bossesOn(world, state.server);
  // Quiet bosses may be chosen too, so residents can open a fight in the field. They use up no
  // `fieldFights`; `timesADay` sets their pace.
  const id = oneOf(
    bossIds.filter(boss => isInField(boss) && isMatch(resident, boss) && bosses[boss]?.state !== DOWN),
  );
  if (id) strike(resident, id, dealtBy(resident), FIGHT_TIME);
}

// ---- what players are told

const fieldTimes = (role: Role) => ({
  timesLeft: fieldFights.left(role),
  refreshTime: Math.ceil(fieldFights.nextAt(role) / SECOND),
});

/**
 * Kept on the world boss, so it starts again from 0 whenever `renew` brings that one back.
 */
const heartenedOf = ({ state, world }: Role): number =>
  bossOn(world, state.server, WORLD_BOSS_ID).heartened[state.id] ?? 0;

/**
 * A `returnsAt` of 0 gives a negative difference, which the lower limit turns into 0. Rounding up
 * shows 1 second for a boss that is still 200 milliseconds away.
 */
const stateOf = ({ clock }: World, { level, returnsAt, state }: Boss) => ({
  level,
  state,
  remainSeconds: Math.max(0, Math.ceil((returnsAt - clock.now) / SECOND)),
});

function tellBosses(role: Role): void {
  const { state, world } = role;
  const bosses = Object.entries(bossesOn(world, state.server));
  role.send(ID.SC_BOSS_INFO, {
    bosses: bosses.map(([id, boss]) => ({ id: Number(id), ...stateOf(world, boss) })),
    field: fieldTimes(role),
    timesLeft: fights.left(role),
    timesBought: fights.bought(role),
    inspireCount: heartenedOf(role),
  });
}

/**
 * Covers the counts around the world boss; fights in the field are told with
 * `SC_BOSS_TIMES_RESET`.
 */
function tellCounts(role: Role): void {
  const changes = [
    { id: PRO_BOSS_BATTLE_NUM, value: fights.left(role) },
    { id: PRO_BOSS_BUY_NUM, value: fights.bought(role) },
    { id: PRO_BOSS_INSPIRE_NUM, value: heartenedOf(role) },
  ];
  role.send(ID.SC_PLAYER_ATTR, { reason: SOURCE_WORLD_BOSS_PRIZE, changes });
}

/** Enough for whoever still watches the own fight, and has not yet seen the place that it will bring. */
const TOLD = 30;

function tellStatus(role: Role): void {
  const { state, world } = role;
  // Id 0 stands for nobody, as in `lastAttacker` when there is none to show.
  const nameOf = (id: number) => (id ? world.findRole(id).state.name : '');
  const status = (id: number, boss: Boss) => {
    // The whole board is ranked before it is cut to `TOLD`, so a player in place 57 still finds
    // the right `ownEntry`. Names are looked up just for the entries that are sent.
    const ranking = boardOf(id)
      .entries(world, state.server)
      .map(({ role: playerId, score: damage }, i) => ({ rank: i + 1, playerId, damage }));
    const { damage = 0, rank = 0 } = ranking.find(({ playerId }) => playerId === state.id) ?? {};
    // With so many at the world boss, each player rather reads the own place.
    const last = isInField(id) ? boss.fights.at(-1) : undefined;
    return {
      bossId: id,
      ...stateOf(world, boss),
      currentHp: boss.health,
      attackerCount: boss.fights.filter(fight => isRunning(world, fight)).length,
      rankList: ranking.slice(0, TOLD).map(entry => ({ ...entry, name: nameOf(entry.playerId) })),
      ownEntry: { rank, damage },
      lastAttacker: { playerId: last?.role ?? 0, name: nameOf(last?.role ?? 0), damage: last?.damage ?? 0 },
    };
  };
  const bosses = Object.entries(bossesOn(world, state.server));
  role.send(ID.SC_BOSS_DAMAGE_RANK, { bosses: bosses.map(([id, boss]) => status(Number(id), boss)) });
}

// ---- what players do

const LONGEST_FIGHT = 40;

function fight(role: Role, id: number): void {
  const boss = bossOn(role.world, role.state.server, id);
  const inField = isInField(id);
  // A boss in the field may be attacked while it is quiet, the world boss only while it is being
  // fought.
  const isThere = inField ? boss.state !== DOWN : boss.state === FOUGHT;
  // A field boss that is not there has fallen. The world boss may also have left unbeaten, or not
  // have come yet, and then the reason is `IS_AWAY`.
  if (!isThere) throw new Refusal(inField || boss.wasBeaten ? IS_BEATEN : IS_AWAY);
  if (!isOpen(role, inField ? KILL_HERO : WORLD_BOSS) || (inField && !isMatch(role, id)))
    throw new Refusal(CANNOT_BE_FOUGHT);
  // Comes after the checks above, so a request that they refuse costs no fight.
  if (inField) fieldFights.use(role);
  else fights.use(role);
  const side = sideOf(id, boss);
  const monster = side.waves[0]?.heros[0]?.id ?? 0;
  // Puts the shared health in place of the full one, so that the battle begins where others have
  // left the boss.
  const defender = withHealth(side, { [monster]: boss.health });
  begin(role, { type: BOSS, id, defender, timeLimit: LONGEST_FIGHT, heartened: heartenedOf(role) });
  countDeed(role, DEED.BOSS);
  if (inField) role.send(ID.SC_BOSS_TIMES_RESET, fieldTimes(role));
  else tellCounts(role);
}

const LAST_BLOW = 3;

const battles: BattleKind = {
  /** As it begins: the boss is everybody's, and so is what the fight takes from it. */
  end(role, { defender: { survivors }, id, time }) {
    const boss = bossOn(role.world, role.state.server, id);
    const gains = readRow('DROP_FIG', levelRow(id, boss)?.rewardId ?? 0)?.rewards ?? [];
    // The battle began with the shared health, so the difference is what this fight took: 1000
    // less a survivor's 400 gives 600. Without a survivor, all that was left is taken.
    const damage = boss.health - (survivors[0]?.health ?? 0);
    // Must run before the state is read below, because `fall` sets `DOWN` in here if this was the
    // last blow. A gain of 5 then brings 15 more as `extraRewards`.
    strike(role, id, damage, time);
    const extraRewards =
      boss.state === DOWN ? gains.map(([item, count]) => [item, LAST_BLOW * count] as const) : [];
    // Counts as won even if the boss lives on, and the gains do not depend on the damage.
    return { won: true, gains, extraRewards, extraValues: [damage] };
  },
  left({ state, world }) {
    // A start at 0 puts the fight outside `isRunning` and `isWatched`: the role gets no result for
    // it, and the next strike on that boss removes it. The damage stands.
    const running = Object.values(bossesOn(world, state.server)).flatMap(boss => boss.fights);
    for (const fight of running) if (fight.role === state.id) fight.at = 0;
  },
};

export const bosses = {
  enter: tellBosses,
  newDay: tellBosses,

  regularly: hours.regularly(appear, depart),
  due: {
    // Comes back `QUIET`, unlike the world boss, which `appear` brings as `FOUGHT`.
    bossReturns: (world, { boss, server }) => renew(world, server, boss, QUIET),
  },
  habits: [
    { during: hours, timesADay: 12, act: strikeWorldBoss },
    { timesADay: 12, act: roamField },
  ],

  battles: { [BOSS]: battles },

  requests: {
    [ID.CS_BOSS_DAMAGE_RANK]: tellStatus,
    [ID.CS_BATTLE_BOSS]: (role, { bossId }) => fight(role, bossId),

    [ID.CS_BOSS_BUY_TIMES](role, { times }) {
      if (!isCount(times)) throw new Refusal(NONE_LEFT);
      fights.buy(role, [[priceItem, price * times]], SOURCE_WORLD_BOSS_PRIZE, times);
      tellCounts(role);
    },

    /** It counts from the next fight on. */
    [ID.CS_BOSS_GUWU](role, { bossId }) {
      const boss = bossOn(role.world, role.state.server, WORLD_BOSS_ID);
      // Also the index of the price: the first heartening costs entry 0 of the list, the third
      // entry 2.
      const count = heartenedOf(role);
      if (bossId !== WORLD_BOSS_ID || boss.state !== FOUGHT || count >= mostHeartened)
        throw new Refusal(NOT_NOW);
      pay(role, [[JADE, readParameter(PARAMETER.BOSS_INSPIRE_PRICES)[count] ?? 0]], SOURCE_WORLD_BOSS_PRIZE);
      // Raised after `pay`, so a payment that throws leaves the count as it was.
      boss.heartened[role.state.id] = count + 1;
      tellCounts(role);
      role.send(ID.SC_BOSS_GUWU_RESULT, { battleId: bossId, frame: 0 });
    },
  },
} satisfies Feature;
