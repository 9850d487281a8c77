/** What a player can look like. */
import { heroes } from '../hero/heroes.ts';
import { allRound, prop } from '../Rows.ts';
import type { AttrPair, ItemCount, ItemRow, Row, TableData } from '../Tables.ts';
import { outfits } from './Outfits.ts';

const UNLOCKING = { subType: 112 };

/** 1 titles, 2 halos behind the figure, 6 figures, 7 head frames. */
export type LookType = 1 | 2 | 6 | 7;

export interface LookRow extends Row {
  type: LookType;
  name: string;
  quality: number;
  /** For all heroes of whoever has it. */
  attrs?: readonly AttrPair[];
  /** How players come by it. */
  get: string;
  /** What it takes to unlock it. */
  need?: ItemCount;
  /** Titles and halos are listed only with it. */
  shown?: 1;
  /** The picture of a title or of a halo. */
  image?: string;
  scale?: number;
}

declare module '../Tables.ts' {
  interface Tables {
    DECORATE_FIG: LookRow;
  }
}

/** By id: titles below 20,000, halos above. What can be unlocked names its price. */
const DECORATIONS: readonly [id: number, name: string, quality: number, get: string, need?: ItemCount][] = [
  [10001, '初入仙途', 3, '通关第10关获得'],
  [10002, '一方豪侠', 4, '通关第300关获得'],
  [10003, '剑试天下', 5, '竞技场第一名获得'],
  [10004, '名动九霄', 5, '使用名帖激活', [203001, 1]],
  [10005, '降妖伏魔', 6, '镇妖塔第100层获得'],
  [10006, '万仙来朝', 7, '跨服争霸天榜第一名获得，也可使用名帖激活', [203001, 10]],
  [10008, '洞天福主', 6, '使用名帖激活，灵矿产出提升两成', [203001, 5]],
  [20001, '莲华', 4, '累计登录7日获得'],
  [20002, '星河', 6, '累计登录30日获得'],
  [20003, '日轮', 7, '使用灵光珠激活', [203002, 5]],
];

/** By quality: the first ones come to beginners, and the last are dear. */
const WORTH: Readonly<Record<number, number>> = { 3: 3, 4: 10, 5: 30, 6: 80, 7: 200 };

const decoration = ([id, name, quality, get, need]: (typeof DECORATIONS)[number]): LookRow => ({
  type: id < 20_000 ? 1 : 2,
  name,
  quality,
  get,
  ...(need && { need }),
  shown: 1,
  image: `title_${id}_png`,
  scale: 1,
  attrs: allRound(WORTH[quality] ?? 0),
});

const frame = (name: string, quality: number, get: string): LookRow => ({ type: 7, name, quality, get });

/** Rows of the item table: what unlocks titles and halos. */
export const lookItems: Readonly<Record<number, ItemRow>> = {
  203001: prop('名帖', 5, 'name_slip', '用于激活称号', UNLOCKING),
  203002: prop('灵光珠', 6, 'orb', '用于激活光环', UNLOCKING),
};

export const lookGoods = Object.keys(lookItems).map(Number);

export const tables = {
  DECORATE_FIG: {
    ...Object.fromEntries(DECORATIONS.map(row => [row[0], decoration(row)])),
    70001: frame('青竹', 3, '角色达到20级获得'),
    70002: frame('祥云', 4, '角色达到60级获得'),
    70003: frame('流火', 5, '镇妖塔第50层获得'),
    70004: frame('金龙', 6, '竞技场第一名获得'),
    70005: frame('芙蕖', 4, '好友达到十人获得'),
    70006: frame('寒晶', 5, '迷雾仙境第五层获得'),
    70007: frame('紫霄', 6, '跨服争霸天榜前八名获得'),
    70008: frame('星河', 7, '收集全部英雄获得'),
    ...Object.fromEntries(
      outfits.map(({ id, level, name, quality }): [number, LookRow] => [
        id,
        { type: 6, name, quality, get: `角色达到${level}级获得` },
      ]),
    ),
    // Heroes lend their figure to the player who has them.
    ...Object.fromEntries(
      heroes.map(({ id, name, quality }): [number, LookRow] => [
        id,
        { type: 6, name, quality, get: `获得英雄${name}` },
      ]),
    ),
  },
} satisfies TableData;
