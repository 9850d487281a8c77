/** The rogue-like run: chapters, heroes, the shop, blessings, talents. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { battleCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import { CarbonConst } from '#data/const/CarbonConst';
import { ServerConst } from '#data/const/ServerConst';
import type { ValueOf } from '#data/const/ValueOf';
import type { Requests } from '#data/messages/Messages';
import type { CarbonModel } from '../../model/CarbonModel.ts';
import type { Reply } from '../../model/Reply.ts';
import type { CarbonCtrl } from '../CarbonCtrl.ts';

/**
 * Sends the player's choices during a run and takes in the replies about heroes, blessings,
 * talents, shop and ranking. The choices are sent as an opType with an opParam, and the replies
 * are mostly stored in the carbon model first and then passed on whole with their news. Battles go
 * through battleCtrl. The names of the methods do not match the message names closely, so the
 * constants in their signatures are the better guide to which request belongs to which reply.
 */
const ID = ServerConst.MESSAGE_ID;
const M = MessageConst;

export class RogueMessages extends MessageFamily<CarbonModel> {
  onRogueRun = this.keep(
    ID.SC_MEAT_PIGEON_INFO,
    this.model.onRogueRun,
    M.MEAT_PIGEON_INFO_UPDATE,
    M.CARBON_CHECK_SHINE,
  );

  constructor(ctrl: CarbonCtrl) {
    super(ctrl);
    const { socket } = GameGlobal;
    socket.addListener(ID.SC_MEAT_PIGEON_HERO_OP, this.onRogueArtifact, this);
    socket.addListener(ID.SC_MEAT_PIGEON_ZHUFU, this.onRogueRunOp, this);
    socket.addListener(ID.SC_MEAT_PIGEON_TIANFU, this.onRogueHeroOp, this);
    socket.addListener(ID.SC_MEAT_PIGEON_SHOP_OP, this.onRogueCoin, this);
    socket.addListener(ID.SC_MEAT_PIGEON_RANK, this.onRogueRank, this);
  }

  /**
   * Goes out as the hero operation and is the only one of the four that names a chapter. Its reply
   * comes to onRogueArtifact.
   */
  sendRogueChapterOp(opType: ValueOf<typeof CarbonConst.RUN_ACT>, opParam: number, chapterId: number): void {
    GameGlobal.socket.send(ID.CS_MEAT_PIGEON_HERO_OP, { opType, opParam, chapterId });
  }

  /**
   * The run operation is about blessings, as its type shows, and is answered in onRogueRunOp.
   */
  sendRogueRunOp(opType: ValueOf<typeof CarbonConst.BLESSING_ACT>, opParam: number): void {
    GameGlobal.socket.send(ID.CS_MEAT_PIGEON_ZHUFU, { opType, opParam });
  }

  /**
   * The hero operation is about talents. Its reply comes to onRogueHeroOp, not to the handler of
   * the hero message.
   */
  sendRogueHeroOp(opType: ValueOf<typeof CarbonConst.TALENT_ACT>, opParam: number): void {
    GameGlobal.socket.send(ID.CS_MEAT_PIGEON_TIANFU, { opType, opParam });
  }

  sendRogueShopOp(
    opType: ValueOf<typeof CarbonConst.RUN_SHOP_ACT>,
    opParam: number,
    heroList: Requests[typeof ID.CS_MEAT_PIGEON_SHOP_OP]['heroList'] = [],
  ): void {
    // Acts that concern no heroes leave the list out, and it is then sent empty rather than
    // missing.
    GameGlobal.socket.send(ID.CS_MEAT_PIGEON_SHOP_OP, { opType, opParam, heroList });
  }

  /** Tells whether the battle was asked for. */
  startRogueBattle(
    curChapter: number,
    curLevel: number,
    heros: Requests[typeof ID.CS_MEAT_PIGEON_CHALLENGE]['heros'],
  ): boolean {
    const back = ['CARBON_WIN', 'MEAT_PIGEON_MAIN_VIEW', 'MEAT_PIGEON_PLAY_MAIN_VIEW'] as const;
    // True or false comes from challengeBy and says nothing about how the battle ends.
    return battleCtrl().challengeBy(ID.CS_MEAT_PIGEON_CHALLENGE, { curChapter, curLevel, heros }, { back });
  }

  endRogueChapter(): void {
    GameGlobal.socket.send(ID.CS_MEAT_PIGEON_GIVEUP, {});
  }

  /** How the run stands comes with them. */
  requestRogueAchievements(): void {
    GameGlobal.socket.send(ID.CS_MEAT_PIGEON_INFO, {});
  }

  claimRogueAchievement(taskId: number): void {
    GameGlobal.socket.send(ID.CS_MEAT_PIGEON_GET_REAWRD, { taskId });
  }

  claimRoguePassReward(): void {
    GameGlobal.socket.send(ID.CS_MEAT_PIGEON_PASS_REWARD, {});
  }

  requestRogueRank(): void {
    GameGlobal.socket.send(ID.CS_MEAT_PIGEON_RANK, {});
  }

  onRogueArtifact(reply: Reply<'SC_MEAT_PIGEON_HERO_OP'>): void {
    this.model.onRogueArtifact(reply);
    // After ASK the news has no data, and listeners read the model, which was updated just before.
    // Any other act passes the reply along under a different news, so a listener to only one of
    // them misses the other case.
    if (reply.op === CarbonConst.RUN_ACT.ASK) tell(M.MEAT_PIGEON_HERO_UPDATE);
    else tell(M.MEAT_PIGEON_INIT_HERO, reply);
  }

  onRogueRunOp(reply: Reply<'SC_MEAT_PIGEON_ZHUFU'>): void {
    this.model.onRogueRunOp(reply);
    tell(M.MEAT_PIGEON_ZHUFU_UPDATE, reply);
  }

  onRogueHeroOp(reply: Reply<'SC_MEAT_PIGEON_TIANFU'>): void {
    this.model.onRogueHeroOp(reply);
    tell(M.MEAT_PIGEON_TIANFU_UPDATE, reply);
  }

  onRogueCoin(reply: Reply<'SC_MEAT_PIGEON_SHOP_OP'>): void {
    // Only the coins are kept here. The rest of the reply reaches the views as the argument of the
    // news.
    this.model.rogueCoin = reply.shopCoin;
    tell(M.MEAT_PIGEON_SHOP_UPDATE, reply);
  }

  onRogueRank(reply: Reply<'SC_MEAT_PIGEON_RANK'>): void {
    // The ranking is not stored, so it is there only for those who listen when it comes.
    tell(M.MEAT_RANK_UPDATE, reply);
  }
}
