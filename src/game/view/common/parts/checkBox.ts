/** One of several choices in a list: it is ticked while it is the selected one. */
import { TextCell } from '../cells/TextCell.ts';

export class checkBox extends TextCell {
  constructor() {
    super('Tick');
  }
}
