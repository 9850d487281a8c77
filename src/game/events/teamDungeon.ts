/** What the dungeon for teams tells. */
declare module '#core/GameMessager' {
  interface Events {
    /** The open teams of a level have come. */
    TEAM_FUBEN_LIST_INFO: [];
    TEAM_FUBEN_ROOM_INFO: [];
    TEAM_FUBEN_BASE_INFO: [];
    TEAM_FUBEN_POWER_CP_PASS_INFO: [];
    TEAM_FUBEN_POWER_PG_RANK_INFO: [];
    /** The player is in no team any more; it was there. */
    TEAM_FUBEN_ROOM_CLOSE: [chapter: number, level: number];
  }
}

export {};
