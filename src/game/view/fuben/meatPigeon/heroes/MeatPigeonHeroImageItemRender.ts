/** Heroes of one quality in the gallery of the run. The best are met only by players who have one of their own. */
import { heroes } from '#core/features';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { ItemRenderer } from '#engine';
import { MeatPigeonImageHeroItemRender } from './MeatPigeonImageHeroItemRender.ts';

export interface HeroGroup {
  readonly quality: number;
  readonly heroes: readonly number[];
  readonly needTitle: boolean;
}

const BEST = 7;

export interface MeatPigeonHeroImageItemRender extends Skin<'RogueHeroGroupSkin'>, ItemRenderer<HeroGroup> {}
export class MeatPigeonHeroImageItemRender extends ItemRenderer<HeroGroup> {
  constructor() {
    super();
    this.skinName = 'RogueHeroGroupSkin';
    this.heroList.itemRenderer = MeatPigeonImageHeroItemRender;
  }

  protected override onData(): void {
    const { heroes: ids, needTitle, quality } = this.data;
    const unLock = quality < BEST || (quality === BEST && heroes().isQuality7Unlocked());
    setShown(this.titleGrp, needTitle);
    this.titleGrp.headingLbl.text = `${UIUtil.qualityName(quality)}英雄`;
    setShown(this.lockLbl, !unLock);
    this.heroList.items = ids.map(id => ({ id, unLock }));
  }
}
