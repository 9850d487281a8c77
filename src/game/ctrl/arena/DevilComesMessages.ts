/** The devils' coming. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { battleCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import { ServerConst } from '#data/const/ServerConst';
import type { ArenaModel } from '../../model/ArenaModel.ts';
import type { Reply } from '../../model/Reply.ts';
import type { ArenaCtrl } from '../ArenaCtrl.ts';

/**
 * Handles an event with bosses, groups, tasks and a rank. Information, boss updates and logs go
 * into the arena model through `keep`, while the rank is only passed on as news. Attacks go
 * through the battle controller, and the other requests go straight to the socket.
 */
const ID = ServerConst.MESSAGE_ID;
const M = MessageConst;

export class DevilComesMessages extends MessageFamily<ArenaModel> {
  onDevilComesInfo = this.keep(ID.SC_DEVIL_COMES_DATAS, this.model.setDevilComesInfo);
  onDevilComesUpdate = this.keep(ID.SC_DEVIL_COMES_BOSSINFO, this.model.updateDevilComes);
  onDevilComesLogs = this.keep(
    ID.SC_DEVIL_COMES_LOGS,
    this.model.addDevilComesLogs,
    M.DEVIL_COMES_LOGS_UPDATE,
  );

  constructor(ctrl: ArenaCtrl) {
    super(ctrl);
    const { socket } = GameGlobal;
    // The rank has no place in the model, so it gets a plain listener instead of a `keep` field;
    // `this` is given as the object to call the method on.
    socket.addListener(ID.SC_DEVIL_COMES_RANK, this.onDevilRank, this);
  }

  requestDevilComesInfo(): void {
    GameGlobal.socket.send(ID.CS_DEVIL_COMES_INFO, {});
  }

  requestDevilAttack(bossId: number): void {
    // The answer of `challengeBy` is dropped here, so callers cannot tell from this method whether
    // the attack was sent.
    battleCtrl().challengeBy(ID.CS_DEVIL_COMES_BATTLE, { bossId }, { back: 'DEVIL_COMES_MAIN' });
  }

  requestDevilBuyAttacks(num: number): void {
    GameGlobal.socket.send(ID.CS_DEVIL_COMES_BUYCOUNT, { num });
  }

  requestDevilRank(type: number): void {
    GameGlobal.socket.send(ID.CS_DEVIL_COMES_RANK, { type });
  }

  requestDevilTaskReward(type: number, id: number): void {
    GameGlobal.socket.send(ID.CS_DEVIL_COMES_TASK, { type, id });
  }

  requestDevilChooseGroup(group: number): void {
    GameGlobal.socket.send(ID.CS_DEVIL_COMES_CHOOSETYPE, { group });
  }

  /**
   * The reply lives only in the news. Whoever was not listening at that moment finds nothing in
   * the model and needs a new reply.
   */
  onDevilRank(reply: Reply<'SC_DEVIL_COMES_RANK'>): void {
    tell(M.DEVIL_COMES_RANK_UPDATE, reply);
  }
}
