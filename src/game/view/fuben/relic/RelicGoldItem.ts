/** A kind of relic site that the search may find. */
import { getText } from '#core/getText';
import type { RowOf } from '#data/tables/Tables';
import { ItemRenderer } from '#engine';
import { SmallItemRenderer } from '../../common/cells/SmallItemRenderer.ts';
import { relicPicture } from './relicTexts.ts';

/**
 * Draws one kind of relic site for the search window, with its picture, rewards and the number of
 * robberies it allows. RelicRandomView later calls setResult to mark the kind that was found.
 */
export interface RelicGoldItem extends Skin<'RelicGoldItemSkin'>, ItemRenderer<RowOf<'GOLD_MINE_FIG'>> {}
export class RelicGoldItem extends ItemRenderer<RowOf<'GOLD_MINE_FIG'>> {
  constructor() {
    super();
    this.skinName = 'RelicGoldItemSkin';
    this.firstList.itemRenderer = SmallItemRenderer;
    this.secondList.itemRenderer = SmallItemRenderer;
  }

  protected override onData(): void {
    const { id, name, rewards, value } = this.data;
    this.kindImg.source = relicPicture(Number(id));
    this.firstList.items = rewards.slice(0, 1);
    // A slice past the end is empty, so a kind with one reward leaves the second list blank.
    this.secondList.items = rewards.slice(1, 2);
    this.nameLbl.text = name;
    this.valueLbl.text = value ? `可被抢夺${value}次` : getText('CARBON_RELIC_NO_STEAL');
  }

  setResult(kind: number): void {
    // The id is made a number because the strict comparison would never match a string.
    this.chosenImg.visible = kind === Number(this.data.id);
  }
}
