/** The devils' coming. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { ServerConst } from '#core/const/ServerConst';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import type { ArenaModel } from '../../model/ArenaModel.ts';
import type { Reply } from '../../model/Reply.ts';
import type { ArenaCtrl } from '../ArenaCtrl.ts';

const ID = ServerConst.MESSAGE_ID;

export class DevilComesMessages extends MessageFamily<ArenaModel> {
  constructor(ctrl: ArenaCtrl) {
    super(ctrl);
    const { socket } = GameGlobal;
    socket.addListener(ID.SC_DEVIL_COMES_DATAS, this.onDevilComesInfo, this);
    socket.addListener(ID.SC_DEVIL_COMES_BOSSINFO, this.onDevilComesUpdate, this);
    socket.addListener(ID.SC_DEVIL_COMES_LOGS, this.onDevilComesLogs, this);
    socket.addListener(ID.SC_DEVIL_COMES_RANK, this.onDevilRank, this);
  }

  requestDevilComesInfo(): void {
    GameGlobal.socket.send(ID.CS_DEVIL_COMES_INFO, {});
  }

  requestDevilAttack(bossId: number): void {
    GameGlobal.socket.send(ID.CS_DEVIL_COMES_BATTLE, { bossId });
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

  onDevilComesInfo(reply: Reply<'SC_DEVIL_COMES_DATAS'>): void {
    this.model.setDevilComesInfo(reply);
  }

  onDevilComesUpdate(reply: Reply<'SC_DEVIL_COMES_BOSSINFO'>): void {
    this.model.updateDevilComes(reply);
  }

  onDevilComesLogs(reply: Reply<'SC_DEVIL_COMES_LOGS'>): void {
    this.model.addDevilComesLogs(reply);
    tell(MessageConst.DEVIL_COMES_LOGS_UPDATE);
  }

  onDevilRank(reply: Reply<'SC_DEVIL_COMES_RANK'>): void {
    tell(MessageConst.DEVIL_COMES_RANK_UPDATE, reply);
  }
}
