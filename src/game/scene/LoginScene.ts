/** The first scene, and that of every restart: loads what the login windows need, then opens the first of them. */
import { BaseScene } from '#core/base/BaseScene';
import { GameGlobal } from '#core/GameGlobal';
import { hostPage } from '#core/HostPage';
import type { LoadEnd } from '#core/res/endLoad';
import { ArtConst } from '#data/const/ArtConst';
import { ResConst } from '#data/const/ResConst';
import { assets, clock, sendQuickly } from '#engine';
import { windows } from '../view/login/windows.ts';

/** Milliseconds until the host is asked again. */
const HOST_PAUSE = 100;
/** Loads between the page's own scripts and the first window. */
const STEPS = 6;
/** Of the first window, which is hidden until it has come. */
const PAINTING = 'bg_login_png';
const OFFLINE = '网络不给力，文件没有加载成功';

export class LoginScene extends BaseScene {
  private hostTimer = 0;
  private stepsDone = 0;
  private hasEnded = false;

  override init(): void {
    GameGlobal.viewer.registerAll(windows);
  }

  override onEnter(): void {
    super.onEnter();
    this.showProgress();
    // Until the main screen stands, nothing is played that could falter.
    sendQuickly(true);
    GameGlobal.resUpdate.fetchStartAhead();
    this.loadConfigs();
  }

  override onExit(): void {
    this.hasEnded = true;
    clock.cancel(this.hostTimer);
  }

  // ---- the steps, each begun by the end of the one before

  private loadConfigs(): void {
    const { platform, resource, settings } = GameGlobal;
    const isHostReady = settings.hostReady || !platform.isMiniGameHost();
    if (settings.holdLogin || !isHostReady) {
      this.hostTimer = clock.after(HOST_PAUSE, this.loadConfigs, this);
      return;
    }
    resource.addConfig(ResConst.START_CONFIG, settings.resRoot ?? '');
    resource.loadConfigs(...this.end(this.onConfigsLoaded, this.loadConfigs));
  }

  /** The game goes on without a list. */
  private onConfigsLoaded(): void {
    if (!GameGlobal.settings.backgroundUrl && assets.has(PAINTING)) assets.load(PAINTING).catch(() => {});
    GameGlobal.resUpdate.loadLoginList(() => {
      GameGlobal.resource.loadGroup(ResConst.START_GROUP);
      this.goOn(this.loadTheme);
    });
  }

  private loadTheme(): void {
    const { resRoot = '' } = GameGlobal.settings;
    const end = this.end(this.onThemeLoaded, this.loadTheme);
    GameGlobal.resource.loadTheme(ResConst.START_THEME, resRoot, ...end);
  }

  private onThemeLoaded(): void {
    const end = this.end(this.onSchemaLoaded, this.onThemeLoaded);
    GameGlobal.socket.loadProto(ResConst.START_SCHEMA, ...end);
  }

  private onSchemaLoaded(): void {
    GameGlobal.language.load(ResConst.START_TEXTS, ...this.end(this.onTextsLoaded, this.onSchemaLoaded));
  }

  private onTextsLoaded(): void {
    GameGlobal.config.loadSensitiveWords(...this.end(this.onWordsLoaded, this.onTextsLoaded));
  }

  /** Texts are drawn anew with letters that come later. */
  private onWordsLoaded(): void {
    const { resource, viewer } = GameGlobal;
    viewer.open('LOGIN_UI');
    // The sign of waiting, before anybody waits: once the network is gone it is too late.
    const { LOADING_CLIP, IMAGE, DATA } = ArtConst;
    resource.preloadList(LOADING_CLIP, [LOADING_CLIP + IMAGE, LOADING_CLIP + DATA]);
  }

  // ---- from step to step

  /** After a failure the player may try the same step again. */
  private end(next: () => void, again: () => void): LoadEnd {
    const fail = () => this.hasEnded || hostPage._page_?.fail(OFFLINE, () => again.call(this));
    return [() => this.goOn(next), this, fail];
  }

  /** A restart may have begun the steps anew meanwhile. */
  private goOn(next: () => void): void {
    if (this.hasEnded) return;
    this.stepsDone++;
    this.showProgress();
    next.call(this);
  }

  private showProgress(): void {
    hostPage._page_?.progress((1 + this.stepsDone / STEPS) / 2);
  }
}
