/** A place of the line-up: its hero, a plus where one could stand, or a lock. The index of the cell is that of the place. */
import { heroes } from '#core/features';
import { UIUtil } from '#core/utils/UIUtil';
import { fitWidth } from '#core/utils/ui/fitWidth';
import { ItemRenderer } from '#engine';
import type { FightHeroData } from '#game/model/hero/FightHeroData';
import { showStars } from '../per/showStars.ts';
import { nameWith } from './nameWith.ts';

const NAME_WIDTH = 116;

export interface HeroItemRenderer extends Skin<'HeroItemSkin'> {}
export class HeroItemRenderer extends ItemRenderer<Pick<FightHeroData, 'heroData'> | null> {
  constructor() {
    super();
    this.skinName = 'HeroItemSkin';
  }

  protected override onData(): void {
    const { addImg, headImg, levelLbl, lockImg, nameLbl, qualityImg, starGrp } = this;
    const hero = this.data?.heroData;
    const { breakLevel = 0, iconPath = '', level, name = '', quality, star = 0 } = hero ?? {};
    showStars(starGrp, breakLevel);
    headImg.source = UIUtil.itemIconPath(iconPath);
    qualityImg.source = hero ? UIUtil.qualityFrame(quality) : '';
    levelLbl.text = hero ? `${level}级` : '';
    nameLbl.elements = nameWith(name, star > 0 ? `★${star}` : '');
    fitWidth(nameLbl, NAME_WIDTH);
    const isOpen = heroes().isLineupSlotOpen(this.itemIndex);
    addImg.visible = !hero && isOpen;
    lockImg.visible = !hero && !isOpen;
  }
}
