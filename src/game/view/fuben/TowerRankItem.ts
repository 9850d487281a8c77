/** A floor of the tower whose record can be held: whose it is, what it brings a day, and the way to take it. */
import { carbon, carbonCtrl, player } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { ToolUtil } from '#core/utils/ToolUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { ItemRenderer } from '#engine';
import type { TowerRecord } from '#game/model/fuben/TowerState';
import { openProfile } from '#game/view/common/parts/openProfile';
import { SmallItemRenderer } from '../common/cells/SmallItemRenderer.ts';
import { beginsFight } from '../common/parts/beginsFight.ts';
import { HeadCircleItem } from '../common/parts/HeadCircleItem.ts';

/**
 * Draws a record floor in one of three states: held by the player, open to a challenge, or locked
 * because the player hasn't climbed that far. A missing `roleId` means that nobody holds the
 * floor, which changes the name, the head and the wording of the button. Taps read `data` when
 * they happen, so they act on the floor shown at that moment.
 */
export interface TowerRankItem extends Skin<'TowerRankItemSkin'>, ItemRenderer<TowerRecord> {}
export class TowerRankItem extends ItemRenderer<TowerRecord> {
  private readonly head: HeadCircleItem;

  constructor() {
    super();
    this.skinName = 'TowerRankItemSkin';
    this.rewardList.itemRenderer = SmallItemRenderer;
    this.head = new HeadCircleItem(this.headGrp, () => this.onHeadTap());
    UIUtil.onTap(this.challengeBtn, this.challengeRecord, this);
    beginsFight(this.challengeBtn);
  }

  protected override onData(): void {
    const { faceModelId, figureClass, figureKind, floor, lookPartId, name, roleId } = this.data;
    const isOwn = roleId === player().roleId;
    // Reaching the floor itself is enough: with 20 passed, floor 20 is open and floor 30 is
    // locked.
    const isPassed = floor <= carbon().getTowerFloor();

    const holder = roleId ? ToolUtil.namePart(name) : getText('CARBON_TOWER_NONE');
    this.titleLbl.elements = [
      { text: getText('CARBON_TOWER_OWNER', floor) },
      { text: `　${holder}`, style: { size: 22 } },
    ];
    this.headGrp.alpha = roleId ? 1 : 0.4;
    // The item may have shown another holder before, so the head is set in both cases.
    if (roleId) this.head.setHeadFrom(faceModelId, figureKind, figureClass, lookPartId);
    else this.head.setHead();
    const reward = ConfigUtil.getField('TOWER_FIG', floor, 'recordRewardId', 0);
    this.rewardList.items = ConfigUtil.getRewardList(reward);

    // The button and the note exclude each other. An own floor shows the note without a lock, even
    // where it would count as passed; a floor not yet passed shows the note with the lock and the
    // floor needed.
    setShown(this.challengeBtn, isPassed && !isOwn);
    this.challengeBtn.label = roleId ? '挑战' : '入主';
    setShown(this.needGrp, isOwn || !isPassed);
    setShown(this.needGrp.lockImg, !isOwn);
    const { needLbl } = this.needGrp;
    if (isOwn) needLbl.text = getText('CARBON_TOWER_YOUR_POS');
    else needLbl.text = `${getText('CARBON_TOWER_NEED')}${floor}${getText('CARBON_TOWER_NEED_LEVEL')}`;
  }

  private onHeadTap(): void {
    if (this.data.roleId) openProfile(this.data.roleId);
  }

  private challengeRecord(): void {
    const { floor, name, roleId } = this.data;
    // A vacant floor sends no holder's name along.
    const holder = roleId ? ToolUtil.namePart(name) : undefined;
    // The window with the list is closed only if the challenge was accepted; otherwise it stays
    // open for another choice.
    if (carbonCtrl().challengeTowerRankPos(floor, holder)) GameGlobal.viewer.close('CARBON_TOWER_RANK_UI');
  }
}
