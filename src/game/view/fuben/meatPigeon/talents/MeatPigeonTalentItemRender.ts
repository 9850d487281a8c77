/** A talent in the tree. */
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { ItemRenderer } from '#engine';
import { runIcon } from '../heroes/runHero.ts';
import { learnedLevel, type Talent } from './talentRows.ts';

/**
 * Draws one talent with its icon, name and learned level out of the highest, and opens its details
 * on a tap.
 */
export interface MeatPigeonTalentItemRender extends Skin<'RogueTalentCellSkin'>, ItemRenderer<Talent> {}
export class MeatPigeonTalentItemRender extends ItemRenderer<Talent> {
  constructor() {
    super();
    this.skinName = 'RogueTalentCellSkin';
    UIUtil.onTap(this, () => GameGlobal.viewer.show('MEAT_TALENT_INFO_VIEW', this.data));
  }

  protected override onData(): void {
    const { icon, kind, maxLevel, name } = this.data.data;
    // Asked for separately, because a talent not yet learned carries the row of its first level;
    // only this number tells 0 from 1.
    const level = learnedLevel(kind);
    this.iconGrp.iconImg.source = runIcon(icon);
    this.nameLbl.text = name;
    this.levelLbl.text = `${level}/${maxLevel}`;
    UIUtil.setGray(this.iconGrp, level === 0);
  }
}
