/** How windows write what has been worked into a piece of equipment. */

import { heroes } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';
import { ON_PAPER } from '#data/const/colours';
import type { AttrPair } from '#data/tables/Tables';
import type { TextElement } from '#engine';
import type { FateStarRefineAttrData } from '#game/model/hero/worn/HeroEquipInfoData';
import type { BagPropItemData } from '#game/model/package/BagPropItemData';
import { rowAt } from '#game/model/package/rowAt';
import type { Growth } from '#rules/growth/equipmentSteps';
import { toldAttrs } from '#rules/growth/wornAttrs';
import type { AttrRange } from '../info/AttrRangeCell.ts';

const TABLES = { level: 'EQUIP_STRENGTH_FIG', refine: 'EQUIP_REFINE_FIG', star: 'EQUIP_CAST_FIG' } as const;

/** What a piece has by one kind of growth at a level. */
export const growthAttrs = (
  piece: BagPropItemData,
  growth: Exclude<Growth, 'gold'>,
  level: number,
): AttrPair[] => toldAttrs(rowAt(TABLES[growth], piece.quality, level)?.[piece.slotColumn]);

const ACTIVE = { textColor: ON_PAPER.enough };
const INACTIVE = { textColor: ON_PAPER.faint };

/** One line for each step of a suit, by how many pieces there are. */
export const stepLines = (
  steps: readonly (readonly [pieces: number, attrs: readonly AttrPair[]])[],
  count: number,
  factor = 1,
): TextElement[] =>
  steps.map(([pieces, attrs], i) => ({
    text: `${i > 0 ? '\n' : ''}${pieces}件　${toldAttrs(attrs)
      .map(([attr, value]) => Util.attrLine(attr, Math.round(value * factor), true))
      .join('　')}`,
    style: count >= pieces ? ACTIVE : INACTIVE,
  }));

/** What an enchantment gives to a hero who wears so many pieces with it. */
export const enchantLines = (id: number, count: number): TextElement[] =>
  stepLines(
    heroes()
      .enchantInfo(id)
      .map(({ attrs, pieces }) => [pieces, attrs]),
    count,
  );

export const enchantName = (id: number): string | undefined => heroes().enchantInfo(id)[0]?.name;

/** Enchantments beside the most that they could be; an attribute of type 0 is an empty line. */
export const enchantRanges = (lines: readonly FateStarRefineAttrData[], width?: number): AttrRange[] =>
  lines
    .map(({ attr }) => attr)
    .filter(({ type }) => toldAttrs([[type, 0]]).length > 0)
    .map(({ type, value }) => {
      const range = [type, value, Math.max(1, heroes().extraAttrFactor(type))] as const;
      return width === undefined ? range : [...range, width];
    });

/** Levels of refinement that give more than the others. */
const REFINE_MILESTONES = [10, 20, 30, 40, 50, 60, 70, 80, 90, 100];

export function refineAdditions(piece: BagPropItemData): { level: number; addition: readonly AttrPair[] }[] {
  const column = `${piece.slotColumn}Addition` as const;
  return REFINE_MILESTONES.map(level => ({
    level,
    addition: ConfigUtil.getRow('EQUIP_REFINE_FIG', `${piece.quality}_${level}`)?.[column] ?? [],
  }));
}
