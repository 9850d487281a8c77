/** The title screen: the player logs in, on the debug platform with an account of choice. */

import { LocalDataConst } from '#core/const/LocalDataConst';
import { PlatformConst } from '#core/const/PlatformConst';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { hostPage } from '#core/HostPage';
import { deviceStorage } from '#core/utils/deviceStorage';
import { LocalDataUtil } from '#core/utils/LocalDataUtil';
import { GameConst } from '#data/const/GameConst';
import { clock } from '#engine';
import { TitleView } from './TitleView.ts';

/** Restricted modes in which the player makes no role: one is made at once. */
const ROLELESS_LEVELS = [2, 7];
/** Milliseconds that the page and the app wait for the painting before they show the screen without. */
const PATIENCE = 3000;

export interface LoginUI extends Skin<'LoginSkin'> {}
export class LoginUI extends TitleView {
  private curtainTimer = 0;
  private isReady = false;

  constructor() {
    super('LoginSkin');
    this.bgImg.on('loaded', this.openCurtain, this);
  }

  override onEnter(): void {
    const { platform, settings } = GameGlobal;
    const isDebug = platform.isDebug();
    const knowsPlayer = Boolean(LocalDataUtil.getGlobalValue(LocalDataConst.GLOBAL.LAST_USER));
    if (settings.requireAgreement && !isDebug && !knowsPlayer) this.ctrl.model.agreed = false;
    this.curtainTimer = clock.after(PATIENCE, this.openCurtain, this);
    super.onEnter();
    // Only for a picture that the host brings does the app keep its own.
    if (!settings.backgroundUrl && !platform.backgroundUrl()) this.tellReady();

    const level = settings.restricted ? settings.restrictLevel : 0;
    if (ROLELESS_LEVELS.includes(level ?? 0) || settings.restrictLoginFlag) this.ctrl.autoCreateRole = true;
    this.loginGrp.visible = isDebug;
    if (isDebug) this.loginGrp.nameInput.text = deviceStorage.get(GameConst.STORAGE_KEY.USER_ID);
    else if (knowsPlayer || settings.restricted || !waitsForPlayer()) this.ctrl.sdkLogin();
  }

  override onExit(): void {
    super.onExit();
    clock.cancel(this.curtainTimer);
  }

  /** The page has hidden the game until now. */
  private openCurtain(): void {
    clock.cancel(this.curtainTimer);
    this.bgImg.off('loaded', this.openCurtain, this);
    this.tellReady();
    hostPage._page_?.close();
    GameGlobal.resUpdate.fetchGameAhead();
  }

  private tellReady(): void {
    if (!this.isReady) hostPage.loginScreenReady?.();
    this.isReady = true;
  }

  protected override onStartTap(): void {
    if (!this.hasConsent()) return;
    if (GameGlobal.platform.isDebug()) this.loginAsTyped();
    else this.ctrl.sdkLogin();
  }

  private loginAsTyped(): void {
    const { text } = this.loginGrp.nameInput;
    if (!text.trim()) {
      GameGlobal.tips.refuseEntry(getText('INPUT_NAME'));
      return;
    }
    this.ctrl.model.userId = text;
    GameGlobal.settings.userId = text;
    deviceStorage.set(GameConst.STORAGE_KEY.USER_ID, text);
    this.ctrl.fetchServerList();
  }
}

/** Hosts whose own login may only follow a tap. */
function waitsForPlayer(): boolean {
  const { platform } = GameGlobal;
  return (
    platform.isMiniGameHost() ||
    platform.isHostGroupB() ||
    platform.platformName === PlatformConst.IN_APP_PAGE
  );
}
