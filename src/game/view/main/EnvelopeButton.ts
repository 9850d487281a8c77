/** A red envelope beside the heroes on their way, there while the player can grab one. In fights it would hide fighters. */

import { ViewConst } from '#core/const/ViewConst';
import { battles, chat, common } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { ArtConst } from '#data/const/ArtConst';
import { SystemConst } from '#data/const/SystemConst';
import { Group, Image, stopTweens, tween } from '#engine';
import { canGrab } from '#game/view/chat/envelopes/envelopeStates';

/** Degrees and the ms that each turn takes. */
const WOBBLE = [
  [-5, 75],
  [5, 140],
  [-2, 50],
  [2, 50],
  [0, 25],
] as const;
const REST = 300;

export class EnvelopeButton extends Group {
  readonly image: Image;

  constructor() {
    super();
    this.width = 72;
    this.height = 75;
    this.right = 100;
    this.visible = false;
    this.image = this.addChild(new Image(`${ArtConst.ICON}red_packet${ArtConst.IMAGE}`));
    this.image.centerX = 0;
    this.image.centerY = 0;
    UIUtil.onTap(this, () => GameGlobal.viewer.open('REDBAG_POP'));
  }

  /** Above the battle screen, and below the pages that cover it. */
  show(): void {
    GameGlobal.viewer.getLayer(ViewConst.ROLE.DEFAULT)?.addChild(this);
    stopTweens(this.image);
    const motion = tween(this.image, { loop: true });
    for (const [rotation, time] of WOBBLE) motion.to({ rotation }, time);
    motion.wait(REST);
    this.refresh();
  }

  leave(): void {
    stopTweens(this.image);
    this.removeFromParent();
  }

  refresh(): void {
    const envelopes = Object.values(chat().redEnvelopesByKind).flatMap(kind => (kind ? kind.envelopes : []));
    this.visible =
      battles().isIdleBattle &&
      !GameGlobal.viewer.isHidden('BATTLE_UI') &&
      common().isSystemOpen(SystemConst.FEATURE_ID.RED_BAG) &&
      envelopes.some(canGrab);
  }
}
