/** Asks how many of an item are to be used, and tells the opener. */
import { BaseView } from '#core/base/BaseView';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';

/**
 * Lets the player settle on a number from 0 up to a given maximum and calls the opener's handler
 * with it. Opening stores the limit, handler and receiver before it starts at the maximum. The
 * four count buttons go through `choose`, which clamps, and confirming hands on the number that
 * `choose` left.
 */
type Handler = (count: number) => void;

export interface HeroUseItemPop extends Skin<'HeroUseItemSkin'> {}
export class HeroUseItemPop extends BaseView {
  private maximum = 0;
  private count = 0;
  private handler: Handler | null = null;
  private receiver: unknown;

  constructor() {
    super();
    this.skinName = 'HeroUseItemSkin';
    const { maxBtn, minBtn, minusBtn, plusBtn } = this.buyNum;
    UIUtil.onTap(minusBtn, () => this.choose(this.count - 1));
    UIUtil.onTap(plusBtn, () => this.choose(this.count + 1));
    UIUtil.onTap(minBtn, () => this.choose(0));
    UIUtil.onTap(maxBtn, () => this.choose(this.maximum));
    UIUtil.onTap(this.yesBtn, this.confirm, this);
    for (const button of [this.noBtn, this.closeBtn]) UIUtil.onTap(button, this.close, this);
  }

  override onOpen(item: number, maximum: number, handler: Handler | null = null, receiver?: unknown): void {
    this.maximum = maximum;
    this.handler = handler;
    this.receiver = receiver;
    const { name = '', quality } = ConfigUtil.getItem(item) ?? {};
    this.nameLbl.elements = [{ text: name, style: UIUtil.qualityStyle(quality) }];
    this.choose(maximum);
  }

  private choose(count: number): void {
    // With a maximum of 5, minus at 0 asks for -1 and gets 0, and plus at 5 asks for 6 and gets 5.
    this.count = Math.max(0, Math.min(this.maximum, count));
    this.buyNum.countLbl.text = String(this.count);
  }

  private confirm(): void {
    // Zero can be chosen but not confirmed: the player is warned and the window stays open.
    if (this.count <= 0) {
      GameGlobal.tips.warn('请选择使用数量');
      return;
    }
    this.sendAndClose(() => this.handler?.call(this.receiver, this.count));
  }
}
