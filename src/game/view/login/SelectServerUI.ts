/** The screen of players who have been here before: it shows their server, lets them choose another, and takes them in. */

import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { listen } from '#core/news';
import { deviceStorage } from '#core/utils/deviceStorage';
import { UIUtil } from '#core/utils/UIUtil';
import { AudioConst } from '#data/const/AudioConst';
import { GameConst } from '#data/const/GameConst';
import { ServerConst } from '#data/const/ServerConst';
import { clock } from '#engine';
import { TitleView } from './TitleView.ts';

/** Milliseconds in which a second tap on the start button does nothing. */
const START_PAUSE = 3000;

export interface SelectServerUI extends Skin<'SelectServerSkin'> {}
/**
 * Shows one server at a time and redraws it whenever a choice or a new server list is announced.
 * The number in `currentServer` is what the start button enters and what the server list opens
 * with.
 */
export class SelectServerUI extends TitleView {
  /** Number of the server that is shown; 0 until the player has chosen one. */
  private currentServer = 0;
  private refreshTimer = 0;
  private startTimer = 0;

  constructor() {
    super('SelectServerSkin');
    UIUtil.onTap(this.serverGrp, this.onServerTap, this);
    UIUtil.onTap(this.noticeBtn, this.onNoticeTap, this);
    UIUtil.onTapScale(this.ageBtn, this.onAgeTap, this);
    UIUtil.onTap(this.sdkBtn, this.onSdkButtonTap, this);
    listen(this, {
      [MessageConst.SELECT_SERVER]: this.showServer,
      [MessageConst.GET_SERVER_LIST]: this.showCurrentServer,
      [MessageConst.GET_NOTICE_DATA]: this.onNoticeData,
    });
  }

  /**
   * The inset is added to the offset that a part already has, and a missing offset counts as 0: a
   * bottom of 20 with an inset of 34 becomes 54. Calling it again on the same parts would add the
   * inset once more.
   */
  override applySafeArea(): void {
    const { bottomInset, hasBottomInset, hasTopInset, topInset } = GameGlobal;
    if (hasBottomInset && bottomInset > 0) {
      for (const part of [this.bottomUI, this.agreementGroup, this.ageBtn, this.serverGrp, this.startBtn])
        part.bottom = (part.bottom ?? 0) + bottomInset;
    }
    if (hasTopInset) for (const part of [this.noticeBtn, this.sdkBtn]) part.top = (part.top ?? 0) + topInset;
  }

  override onEnter(): void {
    super.onEnter();
    const { platform, resource, settings, sound } = GameGlobal;
    this.hostImg.source = platform.serverListImageUrl();
    this.noticeBtn.visible = !settings.restricted;
    this.sdkBtn.visible = !settings.restricted && GameGlobal.hasSdkFunction('serverScreenAction');
    this.serverGrp.visible = !platform.isRestrictedLevel;
    // Keeps asking for the list as long as the screen is open; `onExit` has to cancel it, or the
    // requests would go on.
    this.refreshTimer = clock.every(ServerConst.SERVER_LIST_DELAY, this.refreshServerList, this);
    this.ctrl.fetchNotices();
    GameGlobal.callSdk('onServerScreenShown');
    sound.playMusic(AudioConst.MUSIC_ID.LOGIN);
    // What the player sees next.
    resource.preloadList('bg_loading_png');
  }

  override onShow(): void {
    this.showCurrentServer();
  }

  override onExit(): void {
    super.onExit();
    clock.cancel(this.refreshTimer);
    clock.cancel(this.startTimer);
  }

  // ---- the server

  private refreshServerList(): void {
    this.ctrl.fetchServerList();
  }

  private showCurrentServer(): void {
    // 0 is falsy and so gives way to the default server. `showServer` then stores that number too,
    // so a refreshed list redraws the same server even if the default has changed meanwhile.
    this.showServer(this.currentServer || this.ctrl.model.defaultServer);
  }

  private showServer(number: number): void {
    this.currentServer = number;
    const { serverIdLab, serverNameLab, stateImg, stateLab } = this.serverGrp;
    // The server may not be in the list. The texts and the icon are then blank, but the number is
    // kept, so that a later list which has the server can fill them in.
    const server = this.ctrl.model.findServer(number);
    const state = server && ServerConst.SERVER_STATE_TEXT[server.state];
    serverIdLab.text = server ? getText('SERVER_ID', number) : '';
    serverNameLab.text = server?.name ?? '';
    stateImg.source = server?.stateIcon ?? null;
    stateLab.text = state ? getText(state) : '';
  }

  private onServerTap(): void {
    GameGlobal.viewer.open('SERVER_LIST_WIN', this.currentServer);
  }

  protected override onStartTap(): void {
    // Consent is checked first, so no server is selected without it. If either check fails, the
    // button stays as it is and can be tapped again at once.
    if (!this.hasConsent() || !this.ctrl.selectServer(this.currentServer)) return;
    UIUtil.setGray(this.startBtn, true, false);
    // Gives the button back after the pause, for a player who is still here because entering did
    // not work out. `onExit` cancels this when the screen goes.
    this.startTimer = clock.after(START_PAUSE, () => UIUtil.setGray(this.startBtn, false, true));
  }

  // ---- notices and the rest

  /** They open by themselves for a new version of the game, and when there are new ones. */
  private onNoticeData(): void {
    const { settings, viewer } = GameGlobal;
    // Leaves before anything is stored, so notices that are held back here still count as new at a
    // later visit.
    if (settings.restricted || settings.isQuiet) return;
    const { VERSION, NOTICE_TIME } = GameConst.STORAGE_KEY;
    const version = settings.version ?? '';
    // Turned into a string, since it is compared strictly with what the storage returns.
    const notice = String(this.ctrl.model.noticeVersion);
    // In debug mode the version does not matter, and only a new notice number opens the window.
    const isKnownVersion = settings.debug || deviceStorage.get(VERSION) === version;
    // Both old values must be read before the two writes below, or everything would look known.
    // With notice 5 stored and 6 arriving under the same version, `isKnown` is false, 6 is stored
    // and the window opens; the next time 6 is known and it stays closed.
    const isKnown = isKnownVersion && deviceStorage.get(NOTICE_TIME) === notice;
    deviceStorage.set(VERSION, version);
    deviceStorage.set(NOTICE_TIME, notice);
    // A device that keeps nothing would show them every time.
    if (isKnown || deviceStorage.get(NOTICE_TIME) !== notice) return;
    viewer.open('NOTICE_WIN');
  }

  private onNoticeTap(): void {
    GameGlobal.viewer.open('NOTICE_WIN');
  }

  private onAgeTap(): void {
    GameGlobal.viewer.open('AGEWARN_WIN');
  }

  private onSdkButtonTap(): void {
    GameGlobal.callSdk('serverScreenAction');
  }
}
