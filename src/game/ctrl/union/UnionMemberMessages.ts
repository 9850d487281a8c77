/** Who belongs to the player's guild, who wants to, and how its officers run it. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { ServerConst } from '#data/const/ServerConst';
import type { UnionModel } from '../../model/UnionModel.ts';
import type { UnionCtr } from '../UnionCtr.ts';

const ID = ServerConst.MESSAGE_ID;
const { UNION_ASK_LIST_INFO_CHANGE, UNION_CHECK_SHINE, UNION_MEMBER_INFO_CHANGE } = MessageConst;

export class UnionMemberMessages extends MessageFamily<UnionModel> {
  constructor(ctrl: UnionCtr) {
    super(ctrl);
    // These functions are read from the model at once, not when a reply comes, so the model must
    // be there as soon as `super` returns.
    this.keep(ID.SC_RECEIVE_MEMBER_INFO, this.model.setMembers, UNION_MEMBER_INFO_CHANGE);
    this.keep(ID.SC_UPDATE_MEMBER_INFO, this.model.updateMember, UNION_MEMBER_INFO_CHANGE);
    // Applicants also send UNION_CHECK_SHINE, which the two member messages above do not.
    this.keep(
      ID.SC_RECEIVE_ASK_INFO,
      this.model.setApplicants,
      UNION_ASK_LIST_INFO_CHANGE,
      UNION_CHECK_SHINE,
    );
  }

  requestMembers(): void {
    GameGlobal.socket.send(ID.CS_REQUEST_MEMBER_INFO, {});
  }

  /** Who asks to join. */
  requestOwnUnionState(): void {
    // In spite of the name, only the list of applicants is asked for; its reply goes to
    // setApplicants.
    GameGlobal.socket.send(ID.CS_REQUEST_ASK_INFO, {});
  }

  /**
   * Takes several players in one message. The list in the model stays as it is until the server
   * sends another; the same holds for a refusal.
   */
  acceptApplicants(playerList: number[]): void {
    GameGlobal.socket.send(ID.CS_ALLOW_JOIN_UNION, { playerList });
  }

  refuseApplicants(playerList: number[]): void {
    GameGlobal.socket.send(ID.CS_REJECT_JOIN_UNION, { playerList });
  }

  kickMember(id: number): void {
    // The member is not taken out of the model here; that is left to the member messages from the
    // server.
    GameGlobal.socket.send(ID.CS_KICK_UNION_MEMBER, { id });
  }

  /** `type` 1 appoints the member to a position, 2 relieves it. */
  manageMember(type: 1 | 2, id: number, official: number): void {
    // The position is sent along for both types, so a caller has to give one even when relieving a
    // member.
    GameGlobal.socket.send(ID.CS_APPOINT_SOMEONE, { type, id, official });
  }

  transferCaptain(id: number): void {
    GameGlobal.socket.send(ID.CS_EXCHANGE_OFFICIAL, { id });
  }

  impeachCaptain(): void {
    GameGlobal.socket.send(ID.CS_IMPEACH_CAPTAIN, {});
  }

  runForCaptain(): void {
    GameGlobal.socket.send(ID.CS_RUN_FOR_CAPTAIN, {});
  }

  setAnnouncement(announcement: string): void {
    GameGlobal.socket.send(ID.CS_MODIFY_ANNOUNCEMENT, { announcement });
  }

  setFlag(flagModelId: number): void {
    GameGlobal.socket.send(ID.CS_UPDATE_FLAG, { flagModelId });
  }

  /**
   * The number goes out as it is given; keeping it in range is up to the caller.
   */
  setJoinLevel(limitParam: number): void {
    GameGlobal.socket.send(ID.CS_UPDATE_LIMITLV, { limitParam });
  }

  setJoinMode(settings: number): void {
    GameGlobal.socket.send(ID.CS_UPDATE_SETTING, { settings });
  }
}
