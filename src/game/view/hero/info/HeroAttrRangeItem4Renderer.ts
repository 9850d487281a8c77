/** A random attribute of a soul: its value, and how near it is to the best. */
import { Util } from '#core/utils/Util';
import { AttrRangeCell } from './AttrRangeCell.ts';

interface SoulAttr {
  key: number;
  value: number;
  /** A part of 1. */
  percent: number;
}

export class HeroAttrRangeItem4Renderer extends AttrRangeCell<SoulAttr | null> {
  constructor() {
    super('HeroAttrRangeItem3Skin');
  }

  protected override onData(): void {
    if (!this.data) {
      this.showRange('', 0, '');
      return;
    }
    const { key, value, percent } = this.data;
    this.showRange(Util.attrTitle(key), Math.min(1, percent), Util.attrValueText(key, value));
  }
}
