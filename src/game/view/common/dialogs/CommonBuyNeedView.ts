/** Offers the material that a level-up lacks; the level-up goes on once it has come. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { ServerConst } from '#core/const/ServerConst';
import { SystemConst } from '#core/const/SystemConst';
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import type { Replies } from '#data/messages/Messages';
import { CostItem3Renderer } from '../cells/CostItem3Renderer.ts';

const { HERO, ITEM, SHOP } = SystemConst.SYSTEM_ID;
const { CS_SHOP_BUY, SC_SYS_ERROR } = ServerConst.MESSAGE_ID;

/** Tells the server what the material is for. */
const FOR_LEVEL_UP = 1;

export interface CommonBuyNeedView extends Skin<'CommonBuyNeedSkin'> {}
export class CommonBuyNeedView extends BaseView {
  private goods = 0;
  private count = 0;
  private price = 0;
  private total = 0;
  private callback: (() => void) | null = null;

  constructor() {
    super();
    this.skinName = 'CommonBuyNeedSkin';
    this.costList.itemRenderer = CostItem3Renderer;
    UIUtil.onTap(this.yesBtn, this.buy, this);
    UIUtil.onTap(this.noBtn, this.close, this);
    UIUtil.onTap(this.closeBtn, this.close, this);
    UIUtil.onChange(this.autoBox, this.onAutoChange, this);
  }

  override onEnter(): void {
    super.onEnter();
    GameGlobal.messager.addListener(MessageConst.AUTO_BUY_JIN_SHENG_LING, this.onBought, this);
    GameGlobal.socket.addListener(SC_SYS_ERROR, this.onRefused, this);
  }

  /** `goods` is a row of the goods table; `price` is an item, `total` how many of it all `count` goods cost. */
  override onOpen(
    goods: number,
    count: number,
    price: number,
    total: number,
    text: string,
    callback: (() => void) | null,
    offersAuto = false,
  ): void {
    Object.assign(this, { goods, count, price, total, callback });
    this.descLbl.text = text;
    this.costList.items = [[price, total]];
    setShown(this.autoBox, offersAuto);
    this.autoBox.selected = GameGlobal.system.getModel(HERO).autoBuyLevelMaterial;
    this.yesBtn.enabled = true;
  }

  /** One purchase is enough: the button rests until the server has answered. */
  private buy(): void {
    const { system } = GameGlobal;
    if (!system.getModel(ITEM).hasEnough(this.price, this.total, true)) return;
    this.yesBtn.enabled = false;
    system.getCtrl(SHOP).buy(this.goods, this.count, FOR_LEVEL_UP);
  }

  private onRefused({ request }: Replies[typeof SC_SYS_ERROR]): void {
    if (request === CS_SHOP_BUY) this.yesBtn.enabled = true;
  }

  private onBought(): void {
    const { callback } = this;
    this.close();
    callback?.();
  }

  private onAutoChange(): void {
    GameGlobal.system.getModel(HERO).autoBuyLevelMaterial = this.autoBox.selected;
  }
}
