/** How an attempt of the length game has ended. Whoever does nothing leaves the game. */
import { BaseView } from '#core/base/BaseView';
import { miniGameCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import { AudioConst } from '#data/const/AudioConst';

const { LOSE, WIN } = AudioConst.EFFECT_ID;
const PATIENCE = 5000;

export interface MiniGameLengthResultView extends Skin<'LengthGameResultSkin'> {}
export class MiniGameLengthResultView extends BaseView {
  /** 0 once it has passed. */
  private deadline = 0;

  constructor() {
    super();
    this.skinName = 'LengthGameResultSkin';
    UIUtil.onTap(this.exitBtn, this.exitGame, this);
    UIUtil.onTap(this.againBtn, this.tryAgain, this);
  }

  override onOpen(won: boolean): void {
    this.state = won ? 'won' : 'lost';
    setShown(this.stayLbl, GameGlobal.settings.restricted);
    this.deadline = Util.serverNow() + PATIENCE;
    GameGlobal.sound.playEffect(won ? WIN : LOSE);
  }

  override update(): void {
    if (this.deadline === 0) return;
    const left = Math.max(0, this.deadline - Util.serverNow());
    this.timeLbl.text = `${Math.round(left / 1000)}秒后离开`;
    if (left === 0) this.exitGame();
  }

  override onMaskTap(): void {
    if (!this.stayLbl.visible) this.exitGame();
  }

  private exitGame(): void {
    this.deadline = 0;
    miniGameCtrl().closeMiniGameLayer();
  }

  private tryAgain(): void {
    this.deadline = 0;
    GameGlobal.viewer.open('MINI_GAME_LENGTH_MAIN');
    this.close();
  }
}
