/** The attributes of a hero as popups list them, two in a row. */

import { Util } from '#core/utils/Util';
import { HeroConst } from '#data/const/HeroConst';
import type { AttrValues } from '#rules/growth/attrValues';
import type { AttrCell } from './HeroInfoAttrItemRenderer.ts';

const { ATTR } = HeroConst;

/** Two in a row, after the attack that the hero strikes with. */
const BASE = [ATTR.HP, ATTR.DEF_P, ATTR.DEF_M, ATTR.ENERGY_INIT, ATTR.SPEED];
const ADVANCED = [
  ATTR.HIT_RATE,
  ATTR.DODGE_RATE,
  ATTR.CRIT_RATE,
  ATTR.TENACITY,
  ATTR.DAM,
  ATTR.RES,
  ATTR.SKILL_ADD,
  ATTR.SKILL_RESIST,
  ATTR.CURE_ADD,
  ATTR.ENERGY_RECOVER,
  ATTR.CONTROL,
  ATTR.IMMUNE_CTRL,
];
/** The same for everybody. */
const MOST_ENERGY: AttrCell = { name: '怒气上限', value: '1000' };

function inRows(attrs: AttrValues, ids: readonly number[]): AttrCell[][] {
  const cells = ids.map(id => ({
    name: Util.attrName(id) ?? '',
    value: Util.attrValue2(id, Math.floor(attrs[id] ?? 0)),
  }));
  return cells.flatMap((_, i) => (i % 2 === 0 ? [cells.slice(i, i + 2)] : []));
}

/** With the attack that the hero strikes with. */
export const baseRows = (attrs: AttrValues, attackKind: number | undefined): AttrCell[][] => [
  ...inRows(attrs, [attackKind === 1 ? ATTR.ATT_P : ATTR.ATT_M, ...BASE]),
  [MOST_ENERGY],
];

export const advancedRows = (attrs: AttrValues): AttrCell[][] => inRows(attrs, ADVANCED);
