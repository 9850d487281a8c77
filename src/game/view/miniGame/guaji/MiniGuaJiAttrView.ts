/** The hero of the idle shooter, and the attributes that coins raise. */
import { BaseView } from '#core/base/BaseView';
import { miniGames } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { HeroAnim } from '../../hero/HeroAnim.ts';
import { MiniGuaJiAttrItem } from '../MiniGuaJiAttrItem.ts';
import { showHeroHead } from '../showHeroHead.ts';

/**
 * Shows the chosen hero with its percentage bonuses next to the list of attribute levels. onOpen
 * fills both halves, and the same two methods are handed to keepFresh, so each has to be
 * repeatable and reads everything anew from miniGames(). The single figure is built with the view,
 * refilled by showHero and released on exit.
 */
export interface MiniGuaJiAttrView extends Skin<'GuajiAttrSkin'> {}
export class MiniGuaJiAttrView extends BaseView {
  private readonly figure = new HeroAnim();

  constructor() {
    super();
    this.skinName = 'GuajiAttrSkin';
    this.attrList.itemRenderer = MiniGuaJiAttrItem;
    this.figureGrp.addChild(this.figure);
    UIUtil.onTap(this.changeBtn, () =>
      GameGlobal.viewer.open('MINI_GAME_GUAJI_HERO_SELECT', miniGames().guajiHeroId()),
    );
    keepFresh(this, this.showHero, this.showAttributes);
  }

  override onOpen(): void {
    this.showHero();
    this.showAttributes();
  }

  override onExit(): void {
    this.figure.release();
  }

  private showHero(): void {
    const hero = miniGames().guajiHeroId();
    // Object.entries turns the numeric keys into strings, so they go back through Number: an entry
    // ['3', 20] becomes the name of attribute 3 followed by +20%.
    const bonus = Object.entries(miniGames().guajiHeroBonus(hero));
    showHeroHead(this, this.figure, hero);
    this.bonusLbl.text = bonus.map(([attr, value]) => `${Util.attrName(Number(attr))}+${value}%`).join('　');
  }

  private showAttributes(): void {
    this.attrList.items = Object.entries(miniGames().attributeLevels()).map(([type, level]) => ({
      type: Number(type),
      level,
      // The row gets a callback because the celebration plays on this window's figure, which the
      // row does not hold.
      callback: () => UIUtil.celebrateIn(this.figureGrp, { y: -90 }),
    }));
  }
}
