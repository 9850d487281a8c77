/** How a mini game has ended. */
import { BaseView } from '#core/base/BaseView';
import { miniGameCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { AudioConst } from '#data/const/AudioConst';
import type { ItemCount } from '#data/tables/Tables';
import { ItemIconRenderer } from '../common/cells/ItemIconRenderer.ts';

const { LOSE, WIN } = AudioConst.EFFECT_ID;

type Answer = ((goesOn: boolean) => void) | null;

export interface MiniGameResultView extends Skin<'MiniGameResultSkin'> {}
export class MiniGameResultView extends BaseView {
  private won = false;
  /** Seconds; 0 and less for none. */
  private countdown = 0;
  private answer: Answer = null;
  private leaves = false;

  constructor() {
    super();
    this.skinName = 'MiniGameResultSkin';
    this.rewardGrp.rewardList.itemRenderer = ItemIconRenderer;
    UIUtil.onTap(this.confirmBtn, this.confirm, this);
  }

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
    this.state = won ? 'won' : 'lost';
    this.rewardGrp.rewardList.items = rewards ?? [];
    setShown(this.rewardGrp, rewards?.length);
    this.confirmBtn.label = leaves ? '退出' : '继续';
    setShown(this.closeBtn, !leaves);
    this.showCountdown();
    GameGlobal.sound.playEffect(won ? WIN : LOSE);
  }

  override onExit(): void {
    this.tellOnce(false);
  }

  override tick(): void {
    if (this.countdown <= 0) return;
    this.countdown--;
    this.showCountdown();
    if (this.countdown > 0) return;
    if (this.won) this.confirm();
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

  private confirm(): void {
    this.tellOnce(true);
    this.close();
  }

  private tellOnce(goesOn: boolean): void {
    const { answer } = this;
    this.answer = null;
    answer?.(goesOn);
  }

  private showCountdown(): void {
    setShown(this.countdownLbl, this.countdown > 0);
    this.countdownLbl.text = `${this.countdown}秒后自动继续`;
  }
}
