/** A day of the month: signed, today, missed or still to come. Missed days can be made up for. */
import { activities, activityCtrl, items } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import type { RowOf } from '#data/tables/Tables';
import { ItemRenderer } from '#engine';
import { SmallItemRenderer } from '../../common/cells/SmallItemRenderer.ts';

/**
 * Draws one day of the month and handles the tap on it. Whether the day is signed, today or missed
 * is worked out at each access from the row id and the model, so drawing and tapping judge by the
 * same rules. Today is signed at once, while a missed day first asks through the alert and costs
 * an item.
 */
const SIGN = '签到';

export interface SignItemRenderer extends Skin<'SignItemSkin'> {}
export class SignItemRenderer extends ItemRenderer<RowOf<'SIGN_GIFT_FIG'>> {
  constructor() {
    super();
    this.skinName = 'SignItemSkin';
    this.rewardList.itemRenderer = SmallItemRenderer;
    this.on('tap', this.sign, this);
  }

  protected override onData(): void {
    const { rewards } = this.data;
    const { isSigned, isToday, isMissed } = this;
    this.dayLbl.text = `第${this.itemIndex + 1}天`;
    this.rewardList.items = rewards;
    this.rewardList.alpha = isSigned ? 0.5 : 1;
    const isAhead = Number(this.data.id) > activities().signDay;
    // With `signDay` at 10, row 10 gets the chosen ground, row 11 the sunken one and row 9 the
    // paper, signed or not.
    this.groundImg.source = isToday ? 'panel_chosen_png' : isAhead ? 'panel_sunken_png' : 'panel_paper_png';
    setShown(this.signedGrp, isSigned);
    this.stateImg.source = isToday ? 'btn_gold_small_png' : 'btn_quiet_small_png';
    // A day still to come is neither today nor missed, so it has no button.
    for (const part of [this.stateImg, this.stateLbl]) setShown(part, !isSigned && (isToday || isMissed));
    this.stateLbl.text = isToday ? SIGN : getText('MAKE_UP_SIGN');
    UIUtil.setRedDot(this, isToday && !isSigned);
    Util.stopEffect(this.groundImg);
    if (isToday && !isSigned) Util.glowEffect(this.groundImg, true);
  }

  private get isSigned(): boolean {
    return activities().signedDays.includes(Number(this.data.id));
  }
  private get isToday(): boolean {
    return this.data.id === activities().signDay;
  }
  private get isMissed(): boolean {
    return !this.isSigned && Number(this.data.id) < activities().signDay;
  }

  private sign(): void {
    // Taken before the question is put: this renderer may hold another row by the time the player
    // confirms, and `this.data` would then name another day.
    const day = Number(this.data.id);
    const isDue = this.isToday && !this.isSigned;
    if (isDue || this.isMissed) GameGlobal.sound.playEffect();
    if (isDue) activityCtrl().signIn(day);
    // A missed day lies before `signDay`, so it cannot be today as well, and one tap never signs
    // twice.
    if (!this.isMissed) return;
    const [item, count] = this.data.makeUp;
    const question = getText('IS_COST', count);
    GameGlobal.viewer.open('ALERT_UI', question, () => {
      // The stock is checked on confirming, not on asking, so whatever was spent in between
      // counts.
      if (items().hasEnough(item, count, true)) activityCtrl().signIn(day);
    });
  }
}
