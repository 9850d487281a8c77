/** Players who take part in the events that have a board, and the places that they get. */

import { ActivityConst } from '#core/const/ActivityConst';
import { CommonConst } from '#core/const/CommonConst';
import { ServerConst } from '#core/const/ServerConst';
import { POOL_PLACES } from '#game/model/rules/prayAltar';
import { CELEBRATION } from '../../data/tables/activity/events/celebration.ts';
import { STAR, TICKET } from '../../data/tables/activity/events/luckyStar.ts';
import { ALTAR } from '../../data/tables/activity/events/prayAltar.ts';
import { RELIC_TASK, SEARCH } from '../../data/tables/activity/events/relicSearch.ts';
import { NEWEST_SERVER } from '../../server/account/servers.ts';
import { runOf } from '../../server/activity/ActivityRuns.ts';
import { countOf, earn } from '../../server/shop/bag.ts';
import { taskRewards } from '../../server/shop/TaskProgress.ts';
import { boards } from '../../server/world/Board.ts';
import { Refusal } from '../../server/world/Refusal.ts';
import type { Role } from '../../server/world/Role.ts';
import { readTable } from '../../server/world/TableRows.ts';
import type { World } from '../../server/world/World.ts';

const ID = ServerConst.MESSAGE_ID;
const { RELIC_CLAIM } = ActivityConst;
const { SOURCE_ALL_ACTIVITY } = CommonConst.ITEM_SOURCE;
const KINDS = ['free', 'paying', 'guest'] as const;
/** Yuan of the dearest gift that paying ones buy. */
const DEAREST = 30;

interface Event {
  readonly activity: number;
  readonly boards: readonly string[];
  /** What its tasks and gifts bring to take part with. */
  readonly token: number;
  /** Spends one token; without it, having them counts. */
  readonly request?: number;
  readonly ask?: object;
  /** What may have been reached by them, and brings more. */
  readonly claims?: readonly (readonly [request: number, record: object])[];
}

/** The search pays for each of its tasks, and for each stage of them. */
const finds = Object.entries(readTable('RELIC_SEARCH_TASK_FIG')).flatMap(([id, { kind, stage = 0 }]) => {
  if (kind === RELIC_TASK.GUILD) return [];
  const isStage = kind === RELIC_TASK.STAGE;
  const claim = isStage
    ? { taskId: stage, taskType: RELIC_CLAIM.STAGE }
    : { taskId: Number(id), taskType: RELIC_CLAIM.TASK };
  return [[ID.CS_YJTB_GET_TASK_REWARD, claim] as const];
});

const EVENTS: readonly Event[] = [
  { activity: CELEBRATION, boards: ['celebration'], token: ActivityConst.CELEBRATION_ITEM.SHOP },
  {
    activity: ALTAR,
    boards: ['prayAltar'],
    token: ActivityConst.PRAY_ALTAR_ITEM.PRAY,
    request: ID.CS_PRAY_ALTAR_LOTTERY,
    ask: { recruitNum: 1 },
  },
  {
    activity: STAR,
    boards: ['luckyPoints', 'luckyNumbers'],
    token: TICKET,
    request: ID.CS_PROTOCOLS_LOTTER,
    ask: { recriutNum: 1 },
  },
  {
    activity: SEARCH,
    boards: ['relicSearch'],
    token: ActivityConst.SEARCH_COST_ITEM.SEARCH_COST,
    request: ID.CS_YJTB_RECRUIT,
    ask: { recruitNum: 1 },
    claims: finds,
  },
];

export class ContestOfPlayers {
  private readonly world: World;
  private readonly players: readonly (readonly [kind: (typeof KINDS)[number], role: Role])[];
  private readonly lines: string[] = [];

  constructor(world: World) {
    this.world = world;
    this.players = KINDS.map(kind => {
      const about = { account: kind, server: NEWEST_SERVER, name: kind, sex: 1, camp: 1, faction: 1 };
      return [kind, world.createRole({ veteran: false, ...about })];
    });
  }

