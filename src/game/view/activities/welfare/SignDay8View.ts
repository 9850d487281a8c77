/** The first eight days in the game, each with a reward. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { activities, activityCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { getText } from '#core/getText';
import { ifNew, listen, tell } from '#core/news';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import type { SignDay8 } from '#game/model/activity/welfare/WelfareState';
import { ItemIconRenderer } from '../../common/cells/ItemIconRenderer.ts';
import { SignDay8Renderer } from './SignDay8Renderer.ts';

/**
 * Shows the days as a list, with the rewards and the claim button of the selected one. The index
 * in `dayList` is the only selection there is: `getSelected` looks it up in the model's list, and
 * both the details and the claim go through it. News of the server data selects the latest day
 * again, while a plain refresh sets no index.
 */
export interface SignDay8View extends Skin<'SignDay8Skin'> {}
export class SignDay8View extends BaseView {
  constructor() {
    super();
    this.skinName = 'SignDay8Skin';
    this.dayList.itemRenderer = SignDay8Renderer;
    this.rewardList.itemRenderer = ItemIconRenderer;
    UIUtil.onTap(this.claimBtn, this.claim, this);
    UIUtil.onChange(this.dayList, this.showDay, this);
    // `claim` works on the selected index, not on the tapped item, so the selection has to be set
    // by the time this event comes.
    this.dayList.on('itemTap', this.claim, this);
    keepFresh(this, this.refresh);
    listen(this, { [MessageConst.OPEN_SERVER_DATA_CHANGE]: ifNew(this.chooseLatest) });
  }

  override onOpen(): void {
    this.chooseLatest();
  }

  /** A guided walk that waits for the main screen goes on. */
  override onExit(): void {
    tell(MessageConst.JUMP_GUIDE, 'BATTLE_UI', 'BATTLE_UI');
  }

  getSelected(): SignDay8 | undefined {
    return activities().getSignDay8List()[this.dayList.selectedIndex];
  }

  /** The last day that has come. Whatever waits glows. */
  private chooseLatest(): void {
    // If the first three days can be had, the index is 2. If none can, it is -1, `getSelected`
    // finds nothing, and `showDay` leaves the details as they are.
    this.dayList.selectedIndex = activities()
      .getSignDay8List()
      .findLastIndex(({ canGet }) => canGet);
    this.refresh();
  }

  private refresh(): void {
    this.dayList.items = activities().getSignDay8List();
    this.showDay();
  }

  private showDay(): void {
    const day = this.getSelected();
    if (!day) return;
    const canClaim = day.canGet && !day.getted;
    this.titleDayLbl.text = `第${day.id}天奖励`;
    this.rewardList.items = day.rewards;
    setShown(this.claimBtn, canClaim);
    setShown(this.laterLbl, !canClaim);
    // Taken goes before tomorrow, and tomorrow before the plain day number.
    this.laterLbl.text = day.getted ? getText('CLAIMED') : day.tomor ? '明日可领' : `登录第${day.id}天可领`;
    UIUtil.setRedDot(this.claimBtn, canClaim);
  }

  private claim(): void {
    const day = this.getSelected();
    // Taps on the list land here too, also for days that are taken or still to come, so the
    // condition of the button is checked again.
    if (!day?.canGet || day.getted) return;
    activityCtrl().claimSignDay8(day.id);
    // The guide moves on as soon as the claim is sent, without waiting for an answer.
    tell(MessageConst.JUMP_GUIDE, 'SIGN_DAY8');
  }
}
