/** The forbidden land: everybody tames holy beasts there and drives off poachers, and their land rises with it. */
import { BattleConst } from '#data/const/BattleConst';
import { CommonConst } from '#data/const/CommonConst';
import { JADE } from '#data/const/items';
import { PlayerConst } from '#data/const/PlayerConst';
import { PARAMETER } from '#data/const/parameters';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import { SECOND } from '#data/const/time';
import { attemptsPrice } from '#rules/prices/prices';
import { beastsOfAge, HIGHEST_HOLY_LEVEL, LAST_AGE, tables } from '../../data/tables/fuben/holyBeasts.ts';
import type { NumbersId } from '../../data/tables/Parameters.ts';
import type { ItemCount } from '../../data/tables/Tables.ts';
import { isOpen } from '../account/openFeatures.ts';
import type { BattleKind } from '../battle/BattleKind.ts';
import { monsterSide } from '../battle/BattleSides.ts';
import { sendMail } from '../chat/mail.ts';
import { receivedBy } from '../shop/BagChange.ts';
import { award, pay } from '../shop/bag.ts';
import { Board } from '../world/Board.ts';
import { oneOf } from '../world/Draws.ts';
import type { Feature } from '../world/Feature.ts';
import { isCount } from '../world/isCount.ts';
import { playersOn, tell } from '../world/people/Audience.ts';
import {
  CANNOT_BE_CLAIMED,
  CANNOT_BE_FOUGHT,
  checkClaim,
  NONE_LEFT,
  NOT_NOW,
  Refusal,
} from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readParameter, readRow } from '../world/TableRows.ts';
import { DayCount } from '../world/time/DayCount.ts';
import { weekly } from '../world/time/Recurrence.ts';
import type { World } from '../world/World.ts';

const ID = ServerConst.MESSAGE_ID;
const P = PlayerConst.PROPERTY;
const { ShenShou_3 } = BattleConst.BATTLE_TYPE;
const { SOURCE_WEST_BOX_REWARD, SOURCE_WEST_SWEEP, SOURCE_WEST_TEAST_REWARD, SOURCE_WEST_TRAIN_LAYER_BOX } =
  CommonConst.ITEM_SOURCE;

/**
 * The kinds of log lines. TAMED and BEATEN also become news of the server, while RISEN stays in
 * the player's own log.
 */
const [TAMED, RISEN, BEATEN] = [1, 2, 3];

/**
 * The parameters are stored as finished text with colours, so a line keeps the names it was
 * written with. The time is kept in the unit of the clock and turned into seconds when it is sent.
 */
interface LogLine {
  at: number;
  kind: number;
  params: string[];
}

/**
 * What is saved for a player. Units, tamed and isRewarded belong to one batch of beasts and are
 * reset together by renew; level, exp, cleared and claimed outlast it.
 */
interface Land {
  level: number;
  /**
   * What is left since the last rise, not a total: gain subtracts the cost of each level.
   */
  exp: number;
  /** The highest level whose poachers were beaten. */
  cleared: number;
  /**
   * One for each kind of beast, with the progress towards the target in its row. train finds a
   * unit by its id.
   */
  units: { id: number; progress: number }[];
  areaId: number;
  /** Beasts that were tamed since these have come, and whether that was rewarded. */
  tamed: number;
  isRewarded: boolean;
  /**
   * The levels whose box was taken, which are also the ids of the boxes.
   */
  claimed: number[];
  log: LogLine[];
}

declare module '../world/Role.ts' {
  interface RoleParts {
    holyBeasts: Land;
  }
}

declare module '../world/World.ts' {
  interface WorldState {
    /** By server, the latest first. */
    holyNews?: Record<number, LogLine[]>;
  }
}

/**
 * Many parameters hold a single number in a list; an empty list counts as 0.
 */
const first = (id: NumbersId) => readParameter(id)[0] ?? 0;
/** For all beasts together. */
const tamingReward = readParameter(PARAMETER.TAMING_REWARD);

/** What the player can do so many times a day, as the client counts its kinds. */
const attempts = {
  1: {
    count: new DayCount(
      'holyTrainings',
      first(PARAMETER.TRAININGS_A_DAY),
      first(PARAMETER.TRAININGS_FOR_SALE),
    ),
    price: {
      item: JADE,
      price: first(PARAMETER.TRAINING_PRICE),
      step: readParameter(PARAMETER.TRAINING_PRICE)[1],
    },
  },
  2: {
    count: new DayCount(
      'holyFights',
      first(PARAMETER.POACHER_FIGHTS_A_DAY),
      first(PARAMETER.POACHER_FIGHTS_FOR_SALE),
    ),
    price: {
      item: JADE,
      price: readParameter(PARAMETER.POACHER_FIGHT_PRICE)[1],
      step: readParameter(PARAMETER.POACHER_FIGHT_STEP)[1],
    },
  },
} as const;
/**
 * The same counters as in the table above, not copies, so what is bought through the table is at
 * once available to train and to the fights.
 */
