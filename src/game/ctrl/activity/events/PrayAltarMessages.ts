/** The pray altar. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import { ActivityConst } from '#data/const/ActivityConst';
import { ServerConst } from '#data/const/ServerConst';
import type { ValueOf } from '#data/const/ValueOf';
import type { ItemCount } from '#data/tables/Tables';
import type { ActivityModel } from '#game/model/ActivityModel';
import type { PrayAltar } from '#game/model/activity/events/PrayAltarState';
import type { Reply } from '#game/model/Reply';
import type { ActivityCtrl } from '../../ActivityCtrl.ts';
import { clearAtMidnight } from '../clearAtMidnight.ts';

/**
 * Sends what the player does at the altar and brings the replies into the model. Each handled
 * reply changes the model first and tells the news afterwards, so listeners find the new state.
 * The first reply that holds an altar also asks for the shop and, if the altar has ended, arranges
 * its removal at midnight. Rewards of a draw or a robbery go to the altar's window, or to the
 * common display of rewards if nobody hears the altar's news.
 */
const ID = ServerConst.MESSAGE_ID;
const { PRAY_ALTAR_DATA_UPDATE, PRAY_ALTAR_LOTTERY_REWARD, PRAY_ALTAR_ROBBERS_REWARD } = MessageConst;

type ShopOperation = ValueOf<typeof ActivityConst.ALTAR_SHOP>;

/**
 * Turns the server's objects into pairs with the item first: a count of 3 of item 12 becomes [12,
 * 3].
 */
const pairsOf = (rewards: Reply<'SC_PRAY_ALTAR_LOTTERY'>['rewards']): ItemCount[] =>
  rewards.map(({ count, itemId }) => [itemId, count]);

/** Whoever has left the altar before the answer came learns of the rewards like of any others. */
function showIfUnheard(
  event: 'PRAY_ALTAR_LOTTERY_REWARD' | 'PRAY_ALTAR_ROBBERS_REWARD',
  rewards: readonly ItemCount[],
) {
  // An empty list shows nothing, so no display opens without rewards.
  if (!GameGlobal.messager.hears(event) && rewards.length > 0) tell(MessageConst.SHOW_GET_REWARDS, rewards);
}

export class PrayAltarMessages extends MessageFamily<ActivityModel> {
  /**
   * Turns false with the first reply that holds an altar and is not set back here, so the shop is
   * asked for once per instance.
   */
  firstAltarReplyPending = true;

  constructor(ctrl: ActivityCtrl) {
    super(ctrl);
    const { socket } = GameGlobal;
    socket.addListener(ID.SC_PRAY_ALTAR_GET_INFO, this.onPrayAltarInfo, this);
    socket.addListener(ID.SC_PRAY_ALTAR_LOTTERY, this.onPrayAltarDraw, this);
    socket.addListener(ID.SC_PRAY_ALTAR_ROBBERS, this.onPrayAltarRob, this);
    socket.addListener(ID.SC_PRAY_ALTAR_SHOP_OP, this.onPrayAltarShop, this);
  }

  prayAltarDraw(count = 1): void {
    GameGlobal.socket.send(ID.CS_PRAY_ALTAR_LOTTERY, { recruitNum: count });
  }

  /** Rows of the pools, by pool. Only a whole choice is sent. */
  choosePrayAltarRewards(choice: readonly (readonly number[])[]): void {
    // The first pool gives a single row, the others whole lists. The default `[]` lets an empty
    // choice end in the check below instead of an error.
    const [[first] = [], second, third] = choice;
    // A 0 in any pool counts as not chosen: [[4], [2, 5], [1, 0]] is held back, while [[4], [2,
    // 5], [1, 6]] goes out with 4, [2, 5] and [1, 6].
    if (!first || !second || !third || choice.flat().includes(0)) return;
    // The lists are copied, as the parameter is readonly and the message gets arrays of its own.
    const request = { reward1: first, reward2: [...second], reward3: [...third] };
    GameGlobal.socket.send(ID.CS_PRAY_ALTAR_SELECT_REWARD, request);
  }

