/** A chapter on the map of the chaotic battle. */

import { carbon } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { keepMoving } from '#core/utils/ui/keepMoving';
import { CarbonConst } from '#data/const/CarbonConst';
import { CommonConst } from '#data/const/CommonConst';
import { ItemRenderer, stopTweens, tween } from '#engine';
import type { ChaoticChapter } from '#game/model/fuben/ChaoticData';
import { starText } from './ChaoticChallengeRender.ts';

/**
 * Draws one chapter as a piece of the map with a node on it, and opens the chapter's window when
 * the node is tapped. Each new chapter sets the picture, the place of the node, the lock, the red
 * dot and the halo. The halo's visibility is also what decides whether it pulses, so the animation
 * is settled after it, and once more when the cell enters the stage.
 */
const { CHAOTIC_PIECES: PIECES } = CarbonConst;
/** Colour filters would take long on so large a map. */
const DIM = 0.6;

export interface ChaoticBattleItemRender extends Skin<'ChaoticNodeSkin'> {}
export class ChaoticBattleItemRender extends ItemRenderer<ChaoticChapter> {
  constructor() {
    super();
    this.skinName = 'ChaoticNodeSkin';
    UIUtil.onTapScale(this.nodeGrp, () => GameGlobal.viewer.show('CHAOTIC_BATTLE_INFO_VIEW', this.data));
  }

  protected override onData(): void {
    const { cfg, chapter, position, rewState, star } = this.data;
    // Positions count from 1: position 3 reads PIECES[2], and one without an entry takes the
    // measures of the first.
    const { height, x, y } = PIECES[position - 1] ?? PIECES[0];
    const { haloImg, lockImg, nameLbl, nodeImg, starLbl } = this.nodeGrp;
    const isLocked = carbon().chaoticData?.isLocked(chapter) ?? true;
    this.height = height;
    this.pieceImg.source = `chaotic_piece_${position}_png`;
    this.nodeGrp.x = x;
    this.nodeGrp.y = y;
    nodeImg.source = `chaotic_node_${cfg.kind}_png`;
    nameLbl.text = cfg.name;
    starLbl.text = starText(star);
    lockImg.visible = isLocked;
    nodeImg.alpha = isLocked ? DIM : 1;
    // With 4 chapters passed the halo lies on chapter 5; without data, on chapter 1.
    haloImg.visible = chapter === (carbon().chaoticData?.passedChapter ?? 0) + 1;
    UIUtil.setRedDot(this.nodeGrp, rewState.includes(CommonConst.REWARD_STATE.READY), 14, 14);
    this.shine();
  }

  protected override onEnter(): void {
    this.shine();
  }

  protected override onExit(): void {
    stopTweens(this.nodeGrp.haloImg);
  }

  /** Around the one that is to be fought next. */
  private shine(): void {
    const { haloImg } = this.nodeGrp;
    // A pulse that was cut short can leave any alpha from 0.35 to 1.
    if (!haloImg.visible) haloImg.alpha = 1;
    keepMoving(haloImg, this.stage !== null && haloImg.visible, () =>
      tween(haloImg, { loop: true }).to({ alpha: 0.35 }, 700).to({ alpha: 1 }, 700),
    );
  }
}
