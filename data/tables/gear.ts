/** What heroes wear. Pieces of equipment go by rule: a material for each quality, a form for each slot. */
import type { ItemIcon } from '../../art/itemIcons.ts';
import { PackageConst } from '../../src/core/const/PackageConst.ts';
import type { ItemRow, TableData } from './Tables.ts';

const { BAG_KIND, ITEM_TYPE } = PackageConst;

interface ArtifactRow {
  id?: number | string;
  name: string;
  quality: number;
  /** Its place among those of its quality. */
  rank: number;
}

declare module './Tables.ts' {
  interface Tables {
    ARTIFACT_FIG: ArtifactRow;
  }
}

const LOWEST_QUALITY = 3;
const MATERIALS = ['青铜', '寒铁', '玄晶', '赤霄', '混沌'];
const FORMS: readonly (readonly [form: string, icon: ItemIcon])[] = [
  ['剑', 'sword'],
  ['佩', 'pendant'],
  ['袍', 'robe'],
  ['履', 'boots'],
];

/** Slots are counted from 1. */
export const equipmentId = (quality: number, slot: number): number => 300_000 + quality * 10 + slot;

const equipment = MATERIALS.flatMap((material, i) =>
  FORMS.map(([form, icon], slot): [id: number, row: ItemRow] => {
    const quality = LOWEST_QUALITY + i;
    const [type, bagKind] = [ITEM_TYPE.TYPE_EQUIP, BAG_KIND.TYPE_EQUIP];
    const description = `以${material}炼成的${form}`;
    const row = { name: material + form, type, bagKind, subType: slot + 1, quality, icon, description };
    return [equipmentId(quality, slot + 1), { ...row, galleryLevel: i + 1 }];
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

/** Rows of the item table. */
export const gear: Readonly<Record<number, ItemRow>> = {
  ...Object.fromEntries(equipment),
  ...Object.fromEntries(
    treasures.map(([kind, id, name, quality, icon, description]) => [
      id,
      { ...KINDS[kind], name, quality, icon, description },
    ]),
  ),
};

/** From the plainest to the best. */
export const gearOf = (kind: GearKind): number[] =>
  treasures.filter(([itsKind]) => itsKind === kind).map(([, id]) => id);

const shown = (kind: GearKind) =>
  Object.fromEntries(
    treasures
      .filter(([itsKind]) => itsKind === kind)
      .map(([, id, name, quality]) => [id, { name, quality, show: 1 as const }]),
  );

export const tables = {
  CIMELIA_FIG: shown('talisman'),
  LIFE_STAR_FIG: shown('fateStar'),
  ARTIFACT_FIG: Object.fromEntries(
    treasures
      .filter(([kind]) => kind === 'artifact')
      .map(([, id, name, quality], i) => [id, { name, quality, rank: i + 1 }]),
  ),
} satisfies TableData;
