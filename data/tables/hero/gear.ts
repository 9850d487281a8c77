/**
 * What heroes wear. Pieces of equipment go by rule: a material for each quality, a form for each slot. How divine weapons
 * and mounts grow stands here, too.
 */

import type { GameConst } from '#data/const/GameConst';
import { HeroConst } from '#data/const/HeroConst';
import { HERO } from '#data/const/heroes';
import { COIN, IRON, JADE, MOUNT_HERB, STAR_DUST, TALISMAN_ELIXIR, WEAPON_ORE } from '#data/const/items';
import { JumpConst } from '#data/const/JumpConst';
import { PackageConst } from '#data/const/PackageConst';
import type { ItemIcon } from '../../../art/itemIcons.ts';
import { range, times } from '../Rows.ts';
import type { AttrPair, ItemCount, ItemRow, ParamRow, Row, TableData } from '../Tables.ts';
import { TREASURES, type TreasureKind } from './Treasures.ts';

const { ATTR } = HeroConst;
const { BAG_KIND, ITEM_TYPE } = PackageConst;
const { TYPE } = JumpConst;

interface GearRow extends Row {
  name: string;
  quality: number;
  /** Its place among those of its kind. */
  rank: number;
  attrs: readonly AttrPair[];
  /** Heroes with whom it is in harmony, and what they gain by that. */
  exclusiveHeroes: readonly number[];
  exclusiveAttrs: readonly AttrPair[];
  /** 1 for those that the catalogue of mounts lists. */
  show?: 1;
}

type QualityKey = (typeof GameConst.QUALITY_KEY)[number];
/** Keyed by level, from 0, with columns for each quality. `Cost` is that of the next level. */
type GearLevelRow<Cost> = Row & {
  readonly [Column in `${QualityKey}Attrs`]?: readonly AttrPair[];
} & { readonly [Column in `${QualityKey}Cost`]?: Cost };

/** What the level gives for good once it is reached, if it is one of the milestones of either list. */
type Milestones = {
  readonly [Column in `${QualityKey}${'First' | 'Second'}Milestone`]?: readonly AttrPair[];
};
interface Training {
  /** Most trainings at this level, and the next level that allows more; the last one names itself. */
  trainCap: number;
  capRiseLevel: number;
}
type GearStrengthRow = GearLevelRow<readonly ItemCount[]> & Milestones & Training;

declare module '../Tables.ts' {
  interface Tables {
    ARTIFACT_FIG: GearRow;
    /** What a level adds stands in the order of the thing's own attributes. */
    ARTIFACT_STRENGTH_FIG: GearStrengthRow;
    ARTIFACT_REFINE_FIG: GearLevelRow<readonly ItemCount[]>;
    /** Costs so many more of the same thing. */
    ARTIFACT_STAR_FIG: GearLevelRow<number>;
    MOUNT_FIG: GearRow;
    MOUNT_STRENGTH_FIG: GearStrengthRow;
    MOUNT_REFINE_FIG: GearLevelRow<readonly ItemCount[]>;
    MOUNT_STAR_FIG: GearLevelRow<number>;
  }
}

export const EQUIPMENT_QUALITIES = [3, 4, 5, 6, 7];

const LOWEST_QUALITY = 3;
const MATERIALS = ['青铜', '寒铁', '玄晶', '赤霄', '混沌'];
const FORMS: readonly (readonly [form: string, icon: ItemIcon, base: readonly AttrPair[]])[] = [
  [
    '剑',
    'sword',
    [
      [ATTR.ATT_P, 60],
      [ATTR.ATT_M, 60],
    ],
  ],
  ['佩', 'pendant', [[ATTR.HP, 600]]],
  ['袍', 'robe', [[ATTR.DEF_P, 30]]],
  ['履', 'boots', [[ATTR.DEF_M, 30]]],
];

/** Slots are counted from 1. */
export const equipmentId = (quality: number, slot: number): number => 300_000 + quality * 10 + slot;

