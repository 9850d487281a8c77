/** The guild battle: its map and fields, fights there, ranks and rewards. */
import { MessageFamily } from '#core/base/Family';
import { AudioConst } from '#core/const/AudioConst';
import { MessageConst } from '#core/const/MessageConst';
import { ServerConst } from '#core/const/ServerConst';
import { battleCtrl, game } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import type { Reply } from '../../model/Reply.ts';
import type { UnionModel } from '../../model/UnionModel.ts';
import type { UnionCtr } from '../UnionCtr.ts';

const ID = ServerConst.MESSAGE_ID;
const { UNION_BATTLE_FIELD_MEMBER_CHANGE, UNION_BATTLE_INFO_CHANGE, UNION_CHECK_SHINE } = MessageConst;

export class UnionBattleMessages extends MessageFamily<UnionModel> {
  constructor(ctrl: UnionCtr) {
    super(ctrl);
    const { socket } = GameGlobal;
    socket.addListener(ID.SC_RECEIVE_BTL_INFO, this.onOwnBattleInfo, this);
    socket.addListener(ID.SC_BATTLE_ACT_INFO, this.onBattleActive, this);
    socket.addListener(ID.SC_RECEIVE_BTL_FIELD_MEMBER, this.onFieldCounts, this);
    socket.addListener(ID.SC_RECEIVE_BTL_FIELD_INFO, this.onFieldMembers, this);
    socket.addListener(ID.SC_UPDATE_UNION_BATTLE_STATUS, this.onMemberStates, this);
    socket.addListener(ID.SC_JOIN_BTL_RESPONSE, this.onMemberMove, this);
    socket.addListener(ID.SC_UPDATE_BATTLE_SCORE_NUM, this.onVictories, this);
    socket.addListener(ID.SC_LAST_UNION_BATTLE_INFO, this.onLastResult, this);
    socket.addListener(ID.SC_RECEIVE_BATTLE_RANK_INFO, this.onBattleRanks, this);
    socket.addListener(ID.SC_RECEIVE_THREE_BATTLE_INFO, this.onTopUnions, this);
    socket.addListener(ID.SC_UNION_SCORE_REWARD_INDEX, this.onScoreRewards, this);
    socket.addListener(ID.SC_UNION_BATTLE_JION_SUCCED, this.onFieldEntered, this);
    socket.addListener(ID.SC_UNION_TOP_INFO_RECEIVE, this.onBestUnion, this);
  }

  // ---- the map

  requestBattleInfo(): void {
    GameGlobal.socket.send(ID.CS_UNION_TOP_INFO_REQUEST, {});
  }

  pollBattleState(): void {
    GameGlobal.socket.send(ID.CS_REQUEST_BTL_FIELD_MEMBER, {});
  }

  leaveBattleMap(): void {
    GameGlobal.socket.send(ID.CS_OUT_BATTLE_MAIN_UI, {});
  }

  returnToBattleMap(): void {
    GameGlobal.socket.send(ID.CS_IN_BATTLE_MAIN_UI, {});
  }

  // ---- a field

  requestOwnBattleInfo(): void {
    GameGlobal.socket.send(ID.CS_REQUEST_BTL_INFO, {});
  }

  enterBattleField(id: number): void {
    GameGlobal.socket.send(ID.CS_JOIN_BTL, { id });
  }

  leaveBattleField(): void {
    GameGlobal.socket.send(ID.CS_EXIT_BATTLE, {});
  }

  /** Tells whether the fight was asked for. */
  challengeFieldMember(id: number): boolean {
    return battleCtrl().challengeBy(ID.CS_CHALLENGE_PLAYER, { id });
  }

  fastRevive(): void {
    GameGlobal.socket.send(ID.CS_REQUEST_FAST_ALIVE, {});
  }

  // ---- ranks and rewards

  requestBattleRanks(): void {
    GameGlobal.socket.send(ID.CS_REQUEST_BATTLE_RANK, {});
  }

  requestScoreRewards(): void {
    GameGlobal.socket.send(ID.CS_UNION_SCORE_REWARD_CHECK, {});
  }

  claimScoreReward(index: number): void {
    GameGlobal.socket.send(ID.CS_UNION_SCORE_REWARD_GAIN, { index });
  }

  // ---- replies

  onOwnBattleInfo(info: Reply<'SC_RECEIVE_BTL_INFO'>): void {
    this.model.battleData.parse(info);
    tell(UNION_BATTLE_INFO_CHANGE);
  }

  /** Bosses are not challenged by themselves meanwhile. */
  onBattleActive({ active }: Reply<'SC_BATTLE_ACT_INFO'>): void {
    const { battleData } = this.model;
    const begins = active && !battleData.battleActive;
    battleData.battleActive = active;
    if (active) battleCtrl().stopAutoChallenge();
    if (begins && game().inGame) GameGlobal.sound.playEffect(AudioConst.EFFECT_ID.BOSS_HORN);
    tell(MessageConst.UNION_BATTLE_ACT_INFO_CHANGE);
    tell(UNION_CHECK_SHINE);
    tell(MessageConst.LEGION_BATTLE_STATE_CHANGE);
  }

  onFieldCounts({ counts }: Reply<'SC_RECEIVE_BTL_FIELD_MEMBER'>): void {
    this.model.battleData.fieldPlayerCounts = counts;
  }

  onFieldMembers({ field }: Reply<'SC_RECEIVE_BTL_FIELD_INFO'>): void {
    this.model.battleData.setFieldMembers(field);
    tell(UNION_BATTLE_FIELD_MEMBER_CHANGE);
  }

  onMemberStates({ changes }: Reply<'SC_UPDATE_UNION_BATTLE_STATUS'>): void {
    this.model.battleData.updateMemberStates(changes);
    tell(UNION_BATTLE_FIELD_MEMBER_CHANGE);
  }

  onMemberMove(move: Reply<'SC_JOIN_BTL_RESPONSE'>): void {
    this.model.battleData.applyMemberMove(move);
    tell(UNION_BATTLE_FIELD_MEMBER_CHANGE);
  }

  onVictories({ count }: Reply<'SC_UPDATE_BATTLE_SCORE_NUM'>): void {
    this.model.battleData.count = count;
    tell(UNION_BATTLE_INFO_CHANGE);
  }

  onLastResult({ union }: Reply<'SC_LAST_UNION_BATTLE_INFO'>): void {
    this.model.battleData.lastResultUnion = union;
    tell(UNION_BATTLE_INFO_CHANGE);
  }

  onBattleRanks({ lists }: Reply<'SC_RECEIVE_BATTLE_RANK_INFO'>): void {
    this.model.battleData.rankLists = lists;
    tell(MessageConst.UNION_BATTLE_RANK_INFO_CHANGE);
  }

  onTopUnions({ ranks }: Reply<'SC_RECEIVE_THREE_BATTLE_INFO'>): void {
    this.model.battleData.topUnions = ranks;
  }

  onScoreRewards(state: Reply<'SC_UNION_SCORE_REWARD_INDEX'>): void {
    this.model.battleData.scoreRewardState = state;
    tell(MessageConst.UNION_SCORE_REWARD_CHANGE);
  }

  onFieldEntered(): void {
    tell(MessageConst.UNION_BATTLE_OPEN_FIELD_WIN);
  }

  onBestUnion(union: Reply<'SC_UNION_TOP_INFO_RECEIVE'>): void {
    this.model.bestUnion = union;
    tell(MessageConst.UNION_TOP_UNION_INFO);
  }
}
