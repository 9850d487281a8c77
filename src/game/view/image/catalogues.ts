/** What the gallery holds: a tab for each kind of thing, and the pages of each tab. */

import { game } from '#core/features';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { GameConst } from '#data/const/GameConst';
import { type FeatureId, SystemConst } from '#data/const/SystemConst';
import type { ImageGroup } from './ImageHeroListItemRender.ts';

interface Page {
  readonly name: string;
  readonly groups: readonly ImageGroup[];
  readonly hasNote?: boolean;
}

interface Catalogue {
  readonly name: string;
  readonly feature?: FeatureId;
  /** Made when they are asked for, since the days of the server count. */
  readonly pages: () => readonly Page[];
}

const { FEATURE_ID } = SystemConst;

/** Whole days since the server opened, from which on golden talismans have a page. */
const GOLDEN_DAYS = 60;

const QUALITY_LISTS = ['sec', 'thr', 'fth', 'fiv', 'six'] as const;

const byQuality = (lists: Record<(typeof QUALITY_LISTS)[number], readonly ImageGroup[]>): Page[] =>
  QUALITY_LISTS.map((list, i) => ({ name: GameConst.QUALITY_NAME[i + 2] ?? '', groups: lists[list] }));

export const CATALOGUES: readonly Catalogue[] = [
  {
    name: '英雄',
    pages() {
      const { all, tk, sc, fz, zs, zl } = ConfigUtil.galleryHeroes(true);
      return [
        { name: getText('IMAGE_TAB_QUANBU'), groups: all },
        { name: getText('IMAGE_TAB_RENZU'), groups: tk },
        { name: getText('IMAGE_TAB_XIANZU'), groups: sc },
        { name: getText('IMAGE_TAB_MOZU'), groups: fz },
        { name: getText('IMAGE_TAB_YAOZU'), groups: zs },
        { name: '神族', groups: zl },
      ];
    },
  },
  {
    name: '装备',
    pages: () => [{ name: getText('IMAGE_TAB_QUANBU'), groups: ConfigUtil.galleryItems().all }],
  },
  {
    name: '法宝',
    feature: FEATURE_ID.TALISMAN,
    pages() {
      const lists = ConfigUtil.galleryTab3();
      const days = game().daysSinceOpen - 1;
      const golden = {
        name: getText('IMAGE_JINSE_WUJIANG'),
        groups: lists.seven,
        hasNote: true,
      };
      return [...byQuality(lists), ...(days > GOLDEN_DAYS ? [golden] : [])];
    },
  },
  { name: '命星', feature: FEATURE_ID.FATE_STAR, pages: () => byQuality(ConfigUtil.galleryTab4()) },
];
