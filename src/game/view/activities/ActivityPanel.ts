/** A panel of an activity: its painting, its rules, and what is left of its time. */
import { BaseActView } from '#core/base/BaseActView';
import { activities } from '#core/features';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import { ActivityConst } from '#data/const/ActivityConst';
import { showRules } from './showRules.ts';

const { COMBINED_ACTIVITY, HOLIDAY_ACTIVITY } = ActivityConst.GROUP;
const FESTIVALS: readonly (number | undefined)[] = [HOLIDAY_ACTIVITY, COMBINED_ACTIVITY];

type Banner = Pick<Skin<'ActivityListSkin'>, 'bannerAir' | 'bannerImg' | 'ruleBtn' | 'timeGrp'>;

/** Its skin begins with an `ActivityBanner`. */
export interface ActivityPanel extends Banner {}
export abstract class ActivityPanel extends BaseActView {
  protected readonly activity: number;

  constructor(skin: string, activity: number) {
    super();
    this.skinName = skin;
    this.activity = activity;
    const { description, group, theme } = activities().getActivityConfig(activity) ?? {};
    activities().setActivityBanner(this.bannerImg, activity);
    // Each festival has lanterns or petals of its own.
    if (FESTIVALS.includes(group)) this.bannerAir.of = `banner_${theme}`;
    setShown(this.ruleBtn, description);
    UIUtil.onTap(this.ruleBtn, () => showRules(activity));
  }

  /** Seconds; 0 for what does not end, or where nothing tells of it. */
  protected get endTime(): number {
    return activities().openActivities[this.activity]?.endTime ?? 0;
  }

  override tick(): void {
    setShown(this.timeGrp, this.endTime > 0);
    this.timeGrp.timeLbl.text = Util.formatDuration(this.endTime);
  }
}
