/** Decides at the start how the stage meets the screen, and whether windows keep clear of a notch at the top. */
import { type Component, type DisplayNode, device } from '#engine';
import { PlatformConst } from '../const/PlatformConst.ts';
import { GameGlobal } from '../GameGlobal.ts';
import { type HostSystemInfo, hostPage } from '../HostPage.ts';
import { UIUtil } from '../utils/UIUtil.ts';

/** The size for which all windows are drawn, in stage points. */
const DESIGN = { width: 750, height: 1334 };
/** As hosts write them into `settings.deviceType`. */
const TABLETS = ['pad', 'tablet'];
/** A status bar or a safe area from this height on (host points) goes with a notch. */
const NOTCH_HEIGHT = 25;
/** Likewise the lower edge of the host's menu button, in stage points. */
const LOW_MENU_BUTTON = 100;
/** Host points of the shortest iPhone with a notch. */
const TALL_IPHONE = 812;

interface ScreenSize {
  width: number;
  height: number;
}

export class ScreenAdapter {
  /** In host points; 0 before the screen is known. */
  static screenHeight = 0;

  static isTallIPhone(): boolean {
    return /iphone/i.test(device.userAgent) && ScreenAdapter.screenHeight >= TALL_IPHONE;
  }

  // ---- for whatever is fitted to the page's window, from a design of its own (`UIUtil.designWidth`, `designHeight`)

  static scale = 1;

  static setScale(scale: number): void {
    ScreenAdapter.scale = scale;
  }

  static applyScale(node: DisplayNode): void {
    node.scaleX = node.scaleY = ScreenAdapter.scale;
  }

  static resetPosition(node: DisplayNode): void {
    node.centerX = node.centerY = 0;
  }

  static fitToWindow(node: Component): void {
    ScreenAdapter.fitWidthToWindow(node);
    node.height = UIUtil.windowHeight;
    node.minHeight = UIUtil.designHeight;
  }

  static fitWidthToWindow(node: Component): void {
    node.width = UIUtil.windowWidth;
    node.minWidth = UIUtil.designWidth;
  }

  static scaleXToWindow(node: DisplayNode): void {
    node.x *= UIUtil.windowWidth / UIUtil.designWidth;
  }

  static toWindowPoint(x: number, y: number): { x: number; y: number } {
    return {
      x: (x * UIUtil.windowWidth) / UIUtil.designWidth,
      y: (y * UIUtil.windowHeight) / UIUtil.designHeight,
    };
  }

  // ---- the start

  /** Mini-game hosts answer later; until then the stage fills the screen and has no inset. */
  adapt(): void {
    const { settings, platform } = GameGlobal;
    if (!settings.fixedAgreementUrl && platform.platformName === PlatformConst.IN_APP_PAGE) {
      GameGlobal.hasTopInset = Boolean(hostPage.pageHasTopInset);
      GameGlobal.topInset = hostPage.pageTopInset || GameGlobal.topInset;
    } else if (!settings.debug && platform.isMiniGameHost()) {
      fillScreen();
      hostPage._mini_host_?.getSystemInfo({ success: info => this.adaptToHost(info) });
    } else if (!settings.debug && platform.isHostGroupB()) {
      fillScreen();
      hostPage._mini_host_b_?.getSystemInfo({ success: info => this.adaptToHostB(info) });
    } else {
      const size = pageSize();
      this.chooseScale(size);
      keepClear(size);
    }
  }

  private adaptToHost(info: HostSystemInfo): void {
    const { platform, settings } = GameGlobal;
    const scale = DESIGN.width / info.screenWidth;
    const menuButton = hostPage._mini_host_?.getMenuButtonRect?.();
    if ((info.statusBarHeight ?? 0) >= NOTCH_HEIGHT) GameGlobal.hasTopInset = true;
    else if (menuButton?.top && menuButton.height) {
      const bottom = scale * (menuButton.top + menuButton.height);
      if (bottom >= LOW_MENU_BUTTON) GameGlobal.hasTopInset = true;
    }
    if (GameGlobal.hasTopInset && info.safeArea?.top) GameGlobal.topInset = info.safeArea.top * scale;
    if (platform.isHostOnListedOs()) GameGlobal.hasTopInset = false;
    const slim = info.screenWidth / info.screenHeight < DESIGN.width / DESIGN.height;
    if (platform.isHostGroupA() && settings.appMode && slim) GameGlobal.hasTopInset = true;
    this.chooseScale({ width: info.screenWidth, height: info.screenHeight });
  }

  private adaptToHostB(info: HostSystemInfo): void {
    if ((info.safeArea?.top ?? 0) >= NOTCH_HEIGHT) GameGlobal.hasTopInset = true;
    this.chooseScale({ width: info.screenWidth, height: info.screenHeight });
  }

  /**
   * The stage decides anew at each turn of the phone whether it fills the screen or shows the design with room at its
   * sides. Tablets that the host names always do the latter.
   */
  private chooseScale(screen: ScreenSize): void {
    ScreenAdapter.screenHeight = screen.height;
    const { stage, settings } = GameGlobal;
    const isTablet = device.system === 'iOS' && TABLETS.includes(settings.deviceType ?? '');
    stage.scaleMode = isTablet ? 'showAll' : 'fixedWidth';
    const filling = Math.floor((DESIGN.width * screen.height) / screen.width);
    stage.setContentSize(DESIGN.width, isTablet ? DESIGN.height : Math.max(DESIGN.height, filling));
    if (device.system === 'iOS' && ScreenAdapter.isTallIPhone()) GameGlobal.hasTopInset = true;
  }
}

function fillScreen(): void {
  GameGlobal.stage.scaleMode = 'fixedWidth';
}

/** The page reaches under the notch and under the bar for gestures. */
function keepClear({ height, width }: ScreenSize): void {
  const { top = 0, bottom = 0 } = hostPage.pageSafeArea ?? {};
  const scale = Math.max(DESIGN.width / width, DESIGN.height / height);
  if (top) Object.assign(GameGlobal, { hasTopInset: true, topInset: Math.ceil(top * scale) });
  if (bottom) Object.assign(GameGlobal, { hasBottomInset: true, bottomInset: Math.ceil(bottom * scale) });
}

/** The box of the page's player element, or the display's while it has none. */
function pageSize(): ScreenSize {
  const box = document.getElementById('container')?.getBoundingClientRect();
  return box?.width && box.height ? box : screen;
}
