/** The cloud dungeon: where everybody walks, who stands in the way, and what is found there. */

import { BattleConst } from '#data/const/BattleConst';
import { CommonConst } from '#data/const/CommonConst';
import { HeroConst } from '#data/const/HeroConst';
import { JADE, RECRUIT_TICKET, STAMINA } from '#data/const/items';
import { PARAMETER } from '#data/const/parameters';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import type { Replies } from '#data/messages/Messages';
import { areNeighbours, CENTRE, GRID_SIZE, isSame, type Place, START, SWEEP_COST } from '#rules/cloudGrid';
import { attemptsPrice } from '#rules/prices/prices';
import { DEED } from '../../data/tables/activity/Deeds.ts';
import { tables } from '../../data/tables/fuben/cloud.ts';
import { range } from '../../data/tables/Rows.ts';
import type { ItemCount } from '../../data/tables/Tables.ts';
import { mayEarnLook } from '../account/EarnedLooks.ts';
import { isOpen } from '../account/openFeatures.ts';
import { countDeed } from '../activity/deeds.ts';
import type { BattleKind, BattleSide } from '../battle/BattleKind.ts';
import { monsterSide, withHealth } from '../battle/BattleSides.ts';
import { begin } from '../battle/battle.ts';
import { award, countOf, earn, pay, times } from '../shop/bag.ts';
import type { Feature } from '../world/Feature.ts';
import { isCount } from '../world/isCount.ts';
import { CANNOT_BE_FOUGHT, NONE_LEFT, NOT_NOW, Refusal } from '../world/Refusal.ts';
import type { Role, RoleParts } from '../world/Role.ts';
import { readParameter, readRow } from '../world/TableRows.ts';
import { DayCount } from '../world/time/DayCount.ts';

/**
 * Cells are kept in just the shape that the message wants, so they can be sent without conversion.
 */
type Cell = Replies[typeof ServerConst.MESSAGE_ID.SC_CARBON_CLOUD_GRID]['cells'][number];

declare module '../world/Role.ts' {
  interface RoleParts {
    cloud: {
      /** The one after the highest that is done, and the one on which the role is; 0 for none. */
      topLayer: number;
      layer: number;
      /**
       * Empty while `layer` is 0, which makes `cellAt` refuse any place then.
       */
      cells: Cell[];
      position: Place;
      /** The fight on the role's cell was lost; another one takes stamina. */
      isBeaten: boolean;
      /** Health of monsters that have been hurt, by cell and then by monster. */
      wounds: Record<string, Record<number, number>>;
    };
  }
}

const ID = ServerConst.MESSAGE_ID;
const { North } = BattleConst.BATTLE_TYPE;
const { SOURCE_NORTH_REWARD } = CommonConst.ITEM_SOURCE;
export const STAMINA_OF_PURCHASE = 10;
/**
 * A cell's `hp` is a share of this number and not points of health; 0 means that no monster is in
 * the way.
 */
const FULL = 10_000;

const [mostStamina = 0] = readParameter(PARAMETER.MOST_STAMINA);
const purchases = new DayCount('cloudStamina', 0, mostStamina);

/**
 * Counting the rows gives the last layer only as long as layers are numbered from 1 without gaps.
 */
const LAST_LAYER = Object.keys(tables.NORTHING_DUP_FIG).length;
const EVENTS = Object.keys(tables.NORTHING_EVENT_FIG).map(Number);
/**
 * Needs a list with at least one entry; the cast hides that an empty one gives undefined.
 */
const oneOf = <Entry>(entries: readonly Entry[]) =>
  entries[Math.floor(entries.length * Math.random())] as Entry;

const FIRST_LAYER: RoleParts['cloud'] = {
  topLayer: 1,
  layer: 0,
  cells: [],
  position: START,
  isBeaten: false,
  wounds: {},
};

// ---- the cells

/** Of every ten, so many hold a monster, and as many something to find. */
const [MONSTERS, FINDS] = [4, 4];

/** Stamina is sold for jade, so higher layers bring more of anything but jade and what is as good. */
const ALIKE_ON_ALL_LAYERS: readonly number[] = [JADE, RECRUIT_TICKET];
/**
 * On layer 3, 20 of a common item become 60, while 20 jade stay 20.
 */
const foundOn = (layer: number, found: readonly ItemCount[]): ItemCount[] =>
  found.map(([item, count]) => [item, ALIKE_ON_ALL_LAYERS.includes(item) ? count : count * layer]);

