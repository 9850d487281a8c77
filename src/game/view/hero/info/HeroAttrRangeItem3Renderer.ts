/** The same line in a single row, for long lists. */
import { HeroAttrRangeItem2Renderer } from './HeroAttrRangeItem2Renderer.ts';

export class HeroAttrRangeItem3Renderer extends HeroAttrRangeItem2Renderer {
  constructor() {
    super('HeroAttrRangeItem3Skin');
  }
}
