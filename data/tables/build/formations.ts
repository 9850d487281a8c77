/** The eight formations of the home base. */
import { HeroConst } from '#data/const/HeroConst';
import { ELIXIRS } from '../main/jumps.ts';
import { allRound, byLevel, growing, keyed, keysOf, prop, range, times } from '../Rows.ts';
import type { AttrPair, ItemCount, ItemRow, Row, TableData } from '../Tables.ts';

interface FormationRow extends Row {
  name: string;
  /** Kinds: 1 the level of the formation building, 2 the stage of the campaign that was won. */
  unlock: readonly (readonly [kind: 1 | 2, value: number])[];
}

interface FormationLevelRow extends Row {
  /** For knowing it, and for using it. */
  attrs: readonly AttrPair[];
  inUseAttrs: readonly AttrPair[];
  levelText: readonly [stage: number, level: number];
  /** Of the next level; none at the last. */
  cost: readonly ItemCount[] | undefined;
}

declare module '../Tables.ts' {
  interface Tables {
    HERO_TACTICAL_FIG: FormationRow;
    /** Keyed by formation and level. */
    HERO_TACTICAL_TRAIN_FIG: FormationLevelRow;
  }
}

const { ATTR } = HeroConst;

const LEVELS = 15;
const LEVELS_OF_STAGE = 5;

export const FLAG = 202_401;
export const formationItems: Readonly<Record<number, ItemRow>> = {
  [FLAG]: prop('阵旗', 4, 'battle_flag', '用于提升阵法', { sources: [ELIXIRS] }),
};

interface Formation extends Omit<FormationRow, 'id'> {
  /** Raised while it is in use, in ten-thousandths a level. */
  strong: readonly AttrPair[];
}

const attack: readonly AttrPair[] = [
  [ATTR.ATT_P_PER, 100],
  [ATTR.ATT_M_PER, 100],
];

const formations: Readonly<Record<number, Formation>> = {
  1: { name: '天覆阵', unlock: [[1, 1]], strong: [[ATTR.HP_PER, 100]] },
  2: { name: '地载阵', unlock: [[1, 3]], strong: [[ATTR.DEF_P_PER, 150]] },
  3: { name: '风扬阵', unlock: [[1, 5]], strong: [[ATTR.DODGE_RATE, 15]] },
  4: { name: '云垂阵', unlock: [[1, 8]], strong: [[ATTR.DEF_M_PER, 150]] },
  5: { name: '龙飞阵', unlock: [[2, 120]], strong: attack },
  6: { name: '虎翼阵', unlock: [[2, 200]], strong: [[ATTR.CRIT_RATE, 15]] },
  7: { name: '鸟翔阵', unlock: [[1, 12]], strong: [[ATTR.HIT_RATE, 15]] },
  8: { name: '蛇蟠阵', unlock: [[1, 16]], strong: [[ATTR.TENACITY, 15]] },
};

export const tables = {
  HERO_TACTICAL_FIG: keyed(formations, ({ name, unlock }) => ({ name, unlock })),
  HERO_TACTICAL_TRAIN_FIG: byLevel(keysOf(formations), range(1, LEVELS), (id, level) => ({
    attrs: times(allRound(2 * (2 + id)), growing(level)),
    inUseAttrs: times(formations[id]?.strong ?? [], level),
    levelText: [Math.ceil(level / LEVELS_OF_STAGE), ((level - 1) % LEVELS_OF_STAGE) + 1] as const,
    cost: level === LEVELS ? undefined : [[FLAG, 12 * level]],
  })),
} satisfies TableData;
