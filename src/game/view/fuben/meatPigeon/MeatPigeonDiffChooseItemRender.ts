/** A difficulty of the rogue-like run. */

import { MessageConst } from '#core/const/MessageConst';
import { carbon } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { tell } from '#core/news';
import { UIUtil } from '#core/utils/UIUtil';
import { CarbonConst } from '#data/const/CarbonConst';
import { ON_PAPER } from '#data/const/colours';
import { ItemRenderer } from '#engine';

/**
 * Draws a difficulty as locked, open or chosen, and takes the player's choice. The choice is kept
 * in carbon().rogueDifficulty: onData reads it to mark the chosen row, and choose writes it,
 * spreads the news and closes the view.
 */
interface Difficulty {
  readonly type: number;
  readonly isLock: boolean;
}

const [LOCKED, OPEN] = [0x3c1804, ON_PAPER.text];
const CLOSED = '通关上一难度的全部章节后开启';

export interface MeatPigeonDiffChooseItemRender
  extends Skin<'RogueDifficultyRowSkin'>,
    ItemRenderer<Difficulty> {}
export class MeatPigeonDiffChooseItemRender extends ItemRenderer<Difficulty> {
  constructor() {
    super();
    this.skinName = 'RogueDifficultyRowSkin';
    UIUtil.onTap(this, this.choose, this);
  }

  protected override onData(): void {
    const { isLock, type } = this.data;
    this.pictureImg.source = `rogue_difficulty_${type}_png`;
    this.lockImg.visible = isLock;
    this.chosenImg.visible = type === carbon().rogueDifficulty;
    this.nameLbl.text = isLock ? getText('NOT_OPEN_YET') : (CarbonConst.DIFFICULTY_NAME[type] ?? '');
    this.nameLbl.color = isLock ? LOCKED : OPEN;
  }

  private choose(): void {
    const { isLock, type } = this.data;
    // A locked row still takes taps, but only to say what opens it; the choice stays unchanged.
    if (isLock) {
      GameGlobal.tips.refuse(CLOSED);
      return;
    }
    carbon().rogueDifficulty = type;
    // Told after the value is stored, so whoever redraws on this message finds the new difficulty.
    tell(MessageConst.MEAT_PIGEON_INFO_UPDATE);
    GameGlobal.viewer.close('MEAT_PIGEON_DIFF_CHOOSE_VIEW', true);
  }
}
