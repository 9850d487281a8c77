/**
 * The four ways on which divine weapons and mounts grow: what each step takes and where the way ends. Windows, red dots
 * and the server ask here.
 */
import type { ValueOf } from '#data/const/ValueOf';
import type { AttrPair, ItemCount } from '#data/tables/Tables';
import { parameter } from '../parameters.ts';
import type { StepCost } from './affordableSteps.ts';
import { qualityKeyOf, type ReadRow } from './heroGrowth.ts';
import { GEAR, GEAR_KIND, type GearKind } from './itemGrowth.ts';

export type GearStep = 'level' | 'refine' | 'star' | 'train';

/** What is asked of the server; with those for growth the id tells how many steps. */
export const GEAR_ACT = { WEAR: 1, LEVEL: 2, REFINE: 3, TRAIN: 4, STAR: 5, TAKE_OFF: 6 } as const;
export type GearAct = ValueOf<typeof GEAR_ACT>;

/** Rows of the parameters: the highest level and refinement by quality, and the levels that give something for good. */
const PARAMETERS = {
  [GEAR_KIND.ARTIFACT]: { level: 1908, refine: 1909, milestones: { First: 1701, Second: 1702 } },
  [GEAR_KIND.MOUNT]: { level: 1910, refine: 1911, milestones: { First: 1703, Second: 1704 } },
} as const;

export const gearCap = (read: ReadRow, kind: GearKind, step: 'level' | 'refine', quality: number): number =>
  parameter(read, PARAMETERS[kind][step])[quality] ?? 0;

interface Gear {
  readonly kind: GearKind;
  readonly itemId: number;
  /** The higher it is, the more the thing can be trained. */
  readonly level: number;
}

export function gearStepCost(read: ReadRow, { itemId, kind, level }: Gear, step: GearStep): StepCost {
  const tables = GEAR[kind];
  const quality = read('ITEM', itemId)?.quality ?? 0;
  const column = `${qualityKeyOf(quality)}Cost` as const;
  if (step === 'train') {
    const cap = read(tables.level, level)?.trainCap ?? 0;
    return from => (from < cap ? [[tables.training, 1]] : undefined);
  }
  if (step === 'star') {
    return from => {
      const copies = read(tables.star, from)?.[column];
      return copies === undefined ? undefined : [[itemId, copies] satisfies ItemCount];
    };
  }
  const cap = gearCap(read, kind, step, quality);
  return from => (from < cap ? read(tables[step], from)?.[column] : undefined);
}

export interface TrainingCap {
  /** Most trainings now. */
  readonly now: number;
  /** The next level that allows more, and how many. */
  readonly riseLevel: number;
  readonly next: number;
  /** At the end of all levels that the thing can reach. */
  readonly highest: number;
}

export function trainingCap(read: ReadRow, kind: GearKind, quality: number, level: number): TrainingCap {
  const rowAt = (at: number) => read(GEAR[kind].level, at);
  const { trainCap: now = 0, capRiseLevel: riseLevel = 0 } = rowAt(level) ?? {};
  const last = Math.max(level, gearCap(read, kind, 'level', quality));
  return {
    now,
    riseLevel,
    next: rowAt(riseLevel)?.trainCap ?? 0,
    highest: rowAt(last)?.trainCap ?? now,
  };
}

export interface Milestone {
  readonly level: number;
  readonly attrs: readonly AttrPair[];
}

/** Of one of the two lists, in the order of the levels; only those that things of this quality can reach. */
export function milestonesOf(
  read: ReadRow,
  kind: GearKind,
  quality: number,
  list: 'First' | 'Second',
): Milestone[] {
  const column = `${qualityKeyOf(quality)}${list}Milestone` as const;
  const cap = gearCap(read, kind, 'level', quality);
  const levels = parameter(read, PARAMETERS[kind].milestones[list]).filter(level => level <= cap);
  return levels.map(level => ({ level, attrs: read(GEAR[kind].level, level)?.[column] ?? [] }));
}

/** `transformId` is the shape that it has taken, if any. */
type Wearer = Readonly<Record<'configId' | 'transformId', number>>;

/** As whom of these heroes the wearer counts; -1 when it is none of them. */
export function bondOf(read: ReadRow, heroes: readonly number[], { configId, transformId }: Wearer): number {
  const shape = read('HERO_HUASHEN', transformId)?.hero;
  return heroes.findIndex(id => id === configId || id === shape);
}

/** What a hero gains by wearing it beyond the thing's own attributes: the milestones behind it, and their harmony. */
export function gearBonuses(read: ReadRow, { itemId, kind, level }: Gear, hero: Wearer): AttrPair[] {
  const { exclusiveAttrs = [], exclusiveHeroes = [], quality = 0 } = read(GEAR[kind].own, itemId) ?? {};
  const reached = (['First', 'Second'] as const).flatMap(list =>
    milestonesOf(read, kind, quality, list).filter(milestone => milestone.level <= level),
  );
  return [
    ...reached.flatMap(({ attrs }) => attrs),
    ...(bondOf(read, exclusiveHeroes, hero) < 0 ? [] : exclusiveAttrs),
  ];
}
