/** The sky arena: whom the player can fight for points, and the military rank that they lead to. */
import { MessageConst } from '#core/const/MessageConst';
import { arena, arenaCtrl, player } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { listen } from '#core/news';
import { UIUtil } from '#core/utils/UIUtil';
import { RankConst } from '#data/const/RankConst';
import { tween } from '#engine';
import { barrierToSpend } from '#game/model/common/barrierToSpend';
import { SKY_REFRESH } from '#rules/prices/arenaPrices';
import { DungeonView } from '../../common/bases/DungeonView.ts';
import { CostItem3Renderer } from '../../common/cells/CostItem3Renderer.ts';
import { SmallItemRenderer } from '../../common/cells/SmallItemRenderer.ts';
import { showBarrier } from '../../common/parts/showBarrier.ts';
import { ArenaSkyItemRenderer } from './ArenaSkyItemRenderer.ts';
import { buySkyChallenges } from './buySkyChallenges.ts';
import { militaryRow, militarySign, militaryTitle } from './militaryRank.ts';

/** Row of the rules. */
const RULES = 38;
/** For privilege levels that say nothing of it. */
const FEWEST = 2;
const POINTS_COLOR = 0xa34a0e;

export interface ArenaSkyView extends Skin<'ArenaSkySkin'> {}
/**
 * Shows what the arena model holds and sends the player's wishes to the controller. Fresh data
 * redraws the window through updateView, while the two listed messages also look for a rise in
 * rank, which opens a window of its own.
 */
export class ArenaSkyView extends DungeonView {
  constructor() {
    super('ArenaSkySkin', RULES);
    this.opponentList.itemRenderer = ArenaSkyItemRenderer;
    this.rewardList.itemRenderer = SmallItemRenderer;
    this.costList.itemRenderer = CostItem3Renderer;
    const { viewer } = GameGlobal;
    UIUtil.onTap(this.refreshBtn, () => arenaCtrl().requestSkyArenaRefresh());
    UIUtil.onTap(this.timesGrp.addBtn, buySkyChallenges);
    UIUtil.onTap(this.ranksBtn, () => viewer.open('MILITARY_RANK_VIEW'));
    UIUtil.onTap(this.rewardBtn, () => viewer.open('ARENA_REWARD'));
    UIUtil.onTap(this.boardBtn, () => viewer.open('RANK_UI', RankConst.RANK_KIND.AREAN));
    keepFresh(this, this.updateView);
    // Either message can bring a higher rank, so both lead to the same check. It may run twice for
    // one rise without harm, since the first run remembers the new rank.
    listen(this, {
      [MessageConst.ARENA_PANELINFO]: this.checkRankUp,
      [MessageConst.ARENA_CHALLENGERESULT]: this.checkRankUp,
    });
  }

  override onEnter(): void {
    tween(this.lightImg, { loop: true }).to({ alpha: 0.5 }, 1000).to({ alpha: 1 }, 1000);
  }

  override onOpen(): void {
    // The price of a refresh is a constant, so it is set on opening and left out of updateView.
    this.costList.items = [SKY_REFRESH];
    this.updateView();
    // Catches a rise that came while this window was not open to hear of it.
    this.checkRankUp();
  }

  private updateView(): void {
    const { skyChallengesLeft, skyOpponents, skyPoints, skyRank } = arena();
    const row = militaryRow(skyRank);
    this.nameLbl.text = militaryTitle(skyRank);
    this.signImg.source = militarySign(skyRank);
    // Progress is shown only for a rank whose row asks for points, as in 120/300. Where the row is
    // missing or its points are 0, the label is emptied.
    this.pointsLbl.elements = row?.points
      ? [
          { text: '积分　' },
          { text: `${skyPoints}/${row.points}`, style: { textColor: POINTS_COLOR, bold: true } },
        ]
      : [];
    this.rewardList.items = row?.rewards ?? [];
    // An allowance of 0 counts as none given, so the total is then 2.
    const perDay = player().allowance('skyChallenges') || FEWEST;
    this.timesGrp.leftLbl.text = `${skyChallengesLeft}/${perDay}`;
    this.opponentList.items = skyOpponents;
    // Set again with each update, since what the player can pay may have changed.
    showBarrier(this.refreshBtn, () => barrierToSpend(SKY_REFRESH));
  }

  /** A rise is celebrated once. */
  private checkRankUp(): void {
    const { skyPreviousRank, skyRank } = arena();
    // A previous rank of 0 means there is nothing to compare with, and an equal or lower rank is
    // no rise. Going from 3 to 5 opens the window with 5; once 5 is remembered, the next message
    // finds 5 >= 5 and stops here.
    if (!skyPreviousRank || skyPreviousRank >= skyRank) return;
    GameGlobal.viewer.open('ARENA_RANKUP_VIEW', skyRank);
    arena().rememberSkyRank();
  }
}