const [trainings, fights] = [attempts[1].count, attempts[2].count];

/** Residents are about as far as players of their level. */
const highest = new Board('holyLands', {
  grows: true,
  // Level 80 gives (80 - 20) / 12 = 5. Below level 32 the result is 0 or less, which live takes as
  // not having a land yet. The cap stays one below the highest level.
  scoreOf: ({ state }) => Math.min(HIGHEST_HOLY_LEVEL - 1, Math.floor((state.player.level - 20) / 12)),
});

// ---- beasts

/** Other beasts come with each week. */
const renewal = weekly([1], '00:00');

/** One of each kind, about as old as the land is high. */
function freshBeasts(level: number): Land['units'] {
  // Spreads the ages evenly over the levels. If the last age were 4 and the highest level 100,
  // level 41 would give 40 * 5 / 100 = 2, and level 100 gives 4, so the result does not pass the
  // last age as long as the level stays in its range.
  const age = Math.floor(((level - 1) * (LAST_AGE + 1)) / HIGHEST_HOLY_LEVEL);
  return beastsOfAge(0).map((_, kind) => {
    // About a quarter of the beasts are one age ahead of the land, capped at the last age because
    // there is no older row to take.
    const rank = Math.min(LAST_AGE, age + (Math.random() < 0.25 ? 1 : 0));
    return { id: beastsOfAge(rank)[kind] ?? 1, progress: 0 };
  });
}

/** What the last ones have earned and nobody has claimed comes by mail. */
function renew(role: Role): void {
  const land = role.state.holyBeasts;
  // Must be asked before the fields below are reset, as it is reckoned from tamed and isRewarded.
  // Both the weekly change and a paid refresh come through here, so neither loses a reward that is
  // still waiting.
  if (stateOf(role).state === 1)
    sendMail(role, '驯服奖励', '上一批神兽均已驯服，奖励随信奉上，请查收。', tamingReward);
  land.units = freshBeasts(land.level);
  land.tamed = 0;
  // Set back together with tamed: a flag left from the last batch would keep the next reward from
  // being offered.
  land.isRewarded = false;
}

/**
 * The ids of the areas, from which the next one is drawn.
 */
const AREAS = Object.keys(tables.WEST_COLOR_FIG).map(Number);
/** Colours of the areas from left to right, as the parameter counts them. */
const COLOURS = [0, 1, 2, 1, 0];

function favourOf(area: number): number {
  // The areas are counted from 1 and mirrored around the middle: area 4 is index 3 and has colour
  // 1, like area 2. An area outside 1 to 5 has no colour and is refused.
  const colour = COLOURS[area - 1];
  if (colour === undefined) throw new Refusal(NOT_NOW);
  // The rows of the parameter are ordered by colour, and the second number of a row is the favour.
  const [, favour = 0] = readParameter(PARAMETER.TRAINING_FAVOUR)[colour] ?? [];
  return favour;
}

// ---- what is told

const thing = (text: string) => `<font color="#b3261a">${text}</font>`;
/**
 * The colour tells players apart from beasts and items, which go through thing.
 */
const person = (text: string) => `<font color="#0f6a63">${text}</font>`;
const listOf = (items: readonly ItemCount[]) =>
  thing(items.map(([item, count]) => `${readRow('ITEM', item)?.name ?? ''}×${count}`).join('、'));

const LOG_LENGTH = 30;
/**
 * Builds new objects in the form the client reads and leaves the stored lines as they are.
 */
const linesOf = (lines: readonly LogLine[]) =>
  lines.map(({ at, kind, params }) => ({ kind, params, time: Math.floor(at / SECOND) }));

/** Those of residents are only for the others. */
function note(role: Role, kind: number, ...params: string[]): void {
  const { state, world } = role;
  // The one line object goes into both lists, which is fine as long as nobody changes a line after
  // it was written.
  const line = { at: world.clock.now, kind, params };
  // The latest comes first, so the cut drops the oldest: with 30 lines stored, the new one pushes
  // out the last.
  if (!role.isResident) state.holyBeasts.log = [line, ...state.holyBeasts.log].slice(0, LOG_LENGTH);
  // A risen land concerns its owner alone, so the line does not reach the news and nobody else is
  // told.
  if (kind === RISEN) {
    tellLogs(role);
    return;
  }
  const { holyNews = {} } = world.state;
  holyNews[state.server] = [line, ...(holyNews[state.server] ?? [])].slice(0, LOG_LENGTH);
  // On a world without any news the object is the fresh default from above, which is not yet part
  // of the state. Without this line the first entry would be lost.
  world.state.holyNews = holyNews;
  for (const player of playersOn(world, state.server)) tellLogs(player);
}

