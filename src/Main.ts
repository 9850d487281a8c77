/** The entry of the client: the page opens it in its player element, and it holds all windows. */

import { GameEngine } from '#core/GameEngine';
import { GameGlobal } from '#core/GameGlobal';
import { ROOT_NAME } from '#core/GameViewer';
import { hostPage } from '#core/HostPage';
import { DUSK } from '#data/const/colours';
import { Group, type ScaleMode, Stage, themes } from '#engine';
import { GameCtrl } from '#game/ctrl/GameCtrl';
import { LoginCtrl } from '#game/ctrl/LoginCtrl';
import { LoadingScene } from '#game/scene/LoadingScene';
import { LoginScene } from '#game/scene/LoginScene';
import { AlertUI } from '#game/view/alert/AlertUI';

export class Main extends Group {
  /** The page's way to the services, for developers and their tools. */
  static readonly services = GameGlobal;
  /** And to its skins. */
  static readonly themes = themes;

  /** The element's data attributes describe the stage. */
  static async open(player: HTMLElement): Promise<void> {
    const engine = GameEngine.getInstance();
    engine.fetchStart();
    const { contentWidth, contentHeight, scaleMode, frameRate } = player.dataset;
    const stage = await Stage.mount(player, {
      background: DUSK,
      width: Number(contentWidth),
      height: Number(contentHeight),
      scaleMode: scaleMode as ScaleMode,
    });
    stage.frameRate = Number(frameRate);
    stage.addChild(new Main());
    GameGlobal.stage = stage;
    engine.start({ LoginScene, LoadingScene, LoginCtrl, GameCtrl, AlertUI });
  }

  constructor() {
    super();
    this.name = ROOT_NAME;
    this.left = 0;
    this.right = 0;
    this.top = 0;
    this.bottom = 0;
  }
}

hostPage.Main = Main;
