/** What all players of the palace of silence reach together: the first prize, and with a tap all of them. */
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import type { RowOf } from '#data/tables/Tables';
import { countText } from '#game/view/common/cells/amounts';
import { ItemCell, pairOf } from '#game/view/common/cells/ItemCell';

export interface PalacePrizeRender extends Skin<'ItemIconSkin'> {}
export class PalacePrizeRender extends ItemCell<RowOf<'PUB_ZOM_SCORE_FIG'>> {
  constructor() {
    super();
    this.skinName = 'ItemIconSkin';
    UIUtil.onTap(this.frameImg, () => GameGlobal.viewer.open('PRIZE_UI', this.data.rewards));
  }

  protected override onData(): void {
    const [item, count] = pairOf(this.data.rewards[0]);
    this.drawItem(item, { amount: countText(count) });
  }
}
