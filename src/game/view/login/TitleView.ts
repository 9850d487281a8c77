/** What the title screen and the server screen share: what the host brings for them, and the player's consent. */

import { BaseView } from '#core/base/BaseView';
import { PlatformConst } from '#core/const/PlatformConst';
import { loginCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { uncached } from '#core/res/uncached';
import { UIUtil } from '#core/utils/UIUtil';
import { type NodeEvent, stopAllTweens, type TextElement } from '#engine';
import type { LoginCtrl } from '#game/ctrl/LoginCtrl';
import { showBackground, showLogo } from '../loading/hostPictures.ts';
import { DOCUMENT_FORMAT } from './PrivacyUI.ts';

/** Where the page keeps its own documents. */
const OWN_DOCUMENTS = 'static/text/';

/** By the name of their link. */
const DOCUMENTS = {
  agreement: { title: '用户协议', file: 'agreement_quick.json', sdkName: 'showAgreement' },
  privacy: { title: '隐私政策', file: 'privacy_quick.json', sdkName: 'showPrivacy' },
} as const;
/**
 * `'agreement'` or `'privacy'`. The same key serves as the `href` of a link, so a tap on it leads
 * back to its entry.
 */
type DocumentName = keyof typeof DOCUMENTS;

/** Points; wider logos get smaller. */
const LOGO_WIDTH = 560;

const CONSENT_MISSING = '请先阅读并同意《用户协议》和《隐私政策》';

const link = (name: DocumentName): TextElement => ({
  text: `《${DOCUMENTS[name].title}》`,
  style: { textColor: 0xffba4e, underline: true, href: name },
});
const CONSENT = [{ text: '我已阅读并同意' }, link('agreement'), { text: '和' }, link('privacy')];

/**
 * The parts that this class touches, which both skins must have. Their types come from `LoginSkin`
 * alone, so the compiler does not notice when `SelectServerSkin` lacks one.
 */
type Part = 'agreementGroup' | 'bgImg' | 'bottomUI' | 'logoImg' | 'startBtn' | 'verLab';

export interface TitleView extends Pick<Skin<'LoginSkin'>, Part> {}
export class TitleView extends BaseView {
  override hasMask = false;

  constructor(skin: 'LoginSkin' | 'SelectServerSkin') {
    super();
    this.skinName = skin;
    this.logoImg.on('loaded', this.fitLogo, this);
    // The handler is looked up while the object is being built: a subclass's method is found, but
    // a function kept in one of its fields would not be there yet.
    UIUtil.onTapScale(this.startBtn, this.onStartTap, this);
    this.agreementGroup.agreementText.elements = CONSENT;
    this.agreementGroup.agreementText.on('link', this.onLinkTap, this);
  }

  protected get ctrl(): LoginCtrl {
    return loginCtrl();
  }

  override onEnter(): void {
    super.onEnter();
    const { platform, settings } = GameGlobal;
    this.fitStage();
    this.verLab.text = `v${settings.version}`;
    this.bottomUI.infoLab.text = getText(
      settings.altLoginText ? 'LOADING_PROMPT_LAB1' : 'LOADING_PROMPT_LAB2',
    );
    showBackground(this.bgImg);
    showLogo(this.logoImg);
    this.startBtn.source = platform.buttonImageUrl() || this.startBtn.source;
    this.agreementGroup.visible = platform.isDebug() || GameGlobal.hasSdkFunction('showAgreement');
    this.agreementGroup.agreementCheck.selected = this.ctrl.model.agreed;
  }

  override onExit(): void {
    stopAllTweens();
  }

  /** The host may bring its pictures after the window has opened. The parts take each of them once. */
  override update(): void {
    const { backgroundUrl, logoUrl, footerText } = GameGlobal.settings;
    if (backgroundUrl) this.bgImg.source = backgroundUrl;
    if (logoUrl) this.logoImg.source = logoUrl;
    if (footerText) this.bottomUI.copyrightLbl.text = footerText;
  }

  /** Hosts bring logos of any size. */
  private fitLogo(): void {
    const { logoImg } = this;
    // A logo 1120 wide gets 560 / 1120 = 0.5; one 400 wide would get 1.4, which `Math.min` cuts to
    // 1, so small logos are not enlarged. Both scales are equal, which keeps the proportions.
    logoImg.scaleX = logoImg.scaleY = Math.min(1, LOGO_WIDTH / logoImg.width);
  }

  protected onStartTap(): void {}

  /** Tells the player when it is missing. */
  protected hasConsent(): boolean {
    const { agreementCheck, visible } = this.agreementGroup;
    // An empty box counts only while the group is visible; where it is hidden, the check passes
    // and `agreed` is set all the same.
    if (visible && !agreementCheck.selected) {
      GameGlobal.tips.refuseEntry(CONSENT_MISSING);
      return false;
    }
    // Set only once the check has passed; `onEnter` ticks the box from it the next time.
    this.ctrl.model.agreed = true;
    return true;
  }

  private onLinkTap({ data }: NodeEvent<string>): void {
    const { title, file, sdkName } = DOCUMENTS[data as DocumentName];
    const { platform, settings, viewer } = GameGlobal;
    // Called on each platform, before the check below; only the in-app page goes on to open a
    // window of the game.
    GameGlobal.callSdk(sdkName);
    if (platform.platformName !== PlatformConst.IN_APP_PAGE) return;
    const { agreementBaseUrl = '', agreementPath = '', fixedAgreementUrl } = settings;
    // The pieces are joined without a separator, so the settings must bring their own slashes.
    // `fixedAgreementUrl` is only tested, not used as an address: with it set, the privacy link
    // gives `static/text/privacy_quick.json`.
    const folder = fixedAgreementUrl ? OWN_DOCUMENTS : agreementBaseUrl + agreementPath;
    viewer.open('PRIVACY_UI', uncached(folder + file), title, DOCUMENT_FORMAT.JSON);
  }
}
