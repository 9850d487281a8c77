/** A hero in the pick list. A tap on the head tells all about it. */
import { GameGlobal } from '../../../core/GameGlobal.ts';
import { UIUtil } from '../../../core/utils/UIUtil.ts';
import { attrsOf } from '../../model/package/attrValues.ts';
import { HeroPickCell } from './HeroPickCell.ts';

/**
 * Fills a cell from the entry it currently holds, and opens a window with that hero's details on a
 * tap on the head. The tap is bound once but reads `this.data` anew, so a cell that has been given
 * another entry opens the hero it now shows.
 */
const PICK = '选择';

export interface HeroListItemRenderer extends Skin<'HeroListItemSkin'> {}
export class HeroListItemRenderer extends HeroPickCell {
  constructor() {
    super('HeroListItemSkin');
    UIUtil.onTap(this.headGrp, this.showHero, this);
  }

  protected override onData(): void {
    const { data: hero, icon } = this.data;
    const { awakeningRow, breakLevel, iconPath, name, quality, star } = hero;
    // Despite its name, a non-empty `icon` is used as the text of the button.
    this.pickBtn.label = icon || PICK;
    this.headGrp.frameImg.source = UIUtil.qualityValue4(quality);
    this.headGrp.headImg.source = UIUtil.itemIconPath(iconPath);
    this.nameLbl.text = name;
    this.nameLbl.color = UIUtil.qualityStyle(quality).textColor ?? 0;
    this.levelLbl.text = this.realmOf(hero);
    this.starLbl.text = `星级 ${star}`;
    this.breakLbl.text = `突破 ${breakLevel}`;
    this.wakeLbl.text = `觉醒 ${awakeningRow.layer}重${awakeningRow.stage}阶`;
  }

  private showHero(): void {
    const { data: heroData } = this.data;
    const { layer, stage } = heroData.awakeningRow;
    // These attributes come from the hero's config alone, so level and stars add nothing to them
    // here.
    const attrs = attrsOf(heroData.config?.baseAttrs);
    GameGlobal.viewer.open('HERO_INFO_VIEW', { heroData, attrs, wakeLevel: [[layer, stage]] }, true);
  }
}
