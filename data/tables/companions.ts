/** Guardian beasts: who stands by the heroes. */
import type { ItemIcon } from '../../art/itemIcons.ts';
import type { Row, TableData } from './Tables.ts';

interface CompanionRow extends Row {
  name: string;
  quality: number;
  /**
   * Typed by the art's own names, so that a misspelt icon does not compile.
   */
  icon: ItemIcon;
}

declare module './Tables.ts' {
  interface Tables {
    GUARD_MONSTER_FIG: CompanionRow;
  }
}

/**
 * The number of a beast is its key; the rows do not repeat it.
 */
export const tables = {
  GUARD_MONSTER_FIG: {
    1: { name: '青龙', quality: 6, icon: 'dragon_soul' },
    2: { name: '白虎', quality: 6, icon: 'tiger_soul' },
    3: { name: '朱雀', quality: 7, icon: 'eagle_soul' },
    4: { name: '玄武', quality: 7, icon: 'tortoise' },
  },
} satisfies TableData;
