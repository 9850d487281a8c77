/**
 * What heroes wear. Pieces of equipment go by rule: a material for each quality, a form for each slot. How divine weapons
 * and mounts grow stands here, too.
 */
import type { GameConst } from '#core/const/GameConst';
import { HeroConst } from '#core/const/HeroConst';
import { PackageConst } from '#core/const/PackageConst';
import type { ItemIcon } from '../../art/itemIcons.ts';
import { range, times } from './Rows.ts';
import type { AttrPair, ItemCount, ItemRow, Row, TableData } from './Tables.ts';

const { ATTR } = HeroConst;
const { BAG_KIND, ITEM_TYPE } = PackageConst;

interface GearRow extends Row {
  name: string;
  quality: number;
  /** Its place among those of its kind. */
  rank: number;
  attrs: readonly AttrPair[];
}

type QualityKey = (typeof GameConst.QUALITY_KEY)[number];
/** Keyed by level, from 0, with columns for each quality. `Cost` is that of the next level. */
type GearLevelRow<Cost> = Row & {
  readonly [Column in `${QualityKey}Attrs`]?: readonly AttrPair[];
} & { readonly [Column in `${QualityKey}Cost`]?: Cost };

declare module './Tables.ts' {
  interface Tables {
    ARTIFACT_FIG: GearRow;
    /** What a level adds stands in the order of the thing's own attributes. */
    ARTIFACT_STRENGTH_FIG: GearLevelRow<readonly ItemCount[]>;
    ARTIFACT_REFINE_FIG: GearLevelRow<readonly ItemCount[]>;
    /** Costs so many more of the same thing. */
    ARTIFACT_STAR_FIG: GearLevelRow<number>;
    MOUNT_FIG: GearRow;
    MOUNT_STRENGTH_FIG: GearLevelRow<readonly ItemCount[]>;
    MOUNT_REFINE_FIG: GearLevelRow<readonly ItemCount[]>;
    MOUNT_STAR_FIG: GearLevelRow<number>;
  }
}

export const EQUIPMENT_QUALITIES = [3, 4, 5, 6, 7];
/** Only pieces of this quality are cast in gold and forged further. */
export const GOLDEN = 7;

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

/** Left of a piece that is melted down. */
const IRON = 1010;
const JADE = 1001;
const COIN = 1002;
const STAR_DUST = 1017;
const TALISMAN_MATERIAL = 201_406;

/** Slots are counted from 1. */
export const equipmentId = (quality: number, slot: number): number => 300_000 + quality * 10 + slot;

const equipment = MATERIALS.flatMap((material, i) =>
  FORMS.map(([form, icon, base], slot): [id: number, row: ItemRow] => {
    const quality = LOWEST_QUALITY + i;
    return [
      equipmentId(quality, slot + 1),
      {
        ...{ name: material + form, type: ITEM_TYPE.TYPE_EQUIP, bagKind: BAG_KIND.TYPE_EQUIP },
        ...{
          subType: slot + 1,
          quality,
          icon,
          description: `以${material}炼成的${form}`,
          galleryLevel: i + 1,
        },
        attrs: base.map(([attr, value]) => [attr, Math.round(value * 1.6 ** i)]),
        ...{ useValues: [20 * 2 ** i], remains: [IRON, 10 * 3 ** i], resetCost: [JADE, 20] },
      },
    ];
  }),
);

const KINDS = {
  artifact: { type: ITEM_TYPE.TYPE_SHENBING, bagKind: BAG_KIND.TYPE_SHENBING },
  mount: { type: ITEM_TYPE.TYPE_RIDE, bagKind: BAG_KIND.TYPE_MOUNT },
  fateStar: { type: ITEM_TYPE.TYPE_FATE_STAR, bagKind: BAG_KIND.TYPE_FATE_STAR },
  talisman: { type: ITEM_TYPE.TYPE_TALISMAN, bagKind: BAG_KIND.TYPE_TALISMAN },
  soul: { type: ITEM_TYPE.TYPE_XIANHUN, bagKind: BAG_KIND.TYPE_XIANHUN, subType: 2 },
} as const;

export type GearKind = keyof typeof KINDS;

