/** The chapters of the main-line tasks. */
import { COIN, JADE, RECRUIT_TICKET } from '#data/const/items';
import type { ItemCount, TableData } from '../Tables.ts';

/**
 * Merges into the interfaces of `Tables.ts`, which is why `Row` can be used here without an
 * import.
 */
declare module '../Tables.ts' {
  interface Tables {
    TASK_STAGE_FIG: ChapterRow;
  }
  /** Keyed by chapter. */
  interface ChapterRow extends Row {
    name: string;
    rewards: readonly ItemCount[];
    /** In the chest that waits beyond the chapter, if one does. A hero stands first. */
    chest?: readonly ItemCount[];
  }
}

/**
 * The position gives the chapter number, so inserting or moving a name shifts the rewards and
 * chests of those after it.
 */
const NAMES = [
  '初入仙途',
  '青石除妖',
  '落霞问剑',
  '听松悟道',
  '白鹭寻踪',
  '蓬莱渡海',
  '云梦探泽',
  '赤焰炼心',
  '寒星映月',
  '竹海听风',
  '鸣沙逐日',
  '流云登天',
  '幽冥问道',
  '天机初现',
  '星河垂野',
  '太虚神游',
  '万法归宗',
  '紫府观心',
  '九霄云渡',
];
/** 白泽, 红绫, 姑射 and 九幽. */
const HEROES = [54_010, 55_006, 55_013, 55_019] as const;

const CHESTS: Record<number, readonly ItemCount[]> = {
  3: [
    [HEROES[0], 1],
    [JADE, 100],
    [RECRUIT_TICKET, 6],
  ],
  7: [
    [HEROES[1], 1],
    [JADE, 100],
    [RECRUIT_TICKET, 13],
    [COIN, 200_000],
  ],
  14: [
    [HEROES[2], 1],
    [JADE, 100],
    [RECRUIT_TICKET, 25],
    [COIN, 1_000_000],
  ],
  19: [
    [HEROES[3], 1],
    [JADE, 100],
    [RECRUIT_TICKET, 32],
    [COIN, 1_500_000],
  ],
};

export const tables = {
  TASK_STAGE_FIG: Object.fromEntries(
    NAMES.map((name, i) => {
      const chapter = i + 1;
      // Halves round up: chapter 1 gives 10,000 coins and 1 + 1 = 2 tickets, chapter 2 also 2
      // tickets, chapter 3 gives 1 + 2 = 3.
      const rewards: ItemCount[] = [
        [JADE, 20],
        [COIN, 10_000 * chapter],
        [RECRUIT_TICKET, 1 + Math.round(0.5 * chapter)],
      ];
      const chest = CHESTS[chapter];
      // Spreading undefined adds nothing, so a chapter without a chest has no `chest` key at all.
      return [chapter, { name, rewards, ...(chest && { chest }) }];
    }),
  ),
} satisfies TableData;
