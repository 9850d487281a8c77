/** One of the answers to a guess about the cross-server contest: ticked while it is the chosen one. */
import { TextCell } from '#game/view/common/cells/TextCell';

export class CrossCheckBox extends TextCell {
  constructor() {
    super('Tick');
    this.width = 200;
    this.childrenTouchable = false;
  }
}