  /** The visit of a day. */
  play(): void {
    for (const [kind, role] of this.players) {
      // Who is not there gets nothing of what a day brings.
      if (kind === 'guest' && !EVENTS.some(({ activity }) => dayOf(role, activity) === 1)) continue;
      this.world.agenda.catchUp(role);
      role.state.enteredAt = this.world.clock.now;
      for (const event of EVENTS) {
        const day = dayOf(role, event.activity);
        if (day === 0 || (kind === 'guest' && day > 1)) continue;
        // Events look after whoever has come.
        this.world.features.answered(role, 0);
        if (day === 1 && event.activity === ALTAR) this.choosePrizes(role);
        const gifts = kind === 'paying' && day === 1 ? giftsOf(event) : 0;
        const tokens = tasksOf(event, day) + gifts;
        if (tokens > 0) earn(role, [[event.token, tokens]], SOURCE_ALL_ACTIVITY);
        this.spend(role, event);
      }
    }
  }

  /** At the end of a day, which may be the last one of an event. */
  note(day: number): void {
    for (const { activity, boards: names } of EVENTS) {
      const [, one] = this.players[0] ?? [];
      const end = one && runOf(one, activity)?.[1];
      if (!end || end - this.world.clock.now > 600_000) continue;
      for (const name of names) this.lines.push(`day ${day}, ${name}: ${this.placesOn(name)}`);
    }
  }

  report(): void {
    for (const line of this.lines) console.log(line);
  }

  private placesOn(name: string): string {
    const board = boards.get(name);
    if (!board) return '';
    const entries = board.entries(this.world, NEWEST_SERVER);
    const places = this.players.map(
      ([kind, role]) => `${kind} ${board.rankOf(role) || 'nowhere'} (${board.scoreOf(role)})`,
    );
    const [first, tenth] = [0, 9].map(place => entries[place]?.score ?? 0);
    return `${entries.length} there, first ${first}, tenth ${tenth}; ${places.join(', ')}`;
  }

  private spend(role: Role, { ask, claims = [], request, token }: Event): void {
    if (!request) {
      this.world.features.answered(role, 0);
      return;
    }
    while (countOf(role, token) > 0 && this.ask(role, request, ask))
      if (countOf(role, token) === 0) for (const [id, record] of claims) this.ask(role, id, record);
  }

  /** Tells whether it was granted. */
  private ask(role: Role, request: number, record: object | undefined): boolean {
    try {
      this.world.features.requests[request]?.(role, record as never);
      return true;
    } catch (error) {
      if (!(error instanceof Refusal)) throw error;
      return false;
    }
  }

  private choosePrizes(role: Role): void {
    const pools = Object.entries(readTable('PRAY_ALTAR_BASE_REWARD_FIG'));
    const [[reward1 = 0] = [], reward2 = [], reward3 = []] = POOL_PLACES.map((places, i) =>
      pools.flatMap(([id, { pool }]) => (pool === i + 1 ? Number(id) : [])).slice(0, places),
    );
    const choice = { reward1, reward2, reward3 };
    this.world.features.requests[ID.CS_PRAY_ALTAR_SELECT_REWARD]?.(role, choice as never);
  }
}

/** From 1; 0 while it does not run. */
function dayOf(role: Role, activity: number): number {
  const run = runOf(role, activity);
  return run ? role.world.clock.daysSince(run[0]) + 1 : 0;
}

const sumOf = (goods: readonly (readonly [item: number, count: number])[], token: number): number =>
  goods.reduce((sum, [item, count]) => sum + (item === token ? count : 0), 0);

function tasksOf({ activity, token }: Event, day: number): number {
  const ids = Object.entries(readTable('TASK_FIG')).flatMap(([id, row]) =>
    row.activity === activity && row.day === day ? Number(id) : [],
  );
  return sumOf(taskRewards(ids), token);
}

function giftsOf({ activity, token }: Event): number {
  const gifts = Object.values(readTable('DIRECT_BIG_RECHARGE_FIG')).filter(
    row => row.activity === activity && row.price <= DEAREST,
  );
  return sumOf(
    gifts.flatMap(({ rewards }) => rewards),
    token,
  );
}
