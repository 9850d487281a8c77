/** A hero that the player may wish for. */
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { ItemRenderer } from '#engine';
import { HeroAnim } from '../hero/HeroAnim.ts';

/** Its record is the hero's id. */
export interface RecruitWishRenderer extends Skin<'WishHeroSkin'> {}
export class RecruitWishRenderer extends ItemRenderer<number> {
  private readonly figure = new HeroAnim();

  constructor() {
    super();
    this.skinName = 'WishHeroSkin';
    this.heroGrp.figureGrp.addChild(this.figure);
    const { viewer } = GameGlobal;
    // The window is looked up at the tap, and if it is not there, nothing happens. The data is
    // read then too, so the choice fits the hero the cell shows now.
    UIUtil.onTap(this.chooseBtn, () => viewer.getView('RECRUIT_WISH_VIEW')?.chooseHero(this.data));
    UIUtil.onTap(this.heroGrp, () => viewer.open('HERO_INFO_VIEW', this.data, false));
    this.on('removed', this.figure.release, this.figure);
  }

  protected override onData(): void {
    const hero = ConfigUtil.getHero(this.data);
    // Released before the hero is checked, so that a cell whose new id is unknown does not keep
    // the figure of its former hero.
    this.figure.release();
    this.nameLbl.text = hero?.name ?? '';
    if (!hero) return;
    this.heroGrp.groundImg.source = `recruit_card_${hero.quality}_png`;
    this.figure.playFigure(hero.model);
  }
}
