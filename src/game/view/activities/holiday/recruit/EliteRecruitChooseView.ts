/** Lets the player choose the hero whom the draws favour. */

import { BaseView } from '#core/base/BaseView';
import { activities, activityCtrl } from '#core/features';
import { getText } from '#core/getText';
import { UIUtil } from '#core/utils/UIUtil';
import { unless } from '#game/model/common/Barrier';
import { EliteChooseItem } from '#game/view/activities/holiday/recruit/EliteChooseItem';
import type { SelectableItem } from '#game/view/common/cells/ItemSelectIconRenderer';
import { keepBarrier } from '#game/view/common/parts/showBarrier';

/**
 * Shows the heroes that can be chosen in one activity and keeps the picked id in `chosen` until
 * confirming sends it. Opening and tapping both go through `choose`, which rebuilds the list so
 * that the marks follow the new id. The activity must be set before that, since the choices are
 * read for it.
 */
export interface EliteRecruitChooseView extends Skin<'EliteRecruitChooseSkin'> {}
export class EliteRecruitChooseView extends BaseView {
  private activity = 0;
  /** 0 for none. */
  private chosen = 0;

  constructor() {
    super();
    this.skinName = 'EliteRecruitChooseSkin';
    this.heroList.itemRenderer = EliteChooseItem;
    UIUtil.onTap(this.confirmBtn, this.confirm, this);
    // Confirming is barred while nothing is chosen.
    keepBarrier(this.confirmBtn, () => unless(this.chosen > 0, getText('ELITE_RECRUIT_CHOOSE')));
  }

  override onOpen(activity: number, chosen = 0): void {
    this.activity = activity;
    this.choose(chosen);
  }

  private choose(chosen: number): void {
    this.chosen = chosen;
    this.heroList.items = activities()
      .getRecruitChoices(this.activity)
      .map(
        (id): SelectableItem => ({
          id,
          num: 0,
          is_select: id === chosen,
          is_gray: false,
          // Taking the mark off a hero sets the choice back to 0, which bars confirming again.
          callback: isChosen => this.choose(isChosen ? id : 0),
        }),
      );
  }

  private confirm(): void {
    activityCtrl().setRecruitTarget(this.activity, this.chosen);
    this.close();
  }
}
