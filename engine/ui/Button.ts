/** A button: its skin shows `label` in the part `textLbl` and `icon` in the part `iconImg`, if it has them. */
import { Component } from './Component.ts';
import type { Image } from './Image.ts';
import type { Label } from './Label.ts';

export class Button extends Component {
  declare textLbl?: Label;
  declare iconImg?: Image;

  /** What code has set; until then the skin's own text and picture show. */
  private text: string | null = null;
  private picture: Image['source'] = null;

  constructor() {
    super();
    // Taps name the button as their target, not its label.
    this.childrenTouchable = false;
  }

  get label(): string {
    return this.text ?? this.textLbl?.text ?? '';
  }
  set label(value: string) {
    this.text = value;
    if (this.textLbl) this.textLbl.text = value;
  }

  /** A resource name or an address. */
  get icon(): Image['source'] {
    return this.picture ?? this.iconImg?.source ?? null;
  }
  set icon(value: Image['source']) {
    this.picture = value;
    if (this.iconImg) this.iconImg.source = value;
  }

  protected override dressed(): void {
    if (this.text !== null && this.textLbl) this.textLbl.text = this.text;
    if (this.picture !== null && this.iconImg) this.iconImg.source = this.picture;
  }
}