/**
 * Sends both lists in full, the news of the server and the player's own lines. Without news the
 * list is empty.
 */
function tellLogs(role: Role): void {
  const { state, world } = role;
  const news = linesOf(world.state.holyNews?.[state.server] ?? []);
  role.send(ID.SC_CARBON_HOLY_LOG_UPDATE, { news, own: linesOf(state.holyBeasts.log) });
}

function leaderOn(world: World, server: number): { name: string; level: number } {
  // The first entry of the board is taken as the leader. On an empty board the name is empty and
  // the level 0.
  const [best] = highest.entries(world, server);
  return { name: best ? world.findRole(best.role).state.name : '', level: best?.score ?? 0 };
}

/**
 * State 1 means that enough beasts are tamed and the reward waits. It falls back to 0 once the
 * reward is taken, though tamed stays as it is until the next batch.
 */
const stateOf = ({ state: { holyBeasts: land } }: Role) => ({
  stateProgress: land.tamed,
  state: land.tamed >= first(PARAMETER.BEASTS_TO_TAME) && !land.isRewarded ? 1 : 0,
});

/**
 * A level without a row gives 0, and a poacher without a row cannot be fought.
 */
const bossOf = (level: number): number => readRow('WEST_LAYER_FIG', level)?.bossId ?? 0;

/**
 * The whole picture of the land. Smaller changes are sent through tellCounts, tellNumber or the
 * update messages.
 */
function tellLand(role: Role): void {
  const { state, world } = role;
  const { areaId, claimed, cleared, exp, level, units } = state.holyBeasts;
  const { now } = world.clock;
  const leader = leaderOn(world, state.server);
  role.send(ID.SC_CARBON_HOLY_DATA, {
    level,
    exp,
    units,
    bossClearedLevel: cleared,
    trainAreaId: areaId,
    claimedBoxes: claimed,
    trainTimesLeft: trainings.left(role),
    trainTimesBought: trainings.bought(role),
    bossTimesLeft: fights.left(role),
    bossTimesBought: fights.bought(role),
    ...stateOf(role),
    endTime: renewal(now, now) / SECOND,
    bossId: bossOf(level),
    leaderName: leader.name,
    leaderLevel: leader.level,
  });
}

/**
 * Sends all four numbers at once, so callers need not know whether trainings or fights have
 * changed.
 */
function tellCounts(role: Role): void {
  const changes = [
    { id: P.PRO_WEST_TRAIN_TEASE_TIMES, value: trainings.left(role) },
    { id: P.PRO_WEST_TRAIN_BUY_TIMES, value: trainings.bought(role) },
    { id: P.PRO_WEST_FIGHT_TIMES, value: fights.left(role) },
    { id: P.PRO_WEST_FIGHT_BUY_TIMES, value: fights.bought(role) },
  ];
  role.send(ID.SC_PLAYER_ATTR, { reason: SOURCE_WEST_TEAST_REWARD, changes });
}

function tellNumber(role: Role, id: number, value: number): void {
  role.send(ID.SC_PLAYER_ATTR, { reason: SOURCE_WEST_TEAST_REWARD, changes: [{ id, value }] });
}

// ---- how the land rises

/** Everybody hears of a new leader. */
function reach(role: Role, level: number): void {
  const { state, world } = role;
  // Has to be read before the board is changed, otherwise both readings would be equal and nobody
  // would hear of the new leader.
  const before = leaderOn(world, state.server);
  highest.set(role, level);
  const now = leaderOn(world, state.server);
  // The level is compared too, so everybody is also told when the same leader rises further.
  if (now.name !== before.name || now.level !== before.level)
    tell(playersOn(world, state.server), ID.SC_CARBON_HOLY_TOP_UPDATE, now);
}

/**
 * Adds favour and turns it into as many levels as it pays for. If 100 are needed, 90 + 30 = 120
 * raises the level once and leaves 20.
 */
