/** A stretch of the game (login, loading, main): it registers its windows and opens the first ones. */
import { GameGlobal } from '../GameGlobal.ts';
import { BaseClass } from './BaseClass.ts';

export class BaseScene extends BaseClass {
  /** The scene id in text form. */
  sceneId = '';

  /** Whether the scene may run now. */
  static canOpen(): boolean {
    return true;
  }

  init(..._args: unknown[]): void {}

  onEnter(): void {
    GameGlobal.viewer.initLayers();
  }

  onExit(): void {}
}
