/** The first eight days in the game, each with a reward. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { activities, activityCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { getText } from '#core/getText';
import { tell } from '#core/news';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import type { SignDay8 } from '#game/model/activity/WelfareState';
import { ItemIconRenderer } from '../../common/cells/ItemIconRenderer.ts';
import { SignDay8Renderer } from './SignDay8Renderer.ts';

export interface SignDay8View extends Skin<'SignDay8Skin'> {}
export class SignDay8View extends BaseView {
  constructor() {
    super();
    this.skinName = 'SignDay8Skin';
    this.dayList.itemRenderer = SignDay8Renderer;
    this.rewardList.itemRenderer = ItemIconRenderer;
    UIUtil.onTap(this.claimBtn, this.claim, this);
    UIUtil.onChange(this.dayList, this.showDay, this);
    this.dayList.on('itemTap', this.claim, this);
    keepFresh(this, this.showDays);
  }

  override onOpen(): void {
    this.showDays();
  }

  /** A guided walk that waits for the main screen goes on. */
  override onExit(): void {
    tell(MessageConst.JUMP_GUIDE, 'BATTLE_UI');
  }

  getSelected(): SignDay8 | undefined {
    return activities().getSignDay8List()[this.dayList.selectedIndex];
  }

  /** What can be taken is chosen first, else the last day that has come. */
  private showDays(): void {
    const days = activities().getSignDay8List();
    this.dayList.items = days;
    const waiting = days.findIndex(({ canGet, getted }) => canGet && !getted);
    this.dayList.selectedIndex = waiting >= 0 ? waiting : days.findLastIndex(({ canGet }) => canGet);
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
    this.laterLbl.text = day.getted ? getText('CLAIMED') : day.tomor ? '明日可领' : `登录第${day.id}天可领`;
    UIUtil.setRedDot(this.claimBtn, canClaim);
  }

  private claim(): void {
    const day = this.getSelected();
    if (!day?.canGet || day.getted) return;
    activityCtrl().claimSignDay8(day.id);
    tell(MessageConst.JUMP_GUIDE, 'SIGN_DAY8');
  }
}
