/** The present month, for each day of which the player can sign in once. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { activities } from '#core/features';
import { keepFresh } from '#core/fresh';
import { ifNew, listen } from '#core/news';
import { UIUtil } from '#core/utils/UIUtil';
import { SignItemRenderer } from './SignItemRenderer.ts';

const COLUMNS = 5;
const GAP = 8;
/** The first half of the month stands in sight from the beginning. */
const LOWER_HALF = 3;

export interface SignView extends Skin<'SignSkin'> {}
export class SignView extends BaseView {
  constructor() {
    super();
    this.skinName = 'SignSkin';
    this.dayScroller.dayList.itemRenderer = SignItemRenderer;
    keepFresh(this, this.showMonth);
    listen(this, { [MessageConst.ACTIVITY_DATA_CHANGE]: ifNew(this.showToday) });
  }

  override onOpen(): void {
    this.showToday();
  }

  /** This week comes into sight. */
  private showToday(): void {
    this.showMonth();
    const row = Math.floor(activities().getSignMonth().findIndex(isToday) / COLUMNS);
    UIUtil.scrollDownTo(this.dayScroller.dayList, row < LOWER_HALF ? 0 : row, GAP);
  }

  private showMonth(): void {
    const { signedDays } = activities();
    this.dayScroller.dayList.items = activities().getSignMonth();
    this.countLbl.text = `本月已签到 ${signedDays.length} 天`;
  }
}

const isToday = ({ id }: { id?: number | string }) => id === activities().signDay;
