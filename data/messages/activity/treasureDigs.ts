/** Digging for treasures during a festival. */
import type { Descriptions } from '../Messages.ts';

/** `id` is a row of `DIRECT_BIG_RECHARGE_FIG`; `waiting` can be taken now. */
const goods = { id: 'int32', bought: 'int32', waiting: 'int32' } as const;
/** `kind` is one of `ActivityConst.TREASURE_KIND`. */
const group = { kind: 'int32', goods: [goods] } as const;

export const treasureDigs = {
  /** Of each stage, 1 stands for a reward that was taken. `freeAt` is in seconds: then a dig costs nothing. */
  SC_TREASURE_MJ_INFO: { actId: 'int32', count: 'int32', stages: ['int32'], freeAt: 'int32' },
  /** `type` 1 digs once, 2 ten times. */
  CS_TREASURE_MJ_LOTTERY: { act_id: 'int32', type: 'int32' },
  /** Stages count from 1. */
  CS_TREASURE_MJ_GET_REWARD: { act_id: 'int32', reward_id: 'int32' },
  SC_TREASURE_MJ_DIRECT_INFO: { groups: [group] },
  SC_TREASURE_MJ_DIRECT_INFO_UPDATE: group,
  /** Takes goods, by their kind and row. */
  CS_TREASURE_MJ_DIRECT_REWARD: { act_sub_type: 'int32', rank: 'int32' },
} as const satisfies Descriptions;

type TreasureDigs = typeof treasureDigs;
declare module '../Messages.ts' {
  interface Messages extends TreasureDigs {}
}
