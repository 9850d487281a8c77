/** A hero in the gallery of the run. */
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { ItemRenderer } from '#engine';
import { MeatPigeonHeroItemRender } from './MeatPigeonHeroItemRender.ts';
import { runHeroName } from './runHero.ts';

/**
 * Draws a gallery hero with its name and, if need be, a lock, leaving the portrait to
 * MeatPigeonHeroItemRender.
 */
interface ShownHero {
  readonly id: number;
  readonly unLock: boolean;
}

export interface MeatPigeonImageHeroItemRender extends Skin<'RogueShownHeroSkin'>, ItemRenderer<ShownHero> {}
export class MeatPigeonImageHeroItemRender extends ItemRenderer<ShownHero> {
  constructor() {
    super();
    this.skinName = 'RogueShownHeroSkin';
    this.heroList.itemRenderer = MeatPigeonHeroItemRender;
    // Without the second argument the info window takes the hero as no member of the run, and
    // shows it without talents or bonds. The lock does not matter here.
    UIUtil.onTap(this, () => GameGlobal.viewer.show('MEAT_PIGEON_HERO_INFO_VIEW', this.data.id));
  }

  protected override onData(): void {
    const { id, unLock } = this.data;
    this.heroList.items = [id];
    this.nameLbl.text = runHeroName(id);
    this.lockImg.visible = !unLock;
  }
}
