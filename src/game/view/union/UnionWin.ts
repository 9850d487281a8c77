/** The guild's page for players who have none: whom they can ask, and the way to a guild of their own. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { activities, player, union, unionCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import { UIUtil } from '#core/utils/UIUtil';
import type { DisplayNode } from '#engine';
import { barrierToFound, barrierToJoin } from '#game/model/union/barriers';
import { showBarrier } from '../common/parts/showBarrier.ts';
import { standBetweenBars } from '../main/barInsets.ts';
import { UnionItemRenderer } from './UnionItemRenderer.ts';

const NEEDS_CARD = '持有月卡方可创建仙盟，是否前往开通？';

export interface UnionWin extends Skin<'UnionSkin'> {}
export class UnionWin extends BaseView {
  override hasMask = false;

  constructor() {
    super();
    this.skinName = 'UnionSkin';
    this.unionList.itemRenderer = UnionItemRenderer;
    UIUtil.onTap(this.createBtn, this.onCreateTap, this);
    UIUtil.onTap(this.closeBtn, () => tell(MessageConst.CHANGE_MODULE, 'BATTLE_UI'));
    keepFresh(this, this.refresh);
  }

  override applySafeArea(): void {
    standBetweenBars(this);
  }

  override get isFramed(): boolean {
    return true;
  }

  override onEnter(): void {
    const ctrl = unionCtrl();
    ctrl.requestUnionInfo();
    ctrl.requestMembers();
    ctrl.requestUnionList();
    ctrl.requestOwnBattleInfo();
    ctrl.pollBattleState();
    ctrl.requestSkillInfo();
    ctrl.requestDonateInfo();
    ctrl.requestRebelInfo();
    this.refresh();
  }

  /** Whoever has a guild by now goes on to its hall. */
  override tick(): void {
    if (player().unionId <= 0) return;
    unionCtrl().requestUnionList();
    tell(MessageConst.CHANGE_MODULE, 'UNION_NEW_VIEW');
  }

  private refresh(): void {
    const unions = union().sortedUnionList();
    this.unionList.items = unions;
    showBarrier(this.createBtn, barrierToFound);
    this.emptyGrp.visible = union().isListKnown && unions.length === 0;
  }

  /** Where the hand shows how to join one. Whoever has asked waits for the answer: the same button would take it back. */
  override findHandPart(): DisplayNode | null {
    const cells = this.unionList.children as UnionItemRenderer[];
    if (cells.some(({ isAsked }) => isAsked)) return null;
    return cells.find(({ actionBtn, data }) => actionBtn.visible && !barrierToJoin(data))?.actionBtn ?? null;
  }

  private onCreateTap(): void {
    const { settings, viewer } = GameGlobal;
    if (settings.restricted || activities().monthCard.hasMonthCard) viewer.open('UNION_CREATE_WIN');
    else viewer.open('ALERT_UI', NEEDS_CARD, () => viewer.open('MONTH_CARD_WIN'));
  }
}
