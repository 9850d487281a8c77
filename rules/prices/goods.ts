/** Which goods a shop sells to whom. The window shows what the server allows, so both ask here. */
import type { ShopGoodsRow } from '#data/tables/Tables';

export const LimitType = { DAY: 1, EVER: 2, WEEK: 7 } as const;

const LEVEL = 1;
const VIP_LEVEL = 3;

type Rules = Pick<ShopGoodsRow, 'unlock' | 'days' | 'limitType' | 'limit_num' | 'limitStages'>;

export function isLocked({ unlock }: Rules, who: { level: number; vipLevel: number }): boolean {
  if (!unlock) return false;
  const [kind, value] = unlock;
  return (kind === LEVEL && value > who.level) || (kind === VIP_LEVEL && value > who.vipLevel);
}

/** `day` counts from 0, the first one of the server. */
export const isInSeason = ({ days }: Rules, day: number): boolean =>
  !days || (days[0] <= day && day <= days[1]);

/** Such goods leave the shop for good. */
export const isBoughtUp = ({ limitType, limit_num }: Rules, bought: number): boolean =>
  limitType === LimitType.EVER && limit_num === bought;

/**
 * The goods as they are sold to somebody who fights for that stage. Further on more coins come in, and each step takes more
 * things as well: the limit grows faster and faster.
 */
export function offeredAt<Goods extends Rules>(goods: Goods, stage: number): Goods {
  const { limit_num: limit = 0, limitStages } = goods;
  if (!limitStages) return goods;
  const steps = Math.floor(stage / limitStages);
  return { ...goods, limit_num: limit * (1 + (steps * (steps + 1)) / 2) };
}

/** How often they can still be bought. */
export const leftOf = ({ limit_num = 0 }: Rules, bought: number): number =>
  limit_num > 0 ? Math.max(0, limit_num - bought) : Number.POSITIVE_INFINITY;

export const isSoldOut = (goods: Rules, bought: number): boolean => leftOf(goods, bought) === 0;
