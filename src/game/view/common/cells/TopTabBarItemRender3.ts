/** A dark tab, for windows that already have a row of lighter ones. */
import { TextCell } from './TextCell.ts';

export class TopTabBarItemRender3 extends TextCell {
  constructor() {
    super('TopTab');
  }
}
