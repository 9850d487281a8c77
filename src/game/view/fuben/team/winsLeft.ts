/** How many victories in the dungeon for teams still bring something today. */

import { carbon } from '#core/features';
import { ON_PAPER } from '#data/const/colours';
import type { TextElement } from '#engine';

const COUNT = { textColor: ON_PAPER.enough, bold: true };
const NOTE = { textColor: ON_PAPER.short };

export const winsLeft = (): TextElement[] => [
  { text: '今日奖励次数 ' },
  { text: String(carbon().progressRecord?.counter ?? 0), style: COUNT },
  { text: '　用完后仍可协助他人', style: NOTE },
];
