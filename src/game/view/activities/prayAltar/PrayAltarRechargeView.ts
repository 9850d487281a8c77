/** Gifts of incense, for jade and for money. */
import { BaseView } from '#core/base/BaseView';
import { activities } from '#core/features';
import { keepFresh } from '#core/fresh';
import { EventRechargeItemRender } from '../EventRechargeItemRender.ts';
import { altarTimeLeft, leaveWithAltar } from './altarTexts.ts';

/**
 * Lists the altar's recharge rows and the time left. The rows are read from activities() at
 * opening and again whenever refresh runs, so nothing is kept here. Opening also calls tick, so
 * that the time stands there at once.
 */
export interface PrayAltarRechargeView extends Skin<'PrayAltarRechargeSkin'> {}
export class PrayAltarRechargeView extends BaseView {
  constructor() {
    super();
    this.skinName = 'PrayAltarRechargeSkin';
    this.rowList.itemRenderer = EventRechargeItemRender;
    keepFresh(this, this.refresh);
    leaveWithAltar(this);
  }

  override onOpen(): void {
    this.refresh();
    this.tick();
  }

  override tick(): void {
    this.timeLbl.text = altarTimeLeft();
  }

  private refresh(): void {
    // Without an altar the rows of activity 0 are asked for.
    this.rowList.items = activities().getActivityRechargeRows(activities().getPrayAltar()?.actId ?? 0);
  }
}
