/** The scene between the login and the main screen: fetches the game, brings it up and asks to enter. */
import { BaseScene } from '#core/base/BaseScene';
import { loginCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { hostPage } from '#core/HostPage';
import type { LoadEnd } from '#core/res/endLoad';
import { Util } from '#core/utils/Util';
import { ResConst } from '#data/const/ResConst';
import type { LoadingStep, LoadingUI } from '../view/loading/LoadingUI.ts';
import { windows } from '../view/loading/windows.ts';

type StepStart = LoadingStep['callback'];

const LOAD_FAILED = '网络不给力，文件没有加载成功。\n「确定」重试，「取消」返回登录。';
const PICTURES = '正在展开九霄画卷…';

export class LoadingScene extends BaseScene {
  /** Ends once the page knows of no newer build; else it opens that one. */
  private isNewest = Promise.resolve();

  override init(): void {
    GameGlobal.viewer.registerAll(windows);
  }

  override onEnter(): void {
    super.onEnter();
    this.isNewest = new Promise(done =>
      GameGlobal.platform.unlessOutdated(loginCtrl().model.selectedServer, done),
    );
    GameGlobal.viewer.open('LOADING_UI', this.loadingSteps());
    // What a fight has brought that was left in the middle is heard now, and told on the main screen.
    GameGlobal.tips.attach();
    GameGlobal.platform.notifyGameReady();
  }

  private loadingSteps(): LoadingStep[] {
    const steps: Omit<LoadingStep, 'obj'>[] = [
      { callback: this.loadGameVersionList, from: 0, to: 10, time: 2000, tips: '正在检查更新…' },
      { callback: this.loadVersionData, from: 0, to: 20, time: 2000, tips: '正在核对版本…' },
      { callback: this.loadVersionScripts, from: 0, to: 50, time: 10_000, tips: '正在开启天门…' },
      { callback: this.loadVersionMap, from: 0, to: 60, time: 2000, tips: '' },
      { callback: this.loadResourceConfig, from: 0, to: 70, time: 2000, tips: PICTURES },
      { callback: this.loadTheme, from: 0, to: 80, time: 5000, tips: '正在布置洞府…' },
      { callback: this.loadTables, from: 0, to: 90, time: 10_000, tips: '正在翻阅典籍…' },
      { callback: this.loadSchema, from: 0, to: 92, time: 2000, tips: '正在架设传音法阵…' },
      { callback: this.loadTexts, from: 0, to: 95, time: 2000, tips: '正在誊写仙家文书…' },
      { callback: this.loadGroup, from: 90, to: 98, time: 2000, tips: PICTURES },
      { callback: this.enterGame, from: 95, to: 99, time: 2000, tips: '正在进入九霄…' },
    ];
    return steps.map(step => ({ ...step, obj: this }));
  }

  // ---- the steps

  private loadGameVersionList(view: LoadingUI): void {
    GameGlobal.resUpdate.loadGameList(view.nextStep, view);
  }

  private loadVersionData(view: LoadingUI): void {
    GameGlobal.config.loadVersionData(...this.end(view, this.loadVersionData));
  }

  /** They bring the game package. */
  private loadVersionScripts(view: LoadingUI): void {
    void this.isNewest.then(() =>
      this.loadScriptChain(view, [...(GameGlobal.settings.versionScripts ?? [])]),
    );
  }

  private loadScriptChain(view: LoadingUI, [script, ...rest]: readonly string[]): void {
    if (!script) {
      view.nextStep();
      return;
    }
    const watchdog = Util.startLoadWatchdog(script);
    GameGlobal.callSdk('loadScriptFile', script, () => {
      Util.stopLoadWatchdog(watchdog);
      this.loadScriptChain(view, rest);
    });
  }

  private loadVersionMap(view: LoadingUI): void {
    GameGlobal.config.loadVersionMap(...this.end(view, this.loadVersionMap));
  }

  private loadResourceConfig(view: LoadingUI): void {
    const { resource, settings } = GameGlobal;
    resource.addConfig(ResConst.GAME_CONFIG, settings.resRoot ?? '');
    const [, , failed] = this.end(view, this.loadResourceConfig);
    const done = () => {
      // Its pictures come while data are read.
      resource.loadGroup(ResConst.MAIN_GROUP);
      view.nextStep();
    };
    resource.loadConfigs(done, null, failed);
  }

  private loadTheme(view: LoadingUI): void {
    const { resource, settings } = GameGlobal;
    resource.loadTheme(ResConst.GAME_THEME, settings.resRoot ?? '', ...this.end(view, this.loadTheme));
  }

  private loadTables(view: LoadingUI): void {
    GameGlobal.config.load(...this.end(view, this.loadTables));
  }

  private loadSchema(view: LoadingUI): void {
    GameGlobal.socket.loadProto(ResConst.GAME_SCHEMA, ...this.end(view, this.loadSchema));
  }

  private loadTexts(view: LoadingUI): void {
    GameGlobal.language.load(ResConst.GAME_TEXTS, ...this.end(view, this.loadTexts));
  }

  private loadGroup(view: LoadingUI): void {
    GameGlobal.resource.loadGroup(ResConst.MAIN_GROUP, () => view.nextStep());
  }

  /** The last step: the server's answer opens the main scene, which takes the place of this one. */
  private enterGame(view: LoadingUI): void {
    queueMicrotask(() => {
      const { MainEntry } = hostPage;
      if (!MainEntry) {
        this.askAgain(view, this.enterGame);
        return;
      }
      new MainEntry();
      loginCtrl().enterGame();
    });
  }

  // ---- from step to step

  /** After a failure the player may try the same step again. */
  private end(view: LoadingUI, step: StepStart): LoadEnd {
    return [view.nextStep, view, () => this.askAgain(view, step)];
  }

  private askAgain(view: LoadingUI, step: StepStart): void {
    if (!view.stage) return;
    const again = () => step.call(this, view);
    GameGlobal.viewer.open('ALERT_UI', LOAD_FAILED, again, view.onLinkTap, view);
  }
}
