/** How much stronger a tap makes the heroes in the buildings of the home base where they study. */

import { house, items } from '#core/features';
import { mostOf } from '#core/utils/mostOf';
import { BuildConst } from '#data/const/BuildConst';
import type { AttrPair, ItemCount } from '#data/tables/Tables';
import { type Gain, powerForAll, worthOfTap } from '../hero/worthOfTap.ts';
import { canRaise } from './barrierToLearn.ts';
import type { FormationItemData } from './FormationItemData.ts';
import type { GongfaDetailData } from './GongfaDetailData.ts';

/**
 * Weighs the power that the next level of a technique or formation adds against its costs and
 * taps. A gain comes as a list of one, or an empty list where the step can't be taken now, so
 * flattening drops what is barred. Nothing is kept between calls: house and items are asked anew
 * each time.
 */
const { ACADEMY, ARCHAEOLOGY } = BuildConst.BUILD_KIND;

type Attrs = readonly AttrPair[];

const gainOf = (now: Attrs, then: Attrs, costs: readonly ItemCount[], taps: number): Gain => ({
  power: powerForAll(then) - powerForAll(now),
  costs,
  taps,
});

/** None where it can't be raised. */
function gainOfTechnique(technique: GongfaDetailData, taps = 1): Gain[] {
  const { attrs, nextAttrs, row } = technique;
  if (!row?.upgradeCost || !nextAttrs || !canRaise(technique)) return [];
  return [gainOf(attrs, nextAttrs, row.upgradeCost, taps)];
}

/** Likewise. */
function gainOfFormation({ nextRow, row }: FormationItemData): Gain[] {
  // The price stands in the current row, the new attributes in the next. Both are read from the
  // rows because the getters of the formation leave out attribute 2.
  if (!row?.cost || !nextRow || !items().hasAllCosts(row.cost)) return [];
  return [gainOf(row.attrs, nextRow.attrs, row.cost, 1)];
}

const worthOf = ([gain]: readonly Gain[]): number => (gain ? worthOfTap(gain) : 0);

export const worthOfTechnique = (technique: GongfaDetailData, taps?: number): number =>
  worthOf(gainOfTechnique(technique, taps));

export const worthOfFormation = (formation: FormationItemData): number => worthOf(gainOfFormation(formation));

const STUDIES: Readonly<Record<number, () => readonly Gain[]>> = {
  // `flatMap` also passes the index, which would land in `taps` if `gainOfTechnique` were handed
  // over bare.
  [ACADEMY]: () =>
    (house().techniqueGroups ?? []).flatMap(({ list }) => list.flatMap(one => gainOfTechnique(one))),
  [ARCHAEOLOGY]: () => (house().formation?.items ?? []).flatMap(gainOfFormation),
};

const openStudies = () =>
  Object.entries(STUDIES)
    .map(([building, gains]) => ({ building: Number(building), gains }))
    .filter(({ building }) => !house().barrierTo(building));

/** All that can be learnt right now. */
export const gainsOfStudies = (): Gain[] => openStudies().flatMap(({ gains }) => gains());

/** The building where a tap brings most; none while nothing can be studied. */
export function mostWorthStudying(): { building: number; worth: number } | undefined {
  // The 0 covers an open building without gains, where `Math.max` alone would give -Infinity; it
  // also lifts losses to 0.
  return mostOf(
    openStudies().map(({ building, gains }) => ({
      building,
      worth: Math.max(0, ...gains().map(gain => worthOfTap(gain))),
    })),
    ({ worth }) => worth,
  );
}
