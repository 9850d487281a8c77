/** Gods and guardian beasts: who stands by the heroes. */
import type { ItemIcon } from '../../art/itemIcons.ts';
import type { Row, TableData } from './Tables.ts';

interface CompanionRow extends Row {
  name: string;
  quality: number;
  icon: ItemIcon;
}

interface GodRow extends CompanionRow {
  god: number;
}

declare module './Tables.ts' {
  interface Tables {
    INCARNATION_FIG: GodRow;
    GUARD_MONSTER_FIG: CompanionRow;
  }
}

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
} satisfies TableData;
