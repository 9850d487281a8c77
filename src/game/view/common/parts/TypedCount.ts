/** A count that the player types, steps through, or lets run: drives the shared piece `TypedCount` of a skin. */
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import type { Button, TextInput } from '#engine';
import { repeatWhileHeld } from './repeatWhileHeld.ts';

export type TypedCountPart = Readonly<Record<'minusBtn' | 'plusBtn' | 'maxBtn', Button>> & {
  readonly countInput: TextInput;
  /** One of them goes back to the least. */
  readonly zeroBtn?: Button;
  readonly minBtn?: Button;
};

interface CountRules {
  /** As many as can be chosen now; what is typed may be more. */
  most(): number;
  /** The minus goes down to it. */
  least?: number;
  /** Says why there can't be so many. */
  refuse?(count: number): void;
  /** `runs` while a button is held: more will follow. */
  changed?(count: number, runs: boolean): void;
  /** Stands for what is no number, also for an emptied field; without it the count stays, and one may be on its way. */
  fallback?: number;
  /** The field is left like this by what is no number, and the count stays. */
  blank?: string;
  /** Milliseconds between two steps while a button is held. */
  stepTime?: number;
}

const STEP_TIME = 180;
const NO_NUMBER = '请输入数字';

export class TypedCount {
  private readonly part: TypedCountPart;
  private readonly rules: CountRules;
  private chosen = 0;

  constructor(part: TypedCountPart, rules: CountRules) {
    this.part = part;
    this.rules = rules;
    const { countInput, maxBtn, minBtn, minusBtn, plusBtn, zeroBtn } = part;
    for (const [button, change] of [
      [minusBtn, -1],
      [plusBtn, 1],
    ] as const) {
      repeatWhileHeld(button, rules.stepTime ?? STEP_TIME, () => this.step(change));
      for (const end of ['tap', 'touchCancel', 'releaseOutside'] as const) {
        button.on(end, () => this.tell(false));
      }
    }
    UIUtil.onTap(zeroBtn, () => this.choose(0));
    UIUtil.onTap(minBtn, () => this.choose(1));
    UIUtil.onTap(maxBtn, () => this.choose(rules.most()));
    countInput.on('change', this.onTyped, this);
  }

  get count(): number {
    return this.chosen;
  }

  choose(count: number): void {
    this.write(count);
    this.tell(false);
  }

  private write(count: number): void {
    this.chosen = count;
    this.part.countInput.text = String(count);
  }

  private tell(runs: boolean): void {
    this.rules.changed?.(this.chosen, runs);
  }

  private step(change: 1 | -1): void {
    const next = this.chosen + change;
    if (change > 0 && next > this.rules.most()) this.rules.refuse?.(next);
    else if (next >= (this.rules.least ?? 0)) {
      this.write(next);
      this.tell(true);
    }
  }

  private onTyped(): void {
    const { countInput } = this.part;
    const { text } = countInput;
    const { blank, changed, fallback } = this.rules;
    const typed = Number.parseInt(text, 10);
    if (blank !== undefined && !(typed >= 0)) {
      GameGlobal.tips.refuse(NO_NUMBER);
      countInput.text = blank;
      changed?.(0, false);
    } else if (text === '' && fallback === undefined) {
      this.chosen = 0;
      this.tell(false);
    } else if (typed >= 0) this.choose(typed);
    else {
      GameGlobal.tips.refuse(NO_NUMBER);
      this.choose(fallback ?? this.chosen);
    }
  }
}
