/** A level of the boss game, with whoever guards it. */
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { ItemRenderer } from '#engine';
import type { BossLevel } from './bossLevels.ts';

/**
 * Draws one level of the boss game from its data: portrait, number, title and the marks for passed
 * and locked. It handles no taps; the main view adds those and decides whether a level can be
 * chosen.
 */
export interface MiniGameBossLevelItem extends Skin<'BossLevelSkin'> {}
export class MiniGameBossLevelItem extends ItemRenderer<BossLevel> {
  constructor() {
    super();
    this.skinName = 'BossLevelSkin';
  }

  protected override onData(): void {
    const { level, locked, passed, portrait, title } = this.data;
    this.portraitImg.source = portrait;
    this.numberLbl.text = `第${Util.numeralText(level)}关`;
    this.titleLbl.text = title;
    this.passedGrp.visible = passed;
    this.lockImg.visible = locked;
    UIUtil.setGray(this, locked, !locked);
  }
}
