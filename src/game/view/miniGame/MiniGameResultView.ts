/** How a level of the boss game, the lane runner or the auto battle has ended. */
import { miniGameCtrl } from '#core/features';
import type { ItemCount } from '#data/tables/Tables';
import { GameResultView } from './GameResultView.ts';

type Answer = ((goesOn: boolean) => void) | null;

export class MiniGameResultView extends GameResultView {
  private won = false;
  /** Seconds; 0 and less for none. */
  private countdown = 0;
  private answer: Answer = null;
  private leaves = false;

  /** `answer` hears once whether the player goes on. With `leaves` the game ends with this window. */
  override onOpen(
    won: boolean,
    rewards: readonly ItemCount[] | null = [],
    countdown = 0,
    answer: Answer = null,
    leaves = false,
  ): void {
    this.won = won;
    this.countdown = countdown;
    this.answer = answer;
    this.leaves = leaves;
    this.showEnding(won, { next: leaves ? '退出' : '继续', rewards });
    this.showCountdown();
  }

  override onExit(): void {
    this.tellOnce(false);
  }

  override tick(): void {
    if (this.countdown <= 0) return;
    this.countdown--;
    this.showCountdown();
    if (this.countdown > 0) return;
    if (this.won) this.goOn();
    else this.close();
  }

  override close(): void {
    this.tellOnce(false);
    const { leaves } = this;
    // The layer closes this window, too.
    this.leaves = false;
    if (leaves) miniGameCtrl().closeMiniGameLayer();
    else super.close();
  }

  protected override goOn(): void {
    this.tellOnce(true);
    this.close();
  }

  private tellOnce(goesOn: boolean): void {
    const { answer } = this;
    this.answer = null;
    answer?.(goesOn);
  }

  private showCountdown(): void {
    this.countdownLbl.text = this.countdown > 0 ? `${this.countdown}秒后自动继续` : '';
  }
}
