/** What both draws for chosen heroes have: whom the player has chosen, when the hero is sure to come, and the draws. */

import { activities, activityCtrl, items } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { ActivityConst } from '#data/const/ActivityConst';
import type { TextElement } from '#engine';
import { DrawButtons } from '#game/view/common/prizes/DrawButtons';
import { oddsOf } from '#game/view/common/prizes/Odds';
import { ActivityPanel } from '../../ActivityPanel.ts';

type Parts = Pick<Skin<'HolidayEliteRecruitSkin'>, 'chooseBtn' | 'drawGrp' | 'headlineLbl' | 'rateBtn'>;

const GOLD = { textColor: 0xffde00, size: 32 };
const MANY = 10;

export interface RecruitPanel extends Parts {}
export abstract class RecruitPanel extends ActivityPanel {
  private readonly draws: DrawButtons;

  /** `chooser` lets the player choose the hero. */
  constructor(
    skin: string,
    activity: number,
    chooser: 'ELITE_RECRUIT_CHANGE_VIEW' | 'HOLIDAY_HERO_BACK_CUT_VIEW',
  ) {
    super(skin, activity);
    const { drawGrp } = this;
    const { viewer } = GameGlobal;
    this.draws = new DrawButtons(drawGrp, oddsOf(this.rateBtn, activity), kind => {
      if (this.recruits) activityCtrl().recruitDraw(activity, ActivityConst.DRAW[kind]);
    });
    // Nothing is played here that could be skipped.
    setShown(drawGrp.skipBox, false);
    UIUtil.onTap(this.chooseBtn, () => viewer.open(chooser, activity, this.recruits?.upId ?? 0));
  }

  /** The hero whom the player has chosen, or the first to choose. */
  protected abstract showHeroes(chosen: number): void;
  protected abstract showBoxes(drawn: number): void;

  /** How many draws bring the chosen hero at the latest. */
  protected promise(count: number): TextElement[] {
    return [{ text: `${count}`, style: GOLD }, { text: ' 次必得所选英雄' }];
  }

  protected get recruits() {
    return activities().eliteRecruitStates[this.activity];
  }

  override onRemoved(): void {
    super.onRemoved();
    activities().clearHighlightRewardItem();
  }

  override refresh(): void {
    const { recruits } = this;
    if (!recruits) return;
    const { drawCount, headlineCount, upId } = recruits;
    activities().highlightRewardItemId = upId;
    this.headlineLbl.elements =
      headlineCount > 0
        ? [{ text: '再招募 ' }, ...this.promise(headlineCount)]
        : [{ text: getText(15162), style: GOLD }];
    this.showPrices();
    this.showBoxes(drawCount);
    this.showHeroes(upId);
  }

  private showPrices(): void {
    const rule = ConfigUtil.getRow('TREASURE_PARAM_FIG', this.activity);
    if (!rule) return;
    const { costItemId: ticket, singleCost: one, tenCost: ten } = rule;
    this.draws.show({ ticket, one, ten, isFree: (this.recruits?.freeDraws ?? 0) > 0, onlyTells: true });
    UIUtil.setRedDot(this.drawGrp.tenGrp.drawBtn, items().getItemCount(ticket) > MANY);
  }
}
