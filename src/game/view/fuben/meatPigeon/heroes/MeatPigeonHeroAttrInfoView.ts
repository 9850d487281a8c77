/** All attributes of a hero of the run. */
import { BaseView } from '#core/base/BaseView';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { advancedRows, baseRows } from '#game/view/hero/info/attrRows';
import { HeroInfoAttrItemRenderer, VALUE } from '#game/view/hero/info/HeroInfoAttrItemRenderer';
import type { RunHero } from './runHero.ts';

export interface MeatPigeonHeroAttrInfoView extends Skin<'RogueHeroAttrSkin'> {}
export class MeatPigeonHeroAttrInfoView extends BaseView {
  constructor() {
    super();
    this.skinName = 'RogueHeroAttrSkin';
    this.baseList.itemRenderer = HeroInfoAttrItemRenderer;
    this.advancedList.itemRenderer = HeroInfoAttrItemRenderer;
  }

  override onOpen(row?: RunHero, pairs?: readonly (readonly [attr: number, value: number])[]): void {
    if (!row || !pairs) {
      this.close();
      return;
    }
    const attrs: number[] = [];
    for (const [attr, value] of pairs) attrs[attr] = value;
    this.starLbl.elements = [{ text: '星级 ' }, { text: `${row.star}星`, style: VALUE }];
    // Both attacks of a hero of the run are the same, and the first one is told.
    const attackKind = ConfigUtil.getField('HERO', row.hero, 'attackKind', 1);
    if (attackKind !== 1) attrs[2] = attrs[1] ?? 0;
    this.baseList.items = baseRows(attrs, attackKind);
    this.advancedList.items = advancedRows(attrs);
  }
}
