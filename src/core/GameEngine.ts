/** Starts the client: the engine's settings, the core services, and the road that leads to the login window. */

import { ResConst } from '#data/const/ResConst';
import { SystemConst } from '#data/const/SystemConst';
import { adapters, assets, onHandlerError } from '#engine';
import { AssetAdapter } from './adapter/AssetAdapter.ts';
import { ScreenAdapter } from './adapter/ScreenAdapter.ts';
import { ThemeAdapter } from './adapter/ThemeAdapter.ts';
import type { BaseCtrl } from './base/BaseCtrl.ts';
import { SingletonClass } from './base/SingletonClass.ts';
import { MessageConst } from './const/MessageConst.ts';
import { SceneConst } from './const/SceneConst.ts';
import { changed, showChanged } from './fresh.ts';
import { GameConfig } from './GameConfig.ts';
import { GameDirector, type SceneClass } from './GameDirector.ts';
import { GameGlobal } from './GameGlobal.ts';
import { GameLanguage } from './GameLanguage.ts';
import { GameMessager } from './GameMessager.ts';
import { GamePlatform } from './GamePlatform.ts';
import { GameResource } from './GameResource.ts';
import { GameResUpdate } from './GameResUpdate.ts';
import { GameSocket } from './GameSocket.ts';
import { GameSound } from './GameSound.ts';
import { GameSystem } from './GameSystem.ts';
import { GameTips } from './GameTips.ts';
import { GameViewer, type ViewClass } from './GameViewer.ts';
import { EncryptImage } from './res/EncryptImage.ts';
import { EncryptJson } from './res/EncryptJson.ts';
import { END_OF_ENTRY } from './utils/LogUtil.ts';
import { ResVersionController } from './version/ResVersionController.ts';
import { registerSkinClasses } from './viewer/skinClasses.ts';

/** The classes of the login road: the core creates them, but imports nothing of the game. */
export interface LoginRoad {
  readonly LoginScene: SceneClass;
  readonly LoadingScene: SceneClass;
  readonly LoginCtrl: new () => BaseCtrl;
  readonly GameCtrl: new () => BaseCtrl;
  readonly AlertUI: ViewClass;
}

/** Files that are loaded at the same time. */
const MAX_LOADS = 4;
/** Milliseconds: music and what will be needed soon must not begin between two files of a screen. */
const LOAD_PAUSE = 300;

/** Uncaught errors of a run that the publisher hears of; what follows them is mostly their echo. */
const MAX_REPORTS = 2;
const REPORT_PREFIX = 'Client error: ';
const UNREADABLE = 'The error cannot be read';

export class GameEngine extends SingletonClass {
  readonly screenAdapter = new ScreenAdapter();
  private road!: LoginRoad;

  /** The first files come while the stage is set up. */
  fetchStart(): void {
    provideServices();
    assets.setVersions(new ResVersionController());
    GameGlobal.resUpdate.fetchStartAhead();
  }

  /** Called once, when the stage stands. */
  start(road: LoginRoad): void {
    this.road = road;
    provideServices();
    this.init();
    this.startGame();
  }

  init(): void {
    this.setupEngine();
    this.initSingletons();
    this.registerScenes();
    this.initSystem();
    this.screenAdapter.adapt();
  }

  startGame(): void {
    GameGlobal.messager.dispatch(MessageConst.GAME_START);
    GameGlobal.director.run(SceneConst.SCENE_ID.LOGIN);
  }

  setupEngine(): void {
    assets.maxLoads = MAX_LOADS;
    assets.loadPause = LOAD_PAUSE;
    assets.crossOrigin = GameGlobal.crossOriginSetting;
    assets.setVersions(new ResVersionController());
    assets.setLoader(ResConst.ENCRYPTED_IMAGE, new EncryptImage());
    assets.setLoader(ResConst.ENCRYPTED_JSON, new EncryptJson());
    adapters.pictures = new AssetAdapter();
    adapters.themes = new ThemeAdapter();
    registerSkinClasses();
    GameGlobal.stage.on('deactivate', this.onPause, this);
    GameGlobal.stage.on('activate', this.onResume, this);
    GameGlobal.stage.on('tap', changed);
    GameGlobal.stage.on('typed', changed);
    GameGlobal.stage.on('frame', showChanged);
    this.installErrorHook();
  }

  /** The order counts: later services use earlier ones, and the bus forgets all listeners when its turn comes. */
  initSingletons(): void {
    GameGlobal.viewer.alertClass = this.road.AlertUI;
    GameGlobal.config.init();
    GameGlobal.language.init();
    GameGlobal.messager.init();
    GameGlobal.platform.init();
    GameGlobal.resource.init();
    GameGlobal.socket.init();
    GameGlobal.sound.init();
    GameGlobal.viewer.init();
    GameGlobal.system.init();
    GameGlobal.director.init();
    GameGlobal.tips.init();
    GameGlobal.resUpdate.init();
  }

  registerScenes(): void {
    GameGlobal.director.register(SceneConst.SCENE_ID.LOGIN, this.road.LoginScene);
    GameGlobal.director.register(SceneConst.SCENE_ID.LOADING, this.road.LoadingScene);
  }

  /** A restart of the game calls it again, for controllers without a past. */
  initSystem(): void {
    GameGlobal.system.register(SystemConst.SYSTEM_ID.LOGIN, this.road.LoginCtrl, true);
    GameGlobal.system.register(SystemConst.SYSTEM_ID.GAME, this.road.GameCtrl, true);
  }

  /** Errors that nothing catches reach the publisher, those in handlers of the engine as well. */
  installErrorHook(): void {
    globalThis.onerror = (message, _source, _line, _column, error) =>
      this.onUncaughtError(String(message), error);
    globalThis.onunhandledrejection = ({ reason }) => this.onUncaughtError(String(reason), reason);
    onHandlerError(error => {
      console.error(error);
      this.onUncaughtError(String(error), error);
    });
  }

  private onUncaughtError(message: string, error: unknown): void {
    if (GameGlobal.platform.isDebug()) return;
    GameGlobal.errorReportCount++;
    if (GameGlobal.errorReportCount > MAX_REPORTS) return;
    GameGlobal.callSdk('reportError', REPORT_PREFIX + message + END_OF_ENTRY + detailsOf(error));
  }

  private onPause(): void {
    GameGlobal.messager.dispatch(MessageConst.GAME_PAUSE);
  }

  private onResume(): void {
    GameGlobal.messager.dispatch(MessageConst.GAME_RESUME);
  }
}

function provideServices(): void {
  GameGlobal.provide({
    engine: GameEngine,
    config: GameConfig,
    language: GameLanguage,
    messager: GameMessager,
    platform: GamePlatform,
    resource: GameResource,
    socket: GameSocket,
    sound: GameSound,
    viewer: GameViewer,
    system: GameSystem,
    director: GameDirector,
    tips: GameTips,
    resUpdate: GameResUpdate,
  });
}

function detailsOf(error: unknown): string {
  if (!error) return '';
  try {
    return (error as Error).stack || String(error);
  } catch {
    return UNREADABLE;
  }
}
