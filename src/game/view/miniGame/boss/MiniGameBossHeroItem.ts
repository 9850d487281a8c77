/** A hero who may fight on a level. A long press tells more about it. */

import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { ColorConst } from '#data/const/ColorConst';
import { ItemCell } from '../../common/cells/ItemCell.ts';
import { onTapOrHold } from '../../common/parts/onTapOrHold.ts';
import type { BossHero } from './bossLevels.ts';

/**
 * Carries one hero of the choice before a fight, whether it is chosen, and what a tap does. The
 * cell holds no choice itself: a tap calls toggle, and its owner supplies the state.
 */
export interface HeroChoice {
  readonly row: BossHero;
  readonly isChosen: boolean;
  readonly toggle: () => void;
}

export interface MiniGameBossHeroItem extends Skin<'BossHeroSkin'> {}
export class MiniGameBossHeroItem extends ItemCell<HeroChoice> {
  constructor() {
    super();
    this.skinName = 'BossHeroSkin';
    // Both handlers read the data when they run, so they suit whichever hero the cell shows by
    // then.
    onTapOrHold(
      this,
      () => this.data.toggle(),
      () => GameGlobal.viewer.open('MINI_GAME_BOSS_HERO_INFO', this.data.row),
    );
  }

  protected override onData(): void {
    const { isChosen, row } = this.data;
    this.drawItem(row.hero, { frame: UIUtil.qualityValue4 });
    this.chosenImg.visible = isChosen;
    // Faces keep their colours.
    this.frameImg.filters = isChosen ? [ColorConst.LIGHTEN] : null;
  }
}
