/** The search for relics: a shaft that is dug floor by floor. */
import type { Descriptions } from '../Messages.ts';

/** `state` is 0 in progress, 3 reached, 4 taken. */
const task = { taskId: 'int32', state: 'uint8', progress: 'int32' } as const;

/** Of players, `look` and `figureClass` are kind and class of the figure; of guilds, `look` is the flag. */
const leader = {
  roleId: 'int64',
  serverId: 'int32',
  name: 'string',
  value: 'int32',
  look: 'int32',
  figureClass: 'int32',
} as const;

export const relicSearch = {
  /** One, or none while nobody searches. `endTime` is in seconds; with 0 it is over, and only its ranking stays for a day. */
  SC_YJTB_ROLE_INFO: {
    searches: [
      {
        actId: 'int32',
        tickets: 'int32',
        depth: 'int32',
        prizeCounter: 'int32',
        coins: 'int32',
        endTime: 'int32',
        challengeStage: 'int32',
        personalTasks: [task],
        guildTasks: [task],
      },
    ],
  },
  /** So many floors: 1, 10 or 100. */
  CS_YJTB_RECRUIT: { recruitNum: 'int32' },
  SC_YJTB_RECRUIT_INFO: { tickets: 'int32', depth: 'int32', prizeCounter: 'int32', guildTotal: 'int32' },
  /** `taskType` 1: a task of one's own; 2: a whole stage, by its number; 3: a task of the guild. */
  CS_YJTB_GET_TASK_REWARD: { taskType: 'int32', taskId: 'int32' },
  CS_YJTB_RANK: {},
  /** The first three of each board, and the player's own places: 0 for none. */
  SC_YJTB_RANK: {
    actId: 'int32',
    myRank: 'int32',
    guildRank: 'int32',
    guildValue: 'int32',
    players: [leader],
    guilds: [leader],
  },
  CS_YJTB_GET_SHOP: {},
  /** `bought` are rows of `RELIC_SEARCH_SHOP_FIG`. */
  SC_YJTB_SHOP: { shopLevel: 'int32', bought: [{ id: 'int32', count: 'int32' }] },
  CS_YJTB_SHOP_BUY: { buyId: 'int32', buyNum: 'int32' },
  /** `count` is how often the goods were bought in all. */
  SC_YJTB_SHOP_BUY_INFO: { shopLevel: 'int32', coins: 'int32', id: 'int32', count: 'int32' },
} as const satisfies Descriptions;

type RelicSearch = typeof relicSearch;
declare module '../Messages.ts' {
  interface Messages extends RelicSearch {}
}
