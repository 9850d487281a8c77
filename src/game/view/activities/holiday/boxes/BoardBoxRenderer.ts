/** A box on a board: covered until the player opens it, and then what was in it. */

import { UIUtil } from '#core/utils/UIUtil';
import { ActivityConst } from '#data/const/ActivityConst';
import type { ItemCount } from '#data/tables/Tables';
import { countText } from '../../../common/cells/amounts.ts';
import { ItemCell, pairOf } from '../../../common/cells/ItemCell.ts';

/**
 * Draws one cell of a board by its status: a closed box gets the cover, the centre gets the text,
 * and otherwise the item stands alone. `onTap` goes by the same status and either calls the `open`
 * that came with the data or shows the item's information.
 */
const { CENTRE, CLOSED } = ActivityConst.BOX_CELL;

export interface BoardBox {
  readonly status: number;
  readonly reward?: ItemCount | undefined;
  /** Written in the centre. */
  readonly text: string;
  readonly open: () => void;
}

export interface BoardBoxRenderer extends Skin<'BoardBoxSkin'> {}
export class BoardBoxRenderer extends ItemCell<BoardBox> {
  constructor() {
    super();
    this.skinName = 'BoardBoxSkin';
    UIUtil.onTap(this.frameImg, this.onTap, this);
  }

  protected override onData(): void {
    // Without data the cell counts as a centre with empty text, so neither cover nor writing
    // appears.
    const { reward, status = CENTRE, text = '' } = this.data ?? {};
    const [id, count] = pairOf(reward);
    this.drawItem(id, { amount: countText(count) });
    this.boxImg.visible = status === CLOSED;
    this.centreLbl.text = status === CENTRE ? text : '';
  }

  private onTap(): void {
    if (this.data?.status === CLOSED) this.data.open();
    else this.showInfo();
  }
}
