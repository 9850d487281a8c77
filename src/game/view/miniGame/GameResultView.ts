/**
 * The base of windows that tell how a mini game has ended. Whatever the game, the way on is the right button, won or lost;
 * after a defeat a line says what helps next time.
 */
import { BaseView } from '#core/base/BaseView';
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { AudioConst } from '#data/const/AudioConst';
import type { ItemCount } from '#data/tables/Tables';
import { ItemIconRenderer } from '../common/cells/ItemIconRenderer.ts';
import { purseItems } from './purses.ts';

const { LOSE, WIN } = AudioConst.EFFECT_ID;

interface Ending {
  /** What the right button says. */
  readonly next: string;
  readonly rewards?: readonly ItemCount[] | null;
  readonly note?: string;
}

export interface GameResultView extends Skin<'MiniGameResultSkin'> {}
export abstract class GameResultView extends BaseView {
  constructor() {
    super();
    this.skinName = 'MiniGameResultSkin';
    this.rewardList.itemRenderer = ItemIconRenderer;
    UIUtil.onTap(this.confirmBtn, this.goOn, this);
  }

  /** The right button was tapped. */
  protected abstract goOn(): void;

  /** What helps next time. */
  advise(note: string): void {
    this.noteLbl.text = note;
    setShown(this.noteLbl, note);
  }

  protected showEnding(won: boolean, { next, rewards, note = '' }: Ending): void {
    this.state = won ? 'won' : 'lost';
    this.rewardList.items = purseItems(rewards ?? []);
    setShown(this.rewardList, rewards?.length);
    this.advise(note);
    this.confirmBtn.label = next;
    this.countdownLbl.text = '';
    GameGlobal.sound.playEffect(won ? WIN : LOSE);
  }
}
