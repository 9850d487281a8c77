/** How news of the bag are told, by the reason that the server gives for them. Whatever stands in no list is told at once. */
import { CommonConst, type ItemSource } from '#data/const/CommonConst';

const S = CommonConst.ITEM_SOURCE;

/** The reward window opens with them right away. */
export const ANNOUNCED: readonly number[] = [
  S.SOURCE_USE_FRAGEMENT,
  S.SOURCE_MERGE_TALISMAN,
] satisfies ItemSource[];

/** New fate stars are revealed. */
export const REVEALED: readonly number[] = [
  S.SOURCE_RECRUIT_LIEE_ITEM,
  S.SOURCE_RECRUIT_LIEE_GOLD,
  S.SOURCE_RECRUIT_LIEE_GOLD_FIVE,
] satisfies ItemSource[];

/** What heroes put on and take off is no news. */
export const QUIET: readonly number[] = [
  S.SOURCE_MOUNT_HERO_EQUIP,
  S.SOURCE_DEMOUNT_HERO_EQUIP,
  S.SOURCE_MOUNT_HERO_LIFE,
  S.SOURCE_DEMOUNT_HERO_LIFE,
  S.SOURCE_SWAP_HERO_LIFE,
  S.SOURCE_WEAR_TALISMAN,
  S.SOURCE_REMOVE_TALISMAN,
  S.SOURCE_REMOVE_ZHENFU,
] satisfies ItemSource[];

export const LUCK_WHEEL = S.SOURCE_LUCK_WHEEL;
/** Brings one talisman for others. */
export const TALISMAN_EXCHANGE = S.SOURCE_EXCHANGE_TALISMAN;

/** Windows that play something first tell of these gains themselves. */
export const PENDING: readonly number[] = [
  LUCK_WHEEL,
  S.SOURCE_NORTH_REWARD,
  S.SOURCE_WEST_TEAST_REWARD,
  S.SOURCE_MONEY_BOY_DRAW,
  S.SOURCE_HAPPY_TURN_DRAW,
  S.SOURCE_DIVINE_TREE_REWARD,
  S.SOURCE_MAID_TEASE_REWARD,
] satisfies ItemSource[];

/** Of these, only what has been added to a heap counts as news. */
export const ADDED: readonly number[] = [...PENDING, TALISMAN_EXCHANGE, S.SOURCE_WEST_BOX_REWARD];
