/** The hero of the lane runner. Each hero is raised by itself. */

import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { miniGames } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { listen } from '#core/news';
import { UIUtil } from '#core/utils/UIUtil';
import { HeroAnim } from '../../hero/HeroAnim.ts';
import { MiniGuaJiAttrItem } from '../MiniGuaJiAttrItem.ts';
import { showHeroHead } from '../showHeroHead.ts';

/**
 * Shows the selected hero with its figure, quality bonus and attributes, all read from the model
 * in refresh. A new hero comes either from the selection view's callback or as a message, and both
 * end in choose.
 */
export interface MiniGame4HeroView extends Skin<'RunnerHeroSkin'> {}
export class MiniGame4HeroView extends BaseView {
  private readonly figure = new HeroAnim();

  constructor() {
    super();
    this.skinName = 'RunnerHeroSkin';
    this.attrList.itemRenderer = MiniGuaJiAttrItem;
    this.figureGrp.addChild(this.figure);
    UIUtil.onTap(this.changeBtn, () =>
      GameGlobal.viewer.open('MINI_GAME_4_SELECT', miniGames().selectedHeroId(), hero => this.choose(hero)),
    );
    keepFresh(this, this.refresh);
    listen(this, { [MessageConst.MINI_GAME_CHANGE_HERO]: this.choose });
  }

  override onOpen(): void {
    this.refresh();
  }

  override onExit(): void {
    this.figure.release();
  }

  /**
   * Only writes the choice to the model and draws nothing itself; refresh reads the id from there.
   */
  private choose(hero: number): void {
    miniGames().setSelectedHeroId(hero);
  }

  /**
   * Asks for the id once and uses it throughout, so that head, bonus and attributes belong to the
   * same hero.
   */
  private refresh(): void {
    const hero = miniGames().selectedHeroId();
    showHeroHead(this, this.figure, hero);
    this.bonusLbl.text = miniGames().heroQualityBonusText(hero);
    this.attrList.items = miniGames()
      .heroAttributeRows(hero)
      .map(row => ({
        ...row,
        // The effect plays in the group around the figure.
        callback: () => UIUtil.celebrateIn(this.figureGrp, { y: -90 }),
      }));
  }
}
