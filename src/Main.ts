/** The entry of the client: the page opens it in its player element, and it holds all windows. */
import { Group, type ScaleMode, Stage } from '#engine';
import { GameEngine } from './core/GameEngine.ts';
import { GameGlobal } from './core/GameGlobal.ts';
import { ROOT_NAME } from './core/GameViewer.ts';
import { hostPage } from './core/HostPage.ts';
import { GameCtrl } from './game/ctrl/GameCtrl.ts';
import { LoginCtrl } from './game/ctrl/LoginCtrl.ts';
import { LoadingScene } from './game/scene/LoadingScene.ts';
import { LoginScene } from './game/scene/LoginScene.ts';
import { AlertUI } from './game/view/alert/AlertUI.ts';

export class Main extends Group {
  /** The page's way to the services, for developers and their tools. */
  static readonly services = GameGlobal;

  /** The element's data attributes describe the stage. */
  static async open(player: HTMLElement): Promise<void> {
    const { contentWidth, contentHeight, scaleMode, frameRate } = player.dataset;
    const stage = await Stage.mount(player, {
      width: Number(contentWidth),
      height: Number(contentHeight),
      scaleMode: scaleMode as ScaleMode,
    });
    stage.frameRate = Number(frameRate);
    stage.addChild(new Main());
    GameGlobal.stage = stage;
    GameEngine.getInstance().start({ LoginScene, LoadingScene, LoginCtrl, GameCtrl, AlertUI });
  }

  constructor() {
    super();
    this.name = ROOT_NAME;
    Object.assign(this, { left: 0, right: 0, top: 0, bottom: 0 });
  }
}

hostPage.Main = Main;
