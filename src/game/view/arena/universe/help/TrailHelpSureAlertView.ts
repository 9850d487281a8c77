/** Somebody offers help, or asks for it. Who does not answer in time has refused. */
import { BaseView } from '#core/base/BaseView';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { countDown } from '#core/utils/ui/countDown';
import { setShown } from '#core/utils/ui/setShown';
import type { ItemCount } from '#data/tables/Tables';
import { CostItem3Renderer } from '#game/view/common/cells/CostItem3Renderer';

/**
 * Puts a question with a time limit and runs one of two callbacks given by the opener. The yes
 * button leads to accept; the no button, the close button and the end of the countdown lead to
 * refuse. Each of them goes through answer, which closes the window and then calls the callback,
 * with null meaning that closing is enough.
 */
type Answer = (() => void) | null;

export interface TrailHelpSureAlertView extends Skin<'TrailHelpSureSkin'> {}
export class TrailHelpSureAlertView extends BaseView {
  override closeOnMask = false;

  private accept: Answer = null;
  private refuse: Answer = null;
  private receiver: unknown;

  constructor() {
    super();
    this.skinName = 'TrailHelpSureSkin';
    this.costList.itemRenderer = CostItem3Renderer;
    UIUtil.onTap(this.yesBtn, () => this.answer(this.accept));
    for (const button of [this.noBtn, this.closeBtn]) UIUtil.onTap(button, () => this.answer(this.refuse));
  }

  override onOpen(
    text: string,
    expireTime: number,
    cost: readonly ItemCount[] | null,
    accept: Answer,
    refuse: Answer,
    receiver?: unknown,
  ): void {
    this.receiver = receiver;
    // The buttons were wired in the constructor and read these fields at the tap, so they answer
    // for the latest opening.
    this.accept = accept;
    this.refuse = refuse;
    this.textLbl.text = text;
    setShown(this.costList, cost?.length);
    this.costList.items = cost ?? [];
    countDown(this.timeLbl, expireTime, {
      text: left => `剩余 ${Util.formatRemaining(left)}`,
      done: () => this.answer(this.refuse),
    });
    // A question that arrives already expired counts as refused at once.
    if (Util.isPast(expireTime)) this.answer(refuse);
  }

  private answer(then: Answer): void {
    const { receiver } = this;
    // The callbacks may be plain methods, so they are called with the receiver as their this.
    this.closeThen(() => then?.call(receiver));
  }
}
