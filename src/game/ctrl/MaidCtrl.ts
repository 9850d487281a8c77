/** Looks after the pet: sends what the player does in its garden, and hears what has become of it. */
import { BaseCtrl } from '#core/base/BaseCtrl';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import { ServerConst } from '#data/const/ServerConst';
import type { SystemConst } from '#data/const/SystemConst';
import type { Requests } from '#data/messages/Messages';
import { MaidModel } from '../model/MaidModel.ts';
import type { Reply } from '../model/Reply.ts';

/**
 * Types the `MAID` entry of `Controllers` as this class, so a lookup by that id needs no cast. It
 * serves the type checker alone and registers nothing at run time, which is why a type-only import
 * of `SystemConst` is enough.
 */
declare module '#core/GameSystem' {
  interface Controllers {
    [SystemConst.SYSTEM_ID.MAID]: MaidCtrl;
  }
}

const ID = ServerConst.MESSAGE_ID;
const M = MessageConst;

export class MaidCtrl extends BaseCtrl<MaidModel> {
  /**
   * These fields pair a server message with the model setter that takes its reply, and all but
   * this first one also name a client message. The callbacks read `this.model` when they run, not
   * when the fields are set, so the model need not exist while the controller is being
   * constructed.
   */
  onInfo = this.keep(ID.SC_MAID_INFODATA, info => this.model.setInfo(info));
  onLevel = this.keep(ID.SC_MAID_LEVELCHANGE, reply => this.model.setLevel(reply), M.MAID_LEVEL_CHANGE);
  onStar = this.keep(ID.SC_MAID_STEPCHANGE, reply => this.model.setStar(reply), M.MAID_STEP_CHANGE);
  onName = this.keep(ID.SC_MAID_NAMECHANGE, reply => this.model.setName(reply), M.MAID_NAME_CHANGE);
  onEquipment = this.keep(
    ID.SC_MAID_EQUIPCHANGE,
    reply => this.model.setEquipment(reply),
    M.MAID_EQUIP_CHANGE,
  );
  onGuardianList = this.keep(
    ID.SC_MAID_TASKCHANGE,
    reply => this.model.setGuardianList(reply),
    M.MAID_HOUSEWORK_CHANGE,
  );
  onGuardianPoints = this.keep(
    ID.SC_MAID_POWERCHANGE,
    reply => this.model.setGuardianPoints(reply),
    M.MAID_POWER_CHANGE,
  );
  onTreeTimes = this.keep(
    ID.SC_MAID_GIVECHANGE,
    reply => this.model.setTreeTimes(reply),
    M.MAID_GIFTS_CHANGE,
  );
  onPickupResult = this.keep(
    ID.SC_MAID_INTERACTIONINFO,
    reply => this.model.setPickupResult(reply),
    M.MAID_INTERACTION_BACK,
  );
  onPickupsLeft = this.keep(
    ID.SC_MAID_INTERACTIONCOUNT,
    reply => this.model.setPickupsLeft(reply),
    M.MAID_INTERACTION_POWER_CHANGE,
  );
  onSpareCount = this.keep(
    ID.SC_MAID_TEASECHANGE,
    reply => this.model.setSpareCount(reply),
    M.MAID_TEASE_CHANGE,
  );
  onSpareState = this.keep(
    ID.SC_MAID_TEASEINFO,
    reply => this.model.setSpareState(reply),
    M.MAID_FRIEND_TEASE,
  );

  override init(): void {
    // The model has to be there before replies arrive, since `onFountain` and the callbacks above
    // write straight to it.
    this.initModel(MaidModel);
    const { socket } = GameGlobal;
    // Listened for by hand because its client message carries an argument, the fountain's type.
    // `onFountain` is a plain method, so `this` goes along as its context.
    socket.addListener(ID.SC_MAID_REBATEINFO, this.onFountain, this);
  }

  /**
   * `Id` ties the body to the message: a request with a wrong or missing field fails to compile.
   */
  private send<Id extends keyof Requests>(id: Id, request: Requests[Id]): void {
    GameGlobal.socket.send(id, request);
  }

  // ---- the pet and what it wears

  /** Asks for all of it. */
  sendPlainRequest1(): void {
    this.send(ID.CS_MAID_REQUESTINFO, {});
  }
  sendLevelUp(count: number): void {
    // Like the other requests here, this leaves the model alone; what changes comes back through
    // the server messages handled above.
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
    // The three requests for a piece share one body, so the type check would not notice if their
    // ids were swapped.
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
    // A place and not a lasting id, so it must be taken from the list as it stands at the time of
    // the call.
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
    // Both arguments are plain numbers, so the compiler will not catch them in the wrong order.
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

  private onFountain(reply: Reply<'SC_MAID_REBATEINFO'>): void {
    // The model is set before the news goes out, so listeners that read it find the new state. A
    // reply with type 2 is stored first and then told with 2.
    this.model.setFountain(reply);
    tell(M.MAID_SEVEN_DAT_CHANGE, reply.type);
  }
}