const treasures: readonly [GearKind, number, string, number, ItemIcon, string][] = [
  ['artifact', 310001, '裂空戟', 5, 'halberd', '戟锋所指，长空为之裂开'],
  ['artifact', 310002, '焚天叉', 6, 'sword_fire', '取地火炼成，挥动时烈焰焚天'],
  ['artifact', 310003, '青冥剑', 7, 'sword_jade', '剑身如水，照见生死'],
  ['mount', 320001, '踏雪驹', 5, 'horse', '日行千里，踏雪无痕'],
  ['mount', 320002, '赤焰狐', 6, 'fox', '所过之处，草木皆暖'],
  ['mount', 320003, '凌云鹤', 7, 'crane', '乘风而上，一日九霄'],
  ['fateStar', 330001, '天枢', 4, 'star_stone', '北斗第一星'],
  ['fateStar', 330002, '天璇', 5, 'star_stone', '北斗第二星'],
  ['fateStar', 330003, '天玑', 5, 'star_stone', '北斗第三星'],
  ['fateStar', 330004, '天权', 6, 'star_stone', '北斗第四星'],
  ['fateStar', 330005, '玉衡', 6, 'star_stone', '北斗第五星'],
  ['fateStar', 330006, '开阳', 7, 'star_stone', '北斗第六星'],
  ['talisman', 335001, '引魂铃', 4, 'bell', '铃声一响，魂魄归位'],
  ['talisman', 335002, '照妖镜', 5, 'mirror', '照出万物的本相'],
  ['talisman', 335003, '翻天印', 6, 'seal', '落下时有山岳之重'],
  ['talisman', 335004, '玲珑塔', 7, 'pagoda', '塔中自有一方天地'],
  ['soul', 345001, '龙魂', 6, 'soul', '真龙残魂，蕴含无尽战意'],
  ['soul', 345002, '凤魂', 6, 'souls', '涅槃之火凝成的仙魂'],
];

/** What merchants give for plain ones, what is left of them, and what it costs to begin anew. */
const worthOf = (kind: GearKind, quality: number): Partial<ItemRow> => {
  if (kind === 'artifact' || kind === 'mount') return { price: [COIN, 20_000 * quality] };
  if (kind === 'soul') return {};
  const resetCost = [JADE, 20] as const;
  if (kind === 'fateStar') return { price: [STAR_DUST, 5 * quality], resetCost };
  return { remains: [TALISMAN_MATERIAL, 10 * quality], resetCost };
};

/** Rows of the item table. */
export const gear: Readonly<Record<number, ItemRow>> = {
  ...Object.fromEntries(equipment),
  ...Object.fromEntries(
    treasures.map(([kind, id, name, quality, icon, description]) => [
      id,
      { ...KINDS[kind], name, quality, icon, description, ...worthOf(kind, quality) },
    ]),
  ),
};

/** Of one kind, from the plainest to the best. */
export const gearRows = (kind: GearKind) =>
  treasures
    .filter(([itsKind]) => itsKind === kind)
    .map(([, id, name, quality, icon], i) => ({ id, name, quality, icon, rank: i + 1 }));

export const gearOf = (kind: GearKind): number[] => gearRows(kind).map(({ id }) => id);

// ---- divine weapons and mounts

const MOST = { strength: 100, refine: 20, star: 10 };
const QUALITY_KEYS: readonly QualityKey[] = ['blue', 'purple', 'orange', 'red', 'gold'];

const ARTIFACT_ATTRS: readonly AttrPair[] = [
  [ATTR.ATT_P, 120],
  [ATTR.ATT_M, 120],
  [ATTR.HP, 600],
];
const MOUNT_ATTRS: readonly AttrPair[] = [
  [ATTR.HP, 1200],
  [ATTR.DEF_P, 60],
  [ATTR.DEF_M, 60],
];

const own = (kind: GearKind, attrs: readonly AttrPair[]): Record<number, GearRow> =>
  Object.fromEntries(
    gearRows(kind).map(({ id, name, quality, rank }) => [
      id,
      { name, quality, rank, attrs: times(attrs, 1.5 ** (quality - 5)) },
    ]),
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

const material =
  (item: number, money: number) =>
  (level: number): ItemCount[] => [
    [item, level + 1],
    [COIN, money * (level + 1)],
  ];

export const tables = {
  ARTIFACT_FIG: own('artifact', ARTIFACT_ATTRS),
  ARTIFACT_STRENGTH_FIG: growth(MOST.strength, ARTIFACT_ATTRS, 0.1, material(202_311, 1000)),
  ARTIFACT_REFINE_FIG: growth(MOST.refine, ARTIFACT_ATTRS, 0.5, material(202_312, 10_000)),
  ARTIFACT_STAR_FIG: growth(MOST.star, ARTIFACT_ATTRS, 2, () => 1),
  MOUNT_FIG: own('mount', MOUNT_ATTRS),
  MOUNT_STRENGTH_FIG: growth(MOST.strength, MOUNT_ATTRS, 0.1, material(202_321, 1000)),
  MOUNT_REFINE_FIG: growth(MOST.refine, MOUNT_ATTRS, 0.5, material(202_322, 10_000)),
  MOUNT_STAR_FIG: growth(MOST.star, MOUNT_ATTRS, 2, () => 1),
} satisfies TableData;
