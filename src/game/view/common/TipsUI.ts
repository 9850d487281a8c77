/** Tells more about one thing: a title and a text. */
import type { TextElement } from '#engine';
import { BaseView } from '../../../core/base/BaseView.ts';
import { UIUtil } from '../../../core/utils/UIUtil.ts';

/**
 * Fills a title and a body with what it is opened with. Both have empty defaults, so opening it
 * without arguments clears what an earlier opening left there.
 */
export interface TipsUI extends Skin<'TipsSkin'> {}
export class TipsUI extends BaseView {
  constructor() {
    super();
    this.skinName = 'TipsSkin';
    UIUtil.onTap(this.closeBtn, this.onMaskTap, this);
  }

  override onOpen(title = '', elements: readonly TextElement[] = []): void {
    this.titleLbl.text = title;
    this.contentGrp.bodyLbl.elements = elements;
  }
}
