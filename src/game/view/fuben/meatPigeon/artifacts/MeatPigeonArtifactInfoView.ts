/** What an artifact of the run does. */
import { BaseView } from '#core/base/BaseView';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { TextUtil } from '#core/utils/TextUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { runIcon } from '../heroes/runHero.ts';

/**
 * Fills a window with one artifact's frame, picture, name, effect and story, all from its config
 * row, once on each opening.
 */
export interface MeatPigeonArtifactInfoView extends Skin<'RogueArtifactInfoSkin'> {}
export class MeatPigeonArtifactInfoView extends BaseView {
  constructor() {
    super();
    this.skinName = 'RogueArtifactInfoSkin';
  }

  override onOpen(artifact: number): void {
    const row = ConfigUtil.getRow('ROUGE_ARTIFACT_FIG', artifact);
    // With an unknown id nothing is written, and the labels and images keep what they had.
    if (!row) return;
    this.frameImg.source = UIUtil.qualityFrame(row.quality);
    this.iconImg.source = runIcon(row.icon);
    this.nameLbl.text = row.name;
    UIUtil.showQuality(this.nameLbl, row.quality);
    // Descriptions carry rich text and need parsing into elements; the story is set as plain text.
    this.textLbl.elements = TextUtil.parseRichText(row.description);
    this.storyLbl.text = row.story;
  }
}