const equipment = MATERIALS.flatMap((material, i) =>
  FORMS.map(([form, icon, base], slot): [id: number, row: ItemRow] => {
    const quality = LOWEST_QUALITY + i;
    return [
      equipmentId(quality, slot + 1),
      {
        name: material + form,
        type: ITEM_TYPE.TYPE_EQUIP,
        bagKind: BAG_KIND.TYPE_EQUIP,
        subType: slot + 1,
        quality,
        icon,
        description: `以${material}炼成的${form}`,
        galleryLevel: i + 1,
        attrs: base.map(([attr, value]) => [attr, Math.round(value * 1.6 ** i)]),
        useValues: [20 * 2 ** i],
        remains: [IRON, 10 * 3 ** i],
        resetCost: [JADE, 20],
        sources: [TYPE.ENTER_BATTLE],
      },
    ];
  }),
);

const KINDS = {
  artifact: {
    type: ITEM_TYPE.TYPE_SHENBING,
    bagKind: BAG_KIND.TYPE_SHENBING,
  },
  mount: { type: ITEM_TYPE.TYPE_RIDE, bagKind: BAG_KIND.TYPE_MOUNT },
  fateStar: { type: ITEM_TYPE.TYPE_FATE_STAR, bagKind: BAG_KIND.TYPE_FATE_STAR },
  talisman: {
    type: ITEM_TYPE.TYPE_TALISMAN,
    bagKind: BAG_KIND.TYPE_TALISMAN,
  },
  soul: {
    type: ITEM_TYPE.TYPE_XIANHUN,
    bagKind: BAG_KIND.TYPE_XIANHUN,
    subType: 2,
  },
} as const satisfies Record<TreasureKind, Partial<ItemRow>>;

export type GearKind = TreasureKind;

/** What merchants give for plain ones, what is left of them, and what it costs to begin anew: never what they cost. */
const leftOf = (kind: GearKind, quality: number): Partial<ItemRow> => {
  const rare = 3 ** (quality - 4);
  if (kind === 'artifact' || kind === 'mount') return { price: [COIN, 4000 * rare] };
  if (kind === 'soul') return {};
  const resetCost = [JADE, 20] as const;
  if (kind === 'fateStar') return { price: [STAR_DUST, 5 * quality], resetCost };
  return { remains: [TALISMAN_ELIXIR, 5 * rare], resetCost };
};

/** Rows of the item table. */
export const gear: Readonly<Record<number, ItemRow>> = {
  ...Object.fromEntries(equipment),
  ...Object.fromEntries(
    (Object.keys(KINDS) as GearKind[]).flatMap(kind =>
      TREASURES[kind].map(({ id, name, quality, icon, description }) => [
        id,
        { ...KINDS[kind], name, quality, icon, description, ...leftOf(kind, quality) },
      ]),
    ),
  ),
};

/** Of one kind, from the plainest to the best. */
export const gearOf = (kind: GearKind): number[] => TREASURES[kind].map(({ id }) => id);

// ---- divine weapons and mounts

const MOST = { strength: 100, refine: 20, star: 10 };
const QUALITY_KEYS: readonly QualityKey[] = ['blue', 'purple', 'orange', 'red', 'gold'];

const ARTIFACT_ATTRS: readonly AttrPair[] = [
  [ATTR.ATT_P, 400],
  [ATTR.ATT_M, 400],
  [ATTR.HP, 2000],
];
const MOUNT_ATTRS: readonly AttrPair[] = [
  [ATTR.HP, 10_000],
  [ATTR.DEF_P, 500],
  [ATTR.DEF_M, 500],
];

/** By rank: heroes who are famous for it. */
const BONDS: readonly (readonly number[])[] = [
  [HERO.YANCHIXIA, HERO.YOULI, HERO.BAIZE],
  [HERO.LINGXIAOZI, HERO.CANGWU, HERO.GUSHE],
  [HERO.HONGLING, HERO.MEIYING, HERO.JIUYOU],
];

const own = (kind: GearKind, attrs: readonly AttrPair[]): Record<number, GearRow> =>
  Object.fromEntries(
    TREASURES[kind].map(({ id, name, quality }, i) => {
      const given = times(attrs, 1.5 ** (quality - 5));
      const bond = { exclusiveHeroes: BONDS[i] ?? [], exclusiveAttrs: times(given, 2) };
      return [id, { name, quality, rank: i + 1, attrs: given, ...bond }];
    }),
  );