function gain(role: Role, favour: number): void {
  const land = role.state.holyBeasts;
  land.exp += favour;
  // Loops because the rest may pay for the next level as well, whose cost is read anew in each
  // round. At the highest level it returns and what was gained stays in exp.
  for (;;) {
    const { expNeeded = 0 } = readRow('WEST_LAYER_FIG', land.level) ?? {};
    if (land.level >= HIGHEST_HOLY_LEVEL || land.exp < expNeeded) return;
    land.exp -= expNeeded;
    land.level++;
    // Read after the level has risen, so the log and the client get the poachers of the new level.
    const poachers = bossOf(land.level);
    note(role, RISEN, `${land.level}`, thing(readRow('WEST_TOTAL_FIG', poachers)?.name ?? ''));
    reach(role, land.level);
    tellNumber(role, P.PRO_WEST_POACHAR_ID, poachers);
  }
}

/**
 * Checks everything, uses up a training, then raises the beast and finally the land. Up to the use
 * nothing is changed, so a refusal costs nothing.
 */
function train(role: Role, id: number, area: number): void {
  const { holyBeasts: land, name } = role.state;
  const unit = land.units.find(one => one.id === id);
  const row = readRow('WEST_TOTAL_FIG', id);
  const { target = 0 } = row ?? {};
  // Also refuses an area that does not exist, which is why it comes before the training is used.
  const favour = favourOf(area);
  if (!unit || !row || unit.progress >= target || !isOpen(role, SystemConst.FEATURE_ID.WEST_TRAIN))
    throw new Refusal(NOT_NOW);
  trainings.use(role);
  tellCounts(role);
  // What exceeds the target is cut off for the beast but not for the land: 25 + 10 towards a
  // target of 30 gives 30, while gain still gets the full 10.
  unit.progress = Math.min(target, unit.progress + favour);
  // Reached once for a beast, since one at its target is refused above. So it is counted and
  // rewarded a single time.
  if (unit.progress === target) {
    land.tamed++;
    note(role, TAMED, person(name), thing(row.name), listOf(receivedBy(role, row.rewards)));
    award(role, row.rewards, SOURCE_WEST_TEAST_REWARD);
    role.send(ID.SC_CARBON_HOLY_DATA_UPDATE, stateOf(role));
  }
  gain(role, favour);
  // Read after gain, which may have changed both; taken earlier, the message would show the old
  // level.
  const { exp, level } = land;
  role.send(ID.SC_CARBON_HOLY_INFO_UPDATE, { ...unit, gain: favour, level, exp });
}

// ---- poachers

/** Those of the land's level; who were beaten once are swept. */
const battles: BattleKind = {
  challenge(role, { id }) {
    const { cleared, level } = role.state.holyBeasts;
    const row = readRow('WEST_TOTAL_FIG', id);
    // With level 8 and cleared 7 the poachers of level 8 may be fought. After the victory cleared
    // is 8 and only sweep is left, until the land rises again.
    const isThere = id === bossOf(level) && cleared < level;
    if (!isThere || !row || !isOpen(role, SystemConst.FEATURE_ID.WEST_TRAIN))
      throw new Refusal(CANNOT_BE_FOUGHT);
    // The fight is used up in end. A lost one costs nothing.
    fights.check(role);
    return { defender: monsterSide(row.battleId ?? 0, row.strength ?? 1) };
  },

  /** Only victories count. */
  end(role, { id, won }) {
    const row = readRow('WEST_TOTAL_FIG', id);
    // The fights may have run out since the challenge, so they are counted again. Without one left
    // the victory has no effect.
    if (!won || !row || fights.left(role) === 0) return;
    const { holyBeasts: land, name } = role.state;
    fights.use(role);
    // Takes the level from the row of the beaten poachers and not from the land, which may have
    // risen meanwhile. The maximum keeps an earlier victory.
    land.cleared = Math.max(land.cleared, row.level);
    note(role, BEATEN, person(name), thing(row.name), listOf(receivedBy(role, row.rewards)));
    tellLand(role);
    return { gains: row.rewards };
  },

  sweep(role) {
    const { cleared, level } = role.state.holyBeasts;
    const row = readRow('WEST_TOTAL_FIG', bossOf(level));
    // The opposite condition to challenge: poachers of the current level must have been beaten
    // once.
    if (!row || cleared < level) throw new Refusal(NOT_NOW);
    fights.use(role);
    award(role, row.rewards, SOURCE_WEST_SWEEP);
    // A sweep changes no more than the counts, so the rest of the land need not be sent.
    tellCounts(role);
  },
};

// ---- residents

