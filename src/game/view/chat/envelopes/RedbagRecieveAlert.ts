/** Shows for some seconds what the player has got out of a red envelope. */
import { BaseView } from '#core/base/BaseView';
import { GameGlobal } from '#core/GameGlobal';
import { ToolUtil } from '#core/utils/ToolUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { AudioConst } from '#data/const/AudioConst';
import { JADE } from '#data/const/items';
import { clock, stopTweens, tween } from '#engine';
import type { Reply } from '#game/model/Reply';

/** Seconds. */
const SHOWN = 5;
/**
 * Milliseconds, unlike SHOWN.
 */
const FADE = 500;

export interface RedbagRecieveAlert extends Skin<'RedbagReceiveSkin'> {}
export class RedbagRecieveAlert extends BaseView {
  private secondsLeft = SHOWN;
  private timer = 0;

  constructor() {
    super();
    this.skinName = 'RedbagReceiveSkin';
    UIUtil.onTap(this.contentGrp.closeBtn, this.close, this);
  }

  /** A second envelope may be grabbed before the first one has closed. */
  override onOpen({ senderName, amount }: Reply<'SC_RED_SNATCH_REDBAG'>): void {
    const { contentGrp } = this;
    GameGlobal.tips.leaveGains([JADE]);
    this.secondsLeft = SHOWN;
    // What an earlier envelope started has to end first. Its timer would take seconds off the new
    // count, and the callback of its fade would start a second timer, of which only the last id
    // would be kept for cancelling.
    clock.cancel(this.timer);
    stopTweens(contentGrp);
    contentGrp.nameLbl.text = `${ToolUtil.namePart(senderName)}的红包`;
    contentGrp.amountLbl.text = `仙玉 ×${ToolUtil.formatUnit(amount)}`;
    this.showTime();
    Util.glowEffect(contentGrp.closeBtn, true);
    contentGrp.alpha = 0;
    tween(contentGrp)
      .to({ alpha: 1 }, FADE)
      .call(() => {
        // The count starts once the fade is over, so the window stands for about 5.5 seconds: 500
        // ms of fading and five ticks.
        this.timer = clock.every(1000, this.countDown, this);
      });
    GameGlobal.sound.playEffect(AudioConst.EFFECT_ID.HONGBAO);
  }

  override onExit(): void {
    clock.cancel(this.timer);
    Util.stopEffect(this.contentGrp.closeBtn);
  }

  /**
   * From 5, the first tick shows 4 and the fourth shows 1; the fifth reaches 0 and closes without
   * showing it.
   */
  private countDown(): void {
    this.secondsLeft--;
    if (this.secondsLeft > 0) this.showTime();
    else this.close();
  }

  private showTime(): void {
    this.contentGrp.timeLbl.text = `${this.secondsLeft}秒后自动关闭`;
  }
}
