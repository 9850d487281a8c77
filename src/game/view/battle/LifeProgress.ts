/** Drives the two bars above a fighter's head. */
import { Util } from '#core/utils/Util';
import type { Group, ProgressBar } from '#engine';

type Bars = Group & { lifeBar: ProgressBar; energyBar: ProgressBar };

export class LifeProgress {
  isEnemy = false;
  private readonly bars: Bars;

  constructor(bars: Bars) {
    this.bars = bars;
    bars.touchable = bars.childrenTouchable = false;
    bars.lifeBar.labelFunction = (life, max) => `${Util.formatUnitsWide(life)}/${Util.formatUnitsWide(max)}`;
  }

  get life(): number {
    return this.bars.lifeBar.value;
  }
  set life(value: number) {
    if (value !== this.life) this.bars.lifeBar.value = value;
  }

  get maxLife(): number {
    return this.bars.lifeBar.max;
  }
  set maxLife(value: number) {
    if (value !== this.maxLife) this.bars.lifeBar.max = value;
  }

  get energy(): number {
    return this.bars.energyBar.value;
  }
  set energy(value: number) {
    if (value !== this.energy) this.bars.energyBar.value = value;
  }

  get maxEnergy(): number {
    return this.bars.energyBar.max;
  }
  set maxEnergy(value: number) {
    if (value !== this.maxEnergy) this.bars.energyBar.max = value;
  }
}
