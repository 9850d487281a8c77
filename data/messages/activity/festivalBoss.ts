/** The beasts that come to the fair. */
import type { Descriptions } from '../Messages.ts';

export const festivalBoss = {
  /** `health` is in per cent; `claimed` are boxes, the first being 1. */
  SC_COMBINED_BOSS_INFO: {
    actId: 'int32',
    day: 'int32',
    health: 'int32',
    challenges: 'int32',
    bought: 'int32',
    claimed: ['int32'],
  },
  /** `ownRank` 0: the player has not fought it. */
  SC_COMBINED_BOSS_RANK_INFO: {
    list: [{ rank: 'int32', name: 'string', damage: 'double' }],
    ownRank: 'int32',
    ownDamage: 'double',
  },
  /** What has happened in an activity. */
  SC_TREASURE_LOG: { actId: 'int32' },
  CS_GET_COMBINED_BOSS_REWARD_INFO: { actId: 'int32', day: 'int32', id: 'int32' },
  CS_GET_COMBINED_BOSS_COUNT_INFO: { actId: 'int32', day: 'int32', count: 'int32' },
} as const satisfies Descriptions;

type FestivalBoss = typeof festivalBoss;
declare module '../Messages.ts' {
  interface Messages extends FestivalBoss {}
}
