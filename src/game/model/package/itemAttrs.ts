/** What equipment, fate stars and talismans give, and what their next level takes: all of it follows from their levels. */
import { HeroConst } from '#core/const/HeroConst';
import { type BagKind, PackageConst } from '#core/const/PackageConst';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';
import type { AttrPair, RowOf } from '#data/tables/Tables';
import { equipmentGains } from '../battle/itemGrowth.ts';
import { type AttrValues, addAttrs, attrsOf } from './attrValues.ts';
import type { BagPropItemData } from './BagPropItemData.ts';
import { castGoldAttrs } from './forging.ts';
import { rowAt } from './rowAt.ts';

const { ATTR, FORGE_OP } = HeroConst;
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

/** Attribute to the one by which gold raises it. */
const BOOSTS: Partial<Record<number, number>> = {
  [ATTR.ATT_P]: ATTR.ATT_P_PER,
  [ATTR.DEF_P]: ATTR.DEF_P_PER,
  [ATTR.DEF_M]: ATTR.DEF_M_PER,
  [ATTR.HP]: ATTR.HP_PER,
};

const raise = (attrs: AttrValues, boosts: readonly AttrPair[]): AttrValues =>
  attrs.map((value, attr) => {
    const boost = boosts.find(([raising]) => raising === BOOSTS[attr])?.[1] ?? 0;
    return value * (1 + boost / 10_000);
  });

function equipmentAttrs(item: BagPropItemData): Computed {
  const { equipInfo, itemId } = item;
  const baseAttrs = attrsOf(item.itemConfig?.attrs);
  const factor = item.isHighEquip() && equipInfo.ascended ? Math.max(1, item.identifyParams[2] ?? 1) : 1;
  const total = baseAttrs.map(value => (value > 0 ? value * factor : value));
  addAttrs(total, equipmentGains(ConfigUtil.getRow, itemId, equipInfo));
  const attrValues = raise(total, castGoldAttrs(itemId, equipInfo.valueOfType(FORGE_OP.CAST_GOLD)));
  return { baseAttrs, attrValues, power: Util.powerOf(total) };
}

// ---- fate stars

function fateStarAttrs({ itemId, equipInfo }: BagPropItemData): Computed {
  const row = ConfigUtil.getRow('LIFE_STAR_FIG', itemId);
  const baseAttrs = attrsOf(row?.attrs);
  addAttrs(baseAttrs, row?.growth, equipInfo.level - 1);
  const attrValues = [...baseAttrs];
  addAttrs(
    attrValues,
    equipInfo.enchantAttrs.map(({ attr }) => [attr.type, attr.value]),
  );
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

function talismanAttrs(item: BagPropItemData): Computed {
  const { itemId, equipInfo, levelRow } = item;
  const row = ConfigUtil.getRow('CIMELIA_FIG', itemId);
  const baseAttrs = attrsOf(row?.attrs);
  addAttrs(baseAttrs, row?.growth, equipInfo.level - 1);
  addAttrs(baseAttrs, row?.refineGrowth, equipInfo.refine);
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
  [BAG_KIND.TYPE_EQUIP]: equipmentAttrs,
  [BAG_KIND.TYPE_FATE_STAR]: fateStarAttrs,
  [BAG_KIND.TYPE_TALISMAN]: talismanAttrs,
};
