/** How a hero fares in the fight. */
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { ItemRenderer } from '#engine';
import { HeroAnim } from '../../hero/HeroAnim.ts';
import type { BossHero } from './bossLevels.ts';
import { FULL_ENERGY } from './MiniGameBossBattleHeroItem.ts';

/**
 * Shows one hero's state in the boss fight: figure, life and energy. The battle view hands over a
 * fresh status on each step of the fight, and onData turns it into bars and a number, greying the
 * figure of a beaten hero.
 */
export interface HeroStatus {
  readonly row: BossHero;
  readonly hp: number;
  readonly maxHp: number;
  readonly energy: number;
}

export interface MiniGameBossBattleHeroInfoItem extends Skin<'BossStatusSkin'> {}
export class MiniGameBossBattleHeroInfoItem extends ItemRenderer<HeroStatus> {
  private readonly figure = new HeroAnim();

  constructor() {
    super();
    this.skinName = 'BossStatusSkin';
    this.figureGrp.addChild(this.figure);
  }

  protected override onExit(): void {
    this.figure.release();
  }

  protected override onData(): void {
    const { energy, hp, maxHp, row } = this.data;
    // A positive second offset lifts the figure: [10, 30] puts it at x 10, y -30.
    const [x, y] = row.offset;
    this.figure.x = x;
    this.figure.y = -y;
    const model = ConfigUtil.getField('HERO', row.hero, 'model', 0);
    if (model) this.figure.playFigure(model);
    UIUtil.setGray(this.figure, hp <= 0);
    // Percent: 150 of 600 gives 25.
    this.lifeBar.value = (hp / maxHp) * 100;
    this.energyBar.value = (energy / FULL_ENERGY) * 100;
    this.lifeLbl.text = String(Math.max(0, Math.floor(hp)));
  }
}
