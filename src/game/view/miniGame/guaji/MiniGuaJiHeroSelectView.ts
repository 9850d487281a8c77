/** Who may fight in the idle shooter. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { miniGames } from '#core/features';
import { listen } from '#core/news';
import { type HeroOption, MiniGuaJiHeroSelectItem } from './MiniGuaJiHeroSelectItem.ts';

/**
 * Lists the heroes that may fight and marks the one whose id the opener passes in. A row changes
 * the hero in the model, and the window closes on MINI_GAME_CHANGE_HERO, not on the tap itself.
 */
export interface MiniGuaJiHeroSelectView extends Skin<'GuajiHeroSelectSkin'> {}
export class MiniGuaJiHeroSelectView extends BaseView {
  constructor() {
    super();
    this.skinName = 'GuajiHeroSelectSkin';
    this.heroList.itemRenderer = MiniGuaJiHeroSelectItem;
    listen(this, { [MessageConst.MINI_GAME_CHANGE_HERO]: () => this.close() });
  }

  override onOpen(current: number): void {
    this.heroList.items = miniGames()
      .guajiHeroes()
      .map((id): HeroOption => ({ id, select: id === current }));
  }
}
