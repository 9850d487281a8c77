/** A hero of the line-up, for whom the player asks advice. */
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { ItemRenderer } from '#engine';
import { OWN_CHARACTER, ownCharacterId } from '../image/ownCharacter.ts';

/** Its record is the hero's id. */
export interface HelpHeroItemRender extends Skin<'HelpHeroSkin'> {}
export class HelpHeroItemRender extends ItemRenderer<number> {
  constructor() {
    super();
    this.skinName = 'HelpHeroSkin';
  }

  protected override onData(): void {
    const hero = ConfigUtil.getHero(this.data);
    this.frameImg.source = UIUtil.qualityValue4(hero?.quality);
    this.headImg.source = UIUtil.headIconPath(hero?.model);
    this.nameLbl.text = this.data === ownCharacterId() ? OWN_CHARACTER : (hero?.name ?? '');
  }
}