/** What a step onto a new cell brings on average. */
export function expectedOn(layer: number): ItemCount[] {
  const events = Object.values(tables.NORTHING_EVENT_FIG);
  // Four of ten cells hold an event, and all events are equally likely. With 8 events each one
  // weighs 0.4 / 8 = 0.05. Drops of monsters aren't part of it.
  return events.flatMap(({ rewards }) => times(foundOn(layer, rewards), FINDS / 10 / events.length));
}

function drawCell(place: Place, monsters: readonly number[]): Cell {
  const cell: Cell = { ...place, eventId: 0, monsterId: 0, hp: 0, finished: 0, opened: 0, extraFlag: 0 };
  if (isSame(place, START)) return { ...cell, opened: 1, finished: 1 };
  // The last monster in the layer's list is its guard and stands in the centre. Other cells draw
  // from the list without it, so that list needs at least two monsters.
  if (isSame(place, CENTRE)) return { ...cell, monsterId: monsters.at(-1) ?? 0, hp: FULL };
  // A whole number from 0 to 9: 0 to 3 give a monster, 4 to 7 an event, and 8 and 9 leave the cell
  // empty.
  const chance = Math.floor(10 * Math.random());
  if (chance < MONSTERS) return { ...cell, monsterId: oneOf(monsters.slice(0, -1)), hp: FULL };
  return chance < MONSTERS + FINDS ? { ...cell, eventId: oneOf(EVENTS) } : cell;
}

const cellAt = ({ state }: Role, place: Place): Cell => {
  const cell = state.cloud.cells.find(one => isSame(one, place));
  if (!cell) throw new Refusal(NOT_NOW);
  return cell;
};

/** Whoever stands on a cell sees those around it, unless a monster is in the way. */
function openAround(role: Role, place: Place): Cell[] {
  // A living monster blocks the view, so nothing opens until it is beaten. After a victory the
  // cell's `hp` has to be 0 before this is called.
  if (cellAt(role, place).hp > 0) return [];
  // Only cells that were still closed are returned, so callers can send just what has changed.
  const hidden = role.state.cloud.cells.filter(cell => !cell.opened && areNeighbours(cell, place));
  for (const cell of hidden) cell.opened = 1;
  return hidden;
}

const tellLayer = (role: Role): void =>
  role.send(ID.SC_CARBON_CLOUD_LEVEL, { layer: role.state.cloud.layer });
const tellTop = (role: Role): void =>
  role.send(ID.SC_CARBON_CLOUD_DATA, { topLayer: role.state.cloud.topLayer });
const tellPurchases = (role: Role): void =>
  role.send(ID.SC_CARBON_CLOUD_BUY_TIMES, { bought: purchases.bought(role) });

function tellPlace(role: Role): void {
  const { isBeaten, position } = role.state.cloud;
  role.send(ID.SC_CARBON_CLOUD_GRID_POS, { ...position, fightState: isBeaten ? 2 : 1 });
}

function enterLayer(role: Role, layer: number): void {
  const { cloud } = role.state;
  const monsters = readRow('NORTHING_DUP_FIG', layer)?.monsters ?? [];
  const line = range(1, GRID_SIZE);
  cloud.layer = layer;
  cloud.position = START;
  cloud.isBeaten = false;
  cloud.wounds = {};
  // The whole layer is drawn once, on entry, and stays as it is until the role leaves it. The
  // cells must be in place before `openAround` can find the start and its neighbours.
  cloud.cells = line.flatMap(x => line.map(y => drawCell({ x, y }, monsters)));
  openAround(role, START);
}

function tellGrid(role: Role): void {
  const { cloud } = role.state;
  if (!cloud.layer) return;
  role.send(ID.SC_CARBON_CLOUD_GRID, { cells: cloud.cells });
  tellPlace(role);
}

// ---- the way

function paySteps(role: Role, steps: number): void {
  // Callers do this before they move the role, begin the fight or award anything. The steps also
  // count as deeds, so a sweep counts as `SWEEP_COST` of them.
  pay(role, [[STAMINA, steps]], SOURCE_NORTH_REWARD);
  countDeed(role, DEED.CLOUD, steps);
}

/** What is found there is the player's at once. */
function findSomething(role: Role, cell: Cell): void {
  const event = readRow('NORTHING_EVENT_FIG', cell.eventId);
  // Cells without an event end here, and so does a second visit: `finished` is set with the first
  // find, and walking back brings nothing.
  if (!event || cell.finished) return;
  cell.finished = 1;
  const gains = foundOn(role.state.cloud.layer, event.rewards);
  award(role, gains, SOURCE_NORTH_REWARD);
}

