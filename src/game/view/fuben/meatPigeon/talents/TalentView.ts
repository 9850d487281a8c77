/** The tree of talents, which strengthen the heroes of all runs. */

import { BaseView } from '#core/base/BaseView';
import { carbon, carbonCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import { comesWithAnswer } from '#core/viewer/reading';
import { CarbonConst } from '#data/const/CarbonConst';
import { unless } from '#game/model/common/Barrier';
import { keepBarrier } from '#game/view/common/parts/showBarrier';
import { TalentItemRender } from './TalentItemRender.ts';
import { allTalents } from './talentRows.ts';

/**
 * Shows all talents tier by tier with the points at hand, and lets the player reset them. On
 * opening, the tree is first drawn from the state already held and then the server is asked for
 * the current one; keepFresh has showTree registered for redrawing.
 */
const { CURRENCY_3: POINTS } = CarbonConst;
const { ASK, FORGET } = CarbonConst.TALENT_ACT;
const NOTHING = '还没有参悟任何天赋';
const RESET = '重置后返还全部悟道珠，确定重置天赋吗？';

export interface TalentView extends Skin<'RogueTalentSkin'> {}
export class TalentView extends BaseView {
  constructor() {
    super();
    this.skinName = 'RogueTalentSkin';
    this.tierList.itemRenderer = TalentItemRender;
    this.pointGrp.iconImg.source = UIUtil.iconById(POINTS);
    UIUtil.onTap(this.pointGrp, () => Util.showItemInfo(POINTS));
    UIUtil.onTap(this.resetBtn, this.onResetTap, this);
    comesWithAnswer(this.pointGrp, this.tierList, this.resetBtn);
    keepBarrier(this.resetBtn, () => unless(carbon().rogueTalents.length > 0, NOTHING));
    keepFresh(this, this.showTree);
  }

  override onOpen(): void {
    const { rogueRun } = carbon();
    // Without run data nothing is drawn and no request is sent.
    if (!rogueRun) return;
    // Resetting is offered only outside a chapter, that is while the current chapter is 0.
    setShown(this.resetBtn, rogueRun.currentChapterId === 0);
    this.showTree();
    carbonCtrl().sendRogueHeroOp(ASK, 0);
  }

  private showTree(): void {
    if (!carbon().rogueRun) return;
    this.pointGrp.countLbl.text = String(carbon().dungeonCurrencyB);
    const talents = allTalents();
    // Tiers count from 1, so the highest tier is also their number. With no talents Math.max gives
    // minus infinity, which Array.from treats as length 0, and the list is empty.
    const maxRank = Math.max(...talents.map(({ data }) => data.tier));
    // Entry 0 holds tier 1. Each entry carries maxRank so that its renderer can tell whether it is
    // the last and draws no lines below.
    this.tierList.items = Array.from({ length: maxRank }, (_, i) => ({
      data: talents.filter(({ data }) => data.tier === i + 1),
      maxRank,
    }));
  }

  private onResetTap(): void {
    // The request is sent from the alert's callback, not by the tap itself.
    GameGlobal.viewer.show('ALERT_UI', RESET, () => carbonCtrl().sendRogueHeroOp(FORGET, 0));
  }
}
