/** How many victories in the dungeon for teams still bring something today. */
import { carbon } from '#core/features';
import type { TextElement } from '#engine';

const COUNT = { textColor: 0x14703f, bold: true };
const NOTE = { textColor: 0xb3261a };

export const winsLeft = (): TextElement[] => [
  { text: '今日奖励次数 ' },
  { text: String(carbon().progressRecord?.counter ?? 0), style: COUNT },
  { text: '　用完后仍可协助他人', style: NOTE },
];