// ---- fights

const healthOf = (side: BattleSide): [monster: number, health: number][] =>
  side.waves.flatMap(({ heros }) =>
    heros.map(({ attrs, id }) => {
      const health = attrs.find(({ type }) => type === HeroConst.ATTR.HP)?.value ?? 0;
      return [id, health] as [number, number];
    }),
  );

const sumOf = (values: readonly number[]) => values.reduce((sum, value) => sum + value, 0);
/**
 * The cell at x 4 and y 7 has its wounds under `4_7`.
 */
const keyOf = ({ x, y }: Place) => `${x}_${y}`;

/**
 * Used both to begin a fight and to measure its outcome, so both work from the same monsters at
 * full health.
 */
function monsterOn(role: Role, cell: Cell): BattleSide {
  const { battleId = 0 } = readRow('NORTHING_RANDOM_FIG', cell.monsterId) ?? {};
  const { strength = 1 } = readRow('NORTHING_DUP_FIG', role.state.cloud.layer) ?? {};
  return monsterSide(battleId, strength);
}

const fights: BattleKind = {
  end(role, { id, won, defender }) {
    const { cloud } = role.state;
    // Undoes the id made by the challenge: 47 is x 4 and y 7. This holds as long as y has a single
    // digit.
    const place = { x: Math.floor(id / 10), y: id % 10 };
    const cell = cloud.cells.find(one => isSame(one, place));
    // A result is dropped if the role has no layer any more or the cell's monster is already
    // beaten.
    if (!cloud.layer || !cell?.hp) return;
    // Full health, without earlier wounds, so the share below always refers to the unhurt
    // monsters.
    const whole = healthOf(monsterOn(role, cell));
    const left = new Map(defender.survivors.map(({ health, id: monster }) => [monster, health]));
    if (won) {
      cell.hp = 0;
      // The guard of the layer still has something to leave.
      cell.finished = isSame(place, CENTRE) ? 0 : 1;
    } else {
      // Fallen monsters are missing among the survivors, so they are written down with 0.
      // Otherwise the next fight would have no record that they fell.
      cloud.wounds[keyOf(place)] = Object.fromEntries(
        whole.map(([monster]) => [monster, left.get(monster) ?? 0]),
      );
      const share = sumOf([...left.values()]) / sumOf(whole.map(([, health]) => health));
      // If 3000 of 8000 health are left, the share is 0.375 and `hp` becomes 3750. It never drops
      // below 1 after a defeat, because 0 would mean that the monster is beaten and the way is
      // free.
      cell.hp = Math.max(1, Math.min(FULL, Math.floor(FULL * share)));
      cloud.isBeaten = true;
    }
    // After a defeat `openAround` returns nothing and only the cell itself is sent; after a
    // victory its newly opened neighbours go along.
    role.send(ID.SC_CARBON_CLOUD_GRID_UPDATE, { cells: [cell, ...openAround(role, place)] });
    tellPlace(role);
    if (!won) return;
    return { gains: readRow('NORTHING_RANDOM_FIG', cell.monsterId)?.dropList ?? [] };
  },
};

