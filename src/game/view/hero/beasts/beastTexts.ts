/** How windows speak of guardian beasts. */

import { UIUtil } from '#core/utils/UIUtil';
import { ON_PAPER } from '#data/const/colours';
import type { TextElement } from '#engine';
import type { GuardMonsterData } from '#game/model/hero/companions/GuardMonsterData';

const LEVEL = { textColor: ON_PAPER.enough, bold: true };

/** What it has become, and its level. */
export function rankTexts(beast: GuardMonsterData, level = beast.level): TextElement[] {
  const title = beast.levelEntry(level)?.title;
  return title ? [{ text: `${title}　` }, { text: `${level}级`, style: LEVEL }] : [];
}

export const nameTexts = ({ config, quality }: GuardMonsterData): TextElement[] => [
  { text: config?.name ?? '', style: UIUtil.qualityStyle(quality) },
];

export const qualityTexts = (quality: number): TextElement[] => [
  { text: QUALITIES[quality] ?? '', style: UIUtil.qualityStyle(quality) },
];

/** Equipment and fate stars begin below the qualities of items that have a name. */
const QUALITIES: Partial<Record<number, string>> = {
  1: '凡品',
  2: '绿品',
  3: '蓝品',
  4: '紫品',
  5: '橙品',
  6: '红品',
  7: '金品',
};
