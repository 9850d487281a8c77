/** Orders what is sold for money: the server writes the order, the host takes the payment. */
import { BaseCtrl } from '#core/base/BaseCtrl';
import { MessageConst } from '#core/const/MessageConst';
import { ServerConst } from '#core/const/ServerConst';
import type { SystemConst } from '#core/const/SystemConst';
import { player } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import type { PayOrder } from '#core/HostPage';
import { tell } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import type { RowOf } from '#data/tables/Tables';
import { ChargeModel } from '../model/ChargeModel.ts';
import { moneyPrice } from '../model/common/money.ts';
import type { Reply } from '../model/Reply.ts';

declare module '#core/GameSystem' {
  interface Controllers {
    [SystemConst.SYSTEM_ID.CHARGE]: ChargeCtrl;
  }
}

const { CS_RECHARGE, SC_RECHARGE_ORDER_INFO, SC_RECHARGE_UPDATE, SC_VIP_RECHARGE_FLAG } =
  ServerConst.MESSAGE_ID;

export class ChargeCtrl extends BaseCtrl<ChargeModel> {
  override init(): void {
    this.initModel(ChargeModel);
    const { socket } = GameGlobal;
    socket.addListener(SC_RECHARGE_ORDER_INFO, this.onOrder, this);
    socket.addListener(SC_RECHARGE_UPDATE, this.onPurchasedCharges, this);
    socket.addListener(SC_VIP_RECHARGE_FLAG, this.onChargeList, this);
  }

  /** What was bought, the server tells once it is paid. */
  pay(product: RowOf<'RECHARGE_FIG'>): void {
    const { platform, socket, tips } = GameGlobal;
    if (platform.isDebug()) tips.tipAlt(`${moneyPrice(product)} ${product.name} ${product.id}`);
    const orderInfo = JSON.stringify({ itemId: product.id, itemCfg: product });
    socket.send(CS_RECHARGE, { channelId: `${platform.channelId}`, orderInfo });
  }

  onOrder({ order: text }: Reply<'SC_RECHARGE_ORDER_INFO'>): void {
    const order: PayOrder = JSON.parse(text);
    const { balance, level, roleId, roleName, serverId, serverName } = player().buildRoleReport();
    GameGlobal.platform.pay({
      ...order,
      itemCfg: order.itemCfg ?? ConfigUtil.getRow('RECHARGE_FIG', order.itemId ?? 0),
      balance,
      level,
      roleId,
      roleName,
      serverId,
      serverName,
    });
  }

  onPurchasedCharges({ ids }: Reply<'SC_RECHARGE_UPDATE'>): void {
    player().purchasedChargeIds = ids;
    tell(MessageConst.CHARGE_STATUS_UPDATE);
  }

  onChargeList({ ids }: Reply<'SC_VIP_RECHARGE_FLAG'>): void {
    player().chargeListIds = ids;
    tell(MessageConst.CHARGE_STATUS_UPDATE);
  }
}
