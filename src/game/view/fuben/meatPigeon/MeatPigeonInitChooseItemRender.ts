/** A hero with whom a run can begin. */

import { carbonCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { CarbonConst } from '#data/const/CarbonConst';
import { ItemRenderer } from '#engine';
import { MeatPigeonHeroItemRender } from './heroes/MeatPigeonHeroItemRender.ts';
import { runHeroName } from './heroes/runHero.ts';

/**
 * Draws a card for one hero on offer; a tap on the portrait opens the hero's details, and the
 * button sends the choice together with its chapter.
 */
interface Option {
  readonly heroId: number;
  readonly chapterId: number;
}

export interface MeatPigeonInitChooseItemRender
  extends Skin<'RogueFirstHeroCardSkin'>,
    ItemRenderer<Option> {}
export class MeatPigeonInitChooseItemRender extends ItemRenderer<Option> {
  constructor() {
    super();
    this.skinName = 'RogueFirstHeroCardSkin';
    this.heroList.itemRenderer = MeatPigeonHeroItemRender;
    // The data is read at the time of the tap, so a card that has been given another hero acts for
    // the one it shows.
    UIUtil.onTap(this.heroList, () => GameGlobal.viewer.show('MEAT_PIGEON_HERO_INFO_VIEW', this.data.heroId));
    UIUtil.onTap(this.chooseBtn, () =>
      carbonCtrl().sendRogueChapterOp(CarbonConst.RUN_ACT.TAKE_FIRST, this.data.heroId, this.data.chapterId),
    );
  }

  protected override onData(): void {
    // A list of one, which lets the common hero renderer draw the portrait.
    this.heroList.items = [this.data.heroId];
    this.nameLbl.text = runHeroName(this.data.heroId);
  }
}
