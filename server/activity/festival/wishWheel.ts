/** The wheel whose prizes players choose, group by group. */
import { ActivityConst } from '#data/const/ActivityConst';
import { CommonConst } from '#data/const/CommonConst';
import { ServerConst } from '#data/const/ServerConst';
import type { ItemCount, RowOf } from '../../../data/tables/Tables.ts';
import { BagChange } from '../../shop/BagChange.ts';
import { showGains } from '../../shop/bag.ts';
import { DailyDraws, takeDraws } from '../../shop/FreeDraws.ts';
import { draw } from '../../world/Draws.ts';
import type { Feature } from '../../world/Feature.ts';
import { NOT_POSSIBLE, Refusal } from '../../world/Refusal.ts';
import type { Role } from '../../world/Role.ts';
import { readRow, readTable } from '../../world/TableRows.ts';
import { ActivityNotes } from '../ActivityNotes.ts';
import { nothing } from '../EndingNotes.ts';

/**
 * A role chooses one option in each of three tiers, and the rewards of these options together make
 * up its wheel. Turns are drawn from it by their chances, and they also fill a progress that
 * brings the featured item when it is full. Choice and progress lie in the same notes, but a new
 * choice leaves the progress as it is. Both requests end by telling the wheel's state again.
 */
const ID = ServerConst.MESSAGE_ID;
const { SOURCE_TURNTABLE } = CommonConst.ITEM_SOURCE;
const TIERS = [1, 2, 3];
/** What the chances of a whole wheel add up to. */
const WHOLE = 10_000;

interface Wheel {
  /**
   * One option number per tier, in the order of `TIERS`: the choice for tier 2 is at index 1.
   */
  options: number[];
  progress: number;
}

const wheels = new ActivityNotes<Wheel>(
  [ActivityConst.KIND.SELF_CHOOSE_TURN_TYPE],
  () => ({
    options: [1, 1, 1],
    progress: 0,
  }),
  { left: nothing, kept: wheel => wheel },
);
const freeTurns = new DailyDraws('wishWheel');

const optionOf = (activity: number, tier: number, option: number): RowOf<'OPTIONAL_TURN_TABLE'> | undefined =>
  Object.values(readTable('OPTIONAL_TURN_TABLE')).find(
    row => row.activity === activity && row.tier === tier && row.option === option,
  );

/**
 * Puts the rewards of the chosen options into one list without scaling their chances, so a chance
 * of 500 is 5 per cent whatever is chosen in the other tiers. The options of a tier therefore have
 * to be interchangeable in what their chances add up to. An option without a row adds nothing.
 */
const chancesOf = (activity: number, { options }: Wheel) =>
  TIERS.flatMap(tier => optionOf(activity, tier, options[tier - 1] ?? 0)?.rewards ?? []).map(
    ([item, count, chance]) => ({ rate: chance, reward: [[item, count] as const] }),
  );

function tell(role: Role, activityId: number, { options, progress }: Wheel): void {
  const [featuredItemId = 0] = readRow('TREASURE_PARAM_FIG', activityId)?.featured ?? [];
  role.send(ID.SC_SELF_CHOOSE_TURN_INFO, {
    activityId,
    selectedOptions: options,
    freeSpins: freeTurns.left(role, activityId),
    progress,
    featuredItemId,
  });
}

function tellAll(role: Role): void {
  for (const [activity, wheel] of wheels.all(role)) tell(role, activity, wheel);
}

export const wishWheel = {
  enter: tellAll,
  newDay: tellAll,
  requests: {
    [ID.CS_SELF_CHOOSE_TURN_SELECT](role, { act_id, select_data }) {
      const wheel = wheels.of(role, act_id);
      // There must be three numbers, each with a row in its tier. One wrong number refuses the
      // whole choice, and the old one stays.
      const isPossible =
        select_data.length === TIERS.length &&
        TIERS.every(tier => optionOf(act_id, tier, select_data[tier - 1] ?? 0));
      if (!isPossible) throw new Refusal(NOT_POSSIBLE);
      // A copy, so that the notes do not share the array of the request.
      wheel.options = [...select_data];
      tell(role, act_id, wheel);
    },
    [ID.CS_SELF_CHOOSE_TURN_DRAW](role, { act_id, type }) {
      const wheel = wheels.of(role, act_id);
      const rule = readRow('TREASURE_PARAM_FIG', act_id);
      if (!rule) throw new Refusal(NOT_POSSIBLE);
      const { featured, progressMax = 0 } = rule;
      const free = freeTurns.of(role, act_id, () => tell(role, act_id, wheel));
      const { draws: turns, price } = takeDraws(role, type, { kinds: ActivityConst.WHEEL_TURN, rule, free });
      const prizes = Array.from({ length: turns }, (): ItemCount => draw(chancesOf(act_id, wheel), WHOLE));
      wheel.progress += turns;
      // With a maximum of 100, a progress of 95 and 10 turns, the progress comes to 105: the
      // featured item is added and 5 carry over. Without a maximum the wheel is never full and the
      // progress goes on rising.
      const isFull = progressMax > 0 && wheel.progress >= progressMax;
      if (isFull) wheel.progress -= progressMax;
      // The pointer runs to the last of them, which lies on the wheel.
      const gains = [...(isFull && featured ? [featured] : []), ...prizes];
      // Price and gains go into one change of the bag, and the gains are shown after the wheel's
      // new state is told.
      new BagChange(role, SOURCE_TURNTABLE).take(price).add(gains).tell();
      tell(role, act_id, wheel);
      showGains(role, gains, SOURCE_TURNTABLE);
    },
  },
} satisfies Feature;
