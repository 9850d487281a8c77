/** Looking for treasures: each find has a free draw a day, and after many draws a treasure of choice. */
import { CommonConst } from '#core/const/CommonConst';
import { ServerConst } from '#core/const/ServerConst';
import { SystemConst } from '#core/const/SystemConst';
import { DAY } from '#core/const/time';
import { rateGroupsOf } from '#game/model/common/rateGroups';
import { sumCosts } from '#game/model/rules/growth/growthCosts';
import { DRAWS_FOR_TREASURE, drawPrice } from '#game/model/rules/prices/drawPrice';
import { finds, lookingParameters } from '../../../data/tables/activity/events/looking.ts';
import type { ItemCount } from '../../../data/tables/Tables.ts';
import { isOpen } from '../../account/openFeatures.ts';
import { countOf, earn, showGains, trade } from '../../shop/bag.ts';
import { draw } from '../../world/Draws.ts';
import type { Feature } from '../../world/Feature.ts';
import { CANNOT_BE_CLAIMED, NOT_POSSIBLE, Refusal } from '../../world/Refusal.ts';
import type { Role } from '../../world/Role.ts';
import { readRow } from '../../world/TableRows.ts';

declare module '../../world/Role.ts' {
  interface RoleParts {
    /** By find: when the last free draw was taken, and the draws towards a treasure of choice. */
    looking: Record<number, { freeAt: number; progress: number }>;
  }
}

const { CS_LOOKING, CS_LOOKING_EXCHANGE, SC_LOOKING_INFO } = ServerConst.MESSAGE_ID;
const { SOURCE_ALL_ACTIVITY } = CommonConst.ITEM_SOURCE;
const { LOOKING } = SystemConst.FEATURE_ID;
const TEN = 2;

const findOf = ({ state }: Role, find: number) => {
  state.looking[find] ??= { freeAt: 0, progress: 0 };
  return state.looking[find];
};

function tell(role: Role): void {
  if (!isOpen(role, LOOKING)) return;
  const states = finds.map(({ id }) => {
    const { freeAt, progress } = findOf(role, id);
    return { activityId: id, freeDrawTime: Math.floor((freeAt + DAY) / 1000), progress };
  });
  role.send(SC_LOOKING_INFO, { states });
}

export const looking = {
  beginner: { looking: {} },
  enter: tell,
  opened: { [LOOKING]: tell },
  requests: {
    [CS_LOOKING](role, { actId, type }) {
      const row = readRow('TREASURE_PARAM_FIG', actId);
      if (!row || !finds.some(({ id }) => id === actId) || !isOpen(role, LOOKING))
        throw new Refusal(NOT_POSSIBLE);
      const find = findOf(role, actId);
      const draws = type === TEN ? 10 : 1;
      const { now } = role.world.clock;
      const isFree = draws === 1 && now >= find.freeAt + DAY;
      const tickets = countOf(role, row.costItemId);
      const price = isFree
        ? []
        : drawPrice(draws, row.costItemId, tickets, draws === 1 ? row.singleCost : row.tenCost);
      const groups = rateGroupsOf(row.rates);
      const prizes: ItemCount[] = Array.from({ length: draws }, () => draw(groups));
      trade(role, price, sumCosts(prizes), SOURCE_ALL_ACTIVITY);
      if (isFree) find.freeAt = now;
      find.progress += draws;
      tell(role);
    },
    [CS_LOOKING_EXCHANGE](role, { id }) {
      const treasure = lookingParameters[2000].value.find(([own]) => own === id)?.[2];
      if (!treasure) throw new Refusal(CANNOT_BE_CLAIMED);
      const find = findOf(role, id);
      if (find.progress < DRAWS_FOR_TREASURE) throw new Refusal(CANNOT_BE_CLAIMED);
      find.progress -= DRAWS_FOR_TREASURE;
      earn(role, [[treasure, 1]], SOURCE_ALL_ACTIVITY);
      showGains(role, [[treasure, 1]], SOURCE_ALL_ACTIVITY);
      tell(role);
    },
  },
} satisfies Feature;
