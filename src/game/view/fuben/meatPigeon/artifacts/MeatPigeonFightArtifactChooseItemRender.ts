/** One of the artifacts that are on offer after a battle. */

import { carbonCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { CarbonConst } from '#data/const/CarbonConst';
import { ItemRenderer } from '#engine';
import { MeatPigeonFightArtifactItemRender } from './MeatPigeonFightArtifactItemRender.ts';

/**
 * Draws one offered artifact with its name, description and a button to take it. The picture is a
 * list of one, so that MeatPigeonFightArtifactItemRender brings its own tap for details.
 */
export interface MeatPigeonFightArtifactChooseItemRender
  extends Skin<'RogueArtifactChoiceSkin'>,
    ItemRenderer<number> {}
export class MeatPigeonFightArtifactChooseItemRender extends ItemRenderer<number> {
  constructor() {
    super();
    this.skinName = 'RogueArtifactChoiceSkin';
    this.artifactList.itemRenderer = MeatPigeonFightArtifactItemRender;
    UIUtil.onTap(this.chooseBtn, () => {
      // What is sent is the place in the offer, counted from 1, and not the artifact's id: the
      // third choice sends 3. The order of the offer must therefore not be changed on the way to
      // the list.
      carbonCtrl().sendRogueRunOp(CarbonConst.BLESSING_ACT.PICK, this.itemIndex + 1);
      // The window closes at once, without waiting for a reply.
      GameGlobal.viewer.close('MEAT_PIGEON_FIGHT_ARTIFACT_VIEW', true);
    });
  }

  protected override onData(): void {
    const {
      description = '',
      name = '',
      quality = 0,
    } = ConfigUtil.getRow('ROUGE_ARTIFACT_FIG', this.data) ?? {};
    this.artifactList.items = [this.data];
    this.nameLbl.text = name;
    UIUtil.showQuality(this.nameLbl, quality);
    this.textLbl.text = description;
  }
}
