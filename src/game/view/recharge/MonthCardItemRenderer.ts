/** A month card: it is bought here, and then brings its jade once a day. */

import { activityCtrl, chargeCtrl } from '#core/features';
import { getText } from '#core/getText';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { DAY } from '#data/const/time';
import { ItemRenderer } from '#engine';
import { isCardTaken, type MonthCard } from '#game/model/activity/welfare/MonthCardData';
import { moneyPrice } from '#game/model/common/realMoney';
import { CARD_BONUS, CARD_DAYS, CARD_JADE } from '#rules/prices/monthCards';

/**
 * Draws one card offer and lets a single button serve for both buying and claiming. Whether
 * `cardData` is there decides between the two, in the label as well as in the tap, so both must
 * keep testing the same thing. A card that is already taken disables the button.
 */
const PICTURES = ['month_card_jade_png', 'month_card_gold_png'];

export interface MonthCardItemRenderer extends Skin<'MonthCardItemSkin'> {}
export class MonthCardItemRenderer extends ItemRenderer<MonthCard> {
  constructor() {
    super();
    this.skinName = 'MonthCardItemSkin';
    UIUtil.onTap(this.cardBtn, this.payOrClaim, this);
  }

  protected override onData(): void {
    const { cardData, product } = this.data;
    // The place in the list picks the picture, the jade, the bonus and the days, so the order of
    // the cards must match that of these tables.
    const place = this.itemIndex;
    // A card that has not been bought counts as not taken, which keeps the button enabled for
    // paying.
    const isTaken = cardData !== null && isCardTaken(cardData);
    this.nameLbl.text = product.name;
    this.cardImg.source = PICTURES[place] ?? '';
    this.benefitList.items = [
      getText('MONTH_CARD_DESC1', product.amount ?? 0),
      getText('MONTH_CARD_DESC2', CARD_JADE[place] ?? 0),
      getText('MONTH_CARD_DESC5', CARD_BONUS[place] ?? 0),
      place === 0 ? getText('MONTH_CARD_DESC6') : getText('MONTH_CARD_DESC4'),
    ].map(text => ({ text }));
    this.leftLbl.text = this.duration;
    this.cardBtn.label = !cardData
      ? moneyPrice(product)
      : getText(isTaken ? 'MONTH_CARD_GETED' : 'MONTH_CARD_GET');
    this.cardBtn.enabled = !isTaken;
    UIUtil.setRedDot(this.cardBtn, cardData && !isTaken);
  }

  /** How long it lasts, or still does. */
  private get duration(): string {
    const { cardData } = this.data;
    // The end time is tested first, as a bought card without one has its own text below. Part of a
    // day counts as a whole one: 2.1 days left are shown as 3.
    if (cardData?.endTime)
      return getText('MONTH_CARD_DESC3', Math.ceil(Util.remainingMs(cardData.endTime) / DAY));
    if (cardData) return getText('MONTH_CARD_OFFICE');
    const days = CARD_DAYS[this.itemIndex] ?? 0;
    // A card that runs without end has no finite number of days and gets no text.
    return Number.isFinite(days) ? `有效期${days}天` : '';
  }

  private payOrClaim(): void {
    const { cardData, id, product } = this.data;
    if (cardData) activityCtrl().claimMonthCard(id);
    else chargeCtrl().pay(product);
  }
}
