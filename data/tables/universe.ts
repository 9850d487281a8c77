/** The world maps, their prize draw, and the trial that leads to them. */
import type { ItemCount, TableData } from './Tables.ts';

declare module './Tables.ts' {
  interface Tables {
    UNIVERSE_OPERATE_FIG: UniverseSettingsRow;
    TREASURE_FIG: DrawRewardRow;
    UNIVERSE_TRIAL: TrialRow;
  }
  /** Row 1 alone. */
  interface UniverseSettingsRow extends Row {
    /** What a talk with another player brings; the other one gets half of it. */
    type3Cost: ItemCount;
  }
  interface DrawRewardRow extends Row {
    drawId: number;
    rewards: readonly ItemCount[];
  }
  interface TrialRow extends Row {
    /** How much stronger help makes the heroes. */
    helpMultiplier: number;
  }
}

export const tables = {
  UNIVERSE_OPERATE_FIG: { 1: { type3Cost: [1003, 600] satisfies ItemCount } },
} satisfies TableData;
