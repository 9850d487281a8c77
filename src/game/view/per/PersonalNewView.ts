/** A player's profile: the own one, or that of somebody whom the player has met. */

import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import type { ViewId } from '#core/const/ViewConst';
import { chat, chatCtrl, heroes, login, player, playerCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { listen } from '#core/news';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import { clock } from '#engine';
import { barrierToBefriend } from '#game/model/common/friendCap';
import type { RoleCard } from '#game/model/PlayerModel';
import type { OtherPlayerData } from '#game/model/player/OtherPlayerData';
import { HeadCircleItem } from '#game/view/common/parts/HeadCircleItem';
import { showBarrier } from '#game/view/common/parts/showBarrier';
import { ownHead, showHead } from '../common/rows/people.ts';
import { accountLabel, changeAccount, showContact } from './account.ts';
import { HeroInfoItemRenderer } from './HeroInfoItemRenderer.ts';
import { PersonalRelicsItemRenderer } from './PersonalRelicsItemRenderer.ts';
import { PersonalTotemItemRenderer } from './PersonalTotemItemRenderer.ts';
import { heroesOf } from './ProfileHero.ts';
import { factsOf, ownFacts, ownLevel } from './profileFacts.ts';
import { totemOf } from './totemOf.ts';

/**
 * Shows a profile by player id, with more controls when that id is the player's own. onOpen resets
 * the state and asks for the data; if the profile is not there yet, the window waits until
 * onProfileArrived brings it. Both ways end in showProfile, which sets the skin state and fills
 * facts, list and social buttons. The methods share playerId and profile: isOwn is worked out from
 * the first, and the second is null while waiting. Some hosts also lay a button over the window,
 * which has to be moved and removed along with it.
 */
const BLOCK = '屏蔽';
const UNBLOCK = '取消屏蔽';

/** Milliseconds until the window stands still. */
const SETTLED = 200;
/** Where the host's own button goes, from the corner of the settings button. */
const HOST_BUTTON = { x: 35, y: 80 };

/** Opened so, it goes on to the line-up. */
const LINEUP_MODE = 7;

export interface PersonalNewView extends Skin<'PersonalNewSkin'> {}
export class PersonalNewView extends BaseView {
  private playerId = 0;
  /** It goes on to the line-up as soon as that is known. */
  private showsLineup = false;
  private isStranger = false;
  /**
   * Null from the opening until the data is there; refreshList, onProfileArrived and onLookChanged
   * rely on this.
   */
  private profile: OtherPlayerData | null = null;
  private hostTimer = 0;
  private readonly headItem: HeadCircleItem;
  private readonly askLabel: string;

  constructor() {
    super();
    this.skinName = 'PersonalNewSkin';
    // The skin's label is kept because showAsked overwrites it and must be able to restore it.
    this.askLabel = this.addFriendBtn.label;
    this.headItem = new HeadCircleItem(this.head);
    this.heroList.itemRenderer = HeroInfoItemRenderer;
    this.totemList.itemRenderer = PersonalTotemItemRenderer;
    UIUtil.setGray(this.noTotemGrp.noTotemImg, true);
    UIUtil.onChange(this.listTabs, this.refreshList, this);
    UIUtil.onTap(this.addFriendBtn, this.addFriend, this);
    UIUtil.onTap(this.blockBtn, this.toggleBlock, this);
    UIUtil.onTap(this.lineupBtn, this.showLineup, this);
    UIUtil.onTap(this.headChangeBtn, this.changeLooks, this);
    UIUtil.onTap(this.settingBtn, () => GameGlobal.viewer.open('SETTING_WIN'));
    UIUtil.onTap(this.accountBtn, changeAccount);
    UIUtil.onTap(this.contactBtn, showContact);
    UIUtil.onChange(this.soundBox, this.switchSound, this);
    keepFresh(this, this.refreshOwnFacts, this.refreshSocial);
    listen(this, {
      [MessageConst.PLAYER_CACHE_DATA_CHANGE]: this.onProfileArrived,
      [MessageConst.PLAYER_SPECIA_UPDATE]: this.onRoleCard,
      [MessageConst.DECORATE_INFO]: this.onLookChanged,
      [MessageConst.FRIENDS_APPLY_CHANGE]: this.onFriendsChanged,
      [MessageConst.GAME_UI_OPEN]: this.onWindowMoved,
      [MessageConst.GAME_UI_CLOSE]: this.onWindowMoved,
    });
  }

  private get isOwn(): boolean {
    return this.playerId === player().roleId;
  }

  override onExit(): void {
    // The timer goes first, so that it cannot lay the host's button again after its removal.
    clock.cancel(this.hostTimer);
    this.removeHostButton();
    this.headItem.destroy();
  }

  /**
   * Without anybody it is the own profile. The server is a number or its text, and the own one without it. With `isStranger`
   * nothing here befriends or blocks the player. The window needs neither the second argument nor the fourth.
   */
  override onOpen(
    role?: number | null,
    _flag = false,
    server?: number | string | null,
    _scale = 0.8,
    mode = 0,
    isStranger = false,
  ): void {
    // The own profile may have been open until now.
    this.removeHostButton();
    // removeHostButton has to run before this line: it checks isOwn, and with the new id of
    // another player it would leave the button in place.
    this.playerId = role ?? player().roleId;
    this.showsLineup = mode === LINEUP_MODE;
    this.isStranger = isStranger;
    // Clearing the old profile lets onProfileArrived accept the new one.
    this.profile = null;
    this.showAsked();
    this.listTabs.selectedIndex = 0;
    // The text "12" gives 12. Null, 0 and text that is no number all end as 0 or NaN and fall back
    // to the own server, or to 0 if that is unknown.
    const serverId = Number.parseInt(String(server ?? 0), 10) || (login().getServerId() ?? 0);
    const profile = playerCtrl().getOtherPlayer(this.playerId, serverId, true);
    if (this.isOwn) this.prepareOwn();
    else {
      // The likes of the previous player are wiped; the number comes later with the role card.
      this.likeLbl.text = '';
      playerCtrl().fetchRoleCard(this.playerId, serverId);
    }
    if (profile) this.showProfile(profile);
    else this.state = 'waiting';
  }

  private prepareOwn(): void {
    const { platform, settings, sound } = GameGlobal;
    this.refreshOwnFacts();
    this.soundBox.selected = sound.enabled;
    this.accountBtn.label = accountLabel();
    setShown(this.accountBtn, !(platform.hostTestA() || platform.hostTestB()));
    setShown(this.contactBtn, settings.contactText);
    clock.cancel(this.hostTimer);
    // The position is measured on the stage, so it is taken after the window has settled. Should
    // the window show another player by then, placeHostButton does nothing.
    this.hostTimer = clock.after(SETTLED, this.placeHostButton, this);
  }

  private refreshOwnFacts(): void {
    // keepFresh is given this method whoever is shown, so another player's profile has to be left
    // alone here.
    if (!this.isOwn) return;
    this.ownInfoLbl.elements = ownFacts();
    this.levelLbl.elements = ownLevel();
    this.likeLbl.text = Util.formatDecimalUnits(player().likeCount);
  }

  // ---- the profile

  private showProfile(profile: OtherPlayerData): void {
    this.profile = profile;
    this.state = this.isOwn ? 'own' : 'other';
    this.refreshFacts(profile);
    this.refreshList();
    this.refreshSocial();
    // showProfile runs once per opening, as onProfileArrived ignores later news, so the line-up
    // does not open again by itself.
    if (this.showsLineup) this.showLineup();
  }

  private refreshFacts(profile: OtherPlayerData): void {
    const facts = factsOf(profile);
    if (!facts) return;
    this.nameLbl.text = facts.name;
    // The own level comes from the live data, as in refreshOwnFacts, and not from the fetched
    // profile.
    this.levelLbl.elements = this.isOwn ? ownLevel() : facts.level;
    this.guildLbl.elements = facts.guild;
    this.arenaLbl.elements = facts.arena;
    this.towerLbl.elements = facts.tower;
    const { faceModelId, figureClass, figureKind, lookPartId } = profile;
    this.headItem.setHeadFrom(faceModelId, figureKind, figureClass, lookPartId);
    if (this.isOwn) UIUtil.setRedDot(this.headChangeBtn, heroes().lookRedDot);

    // Null stands for the own player, whose totem is not read from the profile.
    const totem = totemOf(this.isOwn ? null : profile);
    this.totemList.items = totem ? [totem] : [];
    this.noTotemGrp.visible = !totem;
  }

  /** Heroes or relics, by the chosen tab. */
  private refreshList(): void {
    const { heroList, profile } = this;
    if (!profile) return;
    const showsHeroes = this.listTabs.selectedIndex === 0;
    // The list is emptied before the renderer changes, so that cells of the new kind are not
    // handed data of the old kind.
    heroList.items = [];
    heroList.itemRenderer = showsHeroes ? HeroInfoItemRenderer : PersonalRelicsItemRenderer;
    heroList.items = showsHeroes
      ? heroesOf(profile, this.isOwn)
      : profile.relics.filter(({ owned }) => owned);
    this.noRelicLbl.visible = heroList.items.length === 0;
  }

  private onProfileArrived(playerId: number): void {
    // The message is sent for any player's data. It counts while this window waits, and just for
    // the player it waits for.
    if (this.profile || playerId !== this.playerId) return;
    const profile = playerCtrl().getOtherPlayer(playerId);
    if (profile) this.showProfile(profile);
  }

  private onRoleCard({ rid, like_count = 0 }: Partial<RoleCard>): void {
    // Cards of other players are ignored, and a card without a count shows as 0.
    if (rid === this.playerId) this.likeLbl.text = Util.formatDecimalUnits(like_count);
  }

  private onLookChanged(): void {
    if (this.isOwn && this.profile) showHead(this.headItem, ownHead());
  }

  private showLineup(): void {
    const { profile } = this;
    // Without arguments the formation window shows the own line-up, so this works before the
    // profile is there. For another player nothing opens until then.
    if (this.isOwn) GameGlobal.viewer.open('PERSONAL_BUZHEN_VIEW');
    else if (profile) {
      const { figureKind, heroes, lineupData } = profile;
      GameGlobal.viewer.open('PERSONAL_BUZHEN_VIEW', lineupData, heroes, figureKind);
    }
  }

  // ---- friends and others

  private refreshSocial(): void {
    this.blockBtn.label = chat().isBlocked(this.playerId) ? UNBLOCK : BLOCK;
    setShown(this.blockBtn, !this.isStranger);
    setShown(this.addFriendBtn, !this.isStranger && !chat().getFriend(this.playerId));
    showBarrier(this.addFriendBtn, () => barrierToBefriend(this.playerId));
    this.showAsked();
  }

  /** The other one has to answer now. */
  private showAsked(): void {
    const isAsked = chat().hasAsked(this.playerId);
    this.addFriendBtn.label = isAsked ? getText('FRIEND_ASKED') : this.askLabel;
    this.addFriendBtn.enabled = !isAsked;
  }

  private onFriendsChanged(): void {
    // This merely requests the list; the buttons are not redrawn here.
    chatCtrl().requestFriendInfo();
  }

  private addFriend(): void {
    // Without a connection nothing may be marked: markApplied notes the request locally at once,
    // and the button would be disabled for a request that never went out.
    if (!GameGlobal.socket.canSend()) return;
    chatCtrl().addFriends([this.playerId]);
    chat().markApplied([this.playerId]);
    this.showAsked();
  }

  private toggleBlock(): void {
    const { playerId, profile } = this;
    // Unblocking takes effect at once, while blocking asks first and needs the profile for the
    // name it sends.
    if (chat().isBlocked(playerId)) chatCtrl().unblockPlayer(playerId);
    else if (profile) {
      const question = `屏蔽后将不再看到「${this.nameLbl.text}」的发言，确定屏蔽吗？`;
      // The callback uses the id and profile taken at the tap, so it blocks the player in question
      // even if the window has since moved to another.
      GameGlobal.viewer.open('ALERT_UI', question, () => chatCtrl().blockPlayer(playerId, profile.roleName));
    }
  }

  // ---- what only the player can do

  private changeLooks(): void {
    // The flag is cleared as well as the dot, since refreshFacts would otherwise show the dot
    // again.
    heroes().lookRedDot = false;
    UIUtil.hideRedDot(this.headChangeBtn);
    GameGlobal.viewer.open('HEAD_CHANGE_WIN');
  }

  private switchSound(): void {
    GameGlobal.sound.enabled = this.soundBox.selected;
  }

  // ---- the button that some hosts lay over the window

  private hasHostButton(): boolean {
    return this.isOwn && GameGlobal.platform.hostTestB();
  }

  private removeHostButton(): void {
    if (this.hasHostButton()) GameGlobal.callSdk('placeHostButton', false, 0, 0);
  }

  private onWindowMoved(id: ViewId): void {
    // News about this window itself is skipped: onOpen and onExit take care of that.
    if (id !== 'PERSONAL_NEW_VIEW') this.placeHostButton();
  }

  private placeHostButton(): void {
    if (!this.hasHostButton()) return;
    // With another window on top the host is told to hide its button, which would otherwise lie
    // over that window. When that one closes, the same path brings it back.
    const isOnTop = GameGlobal.viewer.topViewId() === 'PERSONAL_NEW_VIEW';
    const { x, y } = this.settingBtn.toStage(HOST_BUTTON.x, HOST_BUTTON.y);
    GameGlobal.callSdk('placeHostButton', isOnTop, x, y);
  }
}