  prayAltarRob(taps: number): void {
    GameGlobal.socket.send(ID.CS_PRAY_ALTAR_ROBBERS, { getNum: taps });
  }

  claimPrayAltarTask(task: number): void {
    GameGlobal.socket.send(ID.CS_PRAY_ALTAR_GET_TASK_REWARD, { taskId: task });
  }

  prayAltarShopOp(operation: ShopOperation, goods = 0, count = 0): void {
    GameGlobal.socket.send(ID.CS_PRAY_ALTAR_SHOP_OP, { opType: operation, buyId: goods, buyNum: count });
  }

  requestPrayAltarRank(): void {
    GameGlobal.socket.send(ID.CS_PRAY_ALTAR_RANK, {});
  }

  requestPrayAltarLog(): void {
    GameGlobal.socket.send(ID.CS_PRAY_ALTAR_GET_LOG, {});
  }

  requestPrayAltarRecords(): void {
    GameGlobal.socket.send(ID.CS_PRAY_ALTAR_GET_REWARD_LOG, {});
  }

  // ---- replies

  onPrayAltarInfo({ altars: [altar] }: Reply<'SC_PRAY_ALTAR_GET_INFO'>): void {
    this.showPrayAltar(altar ?? null);
    // A reply without an altar does not use up the flag, so the first real altar still gets the
    // steps below. Later replies end here, after they have been shown.
    if (!altar || !this.firstAltarReplyPending) return;
    this.firstAltarReplyPending = false;
    this.prayAltarShopOp(ActivityConst.ALTAR_SHOP.LOOK);
    // Reads the model at each call, not the altar of this reply, so at midnight an altar that has
    // begun anew counts as running and stays.
    const hasEnded = () => this.model.prayAltar !== null && this.model.prayAltar.endTime <= 0;
    // Removal goes through `showPrayAltar`, so the open windows hear of it too.
    if (hasEnded()) clearAtMidnight(hasEnded, () => this.showPrayAltar(null));
  }

  showPrayAltar(altar: PrayAltar | null): void {
    this.model.setPrayAltar(altar);
    tell(PRAY_ALTAR_DATA_UPDATE);
  }

  onPrayAltarDraw(reply: Reply<'SC_PRAY_ALTAR_LOTTERY'>): void {
    this.model.applyPrayAltarDraw(reply);
    tell(PRAY_ALTAR_DATA_UPDATE);
    // This has to be decided by who listens at the time of the reply; the altar's own news is told
    // in either case and simply reaches nobody when the window is closed.
    showIfUnheard(PRAY_ALTAR_LOTTERY_REWARD, pairsOf(reply.rewards));
    tell(PRAY_ALTAR_LOTTERY_REWARD, reply);
  }

  onPrayAltarRob(reply: Reply<'SC_PRAY_ALTAR_ROBBERS'>): void {
    const rewards = pairsOf(reply.rewards);
    this.model.applyPrayAltarRob(reply);
    tell(PRAY_ALTAR_DATA_UPDATE);
    showIfUnheard(PRAY_ALTAR_ROBBERS_REWARD, rewards);
    // Listeners get pairs and the gain here, whereas a draw hands them the whole reply.
    tell(PRAY_ALTAR_ROBBERS_REWARD, rewards, reply.gain);
  }

  onPrayAltarShop(reply: Reply<'SC_PRAY_ALTAR_SHOP_OP'>): void {
    this.model.applyPrayAltarShop(reply);
    // The shop's news carries the reply and comes first; the general one follows for whatever else
    // shows the altar.
    tell(MessageConst.PRAY_ALTAR_SHOP_UPDATE, reply);
    tell(PRAY_ALTAR_DATA_UPDATE);
  }
}
