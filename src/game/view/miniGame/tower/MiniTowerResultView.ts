/** How an attempt at the tower has ended. */
import { BaseView } from '#core/base/BaseView';
import { AudioConst } from '#core/const/AudioConst';
import { miniGameCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';

const { LOSE, WIN } = AudioConst.EFFECT_ID;

export interface MiniTowerResultView extends Skin<'TowerGameResultSkin'> {}
export class MiniTowerResultView extends BaseView {
  private won = false;
  private onDone: (() => void) | null = null;

  constructor() {
    super();
    this.skinName = 'TowerGameResultSkin';
    UIUtil.onTap(this.exitBtn, () => miniGameCtrl().closeMiniGameLayer());
  }

  override onOpen(won: boolean, power: number, onDone: (() => void) | null = null): void {
    this.won = won;
    this.onDone = onDone;
    this.state = won ? 'won' : 'lost';
    this.powerLbl.text = won ? `登顶战力　${power}` : '战力不敌守卫';
    setShown(this.closeBtn, won);
    GameGlobal.sound.playEffect(won ? WIN : LOSE);
  }

  override onExit(): void {
    const { onDone } = this;
    this.onDone = null;
    onDone?.();
  }

  /** A victory leads on to the next tower, a defeat out of the game. */
  override onMaskTap(): void {
    if (this.won) this.close();
    else miniGameCtrl().closeMiniGameLayer();
  }
}
