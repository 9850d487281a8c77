/** The garden: what stands on its maps, the tasks of each, wine, and what is sold there. */
import { CommonConst } from '#data/const/CommonConst';
import { GardenConst } from '#data/const/GardenConst';
import { GARDEN_KEY, JADE } from '#data/const/items';
import { PARAMETER } from '#data/const/parameters';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import { MINUTE } from '#data/const/time';
import { whyNotSold } from '#rules/conditions/garden';
import { CHARGE_TYPE } from '../../data/tables/activity/recharge.ts';
import type { GardenDeed } from '../../data/tables/garden/garden.ts';
import type { GardenEventRow, ItemCount } from '../../data/tables/Tables.ts';
import { isOpen } from '../account/openFeatures.ts';
import { award, checkPrice, countOf, pay, times, trade } from '../shop/bag.ts';
import type { Feature } from '../world/Feature.ts';
import {
  CANNOT_BE_CLAIMED,
  checkClaim,
  LACKING,
  NONE_LEFT,
  NOT_NOW,
  Refusal,
  refuseFor,
} from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readParameter, readRow, readTable } from '../world/TableRows.ts';
import { Refill } from '../world/time/Refill.ts';

declare module '../world/Role.ts' {
  interface RoleParts {
    garden: {
      /** The highest open map, and the one where the player is. */
      level: number;
      /**
       * Differs from level when the player goes back to an earlier map: events happen only where
       * the two are equal, while fishing goes by this one.
       */
      map: number;
      /** The last map is done, too: what grows and lies there comes back every week. */
      finished: boolean;
      /** When it has done so last. */
      grownAt: number;
      /** The highest map with an open fishing place. */
      fishingMap: number;
      /** Parts of the level's map that are free of mist. */
      areas: number[];
      /** Event to how often it has happened. */
      events: Record<number, number>;
      /**
       * Not emptied when a level ends. The ids are keys of one table for all levels, so they do
       * not clash.
       */
      claimedTasks: number[];
      /** Since the level began. */
      deeds: { fish: number; wine: number };
      /** Purchase to how often it was bought today, and how many of it wait to be taken. */
      bought: Record<number, number>;
      /**
       * Unlike bought, this is not reset on a new day.
       */
      claimable: Record<number, number>;
    };
  }
}

const ID = ServerConst.MESSAGE_ID;
const { SOURCE_GARDEN_GET_ITEM, SOURCE_PROPUSE } = CommonConst.ITEM_SOURCE;
const { BOX, CELL_KIND, POWER_ITEM, TASK_ACT, TASK_CLAIMED } = GardenConst;
const { GARDEN } = SystemConst.FEATURE_ID;

const TASKS_FIRST = 4230;

/**
 * tellMap is a function declaration and hence known here already; the power left is part of its
 * message.
 */
const power = new Refill('gardenPower', {
  most: Number(readParameter(PARAMETER.GARDEN_POWER)[0]),
  interval: 5 * MINUTE,
  tell: tellMap,
});

/**
 * The gate for the garden's requests. Some call it for the refusal alone and drop the result.
 */
export function gardenOf(role: Role) {
  if (!isOpen(role, GARDEN)) throw new Refusal(NOT_NOW);
  return role.state.garden;
}

// ---- tasks

/** Kind of event to what it counts as. */
const DEEDS: Readonly<Record<number, GardenDeed | undefined>> = {
  [CELL_KIND.ITEM]: 'item',
  [CELL_KIND.BOX]: 'box',
  [CELL_KIND.OPEN_FOG]: 'mist',
  [CELL_KIND.FISHING]: 'spot',
};

function deedsOf({ state: { garden } }: Role, deed: GardenDeed): number {
  // Fish and wine have counters of their own, which start anew with a new level; the other deeds
  // are summed from the events.
  if (deed === 'fish' || deed === 'wine') return garden.deeds[deed];
  return Object.entries(garden.events)
    .filter(([id]) => {
      const row = readRow('GARDEN_EVENT_FIG', id);
      // Limited to the level's map, so that earlier maps do not count towards new tasks. Two boxes
      // opened once and a third opened twice make 4.
      return row?.map === garden.level && DEEDS[row.kind] === deed;
    })
    .reduce((sum, [, count]) => sum + count, 0);
}

