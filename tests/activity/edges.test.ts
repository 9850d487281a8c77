/** What has just been reached waits for the player, and what is one short of it does not. */
import { expect, test } from 'vitest';
import { activities } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { ActivityConst } from '#data/const/ActivityConst';
import { SystemConst } from '#data/const/SystemConst';
import { RelicSearchData } from '#game/model/activity/events/RelicSearchData';
import { DRAWS_FOR_TREASURE } from '#rules/prices/drawPrice';
import { startPlay } from '#tests/bench/play';

/**
 * Checks the thresholds at which the game shows that something can be taken. An entry of the
 * record pairs what is needed, taken from the game's tables or constants, with a function that
 * puts a given count into the state of an activity and asks whether something waits. The test
 * starts a game first and calls the entry only then, because the entries work on the state of that
 * game. It probes one short of the need, the need itself and one more.
 */
const { LOOKING_ID_SQ } = ActivityConst.LOOKING_ID;

/** What it takes, and whether something waits at so much. */
const edges: Record<string, () => [needed: number, waits: (reached: number) => boolean]> = {
  'a stage of digs': () => {
    const [box] = Object.values(ConfigUtil.getTable('ACT_BOX_FIG') ?? {});
    const { activity = 0, count: needed = 0 } = box ?? {};
    return [
      needed,
      count => {
        activities().treasureDigStates[activity] = { count, stages: [] } as never;
        return activities().hasTreasureStageReward(activity);
      },
    ];
  },
  'a treasure of choice': () => [
    DRAWS_FOR_TREASURE,
    progress => {
      // An hour ahead, in seconds, so that no free draw is due and progress alone decides.
      const freeDrawTime = Math.floor(Date.now() / 1000) + 3600;
      activities().lookingStates = [{ activityId: LOOKING_ID_SQ, freeDrawTime, progress } as never];
      return activities().hasFindRedDot(LOOKING_ID_SQ);
    },
  ],
  'a draw at the wheel of luck': () => [
    1,
    draws => {
      const actId = 1;
      activities().storeLuckTurnState({ actId, draws, drawn: 0, claimed: [] } as never);
      return Boolean(activities().redDots[actId]);
    },
  ],
  'a box of the wheel of luck': () => {
    const [box] = Object.values(ConfigUtil.getTable('ACT_BOX_FIG') ?? {});
    const { activity: actId = 0, count: needed = 0 } = box ?? {};
    return [
      needed,
      drawn => {
        // No draws are left over here, so the dot can come from the box alone.
        activities().storeLuckTurnState({ actId, draws: 0, drawn, claimed: [] } as never);
        return activities().hasLuckTurnRedDot(actId);
      },
    ];
  },
  'a task among relics': () => {
    const [id, row] = Object.entries(ConfigUtil.getTable('RELIC_SEARCH_TASK_FIG') ?? {})[0] ?? [];
    return [
      row?.target ?? 0,
      progress => {
        const search = Object.assign(new RelicSearchData(), { endTime: 1 });
        const tasks = [{ taskId: Number(id), progress, state: 0 }];
        // The tasks start in state 0, and the same array is marked here before it is asked about.
        search.markReachedTasks(tasks);
        return search.hasClaimableTask(tasks);
      },
    ];
  },
};

test.each(Object.keys(edges))('%s', name => {
  startPlay({ open: [SystemConst.FEATURE_ID.LOOKING_SQ] });
  const [needed, waits] = edges[name]?.() ?? [];
  // An empty table gives 0, and then there would be no edge to test.
  if (!needed) throw new Error('Nothing is needed for it');
  // With 1 needed, the counts are 0, 1 and 2, each written over the one before.
  expect([needed - 1, needed, needed + 1].map(count => waits?.(count))).toEqual([false, true, true]);
});
