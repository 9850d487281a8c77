/** A button: its skin shows `label` in the part `textLbl` and `icon` in the part `iconImg`, if it has them. */
import { type ColorMatrix, takesColor } from '../display/colorFilter.ts';
import { Component } from './Component.ts';
import type { Image } from './Image.ts';
import type { Label } from './Label.ts';

export class Button extends Component {
  declare textLbl?: Label;
  declare iconImg?: Image;

  /** What code has set; until then the skin's own text and picture show. */
  #label: string | null = null;
  #icon: Image['source'] = null;

  constructor() {
    super();
    // Taps name the button as their target, not its label.
    this.childrenTouchable = false;
  }

  get label(): string {
    return this.#label ?? this.textLbl?.text ?? '';
  }
  set label(value: string) {
    this.#label = value;
    if (this.textLbl) this.textLbl.text = value;
  }

  /** A resource name or an address. */
  get icon(): Image['source'] {
    return this.#icon ?? this.iconImg?.source ?? null;
  }
  set icon(value: Image['source']) {
    this.#icon = value;
    if (this.iconImg) this.iconImg.source = value;
  }

  /** Without its colours it looks disabled: not everybody sees the difference between a colour and none. */
  protected override get look(): string {
    const isGrey = !this.isChosen && this.filters?.some(takesColor);
    return isGrey && this.stateNames.includes('disabled') ? 'disabled' : super.look;
  }

  protected override recolor(matrices: readonly ColorMatrix[]): void {
    super.recolor(matrices);
    this.updateState();
  }

  protected override dressed(): void {
    if (this.#label !== null && this.textLbl) this.textLbl.text = this.#label;
    if (this.#icon !== null && this.iconImg) this.iconImg.source = this.#icon;
  }
}
