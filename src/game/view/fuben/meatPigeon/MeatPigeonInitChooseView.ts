/** The heroes with one of whom a run begins. */
import { BaseView } from '#core/base/BaseView';
import type { Reply } from '#game/model/Reply';
import { MeatPigeonInitChooseItemRender } from './MeatPigeonInitChooseItemRender.ts';

/**
 * Offers the first heroes of a run from the reply it is opened with, one card for each.
 */
export interface MeatPigeonInitChooseView extends Skin<'RogueFirstHeroSkin'> {}
export class MeatPigeonInitChooseView extends BaseView {
  constructor() {
    super();
    this.skinName = 'RogueFirstHeroSkin';
    this.optionList.itemRenderer = MeatPigeonInitChooseItemRender;
  }

  override onOpen(reply?: Reply<'SC_MEAT_PIGEON_HERO_OP'>): void {
    // Opened without a reply, it shows no cards.
    const { chapterId = 0, options = [] } = reply ?? {};
    // The chapter is copied into each option because the card sends it with the hero.
    this.optionList.items = options.map(({ heroId }) => ({ heroId, chapterId }));
  }
}
