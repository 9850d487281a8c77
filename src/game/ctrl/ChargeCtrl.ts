/** Orders what is sold for money: the server writes the order, the host takes the payment. */
import { BaseCtrl } from '#core/base/BaseCtrl';
import { MessageConst } from '#core/const/MessageConst';
import { activities, carbon, player } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import type { PayOrder } from '#core/HostPage';
import { tell } from '#core/news';
import { session } from '#core/session';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { CHARGE_TYPE } from '#data/const/charges';
import { ServerConst } from '#data/const/ServerConst';
import type { SystemConst } from '#data/const/SystemConst';
import type { RowOf } from '#data/tables/Tables';
import { clock } from '#engine';
import { ChargeModel } from '../model/ChargeModel.ts';
import { moneyPrice } from '../model/common/realMoney.ts';
import type { Reply } from '../model/Reply.ts';

declare module '#core/GameSystem' {
  interface Controllers {
    [SystemConst.SYSTEM_ID.CHARGE]: ChargeCtrl;
  }
}

const { CS_RECHARGE, SC_PAY_RESULT, SC_RECHARGE_ORDER_INFO, SC_RECHARGE_UPDATE, SC_VIP_RECHARGE_FLAG } =
  ServerConst.MESSAGE_ID;

interface Privilege {
  /** Of its button. */
  readonly picture: string;
  readonly isOwned: (product: number) => boolean;
}

const card: Privilege = {
  picture: 'month_card',
  isOwned: id => activities().monthCard.findOwned(id) !== null,
};

/** What goes on bringing something is greeted like a new feature. */
const PRIVILEGES: Readonly<Record<number, Privilege>> = {
  [CHARGE_TYPE.MONTH_CARD]: card,
  [CHARGE_TYPE.LIFE_CARD]: card,
  [CHARGE_TYPE.PAID_PASS]: {
    picture: 'battle_pass',
    isOwned: () => activities().battlePasses.some(({ isPaid }) => isPaid),
  },
  [CHARGE_TYPE.LEVEL_FUND]: { picture: 'level_fund', isOwned: () => carbon().isLevelFundsBought() },
  [CHARGE_TYPE.INVEST]: {
    picture: 'invest',
    isOwned: id =>
      activities()
        .getInvestPlanRewards(id)
        .some(({ day }) => day > 0),
  },
};

/** Milliseconds after which the next order may follow, whatever the host says of its question for the last one. */
const FORGOTTEN = 60_000;
/** And where the host says nothing: by then its question covers the game. */
const COVERED = 3000;

export class ChargeCtrl extends BaseCtrl<ChargeModel> {
  /** The order that the server writes, or that the host asks about. */
  private order: object | null = null;

  /** Privileges that the player has asked for, and may have paid for. */
  private readonly wanted = new Map<RowOf<'RECHARGE_FIG'>, Privilege>();

  override init(): void {
    this.initModel(ChargeModel);
    const { socket } = GameGlobal;
    socket.addListener(SC_RECHARGE_ORDER_INFO, this.onOrder, this);
    socket.addListener(SC_RECHARGE_UPDATE, this.onPurchasedCharges, this);
    socket.addListener(SC_VIP_RECHARGE_FLAG, this.onChargeList, this);
    socket.addListener(SC_PAY_RESULT, this.onPaid, this);
  }

  /**
   * What was bought, the server tells once it is paid. There is one order at a time: the next one waits until the host's
   * question has closed.
   */
  pay(product: RowOf<'RECHARGE_FIG'>): void {
    const { platform, socket, tips } = GameGlobal;
    if (this.order || !socket.canSend()) return;
    const end = this.beginOrder();
    const privilege = PRIVILEGES[product.type];
    if (privilege) this.wanted.set(product, privilege);
    if (platform.isDebug()) tips.say(`${moneyPrice(product)} ${product.name} ${product.id}`);
    const orderInfo = JSON.stringify({ itemId: product.id, itemCfg: product });
    socket.send(CS_RECHARGE, { channelId: `${platform.channelId}`, orderInfo });
    // The server's order has replaced it by then, unless there is none.
    socket.whenAnswered(end);
  }

  /** What comes back ends this order, and no later one. */
  private beginOrder(): () => void {
    const order = {};
    this.order = order;
    return () => {
      if (this.order === order) this.order = null;
    };
  }

  onOrder({ order: text }: Reply<'SC_RECHARGE_ORDER_INFO'>): void {
    const order: PayOrder = JSON.parse(text);
    const { balance, level, roleId, roleName, serverId, serverName } = player().buildRoleReport();
    const close = this.beginOrder();
    const report = {
      ...order,
      itemCfg: order.itemCfg ?? ConfigUtil.getRow('RECHARGE_FIG', order.itemId ?? 0),
      balance,
      level,
      roleId,
      roleName,
      serverId,
      serverName,
    };
    const tellsEnd = GameGlobal.platform.pay(report, close);
    session.after(tellsEnd ? FORGOTTEN : COVERED, close);
  }

  onPurchasedCharges({ ids }: Reply<'SC_RECHARGE_UPDATE'>): void {
    player().purchasedChargeIds = ids;
    tell(MessageConst.CHARGE_STATUS_UPDATE);
  }

  onChargeList({ ids }: Reply<'SC_VIP_RECHARGE_FLAG'>): void {
    player().chargeListIds = ids;
    tell(MessageConst.CHARGE_STATUS_UPDATE);
  }

  /** Several things cost the same, so only what is owned now tells what was paid for. */
  private onPaid(): void {
    for (const [product, { isOwned, picture }] of this.wanted) {
      if (!isOwned(Number(product.id))) continue;
      this.wanted.delete(product);
      this.greet(product.name, picture);
    }
  }

  private greet(name: string, picture: string): void {
    const open = () =>
      GameGlobal.viewer.open('FEATURE_UNLOCK', [{ name, bought: UIUtil.activityIcon(picture) }]);
    // What came with it has been told before; one show follows the other.
    const rewards = GameGlobal.viewer.getView('GET_REWARDS');
    if (rewards) rewards.once('removed', () => clock.later(open));
    else open();
  }
}
