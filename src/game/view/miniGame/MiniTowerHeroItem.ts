/** A hero whom the player can take into a mini game. */
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { ItemRenderer } from '#engine';

/** Its record is the hero's id. */
export interface MiniTowerHeroItem extends Skin<'MiniHeroSkin'> {}
export class MiniTowerHeroItem extends ItemRenderer<number> {
  constructor() {
    super();
    this.skinName = 'MiniHeroSkin';
  }

  protected override onData(): void {
    const hero = ConfigUtil.getRow('HERO', this.data);
    this.frameImg.source = UIUtil.qualityValue4(hero?.quality);
    this.iconImg.source = hero ? UIUtil.itemIconPath(hero.icon) : '';
  }
}
