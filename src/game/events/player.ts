/** What the player's role tells, and those of others. */
import type { ViewId } from '#core/const/ViewConst';
import type { RoleCard } from '../model/PlayerModel.ts';
import type { Reply } from '../model/Reply.ts';

declare module '#core/GameMessager' {
  interface Events {
    /** Something that the player has or is, by its property, and by how much it has grown. */
    PLAYER_DATA_CHANGE: [property?: number, growth?: number];
    /** Without a level it is the player's present one. */
    PLAYER_LEVEL_CHANGE: [level?: number];
    /** Which offers the host allows has changed. */
    IOS_RECHARGE_LEVEL_CHANGE: [];
    /** The price of something is more than the player has. */
    NOT_ENOUGH_MOENY: [];

    /** A role's profile has come. */
    PLAYER_CACHE_DATA_CHANGE: [role: number];
    GET_PLAYER_INFO: [profile: Reply<'SC_OTHER_PLAYER'>['profile']];
    /** What a role looks like, and how many like it. */
    PLAYER_SPECIA_UPDATE: [card: Partial<RoleCard>];
    PLAYER_LIKE_UPDATE: [like: Reply<'SC_UPVOTE_BACK'>];
    SELF_LIKE_UPDATE: [];

    /** Another page of the main screen is wanted. */
    CHANGE_MODULE: [page: ViewId];
    /** Features have opened. */
    FEATURE_STATUS_CHANGE: [];
    /** A step of a guided walk is done. */
    JUMP_TASK_FINISH: [isDone?: true];
    /** Activity buttons may have changed, first of all that of `ActivityConst.ENTRY_INDEX`. */
    ACT_SHOW_HIDE: [entry?: number];

    // what waits to be offered, once the player is free
    AUTO_FIRST_RECHARGE: [];
    AUTO_MONTH_CARD: [];
    AUTO_SPECIAL_GIFT: [gift?: number, waits?: boolean];

    // the home base
    PLAYER_LINGLI_DATA_CHANGE: [growth?: number];
    PLAYER_LINGYE_DATA_CHANGE: [growth?: number];
    PLAYER_SKILLPOINT_DATA_CHANGE: [growth?: number];
    /** `false` where another one is in use. */
    FORMATION_DATA_CHANGE: [isUpgraded?: boolean];

    /** A figure of the guild has changed. */
    UNION_BASE_INFO_CHNAGE: [];
    /** What a price was compared with is settled: buttons of the wheel are alive again. */
    SET_LUCK_BTN_ENABLED: [isEnabled: boolean];
    /** Tasks have moved: those of an update, or the goal of an event, by kind of dungeon. */
    TARGET_INFO_CHANGE: [news?: number | Reply<'SC_TASK_DATA_UPDATE'>];
  }
}
