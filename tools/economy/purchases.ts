/** What is sold for money, and what each product brings: read from the tables, as the ways for jade are. */
import { CHARGE_TYPE } from '#data/const/charges';
import { JADE } from '#data/const/items';
import type { ValueOf } from '#data/const/ValueOf';
import { asReceived } from '#rules/gains/journeyGains';
import { CARD_DAYS, CARD_JADE } from '#rules/prices/monthCards';
import { worthOf } from '../../data/tables/shop/Worth.ts';
import type { ItemCount, RowOf, Tables } from '../../data/tables/Tables.ts';
import { readRow, readTable } from '../../server/world/TableRows.ts';

type Product = RowOf<'RECHARGE_FIG'> & { id: number };
/** The first payment of all is answered with a present, out of all proportion. */
type Kind = Exclude<ValueOf<typeof CHARGE_TYPE>, typeof CHARGE_TYPE.FIRST_RECHARGE>;

export interface Purchase {
  what: string;
  yuan: number;
  goods: readonly ItemCount[];
  /** Some come over days, levels or stages. Others are there once a day, or only for a while, and praised for it. */
  comes: 'as plain jade' | 'at once' | 'by and by' | 'for a while' | 'once a day';
}

const rewardsIn = <Name extends keyof Tables>(
  name: Name,
  rewardsOf: (row: RowOf<Name>, id: number) => readonly ItemCount[] | undefined,
): ItemCount[] =>
  Object.entries(readTable(name)).flatMap(([id, row]) => [...(rewardsOf(row, Number(id)) ?? [])]);

const atOnce = (goods: readonly ItemCount[] = []) => ({ goods, comes: 'at once' as const });
const forAWhile = (goods: readonly ItemCount[] = []) => ({ goods, comes: 'for a while' as const });
const spread = (goods: readonly ItemCount[]) => ({ goods, comes: 'by and by' as const });

/** The one for life is counted for a month, too. */
const [MONTH] = CARD_DAYS;
const ofCard = ({ amount = 0, type }: Product) =>
  spread([[JADE, amount + MONTH * (CARD_JADE[type - CHARGE_TYPE.MONTH_CARD] ?? 0)]]);

function ofOffer({ id }: Product) {
  const { buyLimit, limitType, rewards = [] } = readRow('DIRECT_BIG_RECHARGE_FIG', id) ?? {};
  return buyLimit === 1 && !limitType ? { goods: rewards, comes: 'once a day' as const } : atOnce(rewards);
}

/** Of what can be chosen, the least. */
const leastOf = (pool: readonly ItemCount[]): ItemCount[] =>
  [...pool].sort((a, b) => worthOf([a]) - worthOf([b])).slice(0, 1);

const BROUGHT: Record<Kind, (product: Product) => Pick<Purchase, 'comes' | 'goods'>> = {
  [CHARGE_TYPE.JADE]: ({ amount = 0 }) => ({ goods: [[JADE, amount]], comes: 'as plain jade' }),
  [CHARGE_TYPE.MONTH_CARD]: ofCard,
  [CHARGE_TYPE.LIFE_CARD]: ofCard,
  [CHARGE_TYPE.GIFT]: ofOffer,
  [CHARGE_TYPE.EVENT_GIFT]: ofOffer,
  [CHARGE_TYPE.TREASURE_GOODS]: ofOffer,
  /** For somebody who has the pass, at its first levels. */
  [CHARGE_TYPE.PASS_LEVELS]: ({ amount = 0 }) =>
    spread(
      rewardsIn('TASK_ACT_AWARD_FIG', ({ free, level, paid }) => (level <= amount ? [...free, ...paid] : [])),
    ),
  [CHARGE_TYPE.PAID_PASS]: () => spread(rewardsIn('TASK_ACT_AWARD_FIG', ({ paid }) => paid)),
  [CHARGE_TYPE.LEVEL_FUND]: () => spread(rewardsIn('LEVEL_FUNDS_FIG', ({ paid }) => paid)),
  [CHARGE_TYPE.LOOP_GIFT]: ({ id }) => atOnce(readRow('LOOP_GIFT', id)?.rewards),
  [CHARGE_TYPE.NEW_YEAR]: ({ id }) =>
    forAWhile(rewardsIn('XCQJ_REWARD_FIG', ({ recharge, reward }) => (recharge === id ? [reward] : []))),
  [CHARGE_TYPE.SPECIAL_GIFT]: ({ id }) => {
    const { days, rewards = [] } = readRow('POPUP_GIFT_FIG', id) ?? {};
    return days === 1 ? { goods: rewards, comes: 'once a day' } : forAWhile(rewards);
  },
  [CHARGE_TYPE.INVEST]: ({ id }) =>
    spread(rewardsIn('INVESTPLAN_FIG', ({ recharge, rewards }) => (recharge === id ? rewards : []))),
  [CHARGE_TYPE.CUSTOM_GIFT]: ({ id }) =>
    atOnce(
      rewardsIn('CUSTOM_GIFT_FIG', ({ fixedItems, recharge, slotPools }) =>
        recharge === id ? [...fixedItems, ...slotPools.flatMap(leastOf)] : [],
      ),
    ),
  [CHARGE_TYPE.GARDEN]: ({ id }) =>
    atOnce(
      rewardsIn('GARDEN_DIRECT_RECHARGE_FIG', ({ recharge, rewards }) => (recharge === id ? rewards : [])),
    ),
};

export const purchases = (): Purchase[] =>
  Object.entries(readTable('RECHARGE_FIG')).flatMap(([id, row]) => {
    if (row.type === CHARGE_TYPE.FIRST_RECHARGE) return [];
    const bring = BROUGHT[row.type as Kind];
    return [
      {
        what: row.name,
        yuan: row.price,
        ...bring({ ...row, id: Number(id) }),
      },
    ];
  });

/** For somebody who is at that stage: what is counted in minutes of the journey brings little on the first days. */
export const purchasesAt = (stage: number): Purchase[] =>
  purchases().map(({ goods, ...purchase }) => ({
    ...purchase,
    goods: goods.map(its => asReceived(readRow, stage, its)),
  }));
