/** What the mini games tell. */
import type { ItemCount } from '#data/tables/Tables';
import type { MiniGameBossBattleHeroItem } from '../view/miniGame/boss/MiniGameBossBattleHeroItem.ts';

declare module '#core/GameMessager' {
  interface Events {
    /** A fight or a level is over. */
    MINI_GAME_RESULT: [won: boolean, rewards?: readonly ItemCount[]];
    /** A purse has changed; without an item, what the player has of boosts. */
    MINI_GAME_ITEM_CHANGE: [item?: number, change?: number];
    MINI_GAME_CHANGE_HERO: [hero: number];
    /** A fighter of the boss game was hit. */
    MINI_GAME_BOSS_DAMAGE: [fighter: MiniGameBossBattleHeroItem, amount: number, bySkill: boolean];
  }
}
