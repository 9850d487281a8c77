/** Asks before a book takes the place of another one, and shows what both do. */
import { BaseView } from '#core/base/BaseView';
import { GameGlobal } from '#core/GameGlobal';
import { TextUtil } from '#core/utils/TextUtil';
import { UIUtil } from '#core/utils/UIUtil';
import type { DemonBookEntry } from '#game/model/hero/companions/relics';

/**
 * Fills two alike panels, one for each book, through the shared `fill`, and keeps the caller's
 * callback until the player decides. Refusing goes through the same handler as a tap on the mask.
 * Agreeing hands the callback to `closeThen`. The window changes no books itself; that is left to
 * the callback.
 */
type Shown = Pick<DemonBookEntry, 'des' | 'id' | 'name' | 'quality'>;

export interface RelicsReplaceUI extends Skin<'BookReplaceSkin'> {}
export class RelicsReplaceUI extends BaseView {
  private onConfirm: (() => void) | null = null;

  constructor() {
    super();
    this.skinName = 'BookReplaceSkin';
    UIUtil.onTap(this.noBtn, this.onMaskTap, this);
    UIUtil.onTap(this.yesBtn, () => {
      // While the socket cannot send, the tap does nothing: the window stays open and keeps the
      // callback for another tap.
      if (GameGlobal.socket.canSend()) this.closeThen(this.onConfirm);
    });
  }

  /**
   * Every opening overwrites the callback, with null if none is given, so one from an earlier
   * opening cannot run.
   */
  override onOpen(old?: Shown, next?: Shown, onConfirm: (() => void) | null = null): void {
    this.onConfirm = onConfirm;
    fill(this.oldGrp, old);
    fill(this.newGrp, next);
  }
}

function fill(part: RelicsReplaceUI['oldGrp'], book: Shown | undefined): void {
  // A missing book still writes every field, which wipes what the panel showed before.
  const { des = '', id = 0, name = '', quality } = book ?? {};
  part.frameImg.source = UIUtil.qualityFrame(quality);
  part.iconImg.source = UIUtil.iconById(id);
  part.nameLbl.text = name;
  part.descLbl.elements = TextUtil.parseRichText(des);
}
