/** Events that have a board, and how players take part in them. */

import { ActivityConst } from '#data/const/ActivityConst';
import { CommonConst } from '#data/const/CommonConst';
import { LUCKY_TICKET } from '#data/const/items';
import { ServerConst } from '#data/const/ServerConst';
import { POOL_PLACES } from '#rules/prayAltar';
import { rowsOfActivity } from '#rules/rowsOfActivity';
import { CELEBRATION } from '../../data/tables/activity/events/celebration.ts';
import { STAR } from '../../data/tables/activity/events/luckyStar.ts';
import { ALTAR } from '../../data/tables/activity/events/prayAltar.ts';
import { RELIC_TASK, SEARCH } from '../../data/tables/activity/events/relicSearch.ts';
import { JADE_PRICES } from '../../data/tables/activity/recharge.ts';
import { runOf } from '../../server/activity/ActivityRuns.ts';
import { offersOf } from '../../server/activity/GiftOffers.ts';
import { countOf, earn } from '../../server/shop/bag.ts';
import { taskRewards } from '../../server/shop/TaskProgress.ts';
import type { Role } from '../../server/world/Role.ts';
import { readTable } from '../../server/world/TableRows.ts';
import type { Customer } from './Customer.ts';

const ID = ServerConst.MESSAGE_ID;
const { KIND, RELIC_CLAIM } = ActivityConst;

type Request = Parameters<Customer['ask']>;

export interface BoardEvent {
  readonly activity: number;
  readonly boards: readonly string[];
  /** What its tasks and gifts bring to take part with. Where only money counts, there is none. */
  readonly token?: number;
  /** Spends one token; without it, having them counts. */
  readonly draw?: Request;
  /** What may have been reached by them, and brings more. */
  readonly claims?: readonly Request[];
  /** Before the first draw. */
  readonly prepare?: Request;
}

/** The search pays for each of its tasks, and for each stage of them. */
const finds = Object.entries(readTable('RELIC_SEARCH_TASK_FIG')).flatMap(
  ([id, { kind, stage = 0 }]): Request[] => {
    if (kind === RELIC_TASK.GUILD) return [];
    const claim =
      kind === RELIC_TASK.STAGE
        ? { taskId: stage, taskType: RELIC_CLAIM.STAGE }
        : { taskId: Number(id), taskType: RELIC_CLAIM.TASK };
    return [[ID.CS_YJTB_GET_TASK_REWARD, claim]];
  },
);

function firstOfEachPool(): Request {
  const pools = Object.entries(readTable('PRAY_ALTAR_BASE_REWARD_FIG'));
  const [[reward1 = 0] = [], reward2 = [], reward3 = []] = POOL_PLACES.map((places, i) =>
    pools.flatMap(([id, { pool }]) => (pool === i + 1 ? Number(id) : [])).slice(0, places),
  );
  return [ID.CS_PRAY_ALTAR_SELECT_REWARD, { reward1, reward2, reward3 }];
}

const rankings = Object.entries(readTable('ACTIVITY_TIME_FIG')).filter(
  ([, { kind }]) => kind === KIND.RECHARGE_RANK_TYPE,
);

export const BOARD_EVENTS: readonly BoardEvent[] = [
  { activity: CELEBRATION, boards: ['celebration'], token: ActivityConst.CELEBRATION_ITEM.SHOP },
  {
    activity: ALTAR,
    boards: ['prayAltar'],
    token: ActivityConst.PRAY_ALTAR_ITEM.PRAY,
    draw: [ID.CS_PRAY_ALTAR_LOTTERY, { recruitNum: 1 }],
    prepare: firstOfEachPool(),
  },
  {
    activity: STAR,
    boards: ['luckyPoints', 'luckyNumbers'],
    token: LUCKY_TICKET,
    draw: [ID.CS_PROTOCOLS_LOTTER, { recriutNum: 1 }],
  },
  {
    activity: SEARCH,
    boards: ['relicSearch'],
    token: ActivityConst.SEARCH_COST_ITEM.SEARCH_COST,
    draw: [ID.CS_YJTB_RECRUIT, { recruitNum: 1 }],
    claims: finds,
  },
  ...rankings.map(([id]) => ({ activity: Number(id), boards: [`recharge${id}`] })),
];

const JADE_PRODUCTS = Object.entries(JADE_PRICES).map(
  ([product, price]) => [Number(product), price] as const,
);

/** From 1; 0 while it does not run. */
export function dayOf(role: Role, activity: number): number {
  const run = runOf(role, activity);
  return run ? role.world.clock.daysSince(run[0]) + 1 : 0;
}

/** What the event sells for so many yuan at most; where it sells nothing, jade counts. */
export function productsOf({ activity }: BoardEvent, dearest: number): number[] {
  const own = offersOf(activity).filter(([, { price }]) => price > 0);
  const all =
    own.length > 0 ? own.map(([, { price, recharge }]) => [recharge, price] as const) : JADE_PRODUCTS;
  return all.filter(([, price]) => price <= dearest).map(([product]) => product);
}

/** With all that the tasks of the day bring, as if they were done; and with what was bought. */
export function takePart(
  player: Customer,
  { activity, claims = [], draw, prepare, token }: BoardEvent,
): void {
  const { role } = player;
  const day = dayOf(role, activity);
  if (!token || day === 0) return;
  const tasks = rowsOfActivity(readTable('TASK_FIG'), activity).flatMap(([id, row]) =>
    row.day === day ? id : [],
  );
  const tokens = taskRewards(tasks).filter(([item]) => item === token);
  if (tokens.length > 0) earn(role, tokens, CommonConst.ITEM_SOURCE.SOURCE_ALL_ACTIVITY);
  // Events look after whoever has come.
  role.world.features.answered(role);
  if (prepare && day === 1) player.ask(...prepare);
  while (draw && countOf(role, token) > 0 && player.draw(...draw))
    if (countOf(role, token) === 0) for (const claim of claims) player.ask(...claim);
}
