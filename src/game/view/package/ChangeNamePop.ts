/** Gives the player another name for a card. */
import { BaseView } from '#core/base/BaseView';
import type { TextKey } from '#core/const/LanguageConst';
import { MessageConst } from '#core/const/MessageConst';
import { commonCtrl, items } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { listen } from '#core/news';
import { TextUtil } from '#core/utils/TextUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { isLongerThan, LONGEST_ROLE_NAME } from '#data/const/nameLengths';
import { PackageConst } from '#data/const/PackageConst';

const NAME_CARD = 209_901;

export interface ChangeNamePop extends Skin<'ChangeNameSkin'> {}
export class ChangeNamePop extends BaseView {
  private cardCount = 0;

  constructor() {
    super();
    this.skinName = 'ChangeNameSkin';
    UIUtil.onTap(this.changeBtn, this.onConfirm, this);
    listen(this, { [MessageConst.PACKAGE_DATA_CHANGE]: this.onBagChanged });
  }

  override onEnter(): void {
    super.onEnter();
    this.onBagChanged();
  }

  private onBagChanged(bag: number = PackageConst.BAG_KIND.TYPE_PROP): void {
    if (bag !== PackageConst.BAG_KIND.TYPE_PROP) return;
    this.cardCount = items().getItemCount(NAME_CARD);
    this.countLbl.text = getText('CHANGE_NAME_CARD', this.cardCount);
  }

  /** The page around the game may have a check of its own, which then says what is wrong. */
  private onConfirm(): void {
    const { platform, socket, tips } = GameGlobal;
    const name = this.nameInput.text;
    const fault = this.faultOf(name);
    if (fault) {
      tips.refuseEntry(getText(fault));
      return;
    }
    platform.checkText(name, () => {
      if (!socket.canSend()) return;
      commonCtrl().renameRole(name);
      this.close();
    });
  }

  private faultOf(name: string): TextKey | undefined {
    if (name.trim() === '') return 'INPUT_TIPS';
    if (this.cardCount < 1) return 'CHANGE_NAME_TIPS1';
    if (isLongerThan(name, LONGEST_ROLE_NAME)) return 'CHANGE_NAME_TIPS2';
    return TextUtil.hasSensitive(name) ? 'CHANGE_NAME_TIPS3' : undefined;
  }
}
