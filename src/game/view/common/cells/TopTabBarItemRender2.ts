/** A tab on the parchment of a window. */
import { TextCell } from './TextCell.ts';

export class TopTabBarItemRender2 extends TextCell {
  constructor() {
    super('PageTab');
  }
}
