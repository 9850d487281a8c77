/** The treasure for those who have looked long enough. */

import { BaseView } from '#core/base/BaseView';
import { activities, activityCtrl } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { PARAMETER } from '#data/const/parameters';
import { warnUnless } from '#game/model/common/Barrier';
import { showBarrier } from '#game/view/common/parts/showBarrier';
import { DRAWS_FOR_TREASURE } from '#rules/prices/drawPrice';
import { ItemIconRenderer } from '../../common/cells/ItemIconRenderer.ts';

/**
 * Offers the treasure of one find and tells how far the player has come towards it. `onOpen` fills
 * the window for the id it is given, and both `progress` and `confirm` work from that stored id.
 */
const TOO_EARLY = '寻宝值不足，继续寻宝可累积';

export interface LookingAlertUI extends Skin<'LookingAlertSkin'> {}
export class LookingAlertUI extends BaseView {
  private findId = 0;

  constructor() {
    super();
    this.skinName = 'LookingAlertSkin';
    this.prizeList.itemRenderer = ItemIconRenderer;
    UIUtil.onTap(this.yesBtn, this.confirm, this);
    UIUtil.onTap(this.noBtn, this.close, this);
  }

  override onOpen(find: number): void {
    // Must be set before `progress` is read below, or the label would show the count of the find
    // opened before.
    this.findId = find;
    // A row holds the find first and its treasure third, so `[7, 1, 301]` gives 301 for find 7.
    // Without a row the treasure is 0.
    const [, , treasure = 0] =
      ConfigUtil.getParam(PARAMETER.LOOKING_TREASURES).find(([own]) => own === find) ?? [];
    this.prizeList.items = [[treasure, 1]];
    const { name = '', quality } = ConfigUtil.getItem(treasure) ?? {};
    this.noteLbl.elements = [
      { text: `寻宝值达到${DRAWS_FOR_TREASURE}，可换取「` },
      { text: name, style: UIUtil.qualityStyle(quality) },
      { text: '」' },
    ];
    this.progressLbl.text = `当前寻宝值 ${this.progress}`;
    showBarrier(this.yesBtn, () => warnUnless(this.progress >= DRAWS_FOR_TREASURE, TOO_EARLY));
  }

  private get progress(): number {
    // A find without a state counts as 0.
    return activities().lookingStates.find(({ activityId }) => activityId === this.findId)?.progress ?? 0;
  }

  private confirm(): void {
    // The window closes without waiting for the answer.
    activityCtrl().confirmLookingAlert(this.findId);
    this.close();
  }
}
