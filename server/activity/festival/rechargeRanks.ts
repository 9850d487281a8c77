/** Who recharges most during a festival. Residents take part. */
import { ActivityConst } from '#data/const/ActivityConst';
import { ServerConst } from '#data/const/ServerConst';
import { addDays } from '#data/const/time';
import { Board, type Letter } from '../../world/Board.ts';
import { oneOf } from '../../world/Draws.ts';
import type { Feature } from '../../world/Feature.ts';
import { IS_OVER, Refusal } from '../../world/Refusal.ts';
import type { Role } from '../../world/Role.ts';
import { readTable } from '../../world/TableRows.ts';
import { runOf } from '../ActivityRuns.ts';
import { turnsOf } from '../ActivityTurns.ts';

/**
 * Ranks roles by what they pay within one turn of an activity, with a board for each recharge
 * ranking in the activity table. Payments of players come in through `paid`, those of residents
 * through a habit, and both end up on the same boards. When a turn ends, its places are rewarded
 * by letter. A payment that is handled after that goes to `addLate` with the same rewards and
 * letter, provided no newer turn has begun.
 */
const { CS_RECHARGE_RANK_REQUEST, SC_RECHARGE_RANK_INFO } = ServerConst.MESSAGE_ID;
const SHOWN = 50;

/** One resident in four has recharged before, the better equipped the more; the sums lie in what players of a few days have. */
const PAYING = 4;
const SMALLEST = 30;
const STEP = 38;
const STEPS = 3;
function beginningOf({ state: { id, player } }: Role): number {
  if (id % PAYING !== 0) return 0;
  // Three steps to a privilege level keep the levels from overlapping: level 0 gives 30, 68 or
  // 106, level 1 gives 144, 182 or 220. Id 8 at level 2 gives 30 + 38 × (3 × 2 + 2) = 334.
  return SMALLEST + STEP * (STEPS * player.vipLevel + (Math.floor(id / PAYING) % STEPS));
}
/** What a resident pays at once: so many of them are within his means, and one for each privilege level more. */
const PAYMENTS = [6, 6, 30, 30, 68, 128];
const FEWEST = 2;

interface Ranking {
  readonly activity: number;
  readonly board: Board;
}

const rankings: readonly Ranking[] = Object.entries(readTable('ACTIVITY_TIME_FIG'))
  .filter(([, { kind }]) => kind === ActivityConst.KIND.RECHARGE_RANK_TYPE)
  .map(([id]) => ({
    activity: Number(id),
    board: new Board(`recharge${id}`, { scoreOf: beginningOf }),
  }));

const runningFor = (role: Role) => rankings.filter(({ activity }) => runOf(role, activity));

const rewardsOf = (activity: number) =>
  Object.values(readTable('RECH_RANK_FIG')).filter(row => row.activity === activity);

function letterOf(activity: number): Letter {
  const name = readTable('ACTIVITY_TIME_FIG')[activity]?.name ?? '';
  const text = (rank: number) => `您在「${name}」中位列第${rank}名，特奉上奖励，请查收。`;
  return { title: `${name}奖励`, text };
}

/** The board shows the turn of that moment, which is over. */
function isLastTurn(role: Role, activity: number, at: number): boolean {
  const [, end] = runOf(role, activity, at) ?? [];
  if (end === undefined) return false;
  // Goes day by day from the end of the turn of `at` until now. If the activity runs on one of
  // these days, a later turn has followed, and the payment no longer belongs to what the board
  // shows.
  for (let day = end; day <= role.world.clock.now; day = addDays(day, 1))
    if (runOf(role, activity, day)) return false;
  return true;
}

function tell(role: Role, { activity, board }: Ranking): void {
  const list = board.best(role, SHOWN);
  const own = { recharge: board.scoreOf(role), rank: board.rankOf(role) };
  role.send(SC_RECHARGE_RANK_INFO, { actId: activity, ...own, list });
}

export const rechargeRanks = {
  regularly: rankings.map(ranking =>
    turnsOf(ranking.activity, {
      boards: [ranking.board],
      end: (world, server) =>
        ranking.board.reward(world, rewardsOf(ranking.activity), letterOf(ranking.activity), server),
    }),
  ),
  habits: [
    {
      timesADay: 2,
      act(resident) {
        // Level 0 picks from 6 and 6, level 1 from 6, 6 and 30; from level 4 on, the slice is the
        // whole list.
        const affordable = PAYMENTS.slice(0, FEWEST + resident.state.player.vipLevel);
        for (const { board } of runningFor(resident)) board.add(resident, oneOf(affordable) ?? 0);
      },
    },
  ],
  paid(role, { price }, at) {
    for (const ranking of rankings) {
      const { activity, board } = ranking;
      const [start] = runOf(role, activity, at) ?? [];
      // Two moments lie in the same turn if their turns have the same start. Without the check for
      // undefined, an activity that runs at neither moment would match as well, and the price
      // would land on its board.
      if (start !== undefined && start === runOf(role, activity)?.[0]) {
        board.add(role, price);
        tell(role, ranking);
      } else if (isLastTurn(role, activity, at))
        board.addLate(role, price, rewardsOf(activity), letterOf(activity));
    }
  },
  requests: {
    [CS_RECHARGE_RANK_REQUEST](role, { actId }) {
      const ranking = runningFor(role).find(({ activity }) => activity === actId);
      if (!ranking) throw new Refusal(IS_OVER);
      tell(role, ranking);
    },
  },
} satisfies Feature;
