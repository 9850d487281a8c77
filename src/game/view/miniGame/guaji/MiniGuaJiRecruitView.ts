/** The draw of the idle shooter: free once a day, for jade after that. */
import { BaseView } from '#core/base/BaseView';
import { miniGames } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { JADE } from '#data/const/items';
import { MiniGameConst } from '#data/const/MiniGameConst';
import { tween } from '#engine';
import { pay, purseItems } from '../purses.ts';

/**
 * Sells one draw at a time for the price that the model names, where 0 means free. draw takes the
 * payment before it asks for the prize, then runs onOpen again so that the button and the price
 * match the next draw.
 */
const { GUAJI } = MiniGameConst.GAME;
const RULE = 3202;

export interface MiniGuaJiRecruitView extends Skin<'GuajiRecruitSkin'> {}
export class MiniGuaJiRecruitView extends BaseView {
  constructor() {
    super();
    this.skinName = 'GuajiRecruitSkin';
    UIUtil.onTap(this.drawBtn, this.draw, this);
    UIUtil.onTap(this.ruleBtn, () => Util.showRuleText(RULE, '寻宝规则'));
  }

  override onEnter(): void {
    for (const card of [this.cardImg1, this.cardImg2, this.cardImg3]) {
      const { y } = card;
      // The random wait and height are chosen once for each card, so the three float out of step.
      // Each rises 20 to 40 points and returns to its own y, so the loop does not drift.
      tween(card, { loop: true })
        .wait(200 * Math.random())
        .to({ y: y - 20 - 20 * Math.random() }, 800)
        .wait(50)
        .to({ y }, 1000);
    }
  }

  override onOpen(): void {
    const cost = miniGames().lotteryCost();
    this.costGrp.visible = cost > 0;
    this.costGrp.costLbl.text = String(cost);
    this.drawBtn.label = cost > 0 ? getText('FIND_ONCE') : '免费寻宝';
  }

  private draw(): void {
    // The price is asked for again at the tap; if pay refuses, nothing is drawn.
    if (!pay(GUAJI, [JADE, miniGames().lotteryCost()])) return;
    GameGlobal.viewer.open('GET_REWARDS', purseItems([miniGames().drawLottery()]));
    this.onOpen();
  }
}
