/** What a player can look like. */
import { heroes } from './heroes.ts';
import type { AttrPair, ItemCount, TableData } from './Tables.ts';

/** 1 titles, 2 backdrops of the player's card, 6 figures, 7 head frames. */
export type LookType = 1 | 2 | 6 | 7;

interface LookRow {
  id?: number | string;
  type: LookType;
  name: string;
  quality: number;
  attrs?: readonly AttrPair[];
  /** How players come by it. */
  get: string;
  /** What it takes to unlock it. */
  need?: ItemCount;
  /** Titles and backdrops are listed only with it. */
  shown?: 1;
  /** The picture of a title or of a backdrop, without the file type. */
  image?: string;
  scale?: number;
}

declare module './Tables.ts' {
  interface Tables {
    DECORATE_FIG: LookRow;
  }
}

/** Heroes of this quality lend their figure to the player. */
const FAMOUS = 6;

const decoration = (type: 1 | 2, name: string, quality: number, get: string, image: string): LookRow => ({
  ...{ type, name, quality, get, image, shown: 1, scale: 1 },
  attrs: [
    [1, 200 * quality],
    [2, 200 * quality],
    [3, 60 * quality],
    [4, 60 * quality],
    [5, 2000 * quality],
  ],
});

const frame = (name: string, quality: number, get: string): LookRow => ({ type: 7, name, quality, get });

export const tables = {
  DECORATE_FIG: {
    10001: decoration(1, '初入仙途', 3, '通关第10关获得', 'title_10001'),
    10002: decoration(1, '剑试天下', 5, '竞技场第一名获得', 'title_10002'),
    10003: decoration(1, '万仙来朝', 7, '跨服争霸状元获得', 'title_10003'),
    20001: decoration(2, '云海', 4, '开服活动获得', 'backdrop_20001'),
    20002: decoration(2, '星河', 6, '节日活动获得', 'backdrop_20002'),
    70001: frame('青竹', 3, '等级达到20级获得'),
    70002: frame('祥云', 4, '等级达到60级获得'),
    70003: frame('流火', 5, '镇妖塔第100层获得'),
    70004: frame('金龙', 6, '竞技场第一名获得'),
    ...Object.fromEntries(
      heroes
        .filter(({ quality }) => quality >= FAMOUS)
        .map(({ id, name, quality }): [number, LookRow] => [
          id,
          { type: 6, name, quality, get: `获得英雄${name}` },
        ]),
    ),
  },
} satisfies TableData;
