/** The captain's settings, one at a time: the flag, the notice, or who may join. */
import { BaseView } from '#core/base/BaseView';
import { union, unionCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { TextUtil } from '#core/utils/TextUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import type { ValueOf } from '#data/const/ValueOf';
import { JoinLimitForm } from '../JoinLimitForm.ts';
import { flagTabs, noticeText, passNotice } from '../looks.ts';

/** What it sets. */
export const SETTING = { FLAG: 1, NOTICE: 2, LIMITS: 3 } as const;
type Setting = ValueOf<typeof SETTING>;

/**
 * A function, so that the texts are looked up at each opening and not when the module loads.
 */
const titles = (): Record<Setting, string> => ({
  [SETTING.FLAG]: getText('CHANGE_FLAG'),
  [SETTING.NOTICE]: getText('CHANGE_NOTICE'),
  [SETTING.LIMITS]: getText('JOIN_CONDITION'),
});
const CHANGED = '修改成功';
const SENSITIVE = '公告中含有敏感字词';

export interface UpdateUnionLimitView extends Skin<'UpdateUnionLimitSkin'> {}
export class UpdateUnionLimitView extends BaseView {
  private setting: Setting = SETTING.FLAG;
  private readonly limits: JoinLimitForm;

  constructor() {
    super();
    this.skinName = 'UpdateUnionLimitSkin';
    this.limits = new JoinLimitForm(this.limitGrp);
    this.flagGrp.flagBar.items = flagTabs;
    UIUtil.onTap(this.saveBtn, this.save, this);
  }

  override onOpen(setting: Setting): void {
    // Kept for save, which runs later and has to know which setting is being changed.
    this.setting = setting;
    const { ownUnion } = union();
    this.titleLbl.text = titles()[setting];
    // One group is shown, but all three are filled below, so changes left unsaved at the last
    // opening are replaced by the guild's own values.
    setShown(this.flagGrp, setting === SETTING.FLAG);
    setShown(this.noticeGrp, setting === SETTING.NOTICE);
    setShown(this.limitGrp, setting === SETTING.LIMITS);
    // Flag ids count from 1 and tabs from 0, so flag 3 selects tab 2. Without a flag the id is 0,
    // and max lifts the -1 to the first tab.
    this.flagGrp.flagBar.selectedIndex = Math.max(0, ownUnion.flagImageId - 1);
    this.noticeGrp.noticeInput.text = noticeText(ownUnion);
    this.limits.show(ownUnion.joinLevel, ownUnion.joinMode);
  }

  private save(): void {
    // The notice goes its own way because its text may be refused, and the window must then stay;
    // flag and limits are sent and closed in one go.
    if (this.setting === SETTING.NOTICE) this.saveNotice();
    else this.sendAndClose(() => (this.setting === SETTING.FLAG ? this.saveFlag() : this.saveLimits()));
  }

  private saveFlag(): void {
    const { flagImageId } = union().ownUnion;
    // Back from tab to id: tab 2 is flag 3. An unchanged flag sends nothing.
    const chosen = this.flagGrp.flagBar.selectedIndex + 1;
    if (chosen === flagImageId) return;
    unionCtrl().setFlag(chosen);
    // A first flag, where the id was still 0, is set without this message.
    if (flagImageId !== 0) GameGlobal.tips.say(CHANGED);
  }

  /** It stays open until the text may be sent. */
  private saveNotice(): void {
    const { text } = this.noticeGrp.noticeInput;
    // The cheapest case first: an unchanged text just closes. A sensitive word is refused with a
    // message, and whatever is left goes to passNotice, whose callback gets the notice to send.
    if (text === noticeText(union().ownUnion)) this.close();
    else if (TextUtil.hasSensitive(text)) GameGlobal.tips.refuseEntry(SENSITIVE);
    else passNotice(text, notice => this.sendAndClose(() => unionCtrl().setAnnouncement(notice)));
  }

  private saveLimits(): void {
    const { joinLevel, joinMode } = union().ownUnion;
    // Level and mode are separate requests, and each goes out only if it differs from what the
    // guild has now.
    if (joinLevel !== this.limits.joinLevel) unionCtrl().setJoinLevel(this.limits.joinLevel);
    if (joinMode === this.limits.joinMode) return;
    unionCtrl().setJoinMode(this.limits.joinMode);
    GameGlobal.tips.say(CHANGED);
  }
}
