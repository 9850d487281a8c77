/** Gives the player another name for a card. */
import { BaseView } from '#core/base/BaseView';
import type { TextKey } from '#core/const/LanguageConst';
import { commonCtrl, items } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { TextUtil } from '#core/utils/TextUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { isLongerThan, LONGEST_ROLE_NAME } from '#data/const/nameLengths';

const NAME_CARD = 209_901;

export interface ChangeNamePop extends Skin<'ChangeNameSkin'> {}
export class ChangeNamePop extends BaseView {
  constructor() {
    super();
    this.skinName = 'ChangeNameSkin';
    UIUtil.onTap(this.changeBtn, this.onConfirm, this);
    // Every refresh goes through onBagChanged, so the number of cards on the label and the count
    // that faultOf tests come from the same getter.
    keepFresh(this, this.onBagChanged);
  }

  override onEnter(): void {
    this.onBagChanged();
  }

  private get cardCount(): number {
    return items().getItemCount(NAME_CARD);
  }

  private onBagChanged(): void {
    this.countLbl.text = getText('CHANGE_NAME_CARD', this.cardCount);
  }

  /** The page around the game may have a check of its own, which then says what is wrong. */
  private onConfirm(): void {
    const { platform, tips } = GameGlobal;
    const name = this.nameInput.text;
    // Checked here first: platform.checkText gets only a name in which faultOf has found nothing
    // wrong.
    const fault = this.faultOf(name);
    if (fault) {
      tips.refuseEntry(getText(fault));
      return;
    }
    // The rename waits in the callback. It sends the name read at the tap, so typing on during the
    // check changes nothing.
    platform.checkText(name, () => this.sendAndClose(() => commonCtrl().renameRole(name)));
  }

  /**
   * Gives the key of the first rule that the name breaks, or undefined if it breaks none. The
   * order decides what the player is told: a blank name comes before a lacking card, and a
   * forbidden word is looked for last.
   */
  private faultOf(name: string): TextKey | undefined {
    if (name.trim() === '') return 'INPUT_TIPS';
    if (this.cardCount < 1) return 'CHANGE_NAME_TIPS1';
    if (isLongerThan(name, LONGEST_ROLE_NAME)) return 'CHANGE_NAME_TIPS2';
    return TextUtil.hasSensitive(name) ? 'CHANGE_NAME_TIPS3' : undefined;
  }
}
