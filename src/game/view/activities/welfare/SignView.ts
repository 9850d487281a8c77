/** The present month, for each day of which the player can sign in once. */
import { BaseView } from '#core/base/BaseView';
import { activities } from '#core/features';
import { keepFresh } from '#core/fresh';
import { SignItemRenderer } from './SignItemRenderer.ts';

const COLUMNS = 5;
/** Of a day with the room below it. */
const ROW_HEIGHT = 186;

export interface SignView extends Skin<'SignSkin'> {}
export class SignView extends BaseView {
  constructor() {
    super();
    this.skinName = 'SignSkin';
    this.dayScroller.dayList.itemRenderer = SignItemRenderer;
    keepFresh(this, this.showMonth);
  }

  override onOpen(): void {
    this.showMonth();
    const row = Math.floor(activities().getSignMonth().findIndex(isToday) / COLUMNS);
    this.dayScroller.scrollY = ROW_HEIGHT * Math.max(0, row - 1);
  }

  private showMonth(): void {
    const { signedDays } = activities();
    this.dayScroller.dayList.items = activities().getSignMonth();
    this.countLbl.text = `本月已签到 ${signedDays.length} 天`;
  }
}

const isToday = ({ id }: { id?: number | string }) => id === activities().signDay;
