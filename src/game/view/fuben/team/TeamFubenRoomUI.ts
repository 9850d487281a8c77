/** The room of the player's team: who is in it with which heroes, and what the leader may do. */

import { BaseView } from '#core/base/BaseView';
import { battles, carbon, carbonCtrl, chatCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { ask } from '#core/network/ask';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { CarbonConst } from '#data/const/CarbonConst';
import { ChatConst } from '#data/const/ChatConst';
import { ServerConst } from '#data/const/ServerConst';
import { type Barrier, unless } from '#game/model/common/Barrier';
import { barrierToRepeat } from '#game/model/common/barrierToRepeat';
import { showBarrier } from '#game/view/common/parts/showBarrier';
import { linkMarker, SEPARATOR } from '#rules/chat/links';
import { TeamLeaderItemRender } from './TeamLeaderItemRender.ts';
import { TeamUpItemRender } from './TeamUpItemRender.ts';
import { winsLeft } from './winsLeft.ts';

/**
 * Draws the team's room from the team state in the shared model and sends the player's actions to
 * the server. refresh() fills both lists and gives the start and recruit buttons their barriers,
 * the reasons why they cannot be used now. Starting and leaving go out as room operations with the
 * room's number, while recruiting posts a link in the world channel. The window keeps only the
 * time of the last invitation for itself.
 */
const { TEAM_FUEBN_JOIN } = ChatConst.NOTICE_KIND;

/** Of members who may fight behind the plain chapters. */
const HIGH_TIER = 2;
/** Milliseconds between two invitations. */
const PAUSE = 4000;
const IS_FULL = '队伍已满，无需招募';
const TOO_SOON = '刚刚发布过，请稍后再试';
const SENT = '已在世界频道发布招募';

export interface TeamFubenRoomUI extends Skin<'TeamRoomSkin'> {}
export class TeamFubenRoomUI extends BaseView {
  override closeOnMask = false;

  /**
   * Server time, set by recruit() and compared with PAUSE in the barrier of the recruit button.
   */
  private lastInvitation = 0;

  constructor() {
    super();
    this.skinName = 'TeamRoomSkin';
    this.slotList.itemRenderer = TeamUpItemRender;
    this.memberList.itemRenderer = TeamLeaderItemRender;
    UIUtil.onTap(this.startBtn, this.startBattle, this);
    UIUtil.onTap(this.recruitBtn, this.recruit, this);
    UIUtil.onTap(this.rankBtn, this.showRank, this);
    for (const button of [this.leaveBtn, this.closeBtn]) UIUtil.onTap(button, this.leaveRoom, this);
    keepFresh(this, this.refresh);
  }

  /** Battles of the team are called by these. */
  override onShow(): void {
    const { teamState } = carbon();
    // Outside a room the model keeps its earlier chapter and level. TeamFubenWin opens at that
    // chapter when it is given none.
    if (!teamState?.room) return;
    carbon().teamChapter = teamState.chapter;
    carbon().teamLevel = teamState.chapterLevel;
  }

  override onOpen(): void {
    this.refresh();
  }

  /**
   * 0 stands for no room, in which case leaveRoom() just closes the window.
   */
  private get room(): number {
    return carbon().teamState?.room ?? 0;
  }

  refresh(): void {
    const { progressRecord, teamState } = carbon();
    // Both records are needed; until they are there the window stays as it is.
    if (!progressRecord || !teamState) return;
    this.levelLbl.text = `${chapterName(teamState.chapter)}　第${teamState.chapterLevel}关`;
    this.countLbl.elements = winsLeft();
    this.slotList.items = carbon().getTeamRoomListA();
    this.memberList.items = carbon().getTeamRoomListB();
    showBarrier(this.startBtn, () => this.barrierToStart);
    // A null among the members is a free place, so a list without one means a full team. That
    // reason goes before the pause between invitations. The barrier is passed as a function
    // because the pause runs out with time alone.
    showBarrier(
      this.recruitBtn,
      () =>
        unless(carbon().getTeamRoomListB().includes(null), IS_FULL) ??
        barrierToRepeat(this.lastInvitation, PAUSE, TOO_SOON),
    );
  }

  private get barrierToStart(): Barrier | undefined {
    const { chapter = 0, members = [] } = carbon().teamState ?? {};
    const isHigh = chapter > CarbonConst.PLAIN_TEAM_CHAPTERS;
    // In a chapter above the plain ones, members of tiers 2 and 1 make the second one `weak`. In a
    // plain chapter nobody is looked for.
    const weak = isHigh ? members.find(({ tier }) => tier < HIGH_TIER) : undefined;
    // The first barrier that applies wins: a member who is not ready, then not being the leader,
    // then whatever keeps battles from beginning. The first text is built even if nobody is weak,
    // but unless() then drops it.
    return (
      unless(!weak, `${weak?.name}尚未开启高阶章节，无法出战`) ??
      unless(carbon().isTeamLeader, getText('WAIT_OPEN')) ??
      battles().barrierToBegin()
    );
  }

  private startBattle(): void {
    ask(this, {
      // The answer waited for is the battle data itself, not a reply about the room.
      send: () => carbonCtrl().sendRoomOperation(this.room, CarbonConst.ROOM_ACT.START),
      answer: ServerConst.MESSAGE_ID.SC_BATTLE_DATA,
      button: this.startBtn,
    });
  }

  private leaveRoom(): void {
    // Read before closing, so the message carries the number the room had at the tap.
    const { room } = this;
    this.close();
    if (room) carbonCtrl().sendRoomOperation(room, CarbonConst.ROOM_ACT.LEAVE);
  }

  private showRank(): void {
    const { chapter = 1, chapterLevel = 1 } = carbon().teamState ?? {};
    // Asked here because the ranking window only shows what the model holds.
    carbonCtrl().requestTeamList(CarbonConst.TEAM_RANK.LEVEL, chapter, chapterLevel);
    GameGlobal.viewer.open('TEAM_FUBEN_RANK_UI');
  }

  /** Whoever taps the line comes into the room. */
  private recruit(): void {
    const { tips } = GameGlobal;
    const { chapter = 0, chapterLevel = 0, members = [], room = 0 } = carbon().teamState ?? {};
    // The first member counts as the leader. With no members nothing is sent and the pause does
    // not start.
    const [leader] = members;
    if (!leader) return;
    this.lastInvitation = Util.serverNow();
    // The shown part of a link holds no blanks, which names may have.
    const name = leader.name.replaceAll(SEPARATOR, '·');
    const shown = `${name}的队伍正在挑战「${chapterName(chapter)}」第${chapterLevel}关，点此加入！`;
    const line = linkMarker(TEAM_FUEBN_JOIN, shown, chapter, chapterLevel, room, leader.roleId);
    chatCtrl().sendChatLine(ChatConst.CHANNEL.CHANNEL_WORLD, line);
    tips.say(SENT);
  }
}

/**
 * A constant below the class is set only after the class is defined; that is enough, as just its
 * methods call it, later on.
 */
const chapterName = (chapter: number): string => ConfigUtil.getField('TEAM_CHAPTER_FIG', chapter, 'name', '');
