/** Celebrates a new military rank. */
import { BaseView } from '#core/base/BaseView';
import { tween } from '#engine';
import { militaryRow, militarySign, militaryTitle } from './militaryRank.ts';

/** Of the light behind the sign, in ms. */
const TURN = 5000;

export interface ArenaRankUpView extends Skin<'ArenaRankUpSkin'> {}
export class ArenaRankUpView extends BaseView {
  constructor() {
    super();
    this.skinName = 'ArenaRankUpSkin';
  }

  override onEnter(): void {
    super.onEnter();
    // One full turn in 5 seconds, then a jump back to 0 that takes no time. 360 and 0 degrees look
    // the same, so the loop shows no seam.
    tween(this.lightImg, { loop: true }).to({ rotation: 360 }, TURN).to({ rotation: 0 }, 0);
  }

  override onOpen(rank = 1): void {
    // A rank without a row closes the window; the lines below still run and get empty strings.
    if (!militaryRow(rank)) this.close();
    this.signImg.source = militarySign(rank);
    this.nameLbl.text = militaryTitle(rank);
  }
}
