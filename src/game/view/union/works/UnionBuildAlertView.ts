/** How many gifts of one kind the player gives at once. */

import { BaseView } from '#core/base/BaseView';
import { union, unionCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { onlyTold, unless } from '#game/model/common/Barrier';
import { barrierToSpend } from '#game/model/common/barrierToSpend';
import { showBarrier } from '#game/view/common/parts/showBarrier';
import { CostItem3Renderer } from '../../common/cells/CostItem3Renderer.ts';
import { TypedCount } from '../../common/parts/TypedCount.ts';
import type { DonationKind } from './UnionBuildView.ts';

/**
 * Lets the player pick how many donations of one kind to give, shows their joint cost and what is
 * left today, and sends them. onOpen stores the kind and sets the picker to 1; the picker reports
 * changes to onCount, which prices them and calls showState for the label and the button. donate
 * reads kind and count again at the tap.
 */
const NO_MORE = '已达今日捐献上限';
const NO_COUNT = '请选择捐献次数';

export interface UnionBuildAlertView extends Skin<'UnionBuildAlertSkin'> {}
export class UnionBuildAlertView extends BaseView {
  /**
   * Null until the first opening; costs then fall back to item 0 and amount 0, and donate does
   * nothing.
   */
  private kind: DonationKind | null = null;
  private readonly picker: TypedCount;

  constructor() {
    super();
    this.skinName = 'UnionBuildAlertSkin';
    this.costList.itemRenderer = CostItem3Renderer;
    this.picker = new TypedCount(this.countGrp, {
      // A function, so the limit is what the model says when the picker asks, not what it was at
      // construction.
      most: () => union().donationsLeft,
      least: 1,
      refuse: () => GameGlobal.tips.refuse(NO_MORE),
      changed: count => this.onCount(count),
    });
    UIUtil.onTap(this.donateBtn, this.donate, this);
    keepFresh(this, this.showState);
  }

  override onOpen(kind: DonationKind): void {
    // Has to be set before the picker chooses, because onCount takes the cost from it.
    this.kind = kind;
    this.nameLbl.text = kind.name;
    this.picker.choose(1);
  }

  /** What is typed may be more than there is left: the server says so. */
  private onCount(count: number): void {
    const [item = 0, amount = 0] = this.kind?.cost ?? [];
    // A single row with the joint price: a cost of [5, 200] and a count of 3 give [5, 600].
    this.costList.items = [[item, amount * count]];
    this.showState();
  }

  private showState(): void {
    const { donationsADay, donationsLeft } = union();
    this.leftLbl.text = `今日还可捐献 ${donationsLeft}/${donationsADay}`;
    const { count } = this.picker;
    const [item = 0, amount = 0] = this.kind?.cost ?? [];
    // A missing count is told first; ?? moves on to the joint cost only when unless yields
    // nothing.
    showBarrier(
      this.donateBtn,
      () => unless(count > 0, NO_COUNT) ?? onlyTold(barrierToSpend([item, amount * count])),
    );
  }

  private donate(): void {
    const { kind } = this;
    const { count } = this.picker;
    if (kind) this.sendAndClose(() => unionCtrl().donate(kind.id, count));
  }
}
