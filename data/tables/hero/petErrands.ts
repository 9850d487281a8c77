/** What the guardian of the spirit animal's garden does for its points, and what that brings. */
import { AWAKENING_LOTUS, FATE_STAR_STONE } from '#data/const/items';
import { journeyCoins, journeyInsight } from '../Rows.ts';
import { worthOf } from '../shop/Worth.ts';
import type { ItemCount, RewardRow, TableData } from '../Tables.ts';
import { PET_FOOD } from './pet.ts';

interface ErrandRow extends RewardRow {
  description: string;
  /** Of the guardian's points. */
  need: number;
}

declare module '../Tables.ts' {
  interface Tables {
    MAID_HOUSEWORK_FIG: ErrandRow;
  }
}

const { BEAD, CHARM, FEATHER, FRUIT } = PET_FOOD;

/** A point is sold for a jade. No errand takes more than the guardian has each morning. */
const errand = (description: string, ...rewards: ItemCount[]): Omit<ErrandRow, 'id'> => ({
  description,
  need: Math.ceil(worthOf(rewards)),
  rewards,
});

export const tables = {
  MAID_HOUSEWORK_FIG: {
    1: errand('巡视灵田，赶走偷食的山雀', [FRUIT, 4]),
    2: errand('为灵鹿梳理鬃毛', [BEAD, 10]),
    3: errand('清扫灵坛前的落叶', [BEAD, 20]),
    4: errand('守护泉眼，引水入渠', [FRUIT, 8]),
    5: errand('护送迷途的小鹿归林', journeyCoins(120)),
    6: errand('点亮林间的石灯', [FEATHER, 3]),
    7: errand('驱散山谷里的瘴气', [CHARM, 3]),
    8: errand('采集崖上的九色花', journeyInsight(180)),
    9: errand('修补灵苑的结界', [FATE_STAR_STONE, 12]),
    10: errand('与山君切磋武艺', [AWAKENING_LOTUS, 2]),
    11: errand('镇守灵脉一夜', [FEATHER, 6]),
    12: errand('寻回失落的灵印', [CHARM, 6]),
  },
} satisfies TableData;
