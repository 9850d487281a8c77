/** How an attempt at the tower has ended. */
import { BaseView } from '#core/base/BaseView';
import { miniGameCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { UIUtil } from '#core/utils/UIUtil';
import { AudioConst } from '#data/const/AudioConst';

const { LOSE, WIN } = AudioConst.EFFECT_ID;

export interface MiniTowerResultView extends Skin<'TowerGameResultSkin'> {}
export class MiniTowerResultView extends BaseView {
  private onDone: (() => void) | null = null;

  constructor() {
    super();
    this.skinName = 'TowerGameResultSkin';
    UIUtil.onTap(this.exitBtn, () => miniGameCtrl().closeMiniGameLayer());
  }

  override onOpen(won: boolean, power: number, onDone: (() => void) | null = null): void {
    this.onDone = onDone;
    this.state = won ? 'won' : 'lost';
    this.powerLbl.text = won ? `登顶战力　${power}` : '战力不敌守卫';
    this.closeBtn.label = won ? '下一座' : getText('ONCE_MORE');
    GameGlobal.sound.playEffect(won ? WIN : LOSE);
  }

  /** The next tower begins, or the same one again. */
  override onExit(): void {
    const { onDone } = this;
    this.onDone = null;
    onDone?.();
  }
}
