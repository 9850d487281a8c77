/** An artifact of the run, in lists. A tap tells more about it. */
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { TextUtil } from '#core/utils/TextUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { ItemRenderer } from '#engine';
import { runIcon } from '../heroes/runHero.ts';

/**
 * Draws an artifact cell from either a bare id or an id with isHave. The artifact getter levels
 * the two forms, so drawing and tap both go through it instead of reading the data themselves.
 */
interface ShownArtifact {
  readonly id: number;
  readonly isHave: boolean;
}

const LONGEST_NAME = 6;

export interface MeatPigeonArtifactItemRender
  extends Skin<'RogueArtifactSkin'>,
    ItemRenderer<number | ShownArtifact> {}
export class MeatPigeonArtifactItemRender extends ItemRenderer<number | ShownArtifact> {
  constructor() {
    super();
    this.skinName = 'RogueArtifactSkin';
    UIUtil.onTap(this, () => GameGlobal.viewer.show('MEAT_PIGEON_ARTIFACT_INFO_VIEW', this.artifact));
  }

  get artifact(): number {
    return typeof this.data === 'number' ? this.data : this.data.id;
  }

  protected override onData(): void {
    const {
      icon = '',
      name = '',
      quality = 0,
    } = ConfigUtil.getRow('ROUGE_ARTIFACT_FIG', this.artifact) ?? {};
    this.mainGrp.frameImg.source = UIUtil.qualityFrame(quality);
    // An empty icon stays empty and is not turned into a path by runIcon.
    this.mainGrp.iconImg.source = icon && runIcon(icon);
    this.nameLbl.text = TextUtil.beginning(name, LONGEST_NAME);
    UIUtil.showQuality(this.nameLbl, quality);
    // Only an entry that says isHave is false turns grey; a bare id is drawn in full colour.
    UIUtil.setGray(this.mainGrp, typeof this.data !== 'number' && !this.data.isHave);
    // A cell can be given another artifact, so each drawing drops the mark; whoever wants one sets
    // it after the items.
    this.setSelected(false);
  }

  setSelected(on: boolean): void {
    this.chosenImg.visible = on;
  }
}
