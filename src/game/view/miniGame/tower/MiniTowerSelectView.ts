/** Where the player takes another hero into the tower. */
import { miniGames } from '#core/features';
import { HeroSelectView } from '../HeroSelectView.ts';

export class MiniTowerSelectView extends HeroSelectView {
  protected override heroIds(): readonly number[] {
    return miniGames().towerHeroes();
  }
}