/** Nobody watches them: they tame some beast of their age, and once in a while their land rises. */
function live(resident: Role): void {
  const level = highest.scoreOf(resident);
  // The beasts are drawn just to pick one for the news; the resident's own units stay as they are.
  // The level is raised to 1 for the draw, because 0 would lead to an age below zero.
  const beast = readRow('WEST_TOTAL_FIG', oneOf(freshBeasts(Math.max(1, level)))?.id ?? 0);
  if (level < 1 || !beast) return;
  // For a resident this ends in the news of the server, since note keeps no own log for him.
  note(
    resident,
    TAMED,
    person(resident.state.name),
    thing(beast.name),
    listOf(receivedBy(resident, beast.rewards)),
  );
  // At two turns a day and a chance of 2 in 100, a resident rises about once in 25 days.
  if (Math.random() < 0.02 && level < HIGHEST_HOLY_LEVEL) reach(resident, level + 1);
}

export const holyBeasts = {
  beginner: {
    holyBeasts: {
      level: 1,
      exp: 0,
      cleared: 0,
      areaId: 1,
      tamed: 0,
      isRewarded: false,
      claimed: [],
      log: [],
      units: beastsOfAge(0).map(id => ({ id, progress: 0 })),
    },
  },
  /** One beast is as good as tamed, and a box waits. */
  veteran: {
    holyBeasts: {
      level: 8,
      exp: 150,
      cleared: 7,
      areaId: 1,
      tamed: 0,
      isRewarded: false,
      log: [],
      claimed: [1, 2, 3, 4, 5, 6, 7],
      units: beastsOfAge(1).map((id, i) => ({ id, progress: [25, 12, 0, 0][i] ?? 0 })),
    },
  },

  enter(role) {
    tellLand(role);
    tellLogs(role);
  },
  newDay: tellLand,
  regularly: [
    {
      when: renewal,
      happens(world) {
        // The beasts are renewed before the messages go out, so both show the new ones.
        for (const role of world.players) {
          renew(role);
          role.send(ID.SC_CARBON_HOLY_TRAIN_EXIT, { units: role.state.holyBeasts.units });
          tellLand(role);
        }
      },
    },
  ],
  habits: [{ timesADay: 2, act: live }],
  battles: { [ShenShou_3]: battles },

  requests: {
    [ID.CS_CARBON_HOLY_TRAIN]: (role, { area, id }) => train(role, id, area),
    [ID.CS_CARBON_HOLY_TRAIN_EXIT](role) {
      const land = role.state.holyBeasts;
      // The current area is left out of the draw, so the next one differs. If there were no other,
      // area 1 would be taken.
      land.areaId = oneOf(AREAS.filter(area => area !== land.areaId)) ?? 1;
      tellNumber(role, P.PRO_WEST_TRAIN_COLOR_ID, land.areaId);
    },

    [ID.CS_CARBON_HOLY_BUY_TIMES](role, { times, type }) {
      // Type 1 buys trainings and type 2 fights; a type without an entry is refused below.
      const kind = attempts[type as keyof typeof attempts];
      if (!kind || !isCount(times)) throw new Refusal(NONE_LEFT);
      const { count, price } = kind;
      // The price depends on how many were bought before, so it is reckoned before buy raises that
      // number.
      const cost = attemptsPrice(price, count.bought(role), times);
      count.buy(role, [cost], SOURCE_WEST_TEAST_REWARD, times);
      tellCounts(role);
    },

    [ID.CS_CARBON_HOLY_REFRESH](role) {
      // Paid before the beasts change: if pay throws, the old ones stay with all their progress.
      pay(role, [readParameter(PARAMETER.NEW_BEASTS_PRICE)], SOURCE_WEST_TEAST_REWARD);
      renew(role);
      tellLand(role);
    },

    [ID.CS_CARBON_HOLY_GET_REWARD](role) {
      if (stateOf(role).state !== 1) throw new Refusal(CANNOT_BE_CLAIMED);
      // Set before the answer is reckoned, so the client is told state 0 and a second request is
      // refused above.
      role.state.holyBeasts.isRewarded = true;
      award(role, tamingReward, SOURCE_WEST_BOX_REWARD);
      role.send(ID.SC_CARBON_HOLY_DATA_UPDATE, stateOf(role));
    },

    [ID.CS_CARBON_HOLY_BOX_REWARD](role, { boxId }) {
      const { claimed, level } = role.state.holyBeasts;
      const row = readRow('WEST_LAYER_FIG', boxId);
      // A box needs a row, a level that was reached and no earlier claim. The lines below use row
      // without asking again and rely on this check.
      checkClaim(row && boxId <= level, claimed.includes(boxId));
      claimed.push(boxId);
      award(role, row.rewards, SOURCE_WEST_TRAIN_LAYER_BOX);
      tellLand(role);
    },
  },
} satisfies Feature;
