/** Gods, relics and guardian beasts: who stands by the heroes. */
import type { ItemIcon } from '../../art/itemIcons.ts';
import { PackageConst } from '../../src/core/const/PackageConst.ts';
import type { ItemCount, ItemRow, TableData } from './Tables.ts';

interface CompanionRow {
  id?: number | string;
  name: string;
  quality: number;
  icon: ItemIcon;
}

interface GodRow extends CompanionRow {
  god: number;
}

/** Relics are called and look like what they are made of. */
interface RelicRow {
  id?: number | string;
  name: string;
  quality: number;
  cost: readonly ItemCount[];
}

declare module './Tables.ts' {
  interface Tables {
    INCARNATION_FIG: GodRow;
    GUARD_MONSTER_FIG: CompanionRow;
    DEMON_WEAPON_LIST_FIG: RelicRow;
  }
}

const FIRST_RELIC_ITEM = 360_001;
const relics: readonly (readonly [name: string, quality: number, icon: ItemIcon, text: string])[] = [
  ['上古残卷', 5, 'scroll', '残页上的字迹仍在流转'],
  ['龙皇逆鳞', 6, 'dragon_scale', '触之者，龙皇必怒'],
  ['太初石', 7, 'meteorite', '开天辟地时留下的第一块石头'],
];

/** Rows of the item table: what relics are made of. */
export const relicItems: Readonly<Record<number, ItemRow>> = Object.fromEntries(
  relics.map(([name, quality, icon, description], i): [number, ItemRow] => [
    FIRST_RELIC_ITEM + i,
    {
      ...{ name, quality, icon, description },
      ...{ type: PackageConst.ITEM_TYPE.TYPE_PROP, subType: 27, bagKind: PackageConst.BAG_KIND.TYPE_PROP },
    },
  ]),
);

export const tables = {
  INCARNATION_FIG: {
    1: { god: 1, name: '风伯', quality: 5, icon: 'wind_essence' },
    2: { god: 2, name: '雨师', quality: 6, icon: 'water' },
    3: { god: 3, name: '雷公', quality: 7, icon: 'thunder_essence' },
  },
  GUARD_MONSTER_FIG: {
    1: { name: '青龙', quality: 6, icon: 'dragon_soul' },
    2: { name: '白虎', quality: 6, icon: 'tiger_soul' },
    3: { name: '朱雀', quality: 7, icon: 'eagle_soul' },
    4: { name: '玄武', quality: 7, icon: 'tortoise' },
  },
  DEMON_WEAPON_LIST_FIG: Object.fromEntries(
    relics.map(([name, quality], i) => [i + 1, { name, quality, cost: [[FIRST_RELIC_ITEM + i, 1]] }]),
  ),
} satisfies TableData;
