/** Boards of covered boxes, and rewards on a way. None of these activities is on at present. */
import type { TableData } from '../../Tables.ts';

declare module '../../Tables.ts' {
  interface Tables {
    BLIND_BOX_BASE_FIG: BoxBoardRow;
    BLIND_BOX_FIG: BoxRow;
    /** What lies behind the boards, in groups. */
    BLIND_BOX_BIG_FIG: PositionedRewardRow;
    SKY_LIGHT_FIG: ProgressRow;
  }
  interface BoxBoardRow extends Row {
    activity: number;
    round: number;
    /** Of opening a box. */
    cost: ItemCount;
  }
  interface BoxRow extends Row {
    activity: number;
    round: number;
    /** 1 for those that lie on the board. */
    kind: number;
    index: number;
    rewards: readonly ItemCount[];
  }
  interface PositionedRewardRow extends Row {
    activity: number;
    rewards: readonly ItemCount[];
    position: readonly [group: number, index: number];
    rare: number;
    /** 1: only for those who have paid. */
    pass: number;
  }
  interface ProgressRow extends Row {
    activity: number;
    order: number;
    need: number;
    rewards: readonly ItemCount[];
  }
}

export const tables = {} satisfies TableData;