export const cloud = {
  beginner: { cloud: FIRST_LAYER },
  veteran: { cloud: { ...FIRST_LAYER, topLayer: 4 } },

  enter(role) {
    tellTop(role);
    tellPurchases(role);
    tellGrid(role);
    tellLayer(role);
  },

  /** Stamina is full again every morning. */
  newDay(role) {
    // Only fills up: with a limit of 60, someone with 45 gets 15, while someone who bought more
    // than the limit keeps it all.
    const missing = mostStamina - countOf(role, STAMINA);
    if (missing > 0) earn(role, [[STAMINA, missing]], SOURCE_NORTH_REWARD);
    tellPurchases(role);
  },

  battles: { [North]: fights },

  requests: {
    [ID.CS_CARBON_CLOUD_ENTER](role, { type: layer }) {
      const { cloud } = role.state;
      // A layer that was begun has to be finished before another one can be entered. Entering the
      // same one again just resumes it, and its cells aren't drawn anew.
      const isElsewhere = cloud.layer !== 0 && cloud.layer !== layer;
      // `topLayer` goes one past the last layer once all are done, hence the second limit.
      const exists = layer >= 1 && layer <= Math.min(cloud.topLayer, LAST_LAYER);
      if (!exists || isElsewhere || !isOpen(role, SystemConst.FEATURE_ID.NORTHERN_EXPEDITION))
        throw new Refusal(NOT_NOW);
      if (!cloud.layer) enterLayer(role, layer);
      tellGrid(role);
      tellLayer(role);
    },

    [ID.CS_CARBON_CLOUD_MOVE](role, { toX, toY }) {
      const { cloud } = role.state;
      const place = { x: toX, y: toY };
      const cell = cellAt(role, place);
      // The target must be open and next to the role. It may hold a monster: one steps onto its
      // cell first and then challenges it from there.
      if (!cloud.layer || !cell.opened || !areNeighbours(cloud.position, place)) throw new Refusal(NOT_NOW);
      paySteps(role, 1);
      cloud.position = place;
      // A defeat belongs to the cell that was left; the monster's wounds stay in `wounds` and
      // still count on return.
      cloud.isBeaten = false;
      // Comes before the update below, so that the cell is sent as finished.
      findSomething(role, cell);
      role.send(ID.SC_CARBON_CLOUD_GRID_UPDATE, { cells: [cell, ...openAround(role, place)] });
      tellPlace(role);
    },

    [ID.CS_CARBON_CLOUD_CHALLENGE](role, place) {
      const { cloud } = role.state;
      const cell = cellAt(role, place);
      if (!cloud.layer || !isSame(cloud.position, place) || cell.hp === 0)
        throw new Refusal(CANNOT_BE_FOUGHT);
      // The first try on a cell is covered by the step that led there; after a defeat, each new
      // try costs one stamina.
      if (cloud.isBeaten) paySteps(role, 1);
      const defender = withHealth(monsterOn(role, cell), cloud.wounds[keyOf(place)] ?? {});
      // Packs the place into one number, which the end of the fight takes apart again.
      begin(role, { type: North, id: 10 * place.x + place.y, defender });
    },

    [ID.CS_CARBON_CLOUD_BOSS_AWARD](role) {
      const { cloud } = role.state;
      const centre = cellAt(role, CENTRE);
      const row = readRow('NORTHING_DUP_FIG', cloud.layer);
      // The guard must be beaten and the role must still stand in the centre. Without a layer,
      // `cellAt` has already refused.
      if (!row || centre.hp > 0 || !isSame(cloud.position, CENTRE)) throw new Refusal(NOT_NOW);
      // Kept in a variable because `topLayer` goes up right below and `layer` is cleared, while
      // the first rewards and the message about the top layer still depend on it.
      const isNew = cloud.layer === cloud.topLayer;
      if (isNew) {
        cloud.topLayer++;
        mayEarnLook(role);
      }
      // Leaving the layer and dropping its cells is what allows another one to be entered, and it
      // keeps the award from being taken twice.
      cloud.layer = 0;
      cloud.cells = [];
      const gains = [...(isNew ? row.firstRewards : []), ...row.rewardsB];
      award(role, gains, SOURCE_NORTH_REWARD);
      if (isNew) tellTop(role);
      tellLayer(role);
    },

    /** For what the layer brings in all. */
    [ID.CS_CARBON_CLOUD_SWEEP](role, { level: layer }) {
      const row = readRow('NORTHING_DUP_FIG', layer);
      const [level = 0] = readParameter(PARAMETER.CLOUD_SWEEP_LEVEL);
      // Only finished layers can be swept: with a `topLayer` of 4, those are 1 to 3. The layer
      // that the role is on plays no part and stays untouched.
      if (!row || layer >= role.state.cloud.topLayer || role.state.player.level < level)
        throw new Refusal(NOT_NOW);
      paySteps(role, SWEEP_COST);
      award(role, [...row.rewardsA, ...row.rewardsB], SOURCE_NORTH_REWARD);
    },

    [ID.CS_CARBON_CLOUD_BUY_TIMES](role, { times: count }) {
      if (!isCount(count)) throw new Refusal(NONE_LEFT);
      const [price = 0, step = 0] = readParameter(PARAMETER.STAMINA_PRICES);
      // The price depends on how many were bought today, so it is worked out before `buy` takes
      // the new ones into account.
      const cost = attemptsPrice({ item: JADE, price, step }, purchases.bought(role), count);
      purchases.buy(role, [cost], SOURCE_NORTH_REWARD, count);
      // Three purchases bring 30 stamina, with no cut at the daily limit.
      earn(role, [[STAMINA, STAMINA_OF_PURCHASE * count]], SOURCE_NORTH_REWARD);
      tellPurchases(role);
    },
  },
} satisfies Feature;
