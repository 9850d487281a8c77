/** Somebody on the same field of the guild battle, who can be challenged unless of the own guild. */

import { battles, player, union, unionCtrl } from '#core/features';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { ItemRenderer } from '#engine';
import { barredBy } from '#game/model/common/Barrier';
import type { Attacker } from '#game/model/union/UnionBattleData';
import { showBarrier } from '#game/view/common/parts/showBarrier';
import { whyNotChallenge } from '#rules/conditions/guild';
import { HeadCircleItem } from '../../common/parts/HeadCircleItem.ts';
import { StrengthNote } from '../../common/parts/StrengthNote.ts';

/**
 * Shows one fighter with head, strength, guild and status. Exactly one of three parts ends the
 * row: `ownLbl` for guild mates, `busyLbl` for others while the player cannot begin a battle, and
 * otherwise `challengeBtn`. A button on show may still be barred, as `whyNotChallenge` weighs the
 * state of the battle and of the fighter.
 */
export interface UnionBattleChallengeItemRenderer
  extends Skin<'UnionBattleChallengeItemSkin'>,
    ItemRenderer<Attacker> {}
export class UnionBattleChallengeItemRenderer extends ItemRenderer<Attacker> {
  private readonly head: HeadCircleItem;
  private readonly strength: StrengthNote;

  constructor() {
    super();
    this.skinName = 'UnionBattleChallengeItemSkin';
    this.head = new HeadCircleItem(this.headGrp);
    this.strength = new StrengthNote(this.strengthLbl);
    // The id is read at the tap, so a cell that has since been given another fighter challenges
    // the one it now shows.
    UIUtil.onTap(this.challengeBtn, () => unionCtrl().challengeFieldMember(this.data.playerId));
  }

  protected override onData(): void {
    const { data } = this;
    const { battleData } = union();
    const { figureKind, frameId, headId, lookClass, playerName, playerUnionId, playerUnionName } = data;
    const isMate = playerUnionId === player().unionId;
    const isBusy = battles().barrierToBegin() !== undefined;
    this.head.setHeadFrom(headId, figureKind, lookClass, frameId);
    this.nameLbl.text = playerName;
    this.strength.show(data.playerId);
    // Without a guild id above 0 the name stands bare, outside the brackets.
    this.guildLbl.text = playerUnionId > 0 ? `【${playerUnionName}】` : playerUnionName;
    this.statusLbl.elements = [battleData.statusText(data.status, data.statusFlag)];
    setShown(this.ownLbl, isMate);
    // Being a guild mate goes before being busy, so the two labels never show together.
    setShown(this.busyLbl, isBusy && !isMate);
    setShown(this.challengeBtn, !isBusy && !isMate);
    showBarrier(this.challengeBtn, () => barredBy(whyNotChallenge(battleData.status, data.status)));
  }
}
