/** What equipment, fate stars and talismans give, and what their next level takes: all of it follows from their levels. */

import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';
import { type BagKind, PackageConst } from '#data/const/PackageConst';
import type { RowOf } from '#data/tables/Tables';
import { equipmentAttrs, fateStarAttrs, talismanAttrs } from '#rules/growth/wornAttrs';
import type { BagPropItemData } from './BagPropItemData.ts';
import { rowAt } from './rowAt.ts';

const { BAG_KIND } = PackageConst;

/** What there is to say of a talisman's skill: its text, the values in it, and the talisman's quality. */
export interface TalismanSkill {
  des: string;
  buff: number[];
  quality: number;
}

/** What is known of an item once its levels are. */
type Computed = Partial<BagPropItemData>;

// ---- equipment

function equipmentComputed({ itemId, equipInfo }: BagPropItemData): Computed {
  const { base, worked, total } = equipmentAttrs(ConfigUtil.getRow, itemId, equipInfo);
  return { baseAttrs: base, attrValues: total, power: Util.powerOf(worked) };
}

// ---- fate stars

function fateStarComputed({ itemId, equipInfo }: BagPropItemData): Computed {
  const row = ConfigUtil.getRow('LIFE_STAR_FIG', itemId);
  const { base: baseAttrs, total: attrValues } = fateStarAttrs(ConfigUtil.getRow, itemId, equipInfo);
  const isMaxLevel = equipInfo.level >= (row?.maxLevel ?? 0);
  const costs = isMaxLevel
    ? []
    : (rowAt('LIFE_STAR_LVEXP_FIG', row?.group ?? 0, equipInfo.level)?.cost ?? []);
  const [[nextCostItemId, nextCostCount] = [0, 0], [, nextCostCount2] = [0, 0]] = costs;
  return {
    baseAttrs,
    power: Util.powerOf(attrValues),
    attrValues,
    isMaxLevel,
    nextCostItemId,
    nextCostCount,
    nextCostCount2,
  };
}

// ---- talismans

function talismanComputed(item: BagPropItemData): Computed {
  const { itemId, equipInfo, levelRow } = item;
  const row = ConfigUtil.getRow('CIMELIA_FIG', itemId);
  const baseAttrs = talismanAttrs(ConfigUtil.getRow, itemId, equipInfo);
  const talismanSkills = row && talismanSkillsAt(row, levelRow?.star);
  return {
    baseAttrs,
    attrValues: [...baseAttrs],
    power: Util.powerOf([...baseAttrs]),
    isMaxLevel: equipInfo.level >= Util.maxLevelOf(row?.quality ?? 0),
    // On the way to the next one, the skill stays as it is.
    ...(talismanSkills && { talismanSkills }),
  };
}

type Buff = RowOf<'BUFF_FIG'>;

/** What a buff's first effect says at that place. */
const effect = (buff: Buff | undefined, place: number): number | readonly number[] =>
  buff?.param[0]?.[place] ?? 0;
const amount = (buff: Buff | undefined, place: number): number => Number(effect(buff, place));
const buffOf = (id: number) => ConfigUtil.getRow('BUFF_FIG', id);

/** Where the text of a talisman of that type has its values from; most tell the strength of the first effect. */
const VALUES: Partial<Record<number, (buff: Buff) => number[]>> = {
  6: buff => [Math.abs(amount(buff, 2))],
  7: ({ value = 0 }) => [value],
  8: ({ value = 0 }) => [value],
  12: buff => [amount(buffOf(amount(buff, 2)), 1)],
  16: buff => [effect(buffOf(amount(buff, 1)), 1)].flat().map(id => amount(buffOf(id), 1)),
  17: buff => [amount(buffOf(amount(buff, 2)), 1)],
};

export const talismanValues = (type: number, buff: Buff): number[] =>
  VALUES[type]?.(buff) ?? [Math.abs(amount(buff, 1))];

/** What a talisman's skill does once it has reached a star; nothing where that star brings none. */
export function talismanSkillsAt(
  { type, skills, skillText, quality }: RowOf<'CIMELIA_FIG'>,
  star: number | undefined,
): TalismanSkill[] | undefined {
  const skill = skills.filter(([from]) => from === star).at(-1)?.[1];
  const buff = skill === undefined ? undefined : buffOf(skill);
  return buff && [{ des: skillText, buff: talismanValues(type, buff), quality }];
}

/** Other things give nothing by themselves. */
export const ITEM_ATTRS: Partial<Record<BagKind, (item: BagPropItemData) => Computed>> = {
  [BAG_KIND.TYPE_EQUIP]: equipmentComputed,
  [BAG_KIND.TYPE_FATE_STAR]: fateStarComputed,
  [BAG_KIND.TYPE_TALISMAN]: talismanComputed,
};
