/** A place of the line-up: its hero, a plus where one could stand, or a lock. The index of the cell is that of the place. */
import { heroes } from '#core/features';
import { UIUtil } from '#core/utils/UIUtil';
import { fitWidth } from '#core/utils/ui/fitWidth';
import { ItemRenderer } from '#engine';
import type { FightHeroData } from '#game/model/hero/FightHeroData';
import { showBreaks } from '../../per/showStars.ts';
import { nameWith } from '../nameWith.ts';

const NAME_WIDTH = 116;

type Placed = Pick<FightHeroData, 'heroData'>;

export interface HeroItemRenderer<Hero extends Placed = Placed>
  extends Skin<'HeroItemSkin'>,
    ItemRenderer<Hero | null> {}
export class HeroItemRenderer<Hero extends Placed = Placed> extends ItemRenderer<Hero | null> {
  /** Other skins show more on the hero's picture. */
  constructor(skin: 'HeroItemSkin' | 'ChaoticHeroSkin' = 'HeroItemSkin') {
    super();
    this.skinName = skin;
  }

  protected override onData(): void {
    const { addImg, headImg, levelLbl, lockImg, nameLbl, qualityImg, starGrp } = this;
    const hero = this.data?.heroData;
    const { breakLevel = 0, iconPath = '', level, name = '', quality, star = 0 } = hero ?? {};
    showBreaks(starGrp, breakLevel);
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
