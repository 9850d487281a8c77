/** A card of the day: its back, or what it has brought. */
import { tween } from '#engine';
import type { RecruitCard } from '#game/model/miniGame/PrizeState';
import { countText } from '../../common/cells/amounts.ts';
import { ItemCell, pairOf } from '../../common/cells/ItemCell.ts';
import { purseItem } from '../purses.ts';

/** Milliseconds: before the card moves, until it is seen from the side, and until its front is seen. */
const TURN = { wait: 100, away: 200, back: 100 };

export interface MiniGame3RecruitCardItem extends Skin<'WaveCardSkin'> {}
export class MiniGame3RecruitCardItem extends ItemCell<RecruitCard> {
  constructor() {
    super();
    this.skinName = 'WaveCardSkin';
  }

  protected override onData(): void {
    const [id, count] = pairOf(this.data.reward[0]);
    this.drawItem(purseItem(id), { amount: countText(count) });
    this.turn(this.data.isOpen);
  }

  private turn(isOpen: boolean): void {
    for (const part of [this.frontImg, this.frameImg, this.iconImg, this.countLbl, this.nameLbl])
      part.visible = isOpen;
    this.backImg.visible = !isOpen;
  }

  /** Whether it turns over; an open card stays as it is. */
  tryFlip(done: () => void): boolean {
    if (this.data.isOpen) return false;
    const { width, x } = this;
    // About its middle, and not about the corner that the list holds it by.
    tween(this)
      .wait(TURN.wait)
      .to({ scaleX: 0, x: x + width / 2 }, TURN.away)
      .call(() => this.turn(true))
      .to({ scaleX: 1, x }, TURN.back)
      .call(done);
    return true;
  }
}
