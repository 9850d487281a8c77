/** The four trials of the universe, which wait anew every day. */
import { CRYSTAL, TALISMAN_ELIXIR, WEAPON_ORE } from '#data/const/items';
import { journeyInsight, numbered } from '../Rows.ts';
import type { ItemCount, Row, TableData } from '../Tables.ts';

interface TrialRow extends Row {
  name: string;
  /** May hold markup. */
  text: string;
  rewards: readonly ItemCount[];
  /** The group that guards it; its boss lends the trial its figure. */
  battleId: number;
  /** Beside the heroes of whoever comes: 1 is their match. */
  strength: number;
  /** So many times the rewards for those who have helped somebody on the same day. */
  helpMultiplier: number;
}

declare module '../Tables.ts' {
  interface Tables {
    UNIVERSE_TRIAL: TrialRow;
  }
}

export const tables = {
  UNIVERSE_TRIAL: numbered(
    (
      [
        ['风之试炼', '风无定形，剑无定势。在乱流散去之前击败守关者。', 25, 202_302],
        ['火之试炼', '焰中有灵，遇怯则盛。唯有步步向前，方能见到火种。', 32, WEAPON_ORE],
        ['雷之试炼', '雷霆每落一次，守关者便强一分。莫要让它等得太久。', 39, TALISMAN_ELIXIR],
        ['心之试炼', '最后一关没有别人。你心里怕的是谁，站在那里的便是谁。', 46, 200_804],
      ] as const
    ).map(([name, text, battleId, item], i) => ({
      name,
      text,
      rewards: [[CRYSTAL, 20 + 10 * i], journeyInsight(120 * (i + 1)), [item, 3 + i]] satisfies ItemCount[],
      battleId,
      strength: 0.9 + 0.063 * i,
      helpMultiplier: 2,
    })),
  ),
} satisfies TableData;
