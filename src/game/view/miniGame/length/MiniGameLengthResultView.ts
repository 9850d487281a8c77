/** How an attempt of the length game has ended. Whoever does nothing leaves the game. */
import { miniGameCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { GameResultView } from '../GameResultView.ts';

/**
 * Shows how the attempt ended and counts five seconds down on the server's clock. The close
 * button, a tap outside and the timeout in update all lead to exitGame, while goOn opens the
 * game's main window again. Both ways out set deadline to 0 first, which stops the countdown.
 */
const PATIENCE = 5000;

export class MiniGameLengthResultView extends GameResultView {
  /** 0 once it has passed. */
  private deadline = 0;

  constructor() {
    super();
    UIUtil.onTap(this.closeBtn, this.exitGame, this);
  }

  override onOpen(won: boolean, note = ''): void {
    this.showEnding(won, { next: getText('ONCE_MORE'), note });
    this.deadline = Util.serverNow() + PATIENCE;
  }

  override update(): void {
    if (this.deadline === 0) return;
    const left = Math.max(0, this.deadline - Util.serverNow());
    const call = GameGlobal.settings.restricted ? '请选择离开或再来一次，' : '';
    // Rounded to the nearest second: 4600 ms shows 5, and the last 400 ms show 0 before the game
    // is left.
    this.countdownLbl.text = `${call}${Math.round(left / 1000)}秒后离开`;
    if (left === 0) this.exitGame();
  }

  override onMaskTap(): void {
    if (!GameGlobal.settings.restricted) this.exitGame();
  }

  private exitGame(): void {
    this.deadline = 0;
    miniGameCtrl().closeMiniGameLayer();
  }

  protected override goOn(): void {
    this.deadline = 0;
    GameGlobal.viewer.open('MINI_GAME_LENGTH_MAIN');
    this.close();
  }
}
