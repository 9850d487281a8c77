/** Gods, relics and guardian beasts: who stands by the heroes. */
import type { TableData } from './Tables.ts';

interface CompanionRow {
  id?: number | string;
  name: string;
  quality: number;
}

declare module './Tables.ts' {
  interface Tables {
    INCARNATION_FIG: GodRow;
    GUARD_MONSTER_FIG: CompanionRow;
    DEMON_WEAPON_LIST_FIG: CompanionRow;
  }
  interface GodRow extends CompanionRow {
    god: number;
  }
}

export const tables = {
  INCARNATION_FIG: {
    1: { god: 1, name: '风伯', quality: 5 },
    2: { god: 2, name: '雨师', quality: 6 },
    3: { god: 3, name: '雷公', quality: 7 },
  },
  GUARD_MONSTER_FIG: {
    1: { name: '青龙', quality: 6 },
    2: { name: '白虎', quality: 6 },
    3: { name: '朱雀', quality: 7 },
    4: { name: '玄武', quality: 7 },
  },
  /** Relics. */
  DEMON_WEAPON_LIST_FIG: {
    1: { name: '上古残卷', quality: 5 },
    2: { name: '龙皇逆鳞', quality: 6 },
    3: { name: '太初石', quality: 7 },
  },
} satisfies TableData;
