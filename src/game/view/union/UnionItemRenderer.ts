/** A guild that the player can ask to take him in. */
import { union, unionCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { UIUtil } from '#core/utils/UIUtil';
import { ItemRenderer } from '#engine';
import { barrierToJoin, whenFree } from '#game/model/union/barriers';
import type { UnionBaseData } from '#game/model/union/UnionBaseData';
import { showBarrier } from '../common/parts/showBarrier.ts';
import { flagImage } from './looks.ts';

/**
 * Draws one guild with a single button that either asks to join or takes the request back. Which
 * of the two it does hangs on `isAsked`, looked up in the guild model each time, so drawing and
 * tapping follow the same source and the cell keeps no copy. `UnionWin` reads `isAsked` too, to
 * decide where its hand may point.
 */
const [APPLY, WITHDRAW, APPLIED] = ['申请', '撤回', '已申请，等待答复'];
/** Of the button's label. */
const [LARGE, SMALL] = [30, 26];

export interface UnionItemRenderer extends Skin<'UnionItemSkin'> {}
export class UnionItemRenderer extends ItemRenderer<UnionBaseData> {
  constructor() {
    super();
    this.skinName = 'UnionItemSkin';
    UIUtil.onTap(this.actionBtn, this.onActionTap, this);
  }

  protected override onData(): void {
    const { name, level, memberCount, maxMembers, exp, flagImageId, joinLevel } = this.data;
    const isFull = memberCount >= maxMembers;
    this.nameLbl.text = name;
    this.levelLbl.text = `${level}级`;
    this.memberLbl.text = `成员 ${memberCount}/${maxMembers}`;
    this.expLbl.text = `经验 ${exp}`;
    this.flagImg.source = flagImage(flagImageId);
    // At 30 of 30 members `fullGrp` takes the button's place, but a guild already asked keeps the
    // button, or the request could not be withdrawn here.
    this.fullGrp.visible = isFull && !this.isAsked;
    this.actionBtn.visible = !isFull || this.isAsked;
    const label = this.isAsked ? WITHDRAW : whenFree(APPLY);
    this.actionBtn.label = label;
    // Only the bare `APPLY` is drawn at 30; `WITHDRAW` and any other text from `whenFree` get 26.
    if (this.actionBtn.textLbl) this.actionBtn.textLbl.size = label === APPLY ? LARGE : SMALL;
    showBarrier(this.actionBtn, () => (this.isAsked ? undefined : barrierToJoin(this.data)));
    this.statusLbl.text = this.isAsked ? APPLIED : joinLevel ? getText('JOINS_FROM_LEVEL', joinLevel) : '';
  }

  get isAsked(): boolean {
    return union().appliedIndex(this.data.id) >= 0;
  }

  private onActionTap(): void {
    const { id, name } = this.data;
    const withdraw = () => unionCtrl().cancelApplications([id]);
    if (this.isAsked) GameGlobal.viewer.open('ALERT_UI', `确定撤回对「${name}」的申请吗？`, withdraw);
    else unionCtrl().applyToUnions([id]);
  }
}
