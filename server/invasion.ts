/** The invasion from other worlds: when it comes, and which of the four centres is the player's own. */
import { ServerConst } from '#core/const/ServerConst';
import { tables as schedules } from '../data/tables/activities.ts';
import { centreOf, tables } from '../data/tables/invasion.ts';
import { ActivityHours } from './ActivityHours.ts';
import type { Feature } from './Feature.ts';
import { seconds } from './People.ts';

/**
 * Answers a player who asks about the invasion. The period comes from the schedule through
 * hours.next, his own centre from his server, and the list of centres from the keys of the name
 * table, turned back into numbers. Scores, planes and best players go out as zeros and empty
 * lists.
 */
const ID = ServerConst.MESSAGE_ID;
const hours = new ActivityHours(schedules.CROSS_INVADE_FIG[1]);

export const invasion = {
  requests: {
    [ID.CS_ALIEN_CROSS_INFO](role) {
      const { end, start } = hours.next(role.world);
      role.send(ID.SC_ALIEN_CROSS_INFO, {
        startTime: seconds(start),
        endTime: seconds(end),
        ownCentreId: centreOf(role.state.server),
        centres: Object.keys(tables.CROSS_INVADE_NAME_FIG).map(id => ({ centreId: Number(id), score: 0 })),
        ...{ planes: [], summaryNumber1: 0, summaryNumber2: 0 },
        ...{ bestPlayers: [], bestCentreId: 0, bestCentreScore: 0 },
      });
    },
  },
} satisfies Feature;
