/** A hero in the pick list. A tap on the head tells all about it. */
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { levelTitle } from '#game/view/per/levelTitle';
import { bareHero } from '../info/heroInfo.ts';
import { HeroPickCell } from './HeroPickCell.ts';

/**
 * Fills the cell from the entry's hero and leads two ways: the button, wired by the parent class,
 * hands the entry to the pick list, while the head opens the hero's card.
 */
const PICK = '选择';

export interface HeroListItemRenderer extends Skin<'HeroListItemSkin'> {}
export class HeroListItemRenderer extends HeroPickCell {
  constructor() {
    super('HeroListItemSkin');
    // Must follow `super`, which sets the skin that `headGrp` belongs to.
    UIUtil.onTap(this.headGrp, this.showHero, this);
  }

  protected override onData(): void {
    const { data: hero, icon } = this.data;
    const { awakeningRow, breakLevel, config, iconPath, name, quality, star } = hero;
    this.pickBtn.label = icon || PICK;
    this.headGrp.frameImg.source = UIUtil.qualityValue4(quality);
    this.headGrp.headImg.source = UIUtil.itemIconPath(iconPath);
    this.typeImg.source = config ? `hero_type_${config.category}_png` : '';
    this.nameLbl.text = name;
    UIUtil.showQuality(this.nameLbl, quality);
    this.levelLbl.text = levelTitle(hero.level);
    this.starLbl.text = `星级 ${star}`;
    this.breakLbl.text = `突破 ${breakLevel}`;
    this.wakeLbl.text = `觉醒 ${awakeningRow.layer}重${awakeningRow.stage}阶`;
  }

  private showHero(): void {
    // `bareHero` passes the config's base attributes and the awakening, so the card leaves out
    // what the hero wears. The `true` is `canReset`, which makes the card offer a reset.
    GameGlobal.viewer.open('HERO_INFO_VIEW', bareHero(this.data.data), true);
  }
}
