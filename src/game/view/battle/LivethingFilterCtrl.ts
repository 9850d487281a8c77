/** Colours what belongs to a fighter, the latest tint above the others. When one is over, the one below shows again. */
import { type ColorMatrix, clock, type DisplayNode } from '#engine';

interface Tint {
  /** Of several tints with one sign, the last counts. */
  sign: string;
  colorTransform: ColorMatrix;
  /** Of the game's clock, at which it ends; 0 for one that is taken away. */
  time: number;
}

type Target = Pick<DisplayNode, 'filters'>;

export class LivethingFilterCtrl {
  private readonly targets: readonly Target[];
  private tints: Tint[] = [];
  private dirty = false;

  constructor(targets: readonly Target[]) {
    this.targets = targets;
  }

  /** Milliseconds of real time. It shows with the next update. */
  add(sign: string, colorTransform: ColorMatrix, duration = 0): void {
    this.drop(tint => tint.sign === sign);
    this.tints.push({ sign, colorTransform, time: duration === 0 ? 0 : clock.now + duration });
    this.dirty = true;
  }

  remove(sign: string): void {
    this.drop(tint => tint.sign === sign);
    this.apply();
  }

  update(): void {
    if (this.tints.length > 0) this.drop(({ time }) => time !== 0 && time <= clock.now);
    this.apply();
  }

  private drop(isOver: (tint: Tint) => boolean): void {
    if (!this.tints.some(isOver)) return;
    this.tints = this.tints.filter(tint => !isOver(tint));
    this.dirty = true;
  }

  apply(): void {
    if (!this.dirty) return;
    this.dirty = false;
    const top = this.tints.at(-1)?.colorTransform;
    if (!top) this.clearFilters();
    else for (const target of this.targets) if (target.filters?.[0] !== top) target.filters = [top];
  }

  clearFilters(): void {
    for (const target of this.targets) target.filters = [];
  }

  /** For another fighter. */
  reset(): void {
    this.clearFilters();
    this.tints = [];
    this.dirty = false;
  }
}
