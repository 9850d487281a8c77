/** A button that stays switched on until the next tap. */
import { Button } from './Button.ts';

/** `change` follows a tap only; it comes before the tap's own listeners run. */
export class ToggleButton extends Button {
  constructor() {
    super();
    this.kit.add('tap', this.toggle, this);
  }

  get selected(): boolean {
    return this.isChosen;
  }
  set selected(value: boolean) {
    this.isChosen = value;
    this.updateState();
  }

  protected toggle(): void {
    this.selected = !this.selected;
    this.emit('change');
  }
}
