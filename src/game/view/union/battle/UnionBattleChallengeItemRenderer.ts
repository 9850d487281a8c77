/** Somebody on the same field of the guild battle, who can be challenged unless of the own guild. */
import { MessageConst } from '#core/const/MessageConst';
import { battles, player, union, unionCtrl } from '#core/features';
import { listen } from '#core/news';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { ItemRenderer } from '#engine';
import type { Attacker } from '#game/model/union/UnionBattleData';
import { HeadCircleItem } from '../../common/parts/HeadCircleItem.ts';
import { showStrength } from '../../common/parts/showStrength.ts';

export interface UnionBattleChallengeItemRenderer
  extends Skin<'UnionBattleChallengeItemSkin'>,
    ItemRenderer<Attacker> {}
export class UnionBattleChallengeItemRenderer extends ItemRenderer<Attacker> {
  private readonly head: HeadCircleItem;

  constructor() {
    super();
    this.skinName = 'UnionBattleChallengeItemSkin';
    this.head = new HeadCircleItem(this.headGrp);
    listen(this, { [MessageConst.PLAYER_CACHE_DATA_CHANGE]: this.onProfile });
    UIUtil.onTap(this.challengeBtn, () => unionCtrl().challengeFieldMember(this.data.playerId));
  }

  protected override onData(): void {
    const { data } = this;
    const { figureKind, frameId, headId, lookClass, playerName, playerUnionId, playerUnionName } = data;
    const isMate = playerUnionId === player().unionId;
    const isBusy = !battles().isIdleBattle;
    this.head.setHeadFrom(headId, figureKind, lookClass, frameId);
    this.nameLbl.text = playerName;
    showStrength(this.strengthLbl, data.playerId);
    this.guildLbl.text = playerUnionId > 0 ? `【${playerUnionName}】` : playerUnionName;
    this.statusLbl.elements = [union().battleData.statusText(data.status, data.statusFlag)];
    setShown(this.ownLbl, isMate);
    setShown(this.busyLbl, isBusy && !isMate);
    setShown(this.challengeBtn, !isBusy && !isMate);
  }

  private onProfile(playerId: number): void {
    if (playerId === this.data?.playerId) showStrength(this.strengthLbl, playerId);
  }
}
