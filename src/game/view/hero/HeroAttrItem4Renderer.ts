/** An attribute and its value over pictures, where the ground may be anything. */
import { ItemRenderer } from '#engine';
import { UIUtil } from '../../../core/utils/UIUtil.ts';
import { Util } from '../../../core/utils/Util.ts';
import { type AttrLine, readLine } from './attrLines.ts';

/**
 * Draws an attribute as two pieces of outlined text, the name and the value, each in its own
 * colour. `readLine` turns the record into one of two forms: a line with `ready` text is shown as
 * it stands, any other is put together here and gets the attribute's icon. An empty record clears
 * the text, so a reused cell keeps nothing old.
 */
const OUTLINED = { size: 24, stroke: 3, strokeColor: 0x674523 };
const NAME = { ...OUTLINED, textColor: 0xffffff };
const VALUE = { ...OUTLINED, textColor: 0xb6f48e };

export interface HeroAttrItem4Renderer extends Skin<'HeroAttrItemSkin'> {}
export class HeroAttrItem4Renderer extends ItemRenderer<AttrLine | null> {
  constructor() {
    super();
    this.skinName = 'HeroAttrItemSkin';
  }

  protected override onData(): void {
    const line = this.data && readLine(this.data);
    this.iconImg.source = line && !line.ready ? UIUtil.attrIconPath(line.attr) : '';
    if (!line || line.ready) {
      this.attrLbl.elements = [...(line?.ready ?? [])];
      return;
    }
    const { attr, value, nameless } = line;
    this.attrLbl.elements = [
      { text: nameless ? '' : (Util.attrName(attr) ?? ''), style: NAME },
      { text: `：${Util.attrValue2(attr, value)}`, style: VALUE },
    ];
  }
}
