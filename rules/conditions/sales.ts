/** What money can do for a player: nothing is sold to him that he can't use yet, and nothing promised that comes too late. */
import {
  FATE_STAR_STONE,
  GREAT_BREAK_STONE,
  GREAT_STAR_STONE,
  MOUNT_HERB,
  STAR_IRON,
  STAR_PILL,
  TALISMAN_ELIXIR,
  WEAPON_ORE,
} from '#data/const/items';
import { type FeatureId, SystemConst } from '#data/const/SystemConst';
import { DAY } from '#data/const/time';
import type { ReadRow } from '../growth/heroGrowth.ts';

const { EQUIP_STAR, FATE_STAR, HERO_STEP_UP, HERO_UP_STAR, RIDES, SHENGBING, TALISMAN } =
  SystemConst.FEATURE_ID;

/** What is good for one thing alone. */
const USED_FOR: Partial<Record<number, FeatureId>> = {
  [FATE_STAR_STONE]: FATE_STAR,
  [GREAT_BREAK_STONE]: HERO_STEP_UP,
  [GREAT_STAR_STONE]: HERO_UP_STAR,
  [MOUNT_HERB]: RIDES,
  [STAR_IRON]: EQUIP_STAR,
  [STAR_PILL]: HERO_UP_STAR,
  [TALISMAN_ELIXIR]: TALISMAN,
  [WEAPON_ORE]: SHENGBING,
};

/** The feature that has to open before all of the items can be used. */
export const awaitedFor = (
  items: readonly number[],
  isOpen: (feature: FeatureId) => boolean,
): FeatureId | undefined => items.map(item => USED_FOR[item]).find(feature => feature && !isOpen(feature));

/** The items that come of a product as soon as it is paid. */
export function itemsOfProduct(read: ReadRow, id: number): number[] {
  const sale = read('XCQJ_REWARD_FIG', id);
  if (sale) return [sale.reward[0]];
  const gift = read('DIRECT_BIG_RECHARGE_FIG', id) ?? read('LOOP_GIFT', id) ?? read('POPUP_GIFT_FIG', id);
  return (gift?.rewards ?? []).map(([item]) => item);
}

/** For what takes something on several days: `days` are done, with today if it `isDone`; no day counts after `end`. */
export function isWithinReach(
  needed: number,
  { days, isDone, now, end }: { days: number; isDone: boolean; now: number; end: number },
): boolean {
  const left = Math.ceil((end - now) / DAY) - Number(isDone);
  return days + left >= needed;
}
