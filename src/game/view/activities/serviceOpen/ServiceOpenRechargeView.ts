/** The gifts that help on the board that runs now. What was paid for and waits stands first, what was taken last. */
import { BaseView } from '#core/base/BaseView';
import { activities } from '#core/features';
import { keepFresh } from '#core/fresh';
import { SECOND } from '#data/const/time';
import { clock } from '#engine';
import { byClaim, claimState } from '../../common/rows/claims.ts';
import { LimitGiftItemRenderer2 } from '../limitGift/LimitGiftItemRenderer2.ts';
import { raceTimeLeft } from './raceTimeLeft.ts';

/**
 * Lists the gifts of one kind with the time that its board still has. `onOpen` keeps its arguments
 * in fields, because `refresh` and `showTime` are later called without them. The list follows the
 * activity data through `keepFresh`, while the time runs on a timer that must be stopped in
 * `onExit`.
 */
export interface ServiceOpenRechargeView extends Skin<'ServiceOpenRechargeSkin'> {}
export class ServiceOpenRechargeView extends BaseView {
  private activity = 0;
  private kind = 0;
  private endTime = 0;
  private timer = 0;

  constructor() {
    super();
    this.skinName = 'ServiceOpenRechargeSkin';
    this.giftList.itemRenderer = LimitGiftItemRenderer2;
    keepFresh(this, this.refresh);
  }

  override onOpen(activity: number, kind: number, endTime: number): void {
    [this.activity, this.kind, this.endTime] = [activity, kind, endTime];
    this.timeLbl.text = '';
    // Were the view opened again without an exit, the old timer would otherwise go on, its number
    // overwritten.
    clock.cancel(this.timer);
    this.timer = clock.every(SECOND, this.showTime, this);
    this.refresh();
  }

  override onExit(): void {
    clock.cancel(this.timer);
  }

  private refresh(): void {
    // A gift is left out only when it was taken and nothing more waits, that is with `getted` true
    // and `canGet` false.
    const gifts = activities()
      .getServiceOpenRankGifts(this.activity, this.kind)
      .filter(({ canGet, getted }) => canGet || !getted);
    this.giftList.items = byClaim(gifts, ({ canGet, getted }) => claimState(canGet, getted));
  }

  private showTime(): void {
    this.timeLbl.text = raceTimeLeft(this.endTime);
  }
}
