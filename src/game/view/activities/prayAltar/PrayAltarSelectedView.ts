/** The chosen prizes once more, before the altar takes the choice. */
import { BaseView } from '#core/base/BaseView';
import { activities, activityCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { leaveWithAltar } from './altarTexts.ts';
import { type ChosenPrizes, PrayAltarSelectedItemRenderer } from './PrayAltarSelectedItemRenderer.ts';

/**
 * Shows the picked prizes by pool and sends them only when the player agrees. The choice arrives
 * as ids when the view opens and is kept unchanged for confirm, while the list shows the rewards
 * looked up for them.
 */
export interface PrayAltarSelectedView extends Skin<'PrayAltarChoiceSkin'> {}
export class PrayAltarSelectedView extends BaseView {
  private choice: readonly (readonly number[])[] = [];

  constructor() {
    super();
    this.skinName = 'PrayAltarChoiceSkin';
    this.poolList.itemRenderer = PrayAltarSelectedItemRenderer;
    leaveWithAltar(this);
    UIUtil.onTap(this.noBtn, this.close, this);
    UIUtil.onTap(this.yesBtn, this.confirm, this);
  }

  /** Rows of the pools, by pool. */
  override onOpen(choice: readonly (readonly number[])[] = []): void {
    this.choice = choice;
    const pools = activities().getPrayAltarPools();
    this.poolList.items = choice.map((ids, i): ChosenPrizes => {
      // Each id is looked up in the pool of the same index and gives its first reward. An id that
      // is not found, such as the 0 of an open place, simply drops out.
      const rewards = ids.flatMap(id => pools[i]?.find(prize => prize.id === id)?.rewards.slice(0, 1) ?? []);
      return { type: i + 1, rewards };
    });
  }

  private confirm(): void {
    this.sendAndClose(() => {
      // Sends the choice and then closes the picking view as well, since its work is done.
      activityCtrl().choosePrayAltarRewards(this.choice);
      GameGlobal.viewer.close('PRAY_ALTAR_REWARD_VIEW', true);
    });
  }
}
