/** How a level of the idle shooter has ended. Whoever does not go on leaves the game, so only the buttons close it. */
import { MessageConst } from '#core/const/MessageConst';
import { getText } from '#core/getText';
import { tell } from '#core/news';
import type { ItemCount } from '#data/tables/Tables';
import { GameResultView } from '../GameResultView.ts';

const ADVICE = '边跑边战，莫让妖兵近身；点「停止」可强化英雄';

export class MiniGuaJiResultView extends GameResultView {
  override closeOnMask = false;

  private answer: ((goesOn: boolean) => void) | null = null;
  private goesOn = false;

  override onOpen(
    won: boolean,
    rewards: readonly ItemCount[] = [],
    answer: ((goesOn: boolean) => void) | null = null,
  ): void {
    this.answer = answer;
    this.goesOn = false;
    this.showEnding(won, won ? { next: '下一关', rewards } : { next: getText('ONCE_MORE'), note: ADVICE });
  }

  override onExit(): void {
    const { answer, goesOn } = this;
    this.answer = null;
    answer?.(goesOn);
    if (!goesOn) tell(MessageConst.MINI_GAME_RESULT_CLOSE);
  }

  protected override goOn(): void {
    this.goesOn = true;
    this.close();
  }
}
