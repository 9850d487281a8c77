/** Tells more about one thing: a title and a text. */
import { BaseView } from '#core/base/BaseView';
import { UIUtil } from '#core/utils/UIUtil';
import type { TextElement } from '#engine';

/**
 * Opening puts a title and ready-made text elements into the skin, with no parsing of markup here.
 */
export interface TipsUI extends Skin<'TipsSkin'> {}
export class TipsUI extends BaseView {
  constructor() {
    super();
    this.skinName = 'TipsSkin';
    // The button shares the inherited `onMaskTap`, so overriding that changes both.
    UIUtil.onTap(this.closeBtn, this.onMaskTap, this);
  }

  override onOpen(title = '', elements: readonly TextElement[] = []): void {
    this.titleLbl.text = title;
    this.contentGrp.bodyLbl.elements = elements;
  }
}