const tasksOf = (role: Role) =>
  Object.entries(readTable('GARDEN_TASK_FIG'))
    .filter(([, { level }]) => level === role.state.garden.level)
    .map(([key, row]) => {
      const id = Number(key);
      const isClaimed = role.state.garden.claimedTasks.includes(id);
      // Capped at the target: 8 deeds for a target of 5 show 5. A claimed task shows its target
      // regardless, since growAgain deletes events from which progress is derived.
      const progress = isClaimed ? row.target : Math.min(row.target, deedsOf(role, row.counts));
      return { id, row, progress, state: isClaimed ? TASK_CLAIMED : 0 };
    });

/** The next map opens, by the gate or by the chest for all tasks: the gate has been passed either way. */
function finishLevel(role: Role): void {
  const { garden } = role.state;
  // Read before the level rises, because tasksOf picks the tasks of the present level.
  const tasks = tasksOf(role);
  if (garden.finished) throw new Refusal(CANNOT_BE_CLAIMED);
  // Claimed, not merely fulfilled: a task whose reward still waits holds up the level.
  if (tasks.some(({ state }) => state !== TASK_CLAIMED)) throw new Refusal(TASKS_FIRST);
  trade(role, [], tasks[0]?.row.levelRewards ?? [], SOURCE_PROPUSE);
  // Fills the count of the gate to its limit, so that eventAt refuses it from now on even if the
  // chest was used. This must run while garden.level is still the map just done.
  for (const [id, { count = 0, kind, map }] of Object.entries(readTable('GARDEN_EVENT_FIG'))) {
    if (kind === CELL_KIND.ENTER_MAP && map === garden.level) garden.events[Number(id)] = count;
  }
  // The player stays on the old map and has to switch before events can happen on the new one.
  // Without a next map the level stays, and grownAt starts the weeks for growAgain.
  if (readRow('GARDEN_MAP_FIG', garden.level + 1)) {
    garden.level++;
    garden.areas = [1];
    garden.deeds = { fish: 0, wine: 0 };
  } else Object.assign(garden, { finished: true, grownAt: role.world.clock.now });
}

// ---- what the player is told

function tellMap(role: Role): void {
  if (!isOpen(role, GARDEN)) return;
  const { areas, events, finished, fishingMap, level, map } = role.state.garden;
  role.send(ID.SC_GARDEN_MAP_INFO, {
    level,
    advanced: 0,
    finished: Number(finished),
    mapId: map,
    power: power.left(role),
    fishingMap,
    tasks: tasksOf(role).map(({ id, progress, state }) => ({ id, progress, state })),
    events: Object.entries(events).map(([id, count]) => ({ id: Number(id), count })),
    areas,
  });
}

function tellPurchases(role: Role): void {
  if (!isOpen(role, GARDEN)) return;
  const { bought, claimable } = role.state.garden;
  const purchases = Object.keys(readTable('GARDEN_DIRECT_RECHARGE_FIG')).map(Number);
  role.send(ID.SC_GARDEN_DIRECT_RECHARGE, {
    purchases: purchases.map(id => ({ id, bought: bought[id] ?? 0, claimable: claimable[id] ?? 0 })),
  });
}

/** For the tasks of the map. */
export function countGardenDeed(role: Role, deed: 'fish' | 'wine', count = 1): void {
  role.state.garden.deeds[deed] += count;
  tellMap(role);
}

// ---- what stands on the maps

/** The event, if it can happen now. */
function eventAt(role: Role, id: number): GardenEventRow {
  const { areas, events, level, map } = gardenOf(role);
  const row = readRow('GARDEN_EVENT_FIG', id);
  // The event must be on the map where the player stands, that map must be the highest open one,
  // and the area must be free of mist.
  const isThere = row?.map === map && map === level && areas.includes(row.area);
  // An event with a count of 3 can happen three times; one without a count cannot happen at all.
  if (!row || !isThere || (events[id] ?? 0) >= (row.count ?? 0)) throw new Refusal(NOT_NOW);
  return row;
}

/** What one way of opening takes and gives. */
function wayOf(
  row: GardenEventRow,
  way: number,
): { cost: readonly ItemCount[]; rewardId: number | undefined } {
  // The way comes from the client. BOX_3 is opened in way 1 or 2, anything else in way 0; way 2
  // takes the second cost and reward, the others the first.
  const ways = row.box === BOX.BOX_3 ? [1, 2] : [0];
  if (!ways.includes(way)) throw new Refusal(NOT_NOW);
  const cost = way === 2 ? row.secondCost : row.cost;
  return { cost: cost ? [cost] : [], rewardId: way === 2 ? row.secondRewardId : row.rewardId };
}

