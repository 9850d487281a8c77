/** The stages of the campaign. */
import type { TableData } from './Tables.ts';

declare module './Tables.ts' {
  interface Tables {
    CAMPAIGN_FIG: StageRow;
  }
  interface StageRow {
    id?: number | string;
    /** Where the heroes fight. */
    place: string;
  }
}

/**
 * The order decides the stage numbers, so a place put in between moves all later ones by thirty.
 */
const PLACES = [
  ...['青石镇', '落霞坡', '听松涧', '白鹭洲', '蓬莱渡口', '云梦泽', '赤焰谷', '寒星湖', '万竹林', '鸣沙山'],
  ...['流云栈道', '幽冥古道', '天机阁', '玉虚峰', '忘川河畔', '不周山', '瑶池', '归墟', '南天门', '凌霄宝殿'],
];
const STAGES_OF_PLACE = 30;

/**
 * Keys run on from 1 without a gap: the second place (i = 1) starts at 30 + 0 + 1 = 31.
 */
export const tables = {
  CAMPAIGN_FIG: Object.fromEntries(
    PLACES.flatMap((place, i) =>
      Array.from({ length: STAGES_OF_PLACE }, (_, stage) => [i * STAGES_OF_PLACE + stage + 1, { place }]),
    ),
  ),
} satisfies TableData;
