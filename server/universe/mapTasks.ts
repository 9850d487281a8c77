/** What the universe gives to those who wait or are lucky: tasks that take their time, the pill of the day, the draw. */
import { ArenaConst } from '#data/const/ArenaConst';
import { CommonConst } from '#data/const/CommonConst';
import { ServerConst } from '#data/const/ServerConst';
import { MINUTE } from '#data/const/time';
import { chanceGroups } from '#rules/prices/chanceGroups';
import { rateGroupsOf } from '#rules/prices/rateGroups';
import { UNIVERSE_DRAW } from '../../data/tables/arena/universeDraw.ts';
import type { ItemCount } from '../../data/tables/Tables.ts';
import { checkPrice, trade } from '../shop/bag.ts';
import { draw } from '../world/Draws.ts';
import type { Feature } from '../world/Feature.ts';
import { CANNOT_BE_CLAIMED, checkClaim, NOT_NOW, Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readRow } from '../world/TableRows.ts';
import { hasRisen, pills, settings, taskTimes, tellMap } from './MapInfo.ts';

const ID = ServerConst.MESSAGE_ID;
const { SOURCE_LIANDAN, SOURCE_TASK, SOURCE_TREASUCE_REWARD } = CommonConst.ITEM_SOURCE;
/** From midnight on. */
const PILL_TIME = 120 * MINUTE;

const TOO_LOW = 4170;
const { CLAIM, START } = ArenaConst.MAP_TASK_ACT;
const { BUY, TAKE } = ArenaConst.PILL_ACT;
const { ONE, TEN } = ArenaConst.MAP_DRAW;

function checkRisen(role: Role): void {
  if (!hasRisen(role)) throw new Refusal(NOT_NOW);
}

// ---- tasks

function startTask({ state, world }: Role, id: number): void {
  // The caller has made sure that the row exists. A task without a required level is open from
  // level 0.
  const { minutes, requiredLevel = 0 } = readRow('UNIVERSE_TASK_FIG', id) as {
    minutes: number;
    requiredLevel?: number;
  };
  // Throws before anything is stored, so a refused start leaves no trace.
  if (state.player.level < requiredLevel) throw new Refusal(TOO_LOW);
  // Keeps the end, not the start: a task of 30 minutes is stored as now plus 30 minutes. The entry
  // stays until the reward is claimed.
  state.worldMap.tasks[id] = world.clock.now + minutes * MINUTE;
}

// ---- the pill

function drawPill(): ItemCount {
  // The sum of the groups' own rates goes along as the total, so they need not add up to a fixed
  // number: rates of 20, 30 and 10 are drawn out of 60.
  const groups = chanceGroups(readRow('DROP_FIG', settings.danRewardId)?.chances ?? []);
  return draw(
    groups,
    groups.reduce((sum, { rate }) => sum + rate, 0),
  );
}

// ---- the draw

const prizes = readRow('TREASURE_PARAM_FIG', UNIVERSE_DRAW);
const groups = rateGroupsOf(prizes?.rates ?? []);
const sureAfter = prizes?.sureAfter ?? 0;
/**
 * Relies on the first group being the rarest. Alone and at rate 100, it replaces the usual groups
 * when the sure prize is due.
 */
const rarest = groups.slice(0, 1).map(group => ({ ...group, rate: 100 }));

function drawPrize({ state: { worldMap } }: Role): ItemCount {
  // Counted before the draw, so the draw that reaches sureAfter is itself the sure one: with
  // sureAfter at 50 and 49 draws behind it, the next takes only from the rarest group.
  worldMap.draws++;
  const prize = draw(worldMap.draws >= sureAfter ? rarest : groups);
  // A lucky hit restarts the count just as the sure prize does. Objects are compared by identity
  // here, so the prize has to be the very entry of the group.
  if (rarest[0]?.reward.includes(prize)) worldMap.draws = 0;
  return prize;
}

export function tellDraw(role: Role): void {
  if (!hasRisen(role)) return;
  // Sends how many draws remain until the sure prize, counting that one: 50 after a reset, 38
  // after twelve draws without luck, if sureAfter is 50.
  role.send(ID.SC_UNIVERSE_TURN, { drawId: UNIVERSE_DRAW, count: sureAfter - role.state.worldMap.draws });
}

export const mapTasks = {
  enter: tellDraw,
  newDay({ state: { worldMap }, world }) {
    // Replaces yesterday's pill, so one that was not taken is lost. It also closes buying until
    // the new free pill has been taken.
    worldMap.pill = { readyAt: world.clock.now + PILL_TIME, isTaken: false };
  },

  requests: {
    [ID.CS_UNIVERSE_TASK_OPERATE](role, { taskId, type }) {
      checkRisen(role);
      const { tasks } = role.state.worldMap;
      const row = readRow('UNIVERSE_TASK_FIG', taskId);
      const endsAt = tasks[taskId];
      if (!row || (type !== START && type !== CLAIM)) throw new Refusal(NOT_NOW);
      if (type === START) {
        // Also refuses a task that is finished but not yet claimed, whose reward would otherwise
        // be overwritten by a new run.
        if (endsAt) throw new Refusal(NOT_NOW);
        // Checked first but used up only after startTask, which may still refuse because of the
        // level. A task without an entry in taskTimes has no such limit.
        taskTimes[taskId]?.check(role);
        startTask(role, taskId);
        taskTimes[taskId]?.use(role);
      } else {
        // A task can be claimed from the exact moment of its end.
        if (!endsAt || endsAt > role.world.clock.now) throw new Refusal(CANNOT_BE_CLAIMED);
        // Removing the entry makes a second claim fail and lets the task be started again.
        delete tasks[taskId];
        trade(role, [], [row.reward], SOURCE_TASK);
      }
      tellMap(role);
    },

    [ID.CS_UNIVERSE_JIE_DAN](role, { type }) {
      checkRisen(role);
      const { pill } = role.state.worldMap;
      if (type === TAKE) {
        checkClaim(pill.readyAt <= role.world.clock.now, pill.isTaken);
        pill.isTaken = true;
        trade(role, [], [drawPill()], SOURCE_LIANDAN);
      } else if (type === BUY && pill.isTaken) {
        // Comes before the count, so that a role who cannot pay does not use up a purchase.
        checkPrice(role, [settings.danCost]);
        pills.use(role);
        trade(role, [settings.danCost], [drawPill()], SOURCE_LIANDAN);
      } else throw new Refusal(NOT_NOW);
      tellMap(role);
    },

    [ID.CS_UNIVERSE_TURN_REWARD](role, { id, type }) {
      checkRisen(role);
      if (id !== UNIVERSE_DRAW || !prizes || (type !== ONE && type !== TEN)) throw new Refusal(NOT_NOW);
      const price = [type === TEN ? prizes.tenCost : prizes.singleCost];
      // The whole price is checked before the first draw, because each draw moves the stored count
      // towards the sure prize.
      checkPrice(role, price);
      // The ten draws run one after another on the same count, so the sure prize can fall among
      // them: from 45 with sureAfter at 50, the fifth is sure at the latest, and the count starts
      // again for the rest.
      const won = Array.from({ length: type === TEN ? 10 : 1 }, () => drawPrize(role));
      trade(role, price, won, SOURCE_TREASUCE_REWARD);
      tellDraw(role);
    },
  },
} satisfies Feature;
