/** A holy beast: how fond it is of the player, and what it gives once it is tamed. */
import { carbon } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { ItemRenderer } from '#engine';
import type { HolyInfo } from '#game/model/fuben/HolyInfo';
import { SmallItemRenderer } from '../../common/cells/SmallItemRenderer.ts';
import { CarbonMountItemRender } from './CarbonMountItemRender.ts';

/**
 * Draws one beast's cell from its `HolyInfo`: head icon, name in the colour of its quality,
 * rewards and a favour bar. Either the train button or the tamed mark shows, depending on
 * `isTamed`, and a tap on the button opens the training window with the beast's id. `showFavour`
 * stands outside the class so that the training window can fill its own bar by the same rule.
 */
export interface HolyItemRenderer extends Skin<'HolyItemSkin'>, ItemRenderer<HolyInfo> {}
export class HolyItemRenderer extends ItemRenderer<HolyInfo> {
  constructor() {
    super();
    this.skinName = 'HolyItemSkin';
    this.headList.itemRenderer = CarbonMountItemRender;
    this.rewardList.itemRenderer = SmallItemRenderer;
    UIUtil.onTap(this.trainBtn, () => GameGlobal.viewer.open('CARBON_HOLY_TRAIN_UI', this.data.id));
  }

  protected override onData(): void {
    const { config, isTamed, level, name, quality, rewards } = this.data;
    this.headList.items = [[config?.icon ?? 0, level, quality]];
    this.nameLbl.text = name;
    UIUtil.showQuality(this.nameLbl, quality, UIUtil.qualityColor2(quality));
    this.rewardList.items = rewards;
    showFavour(this.favourBar, this.data);
    setShown(this.trainBtn, !isTamed);
    // The trainings left belong to the land, not to this beast, so the count comes from
    // `holyData`, and no data counts as 0.
    UIUtil.setRedDot(this.trainBtn, (carbon().holyData?.trainTimesLeft ?? 0) > 0, -2, -2);
    setShown(this.tamedGrp, isTamed);
  }
}

interface FavourBar {
  max: number;
  value: number;
  labelFunction: ((value: number, max: number) => string) | null;
}

export function showFavour(bar: FavourBar, { maxProgress, progress }: HolyInfo): void {
  // The text keeps the raw progress while the bar is capped: 120 of 100 reads "120/100" with the
  // bar's value at 100.
  bar.labelFunction = () => `${progress}/${maxProgress}`;
  bar.max = maxProgress;
  bar.value = Math.min(progress, maxProgress);
}
