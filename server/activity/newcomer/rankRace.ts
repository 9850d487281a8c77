/** The race for ranks on a new server: boards follow each other, and as one ends, its places are paid. */

import { ActivityConst } from '#data/const/ActivityConst';
import { ServerConst } from '#data/const/ServerConst';
import { seconds } from '#data/const/time';
import { isOnDay, rangeOfDays } from '#rules/serverDays';
import { DEED } from '../../../data/tables/activity/Deeds.ts';
import { RACE } from '../../../data/tables/activity/newcomer/rankRace.ts';
import type { GearKind } from '../../../data/tables/hero/gear.ts';
import { serversSince } from '../../account/servers.ts';
import { sendMail } from '../../chat/mail.ts';
import { rewardOfRank } from '../../world/Board.ts';
import type { Feature } from '../../world/Feature.ts';
import { eagerness } from '../../world/people/Eagerness.ts';
import { looksOf } from '../../world/people/People.ts';
import { IS_OVER, NOT_POSSIBLE, Refusal } from '../../world/Refusal.ts';
import type { Role } from '../../world/Role.ts';
import { readRow, readTable } from '../../world/TableRows.ts';
import { weekly } from '../../world/time/Recurrence.ts';
import type { World } from '../../world/World.ts';
import { runOf } from '../ActivityRuns.ts';

/**
 * The boards of the race are not stored: `boardOf` works out the places from the present state of
 * the roles whenever they are told or paid. The days since a server opened decide which board runs
 * there, so servers can be at different boards at the same time. Entering and a new day tell the
 * running board; a request can ask for the others too. At midnight `payPlaces` looks for a board
 * that ended the day before and pays it by the scores of that moment.
 */
const { CS_GET_SERVICEOPEN_INFO, SC_SERVICEOPEN_RANK } = ServerConst.MESSAGE_ID;
const { ACT_RANK } = ActivityConst;
const PLACES = 50;
const EVERY_DAY = [1, 2, 3, 4, 5, 6, 7];

/** Of what heroes wear: things in the bag can be raised for the board, and begin anew after it. */
const levelsOf =
  (kind: GearKind) =>
  ({ state }: Role): number =>
    Object.values(state.gear[kind]).reduce((sum, { info }) => sum + (info.level ?? 0), 0);

/** What players count for on a board. */
const SCORES: Record<number, (role: Role) => number> = {
  [ACT_RANK.ACT_RANK_ZHAOMU]: ({ state }) => state.deeds[DEED.RECRUIT] ?? 0,
  // A role at stage 1 scores 0 and so has no place on the board.
  [ACT_RANK.ACT_RANK_CHUANGGUAN]: ({ state }) => state.campaign.stage - 1,
  [ACT_RANK.ACT_RANK_ZHAOMU_UP]: ({ state }) => state.heroes.all.reduce((sum, { star }) => sum + star, 0),
  [ACT_RANK.ACT_RANK_SHENQI]: levelsOf('artifact'),
  [ACT_RANK.ACT_RANK_ZUOQI]: levelsOf('mount'),
  [ACT_RANK.ACT_RANK_MIDIAN]: levelsOf('fateStar'),
  [ACT_RANK.ACT_RANK_SHIPIN]: levelsOf('talisman'),
};

/** What the most eager residents reach at each of their levels, where they have nothing that could be counted. */
const A_LEVEL: Partial<Record<number, number>> = {
  [ACT_RANK.ACT_RANK_ZHAOMU]: 18,
  [ACT_RANK.ACT_RANK_ZHAOMU_UP]: 1,
  [ACT_RANK.ACT_RANK_SHENQI]: 1.5,
  [ACT_RANK.ACT_RANK_ZUOQI]: 1.6,
  [ACT_RANK.ACT_RANK_MIDIAN]: 2.6,
  [ACT_RANK.ACT_RANK_SHIPIN]: 2.7,
};

function scoreOf(role: Role, kind: number): number {
  const most = A_LEVEL[kind];
  // Residents get a score made of level and eagerness where `A_LEVEL` has an entry. The stage
  // board has none, so their real stage counts there. At 18 a level, level 40 and an eagerness of
  // 0.5 give 360. A kind that neither table knows scores 0.
  if (!role.isResident || !most) return SCORES[kind]?.(role) ?? 0;
  return Math.round(most * role.state.player.level * eagerness(role, kind));
}

