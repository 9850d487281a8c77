/** Lets the player choose the prizes of the wheel: so many of each tier, fourteen in all. */

import { BaseView } from '#core/base/BaseView';
import { activities, activityCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { getText } from '#core/getText';
import { UIUtil } from '#core/utils/UIUtil';
import { unless } from '#game/model/common/Barrier';
import { showBarrier } from '#game/view/common/parts/showBarrier';
import { WealSelfChooseRender } from './WealSelfChooseRender.ts';

/**
 * Lists the prize pool by tier and counts what is chosen. The rows change selectedChoices in the
 * shared activities state, and this popup reads it for the count and sends it on confirming. The
 * opener may pass a callback, which is kept until then.
 */
const PLACES = 14;
const TIERS = [1, 2, 3, 4];

export interface WealSelfChoosePopView extends Skin<'WealSelfChoosePopSkin'> {}
export class WealSelfChoosePopView extends BaseView {
  private onChosen: (() => void) | undefined;

  constructor() {
    super();
    this.skinName = 'WealSelfChoosePopSkin';
    this.tierScroller.tierList.itemRenderer = WealSelfChooseRender;
    UIUtil.onTap(this.confirmBtn, this.confirm, this);
    keepFresh(this, this.refresh);
  }

  override onOpen(onChosen?: () => void): void {
    this.onChosen = onChosen;
    this.refresh();
  }

  private get activity(): number {
    // Comes from the wheel's state and not from onOpen, whose one argument is the callback.
    return activities().selfChooseWheel?.id ?? 0;
  }

  private refresh(): void {
    const pool = activities().getPoolPrizes(this.activity);
    // Tiers without prizes are dropped, so each row has a first prize to read its title and tier
    // from.
    this.tierScroller.tierList.items = TIERS.map(tier => pool.filter(prize => prize.tier === tier)).filter(
      prizes => prizes.length > 0,
    );
    const { length } = activities().selectedChoices;
    this.countLbl.text = `已选 ${length}/${PLACES}`;
    // The count must be exactly 14: with 13 chosen the barrier still holds.
    showBarrier(this.confirmBtn, () => unless(length === PLACES, getText('WEAL_SELF_CHOOSE_NOT_FULL')));
  }

  private confirm(): void {
    activityCtrl().selectWealPrizes(this.activity, activities().selectedChoices);
    this.closeThen(this.onChosen);
  }
}
