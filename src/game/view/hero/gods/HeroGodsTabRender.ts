/** A god in the row along the top of the window in which gods grow. */
import { UIUtil } from '#core/utils/UIUtil';
import type { Group } from '#engine';
import type { GodsData } from '#game/model/hero/companions/GodsData';
import { CompanionItem, type CompanionLook } from '../companions/CompanionItem.ts';
import { showGodStars } from './godTexts.ts';

/**
 * Maps a god's data to the look that CompanionItem draws; without a config row the name is empty
 * and the quality 0, and a templeSlot above 0 counts as placed.
 */
export class HeroGodsTabRender extends CompanionItem<GodsData> {
  protected lookOf({ config, level, owned, star, templeSlot }: GodsData): CompanionLook {
    const { icon, name = '', quality = 0 } = config ?? {};
    return {
      name,
      quality,
      level,
      stars: star,
      isOwned: owned,
      isPlaced: templeSlot > 0,
      icon: UIUtil.itemIconPath(icon),
    };
  }

  /**
   * The picture and the number of stars come from the god's own star band.
   */
  protected override drawStars(row: Group): void {
    showGodStars(row, this.data);
  }
}
