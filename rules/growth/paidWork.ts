/**
 * What has been paid for the work on a thing that heroes wear. Whoever hands it on, gives it back or tells what would come
 * back asks here. What identifying, imprinting, enchanting and refining souls took never comes back.
 */
import { HeroConst } from '#data/const/HeroConst';
import { PackageConst } from '#data/const/PackageConst';
import { RED } from '#data/const/qualities';
import type { ItemCount } from '#data/tables/Tables';
import { affordableSteps, type StepCost } from './affordableSteps.ts';
import { fateStarStepCost, talismanStepCost } from './charmSteps.ts';
import { gemCost, stepCost } from './equipmentSteps.ts';
import { gearStepCost } from './gearSteps.ts';
import { before, sumCosts } from './growthCosts.ts';
import type { ReadRow } from './heroGrowth.ts';
import { extraOf, GEAR, GEAR_KIND, type GearKind, type Worked } from './itemGrowth.ts';

const { FORGE_OP, HERO_ITEM } = HeroConst;
const { TYPE_EQUIP, TYPE_FATE_STAR, TYPE_RIDE, TYPE_SHENBING, TYPE_TALISMAN, TYPE_XIANHUN } =
  PackageConst.ITEM_TYPE;

/** One of the ways on which a thing grows step by step. */
export interface Way {
  readonly growth: 'level' | 'refine' | 'star' | 'train';
  /** Where it stands when the thing is found. */
  readonly first: number;
  readonly costOf: (read: ReadRow, itemId: number) => StepCost;
}

interface Work {
  readonly ways: readonly Way[];
  /** What else was paid. */
  readonly more?: (read: ReadRow, itemId: number, worked: Worked) => readonly (ItemCount | undefined)[];
}

const equipmentWay = (growth: 'level' | 'refine' | 'star'): Way => ({
  growth,
  first: 0,
  costOf: (read, itemId) => stepCost(read, growth, itemId),
});

/** No thing outgrows the player, so nobody has to ask for the level once more. */
const charmWay = (costFor: typeof fateStarStepCost): Way => ({
  growth: 'level',
  first: 1,
  costOf: (read, itemId) => costFor(read, itemId, Number.POSITIVE_INFINITY),
});

const gearWays = (kind: GearKind): Way[] => [
  ...(['level', 'refine', 'star'] as const).map(
    (growth): Way => ({
      growth,
      first: 0,
      costOf: (read, itemId) => gearStepCost(read, { kind, itemId, level: 0 }, growth),
    }),
  ),
  { growth: 'train', first: 0, costOf: () => () => [[GEAR[kind].training, 1]] },
];

/** The experience of forging comes back as whole items that give it. */
function forgingItems(read: ReadRow, itemId: number, worked: Worked): ItemCount | undefined {
  const levels = before(extraOf(worked, FORGE_OP.FORGE_LV) + 1);
  const exp = levels.reduce(
    (total, level) => total + (read('EQUIP_CAST_ON_OUT_WEEL_FIG', `${itemId}_${level}`)?.exp ?? 0),
    extraOf(worked, FORGE_OP.FORGE_EXP),
  );
  const count = Math.floor(exp / (read('ITEM', HERO_ITEM)?.useValues?.[0] ?? exp));
  return count > 0 ? [HERO_ITEM, count] : undefined;
}

function paidForPiece(read: ReadRow, itemId: number, worked: Worked) {
  const isGolden = (read('ITEM', itemId)?.quality ?? 0) > RED;
  const casts = isGolden ? extraOf(worked, FORGE_OP.CAST_GOLD) : 0;
  return [
    ...worked.gems.flatMap(({ pos, value }) => affordableSteps(gemCost(read, pos), 0, value).costs),
    ...affordableSteps(stepCost(read, 'gold', itemId), 0, casts).costs,
    isGolden ? forgingItems(read, itemId, worked) : undefined,
  ];
}

function fusedInto(_read: ReadRow, _itemId: number, worked: Worked) {
  const fused = extraOf(worked, FORGE_OP.TALISMAN_INLAY);
  return [fused > 0 ? ([fused, 1] as const) : undefined];
}

/** Types of all things that heroes wear. */
export type WornType =
  | typeof TYPE_EQUIP
  | typeof TYPE_FATE_STAR
  | typeof TYPE_RIDE
  | typeof TYPE_SHENBING
  | typeof TYPE_TALISMAN
  | typeof TYPE_XIANHUN;

const WORK: Record<WornType, Work> = {
  [TYPE_EQUIP]: {
    ways: (['level', 'refine', 'star'] as const).map(equipmentWay),
    more: paidForPiece,
  },
  [TYPE_FATE_STAR]: { ways: [charmWay(fateStarStepCost)] },
  [TYPE_TALISMAN]: { ways: [charmWay(talismanStepCost)], more: fusedInto },
  [TYPE_SHENBING]: { ways: gearWays(GEAR_KIND.ARTIFACT) },
  [TYPE_RIDE]: { ways: gearWays(GEAR_KIND.MOUNT) },
  /** They have eaten, and not been paid for. */
  [TYPE_XIANHUN]: { ways: [] },
};

const workOn = (read: ReadRow, itemId: number): Work | undefined =>
  WORK[(read('ITEM', itemId)?.type ?? 0) as WornType];

export const waysOf = (read: ReadRow, itemId: number): readonly Way[] => workOn(read, itemId)?.ways ?? [];

/** For the steps on one way up to where it stands now. */
export const paidOn = (read: ReadRow, itemId: number, { costOf, first }: Way, reached: number) =>
  affordableSteps(costOf(read, itemId), first, reached - first).costs;

export function paidFor(read: ReadRow, itemId: number, worked: Worked): ItemCount[] {
  return sumCosts([
    ...waysOf(read, itemId).flatMap(way => paidOn(read, itemId, way, worked[way.growth])),
    ...(workOn(read, itemId)?.more?.(read, itemId, worked) ?? []),
  ]);
}
