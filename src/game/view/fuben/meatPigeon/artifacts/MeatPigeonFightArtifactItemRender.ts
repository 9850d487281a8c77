/** The picture of an artifact. */
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { ItemRenderer } from '#engine';
import { runIcon } from '../heroes/runHero.ts';

/**
 * Draws the frame and icon of an artifact whose id is the cell's data, and opens the info window
 * on a tap. It serves both the offer and the list of owned artifacts.
 */
export interface MeatPigeonFightArtifactItemRender
  extends Skin<'RogueArtifactIconSkin'>,
    ItemRenderer<number> {}
export class MeatPigeonFightArtifactItemRender extends ItemRenderer<number> {
  constructor() {
    super();
    this.skinName = 'RogueArtifactIconSkin';
    UIUtil.onTap(this, () => GameGlobal.viewer.show('MEAT_PIGEON_ARTIFACT_INFO_VIEW', this.data));
  }

  protected override onData(): void {
    const { icon = '', quality = 0 } = ConfigUtil.getRow('ROUGE_ARTIFACT_FIG', this.data) ?? {};
    this.frameImg.source = UIUtil.qualityFrame(quality);
    // Without a row the icon is empty, and runIcon is left out.
    this.iconImg.source = icon && runIcon(icon);
  }
}
