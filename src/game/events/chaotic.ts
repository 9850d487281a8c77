/** What the chaotic battle tells. */
import type { FightHeroData } from '../model/hero/FightHeroData.ts';

declare module '#core/GameMessager' {
  interface Events {
    CHAOTIC_DATA_UPDATE: [];
    /** A hero is to come into a team or to leave one; 0 stands for no team. */
    CHAOTIC_HERO_CHOOSE: [hero: FightHeroData, isAdded: boolean, team: number];
    /** Both teams have fought for the chapter. */
    CHAOTIC_BATTLE_WIN: [chapter: number, won: boolean];
  }
}
