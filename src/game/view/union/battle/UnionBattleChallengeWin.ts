/** One field of the guild battle: what it yields, how the player stands, and everybody else who fights there. */

import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { union, unionCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { listen, tell } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import { ArtConst } from '#data/const/ArtConst';
import { ON_LIGHT } from '#data/const/colours';
import { PARAMETER } from '#data/const/parameters';
import { UnionConst } from '#data/const/UnionConst';
import { isFree, offering, warning } from '#game/model/common/Barrier';
import { barrierToSpend } from '#game/model/common/barrierToSpend';
import { keepBarrier } from '#game/view/common/parts/showBarrier';
import { restPrice } from '#rules/prices/restPrice';
import { UnionBattleChallengeItemRenderer } from './UnionBattleChallengeItemRenderer.ts';

const WHITE = { textColor: 0xffffff };
const [PLAIN, COST] = [{ textColor: 0x503009 }, { textColor: ON_LIGHT.enough }];

const priceOfRest = () => restPrice(ConfigUtil.getRow, union().battleData.rest);

export interface UnionBattleChallengeWin extends Skin<'UnionBattleChallengeSkin'> {}
/**
 * Opening stores the field in the union model and asks the server for the player's own state.
 * Everything drawn afterwards is read from `battleData`: `refresh` fills the whole window, and
 * `tick` only the parts that change with the clock.
 */
export class UnionBattleChallengeWin extends BaseView {
  override closeOnMask = false;

  constructor() {
    super();
    this.skinName = 'UnionBattleChallengeSkin';
    this.attackerList.itemRenderer = UnionBattleChallengeItemRenderer;
    UIUtil.onTap(this.reviveBtn, this.askToRevive, this);
    // Only the question names the price, so who can't pay reads it as well.
    keepBarrier(this.reviveBtn, () => offering(barrierToSpend(priceOfRest()), () => this.askToRevive()));
    keepFresh(this, this.refresh);
    listen(this, { [MessageConst.UNION_BATTLE_ACT_INFO_CHANGE]: this.closeWithBattle });
  }

  override onEnter(): void {
    // The map of the battle listens for this and stops its polling while the window is up.
    // `onExit` sends `true`, and without that the map would stay silent until it is opened again.
    tell(MessageConst.UNION_BATTLE_IN_FIELD_WIN, false);
  }

  /** After a fight it comes back without its argument, unless the battle is over. */
  override onOpen(chosen?: number): void {
    const guild = union();
    // Without an argument, the field stored by the opening before is used again. The next line
    // therefore has to store it on every opening.
    const fieldId = chosen ?? guild.lastFieldId;
    guild.lastFieldId = guild.challengeFieldId = fieldId;
    this.titleLbl.text = UnionConst.BATTLE_TEXT[fieldId] ?? '';
    this.fieldImg.source = `guild_war_${fieldId}${ArtConst.IMAGE}`;
    const yields = ConfigUtil.getParam(PARAMETER.GUILD_FIELD_YIELDS);
    // Rows hold a field, a period in seconds and the points for one period. With a period of 30
    // and 5 points the label shows 60 * 5 / 30 = 10 a minute. The defaults give 0 for a field
    // without a row and keep the divisor from being undefined.
    const [, period = 1, points = 0] = yields.find(([field]) => field === fieldId) ?? [];
    this.yieldLbl.elements = [
      { text: '停留收益 ' },
      { text: `每分钟${(60 * points) / period}积分`, style: WHITE },
    ];
    unionCtrl().requestOwnBattleInfo();
    unionCtrl().leaveBattleMap();
    this.refresh();
    // A field just chosen on the map is shown without this check, and only later news of the
    // battle can close it.
    if (!chosen) this.closeWithBattle();
  }

  override onExit(): void {
    tell(MessageConst.UNION_BATTLE_IN_FIELD_WIN, true);
    // Only the current field is cleared. `lastFieldId` stays, because the next opening without an
    // argument depends on it.
    union().challengeFieldId = null;
    unionCtrl().leaveBattleField();
    unionCtrl().returnToBattleMap();
  }

  private closeWithBattle(): void {
    if (!union().battleData.battleActive) this.close();
  }

  private refresh(): void {
    const { battleData: own } = union();
    // A rank of 0 is shown as the text for players without a place.
    this.rankLbl.text = `排名 ${own.rank || getText('RANK_NO_INRANK')}`;
    this.scoreLbl.text = `积分 ${own.score}`;
    this.powerLbl.text = own.victoriesText;
    this.changeLbl.elements = [own.changeText];
    this.tick();
    this.showAttackers();
  }

  /**
   * `refresh` calls this too, so status and countdown are right at once and don't wait for the
   * next tick. Countdown and button share one condition and vanish together when `rest` reaches 0.
   */
  override tick(): void {
    const { battleData: own } = union();
    const { rest } = own;
    this.statusLbl.elements = [own.statusText(own.status, own.statusFlag)];
    setShown(this.countdownLbl, rest > 0);
    setShown(this.reviveBtn, rest > 0);
    this.countdownLbl.text = Util.formatCountdown(rest);
  }

  private showAttackers(): void {
    const { battleData, lastFieldId } = union();
    const attackers = battleData.membersOf(lastFieldId);
    this.attackerList.items = attackers;
    this.emptyGrp.visible = attackers.length === 0;
  }

  /** The server takes what the wait costs when the player has agreed, which is never more. */
  private askToRevive(): void {
    const { rest } = union().battleData;
    // The wait can run out before the question is asked, and then there is nothing left to pay
    // for.
    if (rest === 0) return;
    // Taken once, so the amount in the question is also the one checked after the answer, although
    // `rest` may have fallen meanwhile.
    const price = priceOfRest();
    const question = [
      { text: '是否花费 ', style: PLAIN },
      { text: `${price[1]}仙玉`, style: COST },
      { text: ' 立即起身再战？', style: PLAIN },
    ];
    GameGlobal.viewer.open('ALERT_UI', question, () => {
      // Whether the player can pay is checked only here, after the answer. If the barrier isn't
      // free, no request goes out.
      if (isFree(warning(barrierToSpend(price)))) unionCtrl().fastRevive();
    });
  }
}
