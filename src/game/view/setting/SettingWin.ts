/** Takes the gift codes that the publisher hands out. What they give, the bag tells. */

import { BaseView } from '#core/base/BaseView';
import { commonCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { ToolUtil } from '#core/utils/ToolUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { barrierToRepeat } from '#game/model/common/barrierToRepeat';
import { keepBarrier } from '#game/view/common/parts/showBarrier';

/** Milliseconds from code to code, the last one included, so that nobody tries them out by the thousand. */
const PAUSE = 4001;
const TOO_FAST = '请稍候片刻，再兑换';

export interface SettingWin extends Skin<'SettingSkin'> {}
export class SettingWin extends BaseView {
  private lastSubmitTime = 0;

  constructor() {
    super();
    this.skinName = 'SettingSkin';
    UIUtil.onTap(this.submitBtn, this.submitGiftCode, this);
    keepBarrier(this.submitBtn, () => barrierToRepeat(this.lastSubmitTime, PAUSE, TOO_FAST));
  }

  submitGiftCode(): void {
    const { tips } = GameGlobal;
    const code = this.codeInput.text;
    if (!code) tips.refuseEntry(getText('SETTING_INPUT_CODE'));
    else if (!ToolUtil.debugCommand(code)) {
      commonCtrl().redeemGiftCode(code);
      this.lastSubmitTime = Util.serverNow();
    }
  }
}
