/** The guild and its members; officers run it from here. The list follows the server while the window is open. */
import { BaseView } from '#core/base/BaseView';
import { union, unionCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { UIUtil } from '#core/utils/UIUtil';
import { UnionConst } from '#data/const/UnionConst';
import { warning } from '#game/model/common/Barrier';
import { barrierToLeave } from '#game/model/union/barriers';
import { showBarrier } from '../../common/parts/showBarrier.ts';
import { flagImage, fullUnionName, NO_NOTICE, noticeText } from '../looks.ts';
import { MemberItemRenderer } from './MemberItemRenderer.ts';
import { quitGuild } from './quitGuild.ts';
import { SETTING } from './UpdateUnionLimitView.ts';

/**
 * Shows the guild's details and its sorted members, with buttons that open the windows for
 * applicants, notice, settings and other guilds. Entering asks the server for guild and members
 * and draws at once from what the model holds; tick asks for the members again, and refresh is
 * handed to keepFresh for later redraws. What is drawn is read from union() each time, so the view
 * keeps no copy of it.
 */
const { POSITION } = UnionConst;

export interface UnionBaseInfoView extends Skin<'UnionBaseInfoSkin'> {}
export class UnionBaseInfoView extends BaseView {
  constructor() {
    super();
    this.skinName = 'UnionBaseInfoSkin';
    this.memberList.itemRenderer = MemberItemRenderer;
    const { viewer } = GameGlobal;
    UIUtil.onTap(this.listBtn, () => {
      // The request goes out before the window opens, so its answer is already on the way. The
      // applicants' button does the same.
      unionCtrl().requestUnionList();
      viewer.open('UNION_LIST_WIN');
    });
    UIUtil.onTap(this.applicantsBtn, () => {
      unionCtrl().requestOwnUnionState();
      viewer.open('UNION_APPLY_LIST_WIN');
    });
    UIUtil.onTap(this.quitBtn, () => quitGuild());
    UIUtil.onTap(this.noticeBtn, () => viewer.open('UNION_NOTICE_WIN'));
    // The second argument reaches the window's onOpen and picks which of the three settings it
    // shows.
    UIUtil.onTap(this.flagBtn, () => viewer.open('UNION_UPDATELIMIT_VIEW', SETTING.FLAG));
    UIUtil.onTap(this.noticeSetBtn, () => viewer.open('UNION_UPDATELIMIT_VIEW', SETTING.NOTICE));
    UIUtil.onTap(this.limitBtn, () => viewer.open('UNION_UPDATELIMIT_VIEW', SETTING.LIMITS));
    keepFresh(this, this.refresh);
  }

  override onEnter(): void {
    unionCtrl().requestUnionInfo();
    unionCtrl().requestMembers();
    this.refresh();
  }

  override tick(): void {
    // Polls for the members at each tick, but stays quiet while the socket isn't heard.
    if (GameGlobal.socket.isHeard()) unionCtrl().requestMembers();
  }

  private refresh(): void {
    const members = union().sortedMembers();
    // The shared renderer also draws applicants, so the rows are told their kind before the list
    // gets them.
    for (const member of members) member.rowKind = 'member';
    this.memberList.items = members;
    // The skin knows two states; deputies share 'member' with everyone else who isn't captain.
    this.state = union().ownPosition === POSITION.LEGION_CAPTAIN ? 'captain' : 'member';
    showBarrier(this.quitBtn, () => warning(barrierToLeave()));
    this.showGuild();
    this.refreshRedDot();
  }

  /** Whoever was sent away while looking at it has none. */
  private showGuild(): void {
    const { ownUnion } = union();
    // An id of 0 stands for no guild: the name gives way to a text saying so, and level and
    // captain go blank.
    const isThere = ownUnion.id !== 0;
    const { captainName, exp, expToNextLevel, flagImageId, level, maxMembers, memberCount } = ownUnion;
    this.flagImg.source = flagImage(flagImageId);
    this.nameLbl.text = isThere ? fullUnionName(ownUnion) : getText('NO_GUILD_YET');
    this.levelLbl.text = isThere ? `${level}级` : '';
    this.captainLbl.text = isThere ? `盟主 ${captainName}` : '';
    this.countLbl.text = `成员 ${memberCount}/${maxMembers}`;
    // An empty notice is falsy, so || puts NO_NOTICE in its place.
    this.noticeLbl.text = noticeText(ownUnion) || NO_NOTICE;
    // The label closes over this refresh's numbers, so it has to be set anew with max and value:
    // exp 30 of 100 reads 经验 30/100.
    this.expBar.labelFunction = () => `经验 ${exp}/${expToNextLevel}`;
    this.expBar.max = expToNextLevel;
    this.expBar.value = exp;
  }

  private refreshRedDot(): void {
    UIUtil.setRedDot(this.applicantsBtn, union().hasApplicantRedDot());
  }
}
