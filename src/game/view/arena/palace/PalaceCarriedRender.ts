/** A box that the player carries through the palace of silence; an empty slot where there is none. */
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { countDown, stopCountdown } from '#core/utils/ui/countDown';
import type { Reply } from '#game/model/Reply';
import { ItemCell } from '#game/view/common/cells/ItemCell';

/**
 * Draws one carried item, with a countdown to its expiry below it. Each new value first ends the
 * countdown of the one before, so that a cell reused for another item or for an empty slot does
 * not go on showing the old time.
 */
export type Carried = Reply<'SC_PALACE_SELF_INFO'>['items'][number] | null;

const KEPT = '已到手';

export interface PalaceCarriedRender extends Skin<'PalaceCarriedSkin'> {}
export class PalaceCarriedRender extends ItemCell<Carried> {
  constructor() {
    super();
    this.skinName = 'PalaceCarriedSkin';
    UIUtil.onTap(this.frameImg, this.showInfo, this);
  }

  protected override onData(): void {
    const { data } = this;
    this.drawItem(data?.itemId ?? 0, { empty: 'cell_glass_png' });
    stopCountdown(this.timeLbl);
    this.timeLbl.text = '';
    if (!data) return;
    // With nothing left, at 0 or below, the text changes from a time to KEPT.
    const text = (left: number) => (left > 0 ? Util.formatCountdown(left) : KEPT);
    countDown(this.timeLbl, data.expiresAt, { text });
  }
}
