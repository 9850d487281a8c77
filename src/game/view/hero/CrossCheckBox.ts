/** One of the answers to a guess about the cross-server contest: ticked while it is the chosen one. */
import { TextCell } from '../common/TextCell.ts';

export class CrossCheckBox extends TextCell {
  constructor() {
    super('Tick');
    this.width = 200;
    this.childrenTouchable = false;
  }
}
