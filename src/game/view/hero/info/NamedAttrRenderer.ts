/** An attribute whose name stands where others have its sign, for places without room for both. */

import { Util } from '#core/utils/Util';
import { ON_PAPER } from '#data/const/colours';
import type { TextElement } from '#engine';
import type { ReadLine } from './attrLines.ts';
import { HeroAttrItemRenderer } from './HeroAttrItemRenderer.ts';

const NAME = { textColor: ON_PAPER.soft, size: 22 };

export class NamedAttrRenderer extends HeroAttrItemRenderer {
  protected override onData(): void {
    super.onData();
    this.iconImg.visible = this.iconImg.inFlow = false;
  }

  protected override textOf({ attr, value, extra }: ReadLine): TextElement[] {
    return [
      { text: `${Util.attrName(attr)} `, style: NAME },
      { text: Util.attrValue2(attr, value) },
      ...(extra ? [extra] : []),
    ];
  }
}
