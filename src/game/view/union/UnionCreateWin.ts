/** The form to found a guild. It stays open until the server has agreed. */
import { BaseView } from '#core/base/BaseView';
import { JADE } from '#core/const/items';
import { MessageConst } from '#core/const/MessageConst';
import { UnionConst } from '#core/const/UnionConst';
import { player, unionCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { listen } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { TextUtil } from '#core/utils/TextUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { JoinLimitForm } from './JoinLimitForm.ts';
import { flagTabs, passNotice } from './looks.ts';

const PRICE = 145;
const FREE_FOR_GUESTS = '（贵宾免费）';

export interface UnionCreateWin extends Skin<'UnionCreateSkin'> {}
export class UnionCreateWin extends BaseView {
  private readonly limits: JoinLimitForm;

  constructor() {
    super();
    this.skinName = 'UnionCreateSkin';
    this.limits = new JoinLimitForm(this);
    this.flagBar.items = flagTabs;
    this.flagBar.selectedIndex = 0;
    this.priceImg.source = UIUtil.iconById(JADE);
    this.priceLbl.text = getText('UNION_CREATE_XIANYU_CONSUME', this.price) + FREE_FOR_GUESTS;
    UIUtil.onTap(this.createBtn, this.onCreateTap, this);
    listen(this, { [MessageConst.UNION_CREATE_SUCCESS]: this.close });
  }

  private get price(): number {
    return ConfigUtil.getParam(PRICE)[1] ?? 0;
  }

  private onCreateTap(): void {
    const { tips, viewer } = GameGlobal;
    const [name, notice] = [this.nameInput.text.trim(), this.noticeInput.text];
    const { resource1001, vipLevel } = player();
    if (name === '') tips.tipCode(UnionConst.RESULT.LANG_LEGION_NAME_EMPTY);
    else if (vipLevel === 0 && resource1001 < this.price)
      viewer.open('ALERT_UI', getText('NO_JADE_RECHARGE'), () => viewer.show('CHARGE_WIN'));
    else if (TextUtil.hasSensitive(name) || TextUtil.hasSensitive(notice))
      tips.tipLang('UNION_CREATE_NAME_SENSITIVE_WARNING');
    else GameGlobal.platform.checkText(name, () => passNotice(notice, text => this.create(name, text)));
  }

  private create(name: string, notice: string): void {
    const flag = this.flagBar.selectedIndex + 1;
    unionCtrl().createUnion(name, notice, flag, this.limits.joinLevel, this.limits.joinMode);
  }
}
