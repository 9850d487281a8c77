/** One tier of prizes for the wheel, of which the player chooses so many. */
import { activities } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { ItemRenderer } from '#engine';
import type { PoolPrize } from '#game/model/activity/festival/SelfChooseWheelState';
import { ItemSelectIconRenderer, type SelectableItem } from '#game/view/common/cells/ItemSelectIconRenderer';

/**
 * Draws one tier of the pool with its title, its prizes and how many of them are chosen. The
 * choices live in selectedChoices, shared with the popup and the other tiers, so a row counts just
 * those that belong to its own prizes. A tap goes to toggle, which checks the limit, changes the
 * shared state and draws the row again.
 */
export interface WealSelfChooseRender extends Skin<'WealTierSkin'>, ItemRenderer<readonly PoolPrize[]> {}
export class WealSelfChooseRender extends ItemRenderer<readonly PoolPrize[]> {
  constructor() {
    super();
    this.skinName = 'WealTierSkin';
    this.itemList.itemRenderer = ItemSelectIconRenderer;
  }

  protected override onData(): void {
    const { selectedChoices } = activities();
    const count = this.data.filter(({ index }) => selectedChoices.includes(index)).length;
    this.titleLbl.text = this.data[0]?.tierTitle ?? '';
    this.countLbl.text = `${count}/${this.most}`;
    this.itemList.items = this.data.map(({ index, reward: [id, num] }): SelectableItem => {
      const isChosen = selectedChoices.includes(index);
      // The callback holds isChosen and count as they were at drawing, so each change must be
      // followed by a redraw.
      const callback = () => this.toggle(index, isChosen, count);
      return { id, num, is_select: isChosen, is_gray: false, callback };
    });
  }

  private get tier(): number {
    return this.data[0]?.tier ?? 1;
  }

  private get most(): number {
    const limits = ConfigUtil.getField('TREASURE_PARAM_FIG', this.data[0]?.activity ?? 0, 'tierLimits', []);
    // Tier 2 reads limits[1]. A missing limit is 0, and then nothing can be added.
    return limits[this.tier - 1] ?? 0;
  }

  private toggle(prize: number, isChosen: boolean, count: number): void {
    // The limit stops adding, not removing: at 3 of 3 a chosen prize can still be taken out.
    if (!isChosen && count >= this.most) {
      GameGlobal.tips.refuse(getText('SELFC_HOOSE_FULL'));
      return;
    }
    activities().toggleChoice(prize, isChosen, activities().selectedChoices.indexOf(prize));
    // The count dates from before the toggle, so it is adjusted here: from 2, adding gives 3 and
    // removing gives 1.
    activities().setChoiceSlot(count + (isChosen ? -1 : 1), this.tier - 1);
    this.onData();
  }
}
