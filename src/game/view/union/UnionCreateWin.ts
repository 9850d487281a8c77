/** The form to found a guild. It stays open until the server has agreed. */

import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { player, unionCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { codeText, getText } from '#core/getText';
import { listen } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { TextUtil } from '#core/utils/TextUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { JADE } from '#data/const/items';
import { UnionConst } from '#data/const/UnionConst';
import type { ItemCount } from '#data/tables/Tables';
import { barrierToSpend } from '#game/model/common/barrierToSpend';
import { keepBarrier } from '#game/view/common/parts/showBarrier';
import { foundingPrice } from '#rules/prices/foundingPrice';
import { JoinLimitForm } from './JoinLimitForm.ts';
import { flagTabs, passNotice } from './looks.ts';

/**
 * Gathers name, notice, flag and joining limits and sends them as one request. A tap passes the
 * checks in order: an empty name, sensitive words, the platform's check of the name, and
 * `passNotice`, whose callback alone leads to `create` with the text it hands back. The price is
 * worked out at each use, so label, icon and barrier follow the player's `vipLevel`.
 * `UNION_CREATE_SUCCESS` closes the window, not the sending.
 */
const FREE = '贵宾创建仙盟，无需仙玉';

export interface UnionCreateWin extends Skin<'UnionCreateSkin'> {}
export class UnionCreateWin extends BaseView {
  private readonly limits: JoinLimitForm;

  constructor() {
    super();
    this.skinName = 'UnionCreateSkin';
    // The form takes its buttons, label and box straight from this window, so the skin has to be
    // set first.
    this.limits = new JoinLimitForm(this);
    this.flagBar.items = flagTabs;
    this.flagBar.selectedIndex = 0;
    this.priceImg.source = UIUtil.iconById(JADE);
    UIUtil.onTap(this.createBtn, this.onCreateTap, this);
    // A guild without a name is told so first.
    keepBarrier(this.createBtn, () => (this.guildName ? barrierToSpend(this.price) : undefined));
    this.showPrice();
    keepFresh(this, this.showPrice);
    listen(this, { [MessageConst.UNION_CREATE_SUCCESS]: this.close });
  }

  /** The player may become a guest while the form is open. */
  private get price(): ItemCount | undefined {
    return foundingPrice(ConfigUtil.getRow, player().vipLevel);
  }

  /**
   * Trimmed, so a name of blanks alone counts as empty for the barrier as well as for the tap.
   */
  private get guildName(): string {
    return this.nameInput.text.trim();
  }

  private showPrice(): void {
    const { price } = this;
    // No price means that founding is free: the icon goes and the label says so.
    setShown(this.priceImg, price);
    this.priceLbl.text = price ? getText('UNION_CREATE_XIANYU_CONSUME', price[1]) : FREE;
  }

  private onCreateTap(): void {
    const { platform, tips } = GameGlobal;
    const [name, notice] = [this.guildName, this.noticeInput.text];
    if (name === '') tips.refuseEntry(codeText(UnionConst.RESULT.LANG_LEGION_NAME_EMPTY));
    else if (TextUtil.hasSensitive(name) || TextUtil.hasSensitive(notice))
      tips.refuseEntry(getText('UNION_CREATE_NAME_SENSITIVE_WARNING'));
    else platform.checkText(name, () => passNotice(notice, text => this.create(name, text)));
  }

  private create(name: string, notice: string): void {
    // Tabs count from 0 but flags from 1: the tab chosen at the start sends flag 1.
    const flag = this.flagBar.selectedIndex + 1;
    unionCtrl().createUnion(name, notice, flag, this.limits.joinLevel, this.limits.joinMode);
  }
}
