/** Looking for treasures: each find has a free draw a day, and after many draws a treasure of choice. */
import { ActivityConst } from '#data/const/ActivityConst';
import { CommonConst } from '#data/const/CommonConst';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import { addDays, dayStart, seconds } from '#data/const/time';
import { sumCosts } from '#rules/growth/growthCosts';
import { DRAWS_FOR_TREASURE } from '#rules/prices/drawPrice';
import { rateGroupsOf } from '#rules/prices/rateGroups';
import { finds, lookingParameters } from '../../../data/tables/activity/events/looking.ts';
import type { ItemCount } from '../../../data/tables/Tables.ts';
import { isOpen } from '../../account/openFeatures.ts';
import { award, trade } from '../../shop/bag.ts';
import { DailyDraws, takeDraws } from '../../shop/FreeDraws.ts';
import { draw } from '../../world/Draws.ts';
import type { Feature } from '../../world/Feature.ts';
import { CANNOT_BE_CLAIMED, NOT_POSSIBLE, Refusal } from '../../world/Refusal.ts';
import type { Role } from '../../world/Role.ts';
import { readRow } from '../../world/TableRows.ts';

/**
 * Lets a role draw prizes from several finds, each with its own progress in the role's state. A
 * draw raises the progress of its find, and an exchange takes a fixed number of draws off again
 * for the treasure. Both end with tell, which sends all finds at once, with the time from which
 * each has a free draw. Free draws are counted apart from this, in freeDraws.
 */
declare module '../../world/Role.ts' {
  interface RoleParts {
    /** By find: the draws towards a treasure of choice. */
    looking: Record<number, { progress: number }>;
  }
}

const { CS_LOOKING, CS_LOOKING_EXCHANGE, SC_LOOKING_INFO } = ServerConst.MESSAGE_ID;
const { SOURCE_ALL_ACTIVITY } = CommonConst.ITEM_SOURCE;
const { LOOKING } = SystemConst.FEATURE_ID;
const freeDraws = new DailyDraws('looking');

/**
 * Makes the entry on first use and returns the stored object, so callers change the progress in
 * place.
 */
const findOf = ({ state }: Role, find: number) => {
  state.looking[find] ??= { progress: 0 };
  return state.looking[find];
};

function tell(role: Role): void {
  if (!isOpen(role, LOOKING)) return;
  // A free draw that is still there gets the start of today, a time already past; a used one gets
  // the start of tomorrow.
  const today = dayStart(role.world.clock.now);
  const states = finds.map(({ id }) => ({
    activityId: id,
    freeDrawTime: seconds(freeDraws.left(role, id) > 0 ? today : addDays(today, 1)),
    progress: findOf(role, id).progress,
  }));
  role.send(SC_LOOKING_INFO, { states });
}

export const looking = {
  beginner: { looking: {} },
  enter: tell,
  newDay: tell,
  opened: { [LOOKING]: tell },
  requests: {
    [CS_LOOKING](role, { actId, type }) {
      const row = readRow('TREASURE_PARAM_FIG', actId);
      // A row alone is not enough: the id must also be one of the finds. This comes before findOf,
      // which would make an entry for whatever number was sent.
      if (!row || !finds.some(({ id }) => id === actId) || !isOpen(role, LOOKING))
        throw new Refusal(NOT_POSSIBLE);
      const find = findOf(role, actId);
      const free = freeDraws.of(role, actId, () => tell(role));
      const { draws, price } = takeDraws(role, type, { kinds: ActivityConst.DRAW, rule: row, free });
      const groups = rateGroupsOf(row.rates);
      const prizes: ItemCount[] = Array.from({ length: draws }, () => draw(groups));
      // Price and prizes change hands in one call, and the progress follows after it, so a refused
      // trade adds no draws.
      trade(role, price, sumCosts(prizes), SOURCE_ALL_ACTIVITY);
      find.progress += draws;
      tell(role);
    },
    [CS_LOOKING_EXCHANGE](role, { id }) {
      // Entries are looked up by their first value, the find; the third is the item that is given.
      const treasure = lookingParameters[2000].value.find(([own]) => own === id)?.[2];
      if (!treasure) throw new Refusal(CANNOT_BE_CLAIMED);
      const find = findOf(role, id);
      if (find.progress < DRAWS_FOR_TREASURE) throw new Refusal(CANNOT_BE_CLAIMED);
      // Subtracts instead of starting from zero, so draws beyond the threshold count towards the
      // next treasure.
      find.progress -= DRAWS_FOR_TREASURE;
      award(role, [[treasure, 1]], SOURCE_ALL_ACTIVITY);
      tell(role);
    },
  },
} satisfies Feature;
