/** One line of text on its band. */
import { Component, type TextElement } from '#engine';
import { withEdges } from './withEdges.ts';

/**
 * Merges with the class below, so `tipsLab` has its type without a declared field.
 */
export interface TipsItem extends Skin<'TipsItemSkin'> {}
export class TipsItem extends Component {
  constructor() {
    super();
    this.skinName = 'TipsItemSkin';
    // Taps go through to what lies beneath.
    this.touchable = false;
    this.childrenTouchable = false;
  }

  setText(line: readonly TextElement[]): void {
    this.tipsLab.elements = withEdges(line);
  }
}
