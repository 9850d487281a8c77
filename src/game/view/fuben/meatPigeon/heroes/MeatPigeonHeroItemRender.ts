/** A hero of the run: portrait, stars and bonds. */
import { UIUtil } from '#core/utils/UIUtil';
import { ItemRenderer } from '#engine';
import { showStars } from '#game/view/per/showStars';
import { MeatPigeonJbItemRender } from './MeatPigeonJbItemRender.ts';
import { bondsOf, runHeroRow } from './runHero.ts';

/**
 * Draws a hero's portrait, frame, stars and bonds from the config row of the id in its data. Other
 * cells embed it as a list of one and add their own names and taps.
 */
export interface MeatPigeonHeroItemRender extends Skin<'RogueHeroSkin'>, ItemRenderer<number> {}
export class MeatPigeonHeroItemRender extends ItemRenderer<number> {
  constructor() {
    super();
    this.skinName = 'RogueHeroSkin';
    this.bondList.itemRenderer = MeatPigeonJbItemRender;
  }

  protected override onData(): void {
    const row = runHeroRow(this.data);
    // An unknown id changes nothing, so the cell keeps what it showed before.
    if (!row) return;
    this.frameImg.source = UIUtil.qualityFrame(row.quality);
    this.iconImg.source = UIUtil.iconById(row.hero);
    showStars(this.starGrp, row.star);
    this.bondList.items = bondsOf(row);
  }
}
