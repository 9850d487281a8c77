/** A chest beside the way fills with what the heroes earn there. */

import { GameGlobal } from '#core/GameGlobal';
import { filled } from '#core/utils/filled';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { ArtConst } from '#data/const/ArtConst';
import { MINUTE } from '#data/const/time';
import { ease, FrameClip, Image, tween } from '#engine';
import { idleItems, isJourneyFree } from '#game/model/fuben/idleEarnings';
import type { BattleUI } from '../BattleUI.ts';

const { IDLE, PLAY } = ArtConst.ACTION;

/** Minutes: the first things lie beside the chest, and more of them; the bar is full. */
const FEW = 5;
const MORE = 10;
const FULL = 720;

/** Points around its place within which a sparkle lights up again, and around a monster in which things drop. */
const SPARKLE_REACH = 25;
const DROP_REACH = 100;
/** Where things fly into the chest. */
const OPENING = { x: 44, y: 40 };

/** Of a red dot, from the corner of the box: top and right. */
const DOT = [0, 0] as const;

const around = (reach: number) => reach * (2 * Math.random() - 1);

export const idleBox = {
  enterIdleBox(this: BattleUI): void {
    const clip = new FrameClip();
    this.idleChest = this.idleBox.chestGrp.addChild(clip);
    this.idleChestAction = '';
    Util.loadMovieClip(this, clip, ArtConst.CHEST_CLIP, this.playIdleChest);
    this.idleBox.sparkleGrp.children.forEach((sparkle, i) => {
      const { x, y } = sparkle;
      const next = { x: x + around(SPARKLE_REACH), y: y + around(SPARKLE_REACH) };
      tween(sparkle, { loop: true })
        .wait(1000 + 100 * i + 5000 * Math.random())
        .to({ alpha: 1 }, 500)
        .wait(300)
        .to({ alpha: 0 }, 200)
        .set(next);
    });
    this.refreshIdleBox();
  },

  leaveIdleBox(this: BattleUI): void {
    this.idleChest = Util.removeMovieClip(this.idleChest);
  },

  refreshIdleBox(this: BattleUI): void {
    const { idleBox: box } = this;
    const { idleInfo: info, idleMaxAccumulationMs: longest, idleTime: time } = this.battleModel;
    box.visible = box.inFlow = info !== null;
    if (!info) return;
    // Into a full one nothing more fits.
    UIUtil.setRedDot(box, isJourneyFree() || time >= longest, ...DOT);
    const minutes = Math.floor(Math.max(0, Math.min(time, longest)) / MINUTE);
    box.timeLbl.text = Util.formatClock(60 * minutes);
    box.fewImg.visible = box.sparkleGrp.visible = minutes >= FEW;
    box.moreImg.visible = minutes >= MORE;
    const { fillImg, endImg } = box.barGrp;
    fillImg.width = Math.min(1, minutes / FULL) * box.barGrp.width;
    fillImg.visible = minutes > 0;
    endImg.x = fillImg.width - endImg.width / 2;

    const action = minutes > 0 ? PLAY : IDLE;
    if (action === this.idleChestAction) return;
    this.idleChestAction = action;
    this.playIdleChest();
  },

  /** Its pictures may still be on their way. */
  playIdleChest(this: BattleUI): void {
    this.idleChest?.play(this.idleChestAction, -1);
  },

  onIdleBoxTap(this: BattleUI): void {
    GameGlobal.viewer.open('GUAJI_INFO_VIEW');
  },

  /** What a monster leaves behind flies into the chest. The place is one of the map. */
  onIdleMonsterDied(this: BattleUI, x: number, y: number): void {
    if (!this.idleBox.isShown) return;
    const start = this.mapLayer.toStage(x, y);
    const end = this.idleBox.toStage(OPENING.x, OPENING.y);
    for (const item of idleItems()) {
      for (let count = Math.ceil(2 * Math.random()); count > 0; count--) {
        const icon = filled(new Image(UIUtil.iconById(item)), {
          x: start.x + around(DROP_REACH),
          y: start.y + around(DROP_REACH),
          scaleX: 0.4,
          scaleY: 0.4,
          touchable: false,
        });
        tween(this.addChild(icon))
          .to({ scaleX: 0.5, scaleY: 0.5 }, 100)
          .wait(100)
          .to({ ...end, scaleX: 0.4, scaleY: 0.4 }, 500, ease.quadIn)
          .call(() => icon.removeFromParent());
      }
    }
  },
};