/** A row for each level; what it gives counts for more the better the thing is. */
function growth<Cost>(
  last: number,
  attrs: readonly AttrPair[],
  share: number,
  cost: (level: number) => Cost,
): Record<number, GearLevelRow<Cost>> {
  const cells = (level: number) =>
    QUALITY_KEYS.flatMap((key, i) => [
      [`${key}Attrs`, times(attrs, share * level * 1.4 ** i)],
      ...(level < last ? [[`${key}Cost`, cost(level)]] : []),
    ]);
  return Object.fromEntries(range(0, last).map(level => [level, Object.fromEntries(cells(level))]));
}

/** Levels that give something for good, by list. */
const MILESTONES = { First: [10, 30, 50, 70, 90], Second: [20, 40, 60, 80, 100] } as const;
/** By quality, from 0: no thing grows further. */
const CAPS = { strength: [0, 0, 0, 40, 50, 60, 80, 100], refine: [0, 0, 0, 8, 10, 12, 16, 20] };

/** Rows of the parameters: milestones of divine weapons and of mounts, then their highest levels and refinements. */
export const gearParameters = {
  1701: { value: MILESTONES.First },
  1702: { value: MILESTONES.Second },
  1703: { value: MILESTONES.First },
  1704: { value: MILESTONES.Second },
  1908: { value: CAPS.strength },
  1909: { value: CAPS.refine },
  1910: { value: CAPS.strength },
  1911: { value: CAPS.refine },
} as const satisfies Record<number, ParamRow>;

/** A training for each level, allowed in steps of ten. */
const TRAINING_STEP = 10;

function strength(attrs: readonly AttrPair[], share: number, item: number): Record<number, GearStrengthRow> {
  const rows = growth(MOST.strength, attrs, share, material(item, 2500));
  const milestones = (level: number): Milestones =>
    Object.fromEntries(
      (['First', 'Second'] as const).flatMap(list =>
        (MILESTONES[list] as readonly number[]).includes(level)
          ? QUALITY_KEYS.map((key, i) => [`${key}${list}Milestone`, times(attrs, share * level * 1.4 ** i)])
          : [],
      ),
    );
  return Object.fromEntries(
    range(0, MOST.strength).map(level => {
      const capRiseLevel = Math.min(MOST.strength, (Math.floor(level / TRAINING_STEP) + 1) * TRAINING_STEP);
      const trainCap = (Math.floor(level / TRAINING_STEP) + 1) * TRAINING_STEP;
      return [level, { ...rows[level], ...milestones(level), trainCap, capRiseLevel }];
    }),
  );
}

const material =
  (item: number, money: number) =>
  (level: number): ItemCount[] => [
    [item, level + 1],
    [COIN, money * (level + 1)],
  ];

export const tables = {
  ARTIFACT_FIG: own('artifact', ARTIFACT_ATTRS),
  ARTIFACT_STRENGTH_FIG: strength(ARTIFACT_ATTRS, 0.08, WEAPON_ORE),
  ARTIFACT_REFINE_FIG: growth(MOST.refine, ARTIFACT_ATTRS, 0.25, material(202_312, 15_000)),
  ARTIFACT_STAR_FIG: growth(MOST.star, ARTIFACT_ATTRS, 2, () => 1),
  MOUNT_FIG: Object.fromEntries(
    Object.entries(own('mount', MOUNT_ATTRS)).map(([id, row]) => [id, { ...row, show: 1 as const }]),
  ),
  MOUNT_STRENGTH_FIG: strength(MOUNT_ATTRS, 0.05, MOUNT_HERB),
  MOUNT_REFINE_FIG: growth(MOST.refine, MOUNT_ATTRS, 0.15, material(202_322, 15_000)),
  MOUNT_STAR_FIG: growth(MOST.star, MOUNT_ATTRS, 2, () => 1),
} satisfies TableData;
