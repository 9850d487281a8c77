/** A hero of a line-up: a tap tells all about it. */
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { ItemRenderer } from '#engine';
import { nameWith } from '../hero/nameWith.ts';
import { figureOf } from './figureOf.ts';
import type { ProfileHero } from './ProfileHero.ts';
import { showBreaks } from './showStars.ts';

/**
 * Draws one place of a line-up, which may be empty, and opens the hero's window when the head is
 * tapped. Cells can be given new data, so `onData` sets every part even without a hero: no frame,
 * no level, no name and zero breaks.
 */
export interface HeroInfoItemRenderer extends Skin<'HeroInfoItemSkin'> {}
export class HeroInfoItemRenderer extends ItemRenderer<ProfileHero | null> {
  constructor() {
    super();
    this.skinName = 'HeroInfoItemSkin';
    UIUtil.onTap(this.headImg, this.showHero, this);
  }

  protected override onData(): void {
    const hero = this.data?.heroData;
    const breakLevel = hero?.breakLevel ?? 0;
    showBreaks(this.starGrp, breakLevel);
    this.frameImg.source = hero ? UIUtil.qualityFrame(hero.quality) : '';
    // The picture depends on the hero and also on the figure kind stored beside it in the entry.
    this.headImg.source = UIUtil.itemIconPath(hero && figureOf(hero, this.data?.figureKind));
    this.levelLbl.text = hero ? `${hero.level}级` : '';
    this.nameLbl.elements = hero ? nameWith(hero.name, ` ★${hero.star}`) : [];
  }

  private showHero(): void {
    // An empty place has nothing to open.
    if (this.data) GameGlobal.viewer.open('PERSONAL_HEROINFO_VIEW', this.data);
  }
}
