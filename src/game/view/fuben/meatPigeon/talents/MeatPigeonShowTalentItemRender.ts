/** A talent that another one needs. */
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { ItemRenderer } from '#engine';
import { runIcon } from '../heroes/runHero.ts';
import { talentRow } from './talentRows.ts';

/**
 * Draws one prerequisite from the id of its table row, with icon and level, and on a tap names the
 * talent and the level it must reach.
 */
export interface MeatPigeonShowTalentItemRender extends Skin<'RogueNeededTalentSkin'>, ItemRenderer<number> {}
export class MeatPigeonShowTalentItemRender extends ItemRenderer<number> {
  constructor() {
    super();
    this.skinName = 'RogueNeededTalentSkin';
    UIUtil.onTap(this, () => {
      const row = talentRow(this.data);
      if (row) GameGlobal.tips.refuse(`需要先将「${row.name}」提升至${row.level}级`);
    });
  }

  protected override onData(): void {
    const row = talentRow(this.data);
    // An id without a row leaves the cell as it was; the tap then does nothing either.
    if (!row) return;
    this.iconImg.source = runIcon(row.icon);
    this.levelLbl.text = `${row.level}级`;
  }
}
