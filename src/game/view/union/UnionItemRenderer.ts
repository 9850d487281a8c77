/** A guild that the player can ask to join, or has asked. */
import { UnionConst } from '#core/const/UnionConst';
import { union, unionCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { ItemRenderer } from '#engine';
import type { UnionBaseData } from '#game/model/union/UnionBaseData';
import { flagImage } from './looks.ts';

const { LANG_LEGION_REQ_COOL, LANG_LEGION_REQ_LIST_FULL } = UnionConst.RESULT;
/** The parameter with the seconds after leaving a guild. */
const PAUSE = 87;
const MOST_ASKED = 5;
const [APPLY, WITHDRAW, APPLIED] = ['申请', '撤回', '已申请，等待答复'];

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
    this.fullGrp.visible = isFull && !this.isAsked;
    this.actionBtn.visible = !isFull || this.isAsked;
    this.actionBtn.label = this.isAsked ? WITHDRAW : APPLY;
    this.statusLbl.text = this.isAsked ? APPLIED : joinLevel ? getText('JOINS_FROM_LEVEL', joinLevel) : '';
  }

  private get isAsked(): boolean {
    return union().appliedIndex(this.data.id) >= 0;
  }

  private onActionTap(): void {
    const { tips, viewer } = GameGlobal;
    const { id, name } = this.data;
    const { appliedUnionIds, lastQuitTime } = union();
    const freeAt = 1000 * ((lastQuitTime ?? 0) + ConfigUtil.getParam(PAUSE, 0));
    if (this.isAsked) {
      viewer.open('ALERT_UI', `确定撤回对「${name}」的申请吗？`, () => unionCtrl().cancelApplications([id]));
    } else if (lastQuitTime && freeAt > Util.serverNow()) tips.tipCodeAlt(LANG_LEGION_REQ_COOL);
    else if (appliedUnionIds.length >= MOST_ASKED) tips.tipCodeAlt(LANG_LEGION_REQ_LIST_FULL);
    else unionCtrl().applyToUnions([id]);
  }
}
