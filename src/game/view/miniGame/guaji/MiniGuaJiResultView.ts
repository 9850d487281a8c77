/** How a level of the idle shooter has ended. Whoever does not go on leaves the game. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { tell } from '#core/news';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { AudioConst } from '#data/const/AudioConst';
import type { ItemCount } from '#data/tables/Tables';
import { ItemIconRenderer } from '../../common/cells/ItemIconRenderer.ts';

const { LOSE, WIN } = AudioConst.EFFECT_ID;

export interface MiniGuaJiResultView extends Skin<'GuajiGameResultSkin'> {}
export class MiniGuaJiResultView extends BaseView {
  private answer: ((goesOn: boolean) => void) | null = null;
  private goesOn = false;

  constructor() {
    super();
    this.skinName = 'GuajiGameResultSkin';
    this.rewardGrp.rewardList.itemRenderer = ItemIconRenderer;
    UIUtil.onTap(this.nextBtn, this.goOn, this);
  }

  override onOpen(
    won: boolean,
    rewards: readonly ItemCount[] = [],
    answer: ((goesOn: boolean) => void) | null = null,
  ): void {
    this.answer = answer;
    this.goesOn = false;
    this.state = won ? 'won' : 'lost';
    this.rewardGrp.rewardList.items = rewards;
    setShown(this.rewardGrp, rewards.length > 0);
    this.nextBtn.label = won ? '下一关' : getText('ONCE_MORE');
    GameGlobal.sound.playEffect(won ? WIN : LOSE);
  }

  override onExit(): void {
    const { answer, goesOn } = this;
    this.answer = null;
    answer?.(goesOn);
    if (!goesOn) tell(MessageConst.MINI_GAME_RESULT_CLOSE);
  }

  private goOn(): void {
    this.goesOn = true;
    this.close();
  }
}
