/**
 * What a hero's talent does, step by step. Steps are counted from 0: a talent of level 1 has taken the first, one of
 * level 0 sleeps.
 */

import { TextUtil } from '#core/utils/TextUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { HeroConst } from '#data/const/HeroConst';
import type { RowOf } from '#data/tables/Tables';
import type { TextElement } from '#engine';
import { rowAt } from '#game/model/package/rowAt';

const { TALENT_MAX_LEVEL, TALENT_NAME, TALENT_SLOTS } = HeroConst;

export interface TalentEffect {
  name: string;
  des: string;
  /** The hero has reached it. */
  is_act?: boolean;
}

type TalentRow = RowOf<'HERO_SHENGE_FIG'>;

/** All steps that the talent has, each with its number. */
export const talentSteps = (talent: number): [step: number, row: TalentRow][] =>
  Array.from({ length: TALENT_MAX_LEVEL + 1 }, (_, step) => step).flatMap(step => {
    const row = rowAt('HERO_SHENGE_FIG', talent, step);
    return row ? [[step, row]] : [];
  });

/** Each effect keeps its name, also when those before it are still to come. */
export const talentEffects = (row: TalentRow, reached?: boolean): TalentEffect[] =>
  Array.from({ length: TALENT_SLOTS }, (_, i) => i + 1).flatMap(slot => {
    const des = row[`des${slot}`];
    return des
      ? [{ name: TALENT_NAME[slot] ?? '', des, ...(reached !== undefined && { is_act: reached }) }]
      : [];
  });

/** From so many hundredths of a per cent on, bonuses have two digits. */
const TWO_DIGITS = 1000;
/** They keep what follows in line. */
const [WIDE_GAP, GAP] = ['\u2003\u2002', '\u2003'];

/** The bonus of every step on a line; what is reached stands out. */
export function talentLadder(talent: number, level: number): TextElement[] {
  const lines = talentSteps(talent).map(([step, { attrs }]) => {
    const bonus = attrs[0]?.[1] ?? 0;
    const gap = bonus < TWO_DIGITS ? WIDE_GAP : GAP;
    return UIUtil.colorMarkup(`攻击加成 +${Math.floor(bonus / 100)}%${gap}神格 ${step}阶`, level > step);
  });
  return TextUtil.parseRichText(lines.join('\n'));
}
