/** How much stronger a tap makes the heroes in the buildings of the home base where they study. */

import { house, items } from '#core/features';
import { mostOf } from '#core/utils/mostOf';
import { BuildConst } from '#data/const/BuildConst';
import type { AttrPair, ItemCount } from '#data/tables/Tables';
import { powerForAll, worthOfTap } from '../hero/worthOfTap.ts';
import { canRaise } from './barrierToLearn.ts';
import type { FormationItemData } from './FormationItemData.ts';
import type { GongfaDetailData } from './GongfaDetailData.ts';

const { ACADEMY, ARCHAEOLOGY } = BuildConst.BUILD_KIND;

type Attrs = readonly AttrPair[];

const gainOf = (now: Attrs, then: Attrs, costs: readonly ItemCount[] | undefined, taps: number): number =>
  costs ? worthOfTap({ power: powerForAll(then) - powerForAll(now), costs, taps }) : 0;

/** Nothing where it can't be raised. */
export function worthOfTechnique(technique: GongfaDetailData, taps = 1): number {
  const { attrs, nextAttrs, row } = technique;
  if (!row || !nextAttrs || !canRaise(technique)) return 0;
  return gainOf(attrs, nextAttrs, row.upgradeCost, taps);
}

/** Likewise. */
export function worthOfFormation({ nextRow, row }: FormationItemData, taps = 1): number {
  if (!row || !nextRow || !items().hasAllCosts(row.cost)) return 0;
  return gainOf(row.attrs, nextRow.attrs, row.cost, taps);
}

const STUDIES: Readonly<Record<number, () => readonly number[]>> = {
  [ACADEMY]: () =>
    (house().techniqueGroups ?? []).flatMap(({ list }) => list.map(one => worthOfTechnique(one))),
  [ARCHAEOLOGY]: () => (house().formation?.items ?? []).map(one => worthOfFormation(one)),
};

/** The building where a tap brings most; none while nothing can be studied. */
export function mostWorthStudying(): { building: number; worth: number } | undefined {
  const open = Object.entries(STUDIES)
    .map(([building, worths]) => ({ building: Number(building), worths }))
    .filter(({ building }) => !house().barrierTo(building));
  return mostOf(
    open.map(({ building, worths }) => ({ building, worth: Math.max(0, ...worths()) })),
    ({ worth }) => worth,
  );
}
