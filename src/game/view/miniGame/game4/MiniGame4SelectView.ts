/** Where the player takes another hero onto the lanes. */
import { miniGames } from '#core/features';
import { HeroSelectView } from '../HeroSelectView.ts';

export class MiniGame4SelectView extends HeroSelectView {
  protected override heroIds(): readonly number[] {
    return miniGames().ownedHeroIds();
  }
}
