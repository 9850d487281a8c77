/** A hero of a line-up: a tap tells all about it. */
import { ItemRenderer } from '#engine';
import { GameGlobal } from '../../../core/GameGlobal.ts';
import { UIUtil } from '../../../core/utils/UIUtil.ts';
import { figureOf } from './figureOf.ts';
import type { ProfileHero } from './ProfileHero.ts';
import { showStars } from './showStars.ts';

const NAME_LENGTH = 4;
const STAR_EDGE = 0xaf0808;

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
    showStars(this.starGrp, breakLevel);
    this.frameImg.source = hero ? UIUtil.qualityFrame(hero.quality) : '';
    this.headImg.source = UIUtil.itemIconPath(hero && figureOf(hero, this.data?.figureKind));
    this.levelLbl.text = hero ? `${hero.level}级` : '';
    this.nameLbl.elements = hero
      ? [
          { text: [...hero.name].slice(0, NAME_LENGTH).join('') },
          { text: ` ★${hero.star}`, style: { textColor: 0xffffff, stroke: 2, strokeColor: STAR_EDGE } },
        ]
      : [];
  }

  private showHero(): void {
    if (this.data) GameGlobal.viewer.open('PERSONAL_HEROINFO_VIEW', this.data);
  }
}
