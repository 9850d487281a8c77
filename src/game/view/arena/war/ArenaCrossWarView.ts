/** The war across the servers: how the player's camp stands, who is best, and the way to the next fight. */

import { battles, carbon, carbonCtrl, player } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { ask } from '#core/network/ask';
import { UIUtil } from '#core/utils/UIUtil';
import { BattleConst } from '#data/const/BattleConst';
import { ServerConst } from '#data/const/ServerConst';
import { unless, warning } from '#game/model/common/Barrier';
import { WAR_FIGHT } from '#rules/prices/arenaPrices';
import { DungeonView } from '../../common/bases/DungeonView.ts';
import { showBarrier } from '../../common/parts/showBarrier.ts';
import { ArenaCrossWarItem } from './ArenaCrossWarItem.ts';
import { campImage } from './warCamps.ts';

/** Row of the rules. */
const RULES = 203;
const VALUE = { textColor: 0xa34a0e, bold: true };

/**
 * Bars the search when no fights are left today.
 */
const barrierToFight = () => unless(carbon().crossWarTimesLeft > 0, getText('NO_CHALLENGES_TODAY'));

export interface ArenaCrossWarView extends Skin<'ArenaCrossWarSkin'> {}
/**
 * Shows what carbon() holds of the war. Opening asks for news and draws the known state at once;
 * updateView then redraws everything from the model, so no figures are kept in the view itself.
 */
export class ArenaCrossWarView extends DungeonView {
  private readonly best: readonly ArenaCrossWarItem[];

  constructor() {
    super('ArenaCrossWarSkin', RULES);
    const { firstGrp, secondGrp, thirdGrp } = this.podiumGrp;
    // The order matters: the index becomes the place, 1 to 5, and updateView gives the item at the
    // same index of the top list to each part. The place also spaces out the moments at which the
    // items show their figures.
    this.best = [firstGrp, secondGrp, thirdGrp, this.fourthGrp, this.fifthGrp].map(
      (part, i) => new ArenaCrossWarItem(part, i + 1),
    );
    UIUtil.onTap(this.rankBtn, () => GameGlobal.viewer.open('ANCIENTBATTLE_RANKLIST_VIEW'));
    UIUtil.onTap(this.rewardBtn, () => GameGlobal.viewer.open('ANCIENTBATTLE_REWARD_VIEW'));
    UIUtil.onTap(this.timesGrp.addBtn, this.onBuyTap, this);
    UIUtil.onTap(this.startBtn, this.onMatchTap, this);
    keepFresh(this, this.updateView);
  }

  override onOpen(): void {
    carbonCtrl().requestCrossWarInfo();
    this.updateView();
  }

  /**
   * An item may still be waiting to show its figure; destroying it cancels that timer.
   */
  override onExit(): void {
    for (const item of this.best) item.destroy();
  }

  private updateView(): void {
    const model = carbon();
    const { crossWarLevel: camp, crossWarList, crossWarPoints, crossWarTimesLeft, crossWarTopList } = model;
    const rank = model.crossWarRankOf(player().roleId);
    // A camp that is not in the list, as may be before the answer has come, is shown with 0
    // points.
    const campScore = crossWarList.find(entry => entry.camp === camp)?.score ?? 0;
    this.campImg.source = campImage(camp);
    this.infoLbl.elements = [
      { text: '阵营战功　' },
      { text: `${campScore}（第${model.crossWarLevelValue(camp)}名）`, style: VALUE },
      { text: '\n我的战功　' },
      {
        text: `${crossWarPoints}（${rank > 0 ? `第${rank}名` : getText('RANK_NO_INRANK')}）`,
        style: VALUE,
      },
    ];
    // The label puts the fights left before the daily allowance: 3 left of 5 reads 3/5.
    const perDay = player().allowance('warFights');
    this.timesGrp.leftLbl.text = `${crossWarTimesLeft}/${perDay}`;
    // Spent fights come first. What keeps a battle from beginning is asked only if some are left,
    // and is passed on as a warning.
    showBarrier(this.startBtn, () => barrierToFight() ?? warning(battles().barrierToBegin()));
    // With fewer than five players in the list the remaining items get undefined, which empties
    // their stands.
    for (const [i, item] of this.best.entries()) item.setData(crossWarTopList[i]);
  }

  /**
   * With nothing left to buy the tap is refused with a text. Otherwise the purchase window gets
   * the price, the number still to be bought as its limit, and the function that sends the
   * purchase.
   */
  private onBuyTap(): void {
    const { crossWarBuyLeft } = carbon();
    const buy = (times: number) => carbonCtrl().buyCrossWarTimes(times);
    if (crossWarBuyLeft < 1) GameGlobal.tips.refuse(getText('NO_PURCHASES_TODAY'));
    else GameGlobal.viewer.open('COMMON_BUY_UI', WAR_FIGHT.price, 0, crossWarBuyLeft, buy, WAR_FIGHT.item);
  }

  /** One search at a time; a refusal or a lost connection ends it. */
  private onMatchTap(): void {
    const { viewer } = GameGlobal;
    // Ends the automatic battles of this same type before a search by hand begins.
    battles().cancelAutoForType(BattleConst.BATTLE_TYPE.AncientBattle);
    ask(this, {
      send: () => carbonCtrl().startCrossWarMatch(),
      answer: ServerConst.MESSAGE_ID.SC_CARBON_ANCIENTBATTLE_MATCHPLAYER,
      button: this.startBtn,
      // An answer alone is not enough: the match window opens only if the model now holds a match
      // id, which that window needs to start its fight.
      done: () => {
        if (carbon().crossWarMatchId) viewer.open('ARENA_CROSS_WAR_MATCH');
      },
    });
  }
}
