/** Drives the two bars above a fighter's head. */

import { Util } from '#core/utils/Util';
import { ArtConst } from '#data/const/ArtConst';
import { ColorConst } from '#data/const/ColorConst';
import type { ColorMatrix, Group, Image, ProgressBar } from '#engine';

const { FLASH, IMAGE, LIFE_FILL } = ArtConst;
const flashes: readonly (readonly [kind: string, matrix: ColorMatrix])[] = Object.entries(ColorConst.FLASHES);

/** Of a full bar: a point. */
const LEAST_SEEN = 0.01;

type Bars = Group & { lifeBar: ProgressBar & { fill: Image }; energyBar: ProgressBar };

export class LifeProgress {
  private readonly bars: Bars;
  private ofEnemy = false;
  private flash: readonly ColorMatrix[] | null = null;
  private shownEnergy = 0;
  private fullEnergy = 0;

  constructor(bars: Bars) {
    this.bars = bars;
    bars.touchable = bars.childrenTouchable = false;
    bars.lifeBar.labelFunction = (life, max) => `${Util.formatUnitsWide(life)}/${Util.formatUnitsWide(max)}`;
  }

  get isEnemy(): boolean {
    return this.ofEnemy;
  }
  set isEnemy(value: boolean) {
    this.ofEnemy = value;
    this.fillLife();
  }

  /** The life bar has pictures of its flashes: a filter would cost each fighter a drawing pass of its own. */
  get filters(): readonly ColorMatrix[] | null {
    return this.flash;
  }
  set filters(value: readonly ColorMatrix[] | null) {
    this.flash = value;
    this.fillLife();
  }

  private fillLife(): void {
    const flash = flashes.find(([, matrix]) => matrix === this.flash?.[0]);
    const name = LIFE_FILL[this.ofEnemy ? 'ENEMY' : 'OWN'];
    this.bars.lifeBar.fill.source = (flash ? name + FLASH + flash[0] : name) + IMAGE;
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

  /** As it is shown. */
  get energy(): number {
    return this.shownEnergy;
  }
  /** It grows with every step of a battle, mostly by less than can be seen. */
  set energy(value: number) {
    const isEnd = value <= 0 || value >= this.fullEnergy;
    if (value === this.shownEnergy) return;
    if (!isEnd && Math.abs(value - this.shownEnergy) < this.fullEnergy * LEAST_SEEN) return;
    this.shownEnergy = value;
    this.bars.energyBar.value = value;
  }

  get maxEnergy(): number {
    return this.fullEnergy;
  }
  set maxEnergy(value: number) {
    if (value === this.fullEnergy) return;
    this.fullEnergy = value;
    this.bars.energyBar.max = value;
  }
}
