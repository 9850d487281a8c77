/** All that a draw for chosen heroes can bring, the chosen one first, and how likely each quality is. */
import { BaseView } from '#core/base/BaseView';
import { activities } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { ItemIconRenderer } from '#game/view/common/cells/ItemIconRenderer';
import { rateGroupsOf } from '#rules/prices/rateGroups';

/**
 * Works out on opening which items an activity can bring and the chance of each quality, both from
 * the same rate groups.
 */
export interface HolidayHeroBackPreviewView extends Skin<'HeroBackPreviewSkin'> {}
export class HolidayHeroBackPreviewView extends BaseView {
  constructor() {
    super();
    this.skinName = 'HeroBackPreviewSkin';
    this.itemScroller.itemList.itemRenderer = ItemIconRenderer;
  }

  override onOpen(activity: number): void {
    const groups = rateGroupsOf(ConfigUtil.getField('TREASURE_PARAM_FIG', activity, 'rates', null) ?? []);
    const chosen = activities().eliteRecruitStates[activity]?.upId ?? 0;
    // A set keeps the order of adding, so the chosen hero stays first and is not repeated when a
    // group also holds it.
    const items = new Set(chosen ? [chosen] : []);
    const rates = new Map<number, number>();
    for (const { rate, reward } of groups) {
      for (const [item] of reward) {
        const quality = ConfigUtil.getItem(item)?.quality ?? 1;
        items.add(item);
        // A group's rate is split evenly among its items: a rate of 6 over three items adds 2 for
        // each, so two items of one quality make 4.
        rates.set(quality, (rates.get(quality) ?? 0) + rate / reward.length);
      }
    }
    this.itemScroller.itemList.items = [...items];
    // Puts the highest quality first and rounds after summing, so 3.456 shows as 3.46%.
    this.rateLbl.elements = [...rates]
      .sort(([a], [b]) => b - a)
      .flatMap(([quality, rate]) => [
        { text: `  ${UIUtil.qualityName(quality)} `, style: UIUtil.qualityStyle(quality) },
        { text: `${Math.round(100 * rate) / 100}%` },
      ]);
  }
}