function checkPower(role: Role, needed: number): void {
  if (power.left(role) < needed) throw new Refusal(LACKING, readRow('ITEM', POWER_ITEM)?.name ?? '');
}

function happen(role: Role, id: number, way: number): void {
  const row = eventAt(role, id);
  const { garden } = role.state;
  const { cost, rewardId } = wayOf(row, way);
  const needed = row.power ?? 0;
  // Power, price, kind and gate are all tested before the first expense below, so a refused event
  // has cost nothing.
  checkPower(role, needed);
  checkPrice(role, cost);
  if (row.kind === CELL_KIND.SHOP) throw new Refusal(NOT_NOW);
  // This has refusals of its own and may raise the level; row was read earlier and still describes
  // the gate just passed.
  if (row.kind === CELL_KIND.ENTER_MAP) finishLevel(role);

  if (needed > 0) power.use(role, needed);
  if (cost.length > 0) pay(role, cost, SOURCE_GARDEN_GET_ITEM);
  // For a gate finishLevel has already set the count, and adding 1 would push it past the limit.
  if (row.kind !== CELL_KIND.ENTER_MAP) garden.events[id] = (garden.events[id] ?? 0) + 1;
  if (row.kind === CELL_KIND.FISHING) garden.fishingMap = Math.max(garden.fishingMap, row.map);
  if (row.opens) garden.areas.push(row.opens);
  const gains = rewardId ? (readRow('DROP_FIG', rewardId)?.rewards ?? []) : [];
  if (gains.length > 0) {
    award(role, gains, SOURCE_GARDEN_GET_ITEM);
  }
}

/**
 * Renamed because BOX already means another constant above.
 */
const { BOX: CHEST, ITEM: PLANT } = CELL_KIND;

/** Whoever has seen all of the garden has a reason to come back. */
function growAgain(role: Role): void {
  const { clock } = role.world;
  const { garden } = role.state;
  // Nothing comes back while grownAt lies in the current week. Setting it anew below keeps this to
  // once a week.
  if (!garden.finished || clock.weeksSince(garden.grownAt) === 0) return;
  garden.grownAt = clock.now;
  // Without an entry the count is 0 again, and eventAt lets the event happen. Mist, fishing places
  // and the gate keep their counts.
  for (const [id, { kind, map }] of Object.entries(readTable('GARDEN_EVENT_FIG')))
    if (map === garden.level && (kind === CHEST || kind === PLANT)) delete garden.events[Number(id)];
}

// ---- what is sold

const boughtOf = (role: Role, id: number): number => role.state.garden.bought[id] ?? 0;

/** What may still happen, also on maps that are yet to open. */
const eventsLeft = ({ state: { garden } }: Role): GardenEventRow[] =>
  Object.entries(readTable('GARDEN_EVENT_FIG')).flatMap(([id, row]) =>
    row.map < garden.level || (garden.events[Number(id)] ?? 0) >= (row.count ?? 0) ? [] : row,
  );

function purchaseOf(role: Role, id: number) {
  gardenOf(role);
  const row = readRow('GARDEN_DIRECT_RECHARGE_FIG', id);
  if (!row) throw new Refusal(NOT_NOW);
  // whyNotSold gets the events that may still happen and the number of keys in the bag. The limit
  // comes after it and looks at today's purchases.
  refuseFor(whyNotSold(row.kind, eventsLeft(role), countOf(role, GARDEN_KEY)));
  if (boughtOf(role, id) >= row.limit) throw new Refusal(NONE_LEFT);
  return row;
}

/**
 * Gives NaN if no row names the product.
 */
const purchaseOfProduct = (product: number): number =>
  Number(
    Object.entries(readTable('GARDEN_DIRECT_RECHARGE_FIG')).find(([, row]) => row.recharge === product)?.[0],
  );

const newGarden = (): Role['state']['garden'] => ({
  level: 1,
  map: 1,
  finished: false,
  grownAt: 0,
  fishingMap: 0,
  areas: [1],
  events: {},
  claimedTasks: [],
  deeds: { fish: 0, wine: 0 },
  bought: {},
  claimable: {},
});

function tellAll(role: Role): void {
  tellMap(role);
  tellPurchases(role);
}

