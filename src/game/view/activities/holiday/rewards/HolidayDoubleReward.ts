/** Tells that there is twice as much of something for a while. */
import { activities } from '#core/features';
import { TextUtil } from '#core/utils/TextUtil';
import { ActivityPanel } from '../../ActivityPanel.ts';

export interface HolidayDoubleReward extends Skin<'HolidayDoubleRewardSkin'>, ActivityPanel {}
export class HolidayDoubleReward extends ActivityPanel {
  constructor(activity: number) {
    super('HolidayDoubleRewardSkin', activity);
    const { description } = activities().getActivityConfig(activity) ?? {};
    this.descLbl.elements = TextUtil.parseRichText(description);
  }
}
