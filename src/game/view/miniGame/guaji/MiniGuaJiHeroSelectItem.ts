/** A hero who may fight in the idle shooter, and what it adds. */

import { miniGames } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { MiniGameConst } from '#data/const/MiniGameConst';
import { ItemRenderer } from '#engine';
import { shortHeroName } from '../shortHeroName.ts';

/**
 * Fills a row with a hero's picture, name and two bonuses, and shows either the button to choose
 * it or the mark that it is chosen. A tap only changes the hero in the model; the row does not
 * redraw itself.
 */
const { ATTACK_PER, HP_PER } = MiniGameConst.ATTR;

export interface HeroOption {
  readonly id: number;
  /** It fights now. */
  readonly select: boolean;
}

export interface MiniGuaJiHeroSelectItem extends Skin<'GuajiHeroRowSkin'> {}
export class MiniGuaJiHeroSelectItem extends ItemRenderer<HeroOption> {
  constructor() {
    super();
    this.skinName = 'GuajiHeroRowSkin';
    // The id is read at the tap, not when the row is built, because data arrives later and may be
    // replaced.
    UIUtil.onTap(this.chooseBtn, () => miniGames().setGuajiHeroId(this.data.id));
  }

  protected override onData(): void {
    const { id, select } = this.data;
    const hero = ConfigUtil.getRow('HERO', id);
    const bonus = miniGames().guajiHeroBonus(id);
    // Without a row in the table hero is undefined, so the optional chains and the empty name keep
    // the row from throwing.
    this.frameImg.source = UIUtil.qualityValue4(hero?.quality);
    this.iconImg.source = UIUtil.itemIconPath(hero?.icon);
    this.countLbl.text = '';
    this.nameLbl.text = shortHeroName(hero?.name ?? '');
    UIUtil.showQuality(this.nameLbl, hero?.quality);
    this.lifeLbl.text = `生命 +${bonus[HP_PER]}%`;
    this.attackLbl.text = `攻击 +${bonus[ATTACK_PER]}%`;
    setShown(this.chooseBtn, !select);
    setShown(this.chosenGrp, select);
  }
}
