/** Asks whether the player wants to spend some of a currency, and sees to it that there is enough. */

import { BaseView } from '#core/base/BaseView';
import { UIUtil } from '#core/utils/UIUtil';
import { JADE } from '#data/const/items';
import type { TextElement } from '#engine';
import { onlyTold } from '#game/model/common/Barrier';
import { barrierToSpend } from '#game/model/common/barrierToSpend';
import { keepBarrier } from '#game/view/common/parts/showBarrier';

/**
 * Shows a question with its price and calls one of two callbacks once the player has answered.
 * `onOpen` stores the price, the currency and the callbacks, and the handlers made in the
 * constructor read them at the time of the tap. Both buttons end in `answer`, which closes the
 * window and then calls back on the given receiver.
 */
type Callback = (() => void) | null;

const AMOUNT_COLOR = 0x0cf511;

export interface CommonAlert extends Skin<'CommonAlertSkin'> {}
export class CommonAlert extends BaseView {
  private cost = 0;
  private currency = JADE;
  private onYes: Callback = null;
  private onNo: Callback = null;
  private receiver: unknown;

  constructor() {
    super();
    this.skinName = 'CommonAlertSkin';
    UIUtil.onTap(this.yesBtn, () => this.answer(this.onYes));
    // Passed as a function because cost and currency are known only after `onOpen`; a value worked
    // out here would be for 0 jade.
    keepBarrier(this.yesBtn, () => onlyTold(barrierToSpend([this.currency, this.cost])));
    UIUtil.onTap(this.noBtn, () => this.answer(this.onNo));
  }

  override onOpen(
    cost: number,
    text: string | readonly TextElement[],
    onYes: Callback = null,
    onNo: Callback = null,
    receiver?: unknown,
    currency = JADE,
  ): void {
    this.cost = cost;
    this.onYes = onYes;
    this.onNo = onNo;
    this.receiver = receiver;
    this.currency = currency;
    // A plain string is shown as it is, without reading markup; styled text has to come as
    // elements.
    if (typeof text === 'string') this.descLbl.text = text;
    else this.descLbl.elements = text;
    this.costImg.source = UIUtil.iconById(currency);
    this.costLbl.elements = [
      { text: '花费 ' },
      { text: String(cost), style: { textColor: AMOUNT_COLOR, bold: true } },
    ];
  }

  /** Whoever pays jade does so of his own accord. */
  override findHandPart(): null | undefined {
    return this.currency === JADE ? null : undefined;
  }

  private answer(callback: Callback): void {
    // Taken before closing, so that the callback keeps its receiver even if the window is opened
    // anew with another.
    const { receiver } = this;
    this.closeThen(() => callback?.call(receiver));
  }
}
