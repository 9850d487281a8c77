/** Tells of an activity that has begun, and leads there. */
import { BaseView } from '#core/base/BaseView';
import { activities } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { TextUtil } from '#core/utils/TextUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import { ActivityConst } from '#data/const/ActivityConst';
import { ArtConst } from '#data/const/ArtConst';
import { ON_PAPER } from '#data/const/colours';
import { assets, stopTweens, tween } from '#engine';
import { ItemIconRenderer } from '../../common/cells/ItemIconRenderer.ts';

/**
 * Announces one activity with its banner, gifts and remaining time, and leads to the window that
 * belongs to its group. `onOpen` stores the activity's id first, because `tick` and `go` read it
 * later. It needs both a tip row and an open activity; otherwise the view closes before anything
 * is filled in.
 */
const { COMBINED_ACTIVITY, HOLIDAY_ACTIVITY, SERVER_OPEN_ACT } = ActivityConst.GROUP;
const TIME = { textColor: ON_PAPER.enough };

export interface HolidayTipsView extends Skin<'HolidayTipsSkin'> {}
export class HolidayTipsView extends BaseView {
  override closeOnMask = false;
  private activity = 0;

  constructor() {
    super();
    this.skinName = 'HolidayTipsSkin';
    this.itemList.itemRenderer = ItemIconRenderer;
    UIUtil.onTap(this.goBtn, this.go, this);
  }

  override onOpen(activity: number): void {
    this.activity = activity;
    // The rows are searched by their `activity` field, not by their key, and a missing table
    // counts as empty.
    const tip = Object.values(ConfigUtil.getTable('ACTIVITY_TIPS') ?? {}).find(
      row => row.activity === activity,
    );
    if (!tip || !activities().openActivities[activity]) {
      this.close();
      return;
    }
    const { amount = 0, description = '', items = [], picture = '' } = tip;
    const banner = `${ArtConst.ACTIVITY_BANNER}${picture}${ArtConst.IMAGE}`;
    // A banner that is not among the assets leaves the image's source as it was.
    if (assets.has(banner)) this.bannerImg.source = banner;
    // No festival comes at a level or a stage.
    if (tip.mode !== ActivityConst.UNLOCK_RULE.ACT_START_DAY)
      this.titleLbl.text = activities().getActivityConfig(activity)?.name ?? '';
    setShown(this.numberLbl, amount);
    this.numberLbl.text = `${amount}重好礼`;
    this.descLbl.elements = TextUtil.parseRichText(description);
    this.itemList.items = items.map(item => [item, 0]);
    this.showSign(activities().getHolidayTabIcon(activity));
    this.tick();
  }

  override tick(): void {
    // Once the activity is no longer open, the end time falls back to 0.
    const { endTime = 0 } = activities().openActivities[this.activity] ?? {};
    this.timeLbl.elements = [
      { text: Util.formatDuration(endTime), style: TIME },
      { text: getText('ENDS_AFTER') },
    ];
  }

  /** It beats now and then. */
  private showSign(picture: string): void {
    // Ends the beat of an earlier call first, or two loops would pull at the same scale.
    stopTweens(this.signGrp);
    this.signGrp.visible = picture !== '';
    this.signGrp.signImg.source = picture;
    // Without a picture the group stays hidden, and no loop is started on it.
    if (picture === '') return;
    // One round takes 100 + 100 + 1800 = 2000, so the sign beats for a tenth of it and rests for
    // the remainder.
    tween(this.signGrp, { loop: true })
      .to({ scaleX: 1.1, scaleY: 1.1 }, 100)
      .to({ scaleX: 1, scaleY: 1 }, 100)
      .wait(1800);
  }

  private go(): void {
    const { group } = activities().getActivityConfig(this.activity) ?? {};
    const { viewer } = GameGlobal;
    // Without a configuration there is no group to go by, so this view stays open.
    if (group === undefined) return;
    // Festival and combined groups share one window, which is told the group and the activity. A
    // server-opening group with no open activities opens nothing, yet this view still closes.
    if (group === HOLIDAY_ACTIVITY || group === COMBINED_ACTIVITY)
      viewer.open('HOLIDAY_MAIN_VIEW', group, this.activity);
    else if (group !== SERVER_OPEN_ACT) viewer.open('LIMIT_GIFT');
    else if (activities().hasServerOpenActivities()) viewer.open('NEW_SERVER_ACT_VIEW', this.activity);
    this.close();
  }
}
