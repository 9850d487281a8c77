/** Looks after the pet: sends what the player does in its garden, and hears what has become of it. */
import { BaseCtrl } from '#core/base/BaseCtrl';
import { MessageConst } from '#core/const/MessageConst';
import { ServerConst } from '#core/const/ServerConst';
import type { SystemConst } from '#core/const/SystemConst';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import type { Requests } from '#data/messages/Messages';
import { MaidModel } from '../model/MaidModel.ts';
import type { Reply } from '../model/Reply.ts';

declare module '#core/GameSystem' {
  interface Controllers {
    [SystemConst.SYSTEM_ID.MAID]: MaidCtrl;
  }
}

const ID = ServerConst.MESSAGE_ID;

export class MaidCtrl extends BaseCtrl<MaidModel> {
  override init(): void {
    this.initModel(MaidModel);
    const { socket } = GameGlobal;
    socket.addListener(ID.SC_MAID_INFODATA, this.onInfo, this);
    socket.addListener(ID.SC_MAID_LEVELCHANGE, this.onLevel, this);
    socket.addListener(ID.SC_MAID_STEPCHANGE, this.onStar, this);
    socket.addListener(ID.SC_MAID_NAMECHANGE, this.onName, this);
    socket.addListener(ID.SC_MAID_EQUIPCHANGE, this.onEquipment, this);
    socket.addListener(ID.SC_MAID_TASKCHANGE, this.onGuardianList, this);
    socket.addListener(ID.SC_MAID_POWERCHANGE, this.onGuardianPoints, this);
    socket.addListener(ID.SC_MAID_GIVECHANGE, this.onTreeTimes, this);
    socket.addListener(ID.SC_MAID_REBATEINFO, this.onFountain, this);
    socket.addListener(ID.SC_MAID_INTERACTIONINFO, this.onPickupResult, this);
    socket.addListener(ID.SC_MAID_INTERACTIONCOUNT, this.onPickupsLeft, this);
    socket.addListener(ID.SC_MAID_TEASECHANGE, this.onSpareCount, this);
    socket.addListener(ID.SC_MAID_TEASEINFO, this.onSpareState, this);
  }

  private send<Id extends keyof Requests>(id: Id, request: Requests[Id]): void {
    GameGlobal.socket.send(id, request);
  }

  // ---- the pet and what it wears

  /** Asks for all of it. */
  sendPlainRequest1(): void {
    this.send(ID.CS_MAID_REQUESTINFO, {});
  }
  sendLevelUp(count: number): void {
    this.send(ID.CS_MAID_REQUESTLEVELUP, { count });
  }
  sendStarUp(): void {
    this.send(ID.CS_MAID_REQUESTSTEPUP, {});
  }
  sendRename(name: string): void {
    this.send(ID.CS_MAID_REQUESTRENAME, { name });
  }
  /** `pos` is a piece, from 1. */
  sendSlotRequest(pos: number): void {
    this.send(ID.CS_MAID_REQUESTEQUIP_ONE, { pos });
  }
  sendEquipLevelUp(pos: number): void {
    this.send(ID.CS_MAID_REQUESTEQUIP_TWO, { pos });
  }
  sendEquipStarUp(pos: number): void {
    this.send(ID.CS_MAID_REQUESTEQUIP_THREE, { pos });
  }

  // ---- its garden

  /** `id` is the place of an exchange in the guardian's list. */
  sendGuardianExchange(id: number): void {
    this.send(ID.CS_MAID_REQUESTTASK, { id });
  }
  sendBuyGuardianPoints(count: number): void {
    this.send(ID.CS_MAID_REQUESTBUYPOWER, { count });
  }
  sendGuardianRefresh(): void {
    this.send(ID.CS_MAID_REQUESTREFRESHTASK, {});
  }
  sendTreeAct(id: number): void {
    this.send(ID.CS_MAID_REQUESTGIVE, { id });
  }
  /** `type` is a fountain, 1 or 2. */
  sendFountainUse(type: number): void {
    this.send(ID.CS_MAID_REQUESTACTIVATION, { type });
  }
  sendClaimDayReward(type: number, day: number): void {
    this.send(ID.CS_MAID_REQUESTREBATE, { type, day });
  }
  sendPickup(id: number): void {
    this.send(ID.CS_MAID_REQUESTINTERACTION, { id });
  }
  sendBuyKind2(count: number): void {
    this.send(ID.CS_MAID_REQUESTBUYINTERACTION, { count });
  }

  // ---- requests that no window makes yet

  sendPlainRequest2(): void {
    this.send(ID.CS_MAID_REQUESTFIRST, {});
  }
  sendPlainRequest3(): void {
    this.send(ID.CS_MAID_REQUESTTEASE, {});
  }
  sendFriendPetRequest(friendId: number, id: number, name: string): void {
    this.send(ID.CS_MAID_REQUESTFRIENDMAID, { friendId, id, name });
  }

  // ---- what the server tells

  private onInfo(info: Reply<'SC_MAID_INFODATA'>): void {
    this.model.setInfo(info);
  }
  private onLevel(reply: Reply<'SC_MAID_LEVELCHANGE'>): void {
    this.model.setLevel(reply);
    tell(MessageConst.MAID_LEVEL_CHANGE);
  }
  private onStar(reply: Reply<'SC_MAID_STEPCHANGE'>): void {
    this.model.setStar(reply);
    tell(MessageConst.MAID_STEP_CHANGE);
  }
  private onName(reply: Reply<'SC_MAID_NAMECHANGE'>): void {
    this.model.setName(reply);
    tell(MessageConst.MAID_NAME_CHANGE);
  }
  private onEquipment(reply: Reply<'SC_MAID_EQUIPCHANGE'>): void {
    this.model.setEquipment(reply);
    tell(MessageConst.MAID_EQUIP_CHANGE);
  }
  private onGuardianList(reply: Reply<'SC_MAID_TASKCHANGE'>): void {
    this.model.setGuardianList(reply);
    tell(MessageConst.MAID_HOUSEWORK_CHANGE);
  }
  private onGuardianPoints(reply: Reply<'SC_MAID_POWERCHANGE'>): void {
    this.model.setGuardianPoints(reply);
    tell(MessageConst.MAID_POWER_CHANGE);
  }
  private onTreeTimes(reply: Reply<'SC_MAID_GIVECHANGE'>): void {
    this.model.setTreeTimes(reply);
    tell(MessageConst.MAID_GIFTS_CHANGE);
  }
  private onFountain(reply: Reply<'SC_MAID_REBATEINFO'>): void {
    this.model.setFountain(reply);
    tell(MessageConst.MAID_SEVEN_DAT_CHANGE, reply.type);
  }
  private onPickupResult(reply: Reply<'SC_MAID_INTERACTIONINFO'>): void {
    this.model.setPickupResult(reply);
    tell(MessageConst.MAID_INTERACTION_BACK);
  }
  private onPickupsLeft(reply: Reply<'SC_MAID_INTERACTIONCOUNT'>): void {
    this.model.setPickupsLeft(reply);
    tell(MessageConst.MAID_INTERACTION_POWER_CHANGE);
  }
  private onSpareCount(reply: Reply<'SC_MAID_TEASECHANGE'>): void {
    this.model.setSpareCount(reply);
    tell(MessageConst.MAID_TEASE_CHANGE);
  }
  private onSpareState(reply: Reply<'SC_MAID_TEASEINFO'>): void {
    this.model.setSpareState(reply);
    tell(MessageConst.MAID_FRIEND_TEASE);
  }
}
