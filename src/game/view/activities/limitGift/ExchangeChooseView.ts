/** Asks how often the player wants to exchange something. */

import { BaseView } from '#core/base/BaseView';
import { items } from '#core/features';
import { keepFresh } from '#core/fresh';
import { getText } from '#core/getText';
import { UIUtil } from '#core/utils/UIUtil';
import { type ExchangeRow, NO_LIMIT } from '#game/model/activity/offers/ExchangeState';
import { unless } from '#game/model/common/Barrier';
import { keepBarrier } from '#game/view/common/parts/showBarrier';
import { CostItem3Renderer } from '../../common/cells/CostItem3Renderer.ts';
import { ItemIconRenderer } from '../../common/cells/ItemIconRenderer.ts';
import { TypedCount } from '../../common/parts/TypedCount.ts';

/**
 * Lets the player choose a count for one exchange row, shows what that count costs, and hands it
 * to the callback given on opening. The count lives in TypedCount, which asks this view for the
 * upper bound and reports changes to showCost. The view sends nothing itself; the opener decides
 * what the count is used for.
 */
export interface ExchangeChooseView extends Skin<'ExchangeChooseSkin'> {}
export class ExchangeChooseView extends BaseView {
  private row: ExchangeRow | null = null;
  private onChosen: ((count: number) => void) | null = null;
  private readonly times: TypedCount;

  constructor() {
    super();
    this.skinName = 'ExchangeChooseSkin';
    this.iconList.itemRenderer = ItemIconRenderer;
    this.costList.itemRenderer = CostItem3Renderer;
    this.times = new TypedCount(this, {
      most: () => this.most,
      changed: count => this.showCost(count),
    });
    UIUtil.onTap(this.yesBtn, this.confirm, this);
    // Opening sets the count to 0, so the player has to pick one before confirming.
    keepBarrier(this.yesBtn, () => unless(this.times.count > 0, getText('PLEASE_CHOOSE_EXCHANGE_NUM')));
    UIUtil.onTap(this.noBtn, this.close, this);
    keepFresh(this, this.showMost);
  }

  /** `name` is that of the prize. */
  override onOpen(row: ExchangeRow, name: string, onChosen: (count: number) => void): void {
    this.row = row;
    this.onChosen = onChosen;
    const [prize] = row.prizes;
    this.iconList.items = prize ? [prize] : [];
    this.nameLbl.text = name;
    // Comes after the row is stored, since most is 0 without one.
    this.showMost();
    this.times.choose(0);
  }

  private showMost(): void {
    this.mostLbl.text = getText('CAN_EXCHANGE_NUM', this.most);
  }

  /** As often as the player can pay for it. */
  private get most(): number {
    if (!this.row) return 0;
    const { cost, restTimes, times } = this.row;
    // With 7 of an item and 3 needed each time, this gives 2. Of several costs the scarcest
    // decides.
    const affordable = cost.map(([item, count]) => Math.floor(items().getItemCount(item) / count));
    // Infinity never wins in Math.min against a finite number, so without a limit the costs alone
    // decide.
    return Math.min(...affordable, times === NO_LIMIT ? Number.POSITIVE_INFINITY : restTimes);
  }

  private showCost(count: number): void {
    // A count that is too high is replaced, not priced: where 2 is the most, a 5 becomes 2 and the
    // cost of 5 is not listed.
    if (count > this.most) {
      this.times.choose(this.most);
      return;
    }
    this.costList.items = this.row?.cost.map(([item, each]) => [item, each * count]) ?? [];
  }

  private confirm(): void {
    // Taken before the window closes, so the callback gets the count as it was confirmed.
    const { count } = this.times;
    this.closeThen(() => this.onChosen?.(count));
  }
}
