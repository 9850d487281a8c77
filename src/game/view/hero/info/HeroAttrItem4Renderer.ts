/** An attribute and its value over pictures, where the ground may be anything. */

import { Util } from '#core/utils/Util';
import { ON_DARK } from '#data/const/colours';
import type { TextElement } from '#engine';
import type { ReadLine } from './attrLines.ts';
import { HeroAttrItemRenderer } from './HeroAttrItemRenderer.ts';

/**
 * Changes only how an attribute is written: the icon, ready lines and empty data are dealt with by
 * the parent's `onData`, which calls this `textOf` for a line without ready texts. Name and value
 * share an outline and differ in colour.
 */
const OUTLINED = { size: 24, stroke: 3, strokeColor: 0x674523 };
const NAME = { ...OUTLINED, textColor: 0xffffff };
const VALUE = { ...OUTLINED, textColor: ON_DARK.value };

export class HeroAttrItem4Renderer extends HeroAttrItemRenderer {
  protected override textOf({ attr, value, nameless }: ReadLine): TextElement[] {
    return [
      { text: nameless ? '' : (Util.attrName(attr) ?? ''), style: NAME },
      { text: `　${Util.attrValue2(attr, value)}`, style: VALUE },
    ];
  }
}
