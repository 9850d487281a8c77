/** What a divine weapon or a mount gives: by itself, for its levels and its training, for its refinements and its stars. */
import { ConfigUtil } from '#core/utils/ConfigUtil';
import type { AttrPair } from '#data/tables/Tables';
import { qualityKeyOf } from '../battle/heroGrowth.ts';
import { GEAR, GEAR_KIND, type GearKind } from '../battle/itemGrowth.ts';
import { type AttrValues, addAttrs } from './attrValues.ts';
import type { BagPropItemData } from './BagPropItemData.ts';

/** The first five attributes have a boost each, in ten-thousandths, five ids on. */
const BOOSTED = [1, 2, 3, 4, 5];

const boostOf = (attrs: AttrValues, attr: number): number =>
  BOOSTED.includes(attr) ? 1 + (attrs[attr + 5] ?? 0) / 10_000 : 1;

/** Nothing for a thing that the table does not know. */
export function gearAttrs({ itemId, equipInfo }: BagPropItemData, kind: GearKind): AttrValues | null {
  const tables = GEAR[kind];
  const own = ConfigUtil.getRow(tables.own, itemId);
  if (!own?.attrs) return null;
  const given = (step: 'level' | 'refine' | 'star'): readonly AttrPair[] =>
    ConfigUtil.getRow(tables[step], equipInfo[step])?.[`${qualityKeyOf(own.quality)}Attrs`] ?? [];

  // These lists go side by side with the thing's own, whatever attribute they name.
  const raised = given('level');
  const trained = ConfigUtil.getItem(tables.training)?.attrs ?? [];
  const attrs: AttrValues = [];
  for (const [i, [attr, value]] of own.attrs.entries()) {
    const [trains = 0, training = 0] = trained[i] ?? [];
    const more = (raised[i]?.[1] ?? 0) + (trains ? training * equipInfo.train : 0);
    attrs[attr] = (attrs[attr] ?? 0) + value + more;
  }
  addAttrs(attrs, given('refine'));
  for (const attr of BOOSTED) {
    if (attrs[attr]) attrs[attr] = Math.trunc(attrs[attr] * boostOf(attrs, attr));
  }
  for (const [attr, value] of given('star')) {
    const boost = kind === GEAR_KIND.ARTIFACT ? boostOf(attrs, attr) : 1;
    attrs[attr] = (attrs[attr] ?? 0) + Math.floor(value * boost);
  }
  return attrs;
}
