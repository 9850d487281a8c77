/** The guild battle: its map and fields, fights there, ranks and rewards. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { battleCtrl, game } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import { AudioConst } from '#data/const/AudioConst';
import { ServerConst } from '#data/const/ServerConst';
import type { Reply } from '../../model/Reply.ts';
import type { UnionModel } from '../../model/UnionModel.ts';
import type { UnionCtr } from '../UnionCtr.ts';

const ID = ServerConst.MESSAGE_ID;
const M = MessageConst;
const { UNION_BATTLE_FIELD_MEMBER_CHANGE, UNION_BATTLE_INFO_CHANGE, UNION_CHECK_SHINE } = M;

export class UnionBattleMessages extends MessageFamily<UnionModel> {
  /**
   * Most replies go straight into the model: each `keep` names the message, what stores its
   * content, and the events that belong to it. The two added on the socket have handlers of their
   * own, because they do more than store or store nothing.
   */
  constructor(ctrl: UnionCtr) {
    super(ctrl);
    const { socket } = GameGlobal;
    this.keep(ID.SC_RECEIVE_BTL_INFO, info => this.model.battleData.parse(info), UNION_BATTLE_INFO_CHANGE);
    socket.addListener(ID.SC_BATTLE_ACT_INFO, this.onBattleActive, this);
    // No event is named here, so this family announces no change of the counts; the same holds for
    // topUnions below.
    this.keep(
      ID.SC_RECEIVE_BTL_FIELD_MEMBER,
      ({ counts }) => (this.model.battleData.fieldPlayerCounts = counts),
    );
    this.keep(
      ID.SC_RECEIVE_BTL_FIELD_INFO,
      ({ field }) => this.model.battleData.setFieldMembers(field),
      UNION_BATTLE_FIELD_MEMBER_CHANGE,
    );
    this.keep(
      ID.SC_UPDATE_UNION_BATTLE_STATUS,
      ({ changes }) => this.model.battleData.updateMemberStates(changes),
      UNION_BATTLE_FIELD_MEMBER_CHANGE,
    );
    this.keep(
      ID.SC_JOIN_BTL_RESPONSE,
      move => this.model.battleData.applyMemberMove(move),
      UNION_BATTLE_FIELD_MEMBER_CHANGE,
    );
    this.keep(
      ID.SC_UPDATE_BATTLE_SCORE_NUM,
      ({ count }) => (this.model.battleData.count = count),
      UNION_BATTLE_INFO_CHANGE,
    );
    this.keep(
      ID.SC_LAST_UNION_BATTLE_INFO,
      ({ union }) => (this.model.battleData.lastResultUnion = union),
      UNION_BATTLE_INFO_CHANGE,
    );
    this.keep(
      ID.SC_RECEIVE_BATTLE_RANK_INFO,
      ({ lists }) => (this.model.battleData.rankLists = lists),
      M.UNION_BATTLE_RANK_INFO_CHANGE,
    );
    this.keep(ID.SC_RECEIVE_THREE_BATTLE_INFO, ({ ranks }) => (this.model.battleData.topUnions = ranks));
    this.keep(
      ID.SC_UNION_SCORE_REWARD_INDEX,
      state => (this.model.battleData.scoreRewardState = state),
      M.UNION_SCORE_REWARD_CHANGE,
    );
    socket.addListener(ID.SC_UNION_BATTLE_JION_SUCCED, this.onFieldEntered, this);
    this.keep(ID.SC_UNION_TOP_INFO_RECEIVE, union => (this.model.bestUnion = union), M.UNION_TOP_UNION_INFO);
  }

  // ---- the map

  requestBattleInfo(): void {
    // Asks for the top guild, whose reply fills bestUnion. The state of the battle itself is asked
    // for by requestOwnBattleInfo.
    GameGlobal.socket.send(ID.CS_UNION_TOP_INFO_REQUEST, {});
  }

  /**
   * Sends a single request; whoever wants fresh counts must call it again.
   */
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
    // Nothing changes in the model yet. Moves of members and the opening of the window depend on
    // messages from the server, handled in the constructor and in onFieldEntered.
    GameGlobal.socket.send(ID.CS_JOIN_BTL, { id });
  }

  leaveBattleField(): void {
    GameGlobal.socket.send(ID.CS_EXIT_BATTLE, {});
  }

  /** Tells whether the fight was asked for. */
  challengeFieldMember(id: number): boolean {
    return battleCtrl().challengeBy(ID.CS_CHALLENGE_PLAYER, { id }, { back: [] });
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
    // The reward is not marked as taken here; scoreRewardState changes when the server sends its
    // new state.
    GameGlobal.socket.send(ID.CS_UNION_SCORE_REWARD_GAIN, { index });
  }

  // ---- replies

  onBattleActive({ active }: Reply<'SC_BATTLE_ACT_INFO'>): void {
    const { battleData } = this.model;
    // Must be read before the next line overwrites the old state. From false to true it is true;
    // when the server repeats true it is false, and the horn does not sound again.
    const begins = active && !battleData.battleActive;
    battleData.battleActive = active;
    // Follows each message and not only a change, so a repeated state suspends or resumes once
    // more.
    if (active) battleCtrl().suspendAutoChallenge();
    else battleCtrl().resumeAutoChallenge();
    // The horn needs both the beginning of the battle and a player who is already in the game.
    if (begins && game().inGame) GameGlobal.sound.playByName(AudioConst.MOMENT.BOSS_HORN);
    tell(M.UNION_BATTLE_ACT_INFO_CHANGE);
    tell(UNION_CHECK_SHINE);
    tell(M.LEGION_BATTLE_STATE_CHANGE);
  }

  /**
   * Brings no data along: the members of the field come by SC_RECEIVE_BTL_FIELD_INFO, in a message
   * of its own.
   */
  onFieldEntered(): void {
    tell(M.UNION_BATTLE_OPEN_FIELD_WIN);
  }
}
