/** How an attempt at the tower has ended. */
import { miniGameCtrl, miniGames } from '#core/features';
import { getText } from '#core/getText';
import { UIUtil } from '#core/utils/UIUtil';
import { GameResultView } from '../GameResultView.ts';

/**
 * Shows the ending of a tower attempt and gives control back through onDone. Going on, or a tap
 * outside after a victory, closes this window, and onExit then calls onDone; the close button, or
 * a tap outside after a defeat, closes the whole mini game layer.
 */
const ADVICE = '战力须高于守卫：先战最弱者，吸取其战力再登高';

export class MiniTowerResultView extends GameResultView {
  private won = false;
  private onDone: (() => void) | null = null;

  constructor() {
    super();
    UIUtil.onTap(this.closeBtn, () => miniGameCtrl().closeMiniGameLayer());
  }

  override onOpen(won: boolean, power: number, onDone: (() => void) | null = null): void {
    this.won = won;
    this.onDone = onDone;
    const prize = { rewards: [miniGames().towerClearReward], note: `登顶战力 ${power}　仙玉可用于转盘` };
    this.showEnding(won, won ? { next: '下一座', ...prize } : { next: getText('ONCE_MORE'), note: ADVICE });
  }

  /** The next tower begins, or the same one again. */
  override onExit(): void {
    const { onDone } = this;
    // Forgotten before it is called, so a second onExit cannot start the tower twice.
    this.onDone = null;
    onDone?.();
  }

  override onMaskTap(): void {
    if (this.won) this.close();
    else miniGameCtrl().closeMiniGameLayer();
  }

  protected override goOn(): void {
    this.close();
  }
}
