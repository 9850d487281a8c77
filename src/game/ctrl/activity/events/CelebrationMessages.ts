/** The celebration with its tasks, eggs, shop and ranking. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import type { ActivityConst } from '#data/const/ActivityConst';
import { ServerConst } from '#data/const/ServerConst';
import type { ValueOf } from '#data/const/ValueOf';
import type { ActivityModel } from '#game/model/ActivityModel';
import type { Reply } from '#game/model/Reply';
import type { ActivityCtrl } from '../../ActivityCtrl.ts';
import { clearAtMidnight } from '../clearAtMidnight.ts';

/**
 * Sends what the player does at the celebration and takes in the replies. Shop and eggs go through
 * `keep` into the model, the state is stored and checked for its end, and the ranking is passed on
 * as news without being stored. A celebration that has ended stays in the model until midnight,
 * when it is checked once more and removed.
 */
const ID = ServerConst.MESSAGE_ID;
const M = MessageConst;

type ShopOperation = ValueOf<typeof ActivityConst.SHOP_OPERATION>;

export class CelebrationMessages extends MessageFamily<ActivityModel> {
  /**
   * Field values are worked out after `super(ctrl)` and before the rest of the constructor, so the
   * model has to be there once the base constructor is done.
   */
  onCelebrationShop = this.keep(ID.SC_ELF_STORE_SHOP, this.model.onCelebrationShop, M.ELF_STORE_SHOP_UPDATE);
  onCelebrationEggs = this.keep(
    ID.SC_ELF_STORE_SMASH_EGGS,
    this.model.onCelebrationEggs,
    M.ELF_STORE_SMASH_EGGS_UPDATE,
  );

  constructor(ctrl: ActivityCtrl) {
    super(ctrl);
    const { socket } = GameGlobal;
    socket.addListener(ID.SC_ELF_STORE_INFO, this.onCelebrationState, this);
    socket.addListener(ID.SC_ELF_STORE_RANK, this.onCelebrationRank, this);
  }

  celebrationShopOp(operation: ShopOperation, goods = 0, count = 0): void {
    // Operations that concern no goods leave out the last two arguments, and both go out as 0.
    GameGlobal.socket.send(ID.CS_ELF_STORE_SHOP, { opType: operation, buyId: goods, buyNum: count });
  }

  /** With jade; what costs money is paid like any other product. */
  buyCelebrationRechargeTier(activity: number, child: number): void {
    GameGlobal.socket.send(ID.CS_GET_NEW_DIRECT_REWARD_GEM, { act_id: activity, child_id: child });
  }

  requestCelebrationRank(): void {
    GameGlobal.socket.send(ID.CS_ELF_STORE_RANK, {});
  }

  smashEgg(): void {
    GameGlobal.socket.send(ID.CS_ELF_STORE_SMASH_EGGS, {});
  }

  claimCelebrationTask(task: number): void {
    GameGlobal.socket.send(ID.CS_ELF_STORE_TASK_REWARD, { taskId: task });
  }

  /** Once it is over, its ranking can be looked at until midnight. */
  onCelebrationState({ celebrations: [state] }: Reply<'SC_ELF_STORE_INFO'>): void {
    // With an empty list `state` is undefined, and the model is given just that.
    this.model.onCelebrationState(state);
    tell(M.ELF_INFO_UPDATE);
    // The model is read anew at every call. If `endTime` is 0 now but a new celebration with a
    // positive one has come by midnight, the second check fails and the new one stays.
    const hasEnded = () => this.model.celebration !== null && this.model.celebration.endTime <= 0;
    if (hasEnded()) clearAtMidnight(hasEnded, () => this.model.onCelebrationState(undefined));
  }

  onCelebrationRank(reply: Reply<'SC_ELF_STORE_RANK'>): void {
    // Whoever wants the ranking later has to ask for it again, as only the listeners of this news
    // get it.
    tell(M.ELF_STORE_RANK_UPDATE, reply);
  }
}
