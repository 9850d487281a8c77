/** What the guild tells its members. Captain and deputies can write it anew. */
import { BaseView } from '#core/base/BaseView';
import { union, unionCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { UnionConst } from '#data/const/UnionConst';
import { noticeText, passNotice } from '../looks.ts';

/**
 * Shows the guild's notice in an input that captain and deputies can switch to editing. isEditing
 * steers the window: setEditing matches the buttons to it, and refresh leaves the text alone while
 * it is true. Saving goes through passNotice, sends the text and returns to reading.
 */
export interface UnionNoticeWin extends Skin<'UnionNoticeSkin'> {}
export class UnionNoticeWin extends BaseView {
  private isEditing = false;

  constructor() {
    super();
    this.skinName = 'UnionNoticeSkin';
    UIUtil.onTap(this.editBtn, () => {
      this.setEditing(true);
      this.noticeInput.focus();
    });
    // A tap straight into the text starts editing as well. When editBtn moves the focus here,
    // setEditing may run twice, the second time with the same values.
    this.noticeInput.on('focus', () => this.setEditing(true));
    UIUtil.onTap(this.cancelBtn, this.close, this);
    UIUtil.onTap(this.saveBtn, this.save, this);
    keepFresh(this, this.refresh);
  }

  override onOpen(): void {
    // Must come before refresh, which keeps the text while editing; a draft from the last opening
    // would otherwise stay.
    this.isEditing = false;
    this.refresh();
  }

  private get mayEdit(): boolean {
    // Positions are compared as numbers, so the captain's must not lie above the deputies'.
    return union().ownPosition <= UnionConst.POSITION.LEGION_CAPTAIN_ASSITANT;
  }

  /** A text that is being written stays. */
  private refresh(): void {
    this.setEditing(this.isEditing);
    if (!this.isEditing) this.noticeInput.text = noticeText(union().ownUnion);
  }

  private setEditing(isEditing: boolean): void {
    this.isEditing = isEditing;
    this.noticeInput.touchable = this.mayEdit;
    setShown(this.editBtn, this.mayEdit && !isEditing);
    setShown(this.cancelBtn, isEditing);
    setShown(this.saveBtn, isEditing);
  }

  private save(): void {
    passNotice(this.noticeInput.text, text => {
      // If nothing can be sent now, editing goes on and the text stays for another try.
      if (!GameGlobal.socket.canSend()) return;
      unionCtrl().setAnnouncement(text);
      this.setEditing(false);
    });
  }
}
