/**
 * Money lies in no bag: the server tells how much of it a role has as properties of the role, and, as it enters, in a field for
 * each, `resource1001` and so on.
 */
import {
  ARROWS,
  BOND,
  BOUND_JADE,
  CLOUD_COIN,
  COIN,
  CRYSTAL,
  GUILD_MERIT,
  HERO_EXP,
  HERO_SOUL,
  HONOUR,
  IRON,
  JADE,
  MERIT,
  POINTS,
  PRESTIGE,
  SPIRIT_POINTS,
  SPIRIT_WATER,
  STAMINA,
  STAR_DUST,
  WAR_ORDERS,
} from './items.ts';
import { PlayerConst } from './PlayerConst.ts';

const { PROPERTY } = PlayerConst;

export const MONEY = {
  [JADE]: PROPERTY.PRO_PLAYER_GOLD,
  [COIN]: PROPERTY.PRO_PLAYER_COIN,
  [BOUND_JADE]: PROPERTY.PRO_PLAYER_GOLD_INNER,
  [HERO_EXP]: PROPERTY.PRO_HERO_EXP,
  [MERIT]: PROPERTY.PRO_PLAYER_FEATS,
  /** The guild's own data tell it to those who enter. */
  [GUILD_MERIT]: PROPERTY.PRO_GUILD_CONTRIBUTE,
  [HERO_SOUL]: PROPERTY.PRO_HERO_SOUL,
  [PRESTIGE]: PROPERTY.PRO_PRESTIGE,
  [IRON]: PROPERTY.PRO_EQUIP_IRON,
  [ARROWS]: PROPERTY.RPO_ARROW,
  [BOND]: PROPERTY.PRO_CROSS_CUR,
  [POINTS]: PROPERTY.PRO_INTEGRAL,
  [STAR_DUST]: PROPERTY.PRO_PLAYER_STARDUST,
  [STAMINA]: PROPERTY.PRO_FORAGE,
  [CLOUD_COIN]: PROPERTY.PRO_CLOUD_COIN,
  [SPIRIT_WATER]: PROPERTY.PRO_PLAYER_LINGYE,
  [SPIRIT_POINTS]: PROPERTY.PRO_PLAYER_LINGLI,
  [HONOUR]: PROPERTY.PRO_PLAYER_HONOR,
  [WAR_ORDERS]: PROPERTY.PRO_PLAYER_WARORDER,
  [CRYSTAL]: PROPERTY.PRO_PLAYER_GUAJIBI,
} as const;
export type Money = keyof typeof MONEY;

export const isMoney = (item: number): item is Money => item in MONEY;
/** Has a field of its own there. */
export const isToldWithRole = (item: number) => isMoney(item) && item !== GUILD_MERIT;
