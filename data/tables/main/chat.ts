/** The stickers of the chat. */
import type { Row, TableData } from '../Tables.ts';

export interface StickerRow extends Row {
  /** 1 small, 2 large. */
  type: 1 | 2;
  /** What it says. */
  name: string;
}

declare module '../Tables.ts' {
  interface Tables {
    EMOTICON: StickerRow;
  }
}

const SMALL =
  '微笑,大笑,偷笑,害羞,喜欢,得意,调皮,惊讶,疑惑,思考,无语,流汗,委屈,大哭,生气,抓狂,睡觉,晕倒,害怕,鄙视,飞吻,发财,干杯,再见';
const LARGE = '恭喜,加油,多谢,厉害,来战,求带,稳了,佩服,收徒,告辞,早安,晚安';

/**
 * Ids follow the position in the list, so new names belong at the end; one put in between would
 * shift the ids after it.
 */
const stickers = (names: string, type: 1 | 2, firstId: number) =>
  names.split(',').map((name, i): [number, StickerRow] => [firstId + i, { type, name }]);

/**
 * Small stickers take 1 to 24, large ones 101 to 112; a hundredth small one is the last that fits.
 */
export const tables = {
  EMOTICON: Object.fromEntries([...stickers(SMALL, 1, 1), ...stickers(LARGE, 2, 101)]),
} satisfies TableData;