export const garden = {
  beginner: { garden: newGarden() },
  /** He stands on the second map, and may fish on both. */
  veteran: { garden: { ...newGarden(), level: 2, map: 2, fishingMap: 2, areas: [1, 2, 4] } },

  enter: tellAll,
  opened: { [GARDEN]: tellAll },
  // What was paid for and not yet taken stays claimable. growAgain comes before tellAll, so that
  // the message already shows the events as cleared.
  newDay(role) {
    role.state.garden.bought = {};
    growAgain(role);
    tellAll(role);
  },

  sales: {
    [CHARGE_TYPE.GARDEN]: {
      check: (role, { id }) => void purchaseOf(role, purchaseOfProduct(id)),
      left(role, product) {
        const id = purchaseOfProduct(product.id);
        // With a limit of 3 and one bought, 2 are left. At the limit purchaseOf refuses first, so
        // 0 is not returned.
        return purchaseOf(role, id).limit - boughtOf(role, id);
      },
      deliver(role, product, at) {
        const { bought, claimable } = role.state.garden;
        const id = purchaseOfProduct(product.id);
        // A payment made on an earlier day does not use up today's limit, yet its reward waits
        // like any other. The limit itself is not tested here: what has been paid for arrives in
        // any case.
        if (role.world.clock.daysSince(at) === 0) bought[id] = (bought[id] ?? 0) + 1;
        claimable[id] = (claimable[id] ?? 0) + 1;
        tellPurchases(role);
      },
    },
  },

  requests: {
    [ID.CS_GARDEN_SWITCH_MAP](role, { mapId }) {
      const garden = gardenOf(role);
      if (mapId > garden.level || !readRow('GARDEN_MAP_FIG', mapId)) throw new Refusal(NOT_NOW);
      garden.map = mapId;
      tellMap(role);
    },

    [ID.CS_GARDEN_EVENT](role, { eventId, eventParam }) {
      happen(role, eventId, eventParam);
      tellMap(role);
    },

    [ID.CS_GARDEN_TASK](role, { opType, taskId }) {
      const garden = gardenOf(role);
      if (opType === TASK_ACT.CLAIM_LEVEL) finishLevel(role);
      else {
        // tasksOf lists the present level alone, so the id of another level's task is not found.
        const task = tasksOf(role).find(({ id }) => id === taskId);
        checkClaim(task && task.progress >= task.row.target, task?.state === TASK_CLAIMED);
        trade(role, [], task.row.rewards, SOURCE_PROPUSE);
        // Noted after the trade, so that the task stays open if the trade throws.
        garden.claimedTasks.push(taskId);
      }
      tellMap(role);
    },

    [ID.CS_GARDEN_MAKE](role, { itemNum }) {
      gardenOf(role);
      const [first, second, wine] = readParameter(PARAMETER.GARDEN_RECIPE);
      // Without the first test, a negative number would reach the trade and lower the count of
      // wine.
      if (itemNum < 1 || !first || !second || !wine) throw new Refusal(NOT_NOW);
      trade(role, times([first, second], itemNum), times([wine], itemNum), SOURCE_PROPUSE);
      // Adds the amount, not the request: an itemNum of 3 counts as 3 deeds.
      countGardenDeed(role, 'wine', itemNum);
    },

    [ID.CS_GARDEN_DIRECT_RECHARGE_REWARD](role, { directId }) {
      const { claimable } = gardenOf(role);
      const count = claimable[directId] ?? 0;
      const rewards = readRow('GARDEN_DIRECT_RECHARGE_FIG', directId)?.rewards;
      if (count < 1 || !rewards) throw new Refusal(CANNOT_BE_CLAIMED);
      // Set to 0 rather than lowered by 1, as the trade below hands out the rewards of all waiting
      // purchases at once.
      claimable[directId] = 0;
      trade(role, [], times(rewards, count), SOURCE_PROPUSE);
      tellPurchases(role);
    },

    [ID.CS_GARDEN_DIRECT_REWARD_BY_GEM](role, { directId }) {
      const { gems, rewards } = purchaseOf(role, directId);
      if (!gems) throw new Refusal(NOT_NOW);
      pay(role, [[JADE, gems]], SOURCE_PROPUSE);
      // Jade and money share one daily limit. claimable stays as it is, because the reward is
      // given at once below.
      role.state.garden.bought[directId] = boughtOf(role, directId) + 1;
      // Power lies in no bag.
      for (const [, count] of rewards) power.add(role, count);
      // Both messages are due: the power left is in one, the number bought in the other.
      tellAll(role);
    },
  },
} satisfies Feature;
