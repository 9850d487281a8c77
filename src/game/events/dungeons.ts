/** What the campaign, the dungeons and their bosses tell. */
import type { Gain } from '../model/package/gainRoutes.ts';
import type { Reply } from '../model/Reply.ts';

declare module '#core/GameMessager' {
  interface Events {
    /** How far the player is, by battle type. */
    DUP_INFO_CHANGED: [battleType: number];
    /** A leaderboard has come: which one, where it is not the one that is open. */
    RANK_DATA_CHANGE: [kind?: number];
    /** There may be something else to do in the dungeons. */
    CARBON_CHECK_SHINE: [];
    /** The state of bosses that players share, or the list of those that the player can fight. */
    BOSS_BATTLE_DATA_CHANGE: [];
    BOSS_DIE_OR_TIME_END: [end: { bossId: number; result: number }];
    /** The boss's health at a frame of the battle. */
    BOSS_BATTLE_SYNC_CURR_HP: [boss: number, frame: number, health: number];
    /** The players have encouraged each other at a frame of the battle. */
    BOSS_BATTLE_GU_WU_RESULT: [boss: number, frame: number];
    /** The boss of the devils' coming has fallen. */
    DEVIL_COMES_BATTLE_END: [boss: number];
    /** The report of an invasion has come. */
    ALIEN_INVASION_RESULT: [report: Reply<'SC_ALIEN_SINGLE_RESULT'>];
    /** Who is in the forbidden land: whether other beasts have come, so that nobody trains the last ones any more. */
    WEST_TRAIN_UPDATE: [areOthers: boolean];
    /** How fond a beast has grown of the player by a training, or only whose land is the highest. */
    WEST_TRAIN_INFO_CHANGE: [gain?: number];
    /** A beast was tamed, and gives these. */
    WEST_TRAIN_MAX_FAVOR: [rewards: readonly Gain[]];
  }
}
