/** Where a player is in the universe, and what is still to be done there today. */

import { ArenaConst } from '#data/const/ArenaConst';
import { ServerConst } from '#data/const/ServerConst';
import { seconds } from '#data/const/time';
import { centreOf } from '../../data/tables/arena/invasion.ts';
import { tables } from '../../data/tables/arena/universe.ts';
import { playing } from '../world/people/Audience.ts';
import type { Role } from '../world/Role.ts';
import { DayCount } from '../world/time/DayCount.ts';
import type { World } from '../world/World.ts';

declare module '../world/Role.ts' {
  interface RoleParts {
    worldMap: {
      /** 0 for those who are on none. */
      mapId: number;
      /** Before that, the calmer maps let nobody in again. */
      reentryAt: number;
      /** Whoever was led out of it without having left has paid for it already. */
      paidMapId: number;
      /** Until then everybody may drive the role away. */
      redUntil: number;
      /** Whom the player sees there, or where he fights in an invasion. */
      seen: number[];
      /** What the battle that runs is about. */
      fight: { operation: number; target: number; mapId: number; post?: number } | null;
      /** Tasks that are under way: when they are done. */
      tasks: Record<number, number>;
      pill: { readyAt: number; isTaken: boolean };
      /** Since the last of the rarest prizes. */
      draws: number;
    };
  }
}

const ID = ServerConst.MESSAGE_ID;

export const settings = tables.UNIVERSE_OPERATE_FIG[1];

export const talks = new DayCount('mapTalks', settings.type3Max);
export const lessons = new DayCount('mapLessons', settings.type5Max);
export const raids = new DayCount('mapRaids', settings.type6Max);
export const hunts = new DayCount('mapHunts', settings.monsterMax);
export const postFights = new DayCount('mapPosts', settings.postChallengeMax);
export const pills = new DayCount('mapPills', settings.danBuyMax);

const taskIds = Object.keys(tables.UNIVERSE_TASK_FIG).map(Number);
export const taskTimes: Readonly<Record<number, DayCount>> = Object.fromEntries(
  taskIds.map(id => [id, new DayCount(`mapTask${id}`, tables.UNIVERSE_TASK_FIG[id]?.times ?? 0)]),
);

/** Of a task. */
const { OPEN, RUNNING } = ArenaConst.MAP_TASK_STATE;

export const hasRisen = ({ state }: Role): boolean => state.universe.state === 1;

/** Those whom others can meet there. */
export const playersOnMap = (world: World, mapId: number): Role[] =>
  playing(world).filter(({ state }) => state.worldMap.mapId === mapId);

/** Of all maps, held by players of that centre. */
export function postsOfCentre(world: World, centre: number): number {
  const holders = Object.values(world.state.mapPosts ?? {}).flatMap(posts => Object.values(posts));
  return holders.filter(id => centreOf(world.findRole(id).state.server) === centre).length;
}

export const centrePosts = ({ state, world }: Role): number => postsOfCentre(world, centreOf(state.server));

export function tellMap(role: Role): void {
  if (!hasRisen(role)) return;
  const { ascent, worldMap } = role.state;
  const { mapId, paidMapId, pill, reentryAt, tasks } = worldMap;
  role.send(ID.SC_UNIVERSE_DATA, {
    mapId,
    reentryUntil: seconds(reentryAt),
    paidMapId,
    // Who has never chosen may walk the way once more.
    resetFlag: Number(ascent.choices.length === 0),
    postChallengesLeft: postFights.left(role),
    postCount: centrePosts(role),
    monsterChallengesLeft: hunts.left(role),
    timesType3: talks.left(role),
    timesType5: lessons.left(role),
    timesType6: raids.left(role),
    tasks: taskIds.map(taskId => ({
      taskId,
      state: tasks[taskId] ? RUNNING : OPEN,
      openTime: seconds(tasks[taskId] ?? 0),
      timesLeft: taskTimes[taskId]?.left(role) ?? 0,
    })),
    danTime: seconds(pill.readyAt),
    danState: Number(pill.isTaken),
    danBuysLeft: pills.left(role),
  });
}
