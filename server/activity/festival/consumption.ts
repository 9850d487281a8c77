/** Rewards for the jade that is spent during a festival. */
import { ActivityConst } from '#data/const/ActivityConst';
import { ServerConst } from '#data/const/ServerConst';
import type { Feature } from '../../world/Feature.ts';
import type { Role } from '../../world/Role.ts';
import { readTable } from '../../world/TableRows.ts';
import { ActivityNotes } from '../ActivityNotes.ts';
import { countSpent } from '../deeds.ts';
import { claimRows, unclaimedRewards } from './ClaimedRows.ts';

/**
 * Keeps count of what a role spends during each running activity and pays the table rows which
 * that amount reaches, each once. The amount moves only when count runs, on entering, on a new day
 * and in answered, so a claim is measured by what was counted last.
 */
const { CS_GET_CONSUMPTION_REWARD, SC_CONSUMPTION_UPDATE_VO, SC_TURN_CONSUMPTION_INFO_VO } =
  ServerConst.MESSAGE_ID;

interface Spending {
  /** Since the role was made: as the festival began, and as it was told last. */
  before: number | null;
  spent: number;
  claimed: number[];
}

const spending = new ActivityNotes<Spending>(
  [ActivityConst.KIND.CONSUMPTION_TYPE],
  () => ({
    before: null,
    spent: 0,
    claimed: [],
  }),
  { left: (notes, activity) => unclaimedRewards(reachedRows(activity, notes), notes.claimed) },
);

/**
 * Keys of a table are strings, while claimed ids are numbers and compared strictly, so without
 * Number a taken row would still look unclaimed.
 */
const reachedRows = (activity: number, { spent }: Spending) =>
  Object.entries(readTable('REWARD_CONSUMPTION_FIG'))
    .filter(([, { actId, need }]) => actId === activity && need <= spent)
    .map(([id, { rewards }]) => ({ id: Number(id), rewards }));

const stateOf = (actId: number, { claimed, spent }: Spending) => ({ actId, spent, claimed });

/** Gives those activities in which something was spent since the last time. */
function count(role: Role): [activity: number, notes: Spending][] {
  // The filter also does the work: countSpent gets the notes themselves and the name of the field
  // to bring up to date.
  return spending.all(role).filter(([, notes]) => countSpent(role, notes, 'spent'));
}

function tellAll(role: Role): void {
  // Called for its effect alone, before the states are read, so that they show the latest amount.
  count(role);
  const states = spending.all(role).map(([activity, notes]) => stateOf(activity, notes));
  role.send(SC_TURN_CONSUMPTION_INFO_VO, { states });
}

export const consumption = {
  enter: tellAll,
  newDay: tellAll,
  answered(role) {
    for (const [activity, notes] of count(role))
      role.send(SC_CONSUMPTION_UPDATE_VO, { state: stateOf(activity, notes) });
  },
  requests: {
    [CS_GET_CONSUMPTION_REWARD](role, { act_Id, cfg_Ids }) {
      const notes = spending.of(role, act_Id);
      // Adds the ids to notes.claimed itself, so the state sent next already shows them as taken.
      claimRows(role, cfg_Ids, reachedRows(act_Id, notes), notes.claimed);
      role.send(SC_CONSUMPTION_UPDATE_VO, { state: stateOf(act_Id, notes) });
    },
  },
} satisfies Feature;