/**
 * Sorted by first day, which is also the order in which the message lists the kinds.
 */
const kinds = Object.entries(readTable('ACTIVITY_RANK'))
  .map(([kind, { days }]) => ({ kind: Number(kind), days }))
  .sort((a, b) => a.days[0] - b.days[0]);
const rewards = Object.values(readTable('ACTIVITY_RANK_REWARD'));

const openedAt = (world: World, server: number) => world.clock.openedAt(serversSince(server));
/** The first is 1. */
const dayOf = (world: World, server: number) => world.clock.daysSince(openedAt(world, server)) + 1;
/**
 * Gives 0 on a day without a board, and `tellRunning` then sends nothing.
 */
const runningKind = (world: World, server: number) =>
  kinds.find(({ days }) => isOnDay(days, dayOf(world, server)))?.kind ?? 0;

/**
 * Highest score first, and a score of 0 has no place. The sort is stable, so at equal scores
 * players stand before residents, because they come first in the list.
 */
function boardOf(world: World, server: number, kind: number) {
  const players = world.players.filter(({ state }) => state.server === server);
  return [...players, ...world.residentsOn(server)]
    .map(role => ({ role, value: scoreOf(role, kind) }))
    .filter(({ value }) => value > 0)
    .sort((a, b) => b.value - a.value);
}

function tell(role: Role, kind: number): void {
  const { state, world } = role;
  // Needed in full, since the role's own rank may lie beyond the 50 entries that are sent. A role
  // without a place is not found, and its rank becomes -1 + 1 = 0.
  const board = boardOf(world, state.server, kind);
  const running = runningKind(world, state.server);
  // The end is sent while it still lies ahead; for a board that is over, the time sent is 0.
  const [, end] = rangeOfDays(
    openedAt(world, state.server),
    kinds.find(one => one.kind === kind)?.days ?? [0, 0],
  );
  role.send(SC_SERVICEOPEN_RANK, {
    actId: RACE,
    kinds: kinds.map(one => one.kind),
    running,
    kind,
    endTime: end > world.clock.now ? seconds(end) : 0,
    ownValue: scoreOf(role, kind),
    ownRank: board.findIndex(({ role: other }) => other === role) + 1,
    entries: board.slice(0, PLACES).map(({ role: other, value }) => {
      const { head, headFrame, figureClass, figureKind } = looksOf(other);
      const look = { figureClass, figureKind, headId: head, headPart: headFrame };
      return { roleId: other.state.id, name: other.state.name, value, ...look };
    }),
  });
}

function tellRunning(role: Role): void {
  const kind = runningKind(role.world, role.state.server);
  if (runOf(role, RACE) && kind) tell(role, kind);
}

/** At midnight, whoever stood on the board that has just ended. */
function payPlaces(world: World): void {
  for (const server of world.servers) {
    // On a server's day 4, this finds the board whose last day was 3. The match holds on that one
    // day, so the midnights after it do not pay the board again.
    const ended = kinds.find(({ days }) => days[1] === dayOf(world, server) - 1);
    if (!ended) continue;
    const name = readRow('ACTIVITY_RANK', ended.kind)?.name ?? '';
    const own = rewards.filter(({ kind }) => kind === ended.kind);
    // Residents keep their places but get no letter: with a resident in first place, the player
    // behind still gets the reward of rank 2. A rank without a reward row gets no letter either.
    for (const [place, { role }] of boardOf(world, server, ended.kind).entries()) {
      const row = rewardOfRank(own, place + 1);
      const text = `您在开服冲榜·${name}榜中位列第${place + 1}名，奖励请查收。`;
      if (row && !role.isResident) sendMail(role, '开服冲榜奖励', text, row.rewards);
    }
  }
}

export const rankRace = {
  enter: tellRunning,
  newDay: tellRunning,
  regularly: [{ when: weekly(EVERY_DAY, '00:00'), happens: payPlaces }],
  requests: {
    [CS_GET_SERVICEOPEN_INFO](role, { rank_type }) {
      if (!runOf(role, RACE)) throw new Refusal(IS_OVER);
      // Without this, a kind that has no score would be answered with an empty board.
      if (!SCORES[rank_type]) throw new Refusal(NOT_POSSIBLE);
      tell(role, rank_type);
    },
  },
} satisfies Feature;
