/** Where the client keeps things on the device: one record, parted into what belongs to the device and to a role. */
import type { ValueOf } from '#data/const/ValueOf';

export const LocalDataConst = {
  /** The local-storage entry of the whole record. */
  STORE_KEY: 'gameData',

  GLOBAL: {
    /** The account of the last successful login; empty until there was one. */
    LAST_USER: 'lastUser',
  },

  /** How lists and records look says `keptShapes.ts`. */
  ROLE: {
    TEST: 'TEST',
    CHAT_FRIEND_TIME: 'CHAT_FRIEND_TIME',
    CHAT_WORLD_TIME: 'CHAT_WORLD_TIME',
    CHAT_UNION_TIME: 'CHAT_UNION_TIME',
    CHAT_CROSS_TIME: 'CHAT_CROSS_TIME',
    CHAT_UNIVERSE_TIME: 'CHAT_UNIVERSE_TIME',
    CHAT_SYSTEM_INFO: 'CHAT_SYSTEM_INFO',
    CHAT_ACT_TIME: 'CHAT_ACT_TIME',
    ACT_TIPS_TIME: 'ACT_TIPS_TIME',
    CHAT_FRIENDS_LIST: 'CHAT_FRIENDS_LIST',
    ACT_DAILY_TIPS: 'ACT_DAILY_TIPS',
    RECRUIT_LIMIT: 'RECRUIT_LIMIT',
    MINI_GAME: 'MINI_GAME',
    CHK_SELECTED: 'CHK_SELECTED',
    CHAOTIC_FORMATION: 'CHAOTIC_FORMATION',
    RECRUIT_WISH_TIPS: 'RECRUIT_WISH_TIPS',
    SIGN_DAILY_TIPS: 'SIGN_DAILY_TIPS',
    FIRST_MINI_GAME: 'FIRST_MINI_GAME',
    ARENA_CROSS_ZAN_TIME: 'ARENA_CROSS_ZAN_TIME',
    SMASH_EGGS: 'SMASH_EGGS',
    SMASH_EGGS_REWARD: 'SMASH_EGGS_REWARD',
    RECRUIT_SKIP_ANIM: 'RECRUIT_SKIP_ANIM',
    TT_SIDEBAR_REWARD: 'TT_SIDEBAR_REWARD',
    NEW_YEAR_BUY_RED: 'NEW_YEAR_BUY_RED',
    MEAT_FORMATION_HERO: 'MEAT_FORMATION_HERO',
    MJ_EXCHANGE_NOT_TIPS: 'MJ_EXCHANGE_NOT_TIPS',
    SP_GIFT_NEW_IDS: 'SP_GIFT_NEW_IDS',
    TZ_PLAT_SHOW_IDS: 'TZ_PLAT_SHOW_IDS',
    GD_FISH_SET: 'GD_FISH_SET',
    GARDEN_INFO: 'GARDEN_INFO',
    /** Whether the dungeons' tab was last left for the universe. */
    UNIVERSE_MARK: 'UNIVERSE_MARK',
    UNSEEN_BATTLE_END: 'UNSEEN_BATTLE_END',
    /** The player has seen that a festival doubles what his heroes earn, and doesn't know yet that it is over. */
    EARNS_DOUBLE: 'EARNS_DOUBLE',
  },

  /** Check boxes whose state is remembered under `ROLE.CHK_SELECTED`. */
  CHECK_FIELD: { EXPLOIT_COIN: 'exploitCoin', GODS_REPLACE_SELECTED: 'godsReplace' },
} as const;

export type GlobalDataKey = ValueOf<typeof LocalDataConst.GLOBAL>;
export type RoleDataKey = keyof typeof LocalDataConst.ROLE;
