/** Lets the player choose a rate up to 100 per cent. */
import { BaseView } from '#core/base/BaseView';
import { UIUtil } from '#core/utils/UIUtil';

/**
 * Holds a rate between a minimum and 100 and hands it to a callback on confirmation. The four
 * number buttons and `onOpen` all go through `choose`, which keeps the range and the label in step
 * with the value.
 */
const MOST = 100;

export interface SetRateView extends Skin<'SetRateSkin'> {}
export class SetRateView extends BaseView {
  private minimum = 0;
  private value = 0;
  private step = 1;
  private onChosen: ((value: number) => void) | null = null;

  constructor() {
    super();
    this.skinName = 'SetRateSkin';
    const { maxBtn, minBtn, minusBtn, plusBtn } = this.rateNum;
    UIUtil.onTap(minusBtn, () => this.choose(this.value - this.step));
    UIUtil.onTap(plusBtn, () => this.choose(this.value + this.step));
    UIUtil.onTap(minBtn, () => this.choose(this.minimum));
    UIUtil.onTap(maxBtn, () => this.choose(MOST));
    UIUtil.onTap(this.yesBtn, this.confirm, this);
    for (const button of [this.noBtn, this.closeBtn]) UIUtil.onTap(button, this.onMaskTap, this);
  }

  override onOpen(
    value: number,
    minimum: number,
    step = 1,
    onChosen: ((value: number) => void) | null = null,
  ): void {
    this.minimum = minimum;
    // A step of 0 would leave plus and minus without effect, so it becomes 1.
    this.step = step || 1;
    this.onChosen = onChosen;
    this.choose(value);
  }

  private choose(value: number): void {
    // With a minimum of 20 and a step of 5, 98 goes up to 100 and 22 down to 20. The minimum is
    // applied last, so it wins over `MOST`.
    this.value = Math.max(this.minimum, Math.min(MOST, value));
    // Only the label is rounded: 12.6 shows as 13%, but the callback gets 12.6.
    this.rateNum.countLbl.text = `${this.value.toFixed(0)}%`;
  }

  private confirm(): void {
    this.onChosen?.(this.value);
    this.close();
  }
}
