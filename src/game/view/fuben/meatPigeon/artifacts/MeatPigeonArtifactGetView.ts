/** An artifact that the run has just gained. */
import { BaseView } from '#core/base/BaseView';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { AudioConst } from '#data/const/AudioConst';
import { ease, tween } from '#engine';
import { runIcon } from '../heroes/runHero.ts';

/**
 * Presents one artifact: its picture springs up in front of turning rays while the reward sound
 * plays. onOpen keeps the id, and a tap on the picture hands it on to the info window.
 */
export interface MeatPigeonArtifactGetView extends Skin<'RogueArtifactGetSkin'> {}
export class MeatPigeonArtifactGetView extends BaseView {
  private artifact = 0;

  constructor() {
    super();
    this.skinName = 'RogueArtifactGetSkin';
    UIUtil.onTap(this.contentGrp.iconImg, () =>
      GameGlobal.viewer.open('MEAT_PIGEON_ARTIFACT_INFO_VIEW', this.artifact),
    );
  }

  override onOpen(artifact = 0): void {
    this.artifact = artifact;
    const row = ConfigUtil.getRow('ROUGE_ARTIFACT_FIG', artifact);
    // An id without a row, which may also be the default 0, closes the window before anything is
    // drawn or played.
    if (!row) {
      this.close();
      return;
    }
    const { contentGrp, raysImg } = this;
    contentGrp.frameImg.source = UIUtil.qualityFrame(row.quality);
    contentGrp.iconImg.source = runIcon(row.icon);
    contentGrp.nameLbl.text = row.name;
    // The rays turn in an endless loop, so on a second opening the old tweens must go before scale
    // and rotation are set again.
    for (const part of [contentGrp, raysImg]) UIUtil.removeTweensDeep(part);
    contentGrp.scaleX = 0;
    contentGrp.scaleY = 0;
    tween(contentGrp).to({ scaleX: 1, scaleY: 1 }, 150, ease.backOut);
    raysImg.rotation = 0;
    // Two whole turns, 3 seconds each, end where 0 begins, so the jump back is not seen.
    tween(raysImg, { loop: true }).to({ rotation: 720 }, 6000).set({ rotation: 0 });
    GameGlobal.sound.playEffect(AudioConst.EFFECT_ID.GET_REWARD);
  }
}
