/** Shows how far something is: the skin's part `fill` grows to the full width of its parent, `textLbl` tells the numbers. */
import { clamp, type DisplayNode } from '../display/DisplayNode.ts';
import { stopTweens, tween } from '../time/Tween.ts';
import { Component } from './Component.ts';
import type { Label } from './Label.ts';

/** An image as `fill` is stretched; a clipped group uncovers what it holds. */
export class ProgressBar extends Component {
  declare fill?: DisplayNode;
  declare textLbl?: Label;

  /** Time in which the fill moves to a new value, in ms. */
  moveTime = 0;

  #min = 0;
  #max = 100;
  #value = 0;
  #labelFunction = (value: number, max: number): string => `${value}/${max}`;

  get min(): number {
    return this.#min;
  }
  set min(value: number) {
    this.#min = value;
    this.#show();
  }

  get max(): number {
    return this.#max;
  }
  set max(value: number) {
    this.#max = value;
    this.#show();
  }

  /** Beyond the ends the bar is empty or full. */
  get value(): number {
    return this.#value;
  }
  set value(value: number) {
    this.#value = value;
    this.#show(this.moveTime);
  }

  /** What the text says of a value and its maximum. */
  get labelFunction(): (value: number, max: number) => string {
    return this.#labelFunction;
  }
  set labelFunction(value: (value: number, max: number) => string) {
    this.#labelFunction = value;
    this.#show();
  }

  protected override dressed(): void {
    this.#show();
  }

  #show(time = 0): void {
    const { fill, textLbl } = this;
    if (textLbl) textLbl.text = this.#labelFunction(this.#value, this.#max);
    if (!fill) return;
    const way = this.#max - this.#min;
    const percentWidth = way > 0 ? 100 * clamp((this.#value - this.#min) / way, 0, 1) : 0;
    stopTweens(fill);
    if (time > 0 && this.stage) tween(fill).to({ percentWidth }, time);
    else fill.percentWidth = percentWidth;
  }
}
