/** Attributes, talents and materials of heroes, and the operations on all that they wear. */
import type { ValueOf } from './ValueOf.ts';

export const HeroConst = {
  TALENT_SLOTS: 5,
  TALENT_MAX_LEVEL: 10,
  /** Gives golden equipment experience in forging. */
  HERO_ITEM: 32000,
  /** Materials by hero quality that stand in for spare heroes: for a star, and for a break. */
  QUALITY_ITEMS: [0, 0, 0, 340001, 340002, 340003, 340004],
  QUALITY_ITEMS_2: [0, 0, 0, 350001, 350002, 350003, 350004, 350005],
  /** The four gem sockets as they begin column names of the gem table. */
  GEM_COLUMN: [null, 'attack', 'life', 'physical', 'magic'],
  TALENT_NAME: ['', '天元', '地煞', '玄冥', '赤炎', '长生'],
  TEXT_LIST: ['零阶', '一阶', '二阶', '三阶', '四阶', '五阶', '六阶', '七阶', '八阶'],

  /** 6 to 10 raise 1 to 5 by ten-thousandths. */
  ATTR: {
    ATT_P: 1,
    ATT_M: 2,
    DEF_P: 3,
    DEF_M: 4,
    HP: 5,
    ATT_P_PER: 6,
    ATT_M_PER: 7,
    DEF_P_PER: 8,
    DEF_M_PER: 9,
    HP_PER: 10,
    HIT_RATE: 11,
    DODGE_RATE: 12,
    CRIT_RATE: 13,
    TENACITY: 14,
    DAM: 15,
    RES: 16,
    SKILL_ADD: 17,
    ENERGY_RECOVER: 18,
    ENERGY: 19,
    ENERGY_INIT: 21,
    SKILL_RESIST: 22,
    SKILL_NORAL_ADD: 33,
    SKILL_SP_ADD: 34,
    CURE_ADD: 36,
    CUR_HP: 37,
    IMMUNE_CTRL: 38,
    CONTROL: 39,
    SPEED: 40,
    SPEED_PER: 42,
    DIZZ: 51,
    PARALYSIS: 52,
    FROZEN: 53,
    SILENCE: 54,
    SNEER: 55,
    DISPERSE: 56,
    SUCK_HP: 58,
    HP_REC_BY_HIT: 59,
    BACK_HURT: 60,
    PARRY: 61,
    ABSORB: 62,
    POISON: 64,
    BURN: 65,
    IMMUNE_CTRL_2: 66,
    TARGET_HP_PER: 68,
    BLEED: 69,
    IGNORE_DEF: 70,
  },

  /** Attribute to what each point of it adds to a hero's power. The first counts for both attacks. */
  WORTH: [
    ...([
      [1, 2],
      [3, 1],
      [4, 1],
      [5, 0.05],
      [21, 200],
    ] as const),
    ...([
      [11, 15],
      [12, 15],
      [13, 15],
      [14, 15],
    ] as const),
    ...([
      [15, 30],
      [16, 30],
      [17, 30],
      [22, 30],
    ] as const),
  ],

  GROWTH: { LEVEL: 1, STEP: 2, STAR: 3, WAKE: 4 },
  HUASHEN_OP: {
    HUASHEN_OPEN: 1,
    HUASHEN_LVL: 2,
    HUASHEN_STAR: 3,
    HUASHEN_SUIT: 4,
    HUASHEN_REBORN: 5,
    HUASHEN_SET: 6,
    HUASHEN_ONEKEYLV: 7,
  },
  /** What requests for equipment call one step, all that can be paid, and all that can be paid for several pieces. */
  EQUIP_STEPS: {
    LEVEL: { ONE: 2, ALL: 3, SEVERAL: 4 },
    REFINE: { ONE: 1, ALL: 2, SEVERAL: 4 },
    /** All sockets in the place of one. */
    GEM: { ONE: 2, ALL: 4 },
    STAR: { ONE: 2, ALL: 3 },
  },
  EQUIP_EX_OP: { IDENTIFY: 1, TUOYIN: 2, FUMO: 3, SAVE_FUMO: 4 },
  TOTEM_OP: { UNLOCK: 1, UPGRADE: 2, SKILL: 3, TRAIN: 4 },
  GODS_TAB: { TEMPLE: 1, GUIDE_GODS: 2, ANCIENT_TOWER: 3, BATTLE_GODS: 4, RING_GODS: 5 },
  GEAR_OP: { UPGRADE: 1, REFINE: 2, TRAIN: 3 },
  FIND_KIND: { SQ: 1, ZQ: 2, MD: 3, SP: 4 },
  FORGE_OP: { CAST_GOLD: 1, FORGE_LV: 2, FORGE_EXP: 3, TALISMAN_INLAY: 4 },
} as const;

export type AttrId = ValueOf<typeof HeroConst.ATTR>;
