/** What the maps tell on which players of many servers meet, and the great events around them. */
import type { Reply } from '../model/Reply.ts';

declare module '#core/GameMessager' {
  interface Events {
    /** The player is on another world map, or its information has come anew; the map before, 0 for none. */
    ARENA_CHALLENGE_TIMES: [previousMap?: number];
    /** Who is on the map, by the kind of the news. */
    UNIVERSE_PLAYER_UPDATE: [type: number];
    ALIEN_PLAYER_STATE_UPDATE: [units: Reply<'SC_INVASION_PLAYER_UPDATE'>['units']];
    DEVIL_PLAYER_UPDATE: [type: number];
    DEVIL_PALACE_FIND_DATA: [found: Reply<'SC_UNIVERSE_FINDINFO'>];

    /** To a point of the ground, and there a battle against this target. */
    DEVIL_PALACE_FIGHT: [
      point: { readonly x: number; readonly y: number },
      target: number,
      battleType: number,
    ];
    /** A monster was chosen; 0 for none. */
    DEVIL_PALACE_TOUCH: [monster: number];
    DEVIL_PALACE_OTHERS_MOVE: [moves: Reply<'SC_MAP_OTHER_MOVE'>['moves']];
    DEVIL_PALACE_OTHERS_ENTER_DATA: [unit: Reply<'SC_MAP_OTHER_ENTER'>['unit']];
    DEVIL_PALACE_OTHERS_LEAVE_DATA: [role: number];
    DEVIL_PALACE_OTHERS_UPDATE_DATA: [change: Reply<'SC_MAP_OTHER_UPDATE'>];
    DEVIL_PALACE_RANK_DATA: [ranks: Reply<'SC_PALACE_RANK_INFO'>];
    DEVIL_PALACE_BOX_RANK_DATA: [holders: Reply<'SC_PALACE_BOX_RANK_INFO'>];

    DEVIL_COMES_RANK_UPDATE: [ranks: Reply<'SC_DEVIL_COMES_RANK'>];

    PLANES_INFO_UPDATE: [plane: Reply<'SC_PLANES_INFO'>];
    ALIEN_RANK_UPDATE: [ranks: Reply<'SC_ALIEN_CROSS_RANK'>];
    ALIEN_INVASION_LOGS_UPDATE: [logs: Reply<'SC_ALIEN_LOGS'>];
    INVASION_OFFCIAL_INFO: [centre: Reply<'SC_YJRQ_OFFICIAL_POWER'>];
  }
}
