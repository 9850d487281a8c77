/** A gift for each day on which the player comes to a festival. */
import { ActivityConst } from '#data/const/ActivityConst';
import { ServerConst } from '#data/const/ServerConst';
import { rowsOfActivity } from '#rules/rowsOfActivity';
import type { Feature } from '../../world/Feature.ts';
import type { Role } from '../../world/Role.ts';
import { readTable } from '../../world/TableRows.ts';
import { ActivityNotes } from '../ActivityNotes.ts';
import { claimRows, unclaimedRewards } from './ClaimedRows.ts';

/**
 * Counts the different days on which a player was there during a festival and lets him claim the
 * rows up to that number. Both entering and midnight lead to `visit`, which raises `days` at most
 * once a day and sends the state; claims check the rows against the same count.
 */
const { CS_GET_SEVEN_LOGIN_REWARD_INFO, SC_SEVEN_LOGIN_REWARD_INFO } = ServerConst.MESSAGE_ID;

interface Visits {
  days: number;
  /** The last of them. */
  lastAt: number;
  claimed: number[];
}

const visits = new ActivityNotes<Visits>(
  [ActivityConst.KIND.SEVEN_LOGIN_TYPE],
  () => ({
    days: 0,
    lastAt: 0,
    claimed: [],
  }),
  { left: (notes, activity) => unclaimedRewards(reachedRows(activity, notes), notes.claimed) },
);

const reachedRows = (activity: number, { days }: Visits) =>
  rowsOfActivity(readTable('LOGIN_REWARD_FIG'), activity)
    .filter(([, row]) => row.day <= days)
    .map(([id, { rewards }]) => ({ id, rewards }));

const tell = (role: Role, actId: number, { claimed, days }: Visits) =>
  role.send(SC_SEVEN_LOGIN_REWARD_INFO, { actId, loginDays: days, claimed });

/** Whoever is there at midnight has come on the new day too. */
function visit(role: Role): void {
  const { clock } = role.world;
  for (const [activity, notes] of visits.all(role)) {
    // 0 stands for no visit yet. Coming at 09:00 and again at 21:00 counts one day, and still
    // being there at 00:00 counts the second. Missed days don't reset anything, as `days` is a sum
    // and not a streak.
    if (notes.lastAt === 0 || clock.daysSince(notes.lastAt) > 0) notes.days++;
    notes.lastAt = clock.now;
    tell(role, activity, notes);
  }
}

export const festivalLogins = {
  enter: visit,
  newDay(role) {
    // Without a client nobody is there, so the day must not count until the player enters.
    if (role.client) visit(role);
  },
  requests: {
    [CS_GET_SEVEN_LOGIN_REWARD_INFO](role, { actId, ids }) {
      const notes = visits.of(role, actId);
      claimRows(role, ids, reachedRows(actId, notes), notes.claimed);
      tell(role, actId, notes);
    },
  },
} satisfies Feature;
